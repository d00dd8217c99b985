#pragma once
#include "ui/dialog/dialog_pattern.hpp"
#include "ui/ui_tutorial_guide.hpp"

// Leads the player on the live screen.
struct DialogManager::TutorialGuide : BasePattern {
  std::vector<std::string> Explains;  // the pages of a window; none for cursors alone
  UITutorialGuideWindow::PositionType PosType = UITutorialGuideWindow::PositionType::high;

  std::vector<Handle<SceneObject>> Targets;  // what the cursors point at. Without it:
  std::vector<Vec3> Positions;               // places in the layout, as seen from the anchor point
  std::vector<Vec3> ShapeScales;  // of the frame around each of them; left alone unless there is one for each
  ScreenAnchor::ANCHOR_POINT AnchorPoint = ScreenAnchor::ANCHOR_POINT::CENTER_CENTER;
  UITutorialGuideCursor::CursorType Type = UITutorialGuideCursor::CursorType::all;
  UITutorialGuideCursor::CursorDirection Direction = UITutorialGuideCursor::CursorDirection::up;
  int ViewStartPage = 1;  // the first page with cursors

  bool IsAutoClose = false;  // after the last page; otherwise the cursors stay
  Action OnPageEndCallback;
};
