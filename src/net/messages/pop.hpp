#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Pop {

struct PopPage {
  std::string body;
  std::string image;
  std::string url;  // opened when there is no body
  FIELDS(PopPage, NoBase, body, image, url)
};

// A notice shown when the lobby opens.
struct PopInfo {
  int32_t popID = 0;
  std::string title;
  uint8_t rule = 0;  // 0 once a day, 1 and 2 once, else always
  std::vector<PopPage> pages;
  FIELDS(PopInfo, NoBase, popID, title, rule, pages)
};

}  // namespace Tarvex::Common::O::Pop
