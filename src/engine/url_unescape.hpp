#pragma once
#include <string>
#include <string_view>

// The opposite of UrlEscape (http.hpp), also for forms, in which a plus is a space. What is no escape stays as it is.
std::string UrlUnescape(std::string_view text);
