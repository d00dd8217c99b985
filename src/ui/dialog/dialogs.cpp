#include "ui/dialog/dialogs.hpp"

#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/dialog/message_dialogs.hpp"

void RegisterDialogs() {
  RegisterBuiltinTexts();
  RegisterMessageDialogs();
  RegisterItemDialogs();
}
