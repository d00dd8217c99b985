/*
 * Offers controls that are called anew in every frame, but keeps a scene object behind each of
 * them. Each call goes through Canvas::Draw, which finds or makes the object, notes it as drawn
 * and places it; OnLateFrame then hides what was not asked for. Clicks and typed text wait in
 * those objects until the next call reads them.
 */
#include "framework/scene/imgui_utility.hpp"

#include <algorithm>
#include <utility>

#include "base/number.hpp"
#include "definitions/macro.hpp"
#include "engine/application.hpp"
#include "engine/text_mesh.hpp"
#include "ui/floating.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_text_field.hpp"

namespace IMGUIUtility {
namespace {
Vec2 ScreenSize() { return {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())}; }
Vec2 Offset() {
  return (ScreenSize() - Vec2{standardResolutionW, standardResolutionH} * FontScale()) / 2;  // the design is centred
}

// Shows what was drawn in this frame. The next one draws it again or does without it.
class Canvas : public Floating {
 public:
  template <class T>
  static T& Draw(std::string_view kind, Rect place, Anchor anchor) {
    // The name is the kind plus the number of parts drawn so far in this frame: a Box drawn first
    // is "Box0" and its text "Label1". A control keeps its click or text only while the calls
    // before it stay the same in number.
    const Child<Canvas> canvas(Scene::scene->world2D, "Canvas");
    const Child<T> part(canvas, std::string(kind) + std::to_string(canvas->drawn_.size()));
    canvas->drawn_.push_back(part->object);
    part->object->SetActive(true);
    const Rect shown = AGRect(place, anchor);
    const Vec2 middle = Vec2{shown.x, shown.y} + Vec2{shown.width, shown.height} / 2 - ScreenSize() / 2;
    // Pixels from the upper left corner become design units from the centre, with y pointing up.
    part->object->localPosition = Vec3{middle.x, -middle.y, 0} / FontScale();
    return *part;
  }
  void OnLateFrame() override {
    for (auto& part : object->Children()) part->SetActive(std::ranges::find(drawn_, part.get()) != drawn_.end());
    drawn_.clear();
  }

 private:
  std::vector<SceneObject*> drawn_;
};

struct ClickedButton : UICommonButton {
  bool isClicked = false;
  void OnClick() override { isClicked = true; }
};
struct EditedField : UITextField {
  std::string known;  // to its owner
};
}  // namespace

float FontScale() { return 1 / Typedefine::Macro::Ratio2D(standardResolutionW, standardResolutionH); }
int FontSize() { return To<int>(standardFontSize * FontScale()); }

Rect AGRect(Rect design, Anchor anchor) {
  const float scale = FontScale();
  const Vec2 offset = Offset();
  // With a scale of 2 on a screen of 1920 x 1400, the offset is 60 pixels down. Up takes these
  // away again and Down adds them once more.
  const float edge = anchor == Anchor::Up ? -offset.y : anchor == Anchor::Down ? offset.y : 0;
  return {scale * design.x + offset.x, scale * design.y + offset.y + edge, scale * design.width, scale * design.height};
}
Vec2 S2A(Vec2 screen) { return (screen - Offset()) / FontScale(); }

void Box(Rect place, Anchor anchor, std::string_view text) {
  Canvas::Draw<Sprite>("Box", place, anchor).object->localScale = {place.width, place.height, 1};
  Label(place, anchor, text);
}
void Label(Rect place, Anchor anchor, std::string_view text) {
  Canvas::Draw<TextMesh>("Label", place, anchor).text = text;
}
bool Button(Rect place, Anchor anchor, const std::string& text) {
  auto& button = Canvas::Draw<ClickedButton>("Button", place, anchor);
  button.Write(text);
  // Reading the click clears it, so one click is reported once.
  return std::exchange(button.isClicked, false);
}
bool Toggle(Rect place, Anchor anchor, bool value, const std::string& text) {
  // A click inverts the value: true != true gives false, and without a click false != true keeps
  // true.
  return Button(place, anchor, (value ? "[x] " : "[ ] ") + text) != value;
}
std::string TextField(Rect place, Anchor anchor, const std::string& text) {
  auto& field = Canvas::Draw<EditedField>("TextField", place, anchor);
  // Only a text that differs from the one returned last is the owner's change; otherwise what the
  // player has typed stays.
  if (field.known != text) field.SetText(text);
  return field.known = field.textField;
}
}  // namespace IMGUIUtility
