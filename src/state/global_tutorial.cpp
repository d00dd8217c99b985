/*
 * Holds the tutorial's flags by name, moves them to and from the save record, and filters screen
 * messages while a guide is open. The constructor gives each flag a fixed key, by which LoadFlags
 * and StoreFlag find its value in the saved lists. During a guide, CallMessage holds messages
 * back, keeps the awaited one and closes the guide; SendKeptMessage later passes it on.
 */
#include "state/global_tutorial.hpp"

#include <algorithm>
#include <vector>

#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "save/user_data.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dialog_manager.hpp"

namespace {
using Category = GlobalTutorial::FlagCategory;

// The flags of a category are numbered through in this order. The numbers stand in save files: new series go last.
struct Series {
  Category category;
  const char* prefix;
  int first, last;
};
constexpr Series AllFlags[] = {
    {Category::Basic, "BT", 1, 5}, {Category::Open, "SF", 1, 4},   {Category::Open, "SF", 8, 8},
    {Category::Open, "DF", 1, 5},  {Category::Open, "DS", 1, 13},  {Category::Open, "SF", 9, 9},
    {Category::Open, "DF", 6, 6},  {Category::Open, "DS", 14, 40}, {Category::Help, "SH", 1, 15},
    {Category::Help, "EF", 1, 5},  {Category::Help, "ES", 1, 13},  {Category::Help, "SH", 17, 17},
    {Category::Help, "EF", 6, 6},  {Category::Help, "ES", 14, 40}, {Category::Lobby, "LM", 1, 47},
};
constexpr int FirstKey = 52000, KeysPerCategory = 1000;

// One of the save file's parallel lists: the account's or the character's.
struct Stored {
  std::vector<uint16_t>& keys;
  std::vector<bool>& values;

  int Place(uint16_t key) const {
    auto found = std::find(keys.begin(), keys.end(), key);
    return found == keys.end() ? -1 : static_cast<int>(found - keys.begin());
  }
};

// The result holds references, so writing through it changes the save record itself.
Stored StoredFlags(SaveData::UserData& save, Category category) {
  if (category == Category::Lobby) return {save.storage.TutorialKey, save.storage.Tutorial};
  return {save.Chara().TutorialKey, save.Chara().Tutorial};
}

// The order of the item list decides, not that of the indices: for 6401 and 6113, a chip with 6113
// that is listed earlier wins.
Ref<Parameter::Item::CommonData> FirstChip(std::initializer_list<int> indices) {
  for (int64_t itemNO : Global::item->ItemList(Definition::Item::KindID::Chip)) {
    auto chip = Global::item->Item(itemNO);
    if (std::find(indices.begin(), indices.end(), chip->Index) != indices.end()) return chip;
  }
  return nullptr;
}
}  // namespace

GlobalTutorial::GlobalTutorial() {
  int counts[4] = {};
  for (auto& [category, prefix, first, last] : AllFlags)
    for (int number = first; number <= last; ++number) {
      // The count runs on across the series of a category, whatever the prefix or number. In Open,
      // SF1 to SF4 get 53000 to 53003, SF8 gets 53004 and DF1 gets 53005, so a series inserted in
      // between would shift the later keys away from their saved values.
      int index = counts[static_cast<int>(category)]++;
      auto key = static_cast<uint16_t>(FirstKey + KeysPerCategory * static_cast<int>(category) + index);
      flags_.Add(prefix + std::to_string(number), {true, category, key});
    }
}

bool GlobalTutorial::GetFlag(std::string_view name) const {
  const FlagData* data = Find(name);
  return data && data->flag;
}

bool GlobalTutorial::SetFlag(std::string_view name, bool flag) {
  FlagData* data = flags_.Find(std::string(name));
  if (data) data->flag = flag;
  return data != nullptr;
}

std::vector<std::string> GlobalTutorial::PassedFlags(FlagCategory category) const {
  std::vector<std::string> passed;
  for (auto& [name, data] : flags_)
    if (data.category == category && data.flag) passed.push_back(name);
  return passed;
}

void GlobalTutorial::LoadFlags(SaveData::UserData& save) {
  if (!save.HasChara()) {
    // Both lists grow together, so that a character's number and data keep the same position.
    save.storage.charaNo.push_back(save.charaNo);
    save.storage.charaData.emplace_back();
  }
  // The lists are made anew: flags that no longer exist drop out, new ones are not set.
  for (bool isAccount : {true, false}) {
    // Basic stands here for all three categories of the character, since StoredFlags only tells
    // Lobby from the rest.
    Stored stored = StoredFlags(save, isAccount ? Category::Lobby : Category::Basic);
    std::vector<uint16_t> keys;
    std::vector<bool> values;
    for (auto& [name, data] : flags_) {
      if ((data.category == Category::Lobby) != isAccount) continue;
      int place = stored.Place(data.key);
      // The old value list may be shorter than the key list; a key without a value counts as not
      // set.
      data.flag = place >= 0 && place < static_cast<int>(stored.values.size()) && stored.values[place];
      keys.push_back(data.key);
      values.push_back(data.flag);
    }
    // Replaced only after the loop, because Place searches the old lists through these same
    // references.
    stored.keys = std::move(keys);
    stored.values = std::move(values);
  }
}

void GlobalTutorial::StoreFlag(SaveData::UserData& save, std::string_view name) const {
  const FlagData* data = Find(name);
  // LoadFlags always leaves keys in the account's list. While it is empty, a flag changes in
  // memory only.
  if (!data || save.storage.TutorialKey.empty()) return;
  Stored stored = StoredFlags(save, data->category);
  if (int place = stored.Place(data->key); place >= 0) stored.values[place] = data->flag;
}

void GlobalTutorial::SwallowMessages() { swallowedFrame_ = Clock::FrameCount(); }

// With filters set, an awaited message that arrives while no dialog can open is also held back,
// but the filters stay, so a later one can still close the guide.
bool GlobalTutorial::CallMessage(const std::string& message, const Any& parameter) {
  if (swallowedFrame_ == Clock::FrameCount()) return true;
  if (filters_.empty()) return false;
  const bool isAwaited = std::find(filters_.begin(), filters_.end(), message) != filters_.end();
  if (isAwaited && Scene::dialogManager->IsPossibleOpen()) {
    filters_.clear();
    keptMessage_ = {message, parameter};
    Scene::dialogManager->CloseTutorialGuide();
  }
  return true;
}

void GlobalTutorial::EndGuide() {
  filters_.clear();
  isTutorialGuideOnQuickMenu = false;
}

void GlobalTutorial::SendKeptMessage() {
  // The kept message is taken out before it is sent, so a second call, even one made while it is
  // being handled, sends nothing.
  if (auto kept = std::exchange(keptMessage_, std::nullopt)) Scene::Message(kept->first, kept->second);
}

int64_t GlobalTutorial::GetTutorialBattleItemInventoryNo(TutorialBattleFlagValue battle, int slot) {
  const bool isOnline = Global::system->IsCommunication;
  if (battle == TutorialBattleFlagValue::ntu_00_2ndBattle && slot == 0) return isOnline ? 1 : 100;
  // Slots 0 to 4 give 2 to 6 online and 101 to 105 offline, right after the number used in the
  // second battle.
  if (battle == TutorialBattleFlagValue::ntu_04_BossBattle && slot >= 0 && slot < 5) return slot + (isOnline ? 2 : 101);
  return -1;
}

Ref<Parameter::Item::CommonData> GlobalTutorial::GetTutorialChip() {
  using enum Definition::VessaClass;
  switch (Global::player->Avatar.VessaClass) {
    case Hunter: return FirstChip({1101});
    case Ranger: return FirstChip({1801});
    case Force: return FirstChip({4001});
    case Braver: return FirstChip({2101});
    default: return FirstChip({2401});
  }
}

Ref<Parameter::Item::CommonData> GlobalTutorial::GetTutorialMaterialChip() { return FirstChip({6401, 6113}); }
