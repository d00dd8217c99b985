/*
 * Checks the limit of the delivery box and the trimming of pasted text. The clipboard answers
 * through a callback, so the paste test runs frames before it looks at the result.
 */
#include "ui/dialog/common_utils.hpp"

#include <gtest/gtest.h>

#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "ui/dialog_screen.hpp"

using CommonUtilsTest = DialogScreen;

TEST_F(CommonUtilsTest, MoreDeliveriesThanTheBoxHolds) {
  Global::account->Account = New<Parameter::Account::AccountInfo>();
  Global::account->Account->newAcceptBoxNum = 300;
  EXPECT_FALSE(CommonUtils::CheckAcceptBoxOver());
  // The limit itself still fits: 300 isn't over, 301 is.
  Global::account->Account->newAcceptBoxNum = 301;
  EXPECT_TRUE(CommonUtils::CheckAcceptBoxOver());
}

TEST_F(CommonUtilsTest, PastesAsMuchAsAFieldTakes) {
  // num counts what is left once the line breaks are gone, so AB, break, CD with 3 gives ABC. A
  // num of 0 sets no limit.
  struct {
    std::string text;
    bool useReturn;
    int num;
    std::string pasted;
  } cases[] = {
      {"AB\r\nCD", false, 3, "ABC"}, {"AB\r\nCD", true, 0, "AB\r\nCD"}, {"ABCD", false, 0, "ABCD"}, {"", false, 3, ""}};
  for (auto& [text, useReturn, num, pasted] : cases) {
    CommonUtils::SetClipBoard(text);
    // This start value shows that the callback is also called for an empty clipboard, since the
    // result has to become empty.
    std::string received = "nothing";
    CommonUtils::GetClipBoardComplex([&](const std::string& result) { received = result; }, useReturn, num);
    driver.Frame();
    driver.Frame();
    EXPECT_EQ(received, pasted);
  }
}
