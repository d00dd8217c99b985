#include "ui/ui_button.hpp"

#include <algorithm>
#include <cmath>

#include "framework/app/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"

void UIButton::OnBuilt() {
  if (!ButtonSprite) ButtonSprite = object->GetOrAdd<Sprite>();
  UIClick2D::OnBuilt();
}

void UIButton::OnWake() {
  UIClick2D::OnWake();
  initColor = GetColor();
}

void UIButton::DisableButton() {
  bEnable = bTrg = false;
  SetColor(disableColor);
}

void UIButton::EnableButtonAndSetColor(ColorKind kind) {
  EnableButton();
  initColor = getColorByColorKind(kind);
  SetColor(initColor);
}

Color UIButton::getColorByColorKind(ColorKind kind) const {
  switch (kind) {
    case ColorKind::Target: return targetColor;
    case ColorKind::Active: return activeColor;
    case ColorKind::Disable: return disableColor;
  }
  return {};
}

void UIButton::Reset() {
  UIClick2D::Reset();
  if (!IsAwake()) return;
  bTrg = false;
  SetColor(initColor);
}

void UIButton::OnTrg(bool bHit) {
  if (!bEnable) return;
  UIClick2D::OnTrg(bHit);
  bTrg = bHit;
  SetColor(bHit ? targetColor : initColor);
  timerBlink_.Set(1);
}

void UIButton::OnHold(bool bHit) {
  if (!bEnable) return;
  UIClick2D::OnHold(bHit);
  if (!bTrg) return;
  if (!bHit) {
    bTrg = false;
    SetColor(initColor);
    return;
  }
  // A quarter of a turn a second; the target colour stays for a while.
  float angle = static_cast<float>(timerBlink_.time * 90) * DegreesToRadians;
  SetColor(Lerp(initColor, targetColor, std::min(std::abs(std::sin(angle)) * 1.25f, 1.0f)));
  ++timerBlink_;
}

void UIButton::OnRelease(bool bHit) {
  if (!bEnable) {
    if (bHit) Global::mainAudio->System_InterfaceError();
    return;
  }
  UIClick2D::OnRelease(bHit);
  if (!bTrg || !bHit) SetColor(initColor);
  bTrg = false;
}

void UIButton::OnClick() {
  if (!bEnable) return;
  if (hasClickSound_) Global::mainAudio->System_InterfaceDecision();
  SetColor(activeColor);
  Send();
}

void UIButton::Send(std::string_view suffix) const { Scene::Message(object->name + std::string(suffix), object); }

void UIButton::OnDeactivated() {
  if (isResetWhenHidden_ && bEnable) Reset();
}

void UIButton::OnApplicationFocus(bool isFocused) {
  if (!isFocused || !bEnable) return;
  bTrg = false;
  SetColor(initColor);
}
