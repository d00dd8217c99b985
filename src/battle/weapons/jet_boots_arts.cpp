/*
 * Four photon arts fought with kicks. Run is a coroutine that waits for named events of the clip
 * and moves the character step by step, while Strike and Fire deal out blows and effects at their
 * own moments. The two sides meet in isShifting and isSpinning, which Run sets before the second
 * part of an art and Strike reads to choose area and attack ID. Numbers in the database and effect
 * names don't follow the IDs bound at the end: AirCombo is PA_JetBoots3 but reads JetBoots01.
 */
#include <algorithm>
#include <cmath>

#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"

namespace {
using BattleUtility::eDamageType;
using BattleUtility::eHitmarkType;
using BattleUtility::HitForce;
namespace Database = Contents::Regulation::Database;

constexpr HitForce Kicks(float knockBack, float wait = 0) {
  return {.mark = eHitmarkType::eStrike, .knockBack = knockBack, .wait = wait};
}

// Flies ahead into somebody, and kicks on.
struct DashKick : PhotonArt {
  Fan contact{1.1f, WeaponParam::Everywhere, 45}, kick{2.75f, WeaponParam::Everywhere, 120};

  DashKick() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    if (event == "Jump") Jump(0);
  }
  Sequence Run() override {
    co_await Cue("JetBootsPA02_MoveStart");
    const Running flight = Loop("JetBoots_PA02_Move", &Body()), left = Loop("JetBoots_PA02_Spark", Node::LFoot),
                  right = Loop("JetBoots_PA02_Spark", Node::RFoot);
    // The order of the conditions matters: Advance comes last, so the character doesn't move on in
    // a step in which the clip has ended the flight or somebody is already in contact.
    for (float way = 20; !Take("JetBootsPA02_MoveEnd") && !IsAnyoneIn(contact, true) && Advance(way, 0.6f);)
      co_await NextStep;
    NextHit();
    // This blow comes whatever ended the flight, so a dash that met nobody still judges the
    // contact fan once.
    Hit(ID::JetBoots_PA2Attack, contact, Kicks(0.5f, 3));
    Section(2);
    OneShot("JetBoots_PA02_Ground", actor->entityAdapter.Node(Node::Spine) - Up * 1.8f);
  }
  void Strike(int) override { Hit(ID::JetBoots_PA2HitAttack, kick, Kicks(0.5f, 3)); }
};

struct ChargedKick : PhotonArt {
  Fan kick{5.5f, 3, 70};
  float knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_JetBoots04(id);
    if (row) {
      kick = FAN(row, );
      knockBack = row->KnockBackRate;
    }
  }
  Sequence Run() override {
    co_await Cue("Start_ShiftAttack");
    Section(1);
  }
  void Strike(int) override {
    Shake(0.4f, 13);
    Hit(ID::JetBoots_PA4MShiftAttack, kick, Kicks(knockBack));
  }
};

// Kicks that rise through the air, and one that comes down and makes the player stronger.
struct AirCombo : PhotonArt {
  Fan kick{4.5f, 6, 120}, heel{5, 6, 360}, shift{3, 6, 360};
  float seconds = 10, power = 1.65f, knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_JetBoots01(id);
    if (!row) return;
    kick = FAN(row, );
    knockBack = row->KnockBackRate;
    heel = {row->ShiftDown_CollisionRadius, row->ShiftDown_CollisionHeight, 360};
    shift = {row->Shift_CollisionRadius, row->Shift_CollisionHeight, 360};
    seconds = row->Shifta_AvilableTime;
    power = row->Shifta_PowerMagnification;
  }

  void OnEvent(std::string_view event, int) override {
    // The count goes up only on this event, so the slashes alternate: the first is shifted by -5
    // along Forward, the second by 5, the third by -5 again.
    if (event == "Slash") OneShot("JetBoots_PA01_Slash", {}, Forward * (slashes++ % 2 == 0 ? -5.0f : 5.0f));
    if (event == "ShiftaBody" && actor->selector.actorID != Actor::ID::Ghost) Strengthen(*actor);
  }
  static void Strengthen(const PlayerActBattle& on) {
    ParticleEffectManager* effects = Global::particleEffectManager;
    SceneObject* spine = on.entityAdapter.nodes.Nodes[Node::Spine];
    if (effects && spine)
      effects->CreateOneShot_Target({ParticleEffectManager::Category::PhotonArts, "JetBoots_PA01_ShiftaBody"},
                                    effects->None, spine, {}, {}, {.DisableAttachRotation = true});
  }

  // Interpolates between points given at 30 frames a second. At 0.5 seconds the frame is 15,
  // between 5 and 29, which gives 0.371 + 2.129 * 10 / 24, about 1.26.
  static float Height(float time) {
    struct Point {
      float frame, height;
    };
    static constexpr Point points[]{{0, 0},      {2, 0.08f}, {3, 0.168f},  {4, 0.277f}, {5, 0.371f}, {29, 2.5f},
                                    {42, 3.28f}, {44, 3.3f}, {47, 2.964f}, {48, 2.85f}, {51, 2.85f}};
    const float frame = time * 30;
    // Looks for a point strictly later, so frame 0 already finds the second one and std::prev has
    // something to return. That needs a time of zero or more. From frame 51 on nothing is found
    // and the last height holds.
    const auto next =
        std::find_if(std::begin(points), std::end(points), [&](auto& point) { return point.frame > frame; });
    if (next == std::end(points)) return points[std::size(points) - 1].height;
    const auto& last = *std::prev(next);
    return last.height + (next->height - last.height) * (frame - last.frame) / (next->frame - last.frame);
  }
  Sequence Run() override {
    co_await Cue("Start");
    for (float time = 0; !Take("Start_ShiftAttack"); co_await NextStep) {
      time += GameSystem::GetGameDeltaSecond();
      Carry(Ground::Flat(Body().Position() + actor->entityAdapter.movement.currentMoveVector) + Up * Height(time));
    }
    isShifting = true;
    Fall();
    Section(1);
    co_await Cue("Start_HeelAttack");
    Section(2);
    actor->entityAdapter.Land();
  }
  void Strike(int moment) override {
    // Moments are told apart within each part: 7 picks the heel only while shifting, and 6 the
    // blow that throws up only before that.
    if (isShifting) return Hit(ID::JetBoots_PA1ShiftAttack, moment == 7 ? heel : shift, Kicks(knockBack));
    if (moment != 6) return Hit(ID::JetBoots_PA1LAttack, kick, Kicks(knockBack));
    HitForce upper = Kicks(knockBack, 3);
    upper.type = eDamageType::eBlowUp;
    upper.impulse = Up * 0.2f;
    Hit(ID::JetBoots_PA1LUpperAttack, kick, upper);
  }
  // Whoever kicks, it helps the player.
  void Fire(int) override {
    PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
    if (!isShifting || !player) return;
    auto& buffs = player->battleParameter.buffs;
    auto& attacker = player->battleParameter.m_AtkParam;
    // The ghost's help has a buff and a ratio of its own, so it doesn't overwrite the player's.
    // The time is cut to whole seconds, 10.7 to 10, while the power is taken as it is.
    const bool isGhost = actor->selector.actorID == Actor::ID::Ghost;
    (isGhost ? buffs.ghostAssistExtendShifta : buffs.playerExtendShifta).Start(std::trunc(seconds), power);
    (isGhost ? attacker.m_GhostAssistExtendSupportRatio : attacker.m_ExtendSupportRatio) = power;
    actor->PlayOnce("Lunch_Shifta");
    actor->PlayOnce("Hit_Shifta");
    if (player != actor) Strengthen(*player);  // otherwise his clip shows it
  }

  bool isShifting = false;
  int slashes = 0;
};

struct RushAndSpin : PhotonArt {
  Fan kick{8, 6, 140}, spin{10, 6, 360};
  float way = 6, spinWay = 6.5f, knockBack = 0.5f;

  RushAndSpin() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_JetBoots03(id);
    if (!row) return;
    kick = FAN(row, );
    spin = {row->Shift_CollisionRadius, row->Shift_CollisionHeight, 360};
    way = row->Attack_MaximumMoveDistance;
    // The row's distance is lengthened by 3.5, so a row of 3 gives 6.5, the same as the default.
    spinWay = row->Shift_MaximumMoveDistance + 3.5f;
    knockBack = row->KnockBackRate;
  }
  Sequence Run() override {
    co_await Cue("JetBootsPA03_Start");
    float time = 0;
    // Only the clip ends this loop. Movement stops after 2.5 seconds even if some of the way is
    // left, while time goes on counting.
    for (Way left{way, Body().Position()}; !Take("Start_ShiftAttack"); time += GameSystem::GetGameDeltaSecond()) {
      if (time < 2.5f) Advance(left, 0.06f);
      co_await NextStep;
    }
    HoldCP(230);
    isSpinning = true;
    Section(1);
    time = 0;
    // Lasts a second by the clock, not until the way is used up, so the spin keeps its length when
    // the tuned distance is short.
    for (Way left{spinWay, Body().Position()}; time < 1; time += GameSystem::GetGameDeltaSecond()) {
      Halt();
      Advance(left, 0.1398f);
      co_await NextStep;
    }
  }
  void Strike(int) override {
    if (isSpinning)
      Hit(ID::JetBoots_PA3ShiftAttack, spin, Kicks(knockBack));
    else
      Hit(ID::JetBoots_PA3Attack, kick, {.mark = eHitmarkType::eSlash, .knockBack = knockBack, .wait = 0});
  }
  // Run asks for a hold of 230 as the spin begins. Clearing the wait here lets CP recover once the
  // art is over, not after the rest of that hold.
  void OnEnd() override { actor->battleParameter.recoveryCP.m_WaitFrameToRecoverPP = 0; }

  bool isSpinning = false;
};

}  // namespace

PHOTON_ART(PA_JetBoots1, DashKick)
PHOTON_ART(PA_JetBoots2, ChargedKick)
PHOTON_ART(PA_JetBoots3, AirCombo)
PHOTON_ART(PA_JetBoots4, RushAndSpin)
