/*
 * Turns the bytes of a WAV file into a Recording and writes the header that goes in front of raw
 * samples. Reading looks up the format and data chunks by name, wherever they stand, and gives
 * none unless the samples are plain 16 bit ones that can be played. Numbers are copied as they lie
 * in memory, which fits the format on little-endian machines.
 */
#include "engine/audio_file.hpp"

#include <cstring>

namespace {
constexpr std::size_t FileHead = 12, ChunkHead = 8;

template <class T>
T Number(std::string_view bytes, std::size_t place) {
  T number{};
  // A number beyond the end stays 0, so a missing or short format chunk fails the checks in Read.
  if (place + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + place, sizeof number);
  return number;
}

// A file consists of chunks, each with its name and size in front.
std::string_view Chunk(std::string_view bytes, std::string_view name) {
  for (std::size_t place = FileHead; place + ChunkHead <= bytes.size();) {
    const std::size_t size = Number<uint32_t>(bytes, place + 4);
    // substr stops at the end of the bytes, so a data chunk that was cut off still gives the
    // samples that are there.
    if (bytes.substr(place, 4) == name) return bytes.substr(place + ChunkHead, size);
    // Chunks are padded to an even size: one of 5 bytes takes 8 + 5 + 1 = 14.
    place += ChunkHead + size + size % 2;
  }
  return {};
}
}  // namespace

Ref<const Recording> AudioFile::Read(std::string_view bytes) {
  if (bytes.size() < FileHead || !bytes.starts_with("RIFF") || bytes.substr(8, 4) != "WAVE") return nullptr;
  const std::string_view format = Chunk(bytes, "fmt "), samples = Chunk(bytes, "data");
  const int channels = Number<uint16_t>(format, 2), frequency = static_cast<int>(Number<uint32_t>(format, 4));
  constexpr int plain = 1, bits = 16;
  if (Number<uint16_t>(format, 0) != plain || Number<uint16_t>(format, 14) != bits) return nullptr;
  if (!Recording::IsPlayable(channels, frequency)) return nullptr;
  auto recording = New<Recording>(Recording{channels, frequency, {}});
  // Rounded down to whole frames: 10 bytes in stereo are 5 samples, of which 4 are kept.
  recording->samples.resize(samples.size() / sizeof(int16_t) / static_cast<std::size_t>(channels) *
                            static_cast<std::size_t>(channels));
  if (recording->samples.empty()) return nullptr;
  std::memcpy(recording->samples.data(), samples.data(), recording->samples.size() * sizeof(int16_t));
  return recording;
}

void AudioFile::WriteHeader(std::ostream& file, int channels, int frequency, uint32_t bytesOfSamples) {
  const auto number = [&](uint32_t value, int size) { file.write(reinterpret_cast<const char*>(&value), size); };
  const auto rate = static_cast<uint32_t>(frequency), frame = static_cast<uint32_t>(channels) * 2;
  file << "RIFF";
  // What follows this number, apart from the samples: 4 bytes for WAVE, 24 for the format chunk
  // and 8 for the head of the data chunk.
  number(bytesOfSamples + 36, 4);
  file << "WAVEfmt ";
  number(16, 4);
  number(1, 2);
  number(frame / 2, 2);
  number(rate, 4);
  number(rate * frame, 4);
  number(frame, 2);
  number(16, 2);
  file << "data";
  number(bytesOfSamples, 4);
}
