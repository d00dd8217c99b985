/*
 * Runs an enemy with a single attack, a beam whose far end is a moving shell. The attack flow
 * opens with a clip that aims, then loops while Shine charges up, fires the shell and waits for it
 * to be gone, and closes with an ending clip. The shell picks its path when it is fired, from the
 * range and side of the player, and steers itself until it calls Lose. Between attacks, Think
 * turns guideline and range into walking, backing off or turning.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A slow walker with a beam out of its eye: straight ahead along the ground, or all around it when the player is near.
// Nothing holds or throws it, and it is weak from behind.
class Enemy0106 : public EnemyScript {
  static constexpr float Charging = 1.5f;  // seconds

  // Where the beam ends.
  struct Beam : Shell {
    using Shell::Shell;
    enum { Straight, Down, Rotate } way = Straight;
    float frames = 0, side = 1;

    void OnFired() override {
      auto& enemy = *static_cast<Enemy0106*>(owner);
      const float size = enemy.m_fBaseScale;
      way = enemy.m_AIBase.GetRange() == eNear ? Down : Straight;
      side = enemy.TargetAngle() < 0 ? -1 : 1;
      // The same shell is fired for each attack, so path, side and clock are set afresh here.
      frames = 0;
      shape = Area{size, 1};
      object->Position(enemy.Eye());
      Loop(EffectInstance::Hold("EN0106_Laser", enemy.object, object, {.size = size, .offset = enemy.ToEye()}));
    }
    void OnMove() override {
      auto& enemy = *static_cast<Enemy0106*>(owner);
      const float size = enemy.m_fBaseScale, step = 0.5f * enemy.DeltaFrame;
      Vec3 here = object->Position();
      frames += enemy.DeltaFrame;
      if (way == Straight) {  // down, along the ground and up again
        here = here + enemy.Ahead() * step;
        // Goes down at 45 degrees for up to 45 frames, then climbs at half that speed. At scale 1
        // with the eye 7 above the ground, it lands after 14 frames, slides on until frame 45, and
        // is lost at height 5.5, some 22 frames later.
        here.y = frames <= 45 ? std::max(here.y - step, 0.0f) : here.y + step / 2;
        object->Position(here);
        if (frames > 45 && here.y >= enemy.ToEye().y - 1.5f * size) Lose();
      } else if (way == Down) {
        here = here + Normalize(enemy.Around(126 * side) - enemy.Eye()) * step;
        if (here.y <= 0) {
          here.y = 0;
          // The clock restarts, so the circle begins at 126 degrees, the very point the beam was
          // heading for, and the beam does not jump.
          way = Rotate;
          frames = 0;
        }
        object->Position(here);
      } else {
        // At 3.6 degrees a frame it takes 70 frames from 126 to -126 degrees, passing the front
        // after 35. The side mirrors this, so the circle starts on the side where the player was.
        const float turned = frames * 3.6f;
        object->Position(enemy.Around((126 - turned) * side));
        if (turned >= 252) Lose();
      }
    }
  };

  Beam beam{this, 0};
  float charged = 0;
  Running charge;

  Move walkF{"mov_f", [this] {
               Turn(ToTarget());
               Advance(Ahead(), 0.5f);
             }};
  Move walkB{"mov_b", [this] {
               Turn(ToTarget());
               Advance(-Ahead());
             }};
  Move turnL{"turn_l"}, turnR{"turn_r"};
  Move adjust{"mov_f", [this] {
                m_SEBase.Play("walk");  // also if it has walked before, in the same clip
                Turn(ToTarget());
                if (std::abs(TargetAngle()) < 5) Neutral();
              }};
  Flow eyeBeam{.steps = {{.clip = "atk_beam_st", .isHarmless = true, .each = [this] { Aim(); }},
                         {.clip = "atk_beam_lp",
                          .isHarmless = true,
                          .until = Never,
                          .begin = [this] { Charge(); },
                          .each = [this] { return Shine(); },
                          .end = [this] { GoOut(); }},
                         {.clip = "atk_beam_ed", .isHarmless = true, .isPushed = true}},
               .kind = ActionKind::Attack};

 public:
  Enemy0106() : EnemyScript(106) {
    walksOnAfterFreeze = true;
    appearance = {"idle"};
    dead = {"dead_a"};
    death = {"Dead_Darker", 2, 3.5f};
    knockBack = "dmg_f";
    stun = {"shock_lp"};
    down = {"dmg_down_f_st", "dmg_down_f_lp", "dmg_down_f_ed"};
    beam.life = 10;
    beam.endsWithOwner = true;

    for (auto walk : {"mov_f", "mov_b", "turn_l", "turn_r"}) GoesOn(walk, "walk");
    At("atk_beam_ed", 0, "eyebeam_ed");
    At("shock_lp", 0, "piyori");
    At("dmg_f", 0, "damage");
    At("dmg_down_f_st", 13 / 15.0f, "down");
    At("dead_a", 0, "dead");
  }

  void OnLeave() override {
    // The other beam sounds, eyebeam_op and eyebeam, are stopped by GoOut.
    for (auto sound : {"walk", "eyebeam_ed"}) m_SEBase.Stop(sound);
  }

  Flow* ChooseAttack(int) override { return &eyeBeam; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
      case eRandom: {
        const auto range = m_AIBase.GetRange();
        // The casts to void give the branches the same type as Face, which the conditional needs.
        return range == eLong ? void(Go(walkF)) : range == eNear ? void(Go(walkB)) : Face();
      }
      case eAvoidL:
      case eAvoidR:
      case eTurn: return Face();
      case eBack: Go(walkB); break;
      default: Neutral();
    }
  }

  int64_t SpecificChangeDamage(BattleUtility::DamageResult&, const BattleUtility::AttackerParam&,
                               const BattleUtility::Directivity&, int64_t damage) override {
    // Multiplies before dividing, to lose less to integer division: 101 becomes 151.
    return std::abs(TargetAngle()) > 120 ? damage * 3 / 2 : damage;
  }

 private:
  // A body that nobody has drawn is much smaller.
  Vec3 ToEye() const {
    // Gives the offset in the enemy's own frame; Eye rotates it into the world. Without a head
    // node to measure, a fixed offset scaled by size stands in.
    const SceneObject* head = m_AnimBase.IsDrawn() ? nullptr : Node("head");
    return head ? FromHere(*head) : Vec3{0, 7, 2} * m_fBaseScale;
  }
  Vec3 Eye() const { return object->Position() + object->Rotation() * ToEye(); }
  Vec3 Around(float degrees) const {
    return object->Position() + Ground::Turned(Ahead(), degrees) * (4 * m_fBaseScale);
  }
  void Face() {
    const float angle = TargetAngle();
    Go(std::abs(angle) <= 60 ? adjust : angle < 0 ? turnL : turnR);
  }
  void Aim() {
    // A near player is not followed, since the near path sweeps round the body anyway.
    if (m_AIBase.GetRange() != eNear) Turn(ToTarget());
  }

  void Charge() {
    charged = 0;
    charge = EffectInstance::Hold("EN0106_LaserCharge", object, {.size = m_fBaseScale, .offset = ToEye()});
    m_SEBase.Play("eyebeam_op");
  }
  bool Shine() {
    // Once charged, later frames end here, so the beam is fired once per loop, on the frame that
    // crosses 1.5 seconds. The loop then lasts as long as the shell flies.
    if (charged >= Charging) return !beam.IsFlying();
    if (ClipTime() < 0.5f) Aim();
    if ((charged += DeltaSecond) < Charging) return false;
    Fire(beam);
    m_SEBase.Stop("eyebeam_op");
    m_SEBase.Play("eyebeam");
    return false;
  }
  void GoOut() {
    charge = nullptr;
    m_SEBase.Stop("eyebeam_op");
    m_SEBase.Stop("eyebeam");
  }
};

}  // namespace

ENEMY(Enemy0106)
