// The ghost: a copy of the player's character that uses one child chip and vanishes.
#include "battle/actor/player_manager.hpp"
#include "battle/battle_utility.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/directivity.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/navigation.hpp"
#include "character/player_figure.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_quest_player.hpp"
#include "status/ghost_settings.hpp"

namespace {
// What helps the player helps the ghost.
void Share(const PlayerActBattle& player, PlayerActBattle& ghost) {
  // The values below are taken over once, at this moment. The focus at the end is linked by a
  // pointer instead, so the ghost keeps seeing the player's current one.
  Global::questGhost->CloneQuestPlayer(*Global::questPlayer);
  const auto& from = player.battleParameter.m_AtkParam;
  auto& to = ghost.battleParameter.m_AtkParam;
  to.m_SupportRatio = from.m_SupportRatio;
  to.m_ExtendSupportRatio = from.m_ExtendSupportRatio;
  to.m_PSEAttackRatio = from.m_PSEAttackRatio;
  to.AdditiveAttack = from.AdditiveAttack;
  to.m_LimitedEffectBase = from.m_LimitedEffectBase;
  to.AdditiveWepMin = from.AdditiveWepMin;
  to.AdditiveWepMax = from.AdditiveWepMax;
  // Works on the ghost's parameters but with the player's weapon.
  Global::questPlayer->UpdateResonance(to, Actor::Weapon(Actor::ID::Player));
  ghost.selector.ghostLink = &player.selector.focus;
}

// Beside the player, where the arena has room: on the left first.
void Place(const PlayerActBattle& player, SceneObject& ghost) {
  const Vec3 here = player.entityAdapter.Transform().Position();
  const EnemyActBase* target = player.GetSelfTargetEnemy();
  const Vec3 way = target ? Ground::Way(here, target->GetCollisionCenter()) : player.entityAdapter.Forward();
  const float away = Contents::Ghost::BaseSettingAccessor::GetGhostMaterializePositionOffset();
  const auto isFree = [&](Vec3 place) {
    // A zero vector means that the edge of the arena would not push the character back, so the
    // place is free.
    return BattleUtility::GetPressMapVector(place, way, player.entityAdapter.GetRadius(), 0.2f,
                                            Battle::Navigation::MapRadius()) == Vec3();
  };
  // Degrees from the way to the target, or from the view without one: first the two places
  // obliquely ahead, then the two behind.
  constexpr std::array sides{-45.0f, 45.0f, -135.0f, 135.0f};
  const auto free = std::find_if(sides.begin(), sides.end(),
                                 [&](float side) { return isFree(here + Ground::Turned(way, side) * away); });
  // If no side is free, the first one is used all the same.
  const Vec3 place = here + Ground::Turned(way, free == sides.end() ? sides[0] : *free) * away;
  ghost.Position(place);
  // The ghost looks at the target from its own place, not in parallel with the player.
  ghost.Rotation(Quat::Look(target ? Ground::Way(place, target->GetCollisionCenter()) : way));
}
}  // namespace

void PlayerManager::MaterializeGhost(Definition::Item::ChipSlot slot) {
  // While a ghost is there, another call does nothing, so a running assist is not replaced.
  if (ghostPlayerCharacter && playerCharacter && !IsGhostMaterializeNow()) ghost_ = Run(CoAssist(slot));
}

// It flickers as long as it is there.
Task PlayerManager::CoAssist(Definition::Item::ChipSlot slot) {
  constexpr float delay = 0.4f, least = 0.5f;  // seconds
  EntityPlayer& ghost = *ghostPlayerCharacter;
  PlayerActBattle& actor = ghost.ActBattle;
  bool isShown = true;
  const auto pass = [&](float& seconds) {
    // In a pause neither the time nor the flicker goes on, so the waits below last as long as the
    // game's own time says.
    if (GameSystem::IsWorldPaused()) return;
    seconds += GameSystem::GetGameDeltaSecond();
    if (ghost.Figure) ghost.Figure->VisiblePlayer(PlayerFigure::ChangeReason::BattleGhostBlink, isShown = !isShown);
  };
  const auto flash = [&] {
    actor.Appear(ParticleEffectManager::Category::Ghost, "Ghost_Appear",
                 ghost.object->Rotation() * Quat::Euler({90, 0, 0}));
    BattleChips::Play(BattleAudioSpeaker::Cue::MaterializeGhost);
  };

  Share(playerCharacter->ActBattle, actor);
  Place(playerCharacter->ActBattle, *ghost.object);
  flash();
  // During this first wait the ghost only flickers; it becomes active afterwards.
  // DeMaterializeGhost relies on that to tell whether the assist has really begun.
  for (float time = 0; time < delay; pass(time)) co_await NextFrame();
  actor.Enable(true);
  ghost.SetActive_Actor(true);
  // The attack starts only after the actor is enabled and active, since an inactive character is
  // not updated.
  actor.StartGhostAttack(slot);
  const Running aura = KillAtEnd(Global::particleEffectManager->CreateLoop_Target(
      {ParticleEffectManager::Category::Ghost, "Ghost_Aura"}, ParticleEffectManager::None, ghost.object, {}, {},
      {.EnableLockPositionY = true}));  // it stays on the ground
  // Both conditions must be met: an action of 0.3 seconds still keeps the ghost for 0.5, and one
  // of 2 seconds keeps it for 2.
  for (float time = 0; time < least || actor.GetActID() != PlayerActBattle::ActID::Idle; pass(time))
    co_await NextFrame();
  Global::questPlayer->SetGhostMaterializeGaugePoint(0);
  flash();
  for (float time = 0; time < delay; pass(time)) co_await NextFrame();
  HideGhost();
}

// It stands still out of sight. What it has cast goes on.
void PlayerManager::HideGhost() {
  ghostPlayerCharacter->ActBattle.ResetPlayerState();
  ghostPlayerCharacter->SetActive_Actor(false);
  // The flicker may have stopped on a hidden frame. Its reason is set back to visible, so that it
  // does not hide the next ghost; SetActive_Actor keeps this one out of sight.
  if (auto& figure = ghostPlayerCharacter->Figure)
    figure->VisiblePlayer(PlayerFigure::ChangeReason::BattleGhostBlink, true);
}

// At once. If it has been there, the gauge is empty.
void PlayerManager::DeMaterializeGhost() {
  if (!IsGhostMaterializeNow()) return;
  // Stopped first, so that the task cannot go on flickering or hide the ghost a second time.
  ghost_.Stop();
  if (!ghostPlayerCharacter) return;
  // Must be asked before HideGhost, which makes the ghost inactive. If it is stopped within the
  // first 0.4 seconds, it was not active yet and the gauge keeps its points.
  if (ghostPlayerCharacter->IsActing()) Global::questPlayer->SetGhostMaterializeGaugePoint(0);
  HideGhost();
}
