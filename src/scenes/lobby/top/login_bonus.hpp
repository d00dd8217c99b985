#pragma once
#include "engine/task.hpp"

// What the first login of a day gives. The server says when there is something.
bool IsLoginBonusDue();
Task CoTellLoginBonus();
