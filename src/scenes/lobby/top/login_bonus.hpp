#pragma once
#include "engine/task.hpp"

// What the first login of a day gives. The server says when there is something.
bool IsLoginBonusDue();
bool IsLoginBonusPutOff();  // until the next login, as the server couldn't give it
Task CoTellLoginBonus();
