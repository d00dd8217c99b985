#pragma once
#include <string_view>
#include <vector>

#include "engine/control.hpp"
#include "engine/handle.hpp"
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

class Collision2D;

// Groups of controls that a screen locks together.
namespace UIAttribute {
enum class Tag : int {
  Standard = 0,
  Boot_Reserve = 1000000,
  Title_Reserve = 2000000,
  CharaMake_Reserve = 3000000,
  CharaMake_Standard,
  CharaMake_TouchScreen,
  Lobby_Reserve = 4000000,
  Lobby_Tutorial,
  Lobby_Recommend,
  Field_Reserve = 5000000,
  Field_Standard,
  Field_TouchScreen,
  Battle_Reserve = 6000000,
  Result_Reserve = 7000000,
};
}  // namespace UIAttribute

// A finger in one frame.
struct InputInfo {
  static constexpr int None = -1;  // the id of no finger

  int id = 0;
  bool trg = false, hold = false, release = false;  // it has come, it is down, it has left
  Vec3 position;                                    // pixels from the lower left corner
  Handle<SceneObject> aim;                          // a touch meant for this control stands for the position
  bool isCanceled = false;                          // it has left, and counts for no control
};

// Base of everything that reacts to touch. UIManager2D tells it about the finger that it follows, wherever that is:
// OnTrg and OnHold when it comes, OnHold while it is down, OnRelease when it leaves. bHit says whether the finger
// counts for this control now; it doesn't when it lies elsewhere and while the control is locked.
class UI2D : public Component, public Control {
 public:
  std::vector<Handle<Collision2D>> collisionArray;  // the shapes to touch; without any the object's own sprite or size
  std::vector<UIAttribute::Tag> attribute{UIAttribute::Tag::Standard};
  Vec3 position;                                     // of the finger, as in InputInfo
  Vec3 PositionIn(const SceneObject* parent) const;  // the finger's place below that object; none: in the world

  // Whether a message of the screen comes from this control. Compare so, and not with a name typed again.
  bool Sent(std::string_view message) const { return message == object->name; }

  virtual void OnTrg(bool /*bHit*/) {}
  virtual void OnHold(bool /*bHit*/) {}
  virtual void OnRelease(bool /*bHit*/) {}
  virtual void OnIdle() {}  // the last finger has left the screen

  // A control that is not single follows all fingers: with several of them OnMulti comes instead of the others.
  virtual bool IsSingle() const { return true; }
  virtual void OnMulti(const std::vector<InputInfo>& /*infoArray*/, bool /*isAllHit*/) {}

  virtual void Reset() {}  // to its look and state without a finger
  virtual Color GetColor() const { return {}; }
  virtual void SetColor(Color) {}

  bool AcceptsTouch() const override;
  bool IsCovered() const override { return !UI2D::AcceptsTouch(); }
  Rect Area() const override;
  void OnBuilt() override;
  void OnWake() override;

 private:
  friend class UIManager2D;
  int keepID_ = InputInfo::None;  // the finger that it follows
};

// A control that can be clicked: touched, never left and released.
class UIClick2D : public UI2D {
 public:
  bool bClick = false;  // it would be a click if the finger left now

  virtual void OnClick() {}

  void OnTrg(bool bHit) override { bClick = bHit; }
  void OnHold(bool bHit) override { bClick &= bHit; }
  void OnRelease(bool bHit) override {
    bClick &= bHit;
    if (bClick) OnClick();
  }
  void Reset() override { bClick = false; }

 protected:
  // When a click counts. Controls that sound otherwise, or move with the finger, are silent.
  virtual void SoundPressed() const;
};
