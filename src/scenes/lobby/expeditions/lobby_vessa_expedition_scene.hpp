#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/expeditions/expedition_windows.hpp"
#include "ui/line_text_manager.hpp"

// Where the player sends expeditions. They are back at once, with what they have found.
class LobbyVessaExpeditionScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<VessaExpQuestWindow> questSelect{world2D, "VessaExpQuestWindow", Hidden};
  Child<VessaExpQuestInfoWindow> questInfo{world2D, "VessaExpQuestInfoWindow", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<LineTextManager> lineText{world2D, "Notice"};

  void CallStart() override { Begin("vessaexpeditioncounter_guide_00", CoShow()); }

 private:
  using Quest = Tarvex::Common::O::Quest::ExpeditionCounterInfo;
  using Result = Ref<Tarvex::Common::O::Response::ExpeditionResultResponse>;
  enum class RunType : uint8_t { Free, Once, AllTimes, Bonus };  // as the server knows them

  Task CoShow();
  Task CoLearn();
  void Select(int quest);
  TaskOf<Result> CoChoose();  // none: the player leaves
  TaskOf<std::optional<RunType>> CoAgree(Quest quest, bool isAllTimes);
  TaskOf<Result> CoSend(RunType type);
  Task CoShowRewards(Result result);

  Ref<Tarvex::Common::O::Response::ExpeditionListResponse> list_;
  CounterDay day_;
  int selected_ = 0;
  int32_t selectedNo_ = 0;  // the same quest when the list has come anew
};
