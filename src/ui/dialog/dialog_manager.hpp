#pragma once
#include <string>
#include <utility>

#include "base/object.hpp"
#include "engine/any.hpp"
#include "engine/layers.hpp"
#include "engine/scene_object.hpp"

class DialogWindowBase;
class UIProgressBar;

// The dialogs of a screen. The caller fills in a pattern of the kind that it wants and opens it:
//
//   auto question = New<DialogManager::FlexHeight>();
//   question->Message = "Sell everything?";
//   question->OnYesCallback = [this] { Sell(); };
//   Scene::dialogManager->Open(question);
//
// One dialog is shown at a time, and nothing else reacts to touch meanwhile. The system has another one for itself,
// above that of the screen.
class DialogManager : public Component {
 public:
  enum class ButtonID : int;
  struct BasePattern;  // dialog_pattern.hpp

  // The kinds. Each is declared beside its window.
  struct Normal;
  struct BackButton;
  struct SystemErrorView;
  struct FlexHeight;
  struct FlexHeightWithoutButton;
  struct SingleColumnInput;
  struct Scroll;
  struct Credit;
  struct InputPassword;
  struct Large;
  struct ChipItemOver;
  struct CharacterChange;
  struct Fulldownload;
  struct WithTipsBalloon;
  struct WithQuestTips;
  struct WebView;
  struct VessaExpeditionReward;
  struct CollectSearchReward;
  struct GetItem;
  struct FlexGetItem;
  struct ScratchHeight;
  struct DisplayItem;
  struct GrindItem;
  struct ExpandChip;
  struct LoginBonus;
  struct Reward;
  struct UsePlumkinCoinOrAC;
  struct UsePlumkinCoinOrRizazOzev;
  struct UsePlumkinCoinOrMyShopTicket;
  struct ConfirmUseOPRecoveryPass;
  struct ChooseOP1ptRecoveryPass;
  struct UsePremium;
  struct BattleMainMenuDialog;
  struct BattleOptionDialog;
  struct PickupScratchWindow;
  struct PointGachaWindow;
  struct GachaResultItemListWindow;
  struct DarkerBlastGrindResultWindow;
  struct TowerQuestBlockDetailInfoDialog;
  struct TowerQuestBlockRewardDialog;
  struct LvMaxCostMaterialDialog;
  struct AwakeningConfirmDialog;
  struct ChoiceEnemyChipDialog;
  struct AllSaleRareEnemyChipConfirmDialog;
  struct AutoSaleSettingSaveDialog;
  struct AcceptBoxAllSaleConfirmDialog;
  struct AcceptBoxAcceptReceiveFailed;
  struct ConfirmFriendRequest;
  struct GotNewRankingTitle;
  struct Tutorial;
  struct TutorialMiravelBalloon;
  struct TutorialMiravelImage;
  struct TutorialDortanImage;
  struct TutorialGuide;
  struct StoryEvent;

  // A dialog that is shown gives way to the new one. One that cannot be opened counts as closed, as any does while
  // another opens or closes: wait for IsPossibleOpen.
  void Open(Ref<BasePattern> pattern);
  // These too do nothing while a dialog opens or closes, nor when a second touch finds it gone already. When it has
  // closed, its OnDialogCloseCallback runs, except after CloseForce.
  void Close();
  void TutorialClose();  // with a pause afterwards
  void CloseForce();

  void CloseTutorialGuide();  // if there is one
  // The dialog stays, but the screen reacts to touch again.
  void FreeScreen();

  bool IsOpen() const { return isOpen_; }
  bool IsAsking() const;                                         // an operation waits for the answer
  bool HoldsTouch() const { return isOpen_ && !isScreenFree_; }  // the screen behind doesn't react
  bool IsPossibleOpen() const { return !dialog_.isMoving; }
  const Ref<BasePattern>& GetCurrentBasePattern() const { return dialog_.pattern; }  // that was opened last
  // The window of the current dialog or what is in it, by its class. OnDialogCloseCallback still finds it.
  template <class Part>
  Part* GetPart() const;

  // The screen with tips for the time of loading. Once it is there, it lies below the dialogs that are opened later,
  // and nothing else reacts to touch until it is closed.
  bool IsOpenedWithQuestTipsBalloon() const { return isLoadingShown_; }
  void CloseWithQuestTipsBalloon(bool isHideFrame);
  bool IsCoCloseWithQuestTipsBalloonExec() const { return loadingClose_.IsRunning(); }
  UIProgressBar* GetProgressBar() const;  // of that screen or of the dialog of a download

  // The quick menu stays locked after this dialog, because another window follows.
  void SetIsQuickMenuLockContinue(bool isContinued) { isQuickMenuLockContinue_ = isContinued; }

  // What of the screen reacts to touch: at once, or when the dialog has closed.
  void ScreenLayers(LayerMask layers);

  // The dialogs of the system: BackButton and SystemErrorView. False when one is there already, or moving.
  bool OpenSystem(Ref<BasePattern> pattern);
  bool CloseSystem();
  bool isSystemDialog = false;  // it is there

  // Offers a message of the screen to the dialog. True when the dialog has answered it.
  bool CallMessage(const std::string& message, const Any& parameter);

  void OnFirstFrame() override;
  void OnFrame() override;
  void OnRemoved() override;

 private:
  struct Channel {
    Ref<BasePattern> pattern;
    Handle<DialogWindowBase> window;
    Ticket motion;
    bool isMoving = false;
    LayerMask layersBefore = Layers::None;  // that reacted to touch when it opened
  };

  void Show(Channel& channel, Ref<BasePattern> pattern, std::string_view layer);
  Task CoOpen();
  Task CoOpenSystem();
  void StartClose(float pause, bool isForced);
  Task CoClose(float pause, bool isForced);
  Task CoCloseSystem();
  void FinishClose(bool isForced);
  Task CoCloseLoading(bool isHideFrame);
  Task CoShowLegalNotice();  // in place of a dialog that spends premium currency
  void FinishCloseSystem();
  SceneObject* CurrentObject() const;

  Channel dialog_, system_;
  Handle<DialogWindowBase> loading_;
  Ticket loadingClose_;
  LayerMask loadingLayersBefore_ = Layers::None;
  Ref<BasePattern> closed_;  // whose OnDialogCloseCallback is due
  bool isOpen_ = false, isScreenFree_ = false, isLoadingShown_ = false, isQuickMenuLockContinue_ = false;
};

template <class Part>
Part* DialogManager::GetPart() const {
  SceneObject* current = CurrentObject();
  return current ? current->GetBelow<Part>(true) : nullptr;
}
