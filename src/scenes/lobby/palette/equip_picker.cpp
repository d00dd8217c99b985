/*
 * Lets the player choose equipment from a list in one loop shared by weapons and chips. The list's
 * callbacks note what was touched, and the loop then either empties the slot through equip or
 * opens the details, whose button may call equip. The two kinds differ in their guide line and in
 * how details are shown. The callbacks refer to locals of the running coroutine, so they are
 * cleared when the loop is over. A separate check tells the player why an item can't be worn.
 */
#include "scenes/lobby/palette/equip_picker.hpp"

#include "definitions/global.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lobby_guide.hpp"

namespace {
// offer shows the details of an item; with an operation behind the button to equip it, or none. guide is the line of
// help beside that button.
template <class Item, class List, class Offer>
Task CoPick(MenuBaseScene& screen, List& list, const char* guide, Offer offer, EquipItem equip) {
  Ref<Item> selected, viewed;
  bool isReleased = false;
  list.onSelect = [&](const auto& item) { selected = item; };
  list.onDetail = [&](const auto& item) { viewed = item; };
  list.onRelease = [&] { isReleased = true; };
  co_await screen.CoOpenWindow(Handle<CMotion::Possession>(&list));
  for (bool isOver = false; !isOver;) {
    const Press press = co_await screen.presses.CoNext();
    if (press.IsLeave()) break;
    // The callbacks set above have to run within this call, since the three locals are read
    // straight after it.
    if (list.MessageControl(press.message)) {
      for (auto& item : {selected, viewed})
        if (item) Global::player->NewItemNO.erase(item->ItemNO);
      // Each note is taken and reset in one go, so that a later press doesn't repeat it.
      if (std::exchange(isReleased, false)) {
        isOver = co_await equip(0);
      } else if (const auto chosen = std::exchange(selected, nullptr)) {
        // The guide line is put back only if the choice goes on.
        const std::string before = screen.GetGuide() ? screen.GetGuide()->GuideText->text : "";
        screen.SetGuideMessage(guide);
        isOver = co_await offer(chosen, [&] { return equip(chosen->ItemNO); });
        if (!isOver) screen.SetGuideMessageDirect(before);
      } else if (const auto looked = std::exchange(viewed, nullptr)) {
        co_await offer(looked, nullptr);
      }
    } else if (press.message == "UIReturnButton") {
      break;
    }
  }
  if constexpr (requires { list.ClosePanel(); }) list.ClosePanel();
  list.onSelect = list.onDetail = nullptr;
  list.onRelease = nullptr;
}
}  // namespace

Task CoPickEquipment(MenuBaseScene& screen, WeaponWindow& list, EquipItem equip, ItemDetailView view) {
  using Item = Parameter::Item::CommonData;
  return CoPick<Item>(
      screen, list, "equip_guide_03",
      [=](const Ref<Item>& item, TakeItem take) { return CoOfferItem(item, view, std::move(take)); }, std::move(equip));
}

Task CoPickChip(MenuBaseScene& screen, ChipWindow& list, ChipDetailView view, EquipItem equip) {
  using Chip = ChipGrid::Chip;
  return CoPick<Chip>(
      screen, list, "equip_guide_12",
      [view = std::move(view)](const Ref<Chip>& chip, TakeItem take) {
        // A copy for each chip, so that narrowing isLinked for one doesn't carry over to the next.
        ChipDetailView shown = view;
        if (!take) shown.isLinked &= Global::item->IsEquipChildChipCheck(chip->ItemNO);  // it can't be put there
        return CoOfferChip(chip, shown, std::move(take));
      },
      std::move(equip));
}

TaskOf<bool> CoMayEquip(int64_t itemNO) {
  using enum GlobalItem::BanReason;
  const auto reason = Global::item->IsBanCheck(itemNO);
  if (reason == None) co_return true;
  // The reason picks title and body alike: AlreadyEquipped shows "equip_dialog_t_07" with
  // "equip_dialog_b_07". A reason not named here ends up at "12".
  const std::string number = reason == PackOverFlow      ? "02"
                             : reason == Character       ? "03"
                             : reason == AlreadyEquipped ? "07"
                             : reason == Tact            ? "11"
                                                         : "12";
  co_await Tell("equip_dialog_t_" + number, "equip_dialog_b_" + number);
  co_return false;
}
