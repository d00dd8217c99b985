#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "base/dictionary.hpp"

// The texts that ship with the application, for what has to be said before or without the downloaded content: dialogs
// of the start and of errors, titles of buttons, tips for the time of a download. A missing text shows its key.
class BuiltinText {
 public:
  using TextList = Dictionary<std::string, std::vector<std::string>>;

  static void ConstructBuiltInText(std::string_view xml);
  static void ConstructBuiltInServerText(std::string_view xml);
  static void ConstructBuiltInTipsText(std::string_view xml);

  static std::string GetTextString(const std::string& key);
  static std::string GetServerTextString(const std::string& key);  // by the server's result code: "313_t", "313_b"
  static std::string GetTipsTextString(const std::string& key);

  static inline TextList BuiltInTextList, BuiltInServerTextList, BuiltInTipsTextList;
};

// The text files, in the form that the application reads: "XML/UI_TEXT_BUILTIN", "XML/UI_TEXT_SERVER" and
// "XML/UI_TEXT_TIPS".
void RegisterBuiltinTexts();
