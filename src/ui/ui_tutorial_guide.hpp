#pragma once
#include "engine/clip_player.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_tutorial_message.hpp"

class UITutorialGuideWindow : public UITutorialMessage {
 public:
  enum class PositionType : int { high, middle, low };

  void Setup(std::vector<std::string> pages, PositionType place);
};

// Points at something.
class UITutorialGuideCursor : public Component {
 public:
  enum class CursorType : int { all, circle, finger, squareFinger, square };  // all: circle and finger

  Child<SceneObject> circle{this, "Circle"};
  Child<StretchAtlasSprite> square{this, "Square"};
  Child<ClipPlayer> finger{this, "Finger", [](ClipPlayer& player) {
                             player.wrapMode = WrapMode::Loop;
                             player.Add("FlickAnim");
                             player.Add("CursorAnim");
                           }};

  void Setup(CursorType type, bool isTurned);  // the other way up
};

// Leads the player: a window explains something while cursors point at it. What it shows is in the pattern of its
// dialog, ui/dialog/tutorial_dialogs.hpp.
class UITutorialGuide : public Component {
 public:
  Child<SceneObject> fadeMask{this, "FadeMask"};
  Child<UIButton> collision{this, "UITutorialGuideCollision"};  // takes the touches that turn the pages
  Child<UITutorialGuideWindow> guideWindow{this, "GuideTextWindow"};

  void Setup(const DialogManager::TutorialGuide& param, bool isQuickMenu);
  bool IsExist() const { return guideWindow->IsExist(); }  // there is another page
  void TapGuideEvent();                                    // shows it, unless the last touch has only just been
  void Clear();                                            // leaves nothing but the window

 private:
  void ViewCursors();

  Child<ScreenAnchor> anchor_{this, "Anchor"};
  Child<SceneObject> anchorOffset_{anchor_, "Offset"};
  Template<UITutorialGuideCursor> cursorPrefab_{anchorOffset_, "Cursor"};
  int viewStartPage_ = 1;
  double tapableFrom_ = 0;
};
