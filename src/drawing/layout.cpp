#include "drawing/layout.hpp"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <utility>

#include "base/text.hpp"
#include "definitions/global.hpp"
#include "drawing/font.hpp"
#include "drawing/pictures.hpp"
#include "drawing/theme.hpp"
#include "engine/application.hpp"
#include "engine/caption.hpp"
#include "engine/control.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/dialog_buttons.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/floating.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/motion/possession.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/scroll_table.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_flick.hpp"
#include "ui/ui_header.hpp"
#include "ui/ui_lobby_player.hpp"
#include "ui/ui_meter.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_scroll_bar.hpp"
#include "ui/ui_slider.hpp"
#include "ui/ui_text_field.hpp"

namespace {
using Theme::ControlHeight, Theme::Gap, Theme::IconSize, Theme::LetterHeight, Theme::LineHeight;
constexpr float DialogWidth = 760, MenuWidth = 680, ItemSize = 64, ShortestList = 120, LogoSize = 4;
constexpr float DialogDepth = -500;  // before the screen's own parts, as motions and masks expect
constexpr float MenuDepth = -100;    // before the lists of the screen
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

// Takes touches on the whole screen and shows nothing.
bool IsTouchArea(const SceneObject& object) {
  const bool isNamedSo = object.name.ends_with("Collision") || object.name.ends_with("Touch");
  return (isNamedSo && !object.Get<UICommonButton>()) || object.Get<UIFlick>() || object.Get<UILobbyPlayer>();
}

bool IsWindow(const SceneObject& object) {
  auto* motions = object.Get<CMotion::Possession>();
  return motions && !motions->registGhost.empty() && motions->registGhost[0].ghostID == CMotion::GhostID::WindowOpen;
}

// What an item is called on its card tells what its picture shows.
std::string TextBeside(const SceneObject& object) {
  const SceneObject* card = object.Parent();
  for (int i = 0; i < 3 && card; ++i, card = card->Parent())
    for (TextMesh* mesh : card->GetAllBelow<TextMesh>())
      if (std::string text = mesh->PlainText();
          std::ranges::count_if(text, [](unsigned char c) { return std::isalpha(c); }) > 3)
        return text;
  return object.name;
}

// A small mark beside the large picture of the same thing.
bool RepeatsItem(const SceneObject& object) {
  const SceneObject* card = object.Parent();
  for (int i = 0; i < 3 && card; ++i, card = card->Parent())
    if (auto* item = card->GetBelow<ItemPicture>())
      return Pictures::AreSame(Layout::PictureOf(object), Layout::PictureOf(*item->object));
  return false;
}

class Arranger {
 public:
  // Units of the root, around its middle: what the frame around the 2D UI leaves free.
  explicit Arranger(SceneObject& root) : root_(root) {
    float unit = 2 / (static_cast<float>(Screen::Height()) * root.localScale.y);
    screen_ = {static_cast<float>(Screen::Width()) * unit, static_cast<float>(Screen::Height()) * unit};
    room_ = {std::min<float>(screen_.x, Global::SCREEN_W), std::min<float>(screen_.y, Global::SCREEN_H)};
    top_ = room_.y / 2;
    bottom_ = -top_;
  }

  // What outlives the scenes lies at the bottom: the quick menu. An open one covers the screen.
  void ArrangeSurvivor(SceneObject& root) {
    FindLists(root);
    Vec2 size = Measure(root, room_.x - 2 * Gap, Flow::Row);
    if (size.y == 0) return;
    if (root.localScale.y == 1) root.Arrange().scale = root_.localScale.y;
    // A closed one shares the line of the footer.
    const bool isClosed = size.x < room_.x / 5;
    if (isClosed) corner_ = size + Vec2{Gap, Gap};
    Put(root, Vec2{isClosed ? (room_.x - size.x - Gap) / 2 : 0, (size.y + Gap - room_.y) / 2} * root_.localScale.y);
    root.Arrange().offset.z = MenuDepth * root_.localScale.y;
    if (!isClosed && size.y < room_.y / 4) bottom_ += size.y + Gap;
  }

  void ArrangeScreen() {
    FindLists(root_);
    const auto isEdge = [](const SceneObject& child) {
      return child.Get<UIHeader>() || child.name == "Header" || child.name == "Footer";
    };
    for (auto& child : root_.Children())
      if (child->IsActive() && isEdge(*child)) ArrangeEdge(*child);
    bottom_ = std::max(bottom_, corner_.y - room_.y / 2);
    // Lists give up height before letters get too small to read.
    const float readable =
        Theme::SmallestLetters(Screen::Height()) / LetterHeight * screen_.y / static_cast<float>(Screen::Height());
    std::vector<SceneObject*> parts, dialogs;
    for (auto& child : root_.Children())
      if (child->IsActive() && !isEdge(*child))
        (child->Get<DialogWindowBase>() ? dialogs : parts).push_back(child.get());
    const Vec2 room{room_.x - 2 * Gap, top_ - bottom_ - 2 * Gap};
    std::vector<Item> items;
    const float scale = ScaleWithLists(readable, [&] {
      items.clear();
      for (SceneObject* part : parts)
        if (Vec2 size = Measure(*part, room_.x - 4 * Gap, Flow::Column); size.y > 0)
          items.push_back({part, size, HasOwnLine(*part, Flow::Column)});
      return ScaleFor(PlaceLargest(items, room), room);
    });
    for (auto& item : items) Shrink(*item.object, scale, {0, (top_ + bottom_) / 2, 0});
    for (SceneObject* dialog : dialogs) {
      const float shown = ScaleWithLists(
          readable, [&] { return (room_.y - Gap) / std::max(Measure(*dialog, DialogWidth, Flow::Column).y, 1.0f); });
      dialog->Arrange().offset = {0, 0, DialogDepth};
      dialog->Arrange().scale = std::min(1.0f, shown);
    }
    for (auto& [anchor, size] : anchored_) ArrangeAnchored(*anchor, size);
    for (auto& [table, list] : lists_) ArrangeList(*table, *list);
    for (SceneObject* area : touchAreas_) {
      PutOnScreen(*area, {});
      float scale = root_.localScale.y / area->Parent()->LocalToWorld().Direction(Up).y;
      area->Arrange().size = screen_ * scale;
    }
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
  Vec2 WindowOf(const UIScroll& scroll) const {
    const float height = scroll.ScrollRange.y > 60 ? scroll.ScrollRange.y : 400;
    return {scroll.ScrollRange.x > 200 ? scroll.ScrollRange.x : 900,
            scroll.isFocusScroll ? height : std::max(height * listHeight_, std::min(height, ShortestList))};
  }

  // Measures with lists as high as they would like to be, and again with shorter ones as long as that helps.
  template <class Measuring>
  float ScaleWithLists(float readable, Measuring measure) {
    const std::size_t anchored = anchored_.size(), touchAreas = touchAreas_.size();
    auto with = [&](float height) {
      anchored_.resize(anchored), touchAreas_.resize(touchAreas);
      listHeight_ = height;
      const float scale = measure();
      listHeight_ = 1;
      return scale;
    };
    const float whole = with(1);
    if (whole >= readable || lists_.empty()) return whole;
    float scale = whole;
    for (float height = 0.8f; height > 0.3f && scale < readable; height -= 0.2f) scale = with(height);
    return scale > whole * 1.05f ? scale : with(1);
  }

  // A thin line along the upper or lower edge of the screen.
  void ArrangeEdge(SceneObject& object) {
    const bool isHeader = object.name != "Footer";
    const float scale = isHeader ? Theme::SmallText : 1, corner = isHeader ? 0 : 2 * corner_.x;
    Vec2 size = Measure(object, (room_.x - 2 * Gap - corner) / scale, Flow::Row) * scale;
    if (size.y == 0) return;
    float height = size.y + Gap;
    Panel(object, Vec2{room_.x, height} / scale);
    object.Arrange().scale = scale;
    (isHeader ? top_ : bottom_) += isHeader ? -height : height;
    Put(object, {0, isHeader ? top_ + height / 2 : bottom_ - height / 2});
  }

  // How large something can be shown. A little larger than usual where there is room.
  static float ScaleFor(Vec2 size, Vec2 room) {
    return std::min({1.2f, room.x / std::max(size.x, 1.0f), room.y / std::max(size.y, 1.0f)});
  }

  // In the way that leaves them largest: one below the other, or side by side.
  static Vec2 PlaceLargest(const std::vector<Item>& items, Vec2 room) {
    struct Way {
      float width;
      int columns;
    } ways[]{{std::min(DialogWidth, room.x), 1}, {room.x, 1}, {room.x / 2, 2}, {room.x / 3, 3}}, best = ways[0];
    float largest = 0;
    for (const Way& way : ways)
      if (const float scale = ScaleFor(PlaceInLines(items, way.width, way.columns), room); scale > largest * 1.05f)
        largest = scale, best = way;
    return PlaceInLines(items, best.width, best.columns);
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

  // Wherever its parent is.
  void PutOnScreen(SceneObject& object, Vec2 place) const {
    Vec3 there = object.Parent()->LocalToWorld().Inverse().Point(root_.LocalToWorld().Point({place.x, place.y, 0}));
    Put(object, {there.x, there.y});
  }

  // One below the other at their edge of the screen.
  void ArrangeAnchored(SceneObject& object, Vec2 size) {
    auto side = [](float place) { return static_cast<float>((place > 0) - (place < 0)); };
    Vec2 edge{side(object.localPosition.x), side(object.localPosition.y)};
    float& used = used_[{edge.x, edge.y}];
    float y = edge.y > 0 ? top_ - used - size.y / 2 : edge.y < 0 ? bottom_ + used + size.y / 2 : -used;
    PutOnScreen(object, {edge.x * (room_.x - size.x) / 2, y});
    if (HasBareText(object)) Panel(object, size + Vec2{Gap, Gap} / 2);  // it lies over the world
    used += size.y + Gap;
  }

  static bool HasBareText(const SceneObject& object) {
    if (!object.IsActive() || object.Get<UI2D>() || object.Get<Floating>()) return false;
    return object.Get<TextMesh>() || object.Get<PicturedText>() ||
           std::ranges::any_of(object.Children(), [](auto& child) { return HasBareText(*child); });
  }

  // Towards the middle of those that it has been laid out with, which then goes elsewhere.
  static void Shrink(SceneObject& object, float scale, Vec3 middle) {
    Vec3 own = IsMoving(object) ? Vec3() : Vec3{object.localPosition.x, object.localPosition.y, 0};
    object.Arrange().offset = (object.Arrange().offset + own) * scale + middle - own;
    object.Arrange().scale *= scale;
  }

  static bool HasOwnLine(const SceneObject& object, Flow flow) {
    if (flow == Flow::Row) return false;
    if (!IsWindow(object) && object.GetBelow<UIScroll>()) return true;
    return object.Get<TextMesh>() || object.Get<UIMeter>() || object.GetBelow<UISlider>() || object.Get<UIScroll>() ||
           object.Get<DialogButtons>() || object.GetBelow<DialogButtons>();
  }

  // The size of what is seen of it, around its place. Lays out everything below.
  Vec2 Measure(SceneObject& object, float width, Flow flow) {
    object.Arrange() = {};
    if (!object.IsActive() || lists_.contains(&object) || apart_.contains(&object)) return {};
    bool isAnchored = object.Get<ScreenAnchor>();
    if (object.Get<Floating>() || (isAnchored && object.localPosition.x == 0 && object.localPosition.y == 0)) {
      for (auto& child : object.Children()) {
        Measure(*child, width, flow);
        child->Arrange().caption.clear();  // it lies at what it is about
      }
      return {};
    }
    if (object.Get<UI2D>() && IsTouchArea(object)) {
      touchAreas_.push_back(&object);
      return {};
    }
    Vec2 size = MeasureContent(object, width, flow);
    if (!isAnchored) return size;
    if (size.y > 0) anchored_.push_back({&object, size});
    return {};
  }

  Vec2 MeasureContent(SceneObject& object, float width, Flow flow) {
    if (auto* scroll = object.Get<UIScroll>()) {
      for (auto& child : object.Children()) Measure(*child, width, flow);
      Panel(object, WindowOf(*scroll));
      return object.Arrange().size;
    }
    if (auto* control = object.Get<UI2D>()) return MeasureControl(object, *control, width);

    Vec2 own = MeasureOwn(object, width);
    Vec2 below = MeasureBelow(object, width, flow, {});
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

  static float WidthOf(const std::string& text) {  // in units of the font's height
    static Font font;
    float width = 0;
    for (auto& line : Split(text, "\n")) width = std::max(width, font.Width(line, 2 * LetterHeight));
    return width / (2 * LetterHeight);
  }

  static Vec2 TextSize(const TextMesh& mesh) {
    std::string text = Trim(mesh.PlainText());
    if (text.empty()) return {};
    std::string& caption = mesh.object->Arrange().caption = CaptionOfNumber(*mesh.object, text);
    const float size = mesh.characterSize, width = WidthOf(caption + text);
    // In steps: a clock should not shake the screen.
    return {(std::floor(width) + 1) * LetterHeight * size,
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
    if (auto* meter = object.Get<UIMeter>(); meter && meter->IsStarted() && !IsSized(object)) {
      object.Arrange().caption = CaptionOfNumber(object, meter->ShownText());
      Panel(object, {meter->type == UIMeter::MeterID::EnemyHP ? 360.0f : 200.0f, LineHeight});
      return object.Arrange().size;
    }
    if (auto* picture = object.Get<PicturedText>()) {
      std::string text = picture->ShownText();
      object.Arrange().caption = CaptionOfNumber(object, text);
      return {(WidthOf(object.Arrange().caption + text) + 0.5f) * LetterHeight, LineHeight};
    }
    auto* sprite = object.Get<Sprite>();
    if (!sprite || size.y > 0 || sprite->color.a == 0) return size;
    if (IsSized(object)) {
      auto [x, y, z] = object.localScale;
      if (y == 1) object.Arrange().size.y = y = 14;  // a bar
      return y >= BackdropSize || x == 1 ? Vec2() : Vec2{std::abs(x), std::abs(y)};
    }
    auto* atlas = dynamic_cast<AtlasSprite*>(sprite);
    if (object.Get<ItemPicture>()) {
      const float side = object.name.starts_with("Child") ? IconSize : ItemSize;
      return object.Arrange().size = {side, side};
    }
    if (Texture* texture = sprite->renderer->material.mainTexture)
      return object.Arrange().size = Vec2{float(texture->width), float(texture->height)} * sprite->pixelRatio;
    if (object.name == "Logo") {
      object.Arrange().caption = Caption(object);
      object.Arrange().scale = LogoSize;
      return Vec2{WidthOf(object.Arrange().caption) * LetterHeight, LineHeight} * LogoSize;
    }
    if (object.Parent() == &*Scene::scene->world2D && object.name != "BG") {
      object.Arrange().isBox = true;
      object.Arrange().caption = Caption(object);
      return object.Arrange().size = {480, 200};
    }
    // A frame or a background without its picture
    if (!atlas || atlas->atlasIdentifier.empty() || Pictures::IsFrame(atlas->atlasIdentifier + " " + object.name) ||
        RepeatsItem(object))
      return {};
    return object.Arrange().size = {IconSize, IconSize};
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
      object.Arrange().caption = Caption(object);
      size = {WidthOf(object.Arrange().caption) * LetterHeight, LineHeight};
    }
    const bool hasPicture = !Layout::PictureOf(object).empty();
    if (hasPicture) {
      size.x += IconSize;
      for (auto& child : object.Children())
        if (!std::count(faces.begin(), faces.end(), child.get())) child->Arrange().offset.x += IconSize / 2;
    }
    size = {std::max(size.x + 3 * Gap, 90.0f), std::max(size.y + 1.6f * Gap, ControlHeight)};
    if (field) size.x = std::max(size.x, 320.0f);
    if (dynamic_cast<UISlider*>(&control)) size.y = 36;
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
    std::stable_partition(items.begin(), items.end(), [&object](auto& item) {
      const bool closes = IsWindow(object) && item.object->template Get<UICommonButton>() &&
                          item.object->name.find("Close") != std::string::npos;
      return !closes && !item.object->template GetBelow<DialogButtons>();
    });
    if (!IsWindow(object)) return PlaceInLines(items, width);
    if (flow == Flow::Row) return PlaceInLines(items, MenuWidth);
    if (object.GetBelow<DialogButtons>()) return PlaceInLines(items, std::min(width, DialogWidth));
    return PlaceLargest(items, {width - 4 * Gap, top_ - bottom_ - 6 * Gap});
  }

  // Centred lines that break when they are full, in one column or several. Returns their size.
  static Vec2 PlaceInLines(const std::vector<Item>& items, float width, int columns = 1) {
    struct Line {
      std::size_t end;
      Vec2 size;
    };
    std::vector<Line> lines;
    bool isOpen = false;
    float height = 0;
    for (std::size_t i = 0; i < items.size(); ++i) {
      auto& [object, size, hasOwnLine] = items[i];
      if (!isOpen || hasOwnLine || lines.back().size.x + Gap + size.x > width) lines.push_back({0, {-Gap, 0}});
      isOpen = !hasOwnLine;
      Line& line = lines.back();
      height += std::max(size.y - line.size.y, 0.0f);
      line = {i + 1, {line.size.x + Gap + size.x, std::max(line.size.y, size.y)}};
    }
    if (lines.empty()) return {};
    height += Gap * static_cast<float>(lines.size());

    struct Column {
      std::size_t end;
      Vec2 size;
    };
    std::vector<Column> parts{{0, {0, -Gap}}};
    for (std::size_t i = 0; i < lines.size(); ++i) {
      const Vec2 size = lines[i].size;
      const bool isFull = parts.back().size.y + Gap + size.y / 2 > height / static_cast<float>(columns);
      if (parts.back().end > 0 && isFull && static_cast<int>(parts.size()) < columns) parts.push_back({0, {0, -Gap}});
      parts.back() = {i + 1, {std::max(parts.back().size.x, size.x), parts.back().size.y + Gap + size.y}};
    }
    Vec2 all{-Gap, 0};
    for (auto& part : parts) all = {all.x + Gap + part.size.x, std::max(all.y, part.size.y)};
    for (auto& part : parts)  // a title alone is no column
      if (part.size.y < all.y / 3) return {1e6f, 1e6f};

    float left = -all.x / 2;
    auto item = items.begin();
    std::size_t line = 0;
    for (auto& part : parts) {
      for (float y = part.size.y / 2; line < part.end; ++line) {
        auto& [end, lineSize] = lines[line];
        float x = left + (part.size.x - lineSize.x) / 2;
        for (; item != items.begin() + static_cast<std::ptrdiff_t>(end); ++item) {
          Put(*item->object, {x + item->size.x / 2, y - lineSize.y / 2});
          x += item->size.x + Gap;
        }
        y -= lineSize.y + Gap;
      }
      left += part.size.x + Gap;
    }
    return all;
  }

  // The table's place is a corner, an edge or the middle of its window, as its alignment says.
  void ArrangeList(SceneObject& object, UIScroll& scroll) {
    auto& table = *object.Get<ScrollTable>();
    const Vec2 range = scroll.Window();
    int alignment = static_cast<int>(table.alignment);
    Vec2 side{static_cast<float>(alignment / 3 - 1), static_cast<float>(1 - alignment % 3)};
    Vec3 corner = scroll.object->LocalToWorld().Point({side.x * range.x / 2, side.y * range.y / 2, 0});
    object.Arrange() = {};
    object.Arrange().offset = object.Parent() ? object.Parent()->LocalToWorld().Inverse().Point(corner) : corner;
    object.Arrange().offset.z = -1;  // before its window
    Vec3 middle = scroll.object->Position(), whole = scroll.object->LocalToWorld().Direction({range.x, range.y, 0});
    Rect window{middle.x - whole.x / 2, middle.y - whole.y / 2, whole.x, whole.y};
    bool isVertical = table.arrangement == ScrollTable::Arrangement::Vertical;
    const float bar = scroll.scrollBarV ? 40 : 0;
    for (auto& [row, rowSize] : table.GetObject()) {
      if (!row || !row->IsActive()) continue;
      Vec2 room = rowSize;
      Vec3 offset;
      if (table.IsLightScroll) {  // its rows know where they begin, not how long they are
        const float length = table.EndOf(0) - table.StartOf(0);
        (isVertical ? offset.y : offset.x) = isVertical ? (room.y - length) / 2 : (length - room.x) / 2;
        (isVertical ? room.y : room.x) = length;
      }
      if (room.x <= 1) offset.x = -side.x * (room.x = range.x) / 2;
      if (room.y <= 1) offset.y = -side.y * (room.y = range.y) / 2;
      row->Get<CellRow>() ? ArrangeCells(*row, {room.x - bar, room.y}) : ArrangeRow(*row, room, bar);
      row->Arrange().offset = offset;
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

  void ArrangeRow(SceneObject& row, Vec2 room, float bar) {
    bool isPage = room.y > 150 && !row.Get<TextMesh>();  // more than a row
    const Flow flow = isPage ? Flow::Column : Flow::Row;
    const float width = room.x - 2 * Gap;
    const auto fit = [&](float breadth) {
      const Vec2 size = Measure(row, breadth, flow);
      return std::min({1.0f, (width - bar) / std::max(size.x, 1.0f), room.y / std::max(size.y, 1.0f)});
    };
    // One line reads better than two, if it isn't much smaller.
    float scale = fit(isPage ? width : 1e6f);
    if (!isPage && scale < 0.75f) {
      const float inLine = std::exchange(scale, fit(width));
      if (scale < inLine) scale = fit(1e6f);
    }
    if (!row.Get<TextMesh>() && !row.Get<UI2D>()) Panel(row, {room.x - 4, room.y - 4});
    if (row.Get<UI2D>()) row.Arrange().size = {room.x - 4, room.y - 4};
    if (!isPage) Justify(row, (room.x - bar) / scale);
    if (scale < 1)
      for (auto& child : row.Children()) Shrink(*child, scale, {});
  }

  // A row of cells, each as wide as the others. Their places tell the columns.
  void ArrangeCells(SceneObject& row, Vec2 room) {
    row.Arrange() = {};
    std::set<float> columns;
    for (auto& cell : row.Children()) columns.insert(cell->localPosition.x);
    const float width = room.x / static_cast<float>(columns.size());
    for (auto& cell : row.Children()) {
      if (!cell->IsActive()) continue;
      ArrangeRow(*cell, {width, room.y}, 0);
      auto column = static_cast<float>(std::distance(columns.begin(), columns.find(cell->localPosition.x)));
      Put(*cell, {(column + 0.5f) * width - room.x / 2, 0});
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
    Vec2 all = PlaceInLines(items, range.x - 2 * Gap);
    float scale = std::min(1.0f, (range.y - Gap) / std::max(all.y, 1.0f));
    Vec3 middle{-side.x * range.x / 2, -side.y * (all.y * scale + Gap) / 2, 0};
    for (auto& [child, size, hasOwnLine] : items) {
      Shrink(*child, scale, middle);
    }
  }

  // What a row shows to the left, its buttons to the right, so that the rows make columns. In a row that shows nothing
  // else, the first button with texts takes the room that is left.
  void Justify(SceneObject& row, float width) {
    const bool hasPicture = row.Get<UIButton>() && !Layout::PictureOf(row).empty();
    const float start = Gap - width / 2 + (hasPicture ? IconSize : 0);
    float left = start, right = -start;
    SceneObject* first = nullptr;
    for (auto& child : row.Children()) {
      Vec2 size = sizes_[child.get()];
      if (size.y == 0 || child->Get<UI2D>()) continue;
      child->Arrange().offset.x = left + size.x / 2;
      left += size.x + Gap;
    }
    for (auto child = row.Children().rbegin(); child != row.Children().rend(); ++child) {
      Vec2 size = sizes_[child->get()];
      if (size.y == 0 || !(*child)->Get<UI2D>()) continue;
      (*child)->Arrange().offset.x = right - size.x / 2;
      right -= size.x + Gap;
      first = child->get();
    }
    const float rest = right + Gap - start;
    if (left > start || rest <= 0 || !first || !first->Arranged().isBox || !first->GetBelow<TextMesh>()) return;
    first->Arrange().size.x += rest;
    first->Arrange().offset.x -= rest / 2;
    for (auto& child : first->Children()) child->Arrange().offset.x -= rest / 2;
  }

  static void Clip(SceneObject& object, Rect window) {
    object.Arrange().clip = window;
    for (auto& child : object.Children()) Clip(*child, window);
  }

  struct Anchored {
    SceneObject* object;
    Vec2 size;
  };

  SceneObject& root_;
  Vec2 screen_, room_, corner_;
  float top_, bottom_;    // of what headers and footers leave free
  float listHeight_ = 1;  // in parts of what lists ask for
  std::vector<Anchored> anchored_;
  std::map<std::pair<float, float>, float> used_;  // of the height, by edge
  std::vector<SceneObject*> touchAreas_;
  std::map<SceneObject*, UIScroll*> lists_;  // by their table
  std::set<const SceneObject*> apart_;       // thumbs, which go with their list
  std::map<const SceneObject*, Vec2> sizes_;
};
}  // namespace

void Layout::Arrange() {
  if (!Scene::scene) return;
  Arranger arranger(*Scene::scene->world2D);
  for (auto& root : Scenes::Survivors())
    if (root->GetBelow<UI2D>()) arranger.ArrangeSurvivor(*root);
  arranger.ArrangeScreen();
}

std::string Layout::PictureOf(const SceneObject& object) {
  const auto* atlas = object.Get<AtlasSprite>();
  if (atlas && !object.Arranged().isBox) {
    if (atlas->atlasIdentifier == "d_0079") return "empty";  // a place for a child chip
    const std::string name = atlas->atlasIdentifier + " " + object.name;
    return object.Get<ItemPicture>() || !Pictures::Has(name) ? TextBeside(object) : name;
  }
  // A control says what it is for unless it has a picture anyway.
  const SceneObject* control = object.Get<UI2D>() ? &object : object.Parent();
  if (!control || !control->Get<UIButton>()) return "";
  for (auto* sprite : control->GetAllBelow<AtlasSprite>())
    if (sprite->object != &object && !sprite->atlasIdentifier.empty()) return "";
  if (control->GetBelow<ItemPicture>()) return "";
  if (Theme::ColorOf(control->name) == Theme::Quiet) return "";
  const auto* title = control->GetBelow<TextMesh>();
  const std::string says = title ? title->text : Caption(*control);
  return Pictures::Has(says) ? says : Pictures::Has(control->name) ? control->name : "";
}
