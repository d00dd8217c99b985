/*
 * Fills a log to the very size at which trimming begins and then one byte past it.
 */
#include "save/debug_file_logger.hpp"

#include <gtest/gtest.h>

#include "base/file.hpp"
#include "save/filer.hpp"
#include "support/temporary_folder.hpp"

TEST(DebugFileLogger, KeepsTheNewerHalfOfALongLog) {
  TemporaryFolder folder;
  SaveData::Filer::applicationPersistentDataPath = folder.path;
  const auto file = folder.path / "dev.veltranelog.log";
  DebugFileLogger::OptimizeFile();
  // The first line has 2097133 characters and a newline, the nine others two bytes each: 2097152
  // in all.
  for (int line = 0; line < 10; ++line)
    DebugFileLogger::OutToFile(std::string(line == 0 ? 2097152 - 9 * 2 - 1 : 1, static_cast<char>('0' + line)));
  DebugFileLogger::OptimizeFile();
  EXPECT_EQ(std::filesystem::file_size(file), 2097152u);
  DebugFileLogger::OutToFile("");
  // Of eleven lines the last six stay.
  DebugFileLogger::OptimizeFile();
  EXPECT_EQ(ReadFile(file), "5\n6\n7\n8\n9\n\n");
}
