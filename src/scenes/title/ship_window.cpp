/*
 * Lists the ships whose names the login sequence holds, from number 1 up to the first empty name
 * or to 10, and turns a press on a cell back into a ship number.
 */
#include "scenes/title/ship_window.hpp"

#include "content/text_database.hpp"
#include "state/global_login_sequence.hpp"

void ShipWindow::ShowShips() {
  constexpr int mostShips = 10;
  std::vector<std::string> names;
  for (int number = 1; number <= mostShips && !GlobalLoginSequence::GetshipName(number).empty(); ++number)
    names.push_back(GlobalLoginSequence::GetshipName(number));
  title->text = Contents::Text::Database::GetString_UI("menu_dialog_t_02");
  ships.Build({.rows = mostShips, .space = {0, 100}});
  ships.Show(names.size(),
             [names](ShipButton& cell, int i) { cell.ButtonTitle->text = names[static_cast<std::size_t>(i)]; });
}

int ShipWindow::ShipOf(const Press& press) const {
  // Entries count from 0, so entry 2 is ship 3.
  const auto touch = TouchOf(press, "UIShipButton_");
  return touch ? ships.EntryOf(touch->number) + 1 : 0;
}
