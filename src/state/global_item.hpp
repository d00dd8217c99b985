#pragma once
#include <vector>

#include "definitions/weapon_type.hpp"
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"
#include "model/player/equipment.hpp"

// Answers what the player owns and wears, and what the support friend brings along. Items and chips go by their
// numbers, palettes by their place. What is not there is none, also for a palette that does not exist.
class GlobalItem {
 public:
  using CommonDataRef = Ref<Parameter::Item::CommonData>;
  using WeaponRef = Ref<Parameter::Item::Weapon::BaseData>;
  using ChipRef = Ref<Parameter::Item::Chip::BaseData>;
  using Slot = Parameter::Item::Equipment;
  using ChipSlot = Definition::Item::ChipSlot;
  using UnitSlot = Definition::Item::UnitSlot;

  CommonDataRef Item(int64_t itemNO) const;
  CommonDataRef GetItemByMasterNo(const Parameter::Item::MasterNO& masterNO) const;  // the first one
  bool IsNewItem(int64_t itemNO) const;                                              // was not looked at yet

  // The numbers of the items of an ItemID, or of a kind, or of a kind and type, or of a kind, type and sub type.
  template <class... Parts>
  std::vector<int64_t> ItemList(Parts... parts) const {
    std::vector<int64_t> numbers;
    for (auto& [itemNO, item] : Items())
      if ((Is(*item, parts) && ...)) numbers.push_back(itemNO);
    return numbers;
  }
  std::vector<ChipRef> GetChip(Definition::Item::TypeID type) const;
  std::vector<ChipRef> GetRegularChip() const;
  std::vector<ChipRef> GetMaterialChip() const;

  // Capacities are for items, however many a stack holds.
  int ItemMax() const;
  int ChipMax() const;
  int GetItemCount() const;
  int GetRegularChipCount() const;
  bool IsIgnoreCount(const Parameter::Item::CommonData& item) const;  // worn, and so not counted
  int GetMaterialChipItemCount(uint16_t index) const;                 // how many there are of a material chip
  int GetMaterialChipStackMax() const;                                // how many there may be of a material chip
  // After items came or went. As far as there is room, what lay beyond the capacity is taken in, the oldest first.
  void UpdateItemPackOverFlow() const;
  void UpdateChipPackOverFlow() const;

  // What the slots of a palette hold.
  WeaponRef Weapon(int palette) const;
  ChipRef Chip(int palette, ChipSlot slot) const;
  CommonDataRef GetAddonData(int palette, UnitSlot slot) const;
  std::vector<ChipRef> GetChildChipList(int palette, ChipSlot parent) const;
  std::array<ChipRef, 5> GetEquipmentParentChipList(int palette) const;  // -1: of the palette in use
  WeaponRef FriendWeapon(int palette) const;
  ChipRef FriendChip(int palette, ChipSlot slot) const;
  std::vector<ChipRef> GetSupportUserChildChipList() const;        // those under the friend's chip
  Definition::WeaponType GetEquipWeaponType(bool isFriend) const;  // in the palette in use

  // Whether the player wears the item: in a palette, or in any of them.
  bool IsEquipWeaponCheck(int palette, int64_t itemNO) const;
  bool IsEquipWeaponCheck(int64_t itemNO) const;
  bool IsEquipChipCheck(int palette, int64_t itemNO, ChipSlot slot) const;
  bool IsEquipChipCheck(int palette, int64_t itemNO) const;
  bool IsEquipChipCheck(int64_t itemNO) const;
  bool IsEquipChildChipCheck(int palette, int64_t itemNO) const;
  bool IsEquipChildChipCheck(int64_t itemNO) const;
  bool IsEquipUnitCheck(int palette, int64_t itemNO) const;
  bool IsEquipUnitCheck(int64_t itemNO) const;
  bool IsEquipCheck(int64_t itemNO) const;  // anything but chips
  bool IsAssistChip(int64_t itemNO) const;
  bool IsAssistWeapon(int64_t itemNO) const;

  // Whether the player may wear or use it.
  bool CheckEquipable(const Parameter::Item::EquipInformation& info) const;
  bool CheckAppropriateClassWeapon(const Parameter::Item::EquipInformation& info) const;
  static bool CheckEquipableChip(Definition::WeaponType weaponType, const Parameter::Item::Chip::BaseData& chip);
  bool CheckEquipableChip(const Parameter::Item::Chip::BaseData& chip, bool isFriend = false) const;
  // The first weapon type that the chip works with, under which lists show it; empty when there is none.
  static std::vector<Definition::WeaponType> GetEquipableWeaponTypeList(const Parameter::Item::Chip::BaseData& chip);
  bool CheckEquipableAssistChip(const Parameter::Item::Chip::BaseData& chip, int64_t weaponItemNO) const;
  // Why the item cannot be worn with the palette in use.
  enum class BanReason { None, PackOverFlow, Character, AlreadyEquipped, Tact, Basewear };
  BanReason IsBanCheck(int64_t itemNO) const;

  void CheckMagGiveItemCount(int64_t itemNO, int count) const;  // what is left of a stack

 private:
  static const Parameter::Item::ItemMap& Items();
  static bool Is(const Parameter::Item::CommonData& item, Definition::Item::ItemID id) { return item.ItemID == id; }
  static bool Is(const Parameter::Item::CommonData& item, Definition::Item::KindID kind) { return item.Kind == kind; }
  static bool Is(const Parameter::Item::CommonData& item, Definition::Item::TypeID type) { return item.Type == type; }
  static bool Is(const Parameter::Item::CommonData& item, Definition::Item::SubID sub) { return item.Sub == sub; }
};
