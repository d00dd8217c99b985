#include "terminal/screen.hpp"

#include <algorithm>
#include <map>

#include "base/text.hpp"
#include "engine/control.hpp"
#include "engine/input.hpp"
#include "engine/platform.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "engine/web_view.hpp"

namespace {
// The scene comes first: what outlives it lies around it.
template <class Visit>
void ForEachRoot(Visit visit) {
  for (auto* roots : {&Scenes::Roots(), &Scenes::Survivors()})
    for (auto& root : *roots) visit(*root);
}

std::string Heading() {
  std::string state;
  ForEachRoot([&](const SceneObject& root) {
    if (auto* screen = root.GetBelow<ScreenState>(); screen && state.empty()) state = screen->StateText();
  });
  return "── " + Scenes::ActiveName() + (state.empty() ? "" : ": " + state) + " ──\n";
}

class Lines {
 public:
  explicit Lines(const std::vector<TextScreen::ShownControl>& controls) : controls_(controls) {}

  void Add(const SceneObject& object) {
    if (!object.IsActive()) return;
    // Controls come in the order of this walk.
    if (next_ < controls_.size() && controls_[next_].object == &object) {
      if (controls_[next_].acceptsTouch) {
        Start("[" + controls_[next_].name + "]");
        isLabelMissing_ = true;
      }
      ++next_;
    }
    for (TextMesh* mesh : object.GetAll<TextMesh>())
      if (std::string text = Trim(mesh->PlainText()); mesh->color.a > 0 && !text.empty()) Text(std::move(text));
    for (PicturedText* picture : object.GetAll<PicturedText>())
      if (std::string text = picture->ShownText(); !text.empty()) Text(std::move(text));
    for (auto& child : object.Children()) Add(*child);
  }
  void Start(const std::string& line) { text_ += (text_.empty() ? "  " : "\n  ") + line; }
  std::string Take() { return text_.empty() ? "" : text_ + "\n"; }

 private:
  // The first text after a control is its label.
  void Text(std::string text) {
    text = Replace(std::move(text), "\n", "\n  ");
    if (isLabelMissing_)
      text_ += " " + text;
    else
      Start(text);
    isLabelMissing_ = false;
  }

  const std::vector<TextScreen::ShownControl>& controls_;
  std::size_t next_ = 0;
  std::string text_;
  bool isLabelMissing_ = false;
};
}  // namespace

std::vector<TextScreen::ShownControl> TextScreen::Controls() {
  std::vector<ShownControl> controls;
  std::map<std::string, int> counts;
  auto collect = [&](auto& self, SceneObject& object) -> void {
    if (!object.IsActive()) return;
    if (auto parts = object.GetAll<Control>(); !parts.empty()) {
      bool acceptsTouch = std::any_of(parts.begin(), parts.end(), [](auto* part) { return part->AcceptsTouch(); });
      int count = acceptsTouch ? ++counts[object.name] : 0;
      controls.push_back({&object, object.name + (count > 1 ? "#" + std::to_string(count) : ""), acceptsTouch});
    }
    for (auto& child : object.Children()) self(self, *child);
  };
  ForEachRoot([&](SceneObject& root) { collect(collect, root); });
  return controls;
}

std::string TextScreen::Text() {
  auto controls = Controls();
  Lines lines(controls);
  ForEachRoot([&](const SceneObject& root) { lines.Add(root); });
  // What the device shows above the game, and how to answer for it.
  if (const WebView* view = WebView::Current(); view && view->Shown().isVisible)
    lines.Start("(web page) " + view->Shown().address + " - ends with: device CallFromJS close");
  if (ScreenKeyboard::IsOpen()) {
    auto& field = ScreenKeyboard::Options();
    lines.Start("(keyboard) " + (field.isSecret ? std::string(Length(field.text), '*') : field.text));
  }
  const PlatformDevice& device = PlatformFeed::Device();
  if (device.alert)
    lines.Start("(alert) " + device.alert->title + ": " + device.alert->message +
                " - ends with: device OnClickDialogPositiveButton");
  if (!device.purchase.empty())
    lines.Start("(store) sells " + device.purchase + " - ends with: device OnPurchaseFinishedCancel");
  return Heading() + lines.Take();
}

std::string TextScreen::Tree(std::string_view name) {
  std::string text;
  auto print = [&](auto& self, const SceneObject& object, int depth) -> void {
    bool isWanted = depth > 0 || name.empty() || object.name == name;
    if (isWanted) {
      text += std::string(2 * depth, ' ') + object.name + (object.IsActiveSelf() ? "" : " (inactive)");
      for (const Component* component : object.GetAll<Component>()) text += "  " + TypeName(typeid(*component));
      text += "\n";
    }
    for (auto& child : object.Children()) self(self, *child, isWanted ? depth + 1 : 0);
  };
  ForEachRoot([&](const SceneObject& root) { print(print, root, 0); });
  return text;
}
