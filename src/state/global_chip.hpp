#pragma once
#include <array>
#include <optional>
#include <vector>

#include "definitions/character.hpp"
#include "definitions/item.hpp"
#include "model/item/chip.hpp"
#include "model/item/equipment.hpp"
#include "model/item/weapon.hpp"
#include "net/messages/chip.hpp"

// The rules of chips: what they cost in a palette, how child chips work with the chip above them, how chips grow.
//
// A ChipSlot without a palette is a slot of the battle: Slot1 to Slot5 of the player's palette in use, SlotFriend for
// the chip of the friend who comes along.
class GlobalChip {
 public:
  using Chip = Parameter::Item::Chip::BaseData;
  using ChipRef = Ref<Chip>;
  using ChipSlot = Definition::Item::ChipSlot;

  bool CheckChipEquip = true;  // the next request for the character's data has the server check its chips
  int consumCP = 0;            // CP that chips have consumed in this battle

  // Costs. The chips of a palette may not cost more than Amass.ChipCostMax. What makes a chip cheaper depends on the
  // palette; these write it into the DownCost of the chips that they look at.
  int GetPalletTotalCost(int palette) const;
  int GetPalletTotalCost(const Parameter::Item::Weapon::BaseData* weapon, int palette) const;  // with another weapon
  int GetPalletDownCost(int palette) const;                                                    // what the palette saves
  bool IsCostOverChangeEquip(int palette, ChipSlot slot, int64_t itemNO) const;
  // What the chip costs together with the others, apart from its awakening skills.
  static int CalcChipCostWith13ChipByChipBase(const std::array<ChipRef, 5>& others, const Chip& chip);
  // Why a slot of the palette in use cannot take a chip.
  enum class BanReason { None, PackOverFlow, Weapon, CostOver, AlreadyEquipped, Material, Mag };
  BanReason IsBanCheckChip(int64_t itemNO, ChipSlot slot) const;

  // For the server: the changed slots of all palettes.
  static std::vector<Parameter::Item::ChangedSlot> PaletteInfoToComm();
  static std::vector<Parameter::Item::ChildrenChip> PaletteChildChipInfoToComm();

  // Battle
  ChipRef GetChipBaseData(ChipSlot slot) const;
  std::vector<ChipRef> GetChildChipList(ChipSlot slot) const;
  // The ability, with its boosted figures in the first slot and for the friend's chip. All zero without a chip.
  struct Ability {
    uint16_t ChipIndex = 0;
    int CostCP = 0;
    Definition::FunctionID Function{};
    Definition::FunctionParamTypeID FunctionParamType1{}, FunctionParamType2{};
    float FunctionParam1 = 0, FunctionParam2 = 0, FunctionParam3 = 0;
    Definition::TergetID Terget{};
    Definition::AbilityEffectID EffectID{};
    int GroupID = 0;
  };
  Ability GetPalletAbility(ChipSlot slot) const;
  Ability GetPalletChildChipAbility(ChipSlot parent, Definition::LinkSlotID child) const;
  // What only some quests or a companion add to the chip; none when that does not apply now.
  std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam> GetLimitedEffectChipFunctionParam(ChipSlot slot) const;
  std::vector<int> GetLimitedEffects(Definition::LimitedEffectID effect) const;  // of all chips in the battle
  std::optional<Parameter::Item::Chip::WPCAbilityReleaseEffect> GetWPCAbilityReleaseEffectParam(ChipSlot slot) const;

  // Link skills: what a chip does for the one that it is a child of.
  static bool IsLinkSkill(const Chip& parent, const Chip& child);
  static Definition::StatusType GetSpAttackChip_AttackType(const Chip& chip);
  static bool IsEqualsChipAttackType(const Chip& a, const Chip& b) {
    return GetSpAttackChip_AttackType(a) == GetSpAttackChip_AttackType(b);
  }
  // Those of the child chips whose skill works. A guest's chip has none in a battle.
  static std::vector<ChipRef> GetLinkSkillEffectParamList(const Chip& parent, const std::vector<ChipRef>& children);
  std::vector<ChipRef> GetLinkSkillEffectParamList(ChipSlot slot) const;

  struct LinkCost {
    int cost = 0;
    int extraCost = 0;  // for a child rarer than its parent
    int GetTotalCost() const { return cost + extraCost; }
  };
  static LinkCost GetChildChipLinkCost(const Chip& child, int parentRarity);
  static LinkCost GetChildChipTotalLinkCost();  // of the palette in use

  // What the ability consumes, or its chance in percent, after everything that the chip and its child chips change.
  struct AbilityCost {
    float costCP, probability;
  };
  static AbilityCost CalcChipAbilityCostCpAndProbability(const Chip& chip, const std::vector<ChipRef>& children);

  // Growth. Materials give experience, places without one nothing; what is compared with a preview is left as it was.
  static float calcAddExp(const Chip& chip, const Chip& material);
  static ChipRef AddExp(const ChipRef& chip, const std::vector<ChipRef>& materials);  // the chip itself: cannot grow
  static int GetLevelNext(const Chip& chip);                                          // experience up to the next level
  static bool IsAbilityUp(const Chip& chip, const Chip& material);
  static bool IsElementEvolution(const Chip& chip);
  static bool IsMaterialChip(const Parameter::Item::CommonData& item);  // for the chip lab, not for trading
};
