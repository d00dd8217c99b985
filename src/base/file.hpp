#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The log tells why a file cannot be read or written, with its whole path.

// None when the file is missing or cannot be read.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Writes beside the old file and renames, so that a crash at any moment leaves the old file or the new one. Makes
// missing folders. False when it did not work; the old file then stands untouched.
bool WriteFile(const std::filesystem::path& path, std::string_view bytes);

// Keeps other processes that ask from using the folder until this one ends. False when another was first.
bool TakeFolder(const std::filesystem::path& folder);

// True for a single file or folder name that cannot lead out of the folder it is put into.
bool IsPlainFileName(std::string_view name);
