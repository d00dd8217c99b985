/*
 * Makes a uniquely named folder for each object and removes it with its contents.
 */
#include "support/temporary_folder.hpp"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace {
std::filesystem::path Make() {
  // mkdtemp replaces the six X in place, so name holds the real path afterwards.
  std::string name = std::filesystem::temp_directory_path() / "client_test_XXXXXX";
  if (!::mkdtemp(name.data())) throw std::runtime_error("no temporary folder can be made");
  return name;
}
}  // namespace

TemporaryFolder::TemporaryFolder() : path(Make()) {}
TemporaryFolder::~TemporaryFolder() {
  std::error_code ignored;
  // With an error code, a failed removal doesn't throw out of the destructor.
  std::filesystem::remove_all(path, ignored);
}
