#pragma once
#include "engine/layers.hpp"
#include "framework/scene/presses.hpp"
#include "framework/scene/scene.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_header.hpp"

namespace Parameter::QuickMenu {
struct SceneParameter;
}

// Base of the menu screens: windows, the picture behind them, header and footer, and the way to the next screen.
class MenuBaseScene : public Scene {
 public:
  using Windows = std::vector<Handle<CMotion::Possession>>;

  // There in the screens that declare them: see MenuLayout.
  Optional<Sprite> BG{world2D, "BG"};
  Optional<UIHeader> uiHeader{world2D, "Header"};
  Optional<UILayout> Footer{world2D, "Footer"};

  // Shows these windows and no other. It ends as soon as the first of them has arrived or gone, at once when one of
  // them was open before; until then nothing reacts to touch.
  template <class... Window>
  Task CoOpenWindow(const Window&... windows) {
    ShowHeader(IsHeaderDue());
    return CoMoveWindows({windows...});
  }
  Task CoCloseWindow() { return CoMoveWindows({}); }
  Windows ManageWindowList;  // that are open

  Presses presses;  // what the player does
  // How most menu screens start: picture, footer and line of help, and then what happens there.
  void Begin(const std::string& guide, Task flow);

  // What reacts to touch.
  LayerMask EnableLayer = Layers::All, DisableLayer = Layers::None;
  void EnableUI();
  void DisableUI();

  // The picture behind the screen. It is kept for the next screen, which fades its own one in over it.
  void SetBGTexture();  // the downloaded one, if there is one
  void SetBGTexture(std::shared_ptr<Texture> texture);
  void SetBGExpand();
  Task CoChangeBGTexture();  // within a screen: the new picture appears over the old one
  void BGFade();

  // As ChangeScene, when the screen is ready to be left.
  void GotoNextScene(std::string_view sceneName, Change change = {});
  void GotoNextScene(const Parameter::QuickMenu::SceneParameter& order);  // without an order to the top of the lobby
  Task CoLeave();  // the windows close, and the game goes where the quick menu has ordered
  void GotoSaleScene(bool isChip);
  void ReloadLobbyBgm() { isReloadLobbyBgm_ = true; }  // before the next screen

  void ShowHeader(bool isShow);
  void UpdateHeader();
  void ShowInfoButton(bool isShow, bool isRequireBlinkAnimation);
  LobbyGuide* GetGuide() const { return uiHeader ? uiHeader->guide.Get() : nullptr; }
  void SetGuideMessage(const std::string& assign);  // the key of an interface text
  void SetGuideMessageDirect(const std::string& message);
  void ClearGuideMessage();

  void SetQuickMenuFooter();  // the footer gives way to the quick menu

  // For the beginning of CallMessage: true when the message is not for the screen. The button for more points opens
  // their purchase.
  bool MessageControlMenuBase(const std::string& message, const Any& parameter, bool isDisable);

  void CallUpdate() override { UpdateHeader(); }
  void CallMessage(const std::string& message, const Any& parameter) override;

 protected:
  // What has to be done before the screen changes.
  virtual Task CoSceneChanging(std::string sceneName, Request request);

 private:
  Task CoMoveWindows(Windows windows);
  static bool IsHeaderDue();
  void KeepBG() const;
  Task CoBGSave();
  Task CoBGFade();
  Task CoGotoNextScene(std::string sceneName, Change change);
  bool OnOpRecoveryMessage(const Any& parameter);  // false when the purchase isn't possible now
  Task CoRecoverOp();

  std::shared_ptr<Texture> bgTexture_;  // while the loader has gone on to the next screen's
  Ticket bgFade_;
  bool isBGSaveOnScene_ = false, isReloadLobbyBgm_ = false;
  bool isOpRecovery_ = false;
  bool isFooterHidden_ = false;  // by the quick menu
};

// What a menu screen usually consists of, besides its windows:
//   struct LobbyClassScene : MenuBaseScene {
//     MenuLayout layout{world2D, ""};
struct MenuLayout : Group {
  using Group::Group;
  Child<Sprite> BG{this, "BG"};
  Child<CMotion::Possession> fade{BG, "", CMotion::Ghosts({{CMotion::GhostID::LobbyBGFade}})};
  Child<UIHeader> uiHeader{this, "Header"};
  Child<UILayout> Footer{this, "Footer"};
  Child<CMotion::Possession> footerMotions{
      Footer, "",
      CMotion::Ghosts({{CMotion::GhostID::Layout, CMotion::GhostLayout::FooterIn},
                       {CMotion::GhostID::Layout, CMotion::GhostLayout::FooterOut}})};
};
