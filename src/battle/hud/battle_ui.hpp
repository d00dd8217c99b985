#pragma once
#include <cstdint>
#include <memory>
#include <optional>

#include "battle/battle_manager.hpp"
#include "battle/hud/battle_damage.hpp"
#include "definitions/item.hpp"
#include "engine/scene_object.hpp"

class BattleAudioSpeaker;

// What lies over the battle: gauges, chips, damage. The game system holds it while a battle is loaded. It reads what it
// shows in every frame; others tell it only what happens. Its buttons send the scene their names: "ChipPanel01" to
// "ChipPanel05", "ChipFriend", "WeaponPanel" to call the friend, "ArrowLeftButton", "ArrowRightButton",
// "ArrowBackButton".
class BattleUI : public Component {
 public:
  using ChipSlot = Definition::Item::ChipSlot;
  enum class ChipActionID { Impossible, Possible, Push, Movement };

  static constexpr float DyingConditionPayerHPRatio = 0.3f;

  BattleUI();
  ~BattleUI() override;

  Handle<BattleAudioSpeaker> audioSpeaker;  // set by the battle's scene

  void BattleEnd();
  void ClearDyingWindow();  // until the player's HP change again
  void EnableUITop(bool isShown);
  void ChangeArrowTexture(int arrow);  // it shows for a moment that it has been pressed
  bool IsCompleateChip() const;        // the pictures of the chips are there
  void ReloadChips();                  // the palette has changed

  // Numbers. Out of the camera's sight they are not shown.
  void RequestDamage(BattleDamage::DamageDisplayRequestParameter request);
  void RequestCureHP(Vec3 at, int64_t hp, BattleDamage::DamageTargetActor target, float waitSecond = 0) {
    RequestCure(BattleDamage::DamageType::CureHP, at, hp, target, waitSecond);
  }
  void RequestCureCP(Vec3 at, int64_t cp, BattleDamage::DamageTargetActor target, float waitSecond = 0) {
    RequestCure(BattleDamage::DamageType::CureCP, at, cp, target, waitSecond);
  }
  void SetDamageDisplayLogMode(bool isList);
  void ClearDisplayDamage();
  bool IsEnemyOutOfScreen(Vec3 place) const;

  void AnimationHPGauge(int index, int target);  // the shield grows
  void RemoveHPGaugeAnim(int index);
  void ShowFriendGauge(bool isShown);  // hidden, it does not charge either
  void EnableAttrEffect(Definition::MagicAttribute element, float before, float after);
  void InformAilment(int ailment, bool isPlayer);  // as AilmentPlate counts them
  // The name of an ability, from that table of texts. One with priority stays when the next one comes.
  void EnableAbilityInformationText(int textID, int abilityID, bool hasPriority);
  void DisableInformationText();
  void ActivateQTEVerticalArrowUI(bool isShown);

  // Asks the player for flicks, one after the other.
  void AskForKey(std::optional<BattleManager::QTEParameter::Direct> direct, float seconds);  // none: any way
  void AcceptKey();
  void EndKeys(bool isWon);

  // What the chips do to their icons.
  void SetChipAction(ChipSlot slot, ChipActionID action);
  void CreateUseChipEffect(ChipSlot slot);
  void CreateSupportChipActivateEffect(ChipSlot slot);
  void CreateUseChipMovementEffect(ChipSlot slot, int seconds);
  void SetUseChipMovementEffect(ChipSlot slot, int seconds, bool isOver);
  void CreateChipSealedIcon(ChipSlot slot);
  void DestoryChipSealedIcon();
  void CreateChipDisabledIcon(ChipSlot slot);

  // Pictures of the companions and of the friend, who share one place.
  void PlayGearmaidCutIn(int gearmaidID);
  void PlayFriendCutIn();
  bool IsPlayFriendCutIn() const;
  void StopGearmaidCutIn();
  bool IsPlayGearmaidCutIn() const;  // of a companion of the player's
  void PlayEnemyGearmaidDirection(int enemyID);
  void StopEnemyGearmaidDirection();
  void SetVoiceVolume(float volume);  // the player has changed it

  // Battles against crowds: a phase begins, and what has been reached.
  void PlaySurvivalPhaseStart(int phase);
  void ShowSurvival(int phase, int defeated, int left, int points);

  void ResetCountdownTimer(int seconds);
  int GetCountdownTimer() const;

  void OnWake() override;
  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  struct Parts;
  void RequestCure(BattleDamage::DamageType, Vec3 at, int64_t, BattleDamage::DamageTargetActor, float waitSecond);
  void Inform(std::string text, bool hasPriority);

  std::unique_ptr<Parts> parts_;
  float informed_ = 0;  // seconds
  bool isImportant_ = false;
};
