/*
 * Turns the meshes of a 3D world into coloured triangles for the Canvas. A SolidPainter is built
 * from an Eye and an Air and keeps a reference to the Air, which has to outlive it. Draw moves the
 * corners into clip space, drops meshes that are out of view, lights the solid ones, mixes in the
 * fog and hands the triangles on. Light and AddFog change the vertices_ that Draw has just filled,
 * so neither can run before that.
 */
#include "drawing/solid.hpp"

#include <algorithm>
#include <cmath>

#include "engine/camera.hpp"
#include "engine/light.hpp"

namespace {
constexpr Color Half{0.5f, 0.5f, 0.5f};

void Add(Color& sum, Color color, float factor) {
  sum.r += color.r * factor;
  sum.g += color.g * factor;
  sum.b += color.b * factor;
}

// What comes from everywhere is a little brighter and bluer from the sky, and warmer from the ground.
Color FromAround(Color ambient, float up) {
  // With up = 1 blue grows to 1.2 times and red only to 1.06; with up = -1 they fall to 0.8 and
  // 0.94, which leaves the warmer colour.
  return {ambient.r * (1 + 0.06f * up), ambient.g * (1 + 0.12f * up), ambient.b * (1 + 0.2f * up)};
}
}  // namespace

Eye Eye::Of(const Camera& camera) {
  return {camera.PixelRect(), camera.object->Position(), camera.object->Rotation(), camera.Projection()};
}

Air Air::Daylight(Color haze) {
  const float brightest = std::max({haze.r, haze.g, haze.b, 0.1f});
  const Color sun = Lerp(Color(), {haze.r / brightest, haze.g / brightest, haze.b / brightest}, 0.6f);
  return {{{{0.32f, 0.8f, -0.5f}, sun * Half}}, Half, {haze, Fog::Mode::Linear, 0, 22, 62}};
}

Air Air::Current(Color haze) {
  Air air = Daylight(haze);
  // One light in the scene is enough to replace both rays and ambient light of the day; otherwise
  // they would add up.
  if (!SceneLight::All().empty()) {
    air.rays.clear();
    air.ambient = {0, 0, 0};
  }
  for (const SceneLight* light : SceneLight::All()) {
    // A light shines along its Forward, while a Ray points back to where it comes from.
    Ray& ray = air.rays.emplace_back(Ray{light->object->Rotation() * -Forward, {0, 0, 0}});
    Add(ray.color, light->color, light->intensity);
    Add(air.ambient, light->ambient, light->ambientIntensity);
  }
  if (Fog::Current()) air.fog = *Fog::Current();
  return air;
}

Color Air::On(Vec3 normal) const {
  Color light = FromAround(ambient, normal.y);
  for (const Ray& ray : rays) Add(light, ray.color, std::max(Dot(normal, ray.towards), 0.0f));
  return {std::min(light.r, 1.0f), std::min(light.g, 1.0f), std::min(light.b, 1.0f)};
}

float Air::Thickness(float distance) const {
  float part = 0;
  switch (fog.mode) {
    case Fog::Mode::Linear: part = (distance - fog.startDistance) / (fog.endDistance - fog.startDistance); break;
    case Fog::Mode::Exponential: part = 1 - std::exp(-fog.density * distance); break;
    default: part = 1 - std::exp(-fog.density * distance * fog.density * distance);
  }
  return part > 0 ? std::min(part, 1.0f) : 0;  // also where it is no number
}

SolidPainter::SolidPainter(Canvas& canvas, const Eye& eye, const Air& air)
    : canvas_(canvas), air_(air), view_(eye.view), eye_(eye.place) {
  Mat4 projection = eye.projection;
  // Scales x or y to the view's share of the canvas and shifts it by a part of w, which the later
  // division by w turns into a fixed distance. A view of 400 pixels at 0 on a canvas of 800 gets
  // the scale 0.5 and the shift -0.5: -1 to 1 becomes -1 to 0.
  auto fit = [&](int row, float start, float size, float all) {  // into the camera's part of the picture
    for (int column = 0; column < 4; ++column)
      projection.m[row][column] =
          projection.m[row][column] * size / all + projection.m[3][column] * ((2 * start + size) / all - 1);
  };
  fit(0, view_.x, view_.width, canvas.Area().width);
  fit(1, view_.y, view_.height, canvas.Area().height);
  toClip_ = projection * Mat4::Place(eye.place, eye.turn, {1, 1, -1}).Inverse();
  // With these, depth after the division by w is depthScale_ + depthStart_ / w, where w is the
  // distance ahead.
  depthScale_ = -projection.m[2][2];
  depthStart_ = projection.m[2][3];
}

void SolidPainter::Draw(const Mesh& mesh, const Material& material, const Mat4& toWorld) {
  const Mat4 toClip = toClip_ * toWorld;
  auto& m = toClip.m;
  const Vec2 scale = material.textureScale, moved = material.textureOffset;
  vertices_.clear();
  for (std::size_t i = 0; i < mesh.vertices.size(); ++i) {
    const Vec3 at = mesh.vertices[i];
    const Vec2 uv = i < mesh.uv.size() ? mesh.uv[i] : Vec2();
    auto part = [&](int row) { return m[row][0] * at.x + m[row][1] * at.y + m[row][2] * at.z + m[row][3]; };
    vertices_.push_back({{part(0), part(1), part(2), part(3)},
                         {uv.x * scale.x + moved.x, uv.y * scale.y + moved.y},
                         i < mesh.colors.size() ? mesh.colors[i] * material.color : material.color});
  }
  if (!IsSeen()) return;
  const bool isSolid = material.renderQueue < Material::Transparent, isLight = material.renderQueue >= Material::Light;
  if (isSolid) Light(mesh, toWorld);
  if (isLight) {  // the ground and what it is on don't cut it
    constexpr float nearer = 1;
    const float least = -depthStart_ / (1 + depthScale_);  // where the view begins
    // Only z changes, to the depth of a place one unit nearer, so nothing moves in the picture.
    // Close to the eye it goes just half the way to the start of the view: with that at 0.5, w =
    // 10 gets the depth of 9 and w = 1.5 that of 1.
    for (auto& [place, uv, color] : vertices_)
      if (place.w > least)
        place.z = place.w * (depthScale_ + depthStart_ / (place.w - std::min(nearer, (place.w - least) / 2)));
  }
  AddFog(isLight);
  const Texture* texture = material.mainTexture;
  if (texture && texture->pixels.empty()) texture = nullptr;
  const Canvas::Depth depth = isSolid                                  ? Canvas::Depth::TestAndWrite
                              : material.renderQueue > Material::Light ? Canvas::Depth::None
                                                                       : Canvas::Depth::Test;
  canvas_.Triangles(vertices_, mesh.triangles, {texture, view_, depth, isLight, isSolid});
}

// Not if all corners are beyond the same edge of the picture, or behind the viewer.
bool SolidPainter::IsSeen() const {
  // One bit for each of four edges and one for behind. A bit survives only if every corner sets
  // it; a mesh without corners keeps all five and isn't drawn.
  unsigned beyond = 31;
  for (auto& [place, uv, color] : vertices_)
    beyond &= (place.x < -place.w) | (place.x > place.w) << 1 | (place.y < -place.w) << 2 | (place.y > place.w) << 3 |
              (place.w <= 0) << 4;
  return !beyond;
}

// Corners that triangles share are round. Light from behind shines along the edges.
void SolidPainter::Light(const Mesh& mesh, const Mat4& toWorld) {
  normals_.assign(mesh.vertices.size(), {});
  for (std::size_t i = 0; i + 2 < mesh.triangles.size(); i += 3) {
    const int* corners = &mesh.triangles[i];
    Vec3 a = mesh.vertices[corners[0]];
    // Left at its length, twice the triangle's area, so that large triangles count for more in the
    // corners they share.
    Vec3 normal = Cross(mesh.vertices[corners[1]] - a, mesh.vertices[corners[2]] - a);
    for (int corner = 0; corner < 3; ++corner) normals_[corners[corner]] += normal;
  }
  for (Vec3& normal : normals_)
    if (const float length = Magnitude(normal); length > 0) normal = normal / length;
  auto& m = toWorld.m;
  // Takes a direction of the world into the space of the mesh by the transposed matrix, which for
  // turns and even scales is the inverse but for a factor that Normalize removes. This saves
  // turning every normal.
  const auto seenFrom = [&m](Vec3 to) {  // the mesh
    auto along = [&](int axis) { return m[0][axis] * to.x + m[1][axis] * to.y + m[2][axis] * to.z; };
    return Normalize(Vec3{along(0), along(1), along(2)});
  };
  const Vec3 up = seenFrom(Up);
  lights_.clear();
  for (const Vec3 normal : normals_) lights_.push_back(FromAround(air_.ambient, Dot(normal, up)));
  rims_.assign(normals_.size(), {0, 0, 0});
  const Vec3 toEye = mesh.vertices.empty() ? Up : seenFrom(eye_ - toWorld.Point(mesh.vertices[0]));
  for (const Air::Ray& ray : air_.rays) {
    const Vec3 towards = seenFrom(ray.towards);
    const float behind = -Dot(toEye, towards);
    for (std::size_t i = 0; i < normals_.size(); ++i) {
      const float light = Dot(normals_[i], towards);
      if (light <= 0) continue;
      Add(lights_[i], ray.color, light);
      if (behind <= 0) continue;
      const float edge = 1 - std::abs(Dot(normals_[i], toEye));
      // Strongest where the surface turns away from the eye: light 0.5, behind 1 and edge 0.5 give
      // 3 * 0.5 * 1 * 0.25 = 0.375.
      Add(rims_[i], ray.color, 3 * light * behind * edge * edge);
    }
  }
  for (std::size_t i = 0; i < lights_.size(); ++i) {
    Color& color = vertices_[i].color;
    const Color light = lights_[i], rim = rims_[i];
    color.r = color.r * std::min(light.r, 1.0f) + rim.r;
    color.g = color.g * std::min(light.g, 1.0f) + rim.g;
    color.b = color.b * std::min(light.b, 1.0f) + rim.b;
  }
}

void SolidPainter::AddFog(bool isLight) {
  for (auto& [place, uv, color] : vertices_) {
    const float alpha = color.a, part = air_.Thickness(place.w);
    if (isLight) {
      color.a *= 1 - part;
      continue;
    }
    color = Lerp(color, air_.fog.color, part);
    // The fog's alpha must not change how transparent the mesh is.
    color.a = alpha;
  }
}
