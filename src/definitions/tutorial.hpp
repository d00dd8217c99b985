#pragma once

namespace Definition {
enum class TutorialKey {
  S_IN_Invalid = 51000,
  S_IN_Basic = 52000,
  S_IN_Open = 53000,
  S_IN_Help = 54000,
  S_IN_Lobby = 55000
};

enum class TutorialGrindChipNo {
  Hunter = 1101,
  Ranger = 1801,
  Force = 4001,
  Braver = 2101,
  Bouncer = 2401,
  MaterialChip = 6401,
  RegularChip = 6113
};
}  // namespace Definition
