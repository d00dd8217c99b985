#include "ui/dialog/common_utils.hpp"

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "engine/text_mesh.hpp"
#include "framework/app/global.hpp"
#include "framework/platform/binding.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/message_dialogs.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
constexpr int AcceptBoxMax = 300;

int ChipsOver() { return Global::item->GetRegularChipCount() - Global::item->ChipMax(); }
int ItemsOver() { return Global::item->GetItemCount() - Global::item->ItemMax(); }
int AcceptBoxOver() { return static_cast<int>(Global::account->Account->newAcceptBoxNum) - AcceptBoxMax; }

void Open(Ref<DialogManager::BasePattern> dialog) {
  dialog->answer = "";  // each of its buttons closes it, also those that the caller doesn't care for
  Scene::dialogManager->Open(std::move(dialog));
}
}  // namespace

bool CommonUtils::IsNeedsCheckChipItemOver() { return ChipsOver() > 0 || ItemsOver() > 0; }

bool CommonUtils::CheckChipItemOver(Action expandCallback, Action labCallback, std::function<void(bool)> shopCallback,
                                    Action closeCallback) {
  const int chips = ChipsOver(), items = ItemsOver();
  if (chips <= 0 && items <= 0) return false;
  const std::string text = items <= 0 ? "chip_over_" : chips <= 0 ? "item_over_" : "chip_item_over_";
  auto dialog = New<DialogManager::ChipItemOver>();
  dialog->Message = GetString_UI(text + "message");
  dialog->OverMessage = GetString_UI(text + "num", {{"<%chip_over>", chips}, {"<%item_over>", items}});
  dialog->IsChipOver = chips > 0;
  dialog->OnExpandCallback = std::move(expandCallback);
  dialog->OnLabCallback = std::move(labCallback);
  dialog->OnShopCallback = [shopCallback = std::move(shopCallback), isChipOver = chips > 0] {
    if (shopCallback) shopCallback(isChipOver);
  };
  dialog->OnCloseCallback = std::move(closeCallback);
  Open(dialog);
  return true;
}

bool CommonUtils::IsNeedsAcceptBoxOver() { return AcceptBoxOver() > 0; }

bool CommonUtils::CheckAcceptBoxOver(Action acceptBoxCallback, Action noCallback, Action closeCallback) {
  const int over = AcceptBoxOver();
  if (over <= 0) return false;
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = GetString_UI("acceptbox_dialog_t_01");
  dialog->Message = GetString_UI("acceptbox_dialog_b_01", {{"<%over>", over}});
  dialog->ButtonID = DialogManager::ButtonID::YesNoCustom;
  dialog->ButtonText = {GetString_UI("acceptbox_over_yes"), GetString_UI("acceptbox_over_close")};
  dialog->OnYesCallback = std::move(acceptBoxCallback);
  dialog->OnNoCallback = std::move(noCallback);
  dialog->OnCloseCallback = std::move(closeCallback);
  Open(dialog);
  return true;
}

void CommonUtils::GetClipBoard(ClipBoardCallback callback) { Binding::GetClipboard(std::move(callback)); }
void CommonUtils::SetClipBoard(const std::string& text) { Binding::CopyClipboard(text); }

void CommonUtils::GetClipBoardComplex(ClipBoardCallback callback, bool useReturn, int num) {
  GetClipBoard([callback = std::move(callback), useReturn, num](std::string text) {
    if (!useReturn) text = Replace(Replace(text, "\r", ""), "\n", "");
    callback(num > 0 ? Substring(text, 0, num) : text);
  });
}

void CommonUtils::SetActionInfo(TextMesh& textMesh, SceneObject& gaugeBlank, Vec3 initPos, Vec3 initScale) {
  const int points = Global::player->CurrentDP(), maximum = Global::player->PointMaximum.DP;
  textMesh.text = Global::player->CurrentDpPerMaxView();
  if (points > 0 && points >= maximum) {
    gaugeBlank.localScale = {0, 0, 0};
    return;
  }
  float width = initScale.x;
  if (points > 0) width *= static_cast<float>(maximum - points) / static_cast<float>(maximum);
  gaugeBlank.localScale = {width, initScale.y, initScale.z};
  gaugeBlank.localPosition = {initPos.x + (initScale.x - width) * 0.5f, initPos.y, initPos.z};
}
