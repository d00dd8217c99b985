#include "engine/particle_system.hpp"

#include <array>
#include <cmath>

#include "engine/camera.hpp"
#include "engine/clock.hpp"
#include "engine/render.hpp"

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
}

void ParticleSystem::OnFrame() {
  if (!picture_) return;
  age_ += Clock::Delta() * speed;
  if (isLooping && seconds > 0) age_ = std::fmod(age_, seconds);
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
