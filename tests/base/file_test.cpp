/*
 * Tries reading, writing and claiming on real temporary folders. ReadFile() returns nothing for a
 * missing or unreadable file but an empty text for an empty one, and callers can rely on that
 * difference.
 */
#include "base/file.hpp"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include "base/log.hpp"
#include "support/temporary_folder.hpp"

TEST(File, GivesBackItsBytes) {
  TemporaryFolder folder;
  const auto path = folder.path / "new" / "folder" / "file";
  // The length is given because the zero byte would otherwise end the text.
  const std::string bytes("a\0\xFF\n", 4);
  EXPECT_EQ(ReadFile(path), std::nullopt);
  EXPECT_TRUE(WriteFile(path, bytes));
  EXPECT_EQ(ReadFile(path), bytes);
  EXPECT_TRUE(WriteFile(path, ""));
  EXPECT_EQ(ReadFile(path), "");
}

TEST(File, AFailureChangesNothing) {
  TemporaryFolder folder;
  std::filesystem::create_directories(folder.path / "taken" / "inner");
  // A folder with content stands where the file should go and must survive.
  EXPECT_FALSE(WriteFile(folder.path / "taken", "text"));
  EXPECT_EQ(ReadFile(folder.path / "taken"), std::nullopt);
  EXPECT_TRUE(std::filesystem::exists(folder.path / "taken" / "inner"));
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path), {}), 1);  // nothing left beside it
  EXPECT_FALSE(WriteFile("/dev/null/file", "text"));
  const auto pipe = folder.path / "pipe";
  // Opening a pipe without a reader can block, and replacing it would destroy it, so writing has
  // to refuse.
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  EXPECT_FALSE(WriteFile(pipe, "text"));
  EXPECT_TRUE(std::filesystem::is_fifo(pipe));
}

TEST(File, FailuresNameThePathAndTheReason) {
  TemporaryFolder folder;
  std::string log;
  LogErrorsTo([&](std::string_view line) { log += std::string(line) + "\n"; });
  EXPECT_EQ(ReadFile(folder.path / "missing"), std::nullopt);
  // A missing file is an ordinary answer and is not logged.
  EXPECT_EQ(log, "");
  ReadFile(folder.path);
  WriteFile(folder.path / "file", "text");
  WriteFile(folder.path / "file" / "inner", "text");
  // The callback refers to the local log, so it must be taken off before the test ends.
  LogErrorsTo(nullptr);
  EXPECT_EQ(log, "cannot read " + folder.path.string() + ": Is a directory\ncannot write " +
                     (folder.path / "file" / "inner").string() + ": Not a directory\n");
}

TEST(File, OneProcessTakesAFolder) {
  TemporaryFolder folder, other;
  EXPECT_TRUE(TakeFolder(folder.path / "new"));
  EXPECT_FALSE(TakeFolder(folder.path / "new"));
  EXPECT_TRUE(TakeFolder(other.path));
}

TEST(File, PlainNamesStayInTheirFolder) {
  for (auto* name : {"a", "a.b", "..a", "日本"}) EXPECT_TRUE(IsPlainFileName(name)) << name;
  // Backslashes are refused as well, while "..a" above is fine because the dots are not the whole
  // name.
  for (std::string name : {"", ".", "..", "a/b", "/a", "a\\b", "../a"}) EXPECT_FALSE(IsPlainFileName(name)) << name;
  EXPECT_FALSE(IsPlainFileName(std::string("a\0b", 3)));
}
