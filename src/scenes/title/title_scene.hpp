#pragma once
#include "base/date_time.hpp"
#include "base/enum_text.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

struct LoginSteps;

// The way into the game: the title screen, what has to be downloaded, and the login of either kind of account. What it
// learns stands in Global::loginSequence.
class TitleScene : public MenuBaseScene {
 public:
  enum class StateID {
    None = -1,
    Title,
    Download,
    UserPolicyEx,
    FirstLogin,
    Inheriting,
    InheritingKestromID,
    InheritingVeltraneID,
    WebView,
    SelectShip,
    InputKestromID,
    InputOneTimePass,
    SelectCharacter,
    SelectClass,
    ChangeCharacter,
    VeltraneLogin,
    OptionMenu,
    Push,
    CacheDelete
  };

  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton", Hidden};

  void CallStart() override;
  std::string StateText() const override;

 private:
  static void ForgetCharacter();
  StateID FirstState();
  Task CoShow(StateID next);
  TaskOf<StateID> CoPlay(StateID state);

  // What the states do. Each answers with the next one, or with None when it has left for another scene. The windows of
  // a state stand beside it.
  TaskOf<StateID> CoTitle();
  TaskOf<StateID> CoDownload();
  TaskOf<StateID> CoUserPolicy();
  TaskOf<StateID> CoFirstLogin();
  TaskOf<StateID> CoInheriting();
  TaskOf<StateID> CoInheritingKestromID();
  TaskOf<StateID> CoInheritingVeltraneID();
  TaskOf<StateID> CoLoginMenu();
  TaskOf<StateID> CoSelectShip();
  TaskOf<StateID> CoInputKestromID();
  TaskOf<StateID> CoInputOneTimePass();
  TaskOf<StateID> CoSelectCharacter();
  TaskOf<StateID> CoSelectClass();
  TaskOf<StateID> CoChangeCharacter();
  TaskOf<StateID> CoVeltraneLogin();
  TaskOf<StateID> CoOptionMenu();
  TaskOf<StateID> CoPush();
  TaskOf<StateID> CoCacheDelete();

  // Steps that several of them take. Those that cannot succeed lead back to a fresh title by themselves, and nothing
  // comes after them.
  Task CoOpenMenu(Handle<CMotion::Possession> window, std::string guide, bool hasReturn = true);
  TaskOf<Press> CoPress();
  Task CoDarken();
  static void Uncover();
  TaskOf<StateID> CoPrepareData();
  Task CoOfferWayBack();
  Task CoCheckService();
  Task CoRegisterDevice();
  TaskOf<bool> CoUpdateData();
  Task CoTakeCharacter();
  TaskOf<StateID> CoEnterGame();
  TaskOf<StateID> CoCreateCharacter();
  TaskOf<bool> CoChangeDevice(std::string gameID, std::string passPhrase);

  StateID state_ = StateID::None;
  bool isInService_ = true;
  DateTime serviceChecked_;
  std::string termsPage_, newsPage_;               // the latter is shown once
  StateID returnState_ = StateID::WebView;         // where the choice of a ship or an account leads back to
  StateID afterLogin_ = StateID::SelectCharacter;  // with the maker's account, also after the one-time pass
  bool isAutoLogin_ = false;                       // with what the save file has
  bool isInheriting_ = false;                      // an account is being moved to this device
  bool isFromTitle_ = false;                       // the move began with the button at the title
  bool isUpdateAnnounced_ = false;                 // the player knows that much has to be fetched
  bool isWipeWanted_ = false;                      // by the player, not by the server
  bool isFromLobby_ = false;                       // for another ship or character
};
ENUM_TEXT(TitleScene::StateID, Title, Download, UserPolicyEx, FirstLogin, Inheriting, InheritingKestromID,
          InheritingVeltraneID, WebView, SelectShip, InputKestromID, InputOneTimePass, SelectCharacter, SelectClass,
          ChangeCharacter, VeltraneLogin, OptionMenu, Push, CacheDelete)
