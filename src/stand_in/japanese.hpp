#pragma once
#include <string>
#include <string_view>

#include "records/record_info.hpp"

// Texts as a Japanese server sends them: without spaces, in wide letters, with names of any length. They mean nothing,
// but each word always becomes the same one, so that who looks for a text finds it by its words.
namespace StandInJapanese {
std::string Text(std::string_view english);
void Write(const Records::RecordInfo& info, void* record);  // all texts for players in a record
}  // namespace StandInJapanese
