/*
 * Lays out a window that a screen keeps for itself: OpenDialog shows it in one of five sizes with
 * its row of buttons, and SetVisibleFade darkens what is behind. The places are worked out from a
 * table of measures. The texts of title and message are not set here, and the cancel button is
 * placed but not switched on.
 */
#include "ui/dialog/generic_dialog.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"

namespace {
// A smaller z is nearer to the viewer: what stands at Front lies over the window, and the texts at
// 2 * Front lie over that.
constexpr float Front = -5;

// In units of the UI. The middle of each part, and how large it is.
struct Measure {
  float border, messageY, messageHeight, windowY;
  Vec2 window;
  float buttons;
};
// In the order of WindowSize, whose number picks the row.
constexpr Measure Measures[]{{55, 135, 130, 110, {600, 305}, 10},
                             {-55, 80, 250, 60, {600, 405}, -95},
                             {-140, 40, 335, 15, {600, 500}, -190},
                             {-55, 80, 250, 30, {770, 400}, -120},
                             {-55, 80, 250, 60, {600, 405}, 0}};

void Put(Component& part, Vec3 place, Vec2 size) {
  part.object->localPosition = place;
  part.object->localScale = {size.x, size.y, 1};
}
}  // namespace

void GenericDialog::OnBuilt() {
  objWindow->color = {0.05f, 0.09f, 0.17f};
  objMessageBase->color = {0.09f, 0.15f, 0.26f};
  objBorder->color = UICommonButton::UsualColor;
}

void GenericDialog::OpenDialog(const std::vector<Button>& shown, WindowSize size) {
  constexpr float usualWidth = 560, buttonHeight = 60, gap = 1.16f, step = 1.15f;
  const Measure& measure = Measures[static_cast<std::size_t>(size)];
  object->SetActive(true);
  object->localPosition.z = -100;  // before the fade
  Put(*objWindow, {0, measure.windowY, 0}, measure.window);
  Put(*objMessageBase, {0, measure.messageY, Front}, {usualWidth, measure.messageHeight});
  Put(*objBorder, {0, measure.border, Front}, {usualWidth, 2});
  const float top = measure.windowY + measure.window.y / 2;
  // Halfway between the upper edges of the window and of the message's base. For Small these are
  // 110 + 305 / 2 = 262.5 and 135 + 65 = 200, so the title stands at 231.25.
  textTitle->object->localPosition = {0, (top + measure.messageY + measure.messageHeight / 2) / 2, 2 * Front};
  textMessage->object->localPosition = {0, measure.messageY, 2 * Front};
  objCancelButton->object->localPosition = {measure.window.x / 2 - 30, top - 30, 2 * Front};

  const std::size_t count = std::min(shown.size(), buttons_.size());
  // At least one button is assumed, so an empty list doesn't divide by 0. Two buttons in a window
  // of 600 are 600 / 2 / 1.16 = 258.6 wide, with their middles at about -151 and 146.
  const float width = measure.window.x / static_cast<float>(std::max<std::size_t>(count, 1)) / gap,
              half = width * step / 2;
  for (std::size_t i = 0; i < buttons_.size(); ++i) {
    Face& button = *buttons_[i];
    button.object->SetActive(i < count);
    if (i >= count) continue;
    button.object->name = shown[i].name;
    button.Write(shown[i].title);
    button.Enable(shown[i].isEnabled);
    button.object->localPosition = {half * static_cast<float>(2 * i + 1) - measure.window.x / 2, measure.buttons,
                                    Front};
    // Just the frame is scaled, so the title on the button isn't stretched with it.
    button.frame->object->localScale = {width, buttonHeight, 1};
  }
}

void GenericDialog::SetVisibleFade(bool isVisible) {
  constexpr int layer = 3;
  constexpr Color dark{0, 0, 0, 0.5f};
  constexpr double seconds = 0.2;
  Global::fade->SetPosition(layer, {});
  Global::fade->SetScale(layer, true);
  // Fadeout is the way into the dark and Fadein the way back, so showing the fade calls Fadeout.
  isVisible ? Global::fade->Fadeout(layer, dark, seconds) : Global::fade->Fadein(layer, dark, seconds);
}
