#pragma once
#include <algorithm>
#include <cmath>

#include "base/date_time.hpp"

// What should have come by the device's clock, of which only the server knows. The screen has to wait while it is
// asked, so that happens the more seldom the further the clock may be ahead.
class Overdue {
 public:
  bool IsToAsk(DateTime due) {  // in every frame
    constexpr double least = 10;
    const DateTime now = DateTime::Now();
    const double late = (now - due).TotalSeconds(), since = std::abs((now - asked_).TotalSeconds());
    if (late < 0 || since < std::max(least, late / 2)) return false;
    asked_ = now;
    return true;
  }

 private:
  DateTime asked_;
};
