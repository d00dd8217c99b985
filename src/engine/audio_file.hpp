#pragma once
#include <cstdint>
#include <ostream>
#include <string_view>

#include "engine/audio.hpp"

// WAV files with one or two channels of 16 bits.
namespace AudioFile {
Ref<const Recording> Read(std::string_view bytes);  // none when they are another kind of file

void WriteHeader(std::ostream& file, int channels, int frequency, uint32_t bytesOfSamples);
}  // namespace AudioFile
