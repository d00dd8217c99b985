#include "battle/weapons/photon_art_table.hpp"

// clang-format off
#define ARTS(each) \
  each(PA_Sword1) each(PA_Sword2) each(PA_Sword3) each(PA_Sword4) each(PA_Sword5) \
  each(PA_TwinDagger) each(PA_TwinDagger2) each(PA_TwinDagger3) each(PA_TwinDagger4) \
  each(PA_Knuckle) each(PA_Knuckle2) each(PA_Knuckle3) each(PA_Knuckle4) each(PA_Knuckle5) \
  each(PA_AssaultRifle1) each(PA_AssaultRifle2) each(PA_AssaultRifle3) each(PA_AssaultRifle4) each(PA_AssaultRifle5) \
  each(PA_Katana) each(PA_Katana2) each(PA_Katana3) each(PA_Katana4)
// clang-format on

#define DECLARE(id) std::unique_ptr<PhotonArt> Make_##id();
ARTS(DECLARE)

std::unique_ptr<PhotonArt> MakePhotonArt(Definition::SpAttackID id) {
  switch (Definition::WithoutCopy(id)) {
#define CASE(id) \
  case Definition::SpAttackID::id: return Make_##id();
    ARTS(CASE)
    default: return nullptr;
  }
}
