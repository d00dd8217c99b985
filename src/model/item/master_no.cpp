/*
 * Splits an item's packed number into its four parts, joins them again, and judges items by those
 * parts alone. Kind picks the list category, and for stacks the type refines it. The index tells
 * items of the later game apart, and the checks for use in this game and for the icon mark build
 * on that. IsLook and IsSharedPass are shared by these checks, so a change in either moves several
 * answers at once. Nothing here keeps state or looks up the content database.
 */
#include "model/item/master_no.hpp"

#include <algorithm>
#include <array>
#include <initializer_list>

using Definition::Item::ItemID;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {

// Both ends belong to the range.
struct TypeRange {
  TypeID first, last;
};
// Compares the numeric values of the types, so a type added to the enum between two ends joins
// that range without any change here.
bool IsIn(std::initializer_list<TypeRange> ranges, TypeID type) {
  return std::any_of(ranges.begin(), ranges.end(),
                     [=](auto range) { return range.first <= type && type <= range.last; });
}

// Stacks: the tickets and the wear by which characters get a look.
bool IsLook(TypeID type) {
  using enum TypeID;
  // A single type is written as a range whose two ends are the same.
  return IsIn({{StackAccessoryTicket, StackAccessoryTicket},
               {StackHairTicket, StackStickerTicket},
               {StackMakeTicket, StackBodyPaintTicket},
               {BaseWearMale, InnerWearFemale},
               {StackFacePattern, StackFacePattern},
               {StackEarTicket, StackHornTicket},
               {StackOuterWearM, StackLegPartsF}},
              type);
}

// Passes of the later game that this one knows as well.
bool IsSharedPass(uint16_t index) { return index == 10054 || index == 10068; }

// The named cases win over the ranges tested after the switch. An unrecognised type still gets
// StackOther rather than None, and IsDefined relies on that when it asks about stacks with a type
// of zero.
ItemID CategoryOfStack(TypeID type) {
  switch (type) {
    case TypeID::StackRecovery: return ItemID::StackRecovery;
    case TypeID::StackBoost: return ItemID::StackBoost;
    case TypeID::StackRoomGoods: return ItemID::StackRoomGoods;
    case TypeID::StackTool: return ItemID::StackTool;
    case TypeID::StackMagPB: return ItemID::StackMagPB;
    case TypeID::StackMagAA: return ItemID::StackMagAA;
    case TypeID::StackMagTA: return ItemID::StackMagTA;
    case TypeID::StackMagHT: return ItemID::StackMagHT;
    case TypeID::StackMagCL: return ItemID::StackMagCL;
    case TypeID::StackMagFD: return ItemID::StackMagFD;
    case TypeID::StackMusicDisk: return ItemID::StackMusicDisc;
    case TypeID::StackTicket: return ItemID::StackTicket;
    case TypeID::StackPass: return ItemID::StackPass;
    case TypeID::StackAddMagSupport: return ItemID::StackAddMagSupport;
    case TypeID::StackVoiceTicket:
    case TypeID::StackLobbyAction: return ItemID::StackCharaMake;
    default: break;
  }
  if (IsIn({{TypeID::Parfait, TypeID::IceBlock}}, type)) return ItemID::PetCandy;
  return IsLook(type) ? ItemID::StackCharaMake : ItemID::StackOther;
}

}  // namespace

namespace ItemSerializer {

Parameter::Item::MasterNO MasterNO::LongToMasterNO(int64_t masterNO) {
  // The cast keeps the low 16 bits of the shifted number, which also cuts off the sign bits that a
  // negative number drags in. 0x0005000000020001 gives kind 1, type 2, sub 0 and index 5.
  auto part = [=](int number) { return static_cast<uint16_t>(masterNO >> 16 * number); };
  return {static_cast<KindID>(part(0)), static_cast<TypeID>(part(1)), static_cast<Definition::Item::SubID>(part(2)),
          part(3)};
}

// The inverse of LongToMasterNO. The parts do not overlap as long as each fits in 16 bits, so
// adding them is the same as joining their bits. An index from 32768 up reaches the sign bit and
// makes the number negative, as SpecialIndex does; reading it back still gives the same index.
int64_t MasterNO::MasterNOToLong(const Parameter::Item::MasterNO& masterNO) {
  return static_cast<int64_t>(masterNO.Kind) + (static_cast<int64_t>(masterNO.Type) << 16) +
         (static_cast<int64_t>(masterNO.Sub) << 32) + (static_cast<int64_t>(masterNO.Index) << 48);
}

ItemID Inventory::CalcItemId(const Parameter::Item::MasterNO& masterNO) {
  switch (masterNO.Kind) {
    case KindID::Weapon: return ItemID::Weapon;
    case KindID::Costume: return ItemID::Costume;
    case KindID::Stack: return CategoryOfStack(masterNO.Type);
    case KindID::Addon: return ItemID::Addon;
    case KindID::Parts: return ItemID::Parts;
    case KindID::CraftItem: return ItemID::CraftItem;
    case KindID::Disc: return ItemID::Disc;
    case KindID::WeaponCamouflage: return ItemID::WeaponCamouflage;
    case KindID::PetEgg: return ItemID::PetEgg;
    case KindID::LimitQuestKey: return ItemID::LimitQuestKey;
    case KindID::Gadget: return ItemID::Gadget;
    case KindID::Chip: return ItemID::Chip;
    default: return ItemID::None;
  }
}

bool CommonData::IsDefined(KindID kind) {
  // Charges and Corran are known kinds without a list category, so they must be named here. For
  // the others, having a category is what makes a kind known.
  return kind == KindID::Charges || kind == KindID::Corran || Inventory::CalcItemId({.Kind = kind}) != ItemID::None;
}

// Chips and charges are exempt whatever their index. SpecialIndex lies above the limit and has to
// be excluded by itself: a weapon with index 12000 is a reboot item, one with 9999 or 65534 is
// not.
bool CommonData::IsRebootItem(const Parameter::Item::MasterNO& masterNO) {
  return masterNO.Kind != KindID::Chip && masterNO.Kind != KindID::Charges && masterNO.Index >= 10000 &&
         masterNO.Index != SpecialIndex;
}

bool CommonData::IsClassicAvailableItem(const Parameter::Item::MasterNO& masterNO) {
  using enum TypeID;
  const auto& [kind, type, sub, index] = masterNO;
  // Everything below concerns reboot items alone; the rest are usable at once.
  if (!IsRebootItem(masterNO)) return true;
  if (kind == KindID::Costume) return type == Costume1 || type == Costume2;
  if (kind != KindID::Stack) return false;
  // Passes are settled here by sub and index: 10054 without a sub is usable, 10055 is not.
  if (type == StackPass) return sub == Definition::Item::SubID::None && IsSharedPass(index);
  return IsLook(type) || IsIn({{StackMagHT, StackMagHT},
                               {StackVoiceTicket, StackMusicDisk},
                               {StackLobbyAction, StackLobbyAction},
                               {StackStamp, StackStamp},
                               {StackMotionChange, StackMotionChange}},
                              type);
}

bool CommonData::IsRequireVisibleNIcon(const Parameter::Item::MasterNO& masterNO, int modelID) {
  using enum TypeID;
  // Lobby actions of the later game that have an index of this one.
  static constexpr std::array lobbyActions = {706, 707, 709, 711, 713, 714, 715, 716, 718, 719, 720,
                                              723, 724, 725, 727, 728, 729, 730, 733, 736, 744};
  // The names bind by position, so they must follow the order of the members of MasterNO.
  const auto& [kind, type, sub, index] = masterNO;
  // Worn things are judged by their model, passes and lobby actions by their index. The index
  // window ends at 19999.
  const bool hasLaterModel = modelID >= 100000, hasLaterIndex = index >= 10000 && index < 20000;
  if (kind == KindID::Costume) return hasLaterModel && IsIn({{Costume1, Outer2}}, type);
  if (kind == KindID::Parts) return hasLaterModel && IsIn({{PartsBody1, PartsLeg2}}, type);
  if (kind != KindID::Stack) return false;
  // Shared passes belong to both games and stay unmarked: 10068 has no mark, 10069 has one.
  if (type == StackPass) return hasLaterIndex && !IsSharedPass(index);
  if (type == StackLobbyAction)
    return hasLaterIndex || std::find(lobbyActions.begin(), lobbyActions.end(), index) != lobbyActions.end();
  return hasLaterModel && IsLook(type);
}

}  // namespace ItemSerializer
