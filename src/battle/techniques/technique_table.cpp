#include "battle/techniques/technique_table.hpp"

#define TECHNIQUES(each) each(TEC_Zan) each(TEC_Gizan) each(TEC_Sazan) each(TEC_Megido)

#define DECLARE(id) Ref<Attack> Make_##id();
TECHNIQUES(DECLARE)

Ref<Attack> MakeTechnique(Definition::SpAttackID id) {
  switch (Definition::WithoutCopy(id)) {
#define CASE(id) \
  case Definition::SpAttackID::id: return Make_##id();
    TECHNIQUES(CASE)
    default: return nullptr;
  }
}
