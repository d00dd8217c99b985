// How dolls move. Their clips have no content but names and events: a name tells what somebody does, the events when he
// strikes, and his weapon how he holds himself meanwhile.
#include <algorithm>
#include <cmath>
#include <numbers>
#include <string_view>
#include <utility>

#include "battle/actor/entity_player.hpp"
#include "battle/placeholders/clips.hpp"
#include "character/doll.hpp"
#include "character/player_figure.hpp"
#include "enemies/target_collection.hpp"
#include "engine/clip_player.hpp"
#include "engine/clock.hpp"
#include "resources/placeholders.hpp"

namespace BattlePlaceholders {
namespace {
constexpr float Pi = std::numbers::pi_v<float>;

// A moment of a blow with the right hand. What it leaves open stays as it is when the fighter stands.
struct Moment {
  // The default foot is the right foot of Ready, so a stroke that leaves it out keeps that foot
  // planted. Only Kick names its own.
  Vec3 hips, trunk, hand, grip, foot{0.2f, 0, -0.18f};
};
// It is raised, strikes, and runs out.
struct Stroke {
  // Strike() comes to the raised moment just before the blow opens, to the hit after 35 % of it,
  // and to the end as it closes.
  Moment raised, hit, end;
};
// Return begins close to where Slash ends (trunk -42 against -38, hand x -0.22 against -0.2), so
// the two can follow each other without a new windup. SweepBack copies its moments from Sweep and
// therefore has to be declared after it.
constexpr Stroke Slash{{{}, {-4, 42, 5}, {0.36f, 1.45f, -0.02f}, {0.5f, 0.75f, -0.5f}},
                       {{0, -0.08f, 0.12f}, {14, 5, 0}, {0.12f, 1.14f, 0.5f}, {0.1f, 0, 1}},
                       {{0, -0.12f, 0.14f}, {16, -38, -4}, {-0.2f, 0.88f, 0.36f}, {-0.85f, -0.3f, 0.4f}}},
    Return{{{0, -0.1f, 0.1f}, {8, -42, 0}, {-0.22f, 1.1f, 0.34f}, {-0.9f, 0.25f, 0.1f}},
           {{0, -0.08f, 0.14f}, {10, 0, 0}, {0.12f, 1.16f, 0.5f}, {0, 0.02f, 1}},
           {{0, -0.08f, 0.1f}, {4, 45, 4}, {0.48f, 1.25f, 0.12f}, {0.9f, 0.3f, -0.2f}}},
    Chop{{{0, 0.02f, -0.03f}, {-12, 8, 0}, {0.1f, 1.8f, 0.08f}, {0.15f, 0.7f, -0.6f}},
         {{0, -0.1f, 0.16f}, {20, 0, 0}, {0.08f, 1.2f, 0.5f}, {0, 0.1f, 1}},
         {{0, -0.2f, 0.18f}, {32, -4, 0}, {0.05f, 0.8f, 0.45f}, {0, -0.42f, 0.9f}}},
    Stab{{{0, -0.05f, -0.05f}, {0, 50, 0}, {0.28f, 1.1f, -0.15f}, {-0.1f, 0.02f, 1}},
         {{0, -0.12f, 0.2f}, {16, -18, 0}, {0.1f, 1.22f, 0.62f}, {0, 0, 1}},
         {{0, -0.1f, 0.16f}, {12, -10, 0}, {0.12f, 1.18f, 0.5f}, {0, 0.05f, 1}}},
    // Of long weapons, whose other end passes beside the body.
    Thrust{{{0, -0.05f, -0.05f}, {0, 55, 0}, {0.26f, 1.04f, -0.25f}, {-0.14f, 0.08f, 1}},
           {{0, -0.12f, 0.2f}, {14, 22, 0}, {0.22f, 1.1f, 0.3f}, {-0.1f, 0.04f, 1}},
           {{0, -0.1f, 0.16f}, {10, 25, 0}, {0.23f, 1.06f, 0.15f}, {-0.1f, 0.06f, 1}}},
    Sweep{{{}, {-4, 50, 0}, {0.42f, 1.25f, -0.02f}, {0.85f, 0.45f, 0.15f}},
          {{0, -0.08f, 0.1f}, {10, 22, 0}, {0.34f, 1.12f, 0.28f}, {0.05f, 0.05f, 1}},
          {{0, -0.1f, 0.1f}, {12, -15, 0}, {0.18f, 1.05f, 0.46f}, {-0.85f, 0, 0.5f}}},
    SweepBack{Sweep.end, Sweep.hit, Sweep.raised},
    Fell{{{0, 0.02f, -0.03f}, {-12, 15, 0}, {0.32f, 1.66f, 0.05f}, {0.1f, 0.85f, -0.45f}},
         {{0, -0.1f, 0.15f}, {16, 15, 0}, {0.32f, 1.16f, 0.36f}, {0, 0.1f, 1}},
         {{0, -0.18f, 0.16f}, {24, 12, 0}, {0.3f, 0.95f, 0.36f}, {-0.05f, -0.35f, 0.9f}}},
    Punch{{{0, -0.06f, -0.03f}, {4, 45, 0}, {0.26f, 1.16f, 0}, {0, 0, 1}},
          {{0, -0.1f, 0.2f}, {16, -35, 0}, {0.04f, 1.34f, 0.7f}, {0, 0, 1}},
          {{0, -0.08f, 0.14f}, {10, -20, 0}, {0.1f, 1.28f, 0.45f}, {0, 0, 1}}},
    Kick{{{0, -0.05f, 0}, {-4, 20, 0}, {0.4f, 1.1f, -0.1f}, {0.3f, 0, 1}, {0.16f, 0.35f, -0.05f}},
         {{0, 0.02f, 0.1f}, {-24, 10, 0}, {0.45f, 1.1f, -0.2f}, {0.3f, 0, 1}, {0.06f, 1.05f, 0.85f}},
         {{0, 0, 0.05f}, {-14, -30, 0}, {0.42f, 1.1f, -0.1f}, {0.3f, 0, 1}, {-0.3f, 0.7f, 0.5f}}},
    Shot{{{0, -0.06f, 0}, {4, 25, 0}, {0.14f, 1.28f, 0.3f}, {-0.02f, 0, 1}},
         {{0, -0.06f, -0.05f}, {-6, 28, 0}, {0.15f, 1.32f, 0.2f}, {-0.02f, 0.16f, 1}},
         {{0, -0.06f, 0}, {4, 25, 0}, {0.14f, 1.28f, 0.3f}, {-0.02f, 0, 1}}},
    Twins{{{0, -0.08f, 0}, {6, 0, 0}, {0.17f, 1.3f, 0.5f}, {0, 0, 1}},
          {{0, -0.08f, -0.03f}, {2, 12, 0}, {0.17f, 1.36f, 0.38f}, {0, 0.25f, 1}},
          {{0, -0.08f, 0}, {6, 0, 0}, {0.17f, 1.3f, 0.5f}, {0, 0, 1}}},
    Arrow{{{0, -0.05f, 0}, {-2, 62, 0}, {0.12f, 1.4f, -0.1f}, {0, 0, 1}},
          {{0, -0.05f, 0}, {-2, 66, 0}, {0.34f, 1.42f, -0.2f}, {0.4f, 0, 1}},
          {{0, -0.05f, 0}, {0, 50, 0}, {0.3f, 1.25f, 0}, {0.3f, 0, 1}}},
    Spell{{{0, 0.01f, -0.02f}, {-6, 22, 0}, {0.3f, 1.5f, 0.05f}, {0.1f, 1, -0.2f}},
          {{0, -0.08f, 0.12f}, {12, -15, 0}, {0.14f, 1.35f, 0.52f}, {0, 0.5f, 0.85f}},
          {{0, -0.06f, 0.1f}, {10, -10, 0}, {0.16f, 1.3f, 0.5f}, {0, 0.5f, 0.85f}}};

// What a weapon makes of its owner.
struct Hold {
  DollPose rest;    // on his way and at home
  DollPose stance;  // before an enemy
  // Taken in turn, starting from the number at the end of the clip's name. With a pair, the second
  // one falls to the left hand.
  const Stroke* strokes[3];
  // Measured from the right hand along the grip. A negative value puts the left hand behind the
  // right one, as -0.17 does.
  float other = 0;        // how far up the weapon the left hand holds it; 0: it is free
  bool isPaired = false;  // one for each hand, which take turns
};
constexpr DollPose Ready{.hips = {0, -0.07f, 0},
                         .trunk = {8, 18, 0},
                         .right = {0.26f, 1.05f, 0.28f},
                         .left = {-0.26f, 1.02f, 0.22f},
                         .grip = {0.1f, 0.4f, 1},
                         .otherGrip = {-0.1f, 0.4f, 1},
                         .rightFoot = {0.2f, 0, -0.18f},
                         .leftFoot = {-0.17f, 0, 0.2f}};
// The pose comes by value, so the one it is built from stays as it is, and whatever is not named
// here, such as the feet, is carried over.
constexpr DollPose With(DollPose pose, Vec3 trunk, Vec3 right, Vec3 grip) {
  pose.trunk = trunk;
  pose.right = right;
  pose.grip = grip;
  return pose;
}
constexpr DollPose With(DollPose pose, Vec3 trunk, Vec3 right, Vec3 grip, Vec3 left, Vec3 otherGrip) {
  pose = With(pose, trunk, right, grip);
  pose.left = left;
  pose.otherGrip = otherGrip;
  return pose;
}
constexpr DollPose Casual{.rightFoot = {0.13f, 0, -0.04f}, .leftFoot = {-0.14f, 0, 0.05f}};
constexpr DollPose PointDown = With(Casual, {0, 4, 0}, {0.31f, 0.82f, 0.04f}, {0.12f, -0.85f, 0.4f}),
                   PointsDown = With(PointDown, {0, 4, 0}, {0.31f, 0.82f, 0.04f}, {0.12f, -0.85f, 0.4f},
                                     {-0.31f, 0.82f, 0.04f}, {-0.12f, -0.85f, 0.4f}),
                   Upright = With(Casual, {0, 6, 0}, {0.34f, 1.08f, 0.16f}, {0.04f, 1, 0.02f}),
                   Across = With(Casual, {0, 8, 0}, {0.2f, 1.02f, 0.2f}, {-0.8f, 0.3f, 0.35f}, {-0.1f, 1.13f, 0.33f},
                                 {0, 0, 1}),
                   OnShoulder = With(Casual, {-2, 8, 0}, {0.27f, 1.24f, 0.2f}, {0.12f, 0.62f, -0.52f});
constexpr DollPose Victory =
    With(Casual, {-6, 12, 4}, {0.34f, 1.74f, 0.14f}, {0.5f, 1, 0.15f}, {-0.25f, 1, 0.1f}, {0, 0, 1});
constexpr Vec3 Sheath{0.2f, 0.25f, 1};  // lies behind the hand
// The row number is the numeric value of the weapon type, so rows must keep the order of that
// enum. The last row is for empty hands and has to stay last, because Unarmed is computed from the
// size of the table.
const Hold Holds[]{
    // by the type of the weapon
    {OnShoulder,
     With(Ready, {12, 38, 0}, {0.2f, 0.92f, 0.12f}, {0.62f, -0.12f, -0.6f}),
     {&Slash, &Return, &Chop},
     -0.17f},
    {PointsDown, Ready, {&Slash, &Slash, &Stab}, 0, true},  // wired lance
    {Upright, With(Ready, {8, 40, 0}, {0.24f, 1, 0}, {-0.32f, 0.14f, 1}), {&Thrust, &Sweep, &Fell}, 0.3f},
    {PointsDown, Ready, {&Slash, &Slash, &Stab}, 0, true},  // twin daggers
    {Upright,
     With(Ready, {8, 15, 0}, {0.16f, 1.05f, 0.32f}, {0.75f, 0.5f, -0.1f}),
     {&Sweep, &SweepBack, &Fell},
     -0.24f},
    {Casual,
     With(Ready, {10, 15, 0}, {0.13f, 1.24f, 0.3f}, {0, 0.3f, 1}, {-0.1f, 1.28f, 0.42f}, {0, 0.3f, 1}),
     {&Punch, &Punch, &Punch},
     0,
     true},
    {PointDown, Ready, {&Slash, &Return, &Stab}},  // gun slash
    {Across, With(Ready, {6, 28, 0}, {0.16f, 1.16f, 0.2f}, {-0.12f, -0.1f, 1}), {&Shot, &Shot, &Shot}, 0.34f},
    {With(Casual, {0, 8, 0}, {0.24f, 1.32f, 0.22f}, {0, 0.15f, 1}),
     With(Ready, {6, 12, 0}, {0.24f, 1.33f, 0.24f}, {0, 0, 1}),
     {&Shot, &Shot, &Shot},
     0.3f},
    {PointsDown,
     With(Ready, {6, 4, 0}, {0.2f, 1.16f, 0.42f}, {0, 0, 1}, {-0.2f, 1.16f, 0.42f}, {0, 0, 1}),
     {&Twins, &Twins, &Twins},
     0,
     true},
    {Upright, With(Ready, {6, 15, 0}, {0.3f, 1.1f, 0.28f}, {0.2f, 1, 0.25f}), {&Sweep, &SweepBack, &Fell}},
    {PointDown, Ready, {&Return, &Slash, &Return}},  // talis
    {PointDown, With(Ready, {6, 15, 0}, {0.28f, 1.12f, 0.3f}, {0.15f, 0.8f, 0.5f}), {&Slash, &Return, &Chop}},
    {With(Casual, {0, -4, 0}, {0.29f, 0.82f, 0.05f}, {0, -0.5f, 1}, {-0.25f, 0.95f, 0.08f}, Sheath),
     With(Ready, {14, -14, 0}, {0.02f, 1, 0.28f}, {-0.2f, 0.25f, 1}, {-0.22f, 0.94f, 0.12f}, Sheath),
     {&Return, &Slash, &Chop}},
    {With(Casual, {0, 0, 0}, {0.29f, 0.82f, 0.05f}, {0, -0.5f, 1}, {-0.32f, 0.88f, 0.12f}, {0, -0.2f, 1}),
     With(Ready, {4, 40, 0}, {0.02f, 1.18f, 0.22f}, {0, 0, 1}, {-0.2f, 1.2f, 0.46f}, {0, 0, 1}),
     {&Arrow, &Arrow, &Arrow}},
    {Casual,
     With(Ready, {4, 12, 0}, {0.36f, 1.12f, 0.14f}, {0, 0, 1}, {-0.34f, 1.12f, 0.2f}, {0, 0, 1}),
     {&Kick, &Kick, &Kick},
     0,
     true},
    {PointsDown,
     With(Ready, {8, 10, 0}, {0.33f, 1.02f, 0.18f}, {0.45f, 0.15f, 0.9f}, {-0.33f, 1.02f, 0.24f},
          {-0.45f, 0.15f, 0.9f}),
     {&Slash, &Slash, &Chop},
     0,
     true},
    {Casual, Ready, {&Punch, &Punch, &Kick}, 0, true}};
// With 18 rows this is 17. It is also the upper limit to which OnAnimationFrame() cuts the weapon
// type.
constexpr std::size_t Unarmed = std::size(Holds) - 1;

// Stand and Run are computed from time, Strike and Cast follow the events of the clip, and Change
// blends between the two poses of its act.
enum class Way { Stand, Run, Strike, Cast, Change };
constexpr DollPose Thrown{.trunk = {-18, 0, 0},
                          .right = {0.5f, 1.5f, 0.1f},
                          .left = {-0.5f, 1.45f, 0.15f},
                          .grip = {0.6f, 0.6f, 0.4f},
                          .otherGrip = {-0.6f, 0.6f, 0.4f},
                          .rightFoot = {0.2f, 0.1f, 0.25f},
                          .leftFoot = {-0.18f, 0.05f, 0.05f}};
constexpr DollPose Fallen(DollPose pose, float degrees) {
  pose.lies = degrees;
  return pose;
}
// Gives only the trunk and the hips a shape of their own. The hands are left for Held() to fill
// in, since the table of acts is fixed before any weapon is known.
constexpr DollPose Lean(Vec3 trunk, Vec3 hips) {  // with his weapon as he holds it
  DollPose pose = Ready;
  pose.trunk = trunk;
  pose.hips = hips;
  // A right hand at zero is the mark Held() looks for. A pose that places its own hands must not
  // have it exactly there.
  pose.right = {};
  return pose;
}
// Many changes end here, close to how the fighter stands, so that little is left to blend when the
// next clip begins.
constexpr DollPose Steady = Lean(Ready.trunk, Ready.hips);
// Both ends of a roll differ in the angle alone, so blending from 0 to 360 takes him once around:
// halfway through the clip he is at 180.
constexpr DollPose Rolled(float degrees) {
  DollPose pose{.hips = {0, -0.38f, 0}, .trunk = {65, 0, 0}, .right = {0.2f, 0.5f, 0.4f}, .left = {-0.2f, 0.5f, 0.4f}};
  pose.rolls = degrees;
  return pose;
}
// The first one whose word the clip's name has.
struct Act {
  std::string_view word;
  Way way;
  // Equal poses hold him still for the whole clip.
  DollPose from = {}, to = {};  // of a change
};
// Order decides, as the first match wins: a longer word must precede the one it contains, such as
// "_mov_f_ed" before "_mov_f", "diveroll_b" before "diveroll" and "_pa_n_" before "_pa_". The
// first row also serves names that match nothing, so it has to remain a standing one.
constexpr Act Acts[]{
    {"_idle", Way::Stand},
    {"_mov_f_ed", Way::Stand},
    {"_mov_f", Way::Run},
    {"diveroll_b", Way::Change, Rolled(0), Rolled(-360)},
    {"diveroll", Way::Change, Rolled(0), Rolled(360)},
    {"step_b_f", Way::Change, Lean({40, 0, 0}, {0, -0.25f, 0.1f}), Lean({15, 0, 0}, {0, -0.1f, 0})},
    {"step_b_b", Way::Change, Lean({-20, 0, 0}, {0, -0.2f, -0.1f}), Lean({10, 0, 0}, {0, -0.1f, 0})},
    {"step_b_l", Way::Change, Lean({15, -15, -30}, {-0.12f, -0.25f, 0}), Lean({10, 0, 0}, {0, -0.1f, 0})},
    {"step_b_r", Way::Change, Lean({15, 15, 30}, {0.12f, -0.25f, 0}), Lean({10, 0, 0}, {0, -0.1f, 0})},
    {"dmg_front", Way::Change, Lean({-32, 25, 10}, {0, -0.1f, -0.12f}), Steady},
    {"blow_b_lp", Way::Change, Fallen(Thrown, 60), Fallen(Thrown, 60)},
    {"blow_b_ed", Way::Change, Fallen(Thrown, 88), Fallen(Thrown, 88)},
    {"blow_b_just", Way::Change, Fallen(Thrown, 60), Steady},
    {"down_f_st", Way::Change, Lean({35, 0, 0}, {0, -0.3f, 0}), Fallen(Thrown, 88)},
    {"down_f_lp", Way::Change, Fallen(Thrown, 88), Fallen(Thrown, 88)},
    {"down_f_ed", Way::Change, Fallen(Thrown, 88), Steady},
    {"jump_fall", Way::Change, Thrown, Thrown},
    {"jump_landing", Way::Change, Lean({30, 0, 0}, {0, -0.3f, 0}), Steady},
    {"shock_lp", Way::Change, Lean({-15, -8, 6}, {0, -0.12f, 0}), Lean({-15, 8, -6}, {0, -0.12f, 0})},
    {"hold_lp", Way::Change, Lean({-15, -8, 6}, {0, -0.12f, 0}), Lean({-15, 8, -6}, {0, -0.12f, 0})},
    {"_guard", Way::Change, With(Ready, {4, 10, 0}, {0.2f, 1.2f, 0.42f}, {-0.9f, 0.35f, 0.1f}),
     With(Ready, {4, 10, 0}, {0.2f, 1.2f, 0.42f}, {-0.9f, 0.35f, 0.1f})},
    {"_tec_", Way::Cast},
    {"_chip_", Way::Cast},
    {"_skl_", Way::Cast},
    {"_pa_n_", Way::Cast},
    {"_atk", Way::Strike},
    {"_pa_", Way::Strike}};

// Starts and ends without speed: 0.25 becomes about 0.16, 0.5 stays 0.5. It expects a part from 0
// to 1, which callers see to.
float Ease(float part) { return part * part * (3 - 2 * part); }

// Leads from pose to pose, up to a moment.
struct Course {
  // On the same scale as the moments passed to Reach(), here the part of the clip that has been
  // played.
  float now;
  DollPose pose;
  float then = 0;
  // Set once the moment looked for lies ahead. From then on the pose is final and further calls
  // change nothing.
  bool isThere = false;

  // Call it with the moments in order. One that has passed is taken over whole, the first one
  // still ahead only in part: with now 0.3, the last moment at 0.2 and the next at 0.4, the pose
  // is halfway between them.
  void Reach(float when, const DollPose& next) {
    if (isThere) return;
    isThere = now < when;
    // Both limits are for moments that lie closer together than 0.01 or overlap: the part can't
    // become negative, and nothing is divided by zero.
    const float part = isThere ? std::max(now - then, 0.0f) / std::max(when - then, 0.01f) : 1;
    pose = Lerp(pose, next, Ease(std::min(part, 1.0f)));
    // Never goes back, even if a windup would begin before the previous blow has ended.
    then = std::max(then, when);
  }
};

// Computes a whole pose each frame and hands it to the Doll on the same object. The weapon and the
// mode come from the parent, the clip from the object itself. OnAnimationFrame() first settles
// hold_, isFighting_ and act_, on which Wanted() and the methods below it rely, then corrects the
// left hand and fades from the previous clip. A blow is worked out anew from the clip's time, so
// it needs no memory of earlier frames.
class DollMotion : public Component {
 public:
  void OnAnimationFrame() override;

 private:
  DollPose Wanted();
  DollPose Stand();
  DollPose Run(float seconds) const;
  DollPose Strike(const ClipState& state, float part, bool isSpell) const;
  DollPose At(const Moment& moment, bool isLeft) const;
  DollPose Held(DollPose pose) const;

  const Hold* hold_ = &Holds[Unarmed];
  Handle<ClipState> state_;
  const Act* act_ = &Acts[0];
  // The last two are renewed in Stand() alone, so they keep their value while he runs or strikes.
  bool isFighting_ = false, hasMetEnemy_ = false, hasWon_ = false;
  float age_ = 0, sinceChange_ = 0;  // seconds
  // The pose last given to the doll, and the one it had when the clip changed.
  DollPose shown_, before_;
};

void DollMotion::OnAnimationFrame() {
  Doll* doll = Get<Doll>();
  SceneObject* owner = object->Parent();
  if (!doll || !owner) return;
  const float passed = Clock::Delta();
  age_ += passed;
  sinceChange_ += passed;

  const auto* figure = owner->Get<PlayerFigure>();
  const bool isArmed = figure && figure->Part(PlayerFigure::Weapon);
  const auto weapon = isArmed ? static_cast<std::size_t>(figure->GetConfiguration()->WeaponType) : Unarmed;
  // A type beyond the table is treated as empty hands.
  hold_ = &Holds[std::min(weapon, Unarmed)];
  const auto* entity = owner->Get<EntityPlayer>();
  // Without an EntityPlayer he counts as not fighting and takes the rest poses.
  isFighting_ = entity && entity->GetMode() == EntityPlayer::ActionMode::Battle;

  // Compares the state and not its name, so the act is looked up once per change and not every
  // frame.
  if (ClipState* playing = PlayingOn(*object); playing != state_.Get()) {
    state_ = playing;
    // Has to be saved before shown_ is computed anew. If a fade was still running, the next one
    // starts from its half-blended pose.
    before_ = shown_;
    sinceChange_ = 0;
    // Drops whole turns, so that the fade doesn't unwind a finished roll: 360 becomes 0, and 200
    // becomes -160, the shorter way back.
    before_.rolls = std::remainder(before_.rolls, 360.0f);
    const std::string_view name = playing ? std::string_view(playing->name) : "_idle";
    const auto found = std::ranges::find_if(Acts, [&](auto& act) { return name.find(act.word) != name.npos; });
    act_ = found == std::end(Acts) ? &Acts[0] : found;
  }
  constexpr float Fade = 0.12f;
  shown_ = Wanted();
  // Both hands go with a heavy weapon. On his way the left one is free.
  const bool hasItInHand = (act_->way != Way::Change && act_->way != Way::Cast) || act_->word == "_guard";
  // Done after Wanted(), since the left hand must follow wherever the blow has taken the right
  // one. The grip is normalized because the tables give only its direction, not a length of one.
  if (isFighting_ && !hasWon_ && hasItInHand && hold_->other != 0)
    shown_.left = shown_.right + Normalize(shown_.grip) * hold_->other;
  // Comes last, so that the corrected hand fades too. In the frame of the change itself the part
  // is 0 and the old pose is still shown.
  if (sinceChange_ < Fade) shown_ = Lerp(before_, shown_, Ease(sinceChange_ / Fade));
  doll->Take(shown_);
}

DollPose DollMotion::Wanted() {
  if (!state_) return Stand();
  const float time = state_->NormalizedTime();
  // A looping clip starts over (2.25 gives 0.25), any other stays at its end.
  const float part = state_->wrapMode == WrapMode::Loop ? time - std::floor(time) : std::min(time, 1.0f);
  switch (act_->way) {
    // Takes seconds and not the part, so the pace of his steps doesn't depend on the length of the
    // clip.
    case Way::Run: return Run(state_->time);
    case Way::Strike: return Strike(*state_, part, false);
    case Way::Cast: return Strike(*state_, part, true);
    case Way::Change: return Lerp(Held(act_->from), Held(act_->to), Ease(part));
    default: return Stand();
  }
}

// He breathes, and shifts his weight from foot to foot.
DollPose DollMotion::Stand() {
  const bool isAlone = TargetCollection::Current().GetLiving().empty();
  // Remembers an enemy until the fight is over. Without this he would cheer at the start of a
  // battle in which no enemy is there yet.
  hasMetEnemy_ = isFighting_ && (hasMetEnemy_ || !isAlone);
  hasWon_ = hasMetEnemy_ && isAlone;
  DollPose pose = hasWon_ ? Victory : isFighting_ ? hold_->stance : hold_->rest;
  // A breath takes about 2 seconds in a fight and 3.3 otherwise, a sway about 9. They run on age_,
  // so a new clip doesn't restart them.
  const float breath = std::sin(age_ * (isFighting_ ? 3.2f : 1.9f)), sway = std::sin(age_ * 0.7f);
  pose.hips += Vec3{0.025f * sway, (isFighting_ ? 0.012f : 0.004f) * breath, 0};
  pose.trunk += Vec3{1.2f * breath, 2.5f * sway, -2 * sway};
  for (Vec3* hand : {&pose.right, &pose.left}) *hand += Vec3{0.02f * sway, 0.014f * breath, 0.006f * breath};
  return pose;
}

DollPose DollMotion::Run(float seconds) const {
  DollPose pose = isFighting_ ? hold_->stance : hold_->rest;
  // 1.7 double steps a second.
  const float phase = seconds * 2 * Pi * 1.7f, swing = std::sin(phase);
  for (const bool isLeft : {false, true}) {
    // The left foot is half a cycle behind. A foot is lifted while its cosine is positive, which
    // is when it moves forward, and slides back on the ground for the other half.
    const float own = phase + (isLeft ? Pi : 0);
    (isLeft ? pose.leftFoot : pose.rightFoot) = {isLeft ? -0.09f : 0.09f, std::max(std::cos(own), 0.0f) * 0.3f,
                                                 0.42f * std::sin(own) - 0.08f};
  }
  // Highest as the feet pass each other, lowest when they are furthest apart.
  pose.hips = {0, -0.07f + 0.05f * std::abs(std::cos(phase)), 0};
  // Turns against the legs, and keeps a part of the twist that the weapon's pose has.
  pose.trunk = {16, pose.trunk.y * 0.4f - 14 * swing, 3 * swing};
  pose.right += Vec3{0, 0.03f * std::abs(swing), -0.1f * swing};
  // A free left hand swings forward with the right foot. One that belongs on the weapon is left
  // alone here.
  if (hold_->other == 0) pose.left = {-0.28f, 1.05f + 0.1f * swing, 0.1f + 0.3f * swing};
  return pose;
}

// Moments are written for the right hand. For the left one the stance is mirrored, the moment put
// in as usual, and the result mirrored back, so the striking side changes while the other hand
// keeps its place in the stance.
DollPose DollMotion::At(const Moment& moment, bool isLeft) const {
  DollPose pose = isLeft ? hold_->stance.Mirrored() : hold_->stance;
  pose.hips = moment.hips;
  pose.trunk = moment.trunk;
  pose.rightFoot = moment.foot;
  pose.right = moment.hand;
  pose.grip = moment.grip;
  return isLeft ? pose.Mirrored() : pose;
}

DollPose DollMotion::Held(DollPose pose) const {
  if (pose.right != Vec3()) return pose;
  const DollPose& stance = isFighting_ ? hold_->stance : hold_->rest;
  // The hands move with the hips: with Ready's right hand at height 1.05 and hips lowered by 0.25,
  // it is at 0.8.
  pose.right = stance.right + pose.hips;
  pose.left = stance.left + pose.hips;
  pose.grip = stance.grip;
  pose.otherGrip = stance.otherGrip;
  return pose;
}

// From blow to blow, as the clip's events have them. The clips of a combo are numbered.
DollPose DollMotion::Strike(const ClipState& state, float part, bool isSpell) const {
  Course course{part, hold_->stance};
  // The name can't be empty here, as only one that contains a word from Acts leads to a blow.
  const char number = state.name.back();
  // A clip ending in 2 starts with the second stroke. Any other ending than 1 to 3 starts with the
  // first.
  const std::size_t first = number >= '1' && number <= '3' ? static_cast<std::size_t>(number - '1') : 0;
  std::size_t next = first;
  const bool isShot = state.name.find("_gun_") != state.name.npos;  // with a blade that is also a gun
  const auto find = [&](std::size_t index) -> const Stroke& {
    // A spell goes before a shot, and both before the weapon's own strokes. The index may run past
    // the table: a second blow in a clip ending in 3 has index 3 and takes the first stroke again.
    return isSpell ? Spell : isShot ? Shot : *hold_->strokes[index % 3];
  };
  const auto strike = [&](float from, float to) {
    const Stroke& stroke = find(next);
    const bool isLeft = hold_->isPaired && !isSpell && next % 2 == 1;
    // Counts the blow as well, so the stroke and the hand must have been chosen before. A later
    // blow that opens less than 0.05 after the last one goes straight to its hit.
    const bool followsAtOnce = next++ > first && from - course.then < 0.05f;
    if (!followsAtOnce) course.Reach(from - 0.04f, At(stroke.raised, isLeft));
    // A blow from 0.2 to 0.4 hits at 0.27, so the swing is fast and the follow-through takes the
    // longer share.
    course.Reach(Lerp(from, to, 0.35f), At(stroke.hit, isLeft));
    course.Reach(to, At(stroke.end, isLeft));
  };
  // When the open blow began, or -1 if none is open.
  float struck = -1;
  for (const ClipEvent& event : state.clip.events) {
    if (course.isThere) break;
    // Must come before the check for a start: "AttackEndAndStart" matches here too, closing one
    // blow before the next line opens another.
    if (struck >= 0 && event.operation.starts_with("AttackEnd")) strike(std::exchange(struck, -1), event.time);
    if (event.operation == "AttackStart" || event.operation == "AttackEndAndStart") struck = event.time;
    // A single event gets a short blow around it: at 0.5 it lasts from 0.45 to 0.58 and hits at
    // about 0.5. Inside an open blow it adds none.
    if (event.operation == "BootTriggerEvent" && struck < 0) strike(event.time - 0.05f, event.time + 0.08f);
  }
  // No blow was completed by the events, so he holds the raised pose throughout the clip.
  if (next == first) return At(find(first).raised, false);  // it winds up
  // Back to the stance within 0.3 of the clip, or by its end if less is left. If the course has
  // already stopped within a blow, this changes nothing.
  course.Reach(std::min(course.then + 0.3f, 1.0f), hold_->stance);
  return course.pose;
}
}  // namespace

// Refers to the table itself, so nothing is copied and the pose stays valid.
const DollPose& PoseAtHome(Definition::WeaponType weapon) { return Holds[static_cast<std::size_t>(weapon)].rest; }

void RegisterDolls() {
  // Puts both components on the same object, as DollMotion looks for its Doll there and does
  // nothing without one.
  Placeholders::Register(AssetKind::PlayerModelSkeleton, [](SceneObject& object, const Asset&) {
    object.Add<Doll>();
    object.Add<DollMotion>();
  });
}

}  // namespace BattlePlaceholders
