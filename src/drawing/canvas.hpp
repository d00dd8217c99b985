#pragma once
#include <vector>

#include "engine/math.hpp"
#include "engine/texture.hpp"

// Paints into a picture with the processor alone, so that every machine gets the same one.
class Canvas {
 public:
  Canvas(int width, int height) : picture_("", width, height), depth_(picture_.pixels.size()) { Clear({}); }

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
  };

  void Clear(Color32 color);
  void ClearDepth();
  void Triangle(const Vertex& a, const Vertex& b, const Vertex& c, const Brush& brush);
  void Rectangle(Rect area, Color color, Rect clip);  // pixels from the lower left corner
  void Outline(Rect area, float width, Color color, Rect clip);
  // A letter's coverage, row 0 highest; the place is its upper left corner.
  void Stamp(int left, int top, int width, int height, const uint8_t* coverage, Color color, Rect clip);

  Rect Area() const { return {0, 0, static_cast<float>(picture_.width), static_cast<float>(picture_.height)}; }
  const Texture& Picture() const { return picture_; }

 private:
  struct Sized : Texture {
    Sized(std::string name, int width, int height) : Texture(std::move(name), width, height) {
      pixels.resize(std::size_t(width) * height);
    }
  };
  void Fill(const Vertex& a, const Vertex& b, const Vertex& c, const Brush& brush);

  Sized picture_;
  std::vector<float> depth_;
};
