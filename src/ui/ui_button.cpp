/*
 * Turns touches into colours, sounds and a scene message. OnTrg marks a press in bTrg and restarts
 * the pulse, OnHold pulses or drops the mark when the finger slides off, OnRelease clears it, and
 * OnClick sends the message. While bEnable is false, these four do no more than sound an error.
 * Colours return to initColor, which OnWake reads from the first sprite.
 */
#include "ui/ui_button.hpp"

#include <algorithm>
#include <cmath>
#include <string>

#include "definitions/global.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"

void UIButton::OnBuilt() {
  if (ButtonSprite.empty()) ButtonSprite.push_back(object->GetOrAdd<Sprite>());
  UIClick2D::OnBuilt();
}

void UIButton::Write(const std::string& text) { object->Demand("Text")->GetOrAdd<TextMesh>()->text = text; }

void UIButton::OnWake() {
  UIClick2D::OnWake();
  // Read before the disabled colour is set, or a button that wakes disabled would take that as its
  // normal colour.
  initColor = GetColor();
  if (!bEnable) SetColor(disableColor);  // before it was shown
}

Color UIButton::GetColor() const { return ButtonSprite.empty() || !ButtonSprite[0] ? Color() : ButtonSprite[0]->color; }

void UIButton::SetColor(Color color) {
  for (Sprite* sprite : ButtonSprite)
    if (sprite) sprite->color = color;
}

// Screens agree on the names of what ends them.
UIButton::Purpose UIButton::GetPurpose() const {
  if (purpose) return *purpose;
  const std::string_view name = object->name;
  // These words count anywhere in the name and come before the endings, so "CloseDecideButton"
  // leads back, not on.
  for (std::string_view word : {"Return", "Close", "Cancel", "DialogBack"})
    if (name.find(word) != name.npos) return Purpose::LeadsBack;
  return name.ends_with("DecideButton") || name.ends_with("DecisionButton") ? Purpose::LeadsOn : Purpose::Ordinary;
}

void UIButton::Enable(bool isEnabled) {
  bEnable = isEnabled;
  if (!isEnabled) bTrg = bClick = false;
  if (IsAwake()) SetColor(isEnabled ? initColor : disableColor);  // until then it has to keep its normal colour
}

void UIButton::ButtonReset(const Any& parameter) {
  auto* sender = parameter.As<SceneObject>();
  if (UIButton* button = sender ? sender->Get<UIButton>() : nullptr) button->Reset();
}

void UIButton::Reset() {
  UIClick2D::Reset();
  // Until it wakes, initColor may not be the sprite's colour yet.
  if (!IsAwake()) return;
  bTrg = false;
  SetColor(initColor);
}

void UIButton::OnTrg(bool bHit) {
  if (!bEnable) {
    if (bHit && isRefusedAtOnce && !isQuiet) Global::mainAudio->System_InterfaceError();
    return;
  }
  UIClick2D::OnTrg(bHit);
  bTrg = bHit;
  timerBlink_.Set(1);
  if (bHit)
    SetColor(targetColor);
  else
    ShowLeft();
}

void UIButton::OnHold(bool bHit) {
  if (!bEnable) return;
  UIClick2D::OnHold(bHit);
  // After the finger has slid off, coming back doesn't resume the pulse; that takes a new OnTrg.
  if (!bTrg) return;
  bTrg = bHit;
  if (bHit)
    ShowHeld();
  else
    ShowLeft();
}

void UIButton::OnRelease(bool bHit) {
  if (!bEnable) {
    if (bHit && !isRefusedAtOnce && !isQuiet) Global::mainAudio->System_InterfaceError();
    return;
  }
  UIClick2D::OnRelease(bHit);
  if (!bTrg || !bHit) ShowLeft();
  bTrg = false;
}

void UIButton::OnClick() {
  if (!bEnable) return;
  SoundPressed();
  SetColor(activeColor);
  Send();
}

// The pulse takes two seconds and stays at the target colour for a while.
void UIButton::ShowHeld() {
  // At time 1 the angle is 90 degrees, and 1.25 is cut to 1. The sine passes 0.8 at about 53
  // degrees, so the full target colour lasts from about 0.59 to 1.41.
  float angle = static_cast<float>(timerBlink_.time * 90) * DegreesToRadians;
  SetColor(Lerp(initColor, targetColor, std::min(std::abs(std::sin(angle)) * 1.25f, 1.0f)));
  ++timerBlink_;
}

void UIButton::Send(std::string_view suffix) const { Scene::Message(object->name + std::string(suffix), object); }

void UIButton::OnDeactivated() {
  if (bTrg && bEnable) Reset();
}

void UIButton::OnApplicationFocus(bool isFocused) {
  if (!isFocused || !bEnable) return;
  bTrg = false;
  ShowLeft();
}
