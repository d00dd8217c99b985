#pragma once
#include <optional>
#include <string>

#include "definitions/magic_attribute.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/screen_anchor.hpp"

class EnemyActBase;

// What the parts of the battle's HUD share. They run in every frame, and only touch the screen when a value has
// changed.
namespace Hud {

Color ElementColor(Definition::MagicAttribute element);  // grey for none
// Where the battle's camera shows a place, in units of the 2D screen around its middle. None when it is out of sight.
std::optional<Vec3> OnScreen(Vec3 place);
// Between two values and back within 0.8 seconds. All that blinks is in step.
float Blink(float low, float high);

// Stretches a sprite so that it looks out behind a gauge. It has to stand below a Floating beside that.
void Surround(const Sprite& frame, const SceneObject& gauge);

EnemyActBase* Target();  // whom the player's character fights; a part stands for itself

// The set-up step of a group that lies at an edge of the screen.
inline auto At(ScreenAnchor::ANCHOR_POINT edge) {
  return [edge](ScreenAnchor& anchor) { anchor.anchorPoint = edge; };
}

// Remembers what was shown: `if (level_.ChangeTo(enemy.Level)) ...`
template <class Value>
class Shown {
 public:
  bool ChangeTo(const Value& value) {
    if (value_ == value) return false;
    value_ = value;
    return true;
  }
  void Forget() { value_.reset(); }

 private:
  std::optional<Value> value_;
};

}  // namespace Hud
