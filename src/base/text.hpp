#pragma once
#include <string>
#include <string_view>
#include <vector>

// Texts are UTF-8. What players see as length is counted in UTF-16 units, as the server and the stored texts count it.

std::u16string ToUtf16(std::string_view text);                            // a malformed byte gives U+FFFD
std::string FromUtf16(std::u16string_view text);                          // a lone surrogate gives U+FFFD
int Length(std::string_view text);                                        // in UTF-16 units
std::string Substring(std::string_view text, int start, int count = -1);  // in UTF-16 units, cut to what is there

std::string Replace(std::string text, std::string_view from, std::string_view to);  // every occurrence
std::vector<std::string> Split(std::string_view text, std::string_view separator);  // "a,,b" gives three parts
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string Trim(std::string_view text);  // white space of every script, the ideographic space included
std::string Lower(std::string_view text);
std::string Upper(std::string_view text);

bool Contains(std::string_view text, std::string_view part);
int LineCount(std::string_view text);  // line breaks and one

// Order of names in the player's language: below 0, 0 or above 0.
int CompareInLanguage(std::string_view a, std::string_view b);

// True for combining marks and other characters that take no place of their own.
bool IsMark(char32_t character);
