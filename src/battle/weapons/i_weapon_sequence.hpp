#pragma once
#include <memory>
#include <string_view>

#include "battle/actor/act_id.hpp"
#include "definitions/weapon_type.hpp"

class PhotonArt;
class PlayerActBattle;

// What a character does with one type of weapon besides its photon arts (photon_art.hpp). This one does nothing.
class IWeaponSequence {
 public:
  explicit IWeaponSequence(PlayerActBattle& actor) : actor(actor) {}
  virtual ~IWeaponSequence() = default;

  virtual void AttackMain() {}   // in every frame of a normal attack
  virtual void OnAttackEnd() {}  // however it ends
  // Ordered by a chip, or by a tap with two fingers.
  virtual std::unique_ptr<PhotonArt> MakeSpecialAction(ActorPartial::ActID /*action*/);
  virtual bool IsEnableGuardAction() const { return false; }
  virtual void OnEvent(std::string_view /*event*/, int /*number*/) {}  // of a clip

 protected:
  PlayerActBattle& actor;
};

std::unique_ptr<IWeaponSequence> MakeWeaponSequence(PlayerActBattle& actor, Definition::WeaponType type);
