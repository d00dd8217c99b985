#pragma once
#include "battle/techniques/attack.hpp"

// A technique that its caster holds on to. It strikes at a steady pace and takes CP all the while, until there are none
// left, the target is gone or the caster lets go of it.
class Channel : public Attack {
 public:
  ~Channel() override;
  void Step(float frames) override;

 protected:
  struct Pace {
    double first, second, next;  // seconds before the first strike, the second one and each later one
    float price;                 // CP in a second
    int unpaid = 0;              // strikes before it takes CP
    int partnerCP = 100;         // CP that the friend and the ghost have for it
  };
  explicit Channel(const Pace& pace) : Attack({.count = 0, .life = Endless}), pace(pace) {}

  virtual void Strike(int number) = 0;  // counted from 0

  Pace pace;

 private:
  double Left() const;  // CP
  void Pay(double cp);

  int strikes_ = 0;
  double sinceStrike_ = 0;  // seconds
  double owed_ = 0;         // CP that have not been taken yet: whole points are
};
