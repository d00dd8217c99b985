#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/story/side/story_windows.hpp"

struct Memories;
namespace Tarvex::Common::O::Response {
struct GetGearmaidQuestListResponse;
}

// Where the player meets the companions of his chips, one at a time. He hears of new ones, goes on the quests that tell
// their stories, and sees and hears again what friendship has opened.
class LobbySideStoryScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<GearmaidWindow> companion{world2D, "GearmaidWindow", Hidden};
  Child<StoryDetailWindow> detail{world2D, "StoryDetailWindow", Hidden};  // takes her place
  Child<UICommonButton> autoPlay{layout.Footer, "CheckButton", Hidden};   // of stories
  Child<TextMesh> autoPlayText{autoPlay, "Text", [](TextMesh& part) { part.text = "Stories play by themselves"; }};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("sidestory_guide_message_01", CoShow()); }
  void OnSceneDestroying() override;

 private:
  using MemoriesOf = Memories (*)(const Gearmaid& companion);

  Task CoShow();
  TaskOf<std::vector<int32_t>> CoLearn();  // who there is. Answers who is new.
  void Take(const Tarvex::Common::O::Response::GetGearmaidQuestListResponse& reply);
  Task CoGreet(std::vector<int32_t> newcomers);

  // The pages. Each ends when the player goes back, leaves the screen or departs.
  Task CoShowStories();
  Task CoChooseCompanion();
  Task CoShowData();
  Task CoRecall(MemoriesOf list);
  Task CoSelectQuest();

  TaskOf<Press> CoNext();  // that concerns the page, or has turned to another companion
  bool IsOver() const { return isLeaving_ || isDeparting_; }
  bool IsTurn(const Press& press) const { return companion->previous->Sent(press) || companion->next->Sent(press); }
  Task CoExplainClosed(const Parameter::Quest::Area& story) const;
  Task CoTellBoost() const;
  Task CoPlayStory(uint32_t number);
  Task CoDepart();

  const Gearmaid& Shown() const { return *companions_[shown_]; }
  void Show(int gearmaidID);
  StoryAreas Stories() const;  // of the companion on show

  Gearmaids companions_;
  std::size_t shown_ = 0;
  bool isLeaving_ = false, isDeparting_ = false;
};
