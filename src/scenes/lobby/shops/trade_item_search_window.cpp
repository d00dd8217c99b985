/*
 * Shows a dialog in which the player switches on the sorts of goods to search for. Each touch of a
 * toggle copies its state into the searchList of the dialog's pattern, which is where the choice
 * ends up. Yes can be pressed only while at least one toggle is on.
 */
#include "scenes/lobby/shops/trade_item_search_window.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/ui_toggle_button.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// The place in this list is also the button's number and its place in searchList, and the name
// ends the key of its caption. A change of order here has to be matched by whoever reads
// searchList.
constexpr const char* SearchTypes[]{"weapon",     "unit",     "grind_release_chip", "awake_chip", "gearmaid_chip",
                                    "chara_chip", "etc_chip", "corvanth_item",      "etc_item"};

struct SearchTypeButton : Component {
  Child<UIToggleButton> toggleButton{this, ""};
  Child<TextMesh> nameText{this, "Caption"};
};

struct TradeItemSearchWindow : DialogWindow<DialogTradeItemSearchWindow> {
  Child<TextMesh> title{window, "DialogTitle"};
  Children<SearchTypeButton> toggleButtonList{window, "CheckButton", std::size(SearchTypes)};
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIDialogYesButton", "button_yes"}, {"UIDialogNoButton", "button_no"}})};

  void Fill() override {
    for (std::size_t i = 0; i < std::size(SearchTypes); ++i)
      toggleButtonList[i]->nameText->text = GetString_UI(std::string("trade_item_search_dialog_") + SearchTypes[i]);
    // Yes starts disabled; OnMessage decides about it anew after each toggle.
    buttons->Enable("UIDialogYesButton", false);
  }
  void OnMessage(const std::string& message, const Any&) override {
    const auto touch = TouchOf(message, "CheckButton");
    // Messages from elsewhere, such as the Yes and No buttons, end here without the click sound.
    if (!touch) return;
    Global::mainAudio->System_InterfaceClick();
    const auto type = static_cast<std::size_t>(touch->number);
    // Copies what the toggle shows instead of flipping the flag, so the two can't drift apart. An
    // index beyond the list throws.
    pattern->searchList.at(type) = toggleButtonList.at(type)->toggleButton->IsToggleON();
    buttons->Enable("UIDialogYesButton", std::ranges::count(pattern->searchList, true) > 0);
  }
};
}  // namespace

void RegisterTradeItemSearch() { RegisterDialog<TradeItemSearchWindow>("Prefabs/SaleMenu/TradeItemSearchWindow"); }
