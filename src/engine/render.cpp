#include "engine/render.hpp"

#include <algorithm>

#include "engine/state.hpp"

Bounds Mesh::LocalBounds() const {
  if (vertices.empty()) return {};
  Bounds bounds{vertices.front(), {}};
  for (Vec3 vertex : vertices) bounds.Include({vertex, {}});
  return bounds;
}

Mesh Mesh::Quad() { return Grid(2, 2); }

Mesh Mesh::Grid(int columns, int rows) {
  Mesh mesh;
  for (int row = 0; row < rows; ++row)
    for (int column = 0; column < columns; ++column) {
      Vec2 place{static_cast<float>(column) / (columns - 1), static_cast<float>(row) / (rows - 1)};
      mesh.vertices.push_back({place.x - 0.5f, place.y - 0.5f, 0});
      mesh.uv.push_back(place);
      mesh.colors.push_back({});
      if (row + 1 == rows || column + 1 == columns) continue;
      int corner = row * columns + column;
      for (int offset : {0, columns, 1, columns, columns + 1, 1}) mesh.triangles.push_back(corner + offset);
    }
  return mesh;
}

void MeshRenderer::CopyFrom(const Component& other) {
  auto& renderer = static_cast<const MeshRenderer&>(other);
  mesh = renderer.mesh;
  material = renderer.material;
}

std::optional<Fog>& Fog::Current() { return Engine::Current().state().fog; }
