#pragma once
#include <optional>

#include "engine/scenes.hpp"
#include "ui/ui_2d.hpp"

// Dragging a finger across this area turns the character in the lobby.
class UILobbyPlayer : public UI2D {
 public:
  void Reset() override {  // as the character stood before the last touch
    if (player_) player_->localRotation = initAngle_;
    dragged_.reset();
  }
  void OnTrg(bool bHit) override {
    player_ = Scenes::Find("Player");
    if (!player_) return;
    initAngle_ = player_->localRotation;
    if (bHit) dragged_ = position.x;
  }
  void OnHold(bool bHit) override {
    if (!bHit || !dragged_ || !player_) return;
    float degrees = *std::exchange(dragged_, position.x) - position.x;  // one for each pixel
    player_->localRotation = Quat::AngleAxis(degrees, Up) * player_->localRotation;
  }
  void OnRelease(bool) override { dragged_.reset(); }

 private:
  Handle<SceneObject> player_;
  Quat initAngle_;
  std::optional<float> dragged_;  // where the finger was in the last frame
};
