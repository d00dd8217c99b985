#pragma once
#include <cstdint>

#include "base/unbuilt.hpp"
#include "battle/battle_utility.hpp"
#include "battle/hud/battle_damage.hpp"
#include "definitions/item.hpp"
#include "engine/scene_object.hpp"
#include "ui/ui_flick.hpp"

class BattleAudioSpeaker;
class BattleManager;
class EnemyActBase;
namespace ActorInput {
class Input;
}

// What lies over the battle: gauges, chips, damage, the player's touches. The game system holds it while a battle is
// loaded.
class BattleUI : public Component {
 public:
  enum class ChipActionID { Impossible, Possible, Push, Movement };
  enum class LineMsgType {
    PlayerBurn,
    PlayerFreeze,
    PlayerShock,
    PlayerMirage,
    PlayerPoison,
    PlayerPanic,
    PlayerStan,
    EnemyBurn,
    EnemyFreeze,
    EnemyShock,
    EnemyMirage,
    EnemyPoison,
    EnemyPanic,
    EnemyStan,
    ChipAbility,
    Max,
    Invalid = -1
  };

  static constexpr float DyingConditionPayerHPRatio = 0.3f;

  // Set by the battle's scene.
  Handle<BattleManager> battleManager;
  Handle<BattleAudioSpeaker> audioSpeaker;
  ActorInput::Input* actorInput = nullptr;  // where touches go
  bool bBattleEnd = false;

  void BattleEnd() UNBUILT
  void EnableUITop(bool) UNBUILT
  void PauseUI(bool) UNBUILT
  bool IsCompleateChip() const UNBUILT_RETURN(true);  // the pictures of the chips are there

  // The player's touches, which the scene passes on.
  void RequestTouchScreen(UIFlick::FlickDirectID, float /*distance*/) UNBUILT
  void RequestTapChipIcon(Definition::Item::ChipSlot) UNBUILT
  bool RequestTapFriendIcon() UNBUILT_RETURN(false);
  void RequestTapTargetChangeIcon(UIFlick::FlickDirectID) UNBUILT  // Left, Right, Back

  void RequestDamage(BattleDamage::DamageDisplayRequestParameter) UNBUILT
  void RequestCureHP(Vec3, int64_t, BattleDamage::DamageTargetActor, float /*waitSecond*/ = 0) UNBUILT
  void RequestCureCP(Vec3, int64_t, BattleDamage::DamageTargetActor, float /*waitSecond*/ = 0) UNBUILT
  void SetDamageDisplayLogMode(bool) UNBUILT
  void ClearDisplayDamage() UNBUILT
  bool IsEnemyOutOfScreen(Vec3) const UNBUILT_RETURN(false);

  void ChagnePlayerPanel() UNBUILT  // the element it shows may have changed
  void ResetHPGauge() UNBUILT
  void SetVisibleCPGaugeFrame(bool) UNBUILT
  void AnimationHPGauge(int /*index*/, int /*target*/) UNBUILT
  void RemoveHPGaugeAnim(int /*index*/) UNBUILT
  void SetHPGaugePlayAnim(bool) UNBUILT
  void SetPlayerAbnormalStatus(LineMsgType) UNBUILT
  void SetEnemyAbnormalStatus(LineMsgType) UNBUILT
  void ShowPlayerAbnormalStatus(bool) UNBUILT
  void ShowEnemyAbnormalStatus(bool) UNBUILT
  void ShowFriendGauge(bool) UNBUILT
  void ResetGhostGauge(bool /*isForced*/) UNBUILT
  void EnableAttrEffect(Definition::MagicAttribute, float /*before*/, float /*after*/) UNBUILT
  void EnableAbilityInformationText(int /*textID*/, int /*abilityID*/, bool /*hasPriority*/) UNBUILT
  void DisableInformationText() UNBUILT
  void ActivateQTEVerticalArrowUI(bool) UNBUILT

  // What the chips do to their icons.
  void SetChipAction(Definition::Item::ChipSlot, ChipActionID) UNBUILT
  ChipActionID GetChipActionID(Definition::Item::ChipSlot) const UNBUILT_RETURN(ChipActionID::Impossible);
  void CreateUseChipEffect(Definition::Item::ChipSlot) UNBUILT
  void CreateSupportChipActivateEffect(Definition::Item::ChipSlot) UNBUILT
  void CreateUseChipMovementEffect(Definition::Item::ChipSlot, int /*seconds*/) UNBUILT
  void SetUseChipMovementEffect(Definition::Item::ChipSlot, int /*seconds*/, bool /*isOver*/) UNBUILT
  void CreateChipSealedIcon(Definition::Item::ChipSlot) UNBUILT
  void DestoryChipSealedIcon() UNBUILT
  void CreateChipDisabledIcon(Definition::Item::ChipSlot) UNBUILT
  void DestoryChipDisabledIcon() UNBUILT

  // Pictures of the companions. What they need is loaded before the battle begins.
  void PlayGearmaidCutIn(int /*gearmaidID*/) UNBUILT
  void StopGearmaidCutIn() UNBUILT
  bool IsPlayGearmaidCutIn() const UNBUILT_RETURN(false);
  void PlayEnemyGearmaidDirection(int /*enemyID*/) UNBUILT
  void StopEnemyGearmaidDirection(bool /*keepsIcon*/) UNBUILT

  void ResetCountdownTimer(int /*seconds*/) UNBUILT
  int GetCountdownTimer() const UNBUILT_RETURN(0);
};
