#pragma once
#include "engine/clip_player.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/floating.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_tutorial_message.hpp"

class UITutorialGuideWindow : public UITutorialMessage {
 public:
  enum class PositionType : int { high, middle, low };

  std::vector<Handle<SceneObject>> about;  // what it doesn't cover

  void Setup(std::vector<std::string> pages, PositionType place);
};

// Points at something.
class UITutorialGuideCursor : public Component {
 public:
  enum class CursorType : int { all, circle, finger, squareFinger, square };  // all: circle and finger

  Child<AtlasSprite> circle{this, "Circle", [](AtlasSprite& part) {
                              part.atlasIdentifier = "cursor";
                              part.color = {0.95f, 0.6f, 0, 0.5f};
                            }};
  Child<StretchAtlasSprite> square{this, "Square"};
  Child<ClipPlayer> finger{this, "Finger", [](ClipPlayer& player) {
                             player.wrapMode = WrapMode::Loop;
                             player.Add("FlickAnim");
                             player.Add("CursorAnim");
                           }};

  Handle<SceneObject> target;  // none at a place of the screen

  void Setup(CursorType type, bool isTurned);  // the other way up
};

// Leads the player: a window explains something while cursors point at it. What it shows is in the pattern of its
// dialog, ui/dialog/tutorial_dialogs.hpp.
class UITutorialGuide : public Component {
 public:
  Child<SceneObject> fadeMask{this, "FadeMask", [](SceneObject& mask) {
                                mask.localScale = {2000, 1200, 1};
                                mask.Add<Sprite>()->color = {0, 0, 0, 0.35f};
                              }};
  Child<UIButton> collision{this, "UITutorialGuideCollision"};  // takes the touches that turn the pages
  Child<UITutorialGuideWindow> guideWindow{this, "GuideTextWindow"};

  void Setup(const DialogManager::TutorialGuide& param, bool isQuickMenu);
  bool IsExist() const { return guideWindow->IsExist(); }  // there is another page
  void TapGuideEvent();                                    // shows it, unless the last touch has only just been
  void Clear();                                            // leaves nothing but the window

  void OnFrame() override;

 private:
  void ViewCursors();
  std::vector<Vec3> Places() const;

  Child<ScreenAnchor> anchor_{this, "Anchor"};
  Child<SceneObject> anchorOffset_{anchor_, "Offset"};
  Child<Floating> windowPlace_{this, ""}, cursorPlace_{anchorOffset_, ""};  // they stand where the pattern says
  Template<UITutorialGuideCursor> cursorPrefab_{anchorOffset_, "Cursor"};
  std::vector<Handle<SceneObject>> targets_;  // that the cursors follow
  std::vector<Handle<UITutorialGuideCursor>> cursors_;
  int viewStartPage_ = 1;
  double tapableFrom_ = 0;
};
