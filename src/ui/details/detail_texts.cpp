/*
 * Turns values of items and chips into the texts, icon names and sign names that the details show.
 * The functions keep no state between calls. Sentences come from the text database by key, while
 * the names of icons and signs are put together here.
 */
#include "ui/details/detail_texts.hpp"

#include <algorithm>
#include <array>

#include "base/number.hpp"
#include "base/rich_text.hpp"
#include "content/text_database.hpp"

using namespace Contents::Text::Database;

std::string DetailTexts::With(const std::string& key, const FormatArgument& value) {
  return GetString_UI(key, {{"<%parameter>", value}});
}

int DetailTexts::PercentOf(int value, int full) {
  return full == 0 ? 0 : To<int>(static_cast<float>(value) / static_cast<float>(full) * 100);
}

std::string DetailTexts::ExplainOf(const Parameter::Item::MasterNO& item) {
  const auto& [kind, type, sub, index] = item;
  const auto row = GetInformation_Item(GetTextID(kind, type, sub), kind, type, sub, index);
  return row ? row->Explain : "";
}

std::string DetailTexts::WeaponKey(Definition::Item::TypeID weapon) {
  static constexpr std::array keys{"sword",    "wired_lance", "partisan",      "twin_dagger", "double_saber",
                                   "knuckle",  "gun_slash",   "assault_rifle", "launcher",    "twin_machinegun",
                                   "rod",      "talis",       "wand",          "katana",      "compoundbow",
                                   "jetboots", "dualblade",   "tact"};
  // The first category has the value 1. A value of 0 wraps round to a huge number here and so
  // fails the range check like one past the end.
  const auto place = static_cast<std::size_t>(weapon) - 1;
  return place < keys.size() ? keys[place] : "";
}

// Icons count from 01, so the element with the value 0 gets zokusei_01.
std::string DetailTexts::IconOf(Definition::MagicAttribute element) {
  return element == Definition::MagicAttribute::None ? "" : Format("zokusei_{0:00}", static_cast<int>(element) + 1);
}

// Three stars to a colour: rarity 7 gives three light blue, three green and one red. Colours that
// aren't reached add nothing, and stars beyond the fifteenth aren't shown.
std::string DetailTexts::Stars(int rarity) {
  static constexpr std::array colors{RichText::lightblue, RichText::green, RichText::red, RichText::yellow,
                                     RichText::fuchsia};
  constexpr int perColor = 3;
  std::string stars;
  for (int left = rarity; RichText::ColorID color : colors) {
    std::string some;
    for (int i = 0; i < std::min(left, perColor); ++i) some += "★";
    if (!some.empty()) stars += RichText::Color(some, color);
    left -= perColor;
  }
  return stars;
}

// For a cost of 2, a total of 3 and room for 5 the signs are two cost_num, one cost_num2 and two
// cost_blank. With nothing to show there is still one sign, cost_0.
std::vector<std::string> DetailTexts::SignsOf(GlobalChip::LinkCost cost, int room) {
  constexpr int most = 20;  // whatever the server says
  const int total = cost.GetTotalCost();
  std::vector<std::string> signs;
  for (int i = 0; i < std::min(std::max(total, room), most); ++i)
    signs.push_back(i < cost.cost ? "cost_num" : i < total ? "cost_num2" : "cost_blank");
  if (signs.empty()) signs.push_back("cost_0");
  return signs;
}

std::string DetailTexts::ChanceOf(float percent) {
  static constexpr std::array keys{"very_low", "low",   "low_2", "low_3",  "mid",
                                   "mid_2",    "mid_3", "high",  "high_2", "high_3"};  // in steps of ten
  if (percent >= 100) return RichText::Color(GetString_UI("chip_rate_sure"), RichText::yellow);
  // The return above keeps the place at 9 or less. 45 falls on place 4, "mid", and a negative
  // chance counts as 0.
  return GetString_UI(std::string("chip_rate_") + keys[static_cast<std::size_t>(std::max(percent, 0.0f) / 10)]);
}
