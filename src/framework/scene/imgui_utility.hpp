#pragma once
#include <string>
#include <string_view>

#include "framework/scene/scene.hpp"

// Screens for developers, who draw them anew in every frame and place the controls as on a screen of 960 x 640:
//   void CallUpdate() override { if (IMGUIUtility::Button({10, 20, 100, 50}, Anchor::Up, "Next")) ++enemy; }
namespace IMGUIUtility {
inline constexpr int standardResolutionW = 960, standardResolutionH = 640, standardFontSize = 13;

enum class Anchor { Up, Center, Down, None = -1 };  // on a tall screen Up and Down keep to its edges

// Between such a place and that on the real screen, in pixels from its upper left corner.
Rect AGRect(Rect design, Anchor anchor);
Vec2 S2A(Vec2 screen);
float FontScale();  // pixels of the screen for one of the design
int FontSize();

void Box(Rect place, Anchor anchor, std::string_view text);
void Label(Rect place, Anchor anchor, std::string_view text);
bool Button(Rect place, Anchor anchor, const std::string& text);  // whether it was clicked
bool Toggle(Rect place, Anchor anchor, bool value, const std::string& text);
std::string TextField(Rect place, Anchor anchor, const std::string& text);
}  // namespace IMGUIUtility

// Such a screen, for looking at enemies. What it shows is up to its developer.
class EnemyPreview : public Scene {};
