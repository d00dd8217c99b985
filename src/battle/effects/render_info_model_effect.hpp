#pragma once
#include "battle/effects/render_info.hpp"

class ClipPlayer;

// The look of an effect model, authored as a clip: objects named "ef_anim" carry how far its textures have moved and
// how its colours have changed. For those who draw such models; none has been delivered yet.
//
// A carrier's place is what the texture has moved and how opaque the model is, its turn how much red, green and blue
// are taken away: 0.01 of them stands for 1. Of several renderers, "ef_anim_NAME" is that of the renderer NAME.
class RenderInfoModelEffect : public RenderInfo {
 public:
  Color m_materialColorScale;         // times every colour
  float m_fEffectAnimationSpeed = 1;  // of the clip
  bool m_isStartPlay = false;         // by itself; else it stays hidden until somebody plays it
  int m_loopCount = 0;                // that it comes again; below 0: until it is killed

  void Play();
  void PlayKill();
  bool IsPlaying() const { return isPlaying_; }
  void Pause();
  void Resume();
  bool IsPause() const;

  void OnWake() override;
  void OnFixedStep() override;

 private:
  struct Part {
    Handle<MeshRenderer> renderer;
    Vec2 offset;  // as it was made, and so its colour
    Color color;
    Handle<SceneObject> carrier = {};
  };
  bool IsMoving() const;  // its clip
  void Start();
  void Hide();
  void Show(float alpha);

  std::vector<Part> parts_;
  Handle<SceneObject> carrier_;  // of a model with a single renderer
  Handle<ClipPlayer> clips_;
  bool isPlaying_ = false;
  int left_ = 0;
};
