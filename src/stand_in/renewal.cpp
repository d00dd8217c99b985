// What comes back as time passes, apart from drive.
#include <algorithm>
#include <utility>

#include "stand_in/account.hpp"

namespace {
DateTime MonthOf(DateTime day) { return day.AddDays(1 - day.Day()); }
}  // namespace

bool StandInAccount::IsDue(DateTime& time, DateTime next) {
  if (time > DateTime::Now() && time <= next) return false;
  time = next;
  return true;
}

void StandInAccount::Renew() {
  constexpr double hour = 3600, morning = 5 * hour;
  const DateTime now = DateTime::Now(), today = now.Date(), thisMonth = MonthOf(today);
  const DateTime thisMonday = today.AddDays(-((today.DayOfWeek() + 6) % 7));
  if (month == DateTime()) {  // a new account, or one of an older version that was last played on this day
    month = counterDay.date == DateTime() ? thisMonth : MonthOf(counterDay.date);
    lastMonth.month = MonthOf(month.AddDays(-1));
    lastMonth.eventRewards = eventRewards;  // there was one list for both
  }
  StandInMonth& current = *this;
  if (lastMonth.month == thisMonth)
    std::swap(current, lastMonth);  // the clock was ahead, or the player has travelled west
  else if (month != thisMonth)
    lastMonth = std::exchange(current, {.month = thisMonth});
  if (counterWeek.monday != thisMonday) counterWeek = {.monday = thisMonday};
  if (counterDay.date != today) {
    if (character.charano != 0 && counterDay.date != DateTime()) {  // what was sold on the market is there again
      std::erase_if(offers, [this](auto& offer) { return offer.shopUserNo != userNo; });
      OpenMarket();
    }
    counterDay = {.date = today};
  }

  // Dates are local ones. Neither a journey nor summer time may take or give hours.
  const auto offset = static_cast<int32_t>(UtcOffset().TotalMinutes());
  const double moved = 60.0 * offset - 60.0 * utcOffset.value_or(offset);
  for (DateTime* time : {&driveTime, &extraDriveTime, &digested})
    if (*time != DateTime()) *time = time->AddSeconds(moved);
  utcOffset = offset;

  // A mag uses up a point of energy each second. It is counted by the minute, as every change writes the account's
  // file.
  constexpr int minute = 60;
  const auto minutes = static_cast<int64_t>((now - digested).TotalSeconds() / minute);
  for (auto& mag : details.mags)
    mag.energy = static_cast<int32_t>(std::max<int64_t>(mag.energy - minute * std::max<int64_t>(minutes, 0), 0));
  digested = minutes < 0 ? now : digested.AddSeconds(static_cast<double>(minute * minutes));

  sharedAC = std::min(sharedAC, ac);
  std::erase_if(rests, [&](Rest& rest) {
    const bool isOver = IsDue(rest.end, now.AddSeconds(60 * Rest::Minutes));
    for (auto* people : {&friends, &guests})
      for (auto& person : *people)
        if (person.userno == rest.userNo) {
          person.useable = isOver;
          person.waittime = isOver ? 0 : static_cast<int32_t>((rest.end - now).TotalSeconds()) / 60;
        }
    return isOver;
  });

  for (auto& pet : pets)
    if (IsDue(pet.veltraneNextResetTime, now.AddSeconds(8 * hour))) pet.veltraneSynthNum = pet.veltraneGiveFoodMaxNum;
  for (auto& blast : darkerBlasts)
    if (IsDue(blast.nextResetTime, now.AddSeconds(8 * hour))) blast.synthNum = blast.synthMaxNum;
  if (IsDue(leisureRefill, now.AddSeconds(-morning).Date().AddDays(1).AddSeconds(morning))) {
    constexpr int games = 3;
    leisure.point = std::max(leisure.point, games);
    leisure.lpResetHour = static_cast<int32_t>(morning / hour);
  }
}
