#pragma once
#include <cstdint>
#include <optional>

#include "engine/task.hpp"

// Whether the player has the drive points for a quest. If they are too few he may buy more; a quest that costs more
// than he can ever hold is refused.
TaskOf<bool> CoCheckDrive(uint32_t cost);

// Raids cost extra drive points. Whoever buys some, as many as are missing unless he is offered another number at
// first, chooses the raid anew.
TaskOf<bool> CoCheckExtraDrive(uint32_t cost, std::optional<int> offered = {});
