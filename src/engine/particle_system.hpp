#pragma once
#include <array>
#include <cstdint>
#include <span>

#include "engine/math.hpp"
#include "engine/scene_object.hpp"

class MeshRenderer;

// Pieces of one kind, which differ by chance. Their look follows from the time since the effect has begun.
struct ParticleLayer {
  enum Kind : uint8_t {
    Sprite,  // faces the camera
    Halo,    // a ring that does so
    Puff,    // stands on the ground
    Streak,  // from where it was a moment ago to where it is
    Arc,     // a ring around its owner, or a part of one that grows along its way
    Trail    // what the edge of a weapon has passed
  };
  enum Cell : uint8_t { Glow, Core, Star, Smoke, Rim, Edge, Band, Cells };
  struct Span {
    float low = 0, high = low;
  };

  Kind kind = Sprite;
  Cell cell = Glow;
  int count = 1;
  float delay = 0, seconds = 0.3f;
  Color born, dead = born;
  Span size{1}, grown = size;         // half of its width when it begins and when it ends
  float power = 2;                    // how much earlier than later it grows
  float fadeIn = 0, fadeOut = 0.33f;  // parts of its time
  Span from{}, speed{};               // away from the middle
  float brake = 0, gravity = 0;
  float trail = 0.05f;             // seconds that a streak is long
  float start = 0, way = 360;      // degrees of an arc, of which 0 is to the right
  float inner = 0.5f, height = 0;  // parts of its size
  Vec3 tilt{};                     // degrees; without it, it lies flat
  bool isLight = true;             // or covers what is behind it
  bool isOver = false;             // nothing hides it; for all lights of an effect
};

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
  void Show(std::span<const ParticleLayer> layers);
  Handle<SceneObject> blade;  // whose edge leaves trails
  void Restart();
  bool HasStopped() const { return !isLooping && age_ >= seconds; }
  void IsVisible(bool isVisible);

  void OnBuilt() override { Show(Shape::Glow); }
  void OnFrame() override;

 private:
  struct Pen;
  void Draw(const ParticleLayer& layer, Pen& pen) const;
  void Follow();

  Handle<MeshRenderer> picture_, cover_;  // light, and what covers
  std::span<const ParticleLayer> layers_;
  uint32_t seed_ = 0;
  std::array<std::pair<Vec3, Vec3>, 24> edge_{};  // of the blade, the latest first
  std::size_t edges_ = 0;
  Shape shape_{};
  float age_ = 0;
};
