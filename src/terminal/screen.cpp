/*
 * Turns the live object tree into text and names the controls in it. Text() collects the controls
 * first and hands them to Lines, which must know what lies in front before it walks the roots and
 * writes down what can be seen; heading, device notices and open keyboard are added around that.
 * Controls() and Tree() do walks of their own. Nothing is kept between calls, so each describes
 * the tree as it is at that moment.
 */
#include "terminal/screen.hpp"

#include <algorithm>
#include <map>
#include <set>

#include "base/text.hpp"
#include "engine/caption.hpp"
#include "engine/control.hpp"
#include "engine/device_notice.hpp"
#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"

namespace {
// The scene comes first: what outlives it lies around it.
template <class Visit>
void ForEachRoot(Visit visit) {
  for (auto* roots : {&Scenes::Roots(), &Scenes::Survivors()})
    for (auto& root : *roots) visit(*root);
}

// Plain text wins over pictured text, wherever each lies below the control. Blank or fully
// transparent texts are skipped, so that they don't hide the next one.
std::string TextOn(const SceneObject& control) {
  for (const TextMesh* mesh : control.GetAllBelow<TextMesh>())
    if (std::string text = Trim(mesh->PlainText()); mesh->color.a > 0 && !text.empty()) return text;
  for (const PicturedText* picture : control.GetAllBelow<PicturedText>())
    if (std::string text = picture->ShownText(); !text.empty()) return text;
  return "";
}

std::string Heading() {
  std::string state;
  // The first state that isn't empty wins; later roots don't replace it.
  ForEachRoot([&](const SceneObject& root) {
    if (auto* screen = root.GetBelow<ScreenState>(); screen && state.empty()) state = screen->StateText();
  });
  return "── " + Scenes::ActiveName() + (state.empty() ? "" : ": " + state) + " ──\n";
}

// What a player reads on a control without a text, unless its name says it already.
std::string Pictured(const SceneObject& control) {
  if (!TextOn(control).empty()) return "";
  const std::string says = Caption(control);
  // Case and spaces don't count: the caption "Start Game" adds nothing to a control named
  // UIStartGameButton, but it is written behind one named Button_1.
  return Contains(Lower(control.name), Lower(Replace(says, " ", ""))) ? "" : " " + says;
}

// Texts and controls, a line for each control and each row of a list.
class Lines {
 public:
  // Keeps pointers to the elements of the list, which must therefore outlive this object and stay
  // unchanged.
  explicit Lines(const std::vector<TextScreen::ShownControl>& controls) {
    for (auto& control : controls) {
      controls_[control.object] = &control;
      bool isFree =
          std::ranges::any_of(control.object->GetAll<Control>(), [](auto* part) { return !part->IsCovered(); });
      // An object above several controls can land in both sets. Add lets free_ win then, so the
      // way down to a free control stays open.
      for (const SceneObject* above = control.object; above; above = above->Parent())
        (isFree ? free_ : covered_).insert(above);
    }
  }

  void Add(const SceneObject& object) {
    if (!object.IsActive()) return;
    // While something is in front, what lies behind it is no news.
    if (!free_.empty() && covered_.contains(&object) && !free_.contains(&object)) {
      isAnythingBehind_ = true;
      return;
    }
    auto found = controls_.find(&object);
    const bool isControl = found != controls_.end() && found->second->acceptsTouch;
    if (isControl) Put("[" + found->second->name + "]" + Pictured(object));
    for (TextMesh* mesh : object.GetAll<TextMesh>())
      if (std::string text = Trim(mesh->PlainText()); mesh->color.a > 0 && !text.empty())
        Put(CaptionOfNumber(object, text) + text);
    for (PicturedText* picture : object.GetAll<PicturedText>())
      if (std::string text = picture->ShownText(); !text.empty()) Put(CaptionOfNumber(object, text) + text);
    told_.insert(&object);
    const RowList* list = object.Get<RowList>();
    if (list) return AddRows(*list);
    // Until the children are done, their texts join the control's line. It is a count because
    // controls and rows can lie in one another.
    isInLine_ += isControl;
    for (auto& child : object.Children()) Add(*child);
    isInLine_ -= isControl;
  }
  void Start(const std::string& line) { text_ += (text_.empty() ? "  " : "\n  ") + line; }
  std::string Take() {
    if (isAnythingBehind_) Start("(the rest of the screen waits behind)");
    return text_.empty() ? "" : text_ + "\n";
  }

 private:
  void AddRows(const RowList& list) {
    // With rows 3 to 7 of 20 seen, 7 - 3 + 1 = 5 is less than 20, so the range is told. Rows that
    // were told before still count for it.
    int first = -1, last = -1;
    for (auto& row : list.Rows()) {
      if (!row.isSeen) continue;
      if (first < 0) first = row.number;
      last = row.number;
      if (told_.contains(row.object)) continue;
      Start(std::to_string(row.number) + ":");
      ++isInLine_;
      Add(*row.object);
      --isInLine_;
    }
    if (first >= 0 && last - first + 1 < list.RowCount())
      Start("(rows " + std::to_string(first) + " to " + std::to_string(last) + " of " +
            std::to_string(list.RowCount()) + ")");
  }
  void Put(std::string text) {
    // A line has been started by now: the control's name or the row's number is written before the
    // count goes up.
    if (isInLine_ > 0)
      text_ += " " + Replace(std::move(text), "\n", " ");
    else
      Start(Replace(std::move(text), "\n", "\n  "));
  }

  std::map<const SceneObject*, const TextScreen::ShownControl*> controls_;
  std::set<const SceneObject*> free_, covered_;  // the controls and what they lie in
  std::set<const SceneObject*> told_;            // some rows lie outside of their list
  std::string text_;
  int isInLine_ = 0;
  bool isAnythingBehind_ = false;
};
}  // namespace

std::vector<TextScreen::ShownControl> TextScreen::Controls() {
  std::vector<ShownControl> controls;
  std::map<std::string, int> counts;
  std::map<const SceneObject*, int> rows;
  auto collect = [&](auto& self, SceneObject& object, const std::string& row) -> void {
    if (!object.IsActive()) return;
    // Noted when the walk reaches the list, so that rows visited after it get their numbers.
    if (auto* list = object.Get<RowList>())
      for (auto& entry : list->Rows()) rows[entry.object] = entry.number;
    if (auto parts = object.GetAll<Control>(); !parts.empty()) {
      bool acceptsTouch = std::any_of(parts.begin(), parts.end(), [](auto* part) { return part->AcceptsTouch(); });
      std::string name = row + object.name;
      // Counted by full name: two Buy buttons in row 3 become "3/Buy" and "3/Buy#2", one in row 4
      // is "4/Buy". A control that takes no touch uses up no number.
      int count = acceptsTouch ? ++counts[name] : 0;
      controls.push_back({&object, name + (count > 1 ? "#" + std::to_string(count) : ""), acceptsTouch});
    }
    auto place = rows.find(&object);
    // Holds for what lies below the row, not for the row's own object. An inner row's number
    // replaces the outer one.
    const std::string below = place == rows.end() ? row : std::to_string(place->second) + "/";
    for (auto& child : object.Children()) self(self, *child, below);
  };
  ForEachRoot([&](SceneObject& root) { collect(collect, root, ""); });
  return controls;
}

std::string TextScreen::TitleOf(const SceneObject& control) {
  const std::string text = TextOn(control);
  return text.empty() ? Caption(control) : text;
}

std::string TextScreen::Text() {
  auto controls = Controls();
  Lines lines(controls);
  ForEachRoot([&](const SceneObject& root) { lines.Add(root); });
  for (auto& notice : DeviceNotice::All())
    lines.Start(Trim(notice.text + " - ends with: device " + ToText(notice.end) + " " + notice.endText));
  if (ScreenKeyboard::IsOpen()) lines.Start("(keyboard) " + KeyboardText());
  return Heading() + lines.Take();
}

std::string TextScreen::Tree(std::string_view name) {
  std::string text;
  auto print = [&](auto& self, const SceneObject& object, int depth) -> void {
    // Depth stays 0 until an object matches; from there on all below it is printed, two spaces
    // deeper for each level.
    bool isWanted = depth > 0 || name.empty() || object.name == name;
    if (isWanted) {
      // Marks only the object's own switch: what is off because of a parent bears no mark.
      text += std::string(2 * depth, ' ') + object.name + (object.IsActiveSelf() ? "" : " (inactive)");
      for (const Component* component : object.GetAll<Component>()) text += "  " + TypeName(typeid(*component));
      text += "\n";
    }
    for (auto& child : object.Children()) self(self, *child, isWanted ? depth + 1 : 0);
  };
  ForEachRoot([&](const SceneObject& root) { print(print, root, 0); });
  return text;
}
