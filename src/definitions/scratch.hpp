#pragma once

namespace Definition::Scratch {
enum class Campaign { NotCampaign, NowCampaign };

enum class VeltraneType { None, Type1, Type2, Type3, Type4, Type5, VeltraneTypeMax = 5 };
}  // namespace Definition::Scratch
