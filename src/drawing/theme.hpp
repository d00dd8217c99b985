#pragma once
#include <algorithm>

#include "engine/application.hpp"
#include "engine/math.hpp"
#include "ui/ui_button.hpp"

// How everything looks that nobody has drawn: sizes in units of the 2D UI, whose screen is 640 high, and colours that
// carry a meaning.
namespace Theme {
constexpr float LetterHeight = 20, LineHeight = 24;     // of an ordinary text
constexpr float SmallText = 0.74f, HeaderText = 0.92f;  // the header's smallest and largest, in parts of LetterHeight
constexpr float Gap = 10;                               // between neighbours
constexpr float ControlWidth = 90, ControlHeight = 46, IconSize = 30;  // a control is at least as large
constexpr float WordPictureSize = 48;                                  // above words that are a picture
constexpr float SignSize = 24;                                         // of small ones that stand in rows
constexpr float FaceSize = 84;                                         // of who says something
constexpr float SubjectSize = 110;                                     // of an item that a window is about
constexpr float BadgeSize = 0.85f, BadgeRoom = 0.7f;  // of its letters, and around them in parts of their height
constexpr float ViewHeight = 62;                      // of a button that shows a place
constexpr float SliderHeight = 36, SliderWay = 380;   // of its knob
constexpr float DialogWidth = 760;
constexpr float TitleSize = 1.15f, NoticeSize = 1.35f, LooseIconSize = 1.6f;  // in parts of the ordinary size
constexpr float CheerWidth = 190;                                             // of what is announced
constexpr float Largest = 1.2f;                                               // where there is room, things grow so far
constexpr float LargestWithList = 1.15f;                                      // a list would rather show more
constexpr float Tight = 0.7f;  // where there is no room, things shrink so far before lines break and lists get shorter
constexpr float PanelRound = 12, ControlRound = 9;  // radius of the corners

constexpr Color Panel{0.075f, 0.11f, 0.2f}, PanelTop{0.12f, 0.17f, 0.29f}, Edge{0.33f, 0.46f, 0.68f, 0.8f},
    Rim{0.3f, 0.42f, 0.63f};
constexpr Color Row{0.13f, 0.18f, 0.3f}, Over{0.03f, 0.06f, 0.13f, 0.5f};
constexpr Color Shade{0, 0.01f, 0.05f, 0.55f};  // over what waits behind an open menu
constexpr Color Track{0.03f, 0.05f, 0.1f, 0.85f}, Gauge{0.2f, 0.65f, 0.9f}, Lost{0.9f, 0.5f, 0.12f};
constexpr Color Label{0.62f, 0.73f, 0.88f};  // says what a number is
constexpr Color Title{1, 0.88f, 0.6f};
constexpr Color Cheer{1, 0.97f, 0.75f}, CheerDepth{1, 0.72f, 0.2f};  // upper and lower half of what is announced
constexpr Color News{0.83f, 0.2f, 0.18f}, Done{0.55f, 0.95f, 0.6f};  // marks of what is new and what has been reached
constexpr Color Mark{1, 0.8f, 0.15f};                                // around what the player is to touch
constexpr Color Usual{0.13f, 0.42f, 0.66f}, Quiet{0.23f, 0.29f, 0.42f};
constexpr Color Main{0.1f, 0.58f, 0.4f}, Danger{0.7f, 0.22f, 0.27f};

// Of the 2D UI, in pixels: in a tall window it has bands above and below it.
inline int PictureHeight() { return std::max(std::min(Screen::Height(), Screen::Width() * 2 / 3), 1); }

// The height in pixels from which on letters can be read: 14 on a screen that is 720 high, 12 on one of 540. Lists get
// shorter before anything is smaller.
inline float SmallestLetters(int pictureHeight) { return 6 + static_cast<float>(pictureHeight) / 90; }

// Pure colours glare on a dark ground.
inline Color Softened(Color color) {
  float hue, saturation, value;
  color.ToHsv(hue, saturation, value);
  if (saturation <= 0.65f) return color;
  const Color soft = Color::FromHsv(hue, 0.65f, value);
  return {soft.r, soft.g, soft.b, color.a};
}

// Like the stars of an item, three of each colour.
constexpr Color OfRarity(int rarity) {
  constexpr Color colors[]{
      {0.45f, 0.7f, 1}, {0.35f, 0.85f, 0.45f}, {1, 0.4f, 0.35f}, {1, 0.8f, 0.25f}, {0.95f, 0.5f, 1}};
  return colors[std::clamp((rarity - 1) / 3, 0, 4)];
}

constexpr Color ColorOf(UIButton::Purpose purpose) {
  constexpr Color colors[]{Usual, Main, Quiet, Danger};
  return colors[static_cast<std::size_t>(purpose)];
}
}  // namespace Theme
