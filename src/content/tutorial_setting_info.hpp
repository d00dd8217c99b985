/*
 * Numbers the enemy and player positions of the tutorial's battles and gives the numbers their
 * names as text, so that code can hold a parameter as a value and still reach the content by its
 * key.
 */
#pragma once
#include "base/enum_text.hpp"

namespace TutorialSettingInfo {
// The parameters of the tutorial's battles. Their names are keys of the content.
enum class BaseParameterID {
  ntu_00_1stBattle_Enemy1_Position,
  ntu_00_1stBattle_Enemy2_Position,
  ntu_00_1stBattle_Enemy3_Position,
  ntu_00_2ndBattle_Enemy1_Position,
  ntu_02_1stBattle_Enemy1_Position,
  ntu_02_2ndBattle_Enemy1_Position,
  ntu_04_BossBattle_Enemy_Position,
  ntu_00_1stBattle_Player_Position,
  ntu_00_2ndBattle_Player_Position,
  ntu_02_1stBattle_Player_Position,
  ntu_04_BossBattle_Player_Position,
  // Stands outside the run of real parameters, which counts from 0 to 10.
  None = -1
};
// Repeats the enum by hand: a new parameter has to go into both lists, spelled exactly like its
// key.
ENUM_TEXT(BaseParameterID, ntu_00_1stBattle_Enemy1_Position, ntu_00_1stBattle_Enemy2_Position,
          ntu_00_1stBattle_Enemy3_Position, ntu_00_2ndBattle_Enemy1_Position, ntu_02_1stBattle_Enemy1_Position,
          ntu_02_2ndBattle_Enemy1_Position, ntu_04_BossBattle_Enemy_Position, ntu_00_1stBattle_Player_Position,
          ntu_00_2ndBattle_Player_Position, ntu_02_1stBattle_Player_Position, ntu_04_BossBattle_Player_Position, None)
}  // namespace TutorialSettingInfo
