/*
 * Types into a text field through the screen keyboard and checks what is stored, what is shown and
 * what the scene hears. Type() plays one whole edit: click, enter the text, close, then a frame
 * after which the field has taken over the result and sent it to the scene under its object's
 * name.
 */
#include "ui/ui_text_field.hpp"

#include <gmock/gmock.h>

#include "base/text.hpp"
#include "framework/scene/scene.hpp"
#include "support/game_engine.hpp"

namespace {
struct FieldScene : Scene {
  std::string typed;
  void CallMessage(const std::string& message, const Any& parameter) override {
    EXPECT_EQ(message, "Field");
    typed = parameter.ValueOr(std::string("?"));
  }
};

struct TextFieldTest : testing::Test {
  std::string Type(const std::string& text) {
    field->OnClick();
    EXPECT_TRUE(field->IsEditText());
    engine.Frame(0.1f);
    ScreenKeyboard::Text(text);
    ScreenKeyboard::Close();
    engine.Frame(0.1f);
    EXPECT_FALSE(field->IsEditText());
    // Empties the record as well, so an edit that sends nothing cannot pass with the text of the
    // one before.
    return std::exchange(scene->typed, "");
  }

  GameEngine engine;
  FieldScene* scene = SceneObject::New("Scene")->Add<FieldScene>();
  UITextField* field = SceneObject::New("Field", scene->world2D)->Add<UITextField>();
};
}  // namespace

TEST_F(TextFieldTest, KeepsWhatFits) {
  // letterMax counts per line, and 0 sets no limit. With isWide a Japanese letter counts as two:
  // "abあ" fills a line of 4 and "いう" the next. Breaks added for display are not part of the kept
  // value.
  struct {
    int letterMax, lineMax;
    bool isWide;
    std::string typed, kept, shown;
  } cases[] = {
      {0, 1, false, "any length", "any length", "any length"},
      {4, 1, false, "abcdef", "abcd", "abcd"},
      {4, 2, false, "ab\ncdefgh", "ab\ncdef", "ab\ncdef"},
      {3, 3, false, "abcdefg", "abcdefg", "abc\ndef\ng"},
      {3, 2, false, "a\nb\nc", "a\nb\n", "a\nb\n"},
      {4, 1, true, "あいう", "あい", "あい"},
      {4, 2, true, "abあいうえお", "abあいう", "abあ\nいう"},
      {9, 1, false, "a😀b", "a  b", "a  b"},
      {0, 1, false, "\tSecret123\r\n", "Secret123", "Secret123"},
  };
  for (auto& [letterMax, lineMax, isWide, typed, kept, shown] : cases) {
    field->letterMax = letterMax;
    field->lineMax = lineMax;
    field->b2Byte = isWide;
    EXPECT_EQ(Type(typed), kept);
    EXPECT_EQ(field->textField, kept);
    EXPECT_EQ(field->Text->text, shown);
    field->OnClick();
    EXPECT_EQ(ScreenKeyboard::Options().isMultiline, lineMax > 1);
    EXPECT_TRUE(ScreenKeyboard::Options().fits(kept));
    // The keyboard's own check has to agree with the field: "abcdef" is cut from 6 letters to 4,
    // so it must not fit.
    EXPECT_EQ(ScreenKeyboard::Options().fits(typed), Length(kept) == Length(typed));
    ScreenKeyboard::Close();
    engine.Frame(0.1f);
  }
}

TEST_F(TextFieldTest, TakesItsKeyboardAlong) {
  field->OnClick();
  // Hiding the field closes its keyboard, and Type() then shows that a new edit can start.
  field->object->SetActive(false);
  EXPECT_FALSE(ScreenKeyboard::IsOpen());
  field->object->SetActive(true);
  EXPECT_EQ(Type("abc"), "abc");
}

TEST_F(TextFieldTest, ShowsNumbersAndSecrets) {
  field->SetNum("1234,567");
  EXPECT_EQ(field->textField, "1234567");
  EXPECT_EQ(field->Text->text, "1,234,567");
  // Text that is no number is stored, but the shown text stays as it was.
  field->SetNum("12a");
  EXPECT_EQ(field->textField, "12a");
  EXPECT_EQ(field->Text->text, "1,234,567");
  field->keyboard.isSecret = field->bPlaseholderToInitText = true;
  EXPECT_EQ(Type("abc"), "abc");
  EXPECT_EQ(field->Text->text, "***");
  // The old value appears as the placeholder, and the keyboard itself starts empty.
  field->OnClick();
  EXPECT_EQ(ScreenKeyboard::Options().placeholder, "abc");
  EXPECT_EQ(ScreenKeyboard::Text(), "");
}
