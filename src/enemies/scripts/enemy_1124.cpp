/*
 * Defines a small family of enemies as tables of clips, sounds and timed steps for EnemyScript.
 * Think answers a guideline with a Move, and ChooseAttack answers an attack row with a Flow. The
 * singers inherit the movement but swap the attack: they enter the song as a Move and return
 * nullptr in place of a Flow. Enemy2101 also locks the AI's thinking while its timer runs, so the
 * song's each has to unlock it again.
 */
#include "enemies/enemy_script.hpp"

namespace {

// Runs up to the player, snaps at him, and steps back. When it dies, it burrows into the ground. Its kin sing.
class Enemy1124 : public EnemyScript {
 protected:
  // look takes its each from turn, so turn has to be declared first: members are initialised in
  // the order of declaration.
  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, turn{"idle", [this] { Turn(ToTarget()); }},
      look{"find1", turn.each};
  Move left{"mov_l", [this] { Sidle(true); }}, right{"mov_r", [this] { Sidle(false); }};
  Move stepB{"step_b"};
  Move stepL{.clip = "step_l", .isPushed = false}, stepR{.clip = "step_r", .isPushed = false};

 private:
  // Three steps: a harmless run that turns while it closes in, the bite, then a step back. The
  // blow opens at 0.24 of the clip, the same moment at which the constructor plays kuti_1, so
  // change both together.
  Flow snap{{{.clip = "atk_kuti_lp",
              .hits = {{}},
              .isHarmless = true,
              .each =
                  [this] {
                    Turn(ToTarget());
                    Advance(ToTarget(), 1.5f);
                  },
              .isPushed = true},
             {.clip = "atk_kuti_ed", .blows = {{0.24f, 0.6f}}},
             {.clip = "step_b", .begin = [this] { WaitAfterAttack(); }, .isPushed = true, .endsFrozen = false}}};

 public:
  explicit Enemy1124(uint32_t number = 1124) : EnemyScript(number) {
    walksOnAfterFreeze = true;
    appearance = {"find2"};
    dead = {"moguri"};
    knockBack = "dmg_f";
    stun = {"shock_lp"};
    hold = {"idle"};
    down = {"dmg_down_b_st", "dmg_down_b_lp", "dmg_down_b_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};
    disappearState.type = EnemyUtility::DisappearState::Type::Dive;
    restsAfterAttack = false;

    number == 1124 ? At("find2", 0, "encount") : Sounds("find2", 0, "encount");
    At("atk_kuti_ed", 0.24f, "kuti_1");
    At("moguri", 0, "dead");
    At("moguri", 4 / 11.0f, "moguri_st");
    At("dmg_down_b_st", 0, "down");
    At("dmg_blow_h_ed", 0, "down");
    for (auto step : {"step_b", "step_l", "step_r"}) At(step, 0.5f, "step");
    Sounds("mov_f", 0.5f, "mov_00", true);
  }

  void OnDead() override { SetAura(false); }  // its shadow stays above
  Flow* ChooseAttack(int) override { return &snap; }

  void Think(Guideline guideline) override {
    // Near the player the && skips the draw and steps is false, so it sidles. Farther off, a draw
    // of 0.3 makes eAvoidL a stepL, and one of 0.7 a left.
    const bool isNear = m_AIBase.GetRange() == eNear, steps = !isNear && Calc::GetFRandom() < 0.5f;
    switch (guideline) {
      case eApproach: Go(!isNear ? walk : m_AIBase.IsMarginAreaLeft() ? left : right); break;
      case eAvoidL: Go(steps ? stepL : left); break;
      case eAvoidR: Go(steps ? stepR : right); break;
      case eBack: Go(stepB); break;
      case eTurn: Go(turn); break;
      // The cast gives both arms of the conditional the type void, as Go returns a value and
      // Neutral doesn't.
      case eRandom: Calc::GetFRandom() < 0.5f ? void(Go(look)) : Neutral(); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "PressSmoke") OnGround("StepSmoke", {}, 1.5f, 0.8f);
    if (event != "SEStep") return;
    if (m_AnimBase.GetClip() == "find1") return m_SEBase.PlayInTurn("patapata_00", "patapata_02");
    m_SEBase.PlayInTurn("mov_00", "mov_01");
  }
};

// Attacks with nothing but a song, which harms nobody.
class Singer : public Enemy1124 {
 protected:
  Move song{"idle_sing"};

 public:
  explicit Singer(uint32_t number) : Enemy1124(number) { At("idle_sing", 0, "sing"); }
  Flow* ChooseAttack(int) override {
    Go(song);
    return nullptr;
  }
};

// It sings for 5 s before it decides anew, which may be to sing on.
class Enemy2101 : public Singer {
  Running notes;
  float left = 0;  // seconds

 public:
  Enemy2101() : Singer(2101) {
    stepL.isPushed = stepR.isPushed = true;
    // Counts down the 5 s set in ChooseAttack. Once left is below 0 the AI may think again;
    // without this the lock would stay on.
    song.each = [this] {
      if ((left -= DeltaSecond) < 0) SetThinkLock(false);
    };
  }
  Flow* ChooseAttack(int row) override {
    Singer::ChooseAttack(row);
    SetThinkLock(true);
    left = 5;
    // Singing on finds notes still held, so a second loop isn't laid over the first.
    if (!notes) notes = Loop({.name = "EN2101_Sing", .node = Itself});
    return nullptr;
  }
  void OnLeave() override { Darken(); }
  void Darken() override {
    notes = nullptr;
    left = 0;
  }
};

// A greater one with feathers, which no hit pushes back.
class Enemy9101 : public Singer {
 public:
  Enemy9101() : Singer(9101) {
    hold = {};
    isImmovable = true;
  }
  void SetUp() override {
    Wear({.name = "EN9101_Feather_L", .node = "L_forearm"});
    Wear({.name = "EN9101_Feather_R", .node = "R_forearm"});
  }
  void EachFrame() override { MoveBy(ClipWay() * 2.5f); }  // its clips are those of a smaller one

  void Think(Guideline guideline) override {
    // It doesn't step back: eBack becomes one of the side guidelines here, and the base class then
    // settles whether to step or sidle.
    if (guideline == eBack) guideline = Calc::GetFRandom() < 0.5f ? eAvoidL : eAvoidR;
    Enemy1124::Think(guideline);
  }
};

}  // namespace

ENEMY(Enemy1124)
ENEMY(Enemy2101)
ENEMY(Enemy9101)
