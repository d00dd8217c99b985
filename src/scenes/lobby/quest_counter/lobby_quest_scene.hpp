#pragma once
#include <set>

#include "base/enum_text.hpp"
#include "definitions/quest.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

namespace Tarvex::Common::O::Response {
struct GetQuestListResponse;
}
namespace Parameter::Quest {
struct Summary;
}

// The quest counter: the player chooses an area and a quest, takes a friend along, checks the equipment and departs
// into the field, which orders the quest. Each page is a state, which answers with the next one.
class LobbyQuestScene : public MenuBaseScene {
 public:
  enum class StateID {  // other screens lead here by these numbers
    Departed = -2,      // into the quest
    None = -1,          // to where the quick menu has its order
    InMenu,
    AreaSelect,
    QuestSelect,
    AreaSelectEmergency,
    AreaSelectSpecial,
    AreaSelectTutorial,
    Communication,
    Friend,
    FinalPreparation,
    ChipDetail,
    ItemDetail,
    AreaNewStory,
    QuestSelect2,
    LinkSkill,
    SeriesQuestSelect,
    CommEventBattle
  };

  MenuLayout layout{world2D, ""};
  Child<TextMesh> HeaderMenuTitle{world2D, "HeaderMenuTitle"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override;
  void CallUpdate() override { UpdateHeader(); }
  std::string StateText() const override;

 private:
  using Category = Definition::AreaSelectCategory;
  using Door = Definition::Scene::Name;

  Task CoShow();
  TaskOf<StateID> CoPlay(StateID state);
  StateID FirstState();
  StateID Restore();  // after a visit to the screen of the equipment

  // The pages
  TaskOf<StateID> CoSelectArea();
  TaskOf<StateID> CoEnterRaids();
  TaskOf<StateID> CoSelectRaid();
  TaskOf<StateID> CoSelectQuest();
  TaskOf<StateID> CoFetchFriends();
  TaskOf<StateID> CoFetchEventCharacters();
  TaskOf<StateID> CoSelectFriend();
  TaskOf<StateID> CoPrepare();
  TaskOf<StateID> CoShowLinkSkills();

  void Show(const char* guide);       // how every page begins
  StateID TurnTo(Category category);  // another list of areas
  StateID BackToQuests();
  StateID GoTo(Door scene, Request request = Request::None);

  // The quests
  TaskOf<bool> CoPlayStoryQuest(uint32_t questNo);
  TaskOf<bool> CoCheckQuest(Ref<Parameter::Quest::Summary> quest);
  StateID Take(const Parameter::Quest::Summary& quest);

  // The departure
  bool IsEventBattle() const;
  Task CoSetRematches();
  TaskOf<bool> CoMayDepart();
  Task CoHearCompanion(Handle<UICommonButton> skip);
  void StartQuest();
  Task CoDepart();

  // The areas
  TaskOf<bool> CoTellNews();
  TaskOf<bool> CoUpdateAreas();  // false: there are none
  TaskOf<StateID> CoLeaveWithoutAreas();
  TaskOf<bool> CoUpdateRaids();  // false here too
  bool IsListOld() const;
  Task CoFetchAreas();
  void TakeAreas(const Tarvex::Common::O::Response::GetQuestListResponse& reply);
  Task CoCancelOrders();
  Task CoPlayMusic();

  Category category_ = Category::NewStory;
  bool isHard_ = false;                // the kind of areas that is shown
  std::set<Category> fetchedStories_;  // since the counter was entered
  bool isRewardPage_ = false;          // of the raids
  double nextRaidUpdate_ = 0;          // game time from which on the player may ask anew
  StateID state_ = StateID::None;
};
ENUM_TEXT(LobbyQuestScene::StateID, None, InMenu, AreaSelect, QuestSelect, AreaSelectEmergency, AreaSelectSpecial,
          AreaSelectTutorial, Communication, Friend, FinalPreparation, ChipDetail, ItemDetail, AreaNewStory,
          QuestSelect2, LinkSkill, SeriesQuestSelect, CommEventBattle)
