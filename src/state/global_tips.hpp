#pragma once
#include <unordered_map>
#include <vector>

// Picks a tip to show while a quest is loaded. None comes again before all of the quest's have been shown.
class GlobalTips {
 public:
  void Setup();              // when the content database is there
  int GetTips(int questNo);  // its number; -1 for none

 private:
  enum Priority { Never, Ordinary, First };
  struct TipsData {
    int tipsId;
    int priority;  // others than these are never shown either
    bool status;   // was shown
  };
  using Tips = std::vector<TipsData>;

  // By quest. Tips of a group replace its own.
  std::unordered_map<int, Tips> groupingQuestTips_, questTips_;
};
