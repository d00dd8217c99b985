#pragma once
#include "scenes/quest/field/field_base_scene.hpp"
#include "state/quest_run.hpp"

// What the menus of the fields tell differently.
struct FieldMenuTexts {
  bool QuestPlaySettings::*keepsAutoMove = &QuestPlaySettings::IsEnableFieldAutoMoveKeepState;
  const char* keeps = "fieldoption_autosetting_explaintext01";
  const char* forgets = "fieldoption_autosetting_explaintext02";
  const char* retire = "quest_dialog_{0}_02";  // the title with "t", the text with "b"
};

// The menu of a field, with the settings of the game and of the quest, until the player goes on. True when he gives the
// quest up.
TaskOf<bool> CoFieldMenu(FieldBaseScene& scene, FieldMenuTexts texts = {});
