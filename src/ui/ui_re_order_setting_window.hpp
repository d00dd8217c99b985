#pragma once
#include <functional>
#include <string>

#include "engine/any.hpp"
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "save/chara_data.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_choice.hpp"
#include "ui/ui_common_button.hpp"

// Whether, with whom and how often a quest starts again by itself.
class UIReOrderSettingWindow : public Component {
 public:
  enum class CurrentScene : int { None, Lobby, Field, Battle };

  bool isOpenedWindow = false;
  bool isCheckNow = false;  // the player is asked whether to save or to leave

  // A battle also closes its other windows when the player saves, and can close this one at any time.
  std::function<void()> optionWindowAllCloseCallback, optionWindowForceCloseCallback;

  void SetupParameter(std::function<void()> closeCallback, CurrentScene sceneType);
  void Show(bool isLoad);  // without it what has been set and not saved is still there
  void MessageControl(const std::string& message, const Any& parameter);
  void ForceAllWindowClose();

 private:
  void ChangeCount(int change);
  void Save() const;
  void Ask(bool isSave);
  void TakeAnswer(bool isYes, bool isSave);
  void Leave(std::function<void()> callback);
  void Close(std::function<void()> then = nullptr);
  Task CoClose(std::function<void()> then);

  Child<CMotion::Possession> window_{this, "WindowDialog"};
  Group once_{window_, "Repetition"}, until_{window_, "Friendships"};
  UIChoice isOn_{&once_, {"ReOrderOffButton", "ReOrderOnButton"}, [this](int chosen) { order_.isReOrder = chosen; }};
  UIChoice type_{&until_, {"RefAllButton", "RefOnePersonButton", "RefOffButton"}, [this](int chosen) {
                   order_.reOrderType = chosen + 1;
                 }};
  Child<TextMesh> refCountText{window_, "Count"};
  Child<UICommonButton> minus_{window_, "MinusButton"}, add_{window_, "AddButton"};
  Child<UICommonButton> save_{window_, "ReOrderSaveButton"}, close_{window_, "UIReOrderCloseButton"};

  SaveData::OptionReOrderParamaeter order_;
  CurrentScene sceneType_ = CurrentScene::None;
  std::function<void()> closeCallback_;
  Ticket closing_;
  bool isForceCloseWindow_ = false;
};
