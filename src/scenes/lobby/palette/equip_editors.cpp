// Where weapon and units are changed.
#include "definitions/global.hpp"
#include "definitions/weapon_type.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/equip_picker.hpp"
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"
#include "ui/dialog/ask.hpp"

using Definition::Item::UnitSlot;
using Weapon = Parameter::Item::Weapon::BaseData;

namespace {
// What the player loses with another weapon: chips that don't work with it, and those that cost too much without the
// reductions of the old one.
TaskOf<bool> CoAgreeToLoseChips(const Weapon* weapon) {
  const int palette = Global::player->Equipment->PaletteIndex;
  // Taking the weapon off counts as type None, and the chips are checked against that.
  const auto type = weapon ? weapon->Static.WeaponType : Definition::WeaponType::None;
  const auto chips = Global::item->GetEquipmentParentChipList(palette);
  // The list can hold nulls, hence the test before the chip is looked at. One chip that doesn't
  // fit is enough to ask, and a no ends it before the question of cost.
  if (std::ranges::any_of(chips, [&](auto& chip) { return chip && !GlobalItem::CheckEquipableChip(type, *chip); }) &&
      !co_await Confirm("equip_dialog_t_01", "equip_dialog_b_01"))
    co_return false;
  // The new weapon is passed in, because the palette still holds the old one and its reductions.
  co_return Global::chip->GetPalletTotalCost(weapon, palette) <= Global::player->Amass.ChipCostMax ||
      co_await Confirm("equip_dialog_t_13", "equip_dialog_b_13");
}

// All questions come before PutWeapon, so a no at any of them leaves weapon and chips as they
// were.
TaskOf<bool> CoEquipWeapon(int64_t itemNO) {
  if (itemNO > 0 && !co_await CoMayEquip(itemNO)) co_return false;
  const auto weapon = itemNO > 0 ? std::dynamic_pointer_cast<Weapon>(Global::item->Item(itemNO)) : nullptr;
  // Asked for 0 as well, since taking the weapon off can cost chips too.
  if (!co_await CoAgreeToLoseChips(weapon.get())) co_return false;
  PaletteEdits::PutWeapon(PaletteEdits::InUse(), itemNO);
  if (itemNO > 0) Global::mainAudio->System_InterfaceEquipWeapon();
  co_return true;
}

// Works like CoEquipWeapon, but without the questions about chips: only CoMayEquip can stop it.
TaskOf<bool> CoEquipUnit(int64_t itemNO, UnitSlot slot) {
  if (itemNO > 0 && !co_await CoMayEquip(itemNO)) co_return false;
  PaletteEdits::PutUnit(PaletteEdits::InUse(), slot, itemNO);
  if (itemNO > 0) Global::mainAudio->System_InterfaceEquipAddon();
  co_return true;
}
}  // namespace

Task CoEditWeapon(LobbyPaletteEquipmentScene& screen, int) {
  screen.SetGuideMessage("equip_guide_14");
  const Child<WeaponWindow> list{screen.world2D, "WeaponWindow", Hidden};
  list->Show(WeaponWindow::WindowType::Weapon);
  co_await CoPickEquipment(screen, *list, CoEquipWeapon);
}

// The slot is both the index into the table and the value of UnitSlot, so it must be 0, 1 or 2,
// and the table has to keep the order of that enum.
Task CoEditUnit(LobbyPaletteEquipmentScene& screen, int slot) {
  constexpr struct {
    const char* guide;
    WeaponWindow::WindowType type;
  } units[]{{"equip_guide_08", WeaponWindow::WindowType::UnitRear},
            {"equip_guide_09", WeaponWindow::WindowType::UnitArm},
            {"equip_guide_10", WeaponWindow::WindowType::UnitLeg}};
  screen.SetGuideMessage(units[slot].guide);
  const Child<WeaponWindow> list{screen.world2D, "UnitWindow", Hidden};
  list->Show(units[slot].type);
  const auto place = static_cast<UnitSlot>(slot);
  // The slot goes along twice: in the options for the picker, and as a copy in the callback that
  // puts the unit there.
  co_await CoPickEquipment(screen, *list, [=](int64_t itemNO) { return CoEquipUnit(itemNO, place); },
                           {.hasLock = true, .slot = place});
}
