#pragma once
#include <cstdint>

#include "battle/hud/ailment_plate.hpp"
#include "battle/hud/hud_parts.hpp"
#include "ui/ui_meter.hpp"

// Whom the player fights: name and level, HP, what it is weak to and what it resists, its ailment. The last one stays
// when there is no target.
class EnemyPanel : public Component {
 public:
  Child<ScreenAnchor> edge{this, "", Hud::At(ScreenAnchor::ANCHOR_POINT::TOP_CENTER)};
  Child<TextMesh> name{this, "EnemyName"};
  Child<UIMeter> hp{this, "EnemyHP", Hidden};
  Child<TextMesh> damage{this, "EnemyDamage", Hidden};  // in place of the HP, where only the damage counts
  Child<TextMesh> repulsion{this, "RaidBoss", Hidden};  // what makes a raid boss flee
  Child<TextMesh> traits{this, "EnemyTraits"};
  Child<AilmentPlate> ailment{this, "EnemyAilment", Hidden};
  Child<TextMesh> barrier{this, "Barrier", Hidden};  // of its chip; it glows while it protects

  void OnFirstFrame() override;
  void OnLateFrame() override;

 private:
  void ShowName(const EnemyActBase& enemy);
  void ShowHP(const EnemyActBase& enemy);
  void ShowDamage(int64_t record, bool isNew);
  void ShowRepulsion(int64_t hp);
  void FlashWhenHurt(int64_t hp);
  void ShowTraits(const EnemyActBase& enemy);

  Handle<EnemyActBase> enemy_;
  Hud::Shown<uint32_t> traits_;
  int64_t record_ = 0, shownRecord_ = 0, countUp_ = 0;
  std::optional<bool> isRepulsed_;
  int64_t bossHP_ = 0;
  float flash_ = 0;  // seconds left
};
