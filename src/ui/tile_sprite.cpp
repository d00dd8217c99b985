/*
 * Shapes one quad with the whole picture and copies it into a grid of columns and rows that
 * together fill the unit square.
 */
#include "ui/tile_sprite.hpp"

#include <algorithm>

void TileSprite::Shape(Mesh& mesh, const Picture& picture) const {
  const int columns = std::max(xDivide, 1), rows = std::max(yDivide, 1);
  Mesh tile = Mesh::Quad();
  Sprite::Shape(tile, picture);
  // Only the name survives, so that a repeated call doesn't add its tiles to the old ones.
  mesh = {.name = mesh.name};
  for (int i = 0; i < columns * rows; ++i) {
    const int first = static_cast<int>(mesh.vertices.size());
    for (int corner : tile.triangles) mesh.triangles.push_back(first + corner);
    // With 2 columns, a corner at x 0.5 in tile 0 moves to (0.5 + 0.5 + 0) / 2 - 0.5 = 0, where a
    // corner at -0.5 in tile 1 lands too.
    for (const Vec3& corner : tile.vertices)
      mesh.vertices.push_back({(corner.x + 0.5f + static_cast<float>(i % columns)) / static_cast<float>(columns) - 0.5f,
                               (corner.y + 0.5f + static_cast<float>(i / columns)) / static_cast<float>(rows) - 0.5f,
                               0});
    mesh.uv.insert(mesh.uv.end(), tile.uv.begin(), tile.uv.end());
  }
  mesh.uv2 = mesh.uv;
  mesh.colors.assign(mesh.vertices.size(), color);
}
