/*
 * Builds the dialogs that ask about overfull stocks, passes text to and from the clipboard, and
 * fits the gauge of drives. The two checks only prepare a pattern, or return null when there is
 * room; opening it is left to the caller.
 */
#include "ui/dialog/common_utils.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/text_mesh.hpp"
#include "framework/platform/binding.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

using Contents::Text::Database::GetString_UI;

Ref<DialogManager::ChipItemOver> CommonUtils::CheckChipItemOver(bool countsChips, bool countsItems) {
  const GlobalItem& held = *Global::item;
  // A kind that the caller leaves out counts as 0, and one below its limit is negative. With 105
  // of 100 chips and 40 of 50 items, 5 and -10 select the text for chips alone.
  const int chips = countsChips ? held.GetRegularChipCount() - held.ChipMax() : 0;
  const int items = countsItems ? held.GetItemCount() - held.ItemMax() : 0;
  if (chips <= 0 && items <= 0) return nullptr;
  const std::string text = items <= 0 ? "chip_over_" : chips <= 0 ? "item_over_" : "chip_item_over_";
  auto dialog = New<DialogManager::ChipItemOver>();
  dialog->Message = GetString_UI(text + "message");
  dialog->OverMessage = GetString_UI(text + "num", {{"<%chip_over>", chips}, {"<%item_over>", items}});
  dialog->IsChipOver = chips > 0;
  return dialog;
}

Ref<DialogManager::FlexHeight> CommonUtils::CheckAcceptBoxOver() {
  constexpr int capacity = 300;
  const int over = static_cast<int>(Global::account->Account->newAcceptBoxNum) - capacity;
  if (over <= 0) return nullptr;
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = GetString_UI("acceptbox_dialog_t_01");
  dialog->Message = GetString_UI("acceptbox_dialog_b_01", {{"<%over>", over}});
  dialog->ButtonID = DialogManager::ButtonID::YesNoCustom;
  // One title for each button of the YesNoCustom row; DialogButtons::SetUp ignores a list of
  // another length.
  dialog->ButtonText = {GetString_UI("acceptbox_over_yes"), GetString_UI("acceptbox_over_close")};
  return dialog;
}

void CommonUtils::GetClipBoard(ClipBoardCallback callback) { Binding::GetClipboard(std::move(callback)); }
void CommonUtils::SetClipBoard(const std::string& text) { Binding::CopyClipboard(text); }

void CommonUtils::GetClipBoardComplex(ClipBoardCallback callback, bool useReturn, int num) {
  GetClipBoard([callback = std::move(callback), useReturn, num](std::string text) {
    // Comes before the cut, so line breaks do not use up any of the `num` letters.
    if (!useReturn) text = Replace(Replace(text, "\r", ""), "\n", "");
    callback(num > 0 ? Substring(text, 0, num) : text);
  });
}

void CommonUtils::SetActionInfo(TextMesh& textMesh, SceneObject& gaugeBlank, Vec3 initPos, Vec3 initScale) {
  const int drives = Global::player->CurrentDP(), most = Global::player->PointMaximum.DP;
  textMesh.text = Global::player->CurrentDpPerMaxView();
  if (drives >= most) {
    gaugeBlank.localScale = {};
    return;
  }
  // The empty part shrinks towards the end with the higher x. With a width of 10 and 2 of 5 drives
  // it is 6 wide and moves by 2, so that end stays at initPos.x + 5.
  const float width = initScale.x * static_cast<float>(most - drives) / static_cast<float>(most);
  gaugeBlank.localScale = {width, initScale.y, initScale.z};
  gaugeBlank.localPosition = {initPos.x + (initScale.x - width) / 2, initPos.y, initPos.z};
}
