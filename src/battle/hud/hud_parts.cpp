/*
 * Stateless helpers that the HUD's parts call from their own frame methods: colours, the way from
 * the world to the 2D screen, a common blink and the current target. OnScreen gives nothing
 * without a camera and Target gives null without a character, so callers have to test both
 * results.
 */
#include "battle/hud/hud_parts.hpp"

#include <cmath>

#include "battle/actor/player_manager.hpp"
#include "battle/battle_cam.hpp"
#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/clock.hpp"

Color Hud::ElementColor(Definition::MagicAttribute element) {
  constexpr Color colors[]{{0.96f, 0.5f, 0.12f}, {0, 0, 1}, {1, 235 / 255.0f, 4 / 255.0f}, {0, 1, 0}, {1, 1, 1},
                           {0.44f, 0.34f, 0.65f}};
  const auto index = static_cast<std::size_t>(element);
  return index < std::size(colors) ? colors[index] : Color{0.8f, 0.8f, 0.8f};
}

std::optional<Vec3> Hud::OnScreen(Vec3 place) {
  const Camera* camera = GameSystem::battleCam ? GameSystem::battleCam->Get<Camera>() : nullptr;
  if (!camera) return std::nullopt;
  const Vec3 pixel = camera->WorldToScreen(place);
  const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  // A negative depth lies behind the camera, where x and y alone could still fall within the
  // screen.
  if (pixel.z < 0 || pixel.x < 0 || pixel.x > width || pixel.y < 0 || pixel.y > height) return std::nullopt;
  const float unit = Typedefine::Macro::Ratio2D(Global::W, Global::H);
  // The origin moves from the corner to the middle before scaling: at a width of 1920, pixel 1440
  // becomes 480 * unit.
  return Vec3{(pixel.x - width / 2) * unit, (pixel.y - height / 2) * unit, 0};
}

float Hud::Blink(float low, float high) {
  // The phase runs from 0 to 2 and is folded at 1: 0.6 seconds into a cycle it is 1.5, which gives
  // 0.5, halfway back to low.
  const auto phase = static_cast<float>(std::fmod(Clock::Now() / 0.4, 2));
  return Lerp(low, high, phase < 1 ? phase : 2 - phase);
}

void Hud::Surround(const Sprite& frame, const SceneObject& gauge) {
  constexpr float rim = 5;
  const auto& arranged = gauge.Arranged();
  // The rim is added on both sides, so a gauge of 200 by 20 gets a frame of 210 by 30.
  const Vec2 size = arranged.size * arranged.scale;
  frame.object->localPosition = arranged.offset;
  frame.object->localScale = {size.x + 2 * rim, size.y + 2 * rim, 1};
}

EnemyActBase* Hud::Target() {
  EntityPlayer* player = Global::playerManager->playerCharacter;
  return player ? player->ActBattle.GetSelfTargetEnemy() : nullptr;
}
