/*
 * Asks the player once about a warning kept in his saved data and, if he agrees, sets the quick
 * menu's target to the scene where he can act on it. The caller has to leave the screen when the
 * answer is true.
 */
#include "scenes/lobby/lobby_utility.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/scene_request.hpp"
#include "resources/main_audio.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_button.hpp"

namespace Text = Contents::Text::Database;

TaskOf<bool> LobbyUtility::CoWarnOfLinkageExp(bool isContinue) {
  using Definition::LinkageExpWarningStatus;
  auto& save = Global::system->UserData;
  // Any other status means there is nothing to warn of, or that he has already answered.
  if (save.storage.LinkageExpWarningStatus != LinkageExpWarningStatus::Warning) co_return false;
  auto question = TextDialog("linkage_exp_warning_dialog_t_00", "linkage_exp_warning_dialog_b_00",
                             DialogManager::ButtonID::YesNoCustom);
  // The label for yes comes first, that for no second. Only the second depends on what follows the
  // dialog.
  for (auto* key : {"linkage_exp_button_warning_transition",
                    isContinue ? "linkage_exp_button_warning_continue" : "linkage_exp_button_warning_close"})
    question->ButtonText.push_back(Text::GetString_UI(key));
  // When he is about to go on, no means continue, so it gets no cancel sound here.
  if (!isContinue) question->OnNoCallback = [] { Global::mainAudio->System_InterfaceCancel(); };
  const std::string answer = co_await Ask(question);
  // Stored for either answer, so a refusal also counts as heard.
  save.SetLinkageExpWarningStatus(LinkageExpWarningStatus::Confirmed);
  if (answer != "UIDialogYesButton") co_return false;
  Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyLinkageExpScene, Definition::Scene::Request::None);
  co_return true;
}
