#include "base/file.hpp"

#include <gtest/gtest.h>

#include "support/temporary_folder.hpp"

TEST(File, GivesBackItsBytes) {
  TemporaryFolder folder;
  const auto path = folder.path / "new" / "folder" / "file";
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
  EXPECT_FALSE(WriteFile(folder.path / "taken", "text"));
  EXPECT_EQ(ReadFile(folder.path / "taken"), std::nullopt);
  EXPECT_TRUE(std::filesystem::exists(folder.path / "taken" / "inner"));
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path), {}), 1);  // nothing left beside it
  EXPECT_FALSE(WriteFile("/dev/null/file", "text"));
}

TEST(File, PlainNamesStayInTheirFolder) {
  for (auto* name : {"a", "a.b", "..a", "日本"}) EXPECT_TRUE(IsPlainFileName(name)) << name;
  for (std::string name : {"", ".", "..", "a/b", "/a", "a\\b", "../a"}) EXPECT_FALSE(IsPlainFileName(name)) << name;
  EXPECT_FALSE(IsPlainFileName(std::string("a\0b", 3)));
}
