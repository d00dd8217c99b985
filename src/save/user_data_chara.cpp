// What the save file keeps for each character.
#include <algorithm>
#include <utility>

#include "base/date_time.hpp"
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/game_setting.hpp"
#include "net/messages/friend.hpp"
#include "save/filer.hpp"
#include "save/user_data.hpp"

using Definition::Item::ChipSortType;
using Definition::Item::SortFilterScene;
using Parameter::Item::EquipmentPalette;
using Tarvex::Common::O::Friend::FriendSummary;
using FriendSummaryData = SaveData::SurvivalReturnData::FriendSummaryData;

namespace SaveData {
namespace {
constexpr int paletteCount = Definition::GameSetting::MaxFavoritePalette;

// Fills up with what `make` gives for a place.
template <class T, class Make>
void GrowTo(std::vector<T>& list, int size, Make make) {
  while (std::ssize(list) < size) list.push_back(make(static_cast<int>(list.size())));
}

// The pointer leads into the list, so it holds only until the list grows or is replaced.
template <class T>
T* At(std::vector<T>& list, int index) {
  return index >= 0 && index < std::ssize(list) ? &list[index] : nullptr;
}
}  // namespace

// The numbers and the settings lie in two parallel lists, and the place in the first is the place
// in the second. An unlisted number gives a place past the end, hence null.
const CharaData* UserData::FindChara() const {
  auto entry = std::find(storage.charaNo.begin(), storage.charaNo.end(), charaNo) - storage.charaNo.begin();
  return entry < std::ssize(storage.charaData) ? &storage.charaData[entry] : nullptr;
}

CharaData& UserData::Chara() {
  if (auto* found = const_cast<CharaData*>(FindChara())) return *found;
  // Reset at each call, so that changes made for an unknown character do not show up in the next
  // answer. A reference from an earlier call sees the reset too.
  return unknownChara_ = {};
}

ChipSortType UserData::DefaultSortType(SortFilterScene screen) {
  switch (screen) {
    case SortFilterScene::ChipLab: return ChipSortType::Category;
    case SortFilterScene::ChildChip: return ChipSortType::SlotCostDesc;
    default: return ChipSortType::GainOrderDesc;
  }
}

void UserData::KeepSurvival(Ref<Parameter::Quest::Survival> battle) {
  auto& kept = Chara().survivalData;
  // Replaces the whole entry, so progress, statistics and result of an earlier battle are gone.
  kept = {.field = {std::move(battle)}, .mark = DateTime::Now().ticks};
  // The marker is written before the record that relies on it. If that fails, mark 0 keeps Load
  // from looking for the marker and dropping the battle.
  if (!Filer::Save(MarkOf(kept), "")) kept.mark = 0;
  Save();
}

void UserData::ForgetSurvival() {
  auto& kept = Chara().survivalData;
  // Has to come before the reset, since the file's name is built from the mark. Should the Save
  // below fail, Load finds no marker and drops the battle.
  Filer::Delete(MarkOf(kept));  // which works on a full device too
  kept = {};
  Save();
}

Parameter::Chip::ChipSortFilterInfo& UserData::SortFilter(SortFilterScene screen) {
  auto& all = Chara().chipSortFilterInfo;
  // Adds just the missing places at the end, each with the sort order of its own screen; what the
  // player has set stays.
  GrowTo(all, static_cast<int>(SortFilterScene::Max), [](int newScreen) {
    Parameter::Chip::ChipSortFilterInfo info;
    info.sortType = DefaultSortType(static_cast<SortFilterScene>(newScreen));
    return info;
  });
  // Throws for a screen outside the list, unlike At, which gives null.
  return all.at(static_cast<int>(screen));
}

EquipmentPalette* UserData::GetFavoriteEquipmentPalette(int slot) {
  // Without this check the palettes would be made in the stand-by record that Chara resets at its
  // next call.
  if (!HasChara()) return nullptr;
  auto& all = Chara().favoriteEquipmentPalettes;
  GrowTo(all, paletteCount, initializeParameterEquipment);
  return At(all, slot);
}

FavoritePaletteNameParameter* UserData::GetFavoritePaletteName(int slot) {
  if (!HasChara()) return nullptr;
  auto& all = Chara().favoritePaletteNameParameters;
  GrowTo(all, paletteCount, [](int newSlot) {
    FavoritePaletteNameParameter name;
    name.paletteIndex = newSlot;
    // Places count from 0 but names from 1, so place 0 is given the number 1.
    name.paletteName = Format(Contents::Text::Database::GetString_UI("equip_favorite_myset"), newSlot + 1);
    return name;
  });
  return At(all, slot);
}

EquipmentPalette UserData::initializeParameterEquipment(int paletteIndex) {
  return cloneParameterEquipment(EquipmentPalette(), paletteIndex);
}

// Works on its own copy and brings the chips to 6 and the units to 3, cutting or padding. Child
// chips are made only if there are none; otherwise they keep their slots.
EquipmentPalette UserData::cloneParameterEquipment(EquipmentPalette palette, int paletteIndex) {
  constexpr int chips = 6, units = 3, childrenPerChip = 3, parents = 5;
  palette.Chip.resize(chips);
  palette.Unit.resize(units);
  if (palette.ChildrenChip.empty())
    for (int i = 0; i < parents * childrenPerChip; ++i) {
      auto& chip = palette.ChildrenChip.emplace_back();
      // Entry 7 of the 15 belongs to parent 2 (7 / 3) as child 1 (7 % 3).
      chip.ParentSlotNo = i / childrenPerChip;
      chip.ChildSlotNo = i % childrenPerChip;
    }
  // Copied child chips still carry the number of the palette they came from.
  for (auto& chip : palette.ChildrenChip) chip.paletteNo = paletteIndex;
  return palette;
}

// A single event from an older file first moves to the back of the queue, once. With a bond event
// ahead of a side story, Default returns and removes the bond event, isTrue returns the side story
// and leaves it, and isRoot removes it as well.
PlayEventParameter UserData::GetPlayEventParameter(PlayEventRequestType type) {
  CharaData& chara = Chara();
  auto& queue = chara.playEventParameterList;
  // Older files hold a single event beside the queue.
  if (chara.playEventParameter.eventGearmaidID != 0) queue.push_back(std::exchange(chara.playEventParameter, {}));

  auto first = [&](bool PlayEventParameter::*mark) {
    return std::find_if(queue.begin(), queue.end(), [&](auto& event) { return event.*mark; });
  };
  auto found = queue.begin();
  if (type == PlayEventRequestType::isBondsUP) {
    found = first(&PlayEventParameter::isBondsUP);
  } else if (type != PlayEventRequestType::Default) {
    // The first mark that matches wins, in this order. If no waiting event has one of the three,
    // the answer is empty although the queue is not.
    found = first(&PlayEventParameter::isSideStory);
    if (found == queue.end()) found = first(&PlayEventParameter::isBondsUP);
    if (found == queue.end()) found = first(&PlayEventParameter::isEnforceMax);
  }
  if (found == queue.end()) return {};
  // Copied before the erase, which invalidates the iterator.
  PlayEventParameter event = *found;
  if (type == PlayEventRequestType::Default || type == PlayEventRequestType::isRoot) queue.erase(found);
  return event;
}

// Default takes from the front, so an event put there is the next one played, and others follow in
// the order they were appended.
void UserData::SetPlayEventParameter(const PlayEventParameter& event, bool toFront) {
  auto& queue = Chara().playEventParameterList;
  if (event.eventGearmaidID == 0)
    queue.clear();
  else
    queue.insert(toFront ? queue.begin() : queue.end(), event);
}

namespace {
// Both records name these members alike.
template <class To, class From>
To CopySummary(const From& from) {
  // Members that are not listed here keep the defaults of the target type. One that is to survive
  // the way into the save file and back needs a line here.
  To to;
  to.playeridname = from.playeridname;
  to.weapon = from.weapon;
  to.boostedChip = from.boostedChip;
  to.childrenChips = from.childrenChips;
  to.islocked = from.islocked;
  to.useable = from.useable;
  to.waittime = from.waittime;
  to.getfun = from.getfun;
  to.difdateminute = from.difdateminute;
  to.vessacomment = from.vessacomment;
  to.userno = from.userno;
  return to;
}
}  // namespace

FriendSummary UserData::ConvertFriendSummary(const FriendSummaryData& summary) {
  return CopySummary<FriendSummary>(summary);
}

FriendSummaryData UserData::ConvertFriendSummaryData(const FriendSummary& summary) {
  return CopySummary<FriendSummaryData>(summary);
}
}  // namespace SaveData
