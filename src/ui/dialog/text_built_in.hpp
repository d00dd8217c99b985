#pragma once
#include <string>
#include <vector>

#include "records/fields.hpp"

// The records of the built-in text files.
namespace TextBuiltIn {
struct AssignString {
  std::string Param;  // the key
  FIELDS(AssignString, NoBase, Param)
};

namespace BuiltIn {
struct Information {
  AssignString Assign;
  std::vector<std::string> Text;
  FIELDS(Information, NoBase, Assign, Text)
};

struct Format {
  std::vector<BuiltIn::Information> Information;
  FIELDS(Format, NoBase, Information)
};
}  // namespace BuiltIn
}  // namespace TextBuiltIn
