/*
 * Answers what the player and the companion own, what sits in which slot and what may be equipped.
 * The class reaches its data through Global::player and Global::friend_, so its const methods can
 * still change the inventory. A slot lookup has two steps: the palette yields a slot, then the
 * slot's ItemNO is looked up in the inventory of the same Equipment. The helpers in the unnamed
 * namespace do this for both sides, and an empty slot or an item of another type comes out as
 * null.
 */
#include "state/global_item.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/sort.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "model/item/addon.hpp"
#include "model/item/costume.hpp"
#include "model/item/stack.hpp"
#include "state/global_account.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using Definition::WeaponType;
using Definition::Item::ItemID;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Parameter::Item::CommonData;
using Parameter::Player::Equipment;
using Slot = Parameter::Item::Equipment;
using Tarvex::Common::O::Character::CharaBasicInfo;
using ChipData = Parameter::Item::Chip::BaseData;
using WeaponData = Parameter::Item::Weapon::BaseData;

namespace {

// Fetched anew on each call, because the Equipment object can be replaced, as
// GlobalFriend::Initialize does for the companion. Don't keep the reference across such a reset.
const Equipment& Player() { return *Global::player->Equipment; }
const Equipment& Friend() { return *Global::friend_->Equipment; }

template <class Place>
const Slot& SlotAt(const std::vector<Slot>& slots, Place place) {
  // Static, so that the reference returned for a place outside the list stays valid after the
  // call. Callers can then treat a missing slot like a default one.
  static const Slot none;
  return place >= Place::Min && static_cast<std::size_t>(place) < slots.size() ? slots[static_cast<std::size_t>(place)]
                                                                               : none;
}

template <class T = CommonData>
Ref<T> ItemIn(const Equipment& equipment, const Slot& slot) {
  // Slot and inventory must belong to the same Equipment, since the slot holds only a number. The
  // cast also yields null when the item is not a T, so callers need just one null check.
  return slot.Enable ? std::dynamic_pointer_cast<T>(equipment.Inventory->Item.Find(slot.ItemNO)) : nullptr;
}
Ref<WeaponData> WeaponIn(const Equipment& equipment, int palette) {
  return ItemIn<WeaponData>(equipment, equipment.PaletteAt(palette).Weapon);
}
Ref<ChipData> ChipIn(const Equipment& equipment, int palette, GlobalItem::ChipSlot slot) {
  return ItemIn<ChipData>(equipment, SlotAt(equipment.PaletteAt(palette).Chip, slot));
}

// The number alone is not enough: a slot that is not enabled counts as empty whatever ItemNO it
// still carries.
bool Holds(const Slot& slot, int64_t itemNO) { return slot.Enable && slot.ItemNO == itemNO; }
bool Holds(const std::vector<Slot>& slots, int64_t itemNO) {
  return std::any_of(slots.begin(), slots.end(), [=](auto& slot) { return Holds(slot, itemNO); });
}
std::vector<Slot> WornParts() { return {Player().PartsBody, Player().PartsArm, Player().PartsLeg}; }
template <class Test>
bool InAnyPalette(Test test) {
  for (int palette = 0; palette < std::ssize(Player().Palette); ++palette)
    if (test(palette)) return true;
  return false;
}

template <class T>
const Parameter::Item::EquipInformation* EquipInformationOf(const CommonData& item) {
  // The result points into the item itself, so it must not outlive the item.
  auto* worn = dynamic_cast<const T*>(&item);
  return worn ? &worn->EquipInformation : nullptr;
}
// Who may wear the item; none for what is not worn.
const Parameter::Item::EquipInformation* EquipInformationOf(const CommonData& item) {
  switch (item.Kind) {
    case KindID::Weapon: return EquipInformationOf<WeaponData>(item);
    case KindID::Costume: return EquipInformationOf<Parameter::Item::Costume::BaseData>(item);
    case KindID::Addon: return EquipInformationOf<Parameter::Item::Addon::BaseData>(item);
    case KindID::Parts: return EquipInformationOf<Parameter::Item::Parts::BaseData>(item);
    default: return nullptr;
  }
}

template <class Test>
std::vector<Ref<ChipData>> Chips(Test test) {
  std::vector<Ref<ChipData>> chips;
  for (auto& [itemNO, item] : Player().Inventory->Item)
    if (item->Kind == KindID::Chip)
      if (auto chip = std::dynamic_pointer_cast<ChipData>(item); chip && test(*chip)) chips.push_back(std::move(chip));
  return chips;
}

// Takes in what lies beyond the capacity, as far as there is room. Answers how many of these items there are.
int UpdateOverFlow(bool isChip, int capacity) {
  std::vector<CommonData*> beyond;
  int within = 0;
  for (auto& [itemNO, item] : Player().Inventory->Item) {
    if ((item->ItemID == ItemID::Chip) != isChip) continue;
    // Material chips neither use up the capacity nor have their overflow flag touched here.
    if (auto* chip = dynamic_cast<ChipData*>(item.get()); chip && chip->IsMaterialChip())
      continue;  // has its own limit
    if (item->IsPackOverFlow)
      beyond.push_back(item.get());
    else
      ++within;
  }
  // The lowest item numbers come first, so the items that get the free room don't depend on the
  // order of the map.
  Sort(beyond, [](auto* a, auto* b) { return Compare(a->ItemNO, b->ItemNO); });
  // With capacity 50, 48 items within and 5 beyond, room is 2: the two lowest numbers lose their
  // flag and the answer is 53. The lower bound of 0 matters because a negative difference would
  // become a huge unsigned number.
  const auto room = static_cast<std::size_t>(std::max(capacity - within, 0));
  for (std::size_t i = 0; i < std::min(room, beyond.size()); ++i) beyond[i]->IsPackOverFlow = false;
  // Includes the items still beyond the capacity, which is how the callers can tell that there is
  // an overflow.
  return within + static_cast<int>(beyond.size());
}

}  // namespace

const Parameter::Item::ItemMap& GlobalItem::Items() { return Player().Inventory->Item; }

GlobalItem::CommonDataRef GlobalItem::Item(int64_t itemNO) const {
  // Numbers start at 1, so callers that use 0 for "no item" have to sort that out before they ask.
  SystemError::IsCheck(itemNO > 0, SystemErrorCode::CODE_0159, "Item:_itemNO = " + ToText(itemNO), true);
  return Items().Find(itemNO);
}

GlobalItem::CommonDataRef GlobalItem::GetItemByMasterNo(const Parameter::Item::MasterNO& masterNO) const {
  // The search covers only kind and index, so type and sub still have to be compared. The first
  // full match wins.
  for (auto& item : Items().Find(masterNO.Kind, masterNO.Index))
    if (item->Type == masterNO.Type && item->Sub == masterNO.Sub) return item;
  return nullptr;
}
bool GlobalItem::IsNewItem(int64_t itemNO) const { return Global::player->NewItemNO.contains(itemNO); }

std::vector<GlobalItem::ChipRef> GlobalItem::GetChip(TypeID type) const {
  return Chips([=](auto& chip) { return chip.Type == type; });
}
std::vector<GlobalItem::ChipRef> GlobalItem::GetRegularChip() const {
  return Chips([](auto& chip) { return !chip.IsMaterialChip(); });
}
std::vector<GlobalItem::ChipRef> GlobalItem::GetMaterialChip() const {
  // An entry whose Num has dropped to 0 can remain in the inventory; it is not listed.
  return Chips([](auto& chip) { return chip.IsMaterialChip() && chip.Dynamic.Num > 0; });
}

int GlobalItem::ItemMax() const { return Player().Inventory->ItemMax; }
int GlobalItem::ChipMax() const { return Player().Inventory->ChipMax; }
int GlobalItem::GetItemCount() const {
  return static_cast<int>(std::count_if(Items().begin(), Items().end(), [this](auto& entry) {
    // Chips have a capacity of their own, so they are left out here.
    return entry.second->Kind != KindID::Chip && !IsIgnoreCount(*entry.second);
  }));
}
int GlobalItem::GetRegularChipCount() const { return static_cast<int>(GetRegularChip().size()); }
bool GlobalItem::IsIgnoreCount(const CommonData& item) const {  // whether or not the content knows the clothes
  // Body, arm and leg parts being worn take no room in the count, unless IsAccountVeltraneID holds
  // for the account.
  return !Global::system->IsAccountVeltraneID() && Holds(WornParts(), item.ItemNO);
}

int GlobalItem::GetMaterialChipItemCount(uint16_t index) const {
  int count = 0;
  for (auto& item : Items().Find(KindID::Chip, index))
    if (auto chip = std::dynamic_pointer_cast<ChipData>(item); chip && chip->IsMaterialChip())
      count = chip->Dynamic.Num;
  return count;
}
int GlobalItem::GetMaterialChipStackMax() const {
  // The bonus counts only while premium is running. With a depot size of 500 and a bonus of 100
  // the limit is 600, and it falls back to 500 afterwards. Expanding the depot raises it too.
  const int bonus = Global::account->Account->IsPremiumInTime() ? Player().Inventory->MaterialChipMaxBonus : 0;
  return Global::chipDepot->maxDepotNum + bonus;
}

void GlobalItem::UpdateItemPackOverFlow() const {
  auto& inventory = *Player().Inventory;
  // This must run before the flags are set, as it also takes in items that now fit. At exactly
  // ItemMax both flags are false: nothing overflows, but nothing more can be added.
  const int count = UpdateOverFlow(false, inventory.ItemMax);
  inventory.IsItemAddable = count < inventory.ItemMax;
  inventory.IsItemOverFlow = count > inventory.ItemMax;
}
void GlobalItem::UpdateChipPackOverFlow() const {
  auto& inventory = *Player().Inventory;
  inventory.IsChipOverFlow = UpdateOverFlow(true, inventory.ChipMax) > inventory.ChipMax;
}

GlobalItem::WeaponRef GlobalItem::Weapon(int palette) const { return WeaponIn(Player(), palette); }
GlobalItem::ChipRef GlobalItem::Chip(int palette, ChipSlot slot) const { return ChipIn(Player(), palette, slot); }
GlobalItem::CommonDataRef GlobalItem::GetAddonData(int palette, UnitSlot slot) const {
  return ItemIn(Player(), SlotAt(Player().PaletteAt(palette).Unit, slot));
}
GlobalItem::WeaponRef GlobalItem::FriendWeapon(int palette) const { return WeaponIn(Friend(), palette); }
GlobalItem::ChipRef GlobalItem::FriendChip(int palette, ChipSlot slot) const { return ChipIn(Friend(), palette, slot); }

std::vector<GlobalItem::ChipRef> GlobalItem::GetChildChipList(int palette, ChipSlot parent) const {
  std::vector<ChipRef> chips;
  // Child chips count only under a parent, so an empty parent slot gives an empty list even if
  // ChildrenChip still has entries for it.
  if (!Chip(palette, parent)) return chips;
  // ChildrenChip is one flat list for the palette; each entry names its own palette and parent
  // slot, and both have to match.
  for (auto& child : Player().PaletteAt(palette).ChildrenChip)
    if (child.paletteNo == palette && child.ParentSlotNo == static_cast<int>(parent))
      if (auto chip = ItemIn<ChipData>(Player(), child)) chips.push_back(std::move(chip));
  return chips;
}
std::vector<GlobalItem::ChipRef> GlobalItem::GetSupportUserChildChipList() const {
  std::vector<ChipRef> chips;
  // For the companion only the palette in use and the children of parent slot 0 matter, and again
  // only while Slot1 holds a chip.
  const int palette = Friend().PaletteIndex;
  if (!FriendChip(palette, ChipSlot::Slot1)) return chips;
  for (auto& child : Friend().PaletteAt(palette).ChildrenChip)
    if (child.ParentSlotNo == 0)
      if (auto chip = ItemIn<ChipData>(Friend(), child)) chips.push_back(std::move(chip));
  return chips;
}
std::array<GlobalItem::ChipRef, 5> GlobalItem::GetEquipmentParentChipList(int palette) const {
  // -1 stands for the palette in use.
  if (palette == -1) palette = Player().PaletteIndex;
  std::array<ChipRef, 5> chips;
  // The position in the array is the slot, so empty slots stay as null instead of being closed up.
  for (std::size_t i = 0; i < chips.size(); ++i) chips[i] = Chip(palette, static_cast<ChipSlot>(i));
  return chips;
}
WeaponType GlobalItem::GetEquipWeaponType(bool isFriend) const {
  const Equipment& equipment = isFriend ? Friend() : Player();
  auto weapon = WeaponIn(equipment, equipment.PaletteIndex);
  // None means either an empty weapon slot or a weapon that the inventory doesn't have;
  // CheckEquipableChip tells the two apart.
  return weapon ? weapon->Static.WeaponType : WeaponType::None;
}

bool GlobalItem::IsEquipWeaponCheck(int palette, int64_t itemNO) const {
  return Holds(Player().PaletteAt(palette).Weapon, itemNO);
}
bool GlobalItem::IsEquipWeaponCheck(int64_t itemNO) const {
  return InAnyPalette([&](int palette) { return IsEquipWeaponCheck(palette, itemNO); });
}
bool GlobalItem::IsEquipChipCheck(int palette, int64_t itemNO, ChipSlot slot) const {
  return Holds(SlotAt(Player().PaletteAt(palette).Chip, slot), itemNO);
}
bool GlobalItem::IsEquipChipCheck(int palette, int64_t itemNO) const {
  return Holds(Player().PaletteAt(palette).Chip, itemNO);
}
bool GlobalItem::IsEquipChipCheck(int64_t itemNO) const {
  return InAnyPalette([&](int palette) { return IsEquipChipCheck(palette, itemNO); });
}
bool GlobalItem::IsEquipChildChipCheck(int palette, int64_t itemNO) const {
  auto& children = Player().PaletteAt(palette).ChildrenChip;
  // Unlike Holds, this doesn't look at Enable. The test for a positive number keeps a query for 0
  // from matching an entry without an item.
  return itemNO > 0 && std::any_of(children.begin(), children.end(), [=](auto& slot) { return slot.ItemNO == itemNO; });
}
bool GlobalItem::IsEquipChildChipCheck(int64_t itemNO) const {
  return InAnyPalette([&](int palette) { return IsEquipChildChipCheck(palette, itemNO); });
}
bool GlobalItem::IsEquipUnitCheck(int palette, int64_t itemNO) const {
  return Holds(Player().PaletteAt(palette).Unit, itemNO);
}
bool GlobalItem::IsEquipUnitCheck(int64_t itemNO) const {
  return InAnyPalette([&](int palette) { return IsEquipUnitCheck(palette, itemNO); });
}
bool GlobalItem::IsEquipCheck(int64_t itemNO) const {
  // Covers weapons and units in all palettes plus the worn parts. Chips are not included; they
  // have their own checks.
  return IsEquipWeaponCheck(itemNO) || IsEquipUnitCheck(itemNO) || Holds(WornParts(), itemNO);
}
bool GlobalItem::IsAssistChip(int64_t itemNO) const {
  // 0 means that no assist chip is set, so it must not match an unset field.
  return itemNO != 0 && (itemNO == Player().AssistChipItemNo || itemNO == Player().AssistChildChipItemNo);
}
bool GlobalItem::IsAssistWeapon(int64_t itemNO) const { return itemNO != 0 && itemNO == Player().AssistWeaponItemNo; }

bool GlobalItem::CheckEquipable(const Parameter::Item::EquipInformation& info) const {
  const auto& avatar = Global::player->Avatar;
  const bool isGender = (avatar.Gender == Definition::Gender::Male && info.IsMale) ||
                        (avatar.Gender == Definition::Gender::Female && info.IsFemale);
  const auto race = static_cast<std::size_t>(avatar.Race);
  // Gender and race must both be allowed. A race beyond the end of the list is refused rather than
  // read out of bounds.
  return isGender && race < info.EquipableRace.size() && info.EquipableRace[race];
}
bool GlobalItem::CheckAppropriateClassWeapon(const Parameter::Item::EquipInformation& info) const {
  const auto vessaClass = static_cast<std::size_t>(Global::player->Avatar.VessaClass);
  // Class is judged apart from CheckEquipable, and IsBanCheck doesn't ask for it.
  return vessaClass < info.EquipableClass.size() && info.EquipableClass[vessaClass];
}

bool GlobalItem::CheckEquipableChip(WeaponType weaponType, const ChipData& chip) {
  // Being unarmed has its own flag and is not looked up in LimitWeapon.
  if (weaponType == WeaponType::None) return chip.Dynamic.LimitWeaponUnarmed;
  const auto type = static_cast<std::size_t>(weaponType);
  return type < chip.Dynamic.LimitWeapon.size() && chip.Dynamic.LimitWeapon[type];
}
bool GlobalItem::CheckEquipableChip(const ChipData& chip, bool isFriend) const {
  const Equipment& equipment = isFriend ? Friend() : Player();
  const bool isArmed = equipment.PaletteAt(equipment.PaletteIndex).Weapon.Enable;
  const WeaponType type = GetEquipWeaponType(isFriend);
  // An enabled weapon slot whose weapon can't be found also gives None. Without the first test
  // such a palette would pass for unarmed, and chips for bare hands would be accepted.
  return (!isArmed || type != WeaponType::None) && CheckEquipableChip(type, chip);
}
std::vector<WeaponType> GlobalItem::GetEquipableWeaponTypeList(const ChipData& chip) {
  const auto& weapons = chip.Dynamic.LimitWeapon;
  const auto first = std::find(weapons.begin(), weapons.end(), true);
  if (first == weapons.end()) return {};
  return {static_cast<WeaponType>(first - weapons.begin())};
}
bool GlobalItem::CheckEquipableAssistChip(const ChipData& chip, int64_t weaponItemNO) const {
  // Here 0 means without a weapon. A number that doesn't lead to a weapon is refused instead of
  // being treated as unarmed.
  if (weaponItemNO == 0) return CheckEquipableChip(WeaponType::None, chip);
  auto weapon = std::dynamic_pointer_cast<WeaponData>(Items().Find(weaponItemNO));
  return weapon && CheckEquipableChip(weapon->Static.WeaponType, chip);
}

GlobalItem::BanReason GlobalItem::IsBanCheck(int64_t itemNO) const {
  auto item = Item(itemNO);
  // The order of the tests decides which reason is given when several apply: an item beyond the
  // capacity is reported as such even if the character could not wear it either.
  if (item && item->IsPackOverFlow) return BanReason::PackOverFlow;
  auto* info = item ? EquipInformationOf(*item) : nullptr;
  // Unknown items and kinds that are not worn, such as chips, end here without a ban; the tests
  // below rely on item and info being present.
  if (!info) return BanReason::None;
  if (!CheckEquipable(*info)) return BanReason::Character;
  const int palette = Player().PaletteIndex;
  // Only the palette in use counts for weapons and units, so a weapon that sits in palette 2 can
  // still be equipped while palette 1 is in use.
  if (IsEquipWeaponCheck(palette, itemNO) || IsEquipUnitCheck(palette, itemNO) || Holds(WornParts(), itemNO))
    return BanReason::AlreadyEquipped;
  if (item->Kind == KindID::Weapon && item->Type == TypeID::WeaponTact) return BanReason::Tact;
  const bool isOuter = item->Kind == KindID::Costume && (item->Type == TypeID::Outer1 || item->Type == TypeID::Outer2);
  // Outer wear depends on the basewear being worn: it is banned unless that basewear's number
  // passes IsLayerAssign.
  const bool takesOuter = CharaBasicInfo::IsLayerAssign(Global::player->Avatar.BasewearAssign);
  return isOuter && !takesOuter ? BanReason::Basewear : BanReason::None;
}

void GlobalItem::CheckMagGiveItemCount(int64_t itemNO, int count) const {
  // Replaces the count rather than adding to it, directly in the shared inventory item. Items that
  // are not stacks are left alone, and the count has to fit into 16 signed bits.
  if (auto stack = std::dynamic_pointer_cast<Parameter::Item::Stack::BaseData>(Item(itemNO)))
    stack->Dynamic.Count = static_cast<int16_t>(count);
}
