#pragma once
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

class MeshRenderer;

// What an object gives off: sparks, smoke, light. Single particles are not drawn yet: a shape that grows and fades
// stands in for them.
class ParticleSystem : public Component {
 public:
  enum class Shape {
    Glow,   // soft, like the next one it faces the camera
    Flash,  // a star
    Ring,   // flat
    Area,   // the same, on the ground below
    Arc,    // half a ring, open behind
    Beam    // along the forward axis, from the object on
  };

  float seconds = 0.6f;  // until it has stopped, or begins anew
  bool isLooping = false;
  float speed = 1;  // 0 holds it
  Color startColor{1, 0.9f, 0.7f};
  float length = 1;  // of a beam
  float size = 1;    // across

  void Show(Shape shape);
  void Restart() { age_ = 0; }
  bool HasStopped() const { return !isLooping && age_ >= seconds; }
  void IsVisible(bool isVisible);

  void OnBuilt() override { Show(Shape::Glow); }
  void OnFrame() override;

 private:
  Handle<MeshRenderer> picture_;
  Shape shape_{};
  float age_ = 0;
};
