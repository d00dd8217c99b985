#include "drawing/solid.hpp"

#include <algorithm>
#include <cmath>

#include "engine/camera.hpp"
#include "engine/render.hpp"

namespace {
constexpr Vec3 Sun{0.32f, 0.8f, -0.5f};
constexpr float Shadow = 0.5f;  // what is left of a colour that the sun doesn't reach

Color Scaled(Color color, float factor) { return {color.r * factor, color.g * factor, color.b * factor, color.a}; }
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
  const bool isSolid = material.renderQueue < Material::Transparent;
  if (isSolid) Light(renderer, toWorld);
  if (Fog::Current()) AddFog();
  const Texture* texture = material.mainTexture;
  if (texture && texture->pixels.empty()) texture = nullptr;
  canvas_.Triangles(vertices_, mesh.triangles,
                    {texture, view_, isSolid ? Canvas::Depth::TestAndWrite : Canvas::Depth::Test});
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
  auto& m = toWorld.m;
  auto along = [&](int axis) { return m[0][axis] * Sun.x + m[1][axis] * Sun.y + m[2][axis] * Sun.z; };
  const Vec3 sun = Normalize(Vec3{along(0), along(1), along(2)});
  for (std::size_t i = 0; i < normals_.size(); ++i) {
    float length = Magnitude(normals_[i]), light = length > 0 ? std::max(Dot(normals_[i], sun) / length, 0.0f) : 1;
    vertices_[i].color = Scaled(vertices_[i].color, Lerp(Shadow, 1, light));
  }
}

void SolidPainter::AddFog() {
  const Fog& fog = *Fog::Current();
  auto thickness = [&fog](float distance) {
    switch (fog.mode) {
      case Fog::Mode::Linear: return (distance - fog.startDistance) / (fog.endDistance - fog.startDistance);
      case Fog::Mode::Exponential: return 1 - std::exp(-fog.density * distance);
      default: return 1 - std::exp(-fog.density * distance * fog.density * distance);
    }
  };
  for (auto& [place, uv, color] : vertices_) {
    float alpha = color.a;
    color = Lerp(color, fog.color, std::clamp(thickness(place.w), 0.0f, 1.0f));
    color.a = alpha;
  }
}
