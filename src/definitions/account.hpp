/*
 * Choices tied to an account: its ship, what is being changed about a character, and a warning's
 * progress.
 */
#pragma once
#include "base/enum_text.hpp"

namespace Definition {
// Values start at 0 although the names start at 01, so Ship01_Feoh is 0 and Max is 10.
enum class Ship {
  Ship01_Feoh,
  Ship02_Ur,
  Ship03_Thorn,
  Ship04_Ansur,
  Ship05_Raido,
  Ship06_Cen,
  Ship07_Gyfu,
  Ship08_Wynn,
  Ship09_Haegl,
  Ship10_Naudiz,
  Max
};
}  // namespace Definition

namespace Definition::ChangeCharacter {
enum class Type { Default, Ship, Character };
}  // namespace Definition::ChangeCharacter

namespace Definition {
enum class LinkageExpWarningStatus { None, Warning, Confirmed };
ENUM_TEXT(LinkageExpWarningStatus, None, Warning, Confirmed)
}  // namespace Definition
