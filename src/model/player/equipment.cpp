/*
 * Turns the equipment in server records into an Equipment: from a character's own detail, from the
 * character of an event battle, and from a friend or guest. Each way makes the inventory first,
 * because the slots are then looked up in it through Holding. The weapon goes into its palette
 * before the cost discount is worked out, since the discount is found by the number in the weapon
 * slot. Items of a friend have to get their fixed numbers even before the inventory is made.
 */
#include "model/player/equipment.hpp"

#include "content/regulation_database.hpp"
#include "definitions/system_error.hpp"
#include "model/quest/event_battle_chara_info.hpp"

using Parameter::Item::CostDownAbility;
using Parameter::Item::EquipmentPalette;
using Parameter::Player::Equipment;
using Slot = Parameter::Item::Equipment;
using namespace Tarvex::Common::O::Character;
using namespace Tarvex::Common::O::Item;

namespace {

// The numbers of what a friend or guest brings along. The looks have 1002 to 1004.
constexpr int64_t friendWeapon = 1000, friendChip = 1001, friendBody = 1002, friendArm = 1003, friendLeg = 1004,
                  friendChildChip = 1005;

// The slot for an item of the inventory; empty for one that is not there.
Slot Holding(const Parameter::Item::Inventory& inventory, int64_t itemNO) {
  // 0 stands for an empty slot in the records. A number that the inventory lacks is dropped as
  // well, so an enabled slot from here can be looked up.
  if (itemNO == 0 || !inventory.Item.contains(itemNO)) return {};
  return {.Enable = true, .ItemNO = itemNO};
}
Slot Holding(const Parameter::Item::Inventory& inventory, uint64_t itemNO) {
  return Holding(inventory, static_cast<int64_t>(itemNO));
}
template <class Item>
Slot Holding(const Parameter::Item::Inventory& inventory, const Ref<Item>& item) {
  // An absent item counts as number 0 and so leaves the slot empty.
  return Holding(inventory, item ? item->ItemNO : 0);
}

// Needs the weapon slot to be filled already. The cast gives null both when nothing is found and
// when the item is not a weapon, and either way there is no discount.
CostDownAbility CostDownOf(const EquipmentPalette& palette, const Parameter::Item::Inventory& inventory) {
  auto weapon = inventory.Item.Find(palette.Weapon.ItemNO);
  return PlayerSerializer::PlayerInformation::SetupCostDownAbility(
      dynamic_cast<const Parameter::Item::Weapon::BaseData*>(weapon.get()));
}

// The palette must come from a new Equipment. The chips are written over the slots that its
// constructor made, six of them, and received must not bring more. Child chips are appended, so
// filling the same palette twice would list them twice.
void SetupPalette(EquipmentPalette& palette, const Palette& received, const Parameter::Item::Inventory& inventory) {
  palette.Weapon = Holding(inventory, received.weapon);
  const auto chips = received.slots();
  std::transform(chips.begin(), chips.end(), palette.Chip.begin(),
                 [&](uint64_t chip) { return Holding(inventory, chip); });
  for (const ChildChipSlot& slot : received.childrenChip)
    for (int position = 0; int64_t itemNO : slot.childItemNos) {
      // All parents share one flat list, and gaps keep their place: {7, 0, 9} becomes positions 0,
      // 1 and 2, with 1 disabled. The inventory isn't asked here, since child chips may be missing
      // from it.
      auto& child = palette.ChildrenChip.emplace_back();
      child.paletteNo = slot.paletteNo;
      child.ParentSlotNo = slot.chipSlotNo;
      child.ChildSlotNo = position++;
      child.ItemNO = itemNO;
      child.Enable = itemNO > 0;
    }
  palette.Unit = {Holding(inventory, received.Unit_RIA), Holding(inventory, received.Unit_ARM),
                  Holding(inventory, received.Unit_LEG)};
  palette.CostDownAbility = CostDownOf(palette, inventory);
}

}  // namespace

namespace PlayerSerializer {

Ref<Equipment> PlayerInformation::SetupParameterEquipment(const CharaDetailInfo& detail) {
  auto inventory = ItemSerializer::Inventory::SetupParameter(detail);
  // IsCheck returns true when the condition has failed.
  if (SystemError::IsCheck(inventory != nullptr, SystemErrorCode::CODE_0482, "Irregular Inventory.")) return nullptr;
  auto equipment = New<Equipment>();
  equipment->Inventory = inventory;
  equipment->Palette = SetupParameterPalettes(detail.palettes, *inventory);
  // There are six palettes, so 0 to 5 are taken over; any other number leaves the first one in
  // use.
  if (detail.selectPaletteNo < equipment->Palette.size()) equipment->PaletteIndex = detail.selectPaletteNo;
  equipment->PartsBody = Holding(*inventory, detail.equip.equip_part3);
  equipment->PartsArm = Holding(*inventory, detail.equip.equip_part4);
  equipment->PartsLeg = Holding(*inventory, detail.equip.equip_part5);
  equipment->AssistNo = detail.assistPaletteNo;
  equipment->AssistChipItemNo = detail.assistChipItemNo;
  equipment->AssistChildChipItemNo = detail.assistChildChipItemNo;
  equipment->AssistWeaponItemNo = detail.assistWeaponItemNo;
  for (const MySetPalette& favourite : detail.mySetPalette) {
    // A favourite is converted like a full set, of which only the first palette counts. That one
    // is there even if the favourite's list is empty. Palette and name are added together, so that
    // one index serves both lists.
    equipment->mySetPalettes.push_back(SetupParameterPalettes(favourite.palette, *inventory).front());
    equipment->mySetNames.push_back(favourite.paletteName);
  }
  return equipment;
}

Equipment::Palettes PlayerInformation::SetupParameterPalettes(const std::vector<Palette>& received,
                                                              const Parameter::Item::Inventory& inventory) {
  // Taken from a new Equipment for its slots: six chips and three units in each palette, which
  // SetupPalette relies on.
  auto palettes = Equipment().Palette;
  for (std::size_t i = 0; i < std::min(palettes.size(), received.size()); ++i)
    SetupPalette(palettes[i], received[i], inventory);
  return palettes;
}

CostDownAbility PlayerInformation::SetupCostDownAbility(const Parameter::Item::Weapon::BaseData* weapon) {
  using namespace Contents::Regulation::Database;
  if (!weapon) return {};
  auto row = GetInformation_ChipCostDownItem(weapon->Kind, weapon->Type, weapon->Sub, weapon->Index);
  if (!row) return {};
  const auto& state = weapon->Dynamic;
  // An attribute with the value 0 doesn't count: a fire weapon whose value is 0 gives None here.
  return {.CostDownNum = GetDownCost_ChipCostDownParam(state.Grind, row->CostDownLv),
          .Attribute = state.AttributeValue != 0 ? state.Attribute : Definition::MagicAttribute::None};
}

Ref<Equipment> PlayerEventBattleInformation::SetupParameterEquipment(
    const Parameter::Quest::EventBattleCharaInfo& character) {
  auto equipment = New<Equipment>();
  equipment->Inventory = ItemSerializer::Inventory::SetupParameter(character);
  const auto& inventory = *equipment->Inventory;
  EquipmentPalette& palette = equipment->Palette.front();
  palette.Weapon = Holding(inventory, character.weapon);
  // At most five chips are taken, so the sixth slot stays empty.
  for (std::size_t i = 0; i < std::min<std::size_t>(character.chips.size(), 5); ++i)
    palette.Chip[i] = Holding(inventory, character.chips[i]);
  palette.Unit = {Holding(inventory, character.rear), Holding(inventory, character.arm),
                  Holding(inventory, character.leg)};
  palette.CostDownAbility = CostDownOf(palette, inventory);
  // One of them is worn, not both.
  if (!character.partsBody) equipment->PartsBody = Holding(inventory, character.costume);
  // With neither of them this finds nothing to hold, and the slot stays empty.
  if (!character.costume) equipment->PartsBody = Holding(inventory, character.partsBody);
  equipment->PartsArm = Holding(inventory, character.partsArm);
  equipment->PartsLeg = Holding(inventory, character.partsLeg);
  return equipment;
}

}  // namespace PlayerSerializer

Ref<Equipment> FriendGuestSerializer::FriendGuestInformation::SetupParameterEquipment(
    CharaBasicInfo& character, const Ref<FriendItemCommon>& weapon, const Ref<FriendItemCommon>& chip,
    std::vector<FriendItemCommon>& childChips) {
  // The numbers are written before the inventory is made, because the slots below are looked up by
  // them. A weapon or chip without a master number gets none.
  if (weapon && weapon->masterno > 0) weapon->itemno = friendWeapon;
  if (chip && chip->masterno > 0) chip->itemno = friendChip;
  // Three child chips get 1005, 1006 and 1007. The count is open upwards, so friendChildChip has
  // to stay the highest of the fixed numbers.
  for (int64_t number = friendChildChip; FriendItemCommon & childChip : childChips) childChip.itemno = number++;

  auto equipment = New<Equipment>();
  equipment->Inventory = ItemSerializer::Inventory::SetupParameter(character, weapon, chip, childChips);
  const auto& inventory = *equipment->Inventory;
  EquipmentPalette& palette = equipment->Palette.front();
  palette.Weapon = Holding(inventory, friendWeapon);
  palette.Chip.front() = Holding(inventory, friendChip);
  // Null when no chip was lent, or when the item with that number is not a chip.
  if (const auto lent = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(inventory.Item.Find(friendChip)))
    ItemSerializer::Chip::BaseData::UpdateAbilityInfo(*lent);  // as it has been raised
  for (auto& childChip : childChips) {
    auto& child = palette.ChildrenChip.emplace_back();
    // The number just given above, so it agrees with the inventory's. Parent and child slot keep
    // their defaults.
    child.ItemNO = childChip.itemno;
    child.Enable = true;
  }
  const int costume = character.selecttype_mainparts;
  const bool isCostumeNone =
      costume == CharaBasicInfo::ASSIGN_DEFAULT_COS_MALE || costume == CharaBasicInfo::ASSIGN_DEFAULT_COS_FEMALE;
  // The default costumes stand for wearing none. The slot then keeps its number but is disabled,
  // and unlike the arm and leg it is not looked up in the inventory.
  equipment->PartsBody = {.Enable = !isCostumeNone, .ItemNO = friendBody};
  equipment->PartsArm = Holding(inventory, friendArm);
  equipment->PartsLeg = Holding(inventory, friendLeg);
  return equipment;
}
