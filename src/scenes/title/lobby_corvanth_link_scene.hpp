#pragma once
#include "base/enum_text.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "net/api_form.hpp"
#include "ui/ui_common_button.hpp"

// Brings the character into an account of the maker's, which the sibling game shares. That account is logged in on the
// way. Who leaves without having linked the two is logged in as before.
class LobbyCorvanthLinkScene : public MenuBaseScene {
 public:
  enum class StateID {
    None = -1,
    WindowHelp,
    StartWindow,
    GetKestromID,
    SelectShip,
    InputKestromID,
    OneTimePass,
    PlayerName,
    CorvanthLink,
    Finish
  };

  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnToLobbyButton"};

  ~LobbyCorvanthLinkScene() override;
  void CallStart() override;
  // Another account may have logged in there before the call's turn comes.
  bool TakesLatePayments() const override { return false; }
  std::string StateText() const override;

 private:
  Task CoShow();
  TaskOf<StateID> CoPlay(StateID state);
  TaskOf<StateID> CoHelp();
  TaskOf<StateID> CoExplain();
  TaskOf<StateID> CoOfferRegistration();
  TaskOf<StateID> CoSelectShip();
  TaskOf<StateID> CoInputKestromID();
  TaskOf<StateID> CoInputOneTimePass();
  TaskOf<StateID> CoInputPlayerName();
  TaskOf<StateID> CoLink();
  TaskOf<StateID> CoFinish();

  Task CoOpen(Handle<CMotion::Possession> window);
  TaskOf<Press> CoPress();
  TaskOf<bool> CoGoesOn(Handle<CMotion::Possession> window);  // or back
  Task CoGoToLobby(bool isTop);                               // nothing comes after it
  TaskOf<bool> CoLogIn();
  void RestoreLogin();
  StateID AfterLogin() const { return playerName_.empty() ? StateID::PlayerName : StateID::CorvanthLink; }

  StateID state_ = StateID::None;
  ApiLogin ownLogin_;  // once another account may be logged in
  int ship_ = 0;
  std::string kestromID_, password_, playerName_;
  std::string typedName_;  // for an account that has none
  uint32_t userNo_ = 0;    // of that account
  bool needsOneTimePass_ = false;
};
ENUM_TEXT(LobbyCorvanthLinkScene::StateID, WindowHelp, StartWindow, GetKestromID, SelectShip, InputKestromID,
          OneTimePass, PlayerName, CorvanthLink, Finish)
