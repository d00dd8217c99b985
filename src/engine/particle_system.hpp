#pragma once
#include <array>
#include <cstdint>
#include <span>

#include "engine/math.hpp"
#include "engine/scene_object.hpp"

class Camera;
class MeshRenderer;
class Texture;

// Pieces of one kind, which differ by chance. How they look follows from the time since the effect has begun. Lengths
// count in sizes of the effect, times in seconds, angles in degrees.
struct ParticleLayer {
  enum Kind : uint8_t {
    Sprite,  // faces the camera
    Halo,    // a ring that faces the camera
    Puff,    // stands on the ground
    Streak,  // from where it was a moment ago to where it is
    Arc,     // a ring around the upward axis, or a part of one
    Dome,    // a band of a sphere that runs from the tip of a wave backwards
    Line,    // a ribbon along the forward axis, as long as the effect
    Trail,   // what the edge of a weapon has passed
    Wake     // a ribbon along the way that the effect has come
  };
  enum Phase : uint8_t { Always, Before, After };  // what the effect announces
  enum Cell : uint8_t { Glow, Core, Star, Smoke, Rim, Edge, Band, Flame, Beam, Ray, Wind, Shield, Plain, Cells };
  struct Span {
    float low = 0, high = low;
  };

  Kind kind = Sprite;
  Phase phase = Always;
  Cell cell = Glow;
  int painted = -1;  // the picture of a painted sheet that takes the place of the cell
  int count = 1;
  float delay = 0;
  float seconds = 0.3f;      // until it is gone, or as it stays; 0: until its phase, or the effect, ends
  float each = 0;            // new ones after so many seconds, until the effect ends
  bool isLeft = false;       // it stays where the effect was when it was born
  bool isHeld = false;       // it stays until the effect ends
  bool isRetracted = false;  // at its end it goes back to how it began, instead of fading
  bool isAtEnd = false;      // where a beam meets the ground
  bool isOnGround = false;   // below the effect, however high that is
  Color born, dead = born;
  Span shade{1};                      // brightness, drawn for each
  Span size{1}, grown = size;         // half of its width when it begins and when it ends; the radius of a ring
  float tall = 1;                     // height of a sprite for its width
  float power = 2;                    // how much earlier than later it grows
  float fadeIn = 0, fadeOut = 0.33f;  // parts of its time
  float blink = 0;                    // seconds from dark to bright
  float flicker = 0;                  // how much smaller it may be from one moment to the next
  Vec3 offset{};                      // of its middle
  Vec3 tilt{};                        // without it, forward is forward and a ring lies flat
  float turn = 0;                     // a second; of a ring or a sprite

  // Of what flies away from the middle.
  Span from{}, speed{};
  float orbit = 0;  // a second; they are born on a circle, whose radius goes from the one to the other
  float brake = 0, gravity = 0;
  float cone = 0;       // around the forward axis; without it, in the plane of the picture
  float trail = 0.05f;  // seconds that a streak, a trail or a wake is long
  float reach = 0;      // how long a streak is at any time; 0: trail tells it

  // Of rings. 0 is to the right, 90 behind.
  float start = 0, way = 360;
  bool isSwept = false;               // it grows along its way
  int corners = 0;                    // none: round
  float inner = 0.5f;                 // the inner edge, in parts of the radius
  float upright = 0;                  // 1: the band stands on its inner edge
  float tail = 1;                     // radius where it starts, in parts of that where it ends
  float height = 0, raised = height;  // of where it ends, when it begins and when it ends
  float space = 0;                    // from the lowest to the highest of several, which are alike then
  float lean = 0;                     // how much higher the inner edge is and how much lower the outer one

  // Of a dome: where on the way from the tip to the back its front edge begins and ends, and how wide it is.
  float tip = 0, back = 90, band = 30;

  // Of a line.
  float taper = 1;  // width of its end for that of its beginning
  float jags = 0;   // how far it leaps aside, anew again and again
  float sag = 0;    // how far its middle hangs down
  float lag = 0;    // seconds that its end takes to follow

  bool isLight = true;    // or covers what is behind it
  bool isOver = false;    // nothing hides it
  bool isBehind = false;  // it shines around the bodies that it is on, which stay seen
};

// The picture from which all pieces are cut, and where on it their cells lie, in parts of it from its lower left
// corner. Ribbons run to the right, rings have their outer side on top; a cell of a negative width is seen mirrored.
struct ParticleSheet {
  Texture* texture = nullptr;
  std::array<Rect, ParticleLayer::Cells> cells{};
  std::span<const Rect> painted;  // none while it is drawn by formulas

  const Rect& Of(const ParticleLayer& layer) const {
    const auto own = static_cast<std::size_t>(layer.painted);
    return own < painted.size() ? painted[own] : cells[layer.cell];
  }
};

// What an object gives off: light, sparks, smoke.
class ParticleSystem : public Component {
 public:
  bool isLooping = false;    // it goes on until this is taken back
  float seconds = 0.5f;      // how long it goes on without isLooping, if its pieces don't end by themselves
  bool isRepeating = false;  // as long as it goes on, pieces that end by themselves come again
  float speed = 1;           // 0 holds it
  float fade = 0.2f;         // seconds in which what was held disappears; 0: everything at once
  float lead = 0;            // seconds that it announces something
  Color startColor;          // times those of its pieces
  float size = 1, length = 1;
  float taper = 1;  // of its lines
  bool isMirrored = false;
  bool isUpright = false;     // however the object lies
  bool isDark = false;        // what would be light covers, too
  Handle<SceneObject> blade;  // whose edge leaves trails

  void Show(std::span<const ParticleLayer> layers);  // they have to stay where they are
  std::span<const ParticleLayer> Layers() const { return layers_; }
  void Restart();
  void End();  // nothing new comes, what is there runs out
  bool HasStopped() const { return !isLooping && age_ >= over_; }
  float Life() const;  // of one that isn't looping
  void IsVisible(bool isVisible);
  static ParticleSheet& Sheet();  // drawn by formulas; another one has to be set before anything is shown
  static const Camera* Viewer();  // the one that shows solid things, which pictures face

  void OnBuilt() override;
  void OnLateFrame() override;

 private:
  using Edge = std::pair<Vec3, Vec3>;
  struct Pen;
  struct Piece;
  static constexpr float Never = 1e9f;

  Edge Now() const;
  Edge Past(float when) const;
  void Remember(float before);
  float LifeOf(const ParticleLayer& layer) const;
  float Interval(const ParticleLayer& layer, bool repeats) const;
  float EndOf(const ParticleLayer& layer) const;
  void Draw(const ParticleLayer& layer, Pen& pen) const;
  void DrawFlying(const Piece& piece, Pen& pen) const;
  void DrawRing(const Piece& piece, Pen& pen) const;
  void DrawDome(const Piece& piece, Pen& pen) const;
  void DrawLine(const Piece& piece, Pen& pen) const;
  void DrawTrail(const ParticleLayer& layer, Pen& pen) const;
  void DrawWake(const ParticleLayer& layer, Pen& pen) const;

  Handle<MeshRenderer> picture_, cover_;  // light, and what covers
  std::span<const ParticleLayer> layers_;
  uint32_t seed_ = 0;
  float age_ = 0;
  bool wasLooping_ = false;
  float end_ = Never, over_ = Never;  // when it has been ended, and when its last piece is gone

  // Its last places, one for each 60th of a second: where it and its far end were, or the edge of the blade. What is
  // left behind lasts no longer.
  std::array<Edge, 80> way_{};
  int steps_ = 0;
  Edge last_{};
  float bladeFrom_ = 0, bladeTo_ = 0;
  bool isRemembering_ = false;
};
