#pragma once
#include <string>

#include "records/record_info.hpp"

// Values as XML and JSON write them. An enumeration with names is written by name, a bit set by the names of its bits,
// a date as 2021-03-04T05:06:07.0000000.
namespace Records {

// Throws ReadError when the text is no value of the type.
void ParseText(const Type& type, void* target, const std::string& text);
std::string TextOf(const Type& type, const void* value);

}  // namespace Records
