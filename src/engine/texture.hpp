#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/handle.hpp"
#include "engine/math.hpp"

// A picture of 32-bit pixels. Row 0 is the lowest one.
class Texture : public EngineObject {
 public:
  explicit Texture(std::string name = "", int width = 0, int height = 0)
      : name(std::move(name)), width(width), height(height) {}

  std::string name;
  int width, height;
  std::vector<Color32> pixels;  // empty for a picture of which only the size is known

  std::unique_ptr<Texture> Copy() const;
};

// None for bytes that are no whole PNG or JPEG picture and for one of more than 4096 x 4096 pixels.
std::unique_ptr<Texture> DecodePicture(std::string_view bytes);
std::string EncodePng(const Texture& texture);  // empty for a picture without pixels
