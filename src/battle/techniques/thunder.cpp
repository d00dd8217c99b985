/*
 * Four lightning techniques. Zonde and RaZonde set a place and a radius and leave the striking to
 * Attack. GiZonde has no waves: Begin picks the first enemy, and after a wait a single Step
 * strikes him, leaps on to others and ends the technique. NaZonde is a channel that strikes
 * everybody in its cylinder again and again, with its pace and size taken from the regulation
 * table when there is a row.
 */
#include <algorithm>
#include <array>

#include "battle/actor/player_act_battle.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/channel.hpp"
#include "battle/techniques/sweep.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"
#include "enemies/target_collection.hpp"
#include "engine/clock.hpp"

namespace {

// Lightning strikes the target, and who stands beside it.
struct Zonde : Attack {
  Zonde() : Attack({.gap = 15, .life = 15}) {
    origin = Origin::Target;
    radius = 3;
    seeksMark = true;
  }

  void Begin() override {
    for (const char* effect : {"Zonde_Start", "Zonde_Hit", "Zonde_Bullet", "Zonde_HitFloorLight"})
      OneShot(effect, place, turn);
    PlayOnce(LaunchSound("Zonde"));
  }
  void OnWave(EnemyActBase& enemy, int) override { OneShot("Zonde_Hit", enemy.GetTargetCursorTransform()); }
  ID Kind(int) const override { return isCharged ? ID::Zonde2AA : ID::Zonde1A; }
};

// Lightning strikes all around the caster.
struct RaZonde : Attack {
  RaZonde() : Attack({.gap = 3, .life = 15}) {
    origin = Origin::Feet;
    radius = 3;
    seeksMark = true;
  }

  void Begin() override {
    OneShot("RaZonde_Start", place + Up * 4, turn);
    PlayOnce(LaunchSound("Razonde"));
  }
  ID Kind(int) const override { return isCharged ? ID::Razonde2AA : ID::Razonde1A; }
};

// A bolt for the first one straight ahead, or else the target. From there it leaps to the nearest others, parts of the
// same enemy among them.
struct GiZonde : Attack {
  GiZonde() : Attack({.count = 0, .life = Endless}) { origin = Origin::Hands; }

  void Begin() override {
    const Vec3 ahead = caster->entityAdapter.Forward() * Reach();
    EnemyActBase* met = Sweep::First(place, place + ahead, 0.1f).enemy;
    // A part that stands in the way is not taken as the first one; the target takes its place.
    // Leaps may still reach parts.
    first = met && !met->IsParts() ? met : Target();
    // With nobody to strike, the life of 0 replaces the endless one, and no effect is shown.
    if (!first) return void(waves.life = 0);
    turn = Quat::Look(first->GetTargetCursorTransform()->Position() - place);
    wait = PrepareTime();
    OneShot("GiZonde_Glow", place, turn);
    // The glow does not go beyond the reach: for an enemy 20 metres away and a reach of 10 it is
    // 10 long.
    const float length = std::min(Reach(), Distance(place, first->GetTargetCursorTransform()->Position()));
    OneShot("GiZonde_Start", place, turn, {.LocalScale = Vec3{1, 1, length}});
  }
  void Step(float) override {
    wait -= Clock::Delta();
    if (wait > 0) return;
    PlayOnce(LaunchSound("Gizonde"));
    const Vec3 end = place + turn * Forward * Reach();
    // The direction was fixed in Begin, so an enemy who has left this path during the wait is
    // missed. The handle is asked again because he may be gone by now. On a miss the flash runs
    // the full reach.
    const bool isMet = first && Sweep::Meet(*first, place, end, 1);
    Flash(place, isMet ? first->GetTargetCursorTransform()->Position() : end);
    if (isMet) {
      // This form with one argument comes from Attack; the using-declaration below keeps it
      // visible beside the override.
      Hit(*first);
      Leap();
    }
    End();
  }
  void Leap() {
    // Every leap starts from the first enemy, not from the one reached last.
    const Vec3 from = first->GetTargetCursorTransform()->Position();
    // The unused places are null and match nobody in the count below.
    std::array<const EnemyActBase*, 4> chosen{first.Get()};
    // Up to three leaps when charged, otherwise two, so four or three enemies with the first.
    for (std::size_t leap = 1; leap < (isCharged ? 4 : 3); ++leap) {
      // Searches without a limit, so the nearest one may be out of reach. Uncharged, an enemy 12
      // metres away draws a flash of 10 metres and takes no hit, but still uses up a leap.
      EnemyActBase* next = Sweep::Nearest(from, Endless, [&](const EnemyActBase& enemy) {
        return std::count(chosen.begin(), chosen.end(), &enemy) == 0;
      });
      if (!next) return;
      chosen[leap] = next;
      const Vec3 way = next->GetTargetCursorTransform()->Position() - from;
      const bool isNear = Magnitude(way) < Reach();  // or it goes out on its way there
      Flash(from, from + (isNear ? way : Normalize(way) * Reach()));
      // A leap does not reuse the number of the first hit but takes a new one.
      if (isNear) Hit(*next, caster->battleParameter.attackParameter.NextAreaAttack());
    }
  }
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    OneShot("GiZonde_Hit", enemy.GetTargetCursorTransform());
    Attack::Hit(enemy, number);
  }
  void Flash(Vec3 from, Vec3 to) const {
    OneShot("GiZonde_Bullet", from, Quat::Look(to - from), {.LengthScale = Distance(from, to)});
  }
  float Reach() const { return isCharged ? 15 : 10; }
  ID Kind(int) const override { return isCharged ? ID::Gizonde2AA : ID::Gizonde1A; }

  using Attack::Hit;
  Handle<EnemyActBase> first;
  float wait = 0;  // seconds, however slow the game is
};

// A storm around the caster, as long as he can keep it up.
struct NaZonde : Channel {
  NaZonde() : Channel({.first = 0.1, .second = 0.6, .next = 0.5, .price = 18, .unpaid = 1}) {
    origin = Origin::Feet;
    radius = 6;
    height = 6;
  }

  void Begin() override {
    if (auto row = Contents::Regulation::Database::GetInformation_TEIndividualSetting_Thunder06(Setting())) {
      pace = {.first = row->StartDelayTime,
              .second = row->SecondHitDelayTime - row->StartDelayTime,
              .next = row->AttackDelayTime,
              .price = static_cast<float>(row->CPConsumptionRate),
              .unpaid = 1,
              .partnerCP = row->FriendCPMax};
      radius = row->CylinderRadius;
      height = row->CylinderHeight;
      // Moved before the effects are placed, so that the storm is seen where it strikes.
      place += caster->entityAdapter.Forward() * row->CylinderOffsetZ;
    }
    const auto& body = caster->entityAdapter;
    const bool isAtCard = body.weapon && body.weapon->card;
    // Away from a card the start effect appears 3 metres up, or 2 with jet boots, and the storm 1
    // metre up. At a card everything sits at the place itself.
    const float top = body.GetEquippedWeaponType() == Definition::WeaponType::JetBoots ? 2 : 3;
    const Vec3 middle = place + Up * (isAtCard ? 0.0f : 1.0f);
    OneShot("NaZonde_Start", place + Up * (isAtCard ? 0 : top), turn);
    muzzle = Loop("NaZonde_Muzzle", middle);
    storm = Loop("NaZonde_Around", middle);
    start = Play("Lunch_Nazonde_Start");
    sound = Play("Lunch_Nazonde_Loop");
  }
  void Strike(int number) override {
    // Kept before StrikeAll, because Kind ignores its argument and tells the first strike from the
    // later ones by this field.
    strike = number;
    StrikeAll();
  }
  ID Kind(int) const override { return strike == 0 ? ID::Nazonde2AA : ID::NazondeExp2AA; }

  int strike = 0;
  Running muzzle, storm, start, sound;
};

}  // namespace

TECHNIQUE(TEC_Zonde, Zonde)
TECHNIQUE(TEC_Razonde, RaZonde)
TECHNIQUE(TEC_Gizonde, GiZonde)
TECHNIQUE(TEC_Nazonde, NaZonde)
