#pragma once
#include "base/enum_text.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "resources/resource_ware_house.hpp"
#include "scenes/lobby/top/lobby_figure.hpp"
#include "state/global_tutorial.hpp"
#include "ui/ui_common_button.hpp"

namespace Definition::Scene {
enum class Name;
}
struct CallOptions;
struct LobbyTop;
namespace Tarvex::Common::O::Response {
struct Bunner;
}

// Where the player comes home: after the login, after every quest and from every other screen. It fetches what has
// changed, tells the news and offers everything that the player can do. Its menus are states of the same scene.
class LobbyScene : public MenuBaseScene {
 public:
  enum class StateID {
    None = -1,
    Top,
    Communication,
    ResourceWait,
    MenuOption,
    MenuCharacterInformation,
    MenuInputItemCode,
    MenuDataDownload,
    MenuPhoneChange,
    MenuACCharge,
    MenuInvite,
    MenuDeleteAccount
  };

  MenuLayout layout{world2D, ""};
  Child<LobbyFigure> figure{world3D, "Figure", Hidden};
  Child<LobbyAura> aura{world3D, "Aura"};  // wherever the figure is seen
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton", Hidden};
  Child<TextMesh> returnText{returnButton, "Text"};

  void CallStart() override;
  void CallLateUpdate() override;
  std::string StateText() const override;

 private:
  static StateID FirstState();
  Task CoShow(StateID next);
  TaskOf<StateID> CoPlay(StateID state);

  // What the states do. Each answers with the next one, or with None when it has left for another scene.
  TaskOf<StateID> CoTop();
  TaskOf<StateID> CoCommunicate();
  TaskOf<StateID> CoPrepare();
  TaskOf<StateID> CoOption();
  TaskOf<StateID> CoCharacterInformation();
  TaskOf<StateID> CoInputItemCode();
  TaskOf<StateID> CoDataDownload();
  TaskOf<StateID> CoPhoneChange();
  TaskOf<StateID> CoACCharge();
  TaskOf<StateID> CoInvite();
  TaskOf<StateID> CoDeleteAccount();

  TaskOf<Press> CoMenuPress();
  TaskOf<StateID> CoEndMenu(Handle<SceneObject> window, Press press);

  Task CoDecorate();   // picture and music
  Task CoPlayMusic();  // the lobby's own

  // Steps of the entry.
  static CallOptions Calls();
  Task CoShowTip();
  TaskOf<StateID> CoFetchAll();
  Task CoFetchCharacter();
  Task CoFetchLobby();
  Task CoImportExp();
  Task CoCancelQuests();
  Task CoFindFirstQuest();
  Task CoStartFirstQuest();

  // What the lobby tells whoever arrives. Some of it leads to another screen, which the quick menu then has as its
  // order.
  Task CoArrive();
  Task CoTellStory();
  static void PutOffLesson();  // if the player couldn't end it now
  Task CoOfferToSkip();
  Task CoGuideNewcomer();
  Task CoHearGuide(GlobalTutorial::PlayerList& guide);
  Task CoTellNotices();
  Task CoTellSupport();
  TaskOf<bool> CoReturnToSurvival();  // false: there is nothing to return to, or the player doesn't want to
  Task CoReveal();                    // before anything is shown to a player who was about to pass through

  // The top screen
  void ShowTop(LobbyTop& top);
  TaskOf<StateID> CoAnswer(LobbyTop& top, Press press);
  void ShowNews();
  void ShowCharacterButton();  // in the header
  TaskOf<StateID> CoGo(Definition::Scene::Name scene, Request request);
  Task CoAskForLogout();
  Task CoFollow(Tarvex::Common::O::Response::Bunner banner);

  StateID state_ = StateID::None;
  std::unique_ptr<Texture> updateNews_;              // behind the tip, after the title
  ResourceWareHouse::OrderTicket companionPicture_;  // until she is there
  static constexpr uint32_t FirstQuest = 1000903;
  uint32_t storyQuestNo_ = 0;      // the last one that was cleared
  bool isOutdated_ = false;        // what the server has told about the lobby
  bool asksForSeason_ = true;      // once, when a new one has begun
  bool isPassingThrough_ = false;  // from a quest back to where it was chosen, unless there is something to tell
};
ENUM_TEXT(LobbyScene::StateID, Top, Communication, ResourceWait, MenuOption, MenuCharacterInformation,
          MenuInputItemCode, MenuDataDownload, MenuPhoneChange, MenuACCharge, MenuInvite, MenuDeleteAccount)
