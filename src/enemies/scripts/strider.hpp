#pragma once
#include "enemies/enemy_script.hpp"

// Walks or steps to any side, and turns on the spot: in one go when the player is behind it.
class Strider : public EnemyScript {
 protected:
  struct Gait {
    std::string_view walkF = "mov_f", walkB = "mov_b", walkL = "mov_l", walkR = "mov_r";
    std::string_view bigTurnL, bigTurnR;
    float behind = 120;  // degrees to each side
    bool aims = false;   // its clips alone do not turn it far enough
  };
  Strider(uint32_t number, const Gait& gait) : EnemyScript(number), gait_(gait) {
    ways = {{&walkF, &stepF_}, {&walkL_, &stepL_}, {&walkR_, &stepR_}, {&walkB_, &stepB_}, {&turnL_}, {&turnR_}};
    ways.farL = {&bigTurnL_};
    ways.farR = {&bigTurnR_};
    ways.far = gait.behind;
  }

 private:
  const Gait gait_;

 protected:
  Move walkF{gait_.walkF, [this] { ComeNear(); }};

 private:
  Move walkB_{gait_.walkB, [this] { Advance(-Ahead()); }};
  Move walkL_{gait_.walkL, [this] { Strafe(true); }};
  Move walkR_{gait_.walkR, [this] { Strafe(false); }};
  Move stepF_{"step_f"}, stepB_{"step_b"}, stepL_{"step_l"}, stepR_{"step_r"};
  Move turnL_{"turn_l",
              [this] {
                if (gait_.aims) Turn(ToTarget());
              }},
      turnR_{"turn_r", turnL_.each};
  Move bigTurnL_{gait_.bigTurnL}, bigTurnR_{gait_.bigTurnR};
};
