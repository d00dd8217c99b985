#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>

// The frame loop and everything that lives in it. There is one at a time; the other headers of this folder are its
// services and need it to exist.
struct EngineOptions {
  std::filesystem::path dataFolder = {};    // for what the game stores; empty: a folder of the user's
  std::string application = "game-client";  // names the user's folder, if dataFolder is empty
  uint64_t randomSeed = 0;                  // 0: from the clock
  std::string trustedCertificates = {};     // PEM; servers whom web requests trust. Empty: whom the system trusts
};

class Engine {
 public:
  explicit Engine(EngineOptions options = {});
  ~Engine();  // destroys every object

  // One frame of that length in real seconds:
  //   scene switch, input, first frames, fixed steps, frame, resumable operations, animation, late frame, operations
  //   that wait for the end of the frame, destruction.
  // Objects kept across scenes come first, then the scene in tree order.
  void Frame(float seconds);

  void ApplicationPause(bool isPaused);
  void ApplicationFocus(bool isFocused);

  static Engine& Current();

  struct State;
  State& state() { return *state_; }

 private:
  std::unique_ptr<State> state_;
};
