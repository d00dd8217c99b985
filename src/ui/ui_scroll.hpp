#pragma once
#include "ui/scroll_table.hpp"
#include "ui/ui_2d.hpp"

class UIScrollBar;

// The window in front of a list. It moves the list with the finger and lets it coast on. From a certain way on, a touch
// is no click for the controls in the list.
class UIScroll : public UIClick2D, public RowList {
 public:
  Handle<ScrollTable> scrollTable;  // one below the object unless the layout names another
  Handle<UIScrollBar> scrollBarV;
  Vec2 ScrollRange{900, 400};  // size of the window in units of the list, if there is room for it
  float brake = 0.915f;        // what a frame leaves of the speed
  float ScrollDecision = 15;   // pixels from which on a touch is no click
  float FlickDecision = 7;     // units in the last frame from which on it is a flick

  bool isFocusScroll = false;       // one entry is shown at a time
  float focusDistanceRatio = 0.5f;  // how much of the way to the next entry makes it go there
  float holdCancelDistance = 64;    // units that the finger moves before the list does

  Vec2 Window() const;  // its size as it is shown
  bool canMoveToStart() const;
  bool canMoveToEnd() const;

  void Reset() override;  // to the start
  void ResetScrollEnd();  // to the end
  void Stop();
  void ChangeScrollPositionToIndex(int index);
  void ChangeScrollPositionBottom(int index);
  void Reveal(int index);  // goes no further than it has to
  std::vector<Row> Rows() const override;
  int RowCount() const override { return scrollTable->ItemCount(); }

  struct ScrollPosCapturedInfo {
    float scrollPos = 0;
  };
  ScrollPosCapturedInfo CaptureScrollPos() const { return {scrollTable->Offset()}; }
  void ApplyScrollPos(const ScrollPosCapturedInfo& info);

  void OnBuilt() override;
  void OnWake() override;
  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;
  void OnLateFrame() override;

 private:
  ScrollTable::Span Limits() const;
  float Finger() const;  // where it is along the list
  bool HasScrolled() const;
  void MoveTo(float offset);
  void CancelClicks();  // in the list, once the finger has gone far enough
  bool StartsFocusDrag(float way);
  void GoToNearestEntry(bool isFlick);
  void Slide();

  bool isDragging_ = false, isResetOrdered_ = false;
  Vec3 scrollStartVector_;                   // pixels
  float startOffset_ = 0, startFinger_ = 0;  // at the beginning of the touch
  float oldFinger_ = 0, lastWay_ = 0;        // in the last frame
  float velocity_ = 0;                       // units a frame

  int scrollIndex_ = 0;
  float focusStartOffset_ = 0;
  double focusStartTime_ = 0;
};
