/*
 * Loads the sale rules, lets the player change a working copy and sends what is complete to the
 * server. CoShow handles one press after another: leaving goes through CoMayLeave, saving through
 * CoSave, and the rest to the window, which edits workSetting_. currentSetting_ changes only with
 * what the server has sent or accepted, so comparing the two copies tells what is unsaved.
 */
#include "scenes/lobby/auto_sale/lobby_auto_sale_setting_scene.hpp"

#include "base/change.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/auto_sell.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/sale_dialogs.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Definition::AutoSale::SettingType;

Task LobbyAutoSaleSettingScene::CoShow() {
  co_await CoWindowHelp({"LM43", "LM44"});
  const auto reply = co_await Global::comm->CoMust(Api::GetAutoSellSetting(Global::system->CharaNO));
  // Both copies must start equal, or the player would be asked about changes he hasn't made.
  // Without a setting in the reply they keep their initial values.
  if (reply->autoSellSetting) currentSetting_ = workSetting_ = *reply->autoSellSetting;

  auto& saved = Global::system->UserData;
  const int last = saved.Chara().allSaleSttingLastSettingType;
  // The number comes from saved data and is about to be cast to the enum, so one outside the range
  // falls back to weapons.
  const bool isKnown = last >= 0 && last < static_cast<int>(SettingType::Max);
  autoSaleSettingWindow->Show(isKnown ? static_cast<SettingType>(last) : SettingType::Weapon, workSetting_);
  co_await CoOpenWindow(autoSaleSettingWindow);
  for (;;) {
    // Worked out anew before each press, since the last one may have changed or saved a rule.
    settingSaveButton->Enable(!Changed().empty());
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) {
      if (co_await CoMayLeave()) break;
      continue;
    }
    if (press.message.ends_with("Arrow")) Global::mainAudio->System_InterfaceClick();
    if (settingSaveButton->Sent(press)) co_await CoSave();
    if (autoSaleSettingWindow->info->Sent(press)) co_await CoShowPage(currentSetting_.chipWebViewURL);
    autoSaleSettingWindow->MessageControl(press.message, workSetting_);
    const int shown = static_cast<int>(autoSaleSettingWindow->Type());
    if (ChangeTo(saved.Chara().allSaleSttingLastSettingType, shown)) saved.Save();
  }
  co_await CoLeave();
}

std::vector<SettingType> LobbyAutoSaleSettingScene::Changed() const {
  std::vector<SettingType> changed;
  for (auto type : {SettingType::Weapon, SettingType::Unit, SettingType::Chip})
    if (AutoSaleSettingWindow::IsEnabledSaveButton(currentSetting_, workSetting_, type)) changed.push_back(type);
  return changed;
}

Task LobbyAutoSaleSettingScene::CoSave() {
  auto question = New<DialogManager::AutoSaleSettingSaveDialog>();
  question->showSettingTypeList = Changed();
  for (std::size_t i = 0; i < AutoSaleSettingWindow::Types; ++i) {
    const auto type = static_cast<SettingType>(i);
    question->conditionRarity[i] = AutoSaleSettingWindow::RarityOf(workSetting_, type);
    if (const uint8_t* slots = AutoSaleSettingWindow::SlotsOf(workSetting_, type)) question->conditionSlot[i] = *slots;
    auto& sold = question->exclusionSetting.emplace_back();
    // The dialog looks flags up by bit number, so all six are pushed, even those the kind doesn't
    // show, such as bit 1 for units.
    for (int bit = 0; bit < 6; ++bit) sold.push_back(AllSaleUtility::MaskOf(workSetting_, type).isSell(bit));
  }
  if (co_await Ask(question) != "UIDialogYesButton") co_return;

  // What can't be saved yet stays as the server has it.
  AutoSellSetting sent = currentSetting_;
  // If weapons stand at rarity 5 with 0 slots and the chip rarity has changed, only the chip rule
  // is copied. The weapon edit stays in workSetting_.
  for (auto type : question->showSettingTypeList) {
    AllSaleUtility::MaskOf(sent, type) = AllSaleUtility::MaskOf(workSetting_, type);
    AutoSaleSettingWindow::RarityOf(sent, type) = AutoSaleSettingWindow::RarityOf(workSetting_, type);
    if (uint8_t* slots = AutoSaleSettingWindow::SlotsOf(sent, type))
      *slots = *AutoSaleSettingWindow::SlotsOf(workSetting_, type);
  }
  co_await Global::comm->CoMust(Api::ChangeAutoSellSetting(Global::system->CharaNO, sent));
  // Set only after the call has come back. It takes what was sent, not workSetting_, so edits that
  // were held back still count as unsaved.
  currentSetting_ = sent;
  Global::quickMenu->uiParameter.isAllSaleSettingEmpty = false;
  co_await Tell("auto_sale_setting_save_finish_dialog_title", "auto_sale_setting_save_finish_dialog_message");
}

// Compares the whole settings rather than asking Changed(), so the player is also warned about
// half-made rules that can't be saved. The flag is cleared only once he is really leaving, and
// what is sent then is currentSetting_, without the edits he gives up.
TaskOf<bool> LobbyAutoSaleSettingScene::CoMayLeave() {
  if (!currentSetting_.Equals(workSetting_) &&
      !co_await Confirm("auto_sale_setting_save_check_dialog_title", "auto_sale_setting_save_check_dialog_message"))
    co_return false;
  // Who has looked at the rules has some, even if he has changed none.
  if (std::exchange(Global::quickMenu->uiParameter.isAllSaleSettingEmpty, false))
    co_await CoCallAndStay(Api::ChangeAutoSellSetting(Global::system->CharaNO, currentSetting_));
  co_return true;
}
