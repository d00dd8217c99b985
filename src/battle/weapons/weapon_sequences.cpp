#include <array>

#include "base/unbuilt.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"

namespace {
using BattleUtility::eHitmarkType;
using BattleUtility::HitForce;
using ID = Definition::PlayerAttackSpecificID;
using Definition::WeaponType;

// The three normal attacks have IDs one after another.
PlayerHit MakeHit(PlayerActBattle& actor, WeaponType type, ID first, const HitForce& force) {
  PlayerHit hit{.info = {}, .force = force, .hasHit = &actor.m_bFirstHitNormalAttack};
  hit.info.WeaponType = type;
  hit.info.SpecificID = static_cast<ID>(static_cast<int>(first) + actor.actionParameter.CurrentProcess);
  if (actor.config.FixedFriendSlot) hit.chip = Definition::Item::ChipSlot::SlotFriend;
  return hit;
}

// Each attack strikes everybody in front while its clip opens the window, or at the moment that it names.
struct Melee : IWeaponSequence {
  struct Form {
    WeaponType type;
    ID first;
    HitForce force{.mark = eHitmarkType::eSlash, .wait = 3};
    float angle = 90;
    bool isInstant = false;
  };
  Melee(PlayerActBattle& actor, const Form& form) : IWeaponSequence(actor), form(form) {}

  void AttackMain() override {
    auto& now = actor.actionParameter;
    if (!(form.isInstant ? std::exchange(now.IsBootTriggerEvent, false) : now.m_bInAttackFrame)) return;
    const float reach = actor.entityAdapter.GetAttackRange() + actor.entityAdapter.GetRadius();
    actor.Strike(MakeHit(actor, form.type, form.first, form.force), Fan{reach, WeaponParam::Everywhere, form.angle});
  }
  // Twin daggers rise with their enemies.
  void OnEvent(std::string_view event, int) override {
    if (event == "Jump" && form.type == WeaponType::TwinDagger && ActorPartial::IsNormalAttack(actor.GetActID()))
      actor.entityAdapter.Jump(4);
  }
  // Swords, lances and the like.
  bool IsEnableGuardAction() const override {
    return form.type <= WeaponType::Partizan || form.type == WeaponType::DoubleSaber;
  }

  Form form;
};

// Its shots hit the target at once.
struct Gun : IWeaponSequence {
  Gun(PlayerActBattle& actor, WeaponType type, ID first, bool hasOneID = false)
      : IWeaponSequence(actor), type(type), first(first), hasOneID(hasOneID) {}

  void AttackMain() override {
    if (!std::exchange(actor.actionParameter.IsBootTriggerEvent, false)) return;
    PlayerHit hit = MakeHit(actor, type, first, Bullets(0.5f));
    if (hasOneID) hit.info.SpecificID = first;
    hit.falloff = &GetWeaponParam(type).Shots;
    actor.Shoot(hit);
  }
  void OnEvent(std::string_view event, int) override {
    if (event.starts_with("Eff_MuzzleFlash")) actor.PlayOnce(GetWeaponParam(type).Shot);
  }

  WeaponType type;
  ID first;
  bool hasOneID;
};

std::unique_ptr<IWeaponSequence> MakeOther(PlayerActBattle& actor)
    UNBUILT_RETURN(std::make_unique<IWeaponSequence>(actor))
}  // namespace

std::unique_ptr<PhotonArt> IWeaponSequence::MakeSpecialAction(ActorPartial::ActID) { return nullptr; }

std::unique_ptr<IWeaponSequence> MakeTalis(PlayerActBattle& actor);

std::unique_ptr<IWeaponSequence> MakeWeaponSequence(PlayerActBattle& actor, WeaponType type) {
  const auto melee = [&](ID first, const HitForce& force = {.mark = eHitmarkType::eSlash, .wait = 3}, float angle = 90,
                         bool isInstant = false) {
    return std::make_unique<Melee>(actor, Melee::Form{type, first, force, angle, isInstant});
  };
  constexpr HitForce fists{.mark = eHitmarkType::eStrike, .wait = 3},
      light{.mark = eHitmarkType::eSlash, .knockBack = 0.5f, .wait = 3};
  switch (type) {
    case WeaponType::None:
      return std::make_unique<Melee>(actor, Melee::Form{WeaponType::Knuckle, ID::BareHands_GA1DamageA, fists});
    case WeaponType::Sword: return melee(ID::Sword_GA1a);
    case WeaponType::Partizan: return melee(ID::Partisan_GA1DamageA);
    case WeaponType::TwinDagger: return melee(ID::TDagger_GA1, light);
    case WeaponType::DoubleSaber: return melee(ID::DSaber_GA1DamageB);
    case WeaponType::Knuckle: return melee(ID::Knuckle_GA1DamageA, fists);
    case WeaponType::AssaultRifle: return std::make_unique<Gun>(actor, type, ID::Rifle_A1a, true);
    case WeaponType::Rod: return melee(ID::Rod_GA1a);
    case WeaponType::Wand: return melee(ID::Wand_GA1b, fists);
    case WeaponType::Talis: return MakeTalis(actor);
    case WeaponType::Katana: return melee(ID::Katana_GA1a);
    default: return MakeOther(actor);
  }
}
