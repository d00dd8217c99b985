#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/handle.hpp"
#include "engine/math.hpp"
#include "engine/scene_object.hpp"
#include "engine/texture.hpp"

// What is drawn, as data. Game code sets it and reads it back; a drawing back end would draw it.

// A rounded body. Models that nobody has drawn consist of them.
struct Solid {
  int tone = 0;  // a place in the model's palette
  Vec3 place, size;
  Vec3 turn = {};          // degrees
  float taper = 1;         // how wide its upper end is against the lower one
  float bend = 0;          // how far its upper end leans ahead
  float roundness = 0.8f;  // 1: an egg, 0: a box
};

// Four-vertex meshes count left-bottom, right-bottom, left-top, right-top.
struct Mesh {
  std::string name;
  std::vector<Vec3> vertices;
  std::vector<Vec2> uv, uv2;
  std::vector<Color> colors;
  std::vector<int> triangles;

  Bounds LocalBounds() const;
  static Mesh Quad();                       // a unit square around the origin
  static Mesh Grid(int columns, int rows);  // Quad with that many vertices a side

  // Placeholders of models and effects that nobody has drawn.
  static Mesh Capsule(float radius, float height);                                         // stands on its origin
  static Mesh Round(Vec3 size, float roundness = 0.75f, float taper = 1, float bend = 0);  // a Solid
  static Mesh Ring(float inner, float outer, Color inside, Color outside);                 // lies flat
  void Add(const Mesh& part, Vec3 place, Color color, Quat turn = {});          // another colour and more to draw
  void Add(const Solid& part, std::span<const Color> palette, float side = 1);  // -1: on the left, as in a mirror
};

struct Material {
  static constexpr int Solid = 2000, Transparent = 3000;
  static constexpr int Light = 3500;  // from here on: makes what is behind it brighter instead of covering it

  std::string name, shader;
  Handle<Texture> mainTexture;
  Color color;
  Vec2 textureScale{1, 1}, textureOffset;
  int renderQueue = Transparent;  // lower ones are drawn first; below Transparent: solid and lit
  std::map<std::string, Handle<Texture>, std::less<>> textures;  // by shader property
  std::map<std::string, Color, std::less<>> colors;
  std::map<std::string, float, std::less<>> floats;
};

// Draws the object's mesh with a material of its own. Mesh and material are there for every renderer.
class MeshRenderer : public Component {
 public:
  Mesh mesh;
  Material material;
  void ShowSolid(Mesh shape, Color color);  // a placeholder
  void CopyFrom(const Component& other) override;
};

// Fades what the cameras see into a colour, by its distance.
struct Fog {
  enum class Mode : int { Linear = 1, Exponential, ExponentialSquared };

  Color color;
  Mode mode = Mode::Linear;
  float density = 0;                         // of the exponential modes
  float startDistance = 0, endDistance = 0;  // of the linear one

  static std::optional<Fog>& Current();  // none: no fog
};
