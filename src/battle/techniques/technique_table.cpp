/*
 * Turns a technique's ID into a new attack. One list yields both the declarations and the cases of
 * the switch, so an ID added to it also needs its Make_ function defined, or linking fails.
 */
#include "battle/techniques/technique_table.hpp"

#define TECHNIQUES(each)                                                                                       \
  each(TEC_Foie) each(TEC_Gifoie) each(TEC_Nafoie) each(TEC_Shifta) each(TEC_Barta) each(TEC_Gibarta)          \
      each(TEC_Nabarta) each(TEC_Deband) each(TEC_Zonde) each(TEC_Gizonde) each(TEC_Razonde) each(TEC_Nazonde) \
          each(TEC_Zan) each(TEC_Gizan) each(TEC_Sazan) each(TEC_Grantz) each(TEC_Gigrantz) each(TEC_Ilgrantz) \
              each(TEC_Resta) each(TEC_Anti) each(TEC_Megido) each(TEC_Gimegido) each(TEC_Ilmegido)

#define DECLARE(id) Ref<Attack> Make_##id();
TECHNIQUES(DECLARE)

Ref<Attack> MakeTechnique(Definition::SpAttackID id) {
  switch (Definition::WithoutCopy(id)) {
// CASE(TEC_Zan) becomes a case that returns Make_TEC_Zan().
#define CASE(id) \
  case Definition::SpAttackID::id: return Make_##id();
    TECHNIQUES(CASE)
    default: return nullptr;
  }
}
