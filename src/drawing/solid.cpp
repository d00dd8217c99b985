#include "drawing/solid.hpp"

#include <algorithm>
#include <cmath>

#include "drawing/scenery.hpp"
#include "engine/camera.hpp"
#include "engine/light.hpp"
#include "engine/render.hpp"

namespace {
// Daylight.
constexpr Vec3 Sun{0.32f, 0.8f, -0.5f};
constexpr Color Half{0.5f, 0.5f, 0.5f};

void Add(Color& sum, Color color, float factor) {
  sum.r += color.r * factor, sum.g += color.g * factor, sum.b += color.b * factor;
}
}  // namespace

SolidPainter::SolidPainter(Canvas& canvas, const Camera& camera) : canvas_(canvas), view_(camera.PixelRect()) {
  Mat4 projection = camera.Projection();
  auto fit = [&](int row, float start, float size, float all) {  // into the camera's part of the picture
    for (int column = 0; column < 4; ++column)
      projection.m[row][column] =
          projection.m[row][column] * size / all + projection.m[3][column] * ((2 * start + size) / all - 1);
  };
  fit(0, view_.x, view_.width, canvas.Area().width);
  fit(1, view_.y, view_.height, canvas.Area().height);
  toClip_ = projection * camera.WorldToCamera();
  depthScale_ = -projection.m[2][2], depthStart_ = projection.m[2][3];

  for (const SceneLight* light : SceneLight::All()) {
    Ray& ray = rays_.emplace_back(Ray{light->object->Rotation() * -Forward, {0, 0, 0}});
    Add(ray.color, light->color, light->intensity);
    Add(ambient_, light->ambient, light->ambientIntensity);
  }
  if (rays_.empty()) rays_.push_back({Sun, Half}), ambient_ = Half;
}

void SolidPainter::Draw(const MeshRenderer& renderer, const Mat4& toWorld) {
  const Mesh& mesh = renderer.mesh;
  const Material& material = renderer.material;
  const Mat4 toClip = toClip_ * toWorld;
  auto& m = toClip.m;
  vertices_.clear();
  for (std::size_t i = 0; i < mesh.vertices.size(); ++i) {
    const Vec3 at = mesh.vertices[i];
    auto part = [&](int row) { return m[row][0] * at.x + m[row][1] * at.y + m[row][2] * at.z + m[row][3]; };
    vertices_.push_back({{part(0), part(1), part(2), part(3)},
                         i < mesh.uv.size() ? mesh.uv[i] : Vec2(),
                         i < mesh.colors.size() ? mesh.colors[i] * material.color : material.color});
  }
  const bool isSolid = material.renderQueue < Material::Transparent, isLight = material.renderQueue >= Material::Light;
  if (isSolid) Light(renderer, toWorld);
  if (isLight) {  // the ground and what it is on don't cut it
    constexpr float nearer = 1.5f;
    for (auto& [place, uv, color] : vertices_)
      if (place.w > 2 * nearer) place.z = place.w * (depthScale_ + depthStart_ / (place.w - nearer));
  }
  AddFog(isLight);
  const Texture* texture = material.mainTexture;
  if (texture && texture->pixels.empty()) texture = nullptr;
  const Canvas::Depth depth = isSolid                                  ? Canvas::Depth::TestAndWrite
                              : material.renderQueue > Material::Light ? Canvas::Depth::None
                                                                       : Canvas::Depth::Test;
  canvas_.Triangles(vertices_, mesh.triangles, {texture, view_, depth, isLight});
}

// Corners that triangles share are round.
void SolidPainter::Light(const MeshRenderer& renderer, const Mat4& toWorld) {
  const Mesh& mesh = renderer.mesh;
  normals_.assign(mesh.vertices.size(), {});
  for (std::size_t i = 0; i + 2 < mesh.triangles.size(); i += 3) {
    const int* corners = &mesh.triangles[i];
    Vec3 a = mesh.vertices[corners[0]];
    Vec3 normal = Cross(mesh.vertices[corners[1]] - a, mesh.vertices[corners[2]] - a);
    for (int corner = 0; corner < 3; ++corner) normals_[corners[corner]] += normal;
  }
  for (Vec3& normal : normals_)
    if (const float length = Magnitude(normal); length > 0) normal = normal / length;
  lights_.assign(normals_.size(), ambient_);
  auto& m = toWorld.m;
  for (const Ray& ray : rays_) {
    const Vec3 to = ray.towards;
    auto along = [&](int axis) { return m[0][axis] * to.x + m[1][axis] * to.y + m[2][axis] * to.z; };
    const Vec3 towards = Normalize(Vec3{along(0), along(1), along(2)});
    for (std::size_t i = 0; i < normals_.size(); ++i)
      if (const float light = Dot(normals_[i], towards); light > 0) Add(lights_[i], ray.color, light);
  }
  for (std::size_t i = 0; i < lights_.size(); ++i) {
    Color& color = vertices_[i].color;
    const Color light = lights_[i];
    color.r *= std::min(light.r, 1.0f), color.g *= std::min(light.g, 1.0f), color.b *= std::min(light.b, 1.0f);
  }
}

void SolidPainter::AddFog(bool isLight) {
  const Fog fog = Fog::Current().value_or(Fog{Scenery::ColorsAround().haze, Fog::Mode::Linear, 0, 22, 62});
  auto thickness = [&fog](float distance) {
    switch (fog.mode) {
      case Fog::Mode::Linear: return (distance - fog.startDistance) / (fog.endDistance - fog.startDistance);
      case Fog::Mode::Exponential: return 1 - std::exp(-fog.density * distance);
      default: return 1 - std::exp(-fog.density * distance * fog.density * distance);
    }
  };
  for (auto& [place, uv, color] : vertices_) {
    const float alpha = color.a, part = std::clamp(thickness(place.w), 0.0f, 1.0f);
    if (isLight) {
      color.a *= 1 - part;
      continue;
    }
    color = Lerp(color, fog.color, part);
    color.a = alpha;
  }
}
