#pragma once
#include <cstdint>
#include <fstream>
#include <string>
#include <vector>

// Plays what the game sounds like, and writes it into a file. Neither is needed for the other.
class Loudspeaker {
 public:
  ~Loudspeaker();

  void Open();  // the device; stays silent where there is none
  // From now on, into a WAV file in place of the last one; without a name nowhere. False when it cannot be written.
  bool Record(const std::string& file);
  void Play();  // after each frame

 private:
  std::size_t Due();  // pairs of samples

  uint32_t device_ = 0;                   // 0: none
  [[maybe_unused]] double opened_ = 0;    // when, in real time
  [[maybe_unused]] double ahead_ = 0.05;  // seconds that it has in store
  std::ofstream file_;
  double heard_ = 0;  // of the game's time, by the file without a device
  std::vector<float> sound_;
  uint64_t frame_ = 0;  // the last one that was heard
  float loudness_ = 0;
};
