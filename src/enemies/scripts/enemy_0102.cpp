/*
 * Two enemies that share the walking, waiting and clips of Brawler and differ in their attacks.
 * Each constructor ties sounds and effects to moments of its clips, and ChooseAttack turns a row
 * into a Flow. The jump of Enemy0103 is the most involved: Crouch notes where the player is, Climb
 * lifts it, Fall turns the note into a way down and Dive follows it, handing values on through
 * leap and climb.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// Walks up to the player and around him. Now and then it holds out its hands.
class Brawler : public EnemyScript {
 protected:
  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move left{"mov_f", [this] { Circle(true); }}, right{"mov_f", [this] { Circle(false); }};
  Move stepB{"step_b", [this] { HopBack(); }};
  Flow receipt{{{.clip = "receipt_st"}, {.clip = "receipt_miss_lp"}, {.clip = "receipt_ed"}}};

  explicit Brawler(uint32_t number) : EnemyScript(number) {
    walksOnAfterFreeze = true;
    appearance = {"idle"};
    dead = {"dead_a"};
    death = {"Dead_Darker", -1, 1.75f};
    knockBack = "dmg_front";
    stun = {"shock_lp"};
    hold = {"dmg_hold_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_h_rise", "dmg_blow_h_ed"};
    down = {"dmg_down_f2b_st", "dmg_down_b_lp", "dmg_down_b_ed"};

    At("mov_f", 1, "walk", true);
    At("dmg_hold_lp", 1, "stadby", true);
    At("dmg_down_b_lp", 1, "dead", true);
    At("dmg_front", 0, "knockback");
    At("dmg_blow_h_fall", 0, "blow_up");
    At("dmg_down_b_ed", 0, "get_up");
    At("dead_a", 0, "dead");
  }

  // Who is thrown back lands without a thud.
  void Thud() {
    // Both blowUp and blowBack end with dmg_blow_h_ed, so the clip alone can't tell them apart.
    if (IsIn(Reaction::BlowUp)) Play("down");
  }
  void HopBack() {
    Turn(ToTarget());
    // Moves only while the clip is in the air, from about 0.36 to 0.71, else the feet would slide.
    if (ClipTime() >= 5 / 14.0f && ClipTime() <= 10 / 14.0f) Advance(-Ahead(), 6);
  }

 public:
  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
        // Walks straight up until it is near, and only then goes around.
        if (m_AIBase.GetRange() != eNear) return void(Go(walk));
        return GoAround(m_AIBase.IsMarginAreaLeft() ? left : right);
      case eAvoidL: return GoAround(left);
      case eAvoidR: return GoAround(right);
      case eBack: Go(stepB); break;
      case eTurn: Go(walk); break;
      case eRandom: Go(receipt); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "SEStep") Play("stadby");
  }
};

class Enemy0102 : public Brawler {
  Flow swing{{{.clip = "atk_near", .hits = {{}}, .blows = {{}}}}};

 public:
  Enemy0102() : Brawler(102) {
    At("dmg_blow_h_ed", 0, [this] { Thud(); });
    At("dmg_down_f2b_st", 12 / 19.0f, "down");
    At("atk_near", 11 / 23.0f, "attack");
    At("atk_near", 9 / 23.0f, [this] {
      EffectInstance::Request("DarkerSlash", object->Position(), Slash{.radius = 2.5f * m_fBaseScale, .seconds = 0.35f},
                              object->Rotation() * Quat::Euler({15, -15, 30}));
    });
  }

  Flow* ChooseAttack(int) override { return &swing; }
};

// A heavier brawler: a blast ahead, a smash with both hands, and a jump onto the place where the player stood.
class Enemy0103 : public Brawler {
  bool isReady = false;  // it goes around the player once before it attacks
  float commanded = 0;   // frames
  Vec3 leap;             // to the player, then the way down
  float climb = 0;
  bool hasStruck = false;
  // Held from Fall until the end of the dive, where setting it to null lets go of the effect.
  Running wave;

  // The numbers in hits, 1 here, 0 for smash and 2 for jump, agree with the rows in ChooseAttack.
  // Keep the two in step.
  Flow blast{{{.clip = "atk_blast", .hits = {{1}}, .blows = {{}}}}};
  Flow smash{{{.clip = "atk_smash", .hits = {{0}}, .blows = {{0.4f, 0.6f}}, .each = Aiming(0.4f), .after = [this] {
                 // Hops away only if the player is still in the half circle ahead.
                 if (IsBefore(90)) Go(stepB);
               }}}};
  // The first two clips have no end of their own. They last until Climb or Dive returns true,
  // however long the way is.
  Flow jump{{{.clip = "atk_jump_st",
              .hits = {{2}},
              .until = Never,
              .begin = [this] { Crouch(); },
              .each = [this] { return Climb(); }},
             {.clip = "atk_jump_lp",
              .until = Never,
              .begin = [this] { Fall(); },
              .each = [this] { return Dive(); },
              .end = [this] { wave = nullptr; },
              .firmFrom = 0},
             {.clip = "atk_jump_ed", .isPushed = true}}};

 public:
  Enemy0103() : Brawler(103) {
    // Replaces the three steps of Brawler. After the first it takes step 1 if the player is within
    // 55 degrees of its front, else step 2. Both lead to step 3, the last.
    receipt = {
        .steps = {{.clip = "receipt_st"}, {.clip = "receipt_lp"}, {.clip = "receipt_miss_lp"}, {.clip = "receipt_ed"}},
        .next = [this](int done) {
          return done == 3 ? End : done > 0 ? 3 : IsBefore(55) ? 1 : 2;
        }};
    At("dmg_blow_h_ed", 1 / 3.0f, [this] { Thud(); });
    At("dmg_down_f2b_st", 1 / 3.0f, "down");
    for (auto swing : {"atk_blast", "atk_smash"}) {
      // Two calls close together, so that PlayInTurn gives each hand its own sound.
      At(swing, 0.4f, [this] { Swish(); });
      At(swing, 0.45f, [this] { Swish(); });
    }
    At("atk_jump_st", 0.42f, "jump_st");
    At("atk_jump_st", 0.74f, [this] { Swish(); });
    At("atk_jump_lp", 0, "jump_attack_2");
    At("atk_jump_ed", 0, "landing");
    At("atk_blast", 0.5625f, "wave");
    At("atk_blast", 0.5625f, [this] { Burst("EN0102_Blast", 0, 1.5f, 7.5f); });
    At("atk_smash", 0.4f, [this] { Burst("EN0102_Impact", 1.5f, 4, 5); });
    At("atk_smash", 0.45f, [this] { Burst("EN0102_Impact", -1.5f, 4, 5); });
  }

  void Appear() override {
    // It may appear more than once, and goes around the player anew each time.
    isReady = false;
    Brawler::Appear();
  }
  void SetCommand(float frames) override {
    commanded = frames;
    // Leaves only row 1, the blast, until EachFrame has counted the frames down and allows all
    // three again.
    for (int attack : {0, 1, 2}) m_AIBase.SetEnemyParamAttack(attack, attack == 1);
  }
  void EachFrame() override {
    if (!CountDown(commanded, DeltaFrame)) return;
    for (int attack : {0, 1, 2}) m_AIBase.SetEnemyParamAttack(attack, true);
  }

  Flow* ChooseAttack(int row) override {
    // No attack at the first call, unless an approach has set the flag before. Null tells that a
    // move was chosen instead.
    if (Once(isReady)) {
      Go(m_AIBase.IsMarginAreaLeft() ? left : right);
      return nullptr;
    }
    return row == 0 ? &smash : row == 1 ? &blast : &jump;
  }

  void Think(Guideline guideline) override {
    if (guideline == eApproach) isReady = true;
    Brawler::Think(guideline);
  }

 private:
  bool IsBefore(float degrees) const { return std::abs(TargetAngle()) <= degrees; }
  void Swish() { m_SEBase.PlayInTurn("attack_00", "attack_01"); }
  void Burst(std::string_view effect, float aside, float ahead, float size) {
    // Positive aside is to the right. At scale 2, 1.5 aside and 4 ahead become 3 and 8.
    const Vec3 offset = Ground::Turned(Ahead(), 90) * aside + Ahead() * ahead;
    EffectInstance::Request(effect, object->Position() + offset * m_fBaseScale, size * m_fBaseScale,
                            object->Rotation());
  }

  void Crouch() {
    Turn(ToTarget());
    // Fixed here, so the player can still walk out from under the jump.
    leap = ToTarget() * TargetDistance();
    climb = 0;
  }
  // The clip waits until it is high enough.
  bool Climb() {
    if (ClipTime() < 0.46f) return false;
    // High enough: the clip may now run out, and only then does the fall begin.
    if (object->Position().y >= 4) return ClipTime() >= ClipEnd;
    // Holds the pose in the air while it is still below 4.
    if (ClipTime() > 0.74f) m_AnimBase.SkipTo(0.74f);
    // Gains speed as it rises. At one frame a call it moves 0.04, 0.08, 0.12 and so on, and passes
    // 4 after 14 calls, at 4.2.
    climb += 0.04f * DeltaFrame;
    MoveBy(Up * (climb * DeltaFrame));
    return false;
  }
  void Fall() {
    hasStruck = false;
    // From up here down to the noted place, as a way of length 1: 3 ahead and 4 high become 0.6
    // ahead and 0.8 down.
    leap = Normalize(Ground::Flat(leap) - Up * object->Position().y);
    wave = Surround("EN0102_Shockwave", {.size = 3, .length = 4, .offset = {0, 0, 3}, .degrees = {45, 0, 0}});
  }
  // Ever faster. It hits near the ground.
  bool Dive() {
    MoveBy(leap * 0.5f);
    // The steps grow from 0.5 to 0.55, 0.605 and so on.
    leap = leap * 1.1f;
    // The height must be checked first, or Once would be spent high in the air. Once itself keeps
    // the frames below 1.5 from each starting a new attack.
    if (object->Position().y <= 1.5f && Once(hasStruck)) NewAttack();
    return object->Position().y <= 0;
  }
};

}  // namespace

ENEMY(Enemy0102)
ENEMY(Enemy0103)
