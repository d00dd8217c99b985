#pragma once
#include "ui/dialog/name_list.hpp"
#include "ui/dialog/sale_dialogs.hpp"

// Everything that is to be sold at once, and what it brings.
class AcceptBoxAllSaleConfirmWindow : public Component {
 public:
  void Setup(const DialogManager::AcceptBoxAllSaleConfirmDialog& pattern);

 private:
  Child<TextMesh> message_{this, "Message"}, corranValue_{this, "Corran"};
  NameList items_{this, "Items"};
};
