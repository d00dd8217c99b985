/*
 * Works out which effects the chip in one palette slot has in a fight, given the other chips, the
 * link chips and the player. GetEffectiveness() loads the chip's types, parameters and level into
 * member fields, and the const helpers that produce effects, test conditions and count chips read
 * those fields instead of taking them as arguments. Effects whose condition fails are dropped, and
 * FeedBack() adds the rest to a private copy of the palette's elements, which later slots then
 * see. Slots therefore have to be asked in ascending order and once each, with a fresh object for
 * every assessment.
 */
#include "status/deck_evaluation/composite_function.hpp"

#include <algorithm>
#include <cmath>

#include "content/regulation_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/macro.hpp"
#include "definitions/sp_attack_id.hpp"
#include "status/chip_utility.hpp"
#include "ui/frame.hpp"

using Definition::FunctionID;
using Definition::MagicAttribute;
using Definition::StatusType;
using Definition::VessaClass;
using Definition::WeaponType;
using ItemType = Definition::Item::TypeID;
using ChipUtility::Converter::TypeToAttribute;
namespace Checker = ChipUtility::Checker;

namespace DeckEvaluation {

namespace {

// The place of a type between two others, or none.
std::optional<int> Place(Type type, Type first, Type last) {
  // Both ends belong to the range, and the result counts from 0. Callers that only ask whether the
  // type lies in the range test the optional itself, so the first type, at place 0, still counts
  // as found.
  if (type < first || type > last) return std::nullopt;
  return static_cast<int>(type) - static_cast<int>(first);
}

bool HasTag(Type type, FPTypeStack::Tag tag) {
  using enum FPTypeStack::Tag;
  // WeakPointElement is not part of isElement, so the tag VariousElement leaves it out while
  // Element lets it through.
  const bool isElement = type == Type::AllElement || Checker::IsAttribute(type);
  switch (tag) {
    case VariousElement: return isElement;
    case Element: return isElement || type == Type::WeakPointElement;
    case WeakPointElement: return type == Type::WeakPointElement;
    case ElementKind: return type == Type::ElementKind;
    case AttackDefense: return type == Type::AttackAndDefence || Place(type, Type::Attack, Type::DefenceTech);
    case HP: return type == Type::HP;
    case CP: return type == Type::CP;
    case ChipRace: return type == Type::Character || type == Type::Gearmaid || type == Type::Enemy;
    case GeneralPATE: return type == Type::Extra || type == Type::PATE || Place(type, Type::SwordPA, Type::Technic);
    case VessaClass: return type == Type::AllClass || Place(type, Type::Hunter, Type::Bouncer);
  }
  return false;
}

Definition::VessaClass ToClass(Type type) {
  // The classes in Type have to stand in the same order as in VessaClass, since the place from
  // Hunter on is cast straight to the class.
  const auto place = Place(type, Type::Hunter, Type::Bouncer);
  return place ? static_cast<VessaClass>(*place) : VessaClass::None;
}

bool HasClassBonus(const Chip& chip, Type type) {
  // AllClass is true for any chip, even one without a single bonus class. Callers that need a real
  // bonus have to exclude it first, as MatchClassBonus() does.
  if (type == Type::AllClass) return true;
  const VessaClass vessaClass = ToClass(type);
  // The test for None has to come first, as it keeps a type that names no class from being used as
  // an index.
  return vessaClass != VessaClass::None && chip.Dynamic.BonusClass[static_cast<std::size_t>(vessaClass)];
}
bool ShareClassBonus(const Chip& one, const Chip& other) {
  for (std::size_t i = 0; i < one.Dynamic.BonusClass.size(); ++i)
    if (one.Dynamic.BonusClass[i] && other.Dynamic.BonusClass[i]) return true;
  return false;
}

bool IsOfKind(const Chip& chip, Type type) {
  const int gearmaid = chip.Spec.GearmaidID;
  // A type outside these four matches no chip, so CountKinds() can pass every layer of a stack
  // without filtering it.
  switch (type) {
    case Type::Character: return chip.Type == ItemType::SpecialVessa && Checker::IsCharacter(gearmaid);
    case Type::Gearmaid: return chip.Type == ItemType::SpecialVessa && Checker::IsGearmaid(gearmaid);
    case Type::Mag: return chip.Type == ItemType::Mag;
    case Type::Enemy: return Checker::IsEnemyChip(chip.Type);
    default: return false;
  }
}

bool IsEqualChipEquipment(Type type, const Chip& chip) {
  const auto isOf = [&](int itemType) { return static_cast<int>(chip.Type) == itemType; };
  if (type == Type::AllElement) return true;
  if (Checker::IsAttribute(type)) return chip.Spec.Element == TypeToAttribute(type);
  if (type == Type::Active) return Checker::IsActiveChip(chip.Dynamic.AbilityType);
  if (type == Type::Support) return Checker::IsSupportChip(chip.Dynamic.AbilityType);
  // The item types are compared by number: the range from SpecialVessa starts at 1, Chimera is 6
  // and the range from Extra starts at 7. The second type of the first range has place 1 and so
  // asks for item type 2. Reordering either enum breaks this.
  if (auto place = Place(type, Type::SpecialVessa, Type::Mecha)) return isOf(1 + *place);
  if (type == Type::Chimera) return isOf(6);
  if (auto place = Place(type, Type::Extra, Type::Legend)) return isOf(7 + *place);
  if (type == Type::Technic) return chip.Static.Function == FunctionID::Technic;
  if (auto place = Place(type, Type::FireTEC, Type::DarkTEC))
    return chip.Static.Function == FunctionID::Technic && chip.Spec.Element == static_cast<MagicAttribute>(*place);
  // Enemy is refused here although IsOfKind() knows it, which leaves the kinds that a single item
  // can have.
  return type != Type::Enemy && IsOfKind(chip, type);
}

// A photon art for the weapon, or a technique of the element, that the type names.
bool IsSuchPATE(Type type, const Chip& chip, int slot) {
  const bool isTechnic = chip.Static.Function == FunctionID::Technic;
  // Chips that are neither technique nor photon art leave here, so below this line a chip that is
  // not a technique is a photon art.
  if (!isTechnic && chip.Static.Function != FunctionID::PhotonArts) return false;
  if (type == Type::Extra || type == Type::PATE) return true;
  // Techniques are settled completely in this branch, so no weapon type below can match one.
  if (isTechnic) {
    const auto element = Place(type, Type::FireTEC, Type::DarkTEC);
    return type == Type::Technic || (element && chip.Spec.Element == static_cast<MagicAttribute>(*element));
  }
  if (type == Type::Sword_PA03) {
    // A single art is recognised by the first parameter of the ability, which is why the slot is
    // passed along: Ability is built from chip and slot together.
    const auto art = static_cast<Definition::SpAttackID>(To<int>(Ability(chip, slot).Param1));
    return art == Definition::SpAttackID::PA_Sword3 || art == Definition::SpAttackID::PA_Sword3Ex;
  }
  const auto worksWith = [&](WeaponType weapon) { return chip.Dynamic.LimitWeapon[static_cast<std::size_t>(weapon)]; };
  if (auto weapon = Place(type, Type::SwordPA, Type::TwinMachineGunPA))
    return worksWith(static_cast<WeaponType>(*weapon));
  // This range starts at Katana, so its place is added to that weapon's number; the range above
  // starts at weapon 0. Both need the photon art types in the order of WeaponType.
  if (auto weapon = Place(type, Type::KatanaPA, Type::DualBladePA))
    return worksWith(static_cast<WeaponType>(static_cast<int>(WeaponType::Katana) + *weapon));
  return type == Type::PhotonArts;
}

// Abilities that also count the types which the companion and the awakening add.
bool CountsAddedTypes(FunctionID function) {
  using enum FunctionID;
  // For functions that are not listed, T1 and T2 keep just their base layer. The awakening's
  // values are added to the parameters in either case.
  switch (function) {
    case EffectiveRaceOffense_Defense:
    case NumberOfAttrPowerUp:
    case WeakPointAttrPowerUp_ReduceCP:
    case AtkPowerUp_ReduceCP:
    case AtkPowerUp_AddDamage:
    case AtkPowerUp_Shield_MotionUp:
    case AtkPowerUp_AutoRecoverCP:
    case AtkPowerUp_DamageCut:
    case AtkPowerUp_MotionUp:
    case AtkPowerUp_PTStrengthen:
    case PTStrengthen_RecoverHP:
    case PTStrengthen_ReduceCP:
    case AtkPowerUp_WeaponAttrPowerUp:
    case AtkPowerUp_BossPowerUp_DamageCut:
    case AbilityLevelPowerUp_AutoRecoverCP:
    case WeakPointAttrPowerUp_AddDamage:
    case WeakPointAttrPowerUp_MaximumParamUp:
    case WeakPointAttrPowerUp_PTStrengthen:
    case WeaponAttrPowerUp_MaximumParamUp:
    case BaseStrengthen_SpPowerUp_AutoRecoverCP:
    case AtkPowerUp3_SpPowerUp_AutoRecoverHP: return true;
    default: return false;
  }
}

// What companions add to the types of the ability, and what awakening adds to its types and values.
struct Additions {
  Type companion1{}, companion2{}, awakening1{}, awakening2{};
  std::array<int, 3> values{};

  explicit Additions(const Chip& chip) {
    using enum Definition::WPCAbilityReleaseFunctionID;
    // A companion's ability counts only once it is released; until then both companion types keep
    // their initial value.
    if (const auto& ability = chip.WPCAbiReleaseEffect; ability && ability->isRelease) {
      const auto function = ability->Function;
      if (function == FunctionParam1Extend || function == FunctionParamBothExtend)
        companion1 = ability->FunctionParamType1;
      if (function == FunctionParam2Extend || function == FunctionParamBothExtend)
        companion2 = ability->FunctionParamType2;
    }
    // A later skill that adds a type replaces an earlier one, while value skills add up. A value
    // of 2 at level 3 gives 6, and two such skills give 12.
    for (auto& skill : chip.Awakening.Skills) {
      using enum Definition::ChipAwakeningID;
      if (skill.SkillId == FunctionParamTypeAdd1) awakening1 = skill.FunctionType;
      if (skill.SkillId == FunctionParamTypeAdd2) awakening2 = skill.FunctionType;
      if (skill.SkillId == FunctionParamUp)
        for (std::size_t i = 0; i < values.size(); ++i) values[i] += skill.Values[i] * skill.Level;
    }
  }
};

}  // namespace

FPTypeStack FPTypeStack::Filter(std::initializer_list<Tag> tags) const {
  // Types without a tag become Dummy instead of being removed, so layers[0], which the conversion
  // to Type reads, exists even when nothing passes. Filtering {Fire, HP} by Element gives {Fire,
  // Dummy}. If the base itself is dropped, CountElement() sees Dummy first and answers 1.
  FPTypeStack kept = *this;
  for (Type& type : kept.layers)
    if (std::ranges::none_of(tags, [=](Tag tag) { return HasTag(type, tag); })) type = Type::Dummy;
  return kept;
}

// The palette is kept by reference and has to outlive this object, while its elements are copied
// so that FeedBack() can raise them without changing the palette. The player's figures in the
// class are initialised from the palette member, so that member has to stay declared before them.
CompositeFunction::CompositeFunction(const Configuration& palette)
    : palette(palette),
      elements(palette.elements),
      growth(Contents::Regulation::Database::GetTable_DeckEvaluationTimeEvaluation()) {}

std::vector<Effect> CompositeFunction::GetEffectiveness(int slot) {
  Slot = slot;
  // Only borrowed: the palette keeps owning the chip. CountChipElement() also compares this
  // address to recognise the chip itself.
  chip = palette.chips[static_cast<std::size_t>(slot)].get();
  // For an empty slot the function, types and parameters of the previous chip stay in the fields,
  // so nothing may read them after this return.
  if (!chip) return {};
  const Ability ability(*chip, slot);
  const Additions added(*chip);
  function = ability.Function;
  T1 = ability.Type1;
  T2 = ability.Type2;
  // The added layers go behind the base. Code that converts a stack to Type still sees the base
  // alone, and only loops over the layers notice the additions.
  if (CountsAddedTypes(function)) {
    T1.layers.insert(T1.layers.end(), {added.companion1, added.awakening1});
    T2.layers.insert(T2.layers.end(), {added.companion2, added.awakening2});
  }
  P1 = ability.Param1 + static_cast<float>(added.values[0]);
  P2 = ability.Param2 + static_cast<float>(added.values[1]);
  P3 = ability.Param3 + static_cast<float>(added.values[2]);
  L = chip->Dynamic.AbilityLevel;
  AbilityType = chip->Dynamic.AbilityType;
  ChipElement = chip->Spec.Element;
  // A function without a growth entry gets the factor 1, which changes nothing.
  const auto grown = growth.find(function);
  EvaluationMagnification = grown == growth.end() ? 1 : Typedefine::Macro::Round(grown->second, 4);

  // Build() is const and takes no arguments, so every field above has to be set by now. It also
  // finishes before any feedback, so the effects of one chip do not see each other's raises.
  auto effects = Build();
  // Unmet effects have to go before the feedback, or an ability that does not apply would still
  // raise the elements for later chips.
  std::erase_if(effects, [](auto& effect) { return !effect.isMet; });
  for (auto& effect : effects) FeedBack(effect);
  return effects;
}

void CompositeFunction::FeedBack(const Effect& effect) {
  // A ParamUp raises the number alone, a LimitUp the number and its maximum. With 50 of 60 and a
  // value of 20, the first gives 70 of 60 and the second 70 of 80.
  for (std::size_t i = 0; i < elements.size(); ++i) {
    const auto element = static_cast<MagicAttribute>(i);
    if (auto* up = std::get_if<ParamUp>(&effect.kind); up && up->Raises(element)) elements[i].Num += effect.value;
    if (auto* up = std::get_if<LimitUp>(&effect.kind); up && up->Raises(element)) {
      elements[i].Num += effect.value;
      elements[i].Max += effect.value;
    }
  }
  // Once set, this holds for all later slots, as nothing resets it; CountElement() then answers 6
  // for ElementKind.
  if (auto* other = std::get_if<Other>(&effect.kind); other && *other == Other::ElementKindAssistance)
    hasAllElementKinds = true;
}

Effect CompositeFunction::ES_ParamUp(Type type, double value, double limit) const {
  // The weak point stands for the element of this chip, as the enemy is taken to be weak against
  // it.
  return {ParamUp{type == Type::WeakPointElement ? E() : type}, value, limit};
}
Effect CompositeFunction::ES_MaximumParamUp(Type type, double value) const {
  return {LimitUp{type == Type::WeakPointElement ? E() : type}, value};
}
Effect CompositeFunction::ES_AttrConversion(Type type) const {
  // The weak point has to be resolved before the subtraction, because ElementValue() answers it
  // with the sum of all elements. With a highest element of 60 and this one at 25, the effect is
  // worth 35.
  if (type == Type::WeakPointElement) type = E();
  return ES_ParamUp(type, MaximumElementValue() - ElementValue(type));
}
Effect CompositeFunction::ES_AllAttrConversion() const {
  return ES_ParamUp(Type::AllElement, MaximumElementValue() / 10);
}
Effect CompositeFunction::ES_RecoveryAfterDamage(Type type, double value) const {
  if (type == Type::CP) return {ANO::RecoverCP, value};
  return type == Type::HP ? Effect(ANO::RecoverHP, value) : Effect();
}

Effect CompositeFunction::Resistance(Type type) {
  switch (type) {
    case Type::ResistDown: return {ANO::DownInvalidity};
    case Type::ResistHitStopAndDown: return {ANO::HyperArmor};
    case Type::ResistAbnormal: return {ANO::AbnormalStateInvalid};
    default: return When(false, {});
  }
}

Effect CompositeFunction::EC_SkillStrengthening(const FPTypeStack& type, double value) const {
  return When(PATEStrengthening({type}), {CID::PATE, value});
}
Effect CompositeFunction::EC_SkillStrengthening2(const FPTypeStack& type1, const FPTypeStack& type2,
                                                 double value) const {
  // One photon art or technique that fits either stack is enough, and the value is not counted
  // twice when both fit.
  return When(PATEStrengthening({type1, type2}), {CID::PATE, value});
}
Effect CompositeFunction::EC_SkillStrengthening_SkillA(double value) const {
  return When(MatchWeaponElement({T1}), {CID::SkillA, value});
}
Effect CompositeFunction::EC_SkillStrengthening_SkillB(double value) const {
  return When(MatchWeapon({T2}), {CID::SkillB, value});
}
Effect CompositeFunction::EC_SkillStrengthening_Race(Type type, double value) const {
  // Sword_PA03 is excluded explicitly, since IsSuchPATE() would otherwise accept it for a chip
  // with that art.
  return When(type != Type::Sword_PA03 && PATEStrengthening({type}), {CID::PATE, value});
}
Effect CompositeFunction::EC_CPBoostSkillStrengthening(Type type, double value) const {
  return When(PATEStrengthening({type}), {CID::CPBoostPATE, value});
}

Effect CompositeFunction::EC_SpAttackDamageUp(double value) const {
  // The switch uses the conversion to Type, so only the base layer of T1 chooses the case,
  // whatever companion or awakening add.
  switch (T1) {
    case Type::WeaponAttrCoeff: return When(MatchWeaponElement({E(), T2}), {CID::WeaponAttribute, value});
    case Type::ChipAttrCoeff: {
      const bool matches = std::ranges::any_of(palette.chips, [&](auto& other) {
        return other && Checker::IsPATESPActionChip(*other) && MatchElement(other->Spec.Element, {E(), T2});
      });
      return When(matches, {CID::AttributePATE, value});
    }
    // The value is multiplied by the chips that T2 counts: 5 with three such chips gives 15. A T2
    // of Dummy counts as 1 and leaves the value as it is.
    case Type::AttrDamageCoeff: return {CID::Attr, value * N2()};
    default: return {};
  }
}

Effect CompositeFunction::EC_SpAttack2DamageUp(Type type, double value) const {
  switch (type) {
    // This is the one case with a condition, as the palette needs a photon art or technique to
    // strengthen; the others apply at once.
    case Type::PTStrengthenCoeff: return EC_SkillStrengthening(Type::PATE, value);
    case Type::AttrDamageCoeff: return {CID::Attr, value};
    case Type::AtkPowerUpCoeff: return {CID::Attack, value};
    case Type::AtkPowerUp3Coeff: return {CID::Attack3, value};
    case Type::BaseStrengthenCoeff: return {CID::Base, value};
    case Type::AddDamage: return {CID::Add, value};
    case Type::JAStrengthenCoeff: return {CID::JustAttackUp, value};
    case Type::WeakPointAttrPowerUpCoeff: return {CID::WeakPoint, value};
    default: return {};
  }
}

Effect CompositeFunction::EC_EquipmentSlotDamageUp(double value) const {
  // Slots count from 0, so the first slot takes the default and raises the attack.
  switch (Slot) {
    case 1: return {CID::Base, value};
    case 2: return {CID::Add, value};
    case 3: return EC_SkillStrengthening(Type::PATE, value);
    case 4: return {CID::JustAttackUp, value};
    default: return {CID::Attack, value};
  }
}

Effect CompositeFunction::EC_AllElementUp2(double value, double value2) const {
  // Six elements at 100 give 2 to the power of 6, which is 64, and so the whole of value2;
  // anything higher is capped there. With one of the six at 0 the product is 32 and half of value2
  // counts. Even with all at 0, 1/64 of it remains.
  double product = 1;
  for (auto& element : elements) product *= 1 + element.Current() / 100;
  return {CID::AllElementUp2, value + value2 * std::min(product / 64, 1.0)};
}

bool CompositeFunction::MatchElement(MagicAttribute element, const Types& types) const {
  // Without this test, AllElement and WeakPointElement would also accept a chip or weapon that has
  // no element.
  if (element == MagicAttribute::None) return false;
  for (auto& stack : types)
    for (Type type : stack.layers)
      if (type == Type::WeakPointElement || type == Type::AllElement || TypeToAttribute(type) == element) return true;
  return false;
}
bool CompositeFunction::MatchWeapon(const Types& types) const {
  for (auto& stack : types)
    for (Type type : stack.layers) {
      const auto weapon = Place(type, Type::Sword, Type::DualBlade);
      if (type == Type::Weapon || (weapon && static_cast<WeaponType>(*weapon) == palette.WeaponType())) return true;
    }
  return false;
}
bool CompositeFunction::MatchWeaponElement(const Types& types, MagicAttribute other) const {
  const MagicAttribute element = palette.WeaponElement();
  // If either side has no element the answer is no, even when the types would have matched the
  // weapon.
  if (element == MagicAttribute::None || other == MagicAttribute::None) return false;
  return element == other || MatchElement(element, types);
}
bool CompositeFunction::MatchSlot(const Types& types) const {
  for (auto& stack : types)
    for (Type type : stack.layers) {
      const bool isWeakPoint = type == Type::WeakPointElement;
      // A weak point type of a chip without element is skipped; otherwise it would look for other
      // chips without element and find them. The chip itself is counted, so a lone Fire chip
      // fulfils the type Fire.
      if (type == Type::Dummy || (isWeakPoint && ChipElement == MagicAttribute::None)) continue;
      if (CountChipElement(isWeakPoint ? ChipElement : TypeToAttribute(type), true) > 0) return true;
    }
  return false;
}
bool CompositeFunction::MatchChildChip(const Types& types) const {
  return AnyLinkChip([&](const Chip& child) {
    return std::ranges::any_of(types, [&](auto& stack) {
      return std::ranges::any_of(stack.layers, [&](Type type) { return IsEqualChipEquipment(type, child); });
    });
  });
}
bool CompositeFunction::MatchChildChip(MagicAttribute element) const {
  return AnyLinkChip([=](const Chip& child) { return child.Spec.Element == element; });
}
bool CompositeFunction::MatchClassBonus(const Types& types) const {
  return AnyLinkChip([&](const Chip& child) {
    return std::ranges::any_of(types, [&](auto& stack) {
      return std::ranges::any_of(stack.layers,
                                 [&](Type type) { return type != Type::AllClass && HasClassBonus(child, type); });
    });
  });
}
bool CompositeFunction::MatchClass(Type type) const {
  // The reverse of ToClass(), resting on the same order of classes. For ChipClass the question
  // turns round: not whether the type is the player's class, but whether this chip has a bonus for
  // it.
  const auto mine = static_cast<Type>(static_cast<int>(Type::Hunter) + static_cast<int>(palette.vessaClass));
  return type == Type::ChipClass ? HasClassBonus(*chip, mine) : type == mine;
}
bool CompositeFunction::PATEActivation(const Types& types) const {
  return std::ranges::any_of(palette.chips, [&](auto& other) {
    if (!other || !Checker::IsPATESPActionChip(*other)) return false;
    const MagicAttribute element = other->Spec.Element;
    // A photon art or technique that shares this chip's element is enough, whatever the types say.
    return element == ChipElement || std::ranges::any_of(types, [=](auto& stack) {
             return std::ranges::any_of(stack.layers, [=](Type type) {
               return type == Type::WeakPointElement || type == Type::AllElement ||
                      (Checker::IsAttribute(type) && TypeToAttribute(type) == element);
             });
           });
  });
}
bool CompositeFunction::PATEStrengthening(const Types& types) const {
  // This loops by index because IsSuchPATE() needs the slot along with the chip.
  for (int slot = 0; slot < Configuration::slots; ++slot)
    if (auto& other = palette.chips[static_cast<std::size_t>(slot)])
      for (auto& stack : types)
        for (Type type : stack.layers)
          if (IsSuchPATE(type, *other, slot)) return true;
  return false;
}

template <class Pred>
int CompositeFunction::CountChips(Pred pred) const {
  // Empty slots are null and are skipped here, so predicates get a real chip.
  return static_cast<int>(std::ranges::count_if(palette.chips, [&](auto& other) { return other && pred(*other); }));
}
template <class Pred>
int CompositeFunction::CountLinkChips(Pred pred) const {
  int count = 0;
  // Unlike the slots of the palette, the lists of link chips are read without a null test, so they
  // must not contain empty entries.
  for (auto& children : palette.linkChips)
    count += static_cast<int>(std::ranges::count_if(children, [&](auto& child) { return pred(*child); }));
  return count;
}
template <class Pred>
int CompositeFunction::CountSlotsWithLinkChip(Pred pred) const {
  int count = 0;
  for (std::size_t slot = 0; slot < palette.chips.size(); ++slot)
    if (auto& parent = palette.chips[slot])
      count += std::ranges::any_of(palette.linkChips[slot], [&](auto& child) { return pred(*parent, *child); });
  return count;
}
template <class Pred>
bool CompositeFunction::AnyLinkChip(Pred pred) const {
  return std::ranges::any_of(palette.linkChips[static_cast<std::size_t>(Slot)],
                             [&](auto& child) { return pred(*child); });
}

int CompositeFunction::CountChipElement(MagicAttribute element, bool includesOwn) const {
  return CountChips(
      [&](const Chip& other) { return other.Spec.Element == element && (includesOwn || &other != chip); });
}
double CompositeFunction::CountElement(const Types& types, bool includesOwn) const {
  // Only the base of the first stack picks the special cases, and the list must not be empty. The
  // result is usually a factor, so Dummy gives 1 rather than 0.
  const Type base = types[0];
  if (base == Type::Dummy) return 1;
  if (base == Type::ElementKind)
    return hasAllElementKinds ? 6 : static_cast<double>(std::ranges::count_if(ChipUtility::elements, [&](auto element) {
      return CountChipElement(element, includesOwn) > 0;
    }));
  if (base == Type::WeakPointElement) return CountChipElement(ChipElement, includesOwn);
  // Each layer is counted on its own and the counts are added up. Fire and Ice with two Fire chips
  // and one Ice chip give 3.
  int count = 0;
  for (auto& stack : types)
    for (Type type : stack.layers)
      if (type != Type::Dummy) count += CountChipElement(TypeToAttribute(type), includesOwn);
  return count;
}

double CompositeFunction::CountKinds(const Types& types) const {
  int count = 0;
  for (auto& stack : types)
    for (Type type : stack.layers) count += CountChips([=](const Chip& other) { return IsOfKind(other, type); });
  return count;
}
double CompositeFunction::NumberOfKind(const Types& types) const {
  return types[0] == Type::Dummy ? 1 : CountKinds(types);
}
double CompositeFunction::NumberOfKind_AddChip(const Types& types) const {
  int alike = 0;
  // A chip of one of these kinds counts itself, so 0 afterwards means that it is of none of them.
  for (Type kind : {Type::Character, Type::Gearmaid, Type::Mag, Type::Enemy})
    if (IsOfKind(*chip, kind)) alike = CountChips([=](const Chip& other) { return IsOfKind(other, kind); });
  // When there are chips alike, CountKinds() is used so that a Dummy type adds 0 and not the
  // neutral 1. Two mags, this one included, and one enemy named by the type give 2 + 1 = 3.
  return alike == 0 ? NumberOfKind(types) : alike + CountKinds(types);
}
double CompositeFunction::NumberOfGroupID(double group) const {
  const int id = To<int>(group);
  // Group 0 means no group and gives the neutral factor 1 instead of counting the chips without a
  // group.
  return id == 0 ? 1 : CountChips([=](const Chip& other) { return other.Dynamic.AbilityGroupID == id; });
}
double CompositeFunction::NumberOfDiscover(Type type) const {
  auto* count = palette.ChipDiscovers.Find(type);
  // A type without an entry gives 0 here, not the neutral 1 of the counts above.
  return count ? *count : 0;
}
double CompositeFunction::NumberOfMatch(Type type) const {
  return CountChips([=](const Chip& other) { return IsEqualChipEquipment(type, other); });
}
double CompositeFunction::NumberOfClassBonus(const Types& types) const {
  int count = 0;
  for (auto& stack : types)
    for (Type type : stack.layers)
      count +=
          CountChips([&](const Chip& other) { return HasClassBonus(other, type) || ShareClassBonus(*chip, other); });
  return count;
}
double CompositeFunction::NumberOfAbilityType(int abilityType) const {
  return CountChips([=](const Chip& other) { return other.Dynamic.AbilityType == abilityType; });
}

int CompositeFunction::CountLinkElement(Type type) const {
  const auto count = [&](MagicAttribute element) {
    return CountLinkChips([=](const Chip& child) { return child.Spec.Element == element; });
  };
  // The link chips of all slots are counted. For ElementKind it is the number of different
  // elements among them, and hasAllElementKinds has no influence on it.
  if (type != Type::ElementKind) return count(TypeToAttribute(type));
  return static_cast<int>(
      std::ranges::count_if(ChipUtility::elements, [&](auto element) { return count(element) > 0; }));
}
double CompositeFunction::NumberOfElement_LinkSlot(Type type) const {
  // Without a specific element this gives 1, whereas NumberOfElement_AllLinkChip() gives 0, so the
  // two can't replace each other.
  return type == Type::Dummy || type == Type::WeakPointElement ? 1 : CountLinkElement(type);
}
double CompositeFunction::NumberOfElement_AllLinkChip(Type type) const {
  if (type == Type::Dummy || type == Type::WeakPointElement) return 0;
  // For MatchElementKind the answer is 1 or 0, and only the link chips on this chip are asked
  // instead of those of all slots.
  return type == Type::MatchElementKind ? MatchChildChip(ChipElement) : CountLinkElement(type);
}
double CompositeFunction::NumberOfElement_LinkChip(MagicAttribute element) const {
  return static_cast<double>(std::ranges::count(palette.linkChips[static_cast<std::size_t>(Slot)], element,
                                                [](auto& child) { return child->Spec.Element; }));
}
double CompositeFunction::NumberOfRace_LinkSlot(Type type) const {
  if (type == Type::Dummy) return 1;
  return CountLinkChips([=](const Chip& child) {
    if (type == Type::SpecialVessa) return child.Type == ItemType::SpecialVessa;
    // Types other than these three match no link chip, so the count is 0 for them.
    return (type == Type::Gearmaid || type == Type::Character) && IsOfKind(child, type);
  });
}
double CompositeFunction::MatchLinkSlotClassBonusNumberOfSheet() const {
  return CountSlotsWithLinkChip(ShareClassBonus);
}
double CompositeFunction::MatchLinkSlotAbilityTypeNumberOfSheet() const {
  return CountSlotsWithLinkChip(
      [](const Chip& parent, const Chip& child) { return parent.Dynamic.AbilityType == child.Dynamic.AbilityType; });
}
double CompositeFunction::MatchLinkSlotGearmaid(double value) const {
  return CountLinkChips([](const Chip& child) { return Checker::IsGearmaid(child.Spec.GearmaidID); }) > 0 ? value : 0;
}
double CompositeFunction::MatchLinkSlotMag(double value) const {
  return CountLinkChips([](const Chip& child) { return child.Type == ItemType::Mag; }) > 0 ? value : 0;
}

double CompositeFunction::ElementValue(Type type) const {
  // Both types give the sum over all elements, not one element's figure. Whoever wants the chip's
  // own element has to pass E() instead of WeakPointElement.
  if (type == Type::AllElement || type == Type::WeakPointElement) {
    double sum = 0;
    for (auto& element : elements) sum += element.Current();
    return sum;
  }
  return Checker::IsAttribute(type) ? elements[static_cast<std::size_t>(TypeToAttribute(type))].Current() : 0;
}

namespace {
double Highest(const Elements& elements) {
  // The maximum is found by Current(), but the result is the whole parameter, hence the second
  // call. There has to be at least one element.
  return std::ranges::max(elements, {}, &LimitedParameter::Current).Current();
}
}  // namespace

double CompositeFunction::MaximumElementValue() const { return Highest(elements); }
double CompositeFunction::FixedMaximumElementValue() const { return Highest(palette.elements); }

double CompositeFunction::BasisAttack(StatusType type) const {
  // Only the gain in resonance from raised elements is added, and a loss is ignored. An attack of
  // 1200 whose bonus goes from 150 to 180 becomes 1230.
  const double gained = palette.ResonanceBonus(type, elements) - palette.ResonanceBonus(type, palette.elements);
  return palette.attack[static_cast<std::size_t>(type)] + std::max(gained, 0.0);
}

double CompositeFunction::EffectTimeFrame() const {
  return Frame::SecondToFrame(static_cast<float>(chip->Static.CoolTimeSupportType));
}
Type CompositeFunction::GetType(MagicAttribute element) {
  // Needs the element types in the order of MagicAttribute, starting at Fire.
  return static_cast<Type>(static_cast<int>(Type::Fire) + static_cast<int>(element));  // None is Dummy
}
Types CompositeFunction::ChipClassBonus() const {
  Types classes;
  for (std::size_t i = 0; i < chip->Dynamic.BonusClass.size(); ++i)
    if (chip->Dynamic.BonusClass[i]) classes.push_back(static_cast<Type>(static_cast<std::size_t>(Type::Hunter) + i));
  return classes;
}

}  // namespace DeckEvaluation
