#pragma once

namespace SaveData {
struct SurvivalData;
}

// What the result will report of a survival battle, so that an interruption loses none of it.
namespace SurvivalStatistics {
void Keep(SaveData::SurvivalData& saved);
void Restore(const SaveData::SurvivalData& saved);
}  // namespace SurvivalStatistics
