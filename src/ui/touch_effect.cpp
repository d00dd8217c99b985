/*
 * Moves the effect with one finger and plays its motions. OnFrame asks FollowedTouch for the
 * finger, starts the opening motions when it has just come and keeps the effect at its place while
 * it is down. Once it has left, the closing motions play, and isEnable_ remembers that they are
 * still due.
 */
#include "ui/touch_effect.hpp"

#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "definitions/system_measure.hpp"
#include "ui/ui_manager_2d.hpp"

void TouchEffect::OnWake() { Typedefine::Macro::WORLD_2D_MAT(object, Global::W, Global::H); }

// The first finger until it leaves.
const Touch* TouchEffect::FollowedTouch() {
  if (Input::Touches().empty()) currentFingerID_.reset();
  for (auto& touch : Input::Touches()) {
    // While no finger is followed, value_or yields the touch's own id, so the first touch of the
    // list is taken; otherwise the loop passes over the other fingers.
    if (touch.fingerId != currentFingerID_.value_or(touch.fingerId)) continue;
    bool hasLeft = touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
    currentFingerID_ = hasLeft ? std::nullopt : std::optional(touch.fingerId);
    if (hasLeft) ++SystemMeasure::QuestOrder;
    return hasLeft ? nullptr : &touch;
  }
  return nullptr;
}

void TouchEffect::OnFrame() {
  const Touch* touch = FollowedTouch();
  if (touch && touch->phase == TouchPhase::Began) {
    isEnable_ = true;
    Offset->SetActive(true);
    CircleMotion->SelectPlay(0);
    CircleMotion->Flush();
    LightMotion->SelectPlay(0);
    LightMotion->Play(2);
    LightMotion->Flush();
  }
  if (!isEnable_) return;
  if (touch) {
    Vec3 place = UIManager2D::ToWorld({touch->position.x, touch->position.y, 0});
    Offset->Position({place.x, place.y, Offset->Position().z});
  } else if (LightMotion->CheckFinished(0)) {
    // Reached only when motion 0 of the light has finished, so even a short tap shows the whole
    // opening. Clearing the flag makes the closing start once.
    isEnable_ = false;
    CircleMotion->SelectPlay(1);
    CircleMotion->Flush();
    LightMotion->Stop(0);
    LightMotion->Play(1);
    LightMotion->Flush();
  }
}
