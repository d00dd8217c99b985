#pragma once
#include "engine/task.hpp"

class LobbyChipLabScene;

// The pages of the chip laboratory. Each lasts until the player goes to another one, which it answers with. The chip he
// works on, lab.chip, goes with him. To add one, give it its row in lobby_chip_lab_scene.cpp.
enum class LabPage { Leave, GrindList, Grind, ReleaseList, Release, AwakeList, Awake };

TaskOf<LabPage> CoListToGrind(LobbyChipLabScene& lab);
TaskOf<LabPage> CoGrind(LobbyChipLabScene& lab);
TaskOf<LabPage> CoListToRelease(LobbyChipLabScene& lab);
TaskOf<LabPage> CoRelease(LobbyChipLabScene& lab);
TaskOf<LabPage> CoListToAwake(LobbyChipLabScene& lab);
TaskOf<LabPage> CoAwake(LobbyChipLabScene& lab);

// What the server tells for releasing lab.chip, or for awakening any. False: it refuses, and the player knows.
TaskOf<bool> CoPrepareRelease(LobbyChipLabScene& lab);
TaskOf<bool> CoPrepareAwakening(LobbyChipLabScene& lab);
