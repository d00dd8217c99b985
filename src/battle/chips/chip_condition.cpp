/*
 * Translates the parameter types of chip data into ailments, races and kinds of chips, and decides
 * in ChipCondition::Fits whether an effect counts for a given ChipCase. Several translations rest
 * on the order of enums, so that a type's distance from the first of its range serves as an index
 * or as another enum's value. Fits takes what it needs from the case, and also reads the player's
 * HP, weapon and attack parameters from global state. Where a condition needs something that the
 * case leaves empty, it does not hold.
 */
#include "battle/chips/chip_condition.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "definitions/sp_attack_id.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

using namespace ChipUtility;
using Definition::EnemyRace;
using Definition::FunctionID;
using Type = FunctionParamTypeID;

namespace {
// ToRace casts the place in this list straight to EnemyRace, so the order has to be that of the
// enum. Dragon stands at place 2 and therefore gives the race with the value 2.
constexpr std::array races{Type::Darker,       Type::Native,  Type::Dragon,       Type::Mecha,     Type::Dimensions,
                           Type::SpecialVessa, Type::Chimera, Type::ReconMachine, Type::TitanBlack};

constexpr bool IsBetween(Type type, Type first, Type last) { return type >= first && type <= last; }
// A type before the first one would wrap round to a huge index, so callers test the range with
// IsBetween beforehand.
constexpr std::size_t Since(Type type, Type first) {
  return static_cast<std::size_t>(static_cast<int>(type) - static_cast<int>(first));
}

bool IsOfPhotonArt(const Chip& chip, Type weapon) {
  // LimitWeapon has places for three weapons of techniques that the photon art types leave out.
  // Places 0 to 9 are the same in both; from 10 on the index moves up by three, so place 10 reads
  // LimitWeapon[13].
  const std::size_t place = Since(weapon, Type::SwordPA);
  constexpr std::size_t ofTechniques = 3, before = 10;  // their weapons have no photon arts
  return chip.Static.Function == FunctionID::PhotonArts &&
         chip.Dynamic.LimitWeapon[place < before ? place : place + ofTechniques];
}
}  // namespace

BattleUtility::eAttributeState ToAilment(Type type) {
  using enum BattleUtility::eAttributeState;
  switch (type) {
    case Type::Burn: return eBurn;
    case Type::Freeze: return eFreeze;
    case Type::Shock: return eShock;
    case Type::Mirage: return eMirage;
    case Type::Panic: return ePanic;
    case Type::Poison: return ePoison;
    case Type::Abnormal: return eAll;
    default: return eInvalid;
  }
}

// An ailment's first degree is its enum value times five, so a state with the value 2 gives 10.
// Stun is no state of that enum and has a fixed ID. States from eMax up, and eInvalid, give -1.
int ToStatusID(Type type) {
  constexpr int degrees = 5, stun = 30;
  if (type == Type::Stan) return stun;
  // The ailment is drawn anew at each call, so a caller that needs the same one twice has to keep
  // the ID. Freeze and stun are not among those drawn.
  if (type == Type::AbnormalRandom)
    type = std::array{Type::Burn, Type::Shock, Type::Mirage, Type::Panic,
                      Type::Poison}[static_cast<std::size_t>(Calc::GetIRandom(0, 4))];
  const auto state = ToAilment(type);
  return state < BattleUtility::eAttributeState::eMax && state != BattleUtility::eAttributeState::eInvalid
             ? degrees * static_cast<int>(state)
             : -1;
}

// Types that name no single race, such as AllRaces, give None. Fits therefore tests for AllRaces
// separately and rules out an unknown race before it compares.
EnemyRace ToRace(Type type) {
  const auto found = std::find(races.begin(), races.end(), type);
  return found == races.end() ? EnemyRace::None : static_cast<EnemyRace>(found - races.begin());
}

Type TypeOf(Definition::PutTimingID timing) {
  switch (timing) {
    using enum Definition::PutTimingID;
    case Hit_Dragon: return Type::Dragon;
    case Hit_Darker: return Type::Darker;
    case Hit_Native: return Type::Native;
    case Hit_Mecha: return Type::Mecha;
    case Hit_Dimensions: return Type::Dimensions;
    case Hit_SpecialVessa: return Type::SpecialVessa;
    case Hit_Chimera: return Type::Chimera;
    case Hit_ReconMachine: return Type::ReconMachine;
    case Hit_TitanBlack: return Type::TitanBlack;
    default: return Type::Dummy;
  }
}

// The order of the tests matters: elements and ranges of types are settled first, then single
// types, and the comparison by sort at the end gets just what the switch leaves over. Chimera and
// Dimensions are race names too; here the first asks for the chip's sort and the second names no
// chip at all.
bool IsNamed(const Chip& chip, Type type) {
  using Definition::Item::TypeID;
  const FunctionID function = chip.Static.Function;
  const bool isTechnique = function == FunctionID::Technic, hasCompanion = chip.Type == TypeID::SpecialVessa;
  if (Checker::IsAttribute(type)) return chip.Spec.Element == Converter::TypeToAttribute(type);
  // This relies on the elements being numbered in the order of the technique types, with the
  // element of FireTEC at 0.
  if (IsBetween(type, Type::FireTEC, Type::DarkTEC))
    return isTechnique && static_cast<std::size_t>(chip.Spec.Element) == Since(type, Type::FireTEC);
  if (IsBetween(type, Type::SwordPA, Type::DualBladePA)) return IsOfPhotonArt(chip, type);
  if (IsBetween(type, Type::Hunter, Type::Bouncer)) return chip.Dynamic.BonusClass[Since(type, Type::Hunter)];
  switch (type) {
    case Type::AllElement:
    case Type::AllClass: return true;
    case Type::Active: return Checker::IsActiveChip(chip.Dynamic.AbilityType);
    case Type::Support: return Checker::IsSupportChip(chip.Dynamic.AbilityType);
    case Type::PhotonArts: return function == FunctionID::PhotonArts;
    case Type::Technic: return isTechnique;
    case Type::PATE: return Checker::IsPATEChip(chip);
    case Type::Extra: return Checker::IsPATEChip(chip) || chip.Type == TypeID::Extra;
    case Type::Sword_PA03:
      return function == FunctionID::PhotonArts &&
             Definition::WithoutCopy(static_cast<Definition::SpAttackID>(To<int>(chip.Static.FunctionParam1))) ==
                 Definition::SpAttackID::PA_Sword3;
    case Type::Character: return hasCompanion && Checker::IsCharacter(chip.Spec.GearmaidID);
    case Type::Gearmaid: return hasCompanion && Checker::IsGearmaid(chip.Spec.GearmaidID);
    case Type::Mag: return chip.Type == TypeID::Mag;
    case Type::Enemy: return Checker::IsEnemyChip(chip.Type);
    case Type::Chimera: return chip.Type == TypeID::Chimera;
    case Type::Dimensions: return false;
    default: break;
  }
  // The sorts of items come in the same order.
  return IsBetween(type, Type::SpecialVessa, Type::Legend) &&
         static_cast<std::size_t>(chip.Type) ==
             Since(type, Type::SpecialVessa) + static_cast<std::size_t>(TypeID::SpecialVessa);
}

bool ChipCondition::Fits(const ChipCase& at) const {
  // Places that hold Dummy never fit. A condition that names no type thus fails wherever isAny
  // decides, except for OtherRace, which turns the answer round and then holds for any known race.
  const auto isAny = [&](auto fits) {
    return std::any_of(types.begin(), types.end(), [&](Type type) { return type != Type::Dummy && fits(type); });
  };
  const auto isWeak = [&](MagicAttribute element) {
    return at.enemy && CalcEnemyWeakPoint::IsEnemyWeakPoint(element, *at.enemy);
  };
  // An element may be named, or be what the enemy is weak against.
  const auto names = [&](MagicAttribute element) {
    return isAny([&](Type type) {
      if (type == Type::WeakPointElement) return isWeak(element);
      return type == Type::AllElement || (Checker::IsAttribute(type) && Converter::TypeToAttribute(type) == element);
    });
  };
  const auto struck = at.attack ? at.attack->m_AttackAttr : MagicAttribute::None;
  const bool isSpAttack = at.attack && (at.attack->m_AttackInfo.IsPhotonArts() || at.attack->m_AttackInfo.IsTechnic());
  switch (on) {
    case On::Always: return true;
    case On::FullHP: return Global::questPlayer->GetCurrentHP() >= Global::questPlayer->GetMaximumHP();
    case On::Dominater: return at.isDominater;
    case On::SpAttack: return isSpAttack;
    case On::OfElement: return isSpAttack && at.chip && names(at.chip->Spec.Element);
    case On::Race:
      return at.race != EnemyRace::None &&
             isAny([&](Type type) { return type == Type::AllRaces || ToRace(type) == at.race; });
    case On::OtherRace: return at.race != EnemyRace::None && !isAny([&](Type type) { return ToRace(type) == at.race; });
    case On::Ailment:  // a stun counts among those that eAll stands for
      // The first test matters because ToAilment gives eInvalid for a type that is no ailment;
      // without it, such a type would match an enemy that has none.
      return at.ailment != BattleUtility::eAttributeState::eInvalid && isAny([&](Type type) {
               return type == Type::Abnormal ||
                      (type == Type::Stan ? BattleUtility::eAttributeState::eAll : ToAilment(type)) == at.ailment;
             });
    case On::Weakness: {
      // That of the player's target counts too: a technique may have another element.
      const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
      const bool isAnyWeak =
          isWeak(struck) || (player && isWeak(player->battleParameter.attackParameter.m_BeforeEffectiveAttribute));
      // The types are held against the enemy's weak points here, whatever element the attack has.
      // WeakPointElement alone brings in the player's own elements.
      return isAny([&](Type type) {
        return type == Type::WeakPointElement ? isAnyWeak : isWeak(Converter::TypeToAttribute(type));
      });
    }
    // Both parts have to hold: the enemy is weak against the element that strikes, and the
    // condition names that element.
    case On::Struck: return isWeak(struck) && names(struck);
    case On::Weapon: {
      const auto weapon = Actor::Weapon(Actor::ID::Player);
      return weapon && names(weapon->Dynamic.Attribute);
    }
    case On::Support:
      return at.chip && Checker::IsSupportChip(at.chip->Dynamic.AbilityType) &&
             isAny([&](Type type) { return IsNamed(*at.chip, type); });
    case On::Chip:
      return isAny([&](Type type) {
        // A just attack needs no chip, so a condition with this type can hold even for a normal
        // attack.
        if (type == Type::JustAttack) return at.attack && at.attack->m_bJustAttack;
        const Chip* chip = type == Type::Sword_PA03 && at.art ? at.art : at.chip;  // one art, not a kind of them
        return chip && IsNamed(*chip, type);
      });
  }
  return false;
}
