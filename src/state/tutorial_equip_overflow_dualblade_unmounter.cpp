/*
 * Takes the tutorial's weapon out of the first palette and the pack when a reply says so, and
 * afterwards opens a notice about it. The first method sets a flag that the second uses up, so
 * there is a notice only if the latest reply answered true.
 */
#include "state/tutorial_equip_overflow_dualblade_unmounter.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/message_dialogs.hpp"

bool TutorialEquipOverflowDualbladeUnmounter::TryRemoveAndUmountTutorialDualblade(bool responseEquipRelease) {
  isNoticeDue_ = responseEquipRelease;
  if (!responseEquipRelease) return false;
  auto& palette = Global::player->Equipment->Palette.front();
  palette.Weapon = palette.Chip.at(4) = {};

  constexpr int64_t Dualblade = 1114113;
  auto& items = Global::player->Equipment->Inventory->Item;
  // Only an entry marked as overflowing matches, so a dual blade with the same master number that
  // fits the pack stays.
  auto found = std::ranges::find_if(items, [](auto& entry) {
    return entry.second->IsPackOverFlow && ItemSerializer::MasterNO::MasterNOToLong(*entry.second) == Dualblade;
  });
  if (found != items.end()) Global::player->RemoveItem(found->first);
  return true;
}

bool TutorialEquipOverflowDualbladeUnmounter::TryOpenRemoveAndUmountTutorialDualbladeNoticeDialog(
    std::function<void()> onDialogClosed) {
  using Contents::Text::Database::GetString_UI;
  // The flag is cleared before the dialog opens. A second call answers false and drops its
  // callback uncalled.
  if (!std::exchange(isNoticeDue_, false)) return false;
  auto notice = New<DialogManager::FlexHeight>();
  notice->Title = GetString_UI("dialog_overflow_dualblade_to_acceptbox_title");
  notice->Message = GetString_UI("dialog_overflow_dualblade_to_acceptbox_title_message");
  notice->ButtonID = DialogManager::ButtonID::Close;
  notice->OnDialogCloseCallback = std::move(onDialogClosed);
  Scene::dialogManager->Open(notice);
  return true;
}
