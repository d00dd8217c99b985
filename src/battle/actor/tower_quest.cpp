/*
 * Applies the rules of the current tower block to a battle: weaker elements, draining HP, fixed
 * chip costs and changed damage. Each rule is looked up anew in the block when it is needed;
 * without a block or a matching effect the function leaves its value alone or answers with zero,
 * false or null. Damage passes through a chain of percentages, and the upper limit comes last.
 */
#include "battle/actor/tower_quest.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "base/number.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "model/quest/tower.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"

using Definition::AttackType;
using Definition::MagicAttribute;
using Definition::WeaponType;
using enum Definition::BlockSpecialEfefectID;
using namespace BattleUtility;

namespace {
// Null outside the eternal tower, which is what switches off the rules below.
Ref<Parameter::TowerQuest::BlockSummary> Block() {
  return Global::quest->IsEternalTower() ? Global::quest->GetCurrentBlockSummary() : nullptr;
}
// If an id is listed twice, the first entry counts. The pointer leads into the block's own list,
// so use it at once and don't store it.
const Parameter::TowerQuest::BlockSpecialEffect* Find(Definition::BlockSpecialEfefectID id) {
  const auto block = Block();
  if (!block) return nullptr;
  const auto& effects = block->BlockSpecialEffectList;
  const auto found = std::find_if(effects.begin(), effects.end(), [&](const auto& one) { return one.EffectID == id; });
  return found == effects.end() ? nullptr : &*found;
}

// The percentage is what remains: 120 turns 250 into 300, and 30 turns 1000 into 300. At 100 the
// damage skips the way through float, which can't hold every whole number above 16,777,216.
void Keep(int64_t& damage, float percent) {
  if (percent != 100) damage = To<int64_t>(percent / 100 * static_cast<float>(damage));
}

bool IsResisted(const Parameter::TowerQuest::ResistAttribute& resist, MagicAttribute element) {
  // The order must follow the numbering of MagicAttribute. An element outside these six is never
  // resisted.
  const std::array counts{resist.Fire, resist.Ice, resist.Thunder, resist.Wind, resist.Light, resist.Dark};
  const auto place = static_cast<std::size_t>(element);
  return place < counts.size() && counts[place] > 0;
}

// An attack is resisted by its kind or, for techniques and photon arts, also by the chip entry.
// The kind is used directly as an index and must be one of the first three.
bool IsAttackResisted(const Parameter::TowerQuest::ResistAttackType& resist, eAttackType kind, AttackType type) {
  const std::array counts{resist.Strike, resist.FireArm, resist.Technic};
  return counts[static_cast<std::size_t>(kind)] > 0 || (type == AttackType::Technique && resist.ChipTechnic > 0) ||
         (type == AttackType::PhotonArts && resist.ChipPhotonArts > 0);
}

// Each weapon is good for its own attacks.
bool Suits(WeaponType weapon, AttackType type) {
  if (weapon == WeaponType::None || type > AttackType::PhotonArts) return false;
  if (weapon == WeaponType::JetBoots || type == AttackType::Attack) return true;
  const bool casts = weapon == WeaponType::Rod || weapon == WeaponType::Talis || weapon == WeaponType::Wand;
  // Plain attacks have already returned, so a casting weapon suits techniques only and the others
  // suit the rest: a Rod with PhotonArts compares true with false and fails.
  return casts == (type == AttackType::Technique);
}
}  // namespace

namespace TowerQuest {

bool Has(Definition::BlockSpecialEfefectID effect) { return Find(effect); }

// This changes the quest player's values in place, so a second call lowers them again.
void StartBattle() {
  const auto* lowered = Find(PlayerAttributeParameterDown);
  if (!lowered) return;
  auto& elements = Global::questPlayer->Attribute;
  for (int i = 0; i < 6; ++i) {
    float& value = elements[static_cast<MagicAttribute>(i)];
    // With 10 to take off, 30 becomes 20 and 4 becomes 0. The upper bound keeps a negative
    // parameter from raising a value, and its own minimum of 0 keeps the range valid for clamp.
    value = std::clamp(value - static_cast<float>(lowered->FunctionParam1), 0.0f, std::max(value, 0.0f));
  }
}

void ReduceHP(PlayerActBattle& player, float seconds) {
  const auto* drain = Find(PlayerHPDot);
  // Time adds up only in calls where the lapsed time of the tower differs from the one noted
  // before.
  if (!drain || !ChangeTo(player.battleParameter.TowerTime, Global::quest->TowerQuestLapsedTime)) return;  // it rests
  constexpr float interval = 5;
  float& passed = player.battleParameter.SecondsSinceDrain;
  if ((passed += seconds) < interval) return;
  // The surplus is dropped: 4.9 seconds plus 0.2 drain once and start again from 0, not from 0.1.
  passed = 0;
  player.HPRatioDamage(static_cast<float>(drain->FunctionParam1) / 100);
}

void GetTowerQuestCPReduction(float& cp) {
  // The cost is replaced, not reduced by an amount: with a parameter of 10, a chip for 25 costs
  // 10, and so does one for 5.
  if (const auto* fixed = Find(PlayerReduceCP)) cp = static_cast<float>(fixed->FunctionParam1);
}

// The steps multiply one after another. For example 1000 with a good weapon at 20 gives 1200, an
// ailing enemy at 50 makes it 1800, and a resistance that leaves 30 percent makes it 540; a limit
// of 500 then leaves 500.
void CalcTowerQuestBlockSummary(const AttackerParam& attacker, AttackType type, int64_t& damage, EnemyActBase& enemy,
                                bool isFriendAssist) {
  const auto block = Block();
  if (!block) return;
  const eHitmarkType special = attacker.m_SpecialAttackType;
  const bool isBomb = special == eHitmarkType::eDamageBomTarget || special == eHitmarkType::eDamageBomAll;
  const bool isAnswer = special == eHitmarkType::eJudgment || special == eHitmarkType::eCounter;

  const PlayerActBattle* actor = Actor::ActBattle(isFriendAssist ? Actor::ID::Friend : Actor::ID::Player);
  const WeaponInfo* weapon = actor ? actor->entityAdapter.weapon.Get() : nullptr;
  const auto& good = block->WeakWeaponTypeList;
  const bool isGood = weapon && std::count(good.begin(), good.end(), weapon->Type) > 0;
  if (isGood && !isBomb && !isAnswer && Suits(weapon->Type, type))
    Keep(damage, 100 + static_cast<float>(block->WeakWeaponDamageUpRatio));

  const auto* ailing = Find(EnemyEffectiveAbnormal);
  // The ailment is looked up on what GetBody returns, not on the enemy passed in. If that is no
  // EnemyAct, the bonus falls away.
  const auto* body = dynamic_cast<const EnemyAct*>(&enemy.GetBody());
  if (ailing && body && body->m_StatusManager.IsActiveState())
    Keep(damage, 100 + static_cast<float>(ailing->FunctionParam1));

  int left = 100;  // percent
  if (IsResisted(block->ResistAttribute, attacker.m_AttackAttr)) left = block->ResistAttribute.ResistRatio;
  // Two resistances don't multiply; the stronger one counts. With 50 percent left for the element
  // and 30 for the attack, 30 remains, not 15.
  if (IsAttackResisted(block->ResistAttackType, attacker.m_AttackType, type))
    left = std::min(left, block->ResistAttackType.ResistRatio);
  Keep(damage, static_cast<float>(left));

  const auto* plain = Find(ResistNormalAttack);
  if (plain && type == AttackType::Attack && !isBomb && !isAnswer)
    Keep(damage, static_cast<float>(plain->FunctionParam1));
  const auto* small = Find(EnemyDmageDisableBelowCertainValue);
  // This compares the damage after all the factors above. With parameters 100 and 0, a hit of 100
  // becomes 0 while one of 101 stays whole.
  if (small && damage <= small->FunctionParam1) Keep(damage, static_cast<float>(small->FunctionParam2));
  CalcTowerQuestBlockSummaryAddDamage(damage);
}

void CalcTowerQuestBlockSummaryAddDamage(int64_t& damage) {
  if (const auto* most = Find(EnemyMaxDamageRestriction)) damage = std::min<int64_t>(damage, most->FunctionParam1);
}

int64_t CalcTowerQuestDamageBombLargeDamage(int64_t enemyHP, bool onTarget, bool onAll) {
  const auto* more = Find(DamageBombEnhancement);
  if (!more || (!onTarget && !onAll)) return 0;
  // The target wins if both flags are set. A parameter of 5 against 20000 HP gives 1000.
  const float ratio = static_cast<float>(onTarget ? more->FunctionParam1 : more->FunctionParam2) / 100;
  return To<int32_t>(static_cast<double>(enemyHP) * ratio);
}

void CalcTowerQuestResistAbnormalPercentage(eAttributeState state, float& percentage) {
  // The order follows eAttributeState, where Dark stands before Light, unlike the list in
  // IsResisted. That is why the element is translated first and its number isn't used directly.
  constexpr std::array elements{MagicAttribute::Fire, MagicAttribute::Ice,  MagicAttribute::Thunder,
                                MagicAttribute::Wind, MagicAttribute::Dark, MagicAttribute::Light};
  const auto place = static_cast<std::size_t>(state);
  const auto block = Block();
  if (block && place < elements.size() && IsResisted(block->ResistAbnormalStatus, elements[place])) percentage = 0;
}

bool IsResistAttribute(MagicAttribute element) {
  const auto block = Block();
  return block && IsResisted(block->ResistAttribute, element);
}

}  // namespace TowerQuest
