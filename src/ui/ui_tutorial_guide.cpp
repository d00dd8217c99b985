/*
 * Shows a window of explaining pages together with cursors that point at targets or fixed places.
 * Setup fills the window first, then creates the cursors, and ViewCursors reveals them once enough
 * pages have been shown. A tap turns the page and checks that again, while OnFrame keeps the
 * cursors on targets that move.
 */
#include "ui/ui_tutorial_guide.hpp"

#include <algorithm>

#include "engine/clock.hpp"
#include "ui/dialog/tutorial_dialogs.hpp"

void UITutorialGuideWindow::Setup(std::vector<std::string> pages, PositionType place) {
  // high, middle and low give 160, 0 and -160.
  object->localPosition.y = 160 - 160 * static_cast<float>(place);
  UITutorialMessage::Setup(std::move(pages));
}

void UITutorialGuideCursor::Setup(CursorType type, bool isTurned) {
  using Type = CursorType;
  circle->object->SetActive(type == Type::all || type == Type::circle);
  finger->object->SetActive(type == Type::all || type == Type::finger || type == Type::squareFinger);
  square->object->SetActive(type == Type::square || type == Type::squareFinger);
  finger->Play(type == Type::finger ? "FlickAnim" : "CursorAnim");
  if (isTurned) object->localRotation = Quat::Euler({0, 0, 180});
}

void UITutorialGuide::Setup(const DialogManager::TutorialGuide& param, bool isQuickMenu) {
  int pages = static_cast<int>(param.Explains.size());
  fadeMask->SetActive(pages > 0);
  guideWindow->object->SetActive(pages > 0);
  guideWindow->Setup(param.Explains, param.PosType);
  guideWindow->about = param.About;
  // Pages count from 1 here. A start page out of range becomes 1, which shows the cursors at once.
  viewStartPage_ = param.ViewStartPage >= 1 && param.ViewStartPage <= pages ? param.ViewStartPage : 1;

  // The anchor and its offset are placed before Places() is called, as it measures from the
  // offset.
  anchor_->anchorPoint = param.AnchorPoint;
  anchor_->ForceUpdate();
  anchorOffset_->localPosition = ScreenAnchor::GetAnchorOffsetPosition({}, param.AnchorPoint);
  targets_.clear();
  for (SceneObject* target : param.Targets)
    if (target) targets_.push_back(target);
  const std::vector<Vec3> places = targets_.empty() ? param.Positions : Places();
  const bool isLow = !places.empty() && places.front().y < -150;  // too low for a finger from below
  cursors_.clear();
  for (std::size_t i = 0; i < places.size(); ++i) {
    auto* cursor = cursorPrefab_.Instantiate(anchorOffset_);
    cursors_.push_back(cursor);
    cursor->Setup(param.Type, isLow);
    if (i < targets_.size()) cursor->target = targets_[i];
    cursor->object->localPosition = {places[i].x, places[i].y, isQuickMenu ? -1100.0f : 0};  // before the menu
    // Scales count only when there is one for each place. Null targets have been dropped by then.
    if (param.ShapeScales.size() != places.size()) continue;
    cursor->square->object->localScale = param.ShapeScales[i];
    cursor->square->ResetUV();
  }
  ViewCursors();
}

void UITutorialGuide::ViewCursors() {
  // Without pages PageCount() is 0 and is raised to 1, so the cursors still show. With a start
  // page of 3 they wait for the third page.
  anchorOffset_->SetActive(std::max(guideWindow->PageCount(), 1) >= viewStartPage_);
}

void UITutorialGuide::TapGuideEvent() {
  // A touch less than 0.2 seconds after the last accepted one is dropped, and doesn't prolong the
  // wait.
  if (Clock::Now() < tapableFrom_) return;
  tapableFrom_ = Clock::Now() + 0.2;
  guideWindow->NextText();
  ViewCursors();
}

void UITutorialGuide::Clear() {
  anchorOffset_->SetActive(false);
  fadeMask->SetActive(false);
  collision->object->SetActive(false);
}

std::vector<Vec3> UITutorialGuide::Places() const {
  const Mat4 fromWorld = anchorOffset_->LocalToWorld().Inverse();
  std::vector<Vec3> places;
  // A target that is gone keeps its slot, so that the indexes still match cursors_. OnFrame skips
  // it.
  for (auto& target : targets_) places.push_back(target ? fromWorld.Point(target->Position()) : Vec3());
  return places;
}

void UITutorialGuide::OnFrame() {
  // Empty when Setup was given positions instead of targets: those cursors stay where they are.
  const std::vector<Vec3> places = Places();
  for (std::size_t i = 0; i < places.size(); ++i)
    if (targets_[i] && cursors_[i])
      cursors_[i]->object->localPosition = {places[i].x, places[i].y, cursors_[i]->object->localPosition.z};
}
