/*
 * Shows a row for each topic, titled by the text for its kind, and opens the web page of a touched
 * one until the player closes the list.
 */
#include "scenes/lobby/community/help_list_window.hpp"

#include "content/text_database.hpp"
#include "framework/scene/interlude.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/lists/list_window.hpp"

namespace {
struct HelpMenuButton : Component {
  static constexpr const char* Name = "HelpMenuButton_";
  static constexpr float Height = 90;
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> title{this, "ButtonTitle"};
};
struct HelpListWindow : ListWindow<HelpMenuButton> {};
}  // namespace

Task CoShowHelpList(std::vector<Tarvex::Common::O::Response::HelpInfoParam> topics) {
  Interlude<HelpListWindow> list;
  // The function may refer to topics because they were taken by value and live as long as this
  // coroutine.
  list.window->rows.Show(topics.size(), [&](HelpMenuButton& row, int i) {
    row.title->text = Contents::Text::Database::GetString_UI(topics[static_cast<std::size_t>(i)].kind);
  });
  co_await list.CoOpen();
  // A press beside the rows gives a negative number and is passed over.
  while (const auto press = co_await list.CoNext())
    if (const int topic = list.window->rows.Touched(*press, HelpMenuButton::Name); topic >= 0)
      co_await CoShowPage(topics[static_cast<std::size_t>(topic)].url);
  co_await list.CoEnd();
}
