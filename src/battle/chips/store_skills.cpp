/*
 * Applies shop purchases to the player and keeps those that work over time. Buy either changes the
 * player's battle figures at once or stores a sum, a count or a timed entry. Update, called with
 * the seconds passed, runs the timed entries down, holds the HP of cursed enemies low until the
 * last curse ends, and brings element purchases into force once a target proves weak to them. The
 * remaining effects are read by callers through the small query methods.
 */
#include "battle/chips/store_skills.hpp"

#include "base/number.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/battle_audio_speaker.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "enemies/target_collection.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

using Type = Definition::FunctionParamTypeID;

namespace {
// Whether a type that names one or all kinds of attack or defence means this one.
bool Names(Type type, Type all, std::size_t kind) {
  // Relies on the enum listing the kinds directly after the value for all, in index order: if all
  // were 20, then 20 fits every kind, 21 only kind 0 and 22 only kind 1.
  const int place = static_cast<int>(type) - static_cast<int>(all);
  return place == 0 || place == static_cast<int>(kind) + 1;
}
void RaiseElement(std::size_t element, float by) {
  const auto attribute = static_cast<Definition::MagicAttribute>(element);
  auto& player = *Global::questPlayer;
  // The setter takes the new total, while RaisePlayer below gets only the increase. Type numbers
  // the elements one higher than MagicAttribute does.
  player.SetAttributeMaxValueAdd(attribute, player.AttributeMaxValueAdd[attribute] + by);
  BattleChips::RaisePlayer(static_cast<Type>(element + 1), by, true);
}
}  // namespace

void StoreSkills::Buy(const Product& product) {
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!player) return;
  auto& attacker = player->battleParameter.m_AtkParam;
  auto& receiver = player->battleParameter.m_RcvParam;
  auto& points = *Global::questPlayer;
  const auto type = static_cast<Type>(product.functionParamType);
  const float P1 = product.functionParam1, P2 = product.functionParam2;
  switch (static_cast<Definition::StoreSkillID>(product.skillID)) {
    using enum Definition::StoreSkillID;
    case AttackUp: attacker.m_StoreSkillAttackRatio += P1 / 100; break;
    case WeaponAttackUp:
      for (std::size_t i = 0; i < 3; ++i) {
        if (!Names(type, Type::Attack, i)) continue;
        // Repeated purchases compound: with a base of 100 and 10 percent, the first adds 10 and
        // the second 11, as earlier additions count too.
        attacker.AdditiveWepMin[i] += std::trunc((attacker.m_WepMin[i] + attacker.AdditiveWepMin[i]) * P1 / 100);
        attacker.AdditiveWepMax[i] += std::trunc((attacker.m_WepMax[i] + attacker.AdditiveWepMax[i]) * P1 / 100);
      }
      points.RecalcPlayerWeaponStatus();
      points.UpdateResonance(attacker, Actor::Weapon(Actor::ID::Player));
      break;
    case DefenceUp:
      // Unlike weapon attack this grows from the base alone: 10 percent of 200 bought twice gives
      // 20, then 40.
      for (std::size_t i = 0; i < 3; ++i)
        if (Names(type, Type::Defence, i))
          receiver.m_StoreAdditiveRcv[i] = std::trunc(receiver.m_StoreAdditiveRcv[i] + receiver.m_Base[i] * P1 / 100);
      break;
    case RecoverCPBoost: recoverCP_ += P1 / 100; break;
    case MaximumHPUp:
      points.AddStoreSkillBonusHPMax(To<int>(P1));
      points.AddHPLimit(To<int>(P1));
      break;
    case RecoverHP:
      if (points.GetCurrentHP() < points.GetMaximumHP()) player->ActivateRecoverHP(P1 / 100);
      break;
    case ElementUp:
      element_ += P1;
      // Elements already found get just the new amount, the others the whole sum later. After
      // buying 10 and then 5, one found in between has 10 + 5, one found afterwards gets 15 at
      // once.
      for (std::size_t i = 0; i < isDiscovered_.size(); ++i)
        if (isDiscovered_[i]) RaiseElement(i, P1);
      break;
    case AddDamage: addDamage_ += P1 / 100; break;
    // P1 is the duration in seconds and P2 the HP to hold enemies at, matching the member order of
    // Timed.
    case CurseHP: curses_.push_back({P1, P2}); break;
    case Invincible:
      if (P1 != 0) player->battleParameter.buffs.storeSkillInvincible.Start(P1);
      // Replaces the count that is left instead of adding to it.
      prevented_ = To<int>(P2);
      if (player->statusAilment.IsFrozen()) player->statusAilment.ResetAbnormalStatus();
      break;
    case ReduceCP: reducedCP_.push_back({P1, P2}); break;
    // Durations don't add up: buying 20 seconds with 30 left changes nothing.
    case ScoreBoost: scoreBoost_ = std::max(scoreBoost_, P1); break;
    default: break;
  }
  BattleChips::ShowStrength();
}

void StoreSkills::Update(float seconds) {
  FollowWeakPoints();
  scoreBoost_ -= std::min(scoreBoost_, seconds);
  const auto pass = [&](std::vector<Timed>& skills) {
    for (Timed& skill : skills) skill.left -= seconds;
    return std::erase_if(skills, [](const Timed& skill) { return skill.left <= 0; }) > 0;
  };
  pass(reducedCP_);
  const bool hasEnded = pass(curses_);
  for (const Timed& curse : curses_) Weaken(curse.value);
  // HP is given back only when the last curse has run out, since overlapping ones share the single
  // stored value.
  if (!hasEnded || !curses_.empty()) return;
  TargetCollection::Current().EachLiving([](EnemyActBase& enemy) {  // who has survived the curse is as before
    auto& hp = enemy.HP();
    hp.Current = std::max(hp.Current, std::exchange(hp.WeakenedBegin, 0));
  });
}

// Also those that have come meanwhile.
void StoreSkills::Weaken(float left) {
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    auto& hp = enemy.HP();
    // A nonzero WeakenedBegin marks an enemy as cursed already. Without this test the next update
    // would overwrite its stored HP with the lowered one. Stealthy enemies are tried again on
    // later updates.
    if (enemy.IsStealth() || hp.WeakenedBegin != 0) return;
    hp.WeakenedBegin = hp.Current;
    // Leaves at least 1, so the curse itself doesn't kill, and never raises an enemy that has
    // less.
    hp.Current = std::min(hp.Current, std::max<int64_t>(To<int64_t>(left), 1));
  });
}

// What was bought for elements counts from the first target on that is weak against them.
void StoreSkills::FollowWeakPoints() {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (element_ == 0 || !player) return;
  for (std::size_t i = 0; i < isDiscovered_.size(); ++i) {
    const auto element = static_cast<Definition::MagicAttribute>(i);
    // A found element stays marked when the target changes, so the sum is granted once.
    if (isDiscovered_[i] || !CalcEnemyWeakPoint::IsTargetEnemyWeakPoint(element, player->GetSelfTargetEnemy()))
      continue;
    isDiscovered_[i] = true;
    RaiseElement(i, element_);
  }
}

void StoreSkills::ReduceCP(float& cp) const {
  // The lowest running cap wins: 30 with caps of 20 and 10 becomes 10, while 5 stays 5. A value of
  // 0 sets no cap.
  for (const Timed& skill : reducedCP_)
    if (skill.value != 0) cp = std::min(cp, skill.value);
}
// Every call that returns true spends one, so ask once per hit; at zero the count stays put.
bool StoreSkills::PreventsDamage() { return prevented_ > 0 && prevented_-- > 0; }
