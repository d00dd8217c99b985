#pragma once
#include <optional>

#include "engine/texture.hpp"
#include "ui/dialog/dialog_pattern.hpp"
#include "ui/ui_tutorial_guide.hpp"
#include "ui/ui_tutorial_miravel.hpp"

// Dialogs of several pages, which close after the last one.

// Pictures as large as the screen.
struct DialogManager::Tutorial : BasePattern {
  Tutorial() { ButtonID = DialogManager::ButtonID::Tutorial; }

  struct Page {
    Handle<Texture> photo = nullptr;
    int photoInResources = -1;  // in its place, one that ships with the application
    std::string explain = "";   // a line below it, or nothing
  };
  std::vector<Page> pages;
  bool IsViewFrame = false;       // covers what lies outside of the 2D UI
  float inputWaitForSeconds = 0;  // before the first touch counts

  // Nothing of the screen is left beside a picture, unless nobody has drawn it yet.
  float BackdropAlpha() const override {
    const bool isDrawn = !pages.empty() && pages[0].photo && !pages[0].photo->pixels.empty();
    return IsManualFade ? 0 : isDrawn ? 1 : 0.75f;
  }
};

// The guide speaks on the live screen. IsMinimum is for screens with a notch.
struct DialogManager::TutorialMiravelBalloon : BasePattern {
  std::vector<std::string> Explains;
  UITutorialMiravel::MiravelImageType Type = UITutorialMiravel::MiravelImageType::none;
  Handle<Texture> FieldBG;   // none for the screen itself
  bool IsViewFrame = false;  // covers what lies outside of the 2D UI
};

// A scene as large as the screen, in which the guide speaks,
struct DialogManager::TutorialMiravelImage : BasePattern {
  enum class TutorialOptionImage : int { None = -1, MessagePack, Chip };

  struct Page {
    std::string Explains = "";  // none for no balloon
    UITutorialMiravel::Speaker Speaker = UITutorialMiravel::Speaker::Miravel;
    int BalloonType = 0;
    std::optional<Vec3> BalloonPos = std::nullopt;
    // Somebody who is not in the picture has a window of his own.
    UITutorialMiravel::TutorialFaceWindow Face = UITutorialMiravel::TutorialFaceWindow::None;
    std::string Explains2 = "";
    std::optional<Vec3> BalloonPos2 = std::nullopt;

    TutorialOptionImage OptionImage = TutorialOptionImage::None;  // what they speak about
    std::string BgName = "";                                      // the picture behind them
    Handle<Texture> BgTexture = nullptr;
    bool isFaded = false;  // the screen turns dark before this page
  };
  std::vector<Page> pages;

  float BackdropAlpha() const override { return 0; }
};
// and one with several characters.
struct DialogManager::TutorialDortanImage : TutorialMiravelImage {};

// Leads the player on the live screen.
struct DialogManager::TutorialGuide : BasePattern {
  std::vector<std::string> Explains;       // the pages of a window; none for cursors alone
  std::vector<Handle<SceneObject>> About;  // the window doesn't cover it
  std::string Reminder;                    // what is still to be read while cursors alone wait for a touch
  UITutorialGuideWindow::PositionType PosType = UITutorialGuideWindow::PositionType::high;

  std::vector<Handle<SceneObject>> Targets;  // what the cursors point at. Without it:
  std::vector<Vec3> Positions;               // places in the layout, as seen from the anchor point
  std::vector<Vec3> ShapeScales;  // of the frame around each of them; left alone unless there is one for each
  ScreenAnchor::ANCHOR_POINT AnchorPoint = ScreenAnchor::ANCHOR_POINT::CENTER_CENTER;
  UITutorialGuideCursor::CursorType Type = UITutorialGuideCursor::CursorType::all;
  int ViewStartPage = 1;  // the first page with cursors

  bool IsAutoClose = false;  // after the last page; otherwise the cursors stay until CloseTutorialGuide
  Action OnPageEndCallback;

  float BackdropAlpha() const override { return 0; }
};

void RegisterTutorialDialogs();
