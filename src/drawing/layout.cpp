#include "drawing/layout.hpp"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <map>
#include <set>

#include "base/text.hpp"
#include "engine/application.hpp"
#include "engine/control.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/dialog_buttons.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/motion/possession.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/scroll_table.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_header.hpp"
#include "ui/ui_meter.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_scroll_bar.hpp"
#include "ui/ui_slider.hpp"
#include "ui/ui_text_field.hpp"

namespace {
constexpr float LetterHeight = 20, LineHeight = 24, Gap = 10, DialogWidth = 760;
constexpr float DialogDepth = -500;  // before the screen's own parts, as motions and masks expect
constexpr float BackdropSize = 600;  // sprites of at least that height lie behind or before everything

enum class Flow { Column, Row };  // texts have a line of their own in a column

struct Item {
  SceneObject* object;
  Vec2 size;
  bool hasOwnLine;
};

bool IsSized(const SceneObject& object) { return object.localScale.x != 1 || object.localScale.y != 1; }

// Their place by code is a way from where they rest.
bool IsMoving(const SceneObject& object) {
  return object.Get<CMotion::Possession>() || object.Get<ScrollTable>() || object.Get<UISlider>();
}
bool IsPlaced(const SceneObject& object) {
  static const bool keepsPlaces = std::getenv("KEEP_PLACES");
  return (keepsPlaces || object.Get<ScreenAnchor>()) && (object.localPosition.x != 0 || object.localPosition.y != 0) &&
         !IsMoving(object);
}

bool IsWindow(const SceneObject& object) {
  auto* motions = object.Get<CMotion::Possession>();
  return motions && !motions->registGhost.empty() && motions->registGhost[0].ghostID == CMotion::GhostID::WindowOpen;
}

// "UIDialogCloseButton" says Close.
std::string Caption(std::string_view name) {
  std::string words;
  for (char letter : name.substr(0, name.find("(Clone)"))) {
    if (letter == '_') letter = ' ';
    if (std::isupper(static_cast<unsigned char>(letter)) && !words.empty() &&
        !std::isupper(static_cast<unsigned char>(words.back())) && words.back() != ' ')
      words += ' ';
    words += letter;
  }
  for (std::string_view noise : {"UIDialog ", "UI ", "UI", " Button"}) words = Replace(words, noise, "");
  return words.empty() ? std::string(name) : words;
}

// The picture that says what it counts is missing.
bool IsBareNumber(std::string_view text) {
  return std::none_of(text.begin(), text.end(),
                      [](unsigned char letter) { return std::isalpha(letter) || letter > 127; });
}

class Arranger {
 public:
  void ArrangeScreen(SceneObject& root) {
    FindLists(root);
    Vec2 screen = Vec2{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())} /
                  (static_cast<float>(Screen::Height()) / 2 * root.localScale.y);
    float top = screen.y / 2, bottom = -top;
    std::vector<Item> items, dialogs;
    for (auto& child : root.Children()) {
      if (!child->IsActive()) continue;
      bool isHeader = child->Get<UIHeader>() || child->name == "Header", isFooter = child->name == "Footer";
      if (isHeader || isFooter) {
        Vec2 size = Measure(*child, screen.x - 2 * Gap, Flow::Row);
        if (size.y == 0) continue;
        Panel(*child, {screen.x, size.y + Gap});
        (isHeader ? top : bottom) += (isHeader ? -1 : 1) * (size.y + Gap);
        Put(*child, {0, isHeader ? top + (size.y + Gap) / 2 : bottom - (size.y + Gap) / 2});
      } else if (child->Get<DialogWindowBase>()) {
        dialogs.push_back({child.get(), Measure(*child, DialogWidth, Flow::Column), true});
      } else if (Vec2 size = Measure(*child, screen.x - 4 * Gap, Flow::Column); size.y > 0) {
        items.push_back({child.get(), size, HasOwnLine(*child, Flow::Column)});
      }
    }
    float room = top - bottom - 2 * Gap;
    Vec2 all = Place(items, screen.x - 2 * Gap);
    float scale = std::min({1.0f, room / std::max(all.y, 1.0f), (screen.x - Gap) / std::max(all.x, 1.0f)});
    for (auto& [object, size, hasOwnLine] : items) {
      if (IsPlaced(*object)) continue;
      Shrink(*object, scale, {0, (top + bottom) / 2, 0});
    }
    for (auto& [object, size, hasOwnLine] : dialogs) {
      object->Arrange().offset = {0, 0, DialogDepth};
      object->Arrange().scale = std::min(1.0f, (screen.y - Gap) / std::max(size.y, 1.0f));
    }
    for (auto& [table, list] : lists_) ArrangeList(*table, *list);
  }

 private:
  void FindLists(const SceneObject& root) {
    for (UIScroll* scroll : root.GetAllBelow<UIScroll>()) {
      if (scroll->scrollTable) lists_[scroll->scrollTable->object] = scroll;
      for (UIScrollBar* bar : {scroll->scrollBarH.Get(), scroll->scrollBarV.Get()})
        if (bar) apart_.insert(bar->object);
    }
  }

  // Some dialogs only correct what their layout says.
  static Vec2 WindowOf(const UIScroll& scroll) {
    return {scroll.ScrollRange.x > 200 ? scroll.ScrollRange.x : 900,
            scroll.ScrollRange.y > 60 ? scroll.ScrollRange.y : 400};
  }

  static void Panel(SceneObject& object, Vec2 size) {
    object.Arrange().size = size;
    object.Arrange().isPanel = true;
  }
  static void Put(SceneObject& object, Vec2 place) {
    object.Arrange().offset = {place.x, place.y, 0};
    if (IsMoving(object)) return;
    object.Arrange().offset.x -= object.localPosition.x;
    object.Arrange().offset.y -= object.localPosition.y;
  }

  // Towards the middle of those that it has been laid out with, which then goes elsewhere.
  static void Shrink(SceneObject& object, float scale, Vec3 middle) {
    Vec3 own = IsMoving(object) ? Vec3() : Vec3{object.localPosition.x, object.localPosition.y, 0};
    object.Arrange().offset = (object.Arrange().offset + own) * scale + middle - own;
    object.Arrange().scale *= scale;
  }

  static bool HasOwnLine(const SceneObject& object, Flow flow) {
    if (flow == Flow::Row) return false;
    return object.Get<TextMesh>() || object.GetBelow<UISlider>() || object.Get<UIScroll>() ||
           object.Get<DialogButtons>() || object.GetBelow<DialogButtons>();
  }

  // The size of what is seen of it, around its place. Lays out everything below.
  Vec2 Measure(SceneObject& object, float width, Flow flow) {
    object.Arrange() = {};
    if (!object.IsActive() || lists_.contains(&object) || apart_.contains(&object)) return {};
    if (auto* scroll = object.Get<UIScroll>()) {
      for (auto& child : object.Children()) Measure(*child, width, flow);
      Panel(object, WindowOf(*scroll));
      return WindowOf(*scroll);
    }
    if (auto* control = object.Get<UI2D>()) return MeasureControl(object, *control, width);

    Vec2 own = MeasureOwn(object, width);
    Vec2 below = MeasureBelow(object, IsWindow(object) ? std::min(width, DialogWidth) : width, flow, {});
    bool isCard = flow == Flow::Column && object.ChildCount() > 1 && object.Parent()->ChildCount() > 1 &&
                  object.GetBelow<TextMesh>() && HasControls(object);
    if ((IsWindow(object) || isCard) && below.y > 0) {
      float edge = IsWindow(object) ? 4 * Gap : 2 * Gap;
      below = below + Vec2{edge, edge};
      Panel(object, below);
    }
    return {std::max(own.x, below.x), std::max(own.y, below.y)};
  }

  // Directly, with texts beside them.
  static bool HasControls(const SceneObject& object) {
    bool hasText = false, hasControl = false;
    for (auto& child : object.Children()) {
      hasText |= child->Get<TextMesh>() != nullptr;
      hasControl |= child->Get<UI2D>() != nullptr;
    }
    return hasText && hasControl;
  }

  static Vec2 TextSize(const TextMesh& mesh) {
    std::string text = Trim(mesh.PlainText());
    if (text.empty()) return {};
    float size = mesh.characterSize, width = mesh.Width();
    if (IsBareNumber(text) && !mesh.object->Parent()->Get<UI2D>()) {
      bool saysNothing = std::ranges::count(std::array{"Value", "Text"}, mesh.object->name) > 0;
      mesh.object->Arrange().caption = Caption((saysNothing ? mesh.object->Parent() : mesh.object)->name) + ": ";
      width += static_cast<float>(Length(mesh.object->Arrange().caption)) / 2;
    }
    // In steps: a clock should not shake the screen.
    return {(std::floor(width / 2) + 1) * 2 * LetterHeight * size,
            static_cast<float>(LineCount(mesh.text)) * LineHeight * mesh.lineSpacing * size};
  }

  static Vec2 MeasureOwn(SceneObject& object, float width) {
    Vec2 size;
    for (TextMesh* mesh : object.GetAll<TextMesh>()) {
      size = TextSize(*mesh);
      if (size.x <= width) continue;
      object.Arrange().scale = std::max(width / size.x, 0.5f);
      size = size * object.Arrange().scale;
    }
    if (auto* picture = object.Get<PicturedText>()) {
      std::string text = picture->ShownText();
      if (!text.empty()) object.Arrange().caption = Caption(object.name) + ": ";
      auto length = static_cast<float>(Length(object.Arrange().caption + text));
      return {(length + 1) * LetterHeight / 2, LineHeight};
    }
    auto* sprite = object.Get<Sprite>();
    if (!sprite || size.y > 0 || sprite->color.a == 0) return size;
    if (IsSized(object)) {
      auto [x, y, z] = object.localScale;
      if (y == 1) object.Arrange().size.y = y = 14;  // a bar
      return y >= BackdropSize || x == 1 ? Vec2() : Vec2{std::abs(x), std::abs(y)};
    }
    if (object.Get<UIMeter>()) {
      Panel(object, {160, 14});
      return {160, 14};
    }
    if (Texture* texture = sprite->renderer->material.mainTexture)
      return object.Arrange().size = Vec2{float(texture->width), float(texture->height)} * sprite->pixelRatio;
    auto* atlas = dynamic_cast<AtlasSprite*>(sprite);
    object.Arrange().isBox = true;
    if (object.Parent() == &*Scene::scene->world2D && object.name != "BG") {
      object.Arrange().caption = Caption(object.name);
      return object.Arrange().size = {480, 200};
    }
    if (!atlas || atlas->atlasIdentifier.empty()) return {};  // a frame or a background without its picture
    return object.Arrange().size = {40, 40};
  }

  Vec2 MeasureControl(SceneObject& object, UI2D& control, float width) {
    std::vector<SceneObject*> faces;
    if (auto* button = dynamic_cast<UIButton*>(&control))
      for (Sprite* sprite : button->ButtonSprite)
        if (sprite) faces.push_back(sprite->object);
    for (Collision2D* shape : control.collisionArray)
      if (shape && !std::count(faces.begin(), faces.end(), shape->object)) faces.push_back(shape->object);

    Vec2 size = MeasureBelow(object, width, Flow::Row, faces);
    auto* field = dynamic_cast<UITextField*>(&control);
    if (size.y == 0) {
      object.Arrange().caption = Caption(object.name);
      size = {static_cast<float>(Length(object.Arrange().caption)) * LetterHeight * 0.5f, LineHeight};
    }
    size = {std::max(size.x + 3 * Gap, 90.0f), std::max(size.y + 1.6f * Gap, 46.0f)};
    if (field) size.x = std::max(size.x, 320.0f);
    if (dynamic_cast<UISlider*>(&control)) size = {50, 36};
    for (SceneObject* face : faces)
      if (IsSized(*face)) size = {std::max(size.x, std::abs(face->localScale.x)), std::max(size.y, face->localScale.y)};
    for (SceneObject* face : faces) {
      if (face != &object) face->Arrange() = {};
      if (IsSized(*face)) continue;
      face->Arrange().size = size;
      (face->Get<Sprite>() ? face->Arrange().isBox : face->Arrange().isPanel) = true;
    }
    return size;
  }

  Vec2 MeasureBelow(SceneObject& object, float width, Flow flow, const std::vector<SceneObject*>& without) {
    std::vector<Item> items;
    for (auto& child : object.Children()) {
      if (std::count(without.begin(), without.end(), child.get())) continue;
      Vec2 size = sizes_[child.get()] = Measure(*child, width, flow);
      if (size.y > 0) items.push_back({child.get(), size, HasOwnLine(*child, flow)});
    }
    std::stable_partition(items.begin(), items.end(),
                          [](auto& item) { return !item.object->template GetBelow<DialogButtons>(); });
    return Place(items, width);
  }

  // Those that code keeps apart stay; the others go below them in lines.
  static Vec2 Place(std::vector<Item>& items, float width) {
    auto overlap = [](const Item& a, const Item& b) {
      float x = (a.size.x + b.size.x) / 2 - std::abs(a.object->localPosition.x - b.object->localPosition.x);
      float y = (a.size.y + b.size.y) / 2 - std::abs(a.object->localPosition.y - b.object->localPosition.y);
      return x > 0 && y > 0 && x * y > 0.2f * std::min(a.size.x * a.size.y, b.size.x * b.size.y);
    };
    std::vector<Item> placed, flowing;
    bool isKeptApart = items.size() > 1;
    for (auto& item : items) {
      if (IsPlaced(*item.object))
        for (auto& other : placed) isKeptApart &= !overlap(item, other);
      (IsPlaced(*item.object) ? placed : flowing).push_back(item);
    }
    // One that stands in the middle belongs to the others.
    if (isKeptApart && flowing.size() == 1 && !placed.empty() &&
        std::none_of(placed.begin(), placed.end(), [&](auto& other) { return overlap(flowing[0], other); })) {
      placed.push_back(flowing[0]);
      flowing.clear();
    }
    if (!isKeptApart) {
      placed.clear();
      flowing = items;
    }
    Vec2 half, lowest;
    for (auto& [object, size, hasOwnLine] : placed) {
      half = {std::max(half.x, std::abs(object->localPosition.x) + size.x / 2),
              std::max(half.y, std::abs(object->localPosition.y) + size.y / 2)};
      lowest.y = std::min(lowest.y, object->localPosition.y - size.y / 2);
    }
    if (flowing.empty()) return half * 2;

    // Lines first, then their places: each is centred.
    struct Line {
      std::size_t first, count;
      Vec2 size;
    };
    std::vector<Line> lines;
    bool isOpen = false;
    Vec2 all;
    for (std::size_t i = 0; i < flowing.size(); ++i) {
      auto& [object, size, hasOwnLine] = flowing[i];
      if (!isOpen || hasOwnLine || lines.back().size.x + Gap + size.x > width) lines.push_back({i, 0, {-Gap, 0}});
      isOpen = !hasOwnLine;
      Line& line = lines.back();
      ++line.count;
      line.size = {line.size.x + Gap + size.x, std::max(line.size.y, size.y)};
    }
    for (auto& line : lines) all = {std::max(all.x, line.size.x), all.y + line.size.y + Gap};
    all.y -= Gap;
    float y = placed.empty() ? all.y / 2 : lowest.y - Gap;
    for (auto& line : lines) {
      float x = -line.size.x / 2;
      for (std::size_t i = line.first; i < line.first + line.count; ++i) {
        auto& [object, size, hasOwnLine] = flowing[i];
        Put(*object, {x + size.x / 2, y - line.size.y / 2});
        x += size.x + Gap;
      }
      y -= line.size.y + Gap;
    }
    if (placed.empty()) return all;
    return {std::max(half.x * 2, all.x), std::max(half.y, -y) * 2};
  }

  // The table's place is a corner, an edge or the middle of its window, as its alignment says.
  void ArrangeList(SceneObject& object, UIScroll& scroll) {
    auto& table = *object.Get<ScrollTable>();
    Vec2 range = WindowOf(scroll);
    int alignment = static_cast<int>(table.alignment);
    Vec2 side{static_cast<float>(alignment / 3 - 1), static_cast<float>(1 - alignment % 3)};
    Vec3 corner = scroll.object->LocalToWorld().Point({side.x * range.x / 2, side.y * range.y / 2, 0});
    object.Arrange() = {};
    object.Arrange().offset = object.Parent() ? object.Parent()->LocalToWorld().Inverse().Point(corner) : corner;
    object.Arrange().offset.z = -1;  // before its window
    Vec3 middle = scroll.object->Position(), whole = scroll.object->LocalToWorld().Direction({range.x, range.y, 0});
    Rect window{middle.x - whole.x / 2, middle.y - whole.y / 2, whole.x, whole.y};
    bool isVertical = table.arrangement == ScrollTable::Arrangement::Vertical;
    for (auto& [row, rowSize] : table.GetObject()) {
      if (!row || !row->IsActive()) continue;
      Vec2 room = rowSize;
      if (table.IsLightScroll) (isVertical ? room.y : room.x) = table.EndOf(0) - table.StartOf(0);
      Vec3 offset;
      if (room.x <= 1) offset.x = -side.x * (room.x = range.x) / 2;
      if (room.y <= 1) offset.y = -side.y * (room.y = range.y) / 2;
      bool isPage = room.y > 150 && !row->Get<TextMesh>();  // more than a row
      Vec2 size = Measure(*row, room.x - 2 * Gap, isPage ? Flow::Column : Flow::Row);
      if (!row->Get<TextMesh>() && !row->Get<UI2D>()) Panel(*row, {room.x - 4, room.y - 4});
      if (row->Get<UI2D>()) row->Arrange().size = {room.x - 4, room.y - 4};
      row->Arrange().offset = offset;
      if (!isPage) Justify(*row, room.x - (scroll.scrollBarV ? 40 : 0));
      if (size.y > room.y && !row->Get<UI2D>()) {
        for (auto& child : row->Children()) {
          Shrink(*child, room.y / size.y, {});
        }
      }
    }
    ArrangePage(object, table, range, side);
    for (auto& child : object.Children()) Clip(*child, window);
    if (UIScrollBar* bar = scroll.scrollBarV) {
      SceneObject& thumb = *bar->BarSprite->object;
      Vec3 edge = scroll.object->LocalToWorld().Point({range.x / 2 - 8, 0, 0});
      thumb.Arrange() = {};
      thumb.Arrange().offset = thumb.Parent() ? thumb.Parent()->LocalToWorld().Inverse().Point(edge) : edge;
      thumb.Arrange().offset.z = -2;
      thumb.Arrange().size.x = 14;
    }
  }

  // What lies in the list without being an entry, from the top on.
  void ArrangePage(SceneObject& object, const ScrollTable& table, Vec2 range, Vec2 side) {
    std::vector<Item> items;
    for (auto& child : object.Children()) {
      auto isIt = [&](auto& entry) { return entry.TableObject == child.get(); };
      if (std::any_of(table.GetObject().begin(), table.GetObject().end(), isIt)) continue;
      if (Vec2 size = Measure(*child, range.x - 2 * Gap, Flow::Column); size.y > 0)
        items.push_back({child.get(), size, true});
    }
    Vec2 all = Place(items, range.x - 2 * Gap);
    float scale = std::min(1.0f, (range.y - Gap) / std::max(all.y, 1.0f));
    Vec3 middle{-side.x * range.x / 2, -side.y * (all.y * scale + Gap) / 2, 0};
    for (auto& [child, size, hasOwnLine] : items) {
      Shrink(*child, scale, middle);
    }
  }

  // What a row shows to the left, its buttons to the right, so that the rows make columns.
  void Justify(SceneObject& row, float width) {
    float left = Gap - width / 2, right = -left;
    for (auto& child : row.Children()) {
      Vec2 size = sizes_[child.get()];
      if (size.y == 0 || IsPlaced(*child) || child->Get<UI2D>()) continue;
      child->Arrange().offset.x = left + size.x / 2;
      left += size.x + Gap;
    }
    for (auto child = row.Children().rbegin(); child != row.Children().rend(); ++child) {
      Vec2 size = sizes_[child->get()];
      if (size.y == 0 || IsPlaced(**child) || !(*child)->Get<UI2D>()) continue;
      (*child)->Arrange().offset.x = right - size.x / 2;
      right -= size.x + Gap;
    }
  }

  static void Clip(SceneObject& object, Rect window) {
    object.Arrange().clip = window;
    for (auto& child : object.Children()) Clip(*child, window);
  }

  std::map<SceneObject*, UIScroll*> lists_;  // by their table
  std::set<const SceneObject*> apart_;       // thumbs, which go with their list
  std::map<const SceneObject*, Vec2> sizes_;
};
}  // namespace

void Layout::Arrange() {
  if (Scene::scene) Arranger().ArrangeScreen(*Scene::scene->world2D);
}
