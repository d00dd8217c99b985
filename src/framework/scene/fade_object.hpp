#pragma once
#include <functional>

#include "definitions/timer.hpp"
#include "engine/render.hpp"
#include "engine/scene_object.hpp"

class Sprite;

// One full-screen mask, switched at once or faded. Fading out covers the picture, fading in shows it again.
class FadeObject : public Component {
 public:
  using FadeEndedMethod = std::function<void()>;

  bool IsAutoScreenSize = true;

  // These stop a running fade without calling its end action, and so does a new fade.
  void MaskOn(Color color, Texture* texture);
  void MaskOff();

  // A duration of 0 or less means 0.3 seconds; the wait comes first.
  void Fadein(Color color, double sec, double wait, Texture* texture, FadeEndedMethod ended);
  void Fadeout(Color color, double sec, double wait, Texture* texture, FadeEndedMethod ended);

  bool IsFadeEnded() const { return !isFading_; }
  bool IsMaskActived() const { return object->IsActiveSelf(); }

  void OnBuilt() override;
  void OnFrame() override;

 private:
  void Show(Color color, Texture* texture);
  void Start(bool isFadeIn, Color color, double sec, double wait, Texture* texture, FadeEndedMethod ended);

  Handle<Sprite> sprite_;
  Color color_;  // with the mask's full opacity
  bool isFadeIn_ = true, isFading_ = false;
  double sec_ = 0, elapsed_ = 0, wait_ = 0;
  FadeEndedMethod ended_;
};
