#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "engine/declared.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_long_press_button.hpp"

// Kinds of buttons for screens to come: none has them yet.

// Decides with its second click. The first one sends the name of its object with "_@SelectLock", the second one with
// "_@SelectDecision". A touch that ends elsewhere takes the first one back.
class UISelectButton : public UICommonButton {
 public:
  void OnRelease(bool bHit) override;
  void OnClick() override;

 private:
  bool isLocked_ = false;
};

// Begins in its active colour, which two more sprites share. Its label keeps its own.
class UISpecialButton : public UIButton {
 public:
  Child<AtlasSprite> ButtonSpriteSub1{this, "Sub1"}, ButtonSpriteSub2{this, "Sub2"}, ButtonSpriteText{this, "Label"};

  void OnBuilt() override;
  void OnWake() override;
};

// Shows its page instead of the others.
class UITabButton : public UIButton {
 public:
  Handle<SceneObject> onTarget;
  std::vector<Handle<SceneObject>> offTargets;

  void OnClick() override;
};

// Has another look while it is touched, or as long as its owner says so.
class UISpriteButton : public UIButton {
 public:
  Child<AtlasSprite> DefaultObject{this, "Default"}, SelectedObject{this, "Selected", Hidden};

  void SetForceSelectState(bool bSelect);
  void ResetForceSelectState();
  bool IsForceSelectState() const { return forced_.value_or(false); }

  void OnTrg(bool bHit) override;
  void OnRelease(bool bHit) override;

 private:
  void ShowSelected(bool isSelected);
  std::optional<bool> forced_;
};

// Keeps its colour, and tells of each touch: the name of its object with "_@Trg" when it begins and with "_@Release"
// when it ends there, beside what a UILongPressButton sends.
class UISimpleButton : public UILongPressButton {
 public:
  bool useLong = true;  // otherwise a long press is a click

  void SetColor(Color) override {}
  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;
};

// Changes its colour only when it is disabled.
class UIRaidTabButton : public UIButton {
 public:
  UIRaidTabButton() { isRefusedAtOnce = true; }
  void SetColor(Color) override { UIButton::SetColor(bEnable ? Color() : disableColor); }
};

// Does nothing while the quick menu is open.
class UILongPressExceptButton : public UILongPressButton {
 public:
  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnClick() override;
};

// Sets buttons back at a moment of a motion, which calls it.
class SMResetObject : public Component {
 public:
  std::vector<Handle<UIButton>> collisions;
  std::function<void()> callback;

  void SMResetComponentObject() const;
};
