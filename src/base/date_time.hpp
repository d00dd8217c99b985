#pragma once
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

#include "base/number.hpp"

// A length of time in units of 100 nanoseconds.
struct TimeSpan {
  static constexpr int64_t TicksPerSecond = 10'000'000, TicksPerDay = 86400 * TicksPerSecond;

  int64_t ticks = 0;

  static TimeSpan FromSeconds(double seconds) { return {To<int64_t>(seconds * TicksPerSecond)}; }
  constexpr double TotalSeconds() const { return static_cast<double>(ticks) / TicksPerSecond; }
  constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
  constexpr double TotalHours() const { return TotalSeconds() / 3600; }
  // The parts of "2 days, 3:04:05".
  constexpr int Days() const { return static_cast<int>(ticks / TicksPerDay); }
  constexpr int Hours() const { return static_cast<int>(ticks / (3600 * TicksPerSecond) % 24); }
  constexpr int Minutes() const { return static_cast<int>(ticks / (60 * TicksPerSecond) % 60); }
  constexpr int Seconds() const { return static_cast<int>(ticks / TicksPerSecond % 60); }
  auto operator<=>(const TimeSpan&) const = default;
};

// A calendar date with its time of day: units of 100 nanoseconds since 0001-01-01, without a time zone. The server's
// dates are compared with the local clock as they are.
struct DateTime {
  static constexpr int64_t MaxTicks = 3155378975999999999;
  static constexpr int64_t UnixEpochTicks = 621355968000000000;
  static constexpr int64_t FileEpochTicks = 504911232000000000;  // 1601, the start of file times
  static constexpr int64_t UnsetTicks = 599266080000000000;      // 1900-01-01: the server's "no date"

  int64_t ticks = 0;

  static DateTime Now();  // the local clock
  static DateTime UtcNow();
  static DateTime FromCalendar(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
  static DateTime FromUnixTime(int64_t seconds);  // in local time
  int64_t ToUnixTime() const;                     // of a local time

  int Year() const;
  int Month() const;
  int Day() const;
  int Hour() const { return static_cast<int>(ticks / (3600 * TimeSpan::TicksPerSecond) % 24); }
  int Minute() const { return static_cast<int>(ticks / (60 * TimeSpan::TicksPerSecond) % 60); }
  int Second() const { return static_cast<int>(ticks / TimeSpan::TicksPerSecond % 60); }
  int DayOfWeek() const { return static_cast<int>((ticks / TimeSpan::TicksPerDay + 1) % 7); }  // 0 = Sunday
  bool HasPassed() const { return ticks > UnsetTicks && *this <= Now(); }                      // no date never comes
  DateTime Date() const { return {ticks - ticks % TimeSpan::TicksPerDay}; }
  DateTime AddDays(double days) const { return AddSeconds(days * 86400); }
  DateTime AddSeconds(double seconds) const { return {ticks + TimeSpan::FromSeconds(seconds).ticks}; }

  // The parts yyyy MM dd HH mm ss M d H m of the pattern are filled in, everything else stands for itself.
  std::string ToText(std::string_view pattern = "yyyy/MM/dd HH:mm:ss") const;

  auto operator<=>(const DateTime&) const = default;
  friend TimeSpan operator-(DateTime a, DateTime b) { return {a.ticks - b.ticks}; }
  friend DateTime operator+(DateTime a, TimeSpan b) { return {a.ticks + b.ticks}; }
  friend DateTime operator-(DateTime a, TimeSpan b) { return {a.ticks - b.ticks}; }
};

// Replaces the system clock of DateTime::Now and UtcNow; tests set it, none gives the system clock back. It answers in
// universal time.
void SetDateTimeSource(DateTime (*source)());

// The local clock's distance from universal time.
TimeSpan UtcOffset();
