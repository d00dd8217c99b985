/*
 * Turns a rectangle of the texture, kept in pixels, into the UVs of a mesh with four corners, and
 * spreads the sprite's colour over them. SetUV takes effect at once, whereas a colour written to
 * the field waits for OnLateFrame. The object's scale follows the rectangle only through
 * UpdateMesh with resize.
 */
#include "ui/sprite.hpp"

void Sprite::SetUV(float left, float top, float right, float bottom) {
  texLeft = left;
  texTop = top;
  texRight = right;
  texBottom = bottom;
  ResetUV();
}

void Sprite::SetUV(const Typedefine::UV& uv) {
  SetUV(static_cast<float>(uv.left), static_cast<float>(uv.top), static_cast<float>(uv.right),
        static_cast<float>(uv.bottom));
}

void Sprite::ShowTexture(Texture& texture) {
  renderer->material.mainTexture = &texture;
  SetUV(0, 0, static_cast<float>(texture.width), static_cast<float>(texture.height));
}

void Sprite::ResetUV() {
  const Texture* texture = renderer->material.mainTexture;
  if (!texture) return Shape(renderer->mesh, {0, 0, 1, 1, 1, 1});
  auto width = static_cast<float>(texture->width), height = static_cast<float>(texture->height);
  // Four zeros mean that no rectangle has been chosen.
  bool isWhole = !texLeft && !texTop && !texRight && !texBottom;
  Shape(renderer->mesh, isWhole ? Picture{0, 0, width, height, width, height}
                                : Picture{texLeft, texTop, texRight, texBottom, width, height});
}

void Sprite::Shape(Mesh& mesh, const Picture& picture) const {
  auto& [left, top, right, bottom, width, height] = picture;
  // Bottom left, bottom right, top left, top right: the vertices and the corners given to
  // ChangeColor go by the same order.
  mesh.uv = {picture.ToUv(left, bottom), picture.ToUv(right, bottom), picture.ToUv(left, top),
             picture.ToUv(right, top)};
}

void Sprite::UpdateMesh(bool resize) {
  if (resize) {
    object->localScale.x = pixelRatio * (texRight - texLeft);
    object->localScale.y = pixelRatio * (texBottom - texTop);
  }
  ResetUV();
}

void Sprite::ChangeColor(std::vector<Color> corners) {
  // With the first corner as its colour, OnLateFrame finds no difference and leaves the others
  // alone until color changes. An empty list throws here.
  color = corners.at(0);
  renderer->mesh.colors = std::move(corners);
}

void Sprite::OnLateFrame() {
  Mesh& mesh = renderer->mesh;
  if (mesh.colors[0] != color) mesh.colors.assign(mesh.vertices.size(), color);
}

void Sprite::CopyFrom(const Component& other) {
  // The other one must be a Sprite, as the cast does not check it. Of several corner colours, only
  // the one in color is taken over.
  auto& from = static_cast<const Sprite&>(other);
  color = from.color;
  pixelRatio = from.pixelRatio;
  SetUV(from.texLeft, from.texTop, from.texRight, from.texBottom);
}
