/*
 * Named constants for scratches and their waits.
 */
#pragma once

namespace Definition::Scratch {
enum class Campaign { NotCampaign, NowCampaign };

// VeltraneTypeMax equals Type5: it is the last type, not one past it.
enum class VeltraneType { None, Type1, Type2, Type3, Type4, Type5, VeltraneTypeMax = 5 };

enum class ScratchTimes { Zero, One, Ten = 10 };

enum class ScrachAnimation { ScrachWaitTime = 60, ScrachWaitLongTime = 180, ACScrachWait = 30, ChipWaitTime = 100 };

enum class IsNew { Off, On };
}  // namespace Definition::Scratch
