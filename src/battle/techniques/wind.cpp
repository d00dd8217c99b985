/*
 * Three wind techniques: a blade that returns, a whirl around the caster and gusts in a box on the
 * ground. Their constructors give the default timing and size; SaZan replaces its own in Begin
 * with those of the database, then fixes place and turn, by which Reaches judges enemies.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/missile.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"

namespace {

// A blade of wind that comes back. Its hits are named the other way round than everybody's.
struct Zan : Missile {
  Zan()
      : Missile({.speed = 0.2f, .radius = 0.7f, .turn = 30, .way = Course::Way::Returning},
                {"Zan_Start", "Zan_bullet", "Zan_Hamon", "Zan"}) {}

  // The pair is crossed: uncharged, the hit is named Zan2AA and has the strength of Zan1A;
  // charged, the reverse.
  ID Kind(int) const override { return isCharged ? ID::Zan1A : ID::Zan2AA; }
  ID Strength(int) const override { return isCharged ? ID::Zan2AA : ID::Zan1A; }
};

// A whirl of wind around the caster.
struct GiZan : Attack {
  GiZan() : Attack({.gap = 6, .life = 30}) { radius = 6.5f; }

  void Begin() override {
    OneShot("Gizan_Start", place, turn);
    OneShot("Gizan_Bullet", place, turn);
    PlayOnce(LaunchSound("Gizan"));
  }
  ID Kind(int) const override { return isCharged ? ID::Gizan2AA : ID::Gizan1A; }
};

// Three gusts at the target.
struct SaZan : Attack {
  float width = 1.5f, length = 1.5f, top = 6, secondGap = 9, reach = 30;

  SaZan() : Attack({.count = 3, .gap = 9.9f, .life = 40.2f, .start = 0.9f}) { origin = Origin::Target; }

  void Begin() override {
    if (auto row = Contents::Regulation::Database::GetInformation_TEIndividualSetting_Wind04(Setting())) {
      // Replaces the constructor's timing as a whole, so the order must stay count, gap, life,
      // start.
      waves = {row->TotalHitCount, row->AttackDelayFrame, row->AvailableFrame, row->StartDelayFrame};
      width = row->BoxCollisionRadius;
      length = row->BoxCollisionLength;
      top = row->BoxCollisionHeight;
      secondGap = row->SecondHitDelayFrame;
      reach = row->MaximumDistance;
    }
    const auto& body = caster->entityAdapter;
    const Vec3 here = body.Transform().Position();
    // Too far away, it falls straight ahead of the caster and not toward the target: at 45 metres
    // with a reach of 30, it lands 30 metres along his own forward.
    if (Distance(place, here) > reach) place = here + body.Forward() * reach;
    place = Ground::Flat(place);
    const SceneObject* card = body.weapon ? body.weapon->card.Get() : nullptr;
    // Needs the final place, so it comes after the limit and the flattening.
    turn = Quat::Look(Ground::Way(card ? card->Position() : here, place));
    OneShot("Sazan_Bullet", place, turn);
    PlayOnce(LaunchSound("Sazan"));
  }
  // By default 9 frames for wave 1, where the others have 9.9.
  float Gap(int wave) const override { return wave == 1 ? secondGap : Attack::Gap(wave); }
  bool Reaches(const EnemyActBase& enemy) const override {
    // Shifted back by half its length, 0.75 of 1.5, so that the box lies around place and not
    // ahead of it.
    return Box{width, top, length, -length / 2}.Reaches(place, turn, enemy);
  }
  ID Kind(int) const override { return ID::Sazan1A; }
};

}  // namespace

TECHNIQUE(TEC_Zan, Zan)
TECHNIQUE(TEC_Gizan, GiZan)
TECHNIQUE(TEC_Sazan, SaZan)
