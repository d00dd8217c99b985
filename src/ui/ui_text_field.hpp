#pragma once
#include <string>
#include <string_view>

#include "engine/declared.hpp"
#include "engine/input.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/scroll_table.hpp"
#include "ui/ui_2d.hpp"

// A text that the player writes. A click opens the device's keyboard. When that is done, the scene gets a message with
// the name of the object and the new text.
class UITextField : public UIClick2D {
 public:
  Child<TextMesh> Text{this, "Text"};
  std::string textField;
  int letterMax = 0, lineMax = 1;       // letters in a line, 0 for any number
  bool b2Byte = false;                  // wide letters count as two
  Handle<ScrollTable> scrollTextTable;  // holds a text of any length

  ScreenKeyboardOptions keyboard;       // a secret text is shown as stars
  bool bPlaseholderToInitText = false;  // the keyboard starts empty, with the old text as its placeholder

  Handle<AtlasSprite> frameImageSprite;
  std::string inputedStateSprite;  // the frame's picture when there is a text

  void SetText(std::string_view text);
  void SetNum(std::string_view value);  // shows separators; textField has the bare digits
  void OpenKeyboard();
  bool IsEditText() const { return edited_ == this; }

  void OnWake() override;
  void OnFrame() override;
  void OnDeactivated() override;
  void OnClick() override { SoundPressed(), OpenKeyboard(); }
  void OnRelease(bool bHit) override;

 private:
  void Show();
  bool HasLines() const { return lineMax > 1 || scrollTextTable; }
  std::u16string FittingPart(const std::string& typed) const;

  static inline Handle<UITextField> edited_;  // the keyboard's
  bool isShown_ = false;
};
