#pragma once
#include "base/file.hpp"
#include "records/codec.hpp"

// Content records as bytes and as files. What cannot be read gives none, what cannot be written false: nothing throws.
namespace Contents::Serializer {

template <class T>
std::string SerializeMemory(const T& instance) {
  return ProtocolBuffers.Write(instance);
}
template <class T>
Ref<T> DeserializeMemory(std::string_view bytes) {
  return ProtocolBuffers.Read<T>(bytes).record;
}
template <class T>
bool SerializeFile(const std::filesystem::path& path, const T& instance) {
  return WriteFile(path, SerializeMemory(instance));
}
template <class T>
Ref<T> DeserializeFile(const std::filesystem::path& path) {
  auto bytes = ReadFile(path);
  return bytes ? DeserializeMemory<T>(*bytes) : nullptr;
}

}  // namespace Contents::Serializer
