#pragma once
#include <map>

#include "status/deck_evaluation/configuration.hpp"
#include "status/deck_evaluation/effect.hpp"

namespace DeckEvaluation {

using Type = Definition::FunctionParamTypeID;

// What an ability refers to. Some abilities also count what the chip's companion and its awakening add.
struct FPTypeStack {
  enum class Tag {
    Element,
    VariousElement,
    WeakPointElement,
    ElementKind,
    AttackDefense,
    HP,
    CP,
    ChipRace,
    GeneralPATE,
    VessaClass
  };

  FPTypeStack(Type base = {}) : layers{base} {}
  operator Type() const { return layers[0]; }
  FPTypeStack Filter(std::initializer_list<Tag> tags) const;  // keeps the types with one of the tags

  std::vector<Type> layers;
};
using Types = std::vector<FPTypeStack>;

// Knows what each chip of a palette does. The assessment can't know the quest, the enemy and how the fight goes:
// abilities that depend on these count as if all were well. The enemy is weak against the element of the chip.
class CompositeFunction {
 public:
  explicit CompositeFunction(const Configuration& palette);

  // Slots are asked from the first to the last: what earlier chips raise counts for the later ones.
  std::vector<Effect> GetEffectiveness(int slot);

  static bool Rates(Definition::FunctionID ability);  // whether the table has a row for it

 private:
  using Tag = FPTypeStack::Tag;
  using MagicAttribute = Definition::MagicAttribute;

  struct Table;
  template <Definition::FunctionID>
  std::vector<Effect> Worth() const {  // a row of the table
    return {};
  }
  std::vector<Effect> Build() const;  // what its row says
  void FeedBack(const Effect& effect);

  // What the table says in many places
  Effect ES_ParamUp(Type type, double value, double limit = 0) const;
  Effect ES_MaximumParamUp(Type type, double value) const;
  Effect ES_AttrConversion(Type type) const;  // raises elements to the highest one
  Effect ES_AllAttrConversion() const;
  Effect ES_RecoveryAfterDamage(Type type, double value) const;
  static Effect Resistance(Type type);  // against what the type names
  Effect EC_SkillStrengthening(const FPTypeStack& type, double value) const;
  Effect EC_SkillStrengthening2(const FPTypeStack& type1, const FPTypeStack& type2, double value) const;
  Effect EC_SkillStrengthening_SkillA(double value) const;
  Effect EC_SkillStrengthening_SkillB(double value) const;
  Effect EC_SkillStrengthening_Race(Type type, double value) const;
  Effect EC_CPBoostSkillStrengthening(Type type, double value) const;
  Effect EC_SpAttackDamageUp(double value) const;              // as the first type says
  Effect EC_SpAttack2DamageUp(Type type, double value) const;  // as the type says
  Effect EC_EquipmentSlotDamageUp(double value) const;         // as the slot says
  Effect EC_AllElementUp2(double value, double value2) const;

  // Conditions
  bool MatchElement(MagicAttribute element, const Types& types) const;
  bool MatchWeapon(const Types& types) const;
  bool MatchWeaponElement(const Types& types) const { return MatchElement(palette.WeaponElement(), types); }
  bool MatchWeaponElement(const Types& types, MagicAttribute other) const;  // or it is the other one
  bool MatchSlot(const Types& types) const;                                 // a chip of the palette has the element
  bool MatchChildChip(const Types& types) const;                            // one on this chip is of the kind
  bool MatchChildChip(MagicAttribute element) const;
  bool MatchClassBonus(const Types& types) const;    // of a child chip
  bool MatchClass(Type type) const;                  // of the player
  bool PATEActivation(const Types& types) const;     // a photon art or technique has the element
  bool PATEStrengthening(const Types& types) const;  // the palette has such a photon art or technique

  // Numbers of chips
  double NumberOfElement(const Types& types) const { return CountElement(types, true); }
  double N1() const { return NumberOfElement({T1}); }
  double N2() const { return NumberOfElement({T2}); }
  double NumberOfElement_NoMine(const Types& types) const { return CountElement(types, false); }
  double NumberOfKind(const Types& types) const;          // characters, companions, mags or enemies
  double NumberOfKind_AddChip(const Types& types) const;  // NumberOfKind, and chips like this one
  double NumberOfGroupID(double group) const;
  double NumberOfDiscover(Type type) const;
  double NumberOfMatch(Type type) const;
  double NumberOfClassBonus(const Types& types) const;
  double NumberOfAbilityType(int abilityType) const;
  double NumberOfActiveChip() const { return NumberOfAbilityType(1); }
  double NumberOfSupportChip() const { return NumberOfAbilityType(2); }
  double NumberOfElement_LinkSlot(Type type) const;
  double NumberOfElement_AllLinkChip(Type type) const;
  double NumberOfElement_LinkChip(MagicAttribute element) const;  // on this chip
  double NumberOfRace_LinkSlot(Type type) const;
  double MatchLinkSlotClassBonusNumberOfSheet() const;   // chips with a child chip for the same class
  double MatchLinkSlotAbilityTypeNumberOfSheet() const;  // chips with a child chip of the same type of ability
  // The value when any child chip is one, or 0.
  double MatchLinkSlotGearmaid(double value) const;
  double MatchLinkSlotMag(double value) const;

  // Figures, with what earlier chips have raised
  double ElementValue(Type type) const;
  double MaximumElementValue() const;
  double FixedMaximumElementValue() const;  // without it
  double TotalElementValue() const { return ElementValue(Type::AllElement); }
  double BasisAttack(Definition::StatusType type) const;
  static double Percentage(double value, double percent) { return value * (percent / 100); }
  static Type GetType(MagicAttribute element);
  static FPTypeStack ElementsOf(const FPTypeStack& type) { return type.Filter({Tag::Element}); }  // without other types
  static FPTypeStack ElementsAndKindsOf(const FPTypeStack& type) {
    return type.Filter({Tag::Element, Tag::ElementKind});
  }
  Types ChipClassBonus() const;

  double EffectTimeFrame() const;

  int CountChipElement(MagicAttribute element, bool includesOwn) const;
  double CountElement(const Types& types, bool includesOwn) const;
  double CountKinds(const Types& types) const;
  int CountLinkElement(Type type) const;
  template <class Pred>
  int CountChips(Pred pred) const;
  template <class Pred>
  int CountLinkChips(Pred pred) const;  // of all slots
  template <class Pred>
  int CountSlotsWithLinkChip(Pred pred) const;
  template <class Pred>
  bool AnyLinkChip(Pred pred) const;  // on this chip

  const Configuration& palette;
  Elements elements;
  std::map<Definition::FunctionID, float> growth;  // of what gets stronger during a fight, as the content rates it
  bool hasAllElementKinds = false;                 // an ability counts as all of them

  // Of the chip that is looked at
  int Slot = 0;
  const Chip* chip = nullptr;
  Definition::FunctionID function{};
  FPTypeStack T1, T2;
  double P1 = 0, P2 = 0, P3 = 0;
  double L = 0;  // the level of the ability
  double AbilityType = 0;
  double EvaluationMagnification = 1;  // by that growth
  MagicAttribute ChipElement = MagicAttribute::None;
  Type E() const { return GetType(ChipElement); }

  // Of the player, in the best of states
  double CurrentHP = palette.HP, MaxHP = palette.HP, MinHP = 1, CurrentCP = palette.CP, MaxCP = palette.MaxCP;
  double VessaClassLevel = palette.ClassLevel;
};

}  // namespace DeckEvaluation
