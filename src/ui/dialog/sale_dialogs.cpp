/*
 * Supplies the windows that ask or report before things are sold, exchanged or excluded from sale.
 * The confirmations share ConfirmWindow, which adds the buttons to contents written elsewhere,
 * while the accept box builds its own list of names and prices. RegisterSaleDialogs ties the
 * windows to their prefabs.
 */
#include "ui/dialog/sale_dialogs.hpp"

#include "scenes/lobby/accept_box/accept_box_all_sale_confirm_window.hpp"
#include "scenes/lobby/auto_sale/auto_sale_setting_save_window.hpp"
#include "scenes/lobby/shops/all_sale_rare_enemy_chip_confirm_window.hpp"
#include "scenes/lobby/shops/trade_item_search_window.hpp"
#include "ui/dialog/contents_window.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/ui_common_button.hpp"

namespace {
struct ChoiceEnemyChipWindow : DialogWindow<DialogManager::ChoiceEnemyChipDialog> {
  Child<TextMesh> message{window, "DialogMessage"};
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIDialogFirstButton", "button_chip_pack"},
                                          {"UIDialogSecondButton", "button_accept_box"},
                                          {"UIDialogThirdButton", "button_both"},
                                          {"UIDialogCloseButton", "button_close"}})};
};

// Whether to go on with what the contents show.
template <class Pattern, class Contents>
struct ConfirmWindow : ContentsWindow<Pattern, Contents> {
  // The base class depends on the template parameters, so window is found only through this->.
  Child<DialogButtons> buttons{this->window, "Buttons",
                               ButtonRow({{"UIDialogYesButton", "button_yes"}, {"UIDialogNoButton", "button_no"}})};
  Child<UICommonButton> close{this->window, "UIDialogCloseButton"};
};

// An amount of money. Without one there is no icon either.
struct CorranText : Group {
  using Group::Group;
  Child<SceneObject> icon{this, "CorranIcon"};
  Child<TextMesh> value{this, "CorranValue"};

  // An empty text is a valid amount: it hides the icon and clears the value. Rows rely on this for
  // items without a price.
  void Show(const std::string& text) {
    icon->SetActive(!text.empty());
    value->text = text;
  }
};

struct SaleRow : Component {
  Child<TextMesh> name{this, "ItemName"};
  CorranText price{this, "Price"};
};

struct SaleAcceptBoxWindow : DialogWindow<SaleAcceptBoxInfo> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<TextMesh> caption{window, "CorranCaption"};
  CorranText total{window, "Total"};
  ScrollArea items{window, "Items"};
  // The template is looked up in the table of items, so items has to be declared before it.
  Template<SaleRow> row{items.table, "SaleRow"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  void Fill() override {
    caption->text = pattern->CorranTitle;
    // The total follows the same rule as the rows: no icon when the pattern has no amount.
    total.Show(pattern->CorranValue);
    for (auto& [name, corran] : pattern->items) {
      SaleRow* entry = row.Instantiate(items.table->object);
      entry->name->text = name;
      entry->price.Show(corran);
      // The row is handed to the table together with its size, 540 by 40, so a change to the
      // prefab's row has to be repeated here.
      items.table->Add({entry->object, {540, 40}});
    }
  }
};
}  // namespace

void RegisterSaleDialogs() {
  RegisterDialog<SaleAcceptBoxWindow>("Prefabs/DialogSaleAcceptBox");
  RegisterDialog<ChoiceEnemyChipWindow>("Prefabs/DialogChageRareEnemyChipPoint");
  // The first type is the pattern that is opened, the second the contents that present it. A
  // further confirmation needs just another such pair and its prefab.
  RegisterDialog<ConfirmWindow<DialogManager::AllSaleRareEnemyChipConfirmDialog, AllSaleRareEnemyChipConfirmWindow>>(
      "Prefabs/DialogAllSaleRareEnemyChip");
  RegisterDialog<ConfirmWindow<DialogManager::AutoSaleSettingSaveDialog, AutoSaleSettingSaveWindow>>(
      "Prefabs/AutoSaleSettingSaveWindow");
  RegisterDialog<ConfirmWindow<DialogManager::AcceptBoxAllSaleConfirmDialog, AcceptBoxAllSaleConfirmWindow>>(
      "Prefabs/DialogAllSaleAcceptBox");
  RegisterTradeItemSearch();
}
