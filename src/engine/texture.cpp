#include "engine/texture.hpp"

#include <png.h>

namespace {
constexpr uint64_t MaxPixels = 4096 * 4096;

png_image NewImage() {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  return image;
}

// Negative: files begin with the highest row.
int RowStride(const png_image& image) { return -static_cast<int>(PNG_IMAGE_ROW_STRIDE(image)); }
}  // namespace

std::unique_ptr<Texture> Texture::Copy() const {
  auto copy = std::make_unique<Texture>(name, width, height);
  copy->pixels = pixels;
  return copy;
}

std::unique_ptr<Texture> DecodePng(std::string_view bytes) {
  png_image image = NewImage();
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return nullptr;
  if (uint64_t{image.width} * image.height > MaxPixels) {
    png_image_free(&image);
    return nullptr;
  }
  image.format = PNG_FORMAT_RGBA;
  auto texture = std::make_unique<Texture>("", image.width, image.height);
  texture->pixels.resize(std::size_t{image.width} * image.height);
  bool isRead = png_image_finish_read(&image, nullptr, texture->pixels.data(), RowStride(image), nullptr);
  return isRead ? std::move(texture) : nullptr;
}

std::string EncodePng(const Texture& texture) {
  if (texture.pixels.size() != std::size_t(texture.width) * texture.height) return "";
  png_image image = NewImage();
  image.width = texture.width;
  image.height = texture.height;
  image.format = PNG_FORMAT_RGBA;
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string bytes(size, '\0');
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, texture.pixels.data(), RowStride(image), nullptr))
    return "";
  bytes.resize(size);
  return bytes;
}
