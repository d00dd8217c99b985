#pragma once
#include "engine/task.hpp"
#include "net/messages/login_bonus.hpp"

// The card of a special period: a gift for each day on which the player logs in, and what he gets today.
Task CoShowLimitedLoginBonus(Tarvex::Common::O::LoginBonus::LimitedLoginBonus bonus);
