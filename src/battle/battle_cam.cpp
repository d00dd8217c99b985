/*
 * Moves the battle camera once a frame, after the player has been found, by the current mode: held
 * at a fixed place, in front of the player for the result, or following. Following builds an
 * offset from the view setting, the shake and the win, lets a near enemy push it aside, and closes
 * only part of the gap to it in each frame. It then sets the field of view and, last, clears what
 * hides the player. The offsets are turned by the camera's own rotation, so that has to be set
 * before they are calculated. Most of it does nothing without an active player.
 */
#include "battle/battle_cam.hpp"

#include <algorithm>
#include <array>
#include <cmath>

#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/navigation.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "engine/camera.hpp"
#include "engine/render.hpp"

using Definition::BattleCameraView;
using Definition::WeaponType;

namespace {
// Its place seen from the player: to the right, up, ahead.
constexpr Vec3 Near{0.3f, 1.7f, -1}, LittleFar{0.5f, 3.5f, -9.24f}, Far{0.5f, 3.5f, -13.24f};
constexpr Vec3 Wide{0.5f, 2.5f, -5.24f};
constexpr Vec3 Result{-0.9f, 1.15f, -2.6f};
constexpr float NearEnemy = 5;  // from here on it makes room for the enemy

// What is held in front of the body hides less from the side.
float GetWeaponOffset(WeaponType weapon) {
  constexpr std::array guns{WeaponType::AssaultRifle, WeaponType::Launcher, WeaponType::TwinMachineGun,
                            WeaponType::Talis, WeaponType::BulletBow};
  return std::find(guns.begin(), guns.end(), weapon) != guns.end() ? 0.6f : 0.5f;
}

// Null while there is no manager or no active player, so callers test it before use.
EntityPlayer* GetPlayer() { return Global::playerManager ? Global::playerManager->activePlayer.Get() : nullptr; }

// Only one enemy may shake it.
bool CanManyEnemiesShake() {
  int count = 0;
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (auto* act = dynamic_cast<EnemyAct*>(enemy.Get())) count += act->individualAbility.CameraShake;
  return count > 1;
}
}  // namespace

void BattleCam::OnBuilt() {
  camera_ = object->GetOrAdd<Camera>();
  camera_->cullingMask = Layers::Solid();
  camera_->depth = -1;  // the interface lies before it
  // Both defaults are taken here, before anything changes the camera, because later code widens
  // the view and pushes out the near plane and finds its way back through them.
  defaultFieldOfView_ = camera_->fieldOfView;
  defaultNearPlane_ = camera_->nearPlane;
}
void BattleCam::OnWake() { GameSystem::battleCam = this; }

void BattleCam::InitCamera() {
  EntityPlayer* player = GetPlayer();
  if (!player) return;
  // The rotation goes first, since the offset on the next line is turned by it.
  object->Rotation(player->object->Rotation());
  object->Position(player->object->Position() + object->Rotation() * GetSettingOffset());
}

// All of it is seen, between what the interface has at the top and the chips.
void BattleCam::FaceEnemy(const EnemyActBase& enemy) {
  constexpr float share = 0.42f, below = 0.06f, aside = 20;  // of the screen's height; degrees
  const EntityPlayer* player = GetPlayer();
  if (!player) return;
  const Vec3 here = enemy.object->Position();
  const SceneObject* model = enemy.GetMeshRoot();
  float top = here.y + 1;
  for (const MeshRenderer* part : (model ? model : enemy.object)->GetAllBelow<MeshRenderer>()) {
    const Bounds body = part->mesh.LocalBounds();
    // Takes the top centre of each part's local bounds into the world and keeps the highest. The
    // start value of one unit above the enemy's place keeps the height above zero even without
    // parts.
    top = std::max(top, part->object->LocalToWorld().Point(body.center + Up * body.extents.y).y);
  }
  const float height = top - here.y;
  const float seen = height / share;  // from the top of the screen to its bottom
  const Vec3 way = Ground::Turned(Ground::Way(here, player->object->Position()), aside);
  // Half the visible height over the tangent of half the angle gives the distance. An enemy 2.1
  // high is to fill 0.42 of the screen, so 5 units are seen; at 60 degrees that takes 2.5 / 0.577,
  // about 4.33 units.
  const float distance = seen / 2 / std::tan(defaultFieldOfView_ / 2 * DegreesToRadians);
  // The camera stands a little above the middle of the body, which puts the enemy a little below
  // the middle of the screen. With the height of 2.1 that is 1.05 + 0.3 above its feet.
  object->Position(here + way * distance + Up * (height / 2 + seen * below));
  object->Rotation(Quat::Look(-way));
  camera_->nearPlane = defaultNearPlane_;
}

void BattleCam::ChangeMode(Mode mode) {
  mode_ = mode;
  // The result camera doesn't touch the field of view, so a widening left by FollowPlayer for an
  // enemy in the air would stay.
  if (mode == Mode::Result) camera_->fieldOfView = defaultFieldOfView_;
}

bool BattleCam::IsZoomOut(float degrees) const { return camera_->fieldOfView - defaultFieldOfView_ >= degrees; }

void BattleCam::Shake(Vec3 center, float power, float frames, bool isFromEnemy) {
  // The lock is stored inside the test and never opens again here: once several enemies able to
  // shake are found, later shakes from enemies are refused even when one is left. Shakes from
  // elsewhere pass.
  if (isFromEnemy && (isShakeLocked_ = isShakeLocked_ || CanManyEnemiesShake())) return;
  shakePower_ += std::min(Distance(object->Position(), center) / 10, 1.0f) * power;
  // The power adds to what is left, but the length starts anew, so the newest shake decides how
  // long the sum lasts.
  shakeFrames_ = shakeLength_ = frames;
}

void BattleCam::OnLateFrame() {
  EntityPlayer* player = GetPlayer();
  if (!player) return;
  // LookPast may have pushed the near plane out in the last frame. It is put back before the pause
  // test, so that a paused camera doesn't keep cutting off what is near.
  camera_->nearPlane = defaultNearPlane_;
  const bool isHeld = player->ActBattle.GetActID() == ActorPartial::ActID::Hold;
  // A pause stops the camera, except that the settings keep it moving to show their effect, and
  // even then not while the player is held.
  if (GameSystem::IsPaused(GameSystem::Pause::CAMERA) && (!isSetting_ || isHeld)) return;
  switch (mode_) {
    case Mode::Fixed:
      object->Position(fixedPosition_);
      object->Rotation(fixedRotation_);
      break;
    case Mode::Result: RenewResultCamera(); break;
    case Mode::Playable: FollowPlayer(*player); break;
    case Mode::None: break;
  }
  // Counted down after the camera has moved, so the frame that follows a Shake still sees its full
  // length. The power must be cleared with the frames, or the next Shake would add to an old one.
  shakeFrames_ -= GameSystem::GetGameDeltaFrame();
  if (shakeFrames_ <= 0) shakeFrames_ = shakePower_ = 0;
}

// From the front.
void BattleCam::RenewResultCamera() {
  EntityPlayer* player = GetPlayer();
  if (!player) return;
  // Turned 150 degrees from the player's own direction, the camera looks back at the player; the
  // offset behind that view therefore lies in front of the player, 30 degrees to one side.
  object->Rotation(Quat::Euler(player->object->Rotation().ToEuler() + Up * 150));
  object->Position(player->object->Position() + object->Rotation() * Result);
}

void BattleCam::FollowPlayer(EntityPlayer& player) {
  const Vec3 here = player.object->Position();
  const int target = player.ActBattle.selector.GetFocus().TargetEnemyIndex;
  const EnemyActBase* enemy = TargetCollection::Current().GetEnemyBody(target);
  // Without an enemy in focus the last position stays, and Dodge goes on from there instead of
  // jumping.
  if (enemy) enemyPosition_ = enemy->object->Position();
  // One photon art whirls its enemy about. The camera takes no notice.
  const auto& action = player.ActBattle.actionParameter;
  const bool isHolding =
      action.IsTargetEnemyHoldingNow &&
      Definition::WithoutCopy(action.m_LastAttackInfo.SpAttackID) == Definition::SpAttackID::PA_WiredLance;

  // The rotation starts again from the player's in each frame, so the turn that Dodge adds below
  // doesn't pile up.
  object->Rotation(player.object->Rotation());
  Vec3 offset = CalcBasicOffset(here) + CalcShakeOffset() + CalcWinOffset(here);
  if (view_ == BattleCameraView::LittleNear && !isHolding) Dodge(Distance(here, enemyPosition_), offset);

  // It follows a little later, and a part of that behind.
  const Vec3 now = object->Position(), to = here + offset, ahead = object->Rotation() * Forward;
  const Vec3 way = to - now;
  // A share of the gap is closed per frame, while the fixed parts pull down and back. With a level
  // view and a player at rest these balance where 0.28 of the gap equals 0.35, so the camera
  // settles 1.25 behind its goal and, by 0.04 / 0.12, a third of a unit below it.
  object->Position(now + Vec3{way.x * 0.28f, way.y * 0.12f - 0.04f, way.z * 0.28f} - ahead * 0.35f);

  // An enemy in the air needs a wider view.
  const float height = enemy && !isHolding && here.y <= 0.5f ? enemyPosition_.y - here.y : 0;
  // An enemy 4 units above a player on the ground adds 14 degrees; from 10 units on it stays at
  // 35. LookPast reads this angle, so it has to come after.
  camera_->fieldOfView = defaultFieldOfView_ + std::clamp(height / 10, 0.0f, 1.0f) * 35;
  LookPast(here);
}

// What comes between the camera and the player would hide the fight. Obstacles go, and enemies and companions show only
// from behind there on: the ground still reaches the edge of the screen.
void BattleCam::LookPast(Vec3 player) {
  using Battle::CollisionDetection::Circle, Battle::Navigation::IsCollideEnemy;
  constexpr float Room = 1.2f, Width = 0.9f, Step = 0.5f;  // around the player, of the view, between its tests
  const Vec3 here = object->Position(), way = Ground::Way(here, player);
  const float distance = Ground::Distance(here, player);
  // Walks from the camera towards the player in steps and tests a circle at each. A length of zero
  // or less tests nothing, which is the case for bodies when the player is nearer than Room.
  const auto meets = [&](float to, auto isThere) {
    for (float at = 0; at < to; at += Step)
      if (isThere(Circle{{here.x + way.x * at, here.z + way.z * at}, Width})) return true;
    return false;
  };
  for (auto& [obstacle, radius] : obstacles) {
    if (!obstacle) continue;
    const Circle body{{obstacle->Position().x, obstacle->Position().z}, radius};
    // Set in each frame both ways, so an obstacle comes back as soon as the view is free.
    obstacle->SetActive(!meets(distance, [&](const Circle& view) { return IsCollide(view, body); }));
  }
  const float toPlayer = Dot(player - here, object->Rotation() * Forward);
  // How far ahead the lower edge of a level view meets the ground at height 0: from 1.5 up with 60
  // degrees, about 2.6 units.
  const float toGround = here.y / std::tan(camera_->fieldOfView / 2 * DegreesToRadians);
  // Tall enemies can be seen farther out than they can be hit, above all those that have fallen and still lie there.
  const EnemyActBase* target = GetPlayer() ? GetPlayer()->ActBattle.GetSelfTargetEnemy() : nullptr;
  const auto isBodyThere = [target](const Circle& view) {
    constexpr float standing = 0.8f, lying = 1.4f;  // times its size
    return std::ranges::any_of(TargetCollection::Current().GetEnemies(), [&](auto& enemy) {
      // The target itself never cuts the view, or the enemy being fought would vanish when it
      // comes close.
      if (!enemy || enemy.Get() == target || enemy->IsStealth() || !enemy->object->IsActive()) return false;
      const SceneObject* body = enemy->GetMeshRoot();
      const Vec3 place = enemy->object->Position();
      const float radius = enemy->IsDeadHP() ? lying : standing;
      return body && IsCollide(view, Circle{{place.x, place.z}, radius * body->localScale.x});
    });
  };
  const auto meetsSomebody = [&isBodyThere](const Circle& view) {
    constexpr float body = 0.4f;
    const auto isThere = [&view](const EntityPlayer* other) {
      if (!other || !other->IsActing()) return false;
      const Vec3 place = other->object->Position();
      return IsCollide(view, Circle{{place.x, place.z}, body});
    };
    // The manager is used without a test: FollowPlayer, which calls this, has a player only when
    // the manager exists.
    return IsCollideEnemy(view) || isBodyThere(view) || isThere(Global::playerManager->supportUser) ||
           isThere(Global::playerManager->ghostPlayerCharacter);
  };
  // The near plane ends short of the player and of the visible ground. With the player 3.5 ahead
  // and the ground at 2.6 it is the smaller of 2.3 and 2.47. When nothing is in the way, 0 lets
  // the default win below.
  const float nearest = meets(distance - Room, meetsSomebody) ? std::min(toPlayer - Room, toGround * 0.95f) : 0;
  camera_->nearPlane = std::max(nearest, defaultNearPlane_);
}

Vec3 BattleCam::GetSettingOffset() const {
  switch (view_) {
    case BattleCameraView::Near: return Near;
    case BattleCameraView::LittleFar: return LittleFar;
    case BattleCameraView::Far: return Far;
    default: break;
  }
  // The enemy's camera type counts only for the closest view; the views chosen above go before it.
  if (type_ == CameraType::B) return Wide;
  EntityPlayer* player = GetPlayer();
  const auto weapon = player ? player->ActBattle.entityAdapter.GetEquippedWeaponType() : WeaponType::None;
  return {GetWeaponOffset(weapon), 1.5f, -2.24f};
}

// Beyond the edge of the map the far views come nearer and lower.
Vec3 BattleCam::CalcBasicOffset(Vec3 player) const {
  const Vec3 setting = GetSettingOffset();
  const Vec3 offset = object->Rotation() * setting;
  if (view_ != BattleCameraView::LittleFar && view_ != BattleCameraView::Far) return offset;
  const float radius = std::trunc(Battle::Navigation::MapRadius()), nearest = radius < 30 ? 2.24f : 5.24f;
  const float range = std::nearbyint(-setting.z - nearest);
  const float start = std::nearbyint(std::nearbyint(-setting.z + 0.35f + (radius - 0.5f)) - 1 - range);
  // Measured from the middle of the map to where the camera would stand, not to the player.
  const float distance = Ground::Distance({}, player + offset);
  if (std::nearbyint(distance) <= start) return offset;
  const float excess = distance - start;
  // With a radius of 40, LittleFar begins at 44: a camera that would stand at 46 has an excess of
  // 2 and comes from 9.24 behind to 7.24. The height drops to 2.5 at once, and FollowPlayer
  // smooths the step.
  return object->Rotation() * Vec3{setting.x, 2.5f, excess < nearest + 1 ? setting.z + excess : -nearest};
}

Vec3 BattleCam::CalcShakeOffset() {
  if (shakeFrames_ <= 0) return {};
  const float up = Calc::GetFRandom() - 0.5f, right = Calc::GetFRandom() - 0.5f;
  const Vec3 way = Normalize(object->Rotation() * Vec3{right, up, 0});
  // The sine runs through two and a half waves and reaches zero at both ends, so the shake starts
  // and stops without a jerk. With 27 of 30 frames left it is at its peak.
  return way * shakePower_ * std::sin(shakeFrames_ / shakeLength_ * 15.707964f);
}

Vec3 BattleCam::CalcWinOffset(Vec3 player) {
  if (!isWon_) return {};
  if (TargetCollection::Current().GetLastEnemyRadius() > winRange_)
    winRange_ += GameSystem::GetGameDeltaFrame() * 0.02f;
  const Vec3 way = Ground::Way(player, object->Position());
  // Straight above the player there is no direction to draw back in, so nothing is added, not even
  // height.
  return way == Vec3() ? way : way * winRange_ + Up * (winRange_ * 0.05f);
}

// To the side and around, the nearer the enemy.
void BattleCam::Dodge(float distance, Vec3& offset) {
  // Capped before smoothing, so an enemy coming from far away counts as soon as it is within 5
  // units, without the average having to come down first.
  distance = std::min(distance, NearEnemy);
  if (enemyDistance_ < 0) enemyDistance_ = distance;
  // Makes the smoothing independent of the frame rate: 0.15 of the gap in a sixtieth of a second,
  // about 0.28 in a thirtieth.
  const float step = 1 - std::pow(0.85f, GameSystem::GetGameDeltaSecond() * 60);
  enemyDistance_ += std::clamp(step, 0.0f, 1.0f) * (distance - enemyDistance_);
  const float nearness = std::clamp((NearEnemy - enemyDistance_) / NearEnemy, 0.0f, 1.0f);
  // At a smoothed distance of 2.5 the nearness is 0.5: 1.875 to the right, 0.5 up, 0.5 back and a
  // turn of 25 degrees. The shift uses the rotation before that turn, so the two lines can't
  // change places.
  offset += object->Rotation() * Vec3{3.75f, 1, -1} * nearness;
  object->Rotation(Quat::Euler(object->Rotation().ToEuler() - Up * (nearness * 50)));
}
