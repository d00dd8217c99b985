/*
 * A machine with a slap, a leap and a large beam, chosen by attack row in ChooseAttack. Leap and
 * beam are flows of several steps, some of which go on until their each returns true: Rise and
 * Fall work with leap, rising and hasStruck, which TakeOff has to set first, and the laser waits
 * for its Beam to stop flying. Beam is a member that is fired again for later attacks, so OnFired
 * resets its state.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// A machine that slaps, leaps onto the player, and burns the ground before it with a large beam.
class Enemy1309 : public EnemyScript {
  enum Attack { Slap, Leap, Laser };
  static constexpr float BeamLength = 9.76f;

  // Its end moves from the front left ahead.
  struct Beam : Shell {
    explicit Beam(Enemy1309* owner) : Shell(owner, 0) {
      row = Laser;
      // Life and hitFrom both count in 106ths: life is 2.12, and the hit opens at 20 / 106, about
      // 0.19 of it, which is 0.4 after firing.
      life = 106 / 50.0f;
      hitFrom = 20 / 106.0f;
      shape = Rectangle{BeamLength, 1};
      end = SceneObject::New("BeamEnd", object);
    }
    Handle<SceneObject> end;
    bool isShining = false;
    void OnFired() override {
      isShining = false;
      end->localPosition = {0, 0, BeamLength * owner->m_fBaseScale};
      OnMove();
    }
    void OnMove() override {
      object->Position(Ground::Flat(owner->object->Position()));
      // Holds at -45 until hitFrom, then turns one degree for each 106th of its life: halfway
      // (0.5) it is at -12, at the end at -45 + 86 = 41 degrees. The owner's rotation is read anew
      // each time, so the beam follows his turns.
      object->Rotation(owner->object->Rotation() * Quat::AngleAxis(-45 + std::max(Part() - hitFrom, 0.0f) * 106, Up));
      // The test of the time comes first, or Once would be used up before the beam shines.
      if (Part() < hitFrom || !Once(isShining)) return;
      Loop(static_cast<Enemy1309*>(owner)->Shine("EN1309_LargeBeam", 0, end),
           EffectInstance::Hold("EN1309_LargeBeamLandIn", end));
    }
  };

  Beam beam{this};
  Running runUp;
  Vec3 leap;         // each frame
  float rising = 0;  // frames
  bool hasStruck = false;

  Move walkF{"mov_f_a"}, walkB{"mov_b"}, walkL{"mov_l"}, walkR{"mov_r"}, turn{"", [this] { TurnOn(); }};
  // The flows are named for the player's side, the clips the other way round: slapL, taken at
  // negative angles, plays atk_binnta_r.
  Flow slapL{{{.clip = "atk_binnta_r", .hits = {{Slap}}, .isPushed = true}}},
      slapR{{{.clip = "atk_binnta_l", .hits = {{Slap}}}}};
  // Nothing interrupts these.
  Flow jump{.steps = {{.clip = "jump_st", .hits = {{Leap}}, .end = [this] { TakeOff(); }},
                      {.clip = "jump_rise", .until = Never, .each = [this] { return Rise(); }},
                      {.clip = "jump_fall", .until = Never, .each = [this] { return Fall(); }},
                      {.clip = "jump_ed", .begin = [this] { Land(); }}},
            .kind = ActionKind::Firm};
  // The beam leaves in the middle step, which ends when it no longer flies; the test of ClipTime
  // keeps that step from ending at its very start, before the beam is out. runUp is held from the
  // first step to the end of the middle one.
  Flow laser{.steps = {{.clip = "atk_beam_large_st",
                        .hits = {{Laser}},
                        .begin = [this] { runUp = Shine("EN1309_LargeBeamRunUp", 0.75f); }},
                       {.clip = "atk_beam_large_lp",
                        .isHarmless = true,
                        .fires = {&beam},
                        .until = Never,
                        .each = [this] { return !beam.IsFlying() && ClipTime() > 0.1f; },
                        .end = [this] { runUp = nullptr; }},
                       {.clip = "atk_beam_large_ed"}},
             .kind = ActionKind::Firm};

 public:
  Enemy1309() : EnemyScript(1309) {
    walksOnAfterFreeze = true;
    ways = {{}, {&walkL}, {&walkR}, {&walkB}, {&turn}, {&turn}};
    appearance = {"idle"};
    dead = {"death_a"};
    death = {"Dead_Mecha", -0.75f, 1.5f};
    knockBack = "dmg_add";
    withstandsJolts = true;
    disappearState.settingFrame = 46;
    restsAfterAttack = false;
    isNeverStunned = true;

    At("mov_f_a", 0.01f, "mecha_a1_move", true);
    At("mov_b", 0.01f, "mecha_a1_move", true);
    At("mov_l", 0.01f, "mecha_a1_step", true);
    At("mov_r", 0.01f, "mecha_a1_step", true);
    At("atk_binnta_l", 0, "mecha_a1_attack");
    At("atk_binnta_r", 0, "mecha_a1_attack");
    Hits("atk_binnta_l", 0.4f, 0.6f);
    Hits("atk_binnta_r", 0.4f, 0.6f);
    At("jump_st", 0, "mecha_a1_jump_st");
    At("jump_ed", 0, "mecha_a1_jump_end");
    At("death_a", 0, "mecha_a1_death");
    At("dmg_add", 0, [this] { PutOffThinking(60); });
    At("atk_beam_large_st", 0, "mecha_a1_bigbeam_st");
    At("atk_beam_large_lp", 0, "mecha_a1_bigbeam");
  }

  void SetUp() override {
    individualSetting.DisableHoldDamageAction = individualSetting.DisableAbnormalDamageAction = true;
    if (Form == 1) Wear({.name = "EN1309_DarknessMist_Spine03", .node = "spine03", .offset = {0.85f, 0, 0}});
  }

  void Appear() override {
    EnemyScript::Appear();
    Play("mecha_a1_appear");
    // A shorter delay from the parameters is raised to 3: 1 becomes 3, 5 stays 5.
    DelayThinking(std::max(actionParameter.AIStartDelayTime, 3.0f));
  }
  void OnLeave() override { runUp = nullptr; }
  void OnDead() override { Clean(beam); }

  Flow* ChooseAttack(int row) override {
    if (row == Laser) return &laser;
    if (row == Leap) return &jump;
    const float angle = TargetAngle();
    return row != Slap || std::abs(angle) > 90 ? nullptr : angle < 0 ? &slapL : &slapR;
  }

  void Think(Guideline guideline) override {
    const float side = std::abs(TargetAngle());
    if (guideline == eApproach) return void(Go(side > 60 && side <= 120 ? turn : walkF));
    EnemyScript::Think(guideline);
  }

 private:
  // Out of its body, so far along its spine.
  Running Shine(std::string_view effect, float along, SceneObject* end = nullptr) const {
    SceneObject* spine = Node("spine01");
    if (!spine) spine = object;
    // The inverse rotation turns world up into the spine's own space, so the first half unit
    // points up however the body leans; along then follows the spine.
    const EffectForm form{.offset = spine->Rotation().Inverse() * (Up * 0.5f) + Up * along};
    return end ? EffectInstance::Hold(effect, spine, end, form) : EffectInstance::Hold(effect, spine, form);
  }
  void TurnOn() {
    Turn(ToTarget());
    if (std::abs(TargetAngle()) <= 8) Neutral();
  }

  // It comes down just before the player.
  void TakeOff() {
    // Spread over 20 frames: from 12.5 away it covers 0.5 a frame, 10 in all, and comes down 2.5
    // short of him. From nearer than 2.5 the factor is negative and it leaps back.
    leap = ToTarget() * ((TargetDistance() - 2.5f) / 20);
    rising = 20;
    hasStruck = false;
  }
  bool Rise() {
    // Climbs 0.5 a frame, so 20 frames lift it by 10; Fall comes straight down at the same speed.
    MoveBy((leap + Up * 0.5f) * DeltaFrame);
    return (rising -= DeltaFrame) <= 0;
  }
  bool Fall() {
    MoveBy(Up * (-0.5f * DeltaFrame));
    // The last stretch below 2 takes several frames, so hasStruck limits NewAttack to the first of
    // them. TakeOff clears it for the next leap.
    if (object->Position().y <= 2 && Once(hasStruck)) NewAttack();
    return object->Position().y <= 0;
  }
};
using Enemy1309_01 = Enemy1309;

}  // namespace

ENEMY(Enemy1309)
ENEMY(Enemy1309_01)
