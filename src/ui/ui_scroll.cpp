/*
 * Moves a ScrollTable by setting its offset, from touches, coasting, the thumb of the bar or
 * direct calls. A touch runs through OnTrg, OnHold and OnRelease, which may leave a speed in
 * velocity_. OnLateFrame then coasts, follows the thumb or slides to an entry, and brings the bar
 * up to date. MoveTo keeps the offset within Limits, while Reset and ApplyScrollPos set it
 * unchecked and leave the clamping to the end of the frame.
 */
#include "ui/ui_scroll.hpp"

#include <algorithm>
#include <cmath>
#include <limits>

#include "base/number.hpp"
#include "definitions/calc.hpp"
#include "engine/clock.hpp"
#include "ui/ui_scroll_bar.hpp"

void UIScroll::OnBuilt() {
  if (!scrollTable) scrollTable = object->GetBelow<ScrollTable>(true);
  if (!scrollTable) scrollTable = object->Demand<ScrollTable>("Table");
  UIClick2D::OnBuilt();
}

void UIScroll::OnWake() {
  UIClick2D::OnWake();
  if (scrollBarV) scrollBarV->object->SetActive(false);  // until the list is longer than its window
}

// With one entry at a time the offset ends at the start of the last entry. An empty table gets
// index 0 instead of -1.
ScrollTable::Span UIScroll::Limits() const {
  if (isFocusScroll) return {0, scrollTable->StartOf(std::max(scrollTable->GetCount() - 1, 0))};
  return scrollTable->GetLockPosition(Window());
}

Vec2 UIScroll::Window() const { return object->Arranged().isPanel ? object->Arranged().size : ScrollRange; }

bool UIScroll::canMoveToStart() const { return scrollTable->Offset() > Limits().from; }
bool UIScroll::canMoveToEnd() const { return scrollTable->Offset() < Limits().to; }

// The sign makes a growing result mean a growing offset: a finger going up moves a vertical list
// on, one going left a horizontal list.
float UIScroll::Finger() const {
  Vec3 place = PositionIn(scrollTable->object->Parent());
  return scrollTable->arrangement == ScrollTable::Arrangement::Vertical ? place.y : -place.x;
}

bool UIScroll::HasScrolled() const { return Distance(position, scrollStartVector_) >= ScrollDecision; }

void UIScroll::MoveTo(float offset) {
  auto [from, to] = Limits();
  float clamped = std::clamp(offset, from, to);
  // Running into an end kills the speed, so the list doesn't go on pushing against it.
  if (clamped != offset) velocity_ = 0;
  scrollTable->Offset(clamped);
}

void UIScroll::OnTrg(bool bHit) {
  if (!bHit) isDragging_ = scrollTable->isTouchScroll = false;  // the last finger may have left while it was hidden
  // While isHold is set, a focus drag or the slide after it isn't finished, and a new touch must
  // not start another.
  if (scrollTable->isHold) return;
  UIClick2D::OnTrg(bHit);
  if (!bHit) return;
  isDragging_ = true;
  isResetOrdered_ = false;
  velocity_ = lastWay_ = 0;
  scrollStartVector_ = position;
  startOffset_ = scrollTable->Offset();
  startFinger_ = oldFinger_ = Finger();
  scrollTable->isTouchScroll = true;
}

void UIScroll::OnHold(bool bHit) {
  UIClick2D::OnHold(bHit);
  if (!isDragging_) return;
  float finger = Finger();
  // Until the drag starts, oldFinger_ stays at the place of the touch. With a threshold of 64, a
  // finger that has gone 70 units therefore moves the list by 70 at once.
  if (isFocusScroll && !scrollTable->isHold && !StartsFocusDrag(finger - startFinger_)) return;
  float before = scrollTable->Offset();
  MoveTo(before + finger - oldFinger_);
  lastWay_ = scrollTable->Offset() - before;
  oldFinger_ = finger;
  CancelClicks();
}

void UIScroll::CancelClicks() {
  // Resets the controls once per touch; OnTrg clears the flag for the next one.
  if (isResetOrdered_ || !HasScrolled()) return;
  isResetOrdered_ = true;
  scrollTable->Reset();
}

void UIScroll::OnRelease(bool bHit) {
  UIClick2D::OnRelease(bHit);
  if (!isDragging_) return;
  isDragging_ = scrollTable->isTouchScroll = false;
  bool isFlick = std::abs(lastWay_) >= FlickDecision;
  if (isFlick || HasScrolled()) {
    scrollTable->Reset();
    // What the finger has gone since the last OnHold becomes the speed per frame. A tap doesn't
    // get here and keeps the 0 from OnTrg.
    velocity_ = Finger() - oldFinger_;
  }
  if (isFocusScroll) GoToNearestEntry(isFlick);
}

void UIScroll::OnLateFrame() {
  auto [from, to] = Limits();
  UIScrollBar* bar = scrollTable->arrangement == ScrollTable::Arrangement::Vertical ? scrollBarV : nullptr;
  if (isFocusScroll) {
    Slide();
  } else if (bar && bar->IsHit) {
    // Ends a drag of the list by the same touch and clears the speed, so the list rests when the
    // thumb is let go.
    Stop();
    MoveTo(Lerp(from, to, bar->DraggedTo()));
    CancelClicks();  // of what lies under the thumb
  } else if (!isDragging_) {
    // Runs at speed 0 too, which pulls the offset back when the list has become shorter. With a
    // brake of 0.915, a speed of 10 goes to 9.15 and then to about 8.37.
    MoveTo(scrollTable->Offset() + velocity_);
    velocity_ = std::abs(velocity_) < 0.01f ? 0 : velocity_ * brake;
  }
  if (!bar) return;
  float range = scrollTable->Along(Window());
  bar->object->SetActive(to > from + 1);               // contents are a unit longer than they look
  if (object->Arranged().isPanel) bar->Length(range);  // as long as the window that is seen
  // The window and the way that can be scrolled make up the whole list: a window of 400 with 600
  // to scroll shows 400 / 1000 = 0.4 of it. The bar's length has to be set before, as the thumb is
  // measured by it.
  bar->CalcBar(Calc::RatioLimit(scrollTable->Offset() - from, to - from), range / (range + to - from));
}

void UIScroll::Stop() {
  isDragging_ = scrollTable->isTouchScroll = false;
  velocity_ = 0;
}

void UIScroll::Reset() {
  UIClick2D::Reset();
  if (scrollBarV) scrollBarV->FadeIn();
  Stop();
  scrollIndex_ = 0;
  scrollTable->ResetLightScroll();  // first: the screen fills the rows, no callback should
  scrollTable->Offset(0);
}

void UIScroll::ResetScrollEnd() {
  Reset();
  // Any offset past the end is clamped to it, so the largest float needs no knowledge of the
  // list's length.
  MoveTo(std::numeric_limits<float>::max());
}

// The list may still be short: the end of the frame is the time to look where it ends.
void UIScroll::ApplyScrollPos(const ScrollPosCapturedInfo& info) {
  Stop();
  scrollTable->Offset(info.scrollPos);
}

void UIScroll::ChangeScrollPositionToIndex(int index) {
  Stop();
  scrollIndex_ = index;
  // Without the hold Slide has nothing to report, so a jump made by code doesn't call the focus
  // callback.
  scrollTable->isHold = false;
  MoveTo(scrollTable->StartOf(index));
  // In focus mode Slide still runs every frame. Both ends of its way must be the new place, or it
  // would pull the list back.
  focusStartOffset_ = scrollTable->Offset();
}

void UIScroll::ChangeScrollPositionBottom(int index) {
  Stop();
  scrollIndex_ = index;
  MoveTo(scrollTable->EndOf(index) - scrollTable->Along(Window()));
}

void UIScroll::Reveal(int index) {
  const float start = scrollTable->StartOf(index), end = scrollTable->EndOf(index) - scrollTable->Along(Window());
  Stop();
  // With a window of 400, a row from 500 to 600 is fully seen at offsets 200 to 500: 0 becomes
  // 200, 300 stays and 800 becomes 500. For a row longer than the window both bounds are its
  // start.
  MoveTo(std::clamp(scrollTable->Offset(), std::min(end, start), start));
}

std::vector<RowList::Row> UIScroll::Rows() const {
  std::vector<Row> rows;
  const int held = scrollTable->GetCount(), top = scrollTable->tIdx();
  const float from = scrollTable->Offset(), to = from + scrollTable->Along(Window());
  // A light table reuses the rows it holds: with 5 of them, item 7 is shown by row 7 % 5 = 2. An
  // empty table never enters the loop, so there is no division by zero.
  for (int item = top; item < std::min(top + held, RowCount()); ++item)
    if (SceneObject* row = scrollTable->GetObject()[item % held].TableObject)
      rows.push_back({item, row, scrollTable->EndOf(item) > from && scrollTable->StartOf(item) < to});
  return rows;
}

// The finger has to go a certain way towards where there is something before the list follows.
bool UIScroll::StartsFocusDrag(float way) {
  if (std::abs(way) < holdCancelDistance || !(way > 0 ? canMoveToEnd() : canMoveToStart())) return false;
  // Sets the hold as well as returning true, so the following OnHold calls skip this test.
  return scrollTable->isHold = true;
}

void UIScroll::GoToNearestEntry(bool isFlick) {
  float offset = scrollTable->Offset(), way = offset - startOffset_;
  // Takes entries to be as long as the first. With 200 units each and a ratio of 0.5, going
  // forward to 260 gives 1.3 and floor(1.8) = 1, while 320 gives 1.6 and floor(2.1) = 2. A flick
  // instead goes one entry on from the last index, however short its way.
  float entry = Calc::Ratio(offset, scrollTable->StartOf(1));
  if (isFlick)
    scrollIndex_ += (way > 0) - (way < 0);
  else
    scrollIndex_ =
        To<int>(way > 0 ? std::floor(entry + 1 - focusDistanceRatio) : std::ceil(entry - 1 + focusDistanceRatio));
  scrollIndex_ = std::clamp(scrollIndex_, 0, std::max(scrollTable->GetCount() - 1, 0));
  focusStartOffset_ = offset;
  focusStartTime_ = Clock::Now();
}

// A quarter of a second to the entry.
void UIScroll::Slide() {
  if (isDragging_) return;
  float ratio = std::min(static_cast<float>(Clock::Now() - focusStartTime_) * 4, 1.0f);
  MoveTo(Lerp(focusStartOffset_, scrollTable->StartOf(scrollIndex_), ratio));
  // Clearing the hold here lets touches in again and makes the callback run once per drag,
  // although this point is reached in every frame after the slide.
  if (ratio < 1 || !std::exchange(scrollTable->isHold, false)) return;
  if (scrollTable->forcusIndexScrollChangeCallBack) scrollTable->forcusIndexScrollChangeCallBack(scrollIndex_);
}
