/*
 * Runs a large follower that fights with three flows, drawn by weight in ChooseAttack according to
 * the range row. Turning is handled here, and every other guideline goes to the base script. The
 * flick also fires a shell, which asks its owner for a hand to start from and for the size to
 * scale by. Effects are registered in SetUp because they need that size, and the form decides how
 * it appears.
 */
#include "enemies/event_boss.hpp"
#include "enemies/follower.hpp"
#include "enemies/trajectory.hpp"

namespace {

// Tall, and no hit moves it. A greater one may call it to its side. It chops, stamps again and again, and flicks its
// finger so hard that the air booms.
class Enemy0314 : public Follower, public EventSupporter {
  enum Attack { Near, ChopRow, StampRow, Middle, FlickRow, Far };

  // Flies straight on, through the player too.
  struct Boom : Shell {
    explicit Boom(EnemyScript* owner) : Shell(owner, 0.62395006f) { life = 10; }
    Trajectory::Straight way;
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      const float size = owner->m_fBaseScale;
      // The cast holds because the one Boom here is a member of Enemy0314 and gets that object as
      // its owner.
      const SceneObject* hand = static_cast<const Enemy0314*>(owner)->SmallHand();
      // Without a hand it starts 5 up and 5 ahead, turned with the owner and scaled: at size 2
      // that is 10 and 10.
      const Vec3 from = hand ? hand->Position() : owner->object->Position() + rotation * Vec3{0, 5, 5} * size;
      shape = Cylinder{2, 5 * size - 1};  // down to the player
      looks.RootScale = Vec3{1, 1, 1} * size;
      way.speed = 20;
      way.Begin(*object, from, from + rotation * Forward);
      Loop("EN0314_Sonicboom");
    }
    void OnMove() override { way.Step(*object, owner->DeltaSecond); }
    void OnHit() override { OnPlayer("EN9125_Hit_Darker"); }
  };

  Boom boom{this};
  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, turnL{"turn60_l"}, turnR{"turn60_r"};
  Move stepF{"step_f"}, stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"};
  Flow flick{{{.clip = "atk_dekopin",
               .hits = {{FlickRow, DamageReaction::BlowNormal}},
               .blows = {{0.55f, 0.7f}},
               .fires = {&boom}}}};
  // The first step closes in and ends early once the target is within 3 and at most 60 degrees to
  // either side; only then does the second step strike.
  Flow chop{{{.clip = "atk_kawarawari_st",
              .hits = {{ChopRow, DamageReaction::BlowNormal}},
              .each =
                  [this] {
                    Turn(ToTarget());
                    Advance(ToTarget(), 1.2f);
                    return TargetDistance() <= 3 && std::abs(TargetAngle()) <= 60;
                  }},
             {.clip = "atk_kawarawari_atk", .blows = {{0.2f, 0.4f}}}}};
  // It turns once, at the start, and doesn't follow the player during the stamps as the chop does
  // while closing in.
  Flow stamp{{{.clip = "atk_stump", .hits = {{StampRow}}, .blows = {{0.16f, 0.47f}, {0.55f, 0.65f}}, .begin = [this] {
                 Turn(ToTarget(), 1.5f);
               }}}};

 public:
  Enemy0314() : Follower(314) {
    thinkFrames = 30;
    ways = {{&walk}, {&stepL}, {&stepR}, {&stepB}};
    appearance = {"idle"};
    dead = {"dead_a"};
    ChangeMarker("hip_efce");
  }

  void SetUp() override {
    SetUpBoss();
    appearance.isOnce = Form == 1;
    // These rows only describe hits. ChooseAttack has no flow for them and would return null.
    for (int row : {ChopRow, StampRow, FlickRow}) m_AIBase.SetEnemyParamAttack(row, false);
    const float size = m_fBaseScale;
    // The size is captured by value, since the callback runs after SetUp has returned and its
    // local is gone.
    At("atk_dekopin", 0.57595396f, [this, size] {
      if (SceneObject* hand = SmallHand()) return ShowOn(*hand, {.name = "EN0314_Flick", .size = size});
      Show({.name = "EN0314_Flick", .node = Itself, .offset = {0, 6, -1.1f}, .size = size});
    });
    At("atk_kawarawari_atk", 0.20703934f, {.name = "EN0314_Kawarawari", .size = size});
    // Six of the moments lie within the first blow window, 0.16 to 0.47; the last, 0.549, comes
    // just before the second opens at 0.55.
    for (float moment : {0.16276704f, 0.21973552f, 0.2706002f, 0.32146493f, 0.37232962f, 0.4231943f, 0.54933876f})
      At("atk_stump", moment, {.name = "EN0314_Stamp", .size = size});
    At("dead_a", 0.07895152f, {.name = "EN0314_Dead_Ground", .size = size});
    At("dead_a", 0.47370914f, {.name = "EN0314_Dead_Warp", .offset = {0, 10, 0}, .size = size});
  }
  void Appear() override {
    Follower::Appear();
    if (Form == 1 && IsHere()) Show({.name = "EN0314_AppearWarp", .offset = {0, 6, 0}});
  }
  void PreparePhase(int phase) override {
    if ((phase == 2 || phase == EventBoss::End) && IsHere()) Vanish();
  }

  Flow* ChooseAttack(int row) override {
    return row == Near     ? Draw({{&chop, 70}, {&stamp, 30}})
           : row == Middle ? Draw({{&chop, 30}, {&stamp, 30}, {&flick, 40}})
           : row == Far    ? Draw({{&stamp, 75}, {&flick, 25}})
                           : nullptr;
  }

  void Think(Guideline guideline) override {
    if (guideline == eTurn) return TurnThere();
    EnemyScript::Think(guideline);
  }

 private:
  // Of a body that nobody has drawn, which isn't tall.
  SceneObject* SmallHand() const { return m_AnimBase.IsDrawn() ? nullptr : Node("R_hand"); }
  // A negative angle means left. Out of near range it turns on the spot; near, it steps instead.
  // At -120 it steps back, at -75 it steps forward half the time and otherwise left, and at -40 it
  // steps left without a random draw.
  void TurnThere() {
    const float angle = TargetAngle(), side = std::abs(angle);
    const bool isLeft = angle < 0;
    if (m_AIBase.GetRange() != eNear) return void(Go(isLeft ? turnL : turnR));
    if (side > 90) return void(Go(stepB));
    Go(side > 60 && Calc::GetFRandom() < 0.5f ? stepF : isLeft ? stepL : stepR);
  }
};

using Enemy0314_01 = Enemy0314;

}  // namespace

// Both names stand for the same class, so what differs between them has to hang on Form.
ENEMY(Enemy0314)
ENEMY(Enemy0314_01)
