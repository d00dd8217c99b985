// What the player carries, and the rules by which it comes and goes.
#include "stand_in/pack.hpp"

#include <algorithm>

#include "model/item/chip.hpp"
#include "model/item/equip_information.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/companions.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"

using namespace StandInGoods;
using Definition::Item::KindID;
using Tarvex::Common::O::Item::ChipExParams;
using Tarvex::Common::O::Item::WeaponExParams;
using StackState = Parameter::Item::Stack::Dynamic;
using ChipState = Parameter::Item::Chip::Dynamic;

namespace {
// Reads the item's packed words into a fresh State and returns it by value, so a change reaches
// the item only when it is written back, as SetCount does. The caller must have checked the kind
// first, as nothing here does.
template <class State>
State StateOf(const CharaItemCommon& item) {
  State state;
  ItemSerializer::ReadWords(item, state);
  return state;
}
}  // namespace

Parameter::Item::MasterNO StandInGoods::SortOf(const CharaItemCommon& item) {
  return ItemSerializer::MasterNO::LongToMasterNO(item.masterno);
}
bool StandInGoods::IsChip(const CharaItemCommon& item) { return SortOf(item).Kind == KindID::Chip; }
bool StandInGoods::IsStack(const CharaItemCommon& item) { return SortOf(item).Kind == KindID::Stack; }
// What makes a chip a material is a Num above zero. One set to 0 would count as a regular chip
// from then on, so Take removes an entry that is used up and never writes 0 to it.
bool StandInGoods::IsMaterialChip(const CharaItemCommon& item) {
  return IsChip(item) && StateOf<ChipState>(item).Num > 0;
}
bool StandInGoods::IsRegularChip(const CharaItemCommon& item) { return IsChip(item) && !IsMaterialChip(item); }
bool StandInGoods::IsCompanion(const CharaItemCommon& item) {
  return IsChip(item) && SortOf(item).Type == Definition::Item::TypeID::SpecialVessa;
}
bool StandInGoods::IsClothes(const CharaItemCommon& item) {
  return SortOf(item).Kind == KindID::Costume || SortOf(item).Kind == KindID::Parts;
}

int StandInGoods::CountOf(const CharaItemCommon& item) {
  return IsStack(item) ? StateOf<StackState>(item).Count : IsMaterialChip(item) ? StateOf<ChipState>(item).Num : 1;
}
// Reads the whole state, changes the number alone and writes it all back, so that whatever else
// the words hold survives. A stack's number must fit in 16 signed bits. For goods that are neither
// stacks nor material chips nothing happens.
void StandInGoods::SetCount(CharaItemCommon& item, int count) {
  if (IsStack(item)) {
    auto stack = StateOf<StackState>(item);
    stack.Count = static_cast<int16_t>(count);
    ItemSerializer::WriteWords(stack, item);
  } else if (IsMaterialChip(item)) {
    auto chip = StateOf<ChipState>(item);
    chip.Num = count;
    ItemSerializer::WriteWords(chip, item);
  }
}
// Goods without a stack's extras, or with none at all, fail the cast and count as one to a place.
int StandInGoods::CarryableOf(const CharaItemCommon& item) {
  const auto* stack = dynamic_cast<const Tarvex::Common::O::Item::StackCommonExParams*>(item.exparams.get());
  return stack ? stack->carryable : 1;
}

// The first bit of whatever has a lock, but for stacks, which begin with their number.
static int64_t LockOf(const CharaItemCommon& item) { return int64_t{1} << (IsStack(item) ? 16 : 0); }
bool StandInGoods::IsLocked(const CharaItemCommon& item) { return (item.param0 & LockOf(item)) != 0; }
// Touches a single bit and leaves the rest of param0 alone. A stack of 5 has 5 in its low bits;
// locked, it becomes 5 + 65536 = 65541, and still counts as 5.
void StandInGoods::Lock(CharaItemCommon& item, bool isLocked) {
  item.param0 = isLocked ? item.param0 | LockOf(item) : item.param0 & ~LockOf(item);
}

namespace {
// Gives it what goods of an older version lack.
void Update(CharaItemCommon& item, const CharaItemCommon& now) {
  item.flagjob = now.flagjob;
  // Copies the old extras, lets take change the copy and points the item to it. The cast to a
  // reference throws std::bad_cast if the current goods have extras of another class.
  const auto extras = [&]<class Extras>(const Extras& old, auto take) {  // others may share them
    const auto updated = ::New<Extras>(old);
    take(*updated, dynamic_cast<const Extras&>(*now.exparams));
    item.exparams = Ref<Tarvex::Common::O::Item::CharaItemExParams>(updated);
  };
  if (SortOf(item).Kind == KindID::Costume && item.param1 == 0) {  // its colour
    item.param1 = now.param1;
    item.exparams = now.exparams;
  } else if (const auto* weapon = dynamic_cast<const WeaponExParams*>(item.exparams.get());
             weapon && weapon->maxstrike == 0) {
    // Only the two strike figures are taken over; all else in the weapon's extras stays as the
    // player had it.
    extras(*weapon, [](auto& updated, auto& figures) {
      updated.minstrike = figures.minstrike;
      updated.maxstrike = figures.maxstrike;
    });
  } else if (const auto* chip = dynamic_cast<const ChipExParams*>(item.exparams.get())) {
    extras(*chip, [](auto& updated, auto& content) {  // awakening has raised its level, and it is known
      // Both values must be saved before the next line overwrites everything with the content's
      // figures. A chip raised to a maximum of 30 keeps it where the content says 20, while a
      // higher maximum in the content wins.
      const auto [level, isKnown] = std::pair(updated.maxlevel, updated.chipalreadyhave);
      updated = content;
      updated.maxlevel = std::max(level, content.maxlevel);
      updated.chipalreadyhave = isKnown;
    });
    TellBond(item);
  }
}
}  // namespace

void StandInAccount::UpdateGoods() {
  const auto known = MakeAllGoods();
  for (auto* items : {&details.itemsInPack, &chipDepot, &sharedDepot})
    for (auto& item : *items) {
      // The number is translated before the search, which goes by today's numbers. Goods that are
      // not found there keep their old figures.
      item.masterno = TodaysNumberOf(item.masterno);
      const auto now = std::ranges::find(known, item.masterno, &CharaItemCommon::masterno);
      if (now != known.end()) Update(item, *now);
    }
  // The chips that friends and guests bring get new numbers only; their figures are not updated.
  for (auto* people : {&friends, &guests})
    for (auto& person : *people)
      for (auto& chip : person.childrenChips) chip.masterno = TodaysNumberOf(chip.masterno);
  Dress();
}

bool StandInAccount::MayWear(const CharaItemCommon& clothes) const {
  const auto wearer = ItemSerializer::EquipInformation::SetupParameter(clothes);
  const bool isMan = character.sextype == Tarvex::Common::O::Character::SexType::Male;
  // Both sex and race must be allowed. A race outside the table makes at() throw instead of
  // reading past its end.
  return (isMan ? wearer.IsMale : wearer.IsFemale) &&
         wearer.EquipableRace.at(static_cast<std::size_t>(character.racetype));
}

// One more than the highest number in the pack, in either depot, or last used up. If item 42 was
// the newest and is gone, lastGone still holds 42 and the next is 43, so no number comes back for
// other goods. Nothing is reserved: asked twice without storing an item, it gives the same number.
int64_t StandInAccount::NewItemNumber() const {
  int64_t last = lastGone;
  for (auto* items : {&details.itemsInPack, &chipDepot, &sharedDepot})
    for (auto& item : *items) last = std::max(last, item.itemno);
  return last + 1;
}

bool StandInAccount::IsInUse(int64_t item) const {
  const auto isIt = [=](auto number) { return static_cast<int64_t>(number) == item; };
  const auto isIn = [=](const auto& slots) { return std::ranges::any_of(slots, isIt); };
  const auto& worn = details.equip;
  // The casts bring all six to one type, without which the array's type could not be deduced.
  const std::array others{static_cast<int64_t>(worn.equip_part3), static_cast<int64_t>(worn.equip_part4),
                          static_cast<int64_t>(worn.equip_part5), details.assistChipItemNo,
                          details.assistChildChipItemNo,          details.assistWeaponItemNo};
  return isIn(others) || std::ranges::any_of(details.palettes, [&](auto& palette) {
           const std::array equipment{palette.weapon, palette.Unit_RIA, palette.Unit_ARM, palette.Unit_LEG};
           return isIn(equipment) || isIn(palette.slots()) ||
                  std::ranges::any_of(palette.childrenChip, [&](auto& slot) { return isIn(slot.childItemNos); });
         });
}

// The pack is one list but has two limits, one for regular chips and one for everything that is
// not a chip. Material chips count towards neither.
static int64_t PlacesTaken(const StandInAccount& account, bool isChips) {
  return std::ranges::count_if(account.details.itemsInPack, [&](auto& item) {
    if (isChips || IsChip(item)) return isChips && IsRegularChip(item);
    // With the maker, clothes that are being worn take no place; other accounts pay a place for
    // each piece.
    return !account.isWithMaker || !IsClothes(item) || !account.IsInUse(item.itemno);
  });
}
// A pack that is exactly full is not over: 50 of 50 passes here, although HasRoomFor would refuse
// another entry.
bool StandInAccount::IsPackOver(bool isChips) const {
  return PlacesTaken(*this, isChips) > (isChips ? details.chipPackMax : details.packMax);
}

// Looks at the first entry only. That is the total for goods which Give merges into one entry; for
// goods that lie singly it is 1, however many there are.
int StandInAccount::CountHeld(int64_t masterNo) const {
  const auto& pack = details.itemsInPack;
  const auto held = std::ranges::find(pack, masterNo, &CharaItemCommon::masterno);
  return held == pack.end() ? 0 : CountOf(*held);
}

bool StandInAccount::HasRoomFor(const CharaItemCommon& item) const {
  const int held = CountHeld(item.masterno), count = CountOf(item) + held;
  // Material chips are limited by their total and not by places, even when they are the first of
  // their sort.
  if (IsMaterialChip(item)) return count <= details.chipDepotMaxNum;
  // A stack already held needs room in the stack and no new place. With 95 held of at most 99, 4
  // more fit and 5 do not.
  if (IsStack(item) && held > 0) return count <= CarryableOf(item);
  return PlacesTaken(*this, IsChip(item)) < (IsChip(item) ? details.chipPackMax : details.packMax);
}

// Adds goods to the pack and returns what was really added, under the number where it now lies. It
// does not look at the pack's limits, so callers ask HasRoomFor first. Nothing comes back only
// when a held stack is already full.
std::optional<CharaItemCommon> StandInAccount::Give(CharaItemCommon item) {
  auto& pack = details.itemsInPack;
  const auto held = std::ranges::find(pack, item.masterno, &CharaItemCommon::masterno);
  if (IsMaterialChip(item) && held != pack.end()) {
    SetCount(*held, CountOf(*held) + CountOf(item));
    item.itemno = held->itemno;
    return item;
  }
  const auto* extras = dynamic_cast<const ChipExParams*>(item.exparams.get());
  if (extras && held != pack.end()) {
    // The mark goes on a copy, since the extras may be shared with other goods.
    const auto known = ::New<ChipExParams>(*extras);
    known->chipalreadyhave = 1;
    item.exparams = Ref<Tarvex::Common::O::Item::CharaItemExParams>(known);
  }
  StandInStories::Remember(*this, item);
  if (!IsStack(item) || held == pack.end()) {
    item.itemno = NewItemNumber();
    return pack.emplace_back(item);
  }
  // Whatever exceeds the stack is dropped: with 95 of 99 held and 10 given, 4 are added, and the
  // returned item says 4.
  const int count = std::min(CountOf(item), CarryableOf(*held) - CountOf(*held));
  if (count <= 0) return {};
  SetCount(*held, CountOf(*held) + count);
  SetCount(item, count);
  item.itemno = held->itemno;
  return item;
}

// Takes all of the count or nothing: an unknown number, a count below 1 or too few held gives
// false and changes nothing.
bool StandInAccount::Take(int64_t itemNumber, int count) {
  const auto held = std::ranges::find(details.itemsInPack, itemNumber, &CharaItemCommon::itemno);
  if (held == details.itemsInPack.end() || count < 1 || CountOf(*held) < count) return false;
  if (CountOf(*held) == count) {
    // NewItemNumber relies on this once the entry is erased.
    lastGone = std::max(lastGone, itemNumber);
    details.itemsInPack.erase(held);
  } else {
    SetCount(*held, CountOf(*held) - count);
  }
  return true;
}

// The pointer leads into the pack itself, so it must not be used after goods have come or gone. On
// failure the call's result is set already, and the caller can simply return.
CharaItemCommon* StandInCall::Find(int64_t item) {
  const auto found = std::ranges::find(account.details.itemsInPack, item, &CharaItemCommon::itemno);
  if (found != account.details.itemsInPack.end()) return &*found;
  result = ResultID::FAILED_ITEM_NOT_HAVING;
  return nullptr;
}

// Refuses goods that are missing, locked or in use. A result set earlier in the call also makes it
// false.
bool StandInCall::MayGive(const std::map<int64_t, int>& items) {
  for (auto& [number, count] : items)
    if (const auto* item = Find(number); item && (IsLocked(*item) || account.IsInUse(number)))
      result = ResultID::FAILED_ILLEGAL_SEND_ITEMNO1;
  return result == 0;
}

bool StandInCall::Pay(int64_t price, const std::map<int64_t, int>& items) {
  // The goods are taken from a copy of the account, which replaces the real one only if everything
  // could be paid. Otherwise a missing third item would cost the player the first two.
  auto rest = account;
  const bool hasAll = std::ranges::all_of(items, [&](auto& each) { return rest.Take(each.first, each.second); });
  if (!hasAll) result = ResultID::FAILED_ITEM_NOT_HAVING;
  // When both goods and money are short, the money is what the player hears about.
  if (account.details.corran < price) result = ResultID::FAILED_CORRAN_IS_SHORTAGE;
  if (result != 0) return false;
  account = rest;
  account.details.corran -= price;
  return true;
}

// To be called after the goods are taken, since it reads what is left from the pack. After 3 of 10
// are used, rmvNum is 3 and updNum 7; an entry that is gone gives 0.
std::vector<Tarvex::Common::O::Item::RemovedNotice> StandInCall::LeftOf(const std::map<int64_t, int>& used) const {
  std::vector<Tarvex::Common::O::Item::RemovedNotice> notices;
  for (auto& [number, count] : used) {
    const auto& pack = account.details.itemsInPack;
    const auto left = std::ranges::find(pack, number, &CharaItemCommon::itemno);
    auto& notice = notices.emplace_back();
    notice.itemNo = number;
    notice.rmvNum = static_cast<int16_t>(count);
    notice.updNum = static_cast<int16_t>(left == pack.end() ? 0 : CountOf(*left));
  }
  return notices;
}
