/*
 * Runs four arts of the wired lance and the attacks they send off. An art's Run waits for cues,
 * while Fire and OnEvent answer what comes in between; OnTune takes numbers from the regulation
 * database, and where a row is missing the struct's defaults stand. The two catching arts share
 * one state, the hold on the actor's weapon, which has to be emptied along with the actor's own
 * record of it. Bursts and traps are launched as separate attacks and read their rows in Begin.
 */
#include "base/change.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using BattleUtility::eDamageType;
using BattleUtility::eHitmarkType;
using BattleUtility::HitForce;
namespace Database = Contents::Regulation::Database;

constexpr HitForce Slashes{.mark = eHitmarkType::eSlash, .wait = 0}, Blows{.mark = eHitmarkType::eStrike, .wait = 0};
constexpr HitForce Keeps(eDamageType type, float wait) {
  return {.type = type, .mark = eHitmarkType::eSlash, .wait = wait};
}

// Its effect is requested when the burst begins and killed by the destructor, so it cannot outlive
// the burst.
struct Whirlwind : Burst {
  Whirlwind()
      : Burst({PhotonArt::ID::WLance_PA5SpinA,
               {.count = 3, .gap = 3, .life = 10},
               3,
               0,
               {.mark = eHitmarkType::eBullet, .wait = 0}}) {}
  void Begin() override { whirl = EffectInstance::Request("WiredLance_PA05_Rotate", place, radius); }
  ~Whirlwind() override { EffectInstance::Kill(whirl); }

  int whirl = -1;
};

// Arts that catch the target. Whatever they hold is free when they end.
struct Catching : PhotonArt {
  bool Holds() const { return actor->entityAdapter.weapon && actor->entityAdapter.weapon->held; }
  // Writes the whole hold anew, so a call without mayTurn sets that back to false. Without a
  // weapon nothing is held and the actor's flag stays as it was.
  void Hold(Vec3 place, Quat turn, bool mayTurn = false) {
    if (!actor->entityAdapter.weapon) return;
    actor->entityAdapter.weapon->held = {place, turn, mayTurn};
    actor->actionParameter.IsTargetEnemyHoldingNow = true;
  }
  // Empties the weapon's hold but does not touch IsTargetEnemyHoldingNow. Callers follow it with
  // ClearTargetHold or lower the flag themselves.
  void Release() {
    if (actor->entityAdapter.weapon) actor->entityAdapter.weapon->held.reset();
  }
  void OnEnd() override {
    Release();
    actor->ClearTargetHold();
  }
};

// Pulls the target in, spins it around and throws it away.
struct CatchAndSpin : Catching {
  CatchAndSpin() { canBeAvoided = false; }

  // Tries the catching hit and tells whether it took hold. With holding switched off in the config
  // the hit is skipped altogether, so it does no damage either.
  bool Catches(EnemyActBase& target) {
    NextHit();
    return actor->config.IsEnableHoldAbility &&
           HitOne(target, ID::WLance_PA5TriggerDamageA,
                  {.type = eDamageType::eHold, .mark = eHitmarkType::eStrike, .wait = 0})
               .m_bHold;
  }
  Sequence Run() override {
    co_await Cue("TargetHold_Start");
    const Fan reach{10 + actor->entityAdapter.GetRadius(), WeaponParam::Everywhere, 360};
    Running wire;  // it pulls him in
    if (Target() && reach.Reaches(Body(), *Target())) {
      if (Catches(*Target())) {
        Hold(Ahead(2), Target()->object->Rotation());
        wire = EffectInstance::Hold("WiredLance_Wire", actor->entityAdapter.nodes.Nodes[Node::RWeapon],
                                    Target()->GetTargetCursorTransform(), 0.025f);
      }
      Section(1);
    }
    // One pass a step until the closing cue. With nothing caught, continue still goes through the
    // co_await, so the art just waits for its time to end.
    for (bool isSpinning = false; !Take("TargetHold_End"); co_await NextStep) {
      if (!Holds()) continue;
      if (!isSpinning && Take("StartAreaAttack")) {
        isSpinning = true;
        wire = nullptr;
        actor->PlayOnce("05_item_wr_pa5_2");
      }
      // The new turn is built from the held one, so it adds up: 50 degrees after the first step,
      // 100 after the second, 400 after the eighth. Holds() above has made sure of weapon and
      // held.
      if (isSpinning) Hold(Ahead(6), actor->entityAdapter.weapon->held->turn * Quat::AngleAxis(50, Up));
    }
    if (Holds()) {
      Release();
      NextHit();
      // A throw that does no damage also clears the actor's hold; the flag below is lowered in
      // either case.
      if (Target() && HitOne(*Target(), ID::WLance_PA5A, Keeps(eDamageType::eNormal, 3)).m_Damage <= 0)
        actor->ClearTargetHold();
      actor->actionParameter.IsTargetEnemyHoldingNow = false;
    }
    // Reached with or without a catch, so the whirlwind comes even when the target was missed.
    const auto whirl = New<Whirlwind>();
    Launch(whirl, Ahead(6));
    whirl->isJustAttack = false;
  }
  void Fire(int) override {
    if (Holds() && Target()) HitOne(*Target(), ID::WLance_PA5SpinA, Keeps(eDamageType::eHoldAdd, 3));
  }
};

struct SlashesAround : PhotonArt {
  Fan around{4.5f, 3, 360};

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_WiredLance09(id);
    if (row) around = {row->CylinderRadius, row->CylinderHeight, 360, row->CylinderOffsetZ};
  }
  void OnEvent(std::string_view event, int number) override {
    if (event == "SE_WiredLance_PA09_Slash") actor->PlayOnce(number == 2 ? "05_item_wr_pa9_2" : "05_item_wr_pa9_1");
    leavesEffects |= event.starts_with("Finish");  // the last flashes
  }
  void Fire(int) override { Hit(ID::WLance_PA9A, around, Slashes); }
};

struct LandingBurst : Burst {
  LandingBurst() : Burst({PhotonArt::ID::WLance_PA10A, {5, 6.9f, 150, 6.9f}, 3, 6, Blows}) {}
  // The flash is shown before the place is moved, so it stays where the burst was launched, while
  // the row's offset shifts the burst itself along the caster's forward.
  void Begin() override {
    OneShot("WiredLance_PA10_Bullet", place);
    PlayOnce("05_item_wr_pa10_2");
    auto row = Database::GetInformation_PAIndividualSetting_WiredLance10(Setting());
    if (!row) return;
    radius = row->CylinderRadius;
    height = row->CylinderHeight;
    waves.gap = row->AttackDelayFrame;
    waves.life = row->AvailableFrame;
    place += caster->entityAdapter.Forward() * row->CylinderOffsetZ;
  }
};

// Comes down with a shock that reaches the target.
struct FarImpact : PhotonArt {
  float reach = 30;

  FarImpact() {
    canBeAvoided = false;
    leavesEffects = true;
  }

  void OnTune(int id) override {
    if (auto row = Database::GetInformation_PAIndividualSetting_WiredLance10(id)) reach = row->MaxDistance;
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "ImpactShake") Shake(1.4f, 13);
    if (event == "Shock")
      for (const auto hand : {Node::LWeapon, Node::RWeapon})
        OneShot("WiredLance_PA10_Shock", Ground::Flat(actor->entityAdapter.Node(hand)));
  }
  void Fire(int) override {
    if (!Once(hasBurst)) return;
    // With a reach of 30, a target 12 away gets the burst on the ground at its position. If it is
    // 30 away or more, or there is none, the burst falls 30 ahead.
    const bool isNear = Target() && actor->GetTargetEnemyDistance() < reach;
    Launch(New<LandingBurst>(), isNear ? Ground::Flat(Target()->object->Position()) : Ahead(reach));
  }

  bool hasBurst = false;
};

// Wires on the ground. Whoever touches them sets them off.
struct WireTrap : Attack {
  Box box{2, 6, 12};
  int strikes = 5, most = 2;
  float lasts = 50, wait = 0;  // frames, once it has sprung
  static constexpr float Gap = 17.5f;

  WireTrap() : Attack({.count = 0, .life = Endless}) {
    force = Blows;
    from.directivity = BattleUtility::eDirectivity::eTrap;
  }

  void Begin() override {
    if (auto row = Database::GetInformation_PAIndividualSetting_WiredLance06(Setting())) {
      box = {row->AttackBoxCollisionWidth, row->AttackBoxCollisionHeight, row->AttackBoxCollisionLength};
      strikes = row->MaxTrapHit;
      lasts = row->TrapAvailableTime * 50;
      most = row->MaxTrapBom;
    }
    // The smaller number counts: 2 in the row and 1 in the config make 1.
    caster->attacks.Limit(*this, std::min(most, caster->config.WiredLance_PA06_MaxTrap));
    // With this set the trap counts as sprung from the start, so its time runs before anyone has
    // touched it.
    hasSprung = caster->config.FixedFriendSlot;
    for (const float side : {-3.0f, 3.0f})
      wires[side > 0] =
          Loop("WiredLance_PA06_Trap", Ground::Flat(place) + turn * Forward * 11, turn * Quat::Euler({6, side, 0}));
  }
  // Once it has sprung it strikes at its own pace, whether somebody is inside or not.
  void Step(float frames) override {
    // Until somebody is hit, wait stays at or below zero and the trap tries to strike at each step
    // without using up strikes. Sprung at step 0, with the defaults and steps of one frame, it
    // strikes on steps 0, 18 and 36 and ends on step 49, as lasts runs out before the other two
    // strikes.
    wait -= frames;
    if (wait <= 0 && strikes > 0) {
      StrikeAll();
      if (hasSprung) {
        --strikes;
        wait = Gap;
      }
    }
    if (hasSprung && (lasts -= frames) <= 0) End();
  }
  bool Reaches(const EnemyActBase& enemy) const override { return box.Reaches(place, turn, enemy); }
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    hasSprung = true;
    Attack::Hit(enemy, number);
    struck = Loop("WiredLance_PA06_Hit", enemy.object->Position() + Up * 0.5f, enemy.object->Rotation());
    PlayOnce("05_item_tec_thunder_zonde_hit");
  }
  ID Kind(int) const override { return ID::WLance_PA6WireA; }

  bool hasSprung = false;
  std::array<Running, 2> wires;
  Running struck;  // on the last one
};

// Thunder runs through the wires into whom they have caught. When they miss they stay as a trap.
struct ThunderCatch : Catching {
  Box reach{2, 6, 12}, strike{2, 6, 12};
  float farthest = 12;
  int cut = 50;

  ThunderCatch() { startsWithTarget = leavesEffects = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_WiredLance06(id);
    if (!row) return;
    reach = {row->EnemyCatchBoxCollisionWidth, row->EnemyCatchBoxCollisionHeight, row->EnemyCatchBoxCollisionLength};
    strike = {row->AttackBoxCollisionWidth, row->AttackBoxCollisionHeight, row->AttackBoxCollisionLength};
    farthest = row->MaxDistance;
    cut = row->DamageCutRatio;
  }

  // True means that no trap is to be laid: the target is caught, or the catching hit has killed
  // it. With holding switched off the hit is a normal one, and a target that survives it gives
  // false, so the trap follows.
  bool Catches() {
    EnemyActBase* target = Target();
    const bool mayHold = actor->config.IsEnableHoldAbility;
    if (!target || actor->GetTargetEnemyDistance() > farthest || !reach.Reaches(Body(), *target)) return false;
    NextHit();
    const auto type = mayHold ? eDamageType::eHold : eDamageType::eNormal;
    const auto result =
        HitOne(*target, ID::WLance_PA6TriggerDamageA, {.type = type, .mark = eHitmarkType::eStrike, .wait = 0});
    if (!mayHold || target->IsDeadHP()) return target->IsDeadHP();
    lastStrike = StrikeNumber();
    isHeld = result.m_bHold;
    // The weapon gets its hold even if the hit did not take; mayTurn is then true, and
    // StrikeThrough fits its box to the distance.
    Hold(target->object->Position(), target->object->Rotation(), !isHeld);
    return true;
  }
  Sequence Run() override {
    co_await Cue("Start");
    Guard(cut);
    co_await Cue("TargetHold_Start");
    if (!Catches()) {
      Launch(New<WireTrap>(), Body().Position(), Body().Rotation());
      co_return;
    }
    if (!Holds()) co_return;
    Section(1);
    for (std::size_t i = 0; i < thunder.size(); ++i)
      thunder[i] = Span("WiredLance_PA06_Thunder", i == 0 ? Node::LWeapon : Node::RWeapon,
                        Target() ? Target()->GetTargetCursorTransform() : nullptr);
    co_await Cue("StartAreaAttack");
    // A death ends the art from here; OnEnd then does the releasing that the lines below do
    // otherwise.
    for (; !Take("TargetHold_End"); co_await NextStep)
      if (!StrikeThrough(HitMoment())) co_return;
    Release();
    actor->ClearTargetHold();
  }
  // False once the target has died of it.
  bool StrikeThrough(int moment) {
    EnemyActBase* target = Target();
    if (!Holds() || !target) return true;
    Box box = strike;
    // For a target merely reached, the box ends where it stands: 9 away makes it 9 long instead of
    // the default 12.
    if (!isHeld) box.length = Ground::Distance(Body().Position(), target->object->Position());
    Hit(ID::WLance_PA6WireA, box, Keeps(moment == 9 ? eDamageType::eBlowBack : eDamageType::eHoldAdd, 0));
    if (target->IsDeadHP()) {
      actor->ResetPlayerState();  // nobody is left in the wires
      return false;
    }
    // Run comes here step after step, but effect and sound are due once per strike, when the
    // attack number has changed.
    if (!ChangeTo(lastStrike, StrikeNumber())) return true;
    const SceneObject* mark = target->GetTargetCursorTransform();
    shock = Loop("WiredLance_PA06_Hit", mark->Position() + Up * 0.5f, mark->Rotation());
    actor->PlayOnce("05_item_tec_thunder_zonde_hit");
    return true;
  }
  uint32_t StrikeNumber() const {
    return actor->battleParameter.attackParameter.GetAtkID(BattleUtility::ePcAtkChrIdType::eAtk);
  }

  bool isHeld = false;  // or the wires just reach it
  uint32_t lastStrike = 0;
  std::array<Running, 2> thunder;
  Running shock;  // until the next one
};

}  // namespace

PHOTON_ART(PA_WiredLance, CatchAndSpin)
PHOTON_ART(PA_WiredLance2, SlashesAround)
PHOTON_ART(PA_WiredLance3, FarImpact)
PHOTON_ART(PA_WiredLance4, ThunderCatch)
