#pragma once
#include <deque>

#include "engine/math.hpp"

class EnemyAct;

// Brings dead enemies back, at the edge of the map where the player does not look.
class EnemySpawner {
 public:
  void Init();  // works if an enemy of the battle may come back
  void Exit();
  void Update();  // one at most

 private:
  struct Place {
    Vec3 way;     // from the middle of the map
    float depth;  // of the middle, inside the view
  };
  static Place Beside(bool isLeft);
  static bool IsFree(EnemyAct&, Vec3 position);

  bool isEnabled_ = false;
  std::deque<int> waiting_;
};
