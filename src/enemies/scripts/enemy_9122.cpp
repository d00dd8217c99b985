/*
 * Runs a boss whose attacks are flows of animation steps; the steps fire shells, turn and move the
 * machine and ask for its jets. The constructor builds the gun flows and ties effects to moments
 * of clips, and ChooseAttack draws a flow by weight for the row it is given. Steps call Burn,
 * which only notes a number; EachFrame turns that into running flames and clears it, so the
 * request has to be renewed in each frame. One class serves three forms, which differ here in
 * effect names, a hidden part and a worn effect.
 */
#include <array>
#include <deque>
#include <memory>

#include "enemies/scripts/strider.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A fighting machine on two legs, which no hit moves. It cuts two or three times, dashes at the player, runs aside
// while its gun fires, throws grenades, and burns with a beam from afar.
class Enemy9122 : public Strider {
  // ChooseOnly in SetUp names Near, Middle and Far as the rows to choose from; the others stand in
  // the hits of single steps. The values follow the order, so a name put in between shifts those
  // after it.
  enum Attack { Near, Slash1, Slash2, Slash3, GunRow, Middle, GrenadeRow, DashRow, Far, BlasterRow };
  // How many jets burn, counted from the front of the list in EachFrame: the first two, the first
  // four, or all five. Everything is 5 because it follows Jets, and it also sizes flames.
  enum { Legs = 2, Jets = 4, Everything };  // that burn

  struct Round : Shell {
    using Shell::Shell;
    Trajectory::Straight flight{.speed = 30, .way = {}};
    // The cast holds because Bullet, Grenade and Beam accept nothing but an Enemy9122 as their
    // owner.
    const Enemy9122& Machine() const { return static_cast<const Enemy9122&>(*owner); }
    Vec3 Muzzle(const char* name) const {
      const SceneObject* node = owner->GetNode(name);
      return node ? node->Position() : owner->object->Position() + Up;
    }
    void Flash(const char* effect, const char* muzzle) const {
      owner->Show({.name = Machine().Named(effect), .node = muzzle, .degrees = {90, 0, 0}});
    }
    void OnMove() override {
      // The end of the flight counts as losing the shell, not as a hit; Grenade uses OnLost to
      // burst there.
      if (flight.Step(*object, owner->DeltaSecond)) Lose();
    }
  };
  struct Bullet : Round {
    Bullet(Enemy9122* owner, float firedAt) : Round(owner, firedAt) {
      life = 10;
      endsAtHit = true;
    }
    void OnFired() override {
      // The aim is taken once, at firing; a player who moves on is not followed.
      flight.Begin(*object, Muzzle("eff_05__AqOf__"), Ground::Flat(Target()));
      Loop(Machine().Named("Machinegun_Bullet"));
      Flash("Machinegun_Muzzle", "eff_05__AqOf__");
      Play("13_07_enemy_vehicle_shot");
    }
  };
  // At the player's feet, or level.
  struct Grenade : Round {
    Grenade(Enemy9122* owner, float firedAt, bool isLevel) : Round(owner, firedAt), isLevel(isLevel) {
      endsAtHit = true;
    }
    const bool isLevel;
    void OnFired() override {
      const Vec3 from = Muzzle("eff_06__AqOf__"), ahead = Ground::Flat(owner->object->Rotation() * Forward);
      // At least 1, so that a level grenade still has a way to go when the player stands right at
      // the muzzle.
      const float distance = std::max(Ground::Distance(from, Target()), 1.0f);
      // A level grenade takes its direction from the machine and only its distance from the
      // player: if he is 12 away, it heads for a point 12 ahead, even if he stands to the side.
      flight.Begin(*object, from,
                   isLevel ? Ground::Flat(from) + Normalize(ahead) * distance + Up : Ground::Flat(Target()));
      Loop(Machine().Named("Missile_Bullet"));
      Flash("Missile_Muzzle", "eff_06__AqOf__");
      Play("14_07_enemy_vehicle_grenade_mz");
      Hum("16_07_enemy_vehicle_granade_kemuri");
    }
    void OnBurst() override {
      OneShot(Machine().Named("Missile_Hit"));
      Play("15_07_enemy_vehicle_granade_exp");
    }
    void OnLost() override {  // in the air it only goes out
      // A grenade aimed at his feet comes down below this height and bursts; a level one is aimed
      // higher.
      if (object->Position().y < 0.01f) OnBurst();
    }
  };
  // Burns again and again whom it reaches.
  struct Beam : Round {
    explicit Beam(Enemy9122* owner) : Round(owner, 0) {
      // As long as the step atk_photon_lp, which fires it; change both together.
      life = 3.6f;
      // A share of life: 0.925 of 3.6 is 3.33 seconds, so hitting stops shortly before the loops
      // end at 3.4.
      hitTo = 0.925f;
      shape = Rectangle{40, 2.5f};
      strikes = 5;
      looks.LoopLife = 3.4f;
    }
    float nextStrike = 0;
    Handle<EntityEffect> burn;  // as long as it reaches him
    void OnFired() override {
      // The same beam object is fired each time, so the value left by the last burst has to go.
      nextStrike = 0.7f;
      // Puts the beam at the muzzle before its effects start there.
      OnMove();
      const Running flare = owner->Loop({.name = Machine().Named("Photonblaster_Muzzle"),
                                         .node = "eff_07__AqOf__",
                                         .degrees = {93, 0, 0},
                                         .loopSeconds = looks.LoopLife});
      // One shared holder for both loops, so the laser and the flare at the muzzle end together.
      Loop(std::make_shared<std::array<Running, 2>>(std::array{Hold(Machine().Named("Laser")), flare}));
      Hum("19_07_enemy_vehicle_laser");
    }
    void OnMove() override {
      object->Position(Muzzle("eff_07__AqOf__"));
      object->Rotation(Quat::Look(Ground::Flat(owner->object->Rotation() * Forward)) * Quat::Euler({3, 0, 0}));
      // Ends the burn that OnHit gave to LoopToo as soon as he is out of the beam.
      if (!Covers(Target())) EndOther();
      // Due just after 0.7, 1.37, 2.04 and 2.71 seconds. With the hit at the start that makes
      // five, as in strikes; the next, after 3.38, falls behind the end of hitting at 3.33.
      if (Age() > nextStrike) {
        nextStrike += 0.67f;
        HitAgain();
      }
    }
    void OnHit() override {
      // Repeated hits keep the burn he already has; a new one is made once the old one has ended.
      if (burn) return;
      burn = MakeAt(Machine().Named("Photonblaster_Hit"), Ground::Flat(Target()) + Up);
      LoopToo(KillAtEnd(burn));
    }
  };

  // Filled by BuildGuns before the steps collect the shells. A deque leaves its elements in place
  // as it grows, so pointers to them stay valid.
  std::deque<Bullet> bullets;
  Grenade left[3]{{this, 0.17644465f, false}, {this, 0.26466697f, false}, {this, 0.36744598f, true}};
  Grenade right[3]{{this, 0.17102443f, false}, {this, 0.25675097f, false}, {this, 0.357051f, true}};
  Beam beam{this};
  Running flames[Everything];
  int burning = 0;  // of them, in this frame

  // Returning true ends the step, so the approach is over once he is near enough and in front.
  Step ready{.clip = "a_swd_atk_ready", .each = [this] {
               Burn(Legs);
               Turn(ToTarget());
               Advance(Ahead(), 3);
               return IsInFront();
             }};
  Step cut{.clip = "a_swd_atk_n1",
           .hits = {{Slash1}},
           .blows = {{}},
           .until = 0.6557377f,
           .each = Burning(Legs, 0.32786885f)};
  // Begins a seventh into the clip. As aiming stops at 0.357, only about 0.214 of the clip is left
  // to correct the direction.
  Step back{.clip = "a_swd_atk_n2",
            .hits = {{Slash2}},
            .blows = {{0.45f, 0.65f}},
            .begin = [this] { m_AnimBase.SkipTo(1 / 7.0f); },
            .each = Burning(Legs, 0.35714287f, 0.71428573f)};
  // Both copy the steps above, which must therefore be declared first. Until changes its own copy:
  // the second cut breaks off at 0.714 in thrice and keeps its whole clip in twice.
  Flow twice{{ready, cut, back}}, thrice{{ready,
                                          cut,
                                          Until(0.71428573f, back),
                                          {.clip = "a_swd_atk_n3",
                                           .hits = {{Slash3}},
                                           .blows = {{}},
                                           .until = 0.8125f,
                                           .each = Burning(Legs, 0.375f, 0.75f)}}};
  // The run in the middle ends when the player is in front, or at 1.5 rounds of its clip if he
  // keeps away.
  Flow dash{{{.clip = "a_swd_atk_dash_st", .hits = {{DashRow}}, .each = Burning(Jets)},
             {.clip = "a_swd_atk_dash_lp",
              .isHarmless = true,
              .until = 1.5f,
              .each =
                  [this] {
                    Burn(Everything);
                    Advance(Ahead(), 6);
                    return IsInFront();
                  }},
             {.clip = "a_swd_atk_dash_ed", .blows = {{0, 0.4f}}, .each = Burning(Jets, 0, 1 / 6.0f)}}};
  Flow gun, grenades, lowerGun{.steps = {{.clip = "a_gun_atk_end"}}, .kind = ActionKind::None};
  // An aiming limit of 0 means no turning. So it aims in the ready loop, holds its direction
  // during the shot, and then follows him slowly while the beam burns.
  Flow blaster{{{.clip = "atk_photon_st", .hits = {{BlasterRow}}, .each = Burning(Legs, 0)},
                {.clip = "atk_photon_ready_lp", .each = Burning(Legs)},
                {.clip = "atk_photon_shot", .each = Burning(Legs, 0)},
                {.clip = "atk_photon_lp",
                 .seconds = 3.6f,
                 .fires = {&beam},
                 .each =
                     [this] {
                       Burn(Legs);
                       Turn(ToTarget(), 0.25f);
                     }},
                {.clip = "atk_photon_ed", .each = Burning(Legs, 0, 0.75f)}}};

 public:
  Enemy9122()
      : Strider(9122, {.walkF = "move_f_lp",
                       .walkB = "move_b_lp",
                       .walkL = "move_l_lp",
                       .walkR = "move_r_lp",
                       .bigTurnL = "big_turn_l",
                       .bigTurnR = "big_turn_r",
                       .aims = true}) {
    thinkFrames = 30;
    appearance = {"encounter"};
    dead = {"dead"};
    BuildGuns();
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    ChangeMarker("spine_4aiming");
    ChooseOnly({Near, Middle, Far});
    if (Form == 0) ShowPart("backcore__AqSp01Im__", false);
    if (Form == 2) Wear({.name = "EN9122_02_Absorb", .node = "spine_4aiming", .offset = {0, 0.2f, 1.4f}});
  }
  void EachFrame() override {
    // The order matters, as Burn takes a number from the front: legs first, then the other two
    // jets, then the trail of the dash.
    static constexpr Effect jets[]{{"Vernier01", "eff_04__AqOf__", {}, {90, 0, 0}},
                                   {"Vernier01", "eff_05__AqOf__ 1", {}, {90, 0, 0}},
                                   {"Vernier02", "eff_02__AqOf__"},
                                   {"Vernier02", "eff_03__AqOf__"},
                                   {"DashLocus", "spine01__AqTr__", {0.04f, -0.04f, 0.1f}, {-166, 28.6f, 60}}};
    // Flames that go on burning are left alone, so their loops don't start anew. When the count
    // falls from 5 to 2, flames 2 to 4 end and 0 and 1 run on.
    for (int i = 0; i < Everything; ++i)
      if (i >= burning)
        flames[i] = nullptr;
      else if (!flames[i])
        flames[i] = Loop(Own(jets[i]));
    // With no new request the jets go out in the next frame, also when a step was interrupted.
    burning = 0;
  }
  // It freezes as it has just taken its gun down.
  void SetForceIdleAction() override {
    Strider::SetForceIdleAction();
    if (m_StatusManager.GetState() != BattleUtility::eAttributeState::eFreeze) return;
    Go(lowerGun);
    // Must follow Go, which starts the clip; only the last twentieth or so of it is left to play.
    m_AnimBase.SkipTo(0.94736844f);
  }
  void OnLeave() override {
    for (Running& flame : flames) flame = nullptr;
    burning = 0;
  }

  // The weights in each row add up to 100, so they can be read as per cent.
  Flow* ChooseAttack(int row) override {
    return row == Near     ? Draw({{&twice, 40}, {&thrice, 30}, {&gun, 30}})
           : row == Middle ? Draw({{&gun, 40}, {&grenades, 30}, {&dash, 30}})
           : row == Far    ? Draw({{&gun, 45}, {&grenades, 40}, {&blaster, 15}})
                           : nullptr;
  }

 private:
  mutable std::string name_;

  void BuildGuns() {
    // The seventh bullet leaves at about 0.92, still within one round of the clip.
    for (int i = 0; i < 7; ++i) bullets.emplace_back(this, 0.15340254f * static_cast<float>(i));
    const auto running = [this](const char* clip, float degrees) -> Step {
      // One step for both sides: it keeps turning to the player while it moves at a right angle to
      // its own facing, and so circles him.
      return {.clip = clip, .fires = All(bullets), .each = [this, degrees] {
                if (ClipTime() < 0.25f) Burn(Legs);
                Turn(ToTarget(), 1.5f);
                Advance(Ground::Turned(Ahead(), degrees));
              }};
    };
    const Step end{.clip = "a_gun_atk_end"};
    gun = {.steps = {{.clip = "a_gun_atk_begin", .hits = {{GunRow}}},
                     {.clip = "a_gun_atk_n_shot_l_st", .each = Burning(Legs)},
                     running("a_gun_atk_n_shot_l_lp", -90),
                     {.clip = "a_gun_atk_n_shot_r_st", .each = Burning(Legs)},
                     running("a_gun_atk_n_shot_r_lp", 90),
                     end},
           .next = [this](int done) {
             // Gets the index of the step just done. To the left the path is 0, 1, 2, 5, to the
             // right 0, 3, 4, 5; after that comes 6, past the last step.
             if (done == 0) return TargetAngle() < 0 ? 1 : 3;
             return done == 2 ? 5 : done + 1;
           }};
    // Only one side throws: the path is 0, 1, 3 for a player on the left and 0, 2, 3 otherwise.
    grenades = {.steps = {{.clip = "a_gun_atk_begin", .hits = {{GrenadeRow}}},
                          {.clip = "atk_grenade_l",
                           .fires = All(left),
                           .until = 0.61764705f,
                           .each = Burning(Legs, 0.44117647f, 0.5147059f)},
                          {.clip = "atk_grenade_r",
                           .fires = All(right),
                           .until = 0.6f,
                           .each = Burning(Legs, 0.42857143f, 0.5f)},
                          end},
                .next = [this](int done) { return done == 0   ? TargetAngle() < 0 ? 1 : 2
                                                  : done == 3 ? End
                                                              : 3; }};
  }

  static Step Until(float moment, Step step) {
    step.until = moment;
    return step;
  }
  void Burn(int jets) { burning = jets; }
  // For the `each` of a step: it aims, and its jets burn.
  std::function<bool()> Burning(int jets, float aimsUntil = Never, float burnsUntil = Never) {
    // Copies its arguments, since the step calls it long after this has returned. It gives false,
    // so it never ends a step by itself.
    return [=, this] {
      if (ClipTime() < aimsUntil) Turn(ToTarget());
      if (ClipTime() < burnsUntil) Burn(jets);
      return false;
    };
  }
  bool IsInFront() const { return TargetDistance() <= 7 && std::abs(TargetAngle()) <= 60; }

  // What it looks like. Later forms have effects of their own; a name lasts until the next one is asked for.
  std::string_view Named(std::string_view role) const {
    // Forms 1 and 2 share one set of effects.
    name_ = Form == 0 ? "EN9122_" : "EN9122_01_";
    return name_ += role;
  }
  Effect Own(Effect effect) const {
    // The name now points into name_, so the effect has to be used before Named is called again.
    effect.name = Named(effect.name);
    return effect;
  }
  void ShowAttacks() {
    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{{"a_swd_atk_n1", 0.39350715f, {"Slash01", {}, {0, 3.21f, 0}, {30.83f, -337.88f, -188.27f}}},
              {"a_swd_atk_n2", 0.4569224f, {"Slash02", {}, {0, 3.93f, 0}, {21.37f, -310.28f, -336.45f}}},
              {"a_swd_atk_n3", 0.39370075f, {"Slash03", {}, {0.16f, 1.23f, 0}, {263.5f, 264.51f, 2.7f}}},
              {"a_swd_atk_dash_ed", 0, {"DashSlash", {}, {0, 4.75f, 1.5f}, {50, -19.91f, 58.9f}}},
              {"atk_photon_ready_lp", 0, {"Charge", "eff_07__AqOf__", {0, -0.5f, 0}, {90, 0, 0}, 2.65f}}};
    // The table is static, so the reference is still good when the moment comes. Own is called
    // only then, as a name built here would be overwritten by the next.
    for (auto& one : shows) At(one.clip, one.moment, [this, &one] { Show(Own(one.effect)); });
    const auto rise = [this](float seconds) {
      for (auto leg : {"eff_04__AqOf__", "eff_05__AqOf__ 1"})
        Show(Own({.name = "Vernier01", .node = leg, .degrees = {90, 0, 0}, .loopSeconds = seconds}));
    };
    const auto lift = [this, rise](const char* clip, float moment, float seconds = 0.5f) {
      At(clip, moment, [rise, seconds] { rise(seconds); });
    };
    // Tied to twice, because thrice reaches this moment of the clip too but goes on to a third
    // cut, which has its own rise.
    At(twice, "a_swd_atk_n2", 0.60008574f, [rise] { rise(0.5f); });
    lift("a_swd_atk_n3", 0.63742036f);
    lift("atk_photon_ed", 0.63742036f);
    lift("a_gun_atk_n_shot_l_lp", 0.115340255f);
    lift("a_gun_atk_n_shot_r_lp", 0.115340255f);
    lift("atk_grenade_l", 0.37494487f);
    lift("atk_grenade_r", 0.34290615f);
    for (auto [step, seconds] : {std::pair{"step_b", 0.5f},
                                 {"step_f", 0.5f},
                                 {"step_l", 0.5f},
                                 {"step_r", 0.5f},
                                 {"a_swd_atk_dash_ed", 0.4f}}) {
      lift(step, 0, seconds);
      for (auto jet : {"eff_02__AqOf__", "eff_03__AqOf__"})
        At(step, 0, [this, jet] { Show(Own({.name = "Vernier02", .node = jet, .loopSeconds = 0.5f})); });
    }
  }
};

using Enemy9122_01 = Enemy9122;
using Enemy9122_02 = Enemy9122;

}  // namespace

ENEMY(Enemy9122)
ENEMY(Enemy9122_01)
ENEMY(Enemy9122_02)
