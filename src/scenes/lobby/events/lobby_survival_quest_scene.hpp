#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/events/survival_quest_windows.hpp"

// The survival event: its quests, what there is to achieve in them, and two rankings.
class LobbySurvivalQuestScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override;

 private:
  enum class Page { Quests, Missions, Ranking, Leave };

  Task CoShow();
  TaskOf<Ref<EventOrders>> CoFetch();
  Task CoTellOver();
  Task CoTellRanks();
  Task CoReceiveRewards();
  TaskOf<Page> CoShowQuests();
  TaskOf<bool> CoDepart(int quest);  // false: the player stays, or has to go elsewhere first
  TaskOf<Page> CoShowMissions();
  TaskOf<Page> CoShowRanking();

  Ref<SurvivalQuestSelect::Info> info_;
  Ref<EventOrders> orders_;
  SurvivalRanking ranking_ = SurvivalRanking::TotalScore;  // on show
};
