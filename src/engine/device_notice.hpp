#pragma once
#include <string>
#include <vector>

#include "engine/math.hpp"
#include "engine/platform.hpp"

// What the device shows above the game until the player ends it: a web page, an alert, the store.
struct DeviceNotice {
  std::string text;     // with its kind in front: "(alert) …"
  Rect area;            // pixels of the screen
  PlatformMessage end;  // what the device tells the game then, with endText
  std::string endText = "";

  static std::vector<DeviceNotice> All();
};

std::string KeyboardText();  // what the open keyboard shows: a secret text as stars
