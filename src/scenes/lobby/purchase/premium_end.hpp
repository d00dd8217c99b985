#pragma once
#include "engine/task.hpp"

// Tells the player that his premium time is over, once after each. For the screens that offer less without it, before
// their first window.
Task CoTellPremiumEnd();
