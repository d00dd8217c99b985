#pragma once
#include <map>
#include <memory>
#include <optional>
#include <set>

#include "base/enum_text.hpp"
#include "definitions/quest.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/top/boosts.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_scroll.hpp"

namespace Definition::Scene {
enum class Name;
}
namespace Tarvex::Common::O::Response {
struct GetQuestListResponse;
}
namespace Parameter::Quest {
struct Summary;
}

class PreparationWindow;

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

  struct Part {           // of a category's areas
    bool isHard = false;  // of the stories in seasons
    uint32_t series = 0;  // of those in series; 0 for all
  };

  MenuLayout layout{world2D, ""};
  Child<TextMesh> HeaderMenuTitle{world2D, "HeaderMenuTitle"};
  Child<LobbyBoosts> boosts{world2D, "Boosts"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton", Hidden};
  Child<UICommonButton> autoPlay{layout.Footer, "CheckButton", Hidden};  // of stories
  Child<TextMesh> autoPlayText{autoPlay, "Text", [](TextMesh& part) { part.text = "Stories play by themselves"; }};

  void CallStart() override;
  std::string StateText() const override;

 private:
  using Category = Definition::AreaSelectCategory;
  using Door = Definition::Scene::Name;

  Task CoShow();
  TaskOf<StateID> CoPlay(StateID state);
  StateID FirstState();
  StateID Restore();  // after VisitEquipment
  StateID VisitEquipment(StateID comesBackTo);

  // The pages
  TaskOf<StateID> CoSelectSeries();
  TaskOf<StateID> CoSelectArea();
  TaskOf<StateID> CoEnterRaids();
  TaskOf<StateID> CoSelectRaid();
  TaskOf<StateID> CoSelectQuest();
  TaskOf<StateID> CoFetchFriends();
  TaskOf<StateID> CoFetchEventCharacters();
  TaskOf<StateID> CoSelectFriend();
  TaskOf<StateID> CoPrepare();
  TaskOf<StateID> CoShowLinkSkills();

  std::string Title() const;
  void Show(const char* guide);       // how every page begins
  TaskOf<Press> CoNext();             // that concerns the page
  StateID TurnTo(Category category);  // another list of areas

  // To other screens
  static StateID GoTo(Door scene, Request request);
  static StateID GoToLobby();
  static StateID GoToRaidEvent();
  StateID BackToQuests();

  // The quests
  // That the player has chosen. None in towers and survival quests, whatever was selected here before.
  static Ref<Parameter::Quest::Summary> ChosenQuest();
  TaskOf<bool> CoPlayStoryQuest(uint32_t questNo);
  TaskOf<bool> CoCheckQuest(Ref<Parameter::Quest::Summary> quest);
  StateID Take(const Parameter::Quest::Summary& quest);

  // The departure
  bool IsEventBattle() const;
  Task CoSetRematches();
  TaskOf<bool> CoMayDepart();
  Task CoHearCompanion(Handle<PreparationWindow> window);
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
  Task CoShowBackground();

  Category category_ = Category::NewStory;
  Part part_;
  std::set<Category> fetchedStories_;                          // since the counter was entered
  std::optional<UIScroll::ScrollPosCapturedInfo> questPlace_;  // of the list from which the last quest was taken
  bool isRewardPage_ = false;                                  // of the raids
  double nextRaidUpdate_ = 0;                                  // game time from which on the player may ask anew
  std::map<std::string, std::shared_ptr<Texture>> backgrounds_;
  StateID state_ = StateID::None;
};
ENUM_TEXT(LobbyQuestScene::StateID, None, InMenu, AreaSelect, QuestSelect, AreaSelectEmergency, AreaSelectSpecial,
          AreaSelectTutorial, Communication, Friend, FinalPreparation, ChipDetail, ItemDetail, AreaNewStory,
          QuestSelect2, LinkSkill, SeriesQuestSelect, CommEventBattle)
