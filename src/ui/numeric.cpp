/*
 * Turns a number into a row of sprites, one for each character, cut from a texture whose pictures
 * lie side by side. OnFrame formats currentValue and draws only when the text has become another,
 * so writing that field is enough to change what is shown. A count-up merely moves currentValue
 * over time and leaves the rest to the frames. The sprites are made in OnWake, and their number
 * stays as maxDigits was then.
 */
#include "ui/numeric.hpp"

#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "engine/wait.hpp"
#include "ui/sprite.hpp"

using NumericResource::FontID;

namespace {
// The rectangle of the digit 0, in pixels of the texture. Picture n lies n widths to the right of
// it: with a width of 32 and a left edge of 0, the 7 goes from 224 to 256.
struct Font {
  const char* material;
  int width, height;
  Typedefine::UV zero;
};
// FontID is the index, so the rows have to keep the order of that enum.
constexpr Font Fonts[] = {
    {"ObjSlotM", 32, 32, {0, 416, 32, 448}},
    {"ObjSlotM", 32, 32, {384, 416, 416, 448}},
    {"CommonUI", 32, 32, {0, 384, 32, 416}},
    {"ObjMainM", 64, 64, {0, 832, 64, 896}},
    {"ObjShareM", 64, 64, {0, 256, 64, 320}},
    {"ObjShareM", 64, 64, {0, 320, 64, 384}},
    {"Shop/ObjShop01M", 32, 64, {0, 832, 32, 896}},
    {"Shop/ObjShop01M", 32, 32, {0, 896, 32, 928}},
    {"Shop/ObjShop01M", 32, 64, {0, 832, 32, 896}},
    {"Shop/ObjShop01M", 32, 32, {0, 896, 32, 928}},
    {"ObjSlotM", 96, 98, {0, 511, 96, 609}},
    {"03_battle_partsM", 32, 32, {487, 3, 519, 35}},
    {"03_battle_partsM", 9, 9, {167, 865, 176, 876}},
    {"03_battle_partsM", 30, 20, {3, 88, 33, 108}},
    {"Quest_setM", 15, 14, {136, 137, 151, 151}},
    {"33_battle_fontM", 32, 32, {3, 110, 35, 142}},
    {"33_battle_fontM", 32, 32, {3, 2, 35, 34}},
    {"33_battle_fontM", 32, 32, {3, 38, 35, 70}},
    {"33_battle_fontM", 32, 32, {3, 74, 35, 106}},
    {"24_et_quest_parts_fontM", 64, 64, {3, 71, 67, 135}},
    {"24_et_quest_parts_fontM", 36, 42, {3, 139, 39, 181}},
    {"24_et_quest_parts_fontM", 36, 42, {507, 139, 543, 181}},
    {"24_et_quest_parts_fontM", 64, 64, {3, 3, 67, 67}},
};

// Where its picture is in the row. What has none shows a zero.
int Glyph(char character) {
  if (character >= '0' && character <= '9') return character - '0';
  switch (character) {
    case '.':
    case ':': return 10;
    case '$': return 11;
    case ',':
    case '_': return 12;
    case 'p': return 13;
    default: return 0;
  }
}
bool IsPunctuation(char character) { return character == ',' || character == '.' || character == ':'; }
}  // namespace

void Numeric::OnWake() {
  for (int i = 0; i < std::max(maxDigits, 1); ++i) {
    digit_.push_back(SceneObject::New("Digit", object)->Add<Sprite>());
  }
  ChangeColor(defaultColor);
  // As long as there is no text, this hides all the pictures; the first Repaint brings them out.
  UpdateFontID(fontID);
}

void Numeric::SetValue(double value) {
  countUp_.Stop();
  currentValue = value;
}

// Starts from currentValue as it is now, so a call during a count goes on from where that one has
// got to. The old run has to stop first, as both write the same field.
void Numeric::SetValueCountUp(double value, float endTime) {
  countUp_.Stop();
  countUp_ = Run(Gradually(endTime, [=, this, before = currentValue](float part) {
    currentValue = std::lerp(before, value, static_cast<double>(part));
  }));
}

// Compares texts, not values. A new alignment or spacing alone is therefore not noticed until the
// text changes or UpdateFontID draws.
void Numeric::Repaint() {
  std::string text = FormatValue(currentValue, strFormat);
  if (text == strNumeric_) return;
  strNumeric_ = text;
  Draw();
}

// Zeros in front and signs without a picture are not shown.
std::string Numeric::ShownText() const {
  // A text with more characters than pictures loses its end: with three pictures, 1234 becomes
  // 123.
  std::string text = strNumeric_.substr(0, digit_.size());
  // Glyph gives 0 for a zero as well as for signs without a picture, so both are skipped up to the
  // first other character: 0050 becomes 50.
  auto begin = std::find_if(text.begin(), text.end(), [&](char c) { return Glyph(c) || (bZeroVisible && c == '0'); });
  // If nothing is left though the text fills all pictures, its last character stays. A 0 is thus
  // shown with one picture, but not with two.
  if (begin == text.end() && !text.empty() && text.size() == digit_.size()) --begin;
  return {begin, text.end()};
}

// The first loop finds the middle of each character and the whole width, which the second needs
// for the alignment: its values 0, 1 and 2 move the row left by none, half or all of the width.
// Two centered digits of 32 without space have their middles at 16 and 48, and land at -16 and 16.
void Numeric::Draw() const {
  const Font& font = Fonts[static_cast<int>(fontID)];
  std::string text = ShownText();
  std::vector<float> places;
  float width = 0;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (i > 0) width += IsPunctuation(text[i - 1]) || IsPunctuation(text[i]) ? punctuationSpace : digitSpace;
    places.push_back(width + font.width / 2.0f);
    width += static_cast<float>(font.width);
  }
  for (std::size_t i = 0; i < digit_.size(); ++i) {
    SceneObject& digit = *digit_[i]->object;
    digit.SetActive(i < text.size());
    if (i >= text.size()) continue;
    int shift = Glyph(text[i]) * font.width;
    digit.localPosition = {places[i] - width * static_cast<float>(alignment) / 2, 0, 0};
    digit.localScale = {static_cast<float>(font.width), static_cast<float>(font.height), 1};
    digit_[i]->renderer->material.name = std::string("Textures/") + font.material;
    digit_[i]->SetUV({font.zero.left + shift, font.zero.top, font.zero.right + shift, font.zero.bottom});
  }
}

void Numeric::UpdateFontID(FontID font) {
  fontID = font;
  Draw();
}

void Numeric::ChangeColor(Color color) const {
  for (Sprite* digit : digit_) digit->ChangeColor(color);
}

void Numeric::SetAlphaColor(float alpha) const {
  // Writes only the field; Sprite::OnLateFrame carries it into the mesh.
  for (Sprite* digit : digit_) digit->color.a = alpha;
}

void NumericChangeColorGroup::OnFrame() {
  // Nothing has been shown at first, so the first frame colours the numbers in any case. One that
  // is added later keeps its own colour until the group's changes.
  if (shown_ == color) return;
  shown_ = color;
  for (Numeric* number : numerics)
    if (number) number->ChangeColor(color);
}
