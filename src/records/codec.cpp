#include "records/codec.hpp"

#include "records/codec_tools.hpp"

ReadResult<void> Codec::ReadAny(std::string_view bytes, const Records::RecordInfo& info) const {
  try {
    return {read(bytes, info), ""};
  } catch (const Records::ReadError& error) {
    return {nullptr, std::string(info.name) + error.Place() + ": " + error.what()};
  } catch (const std::bad_alloc&) {
    return {nullptr, std::string(info.name) + ": too large"};
  }
}

namespace Records {

int64_t LoadInteger(const Type& type, const void* value) {
  int64_t result = 0;
  std::memcpy(&result, value, type.size);
  if (!type.isSigned) return result;
  unsigned unused = 64 - 8 * type.size;
  return static_cast<int64_t>(static_cast<uint64_t>(result) << unused) >> unused;
}

const RecordInfo* KindNamed(const RecordInfo& base, std::string_view name) {
  for (auto kind : base.kinds)
    if (kind && kind().name == name) return &kind();
  return nullptr;
}

}  // namespace Records
