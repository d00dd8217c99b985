#pragma once
#include <cstdint>

#include "battle/hud/ailment_plate.hpp"
#include "battle/hud/hud_parts.hpp"
#include "definitions/battle.hpp"
#include "ui/floating.hpp"
#include "ui/lists/signs.hpp"
#include "ui/ui_meter.hpp"

// Behind the gauge of a raid boss, of which it shows the edges: a mark where the boss is driven off, and a frame that
// flashes twice when it is hurt.
class RepulseMark : public Floating {
 public:
  void Show(int64_t hp, const SceneObject& gauge);  // in every frame

 private:
  Child<Sprite> frame_{this, "Frame"};
  Child<AtlasSprite> mark_{this, "Mark"};
  std::optional<int64_t> hp_;  // none until the fight begins
  float flash_ = 0;            // seconds left
};

// Whom the player fights: name and level, HP, what it is weak to and what it resists, its ailment. The last one stays
// when there is no target.
class EnemyPanel : public Component {
 public:
  Child<ScreenAnchor> edge{this, "", Hud::At(ScreenAnchor::ANCHOR_POINT::TOP_CENTER)};
  Child<TextMesh> name{this, "EnemyName"};
  Child<RepulseMark> repulsion{this, "RaidBoss", Hidden};
  Child<UIMeter> hp{this, "EnemyHP", Hidden};
  Child<TextMesh> damage{this, "EnemyDamage", Hidden};  // in place of the HP, where only the damage counts
  Child<PicturedLine> weakness{this, "WeakTo", Hidden}, resistance{this, "Resists", Hidden};
  Child<AilmentPlate> ailment{this, "EnemyAilment", Hidden};
  Child<TextMesh> barrier{this, "Barrier", Hidden};  // of its chip; it glows while it protects

  void OnFirstFrame() override;
  void OnLateFrame() override;

 private:
  static constexpr std::size_t Elements = static_cast<std::size_t>(Definition::MagicAttribute::Max),
                               Kinds = static_cast<std::size_t>(Definition::ResistAttackType::Max);
  enum class Trait { None, IsWeakTo, Resists };

  void ShowName(const EnemyActBase& enemy);
  void ShowHP(const EnemyActBase& enemy);
  void ShowDamage(int64_t record, bool isNew);
  void ShowTraits(const EnemyActBase& enemy);

  Handle<EnemyActBase> enemy_;
  Hud::Shown<std::array<Trait, Elements + Kinds>> traits_;
  int64_t record_ = 0, shownRecord_ = 0, countUp_ = 0;
};
