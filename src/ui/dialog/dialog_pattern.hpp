#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "ui/dialog/dialog_manager.hpp"

// The row of buttons below a dialog.
enum class DialogManager::ButtonID : int {
  YesNo,
  Close,
  OkReturn,
  RegisterReturn,
  Tutorial,
  RizazOzev,
  YesNoCustom,  // titles of the custom ones come from ButtonText
  TripleCustom,
  OK,
  ACCharge,
  ChangeCharacter,
  PetRecovery,
  CollectSearchtRetry,
  PickupScratch,
  RetryYesNo,
  YesNoCustomWithMedalIcon,
  PickupScratchWithGoToReset,
  None,
};

// What the caller says about a dialog: its texts, its buttons and what they do. The kinds add data of their own.
struct DialogManager::BasePattern : Object {
  using Action = std::function<void()>;

  std::string Title, Message;
  DialogManager::ButtonID ButtonID = DialogManager::ButtonID::YesNo;
  std::vector<std::string> ButtonText;  // titles of the buttons, where the kind or the row takes them
  std::vector<float> ButtonTextSize;    // factors for the size of the custom rows' titles
  bool IsMinimum = false;               // the smaller variant of the window, if there is one
  bool isSCCButtonActive = false;       // shows the button of the legal notice, in windows that have it
  bool hasWayOut = false;               // a button that closes it beside a row of which each leads on
  bool isIrrevocable = false;           // what its first button does
  bool IsManualFade = false;            // the caller sees to the screen behind
  bool isSudden = false;                // it comes while the player may still tap, and waits for SuddenSeconds
  float FadeAlfa = 0.5f;                // how dark it gets

  std::optional<std::string> answer;  // for Ask: any button closes the dialog and stands here

  Action OnDialogOpenCallback, OnDialogCloseCallback;  // when the window has moved in, and when it has gone

  // The buttons. Most of them close the dialog, with or without an action.
  Action OnYesCallback, OnNoCallback, OnCloseCallback, OnOkCallback, OnOK2Callback, OnReturnCallback;
  Action OnRegisterCallback, OnExpandCallback, OnLabCallback, OnShopCallback, OnDepotExpandCallback;
  Action OnFirstCallback, OnSecondCallback, OnThirdCallback;
  Action OnProgressClickCallback, OnProgressGaugeFullCallback, OnProgressGaugeEmptyCallback;
  Action OnTutorialCallback, OnMiravelCallback, OnDortanCallback, OnLoginBonusCallback;
  Action OnFukkatsuCallback, OnRetireCallback, OnQuestRetireButtonCallback;
  Action OnOptionButtonCallback, OnAutoRematchButtonCallback;
  Action OnUsePlumkinCoinCallback, OnUseRizazOzevCallback, OnUseACCallback, OnUseMyShopTicketCallback;
  Action OnUsePremiumYesCallback, OnUsePremiumNoCallback, OnACChargeButtonCallback;
  Action OnUseOPFullRecoverPassCallback, OnUseOP1ptRecoverPassCallback;
  Action OnDLItemIconCallback, OnDLCharaDataCallback, OnDLAllCallback;
  Action OnPetRecoveryCallback, OnCollectSearchtRetryCallback;
  Action OnPickupScratchYesCallback, OnPickupScratchNoCallback, OnPickupScratchGoToResetCallback;
  Action ONSCCButtonUseACCallback;  // when the legal notice has been read

  // A touch on the icon of an item that has details to show, with the icon's place in the list.
  std::function<void(int icon)> OnRewardDetailInfoCallback;
  virtual int64_t ItemAt(int /*icon*/) const { return 0; }  // its master number; 0 where there is none

  // How dark the screen gets behind the window: 0 leaves it alone.
  virtual float BackdropAlpha() const { return IsManualFade ? 0 : FadeAlfa; }
};
