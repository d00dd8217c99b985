#include <fstream>

#include "records/codec.hpp"
#include "records/garden.hpp"

// Reads records from random input. What can be read must come back the same when it is written and read again.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  auto [record, error] = READER.Read<Garden::GetPlots>({data, size});
  if (!record) return 0;
  auto [again, secondError] = READER.Read<Garden::GetPlots>(READER.Write(*record));
  if (!again || MessagePack.Write(*again) != MessagePack.Write(*record)) __builtin_trap();
  return 0;
}

// Puts a first input into the folder that the last argument names.
extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  std::ofstream((*arguments)[*count - 1] + std::string("/example"), std::ios::binary)
      << READER.Write(Garden::Example());
  return 0;
}
