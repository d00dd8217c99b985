#pragma once
#include <array>

#include "definitions/item.hpp"
#include "definitions/item_list.hpp"
#include "model/item/chip.hpp"
#include "model/item/chip_sort_filter.hpp"
#include "model/item/equipment.hpp"

// A chip in a list, with what the list says about it.
struct ChipPaletteParameter {
  using Chip = Parameter::Item::Chip::BaseData;

  Ref<Chip> chip;      // the player's own: a list never changes it
  int paletteIdx = 0;  // the palette that it is judged against
  // The slot that it would fill there; none for lists without one.
  std::optional<Definition::Item::ChipSlot> target;

  // What the card shows.
  Definition::Item::SortType sortType = Definition::Item::SortType::None;
  Definition::Item::NewChipSortType newSortType{};  // comes first
  bool isFade = false, isSelected = false;
  bool isBan = false;  // cannot be chosen
  bool isSameAbility = false, isBonus = false;
  bool isReleaseOver = false, isRelease = false, isGrindLimit = false, isCostOver = false;
  bool isLinkSkill = false, isPATELinkSkill = false;
  bool isAwake = false, isAwakeSkillUp = false, isAwakeMax = false;  // what the materials allow
  int materialValue = 0;                                             // how many of a stack are picked, below 0
  enum class BGState : int { Default, ChipDepot } bgState{};

  bool IsMaterial() const;  // to grind or release others with: costs nothing in a palette
  bool IsRare() const { return chip->Rarity >= 7 && chip->Rarity <= 9; }
  bool IsSuperRare() const { return chip->Rarity > 9; }
  int DisplayMaterialNum() const { return chip->Dynamic.Num + materialValue; }

  bool IsEquip() const;                // in any palette, as a child or lent to others
  bool IsCurrentPaletteEquip() const;  // in a slot of its own of paletteIdx
  bool IsChildChip() const;            // of a chip in paletteIdx
  bool IsAssistChip() const;
  bool IsEquipable() const;  // in the palette in use

  // What it adds for the player's class, with its awakening.
  int AddAttributeValue() const;
  int AddHPValue() const;
  int AddCPValue() const;
  int CalcCost() const;  // in the palette in use
  int LinkSkillCost() const { return chip->ChildSkillEffect ? chip->ChildSkillEffect->SkillCost : -1; }

  void CheckAwakening(const std::vector<Parameter::Item::ChipAwakeFilterDecisionMethod>& decisions);
};

// What makes a chip cheaper beside these others in a palette with this weapon; by default those in use.
Parameter::Item::Chip::DownCost DownCostOf(const ChipPaletteParameter::Chip& chip,
                                           const Parameter::Item::CostDownAbility& ability,
                                           const std::array<Ref<ChipPaletteParameter::Chip>, 5>& others);
Parameter::Item::Chip::DownCost DownCostOf(const ChipPaletteParameter::Chip& chip);
