/*
 * Appends lines to a log file in the persistent folder and trims that file by lines once it has
 * grown too large.
 */
#include "save/debug_file_logger.hpp"

#include <algorithm>
#include <fstream>

#include "base/file.hpp"
#include "base/text.hpp"
#include "engine/text_mesh.hpp"
#include "save/filer.hpp"

namespace {
std::filesystem::path LogPath() { return SaveData::Filer::applicationPersistentDataPath / "dev.veltranelog.log"; }
}  // namespace

void DebugFileLogger::OutToFile(std::string_view text) { std::ofstream(LogPath(), std::ios::app) << text << '\n'; }

void DebugFileLogger::OptimizeFile() {
  constexpr std::uintmax_t most = 2 << 20;
  std::error_code missing;
  // Passing an error code makes a missing log end the work quietly instead of throwing.
  if (const auto size = std::filesystem::file_size(LogPath(), missing); missing || size <= most) return;
  const auto log = ReadFile(LogPath());
  if (!log) return;
  const auto lines = std::ranges::count(*log, '\n');
  std::size_t start = 0;
  // With 5 lines, 2 line ends are skipped and the last 3 lines stay.
  for (auto i = lines / 2; i > 0; --i) start = log->find('\n', start) + 1;
  WriteFile(LogPath(), std::string_view(*log).substr(start));
}

void DebugFileLogger::UpdateTextToFileLogPath(TextMesh& shown) { shown.text = LogPath().string(); }
