/*
 * Checks and stores what a player puts on: palettes, favourite palettes, worn parts, and the chip
 * and weapon lent as assist. Requests bring item numbers in named fields, and for all but the
 * favourites HasAll first looks for them in the pack. A palette change is built on a copy of the
 * details, passed through Judge palette by palette, and copied back if none is refused.
 * FitPalettes uses the same Judge on stored palettes and takes chips off them.
 */
#include "model/player/equipment.hpp"

#include <algorithm>
#include <set>

#include "base/format.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "definitions/chip_setting.hpp"
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/survival.hpp"
#include "net/result_id.hpp"
#include "stand_in/stand_in.hpp"
#include "state/child_chip_rules.hpp"
#include "state/global_item.hpp"
#include "ui/lists/chip_palette_parameter.hpp"

using namespace Tarvex::Common::O::Character;
using namespace Tarvex::Common::O::Response;
using namespace Definition::ChipSetting;

namespace {
// Refuses the call when one of the fields that begin so names an item that the player doesn't have.
bool HasAll(StandInCall& call, std::string_view prefix) {
  // A field with another prefix is read as 0, and 0 stands for an empty slot, so neither is looked
  // up. The prefix must match from the first letter: SLOT doesn't catch CHILDSLOT fields, so those
  // need a call of their own.
  for (auto& [name, value] : call.fields) {
    const int64_t item = name.starts_with(prefix) ? call.Number(name) : 0;
    const auto isIt = [item](auto& owned) { return owned.itemno == item; };
    if (item != 0 && std::ranges::none_of(call.account.details.itemsInPack, isIt))
      call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  }
  return call.result == 0;
}

// The numbers in the name of a field: SLOT0_7
std::vector<int> Numbers(std::string_view name, std::string_view prefix) {
  std::vector<int> numbers;
  // For SLOT0_7 the rest is 0_7, which gives {0, 7}. A part that is no number becomes 0 instead of
  // being dropped, so the later ones keep their places.
  for (auto& number : Split(name.substr(prefix.size()), "_")) numbers.push_back(TryParse<int>(number).value_or(0));
  return numbers;
}

uint64_t& SlotOf(Palette& palette, int slot) {
  switch (slot) {
    case CHIP_SLOT_TYPE_RIA: return palette.Unit_RIA;
    case CHIP_SLOT_TYPE_ARM: return palette.Unit_ARM;
    case CHIP_SLOT_TYPE_LEG: return palette.Unit_LEG;
    case CHIP_SLOT_TYPE_WEP: return palette.weapon;
    case CHIP_SLOT_TYPE_CHIP0: return palette.chipslot0;
    case CHIP_SLOT_TYPE_CHIP1: return palette.chipslot1;
    case CHIP_SLOT_TYPE_CHIP2: return palette.chipslot2;
    case CHIP_SLOT_TYPE_CHIP3: return palette.chipslot3;
    default: return palette.chipslot4;
  }
}

// The parent is counted from the first chip slot, so 0 means chipslot0. Its entry is made when its
// first child is set and found again for the next.
void SetChild(Palette& palette, int number, int parent, int child, int64_t item) {
  auto slot = std::ranges::find(palette.childrenChip, parent, &ChildChipSlot::chipSlotNo);
  if (slot == palette.childrenChip.end()) {
    slot = palette.childrenChip.emplace(slot);
    slot->paletteNo = number;
    slot->chipSlotNo = parent;
  }
  // The item is copied from the parent's slot as it is now, so that slot must be filled before its
  // children are set.
  slot->parentItemNo = static_cast<int64_t>(SlotOf(palette, CHIP_SLOT_TYPE_CHIP0 + parent));
  slot->childItemNos.at(static_cast<std::size_t>(child)) = item;
}

// Each item of a palette is there once, its chips fit the weapon and each other, and don't cost too much.
int Judge(const CharaDetailInfo& details, std::size_t number) {
  const auto worn = PlayerSerializer::PlayerInformation::SetupParameterEquipment(details);
  const auto& palette = worn->Palette.at(number);
  const auto& items = worn->Inventory->Item;
  using Chip = Parameter::Item::Chip::BaseData;
  std::set<int64_t> used;
  // An empty slot passes. Otherwise the item must be in the inventory, be of the kind T and not be
  // used yet: the second value of insert is false when the number is already in the set.
  const auto find = [&]<class T>(const Parameter::Item::Equipment& slot, Ref<T>& found) {
    found = std::dynamic_pointer_cast<T>(items.Find(slot.ItemNO));
    return slot.ItemNO == 0 || (found && used.insert(slot.ItemNO).second);
  };
  bool isRight = true;
  Ref<Parameter::Item::Weapon::BaseData> weapon;
  isRight &= find(palette.Weapon, weapon);
  std::array<Ref<Chip>, 5> chips;
  for (std::size_t i = 0; i < chips.size(); ++i) isRight &= find(palette.Chip[i], chips[i]);
  int cost = 0;
  for (auto& chip : chips) {
    if (!chip) continue;
    isRight &= GlobalItem::CheckEquipableChip(weapon ? weapon->Static.WeaponType : Definition::WeaponType::None, *chip);
    // The reduction ends at 0 for each chip: a cost of 3 with a reduction of 5 counts as 0, not
    // -2, so it can't pay for another chip.
    cost += std::max(chip->Spec.Cost - DownCostOf(*chip, palette.CostDownAbility, chips).TotalDownCostCalc(), 0);
  }
  // Child chips share the set of used items with the slots above, so no item can sit in both. They
  // add nothing to the cost.
  for (auto& slot : palette.ChildrenChip) {
    Ref<Chip> child;
    isRight &= find(slot, child);
    if (child)
      isRight &= LobbyUtility::IsChildChipAttachable(chips.at(static_cast<std::size_t>(slot.ParentSlotNo)), *child);
  }
  if (!isRight) return ResultID::FAILED_EQUIPMENT_NOT_EQUIP;
  return cost > details.chipCost ? ResultID::FAILED_EQUIP_CHIP_OVER_COST : 0;
}

void ChangePalettes(StandInCall& call) {
  constexpr std::string_view Slot = "SLOT", Child = "CHILDSLOT";
  constexpr std::size_t Palettes = 6;
  if (!HasAll(call, Slot) || !HasAll(call, Child)) return;
  // The changes go into a copy, so a refused request leaves the account as it was. Slots that no
  // field names keep their items.
  auto details = call.account.details;
  details.palettes.resize(Palettes);
  details.selectPaletteNo = static_cast<uint8_t>(call.Number("SELECTNO"));
  details.assistPaletteNo = static_cast<uint8_t>(call.Number("ASSISTNO"));
  for (auto& [name, value] : call.fields) {
    if (!name.starts_with(Slot)) continue;
    const auto place = Numbers(name, Slot);
    SlotOf(details.palettes.at(static_cast<std::size_t>(place.at(0))), place.at(1)) =
        static_cast<uint64_t>(call.Number(name));
  }
  // This needs a second pass, since SetChild copies the parent's item and a child field could
  // otherwise be read before its parent's slot. The three numbers are the palette, the parent's
  // slot type and the child's place.
  for (auto& [name, value] : call.fields) {
    if (!name.starts_with(Child)) continue;
    const auto place = Numbers(name, Child);
    SetChild(details.palettes.at(static_cast<std::size_t>(place.at(0))), place.at(0),
             place.at(1) - CHIP_SLOT_TYPE_CHIP0, place.at(2), call.Number(name));
  }
  for (std::size_t number = 0; number < Palettes && call.result == 0; ++number) call.result = Judge(details, number);
  if (call.result == 0) call.account.details = details;
}

// A favourite palette comes as 14 items: weapon, units, chips and the first child chip of each.
void TakeFavourites(StandInCall& call) {
  constexpr int Slots[]{CHIP_SLOT_TYPE_WEP,   CHIP_SLOT_TYPE_RIA,   CHIP_SLOT_TYPE_ARM,
                        CHIP_SLOT_TYPE_LEG,   CHIP_SLOT_TYPE_CHIP0, CHIP_SLOT_TYPE_CHIP1,
                        CHIP_SLOT_TYPE_CHIP2, CHIP_SLOT_TYPE_CHIP3, CHIP_SLOT_TYPE_CHIP4};
  auto& favourites = call.account.details.mySetPalette;
  favourites.clear();
  for (int set = 0; call.fields.contains(Format("MYSET{0}_0", set)); ++set) {
    auto& favourite = favourites.emplace_back();
    favourite.paletteNo = set;
    favourite.paletteName = call.fields.at(Format("MYSETNAME[{0}]", set));
    auto& palette = favourite.palette.emplace_back();
    int place = 0;
    // Each call moves on to the next place, so the order of the two loops below must be that of
    // the fields. The slots also come first because SetChild reads the parent's item.
    const auto next = [&] { return call.Number(Format("MYSET{0}_{1}", set, place++)); };
    for (int slot : Slots) SlotOf(palette, slot) = static_cast<uint64_t>(next());
    for (int parent = 0; parent < MAX_SLOT - CHIP_SLOT_TYPE_CHIP0; ++parent) SetChild(palette, 0, parent, 0, next());
  }
}
}  // namespace

// Clears chip slots from the last one down, asking Judge again after each, until the palette
// passes or no chip slot is left. Weapon and units stay, so a palette that fails because of them
// loses its chips and still fails.
bool StandInAccount::FitPalettes() {
  bool isChanged = false;
  for (std::size_t number = 0; number < details.palettes.size(); ++number)
    for (int slot = MAX_SLOT - 1; slot >= CHIP_SLOT_TYPE_CHIP0 && Judge(details, number) != 0; --slot) {
      Palette& palette = details.palettes[number];
      SlotOf(palette, slot) = 0;
      // The children go with their parent, or Judge would go on finding them attached to an empty
      // slot.
      std::erase_if(palette.childrenChip, [=](auto& child) { return child.chipSlotNo == slot - CHIP_SLOT_TYPE_CHIP0; });
      isChanged = true;
    }
  return isChanged;
}

// What the player wears and lends.
void AnswerEquipment(StandIn& server) {
  server.On([](StandInCall& call, ChangeMobilePaletteResponse&) {
    ChangePalettes(call);
    if (call.result == 0) call.account.Pass(3);
  });
  server.On("ChangeCharaMySet", [](StandInCall& call, ReceiveSBattleRankingRewardResponse&) { TakeFavourites(call); });
  server.On([](StandInCall& call, ChangeEquipResponse&) {
    if (!HasAll(call, "ITEMNOPOS")) return;
    auto& worn = call.account.details.equip;
    worn.equip_part3 = static_cast<uint64_t>(call.Number("ITEMNOPOS3"));
    worn.equip_part4 = static_cast<uint64_t>(call.Number("ITEMNOPOS4"));
    worn.equip_part5 = static_cast<uint64_t>(call.Number("ITEMNOPOS5"));
  });
  server.On([](StandInCall& call, AssistChipResponse& reply) {
    auto& details = call.account.details;
    // Without CHIPITEMNO the request just asks for the present choice. The three numbers are
    // stored together or not at all.
    if (call.fields.contains("CHIPITEMNO") && HasAll(call, "CHIPITEMNO") && HasAll(call, "CHILDCHIPITEMNO") &&
        HasAll(call, "WEAPONITEMNO")) {
      details.assistChipItemNo = call.Number("CHIPITEMNO");
      details.assistChildChipItemNo = call.Number("CHILDCHIPITEMNO");
      details.assistWeaponItemNo = call.Number("WEAPONITEMNO");
    }
    reply.chipItemNo = details.assistChipItemNo;
    reply.childChipItemNo = details.assistChildChipItemNo;
    reply.weaponItemNo = details.assistWeaponItemNo;
  });
}
