/*
 * Builds a shield bearer and his mirror image from one class: isRight picks the clip names, the
 * hand and the side that counts as the shield's. ChooseAttack takes a push, slash, ram or charge
 * by the row and the player's side, and Think turns guidelines into steps and turns. Damage passes
 * through SpecificChangeDamage, which asks IsCovered about the clip and Hand for the direction of
 * the shield. The long steps of ram, slash and charge share one frame counter, left, which each of
 * them sets as it begins.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A knight behind a shield, which stops strikes and shots that come straight at it. He pushes, charges, slashes with
// the other hand, and rams the shield into the ground. His twin has it on the left.
class Enemy0306 : public EnemyScript {
  // Runs along the ground. It strikes right behind its crest.
  struct Wave : Shell {
    using Shell::Shell;
    float run = 0;

    // The one wave is fired again with each ram, so the distance of its last run must go.
    void OnFired() override {
      const auto& knight = *static_cast<const Enemy0306*>(owner);
      run = 0;
      // It starts one body scale behind the hand and its effect is shifted forward by as much, so
      // the crest rises at the hand and the area trails it.
      object->Position(Ground::Flat(knight.Hand()) - knight.Ahead() * owner->m_fBaseScale);
      object->Rotation(knight.object->Rotation());
      shape = Area{owner->m_fBaseScale};
      Loop(EffectInstance::Hold("EN0306_Shockwave", object,
                                {.size = owner->m_fBaseScale, .offset = Forward * owner->m_fBaseScale}));
    }
    void OnMove() override {
      const float step = 0.5f * owner->DeltaFrame;
      object->Position(object->Position() + object->Rotation() * Forward * step);
      run += step;
      if (run >= 20) Lose();
    }
  };

  const bool isRight;
  const std::string side, other;  // in the names of the clips
  // Members are built in the order they stand in, so these names must stay above the flows that
  // use them. With the shield on the right, shieldSt is atk_right_st and slashSt is atk_left_st.
  const std::string shieldSt = side + "st", shieldLp = side + "lp", shieldEd = side + "ed";
  const std::string slashSt = other + "st", slashLp = other + "lp", slashEd = other + "ed";
  Wave wave{this, 64 / 75.0f};
  float left = 0;  // frames
  // Each plays two sounds by turns.
  struct Pair {
    const char *now, *next;
  } walks{"walk_00", "walk_01"}, slashes{"lattack_00", "lattack_01"}, scrapes{"rattack_end_00", "rattack_end_02"};

  std::function<bool()> follow = [this] {
    Follow();
    return false;
  };
  Move walk{"mov_f",
            [this] {
              Turn(ToTarget());
              Advance(Ahead());
            }},
      stepF{"step_f", follow}, stepB{"step_b", follow};
  Move turn{"turn", [this] { Turn(ToTarget()); }}, turnL{"turn_l", turn.each}, turnR{"turn_r", turn.each};
  Flow push{{{.clip = "atk_push", .hits = {{}}, .blows = {{}}}}};
  // The shell and the sound rattack share the moment 64 / 75 of the first clip; move them
  // together.
  Flow ram{{{.clip = shieldSt, .hits = {{}}, .blows = {{0.8f, 1}}, .fires = {&wave}, .each = follow},
            {.clip = shieldLp, .until = Never, .begin = [this] { left = 120; }, .each = [this] { return IsOver(); }},
            {.clip = shieldEd, .endsFrozen = false}}};
  // The pause after the cut lasts 15 frames for a near player and otherwise 30, so he recovers
  // sooner at close quarters.
  Flow slash{{{.clip = slashSt, .hits = {{}}, .blows = {{0.7f, 0.95f}}, .reach = [this] { return IsAtWeapon(); }},
              {.clip = slashLp,
               .until = Never,
               .begin = [this] { left = m_AIBase.GetRange() == eNear ? 15 : 30; },
               .each = [this] { return IsOver(); }},
              {.clip = slashEd,
               .begin =
                   [this] {
                     Sweep({5, 180, 0}, !isRight);
                   },
               .endsFrozen = false}}};
  Flow charge{{{.clip = "atk_dash_st", .hits = {{}}, .each = follow},
               {.clip = "atk_dash_lp",
                .until = Never,
                .begin =
                    [this] {
                      left = 90;
                      NewAttack();
                    },
                .each = [this] { return IsOver(); }},
               {.clip = "atk_dash_ed", .endsFrozen = false}}};

 public:
  explicit Enemy0306(bool isRight = true)
      : EnemyScript(isRight ? 306 : 307),
        isRight(isRight),
        side(isRight ? "atk_right_" : "atk_left_"),
        other(isRight ? "atk_left_" : "atk_right_") {
    walksOnAfterFreeze = true;
    appearance = {"encounter"};
    dead = {"dead_a"};
    death = {"Dead_Darker", 1.5f, 2, isRight ? 1.5f : -1.5f};
    knockBack = "dmg_knockbak_f";
    stun = {"shock_lp"};
    hold = {"dmg_hold_lp"};
    blowBack = {"dmg_blow_b_st", "dmg_blow_b_ed"};
    down = {"dmg_down_b_st", "dmg_down_b_lp", "dmg_down_b_ed"};
    Join("dmg_blow_b_st", "dmg_blow_b_lp");
    individualAbility.CameraShake = isImmovable = true;
    wave.life = 10;
    wave.isThrown = wave.endsWithOwner = true;

    At("encounter", 0, "menace");
    At("step_f", 0, "step");
    At("step_b", 0, "step");
    InTurn("mov_f", 1 / 6.0f, walks);
    InTurn("turn_l", 1 / 3.0f, walks);
    InTurn("turn_r", 1 / 3.0f, walks);
    InTurn("turn", 5 / 24.0f, slashes);
    At("atk_push", 15 / 62.0f, "rattack_set");
    At(shieldSt, 0, "rattack_set");
    At(shieldSt, 64 / 75.0f, "rattack");
    InTurn(shieldLp, 0, scrapes);
    InTurn(shieldEd, 0, scrapes);
    InTurn("atk_dash_lp", 0, scrapes);
    InTurn("atk_dash_ed", 0, scrapes);
    InTurn(slashSt, 24 / 35.0f, slashes);
    InTurn(slashEd, 0, slashes);
    At(slashSt, 5 / 7.0f, [this, isRight] { Sweep({-10, 0, 0}, isRight); });
    At("dmg_knockbak_f", 0, "damage");
    At("dmg_blow_b_st", 0, "blow_up");
    At("dmg_blow_b_lp", 0, "blow_lp");
    At("dmg_blow_b_ed", 0.75f, "down");
    At("dmg_down_b_st", 0.75f, "down");
    InTurn("dmg_down_b_ed", 10 / 43.0f, walks);
    At("dead_a", 0, "dead");
    At("dead_a", 5 / 14.0f, "down");
  }

  Flow* ChooseAttack(int row) override {
    if (row != 0) return row == 1 ? &charge : &ram;
    // Mirrored for the twin, so that one set of limits serves both: 10 gives a push, 50 a ram on
    // the shield's side, -50 a slash, and 150 a turn with no attack.
    const float angle = isRight ? TargetAngle() : -TargetAngle();  // the shield's side is above 0
    if (std::abs(angle) > 120) {
      Face();
      return nullptr;
    }
    return std::abs(angle) <= 20 ? &push : angle < 0 ? &slash : &ram;
  }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: return Approach();
      case eAvoidL:
      case eAvoidR:
      case eTurn: return Face();
      case eBack: Go(stepB); break;
      default: Neutral();
    }
  }

  int64_t SpecificChangeDamage(BattleUtility::DamageResult& result, const BattleUtility::AttackerParam& attacker,
                               const BattleUtility::Directivity& from, int64_t damage) override {
    // A blow is stopped when it flies against the line from the body to the shield hand, within
    // about 11 degrees (cosine 0.98). Since the hand moves with the clip, the covered direction
    // moves too. A tech is not stopped here.
    if (attacker.m_AttackType != BattleUtility::eTech && IsCovered() &&
        Dot(Normalize(Ground::Flat(from.dir)), Ground::Way(object->Position(), Hand())) <= -0.98f) {
      result.m_DmgResultType = BattleUtility::eDamageResultType::eGuard;
      return 0;
    }
    // From behind, beyond 120 degrees, 100 becomes 200.
    return std::abs(TargetAngle()) > 120 ? damage * 2 : damage;
  }
  void SetGuardEffect() override {
    const Vec3 place = GetTargetCursorTransform()->Position() + Ahead() * (1.5f * m_fBaseScale);
    EffectInstance::Request("NormalGuardmark", place, 0, object->Rotation());
  }
  void Notify(std::string_view event, int) override {
    // Only the event of the shield's side counts, and the smoke rises under the shield hand.
    if (event != (isRight ? "StepRSmoke" : "StepLSmoke")) return;
    EffectInstance::Request("StepSmoke", Ground::Flat(Hand()), 4.5f * m_fBaseScale);
    Shake(0.5f, 4);
  }

 private:
  void InTurn(std::string_view clip, float moment, Pair& sounds) {
    // This keeps a reference to the pair, so the pair must be a member and not a local. Clips that
    // share one, as mov_f and turn_l share walks, carry on the same alternation.
    const auto play = [this, &sounds] {
      Play(sounds.now);
      std::swap(sounds.now, sounds.next);
    };
    At(clip, moment, play, true);
  }
  // The slash goes farther around on the side of the weapon.
  bool IsAtWeapon() const {
    // Above 0 is the weapon's side: a player at 80 there is within the slash if he is in range,
    // one at 80 on the shield's side only if IsInReach says so.
    const float aside = isRight ? -TargetAngle() : TargetAngle();
    return IsInReach() || (IsInRange() && aside >= -60 && aside <= 90);
  }
  // Steps and attacks turn it faster than its figures say.
  void Follow() {
    // Takes a tenth of the remaining angle each frame: from 90 degrees first 9, then 8.1. The cap
    // of 1 keeps a long frame from turning past the player.
    object->Rotation(Quat::AngleAxis(TargetAngle() * std::min(0.1f * DeltaFrame, 1.0f), Up) * object->Rotation());
  }
  Vec3 Hand() const {
    const SceneObject* hand = GetNode(isRight ? "R_hand" : "L_hand");
    return hand ? hand->Position() : object->Position() + Ground::Turned(Ahead(), isRight ? 30 : -30);
  }
  // While it doesn't fight, turns quickly or charges.
  bool IsCovered() const {
    const std::string_view clip = m_AnimBase.GetClip();
    // The quick turn is covered only in its first part. The clip atk_dash_st isn't in the list
    // below, so he is open while he prepares the charge.
    if (clip == "turn") return ClipTime() <= 11 / 24.0f;
    for (auto covered : {"idle", "mov_f", "step_f", "step_b", "turn_l", "turn_r", "atk_dash_lp", "atk_dash_ed"})
      if (clip == covered) return true;
    return false;
  }
  bool IsOver() { return (left -= DeltaFrame) < 0; }
  void Approach() { Go(m_AIBase.GetRange() == eNear ? stepF : walk); }
  void Face() {
    const float angle = TargetAngle();
    if (std::abs(angle) <= 60) return Approach();
    Go(std::abs(angle) > 120 ? turn : angle < 0 ? turnL : turnR);
  }
  void Sweep(Vec3 degrees, bool isBack) {
    EffectInstance::Request("DarkerSlash", Ground::Flat(object->Position()) + Up * (2 * m_fBaseScale),
                            Slash{.radius = 3.5f * m_fBaseScale, .seconds = 0.5f}.Back(isBack),
                            object->Rotation() * Quat::Euler(degrees));
  }
};

struct Enemy0307 : Enemy0306 {
  Enemy0307() : Enemy0306(false) {}
};

}  // namespace

ENEMY(Enemy0306)
ENEMY(Enemy0307)
