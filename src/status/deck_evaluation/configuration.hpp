#pragma once
#include <array>

#include "base/dictionary.hpp"
#include "definitions/character.hpp"
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"

namespace GameCalc {
struct PaletteStatus;
}

// The assessment of a palette: a number and a grade that tell players how well what they wear works together. No battle
// depends on it.
namespace DeckEvaluation {

using Chip = Parameter::Item::Chip::BaseData;

// A value that chips raise, below a limit that they may raise too.
struct LimitedParameter {
  double Num = 0, Max = 0;
  double Current() const { return std::min(Num, Max); }
};
using Elements = std::array<LimitedParameter, 6>;  // by Definition::MagicAttribute

// All that the assessment knows.
struct Configuration {
  static constexpr int slots = 5;
  std::array<Ref<Chip>, slots> chips;  // none in empty slots
  std::array<std::vector<Ref<Chip>>, slots> linkChips;

  double HP = 0, CP = 0, MaxCP = 0;
  Elements elements;
  std::array<int, 3> attack{};  // by Definition::StatusType

  Ref<Parameter::Item::Weapon::BaseData> weapon;  // none with bare hands
  Definition::WeaponType WeaponType() const;
  Definition::MagicAttribute WeaponElement() const;

  Definition::VessaClass vessaClass = Definition::VessaClass::Hunter;
  int ClassLevel = 1;
  Dictionary<Definition::FunctionParamTypeID, int> ChipDiscovers;  // how many chips of a kind the player has seen

  // What the weapon gains from elements, for one kind of attack.
  double ResonanceBonus(Definition::StatusType attackType, const Elements& elements) const;
};

Configuration MakeConfiguration(const GameCalc::PaletteStatus& status);  // of the player's palette in use

// The rules of a chip's ability, which are better in the first slot.
struct Ability {
  Ability(const Chip& chip, int slot);
  Definition::FunctionID Function;
  Definition::FunctionParamTypeID Type1, Type2;
  float Param1, Param2, Param3;
};

}  // namespace DeckEvaluation
