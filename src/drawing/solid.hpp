#pragma once
#include <vector>

#include "drawing/canvas.hpp"
#include "engine/render.hpp"

class Camera;

// From where a world is seen.
struct Eye {
  Rect view;  // pixels
  Vec3 place;
  Quat turn;
  Mat4 projection;

  static Eye Of(const Camera& camera);
  float Focus() const { return projection.m[1][1] * view.height / 2; }  // pixels for what is as large as it is far
};

// The light that things stand in, and the fog.
struct Air {
  struct Ray {
    Vec3 towards;  // the light
    Color color;
  };
  std::vector<Ray> rays;
  Color ambient{0, 0, 0};
  Fog fog;

  static Air Daylight(Color haze);
  static Air Current(Color haze);  // of the running world; what it doesn't say is that of a day
  Color On(Vec3 normal) const;
  float Thickness(float distance) const;  // of the fog: 1 hides everything
};

// Draws meshes of a 3D world: solid ones lit, all of them faded into the fog.
// Transparent ones don't hide each other: draw them last, the farthest first.
class SolidPainter {
 public:
  SolidPainter(Canvas& canvas, const Eye& eye, const Air& air);
  void Draw(const Mesh& mesh, const Material& material, const Mat4& toWorld);

 private:
  bool IsSeen() const;
  void Light(const Mesh& mesh, const Mat4& toWorld);
  void AddFog(bool isLight);

  Canvas& canvas_;
  const Air& air_;
  Rect view_;  // pixels
  Vec3 eye_;
  Mat4 toClip_;  // of the whole picture
  float depthScale_, depthStart_;
  std::vector<Canvas::Vertex> vertices_;
  std::vector<Vec3> normals_;
  std::vector<Color> lights_, rims_;  // that reach the corners
};
