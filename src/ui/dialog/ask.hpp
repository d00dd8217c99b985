#pragma once
#include <string>

#include "ui/dialog/message_dialogs.hpp"

// Dialogs as steps of an operation:
//   if (co_await Confirm("potion_t_01", "potion_b_01")) co_await CoDrink();
//   co_await Tell("potion_t_02", "potion_b_02");

// Opens the dialog as soon as nothing moves and waits until it has closed. Whichever of its buttons the player presses
// closes it. The answer is the name of that button; none when the dialog has vanished. What the pattern says about its
// buttons still happens. A question waits until the one before is answered, and is asked again when the player has read
// the legal notice.
TaskOf<std::string> Ask(Ref<DialogManager::BasePattern> dialog);

// A dialog with these texts of the interface, as high as they need.
Ref<DialogManager::FlexHeight> TextDialog(const std::string& titleKey, const std::string& textKey,
                                          DialogManager::ButtonID buttons);
Task Tell(std::string titleKey, std::string textKey);
TaskOf<bool> Confirm(std::string titleKey, std::string textKey);   // yes or no
TaskOf<bool> ConfirmText(std::string titleKey, std::string text);  // whose names and figures are filled in
