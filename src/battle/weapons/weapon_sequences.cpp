#include <array>

#include "base/unbuilt.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/weapon_param.hpp"

namespace {
using BattleUtility::eHitmarkType;
using ID = Definition::PlayerAttackSpecificID;
using Definition::WeaponType;

// Each of the three attacks strikes everybody in front while its clip opens the window.
struct Melee : IWeaponSequence {
  Melee(PlayerActBattle& actor, WeaponType type, ID first, eHitmarkType mark = eHitmarkType::eSlash)
      : IWeaponSequence(actor), type(type), first(first), mark(mark) {}

  void AttackMain() override {
    if (!actor.actionParameter.m_bInAttackFrame) return;
    PlayerActBattle::Hit hit{.info = {}, .force = {.mark = mark, .wait = 3}, .hasHit = &actor.m_bFirstHitNormalAttack};
    hit.info.WeaponType = type;
    hit.info.SpecificID = static_cast<ID>(static_cast<int>(first) + actor.actionParameter.CurrentProcess);
    if (actor.config.FixedFriendSlot) hit.chip = Definition::Item::ChipSlot::SlotFriend;
    const float reach = actor.entityAdapter.GetAttackRange() + actor.entityAdapter.GetRadius();
    actor.Strike(hit, Fan{reach, WeaponParam::Everywhere, 90});
  }
  // Swords, lances and the like.
  bool IsEnableGuardAction() const override { return type <= WeaponType::Partizan; }

  WeaponType type;
  ID first;
  eHitmarkType mark;
};

std::unique_ptr<IWeaponSequence> MakeOther(PlayerActBattle& actor)
    UNBUILT_RETURN(std::make_unique<IWeaponSequence>(actor))
}  // namespace

std::unique_ptr<IWeaponSequence> MakeTalis(PlayerActBattle& actor);

std::unique_ptr<IWeaponSequence> MakeWeaponSequence(PlayerActBattle& actor, WeaponType type) {
  const auto melee = [&](auto... values) { return std::make_unique<Melee>(actor, type, values...); };
  switch (type) {
    case WeaponType::None:
      return std::make_unique<Melee>(actor, WeaponType::Knuckle, ID::BareHands_GA1DamageA, eHitmarkType::eStrike);
    case WeaponType::Sword: return melee(ID::Sword_GA1a);
    case WeaponType::Partizan: return melee(ID::Partisan_GA1DamageA);
    case WeaponType::TwinDagger: return melee(ID::TDagger_GA1);
    case WeaponType::DoubleSaber: return melee(ID::DSaber_GA1DamageB);
    case WeaponType::Knuckle: return melee(ID::Knuckle_GA1DamageA, eHitmarkType::eStrike);
    case WeaponType::Rod: return melee(ID::Rod_GA1a);
    case WeaponType::Wand: return melee(ID::Wand_GA1b, eHitmarkType::eStrike);
    case WeaponType::Talis: return MakeTalis(actor);
    case WeaponType::Katana: return melee(ID::Katana_GA1a);
    default: return MakeOther(actor);
  }
}
