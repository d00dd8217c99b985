/*
 * Turns PNG and JPEG bytes into textures and textures into PNG bytes. DecodePicture chooses the
 * decoder by the first two bytes; both decoders check the size before they make room for pixels,
 * turn the rows over so that row 0 is the lowest, and give null on failure. EncodePng turns the
 * rows back with the same negative stride.
 */
#include "engine/texture.hpp"

#include <csetjmp>
#include <cstdio>
// It needs what stands above.
#include <jpeglib.h>
#include <png.h>

namespace {
// 16,777,216 pixels, which take 64 MiB at four bytes each.
constexpr uint64_t MaxPixels = 4096 * 4096;

png_image NewImage() {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  return image;
}

// Negative: files begin with the highest row.
int RowStride(const png_image& image) { return -static_cast<int>(PNG_IMAGE_ROW_STRIDE(image)); }

std::unique_ptr<Texture> DecodePng(std::string_view bytes) {
  png_image image = NewImage();
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return nullptr;
  // Multiplied in 64 bits, as two 32-bit sides could overflow.
  if (uint64_t{image.width} * image.height > MaxPixels) {
    // After a successful begin the library holds memory for the image. png_image_finish_read frees
    // it by itself, but this way out doesn't reach it.
    png_image_free(&image);
    return nullptr;
  }
  image.format = PNG_FORMAT_RGBA;
  auto texture = std::make_unique<Texture>("", image.width, image.height);
  texture->pixels.resize(std::size_t{image.width} * image.height);
  bool isRead = png_image_finish_read(&image, nullptr, texture->pixels.data(), RowStride(image), nullptr);
  return isRead ? std::move(texture) : nullptr;
}

// Derived from the library's error manager, so that error_exit can cast info->err back and find
// the place to jump to.
struct JpegFailure : jpeg_error_mgr {
  std::jmp_buf back;
};

// The library leaves by a jump when something is wrong, so nothing that has to be destroyed is made after setjmp.
std::unique_ptr<Texture> DecodeJpeg(std::string_view bytes) {
  auto texture = std::make_unique<Texture>();
  JpegFailure failure;
  jpeg_decompress_struct image{};
  image.err = jpeg_std_error(&failure);
  failure.error_exit = [](j_common_ptr info) { std::longjmp(static_cast<JpegFailure*>(info->err)->back, 1); };
  failure.output_message = [](j_common_ptr) {};
  // Gives 0 at first and 1 after a jump from error_exit. The image was zeroed, so destroying it
  // works even if creating it failed.
  if (setjmp(failure.back)) {
    jpeg_destroy_decompress(&image);
    return nullptr;
  }
  jpeg_create_decompress(&image);
  jpeg_mem_src(&image, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
  jpeg_read_header(&image, TRUE);
  if (uint64_t{image.image_width} * image.image_height > MaxPixels)
    failure.error_exit(reinterpret_cast<j_common_ptr>(&image));
  image.out_color_space = JCS_EXT_RGBA;
  jpeg_start_decompress(&image);
  texture->width = static_cast<int>(image.output_width);
  texture->height = static_cast<int>(image.output_height);
  texture->pixels.resize(std::size_t{image.output_width} * image.output_height);
  while (image.output_scanline < image.output_height) {
    // Scanlines come from the top: in a picture 3 high, scanline 0 goes to row 2 and scanline 2 to
    // row 0.
    const std::size_t row = image.output_height - 1 - image.output_scanline;
    auto* pixels = reinterpret_cast<JSAMPROW>(texture->pixels.data() + row * image.output_width);
    jpeg_read_scanlines(&image, &pixels, 1);
  }
  jpeg_finish_decompress(&image);
  jpeg_destroy_decompress(&image);
  return failure.num_warnings == 0 ? std::move(texture) : nullptr;  // else a part is missing
}
}  // namespace

std::unique_ptr<Texture> Texture::Copy() const {
  auto copy = std::make_unique<Texture>(name, width, height);
  copy->pixels = pixels;
  return copy;
}

std::unique_ptr<Texture> DecodePicture(std::string_view bytes) {
  // FF D8 begins every JPEG. Anything else goes to the PNG reader, which refuses what it doesn't
  // know.
  return bytes.starts_with("\xFF\xD8") ? DecodeJpeg(bytes) : DecodePng(bytes);
}

std::string EncodePng(const Texture& texture) {
  if (texture.pixels.size() != std::size_t(texture.width) * texture.height) return "";
  png_image image = NewImage();
  image.width = texture.width;
  image.height = texture.height;
  image.format = PNG_FORMAT_RGBA;
  // An upper bound at first; writing replaces it with the true length, to which the string is then
  // cut.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string bytes(size, '\0');
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, texture.pixels.data(), RowStride(image), nullptr))
    return "";
  bytes.resize(size);
  return bytes;
}
