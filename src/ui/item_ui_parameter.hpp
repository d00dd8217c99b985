#pragma once
#include <optional>

#include "definitions/character.hpp"
#include "model/item/common_data.hpp"
#include "status/mastery_level.hpp"

// An item in a list, with what the screen and the player say about it.
struct ItemUIParameter {
  // Of the player's inventory: itemID names it there. Other items can't be worn.
  void Setup(int64_t itemID);
  void Setup(Ref<Parameter::Item::CommonData> item);

  int64_t itemID = 0;  // 0 when the player doesn't own it
  Ref<Parameter::Item::CommonData> item;
  std::string name;  // with the level of grinding
  int modelID = 0;   // of what is worn and changes the looks

  int saleNum = 0;       // picked of a stack
  int maxSaleNum = 0;    // in the stack
  int maxSelectNum = 0;  // that can be picked of the stack
  int carryableNum = 1;  // as many as a stack of the pack may hold
  // A tap counts up or down and goes round.
  void AddSaleNum() { saleNum = saleNum < maxSelectNum ? saleNum + 1 : 0; }
  void SubSaleNum() { saleNum = saleNum > 0 ? saleNum - 1 : maxSelectNum; }
  // The same where an exchange asks for a number of things of which others are picked too; max 0: no further limit.
  void AddTradeNum(int requested, int picked, int max);
  void SubTradeNum(int requested, int picked, int max);

  // What the screen says.
  bool prohibitTap = false;  // cannot be picked
  bool isSelected = false;
  bool isDepotItem = false;  // lies in the shared depot
  bool isPickup = false, isPaidItem = false;
  Definition::StatusType statusType = Definition::StatusType::None;  // what its cell shows; none: the cell's choice
  int64_t price = 0;                                                 // in whatever the screen counts

  // What it is.
  template <class Kind>
  const Kind* As() const {
    return dynamic_cast<const Kind*>(item.get());
  }
  int GetStackCount() const;
  bool IsSpecial() const { return item->Index == ItemSerializer::CommonData::SpecialIndex; }
  bool IsRare() const { return item->Rarity >= 7 && item->Rarity <= 9; }
  bool IsSuperRare() const { return item->Rarity >= 10; }
  bool IsVeltraneUnSupportedRare() const { return item->Rarity >= 16; }  // only the sibling game knows it
  bool IsVisibleNIcon() const;                                           // the mark of the later sibling game
  bool IsVisibleHalvardTradableIcon() const;  // the mark of what can be traded in the later sibling game

  // What the player does with it.
  bool IsEquip() const;          // in any palette, or worn
  bool IsCurrentEquip() const;   // the weapon of the palette in use
  int EquipPaletteIdx() const;   // the first palette that has it as its weapon; -1 for none
  bool IsAssist() const;         // lent to others
  bool IsCorvanthEquip() const;  // worn in the sibling game
  bool IsLock() const;
  bool ProhibitSale() const;
  bool ProhibitDepot() const;

  // What the player gets out of a weapon or unit at his level. It is worked out once.
  int Mastery(Definition::StatusType status) const;
  int MasteryAttack() const;     // the largest of a weapon
  float MasteryPercent() const;  // of what it can give; from 1 on it is mastered

 private:
  void SetupAfter();

  struct Figures {
    std::optional<GameCalc::MasteryLevelWeapon> weapon;
    std::optional<GameCalc::MasteryLevelAddon> unit;
  };
  const Figures& GetFigures() const;
  mutable std::optional<Figures> figures_;
};
