/*
 * Checks calendar arithmetic, text patterns and Unix time against known dates. The time zone and
 * the clock's source belong to the whole process, so the fixture sets the zone before each test
 * and resets both afterwards.
 */
#include "base/date_time.hpp"

#include <cstdlib>
#include <ctime>
#include <gtest/gtest.h>

namespace {
// The player's clock stands at +09:00.
struct DateTimeTest : testing::Test {
  // In TZ the sign counts westward, so -9 lies nine hours ahead of UTC.
  DateTimeTest() { SetZone("TEST-9"); }
  ~DateTimeTest() override {
    SetDateTimeSource(nullptr);
    SetZone(nullptr);
  }
  static void SetZone(const char* zone) {
    zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
    // Makes the C library read the changed variable.
    tzset();
  }
};
}  // namespace

TEST_F(DateTimeTest, KnowsTheCalendar) {
  const std::pair<int64_t, const char*> cases[] = {
      {0, "0001/01/01 00:00:00"},
      {DateTime::FileEpochTicks, "1601/01/01 00:00:00"},
      {DateTime::UnsetTicks, "1900/01/01 00:00:00"},
      {DateTime::UnixEpochTicks - 1, "1969/12/31 23:59:59"},
      {DateTime::MaxTicks, "9999/12/31 23:59:59"},
  };
  // One tick before the Unix epoch still reads 23:59:59, as fractions are cut off, not rounded.
  for (auto& [ticks, text] : cases) EXPECT_EQ(DateTime{ticks}.ToText(), text);

  DateTime leapDay = DateTime::FromCalendar(2024, 2, 28, 23, 59, 59).AddSeconds(1);
  EXPECT_EQ(leapDay, DateTime::FromCalendar(2024, 2, 29));
  EXPECT_EQ(leapDay.DayOfWeek(), 4);
  EXPECT_EQ(leapDay.AddDays(1).Month(), 3);
  // 27 hours are one day and 3 hours: Hours() is the part, TotalHours() the whole.
  EXPECT_EQ((DateTime::FromCalendar(2025, 1, 2, 3) - DateTime::FromCalendar(2025, 1, 1)).Hours(), 3);
  EXPECT_EQ((DateTime::FromCalendar(2025, 1, 2, 3) - DateTime::FromCalendar(2025, 1, 1)).TotalHours(), 27);
}

TEST_F(DateTimeTest, PatternsFillInTheirParts) {
  DateTime date = DateTime::FromCalendar(2024, 3, 5, 7, 8, 9);
  EXPECT_EQ(date.ToText("yyyy年MM月dd日"), "2024年03月05日");
  EXPECT_EQ(date.ToText("M/d H:m"), "3/5 7:8");
}

TEST_F(DateTimeTest, TheClockIsLocal) {
  // The source gives UTC, so 20:00 becomes 05:00 of the next day.
  SetDateTimeSource([] { return DateTime::FromCalendar(2024, 1, 1, 20); });
  EXPECT_EQ(DateTime::Now(), DateTime::FromCalendar(2024, 1, 2, 5));
  EXPECT_EQ(UtcOffset(), TimeSpan::FromSeconds(9 * 3600));
  EXPECT_EQ(DateTime::FromUnixTime(0), DateTime::FromCalendar(1970, 1, 1, 9));
  EXPECT_EQ(DateTime::FromUnixTime(1700000000).ToUnixTime(), 1700000000);
  SetZone("CET-1CEST,M3.5.0,M10.5.0/3");
  // In July this zone is two hours ahead, not one, so both directions must use the offset of the
  // date itself.
  EXPECT_EQ(DateTime::FromUnixTime(1720000000).ToUnixTime(), 1720000000);  // summer
}
