/*
 * Feeds small XML documents to the three built-in text lists and looks texts up by key. The lists
 * and the system error are static and shared by all tests, so the fixture empties them before and
 * after each one.
 */
#include "ui/dialog/builtin_text.hpp"

#include <gmock/gmock.h>

#include "base/log.hpp"
#include "definitions/system_error.hpp"

using testing::ElementsAre;

namespace {
// Each entry gets a second string, "more", which must not show up in a looked-up text. Keys and
// texts go in unescaped, so a caller has to write &lt; where the text needs an angle bracket.
std::string File(std::initializer_list<std::pair<std::string, std::string>> texts) {
  std::string xml;
  for (auto& [key, text] : texts)
    xml += "<Information><Assign><Param>" + key + "</Param></Assign><Text><string>" + text +
           "</string><string>more</string></Text></Information>";
  return "<Format><Information>" + xml + "</Information></Format>";
}

struct BuiltinTextTest : testing::Test {
  BuiltinTextTest() { Clear(); }
  ~BuiltinTextTest() override { Clear(); }
  static void Clear() {
    SystemError::Clear();
    for (auto* list :
         {&BuiltinText::BuiltInTextList, &BuiltinText::BuiltInServerTextList, &BuiltinText::BuiltInTipsTextList})
      list->clear();
  }
};
}  // namespace

TEST_F(BuiltinTextTest, AMissingTextShowsItsKey) {
  BuiltinText::ConstructBuiltInText(File({{"yes", "Yes"}}));
  // The XML parser turns &lt;%AC> into <%AC>, and the server text then shows it as AC, in both
  // places. A key that isn't found comes back untouched, even if it looks like such a mark.
  BuiltinText::ConstructBuiltInServerText(File({{"275_b", "&lt;%AC> and &lt;%AC>"}}));
  EXPECT_EQ(BuiltinText::GetTextString("yes"), "Yes");
  EXPECT_EQ(BuiltinText::GetTextString("no"), "no");
  EXPECT_EQ(BuiltinText::GetServerTextString("275_b"), "AC and AC");
  EXPECT_EQ(BuiltinText::GetServerTextString("<%AC>"), "<%AC>");
}

TEST_F(BuiltinTextTest, TipsKeepTheOrderOfTheirFile) {
  // The key b occurs twice: it keeps its first place and its first text, and "3" is dropped.
  BuiltinText::ConstructBuiltInTipsText(File({{"b", "1"}, {"a", "2"}, {"b", "3"}}));
  std::vector<std::string> keys;
  for (auto& [key, text] : BuiltinText::BuiltInTipsTextList) keys.push_back(key);
  EXPECT_THAT(keys, ElementsAre("b", "a"));
  EXPECT_EQ(BuiltinText::GetTipsTextString("b"), "1");
}

TEST_F(BuiltinTextTest, AFileThatCannotBeReadIsASystemError) {
  // The broken document is expected to log an error, so a sink that does nothing takes it until
  // the call is over.
  LogErrorsTo([](std::string_view) {});
  BuiltinText::ConstructBuiltInServerText("<Format><Info");
  LogErrorsTo(nullptr);
  EXPECT_EQ(SystemError::ErrorCode(), SystemErrorCode::CODE_0086);
}
