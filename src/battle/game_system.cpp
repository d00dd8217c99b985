/*
 * Keeps the battle's pauses and speeds in state shared by the whole file. A pause is an entry of
 * kind and owner, and Resume undoes a kind once no entry of it is left. LateUpdate first drops the
 * entries whose owner is gone, then counts down either the limited pause or, in a world that runs,
 * the two speeds.
 */
#include "battle/game_system.hpp"

#include <algorithm>
#include <vector>

#include "base/change.hpp"
#include "battle/battle_utility.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_batch.hpp"
#include "ui/frame.hpp"

namespace {
struct PauseOf {
  GameSystem::Pause pause;
  Handle<const EngineObject> owner;
};
struct Speed {
  float speed = 1, frames = -1;  // without a limit when it is not above 0

  void Pass(float by) {
    // Once the count has run out, the whole value goes back to speed 1 without a limit.
    if (CountDown(frames, by)) *this = {};
  }
};

std::vector<PauseOf> pauses;
float limitedPause = 0;  // frames
Speed gameSpeed, hitSpeed;

void Stop(GameSystem::Pause pause, bool isStopped) {
  using Pause = GameSystem::Pause;
  if (pause == Pause::World || pause == Pause::ENEMY) EnemyBatch::SetStopAll(isStopped);
  if (pause == Pause::World || pause == Pause::EFFECT) {
    if (auto* effects = Global::particleEffectManager.Get()) isStopped ? effects->Pause() : effects->Play();
  }
}

bool HasPause(GameSystem::Pause pause) {
  return std::any_of(pauses.begin(), pauses.end(), [&](const PauseOf& one) { return one.pause == pause; });
}

// Takes away some of the pauses, and lets go on what nobody stops any more.
template <class Test>
void Resume(Test isOver) {
  // One bit for each kind that lost an entry: kinds 0 and 2 give binary 101. Stop waits until the
  // erasing is done, since HasPause must see only what is left.
  unsigned ended = 0;
  std::erase_if(pauses, [&](const PauseOf& one) {
    if (!isOver(one)) return false;
    ended |= 1u << static_cast<int>(one.pause);
    return true;
  });
  for (int i = 0; ended >> i; ++i)
    if (auto pause = static_cast<GameSystem::Pause>(i); ended >> i & 1 && !HasPause(pause)) Stop(pause, false);
}
}  // namespace

void GameSystem::GameInit() {
  battleCam = nullptr;
  battleUI = nullptr;
  battleCommonSE = nullptr;
  playerData = {};
  limitedPause = 0;
  gameSpeed = hitSpeed = {};
  PauseOff();
}

void GameSystem::LateUpdate() {
  Resume([](const PauseOf& one) { return !one.owner; });
  // The speeds are not counted down while the world is paused, so a slowdown keeps its remaining
  // frames.
  if (IsWorldPaused()) {
    limitedPause -= Frame::deltaFrame();
    if (limitedPause <= 0) Resume([](const PauseOf& one) { return one.pause == Pause::WorldWithTimeLimit; });
    return;
  }
  gameSpeed.Pass(Frame::deltaFrame());
  hitSpeed.Pass(Frame::deltaFrame());
}

void GameSystem::PauseOn(Pause pause, const EngineObject& owner, float frames) {
  auto isSame = [&](const PauseOf& one) { return one.pause == pause && one.owner.Get() == &owner; };
  // An owner that asks twice gets one entry, so a single PauseOff is enough.
  if (std::none_of(pauses.begin(), pauses.end(), isSame)) pauses.push_back({pause, &owner});
  // All owners share one limit, and the longest wins: with 30 frames left, a request for 10 keeps
  // 30.
  if (pause == Pause::WorldWithTimeLimit) limitedPause = std::max(limitedPause, frames);
  Stop(pause, true);
}

void GameSystem::PauseOff(Pause pause, const EngineObject& owner) {
  Resume([&](const PauseOf& one) { return one.pause == pause && one.owner.Get() == &owner; });
}

void GameSystem::PauseOff() {
  pauses.clear();
  Stop(Pause::World, false);
}

bool GameSystem::IsPaused(Pause pause) { return HasPause(pause) || HasPause(Pause::World); }
bool GameSystem::IsWorldPaused() { return IsPaused(Pause::WorldWithTimeLimit); }

void GameSystem::SetGameSpeed(float speed, float frames) { gameSpeed = {speed, frames}; }
void GameSystem::SlowDownForHit(float frames) {
  // A speed with 0 frames has no limit, so such a hit must not set one.
  if (frames > 0) hitSpeed = {BattleUtility::HITWAIT_ANIMATION_SPEED, frames};
}
// The slower one counts and they don't multiply: 0.5 and 0.1 give 0.1.
float GameSystem::GetGameSpeed() { return std::min(gameSpeed.speed, hitSpeed.speed); }
float GameSystem::GetGameDeltaFrame() { return GetGameSpeed() * Frame::deltaFrame(); }
float GameSystem::GetGameDeltaSecond() { return GetGameSpeed() * Clock::Delta(); }
