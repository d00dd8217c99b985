#pragma once
#include <optional>
#include <vector>

#include "engine/scene_object.hpp"
#include "ui/motion/ghost_table.hpp"

namespace CMotion {
using GhostTable::GhostID;

// Plays motions on its object. Screens know them by index: a window opens with 0 and closes with 1.
//
//   Child<CMotion::Possession> window{this, "Window"};
//   co_await window->CoPlay(0);
//
// Motions start from the state that the object has when it wakes. What no playing motion touches is left to others.
class Possession : public Component {
 public:
  struct RegistGhost {
    GhostID ghostID;
    int motionIndex = 0;
    bool autoStart = false;
  };
  std::vector<RegistGhost> registGhost{{GhostID::WindowOpen}, {GhostID::WindowClose}};

  // Shows a motion from its start to its end.
  Task CoPlay(int index);
  // What to wait for. Nobody waits for a motion that isn't there, that another one has replaced or whose object is
  // hidden.
  bool IsMoving(int index) const;

  // One motion or, without an index, all of them.
  void Play(std::optional<int> index = {});  // from where it stands
  void Stop(std::optional<int> index = {});
  bool CheckFinished(std::optional<int> index = {}) const;  // one that repeats itself has as soon as it plays
  // For screens to come, which go on with a motion later.
  void Pause(std::optional<int> index = {});
  void Reset(std::optional<int> index = {});  // to its start, without playing it again
  bool CheckFinishedPlayingGhost() const;     // of those that play

  void SelectPlay(int index);  // this motion from its start, and no other
  void Flush();                // shows at once what the next frame would show

  void OnWake() override;
  void OnFrame() override;

 private:
  struct Ghost {
    Motion motion;
    float length = 0;  // of what does not repeat itself
    bool isEndless = false;
    float frame = 0;
    bool isPlaying = false, isResting = false;
    bool IsFinished() const { return motion.empty() || (isPlaying && frame >= length); }
  };

  std::vector<Ghost> ghosts_;
  struct {
    Vec3 position, rotation, scale;
    Color color;
  } base_;
};

// The set-up step of a layout that gives an object other motions:
//   Child<Possession> flash{this, "Flash", Ghosts({{GhostID::TitleLogo, GhostTitleLogo::FlashIn}})};
inline auto Ghosts(std::vector<Possession::RegistGhost> ghosts) {
  return [ghosts = std::move(ghosts)](Possession& player) { player.registGhost = ghosts; };
}
}  // namespace CMotion
