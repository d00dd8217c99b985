#pragma once
#include <cstdint>

// Counts the player's touches, which are reported with every quest.
namespace SystemMeasure {
inline int64_t QuestOrder = 0;
inline int64_t Mix = 0;  // what a touch must present to be counted

void InitializeQuestOrder(int64_t orderAlias);  // Mix becomes twice that
void QuestOrderUpdate(int64_t orderAlias);
}  // namespace SystemMeasure
