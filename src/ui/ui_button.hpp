#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "definitions/timer.hpp"
#include "engine/any.hpp"
#include "ui/sprite.hpp"
#include "ui/ui_2d.hpp"

// The common button. A click sends the scene a message with the name of the button's object; the parameter is the
// object. While a finger rests on it, it pulses between its normal colour and targetColor.
class UIButton : public UIClick2D {
 public:
  enum class Purpose { Ordinary, LeadsOn, LeadsBack, Irrevocable };

  std::vector<Handle<Sprite>> ButtonSprite;  // what shows its colour; the object's own sprite unless the layout says so
  Color targetColor, activeColor, disableColor{0.5f, 0.5f, 0.5f, 1};
  Color initColor;  // the normal colour, which the sprite has when the button wakes
  bool bEnable = true;
  std::optional<Purpose> purpose;  // unless it is one that each screen has
  bool isQuiet = false;            // sounds no error when it is touched although it is disabled

  void Enable(bool isEnabled);  // again, in its normal colour; a press that is under way goes on
  void Paint(Color color) {     // for good
    initColor = color;
    SetColor(color);
  }
  Purpose GetPurpose() const;

  void Write(const std::string& text);  // on the button

  static void ButtonReset(const Any& parameter);  // the button that sent a message, by the message's parameter

  bool AcceptsTouch() const override { return bEnable && UIClick2D::AcceptsTouch(); }
  Color GetColor() const override;
  void SetColor(Color color) override;
  void Reset() override;
  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;
  void OnClick() override;

  void OnBuilt() override;
  void OnWake() override;
  void OnDeactivated() override;
  void OnApplicationFocus(bool isFocused) override;

 protected:
  virtual void ShowHeld();  // in every frame of a press
  virtual void ShowLeft() { SetColor(initColor); }
  void Send(std::string_view suffix = "") const;  // the message named after the object

  bool bTrg = false;             // a press that began here goes on
  bool isRefusedAtOnce = false;  // a disabled button sounds when it is touched instead of when it is released

 private:
  Typedefine::timerFix timerBlink_;
};

// Set-up steps that say what a button is for.
inline constexpr auto LeadsOn = [](UIButton& button) { button.purpose = UIButton::Purpose::LeadsOn; };
inline constexpr auto LeadsBack = [](UIButton& button) { button.purpose = UIButton::Purpose::LeadsBack; };
inline constexpr auto Irrevocable = [](UIButton& button) { button.purpose = UIButton::Purpose::Irrevocable; };
