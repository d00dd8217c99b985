#include "engine/particle_system.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>

#include "engine/camera.hpp"
#include "engine/clock.hpp"
#include "engine/render.hpp"
#include "engine/texture.hpp"

namespace {
// Of size 1, around the origin.
Mesh MakeMesh(ParticleSystem::Shape shape) {
  constexpr Color Clear{1, 1, 1, 0}, Full;
  using enum ParticleSystem::Shape;
  Mesh mesh;
  switch (shape) {
    case Glow:
      mesh = Mesh::Ring(0, 0.6f, Full, Clear);
      for (Vec3& vertex : mesh.vertices) vertex = {vertex.x, vertex.z, 0};
      break;
    case Flash:
      for (int ray = 0; ray < 8; ++ray) {
        const float angle = static_cast<float>(ray) * 45 * DegreesToRadians, away = ray % 2 ? 0.35f : 0.6f;
        const Vec3 along{std::cos(angle), std::sin(angle), 0}, aside{-along.y * 0.07f, along.x * 0.07f, 0};
        const int first = static_cast<int>(mesh.vertices.size());
        for (Vec3 vertex : {aside, -aside, along * away}) mesh.vertices.push_back(vertex);
        mesh.colors.insert(mesh.colors.end(), {Full, Full, {1, 1, 1, 0.3f}});
        for (int index : {first, first + 1, first + 2}) mesh.triangles.push_back(index);
      }
      break;
    case Ring:
    case Area: mesh = Mesh::Ring(0.2f, 0.5f, Clear, Full); break;
    case Arc: {
      mesh = Mesh::Ring(0.3f, 0.5f, Clear, Full);  // counted from the right over the front
      mesh.triangles.resize(mesh.triangles.size() / 2);
      break;
    }
    case Beam:
      mesh = Mesh::Capsule(0.05f, 1);
      for (Vec3& vertex : mesh.vertices) vertex = {vertex.x, vertex.z, vertex.y};
      mesh.colors.assign(mesh.vertices.size(), {1, 1, 1, 0.7f});
      break;
  }
  return mesh;
}
const Mesh& MeshOf(ParticleSystem::Shape shape) {
  using enum ParticleSystem::Shape;
  static const std::array meshes{MakeMesh(Glow), MakeMesh(Flash), MakeMesh(Ring),
                                 MakeMesh(Area), MakeMesh(Arc),   MakeMesh(Beam)};
  return meshes[static_cast<std::size_t>(shape)];
}

const Camera* SolidCamera() {
  for (const Camera* camera : Camera::All())
    if (!camera->isOrthographic) return camera;
  return nullptr;
}
}  // namespace

void ParticleSystem::Show(Shape shape) {
  shape_ = shape;
  if (!picture_) {
    picture_ = SceneObject::New("Picture", object)->Add<MeshRenderer>();
    picture_->object->layer = object->layer;
  }
  picture_->mesh = MeshOf(shape);
}

void ParticleSystem::IsVisible(bool isVisible) {
  if (picture_) picture_->Enabled(isVisible);
  if (cover_) cover_->Enabled(isVisible);
}

namespace {
constexpr int CellSize = 128, Columns = 4, Rows = (ParticleLayer::Cells + Columns - 1) / Columns;

// How bright a cell is. Its middle is 0, its edges are 1 away.
float Brightness(ParticleLayer::Cell cell, float x, float y) {
  const float away = std::sqrt(x * x + y * y), rest = std::max(1 - away, 0.0f);
  const auto line = [](float distance, float width) { return std::max(1 - std::abs(distance) / width, 0.0f); };
  switch (cell) {
    case ParticleLayer::Glow: return rest * rest;
    case ParticleLayer::Core: return std::min(2 * rest * rest + 0.6f * line(away, 0.35f), 1.0f);
    case ParticleLayer::Star: {
      const float cross = std::min(std::abs(x), std::abs(y)), slant = std::abs(std::abs(x) - std::abs(y));
      return rest * std::min(line(cross, 0.1f * rest + 0.01f) + 0.5f * line(slant, 0.1f * rest + 0.01f) + rest, 1.0f);
    }
    case ParticleLayer::Smoke: {
      const float waves = std::sin(7 * x + 2 * std::sin(5 * y)) * std::sin(6 * y + 2 * std::sin(4 * x));
      return std::clamp(1.6f * rest + 0.35f * waves * rest, 0.0f, 1.0f);
    }
    case ParticleLayer::Rim: return line(y - 0.4f, 0.5f) + 0.12f * (y + 1);  // brightest near the outer side
    case ParticleLayer::Edge: {  // from its tail to its tip, brightest outside
      const float along = (x + 1) / 2, across = (y + 1) / 2;
      return along * along * (0.75f * across * across + line(across - 0.9f, 0.1f)) * std::min(8 * (1 - along), 1.0f);
    }
    default: {  // Band: from its tip to its tail
      const float along = (x + 1) / 2, across = (y + 1) / 2;
      return (1 - along) * (0.2f + 0.6f * across * across + 0.4f * line(across - 0.92f, 0.08f));
    }
  }
}

Texture* Atlas() {
  static const std::unique_ptr<Texture> atlas = [] {
    auto made = std::make_unique<Texture>("Effects", Columns * CellSize, Rows * CellSize);
    made->pixels.resize(std::size_t(made->width) * made->height, {255, 255, 255, 0});
    for (int cell = 0; cell < ParticleLayer::Cells; ++cell)
      for (int y = 1; y < CellSize - 1; ++y)
        for (int x = 1; x < CellSize - 1; ++x) {
          const auto place = [](int i) { return (static_cast<float>(i) + 0.5f) / (CellSize / 2.0f) - 1; };
          const float light = Brightness(static_cast<ParticleLayer::Cell>(cell), place(x), place(y));
          made->pixels[std::size_t(cell / Columns * CellSize + y) * made->width + cell % Columns * CellSize + x].a =
              static_cast<uint8_t>(255 * std::clamp(light, 0.0f, 1.0f));
        }
    return made;
  }();
  return atlas.get();
}

// The same for the same piece as long as the effect lasts.
float Chance(uint32_t seed, int piece, uint32_t which) {
  uint32_t x = seed + static_cast<uint32_t>(piece) * 0x9e3779b9u + which * 0x85ebca6bu;
  x = (x ^ x >> 16) * 0x7feb352du;
  x = (x ^ x >> 15) * 0x846ca68bu;
  return static_cast<float>((x ^ x >> 16) >> 8) / (1 << 24);
}
}  // namespace

// Writes strips into a mesh.
struct ParticleSystem::Pen {
  Mesh& mesh;
  Vec3 right, up;  // of the camera
  float scale;     // of the object, which the mesh has already

  // Two corners at a time, with their places across and along the cell.
  void Add(ParticleLayer::Cell cell, int column, float along, Vec3 one, Vec3 other, Color color) {
    const int first = static_cast<int>(mesh.vertices.size());
    const auto uv = [&](float v) {
      constexpr float inside = 1 - 2.0f / CellSize;
      return Vec2{(static_cast<float>(cell % Columns) + 0.5f + (along - 0.5f) * inside) / Columns,
                  (static_cast<float>(cell / Columns) + 0.5f + (v - 0.5f) * inside) / Rows};
    };
    mesh.vertices.push_back(one), mesh.vertices.push_back(other);
    mesh.uv.push_back(uv(0)), mesh.uv.push_back(uv(1));
    mesh.colors.push_back(color), mesh.colors.push_back(color);
    if (column > 0)
      for (int corner : {-2, -1, 0, -1, 0, 1}) mesh.triangles.push_back(first + corner);
  }
  void Quad(ParticleLayer::Cell cell, Vec3 middle, Vec3 aside, Vec3 upwards, Color color) {
    Add(cell, 0, 0, middle - aside - upwards, middle - aside + upwards, color);
    Add(cell, 1, 1, middle + aside - upwards, middle + aside + upwards, color);
  }
};

void ParticleSystem::Show(std::span<const ParticleLayer> layers) {
  layers_ = layers;
  if (!picture_) Show(Shape::Glow);
  if (!cover_) {
    cover_ = SceneObject::New("Cover", object)->Add<MeshRenderer>();
    cover_->object->layer = object->layer;
  }
  for (MeshRenderer* renderer : {picture_.Get(), cover_.Get()}) {
    renderer->mesh = {};
    renderer->material.mainTexture = Atlas();
  }
  picture_->material.renderQueue = Material::Light + layers.front().isOver;
}

void ParticleSystem::Restart() {
  static uint32_t count = 0;
  age_ = 0, seed_ = ++count * 977, edges_ = 0;
}

void ParticleSystem::Draw(const ParticleLayer& layer, Pen& pen) const {
  const float time = age_ - layer.delay;
  if (time < 0 || time > layer.seconds) return;
  const float part = time / layer.seconds, grown = 1 - std::pow(1 - part, layer.power);
  Color color = Lerp(layer.born, layer.dead, part);
  color.a *= std::min(
      {1.0f, layer.fadeIn > 0 ? part / layer.fadeIn : 1.0f, layer.fadeOut > 0 ? (1 - part) / layer.fadeOut : 1.0f});
  const Quat turn = object->Rotation();
  for (int piece = 0; piece < layer.count; ++piece) {
    const auto draw = [&](ParticleLayer::Span span, uint32_t which) {
      return Lerp(span.low, span.high, Chance(seed_, piece, which));
    };
    const float size = Lerp(draw(layer.size, 0), draw(layer.grown, 0), grown);
    // Evenly around, but not quite.
    const float angle = (static_cast<float>(piece) + Chance(seed_, piece, 1)) * 360 * DegreesToRadians /
                        static_cast<float>(layer.count);
    const Vec3 way = layer.kind == ParticleLayer::Puff ? Vec3{std::cos(angle), 0, std::sin(angle)}
                                                       : pen.right * std::cos(angle) + pen.up * std::sin(angle);
    const float from = draw(layer.from, 2), speed = draw(layer.speed, 3);
    const auto place = [&](float when) {
      const float gone = layer.brake > 0 ? (1 - std::exp(-layer.brake * when)) / layer.brake : when;
      return way * (from + speed * gone) - Up * (layer.gravity * when * when / 2);
    };
    switch (layer.kind) {
      case ParticleLayer::Sprite: pen.Quad(layer.cell, place(time), pen.right * size, pen.up * size, color); break;
      case ParticleLayer::Puff:
        pen.Quad(layer.cell, place(time) + Up * (0.7f * size), pen.right * size, Up * size, color);
        break;
      case ParticleLayer::Streak: {
        const Vec3 head = place(time), tail = place(std::max(time - layer.trail, 0.0f));
        const Vec3 aside = Normalize(Cross(head - tail, Cross(pen.right, pen.up))) * size;
        pen.Quad(layer.cell, (head + tail) / 2, (head - tail) / 2, aside, color);
        break;
      }
      case ParticleLayer::Halo:
      case ParticleLayer::Arc: {
        const bool isWhole = std::abs(layer.way) == 360;
        const int columns = isWhole ? 25 : 16;
        const Quat plane = turn * Quat::Euler(layer.tilt);
        for (int i = 0; i < columns; ++i) {
          const float along = static_cast<float>(i) / static_cast<float>(columns - 1);
          const float at = (layer.start + layer.way * (isWhole ? 1 : grown) * along) * DegreesToRadians;
          const Vec3 out = layer.kind == ParticleLayer::Halo
                               ? pen.right * std::cos(at) + pen.up * std::sin(at)
                               : plane * Vec3{std::cos(at), layer.height * along, std::sin(at)};
          pen.Add(layer.cell, i, along, out * (size * layer.inner), out * size, color);
        }
        break;
      }
      case ParticleLayer::Trail: {
        for (std::size_t i = 0; i < edges_; ++i) {
          const auto& [low, high] = edge_[i];
          const auto corner = [&](Vec3 world) { return (world - object->Position()) / pen.scale; };
          pen.Add(layer.cell, static_cast<int>(i),
                  static_cast<float>(i) / static_cast<float>(edges_ - 1 + (edges_ == 1)), corner(low), corner(high),
                  color);
        }
        break;
      }
    }
  }
}

// Where the blade is now: the latter half of its mesh.
void ParticleSystem::Follow() {
  auto* shape = blade ? blade->Get<MeshRenderer>() : nullptr;
  if (!shape || speed == 0) return;
  const Bounds bounds = shape->mesh.LocalBounds();
  const Mat4 toWorld = blade->LocalToWorld();
  std::move_backward(edge_.begin(), edge_.end() - 1, edge_.end());
  edge_[0] = {toWorld.Point({0, bounds.center.y - 0.3f * bounds.extents.y, 0}), toWorld.Point({0, bounds.Max().y, 0})};
  edges_ = std::min(edges_ + 1, edge_.size());
}

void ParticleSystem::OnFrame() {
  if (!picture_) return;
  age_ += Clock::Delta() * speed;
  if (isLooping && seconds > 0) age_ = std::fmod(age_, seconds);
  if (!layers_.empty()) {
    Follow();
    const Camera* camera = SolidCamera();
    if (!camera) return;
    const Quat view = camera->object->Rotation();
    for (MeshRenderer* renderer : {picture_.Get(), cover_.Get()}) {
      Mesh& mesh = renderer->mesh;
      mesh.vertices.clear(), mesh.uv.clear(), mesh.colors.clear(), mesh.triangles.clear();
      renderer->object->Rotation({});
      Pen pen{mesh, view * Right, view * Up, std::max(object->localScale.x, 1e-3f)};
      for (auto& layer : layers_)
        if (layer.isLight == (renderer == picture_)) Draw(layer, pen);
    }
    return;
  }
  const float part = seconds > 0 ? std::min(age_ / seconds, 1.0f) : 1;
  SceneObject& picture = *picture_->object;
  // It bursts out and fades; what repeats pulses.
  const float now =
      size * (isLooping ? 0.9f + 0.1f * std::sin(part * 360 * DegreesToRadians) : 1 - 0.7f * (1 - part) * (1 - part));
  picture.localScale = shape_ == Shape::Beam ? Vec3{now, now, length} : Vec3{now, now, now};
  picture_->material.color = startColor;
  if (!isLooping) picture_->material.color.a *= 1 - part;
  if (shape_ == Shape::Area) {
    constexpr float overGround = 0.05f;
    const Vec3 place = object->Position();
    picture.Position({place.x, overGround, place.z});
  }
  if (shape_ == Shape::Flash || shape_ == Shape::Glow)
    if (const Camera* camera = SolidCamera()) picture.Rotation(camera->object->Rotation());
}
