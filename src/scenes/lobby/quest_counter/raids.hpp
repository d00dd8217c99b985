#pragma once
#include "engine/task.hpp"
#include "model/quest/area.hpp"
#include "save/chara_data.hpp"
#include "state/global_quest.hpp"

// Raids are fought by several players: whoever has found one asks others for help.
using RaidQuest = Parameter::Quest::Summary;

// Raids of the higher classes are closed to whoever has found them until he has used a trigger.
struct RaidClass {
  const char* texts;  // how the keys of its dialogs begin
  int GlobalQuest::*held;
  int most = 1;  // that can be used

  // Triggers that stay with the raid. The other class is asked for one with every order.
  int GlobalQuest::*used = nullptr;
  bool GlobalQuest::*wasUsed = nullptr;  // before the list was read
  bool SaveData::CharaData::*isUsed = nullptr;

  static const RaidClass* Of(const RaidQuest& raid);  // none for the usual raids
  static void TakeUsed(const Parameter::Quest::Area& raids);

  int Left() const;
  int UsedFor(const RaidQuest& raid) const;
  bool IsClosed(const RaidQuest& raid) const;
  // Asks the player how many he wants to use. False: none, or he has none.
  TaskOf<bool> CoOpen() const;
};

// What the server takes for triggers of another class.
bool IsTriggerOffered();
bool CanTradeTriggers();
Task CoTradeTriggers();
