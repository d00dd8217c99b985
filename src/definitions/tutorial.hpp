/*
 * Fixed numbers and progress steps for the tutorial.
 */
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

// Counts from 0, so Hunter here isn't TutorialGrindChipNo::Hunter, which is 1101.
enum class TutorialVessaClass { None = -1, Hunter, Ranger, Force, Braver, Bouncer, Max };

// Steps ascend from 0 to 5, so later progress compares greater.
enum class TutorialProgress {
  tutorial_no_clear,
  tutorial_1_clear,
  tutorial_2_clear,
  tutorial_3_clear,
  tutorial_4_clear,
  tutorial_all_clear
};
}  // namespace Definition
