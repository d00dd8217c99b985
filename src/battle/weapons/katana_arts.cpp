/*
 * Four katana arts whose Run waits on the clip while Strike deals the blows at its own moments.
 * The two meet in flags: in DrawSlash Strike sets isDrawn and Run waits for it, in PassingSlash
 * Run sets isFinishing and Strike goes by it. The two dashing arts share through Dashing the test
 * that ends their run and the glow that goes with it. A looped effect lasts as long as its Running
 * is held, so Run ends one by assigning nullptr.
 */
#include "base/change.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/weapons/photon_art.hpp"
#include "content/regulation_database.hpp"

namespace {
using BattleUtility::eHitmarkType;
namespace Database = Contents::Regulation::Database;

// Draws the blade with a cut all around.
struct DrawSlash : PhotonArt {
  DrawSlash() { canBeAvoided = false; }

  // What it shows follows its clip, however early that strikes.
  Sequence Run() override {
    const auto& body = actor->entityAdapter;
    // The clip's time counts only after the first strike, since until then isDrawn holds
    // everything back. The slash is then held from 0.32 to 1.36 seconds, and the last effect comes
    // after 1.42.
    const auto isAfter = [&](float seconds) { return isDrawn && body.Anime().GetCurrentAnimTime() > seconds; };
    while (!isAfter(0.32f)) co_await NextStep;
    slash = EffectInstance::Hold("Katana_Slash", body.nodes.Nodes[Node::LWeapon]);
    while (!isAfter(1.36f)) co_await NextStep;
    slash = nullptr;
    while (!isAfter(1.42f)) co_await NextStep;
    const SceneObject* sheath = body.nodes.Nodes[Node::LWeapon];
    EffectInstance::Request("Katana_Noutou", body.Node(Node::LWeapon), EffectForm{.color = Color{0.576f, 1, 1}},
                            sheath ? sheath->Rotation() : Quat());
  }
  void Strike(int) override {
    // Once lets only the first of several strikes through and sets isDrawn, for which Run waits.
    // Later strikes still hit, but without the sound.
    if (Once(isDrawn)) actor->PlayOnce("05_item_katana_pa5");
    Hit(ID::Katana_PA5A, actor->entityAdapter.Node(Node::LWeapon), actor->entityAdapter.GetAttackRange(),
        {.mark = eHitmarkType::eSlash});
  }

  bool isDrawn = false;
  Running slash;
};

struct ChargedSlash : PhotonArt {
  Fan slash{5, 3, 130};
  float knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Katana04(id);
    if (row) {
      slash = FAN(row, );
      knockBack = row->KnockBackRate;
    }
  }
  // The height is the neck's less 0.25, since the height of the feet cancels out: with the neck at
  // 1.5 it is 1.25. Only x and z go by the feet.
  Vec3 Chest() const {
    const Vec3 feet = Body().Position();
    return feet + Vec3{-0.1f, actor->entityAdapter.Node(Node::Neck).y - feet.y - 0.25f, 0};
  }
  Sequence Run() override {
    co_await Cue("Start");
    OneShot("Katana_PA04_ChargeStart", Chest());
    co_await Cue("ChargeFinish");
    OneShot("Katana_PA04_ChargeEnd", Chest());
    Section(1);
  }
  void Strike(int) override {
    Hit(ID::Katana_PA4CA, slash, {.mark = eHitmarkType::eSlash, .knockBack = knockBack, .wait = 0});
  }
};

// A dash that ends at whoever is in front, once the clip lets it.
struct Dashing : PhotonArt {
  // Nobody counts before the clip allows contact. The question is asked again in each step, so the
  // event has to stay there; Take would use it up.
  bool Meets(const Fan& fan, bool mustSuffer = false) const {
    return Has("StartAttackCollision") && IsAnyoneIn(fan, mustSuffer);
  }

  Running glow;
};

// A slash in passing and a last one follow.
struct PassingSlash : Dashing {
  float way = 14, speed = 50, knockBack = 0.5f;
  Fan dash{1.1f, 6, 45}, slash{4.5f, 6, 160}, finish{7, 6, 160};

  PassingSlash() { leavesEffects = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Katana11(id);
    if (!row) return;
    way = row->MaximumMoveDistance;
    speed = row->MoveSpeed;
    knockBack = row->KnockBackRate;
    // One row describes three areas, told apart by the suffix.
    dash = FAN(row, _Dash);
    slash = FAN(row, _Slash);
    finish = FAN(row, _Finish);
  }
  void OnEvent(std::string_view event, int number) override {
    if (event == "Eff_Katana_PA11" && number == 1) glow = Loop("Katana_PA11_GlowSmall", Node::Spine);
    if (event == "Eff_Katana_PA11" && number == 5) actor->PlayOnce("05_item_katana_pa11_flash");
    if (event == "FinishShake") Shake(0.8f, 10);
  }

  Sequence Run() override {
    while (!Has("StartStep") && !Meets(dash, true)) co_await NextStep;
    // speed is per second and a second has 50 steps, so the default of 50 moves 1 a step and
    // covers the way of 14 in 14 steps.
    for (float left = way; !Meets(dash, true) && Advance(left, speed / 50);) {
      // Using up the way makes the next Advance end the dash, so the clip can cut it short.
      if (Take("StepLoopEnd")) left = 0;
      co_await NextStep;
    }
    glow = nullptr;
    Section(2);
    co_await Cue("StartFinishAttack");
    isFinishing = true;
    Section(3);
  }
  void Strike(int) override {
    Hit(isFinishing ? ID::Katana_PA11SlashFA : ID::Katana_PA11SlashA, isFinishing ? finish : slash,
        {.mark = eHitmarkType::eSlash, .knockBack = knockBack, .wait = 0});
  }

  bool isFinishing = false;
};

// Strikes the target again and again.
struct DashAndFlurry : Dashing {
  float way = 20, knockBack = 0.5f;
  Fan dash{1.1f, 6, 45}, slash{6, 6, 120}, last{6, 6, 120};

  DashAndFlurry() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Katana06(id);
    if (!row) return;
    way = row->MaximumMoveDistance;
    knockBack = row->KnockBackRate;
    dash = FAN(row, _Dash);
    slash = FAN(row, _Slash);
    last = FAN(row, _LastSlash);
  }
  void OnEvent(std::string_view event, int number) override {
    if (event == "Eff_Katana_PA06" && number == 2) glow = Loop("Katana_PA06_Move01", Node::Hip);
  }

  Sequence Run() override {
    while (!Has("StartStep") && !Meets(dash)) co_await NextStep;
    glow = Loop("Katana_PA06_Move01", Node::Hip);
    Section(1, true);
    // The dash needs a target: without one, or when it is lost on the way, the art goes straight
    // on to the blows.
    for (float left = way; Target() && !Meets(dash) && Advance(left, 1);) co_await NextStep;
    glow = nullptr;
    Section(2);
  }
  void Strike(int moment) override {
    const bool isLast = moment == 7;
    Hit(isLast ? ID::Katana_PA6EndA : ID::Katana_PA6A, isLast ? last : slash,
        {.mark = eHitmarkType::eSlash, .knockBack = knockBack, .wait = 0});
  }
};

}  // namespace

PHOTON_ART(PA_Katana, DrawSlash)
PHOTON_ART(PA_Katana2, ChargedSlash)
PHOTON_ART(PA_Katana3, PassingSlash)
PHOTON_ART(PA_Katana4, DashAndFlurry)
