/*
 * Sets up three fighters on one base that holds their shared walks, the swipe, the clip names and
 * the timed sounds. ChooseAttack turns a row number into a Flow, a chain of steps that each play a
 * clip. The first fighter also weighs incoming damage by its direction and the moment of his clip,
 * and the second owns the shell that his gun flow fires. The healer sets its AI type every frame
 * from the HP of its race and answers guidelines itself in Think, where the other two fill the
 * ways table.
 */
#include "enemies/enemy_script.hpp"
#include "enemies/target_collection.hpp"

namespace {

// Dragons that walk upright: one with a sword and a shield, one with a gun, and one that heals the others.
class Soldier : public EnemyScript {
 protected:
  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, turn{"idle", [this] { Turn(ToTarget()); }};
  Move stepB{"step_b", [this] { Turn(ToTarget()); }}, stepL{"step_l"}, stepR{"step_r"};
  Flow swipe{{{.clip = "atk_right_BC", .hits = {{}}, .blows = {{}}, .isPushed = true}}};

  explicit Soldier(uint32_t number) : EnemyScript(number) {
    walksOnAfterFreeze = true;
    thinkFrames = 30;
    appearance = {"find"};
    dead = {"dead_a"};
    death = {"Dead_Dragon", 0.75f};
    knockBack = "dmg_f";
    stun = {"shock_lp"};
    hold = {"dmg_hold_lp"};
    down = {"dmg_down_b_st", "dmg_down_b_lp", "dmg_down_b_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};

    // The moments run from 0 to 1, here about 0.51. Without the .0f the division would be a
    // whole-number one and give 0, the very start of the clip.
    At("atk_right_BC", 18 / 35.0f, "right");
    At("dmg_f", 0, "damage");
    At("dmg_down_b_st", 0, "damage");
    At("dmg_down_b_st", 0.65f, "down");
    At("dmg_blow_h_rise", 0, "damage");
    At("dmg_blow_h_ed", 0, "down");
    At("dmg_blow_b_ed", 11 / 18.0f, "down");
    At("dead_a", 0, "dmg_death");
    At("dead_a", 0.725f, "down");
  }
};

// His shield stops what comes from the front, except for techniques.
class Enemy1503 : public Soldier {
  // Held from 0.94 of atk_shield_st to the end of atk_shield_lp. OnLeave clears it too, for a bash
  // that never gets to that end.
  Running trail;

  Move circleL{"mov_f_l", [this] { Circle(true); }}, circleR{"mov_f_r", [this] { Circle(false); }}, look{"find_2"};
  // Only the first step aims, so the rush is not steered after the player any more.
  Flow bash{{{.clip = "atk_shield_st", .hits = {{1}}, .begin = [this] { FacePlayer(); }, .each = Aiming()},
             {.clip = "atk_shield_lp",
              .surge = {3},
              .isHarmless = true,
              .begin = [this] { Play("mov"); },
              .end = [this] { trail = nullptr; }},
             {.clip = "atk_shield_ed", .blows = {{0.05f, 0.4f}}, .begin = [this] { Play("mov"); }, .isPushed = true}}};
  Flow thrust{{{.clip = "atk_sword_st", .hits = {{2}}, .begin = [this] { FacePlayer(); }, .each = Aiming()},
               {.clip = "atk_sword_lp", .surge = {3}, .isHarmless = true, .begin = [this] { Play("mov"); }},
               {.clip = "atk_sword_ed",
                .blows = {{0.05f, 0.4f}},
                .begin =
                    [this] {
                      Play("encounter2");
                      Play("sword_2");
                    },
                .isPushed = true}}};

 public:
  Enemy1503() : Soldier(1503) {
    ways = {{&walk}, {&circleL}, {&circleR}, {&stepB}, {&walk}, {&walk}, {&look}};
    // swipe belongs to this object, so the other soldiers keep their clip. The base ties its sound
    // to atk_right_BC by name, hence the new entry below.
    swipe.steps[0].clip = "atk_right_A";
    At("atk_right_A", 18 / 35.0f, "right");
    for (auto way : {"mov_f", "mov_f_l", "mov_f_r"}) At(way, 1, "mov", true);
    At("atk_shield_st", 5 / 17.0f, "shield");
    At("atk_sword_st", 5 / 11.0f, "sword_1");
    At("atk_shield_st", 0.94f, [this] { trail = Surround("EN1103_Tackle", {.size = 1.25f, .offset = {0, 1, 1.25f}}); });
  }

  void OnLeave() override { trail = nullptr; }
  Flow* ChooseAttack(int row) override { return row == 0 ? &swipe : row == 1 ? &bash : row == 2 ? &thrust : nullptr; }

  // Techniques and uncovered blows keep their full damage; the rest become a guard with 0. Height
  // is dropped first, so only the direction along the ground counts.
  int64_t SpecificChangeDamage(BattleUtility::DamageResult& result, const BattleUtility::AttackerParam& attacker,
                               const BattleUtility::Directivity& from, int64_t damage) override {
    if (attacker.m_AttackType == BattleUtility::eTech || !IsCovered(Normalize(Ground::Flat(from.dir)))) return damage;
    result.m_DmgResultType = BattleUtility::eDamageResultType::eGuard;
    return 0;
  }
  void SetGuardEffect() override {
    EffectInstance::Request("NormalGuardmark", GetTargetCursorTransform()->Position() - Ahead() * (0.5f * m_fBaseScale),
                            0, object->Rotation());
  }

 private:
  // The way is where the blow is heading, not where it comes from: one from straight ahead gives
  // -1 against Ahead(), one from behind gives 1.
  bool IsCovered(Vec3 way) const {
    // An entry without times covers its whole clip. In a bash the cover lasts from 7 / 17 of the
    // start, about 0.41, through the loop to 4 / 15 of the end, about 0.27. Apart from idle, a
    // clip not listed leaves him open.
    static constexpr struct {
      std::string_view clip;
      float from = 0, to = Never;
    } guards[]{{"mov_f_l"},
               {"mov_f_r"},
               {"atk_right_A", 0, 5 / 14.0f},
               {"atk_shield_st", 7 / 17.0f},
               {"atk_shield_lp"},
               {"atk_shield_ed", 0, 4 / 15.0f}};
    // In between he holds the shield to his right.
    if (m_AnimBase.GetClip() == "idle") return Dot(way, Ground::Turned(Ahead(), 45)) < -0.5f;
    return Dot(way, Ahead()) < 0 && std::any_of(std::begin(guards), std::end(guards), [this](auto& guard) {
             return guard.clip == m_AnimBase.GetClip() && ClipTime() >= guard.from && ClipTime() <= guard.to;
           });
  }
};

class Enemy1504 : public Soldier {
  struct Shot : Shell {
    explicit Shot(EnemyScript* owner) : Shell(owner, 0) {
      // Range divided by speed, about 1.48. The 0.27 is also the step in OnMove, so changing just
      // one of them changes how far the shot flies.
      life = 20 / (0.27f * 50);
      shape = Area{1};
      row = 1;
    }
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      const float size = owner->m_fBaseScale;
      object->Rotation(rotation);
      // The forward part does not grow with the owner: size 2 gives {-0.7, 2.2, 1}.
      object->Position(owner->object->Position() + rotation * Vec3{-0.35f * size, 1.1f * size, 1});
      Loop(EffectInstance::Hold("EN1505_GunBullet", object, 0.5f * size));
      EffectInstance::Request("MuzzleFlash", object->Position(),
                              {.size = 0.6f * size, .length = 2 * size, .color = Color{0, 1, 1}}, rotation);
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (0.27f * owner->DeltaFrame));
    }
  };

  Shot shot{this};
  Move look{"find"};
  Flow gun{{{.clip = "atk_gun_st", .hits = {{1}}, .each = Aiming()},
            {.clip = "atk_gun_lp", .isHarmless = true, .fires = {&shot}, .begin = [this] { Play("gun_2"); }},
            {.clip = "atk_gun_ed", .isPushed = true}}};

 public:
  Enemy1504() : Soldier(1504) {
    ways = {{&walk}, {&stepL}, {&stepR}, {&stepB}, {&turn}, {&turn}, {&look}};
    m_AIBase.m_eType = EnemyAI::eType::eShooter;
    At("mov_f", 0.5f, "mov", true);
    At("atk_gun_st", 0.125f, "gun_1");
    for (auto step : {"step_l", "step_r", "step_b"}) At(step, 0, "mov");
  }
  void OnLeave() override { Clean(shot); }
  Flow* ChooseAttack(int row) override { return row == 0 ? &swipe : row == 1 ? &gun : nullptr; }
};

// Fights until one of its race has lost half its HP. Then it goes to the weakest and heals all around.
class Enemy1505 : public Soldier {
  static constexpr float Reach = 3;  // times its size
  float left = 0;                    // frames
  float humming = 0;                 // seconds

  Move search{"losesight"}, goTo{"mov_f", [this] { GoToLocation(); }, false};
  // Both circles play the forward walk, so the body has to turn along its path instead of facing
  // the player.
  Move circleL{"mov_f",
               [this] {
                 Circle(true, 90);
                 Turn(Aside(true));
               }},
      circleR{"mov_f", [this] {
                Circle(false, 90);
                Turn(Aside(false));
              }};
  // The walk and the healing loop have no time limit and end when their each returns true. Without
  // an ally, first skips the walk and the healing starts on the spot. HealAll belongs in begin
  // because it fills left before each counts it down: 30 calls at a DeltaFrame of 1.
  Flow heal{.steps = {{.clip = "mov_f", .until = Never, .each = [this] { return GoToWeakest(); }, .isPushed = false},
                      {.clip = "atk_recovery_st", .isPushed = false, .endsFrozen = true},
                      {.clip = "atk_recovery_lp",
                       .isHarmless = true,
                       .until = Never,
                       .begin = [this] { HealAll(); },
                       .each = [this] { return (left -= DeltaFrame) <= 0; },
                       .isPushed = false,
                       .endsFrozen = true},
                      {.clip = "atk_recovery_ed",
                       .after = [this] { m_AIBase.SetAttackWait(120, 0.25f); },
                       .isPushed = true,
                       .endsFrozen = true}},
            .first = [this] { return Weakest() ? 0 : 1; }};

 public:
  Enemy1505() : Soldier(1505) {
    appearance = {"idle"};
    At("mov_f", 1, "mov", true);
    At("atk_recovery_st", 1 / 3.0f, "recovery_1");
  }
  Flow* ChooseAttack(int) override { return &swipe; }

  // Sets the type anew each time, so the healer turns fighter again once nobody visited is at half
  // HP or below, or while it rests.
  void EachFrame() override {
    bool isNeeded = false;
    EachOfRace([&](EnemyAct& one) { isNeeded |= one.GetHPRate() <= 0.5f; });
    m_AIBase.m_eType = isNeeded && !m_AIBase.IsResting() ? EnemyAI::eType::eHealer : EnemyAI::eType::eFighter;
  }
  void ActLate() override {
    Soldier::ActLate();
    // Stops the sound once, as the first test fails from then on. Counting here rather than in a
    // step of heal makes it independent of how that flow ends.
    if (humming > 0 && (humming -= DeltaSecond) <= 0) m_SEBase.Stop("recovery_2_lp");
  }
  void Think(Guideline guideline) override {
    const bool steps = Calc::GetFRandom() < 0.5f;
    switch (guideline) {
      case eApproach: Go(walk); break;
      case eAvoidL:
      case eAvoidR:
        if (steps) return void(Go(guideline == eAvoidL ? stepL : stepR));
        // The circle ignores which side was asked for; only the sidestep keeps to it.
        return GoAround(Calc::GetFRandom() < 0.5f ? circleR : circleL);
      case eBack: Go(stepB); break;
      case eTurn: Go(turn); break;
      case eHeal: return Go(heal);
      case eLocation: Go(goTo); break;
      case eRandom: Go(search); break;
      default: Neutral();
    }
  }

 private:
  // Leaves out those in stealth and those that are no EnemyAct. It does not leave out the caller,
  // so Weakest has to do that itself.
  template <class Visit>
  void EachOfRace(Visit visit) const {
    TargetCollection::Current().EachLiving([&](EnemyActBase& one) {
      auto* act = dynamic_cast<EnemyAct*>(&one);
      if (act && !one.IsStealth() && one.RaceName == RaceName) visit(*act);
    });
  }
  // Among equals the first one found stays. An ally at full HP counts as well, so null means that
  // there is no ally, not that nobody is hurt.
  EnemyAct* Weakest() const {
    EnemyAct* weakest = nullptr;
    EachOfRace([&](EnemyAct& one) {
      if (&one != this && (!weakest || one.GetHPRate() < weakest->GetHPRate())) weakest = &one;
    });
    return weakest;
  }
  // Looks for the weakest anew on each call, so the goal can change on the way. If no ally is left
  // it returns true, and heal moves on.
  bool GoToWeakest() {
    const EnemyAct* ally = Weakest();
    if (!ally) return true;
    // The second value keeps the goal within reach of wide bodies. At scale 1 and radii of 0.8 it
    // is 2.1 and wins over 1.8.
    const float reach = std::max(Reach * 0.6f * m_fBaseScale, GetDamageRadius() + ally->GetDamageRadius() + 0.5f);
    if (Ground::Distance(object->Position(), ally->object->Position()) <= reach) return true;
    Walk(Ground::Way(object->Position(), ally->object->Position()));
    return false;
  }
  void GoToLocation() {
    const float reach = 2 * GetDamageRadius();
    if (Ground::Distance(object->Position(), m_AIBase.location) <= reach || IsPlayerAhead(reach) || IsEnemyAhead(reach))
      return Neutral();
    Walk(Ground::Way(object->Position(), m_AIBase.location));
  }
  void HealAll() {
    left = 30;
    humming = 0.8f;
    EffectInstance::Request("EnemyHealing", GetTargetCursorTransform(), 4.5f * m_fBaseScale);
    Play("recovery_2_lp");
    EachOfRace([this](EnemyAct& one) {
      // Adding the other's radius measures to its edge: at scale 1 a radius of 0.8 allows a
      // distance of 3.8.
      if (Ground::Distance(object->Position(), one.object->Position()) <= one.GetDamageRadius() + Reach * m_fBaseScale)
        one.HealHP(0.2f);
    });
  }
};

}  // namespace

ENEMY(Enemy1503)
ENEMY(Enemy1504)
ENEMY(Enemy1505)
