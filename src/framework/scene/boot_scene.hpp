#pragma once
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "ui/sprite.hpp"

// The first scene: the maker's logo, then a notice that the player dismisses with a touch. In between the application's
// services come up.
class BootScene : public Scene {
 public:
  enum class StateID {
    Boot,
    LogoFadein,
    LogoView,
    LogoFadeout,
    NoticeFadein,
    NoticeView,
    NoticeFadeout,
    Tracking,
    End
  };

  BootScene();

  Child<Sprite> KestromLogo{this, "World2D/KestromLogo"};
  Child<Sprite> Notice{this, "World2D/Notice"};
  Child<TextMesh> NoticeText{this, "World2D/NoticeText"};  // as long as nobody has drawn the notice
  Child<TextMesh> TouchProceed{this, "World2D/TouchProceed"};

  void CallStart() override;
  void CallMessage(const std::string& message, const Any& parameter) override;
  std::string StateText() const override;

 private:
  Task CoShow();
  Task CoFade(Sprite* sprite, float from, float to);
  Task CoAwaitTouch();

  StateID state_ = StateID::Boot;
  bool isTouched_ = false;
};
