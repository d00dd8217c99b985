/*
 * Checks how a content group is received, saved, loaded again, refused and released, and how
 * versions are compared. CreateGeneralFromMemory takes the bytes in, SaveFromDatabase writes them
 * to the data folder, and LoadFromFile with Deploy makes the stored tables readable. The
 * Regulation group is global, so the fixture releases it after each test.
 */
#include <csignal>
#include <fstream>
#include <gmock/gmock.h>
#include <sys/resource.h>

#include "content/content_file.hpp"
#include "content/regulation_database.hpp"
#include "engine/crypto.hpp"
#include "engine/engine.hpp"
#include "support/temporary_folder.hpp"

using namespace Contents;
using namespace Contents::Regulation;

namespace {

struct ContentGroup : testing::Test {
  // The body runs before the members are destroyed, so engine and folder still exist while the
  // group is released.
  ~ContentGroup() override { group.Release(); }

  static Pet_BaseSetting::Format Levels(int experience) {
    Pet_BaseSetting::Format table;
    table.Information.resize(2);
    table.Information[1].ExpMax = experience;
    return table;
  }
  static std::string File(const std::string& version, int experience) {
    return ContentFile<RegulationID>(version).Add(RegulationID::Pet_BaseSetting, Levels(experience)).Bytes();
  }
  bool Store(const std::string& bytes) { return group.CreateGeneralFromMemory(bytes) && group.SaveFromDatabase(); }
  // What a new start finds.
  int Stored() {
    // Loading replaces what is in memory, so the result comes from the disk; -1 means that no
    // usable file was found.
    if (!group.LoadFromFile() || !group.Deploy()) return -1;
    return Database::GetInformation_PetBaseSetting(1)->ExpMax;
  }
  std::size_t CountFiles() const {
    std::size_t count = 0;
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder.path)) count += entry.is_regular_file();
    return count;
  }

  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  Group& group = General::Database::Of(ContentsID::Regulation);
};

// Files larger than this cannot be written while it lives.
struct FullDisk {
  explicit FullDisk(rlim_t size) {
    getrlimit(RLIMIT_FSIZE, &before);
    // Starting from the old limits keeps the hard limit, without which the soft one could not be
    // raised again.
    rlimit limit = before;
    limit.rlim_cur = size;
    // By default this signal ends the process; ignored, it lets the write fail with an error that
    // SaveFromDatabase can report.
    std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &limit);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
  rlimit before;
};

}  // namespace

TEST_F(ContentGroup, IsStoredAsItWasReceived) {
  EXPECT_EQ(group.GetVersion(), "_");
  EXPECT_EQ(Stored(), -1);

  const std::string bytes = File("12_3", 50) + "\x9a\x06\x01x";  // with a field that this client does not know
  ASSERT_TRUE(Store(bytes));
  // The hash covers the unknown field too, so the bytes have to be kept as they came and not
  // written anew from the parsed tables.
  EXPECT_EQ(group.GetFileHash(), ToHex(Md5(bytes)));
  EXPECT_EQ(group.GetVersion(), "12_3");
  EXPECT_EQ(Stored(), 50);

  ASSERT_TRUE(Store(File("12_4", 60)));
  EXPECT_EQ(group.GetVersion(), "12_4");
  EXPECT_EQ(Stored(), 60);
  EXPECT_EQ(CountFiles(), 1);

  General::Database::DeleteFileAll();
  EXPECT_FALSE(group.IsDeploy());
  EXPECT_EQ(CountFiles(), 0);
}

TEST_F(ContentGroup, KeepsTheOldFileUntilTheNewOneIsComplete) {
  ASSERT_TRUE(Store(File("1_0", 50)));
  const std::string bytes = File("2_0", 60);
  // Cuts the write off after 0, 7, 14 and so on bytes, always short of the full size.
  for (std::size_t size = 0; size < bytes.size(); size += 7) {
    // Needed in each round, because Stored has loaded the old file over the received one.
    ASSERT_TRUE(group.CreateGeneralFromMemory(bytes));
    {
      FullDisk disk(size);
      EXPECT_FALSE(group.SaveFromDatabase());
    }
    EXPECT_EQ(group.GetVersion(), "1_0");
    EXPECT_EQ(Stored(), 50);
  }

  // The client may end before the old file is gone.
  auto old = group.GetFileVersion().path;
  auto kept = folder.path / "kept";
  std::filesystem::copy_file(old, kept);
  ASSERT_TRUE(Store(bytes));
  // Two files are about to lie side by side, and the old one must clearly be the older by its time
  // for the new one to be chosen.
  std::filesystem::last_write_time(kept, std::filesystem::last_write_time(kept) - std::chrono::hours(1));
  std::filesystem::rename(kept, old);
  EXPECT_EQ(Stored(), 60);
  ASSERT_TRUE(Store(bytes));
  EXPECT_EQ(CountFiles(), 1);
}

TEST_F(ContentGroup, RefusesWhatIsNoContentFile) {
  ASSERT_TRUE(Store(File("1_0", 50)));
  const std::string bytes = File("2_0", 60);
  // Nothing at all, something else, a file that lacks its last byte, and one whose version has no
  // second number.
  for (auto& wrong : {std::string(), std::string("<html>"), bytes.substr(0, bytes.size() - 1), File("2", 60)})
    EXPECT_FALSE(group.CreateGeneralFromMemory(wrong));
  // The refused bytes leave nothing to save, and the file on disk stays as it was.
  EXPECT_FALSE(group.SaveFromDatabase());
  EXPECT_EQ(Stored(), 50);

  std::ofstream(std::filesystem::path(group.GetFileVersion().path).replace_filename("notes.dat")) << "x";
  EXPECT_EQ(Stored(), 50);
  std::filesystem::remove(group.GetFileVersion().path);
  EXPECT_TRUE(group.GetFileVersion().failed);
  EXPECT_EQ(group.GetVersion(), "_");
}

TEST_F(ContentGroup, DeploysWhatItCanRead) {
  ContentFile<RegulationID>()
      .Add(RegulationID::Pet_BaseSetting, Levels(50))
      .Add(RegulationID::Pet_BaseSetting, Levels(60))
      .Add(RegulationID::QuestTips, 94, "no table")
      .Add(RegulationID::Map_ID, 156, "of a kind that is not known yet")
      .Add(RegulationID::UniqueIcon, Levels(70))
      .Deploy();
  EXPECT_TRUE(group.IsDeploy());
  // Of two tables under one ID the first counts.
  EXPECT_EQ(Database::GetInformation_PetBaseSetting(1)->ExpMax, 50);
  EXPECT_TRUE(Database::Contains(RegulationID::QuestTips));
  // Contains asks only whether there is an entry; Get also needs it to be readable as the wanted
  // kind.
  EXPECT_FALSE(Database::Get<QuestTips::Format>(RegulationID::QuestTips));
  EXPECT_FALSE(Database::Get<Map_ID::Format>(RegulationID::Map_ID));
  EXPECT_FALSE(Database::GetInformation_UniqueIcon(0, 0, 0, 0));
  // The table under this ID is of another kind, so it can be had through the common base only.
  EXPECT_TRUE(Database::Get<Regulation::Base::Format>(RegulationID::UniqueIcon));

  // A row outlives its group.
  auto row = Database::GetInformation_PetBaseSetting(1);
  group.Release();
  EXPECT_EQ(row->ExpMax, 50);
  EXPECT_FALSE(Database::Contains(RegulationID::QuestTips));
}

TEST(ContentVersion, TellsWhatIsCurrent) {
  auto server = Version::ToVersion(R"({"AssetBundle":"1_2","Regulation":"3_4","ModelAssign":"5_6","Text":"7_8"})");
  ASSERT_TRUE(server);
  EXPECT_EQ(server->Of(ContentsID::Text), "7_8");
  Version mine = *server;
  mine.Of(ContentsID::Regulation) = "_";
  using General::Database::VersionCheck;
  // False marks the one group whose version differs. The text names four groups; the fifth is
  // alike on both sides and counts as current. With true as the last argument even equal versions
  // give false throughout.
  EXPECT_THAT(VersionCheck(mine, *server, false), testing::ElementsAre(true, false, true, true, true));
  EXPECT_THAT(VersionCheck(*server, *server, true), testing::Each(false));
  EXPECT_FALSE(Version::ToVersion("<html>"));

  AssetBundleSize size;
  size.IconSize = (5 << 20) + 1;
  EXPECT_EQ(size.GetIconSizeMBString(), "5");
  // 256 / 1024 is 0.25 and 768 / 1024 is 0.75; such exact halves go to the even digit, hence 0.2
  // and 0.8.
  for (auto [megabytes, text] : {std::pair(0, "0.0"), {256, "0.2"}, {768, "0.8"}, {1228, "1.2"}}) {
    size.TotalSize = int64_t{megabytes} << 20;
    EXPECT_EQ(size.GetTotalSizeGBString(), text);
  }
}
