/*
 * Keeps the panel of the targeted enemy up to date in each late frame. A new target is remembered
 * in enemy_ and named once; without a target the panel goes on with the remembered one as long as
 * it exists, but hides ailment and barrier. Where only damage counts, ShowDamage runs its total
 * up, otherwise ShowHP fills the gauge and, for a raid boss, drives RepulseMark. ShowTraits
 * compares weaknesses and resistances with those shown and rebuilds the two lines only on a
 * change.
 */
#include "battle/hud/enemy_panel.hpp"

#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "base/text.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/game_system.hpp"
#include "content/text_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "engine/clock.hpp"
#include "resources/main_audio.hpp"
#include "state/global_quest.hpp"
#include "state/item_names.hpp"

using Definition::MagicAttribute, Definition::ResistAttackType;

namespace {
constexpr Color EnemyRed{0.75f, 0.2f, 0.2f};

bool CountsDamage() {
  return Global::quest->IsRaidBossBattle && Global::quest->UrgentType == Definition::UrgentType::DPS;
}
}  // namespace

void EnemyPanel::OnFirstFrame() {
  hp->type = UIMeter::MeterID::EnemyHP;
  hp->Get<Sprite>()->ChangeColor(EnemyRed);
  hp->StartMeter(1, 1);
  barrier->text = "Barrier";
  weakness->text->text = "Weak to";
  resistance->text->text = "Resists";
}

void EnemyPanel::OnLateFrame() {
  EnemyActBase* target = Hud::Target();
  const bool isNew = target && target != enemy_.Get();
  if (isNew) enemy_ = target;
  if (isNew) ShowName(target->GetBody());
  auto* act = target ? dynamic_cast<const EnemyAct*>(&target->GetBody()) : nullptr;
  ailment->Show(act ? static_cast<int>(act->m_StatusManager.GetState()) : AilmentPlate::None);
  barrier->object->SetActive(target && target->GetBody().IsBarrierActive());
  if (!enemy_) return;
  // HP and barrier are read from the body, as are name and ailment above, while ShowTraits asks
  // about the target itself.
  const EnemyActBase& body = enemy_->GetBody();
  CountsDamage() ? ShowDamage(body.HP().DamageRecord, isNew) : ShowHP(body);
  ShowTraits(*enemy_);
  barrier->color = body.IsBarrierProtected() ? Color{0.5f, 0.8f, 1, Hud::Blink(0.5f, 1)} : Color{0.6f, 0.6f, 0.6f};
}

void EnemyPanel::ShowName(const EnemyActBase& enemy) {
  auto* act = dynamic_cast<const EnemyAct*>(&enemy);
  const bool isBoosted = act && act->IsBoost;
  const std::string known =
      isBoosted ? Contents::Text::Database::GetString_UI("b_enemy", {{"<%enemy_name>", enemy.Name}}) : enemy.Name;
  name->text = known + "  Lv " + std::to_string(enemy.Level);
  name->characterSize = Length(known) > 16 ? 0.9f : 1;
}

void EnemyPanel::ShowHP(const EnemyActBase& enemy) {
  hp->SetMeterMax(static_cast<float>(enemy.HP().Max));
  hp->SetMeterCurrent(static_cast<float>(std::max<int64_t>(enemy.HP().Current, 0)));
  hp->object->SetActive(true);
  const EnemyActBase* boss = TargetCollection::Current().GetEnemyBody(0);  // whoever is the target
  // RepulseMark::Show reads RaidBossInformation without a check of its own, so it may only be
  // called when this holds.
  const bool isRaid = boss && Global::quest->IsRaidBossBattle && Global::quest->RaidBossInformation;
  repulsion->object->SetActive(isRaid);
  if (isRaid) repulsion->Show(boss->HP().Current, *hp->object);
}

void RepulseMark::Show(int64_t hp, const SceneObject& gauge) {
  constexpr float flashSeconds = 0.5f;
  const auto& boss = *Global::quest->RaidBossInformation;
  // The HP at which the boss is driven off. With CurrentHp 1000 and a threshold of 300 it is 700;
  // a threshold of 1000 or more gives 0, which means no mark and no sound.
  const int64_t level = std::clamp<int64_t>(boss.CurrentHp - boss.RepulseThreshold, 0, boss.MaxHp);
  // On the first call there is no earlier HP, so before equals hp and neither the sound nor the
  // flash can start.
  const int64_t before = std::exchange(hp_, hp).value_or(hp);
  mark_->object->SetActive(level > 0);
  mark_->SetIdentifier(hp > level ? "b_rgage_mark01" : "b_rgage_mark02");
  if (level > 0 && before > level && hp <= level) Global::mainAudio->System_InterfaceChipExpUp3();
  // A hit starts a flash only when the last one has run out, so quick hits do not restart it. The
  // sine runs through one full turn, and its absolute value peaks with 0.375 and 0.125 seconds
  // left.
  flash_ = flash_ <= 0 && hp < before ? flashSeconds : std::max(flash_ - Clock::Delta(), 0.0f);
  frame_->ChangeColor({1, 0.9f, 0.5f, std::abs(std::sin(flash_ / flashSeconds * 360 * DegreesToRadians))});
  Hud::Surround(*frame_, gauge);
  constexpr float markWidth = 16, markReach = 10;
  const auto& arranged = gauge.Arranged();
  const Vec2 size = arranged.size * arranged.scale;
  const float share = Calc::RatioLimit(static_cast<float>(level), static_cast<float>(boss.MaxHp));
  // The offset is the middle of the gauge, hence the 0.5. A level of 700 out of 2000 is a share of
  // 0.35, so the mark stands 0.15 of the width left of the middle.
  mark_->object->localPosition = arranged.offset + Vec3{size.x * (share - 0.5f), 0, 0};
  mark_->object->localScale = {markWidth, size.y + 2 * markReach, 1};
}

// It counts up to a new total within a second.
void EnemyPanel::ShowDamage(int64_t record, bool isNew) {
  damage->object->SetActive(true);
  // The speed is the gap at the moment the total changes; a further hit measures it again from
  // what is shown by then.
  if (record != record_) countUp_ = record - shownRecord_;
  record_ = record;
  if (shownRecord_ == record_ && !isNew) return;
  // Rounding up keeps small gaps moving: 90 at 0.02 seconds a frame gives 1.8, so 2. The minimum
  // below stops it at the total, and a new enemy's total shows at once.
  const double step = std::ceil(static_cast<double>(GameSystem::GetGameDeltaSecond()) * static_cast<double>(countUp_));
  shownRecord_ = isNew ? record_ : std::min(shownRecord_ + static_cast<int64_t>(step), record_);
  damage->text = Format("{0:#,0}", shownRecord_);
}

void EnemyPanel::ShowTraits(const EnemyActBase& enemy) {
  std::array<Trait, Elements + Kinds> traits{};
  for (std::size_t i = 0; i < Elements; ++i) {
    const auto element = static_cast<MagicAttribute>(i);
    // Resistance is asked first, so an element that is both counts as resisted. Kinds of attack
    // can only be resisted.
    if (CalcEnemyResist::IsTargetEnemyAttribute(element, &enemy))
      traits[i] = Trait::Resists;
    else if (CalcEnemyWeakPoint::IsTargetEnemyWeakPoint(element, &enemy))
      traits[i] = Trait::IsWeakTo;
  }
  for (std::size_t i = 0; i < Kinds; ++i)
    if (CalcEnemyResist::IsTargetEnemyAttackType(static_cast<ResistAttackType>(i), &enemy))
      traits[Elements + i] = Trait::Resists;
  if (!traits_.ChangeTo(traits)) return;

  // Has to follow the order of ResistAttackType, whose values are the indices. A kind added there
  // without an entry here would leave null pointers, which must not become strings.
  constexpr std::pair<const char*, const char*> kinds[Kinds]{{"atack_01", "blows"},
                                                             {"atack_02", "shots"},
                                                             {"atack_03", "techniques"},
                                                             {"atack_pa", "photon arts"},
                                                             {"atack_te", "chip techniques"}};
  const auto show = [&](PicturedLine& line, Trait trait, const char* suffix) {
    std::vector<std::string> pictures;
    std::string words;
    for (std::size_t i = 0; i < traits.size(); ++i) {
      if (traits[i] != trait) continue;
      const auto element = static_cast<MagicAttribute>(i);
      pictures.push_back(i < Elements ? LobbyUtility::GetWeekAttributeIconAssign(element) : kinds[i - Elements].first);
      pictures.back() += suffix;
      words += (words.empty() ? "" : ", ") + (i < Elements ? ToText(element) : kinds[i - Elements].second);
    }
    line.signs->Show(pictures, words);
    line.object->SetActive(!pictures.empty());
  };
  show(*weakness, Trait::IsWeakTo, "");
  show(*resistance, Trait::Resists, "_r");
}
