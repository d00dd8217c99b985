/*
 * Turns an attack id into a newly made photon art. One list of ids is expanded twice, first into
 * declarations of the Make_ functions and then into the cases of a switch that calls them, so the
 * two stay in step.
 */
#include "battle/weapons/photon_art_table.hpp"

// clang-format off
#define ARTS(each) \
  each(PA_Sword1) each(PA_Sword2) each(PA_Sword3) each(PA_Sword4) each(PA_Sword5) \
  each(PA_WiredLance) each(PA_WiredLance2) each(PA_WiredLance3) each(PA_WiredLance4) \
  each(PA_Partizan) each(PA_Partizan2) each(PA_Partizan3) each(PA_Partizan4) \
  each(PA_TwinDagger) each(PA_TwinDagger2) each(PA_TwinDagger3) each(PA_TwinDagger4) \
  each(PA_DoubleSaver) each(PA_DoubleSaver2) each(PA_DoubleSaver3) each(PA_DoubleSaver4) \
  each(PA_Knuckle) each(PA_Knuckle2) each(PA_Knuckle3) each(PA_Knuckle4) each(PA_Knuckle5) \
  each(PA_GunSlash) each(PA_GunSlash2) each(PA_GunSlash3) each(PA_GunSlash4) \
  each(PA_AssaultRifle1) each(PA_AssaultRifle2) each(PA_AssaultRifle3) each(PA_AssaultRifle4) each(PA_AssaultRifle5) \
  each(PA_Luncher) each(PA_Luncher2) each(PA_Luncher3) each(PA_Luncher4) \
  each(PA_TwinSubMachingun) each(PA_TwinSubMachingun2) each(PA_TwinSubMachingun3) each(PA_TwinSubMachingun4) \
  each(PA_Katana) each(PA_Katana2) each(PA_Katana3) each(PA_Katana4) \
  each(PA_BulletBow) each(PA_BulletBow2) each(PA_BulletBow3) each(PA_BulletBow4) \
  each(PA_JetBoots1) each(PA_JetBoots2) each(PA_JetBoots3) each(PA_JetBoots4) \
  each(PA_DualBlade1) each(PA_DualBlade2) each(PA_DualBlade3) each(PA_DualBlade4)
// clang-format on

#define DECLARE(id) std::unique_ptr<PhotonArt> Make_##id();
// An id in the list needs its Make_ function defined somewhere in the program, or linking fails.
ARTS(DECLARE)

std::unique_ptr<PhotonArt> MakePhotonArt(Definition::SpAttackID id) {
  // The id is mapped before the switch, so the list names an art once and its copies reach the
  // same case.
  switch (Definition::WithoutCopy(id)) {
#define CASE(id) \
  case Definition::SpAttackID::id: return Make_##id();
    ARTS(CASE)
    default: return nullptr;
  }
}
