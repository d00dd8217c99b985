#pragma once
#include "definitions/timer.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "framework/state/simple_state.hpp"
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
  Child<TextMesh> TouchProceed{this, "World2D/TouchProceed"};

  void CallStart() override;
  void CallUpdate() override { state_.Update(); }
  void CallMessage(const std::string& message, const Any& parameter) override {
    state_.MessageControl(message, parameter);
  }
  std::string StateText() const override;

 private:
  void UpdateBoot(bool isStart);
  void UpdateFadein(bool isStart);
  void UpdateView(bool isStart);
  void UpdateFadeout(bool isStart);
  void UpdateAdjustTracking(bool isStart);
  void UpdateEnd(bool isStart);
  void MessageCommon(const std::string& message, const Any& parameter);
  void MessageNotice(const std::string& message, const Any& parameter);

  void Advance();  // to the next step, with a new time
  void Show(float alpha);
  void StartServices();

  Typedefine::SimpleState state_{StateID::Boot};
  Typedefine::timerSmooth timer_;  // seconds in the current step
};
