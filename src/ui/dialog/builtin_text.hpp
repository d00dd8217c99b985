#pragma once
#include <string>

#include "base/unbuilt.hpp"

class BuiltinText {
 public:
  static void ConstructBuiltInText(const std::string& /*xml*/) UNBUILT
  static void ConstructBuiltInServerText(const std::string& /*xml*/) UNBUILT
  static void ConstructBuiltInTipsText(const std::string& /*xml*/) UNBUILT
  static std::string GetTextString(const std::string& key) UNBUILT_RETURN(key)
};
