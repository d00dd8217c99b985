#include "net/messages/appearance_fields.hpp"

#include <gmock/gmock.h>

namespace {
struct Names : std::vector<std::string> {
  template <class Value>
  void Add(std::string name, const Value&) {
    push_back(std::move(name));
  }
};
}  // namespace

// The server checks a hash over the form, so the order counts.
TEST(AppearanceFields, TheFormHasTheFieldsThatTheServerWants) {
  Names names;
  AppearanceFields::AddTo(names, {});
  ASSERT_EQ(names.size(), 114u);
  EXPECT_EQ(names[6], "COLOR_COSTUME_X");
  EXPECT_EQ(names[27], "COLOR_SKIN_X");  // eyebrows and eyelashes aren't sent
  EXPECT_EQ(names[51], "SELECTTYPE_MAINPARTS");
  EXPECT_EQ(names.back(), "FIGURE_CASTHEAD_Z");
}
