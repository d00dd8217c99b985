#pragma once
#include <functional>
#include <vector>

#include "engine/math.hpp"
#include "engine/scene_object.hpp"

struct TableContents {
  Handle<SceneObject> TableObject;
  Vec2 ObjectSize;
};

// The contents of a list: lays its entries out one after the other, downwards or to the right. A UIScroll moves it.
//
// A light table needs only as many row objects as can be seen. They change places while it moves, and the callback
// fills a row for the item that it now shows:
//
//   table->IsLightScroll = true;
//   for (auto& row : rows) table->Add({row->object});
//   table->SetupLightScroll(90, itemCount, [this](SceneObject* row, int index) { Fill(row, index); });
class ScrollTable : public Component {
 public:
  enum class Alignment : int {
    LeftTop,
    LeftCenter,
    LeftBottom,
    CenterTop,
    CenterCenter,
    CenterBottom,
    RightTop,
    RightCenter,
    RightBottom
  };
  enum class Arrangement : int { Horizontal, Vertical };
  using ListItemMovedCallback = std::function<void(SceneObject* row, int index)>;

  Alignment alignment = Alignment::LeftTop;  // of the table's place within its contents
  Arrangement arrangement = Arrangement::Vertical;
  Vec2 Space;  // between the entries
  bool IsLightScroll = false;
  bool isUseGyro = false;      // it drifts upwards, faster or slower as the device is tilted
  bool isTouchScroll = false;  // a finger moves it now

  // Of a list that shows one entry at a time.
  std::function<void(int)> forcusIndexScrollChangeCallBack;  // the player has gone to an entry
  bool isHold = false;                                       // the player is about to

  void Add(TableContents contents);  // unless the object is in it already
  void RemoveAll();
  void RemoveAllChildren();  // destroys the objects too
  void SetSpace(Vec2 space);
  void ForceUpdate() { isStale_ = true; }  // lays it out again after other changes
  const std::vector<TableContents>& GetObject() const { return contents_; }
  int GetCount() const { return static_cast<int>(contents_.size()); }

  // All controls in its rows: they look as before a touch, and no click comes of the one that goes on. Rows need not do
  // that themselves.
  void Reset() const;

  void SetupLightScroll(int size, int num, ListItemMovedCallback callback);  // height of a row, number of items
  void UpdateListSize(int num);
  void SetupListItem();     // hides the rows that no item needs, as the two above do
  void ResetLightScroll();  // the rows show the first items again; it is for the screen to fill them
  void UpdateLightScrollPos();
  int ItemCount() const { return IsLightScroll ? listItemNum_ : GetCount(); }
  int tIdx() const { return tIdx_; }  // of the first item in the rows; item i is in row i % GetCount()

  // For who moves it: lengths along the list. The offset is how far it has been moved on from where it was at first.
  float Along(Vec2 size) const { return arrangement == Arrangement::Vertical ? size.y : size.x; }
  float Offset() const;
  void Offset(float offset);
  float StartOf(int index) const;
  float EndOf(int index) const { return StartOf(index) + SizeOf(index); }
  struct Span {
    float from, to;
  };
  Span GetLockPosition(Vec2 range);  // the offsets at which a window of that size is full

  void OnBuilt() override;
  void OnFrame() override;

 private:
  bool IsVertical() const { return arrangement == Arrangement::Vertical; }
  float SizeOf(int index) const;
  int ItemOf(int row, int top) const;
  void Place(int row, float start) const;
  void Layout();
  void Drift();

  std::vector<TableContents> contents_;
  bool isStale_ = false;
  Vec2 calcSize_{1, 1};
  Vec3 initPosition_;

  int listItemSize_ = 0, listItemNum_ = 0, tIdx_ = 0;
  ListItemMovedCallback callback_;

  float gyroYaw_ = 0, gyroRotation_ = 0;
};
