#pragma once
#include <cstddef>
#include <set>
#include <span>
#include <vector>

#include "engine/layers.hpp"
#include "ui/ui_2d.hpp"

// Tells the controls about the fingers. There is no topmost control: a finger counts for each that lies under it.
// Screens and dialogs decide by layers and tags which of them react.
class UIManager2D : public Component {
 public:
  LayerMask enableLayer = Layers::All;  // whose controls react
  bool systemLock = false;              // systemLayer counts instead
  LayerMask systemLayer = Layers::None;

  void LockTag(UIAttribute::Tag tag) { lockedTags_.insert(tag); }
  void LockTag(std::span<const UIAttribute::Tag> tags) { lockedTags_.insert(tags.begin(), tags.end()); }
  void UnlockTag(UIAttribute::Tag tag) { lockedTags_.erase(tag); }
  void UnlockTag(std::span<const UIAttribute::Tag> tags) {
    for (auto tag : tags) UnlockTag(tag);
  }

  // Where a place on the screen is in the 2D UI of the current scene.
  static Vec3 ToWorld(Vec3 screen);

  bool IsPaused() const { return touchPauses_ > 0 || systemLock; }  // by a call, or by a dialog of the system

  // Whether a finger on the control would count now.
  bool Accepts(const UI2D& ui) const;

  void OnFrame() override;

 private:
  friend class TouchPause;
  friend class UI2D;
  friend class UIClick2D;
  template <class Test>
  bool HasShape(const UI2D& ui, Test test) const;
  bool IsHit(const UI2D& ui, const InputInfo& info) const;
  void TakeInput();
  void Tell(UI2D& ui) const;
  void Tell(UI2D& ui, const InputInfo& info) const;

  static inline std::vector<Handle<UI2D>> uiList_;  // all that ever woke, in that order, whatever their scene

  std::set<UIAttribute::Tag> lockedTags_;
  int touchPauses_ = 0;
  bool isHeard_ = false;  // a control has sounded for this touch: some do at once, others that lie there when it ends
  std::vector<InputInfo> inputs_;
  std::vector<Handle<UI2D>> told_;  // in this frame
  int newestId_ = InputInfo::None;
  std::size_t fingers_ = 0;
  std::size_t countAtNewest_ = 0;  // how many fingers there were when the newest came
};
