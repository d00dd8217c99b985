/*
 * Decides what an enemy wants to do next and which attack it uses. Thinking first refreshes the
 * cached way, distance and range to the player through LookAtPlayer, then asks rules in a fixed
 * order until one gives a guideline; eMax means that a rule has no opinion. ChooseAttack may pick
 * a row of the attack table on the way, and the hit data is later built from such a row. The wait
 * between attacks runs down in LateUpdate and blocks both attacking and healing.
 */
#include "enemies/enemy_ai.hpp"

#include <algorithm>
#include <cmath>

#include "base/number.hpp"
#include "battle/actor/entity_player.hpp"
#include "definitions/calc.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"

namespace {
Vec2 Flat(Vec3 v) { return {v.x, v.z}; }

// Whether the way from one point to the other touches the circle.
bool Crosses(Vec2 from, Vec2 to, Vec2 center, float radius) {
  const Vec2 way = to - from;
  const float part = std::clamp(Calc::Ratio(Dot(way, center - from), Dot(way, way)), 0.0f, 1.0f);
  return Magnitude(from + way * part - center) < radius;
}
}  // namespace

void EnemyAI::InitAttackParameter(std::vector<EnemyData::AttackParameter> attacks) {
  attackParameter = std::move(attacks);
  // One flag per attack, since ChooseAttack uses the same index for both lists. A new table allows
  // every attack again.
  enableSearchAttackIndex.assign(attackParameter.size(), true);
}

void EnemyAI::SetEnemyParamAttack(int attack, bool isAllowed) {
  // A negative number becomes a huge one here, so the single check below refuses it too.
  const auto i = static_cast<std::size_t>(attack);
  if (i < enableSearchAttackIndex.size()) enableSearchAttackIndex[i] = isAllowed;
}

void EnemyAI::LateUpdate(float frames) {
  if (attackWait_ > 0) attackWait_ -= frames;
}

void EnemyAI::LookAtPlayer() {
  EntityPlayer* player = enemy_.GetTarget();
  // Without a player the values of the last look stay in use.
  if (!player) return;
  toPlayer_ = Flat(player->object->Position() - enemy_.object->Position());
  distance_ = Magnitude(toPlayer_);
  playerRadius_ = player->ActBattle.entityAdapter.GetRadius();
  const auto& action = enemy_.actionParameter;
  // Both limits grow with the enemy's scale. With Distance 10, Watch 4 and scale 1.5, more than 15
  // is long, more than 6 is short, and exactly 6 is near.
  range_ = distance_ > action.Distance * enemy_.m_fBaseScale ? eRange::eLong
           : distance_ > action.Watch * enemy_.m_fBaseScale  ? eRange::eShort
                                                             : eRange::eNear;
}

EnemyAI::eGuideline EnemyAI::Thinking() {
  LookAtPlayer();
  // A fixed enemy skips all the rules below, the random one included.
  if (m_eType == eType::eFixed) return ChooseAttack() ? eGuideline::eAttack : eGuideline::eApproach;
  if (const float rate = enemy_.actionParameter.AIRandoM; rate > 0 && rate > Calc::GetFRandom())
    return eGuideline::eRandom;
  const bool turns = m_eType == eType::eFighter || m_eType == eType::eShooter || m_eType == eType::eHealer;
  // Turning comes before attacking: these types first bring the player within 50 degrees to either
  // side.
  if (turns && !isNotCheckFirstTurn && !IsAhead(toPlayer_, 50)) return eGuideline::eTurn;
  // Handled before Range(), so a fleer attacks or backs off without checking whether others block
  // the way.
  if (m_eType == eType::eFleer) {
    if (ChooseAttack()) return eGuideline::eAttack;
    return range_ == eRange::eNear ? eGuideline::eBack : TurnOrAvoid();
  }
  // Near the player Range() always has an answer, so the rules by type below run only at short or
  // long range.
  if (auto close = Range(); close != eGuideline::eMax) return close;
  switch (m_eType) {
    case eType::eFighter: return AttackOrMove();
    case eType::eShooter: {
      if (ChooseAttack()) return eGuideline::eAttack;
      float reach = 0;
      // The longest range of the whole table, including attacks that are switched off at the
      // moment. Within it the shooter moves aside or turns until an attack comes up.
      for (auto& attack : attackParameter) reach = std::max(reach, attack.Range * enemy_.m_fBaseScale);
      return distance_ > reach ? eGuideline::eApproach : TurnOrAvoid();
    }
    case eType::eDefender: return ChooseAttack() ? eGuideline::eAttack : Guard();
    case eType::eHealer: return Heal();
    default: return eGuideline::eMax;
  }
}

// What the player's nearness asks for, if anything.
EnemyAI::eGuideline EnemyAI::Range() {
  if (range_ == eRange::eLong) return eGuideline::eMax;
  if (range_ == eRange::eShort) return TargetCollection::Current().IsSolo() ? eGuideline::eMax : Avoid();
  if (auto aside = Avoid(); aside != eGuideline::eMax) return aside;
  if (ChooseAttack()) return eGuideline::eAttack;
  // Too close means less than 1.5 between the two circles: radii of 0.5 and 1 make the enemy step
  // back up to a distance of 3.
  return distance_ <= playerRadius_ + enemy_.GetDamageRadius() + 1.5f ? eGuideline::eBack : TurnOrAvoid();
}

EnemyAI::eGuideline EnemyAI::AttackOrMove() {
  if (ChooseAttack()) return eGuideline::eAttack;
  const auto aside = range_ == eRange::eNear ? Avoid() : eGuideline::eMax;
  return aside == eGuideline::eMax ? eGuideline::eApproach : aside;
}

// Aside when another enemy stands in the way.
EnemyAI::eGuideline EnemyAI::Avoid() const {
  const Vec2 here = Flat(enemy_.object->Position());
  bool isBlocked = false;
  EachAlly([&](EnemyActBase& ally) {
    // toPlayer_ starts at this enemy, so adding it to here gives the player's place as of the last
    // LookAtPlayer.
    isBlocked |= Crosses(here, here + toPlayer_, Flat(ally.object->Position()), ally.GetDamageRadius());
  });
  return isBlocked ? TurnOrAvoid() : eGuideline::eMax;
}

// To the side where fewer others are, else where there is more room.
EnemyAI::eGuideline EnemyAI::TurnOrAvoid() const {
  if (isStandAlone) return eGuideline::eTurn;
  const auto& enemies = TargetCollection::Current();
  int left = 0, right = 0;
  if (!enemies.IsSolo()) {
    EachAlly([&](EnemyActBase& ally) {
      const Vec2 way = Flat(ally.object->Position() - enemy_.object->Position());
      // The sign of the cross product tells the side. With the player at (0,1), an ally at (-1,0)
      // gives 1 and counts as left.
      left += toPlayer_.x * way.y - way.x * toPlayer_.y > 0;
    });
    right = enemies.countOfLivingBody() - 1 - left;
  }
  // A tie, which includes being solo with 0 on both sides, is settled by the room. With 2 on the
  // left and 1 on the right it goes right.
  if (left == right) return IsMarginAreaLeft() ? eGuideline::eAvoidL : eGuideline::eAvoidR;
  return left > right ? eGuideline::eAvoidR : eGuideline::eAvoidL;
}

// A defender stays with a healer; without one it fights.
EnemyAI::eGuideline EnemyAI::Guard() {
  EnemyActBase* healer = nullptr;
  EachAlly([&](EnemyActBase& ally) {
    auto* other = dynamic_cast<EnemyAct*>(&ally);
    if (!healer && other && other->m_AIBase.m_eType == eType::eHealer) healer = other;
  });
  if (!healer) {
    // The change lasts: from the next thought on it also follows the fighter's rule of turning
    // first.
    m_eType = eType::eFighter;
    return AttackOrMove();
  }
  GoTo(*healer, false);
  return eGuideline::eLocation;
}

// A healer stays behind the weakest of its race.
EnemyAI::eGuideline EnemyAI::Heal() {
  bool isNeeded = enemy_.GetHPRate() <= 0.5f;
  EnemyActBase* weakest = nullptr;
  EachAlly([&](EnemyActBase& ally) {
    if (ally.RaceName != enemy_.RaceName) return;
    isNeeded |= ally.GetHPRate() <= 0.5f;
    // Compares HP, not the rate: 200 of 200 counts as weaker than 300 of 1000.
    if (!weakest || ally.HP().Current < weakest->HP().Current) weakest = &ally;
  });
  // Half the HP or less, its own or that of one of its race, asks for healing, but only once the
  // attack wait has run out.
  if (isNeeded && attackWait_ <= 0) return eGuideline::eHeal;
  const auto& enemies = TargetCollection::Current();
  if (enemies.IsSolo()) return TurnOrAvoid();
  if (!weakest) weakest = enemies.GetEnemy(enemies.GetLiving().front());
  GoTo(*weakest, true);
  return eGuideline::eLocation;
}

void EnemyAI::GoTo(const EnemyActBase& ally, bool isBehind) {
  const Vec3 ahead = enemy_.object->Rotation() * Forward;
  location = enemy_.object->Position() + ahead * (isBehind ? -1.5f : 1.5f) * ally.GetDamageRadius();
}

// The common filter for allies: it leaves out this enemy itself, parts and whoever is in stealth.
template <class Visit>
void EnemyAI::EachAlly(Visit visit) const {
  TargetCollection::Current().EachLiving([&](EnemyActBase& ally) {
    if (&ally != &enemy_ && !ally.IsParts() && !ally.IsStealth()) visit(ally);
  });
}

bool EnemyAI::IsAhead(Vec2 way, float degrees) const {
  const Vec2 ahead = Normalize(Flat(enemy_.object->Rotation() * Forward));
  const float cosine = Dot(Normalize(way), ahead);
  // A player closer than 0.1 counts as ahead, since so short a way gives no useful direction. The
  // 0.999 check keeps a cosine rounded above 1 away from acos, which would return NaN. Nothing
  // beyond 90 degrees passes, whatever limit is given.
  return Magnitude(way) < 0.1f || cosine >= 0.999f || (cosine >= 0 && std::acos(cosine) < degrees * DegreesToRadians);
}

bool EnemyAI::IsMarginAreaLeft() const {
  // Takes the origin as the middle of the area. At (5,0) with the right side toward (1,0) the
  // product is 5, so the middle, and with it more room, lies to the left.
  return Dot(Flat(enemy_.object->Position()), Flat(enemy_.object->Rotation() * Right)) > 0;
}

// The first in the table that is near enough and comes up.
bool EnemyAI::ChooseAttack() {
  if (isAttackLock || attackWait_ > 0) return false;
  for (std::size_t i = 0; i < attackParameter.size(); ++i) {
    if (!enableSearchAttackIndex[i]) continue;
    const auto& attack = attackParameter[i];
    // Each allowed row gets its own roll, so earlier rows come first. Two rows in range with Ratio
    // 0.5 are taken in about 50 and 25 percent of the calls, and the rest choose nothing and leave
    // CurrentAttackIndex alone.
    const float chance = Calc::GetFRandom(), scale = enemy_.m_fBaseScale;
    if (distance_ > attack.Range * scale || distance_ < attack.OutRange * scale || chance >= attack.Ratio) continue;
    SetCurrentAttackId(static_cast<int>(i));
    return true;
  }
  return false;
}

void EnemyAI::SetCurrentAttackId(int index) {
  const auto* attack = GetAttack(index);
  // An index outside the table keeps the former attack together with its wait.
  if (!attack) return;
  CurrentAttackIndex = index;
  chosenWait_ = attack->AttackWait;
  idleRate_ = attack->AttackWaitRatio;
}

// Points into the table, so the result must not be kept across InitAttackParameter.
const EnemyData::AttackParameter* EnemyAI::GetAttack(int index) const {
  return index >= 0 && index < static_cast<int>(attackParameter.size()) ? &attackParameter[index] : nullptr;
}

EnemyAI::HitParameter EnemyAI::GenerateHitParameter(int index) const {
  HitParameter hit;
  const auto* attack = GetAttack(index);
  if (!attack) return hit;
  using namespace BattleUtility;
  const int type = To<int>(attack->Type), element = To<int>(attack->Attribute), mark = To<int>(attack->HitMark);
  // Table values are checked before the cast. One out of range keeps the default of HitParameter,
  // and an unknown index returns nothing but defaults.
  if (type >= eStrike && type < eMax) hit.AttackType = static_cast<eAttackType>(type);
  if (element >= -1 && element < 6) hit.Attribute = static_cast<Definition::MagicAttribute>(element);
  if (mark >= 0 && mark < static_cast<int>(eHitmarkType::eMax)) hit.Hitmark = static_cast<eHitmarkType>(mark);
  hit.Power = attack->Power;
  hit.Stop = attack->HitStopFrame;
  hit.Status = To<int>(attack->Abnormal);
  return hit;
}
