#pragma once
#include <map>
#include <vector>

#include "drawing/lines.hpp"

class ScrollTable;
class UIScroll;
class UIToggleButton;
class UI2D;

// Lays out the screen, once: see layout.hpp. All lengths are units of the 2D UI, around its middle.
class Arranger {
 public:
  explicit Arranger(SceneObject& root);

  void ArrangeSurvivor(SceneObject& root);  // what outlives the scenes: the quick menu
  void ArrangeScreen();

 private:
  // Texts have a line of their own in a column; on a card only words have.
  enum class Flow { Column, Row, Card };

  struct List {
    UIScroll* scroll;
    bool isMeasured = false, isEmpty = false;
    Vec2 needs;  // of its contents
  };
  struct Anchored {
    SceneObject* object;
    Vec2 size;
  };
  struct Columns {  // their widths, by the place of a part in its row
    std::vector<float> texts, controls;
    std::vector<const SceneObject*> outOfLine = {};  // rows that have no room for them
    float all = 0;
  };

  // The screen
  void ArrangeEdge(SceneObject& object);
  void ArrangeParts(const std::vector<SceneObject*>& parts);
  void ArrangeDialog(SceneObject& dialog);
  void ArrangeAnchored();
  void ArrangeSpeech(const std::vector<SceneObject*>& dialogs);
  void ArrangeTouchAreas();
  template <class Measuring>
  Vec2 MeasureWithLists(Vec2 room, Measuring measure);
  float Readable() const;  // the smallest scale at which ordinary texts can be read
  void PutOnScreen(SceneObject& object, Vec2 place) const;

  // What things need: the size of what is seen of them, around their place. Lays out everything below.
  Vec2 Measure(SceneObject& object, float width, Flow flow);
  Vec2 MeasureContent(SceneObject& object, float width, Flow flow);
  void ArrangeTitle(SceneObject& title);
  Vec2 MeasureControl(SceneObject& object, UI2D& control, float width);
  void LeaveOneFrame(SceneObject& part);
  static Vec2 MeasureToggle(UIToggleButton& toggle);
  Vec2 MeasureBelow(SceneObject& object, float width, Flow flow);
  std::vector<Lines::Item> MeasureItems(SceneObject& object, float width, Flow flow,
                                        const std::vector<SceneObject*>& without = {});

  static bool HasOwnLine(const SceneObject& object, Flow flow);
  static bool HasBareText(const SceneObject& object);

  // Lists
  void FindLists(const SceneObject& root);
  Vec2 WindowOf(List& list);
  void MeasureList(List& list, Vec2 wish);
  Vec2 MeasureRow(SceneObject& row, Vec2 room);
  void ArrangeList(SceneObject& object, const List& list);
  bool BreakRows(const std::vector<SceneObject*>& rows, Vec2 room, float& scale);
  void ArrangeRow(SceneObject& row, Vec2 room, float scale, const Columns& columns, bool isLine);
  Vec2 ArrangePage(SceneObject& object, const ScrollTable& table, Vec2 range);
  Columns ColumnsOf(const std::vector<SceneObject*>& rows, float width) const;
  void FillCard(SceneObject& row, Vec2 room);
  void PutPictureAbove(SceneObject& row, Vec2 room);
  void PutPictureAbove(SceneObject& button);
  SceneObject* OnlyButton(SceneObject& row) const;
  SceneObject* HolderOf(SceneObject& row) const;
  void Justify(SceneObject& row, float width, const Columns& columns);
  float PlaceTexts(SceneObject& holder, float left, const Columns& columns);

  SceneObject& root_;
  Vec2 screen_, room_;
  Vec2 corner_;            // what the closed quick menu takes of the lower right one
  float top_, bottom_;     // of what headers and footers leave free
  bool isEdge_ = false;    // it is a header or footer that is being laid out
  bool isNarrow_ = false;  // lists are only as wide as their rows need
  float largest_ = 1;      // scale of what has a list
  // What lists get besides what they ask for. They become wider only as far as their rows need it, or narrower.
  float extraHeight_ = 0, extraWidth_ = 0;
  float pictures_ = 1;  // size of what lies on a card, in parts of the usual one
  std::vector<Anchored> anchored_;
  std::vector<SceneObject*> touchAreas_;
  std::map<SceneObject*, List> lists_;  // by their table
  std::map<const SceneObject*, Vec2> sizes_;
};
