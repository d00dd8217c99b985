/*
 * A single limit: the meter of a collect search ends at 10000.
 */
#pragma once

namespace Definition::CollectSearch::CollectSearchSettings {
inline constexpr int meterMax = 10000;
}
