#pragma once
#include <vector>

#include "drawing/canvas.hpp"

class Camera;
class MeshRenderer;

// Draws meshes of the 3D world as a camera sees them: solid ones lit, all of them faded into the fog.
// Transparent ones don't hide each other: draw them last, the farthest first.
class SolidPainter {
 public:
  SolidPainter(Canvas& canvas, const Camera& camera);
  void Draw(const MeshRenderer& renderer, const Mat4& toWorld);

 private:
  void Light(const MeshRenderer& renderer, const Mat4& toWorld);
  void AddFog(bool isLight);

  Canvas& canvas_;
  Rect view_;    // pixels
  Mat4 toClip_;  // of the whole picture
  float depthScale_, depthStart_;
  struct Ray {
    Vec3 towards;  // the light
    Color color;
  };
  std::vector<Ray> rays_;
  Color ambient_{0, 0, 0};
  std::vector<Canvas::Vertex> vertices_;
  std::vector<Vec3> normals_;
  std::vector<Color> lights_;  // that reach the corners
};
