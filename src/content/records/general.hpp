#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// The roots of all content records, and a content file.
//
// A row carries no virtual functions: tables hold thousands of them by value. Texts and lists that a file leaves out
// are empty, numbers are 0.
namespace Contents {

namespace DependenceRoot {
struct Information {
  FIELDS(Information, NoBase)
};
struct Format {
  virtual ~Format() = default;
  FIELDS(Format, NoBase)
};
}  // namespace DependenceRoot

// A content file holds the tables of one group, each encoded on its own.
namespace General {
struct Information : DependenceRoot::Information {
  int32_t ContentsID = 0;  // not used
  int32_t AssignID = 0;    // which table it is: a RegulationID, a TextID and so on
  int32_t TypeID = 0;      // of which kind it is
  Bytes Buffers;
  FIELDS(Information, DependenceRoot::Information, ContentsID, AssignID, TypeID, Buffers)
};
struct Format : DependenceRoot::Format {
  std::vector<General::Information> Information;
  std::string Version;  // major and minor, as in "12_3"
  FIELDS(Format, DependenceRoot::Format, Information, Version)
};
}  // namespace General

}  // namespace Contents
