/*
 * Trooper gives two machines their walking, stepping, repair, reactions to hits and sounds; the
 * subclasses add the attacks. Think picks a Move or the repair Flow, and ChooseAttack returns a
 * Flow or nullptr. Enemy1303 tackles with a trail kept in a Running handle, which is let go by
 * setting the handle to nullptr. Enemy1304 owns its bombs and beams as members, to which its flows
 * hold pointers, and cleans them when it dies.
 */
#include "enemies/scripts/bouncing_bomb.hpp"

namespace {

// Small machines, which now and then try to repair themselves.
class Trooper : public EnemyScript {
  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move circleL{"mov_f", [this] { Circle(true); }}, circleR{"mov_f", [this] { Circle(false); }};
  Move stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"};
  // next gets the index of the step just done. After 0 it goes to 1 or 3 at even odds, after an
  // odd step to the following one, and after 2 or 4 it ends. So a success runs 0, 1, 2 and a
  // failure 0, 3, 4.
  Flow repair{.steps = {{.clip = "repair_st"},
                        {.clip = "repair_lp"},
                        {.clip = "repair_ed"},
                        {.clip = "repair_fail_lp"},
                        {.clip = "repair_fail_ed"}},
              .next = [](int done) {
                return done == 0 ? Calc::GetFRandom() < 0.5f ? 1 : 3 : done % 2 ? done + 1 : End;
              }};

 protected:
  explicit Trooper(uint32_t number) : EnemyScript(number) {
    walksOnAfterFreeze = true;
    appearance = {"encounter4"};
    dead = {"dead_a"};
    death = {"Dead_Mecha", -0.75f, 1.5f};
    knockBack = "dmg_front";
    stun = {"shock_lp"};
    hold = {"dmg_hold_lp"};
    down = {"dmg_down_f2b_st", "dmg_down_b_lp", "dmg_down_b_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_h_rise", "dmg_blow_h_ed"};

    for (float step : {0.13333334f, 0.35555556f, 0.47777778f, 0.64444447f}) At("encounter4", step, [this] { Tread(); });
    At("encounter4", 0.7888889f, "jump_ed");
    At("encounter4", 8 / 9.0f, "shout");
    At("idle", 1, "voice", true);
    At(
        "mov_f", 5 / 7.0f, [this] { Tread(); }, true);
    At(
        "mov_f", 1, [this] { Tread(); }, true);
    At("step_b", 11 / 15.0f, "jump_ed");
    At("step_l", 0.7f, "jump_ed");
    At("step_r", 0.7f, "jump_ed");
    At("dmg_down_b_ed", 5 / 9.0f, "jump_ed");
    At("dmg_front", 0, "damege");
    At("dead_a", 0, "death");
  }

  void Think(Guideline guideline) override {
    const bool steps = Calc::GetFRandom() < 0.5f;
    switch (guideline) {
      case eApproach:
        if (m_AIBase.GetRange() == eNear) return GoAround(m_AIBase.IsMarginAreaLeft() ? circleL : circleR);
        SetOut();
        break;
      case eAvoidL: return steps ? void(Go(stepL)) : GoAround(circleL);
      case eAvoidR: return steps ? void(Go(stepR)) : GoAround(circleR);
      case eBack: Go(stepB); break;
      case eTurn: SetOut(); break;
      case eRandom: Go(repair); break;
      default: Neutral();
    }
  }

 private:
  void SetOut() {
    // The first timed footfall in mov_f comes at 5/7 of the clip, so setting out gets one of its
    // own, provided Go returns true.
    if (Go(walk)) Tread();
  }
  void Tread() { m_SEBase.PlayInTurn("move_00", "move_03"); }
};

class Enemy1303 : public Trooper {
  Running trail;
  bool hasSmoked = false;
  // The trail spans the start of the blow: it appears at 0.457, just before the blow opens at
  // 0.46, and goes at 0.532, or earlier on a hit. end drops it once more, so none outlasts the
  // step.
  Flow tackle{{{.clip = "atk_near",
                .hits = {{}},
                .blows = {{0.46f, 0.55f}},
                .surge = {3, 0.35f, 0.55f},
                .begin = [this] { FacePlayer(); },
                .each =
                    [this] {
                      if (hasHit) trail = nullptr;
                    },
                .end = [this] { trail = nullptr; }}}};

 public:
  Enemy1303() : Trooper(1303) {
    At("atk_near", 0, "near");
    At("atk_near", 0.4680851f, "jump_ed");
    At("atk_near", 0.4574468f, [this] { trail = Surround("EN1103_Tackle", {.size = 2, .offset = {0, 1, 2}}); });
    At("atk_near", 0.5319149f, [this] { trail = nullptr; });
  }
  Flow* ChooseAttack(int) override { return &tackle; }

  void Notify(std::string_view event, int) override {
    if (event == "PressSmoke") Smoke();
  }
  // It also smokes as it freezes.
  void Darken() override {
    // IsFrozen comes first so that the flag isn't spent while it isn't frozen. hasSmoked then
    // holds repeated calls to one puff until EachFrame clears it.
    if (IsFrozen() && Once(hasSmoked)) Smoke();
  }
  void EachFrame() override { hasSmoked = false; }

 private:
  void Smoke() const { OnGround("StepSmoke", {}, 3); }
};

// Throws bombs, and fires beams out of both its guns.
class Enemy1304 : public Trooper {
  static constexpr const char* Guns[]{"L_gun", "R_gun"};

  // Both fly side by side, and reach as far as the attack's row says from the middle between them.
  struct Beams : Shell {
    // Row 1 is the one that shot names in its hits and that ChooseAttack answers with shot. The
    // firing moment is also that of the sound in the constructor, so the two move together.
    explicit Beams(Enemy1304* owner) : Shell(owner, 0.5416667f), trooper(*owner) {
      life = 2.5f;
      row = 1;
      endsAtHit = true;
    }
    const Enemy1304& trooper;
    Handle<SceneObject> left{SceneObject::New("LeftBeam", object)}, right{SceneObject::New("RightBeam", object)};
    void OnFired() override {
      const Vec3 way = Ground::Way(owner->object->Position(), Target());
      const Vec3 from = trooper.Muzzle(0), other = trooper.Muzzle(1);
      shape = Area{Reach()};
      object->Position(Lerp(from, other, 0.5f));
      // With the target on the same spot way has no length and gives no direction, so the owner's
      // own rotation stands in.
      object->Rotation(Magnitude(way) > 0 ? Quat::Look(way) : owner->object->Rotation());
      // left and right hang on object, so they are placed after it; set earlier, they would be
      // carried off by its new position and rotation. From then on OnMove needs to move object
      // alone.
      left->Position(from);
      right->Position(other);
      Loop(EffectInstance::Hold("EN1303_Beam", left, 0.5f), EffectInstance::Hold("EN1303_Beam", right, 0.5f));
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (0.24f * owner->DeltaFrame));
    }
  };

  BouncingBomb bombs[3]{{this, 0.34375f, 31.5f, 0}, {this, 0.34375f, 0, 0}, {this, 0.34375f, -31.5f, 0}};
  Beams beams{this};
  Running charge[2];

  Flow volley{{{.clip = "atk_bomb", .hits = {{0}}, .isHarmless = true, .fires = {&bombs[0], &bombs[1], &bombs[2]}}}};
  Flow shot{{{.clip = "atk_shot",
              .seconds = 2.4f,
              .hits = {{1}},
              .isHarmless = true,
              .fires = {&beams},
              .each = Aiming(1 / 6.0f),
              .end = [this] { charge[0] = charge[1] = nullptr; }}}};

 public:
  Enemy1304() : Trooper(1304) {
    m_AIBase.m_eType = EnemyAI::eType::eShooter;
    bombs[1].with = bombs[2].with = &bombs[0];
    At("atk_bomb", 0.34375f, "bomb_bd");
    At("atk_bomb", 0.65625f, "bomb_ep");
    At("atk_shot", 0.5416667f, "shot");
    At("atk_shot", 1 / 6.0f, [this] {
      for (int i : {0, 1}) charge[i] = EffectInstance::Hold("EN1303_BeamCharge", Place(Guns[i]), 0.5f);
    });
  }
  void OnDead() override {
    // volley and shot don't clean their shells, so bombs and beams still out are dealt with here.
    for (auto& bomb : bombs) Clean(bomb);
    Clean(beams);
  }
  Flow* ChooseAttack(int row) override { return row == 0 ? &volley : row == 1 ? &shot : nullptr; }

 private:
  Vec3 Muzzle(int gun) const {
    const SceneObject* place = Place(Guns[gun]);
    // Without the guns' nodes both muzzles fall on one point above the body, and the beams start
    // there together.
    return place ? place->Position() : object->Position() + Up;
  }
};

}  // namespace

ENEMY(Enemy1303)
ENEMY(Enemy1304)
