/*
 * Breaks measured items into lines, and lines into columns, and writes the resulting places and
 * sizes into the arrangement of each object. The callers measure first and hand in items with
 * sizes. Place lays them out in one column of a given width, while PlaceLargest tries several
 * widths and column counts and keeps the one that can be shown largest. Both go through Lay, which
 * aligns labels and buttons, forms lines, deals them out to columns and only then touches the
 * objects. Coordinates are relative to the middle of the block, with y growing upwards.
 */
#include "drawing/lines.hpp"

#include <algorithm>
#include <span>
#include <utility>

#include "drawing/theme.hpp"
#include "engine/scene_object.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/motion/possession.hpp"
#include "ui/scroll_table.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_meter.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_slider.hpp"

namespace Lines {
using Theme::Gap;
constexpr float Endless = 1e5f;  // rows of a list never break

bool IsSized(const SceneObject& object) { return object.localScale.x != 1 || object.localScale.y != 1; }

// The own position of such an object is a displacement that has to survive the layout, so Put and
// Shrink leave it in effect instead of cancelling it.
bool IsMoving(const SceneObject& object) {
  return object.Get<CMotion::Possession>() || object.Get<ScrollTable>() || object.Get<UISlider>();
}

// The offset is added to the object's own position. To stand at x = 100 with an own position of 30
// it gets 70, whereas a moving one gets 100 and shows at 130 until its motion ends at 0.
void Put(SceneObject& object, Vec2 place) {
  object.Arrange().offset = {place.x, place.y, 0};
  if (IsMoving(object)) return;
  object.Arrange().offset.x -= object.localPosition.x;
  object.Arrange().offset.y -= object.localPosition.y;
}

// Call it after Put: it scales the place about the origin and then adds middle. With an own
// position of 30 and an offset of 70, a scale of 0.5 and a middle of 10 lead to place 60, thus
// offset 30. Scales multiply, so a second call shrinks further.
void Shrink(SceneObject& object, float scale, Vec3 middle) {
  const Vec3 own = IsMoving(object) ? Vec3() : Vec3{object.localPosition.x, object.localPosition.y, 0};
  object.Arrange().offset = (object.Arrange().offset + own) * scale + middle - own;
  object.Arrange().scale *= scale;
}

// Reaches the control and its direct children only. Faces with a scale of their own keep their
// size.
void Resize(SceneObject& control, Vec2 size) {
  const auto resize = [size](SceneObject& face) {
    if ((face.Arranged().isBox || face.Arranged().isPanel) && !IsSized(face)) face.Arrange().size = size;
  };
  resize(control);
  for (auto& child : control.Children()) resize(*child);
}

namespace {
bool IsTall(const Item& item) { return item.size.y > 2 * Theme::ControlHeight; }
bool IsButton(const Item& item) { return item.isButton && !item.hasOwnLine && !IsTall(item); }

// A button beside a block of texts, a word beside a card or a small picture beside a slot would stand lost in the middle
// of its height.
bool BelongsBelow(const Item& item, const Item& before) {
  const auto isCard = [](const Item& part) { return !part.object->Get<UI2D>() && part.object->Arranged().isPanel; };
  if (before.isButton || before.object->Get<AtlasSprite>()) return false;
  if (item.object->Get<ItemPicture>()) return IsTall(before) && before.object->GetBelow<UIButton>();
  // A button goes below anything tall or framed. Anything else goes below only if it is a tall
  // card after something that is no card, so cards can stand side by side.
  return IsButton(item) ? IsTall(before) || isCard(before) : IsTall(item) && isCard(item) && !isCard(before);
}

// Several numbers below each other stand where their labels end, also past a line without one.
void AlignLabels(std::vector<Item>& items) {
  // Each run of items with lines of their own is aligned separately. An item that shares its line
  // ends the run.
  for (auto from = items.begin(); from != items.end();) {
    const auto to = std::find_if(from, items.end(), [](auto& item) { return !item.hasOwnLine; });
    float label = 0, value = 0;
    for (auto item = from; item != to; ++item)
      if (item->label > 0) {
        label = std::max(label, item->label);
        value = std::max(value, item->value);
      }
    const bool isAlone = std::count_if(from, to, [](auto& item) { return item.label > 0; }) < 2;
    for (auto item = from; item != to && !isAlone; ++item)
      if (item->label > 0) {
        item->size.x = label + value;
        // Moves the end of this label to the common one. With a widest label of 60 and value of
        // 40, an item of 50 and 20 gets width 100 and shift -5: its label ended 15 right of its
        // middle and now ends at 10, which is 60 from the left edge.
        item->shift = (label - value - item->label + item->value) / 2;
      }
    from = to == items.end() ? to : to + 1;
  }
}

// A row of pictures has its line, while a single one stands beside the words that it belongs to.
bool EndsPictures(std::span<const Item> items) {
  const auto isPicture = [](const Item& item) { return item.object->Get<AtlasSprite>() != nullptr; };
  const std::size_t count = items.size();
  // The count is tested first, because the indices would wrap around below three items.
  return count > 2 && isPicture(items[count - 3]) && isPicture(items[count - 2]) && !isPicture(items[count - 1]) &&
         !items[count - 1].isButton && items[count - 1].size.y > 1.5f * Theme::LineHeight;
}

// As many lines as they take when they follow each other.
int LinesOf(std::span<const Item> items, float width) {
  int lines = 1;
  float x = 0;
  for (auto& item : items) {
    if (x + item.size.x > width) {
      ++lines;
      x = 0;
    }
    x += item.size.x + Gap;
  }
  return lines;
}

// All of these lines get as long as the longest. False when one doesn't fit.
bool Justify(std::span<Item> items, int perLine, float width) {
  std::vector<float> lengths;
  for (std::size_t i = 0; i < items.size(); ++i) {
    if (i % static_cast<std::size_t>(perLine) == 0) lengths.push_back(-Gap);
    lengths.back() += items[i].size.x + Gap;
  }
  const float longest = *std::ranges::max_element(lengths);
  // Nothing has been changed up to here, so on false the items still have their own widths and
  // break as usual.
  if (longest > width) return false;
  for (std::size_t i = 0; i < items.size(); ++i) {
    const std::size_t line = i / static_cast<std::size_t>(perLine);
    const std::size_t count =
        std::min(items.size() - line * static_cast<std::size_t>(perLine), static_cast<std::size_t>(perLine));
    items[i].size.x += (longest - lengths[line]) / static_cast<float>(count);
    items[i].beginsLine = i % static_cast<std::size_t>(perLine) == 0;
  }
  return true;
}

// Where buttons need several lines, each is as wide as the widest, unless that takes more lines.
void AlignButtons(std::vector<Item>& items, float width) {
  for (auto from = items.begin(); from != items.end();) {
    if (!IsButton(*from)) {
      ++from;
      continue;
    }
    const auto to = std::find_if_not(from, items.end(), IsButton);
    const auto count = static_cast<int>(to - from);
    float widest = 0, all = -Gap;
    for (auto item = from; item != to; ++item) {
      widest = std::max(widest, item->size.x);
      all += item->size.x + Gap;
    }
    // A row of n buttons has only n - 1 gaps, hence the Gap added to the width. The result is 0
    // when even one is too wide, which the next line must not divide by.
    const int most = static_cast<int>((width + Gap) / (widest + Gap));
    const int least = LinesOf({from, to}, width), lines = most > 0 ? (count + most - 1) / most : count;
    // Spreads the buttons evenly: 7 with room for 6 in a row take 2 lines, and stand as 4 and 3
    // instead of 6 and 1.
    const int perLine = (count + lines - 1) / lines;
    if (all > width && lines > least) {
      Justify({from, to}, (count + least - 1) / least, width);
    } else if (all > width && most > 1) {
      const int inLast = count - (lines - 1) * perLine;
      for (int i = 0; i < count; ++i) {
        Item& item = from[i];
        item.size.x = widest;
        item.beginsLine = i % perLine == 0;
        // Undoes the centring of a shorter last line, so that its buttons stand exactly below
        // those of the first columns.
        if (i >= count - inLast) item.shift = -static_cast<float>(perLine - inLast) * (widest + Gap) / 2;
      }
    }
    from = to;
  }
}

// A list takes the width of its column, unless it shows one page at a time. So does a gauge without a number.
void Stretch(SceneObject& object, float width) {
  if (const auto* meter = object.Get<UIMeter>(); meter && meter->ShownText().empty()) object.Arrange().size.x = width;
  if (const auto* scroll = object.Get<UIScroll>(); scroll && !scroll->isFocusScroll) object.Arrange().size.x = width;
  for (auto& child : object.Children())
    if (child->Get<UIScroll>() && object.ChildCount() <= 3) Stretch(*child, width);  // beside its table and bar
}

// A trial only finds out how large it all gets.
Vec2 Lay(std::vector<Item> items, float width, int columns, bool isTrial, bool isLeft = false) {
  AlignLabels(items);
  AlignButtons(items, width);
  struct Line {
    std::size_t end;
    Vec2 size;
  };
  std::vector<Line> lines;
  bool isOpen = false;
  float height = 0;
  for (std::size_t i = 0; i < items.size(); ++i) {
    const Item& item = items[i];
    const bool isBelow =
        i > 0 && width < Endless && (BelongsBelow(item, items[i - 1]) || EndsPictures(std::span(items).first(i + 1)));
    // isOpen has to be tested first: it is false while there are no lines yet, which keeps back()
    // from an empty vector. An item wider than the width still gets a line, alone or as its first.
    if (!isOpen || item.hasOwnLine || item.beginsLine || isBelow || lines.back().size.x + Gap + item.size.x > width)
      lines.push_back({0, {-Gap, 0}});
    isOpen = !item.hasOwnLine;
    Line& line = lines.back();
    // Adds only what the item makes its line higher: 20 and then 50 in one line add 20 and 30.
    height += std::max(item.size.y - line.size.y, 0.0f);
    line = {i + 1, {line.size.x + Gap + item.size.x, std::max(line.size.y, item.size.y)}};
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
    // A line moves on to the next column when its middle would lie beyond an equal share of the
    // height. The last column takes all that remains.
    const bool isFull = parts.back().size.y + Gap + size.y / 2 > height / static_cast<float>(columns);
    if (parts.back().end > 0 && isFull && static_cast<int>(parts.size()) < columns) parts.push_back({0, {0, -Gap}});
    parts.back() = {i + 1, {std::max(parts.back().size.x, size.x), parts.back().size.y + Gap + size.y}};
  }
  Vec2 all{-Gap, 0};
  for (auto& part : parts) all = {all.x + Gap + part.size.x, std::max(all.y, part.size.y)};
  const bool hasList =
      std::ranges::any_of(items, [](auto& item) { return item.object->template GetBelow<UIScroll>(); });
  // A title alone is no column, nor is what leaves half of the height beside a list empty.
  const float least = hasList ? all.y / 2 : std::min(all.y / 3, 2 * Theme::ControlHeight);
  // The huge size makes ScaleFor return next to nothing, so PlaceLargest passes over this way. A
  // single column is as high as the whole and is never refused.
  for (auto& part : parts)
    if (part.size.y < least) return {1e6f, 1e6f};
  if (isTrial) return all;

  float left = -all.x / 2;
  auto item = items.begin();
  std::size_t line = 0;
  for (auto& part : parts) {
    // What stands beside a list doesn't move when that changes its length.
    for (float y = (hasList ? all : part.size).y / 2; line < part.end; ++line) {
      auto& [end, lineSize] = lines[line];
      float x = left + (isLeft ? 0 : (part.size.x - lineSize.x) / 2);
      for (; item != items.begin() + static_cast<std::ptrdiff_t>(end); ++item) {
        // Tall items hang from the top of their line, others are centred in its height.
        const Vec2 place{x + item->size.x / 2 + item->shift, y - (IsTall(*item) ? item->size : lineSize).y / 2};
        Put(*item->object, place);
        if (item->gauge) {
          // The gauge lies at the same place, and the item comes before it in depth. That has to
          // follow Put, which resets z to 0.
          Put(*item->gauge, place);
          item->object->Arrange().offset.z = -1;
        }
        if (IsButton(*item)) Resize(*item->object, item->size);
        if (item->hasOwnLine) Stretch(*item->object, part.size.x);
        x += item->size.x + Gap;
      }
      y -= lineSize.y + Gap;
    }
    left += part.size.x + Gap;
  }
  return all;
}

}  // namespace

Item::Item(SceneObject& object, Vec2 size, bool hasOwnLine)
    : object(&object), size(size), hasOwnLine(hasOwnLine), isButton(object.Get<UIButton>()) {}

void Item::LieOn(SceneObject& below) {
  gauge = &below;
  size.x += Theme::LetterHeight;
  // Set after the widening, so that the gauge sticks out by half a letter height on both sides of
  // the text.
  below.Arrange().size = size;
  // All of it is white there.
  SceneObject::Arrangement& arranged = object->Arrange();
  if (const auto* mesh = object->Get<TextMesh>()) arranged.text = std::exchange(arranged.caption, "") + mesh->text;
}

Vec2 Place(const std::vector<Item>& items, float width, bool isLeft) { return Lay(items, width, 1, false, isLeft); }

float ScaleFor(Vec2 size, Vec2 room) {
  // The lower bound of 1 keeps an empty size from dividing by zero.
  return std::min({Theme::Largest, room.x / std::max(size.x, 1.0f), room.y / std::max(size.y, 1.0f)});
}

Vec2 PlaceLargest(const std::vector<Item>& items, Vec2 room) {
  struct Way {
    float width;
    int columns;
  } ways[]{{std::min(Theme::DialogWidth, room.x), 1}, {room.x, 1}, {room.x / 2, 2}, {room.x / 3, 3}}, best = ways[0];
  float largest = 0;
  for (const Way& way : ways)
    if (const float scale = ScaleFor(Lay(items, way.width, way.columns, true), room); scale > largest * 1.05f) {
      largest = scale;
      best = way;
    }
  return Lay(items, best.width, best.columns, false);
}
}  // namespace Lines
