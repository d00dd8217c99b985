#pragma once
#include "base/enum_text.hpp"

// By what downloads are asked for, besides the numbers and names of what they show.
namespace ResourceDatabase {
enum class MapType { Field, BattleNormal, BattleBoss };
ENUM_TEXT(MapType, Field, BattleNormal, BattleBoss)

enum class BGMType { Field, Battle, Boss, UI, EternalTower, Survival };

enum class PlayerMotionSkeleton { Min, HumanType = 0, CastType, Max };
ENUM_TEXT(PlayerMotionSkeleton, HumanType, CastType)
enum class PlayerMotionWearer { Common, Playable };
ENUM_TEXT(PlayerMotionWearer, Common, Playable)
enum class PlayerMotionRole { Min, Skinning = 0, Transformation };
ENUM_TEXT(PlayerMotionRole, Skinning, Transformation)
}  // namespace ResourceDatabase
