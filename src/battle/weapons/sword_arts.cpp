/*
 * Defines five photon arts for the sword and ties them to their ids at the end. In each, Run is a
 * coroutine that checks for named events or an open hit window once a step and strikes
 * accordingly, while OnEvent, where there is one, draws effects and plays sounds apart from the
 * blows. Three of them take their fans and numbers from the regulation database in OnTune and keep
 * the defaults if there is no row.
 */
#include <algorithm>

#include "battle/actor/player_act_battle.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using BattleUtility::eDamageType;
using BattleUtility::eHitmarkType;
namespace Database = Contents::Regulation::Database;

// Throws the enemies up and jumps after them.
struct RisingSlash : PhotonArt {
  RisingSlash() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    const auto& body = actor->entityAdapter;
    if (event == "Eff_SwordPA01Jump") Draw(EffectInstance::Request("Sword_PA01_Jump", body.Transform().Position()));
    if (event == "Eff_SwordPA01Slash")
      Draw(EffectInstance::Request("Sword_PA01_Slash", body.Node(Node::Hip) + Up * 2.2f,
                                   EffectForm{.degrees = {0, 0, 20}}, body.Transform().Rotation()));
  }

  Sequence Run() override {
    // Loops without an end of its own, so it answers as many triggers as come until the owner
    // drops the coroutine.
    for (bool isFirst = true;; co_await NextStep) {
      if (Take("BootTriggerEvent")) {
        // The first blow has its own id and throws the enemies up with 0.2; the later ones add
        // just 0.035.
        Hit(isFirst ? ID::Sword_PA1UpA : ID::Sword_PA1A, Fan{5, WeaponParam::Everywhere, 180},
            {.type = eDamageType::eBlowUp, .impulse = Up * (isFirst ? 0.2f : 0.035f), .knockBack = 0.4f});
        isFirst = false;
      }
      if (Take("Jump")) Jump(6.5f);
    }
  }
};

// Spins twice and comes down with a shock.
struct SpinAndShock : PhotonArt {
  SpinAndShock() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    SceneObject& body = actor->entityAdapter.Transform();
    if (event == "Eff_SwordPA02RotateActive") spin = EffectInstance::Hold("Sword_PA02_Rotate", &body);
    if (event == "Eff_SwordPA02RotateDeactivate") spin = nullptr;
    // From here on only the impact is left, so a new event has to be handled above this line.
    if (event != "Eff_SwordPA02Impact") return;
    actor->PlayOnce("05_item_sword_pa2_shock");
    Draw(EffectInstance::Request("Sword_PA02_Impact", Ahead(2)));
  }

  Sequence Run() override {
    for (int spins = 0;; co_await NextStep) {
      if (Take("Jump")) Jump(3);
      // Skipping still waits for the next step, because the wait stands in the head of the loop.
      // Moved into the body, it would be passed over and the loop would spin forever.
      if (!Take("BootTriggerEvent")) continue;
      const auto& body = actor->entityAdapter;
      // Compares before it counts: triggers one and two find 0 and 1 and strike with the fan, the
      // third finds 2 and brings the shock. Its centre lies 2 ahead, as does the impact drawn in
      // OnEvent, so change both together.
      if (spins++ == 2)
        Hit(ID::Sword_PA2LA, body.Transform().Position() + body.Forward() * 2, 4.5f,
            {.type = eDamageType::eBlowUp, .impulse = Up * 0.1f});
      else
        Hit(ID::Sword_PA2A, Fan{body.GetAttackRange(), WeaponParam::Everywhere, 90});
    }
  }

  Running spin;
};

// Four slashes all around and a last one that reaches further.
struct RoundSlash : PhotonArt {
  Fan slash{9, 4.5f, 140}, finish{11, 5.5f, 70};
  float knockBack = 0.5f;

  RoundSlash() { holdsCP = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Sword05(id);
    if (!row) return;
    slash = FAN(row, _PA5);
    finish = FAN(row, _PA5Finish);
    knockBack = row->KnockBackRate;
  }

  Sequence Run() override {
    co_await Cue("Start");
    OneShot("Sword_PA05_Blade", Node::RWeapon);
    for (; !Take("End"); co_await NextStep) {
      if (!IsHitWindowOpen()) continue;
      // Moments up to 2 use the slash fan, later ones the finish fan. The id changes only at 5, so
      // 3 and 4 strike with the finish fan under the id of the slashes.
      const int moment = HitMoment();
      Hit(moment == 5 ? ID::Sword_PA5FinishA : ID::Sword_PA5LA, moment <= 2 ? slash : finish,
          {.knockBack = knockBack, .wait = 0});
    }
  }
};

// Dashes to the target and strikes it twice.
struct ChargedDash : PhotonArt {
  float speed = 40, distance = 25, knockBack = 0.5f;
  Fan dash{1, 7, 75}, blow{5, 6, 120}, slash{7, 6, 120};

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Sword09(id);
    if (!row) return;
    speed = row->DashSpeed;
    distance = row->MaximumDashDistance;
    knockBack = row->KnockBackRate;
    dash = FAN(row, _PA9Dash);
    blow = FAN(row, _PA9H);
    slash = FAN(row, _PA9HBO);
  }

  void OnEvent(std::string_view event, int) override {
    SceneObject* spine = actor->entityAdapter.nodes.Nodes[Node::Spine];
    const EffectOption upright{.DisableAttachRotation = true};
    if (event == "Start") charge = Loop("Sword_PA09_Charge_Loop", spine, {}, upright);
    if (event == "ChargeFinish") ready = Loop("Sword_PA09_Charge_End", spine, {}, upright);
    // Clears all three handles, as an effect may still be held from the charge or from the dash.
    if (event == "AttackStart") charge = ready = dashing = nullptr;
    if (BattleCommonSE* sounds = GameSystem::battleCommonSE) {
      const Vec3 here = actor->entityAdapter.Transform().Position();
      if (event == "ChargeStart") sounds->NoteOnPlayerCharge(here);
      if (event == "ChargeFinish") {
        sounds->NoteOffPlayerCharge();
        sounds->NoteOnPlayerChargeUp2(here);
      }
    }
  }

  void OnEnd() override {
    // Turns the charging sound off here too, so that it doesn't go on if the art is broken off
    // before ChargeFinish.
    if (BattleCommonSE* sounds = GameSystem::battleCommonSE) sounds->NoteOffPlayerCharge();
  }

  Sequence Run() override {
    co_await Cue("DashStart");
    LetRunOut(charge);
    LetRunOut(ready);
    dashing = Loop("Sword_PA09_Dash", &Body(), {0, actor->entityAdapter.Node(Node::Spine).y, 1.2f});
    Section(1, true);
    // The dash stops when somebody is in the dash fan, when Approach gives up or when the distance
    // is used up. The fan is asked first, so with an enemy already in reach the character doesn't
    // move. By default a step is 40 / 50 = 0.8, which makes 25 last about 32 steps.
    for (float left = distance; !IsAnyoneIn(dash) && Approach(left, speed / 50) && left > 0;) co_await NextStep;
    Section(2);
    for (; !Take("End"); co_await NextStep) {
      if (!IsHitWindowOpen()) continue;
      if (HitMoment() == 1) Hit(ID::Sword_PA9H, blow, {.knockBack = knockBack, .wait = 0});
      if (HitMoment() == 2) Hit(ID::Sword_PA9HBO, slash, {.knockBack = knockBack, .wait = 0});
    }
  }

  Running charge, ready, dashing;
};

// Stands guard with slashes. Whoever hits the character meanwhile makes them reach further.
struct CounterStance : PhotonArt {
  // The reach of the slashes, the trail effects and the guard all hang on isHit, which Watch sets
  // once and nothing here sets back.
  Fan slash{5, 6, 90};
  float reach = 3, finishReach = 6, knockBack = 0.5f;
  int cut = 50, cutOnceHit = 25;  // percent of the damage that comes through, and what a hit takes off it
  bool isHit = false;
  struct Line {
    float height;
    Vec3 degrees;
  };
  static constexpr Line lines[]{{1, {0, 0, -160}}, {1, {0, 0, 10}},  {1.5f, {0, 0, 95}},
                                {1, {-5, 0, 175}}, {2, {0, 0, -30}}, {2, {20, 0, -160}}};

  CounterStance() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Sword11(id);
    if (!row) return;
    slash = FAN(row, _Attack);
    reach = row->AttackRangeUp;
    finishReach = row->FinishAttackRangeUp;
    knockBack = row->KnockBackRate;
    cut = row->DamageCutRatio;
    cutOnceHit = row->DamageCutRatioHit;
  }

  void OnEvent(std::string_view event, int number) override {
    if (event == "ChargeEnd") OneShot("Sword_PA11_ChargeEnd", Node::Spine);
    // The number from the event is an index into lines, so anything outside 0 to 5 is dropped
    // before it is used.
    if (event != "SwordLine" || number < 0 || number >= std::ssize(lines)) return;
    OneShot(!isHit        ? "Sword_PA11_R_Locus01"
            : number <= 3 ? "Sword_PA11_R_Locus01_Extend"
                          : "Sword_PA11_R_Locus03",
            Up * lines[number].height, lines[number].degrees, {.Speed = 1.2f});
    OneShot("Sword_PA11_Light", {}, {}, {.Speed = 1.2f});
    actor->PlayOnce(isHit ? "05_item_sword_pa11_done_-3dB" : "05_item_sword_pa11_done");
  }

  // The first hit it takes.
  void Watch() {
    // The exchange comes last on purpose: the flag is only used up if the guard is enabled and no
    // hit has counted yet.
    if (!actor->config.EnableGuardMagnification || isHit || !std::exchange(actor->actionParameter.IsStruck, false))
      return;
    isHit = true;
    // Replaces the guard set at the start. By default 50 - 25 leaves 25 percent of the damage.
    Guard(cut - cutOnceHit);
    OneShot("Sword_PA11_Counter02", {}, {}, {.Speed = 1.2f});
    actor->PlayOnce("05_item_sword_pa11");
  }

  Sequence Run() override {
    actor->battleParameter.m_IsEnableHyperArmor = true;
    // Forgets a hit from before the art, which Watch would otherwise take for a counter. One that
    // lands while waiting for Start does count, at the first Watch.
    actor->actionParameter.IsStruck = false;
    co_await Cue("Start");
    Guard(cut);
    for (; !Take("End"); co_await NextStep) {
      // Comes before the blow, so that a hit taken in this step already lengthens the slash of
      // this step.
      Watch();
      if (!IsHitWindowOpen()) continue;
      const bool isLast = HitMoment() >= 4;
      // A copy, because the window can stay open for several steps and the added reach would pile
      // up in the member. By default the radius grows from 5 to 8, and to 11 for moment 4 and
      // later.
      Fan fan = slash;
      if (isHit) fan.radius += isLast ? finishReach : reach;
      Hit(isLast ? ID::Sword_PA11FinishLA : ID::Sword_PA11A, fan, {.knockBack = knockBack, .wait = 0});
    }
  }
};

}  // namespace

PHOTON_ART(PA_Sword1, RisingSlash)
PHOTON_ART(PA_Sword2, SpinAndShock)
PHOTON_ART(PA_Sword3, RoundSlash)
PHOTON_ART(PA_Sword4, ChargedDash)
PHOTON_ART(PA_Sword5, CounterStance)
