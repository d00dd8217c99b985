/*
 * Turns the touches of a frame into InputInfo entries and hands them to the registered controls as
 * press, hold, release, idle or multi-finger calls. OnWake registers a control in the shared
 * uiList_; OnFrame takes the input, copies the list and tells each control that still exists.
 * Whether a finger counts is decided in HasShape, which weighs pauses, locked tags, layers and
 * cameras. Accepts and Area go through it too, so the same locks apply to them.
 */
#include "ui/ui_manager_2d.hpp"

#include <algorithm>
#include <utility>

#include "definitions/global.hpp"
#include "engine/camera.hpp"
#include "engine/input.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "ui/collision_2d.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/touch_pause.hpp"

void UI2D::OnBuilt() {
  if (collisionArray.empty()) collisionArray.push_back(object->GetOrAdd<Collision2D>());
}

void UI2D::OnWake() { UIManager2D::uiList_.push_back(this); }

void UIClick2D::SoundPressed() const {
  // The first control to sound sets isHeard_, and later ones stay silent until TakeInput sees a
  // new touch begin.
  if (!Scene::uiManager || std::exchange(Scene::uiManager->isHeard_, true)) return;
  if (Global::mainAudio) Global::mainAudio->AnswerPress();  // the system's dialogs come before the services
}

bool UI2D::AcceptsTouch() const { return Scene::uiManager && Scene::uiManager->Accepts(*this); }

Rect UI2D::Area() const {
  Rect area;
  auto isSeen = [&](const Collision2D& shape, const Camera& camera) {
    Rect world = shape.GetCollisionRect();
    if (const Rect& clip = shape.object->Arranged().clip; clip.width > 0) world = Common(world, clip);
    Vec3 low = camera.WorldToScreen({world.x, world.y, 0}),
         high = camera.WorldToScreen({world.XMax(), world.YMax(), 0});
    area = Common({low.x, low.y, high.x - low.x, high.y - low.y}, camera.PixelRect());
    return area.width > 0 && area.height > 0;
  };
  // HasShape stops at the first shape and camera with a visible overlap, which isSeen has left in
  // area by then.
  return Scene::uiManager && Scene::uiManager->HasShape(*this, isSeen) ? area : Rect();
}

Vec3 UI2D::PositionIn(const SceneObject* parent) const {
  Vec3 place = UIManager2D::ToWorld(position);
  return parent ? parent->LocalToWorld().Inverse().Point(place) : place;
}

Vec3 UIManager2D::ToWorld(Vec3 screen) {
  auto* camera = Scene::uiManager ? Scene::uiManager->Get<Camera>() : nullptr;
  return camera ? camera->ScreenToWorld(screen) : screen;
}

TouchPause::TouchPause() : screen_(Scene::uiManager) {
  if (screen_) ++screen_->touchPauses_;
}

void UIManager2D::OnFrame() {
  // The frame after the last finger has gone still runs through, so that controls get OnIdle and
  // lose their keepID_; after it nothing is told until a new touch.
  bool hadInput = !inputs_.empty();
  TakeInput();
  if (inputs_.empty() && !hadInput) return;
  std::erase_if(uiList_, [](auto& ui) { return !ui; });
  told_ = uiList_;  // those that wake meanwhile wait for the next frame
  for (UI2D* ui : told_) {
    // A control told earlier in this loop may have destroyed this one.
    if (!ui) continue;
    try {
      Tell(*ui);
    } catch (...) {
      ReportException(ui);
    }
  }
}

void UIManager2D::TakeInput() {
  inputs_.clear();
  for (const Touch& touch : Input::Touches()) {
    isHeard_ &= touch.phase != TouchPhase::Began;
    bool hasLeft = touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
    Vec3 position{touch.position.x, touch.position.y, 0};
    inputs_.push_back({touch.fingerId, touch.phase == TouchPhase::Began, !hasLeft, hasLeft, position, touch.aim,
                       touch.phase == TouchPhase::Canceled});
  }
  int newest = InputInfo::None;
  for (auto& info : inputs_) newest = std::max(newest, info.id);
  const std::size_t before = std::exchange(fingers_, inputs_.size());
  // With fingers 0 and 1 down the count is 2. If 0 leaves, 1 is still the newest and the count
  // stays 2, so the rest of a pinch goes on to OnMulti and isn't taken for a drag; if 1 leaves,
  // the newest becomes 0 and the count 1.
  if (newest != newestId_ || fingers_ > before) countAtNewest_ = fingers_;
  newestId_ = newest;
}

void UIManager2D::Tell(UI2D& ui) const {
  bool isActive = ui.object->IsActive();
  if (inputs_.empty() || !isActive) ui.keepID_ = InputInfo::None;
  if (!isActive) return;
  if (inputs_.empty()) {
    ui.OnIdle();
  } else if (ui.IsSingle()) {
    if (ui.keepID_ == InputInfo::None) {
      // A single control stays with one finger until that is released and ignores the others.
      ui.keepID_ = inputs_.front().id;
      if (!inputs_.front().trg) ui.OnTrg(false);  // it has come elsewhere: the last click is none of its own
    }
    auto info = std::find_if(inputs_.begin(), inputs_.end(), [&](auto& input) { return input.id == ui.keepID_; });
    if (info == inputs_.end()) return;
    if (info->release) ui.keepID_ = InputInfo::None;
    Tell(ui, *info);
  } else if (countAtNewest_ > 1) {
    ui.OnMulti(inputs_, std::all_of(inputs_.begin(), inputs_.end(), [&](auto& info) { return IsHit(ui, info); }));
  } else {
    Tell(ui, inputs_.front());
  }
}

void UIManager2D::Tell(UI2D& ui, const InputInfo& info) const {
  bool isHit = IsHit(ui, info);
  // Set first, because the handlers read position.
  ui.position = info.position;
  if (info.trg) ui.OnTrg(isHit);
  if (info.hold) ui.OnHold(isHit);
  if (info.release) ui.OnRelease(isHit);
}

// Whether the control has a shape that a camera shows, that isn't locked and that passes the test.
template <class Test>
bool UIManager2D::HasShape(const UI2D& ui, Test test) const {
  // A pause blocks controls except while the system lock is on, whose layer mask then decides, or
  // while the dialog manager holds the touch.
  if (touchPauses_ > 0 && !systemLock && !Scene::dialogManager->HoldsTouch()) return false;
  if (std::any_of(ui.attribute.begin(), ui.attribute.end(), [&](auto tag) { return lockedTags_.contains(tag); }))
    return false;
  for (Collision2D* shape : ui.collisionArray) {
    if (!shape) continue;
    LayerMask layer = Layers::Bit(shape->object->layer) & (systemLock ? systemLayer : enableLayer);
    for (Camera* camera : Camera::All())
      if (camera->isOrthographic && (layer & camera->cullingMask) && test(*shape, *camera)) return true;
  }
  return false;
}

bool UIManager2D::Accepts(const UI2D& ui) const {
  return HasShape(ui, [](auto&, auto&) { return true; });
}

bool UIManager2D::IsHit(const UI2D& ui, const InputInfo& info) const {
  // A cancelled touch hits nothing, so its release reaches the control as a miss.
  if (info.isCanceled) return false;
  // An aimed touch names its object, so its position isn't tested, but locks and layers still are.
  if (info.aim) return info.aim == ui.object && Accepts(ui);
  return HasShape(ui, [&](const Collision2D& shape, const Camera& camera) {
    auto [x, y, z] = info.position;
    Rect view = camera.PixelRect();
    if (x < view.x || x > view.XMax() || y < view.y || y > view.YMax()) return false;
    Vec3 world = camera.ScreenToWorld(info.position);
    return shape.Contains({world.x, world.y});
  });
}
