/*
 * Collects the texts of a screen with their places and then tells in sentences what is wrong with
 * the layout: letters cut, too small or off the screen, and texts or controls lying over each
 * other. Add has to be called for the texts before Faults judges them. It keeps pointers to their
 * objects, so these must still live then. Controls aren't collected but looked up in the scenes at
 * the time of asking.
 */
#include "drawing/review.hpp"

#include <algorithm>
#include <cmath>

#include "base/text.hpp"
#include "drawing/theme.hpp"
#include "engine/application.hpp"
#include "engine/control.hpp"
#include "engine/scene_object.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "ui/collision_2d.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_2d.hpp"

namespace {
constexpr float Tolerance = 3;  // pixels

// What lies before the rest of the screen and may cover it: a dialog, or the quick menu.
const SceneObject* LayerOf(const SceneObject& object) {
  // Stops at the nearest dialog, or else at the topmost object. Texts of different layers may
  // overlap without being reported.
  const SceneObject* above = &object;
  while (above->Parent() && !above->Get<DialogWindowBase>()) above = above->Parent();
  return above;
}

const SceneObject* ControlOf(const SceneObject& object) {
  const SceneObject* above = &object;
  while (above && !above->Get<UI2D>()) above = above->Parent();
  // A list as the nearest control counts as none, and the search doesn't go on above it.
  return above && !above->Get<RowList>() ? above : nullptr;
}

bool IsWithin(const SceneObject* object, const SceneObject* outer) {
  while (object && object != outer) object = object->Parent();
  // An object is within itself, too.
  return object;
}

// A window that opens or closes has letters of any size.
bool IsOnItsWay(const SceneObject* object) {
  for (; object; object = object->Parent())
    if (const auto* window = object->Get<CMotion::Possession>(); window && (window->IsMoving(0) || window->IsMoving(1)))
      return true;
  return false;
}

std::string WithoutTags(std::string text) {
  for (std::size_t open = 0; (open = text.find('<', open)) != text.npos;) {
    // Without a closing bracket the rest of the text is looked at as a tag.
    const std::size_t close = std::min(text.find('>', open), text.size());
    // Only known tags go, so a plain "<" stays readable. After erasing, the next character has
    // moved to open; otherwise open must step on, or the loop would find the same bracket forever.
    if (IsTextTag(std::string_view(text).substr(open + 1, close - open - 1)))
      text.erase(open, close - open + 1);
    else
      ++open;
  }
  return Replace(text, "\n", " ");
}

// Every control that takes touches where it is seen. Lists and areas as large as the screen lie around others.
std::vector<const UI2D*> Controls() {
  std::vector<const UI2D*> controls;
  for (auto* roots : {&Scenes::Survivors(), &Scenes::Roots()})
    for (auto& root : *roots)
      for (const UI2D* control : root->GetAllBelow<UI2D>())
        if (control->AcceptsTouch() && !dynamic_cast<const RowList*>(control) && control->Area().width > 0 &&
            control->Area().width < 0.9f * static_cast<float>(Screen::Width()))
          controls.push_back(control);
  return controls;
}

std::string Pixels(float length) { return std::to_string(std::lround(length)) + " pixels"; }
}  // namespace

void Review::Add(const SceneObject& object, const std::string& text, Rect area, float letters, Rect clip) {
  // A text of nothing but tags or blanks shows nothing and is left out.
  if (const std::string shown = WithoutTags(text); !Trim(shown).empty())
    texts_.push_back({&object, shown, area, clip, letters});
}

std::vector<std::string> Review::Faults() const {
  std::vector<std::string> faults;
  std::vector<const Text*> seen;
  for (const Text& text : texts_) {
    const Rect part = Common(text.area, text.clip);
    const bool isInList = text.object->Arranged().clip.width > 0;  // its upper and lower rows may be cut
    // With less than half its height left a text counts as gone: 19 of 40 pixels. In a list it was
    // merely scrolled away, so nothing is said. Either way the later checks skip it.
    if (part.width <= 0 || part.height < text.area.height / 2) {
      if (!isInList) faults.push_back("\"" + text.text + "\" lies off the screen");
      continue;
    }
    seen.push_back(&text);
    // Half a pixel is allowed for rounding.
    if (text.letters < Theme::SmallestLetters(Theme::PictureHeight()) - 0.5f && !IsOnItsWay(text.object))
      faults.push_back("\"" + text.text + "\" has letters of " + Pixels(text.letters));
    // Width must be whole in a list, too; only height may be cut there.
    if (part.width < text.area.width - Tolerance || (!isInList && part.height < text.area.height - Tolerance))
      faults.push_back("\"" + text.text + "\" is cut");
    const SceneObject* control = ControlOf(*text.object);
    // Without a control the width is 0, and the check below is passed over.
    const Rect around = control ? control->Get<UI2D>()->Area() : Rect();
    if (around.width > 0 && text.area.width > around.width + Tolerance)
      faults.push_back("\"" + text.text + "\" is wider than " + control->name);
  }
  // Comparing only with earlier ones names each pair once.
  for (std::size_t i = 0; i < seen.size(); ++i)
    for (std::size_t k = 0; k < i; ++k) {
      const Rect both = Common(seen[i]->area, seen[k]->area);
      // Areas are taller than the letters in them, so a slight overlap is allowed: with letters of
      // 20 and 30 up to 3 pixels.
      if (both.width > Tolerance && both.height > 0.15f * std::min(seen[i]->letters, seen[k]->letters) &&
          LayerOf(*seen[i]->object) == LayerOf(*seen[k]->object))
        faults.push_back("\"" + seen[k]->text + "\" and \"" + seen[i]->text + "\" lie over each other");
    }
  const auto controls = Controls();
  // Both orders are tried, because the middle of a small control may lie in a large one but not
  // the other way round. Two with their middles in each other are named twice.
  for (const UI2D* control : controls)
    for (const UI2D* other : controls) {
      const Rect area = control->Area(), its = other->Area();
      // A button inside another control is meant to lie there.
      const bool isNested = IsWithin(control->object, other->object) || IsWithin(other->object, control->object);
      if (control != other && !isNested && its.Contains({area.x + area.width / 2, area.y + area.height / 2}))
        faults.push_back(control->object->name + " lies over or under " + other->object->name);
    }
  return faults;
}
