#pragma once
#include "battle/techniques/attack.hpp"

// None for a technique that nobody has written yet. The companions' copies are the same techniques.
Ref<Attack> MakeTechnique(Definition::SpAttackID);
// What a chip throws or sets off; none for most of them.
Ref<Attack> MakeBomb(Definition::Item::ChipSlot);
