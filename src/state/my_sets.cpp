#include "state/my_sets.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/response.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"
#include "state/session.hpp"

using Parameter::Item::EquipmentPalette;
using SaveData::UserData;

namespace {
struct Difference {
  bool isAny = false;
};
Difference& Unsent() { return Global::session->Get<Difference>(); }

UserData& Saved() { return Global::system->UserData; }
std::vector<EquipmentPalette>& Received() { return Global::player->Equipment->mySetPalettes; }
// A mark at the weapon that outlives the game: the server hasn't got the set yet.
bool& IsUnsent(EquipmentPalette& set) { return set.Weapon.isChanged; }
bool IsOwned(int64_t itemNO) { return Global::player->Equipment->Inventory->Item.contains(itemNO); }

// What the server keeps of a palette: the weapon, units, chips and the first child chip of each chip.
std::vector<int64_t> ItemsOf(const EquipmentPalette& palette) {
  std::vector<int64_t> items{palette.Weapon.ItemNO};
  for (auto& unit : palette.Unit) items.push_back(unit.ItemNO);
  for (int slot = 0; slot < PaletteEdits::ChipSlots; ++slot)
    items.push_back(palette.Chip.at(static_cast<std::size_t>(slot)).ItemNO);
  for (int slot = 0; slot < PaletteEdits::ChipSlots; ++slot)
    items.push_back(PaletteEdits::ChildAt(palette, static_cast<PaletteEdits::ChipSlot>(slot), 0));
  return items;
}

// Whether the server's palette is what is left of the one on this device, which then tells more.
bool IsRestOf(const EquipmentPalette& received, const EquipmentPalette& saved) {
  return std::ranges::equal(ItemsOf(received), ItemsOf(saved),
                            [](int64_t a, int64_t b) { return a == b || (a == 0 && !IsOwned(b)); });
}
}  // namespace

int MySets::Selected() { return std::clamp(Saved().Chara().favoritePaletteIndex, 0, Count - 1); }
void MySets::Select(int slot) { Saved().Chara().favoritePaletteIndex = slot; }

EquipmentPalette MySets::At(int slot) {
  const auto* saved = Saved().GetFavoriteEquipmentPalette(slot);
  const auto* received = slot < std::ssize(Received()) ? &Received()[static_cast<std::size_t>(slot)] : nullptr;
  auto own = UserData::cloneParameterEquipment(saved ? *saved : EquipmentPalette(), slot);
  return !received || IsUnsent(own) || IsRestOf(*received, own) ? own
                                                                : UserData::cloneParameterEquipment(*received, slot);
}

void MySets::Put(int slot, EquipmentPalette palette) {
  palette = UserData::cloneParameterEquipment(std::move(palette), slot);
  // The server's list may be shorter. In front of a new entry go those that this device has.
  while (std::ssize(Received()) <= slot) Received().push_back(At(static_cast<int>(Received().size())));
  Received()[static_cast<std::size_t>(slot)] = palette;
  IsUnsent(palette) = true;
  if (auto* saved = Saved().GetFavoriteEquipmentPalette(slot)) *saved = std::move(palette);
  Unsent().isAny = true;
}

// A device on which the player hasn't named it takes the name that the server remembers.
std::string MySets::NameOf(int slot) {
  const auto* saved = Saved().GetFavoritePaletteName(slot);
  const std::string name = saved ? saved->paletteName : DefaultNameOf(slot);
  const auto& received = Global::player->Equipment->mySetNames;
  if (name != DefaultNameOf(slot) || slot >= std::ssize(received)) return name;
  const std::string& elsewhere = received[static_cast<std::size_t>(slot)];
  return elsewhere.empty() ? name : elsewhere;
}

std::string MySets::DefaultNameOf(int slot) {
  return Format(Contents::Text::Database::GetString_UI("equip_favorite_myset"), slot + 1);
}

void MySets::Rename(int slot, const std::string& name) {
  auto* saved = Saved().GetFavoritePaletteName(slot);
  if (!saved || NameOf(slot) == name) return;
  saved->paletteName = name;
  auto& received = Global::player->Equipment->mySetNames;
  if (slot < std::ssize(received)) received[static_cast<std::size_t>(slot)] = name;
  Unsent().isAny = true;
}

Task MySets::CoSave() {
  Saved().Save();
  auto& saved = Saved().Chara().favoriteEquipmentPalettes;
  if (!Unsent().isAny && std::ranges::none_of(saved, IsUnsent)) co_return;
  std::vector<EquipmentPalette> all;
  std::vector<std::vector<int64_t>> sets;
  std::vector<std::string> names;
  for (int slot = 0; slot < Count; ++slot) {
    sets.push_back(ItemsOf(all.emplace_back(At(slot))));
    names.push_back(NameOf(slot));
  }
  const auto reply = co_await Global::comm->CoCall(Api::ChangeCharaMySet(Global::system->CharaNO, sets, names));
  Unsent().isAny = reply.result.ID != 0;
  if (reply.result.ID != 0) co_return co_await CoTellFailure(reply.result);
  Received() = std::move(all);
  for (auto& set : saved) IsUnsent(set) = false;
  Saved().Save();
}
