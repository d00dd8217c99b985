#include "engine/render.hpp"

#include <algorithm>
#include <cmath>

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

Mesh Mesh::Capsule(float radius, float height) {
  constexpr int sides = 16, rings = 6;  // rings of each half
  constexpr float turn = 360 * DegreesToRadians;
  Mesh mesh;
  for (int ring = 0; ring < 2 * rings; ++ring) {
    bool isUpper = ring >= rings;
    float angle = (static_cast<float>(ring - isUpper) / (2 * (rings - 1)) - 0.5f) * turn / 2;
    float away = radius * std::cos(angle), up = radius * (1 + std::sin(angle)) + (isUpper ? height - 2 * radius : 0);
    for (int side = 0; side < sides; ++side) {
      float around = static_cast<float>(side) / sides * turn;
      mesh.vertices.push_back({away * std::cos(around), up, away * std::sin(around)});
      if (ring == 0) continue;
      int corner = ring * sides + side, next = ring * sides + (side + 1) % sides;
      for (int index : {corner - sides, corner, next - sides, corner, next, next - sides})
        mesh.triangles.push_back(index);
    }
  }
  return mesh;
}

Mesh Mesh::Ring(float inner, float outer, Color inside, Color outside) {
  constexpr int sides = 40;
  Mesh mesh;
  for (int side = 0; side < sides; ++side) {
    float around = static_cast<float>(side) / sides * 360 * DegreesToRadians;
    for (float away : {inner, outer}) mesh.vertices.push_back({away * std::cos(around), 0, away * std::sin(around)});
    mesh.colors.insert(mesh.colors.end(), {inside, outside});
    int first = 2 * side, next = 2 * ((side + 1) % sides);
    for (int index : {first, first + 1, next, first + 1, next + 1, next}) mesh.triangles.push_back(index);
  }
  return mesh;
}

Mesh Mesh::Ground(int cells, float cellSize) {
  Mesh mesh;
  for (int cell = 0; cell < cells * cells; ++cell) {
    int x = cell % cells, z = cell / cells, first = static_cast<int>(mesh.vertices.size());
    for (int corner = 0; corner < 4; ++corner) {
      auto place = [&](int index) { return (static_cast<float>(index) - static_cast<float>(cells) / 2) * cellSize; };
      mesh.vertices.push_back({place(x + corner % 2), 0, place(z + corner / 2)});
      mesh.colors.push_back((x + z) % 2 ? Color{0.2f, 0.32f, 0.26f} : Color{0.26f, 0.42f, 0.32f});
    }
    for (int index : {0, 2, 1, 2, 3, 1}) mesh.triangles.push_back(first + index);
  }
  return mesh;
}

void MeshRenderer::ShowSolid(Mesh shape, Color color) {
  mesh = std::move(shape);
  material.color = color;
  material.renderQueue = Material::Solid;
}

void MeshRenderer::CopyFrom(const Component& other) {
  auto& renderer = static_cast<const MeshRenderer&>(other);
  mesh = renderer.mesh;
  material = renderer.material;
}

std::optional<Fog>& Fog::Current() { return Engine::Current().state().fog; }
