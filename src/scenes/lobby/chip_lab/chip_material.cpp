/*
 * Prices grinding, foretells its effect on the ability and picks material on the player's behalf.
 * Both pickers work alike: Candidates gathers the free chips that pass a test, a sort puts the
 * preferred ones first, and Take collects pieces until a condition is met. An empty result means
 * that nothing is to be done or nothing fits. CoMayUse is the question to the player about
 * valuable pieces.
 */
#include "scenes/lobby/chip_lab/chip_material.hpp"

#include <algorithm>

#include "content/lookup.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/give_away.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "ui/dialog/ask.hpp"

using namespace Contents::Regulation::Database;
using Contents::Text::Database::GetString_UI;
using Definition::Item::TypeID;

namespace {
using ChipMaterial::Chip;
using ChipMaterial::Chips;

constexpr int ExAbility = 1502;     // its forms follow each other by their numbers
constexpr uint16_t Spared[]{6413};  // the player chooses it himself or not at all
constexpr uint16_t AbilityRaisers[]{6507, 6508};

Chips Candidates(const Ref<Chip>& chip, auto isWanted) {
  Chips found;
  for (int type = 1; type < static_cast<int>(TypeID::ChipTypeMax); ++type)
    for (auto& other : Global::item->GetChip(static_cast<TypeID>(type)))
      if (other && other->ItemNO != chip->ItemNO && GiveAway::IsFree(*other) && isWanted(*other))
        found.push_back(other);
  return found;
}

// A further form of a chip is worth more than the chip.
bool IsHigherForm(const Chip& chip, const Chip& other) {
  // An EvolutionID of 0 marks the last form, which therefore ranks highest although it is the
  // smallest number.
  const int own = chip.Spec.EvolutionID, its = other.Spec.EvolutionID;
  if (own == its) return other.Dynamic.Level > chip.Dynamic.Level;
  if (its == 0) return true;
  if (own == 0) return false;
  if (chip.Dynamic.AbilityGroupID != ExAbility) return own < its;
  // With Index 20 and an own EvolutionID of 15, a chip that leads to 21 is higher whatever its
  // level; one that leads to 30 is so just with a higher level.
  const bool isNext = own < its ? its == chip.Index + 1 : its + 1 == chip.Index;
  return isNext ? own < its : other.Dynamic.Level > chip.Dynamic.Level;
}

template <class Enough>
Chips Take(const Chips& ordered, Enough isEnough) {
  Chips taken;
  for (auto& chip : ordered)
    for (int piece = 0; piece < std::max(chip->Dynamic.Num, 1); ++piece) {
      // Asked once before each piece, with all taken so far. A stack of 3 can give the same chip
      // three times, and a Num of 0 counts as one piece.
      if (isEnough(taken)) return taken;
      taken.push_back(chip);
    }
  return taken;
}
}  // namespace

int64_t ChipMaterial::GrindCost(const Chip& chip, std::size_t pieces) {
  const auto row = GetInformation_ChipGrindPaymentParameter(chip.Dynamic.Level);
  const auto* price = row && pieces > 0 ? Contents::Lookup::ElementAt(row->Values, chip.Rarity - 1) : nullptr;
  // One share more than the pieces is paid: at a price of 100, three pieces cost 400.
  return price ? int64_t{*price} * static_cast<int64_t>(pieces + 1) : 0;
}

int ChipMaterial::AbilityAfter(const Chip& chip, const Chips& material) {
  const auto row = GetInformation_ChipAbilityStrengthParameter_B(chip.Dynamic.AbilityLevel);
  int level = chip.Dynamic.AbilityLevel;
  for (auto& each : material) {
    // A piece of level 1 reads the first value. The row stays that of the starting level, however
    // much the pieces before have added.
    const auto place = static_cast<std::size_t>(std::max(each->Dynamic.AbilityLevel - 1, 0));
    if (row && GlobalChip::IsAbilityUp(chip, *each) && place < row->Values.size())
      level += static_cast<uint8_t>(row->Values[place]);
  }
  // The upper bound is not below the present level, so a chip already above its maximum keeps its
  // level.
  return std::min(level, std::max(chip.Dynamic.AbilityMaxLevel, chip.Dynamic.AbilityLevel));
}

bool ChipMaterial::IsFullyGround(const Chip& chip) {
  return chip.Dynamic.Level >= chip.Spec.MaxLevel && chip.Dynamic.AbilityLevel >= chip.Dynamic.AbilityMaxLevel;
}

ChipMaterial::Chips ChipMaterial::ForAbility(const Ref<Chip>& chip) {
  if (chip->Dynamic.AbilityLevel >= chip->Dynamic.AbilityMaxLevel) return {};
  const auto isRaiser = [&](const Chip& other) {
    return other.Type == TypeID::LiquidationMaterial && std::ranges::count(AbilityRaisers, other.Index) > 0 &&
           GlobalChip::IsAbilityUp(*chip, other);
  };
  constexpr TypeID meantForMore[]{TypeID::StrengthMaterial, TypeID::EvolutionMaterial, TypeID::AwakeningMaterial,
                                  TypeID::AwakeningSkillMaterial};
  Chips found = Candidates(chip, [&](const Chip& other) {
    if (std::ranges::count(meantForMore, other.Type) > 0) return false;
    // Comes before the group test, because raisers are taken whatever their group.
    if (isRaiser(other)) return true;
    if (other.Dynamic.AbilityGroupID != chip->Dynamic.AbilityGroupID) return false;
    if (GlobalChip::IsElementEvolution(*chip) && GlobalChip::IsElementEvolution(other))
      return other.Dynamic.Level <= chip->Dynamic.Level;
    return other.Index != chip->Spec.EvolutionID && !IsHigherForm(*chip, other);
  });
  const auto key = [](const Ref<Chip>& other) {
    // false sorts before true, so within a type the chips in their last form are used up last.
    return std::tuple(other->Type, other->Spec.EvolutionID == 0, other->Spec.EvolutionID, other->Dynamic.Level,
                      other->ItemNO);
  };
  std::ranges::sort(found, {}, key);
  int level = chip->Dynamic.AbilityLevel;
  return Take(found, [&](const Chips& taken) {
    // Relies on Take asking exactly once between pieces. From level 3 of 5 with pieces of level 1
    // it counts 3, 4, 5 and stops at two pieces.
    if (!taken.empty()) level += taken.back()->Dynamic.AbilityLevel;
    return taken.size() >= Most || level >= chip->Dynamic.AbilityMaxLevel;
  });
}

ChipMaterial::Chips ChipMaterial::ForHighestLevel(const Ref<Chip>& chip) {
  const bool canGrow = chip->Spec.ParamUpTable != 0;  // otherwise all material would go into it for nothing
  if (!canGrow || chip->Dynamic.Level >= chip->Spec.MaxLevel) return {};
  Chips found = Candidates(chip, [](const Chip& other) {
    return other.Type == TypeID::StrengthMaterial && std::ranges::count(Spared, other.Index) == 0 &&
           !GiveAway::IsStrengthened(other);
  });
  const auto key = [&](const Ref<Chip>& other) {
    // The minus sign puts the most experience first, so fewer pieces are needed; ItemNO settles
    // ties.
    return std::tuple(-GlobalChip::calcAddExp(*chip, *other), other->Dynamic.Level, other->Dynamic.AbilityLevel,
                      other->ItemNO);
  };
  std::ranges::sort(found, {}, key);
  return Take(found, [&](const Chips& taken) {
    // The level is computed anew for the whole selection. If the highest is not reached, all
    // candidates are taken.
    return !taken.empty() && GlobalChip::AddExp(chip, taken)->Dynamic.Level >= chip->Spec.MaxLevel;
  });
}

std::string ChipMaterial::ValuableNames(const Chips& chips) {
  std::string names;
  for (auto& chip : chips)
    if (chip->Rarity >= Rare || GiveAway::IsStrengthened(*chip)) names += "・" + GiveAway::NameOf(*chip) + "\n";
  return names;
}

// Takes its own copy of the list, and agrees at once when nothing in it is valuable.
TaskOf<bool> ChipMaterial::CoMayUse(Chips chips) {
  const std::string valuable = ValuableNames(chips);
  if (valuable.empty()) co_return true;
  auto question = New<DialogManager::Scroll>();
  question->Title = GetString_UI("labo_dialog_t_01");
  question->Message = GetString_UI("labo_dialog_b_01") + "\n\n" + valuable;
  question->ButtonID = DialogManager::ButtonID::YesNo;
  co_return co_await Ask(question) == "UIDialogYesButton";
}
