/*
 * Two snow enemies share a base that supplies clips, sounds, steps and snow effects, and each adds
 * its own attacks. The base picks moves by guideline, with hasWalked as its memory of what was
 * played before waiting. The larger one's flows branch through their next functions, on whether a
 * blow has hit or where the player stands, and its anger changes attacks and speed. Its throw
 * depends on order: the end of the windup calls TakeAim, which sets the direction and release
 * moment of the lumps that the following step fires.
 */
#include "enemies/scripts/ice_lump.hpp"

namespace {

// Those who live in the snow: they walk up to the player, lunge, and throw ice.
class SnowDweller : public EnemyScript {
  bool hasWalked = false;

 protected:
  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  // The side steps copy the turning from stepB, so stepB has to be declared before them.
  Move stepB{"step_b", [this] { Turn(ToTarget()); }}, stepL{"step_l", stepB.each}, stepR{"step_r", stepB.each};

  SnowDweller(uint32_t number, const char* landing, const char* harm, const char* fall, const char* cry)
      : EnemyScript(number) {
    walksOnAfterFreeze = true;
    appearance = {"encounter3"};
    dead = {"dead_a"};
    death = {"Dead_Native", 4, 4.5f};
    knockBack = "dmg_f";
    stun = {"shock_st", "shock_lp", "shock_ed"};
    hold = {"hold_lp"};
    down = {"dmg_down_b_st", "dmg_down_b_lp", "dmg_down_b_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};
    disappearState.settingFrame = 15;
    entersFirmly = emerges = true;
    At("encounter3", 0.2f, [this] { SetAura(true); });
    // It goes over to the neutral state about a third of the way into the clip, without waiting
    // for its end.
    At("encounter3", 0.33103448f, [this] { Neutral(); });
    At("step_b", 4 / 7.0f, landing);
    At("step_l", 0.525f, landing);
    At("step_r", 0.525f, landing);
    At("dmg_f", 0, harm);
    // Here death is a clip name, which hides the member of that name set above.
    for (auto death : {"dead_a", "dmg_down_b_dead"}) At(death, 0, cry);
    At("dead_a", 13 / 28.0f, fall);
    At("dmg_down_b_st", 7 / 45.0f, fall);
    At("dmg_blow_h_ed", 0, fall);
    At("dmg_blow_b_ed", 0, fall);
  }

  void EachFrame() override {
    // The waiting clip leaves the flag alone. After walking and then waiting, eBack therefore
    // still gives a step aside and not one backwards.
    if (const auto clip = m_AnimBase.GetClip(); clip != wait.clip) hasWalked = clip == walk.clip;
  }
  void Think(Guideline guideline) override {
    const Move& aside = m_AIBase.IsMarginAreaLeft() ? stepL : stepR;
    switch (guideline) {
      case eApproach: Go(m_AIBase.GetRange() == eNear ? aside : walk); break;
      case eAvoidL: Go(stepL); break;
      case eAvoidR: Go(stepR); break;
      case eBack: Go(hasWalked ? aside : stepB); break;
      case eTurn: Go(walk); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    const std::string_view clip = m_AnimBase.GetClip();
    if (event == "PressSmoke") {
      if (clip == "encounter3" || clip.starts_with("step_"))
        OnGround("PressSnow", {}, clip == "encounter3" ? 3.5f : 2.75f);
    } else if (event == "StepLSmoke" || event == "StepRSmoke") {
      // Footprints belong to these three clips; step events of other clips leave no snow.
      if (clip != "mov_f" && clip != "dmg_f" && clip != "anger_st") return;
      OnGround("PressSnow", event == "StepLSmoke" ? "L_finger_c1" : "R_finger_c1", clip == "mov_f" ? 1.25f : 1);
    }
  }
};

class Enemy1109 : public SnowDweller {
  IceLump ice{this, 0.28f, {1, 0.25f, 0.334f, 0.005f, "child_hyoukai_kaze", "child_hyoukai_hit", 0.3f}};

  Move taunt{"idle2"};
  Flow lunge{{{.clip = "atk_near",
               .hits = {{0, DamageReaction::BlowLight}},
               .blows = {{0.6f, 0.8f}},
               .surge = {2, 0.55f, 0.8f},
               .each = [this] {
                 // The same window as the blow above, so the extra push comes just while the lunge
                 // can hit. Change both together.
                 if (ClipTime() >= 0.6f && ClipTime() <= 0.8f) MoveBy(ClipWay() * 1.5f);
               }}}};
  Flow toss{{{.clip = "atk_throw_st",
              .hits = {{1}},
              .begin = [this] { FacePlayer(); },
              .end = [this] { m_SEBase.Stop("child_hyoukai_st"); }},
             {.clip = "atk_throw_f", .isHarmless = true, .fires = {&ice}}}};

 public:
  Enemy1109() : SnowDweller(1109, "child_jump_ed", "child_reaction", "child_down", "child_dead") {
    thinkFrames = 30;
    At("idle2", 0, "child_provoke");
    At("atk_throw_f", 0, "child_hyoukai_roar");
    At("mov_f", 0.5f, "walk", true);
    At("atk_throw_st", 5 / 18.0f, "child_roar");
    At("atk_throw_st", 28 / 45.0f, "child_hyoukai_st");
  }
  Flow* ChooseAttack(int row) override { return row == 0 ? &lunge : row == 1 ? &toss : nullptr; }
  void Think(Guideline guideline) override { guideline == eRandom ? void(Go(taunt)) : SnowDweller::Think(guideline); }
};

// The grown one: it punches, throws three lumps at once, also over its shoulder, and gets angry.
class Enemy1110 : public SnowDweller {
  // Lump runs here before the constructor's body, so it may use the pointer to this object but
  // must not read members that are set later.
  IceLump ice[3]{Lump(0), Lump(1), Lump(2)};
  Running aura;
  Vec3 way;  // of its lunge

  Move call{"call_children"};
  Flow rage{.steps = {{.clip = "anger_st",
                       .begin = [this] { aura = Surround("EN1111_Anger", {.size = 3}); },
                       .end = [this] { aura = nullptr; }}},
            .kind = ActionKind::Firm};
  // The first clip is left at about 0.248, right after its blow ends at 0.24, and the harmless
  // second clip carries the movement on.
  Flow punch{{{.clip = "atk_punch",
               .seconds = 1.8f,
               .hits = {{0, DamageReaction::BlowNormal}},
               .blows = {{2 / 9.0f, 0.24f}},
               .until = 0.24814814f},
              {.clip = "atk_punch_hit", .isHarmless = true}}};
  // The second hit begins at 0.45, between the two blows, so the first punch strikes plainly and
  // the second one blows the player away.
  Flow punches{{{.clip = "atk_2punch",
                 .hits = {{0}, {0, DamageReaction::BlowNormal, 0.45f}},
                 .blows = {{0.33f, 0.43f}, {0.55f, 0.61f}},
                 .until = 0.6166667f},
                {.clip = "atk_2punch_hit", .isHarmless = true}}};
  // The direction is fixed as it crouches and kept through the lunge. A hit in the first loop
  // skips the second: the steps run 0, 1, 3 after a hit, and 0, 1, 2, 3 otherwise.
  Flow lunge{
      .steps = {{.clip = "atk_near_st", .hits = {{1, DamageReaction::BlowNormal}}, .begin = [this] { way = Ahead(); }},
                Lunge(),
                Lunge(),
                {.clip = "atk_near_ed"}},
      .next = [this](int done) { return done == 1 && hasHit ? 3 : done + 1; }};
  // An angry one cuts the windup off at two thirds by returning true. After that it throws
  // forwards or backwards and ends. The first lump can speak for all three, because TakeAim gives
  // them the same side.
  Flow toss{.steps = {{.clip = "atk_throw_st",
                       .hits = {{2}},
                       .begin = [this] { FacePlayer(); },
                       .each = [this] { return IsAngry() && ClipTime() >= 2 / 3.0f; },
                       .end =
                           [this] {
                             m_SEBase.Stop("hyoukai_st");
                             TakeAim();
                           }},
                      {.clip = "atk_throw_f", .isHarmless = true, .fires = {&ice[0], &ice[1], &ice[2]}},
                      {.clip = "atk_throw_b", .isHarmless = true, .fires = {&ice[0], &ice[1], &ice[2]}}},
            .next = [this](int done) { return done > 0           ? End
                                              : ice[0].isForward ? 1
                                                                 : 2; }};

 public:
  Enemy1110() : SnowDweller(1110, "jump_ed", "reaction", "down", "dead") {
    individualAbility = {.Repulsion = true, .CameraShake = true};
    isImmovable = true;
    anger.flow = &rage;

    for (float step : {6 / 37.0f, 11.2f / 37}) At("anger_st", step, [this] { Tread(); });
    At("anger_st", 20 / 37.0f, "angry");
    At("call_children", 0.32f, "angry");
    At("atk_punch", 1 / 9.0f, "roar");
    At("atk_punch", 13 / 54.0f, "punch");
    At("atk_2punch", 1 / 6.0f, "roar");
    At("atk_2punch", 13 / 36.0f, "punch");
    At("atk_2punch", 11 / 18.0f, "punch");
    At("atk_2punch_hit", 0, [this] { Tread(); });
    At("atk_throw_f", 0, "hyoukai_roar");
    At("atk_throw_b", 0, "hyoukai_roar");
    // Anger is asked when the moment comes, not when the sound is set up. The inner function
    // copies the pointer to the name, since it outlives this constructor.
    const auto prepares = [this](float moment, const char* sound) {
      At("atk_throw_st", moment, [this, sound] {
        if (!IsAngry()) Play(sound);
      });
    };
    prepares(5 / 18.0f, "roar");
    prepares(28 / 45.0f, "hyoukai_st");
    At("atk_punch", 2 / 9.0f, [this] { Swing(20, 2, 6); });
    At("atk_2punch", 1 / 3.0f, [this] { Swing(20, 2, 6); });
    At("atk_2punch", 5 / 9.0f, [this] { Swing(25, 3.5f, 7, true); });
  }

  void Darken() override { aura = nullptr; }
  Flow* ChooseAttack(int row) override {
    // Set at each choice, so that the faster windup is taken back once the anger is over.
    toss.steps[0].speed = IsAngry() ? 1.2f : 1;
    return row == 0 ? IsAngry() ? &punches : &punch : row == 1 ? &lunge : row == 2 ? &toss : nullptr;
  }
  void Think(Guideline guideline) override {
    guideline == eRandom ? void(Go(IsAngry() ? walk : call)) : SnowDweller::Think(guideline);
  }
  int64_t SpecificChangeDamage(BattleUtility::DamageResult&, const BattleUtility::AttackerParam&,
                               const BattleUtility::Directivity&, int64_t damage) override {
    // Back means the rear 120 degrees, judged by where the target stands and not by where the blow
    // came from. Multiplying first keeps the half: 101 becomes 151, while 3 / 2 on its own would
    // be 1.
    return std::abs(TargetAngle()) > 120 ? damage * 3 / 2 : damage;  // its back is soft
  }
  void Notify(std::string_view event, int number) override {
    const std::string_view clip = m_AnimBase.GetClip();
    // Takes atk_punch and atk_2punch, but not the clips ending in _hit that follow them.
    if (event == "PressSmoke" && clip.ends_with("punch")) return OnGround("PressSnow", "R_footfinger1", 1.5f);
    SnowDweller::Notify(event, number);
    if (event.starts_with("Step") && (clip == "mov_f" || clip == "dmg_f" || clip == "anger_st")) Shake(0.5f, 4);
  }

 private:
  // The three lumps get -20, 0 and 20 as their last value, and different sounds. Only the first
  // has a fling.
  IceLump Lump(int i) {
    static constexpr const char *whirs[]{"hyoukai_kaze_00", "hyoukai_kaze_01", "hyoukai_kaze_02"},
        *hits[]{"hyoukai_hit_00", "hyoukai_hit_01", "hyoukai_hit_02"};
    return {this,
            0.28f,
            {.row = 2,
             .speed = 0.5f,
             .rise = 0.75f,
             .gravity = 0.015f,
             .whir = whirs[i],
             .hit = hits[i],
             .size = 0.9f,
             .fling = i == 0 ? 3.0f : 0},
            static_cast<float>(i - 1) * 20};
  }
  Step Lunge() {
    // DeltaFrame scales just the part added along way; the clip's own movement is taken as it
    // comes. The step before must have set way.
    return {.clip = "atk_near_lp",
            .seconds = 0.5f,
            .blows = {{0, 1}},
            .begin = [this] { Play("punch"); },
            .each = [this] { MoveBy(ClipWay() + way * (4 * actionParameter.GetMoveSpeed() * DeltaFrame)); }};
  }
  void Tread() { m_SEBase.PlayInTurn("walk_00", "walk_01"); }
  void TakeAim() {
    for (auto& lump : ice) {
      // Exactly 90 degrees still counts as in front. Thrown backwards, the lumps leave earlier, at
      // 0.16 and not 0.28.
      lump.isForward = std::abs(TargetAngle()) <= 90;
      lump.firedAt = lump.isForward ? 0.28f : 0.16f;
    }
  }
  void Swing(float pitch, float height, float radius, bool isRight = false) {
    // Height and radius grow with the body, so the arc stays at its fist at any scale.
    EffectInstance::Request("EN1111_Swing", Ground::Flat(object->Position()) + Up * (height * m_fBaseScale),
                            Slash{.radius = radius * m_fBaseScale}.Back(isRight),
                            object->Rotation() * Quat::AngleAxis(pitch, Right));
  }
};

}  // namespace

ENEMY(Enemy1109)
ENEMY(Enemy1110)
