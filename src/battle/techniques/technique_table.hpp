#pragma once
#include "battle/techniques/attack.hpp"

// None for a technique that nobody has written yet. The companions' copies are the same techniques.
Ref<Attack> MakeTechnique(Definition::SpAttackID);
