#pragma once
#include "content/text_database.hpp"
#include "ui/dialog/name_list.hpp"
#include "ui/dialog/sale_dialogs.hpp"

// All chips of rare enemies that are to be given, and the points that they bring.
class AllSaleRareEnemyChipConfirmWindow : public Component {
 public:
  void Setup(const DialogManager::AllSaleRareEnemyChipConfirmDialog& pattern) {
    message_->text = Contents::Text::Database::GetString_UI("rshop_dialog_change_rare_enemy_point",
                                                            {{"<%num>", pattern.pointValue}});
    items_.Show(pattern.itemNameList);
  }

 private:
  Child<TextMesh> message_{this, "Message"};
  NameList items_{this, "Items"};
};
