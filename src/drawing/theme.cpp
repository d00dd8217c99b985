/*
 * Picks the colour of a control by the first word of a table that its name contains, with upper
 * and lower case told apart.
 */
#include "drawing/theme.hpp"

Color Theme::ColorOf(std::string_view control) {
  static constexpr struct {
    std::string_view word;
    Color color;
  } words[]{
      {"GotoQuestField", Main}, {"Goto", Usual},       {"GoToDelete", Danger}, {"Return", Quiet},    {"Close", Quiet},
      {"DialogNo", Quiet},      {"Cancel", Quiet},     {"Hide", Quiet},        {"Logout", Quiet},    {"Delete", Danger},
      {"Retire", Danger},       {"AllRelease", Quiet}, {"Yes", Main},          {"Decision", Main},   {"Decide", Main},
      {"StartButton", Main},    {"DialogOK", Main},    {"UINext", Main},       {"TouchButton", Main}};
  // The order decides: GotoQuestField has to stand before Goto, which it contains.
  for (auto& [word, color] : words)
    if (control.find(word) != control.npos) return color;
  return Usual;
}
