/*
 * Counts touches that present Mix and wraps there: alias 3 gives Mix 6, so the count runs 0 to 5.
 */
#include "framework/definitions/system_measure.hpp"

void SystemMeasure::InitializeQuestOrder(int64_t orderAlias) {
  QuestOrder = 0;
  Mix = orderAlias * 2;
}

void SystemMeasure::QuestOrderUpdate(int64_t orderAlias) {
  if (orderAlias == Mix && Mix != 0) QuestOrder = (QuestOrder + 1) % Mix;
}
