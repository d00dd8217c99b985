/*
 * Turns ticks into calendar parts, Unix time and text, and back. Days go through the chrono
 * calendar, while the time zone comes from the C library and so follows the zone set for the
 * process. Now, UtcNow and UtcOffset start from one clock, which a set source replaces for all
 * three.
 */
#include "base/date_time.hpp"

#include <chrono>
#include <ctime>

namespace {
DateTime (*source)() = nullptr;

// Rebases whole days from 0001-01-01 to 1970-01-01, which is day 719162, because sys_days counts
// from there. The time of day falls away in the division.
std::chrono::year_month_day Calendar(DateTime date) {
  constexpr int64_t epochDay = DateTime::UnixEpochTicks / TimeSpan::TicksPerDay;
  return std::chrono::sys_days(std::chrono::days(date.ticks / TimeSpan::TicksPerDay - epochDay));
}

// The offset belongs to the moment asked for, not to today: with daylight saving, a summer and a
// winter time differ.
TimeSpan OffsetAt(int64_t unixTime) {
  std::time_t time = unixTime;
  std::tm local{};
  localtime_r(&time, &local);
  return {local.tm_gmtoff * TimeSpan::TicksPerSecond};
}
}  // namespace

void SetDateTimeSource(DateTime (*newSource)()) { source = newSource; }

DateTime DateTime::UtcNow() {
  if (source) return source();
  auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
  return {UnixEpochTicks + std::chrono::duration_cast<std::chrono::nanoseconds>(sinceEpoch).count() / 100};
}

DateTime DateTime::Now() { return UtcNow() + UtcOffset(); }

TimeSpan UtcOffset() {
  return OffsetAt((DateTime::UtcNow().ticks - DateTime::UnixEpochTicks) / TimeSpan::TicksPerSecond);
}

DateTime DateTime::FromCalendar(int year, int month, int day, int hour, int minute, int second) {
  std::chrono::sys_days days = std::chrono::year(year) / month / day;
  // The 64-bit factor keeps the product from overflowing an int, which it would for dates after
  // January 2038.
  int64_t seconds = days.time_since_epoch().count() * int64_t{86400} + hour * 3600 + minute * 60 + second;
  return {UnixEpochTicks + seconds * TimeSpan::TicksPerSecond};
}

DateTime DateTime::FromUnixTime(int64_t seconds) {
  return DateTime{UnixEpochTicks + seconds * TimeSpan::TicksPerSecond} + OffsetAt(seconds);
}

int64_t DateTime::ToUnixTime() const {
  std::tm local{};
  auto calendar = Calendar(*this);
  local.tm_year = static_cast<int>(calendar.year()) - 1900;
  local.tm_mon = static_cast<int>(static_cast<unsigned>(calendar.month())) - 1;
  local.tm_mday = static_cast<int>(static_cast<unsigned>(calendar.day()));
  local.tm_hour = Hour();
  local.tm_min = Minute();
  local.tm_sec = Second();
  // Minus one leaves it to mktime to find out whether daylight saving holds at that date.
  local.tm_isdst = -1;
  return std::mktime(&local);
}

int DateTime::Year() const { return static_cast<int>(Calendar(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(*this).day())); }

std::string DateTime::ToText(std::string_view pattern) const {
  std::string text;
  auto calendar = Calendar(*this);
  auto number = [&](int value, std::size_t digits) {
    std::string figures = std::to_string(value);
    if (figures.size() < digits) figures.insert(0, digits - figures.size(), '0');
    text += figures;
  };
  while (!pattern.empty()) {
    char letter = pattern.front();
    // A run that reaches the end gives npos, which min turns into its length. The count only pads:
    // for the fifth day "d" gives 5 and "dd" 05, while "yy" still gives all four digits of 2024.
    std::size_t count = std::min(pattern.find_first_not_of(letter), pattern.size());
    switch (letter) {
      case 'y': number(static_cast<int>(calendar.year()), count); break;
      case 'M': number(static_cast<int>(static_cast<unsigned>(calendar.month())), count); break;
      case 'd': number(static_cast<int>(static_cast<unsigned>(calendar.day())), count); break;
      case 'H': number(Hour(), count); break;
      case 'm': number(Minute(), count); break;
      case 's': number(Second(), count); break;
      default: text.append(count, letter);
    }
    pattern.remove_prefix(count);
  }
  return text;
}
