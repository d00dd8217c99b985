#pragma once
#include "scenes/quest/field/field_base_scene.hpp"
#include "state/quest_run.hpp"

// What the menus of the fields tell differently.
struct FieldMenuTexts {
  bool QuestPlaySettings::*keepsAutoMove = &QuestPlaySettings::IsEnableFieldAutoMoveKeepState;
  const char* keeps = "fieldoption_autosetting_explaintext01";
  const char* forgets = "fieldoption_autosetting_explaintext02";
  const char* retire = "quest_dialog_{0}_02";  // the title with "t", the text with "b"
  const char* retireRepeated = "quest_dialog_{0}_02_auto_rematch";
};
struct TowerQuestBlockInfoWindow;

// The menu of a field, with the settings of the game and of the quest, until the player goes on. True when he gives the
// quest up. In the tower he can have the rules of the block beside it, which stay open then.
TaskOf<bool> CoFieldMenu(FieldBaseScene& scene, FieldMenuTexts texts = {},
                         Handle<TowerQuestBlockInfoWindow> rules = nullptr);
