#pragma once
#include <functional>
#include <string>
#include <string_view>

// What went wrong, for developers: one line on the error stream. Never put a secret into it.
void LogError(std::string_view text);

// Sends the lines elsewhere; none gives the error stream back.
void LogErrorsTo(std::function<void(std::string_view)> receiver);
