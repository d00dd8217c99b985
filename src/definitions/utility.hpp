#pragma once

namespace Definition {
enum class MagicAttribute;
enum class SpAttackID;

namespace Utility {
MagicAttribute GetTechniqueAttribute(SpAttackID id);  // None for what is no attack of an element
int GetPetPotentialLevel(int petLevel);               // 1 to 5
}  // namespace Utility
}  // namespace Definition
