#pragma once
#include "records/codec.hpp"

// Content records as bytes. What cannot be read gives none.
namespace Contents::Serializer {

template <class T>
std::string SerializeMemory(const T& instance) {
  return ProtocolBuffers.Write(instance);
}
template <class T>
Ref<T> DeserializeMemory(std::string_view bytes) {
  return ProtocolBuffers.Read<T>(bytes).record;
}

}  // namespace Contents::Serializer
