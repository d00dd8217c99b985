/*
 * Chooses, by a weapon's type, the object that carries out its normal attacks, and holds the
 * blades and the plain guns itself. Attacks run through the actor's action parameters:
 * CurrentProcess tells which attack of the combo is on, m_bInAttackFrame opens a window for
 * blades, and IsBootTriggerEvent is a flag that one strike or shot uses up. AttackMain reads them,
 * MakeHit describes the blow, and the actor's Strike or Shoot delivers it. The gun slash joins a
 * blade and a gun on the same flags.
 */
#include <array>

#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"

std::unique_ptr<PhotonArt> MakeModeShift(bool attacks);

namespace {
using BattleUtility::eHitmarkType;
using BattleUtility::HitForce;
using ID = Definition::PlayerAttackSpecificID;
using Definition::WeaponType;

constexpr HitForce Slashes{.mark = eHitmarkType::eSlash, .wait = 3}, Fists{.mark = eHitmarkType::eStrike, .wait = 3},
    Light{.mark = eHitmarkType::eSlash, .knockBack = 0.5f, .wait = 3};

// The three normal attacks have IDs one after another.
PlayerHit MakeHit(PlayerActBattle& actor, WeaponType type, ID first, const HitForce& force) {
  // The hit points at the actor's own flag, so it must not outlive the actor.
  PlayerHit hit{.info = {}, .force = force, .hasHit = &actor.m_bFirstHitNormalAttack};
  hit.info.WeaponType = type;
  // CurrentProcess counts from 0: with Sword_GA1a as first, 2 gives the ID two places further on.
  // Nothing checks the range, so the enumerators must stay adjacent and in order.
  hit.info.SpecificID = static_cast<ID>(static_cast<int>(first) + actor.actionParameter.CurrentProcess);
  hit.startsWithTarget = type == WeaponType::DualBlade;
  if (actor.config.FixedFriendSlot) hit.chip = Definition::Item::ChipSlot::SlotFriend;
  return hit;
}

// Each attack strikes everybody in front while its clip opens the window, or at the moment that it names.
struct Melee : IWeaponSequence {
  // Filled by position in the factory below, so the order of these fields matters.
  struct Form {
    WeaponType type;
    ID first;
    HitForce force;
    float angle = 90;
    bool isInstant = false;
  };
  Melee(PlayerActBattle& actor, const Form& form) : IWeaponSequence(actor), form(form) {}

  void AttackMain() override {
    auto& now = actor.actionParameter;
    // An instant attack takes the flag and clears it, so one event gives one strike. The others
    // strike on each call while the window is open, and leave the flag alone, which the gun slash
    // relies on.
    if (!(form.isInstant ? std::exchange(now.IsBootTriggerEvent, false) : now.m_bInAttackFrame)) return;
    actor.Strike(MakeHit(actor, form.type, form.first, form.force), Fan{Reach(), WeaponParam::Everywhere, form.angle});
  }
  // Light weapons are swung with the whole body.
  float Reach() const {
    using enum WeaponType;
    // For the light ones the body's radius is added: a range of 1.1 and a radius of 0.4 reach 1.5.
    const auto& body = actor.entityAdapter;
    switch (form.type) {
      case TwinDagger:
      case DoubleSaber:
      case Rod:
      case Wand:
      case JetBoots:
      case DualBlade: return body.GetAttackRange() + body.GetRadius();
      // The third attack has a fixed reach, whatever the range of the weapon.
      case GunSlash: return actor.actionParameter.CurrentProcess == 2 ? 3 : body.GetAttackRange();
      default: return body.GetAttackRange();
    }
  }
  // Twin daggers rise with their enemies.
  void OnEvent(std::string_view event, int) override {
    // The same event in any other action does nothing here.
    if (event == "Jump" && form.type == WeaponType::TwinDagger && ActorPartial::IsNormalAttack(actor.GetActID()))
      actor.entityAdapter.Jump(0.08f);  // off the ground: the clip does the rest
  }
  // Swords, lances and the like.
  bool IsEnableGuardAction() const override {
    // This compares positions in the enum, so reordering WeaponType changes who may guard.
    return form.type <= WeaponType::Partizan || form.type == WeaponType::DoubleSaber;
  }

  Form form;
};

// Its shots hit the target at once.
struct Gun : IWeaponSequence {
  Gun(PlayerActBattle& actor, WeaponType type, ID first, bool hasOneID = false)
      : IWeaponSequence(actor), type(type), first(first), hasOneID(hasOneID) {}

  void AttackMain() override {
    // Cleared as it is read, or one event would fire again on the next call.
    if (!std::exchange(actor.actionParameter.IsBootTriggerEvent, false)) return;
    PlayerHit hit = MakeHit(actor, type, first, Bullets(type == WeaponType::GunSlash ? 1 : 0.5f));
    // Replaces the ID that MakeHit has counted up: the rifle reports its first one even when
    // CurrentProcess is 2.
    if (hasOneID) hit.info.SpecificID = first;
    hit.falloff = &GetWeaponParam(type).Shots;
    actor.Shoot(hit);
  }
  void OnEvent(std::string_view event, int) override {
    // Only the beginning is compared, so names with a suffix count as well.
    if (event.starts_with("Eff_MuzzleFlash")) actor.PlayOnce(GetWeaponParam(type).Shot);
    if (event == "Eff_Reload" && type == WeaponType::AssaultRifle) actor.PlayOnce("05_item_a_rifle_autoreload");
  }

  WeaponType type;
  ID first;
  bool hasOneID;
};

// Slashes as a blade, shoots as a gun.
struct GunSlash : IWeaponSequence {
  explicit GunSlash(PlayerActBattle& actor)
      : IWeaponSequence(actor),
        blade(actor, {WeaponType::GunSlash,
                      ID::GunSlash_GA1DamageA,
                      {.mark = eHitmarkType::eSlash, .knockBack = 0.6f, .wait = 3}}),
        gun(actor, WeaponType::GunSlash, ID::GunSlash_GR1DamageA) {}

  void AttackMain() override {
    // The blade waits for its window and does not consume the trigger, which is thus still set for
    // the gun.
    blade.AttackMain();
    gun.AttackMain();
  }
  void OnEvent(std::string_view event, int number) override { gun.OnEvent(event, number); }
  std::unique_ptr<PhotonArt> MakeSpecialAction(ActorPartial::ActID action) override {
    return MakeModeShift(action == ActorPartial::ActID::ChipSpecialAction);
  }

  Melee blade;
  Gun gun;
};
}  // namespace

std::unique_ptr<PhotonArt> IWeaponSequence::MakeSpecialAction(ActorPartial::ActID) { return nullptr; }

std::unique_ptr<IWeaponSequence> MakeTalis(PlayerActBattle& actor);
std::unique_ptr<IWeaponSequence> MakeLauncher(PlayerActBattle& actor);
std::unique_ptr<IWeaponSequence> MakeBulletBow(PlayerActBattle& actor);

std::unique_ptr<IWeaponSequence> MakeWeaponSequence(PlayerActBattle& actor, WeaponType type) {
  const auto melee = [&](ID first, const HitForce& force = Slashes, float angle = 90, bool isInstant = false) {
    return std::make_unique<Melee>(actor, Melee::Form{type, first, force, angle, isInstant});
  };
  switch (type) {
    // Bare hands pass as Knuckle in the hit and in the form, but keep IDs of their own; the helper
    // above would have passed None.
    case WeaponType::None:
      return std::make_unique<Melee>(actor, Melee::Form{WeaponType::Knuckle, ID::BareHands_GA1DamageA, Fists});
    case WeaponType::Sword: return melee(ID::Sword_GA1a);
    case WeaponType::Partizan: return melee(ID::Partisan_GA1DamageA);
    case WeaponType::TwinDagger: return melee(ID::TDagger_GA1, Light);
    case WeaponType::DoubleSaber: return melee(ID::DSaber_GA1DamageB);
    case WeaponType::Knuckle: return melee(ID::Knuckle_GA1DamageA, Fists);
    case WeaponType::WiredLance: return melee(ID::WLance_GA1a, Slashes, 170);
    case WeaponType::GunSlash: return std::make_unique<GunSlash>(actor);
    case WeaponType::Launcher: return MakeLauncher(actor);
    case WeaponType::TwinMachineGun: return std::make_unique<Gun>(actor, type, ID::TMachineGun_Shot1Gear0);
    case WeaponType::AssaultRifle: return std::make_unique<Gun>(actor, type, ID::Rifle_A1a, true);
    case WeaponType::Rod: return melee(ID::Rod_GA1a);
    case WeaponType::Wand: return melee(ID::Wand_GA1b, Fists);
    case WeaponType::Talis: return MakeTalis(actor);
    case WeaponType::Katana: return melee(ID::Katana_GA1a);
    case WeaponType::BulletBow: return MakeBulletBow(actor);
    case WeaponType::JetBoots: return melee(ID::JetBoots_GA1Attack, Light);
    // The angle is the usual one, spelled out only to reach the last argument.
    case WeaponType::DualBlade: return melee(ID::DBlade_GA1a, Slashes, 90, true);
    default: return std::make_unique<IWeaponSequence>(actor);
  }
}
