/*
 * Two enemy scripts share one base, which holds the clips, the timed sounds, a bite and a
 * three-step leap, and turns the guidelines handed to Think into walking, stepping or circling.
 * Enemy1104 gives out no attack while an enemy numbered one below itself is present; it circles
 * instead and sometimes howls. The howl reaches the matching Enemy1103 objects through SetHowl,
 * which starts a countdown that their EachFrame runs down before the answer begins. The answer
 * raises both support ratios to 1.1, and EachFrame puts them back to 1 once the number above its
 * own is gone from the TargetCollection.
 */
#include "enemies/enemy_script.hpp"
#include "enemies/target_collection.hpp"
#include "enemies/trajectory.hpp"

namespace {

// Beasts on four legs, which hunt in packs: they circle around the player, bite, and leap at him from afar. A leader's
// number follows that of its pack.
class Beast : public EnemyScript {
  bool isStepLeft = Calc::GetFRandom() < 0.5f;
  // What is left to turn in the present side step: Approach sets it and StepAside uses it up.
  float stepTurn = 0;  // degrees
  Trajectory::Parabola leap;
  Running trail;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, stepB{"step_b", [this] { Turn(ToTarget()); }}, pose{"battle_st"};
  Move stepF{"step_f", [this] { StepAside(); }};
  Move left{"mov_f_r", [this] { Prowl(true); }}, right{"mov_f_l", [this] { Prowl(false); }};
  Flow bite{{{.clip = "atk_bite", .hits = {{0}}, .blows = {{}}, .isPushed = true}}};

 protected:
  Flow jump{{{.clip = "atk_jump_st", .hits = {{1}}, .begin = [this] { FacePlayer(); }},
             {.clip = "atk_jump_top",
              .blows = {{0, 1}},
              .until = Never,
              .begin = [this] { TakeOff(); },
              .each = [this] { return FlyOn(); },
              .end = [this] { trail = nullptr; }},
             {.clip = "atk_jump_ed", .begin = [this] { Play("landing"); }, .isPushed = true}}};

 public:
  Beast(uint32_t number, const char* howl) : EnemyScript(number) {
    walksOnAfterFreeze = true;
    thinkFrames = 30;
    appearance = {"battle_st"};
    dead = {"death"};
    death = {"Dead_Native"};
    head = "head";
    knockBack = "dmg_f";
    stun = {"shock_lp"};
    hold = {"holded_lp"};
    down = {"dmg_down_l_st", "dmg_down_l_lp", "dmg_down_l_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    landsTurned = true;
    blowBack = {"dmg_blow_l_lp", "dmg_blow_l_ed"};

    // The .0f in these moments matters: 10 / 19 in integers would be 0 and move the sound to the
    // start of the clip.
    At("howl", 1 / 6.0f, howl);
    At("battle_st", 10 / 19.0f, "battle");
    At("atk_bite", 1 / 3.0f, "bite");
    At("step_f", 7 / 13.0f, "step");
    At("step_b", 7 / 19.0f, "step");
    Sounds("mov_f", 0.5f, "walk", true);
    At("atk_jump_st", 10 / 21.0f, "sprang");
    At("atk_jump_st", 20 / 21.0f, "jump");
    At("dmg_f", 0, "damage");
    At("dmg_down_l_ed", 0, "down");
    At("death", 0, "dead");
  }

  Flow* ChooseAttack(int row) override { return row == 0 ? &bite : row == 1 ? &jump : nullptr; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: return Approach();
      case eAvoidL: return GoAround(left);
      case eAvoidR: return GoAround(right);
      case eBack: Go(stepB); break;
      case eTurn: ApproachOrBack(); break;
      // Up to 55 degrees to either side it poses; at 70 it moves instead. The cast to void gives
      // both branches the same type.
      case eRandom: std::abs(TargetAngle()) <= 55 ? void(Go(pose)) : ApproachOrBack(); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "SEStep") Play("walk");
  }
  // A bite or a step ends, and who leaps or flies lands.
  bool FinishesFirst() const override {
    return !MayChange() || m_AnimBase.GetClip() == "atk_jump_st" || object->Position().y > 0;
  }

 protected:
  Vec3 trailAt{0, 1.6f, 2.6f};  // where its leap tears the air

  void CircleInside() { GoAround(m_AIBase.IsMarginAreaLeft() ? left : right); }

 private:
  void ApproachOrBack() { Go(TargetDistance() <= 1 ? stepB : walk); }
  void Approach() {
    if (m_AIBase.GetRange() == eNear) return CircleInside();
    if (m_AIBase.GetRange() == eLong) return void(Go(walk));
    // The side changes even if Go then refuses the step.
    isStepLeft = !isStepLeft;
    const float angle = std::abs(TargetAngle());
    // With the player 30 degrees off, a step to the left gets 80 degrees to turn and one to the
    // right gets 20. The rest of an earlier turn stays as it was if the step is refused.
    if (Go(stepF)) stepTurn = std::abs((isStepLeft ? angle : -angle) + 50);
  }
  void StepAside() {
    // The smaller value wins, so the last frame doesn't turn too far: 80 degrees last eight frames
    // at a DeltaFrame of 1.
    const float turn = std::min(10 * DeltaFrame, stepTurn);
    stepTurn -= turn;
    object->Rotation(Quat::AngleAxis(isStepLeft ? turn : -turn, Up) * object->Rotation());
  }
  void Prowl(bool isLeft) {
    Circle(isLeft);
    Turn(Aside(isLeft));
  }

  void TakeOff() {
    // Normalizing keeps the length at 1, so a bigger body leaps off more steeply but not faster.
    leap = {Normalize(Ahead() + Up * (0.625f * m_fBaseScale)), 0.065f * m_fBaseScale};
    trail = Surround("EN1103_Tackle", {.size = 2, .offset = trailAt});
  }
  bool FlyOn() {
    // One that dies in the air loses its trail at once, but flies on until it lands.
    if (IsDeadHP()) trail = nullptr;
    MoveBy(leap.Step(DeltaFrame));
    // Height counts only while it is falling. HasFallenBack is the second way to end the leap, for
    // a fall that is still above height 0.
    if (!leap.IsFalling() || (object->Position().y > 0 && !leap.HasFallenBack())) return false;
    Land();
    return true;
  }
};

// Answers its leader's howl, and is stronger from then on, as long as the leader lives.
class Enemy1103 : public Beast {
  float wait_ = Never;  // frames until it answers
  Flow answer{{{.clip = "howl", .begin = [this] { Strengthen(1.1f); }}}};

 public:
  // Its flight is firm from the start, unlike that of the base.
  Enemy1103() : Beast(1103, "howl_answer") { jump.steps[1].firmFrom = 0; }

  void Appear() override {
    // A countdown left from an earlier appearance would otherwise run on.
    wait_ = Never;
    Beast::Appear();
  }
  void SetHowl(float frames) {
    wait_ = frames;
    SetThinkLock(true);
  }
  void EachFrame() override {
    if (!TargetCollection::Current().Contains(GetEnemyNumber() + 1)) Strengthen(1);
    wait_ -= DeltaFrame;
    // If it isn't free when the time is up, the answer is put off and not lost: the countdown
    // stays at or below zero and is asked again next frame.
    if (wait_ > 0 || IsDeadHP() || !(IsOpen() || IsIn(Reaction::Hold))) return;
    // Cleared before the flow starts, so that one howl gets one answer.
    wait_ = Never;
    Go(answer);
  }

 private:
  void Strengthen(float ratio) { m_AtkParam.m_SupportRatio = m_RcvParam.m_SupportRatio = ratio; }
};

// Lets its pack attack, and only circles and howls until it is alone.
class Enemy1104 : public Beast {
  Move howl{"howl"};

 public:
  Enemy1104() : Beast(1104, "howl") {
    trailAt = {0, 2.25f, 0};
    At("howl", 0.175f, {.name = "EN1104_Howl", .node = Itself, .offset = {0, 2.5f, 0}});
    At("howl", 0.25f, [this] { Call(); });
  }

  Flow* ChooseAttack(int row) override {
    if (!HasPack()) return Beast::ChooseAttack(row);
    // Circling takes the place of the attack; null tells the caller that there is none.
    CircleInside();
    return nullptr;
  }
  void Think(Guideline guideline) override {
    // Go comes last because it starts the move. If any condition fails, the base decides as usual.
    if (guideline == eRandom && Calc::GetFRandom() < 0.5f && HasPack() && Go(howl)) return;
    Beast::Think(guideline);
  }

 private:
  uint32_t PackNumber() const { return GetEnemyNumber() - 1; }
  bool HasPack() const { return TargetCollection::Current().Contains(PackNumber()); }
  void Call() {
    TargetCollection::Current().EachLiving([this](EnemyActBase& one) {
      auto* member = dynamic_cast<Enemy1103*>(&one);
      // The cast gives null for other kinds of enemy, so it has to be tested first. Each member
      // draws its own delay of 30 to 52.5 frames, which staggers the answers.
      if (member && !one.IsStealth() && one.GetEnemyNumber() == PackNumber())
        member->SetHowl(30 * Calc::GetFRandom(1, 1.75f));
    });
  }
};

}  // namespace

ENEMY(Enemy1103)
ENEMY(Enemy1104)
