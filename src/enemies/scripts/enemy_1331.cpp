/*
 * Puts together one enemy from flows of clip steps, the shells those steps fire, and effects
 * pinned to moments of clips. The constructor adds what the member initialisers leave out, hanging
 * the waves on the flows and the effects on the clips. ChooseAttack then draws a flow by weight
 * for the near or the middle row. While a flow runs, its steps turn the body, start the dash and
 * release the shells, which move themselves until they end.
 */
#include <deque>

#include "base/change.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A machine with a blade on each arm. It slashes twice, dashes and slashes, or throws three grenades that hop along the
// ground.
class Enemy1331 : public EnemyScript {
  // Near and Middle are the rows ChooseAttack draws for. The other three label the hits of the
  // flows, and ChooseOnly in SetUp leaves them out of the choice.
  enum Attack { Near, TwiceRow, DashRow, GrenadeRow, Middle };
  static constexpr const char *HandL = "L_hand_blade__AqTr__", *HandR = "R_hand_blade__AqTr__",
                              *Back = "eff_BackBurner";

  // What the blades throw ahead looks dangerous; only the blades hurt.
  struct Wave : Shell {
    Wave(EnemyScript* owner, float firedAt, int number, bool isLow)
        : Shell(owner, firedAt), number(number), isLow(isLow) {
      // At a speed of 40, a life of 0.2 seconds carries the wave about 8 units.
      life = 0.2f;
      hitFrom = Never;
    }
    int number;
    bool isLow;
    Trajectory::Straight way;
    void OnFired() override {
      static constexpr const char* effects[]{"EN1331_TwinSlash_Slash01", "EN1331_TwinSlash_Slash02",
                                             "EN1331_TwinSlash_Slash03"};
      const Vec3 from = owner->object->Position() + Up * 1.5f;
      way.speed = 40;
      way.Begin(*object, from, from + owner->object->Rotation() * Forward);
      // The flat tilt goes with the waves of the dash, the steep one with those of the two
      // slashes.
      Loop(effects[number], {}, {0, 0, isLow ? -6.0f : -25.0f});
    }
    void OnMove() override { way.Step(*object, owner->DeltaSecond); }
    void OnBurst() override { EndLoop(); }
  };

  // Hops three times, lies still, and bursts.
  struct Grenade : Shell {
    Grenade(EnemyScript* owner, int number) : Shell(owner, 0.5641026f), number(number) {
      life = 2.8f;
      shape = Cylinder{1, 1};
      endsAtHit = true;
      row = GrenadeRow;
    }
    int number;  // from the left
    // Ends of the hops: the first place is at the hand, the other three are on the ground.
    Vec3 places[4];
    bool hasBurst = false;
    void OnFired() override {
      static constexpr Vec3 hands[]{{-1.5f, 2, 2.165f}, {0, 2, 2.5f}, {1.5f, 2, 2.165f}};
      const Quat rotation = owner->object->Rotation();
      // Numbers 0, 1 and 2 give -30, 0 and 30 degrees, so the outer two fan out around the one
      // that goes straight ahead.
      const Vec3 way =
          Ground::Turned(Normalize(Ground::Flat(rotation * Forward)), 30.0f * static_cast<float>(number - 1));
      places[0] = owner->object->Position() + rotation * hands[number];
      // Each hop covers half the ground of the one before: 5, 2.5 and 1.25. Thrown from the origin
      // along z, the middle grenade gets z = 2.5, 7.5, 10 and 11.25.
      for (int i = 0; i < 3; ++i) places[i + 1] = Ground::Flat(places[i] + way * (5 / static_cast<float>(1 << i)));
      // The three grenades are members used again for each throw, so the mark of the last burst
      // has to go, or OnBurst would return at once.
      hasBurst = false;
      object->Position(places[0]);
      object->Rotation(Quat::Look(way));
      Loop("EN1331_Bomb_Bomb", {}, {0, 90, 0});
    }
    void OnMove() override {
      static constexpr float begins[]{0, 0.5f, 0.9f, 1.2f};
      // The hops last 0.5, 0.4 and 0.3 seconds. At age 0.7 this is hop 1 with part = (0.7 - 0.5) /
      // 0.4 = 0.5, halfway along. After 1.2 the hop stays 2 and part stays 1, which keeps the
      // grenade lying at its last place.
      const int hop = Age() < begins[1] ? 0 : Age() < begins[2] ? 1 : 2;
      const float part = std::min((Age() - begins[hop]) / (begins[hop + 1] - begins[hop]), 1.0f);
      object->Position(Arc(places[hop], places[hop + 1], 2 / static_cast<float>(1 << hop), part));
      // Goes off before its life of 2.8 runs out. The condition still holds on later moves, so
      // OnBurst has to bear being called again.
      if (Age() >= 2.34f) OnBurst();
    }
    void OnBurst() override {
      static constexpr const char* sounds[]{"bomb_bom_01", "bomb_bom_02", "bomb_bom_03"};
      if (!Once(hasBurst)) return;
      Play(sounds[number]);
      OneShot("EN1331_Bomb_Hit");
      EndLoop();
    }
  };

  // A deque, because the flows keep pointers to the waves, and emplace_back on a deque leaves
  // pointers to its elements valid.
  std::deque<Wave> waves;
  Grenade grenades[3]{{this, 0}, {this, 1}, {this, 2}};

  Move walkF{"mov_f", [this] { Walk(ToTarget()); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Strafe(true); }}, walkR{"mov_r", [this] { Strafe(false); }};
  Move stepF{"step_f"}, stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"};
  // turnR takes its callback from turnL, so turnL has to be declared first.
  Move turnL{"turn_l", [this] { Turn(ToTarget()); }}, turnR{"turn_r", turnL.each};
  // The windows of the blows open as the constructor's waves leave, at about 0.353 and 0.588.
  // Shift them together.
  Flow twice{{{.clip = "atk_slash1", .hits = {{TwiceRow}}, .blows = {{0.353f, 0.45f}, {0.588f, 0.7f}}}}};
  // Wind up, rush, slash. Turning stops at 0.769 of the first clip, so the heading is settled
  // before the jets light at 0.807, and the rush then follows it.
  Flow dash{{{.clip = "atk_dash_st",
              .hits = {{DashRow}},
              .each =
                  [this] {
                    if (ClipTime() <= 0.7693195f) Turn(ToTarget());
                  }},
             {.clip = "atk_dash_lp",
              .seconds = 0.167f,
              .begin =
                  [this] {
                    Show({.name = "EN1331_DashSlash_Afterimage"});
                    // Up to him, not past him
                    const float way = std::clamp(TargetDistance() - GetDamageRadius(), 0.0f, 4.0f);
                    // With the target 3 away and a radius of 0.5 the dash covers 2.5; from 10 away
                    // it covers 4, and inside the radius nothing. Its time equals the step's
                    // seconds, so both finish together.
                    StartDash(Ground::Flat(object->Position()) + Ahead() * way, 0.167f);
                  },
              .each = [this] { Dash(); }},
             {.clip = "atk_dash_ed", .blows = {{0.086f, 0.3f}}}}};
  Flow grenade{{{.clip = "throw_bomb", .hits = {{GrenadeRow}}, .fires = All(grenades)},
                {.clip = "step_b", .begin = [this] { ShowJets(); }}}};

 public:
  Enemy1331() : EnemyScript(1331) {
    ways = {{&walkF, &stepF}, {&walkL, &stepL}, {&walkR, &stepR}, {&walkB, &stepB}, {&turnL}, {&turnR}};
    appearance = {"encounter_ed"};
    dead = {"dead_a"};
    death = {"Dead_Mecha"};
    knockBack = "dmg_f";
    seemsHeld = true;
    // Runs on through both loops. Six waves come first, then three, so each volley of three gets
    // effects 0, 1 and 2.
    int number = 0;
    for (float moment : {0.3529827f, 0.36427814f, 0.3755736f, 0.5880692f, 0.59936464f, 0.6106601f})
      twice.steps[0].fires.push_back(&waves.emplace_back(this, moment, number++ % 3, false));
    for (float moment : {0.11396743f, 0.14138818f, 0.1688089f})
      dash.steps[2].fires.push_back(&waves.emplace_back(this, moment, number++ % 3, true));

    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{
        {"throw_bomb", 0.2820513f, {.name = "EN1331_Bomb_Bomb", .node = HandL, .degrees = {90, 0, 0}, .life = 0.33f}},
        {"atk_dash_st", 0.5767013f, {"EN1331_TwinSlash_Sword", HandR, {}, {0, 270, 0}}},
        {"atk_dash_ed", 0.5398457f, {"EN1331_TwinSlash_Sword_End", HandR, {}, {0, 270, 0}}},
        {"atk_dash_st", 0.80738175f, {"EN1331_DashSlash_Vernier", Back, {0, 0, 0.3f}, {270, 0, 0}}},
        {"atk_dash_st", 0.80738175f, {"EN1331_DashSlash_Vernier", Back, {0, 0, -0.3f}, {270, 0, 0}}},
        {"atk_dash_ed", 0.0856898f, {"EN1331_TwinSlash_Locus", {}, {0, 1.5f, 1.5f}, {287.48f, 75.52f, 166.42f}}},
        {"atk_slash1", 0.17649135f, {"EN1331_TwinSlash_Sword", HandL, {}, {0, 270, 0}}},
        {"atk_slash1", 0.42357928f, {"EN1331_TwinSlash_Sword_End", HandL, {}, {0, 270, 0}}},
        {"atk_slash1", 0.4941758f, {"EN1331_TwinSlash_Sword", HandR, {}, {0, 270, 0}}},
        {"atk_slash1", 0.64595836f, {"EN1331_TwinSlash_Sword_End", HandR, {}, {0, 270, 0}}},
        {"atk_slash1", 0.3529827f, {"EN1331_TwinSlash_Locus", {}, {0, 2.2f, 2}, {109.3f, -53.4f, 31.6f}}},
        {"atk_slash1", 0.5880692f, {"EN1331_TwinSlash_Locus", {}, {0, 2.2f, 2}, {240.1f, -98.3f, -5.3f}}}};
    for (auto& one : shows) At(one.clip, one.moment, one.effect);
    At("atk_dash_st", 0.80738175f, [this] { ShowJets(); });
    // The plain step back plays this clip too, so the flow is named as well, to tie the effect to
    // the retreat after the throw.
    for (float moment : {0.367f, 0.467f}) At(grenade, "step_b", moment, Effect{.name = "EN1331_Bomb_AfterImage"});
    for (float moment : {0.31768444f, 0.56477237f}) {
      At("atk_slash1", moment, [this] { ShowJets(); });
      for (float side : {-0.25f, 0.25f})
        At("atk_slash1", moment,
           {.name = "EN1331_TwinSlash_Vernier", .node = Back, .offset = {0, 0, side}, .degrees = {270, 0, 0}});
    }
  }

  void SetUp() override {
    individualSetting.DisableHoldDamageAction = true;
    ChooseOnly({Near, Middle});
  }
  // The weights of each draw add up to 100. A row other than these two gets no flow.
  Flow* ChooseAttack(int row) override {
    return row == Near     ? Draw({{&twice, 60}, {&dash, 10}, {&grenade, 30}})
           : row == Middle ? Draw({{&dash, 50}, {&grenade, 50}})
                           : nullptr;
  }

 private:
  void ShowJets() {
    for (auto knee : {"L_calf", "R_calf"})
      Show({.name = "EN1331_TwinSlash_Vernier", .node = knee, .offset = {-0.6f, -0.6f, 0}, .degrees = {-45, 90, 90}});
  }
};

}  // namespace

ENEMY(Enemy1331)
