#pragma once
#include "ui/dialog/dialog_pattern.hpp"

// Title, message and buttons.
struct DialogManager::Normal : BasePattern {};

// The system's own: whether to quit, and that something has gone wrong for good. Only for OpenSystem.
struct DialogManager::BackButton : BasePattern {};
struct DialogManager::SystemErrorView : BasePattern {};

// As high as its message.
struct DialogManager::FlexHeight : BasePattern {
  int MaxLineCount = 0;   // lines that there is room for; 0 for those of the message, and the usual 3 at least
  float lineSpacing = 0;  // 0 for the usual one
};
struct DialogManager::FlexHeightWithoutButton : FlexHeight {};

// Asks for a text, which the message "UIDialogClose" carries.
struct DialogManager::SingleColumnInput : BasePattern {
  int MaxLineCount = 0;
  std::string text;  // that the player has typed, once it has closed
};

// A message too long for a window.
struct DialogManager::Scroll : BasePattern {};
struct DialogManager::Credit : BasePattern {};  // with the maker's logo after it

struct DialogManager::InputPassword : BasePattern {
  std::string labelText, btnText;
  std::function<void(const std::string&)> OnSendPasswordCallback;
};

struct DialogManager::Large : BasePattern {};

// The player carries too much.
struct DialogManager::ChipItemOver : BasePattern {
  bool IsChipOver = false, IsMaterialOver = false;  // otherwise it is the items
  std::string OverMessage;                          // by how much
};

// Leave for the title or for another character. Its texts are its own.
struct DialogManager::CharacterChange : BasePattern {};

void RegisterMessageDialogs();
