/*
 * Runs a boss fight from data laid down once and shells that act on it. The constructor sets the
 * anger and the ways to move, BuildFlows fills the attack flows with steps, blows and shells, and
 * ShowAttacks ties effects to moments of the same clips. In the fight ChooseAttack draws a flow
 * for a row, and its steps fire the shells they point to. Those shells are members of the enemy,
 * so the pointers last as long as it does. The looping effects are shared between attacks and end
 * together in PutOut.
 */
#include <deque>

#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A machine on two legs, which no hit moves. It dashes on its burners and kicks, stamps ahead and spins, all while its
// pods, launchers and knees fire. At half its HP it gets angry for good, and then also rises and shines beams down.
class Enemy1338 : public EnemyScript {
  // The names stand for row numbers by their order, from Near as 0 to Far as 8, so putting one in
  // between shifts those after it. SetUp leaves Near, Middle and Far to choose from; the others
  // are named in the hits of steps.
  enum Attack { Near, KickL, KickR, StampRow, SpinRow, Middle, BeamRow, LandingRow, Far };
  static constexpr const char *PodLF = "eff03__AqOf__", *PodRF = "eff04__AqOf__", *PodLB = "eff05__AqOf__",
                              *PodRB = "eff06__AqOf__";
  static constexpr const char *KneeL = "eff07__AqOf__", *KneeR = "eff08__AqOf__", *Muzzle = "eff09__AqOf__";
  static constexpr const char *LauncherL = "eff10__AqOf__", *LauncherR = "eff11__AqOf__", *Spine = "spine02";
  static constexpr const char* Binders[]{"l_f_binder03", "r_f_binder03", "l_b_binder03", "r_b_binder03"};

  struct Armed : Shell {
    // The life of 10 is only an upper bound for a missile, which loses itself after 1.6 or 2
    // seconds. Guide and Beam set their own.
    Armed(EnemyScript* owner, float firedAt, const char* node) : Shell(owner, firedAt), node(node) {
      life = 10;
      shape = Cylinder{1, 1};
    }
    const char* node;
    // A model without the node fires from the enemy itself. Beam::OnMove recognizes that case by
    // the address, so this has to return the object itself and not a copy.
    const SceneObject& From() const {
      const SceneObject* from = owner->GetNode(node);
      return from ? *from : *owner->object;
    }
  };
  // In an arc to a place on the ground, where it bursts.
  struct Missile : Armed {
    Missile(EnemyScript* owner, float firedAt, const char* node, bool isCluster = false)
        : Armed(owner, firedAt, node), isCluster(isCluster) {}
    bool isCluster;
    Vec3 from, to;
    // The goal is set here once, so a player who keeps walking gets out from under it.
    void OnFired() override {
      const SceneObject& muzzle = From();
      // With a node the way follows the bone's axes. Without one it is the enemy's forward, turned
      // by 30 degrees to the side of the launcher. The names are compared as pointers, so callers
      // must pass the constants above. Only a cluster uses the way for its goal.
      const Vec3 way = owner->GetNode(node) ? muzzle.Rotation() * Quat::Euler({90, 130, 0}) * Forward
                                            : Ground::Turned(muzzle.Rotation() * Forward, node == LauncherL ? -30 : 30);
      from = muzzle.Position();
      // A cluster comes down 13 from its launcher wherever the player is.
      to = Ground::Flat(isCluster ? from + way * 13 : Target());
      object->Position(from);
      if (isCluster) owner->Show({.name = "EN1338_Cluster_Muzzle", .node = node});
      Loop(isCluster ? "EN1338_Cluster_Bullet" : "EN1338_Missile");
      Play("machinelittleboss_missile_st");
      Hum("machinelittleboss_missile_kaze_lp");
    }
    void OnMove() override {
      // A missile takes 2 seconds over an arc of 15, a cluster 1.6 over one of 1. At an age of 0.5
      // a missile has done a quarter of its way; from 1 on it has arrived and gives itself up,
      // which leads to Burst.
      const float part = Age() / (isCluster ? 1.6f : 2.0f);
      const Vec3 next = Arc(from, to, isCluster ? 1 : 15, std::min(part, 1.0f));
      // It looks along the step it is about to take, so this must come before the new position is
      // set. A step of no length has no direction and leaves the rotation as it was.
      if (next != object->Position()) object->Rotation(Quat::Look(next - object->Position()));
      object->Position(next);
      if (part >= 1) Lose();
    }
    void OnHit() override { Burst(); }
    void OnLost() override { Burst(); }
    void Burst() {
      owner->ShowAt(object->Position(), {}, {.name = isCluster ? "EN1338_Cluster_Hit" : "EN1338_Missile_Hit"});
      Play("machinelittleboss_bomb_exhit");
    }
  };
  // Slides to where the missile will strike.
  struct Guide : Armed {
    // It takes over the moment of its missile, so that both start together, and keeps a reference
    // to it: the missile must outlive it and stay at its address. It is only a mark, hence no time
    // at which it hits.
    explicit Guide(EnemyScript* owner, const Missile& missile) : Armed(owner, missile.firedAt, ""), missile(missile) {
      life = 2;
      hitFrom = Never;
    }
    const Missile& missile;
    Vec3 from;
    void OnFired() override {
      const SceneObject& player = *owner->GetTarget()->object;
      // It starts 10 behind the player and up to 10 to either side of that.
      from = player.Position() + player.Rotation() * Vec3{Calc::GetFRandom(-10, 10), 0, -10};
      OnMove();
      Loop("EN1338_Guide");
    }
    // The slide is over after half a second, as Age() * 2 is then 1. For the rest of its 2
    // seconds, the flight time of a missile, it lies on the goal.
    void OnMove() override { object->Position(Lerp(from, missile.to, std::min(Age() * 2, 1.0f))); }
  };
  struct Bullet : Armed {
    using Armed::Armed;
    Vec3 way;
    // The way is that of the body when the shot goes off, not that of the knee, and it stays the
    // same from then on.
    void OnFired() override {
      way = owner->object->Rotation() * Forward;
      object->Position(From().Position());
      object->Rotation(Quat::Look(way));
      owner->Show({.name = "EN1338_Knee_Muzzle", .node = node});
      Loop("EN1338_Knee_Shot");
      Play("machinelittleboss_foot_gun6");
    }
    // That is 20 a second at any frame rate: a frame of 0.05 seconds moves it by 1.
    void OnMove() override { object->Position(object->Position() + way * (20 * owner->DeltaSecond)); }
    void OnHit() override { OnPlayer("EN1338_Knee_Hit"); }
  };
  // Where it meets the ground.
  struct Beam : Armed {
    // With 9.02 seconds for the step, 0.31756815 is about 2.864 seconds in, and a life of 3.105
    // ends at about 5.969. That is the moment 0.6617647 at which ShowAttacks takes the lasers
    // away, so these numbers have to change together.
    Beam(EnemyScript* owner, const char* node, Vec3 offset) : Armed(owner, 0.31756815f, node), offset(offset) {
      life = 3.105f;
    }
    Vec3 offset;
    void OnFired() override {
      // The four beams are fired anew in each such attack, so the place is set before the loops
      // begin and they do not start where the last attack left them.
      OnMove();
      Loop(static_cast<Enemy1338*>(owner)->EnemyScript::Loop(
               {.name = "EN1338_Lazer_Lp", .node = node, .offset = offset, .degrees = {33, -90, -90}}),
           Hold("EN1338_Lazer_Hit"));
    }
    void OnMove() override {
      const SceneObject& from = From();
      // The front pair goes 45 degrees from ahead and the back pair 135, to the left as negative
      // angles: -45, 45, -135 and 135, 5 away from the enemy.
      if (&from == owner->object) {  // a model without binders shines around itself
        const float degrees = node == Binders[0] || node == Binders[1] ? 45 : 135;
        const bool isLeft = node == Binders[0] || node == Binders[2];
        const Vec3 way = Ground::Turned(from.Rotation() * Forward, isLeft ? -degrees : degrees);
        return object->Position(Ground::Flat(from.Position()) + way * 5);
      }
      // These are the degrees of the shaft looped in OnFired. If only one of the two changes, the
      // shaft no longer points at the spot where it hits.
      Vec3 way = from.Rotation() * Quat::Euler({33, -90, -90}) * Forward;
      if (way.y > -0.1f) way.y = -0.1f;  // it always comes down somewhere
      object->Position(Trajectory::GroundPoint(from.LocalToWorld().Point(offset), way));
    }
  };

  // Steps keep pointers to these shells and guides keep references to missiles. A deque that grows
  // at its end leaves its elements where they are, while a vector could move them. Missiles stand
  // before guides, so they are also destroyed after them.
  std::deque<Missile> missiles;
  std::deque<Guide> guides;
  std::deque<Bullet> bullets;
  Beam beams[4]{{this, Binders[0], {2, -0.67f, 0}},
                {this, Binders[1], {1.5f, -0.67f, 0.15f}},
                {this, Binders[2], {1.5f, -0.67f, -0.15f}},
                {this, Binders[3], {1.3f, -0.7f, 0}}};
  // Setting one of these to nullptr ends its loop. burners[0] is also read as a sign: once it
  // burns, the start of the dash no longer turns.
  Running burners[2], charge, lasers[5];

  Move walkF{"mov_f_lp", [this] { ComeNear(); }};
  Move walkB{"mov_b_lp", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l_lp", [this] { Strafe(true); }}, walkR{"mov_r_lp", [this] { Strafe(false); }};
  Move stepF{"step_f"}, stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"};
  // turnR takes its action from turnL, which therefore has to be declared first.
  Move turnL{"turn_l", [this] { Turn(ToTarget()); }}, turnR{"turn_r", turnL.each};
  Move fullL{"turn120_l"}, fullR{"turn120_r"};
  Flow rage{{{.clip = "angry"}}};
  Flow dashKick, stamp, spin, beam;

 public:
  Enemy1338() : EnemyScript(1338) {
    thinkFrames = 30;
    anger.flow = &rage;
    anger.checker = EnemyUtility::RatioChecker({{0.5f, 1}});
    anger.frames = Never;
    anger.isLasting = true;
    ways = {{&walkF, &stepF}, {&walkL, &stepL}, {&walkR, &stepR}, {&walkB, &stepB}, {&turnL}, {&turnR}};
    ways.farL = {&fullL};
    ways.farR = {&fullR};
    ways.far = 120;
    appearance = {"encounter1"};
    dead = {"dmg_dead"};
    ChangeMarker("spine01");
    // Both are meant to run once. BuildFlows only adds to the deques, so a second run would leave
    // the earlier shells behind, unused.
    BuildFlows();
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    tint.reddens = false;
    ChooseOnly({Near, Middle, Far});
    for (auto part : {"rare__AqSp01Im__", "rare_lf__AqSp19Im__", "rare_rf__AqSp20Im__", "rare_lb__AqSp21Im__",
                      "rare_rb__AqSp22Im__"})
      ShowPart(part, false);
  }
  // An attack may stop before the moment in ShowAttacks that puts its loops out, so they end here
  // too.
  void OnLeave() override { PutOut(); }

  // The shares of each list add up to 100. The beam is drawn only in anger and never for Near. A
  // calm Middle falls through to the last pair of lists and is treated like Near; any row besides
  // these three gives no attack.
  Flow* ChooseAttack(int row) override {
    const bool isAngry = IsAngry();
    if (row == Far)
      return isAngry ? Draw({{&dashKick, 30}, {&stamp, 35}, {&spin, 15}, {&beam, 20}})
                     : Draw({{&dashKick, 25}, {&stamp, 40}, {&spin, 35}});
    if (row == Middle && isAngry) return Draw({{&dashKick, 30}, {&stamp, 30}, {&spin, 25}, {&beam, 15}});
    if (row != Near && row != Middle) return nullptr;
    return isAngry ? Draw({{&dashKick, 30}, {&stamp, 35}, {&spin, 35}})
                   : Draw({{&dashKick, 35}, {&stamp, 35}, {&spin, 30}});
  }

 private:
  void Load(Step& step, float moment, std::initializer_list<const char*> pods) {
    for (auto pod : pods) {
      // The guide stands behind its missile in the step, because its OnFired reads the goal that
      // the missile sets in its own. missiles.back() is the one just added, so these two lines
      // cannot change places.
      step.fires.push_back(&missiles.emplace_back(this, moment, pod));
      step.fires.push_back(&guides.emplace_back(this, missiles.back()));
    }
  }
  // One bullet for each pair of moment and knee: six moments and two knees give 12.
  void Load(Step& step, std::initializer_list<float> moments, std::initializer_list<const char*> knees) {
    for (float moment : moments)
      for (auto knee : knees) step.fires.push_back(&bullets.emplace_back(this, moment, knee));
  }
  void BuildFlows() {
    // It turns after the player until Burn lights the burners at 0.8333333 of this clip; from
    // there the direction of the dash is fixed.
    Step start{.clip = "atk_dashkick_st", .each = [this] {
                 if (!burners[0]) Turn(ToTarget());
               }};
    // The run ends as soon as the player is within 10 and no more than 60 degrees off, or else at
    // 2. At a distance of 9 an angle of -50 ends it and one of 70 does not.
    Step run{.clip = "atk_dashkick_lp", .until = 2, .each = [this] {
               Advance(Ahead(), 6);
               return TargetDistance() <= 10 && std::abs(TargetAngle()) <= 60;
             }};
    // The shells must be loaded before dashKick is put together, since it takes copies of start
    // and run.
    Load(start, 0.8f, {PodLB, PodRB});
    Load(run, 0.1f, {PodLB, PodRB});
    Load(run, 0.4f, {PodLB, PodRB});
    const auto kick = [](const char* clip, Attack row) -> Step {
      return {.clip = clip, .hits = {{row, DamageReaction::BlowMin}}, .blows = {{0.3f, 0.5f}}};
    };
    // After the start comes the run, then one kick: step 2 for a player at a negative angle,
    // otherwise 3. Either kick ends the flow; without this the left one would go on into the right
    // one.
    dashKick = {.steps = {start, run, kick("atk_dashkick_ed_l", KickL), kick("atk_dashkick_ed_r", KickR)},
                .next = [this](int done) {
                  return done == 0 ? 1 : done > 1 ? End : TargetAngle() < 0 ? 2 : 3;
                }};

    stamp.steps = {{.clip = "atk_stamp_st",
                    .hits = {{StampRow, DamageReaction::BlowMin}},
                    .blows = {{0.96f, 1}},
                    .each = Aiming()}};
    // The clips alternate, so that each stamp starts from the foot that came down last. A cluster
    // goes off in all four steps, the pods join from the second on, and the knees fire only in the
    // first two.
    for (int i = 0; i < 4; ++i) {
      const bool isLeft = i % 2 == 0;
      Step step{.clip = isLeft ? "atk_stamp_r_l" : "atk_stamp_l_r", .blows = {{0.87f, 1}}, .each = [this] {
                  Advance(Ahead(), 2);
                }};
      step.fires.push_back(&missiles.emplace_back(this, 0.16f, isLeft ? LauncherL : LauncherR, true));
      if (i > 0) Load(step, 0.466f, {PodLB, PodRB});
      if (i < 2) Load(step, {0.16f, 0.32f, 0.48f, 0.64f, 0.8f, 0.96f}, {isLeft ? KneeR : KneeL});
      stamp.steps.push_back(step);
    }
    stamp.steps.push_back({.clip = "atk_stamp_ed"});

    spin.steps = {
        {.clip = "atk_spin", .hits = {{SpinRow, DamageReaction::BlowMin}}, .blows = {{0.37f, 0.64f}}, .each = [this] {
           // It moves ahead only in the middle of the clip, about as long as the blow lasts.
           if (ClipTime() >= 0.36363637f && ClipTime() <= 0.6363636f) Advance(Ahead(), 3);
         }}};
    Load(spin.steps[0], {0.06190346f, 0.089173704f, 0.116443954f, 0.1437142f, 0.17098445f, 0.1982547f}, {KneeL, KneeR});

    // The blow starts at 0.912, just after the hit has passed to LandingRow at 0.9117647. So the
    // beams count as BeamRow and the landing as LandingRow.
    beam.steps = {{.clip = "atk_sp_beam",
                   .seconds = 9.02f,
                   .hits = {{BeamRow}, {LandingRow, DamageReaction::Default, 0.9117647f}},
                   .blows = {{0.912f, 1}},
                   .fires = All(beams)}};
    // The pods fire right after the beams have ended. The missiles are added to the beams already
    // in the step.
    Load(beam.steps[0], 0.66469604f, {PodLF, PodRF, PodLB, PodRB});
  }

  // What it looks like

  void Burn() {
    burners[0] =
        Loop({.name = "EN1338_Burner", .node = Spine, .offset = {2.3f, -3.3f, -2.3f}, .degrees = {-120, -30, 0}});
    burners[1] = Loop({.name = "EN1338_Burner", .node = Spine, .offset = {2.3f, -3.3f, 2.3f}, .degrees = {120, 30, 0}});
  }
  // It does not matter which of them burn, so kicks, beam and OnLeave can share it. Clearing
  // burners[0] also lets the next dash turn to the player again.
  void PutOut() {
    burners[0] = burners[1] = charge = nullptr;
    for (auto& laser : lasers) laser = nullptr;
  }
  // A number picks both the place and the handle, so it must be from 0 to 4.
  void Shine(std::initializer_list<int> numbers) {
    static constexpr std::pair<Vec3, Vec3> places[]{{{4.5f, -1.7f, 0}, {-90, 0, 0}},
                                                    {{4.5f, 21.5f, 0}, {45, 0, 0}},
                                                    {{4.5f, 21.5f, 0}, {135, 0, 0}},
                                                    {{4.5f, 0.3f, -23.5f}, {45, 0, 0}},
                                                    {{4.5f, 0.3f, 23.5f}, {135, 0, 0}}};
    for (int number : numbers)
      lasers[number] = Loop({.name = "EN1338_Lazer",
                             .node = Spine,
                             .offset = places[number].first,
                             .degrees = places[number].second,
                             .size = 0.5f,
                             .stretch = {1, number == 0 ? 0.9f : 1, 0.9f}});
  }
  void Crack(const char* foot) {
    if (const SceneObject* place = Place(foot))
      ShowAt(place->Position(), {}, {.name = "EN1338_Shockwave", .offset = {0, -0.65f, 0}});
  }

  void ShowAttacks() {
    At("atk_dashkick_st", 0.8333333f, [this] { Burn(); });
    for (auto [clip, foot] : {std::pair{"atk_dashkick_ed_l", "l_foot"}, {"atk_dashkick_ed_r", "r_foot"}}) {
      At(clip, 0.3f, {.name = "EN1338_Kick_Forward", .node = foot, .degrees = {0, 90, 0}});
      // The callback runs long after this loop, so it keeps its own copy of the pointer to the
      // name.
      At(clip, 0.5f, [this, at = foot] {
        PutOut();
        Crack(at);
      });
    }
    At("atk_stamp_st", 0.96277785f, [this] { Crack("r_foot"); });
    At("atk_stamp_r_l", 0.866f, [this] { Crack("l_foot"); });
    At("atk_stamp_l_r", 0.866f, [this] { Crack("r_foot"); });
    At("atk_spin", 0.3760567f, {.name = "EN1338_Spin", .node = Itself, .offset = {0, 4, 0}, .size = 1.5f});

    static constexpr const char* rise = "atk_sp_beam";
    // The order along the clip matters: the charge gives way to the first laser, two pairs follow,
    // all five go out together, and the burners stop just before both feet land.
    At(rise, 0.029411765f, [this] { Burn(); });
    At(rise, 0.08235294f, [this] { charge = Loop({.name = "EN1338_Lazer_St", .node = Muzzle, .offset = {0, -1, 0}}); });
    At(rise, 0.22058824f, [this] {
      charge = nullptr;
      Shine({0});
    });
    At(rise, 0.23529412f, [this] { Shine({1, 2}); });
    At(rise, 0.25588235f, [this] { Shine({3, 4}); });
    At(rise, 0.6617647f, [this] {
      for (auto& laser : lasers) laser = nullptr;
      for (auto binder : Binders) Show({.name = "EN1338_Lazer_Ed", .node = binder, .degrees = {33, -90, -90}});
    });
    At(rise, 0.88235295f, [this] { PutOut(); });
    At(rise, 0.89411455f, [this] {
      Crack("l_foot");
      Crack("r_foot");
    });
  }
};

}  // namespace

ENEMY(Enemy1338)
