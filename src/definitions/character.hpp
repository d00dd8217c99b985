/*
 * Who a character is: played or befriended, its race, gender, class and the kinds of its status
 * values.
 */
#pragma once
#include "base/enum_text.hpp"

namespace Definition {
enum class CharacterType { Player, Friend };

// Min shares 0 with Human and Max is 4, so a table of Max entries has one for each race.
enum class Race { Min, Human = 0, Riviru, Cast, Zodedi, Max, None = -1 };
// Min and Max are left out, being bounds and not races.
ENUM_TEXT(Race, Human, Riviru, Cast, Zodedi, None)

enum class Gender { Min, Male = 0, Female, Max, None = -1 };
ENUM_TEXT(Gender, Male, Female, None)

enum class VessaClass { Min, Hunter = 0, Ranger, Force, Fighter, Gunner, Techter, Braver, Bouncer, Max, None = -1 };
ENUM_TEXT(VessaClass, Hunter, Ranger, Force, Fighter, Gunner, Techter, Braver, Bouncer, None)

enum class StatusType { Min, Strike = 0, FireArm, Technic, Skill, Defense, Reflexes, Mental, Max, None = -1 };
}  // namespace Definition
