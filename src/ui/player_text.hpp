#pragma once
#include <string>
#include <string_view>

// What players write for each other, as screens show it: plain text, whatever it holds, and no longer than its place.
namespace PlayerText {
std::string Plain(std::string_view text);                     // tags are letters like all others
std::string Line(std::string_view text, int maxLength = 24);  // in one line
std::string Wrap(std::string_view text, int width);           // in lines of so many wide letters, broken between words
std::string BreakLines(std::string_view text, int width);     // as Wrap, for texts of the game, whose tags stay
std::string NameOf(std::string_view character, std::string_view player);  // the player's when the first is missing
}  // namespace PlayerText
