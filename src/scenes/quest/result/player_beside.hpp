#pragma once

class Camera;

// While it lives, the player's character stands at the right of what that camera sees, and faces it.
class PlayerBeside {
 public:
  explicit PlayerBeside(const Camera& camera);
  ~PlayerBeside();
  PlayerBeside(const PlayerBeside&) = delete;
  PlayerBeside& operator=(const PlayerBeside&) = delete;
};
