#pragma once
#include <initializer_list>
#include <string>

#include "content/text_database.hpp"

// Texts of the interface below each other, with a number in its places.
inline std::string Lines(std::initializer_list<const char*> keys, int value = 0) {
  std::string lines;
  for (const char* key : keys)
    lines += (lines.empty() ? "" : "\n") + Contents::Text::Database::GetString_UI(key, {{"<%value>", value}});
  return lines;
}
