#pragma once
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "engine/task.hpp"

class MenuBaseScene;
namespace Tarvex::Common::O::Character {
struct CharaParameter;
}

// What expeditions and searches for collections have in common: the player sends somebody, for nothing or for AC, as
// long as the server's day lasts.

class CounterDay {
 public:
  CounterDay() = default;
  explicit CounterDay(int seconds) : end_(DateTime::UtcNow().AddSeconds(seconds)) {}  // that are left of it

  bool IsOver() const { return DateTime::UtcNow() >= end_; }
  std::string TimeLeft() const;  // "05:07:09"

 private:
  DateTime end_;
};

// Whether the player pays for a run. The texts have places for the price, for a word about the run and for its name.
TaskOf<bool> CoAgreeToRun(std::string texts, int price, std::string about, std::string name = "");

// What a run does to the player besides its goods.
void TakeRun(const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes, bool isDriveHealed,
             bool isLinkageExpFull);

// Between the list and what a run has brought. The quick menu is hidden until the screen shows it again.
Task CoDarkenAndClose(MenuBaseScene& screen);

// Tells the player, once, that experience for the sibling game is being lost. He may go where that can be changed: then
// nothing comes after this.
Task CoWarnOfLostExp(MenuBaseScene& screen, bool isContinue = false);
