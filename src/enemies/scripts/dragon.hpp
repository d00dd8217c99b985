#pragma once
#include <set>
#include <string>

#include "battle/navigation.hpp"
#include "enemies/enemy_script.hpp"

// Great dragons, whom no hit moves. They come up to the player, and turn the further the more he stands behind them.
class Dragon : public EnemyScript {
 protected:
  explicit Dragon(uint32_t number) : EnemyScript(number) {
    thinkFrames = 30;
    ways.ahead = {&walk};
    ways.random = {&threat};
  }

  // An effect of the form that this one has. Its name lasts as long as the enemy.
  std::string_view Named(std::string_view form, std::string_view effect) {
    return *names_.insert(std::string(form).append(effect)).first;
  }

  virtual void TurnThere() {
    const float side = std::abs(TargetAngle());
    const bool isLeft = TargetAngle() < 0;
    if (side <= 60) return void(Go(isLeft ? turnL_ : turnR_));
    if (side <= 90) return void(Go(isLeft ? turn45L_ : turn45R_));
    Go(isLeft || side > 120 ? turnFarL : turnFarR);
  }

  void Think(Guideline guideline) override { guideline == eTurn ? TurnThere() : EnemyScript::Think(guideline); }
  Move walk{"mov_f", [this] { ComeNear(); }}, threat{"ikaku"};
  Move turnFarL{"turn120_l"}, turnFarR{"turn120_r"};

  // Its rushes lead along the edge of the map and not beyond.
  static Vec3 OnMap(Vec3 place) {
    const float edge = Battle::Navigation::MapRadius(), far = Magnitude(Ground::Flat(place));
    return edge > 0 && far > edge ? Ground::Flat(place) * (edge / far) + Up * place.y : place;
  }
  void Glide(Vec3 way) { MoveBy(OnMap(object->Position() + way) - object->Position()); }

  virtual bool IsPlayerLeft() const { return TargetAngle() < 0; }
  // One of two steps, by the side on which the player stands.
  Flow EitherSide(Step left, Step right) {
    return {.steps = {std::move(left), std::move(right)},
            .first = [this] { return IsPlayerLeft() ? 0 : 1; },
            .next = [](int) { return End; }};
  }
  bool Aim(float from, float to, float speed = 1) {
    if (ClipTime() >= from && ClipTime() <= to) Turn(ToTarget(), speed);
    return false;
  }
  Vec3 PlaceOf(std::string_view node) const {
    const SceneObject* found = Node(node);
    return found ? found->Position() : object->Position() + Up * (2 * m_fBaseScale);
  }

 private:
  Move turnL_{"turn_l"}, turnR_{"turn_r"}, turn45L_{"turnback45_l"}, turn45R_{"turnback45_r"};
  std::set<std::string> names_;
};
