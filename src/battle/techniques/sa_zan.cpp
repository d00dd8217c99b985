/*
 * Strikes in waves inside a box that stands on the ground at the target. Begin settles the waves,
 * the size, the place and then the turn; Gap and Reaches work from these values afterwards.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/ground.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {

// Three gusts at the target.
struct SaZan : Attack {
  float width = 1.5f, length = 1.5f, height = 6, secondGap = 9, reach = 30;

  SaZan() : Attack({.count = 3, .gap = 9.9f, .life = 40.2f, .start = 0.9f}) { origin = Origin::Target; }

  void Begin() override {
    if (auto row = Contents::Regulation::Database::GetInformation_TEIndividualSetting_Wind04(Setting())) {
      waves = {row->TotalHitCount, row->AttackDelayFrame, row->AvailableFrame, row->StartDelayFrame};
      width = row->BoxCollisionRadius, length = row->BoxCollisionLength, height = row->BoxCollisionHeight;
      secondGap = row->SecondHitDelayFrame, reach = row->MaximumDistance;
    }
    const auto& body = caster->entityAdapter;
    const Vec3 here = body.Transform().Position();
    // A target out of reach does not pull the gusts toward it: with one 40 metres away and a reach
    // of 30, they land 30 metres straight ahead of the caster.
    if (Distance(place, here) > reach) place = here + body.Forward() * reach;
    place = Ground::Flat(place);
    // Needs the final place, so that the box points away from the caster along the ground.
    turn = Quat::Look(Ground::Way(here, place));
    OneShot("Sazan_Bullet", place, turn);
    PlayOnce(isCharged ? "Lunch_Chg_Sazan" : "Lunch_Sazan");
  }
  float Gap(int wave) const override { return wave == 1 ? secondGap : waves.gap; }
  bool Reaches(const EnemyActBase& enemy) const override {
    return IsInBox(place, turn, {width, height, length}, enemy);
  }
  ID Kind(int) const override { return ID::Sazan1A; }
};

}  // namespace

TECHNIQUE(TEC_Sazan, SaZan)
