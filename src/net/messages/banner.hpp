#pragma once
#include <cstdint>
#include <string>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

// A picture that opens a page or a screen when it is tapped.
struct Bunner {
  std::string imageUrl;
  std::string toUrl;
  uint8_t sceneType = 0;  // what a tap opens, by screen
  uint8_t sortID = 0;
  FIELDS(Bunner, NoBase, imageUrl, toUrl, sceneType, sortID)
};

}  // namespace Tarvex::Common::O::Response
