/*
 * Saves records into a temporary folder and reads them back through fresh objects, so that what is
 * compared has come from the disk. The fixture points the static paths of Filer at that folder
 * before each test. The later tests follow an identifier that is kept in two places, the system
 * record and a file in shared storage, and check when each of them may bring it back.
 */
#include <gmock/gmock.h>

#include "base/file.hpp"
#include "engine/crypto.hpp"
#include "engine/engine.hpp"
#include "engine/platform.hpp"
#include "save/account_data.hpp"
#include "save/android_uuid_utility.hpp"
#include "save/contents_cache_data.hpp"
#include "save/data_path_utility.hpp"
#include "save/filer.hpp"
#include "save/system_data.hpp"
#include "support/temporary_folder.hpp"

using namespace SaveData;

namespace {
class SaveTest : public testing::Test {
 protected:
  TemporaryFolder folder;
  // Declared after the folder because it needs its path, and so destroyed before the folder is.
  Engine engine{{.dataFolder = folder.path}};

  SaveTest() {
    Filer::applicationPersistentDataPath = DataPathUtility::ApplicationPersistentDataPath();
    Filer::applicationTemporaryCachePath = DataPathUtility::ApplicationTemporaryCachePath();
  }
  std::filesystem::path File(std::string_view name) { return Filer::applicationPersistentDataPath / "sd" / name; }
  std::vector<std::string> Files() {
    std::vector<std::string> names;
    for (auto& entry : std::filesystem::directory_iterator(Filer::applicationPersistentDataPath / "sd"))
      names.push_back(entry.path().filename());
    return names;
  }
};
}  // namespace

TEST_F(SaveTest, SavesARecord) {
  SystemData system;
  EXPECT_FALSE(system.Exists());
  system.storage.BGMVolume = 0.1f;
  // The ampersand and the brackets have a meaning in XML and the last two characters take several
  // bytes each, so the text survives only if it is escaped and encoded properly.
  system.storage.MyShopVersion = "1 & 2 <日本>";
  EXPECT_TRUE(system.Save());

  std::string bytes = *ReadFile(File("FileSy.dat"));
  EXPECT_EQ(bytes.size() % 32, 0u);
  EXPECT_THAT(bytes, testing::Not(testing::HasSubstr("SystemStorage")));

  SystemData loaded;
  loaded.Load();
  EXPECT_EQ(loaded.storage.BGMVolume, 0.1f);
  EXPECT_EQ(loaded.storage.MyShopVersion, "1 & 2 <日本>");
  EXPECT_EQ(loaded.storage.PushSettingFlag, 2);
}

TEST_F(SaveTest, ReadsWhatOlderClientsWrote) {
  std::string xml = R"(<?xml version="1.0" encoding="utf-8"?>
<AccountStorage xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">
  <classType>Force</classType><gone>1</gone><VeltraneID>a&amp;b</VeltraneID><day />
</AccountStorage>)";
  // A byte order mark stands before the text and three zero bytes after it; neither may keep the
  // record from being read. An element that is not there, like KestromID, leaves its member empty.
  ASSERT_TRUE(Filer::Save("FileAc.dat", "\xEF\xBB\xBF" + xml + std::string(3, '\0')));
  AccountData account;
  account.Load();
  EXPECT_EQ(account.storage.classType, "Force");
  EXPECT_EQ(account.storage.VeltraneID, "a&b");
  EXPECT_EQ(account.storage.KestromID, "");
}

TEST_F(SaveTest, KeepsAnUnreadableFileUnderAnotherName) {
  ASSERT_TRUE(WriteFile(File("FileSy.dat"), "damaged"));
  SystemData system;
  system.storage.BGMVolume = 1;
  system.storage.MyShopVersion = "7";
  system.Load();
  EXPECT_EQ(system.storage.BGMVolume, 0.5f);
  EXPECT_EQ(system.storage.MyShopVersion, "7");
  // Nobody has called Save, so it was Load that wrote a new file after it had moved the damaged
  // one away. The volume fell back to 0.5 while the shop version was kept.
  SystemData next;
  next.Load();
  EXPECT_EQ(next.storage.MyShopVersion, "7");

  auto files = Files();
  ASSERT_EQ(files.size(), 2u);
  // A directory is listed in no fixed order. Sorted, the plain name comes before the longer one of
  // the damaged file.
  std::sort(files.begin(), files.end());
  EXPECT_EQ(ReadFile(File(files[1])), "damaged");
  next.Delete();
  EXPECT_TRUE(Files().empty());
}

// What keeps the file from being read goes away again: here, a folder that stands in its place.
TEST_F(SaveTest, LeavesAFileThatCannotBeReadNow) {
  AccountData account;
  account.storage.KestromID = "mine";
  ASSERT_TRUE(account.Save());
  const auto path = File("FileAc.dat"), elsewhere = folder.path / "elsewhere";
  std::filesystem::rename(path, elsewhere);
  std::filesystem::create_directory(path);
  // The record is emptied, but nothing is moved aside: the one entry is still the folder.
  account.Load();
  EXPECT_EQ(account.storage.KestromID, "");
  EXPECT_EQ(Files().size(), 1u);

  std::filesystem::remove(path);
  std::filesystem::rename(elsewhere, path);
  // After a Load that failed on something that is there, Save refuses until a Load succeeds.
  // Otherwise the empty record would replace the good file.
  EXPECT_FALSE(account.Save()) << "would write over it";
  account.Load();
  EXPECT_EQ(account.storage.KestromID, "mine");
  EXPECT_TRUE(account.Save());
}

TEST_F(SaveTest, FindsTheOldContentCache) {
  EXPECT_FALSE(ContentsCacheData::Exists(true));
  ASSERT_TRUE(WriteFile(Filer::applicationTemporaryCachePath / "sd/FileCo.dat", "x"));
  ASSERT_TRUE(WriteFile(Filer::applicationTemporaryCachePath / "FileCo.dat", "x"));
  ContentsCacheData::Delete(false);
  EXPECT_TRUE(ContentsCacheData::Exists(true) && !ContentsCacheData::Exists(false));
}

TEST_F(SaveTest, StaysWhereItsFilesAre) {
  // The constructor has already asked for the path. A later change of the device must not lead
  // elsewhere, or the saved files would be lost from sight.
  PlatformFeed::Device().hasExternalStorage = false;
  EXPECT_EQ(DataPathUtility::ApplicationPersistentDataPath(), Filer::applicationPersistentDataPath);
}

TEST_F(SaveTest, FindsItsIdentifierAgain) {
  SystemData system;
  std::string uuid = AndroidUuidUtility::LoadUuid(system);
  EXPECT_THAT(uuid, testing::MatchesRegex("A-[0-9a-f]{32}"));
  EXPECT_EQ(AndroidUuidUtility::LoadUuid(system), uuid);

  SystemData reinstalled;
  EXPECT_EQ(AndroidUuidUtility::LoadUuid(reinstalled), uuid) << "from the shared storage";
  // Emptied and loaded again, the record has the identifier from its own file, which LoadUuid must
  // have written, since no test line saves it.
  reinstalled = {};
  reinstalled.Load();
  EXPECT_EQ(reinstalled.storage.AndroidDeviceId, uuid);

  PlatformFeed::Device().androidId = "another device";
  SystemData copied;
  EXPECT_NE(AndroidUuidUtility::LoadUuid(copied), uuid);
}

TEST_F(SaveTest, ReplacesAnIdentifierThatManyShare) {
  SystemData system;
  system.storage.AndroidDeviceId = "d41d8cd98f00b204e9800998ecf8427e";
  // It is put in both places, so that neither can bring it back.
  AndroidUuidUtility::SaveUuidToExternal(system.storage.AndroidDeviceId);
  EXPECT_THAT(AndroidUuidUtility::LoadUuid(system), testing::StartsWith("A-"));
}

TEST_F(SaveTest, ReadsAnIdentifierFileThatItDidNotWrite) {
  std::string password = PlatformPlugin::GetAndroidId(), salt = "salt", iv(16, 'i');
  auto path = PlatformPlugin::GetExternalStoragePath() / "kestrom/veltrane/veltrane.dat";
  auto write = [&](const std::string& text) {
    std::string encrypted = EncryptAes(text, Pbkdf2Sha1(password, salt, 1000, 16), iv);
    // The file starts with the length of the salt, here 4, then come the salt, 16 bytes of
    // initialisation vector and the encrypted text. The key is derived from the Android ID, which
    // the text repeats between its tabs.
    ASSERT_TRUE(WriteFile(path, "\x04" + salt + iv + encrypted));
  };
  write("1\t" + password + "\tA-5");
  EXPECT_EQ(AndroidUuidUtility::LoadUuidFromExternal(), "A-5");
  // Each text breaks one rule: a fourth field, a first field other than 1, the ID of another
  // device.
  for (auto& text : {"1\t" + password + "\tA-5\tmore", "2\t" + password + "\tA-5", std::string("1\tother\tA-5")}) {
    write(text);
    EXPECT_EQ(AndroidUuidUtility::LoadUuidFromExternal(), std::nullopt) << text;
  }
  // An empty file, a length of 4 with nothing behind it, and a length of 255 with four bytes
  // behind it.
  for (const char* bytes : {"", "\x04", "\xFFsalt"}) {
    ASSERT_TRUE(WriteFile(path, bytes));
    EXPECT_EQ(AndroidUuidUtility::LoadUuidFromExternal(), std::nullopt);
  }
}
