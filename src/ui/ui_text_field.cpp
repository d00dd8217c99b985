/*
 * Keeps a text in textField and shows it in Text, wrapped or as one tall row of a scroll table.
 * SetText and SetNum fill it from code. For typing, OpenKeyboard hands the text to ScreenKeyboard
 * and notes this field in edited_; once the keyboard is closed, OnFrame takes the part that fits,
 * shows it and sends it under the object's name.
 */
#include "ui/ui_text_field.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "framework/scene/scene.hpp"
#include "ui/player_text.hpp"

namespace {
constexpr float LineHeight = 24;
constexpr int LeastLines = 3;  // of a text of any length: room for a finger, and letters that can be read

// Printable ASCII and half-width katakana.
bool IsNarrow(char16_t letter) { return (letter >= u' ' && letter <= u'~') || (letter >= 0xFF61 && letter <= 0xFF9F); }

// Breaks the lines of a text that are longer than letterMax. Line breaks of the text end their line.
template <class Width>
std::vector<std::u16string> Wrap(std::u16string_view text, int letterMax, Width width) {
  // Starts with one line, so an empty text gives one empty line.
  std::vector<std::u16string> lines(1);
  int length = 0;
  for (char16_t letter : text) {
    length += width(letter);
    // A line break never moves to a new line: with a maximum of 3, "abc" and a break stay
    // together, while "abcd" becomes "abc" and "d".
    if (length > letterMax && letter != u'\n') {
      lines.emplace_back();
      length = 1;
    }
    lines.back() += letter;
    if (letter != u'\n') continue;
    lines.emplace_back();
    length = 0;
  }
  return lines;
}
}  // namespace

void UITextField::OnWake() {
  UIClick2D::OnWake();
  // The layout's own text is taken only if no text was set before waking.
  if (!isShown_) SetText(Text->text);
}

void UITextField::SetText(std::string_view text) {
  textField = letterMax > 0 && !scrollTextTable ? Substring(text, 0, letterMax * lineMax) : text;
  Show();
}

void UITextField::SetNum(std::string_view value) {
  std::string digits = Replace(std::string(value), ",", "");
  textField = letterMax > 0 && !scrollTextTable ? Substring(digits, 0, letterMax * lineMax) : digits;
  auto number = TryParse<int64_t>(textField);
  // textField keeps the digits without separators. If they are no 64-bit whole number, the shown
  // text stays as it was.
  if (!number) return;
  Text->text = FormatValue(*number, "N0");
  isShown_ = true;
}

void UITextField::Show() {
  isShown_ = true;
  const bool isScrolled = scrollTextTable && letterMax > 0;
  std::u16string text = ToUtf16(textField);
  if (keyboard.isSecret) {
    text.assign(text.size(), u'*');
  } else if (letterMax > 0 && !isScrolled) {
    std::u16string shown;
    for (auto& line : Wrap(text, letterMax, [&](char16_t letter) { return b2Byte && !IsNarrow(letter) ? 2 : 1; })) {
      // A line that ends with its own break gets no second one, which would show as an empty line.
      if (!shown.empty() && shown.back() != u'\n') shown += u'\n';
      shown += line;
    }
    text = shown;
  }
  Text->text = isScrolled ? PlayerText::Wrap(textField, letterMax) : PlayerText::Plain(FromUtf16(text));

  if (!isScrolled) return;
  // With a spacing of 1, two lines count as three and give 72 units, ten lines give 240.
  float height = Text->lineSpacing * static_cast<float>(std::max(LineCount(Text->text), LeastLines)) * LineHeight;
  // The same row is added on every Show, so the old entry has to go first.
  scrollTextTable->RemoveAll();
  scrollTextTable->Add({Text->object->Parent(), {0, height}});
  Text->object->localPosition.y = height / 2;
}

void UITextField::OpenKeyboard() {
  keyboard.text = textField;
  keyboard.isMultiline = HasLines();
  // The keyboard then opens empty, with the current text only as a hint.
  if (bPlaseholderToInitText) keyboard.placeholder = std::exchange(keyboard.text, "");
  // A text fits when FittingPart leaves nothing out of it.
  keyboard.fits = [this](const std::string& text) { return std::ssize(FittingPart(text)) == Length(text); };
  ScreenKeyboard::Open(keyboard);
  edited_ = this;
}

// The keyboard doesn't stay on a screen that has no use for it.
void UITextField::OnDeactivated() {
  if (edited_ != this || !ScreenKeyboard::IsOpen()) return;
  // Without this mark OnFrame doesn't pick the text up, so what was typed is dropped.
  edited_ = nullptr;
  ScreenKeyboard::Close();
}

void UITextField::OnFrame() {
  if (edited_ != this || ScreenKeyboard::IsOpen()) return;
  // Cleared first, so that one closing is handled once.
  edited_ = nullptr;
  textField = FromUtf16(FittingPart(ScreenKeyboard::Text()));
  Show();
  Scene::Message(object->name, textField);
}

std::u16string UITextField::FittingPart(const std::string& typed) const {
  std::u16string text = ToUtf16(typed);
  // Copied texts often end with a line break, which nobody would see in a password.
  std::erase_if(text,
                [&](char16_t letter) { return letter == 0x7F || (letter < u' ' && !(HasLines() && letter == u'\n')); });
  // The server knows neither characters outside the basic plane nor marks.
  for (char16_t& letter : text)
    if ((letter >= 0xD800 && letter <= 0xDFFF) || IsMark(letter)) letter = u' ';
  // Wide letters use up two of the limit: 10 letters on 2 lines allow 20 narrow or 10 wide ones.
  // The letter that takes the limit below zero is the first to be cut.
  if (int limit = letterMax * lineMax; limit > 0 && !scrollTextTable) {
    auto end = std::find_if(text.begin(), text.end(), [&](char16_t letter) {
      limit -= b2Byte && !IsNarrow(letter) ? 2 : 1;
      return limit < 0;
    });
    auto lines = Wrap(std::u16string(text.begin(), end), letterMax, [](char16_t) { return 1; });
    // Line breaks can use up the lines before the letters run out: of "a", "b" and "c" on lines of
    // their own, a field of two lines keeps "a" and "b". Joining the lines again adds no breaks
    // that weren't typed.
    lines.resize(std::min<std::size_t>(lines.size(), lineMax));
    text.clear();
    for (auto& line : lines) text += line;
  }
  return text;
}

void UITextField::OnRelease(bool bHit) {
  UIClick2D::OnRelease(bHit);
  if (!bHit && !textField.empty() && !inputedStateSprite.empty() && frameImageSprite)
    frameImageSprite->SetIdentifier(inputedStateSprite);
}
