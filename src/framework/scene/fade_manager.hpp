#pragma once
#include <map>

#include "engine/declared.hpp"
#include "framework/scene/fade_object.hpp"
#include "framework/scene/resolution_monitor.hpp"

// The screen's fades. Each order number is a full-screen mask of its own; 0 is the main one.
class FadeManager : public Component {
 public:
  static constexpr int DefaultFades = 4;

  void CreateFade(int order, SceneObject* fade);
  void DeleteFade(int order);  // for screens with a mask of their own: none has one yet

  void SetPosition(int order, Vec3 position) { Fade(order).object->localPosition = position; }
  void SetRotation(int order, Quat rotation) { Fade(order).object->localRotation = rotation; }
  void SetScale(int order, Vec3 scale);             // the mask stops following the screen's size
  void SetScale(int order, bool isAutoScreenSize);  // covers the screen now, and from now on if asked

  void MaskOn(int order, Color color, Texture* texture = nullptr) { Fade(order).MaskOn(color, texture); }
  void MaskOff(int order = 0) { Fade(order).MaskOff(); }
  void Fadein(int order, Color color, double sec, double wait = 0, FadeObject::FadeEndedMethod ended = nullptr,
              Texture* texture = nullptr) {
    Fade(order).Fadein(color, sec, wait, texture, std::move(ended));
  }
  void Fadeout(int order, Color color, double sec, double wait = 0, FadeObject::FadeEndedMethod ended = nullptr,
               Texture* texture = nullptr) {
    Fade(order).Fadeout(color, sec, wait, texture, std::move(ended));
  }
  bool IsFadeEnded(int order = 0) const { return fadeOrder_.at(order)->IsFadeEnded(); }
  bool IsMaskActived(int order = 0) const { return fadeOrder_.at(order)->IsMaskActived(); }

  void OnWake() override;

 private:
  FadeObject& Fade(int order) { return *fadeOrder_.at(order); }
  void FollowScreen();

  Child<SceneObject> layer_{this, "Layer"};
  Children<FadeObject> defaultFadeObjects_{this, "Layer/Fade", DefaultFades};
  std::map<int, Handle<FadeObject>> fadeOrder_;
  ResolutionMonitor monitor_;
};
