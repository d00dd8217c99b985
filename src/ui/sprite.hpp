#pragma once
#include <vector>

#include "definitions/uv.hpp"
#include "engine/declared.hpp"
#include "engine/math.hpp"
#include "engine/render.hpp"
#include "ui/collision_2d.hpp"

// A picture of the 2D UI: a rectangle of its material's texture, tinted.
class Sprite : public Collision2D {
 public:
  Sprite() { renderer->mesh = Mesh::Quad(); }

  Child<MeshRenderer> renderer{this, ""};
  Color color;
  float texLeft = 0, texTop = 0, texRight = 0, texBottom = 0;  // pixels from the upper left corner; all 0: everything
  float pixelRatio = 2;                                        // units of the screen per pixel

  void SetUV(float left, float top, float right, float bottom);
  void SetUV(const Typedefine::UV& uv);
  void ShowTexture(Texture& texture);  // the whole of it
  void ResetUV();                      // after a change of the texture, the rectangle or what a kind of sprite adds
  void UpdateMesh(bool resize);        // as ResetUV; the object may also take the size of the rectangle

  void ChangeColor(Color newColor) { color = newColor; }
  void ChangeColor(std::vector<Color> corners);  // left bottom, right bottom, left top, right top
  Color GetColor() const { return color; }
  void SetColor(Color newColor) { color = newColor; }

  void OnWake() override { ResetUV(); }
  void OnLateFrame() override;
  void CopyFrom(const Component& other) override;

 protected:
  // What it shows of a texture.
  struct Picture {
    float left, top, right, bottom;
    float textureWidth, textureHeight;
    Vec2 ToUv(float x, float y) const { return {x / textureWidth, 1 - y / textureHeight}; }
  };
  virtual void Shape(Mesh& mesh, const Picture& picture) const;
};
