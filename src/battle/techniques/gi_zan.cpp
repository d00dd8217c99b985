/*
 * One set of effects at the caster's place, and a reach of 6.5 around it; here a charge changes
 * the launch sound and the attack ID.
 */
#include "battle/techniques/attack.hpp"

namespace {

// A whirl of wind around the caster.
struct GiZan : Attack {
  GiZan() : Attack({.gap = 6, .life = 30}) {}

  void Begin() override {
    OneShot("Gizan_Start", place, turn);
    OneShot("Gizan_Bullet", place, turn);
    PlayOnce(isCharged ? "Lunch_Chg_Gizan" : "Lunch_Gizan");
  }
  bool Reaches(const EnemyActBase& enemy) const override { return IsWithin(place, 6.5f, enemy); }
  ID Kind(int) const override { return isCharged ? ID::Gizan2AA : ID::Gizan1A; }
};

}  // namespace

TECHNIQUE(TEC_Gizan, GiZan)
