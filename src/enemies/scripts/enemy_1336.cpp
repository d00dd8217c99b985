/*
 * Sets up an enemy that walks with separate start, loop and stop clips and attacks by slash, beam
 * or gun bursts. Think picks a way to walk or a turn, and Take decides whether the start clip is
 * needed; way, next and isInStride carry that state from one call to the next. ChooseAttack draws
 * a flow and notes whether it broke into a walk. The beams and bullets share one rule for finding
 * where a hand is and points, but the beams apply it on every move and the bullets once.
 */
#include <deque>

#include "enemies/enemy_script.hpp"

namespace {

// A walking machine with two hands, which slashes three times, holds a beam out of both, or fires bursts out of them.
class Enemy1336 : public EnemyScript {
  // Near, Middle and Far are the rows ChooseAttack answers. The others label hits, with one row
  // for each of the three slashes.
  enum Attack { Near, Slash1, Slash2, Slash3, BeamRow, Middle, GunRow, Far };
  static constexpr const char* Hands[]{"l_hand", "r_hand"};

  // Where the hand points: its own left. One unit ahead of it.
  struct FromHand : Shell {
    FromHand(EnemyScript* owner, float firedAt, const char* hand) : Shell(owner, firedAt), hand(hand) {}
    const char* hand;
    void Place() {
      const SceneObject* node = owner->GetNode(hand);
      const Vec3 way = Ground::Flat(node ? node->Rotation() * -Right : Vec3());
      // A hand that points almost straight up or down, or a missing node, leaves no level
      // direction to normalise, so the body's forward stands in.
      const Vec3 ahead = Normalize(Magnitude(way) > 0.01f ? way : Ground::Flat(owner->object->Rotation() * Forward));
      // The cast holds because the shells here are built with an Enemy1336 as their owner.
      const SceneObject* place = static_cast<Enemy1336*>(owner)->Place(hand);
      object->Position((place ? place->Position() : owner->object->Position() + Up) + ahead);
      object->Rotation(Quat::Look(ahead));
    }
  };
  // Flies where the hand points, at the height of the player.
  struct Bullet : FromHand {
    Bullet(EnemyScript* owner, float firedAt, bool isLeft) : FromHand(owner, firedAt, Hands[!isLeft]), isLeft(isLeft) {
      shape = Cylinder{0.5f, 0.5f};
      endsAtHit = true;
    }
    bool isLeft;
    Vec3 way;
    void OnFired() override {
      Place();
      // The hand alone decides the level direction; the target decides just the pitch. A target 3
      // up and 3 away gives a slope of 45 degrees, cut to 30, so way = ahead * 0.87 + Up * 0.5.
      const Vec3 ahead = object->Rotation() * Forward, aim = Target() + Up - object->Position();
      const float slope = std::atan2(aim.y, Magnitude(Ground::Flat(aim))) / DegreesToRadians;
      const float pitch = std::clamp(slope, -30.0f, 30.0f) * DegreesToRadians;
      way = ahead * std::cos(pitch) + Up * std::sin(pitch);
      object->Rotation(Quat::Look(way));
      Loop("EN1336_Machinegun_Bullet", {0, 0, 1}, {90, 0, 0});
      owner->Show({.name = "EN1336_Machinegun_Muzzle",
                   .node = hand,
                   .offset = -Right,
                   .degrees = isLeft ? Vec3{90, 90, 0} : Vec3{90, 0, -90},
                   .stays = true});
      Play("machinegun");
    }
    void OnMove() override {
      object->Position(object->Position() + way * (30 * owner->DeltaSecond));
      // Reaching the ground shows the hit there and ends the bullet.
      if (object->Position().y <= 0) {
        OneShot("EN1336_Machinegun_Hit");
        Lose();
      }
    }
    void OnBurst() override { EndLoop(); }
  };
  struct Beam : FromHand {
    Beam(EnemyScript* owner, const char* hand) : FromHand(owner, 0.31428573f, hand) {
      life = 2.4f;
      hitFrom = 0.09708333f;
      hitTo = 0.68041664f;
      shape = Rectangle{10, 2};
    }
    void OnFired() override {
      Place();
      // With a hand node the effect hangs on the hand itself; without one it is held by the shell.
      Loop(owner->GetNode(hand) ? owner->Loop({.name = "EN1336_TwinBurst_Sword", .node = hand, .offset = -Right})
                                : Hold("EN1336_TwinBurst_Sword"));
    }
    // Placed anew on each move, so the area that hurts swings along with the hand.
    void OnMove() override { Place(); }
  };

  // It starts and stops to walk with clips of their own, and changes its way without.
  struct Way {
    Move walk;
    Flow start, stop;
  };
  Way WayOf(const char* loop, const char* start, const char* stop, std::function<void()> each) {
    const auto move = [each] {
      each();
      return false;
    };
    return {.walk = {loop, each},
            .start = {{{.clip = start,
                        .each = move,
                        .end =
                            [this] {
                              // Looks up the way at the time the clip ends, not when this was
                              // built. The check on the clip time keeps a start that was cut short
                              // from going on to the walk.
                              if (ClipTime() >= 1) Go(way->walk);
                            }}}},
            .stop = {{{.clip = stop, .each = move, .end = [this] {
                         // Think sets next just before it starts this flow. When it is null,
                         // nothing follows from here.
                         if (next && ClipTime() >= 1) Go(*next);
                       }}}}};
  }
  Way ahead = WayOf("std_wlk_kme_f_lp", "std_wlk_kme_f_st", "std_wlk_kme_f_en", [this] { Walk(ToTarget()); });
  Way back = WayOf("std_wlk_kme_b_lp", "std_wlk_kme_b_st", "std_wlk_kme_b_en", [this] { Advance(-Ahead()); });
  Way left = WayOf("std_wlk_kme_l_lp", "std_wlk_kme_l_st", "std_wlk_kme_l_en", [this] { Strafe(true); });
  Way right = WayOf("std_wlk_kme_r_lp", "std_wlk_kme_r_st", "std_wlk_kme_r_en", [this] { Strafe(false); });
  Way* way = nullptr;          // under way
  const Move* next = nullptr;  // when it has stopped
  bool isInStride = false;     // it has attacked out of a walk, and walks on without a start

  // Named after the burst, not the hand: each holds bullets from both hands in turn. The flows
  // keep pointers into them, which a deque leaves valid as it grows.
  std::deque<Bullet> fromLeft, fromRight;
  Beam beams[2]{{this, Hands[0]}, {this, Hands[1]}};

  // Drawn clips turn the body.
  Move turnL{"std_stl_rot_l045",
             [this] {
               if (!m_AnimBase.IsDrawn()) Turn(ToTarget());
             }},
      turnR{"std_stl_rot_r045", turnL.each};
  // Each new row of hits begins in the gap before its blow: 0.3075 lies between 0.29 and 0.31, and
  // 0.4325 between 0.42 and 0.44. Move them together, or a blow would count under its neighbour's
  // row.
  Flow slash{
      {{.clip = "tripleslash",
        .hits = {{Slash1}, {Slash2, DamageReaction::Default, 0.3075f}, {Slash3, DamageReaction::Default, 0.4325f}},
        .blows = {{0.2f, 0.29f}, {0.31f, 0.42f}, {0.44f, 0.6f}},
        .each = [this] {
          const float now = ClipTime();
          if (now <= 0.25f || (now >= 0.458325f && now <= 0.583325f)) Turn(ToTarget());
        }}}};
  Flow beam{{{.clip = "twinbuster", .seconds = 3.5f, .hits = {{BeamRow}}, .fires = All(beams)}}};
  Flow burstL = Burst("atk_mgshot_l_st", "atk_mgshot_l_lp", "atk_mgshot_l_en"),
       burstR = Burst("atk_mgshot_r_st", "atk_mgshot_r_lp", "atk_mgshot_r_en");

 public:
  Enemy1336() : EnemyScript(1336) {
    appearance = {"encounter1"};
    wait = {"std_stl_kme_lp"};
    dead = {"dead"};
    death = {"Dead_Mecha"};
    knockBack = "std_stl_tot_f";
    seemsHeld = true;
    // The last shot is at 19 * 0.11 / 0.44466665 = 4.7 rounds of the clip, inside the loop's limit
    // of 5. Even shots of burstL come from the left hand, those of burstR from the right. The
    // index 1 is the looping step that Burst builds.
    for (int i = 0; i < 20; ++i) {
      const float moment = static_cast<float>(i) * 0.11f / 0.44466665f;
      burstL.steps[1].fires.push_back(&fromLeft.emplace_back(this, moment, i % 2 == 0));
      burstR.steps[1].fires.push_back(&fromRight.emplace_back(this, moment, i % 2 == 1));
    }
    for (auto hand : Hands)
      At("tripleslash", 0.175f, {.name = "EN1336_TripleSlash_Sword", .node = hand, .offset = -Right});
    static constexpr std::pair<float, Effect> trails[]{
        {0.275f, {"EN1336_TripleSlash_Locus", {}, {0.17f, 1.87f, 3}, {-76.828f, -46.915f, -49.133f}}},
        {0.4f, {"EN1336_TripleSlash_Locus", {}, {0, 2.76f, 0.5f}, {114.05f, -45.31f, 15.15f}}},
        {0.625f, {"EN1336_TripleSlash_Locus", {}, {-0.61f, 2.4f, 0.5f}, {157.5f, -264.29f, -83.32f}}}};
    for (auto& [moment, trail] : trails) At("tripleslash", moment, trail);
  }

  void SetUp() override {
    individualSetting.DisableHoldDamageAction = true;
    ChooseOnly({Near, Middle, Far});
  }
  void OnDead() override { Clean(); }
  Flow* ChooseAttack(int row) override {
    // Adds to the mark without clearing it, so it lasts until Take uses it up.
    isInStride |= IsWalking();
    Flow* burst = TargetAngle() < 0 ? &burstL : &burstR;
    return row == Near     ? Draw({{&slash, 60}, {&beam, 40}})
           : row == Middle ? Draw({{&slash, 30}, {&beam, 30}, {burst, 40}})
           : row == Far    ? burst
                           : nullptr;
  }
  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: return Take(ahead);
      case eBack: return Take(back);
      case eAvoidL: return Take(left);
      case eAvoidR: return Take(right);
      default: break;
    }
    // Out of a walk, the stop clip comes first and its end goes on to next. With the target at -40
    // degrees that means stop, then turnL; from standing, turnL starts at once.
    next = guideline == eTurn ? TargetAngle() < 0 ? &turnL : &turnR : nullptr;
    if (IsWalking()) return Go(way->stop);
    next ? void(Go(*next)) : Neutral();
  }

 private:
  // True just for the looping clip of the current way, not for its start or stop. The way is null
  // until the first Take.
  bool IsWalking() const { return way && m_AnimBase.GetClip() == way->walk.clip; }
  void Take(Way& next) {
    // Has to be read before way changes: IsWalking compares with the current way, so afterwards a
    // switch from ahead to left would look like standing and play a start clip.
    const bool isWalking = IsWalking();
    way = &next;
    // The exchange stands first so that the mark is cleared whichever condition holds. A repeated
    // call for the same way during its start clip goes straight to the loop.
    if (std::exchange(isInStride, false) || isWalking || m_AnimBase.GetClip() == next.start.steps[0].clip)
      return void(Go(next.walk));
    Go(next.start);
  }
  // Turning goes on until 2.33 rounds into the loop. The first ten shots, up to 2.23, leave while
  // the body still follows the target; the other ten leave with its heading fixed, which lets the
  // target sidestep them.
  Flow Burst(const char* start, const char* loop, const char* end) {
    return {{{.clip = start, .hits = {{GunRow}}, .each = [this] { return Aim(1); }},
             {.clip = loop, .seconds = 0.445f, .until = 5, .each = [this] { return Aim(2.33f); }},
             {.clip = end}}};
  }
  bool Aim(float until) {
    if (ClipTime() <= until) Turn(ToTarget());
    return false;
  }
};

}  // namespace

ENEMY(Enemy1336)
