// Lists: how large they are, and their rows, whose parts stand in columns.
#include <algorithm>
#include <set>
#include <utility>

#include "drawing/arranger.hpp"
#include "drawing/picture_choice.hpp"
#include "drawing/sizes.hpp"
#include "drawing/theme.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/banner.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_scroll_bar.hpp"

using Theme::Gap, Theme::IconSize;

namespace {
constexpr float PageHeight = 150;  // from that on a row is more than a line
constexpr float Shortest = 120, Narrowest = 300;
constexpr float Slim = 600;  // what needs no more leaves the player's character room
constexpr float RowGap = 4, BarWidth = 16;
constexpr float ButtonEdges = IconSize + 3 * Gap;
constexpr float AlmostFull = 0.88f;

bool IsPage(const SceneObject& row, float height) { return height > PageHeight && !row.Get<TextMesh>(); }
bool IsVertical(const ScrollTable& table) { return table.arrangement == ScrollTable::Arrangement::Vertical; }

// The cells of a row, which is the only one unless it has several.
std::vector<SceneObject*> CellsOf(SceneObject& row) {
  if (!row.Get<CellRow>()) return {&row};
  std::vector<SceneObject*> cells;
  for (auto& cell : row.Children()) cells.push_back(cell.get());
  return cells;
}

// Texts keep a little more room than they fill. 0 for anything else, and with parts.
float ShownWidth(const SceneObject& object) {
  const auto* mesh = object.Get<TextMesh>();
  if (!mesh || object.ChildCount() > 0) return 0;
  const SceneObject::Arrangement& arranged = object.Arranged();
  const std::string text = arranged.text.empty() ? arranged.caption + mesh->text : arranged.text;
  return TextWidth(text) * mesh->characterSize * arranged.scale;
}

// Their places by code tell the columns.
std::set<float> PlacesOf(const SceneObject& row) {
  std::set<float> places;
  for (auto& cell : row.Children()) places.insert(cell->localPosition.x);
  return places;
}
float CellWidth(const SceneObject& row, float width) {
  return row.Get<CellRow>() ? width / static_cast<float>(std::max<std::size_t>(PlacesOf(row).size(), 1)) : width;
}

// The length of a row along the list.
float LengthOf(const ScrollTable& table, const TableContents& row) {
  return table.IsLightScroll ? table.EndOf(0) - table.StartOf(0) : table.Along(row.ObjectSize);
}

// The scale at which something of that size can be shown in a row.
float FitInto(Vec2 room, Vec2 size) {
  return std::min(
      {Theme::Largest, (room.x - 2 * Gap) / std::max(size.x, 1.0f), (room.y - RowGap) / std::max(size.y, 1.0f)});
}

struct Row {
  SceneObject* object;
  Vec2 room;
};

// The rows of a list, or their cells, each at the middle of its room. The side is that of the table in its window.
std::vector<Row> PlaceRows(const ScrollTable& table, Vec2 range, Vec2 side) {
  std::vector<Row> rows;
  const bool isAlone = std::ranges::count_if(table.GetObject(), [](const TableContents& entry) {
                         return entry.TableObject && entry.TableObject->IsActive();
                       }) == 1;
  for (const TableContents& entry : table.GetObject()) {
    SceneObject* row = entry.TableObject;
    if (!row || !row->IsActive()) continue;
    const float length = LengthOf(table, entry);
    const Vec2 size = entry.ObjectSize, room = IsVertical(table) ? Vec2{range.x, length} : Vec2{length, range.y};
    // Its place by code is the middle of the size that it was added with.
    const Vec2 off{IsVertical(table) ? -side.x * (room.x - size.x) / 2 : (room.x - size.x) / 2,
                   IsVertical(table) ? (size.y - room.y) / 2 : -side.y * (room.y - size.y) / 2};
    const auto cells = CellsOf(*row);
    if (row->Get<CellRow>()) {
      row->Arrange() = {};
      const auto places = PlacesOf(*row);
      const float width = CellWidth(*row, room.x);
      // A few cells that are all there is stand in the middle.
      const auto seen = std::ranges::count_if(cells, [](auto* cell) { return cell->IsActive(); });
      const float left = isAlone ? static_cast<float>(std::ssize(places) - seen) * width / 2 : 0;
      for (SceneObject* cell : cells) {
        const auto column = static_cast<float>(std::distance(places.begin(), places.find(cell->localPosition.x)));
        rows.push_back({cell, {width, room.y}});
        if (cell->IsActive()) Lines::Put(*cell, {left + (column + 0.5f) * width - room.x / 2, 0});
      }
    } else {
      rows.push_back({row, room});
    }
    row->Arrange().offset = {off.x, off.y, 0};
  }
  return rows;
}

void CutOff(SceneObject& object, Rect window) {
  object.Arrange().clip = window;
  for (auto& child : object.Children()) CutOff(*child, window);
}
}  // namespace

void Arranger::FindLists(const SceneObject& root) {
  for (UIScroll* scroll : root.GetAllBelow<UIScroll>())
    if (scroll->scrollTable) lists_[scroll->scrollTable->object].scroll = scroll;
}

// A list would like to be as large as its screen says. It gets higher when there is room, but not than its rows.
Vec2 Arranger::WindowOf(List& list) {
  const Vec2 said = list.scroll->ScrollRange;  // some dialogs only correct what their layout says
  const Vec2 wish{said.x > 200 ? said.x : 900, said.y > 60 ? said.y : 400};
  const ScrollTable& table = *list.scroll->scrollTable;
  if (list.scroll->isFocusScroll || !IsVertical(table)) return wish;
  if (!list.isMeasured) MeasureList(list, wish);
  if (list.needs.y == 0) return {};
  const bool isSlim = list.needs.x <= Slim && table.ItemCount() <= table.GetCount();  // and all rows are known
  const float width = isNarrow_ ? std::min(std::max(list.needs.x, Narrowest), wish.x)
                      : isSlim  ? std::min(wish.x, Slim)
                                : std::max(wish.x, std::min(list.needs.x, room_.x - 8 * Gap));
  const float changed = extraWidth_ < 0 ? std::max(width + extraWidth_, std::min(width, Slim))
                                        : std::max(width, std::min(list.needs.x, width + extraWidth_));
  const float height = std::max(wish.y + extraHeight_, Shortest);
  return {changed, std::min(height, list.needs.y)};
}

void Arranger::MeasureList(List& list, Vec2 wish) {
  ScrollTable& table = *list.scroll->scrollTable;
  list.isMeasured = true;
  Vec2& needs = list.needs = ArrangePage(*table.object, table, wish);
  int seen = 0;
  for (const TableContents& entry : table.GetObject()) {
    SceneObject* row = entry.TableObject;
    if (!row || !row->IsActive()) continue;
    ++seen;
    const Vec2 room{CellWidth(*row, wish.x), LengthOf(table, entry)};
    for (SceneObject* cell : CellsOf(*row))
      needs.x = std::max(needs.x, MeasureRow(*cell, room).x * wish.x / room.x + 2 * Gap + BarWidth);
  }
  if (seen == 0) {
    if (needs.y > 0 || table.GetCount() == 0) return;
    needs.y = 2 * Theme::LineHeight;
    list.isEmpty = true;
    return;
  }
  // A long list has only some of its rows, which change places while it moves.
  const int rows = table.ItemCount() > table.GetCount() ? std::max(table.GetCount() - 1, 1) : table.ItemCount();
  needs.y = std::max(needs.y, table.EndOf(rows - 1) + 1);
}

Vec2 Arranger::MeasureRow(SceneObject& row, Vec2 room) {
  const bool isPage = IsPage(row, room.y);
  const auto measure = [&] {
    return sizes_[&row] = Measure(row, isPage ? room.x - 2 * Gap : 1e6f, isPage ? Flow::Column : Flow::Row);
  };
  Vec2 size = measure();
  // On small cards the pictures give way before letters get too small to read.
  const float readable = 1.2f * Readable();  // the window may be shown smaller
  for (const float part : {0.75f, 0.5f}) {
    const float before = FitInto(room, size);
    if (!isPage || before >= readable) break;
    const float last = std::exchange(pictures_, part);
    size = measure();
    if (FitInto(room, size) > 1.02f * before) continue;
    pictures_ = last;  // it is their width that words lack
    size = measure();
    break;
  }
  pictures_ = 1;
  return size;
}

// The table's place is a corner, an edge or the middle of its window, as its alignment says.
void Arranger::ArrangeList(SceneObject& object, const List& list) {
  UIScroll& scroll = *list.scroll;
  ScrollTable& table = *scroll.scrollTable;
  const bool hasBar = scroll.scrollBarV && scroll.scrollBarV->object->IsActiveSelf() && IsVertical(table);
  const Vec2 whole = scroll.Window(), range{whole.x - (hasBar ? BarWidth + Gap / 2 : 0), whole.y};
  const int alignment = static_cast<int>(table.alignment);
  const Vec2 side{static_cast<float>(alignment / 3 - 1), static_cast<float>(1 - alignment % 3)};
  // In the units of the table, which stands beside its window in the tree.
  const auto there = [&](Vec2 place) {
    const Vec3 world = scroll.object->LocalToWorld().Point({place.x, place.y, 0});
    return object.Parent() ? object.Parent()->LocalToWorld().Inverse().Point(world) : world;
  };
  object.Arrange() = {};
  object.Arrange().offset = there({(side.x * range.x + range.x - whole.x) / 2, side.y * range.y / 2});
  object.Arrange().offset.z = -1;  // before its window

  const std::vector<Row> rows = PlaceRows(table, range, side);
  std::vector<SceneObject*> shown, lines;
  Vec2 ofLine;
  // All lines of a list have letters of one size.
  float scale = Theme::Largest;
  for (auto& [row, room] : rows) {
    if (!row->IsActive()) continue;
    const Vec3 offset = row->Arranged().offset;
    const bool isPage = IsPage(*row, room.y);
    if (isPage || !list.isMeasured) MeasureRow(*row, room);
    PutPictureAbove(*row, room);
    row->Arrange().offset = offset;
    shown.push_back(row);
    if (isPage) continue;
    scale = std::min(scale, FitInto(room, sizes_[row]));
    if (lines.empty()) ofLine = room;
    lines.push_back(row);
  }
  const Columns columns = rows.empty() ? Columns() : ColumnsOf(shown, rows.front().room.x / std::min(scale, 1.0f));
  if (columns.all > 0) scale = std::min(scale, rows.front().room.x / columns.all);
  const float zoom = scroll.object->LocalToWorld().Direction(Up).y / root_.LocalToWorld().Direction(Up).y;
  const float readable = std::max(Theme::Tight, Readable() / std::max(zoom, 0.1f));
  const bool isLine = shown.empty() || scale >= readable || !BreakRows(lines, ofLine, scale);
  for (auto& [row, room] : rows) {
    if (!row->IsActive()) continue;
    const Vec3 offset = row->Arranged().offset;
    ArrangeRow(*row, room, scale, columns, isLine);
    row->Arrange().offset = offset;
  }
  ArrangePage(object, table, range);

  const Vec3 middle = scroll.object->Position(), size = scroll.object->LocalToWorld().Direction({whole.x, whole.y, 0});
  for (auto& child : object.Children()) CutOff(*child, {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y});
  if (!hasBar) return;
  SceneObject& thumb = *scroll.scrollBarV->BarSprite->object;
  thumb.Arrange() = {};
  thumb.Arrange().offset = there({(whole.x - BarWidth) / 2, 0});
  thumb.Arrange().offset.z = -2;
  thumb.Arrange().size.x = BarWidth;
}

// One line reads better than two, if it isn't much smaller. All rows of a list are alike.
bool Arranger::BreakRows(const std::vector<SceneObject*>& rows, Vec2 room, float& scale) {
  const auto measure = [&](auto way) {
    float smallest = 1;
    for (SceneObject* row : rows) {
      const Vec3 offset = row->Arranged().offset;
      smallest = std::min(smallest, FitInto(room, way(*row)));
      row->Arrange().offset = offset;
    }
    return smallest;
  };
  const auto breakAt = [&](float width) {
    return measure([&](SceneObject& row) { return Measure(row, width, Flow::Row); });
  };
  float inLines = breakAt(room.x - 2 * Gap);
  if (inLines < 1) {  // buttons need more around their lines
    const float before = inLines;
    inLines = breakAt(room.x - 2 * Gap - ButtonEdges);
    if (inLines < 1.02f * before) inLines = breakAt(room.x - 2 * Gap);
  }
  if (inLines > scale) {
    scale = inLines;
    return true;
  }
  measure([&](SceneObject& row) { return MeasureRow(row, room); });
  return false;
}

void Arranger::ArrangeRow(SceneObject& row, Vec2 room, float scale, const Columns& columns, bool isLine) {
  const bool isPage = IsPage(row, room.y);
  if (isPage) {
    scale = FitInto(room, sizes_[&row]);
    isLine = false;
  }
  // What a button among others says stands in its middle, if that is all.
  SceneObject* button = row.Get<UIButton>() ? &row : OnlyButton(row);
  const auto isSeen = [this](auto& part) { return sizes_[part.get()].y > 0; };
  if (button && row.Parent()->Get<CellRow>() && row.Parent()->ChildCount() > 1 && button->Arranged().picture.empty() &&
      std::ranges::count_if(button->Children(), isSeen) == 1 &&
      !(*std::ranges::find_if(button->Children(), isSeen))->GetBelow<Sprite>())
    isLine = false;
  const Vec2 face = Vec2{room.x - RowGap, room.y - RowGap};
  if (row.Get<UI2D>()) {
    Lines::Resize(row, face);
  } else if (SceneObject* only = OnlyButton(row)) {
    Lines::Resize(*only, face / scale);
    if (isLine) PlaceTexts(*only, Gap - face.x / 2 / scale, columns);
    isLine = false;
  } else if (isPage || HolderOf(row) == &row) {
    row.Arrange().size = face;
    row.Arrange().isPanel = true;
    if (isPage) FillCard(row, face / scale);
  }
  if (isLine) Justify(row, room.x / scale, columns);
  // The picture of a row that is a button stays as large as it is.
  const bool hasPicture = isLine && row.Get<UI2D>() && !row.Arranged().picture.empty();
  const Vec3 beside{hasPicture ? (IconSize + 2 * Gap) * std::max(1 - scale, 0.0f) : 0, 0, 0};
  for (auto& child : row.Children())
    if (PictureChoice::GroundOf(*child))
      child->Arrange() = {.size = room};
    else if (scale != 1)
      Lines::Shrink(*child, scale, beside);
}

// A button with nothing but pictures below it is as large as one that is alone on its card.
void Arranger::FillCard(SceneObject& row, Vec2 room) {
  SceneObject* button = nullptr;
  std::vector<SceneObject*> pictures;
  for (auto& child : row.Children()) {
    if (sizes_[child.get()].y == 0) continue;
    if (child->Get<ItemPicture>()) {
      pictures.push_back(child.get());
      continue;
    }
    if (button) return;
    button = child->Get<UIButton>() ? child.get() : OnlyButton(*child);
    if (!button) return;
  }
  if (!button || pictures.empty()) return;
  const float spare = std::max(room.y - sizes_[&row].y, 0.0f);
  Lines::Resize(*button, {room.x, sizes_[button].y + spare});
  for (SceneObject* picture : pictures) picture->Arrange().offset.y -= spare / 2;
}

// A slot has its picture above what it says, where others have it to the left.
void Arranger::PutPictureAbove(SceneObject& row, Vec2 room) {
  SceneObject* button = row.Get<UIButton>() ? &row : OnlyButton(row);
  if (!IsPage(row, room.y) || room.x > 1.6f * room.y || !button || button->Arranged().picture.empty()) return;
  PutPictureAbove(*button);
  if (button != &row) sizes_[&row].x -= IconSize;
}

void Arranger::PutPictureAbove(SceneObject& button) {
  button.Arrange().isLeft = false;
  for (auto& child : button.Children()) {
    child->Arrange().isLeft = false;
    if (!child->Arranged().isBox) child->Arrange().offset -= Vec3{IconSize, IconSize, 0} / 2;
  }
  sizes_[&button].x -= IconSize;
}

// A button that is all of the row.
SceneObject* Arranger::OnlyButton(SceneObject& row) const {
  SceneObject* only = nullptr;
  for (auto& child : row.Children()) {
    const auto size = sizes_.find(child.get());
    if (size == sizes_.end() || size->second.y == 0) continue;
    if (std::exchange(only, child.get())) return nullptr;
  }
  return !only || only->Get<UIButton>() ? only : only->Get<UI2D>() ? nullptr : OnlyButton(*only);
}

// What lies in the list without being an entry, from the top on.
Vec2 Arranger::ArrangePage(SceneObject& object, const ScrollTable& table, Vec2 range) {
  std::vector<Lines::Item> items;
  for (auto& child : object.Children()) {
    const auto isIt = [&child](const TableContents& entry) { return entry.TableObject == child.get(); };
    if (std::ranges::any_of(table.GetObject(), isIt)) continue;
    if (const Vec2 size = Measure(*child, range.x - 2 * Gap, Flow::Column); size.y > 0)
      items.emplace_back(*child, size, true);
  }
  if (items.empty()) return {};
  const Vec2 all = Lines::Place(items, range.x - 2 * Gap);
  const float scale = std::min(1.0f, (range.y - Gap) / all.y);
  const int alignment = static_cast<int>(table.alignment);
  const Vec3 middle{-static_cast<float>(alignment / 3 - 1) * range.x / 2,
                    -static_cast<float>(1 - alignment % 3) * (all.y * scale + Gap) / 2, 0};
  for (auto& item : items) Lines::Shrink(*item.object, scale, middle);
  return all + Vec2{2 * Gap, 2 * Gap};
}

// What stands in columns: the texts of the row itself or, if it has none, those of its first button.
SceneObject* Arranger::HolderOf(SceneObject& row) const {
  SceneObject* first = nullptr;
  for (auto& child : row.Children()) {
    const auto size = sizes_.find(child.get());
    if (size == sizes_.end() || size->second.y == 0) continue;
    if (!child->Get<UI2D>()) return &row;
    if (!first && child->Arranged().isBox && child->GetBelow<TextMesh>()) first = child.get();
  }
  return first;
}

// As many as there is room for: the others begin where the one before ends.
Arranger::Columns Arranger::ColumnsOf(const std::vector<SceneObject*>& rows, float width) const {
  const auto widthOf = [this](const SceneObject& part) {
    const auto size = sizes_.find(&part);
    return size != sizes_.end() && size->second.y > 0 ? size->second.x : 0;
  };
  const auto widen = [](std::vector<float>& columns, const std::vector<float>& own) {
    columns.resize(std::max(columns.size(), own.size()));
    for (std::size_t i = 0; i < own.size(); ++i) columns[i] = std::max(columns[i], own[i]);
  };
  Columns columns;
  std::vector<Columns> lines;
  std::vector<const SceneObject*> owners;
  for (SceneObject* row : rows) {
    const SceneObject* holder = HolderOf(*row);
    std::vector<float> texts, controls;
    for (auto& child : row->Children())
      controls.push_back(child->Get<UI2D>() && child.get() != holder ? widthOf(*child) : 0);
    if (holder)
      for (auto& child : holder->Children()) texts.push_back(child->Get<UI2D>() ? 0 : widthOf(*child));
    widen(columns.controls, controls);
    if (std::ranges::count_if(texts, [](float text) { return text > 0; }) < 2) continue;  // it may be a long one
    widen(columns.texts, texts);
    lines.push_back({std::move(texts), std::move(controls)});
    owners.push_back(row);
  }
  // Rather a little smaller than out of line.
  const float most = width / AlmostFull;
  const auto widthAt = [](const std::vector<float>& widths, std::size_t i) {
    return i < widths.size() ? widths[i] : 0;
  };
  const auto need = [&] {
    columns.all = 0;
    for (const Columns& line : lines) {
      float all = 4 * Gap + IconSize;  // at the edges of the row and of its button
      for (std::size_t i = 0; i < line.controls.size(); ++i)
        if (line.controls[i] > 0) all += columns.controls[i] + Gap;
      for (std::size_t i = 0; i < std::max(line.texts.size(), columns.texts.size()); ++i)
        if (const float text = std::max(widthAt(line.texts, i), widthAt(columns.texts, i)); text > 0) all += text + Gap;
      columns.all = std::max(columns.all, all);
    }
    return columns.all;
  };
  const auto fit = [&] {
    while (need() > most && !columns.texts.empty()) columns.texts.pop_back();
    return !columns.texts.empty();
  };
  // One with much more than the others goes its own way, but not below the buttons, which are as wide as the others'.
  float alone = 0;
  while (!fit() && lines.size() > 2) {
    const auto longest = std::ranges::max_element(lines, {}, [](const Columns& line) {
      return std::ranges::count_if(line.texts, [](float x) { return x > 0; });
    });
    float all = Gap;
    for (auto* widths : {&longest->texts, &columns.controls})
      for (const float each : *widths) all += each > 0 ? each + Gap : 0;
    alone = std::max(alone, all);
    columns.outOfLine.push_back(owners[static_cast<std::size_t>(longest - lines.begin())]);
    owners.erase(owners.begin() + (longest - lines.begin()));
    lines.erase(longest);
    columns.texts.clear();
    for (const Columns& line : lines) widen(columns.texts, line.texts);
  }
  columns.all = std::max(columns.all, alone);
  return columns;
}

// From there on, each in its column. Returns where the next one would stand.
float Arranger::PlaceTexts(SceneObject& holder, float left, const Columns& columns) {
  const auto isOwner = [&holder](const SceneObject* row) { return row == &holder || row == holder.Parent(); };
  const bool isInLine = std::ranges::none_of(columns.outOfLine, isOwner);
  if (!holder.Arranged().picture.empty()) left += IconSize + Gap;
  int texts = 0;
  for (auto& child : holder.Children()) texts += sizes_[child.get()].x > 0 && !child->Get<UI2D>();
  float picture = left;  // its middle
  for (std::size_t i = 0; i < holder.Children().size(); ++i) {
    SceneObject& child = *holder.Children()[i];
    const Vec2 size = sizes_[&child];
    if (child.Get<UI2D>()) continue;
    if (size.y > 0) {
      const float text = ShownWidth(child), middle = (text > 0 ? text : size.x) / 2;
      const float place = size.x > 0 ? left + middle : picture;  // flames lie on the picture before them
      if (child.Get<ItemPicture>()) picture = place;
      child.Arrange().offset.x = place - (Lines::IsMoving(child) ? 0 : child.localPosition.x);
      child.Arrange().isLeft = true;
    }
    // A small picture stays with the text behind it where other rows have a long text in its place.
    const bool isSign = child.Get<AtlasSprite>() && !child.Get<ItemPicture>() && size.y > 0;
    const bool hasColumn =
        isInLine && texts > 1 && i < columns.texts.size() && !(isSign && columns.texts[i] > 2 * size.x);
    const float taken = hasColumn ? std::max(columns.texts[i], size.x) : size.x;
    if (taken > 0) left += taken + Gap;
  }
  return left;
}

// What a row shows to the left, its buttons to the right. In a row that shows nothing else, the first button with texts
// takes the room that is left.
void Arranger::Justify(SceneObject& row, float width, const Columns& columns) {
  const float start = Gap - width / 2;
  SceneObject* holder = HolderOf(row);
  // A banner without a word stays in the middle.
  const bool isBanner = (row.Get<UI2D>() || row.Get<Banner>()) &&
                        std::ranges::none_of(row.Children(), [](auto& part) { return HasBareText(*part); });
  if (!isBanner && (!holder || holder == &row)) PlaceTexts(row, start, columns);
  float right = -start, tallest = 0;
  for (std::size_t i = row.Children().size(); i-- > 0;) {
    SceneObject& child = *row.Children()[i];
    Vec2 size = sizes_[&child];
    if (!child.Get<UI2D>()) continue;
    tallest = std::max(tallest, size.y);
    if (size.y > 0 && &child == holder) {
      size = {std::max(size.x, right - start), tallest};
      Lines::Resize(child, size);
      PlaceTexts(child, Gap - size.x / 2, columns);
    } else if (size.y > 0 && i < columns.controls.size()) {
      size.x = std::max(size.x, columns.controls[i]);
      Lines::Resize(child, size);
    }
    if (size.y == 0) continue;
    child.Arrange().offset.x = right - size.x / 2 - (Lines::IsMoving(child) ? 0 : child.localPosition.x);
    right -= size.x + Gap;
  }
}
