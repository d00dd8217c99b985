#pragma once
#include <span>
#include <vector>

#include "engine/math.hpp"
#include "engine/texture.hpp"

// Paints into a picture with the processor alone, so that every machine gets the same one.
class Canvas {
 public:
  Canvas(int width, int height);

  struct Vertex {
    Vec4 place;  // in clip space
    Vec2 uv;
    Color color;
  };
  enum class Depth { None, Test, TestAndWrite };
  struct Brush {
    const Texture* texture = nullptr;
    Rect clip;  // pixels
    Depth depth = Depth::None;
    bool isLight = false;   // makes what is behind it brighter instead of covering it
    bool isClosed = false;  // a body, of which nobody sees the inside
  };

  void ClearDepth();
  void Triangles(std::span<const Vertex> vertices, std::span<const int> corners, const Brush& brush);
  void Rectangle(Rect area, Color color, Rect clip);  // pixels from the lower left corner
  void Outline(Rect area, float width, Color color, Rect clip);
  // With round corners, from one colour at its top to another one at its bottom.
  void Plate(Rect area, float round, Color top, Color bottom, Rect clip);
  void Shadow(Rect area, float round, float depth, Rect clip);           // around a plate
  void Copy(Rect area, const Texture& picture, float alpha, Rect clip);  // pixel by pixel, from the lower left corner
  // A letter's coverage, row 0 highest; the place is its upper left corner.
  void Stamp(int left, int top, int width, int height, const uint8_t* coverage, Color color, Rect clip);

  // For who has a way of his own to paint: a row of pixels, and how deep they lie.
  Color32* Row(int y) { return picture_.pixels.data() + std::size_t(y) * picture_.width; }
  float* DepthRow(int y) { return depth_.data() + std::size_t(y) * picture_.width; }

  Rect Area() const { return {0, 0, static_cast<float>(picture_.width), static_cast<float>(picture_.height)}; }
  const Texture& Picture() const { return picture_; }

 private:
  struct Corner {
    enum { R, G, B, A, U, V, Count };
    float x, y, z, w;  // pixels, depth and 1/w, which is 0 for one behind the viewer
    float values[Count];
  };
  Corner Project(const Vertex& vertex) const;
  void Cut(const Vertex& a, const Vertex& b, const Vertex& c, const Brush& brush);
  class Surface;
  void Fill(const Corner& a, const Corner& b, const Corner& c, const Brush& brush);
  void FillRow(int start, int count, const Surface& surface, Vec2 place, const Brush& brush);

  Texture picture_;
  std::vector<float> depth_;
  std::vector<Corner> corners_;
  bool isOneColor_ = false;  // the texture, as placeholders: that is as quick as none
};
