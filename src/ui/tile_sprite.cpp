#include "ui/tile_sprite.hpp"

#include <algorithm>

void TileSprite::Shape(Mesh& mesh, const Picture& picture) const {
  Mesh tile = mesh;
  Sprite::Shape(tile, picture);
  int columns = std::max(xDivide, 1), rows = std::max(yDivide, 1);
  float width = 1.0f / static_cast<float>(columns), height = 1.0f / static_cast<float>(rows);
  mesh.vertices.clear();
  mesh.uv.clear();
  mesh.triangles.clear();
  for (int row = 0; row < rows; ++row)
    for (int column = 0; column < columns; ++column) {
      float x = static_cast<float>(column) * width - 0.5f, y = static_cast<float>(row) * height - 0.5f;
      int first = static_cast<int>(mesh.vertices.size());
      mesh.vertices.insert(mesh.vertices.end(),
                           {{x, y, 0}, {x + width, y, 0}, {x, y + height, 0}, {x + width, y + height, 0}});
      mesh.uv.insert(mesh.uv.end(), tile.uv.begin(), tile.uv.end());
      for (int corner : {0, 2, 1, 2, 3, 1}) mesh.triangles.push_back(first + corner);
    }
  mesh.uv2 = mesh.uv;
  mesh.colors.assign(mesh.vertices.size(), color);
}
