#include "battle/weapons/photon_art_table.hpp"

#define ARTS(each) each(PA_Sword1) each(PA_Sword2) each(PA_Sword3) each(PA_Sword4) each(PA_Sword5)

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
