/*
 * Lays entries out along one axis and moves the table as a whole, measured from where it was when
 * built. Changes to the entries only mark the layout as stale; Layout then does the work once, in
 * the next frame or as soon as its result is needed. A frame first drifts, then lays out, then
 * lets a light table exchange rows for the offset reached. There tIdx_ is the first item held, and
 * only rows whose item changes are moved and filled again.
 */
#include "ui/scroll_table.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/number.hpp"
#include "engine/clock.hpp"
#include "engine/input.hpp"
#include "ui/ui_button.hpp"

namespace {
// -1 for left and top, 1 for right and bottom.
Vec2 Axis(ScrollTable::Alignment alignment) {
  // The values go column by column: CenterTop is 3, which gives 3 / 3 - 1 = 0 and 3 % 3 - 1 = -1.
  int index = static_cast<int>(alignment);
  return {static_cast<float>(index / 3 - 1), static_cast<float>(index % 3 - 1)};
}
}  // namespace

void ScrollTable::OnBuilt() { initPosition_ = object->localPosition; }

void ScrollTable::OnFrame() {
  Drift();
  Layout();
  UpdateLightScrollPos();
}

void ScrollTable::Add(TableContents contents) {
  for (auto& entry : contents_)
    if (entry.TableObject == contents.TableObject) return;
  contents_.push_back(std::move(contents));
  ForceUpdate();
}

void ScrollTable::RemoveAll() {
  contents_.clear();
  ForceUpdate();
}

void ScrollTable::RemoveAllChildren() {
  RemoveAll();
  for (auto& child : object->Children()) child->Destroy();
}

void ScrollTable::SetSpace(Vec2 space) {
  Space = space;
  ForceUpdate();
}

void ScrollTable::Reset() const {
  // The lambda gets itself as an argument to be able to call itself. An inactive child is passed
  // over with all that is below it.
  auto reset = [](auto& self, const SceneObject& parent) -> void {
    for (auto& child : parent.Children()) {
      if (!child->IsActive()) continue;
      for (UI2D* ui : child->GetAll<UI2D>()) {
        auto* button = dynamic_cast<UIButton*>(ui);
        if (!button || button->bEnable) ui->Reset();  // others keep the colour that says so
      }
      self(self, *child);
    }
  };
  reset(reset, *object);
}

float ScrollTable::Offset() const {
  Vec3 moved = object->localPosition - initPosition_;
  // Going on in the list moves the table up or to the left, hence the minus.
  return IsVertical() ? moved.y : -moved.x;
}

void ScrollTable::Offset(float offset) {
  if (IsVertical())
    object->localPosition.y = initPosition_.y + offset;
  else
    object->localPosition.x = initPosition_.x - offset;
  UpdateLightScrollPos();
}

float ScrollTable::SizeOf(int index) const {
  if (IsLightScroll) return static_cast<float>(listItemSize_);
  return index >= 0 && index < GetCount() ? Along(contents_[index].ObjectSize) : 0;
}

// Each entry before the index counts with its size and the space behind it: with sizes of 100 and
// a space of 10, entry 2 starts at 220. Light rows have no space between them.
float ScrollTable::StartOf(int index) const {
  if (IsLightScroll) return SizeOf(0) * static_cast<float>(std::clamp(index, 0, listItemNum_));
  float start = 0;
  for (int i = 0; i < std::min(index, GetCount()); ++i) start += SizeOf(i) + Along(Space);
  return start;
}

// Needs the present size, so a stale layout is done first. Contents of 500 in a window of 300
// leave 200 to move: from 0 to 200 when aligned to the top, -100 to 100 in the center, -200 to 0
// at the bottom. Shorter contents cannot move.
ScrollTable::Span ScrollTable::GetLockPosition(Vec2 range) {
  Layout();
  float room = std::max(Along(calcSize_) - Along(range), 0.0f), axis = Along(Axis(alignment));
  return {-room * (1 + axis) / 2, room * (1 - axis) / 2};
}

void ScrollTable::Layout() {
  if (!std::exchange(isStale_, false)) return;
  std::erase_if(contents_, [](auto& entry) { return !entry.TableObject; });
  // StartOf also counts a space behind the last entry, which is taken off again. The 1 keeps the
  // length of an empty table above zero.
  float length = 1 + StartOf(GetCount()) - (contents_.empty() ? 0 : Along(Space)), width = 1;
  if (IsLightScroll) length = StartOf(listItemNum_);
  for (auto& [row, size] : contents_) width = std::max(width, IsVertical() ? size.x : size.y);
  calcSize_ = IsVertical() ? Vec2{width, length} : Vec2{length, width};

  float start = 0;
  for (int i = 0; i < GetCount(); ++i) {
    Place(i, IsLightScroll ? StartOf(ItemOf(i, tIdx_)) : start);
    start += SizeOf(i) + Along(Space);
  }
}

void ScrollTable::Place(int row, float start) const {
  auto& [object, size] = contents_[row];
  Vec2 axis = Axis(alignment);
  // The object may have gone since the last layout, which is where such entries are dropped.
  if (!object) return;
  Vec3& place = object->localPosition;
  if (IsVertical()) {
    place.x = -axis.x * size.x / 2;
    // Aligned to the top, the table's origin is its upper edge: an entry that starts at 110 and is
    // 100 high has its middle at -160. Aligned to the bottom, everything lies higher by the full
    // length.
    place.y = calcSize_.y * (1 + axis.y) / 2 - start - size.y / 2;
  } else {
    place.x = -calcSize_.x * (1 + axis.x) / 2 + start + size.x / 2;
    place.y = axis.y * size.y / 2;
  }
}

// IsLightScroll has to be set before. The callback comes only when tIdx_ changes, so filling the
// rows for the first time is up to the caller.
void ScrollTable::SetupLightScroll(int size, int num, ListItemMovedCallback callback) {
  if (!IsLightScroll) return;
  listItemSize_ = size;
  callback_ = std::move(callback);
  UpdateListSize(num);
}

void ScrollTable::SetupListItem() {
  if (!IsLightScroll) return;
  for (int i = 0; i < GetCount(); ++i)
    if (contents_[i].TableObject) contents_[i].TableObject->SetActive(i < listItemNum_);
}

void ScrollTable::UpdateListSize(int num) {
  listItemNum_ = num;
  SetupListItem();
  ForceUpdate();
  UpdateLightScrollPos();
}

void ScrollTable::ResetLightScroll() {
  tIdx_ = 0;
  ForceUpdate();
}

// The items lie in the rows in turn, from the top one on.
int ScrollTable::ItemOf(int row, int top) const {
  int rows = GetCount();
  // Finds the item from top on that has this row as its remainder; the second % is for rows
  // smaller than top. With 5 rows and top 7, row 2 holds item 7 and row 1 item 11. There must be
  // at least one row.
  return top + ((row - top) % rows + rows) % rows;
}

// One or two rows stay above the window.
void ScrollTable::UpdateLightScrollPos() {
  if (!IsLightScroll || contents_.empty() || listItemSize_ <= 0) return;
  Layout();
  float rowsAbove = Offset() / static_cast<float>(listItemSize_);
  // At 5.5 rows above, both limits are 4. At exactly 5 they are 3 and 4, and the old value stays
  // if it is one of them, so that resting on an edge exchanges nothing.
  int top = std::clamp(tIdx_, To<int>(std::ceil(rowsAbove)) - 2, To<int>(std::floor(rowsAbove)) - 1);
  // The rows stop at the last item; with fewer items than rows, top stays 0.
  top = std::clamp(top, 0, std::max(listItemNum_ - GetCount(), 0));
  int oldTop = std::exchange(tIdx_, top);
  if (top == oldTop) return;
  for (int row = 0; row < GetCount(); ++row) {
    int item = ItemOf(row, top);
    if (item == ItemOf(row, oldTop)) continue;
    Place(row, StartOf(item));
    if (SceneObject* object = contents_[row].TableObject; object && callback_) callback_(object, item);
  }
}

void ScrollTable::Drift() {
  const Gyroscope& gyroscope = Input::CurrentGyroscope();
  if (isTouchScroll) gyroRotation_ = 0;  // the device is held anew
  if (!isUseGyro || isTouchScroll || !gyroscope.isEnabled) return;
  if (std::abs(gyroscope.yaw - gyroYaw_) > 0.05f) gyroRotation_ += gyroscope.rotationRateX;
  gyroYaw_ = gyroscope.yaw;
  gyroRotation_ = std::clamp(gyroRotation_, -120.0f, 120.0f);
  // Between -5 and 10 it drifts on at 20 units a second. More tilt adds to that, up to 140, while
  // less than -5 moves it back, at up to 120.
  float speed = gyroRotation_ < -5 ? gyroRotation_ : 20 + (gyroRotation_ > 10 ? gyroRotation_ : 0);
  Offset(std::clamp(Offset() + speed * Clock::Delta(), 0.0f, Along(calcSize_)));
}
