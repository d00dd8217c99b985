#include "drawing/theme.hpp"

Color Theme::ColorOf(std::string_view control) {
  static constexpr struct {
    std::string_view word;
    Color color;
  } words[]{{"Return", Quiet},     {"Close", Quiet},   {"DialogNo", Quiet}, {"Cancel", Quiet},
            {"Hide", Quiet},       {"Logout", Danger}, {"Delete", Danger},  {"Release", Danger},
            {"Yes", Main},         {"Decision", Main}, {"Decide", Main},    {"GotoQuestField", Main},
            {"StartButton", Main}, {"DialogOK", Main}, {"Next", Main},      {"TouchButton", Main}};
  for (auto& [word, color] : words)
    if (control.find(word) != control.npos) return color;
  return Usual;
}
