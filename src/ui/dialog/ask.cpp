/*
 * Turns dialogs into steps that a coroutine can wait for. Ask does the work: it waits for its
 * turn, opens the dialog, waits until it is no longer the current one and returns the answer. The
 * other functions build a dialog from text keys or finished text and pass it to Ask. Waiting goes
 * frame by frame, and the manager is tested again after each wait because it can vanish with its
 * scene.
 */
#include "ui/dialog/ask.hpp"

#include "content/text_database.hpp"
#include "framework/scene/scene.hpp"

// The dialog is shared with the caller, who can read its other fields after the answer. Ask writes
// to its answer and replaces its ONSCCButtonUseACCallback.
TaskOf<std::string> Ask(Ref<DialogManager::BasePattern> dialog) {
  // A handle and not a plain pointer: it turns false when the manager is gone, which is what ends
  // the loops below.
  const Handle<DialogManager> manager = Scene::dialogManager;
  // Shared with the callback, which stays in the dialog and so can outlive this coroutine. It
  // starts as true because the first pass has no notice to wait for.
  const auto isNoticeRead = New<bool>(true);
  dialog->ONSCCButtonUseACCallback = [isNoticeRead] { *isNoticeRead = true; };
  // Runs once for an ordinary answer. When the legal notice was chosen, the next pass waits until
  // the callback has set the flag and then opens the same dialog again.
  do {
    while (manager && (!manager->IsPossibleOpen() || manager->IsAsking() || !*isNoticeRead)) co_await NextFrame();
    if (!manager) co_return "";
    // Clears what the pass before has left. Otherwise a dialog that vanishes on its second showing
    // would still hold the notice button's name, and the loop would go on.
    dialog->answer = "";
    *isNoticeRead = false;
    // The flag has to be false before the dialog opens, since the callback can set it at any time
    // afterwards. The wait that follows also ends when another dialog has taken this one's place.
    manager->Open(dialog);
    while (manager && manager->IsOpen() && manager->GetCurrentBasePattern() == dialog) co_await NextFrame();
  } while (dialog->answer == "SCCButton_UseAC");
  co_return *dialog->answer;
}

namespace {
// The title is a key and is looked up here, while the text is already finished. That lets
// ConfirmText pass sentences with names and figures filled in.
Ref<DialogManager::FlexHeight> FilledDialog(const std::string& titleKey, std::string text,
                                            DialogManager::ButtonID buttons) {
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = Contents::Text::Database::GetString_UI(titleKey);
  dialog->Message = std::move(text);
  dialog->ButtonID = buttons;
  return dialog;
}
}  // namespace

// Both arguments are keys. References are enough, as this is a plain function that finishes before
// it returns.
Ref<DialogManager::FlexHeight> TextDialog(const std::string& titleKey, const std::string& textKey,
                                          DialogManager::ButtonID buttons) {
  return FilledDialog(titleKey, Contents::Text::Database::GetString_UI(textKey), buttons);
}

// The keys are taken by value because a coroutine can go on after the caller's strings are gone.
// The answer is dropped: there is just one way out.
Task Tell(std::string titleKey, std::string textKey) {
  co_await Ask(TextDialog(titleKey, textKey, DialogManager::ButtonID::Close));
}

// Looks up the text and leaves the question to ConfirmText, so that both share one rule for what
// counts as yes.
TaskOf<bool> Confirm(std::string titleKey, std::string textKey) {
  co_return co_await ConfirmText(std::move(titleKey), Contents::Text::Database::GetString_UI(textKey));
}

TaskOf<bool> ConfirmText(std::string titleKey, std::string text) {
  auto question = FilledDialog(titleKey, std::move(text), DialogManager::ButtonID::YesNo);
  // Anything but the yes button counts as no, including the empty answer of a dialog that has
  // vanished with its manager.
  co_return co_await Ask(question) == "UIDialogYesButton";
}
