/*
 * These buttons extend the press handling of their base classes with a lock, pages, a second look
 * or further messages. The overrides mostly call the base and add their step before or after it,
 * as bTrg, initColor and the sprite list change inside those calls.
 */
#include "ui/ui_further_buttons.hpp"

#include "definitions/global.hpp"
#include "ui/quick_menu.hpp"

void UISelectButton::OnRelease(bool bHit) {
  UICommonButton::OnRelease(bHit);
  // A release elsewhere unlocks; one on the button keeps the state for OnClick to toggle.
  isLocked_ &= bHit;
}

void UISelectButton::OnClick() {
  if (!bEnable) return;
  // UIButton::OnClick isn't called, as it would also send the plain name.
  SoundPressed();
  isLocked_ = !isLocked_;
  SetColor(isLocked_ ? activeColor : initColor);
  Send(isLocked_ ? "_@SelectLock" : "_@SelectDecision");
}

void UISpecialButton::OnBuilt() {
  UIButton::OnBuilt();
  // Added afterwards, because UIButton::OnBuilt adds the object's own sprite only to an empty
  // list.
  ButtonSprite.insert(ButtonSprite.end(), {ButtonSpriteSub1, ButtonSpriteSub2});
}

void UISpecialButton::OnWake() {
  UIButton::OnWake();
  // Replaces what the base has just read from the sprite, so that a press also ends in the active
  // colour.
  initColor = activeColor;
  if (bEnable) SetColor(activeColor);
}

void UITabButton::OnClick() {
  if (!bEnable) return;
  // Hiding comes first, so a page that is also onTarget ends up visible.
  for (SceneObject* page : offTargets)
    if (page) page->SetActive(false);
  if (onTarget) onTarget->SetActive(true);
  UIButton::OnClick();
}

void UISpriteButton::SetForceSelectState(bool bSelect) {
  forced_ = bSelect;
  ShowSelected(bSelect);
}

void UISpriteButton::ResetForceSelectState() {
  forced_.reset();
  ShowSelected(false);
}

void UISpriteButton::OnTrg(bool bHit) {
  UIButton::OnTrg(bHit);
  // A forced state, even false, keeps a touch from changing the look.
  if (!forced_) ShowSelected(bHit);
}

void UISpriteButton::OnRelease(bool bHit) {
  UIButton::OnRelease(bHit);
  ShowSelected(IsForceSelectState());
}

void UISpriteButton::ShowSelected(bool isSelected) {
  SelectedObject->object->SetActive(isSelected);
  DefaultObject->object->SetActive(!isSelected);
}

void UISimpleButton::OnTrg(bool bHit) {
  UILongPressButton::OnTrg(bHit);
  if (bEnable && bHit) Send("_@Trg");
}

void UISimpleButton::OnHold(bool bHit) {
  if (useLong)
    UILongPressButton::OnHold(bHit);
  else if (bEnable)
    UIClick2D::OnHold(bHit);
}

void UISimpleButton::OnRelease(bool bHit) {
  if (!bEnable) return;
  // Read before the release, in which UIButton clears bTrg.
  const bool isPressed = bTrg;
  UILongPressButton::OnRelease(bHit);
  if (isPressed) Send("_@Release");
}

static bool IsQuickMenuOpened() { return Global::quickMenu->menuState == Definition::QuickMenu::MenuState::Open; }

// OnRelease isn't held back, so a press from before the menu opened can still end.
void UILongPressExceptButton::OnTrg(bool bHit) {
  if (!IsQuickMenuOpened()) UILongPressButton::OnTrg(bHit);
}
void UILongPressExceptButton::OnHold(bool bHit) {
  if (!IsQuickMenuOpened()) UILongPressButton::OnHold(bHit);
}
void UILongPressExceptButton::OnClick() {
  if (!IsQuickMenuOpened()) UILongPressButton::OnClick();
}

void SMResetObject::SMResetComponentObject() const {
  for (UIButton* button : collisions)
    if (button && button->bEnable) button->Reset();
  if (callback) callback();
}
