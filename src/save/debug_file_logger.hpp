#pragma once
#include <string_view>

class TextMesh;

// A log on the device, for developers who look for a fault that shows nowhere else. The game itself writes nothing
// into it.
namespace DebugFileLogger {
void OutToFile(std::string_view text);          // a line
void OptimizeFile();                            // keeps the newer half of a log that has grown beyond 2 MB
void UpdateTextToFileLogPath(TextMesh& shown);  // where it lies
}  // namespace DebugFileLogger
