/*
 * Writes the wording of a key into the object's TextMesh with the placeholders filled, on the
 * first frame and at each later activation, and can hand the object to a scroll table.
 */
#include "ui/text_converter.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/premium_currency.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/scroll_table.hpp"

std::string TextConverter::ConvertedText() const { return Trim(Contents::Text::Database::GetString_UI(assign)); }
std::string BuiltInTextConverter::ConvertedText() const { return BuiltinText::GetTextString(assign); }

TextConverter& TextConverter::Replace(const std::string& placeholder, const std::string& value) {
  replacements_.Add(placeholder, value);
  return *this;
}

void TextConverter::Convert() {
  std::string text = ConvertedText();
  // The replacements run one after another, so a value may itself contain a placeholder whose turn
  // comes later, or the one below.
  for (auto& [placeholder, value] : replacements_) text = ::Replace(std::move(text), placeholder, value);
  Get<TextMesh>()->text = ::Replace(std::move(text), "<%AC>", ACiACCombineUtil::ACDisp);
}

// An activation before the first frame is skipped, since OnFirstFrame converts anyway.
void TextConverter::OnActivated() {
  if (isStarted_) Convert();
}

void TextConverter::OnFirstFrame() {
  isStarted_ = true;
  Convert();
  if (!scrollTarget) return;
  constexpr float LineHeight = 24;
  auto* mesh = Get<TextMesh>();
  // Line breaks plus one, so an empty text still takes one line; three lines at lineSpacing 1 give
  // 72.
  auto lines = std::count(mesh->text.begin(), mesh->text.end(), '\n') + 1;
  object->Parent(scrollTarget->object);
  object->localScale = {1, 1, 1};
  scrollTarget->Add({object, {0, mesh->lineSpacing * LineHeight * static_cast<float>(lines)}});
}
