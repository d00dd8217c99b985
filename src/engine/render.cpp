/*
 * Builds simple shapes as lists of vertices, with triangles that refer to them by index, and keeps
 * what a renderer shows. Grid, Capsule, Round and Ring each make a mesh of their own; Add appends
 * one to another, which is how a model grows from several solids. Capsule and Ring close around
 * their axis by letting the last side share the vertices of the first, and so does Round.
 */
#include "engine/render.hpp"

#include <algorithm>
#include <cmath>

#include "engine/state.hpp"

Bounds Mesh::LocalBounds() const {
  if (vertices.empty()) return {};
  // Starts at a vertex without any extent, so that only places of the mesh count.
  Bounds bounds{vertices.front(), {}};
  for (Vec3 vertex : vertices) bounds.Include({vertex, {}});
  return bounds;
}

Mesh Mesh::Quad() { return Grid(2, 2); }

// Both numbers have to be at least 2, since the steps divide by one less. Vertices run row by row
// from the lower left.
Mesh Mesh::Grid(int columns, int rows) {
  Mesh mesh;
  for (int row = 0; row < rows; ++row)
    for (int column = 0; column < columns; ++column) {
      Vec2 place{static_cast<float>(column) / (columns - 1), static_cast<float>(row) / (rows - 1)};
      mesh.vertices.push_back({place.x - 0.5f, place.y - 0.5f, 0});
      mesh.uv.push_back(place);
      mesh.colors.push_back({});
      // The last row and column only close the squares before them. With 2 by 2, the one square is
      // 0, 2, 1 and 2, 3, 1.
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
    // The fifth step is taken twice, as the last ring of the lower half and the first of the upper
    // one, both at angle 0. The straight wall lies between them: radius 0.5 and height 2 put them
    // at 0.5 and 1.5. The height should be at least twice the radius, or the halves overlap.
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

Mesh Mesh::Round(Vec3 size, float roundness, float taper, float bend) {
  // Small things need few corners, smooth ones more.
  const float largest = std::max({size.x, size.y, size.z});
  // A size of 0.5 with roundness 0.75 gets 10 sides and 6 rings; with roundness 1 it gets 14 and
  // 8. The sides stay even, which keeps the left and right halves alike.
  const int smoother = roundness < 0.9f ? 0 : largest < 0.2f ? 2 : 4;
  const int sides = (largest < 0.06f  ? 6
                     : largest < 0.4f ? 8
                     : largest < 0.7f ? 10
                                      : 12) +
                    smoother,
            rings = sides / 2 + 1;
  constexpr float half = 180 * DegreesToRadians;
  // Gives -0.5 to 0.5. An exponent of 1 leaves the circle as it is, while one near 0 pushes values
  // outwards to the faces of a box. The sign is put back because the power is taken of the bare
  // amount.
  const auto curve = [roundness](float value) {
    return std::copysign(std::pow(std::abs(value), roundness), value) / 2;
  };
  Mesh mesh;
  for (int ring = 0; ring < rings; ++ring) {
    const float angle = (static_cast<float>(ring) / static_cast<float>(rings - 1) - 0.5f) * half;
    const float up = curve(std::sin(angle)), part = up + 0.5f;
    // The wider end keeps the full size and the other one shrinks: taper 0.5 goes from 1 below to
    // 0.5 above, taper 2 from 0.5 to 1.
    const float width = 2 * curve(std::cos(angle)) * Lerp(std::min(1 / taper, 1.0f), std::min(taper, 1.0f), part);
    for (int side = 0; side < sides; ++side) {
      const float around = (static_cast<float>(side) + 0.5f) / static_cast<float>(sides) * 2 * half;
      // The bend grows with the square of the height, so the foot stays in place and the middle
      // moves by a quarter of it.
      mesh.vertices.push_back({size.x * curve(std::cos(around)) * width, size.y * up,
                               size.z * curve(std::sin(around)) * width + bend * part * part});
      mesh.uv.push_back({static_cast<float>(side) / static_cast<float>(sides), part});
      if (ring == 0) continue;
      const int corner = ring * sides + side, next = ring * sides + (side + 1) % sides;
      // Both ends are points.
      if (ring > 1) mesh.triangles.insert(mesh.triangles.end(), {corner - sides, corner, next - sides});
      if (ring + 1 < rings) mesh.triangles.insert(mesh.triangles.end(), {corner, next, next - sides});
    }
  }
  return mesh;
}

// side has to be 1 or -1. A mirror across x turns the rotations around y and z about but keeps the
// one around x. The solid itself is alike on both sides, so its triangles need no reversal.
void Mesh::Add(const Solid& part, std::span<const Color> palette, float side) {
  const Vec3 place{side * part.place.x, part.place.y, part.place.z};
  Add(Round(part.size, part.roundness, part.taper, part.bend), place, palette[static_cast<std::size_t>(part.tone)],
      Quat::Euler({part.turn.x, side * part.turn.y, side * part.turn.z}));
}

void Mesh::Add(const Mesh& part, Vec3 place, Color color, Quat turn) {
  // Indices of the part count from its own first vertex: behind 4 vertices, its 0, 2, 1 become 4,
  // 6, 5.
  const int first = static_cast<int>(vertices.size());
  for (Vec3 vertex : part.vertices) vertices.push_back(place + turn * vertex);
  uv.insert(uv.end(), part.uv.begin(), part.uv.end());
  // Fills up to the new number of vertices. The part's own colours are not used, and earlier
  // vertices without one get this colour too.
  colors.resize(vertices.size(), color);
  for (int corner : part.triangles) triangles.push_back(first + corner);
}

Mesh Mesh::Ring(float inner, float outer, Color inside, Color outside) {
  constexpr int sides = 40;
  Mesh mesh;
  for (int side = 0; side < sides; ++side) {
    float around = static_cast<float>(side) / sides * 360 * DegreesToRadians;
    for (float away : {inner, outer}) mesh.vertices.push_back({away * std::cos(around), 0, away * std::sin(around)});
    mesh.colors.insert(mesh.colors.end(), {inside, outside});
    // Even vertices are inner, odd ones outer. The last side, 78 and 79, joins 0 and 1 again.
    int first = 2 * side, next = 2 * ((side + 1) % sides);
    for (int index : {first, first + 1, next, first + 1, next + 1, next}) mesh.triangles.push_back(index);
  }
  return mesh;
}

void MeshRenderer::ShowSolid(Mesh shape, Color color) {
  mesh = std::move(shape);
  material.color = color;
  // Without this the queue could stay at its default, Transparent, and the shape would not be
  // drawn as solid and lit.
  material.renderQueue = Material::Solid;
}

void MeshRenderer::CopyFrom(const Component& other) {
  // The cast is unchecked: other has to be a MeshRenderer. The mesh is copied whole, so later
  // changes to one leave the other alone.
  auto& renderer = static_cast<const MeshRenderer&>(other);
  mesh = renderer.mesh;
  material = renderer.material;
}

// Refers to the engine's own state, so assigning to it sets the fog and resetting it removes it.
std::optional<Fog>& Fog::Current() { return Engine::Current().state().fog; }
