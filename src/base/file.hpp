#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// None when the file is missing or cannot be read.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Writes beside the old file and renames, so that a crash at any moment leaves the old file or the new one. Makes
// missing folders. False when it did not work; the old file then stands untouched.
bool WriteFile(const std::filesystem::path& path, std::string_view bytes);

// True for a single file or folder name that cannot lead out of the folder it is put into.
bool IsPlainFileName(std::string_view name);
