/*
 * Checks that an UNBUILT_RETURN function returns its fixed value each time but logs its signature
 * on the first call only.
 */
#include "base/unbuilt.hpp"

#include <gmock/gmock.h>

#include "base/log.hpp"

namespace {
int Count(int) UNBUILT_RETURN(7)
}

TEST(Unbuilt, NamesItselfOnceAndGoesOn) {
  std::vector<std::string> errors;
  LogErrorsTo([&](std::string_view text) { errors.emplace_back(text); });
  EXPECT_EQ(Count(1) + Count(2), 14);
  LogErrorsTo(nullptr);
  EXPECT_THAT(errors, testing::ElementsAre(testing::HasSubstr("Count(int)")));
}
