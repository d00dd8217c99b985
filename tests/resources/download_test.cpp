#include <gmock/gmock.h>

#include "base/file.hpp"
#include "base/log.hpp"
#include "engine/clock.hpp"
#include "resources/placeholders.hpp"
#include "resources/resource_test.hpp"

using testing::ElementsAre;
using testing::StartsWith;

using DownloadTest = ResourceTest;

TEST_F(DownloadTest, AFileIsFetchedOnceUntilTheCatalogueListsAnother) {
  const uint32_t crc = BundleCrc(bundle);
  List("TU_00", crc, "a");
  EXPECT_FALSE(ResourceWareHouse::IsCached_IllustTutorial("TU_00"));
  EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial("TU_00"))), 8);
  ASSERT_EQ(server.requests.size(), 1u);
  EXPECT_THAT(server.requests[0].path, StartsWith("/TarvexGW.Asset/AssetBundle/Android/illust/tu_00.andab?datetime="));

  // Start drops the CacheSystem in memory and loads the stored list, so the entry of the new copy
  // is written out first.
  Global::cacheSystem->Save();
  Start();
  EXPECT_TRUE(ResourceWareHouse::IsCached_IllustTutorial("TU_00"));
  EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial("TU_00"))), 8);
  EXPECT_EQ(server.requests.size(), 1u);

  bundle = PictureBundle(16);
  // The first pass changes the CRC and keeps the hash code "a", the second keeps the CRC and
  // changes the hash code to "b". Either change alone makes the copy stale, which gives 1 + 2 = 3
  // requests.
  for (auto [newCrc, hashCode] : {std::pair(BundleCrc(bundle), "a"), {BundleCrc(bundle), "b"}}) {
    List("TU_00", newCrc, hashCode);
    EXPECT_FALSE(ResourceWareHouse::IsCached_IllustTutorial("TU_00"));
    EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial("TU_00"))), 16);
  }
  EXPECT_EQ(server.requests.size(), 3u);
}

TEST_F(DownloadTest, WhatIsNoWholeBundleFailsAndChangesNothing) {
  const std::string whole = bundle;
  List("tu_00", BundleCrc(whole));
  Ordered(Assets::IllustTutorial("tu_00"));
  const auto copy = Global::cacheSystem->GetCachePath("illust/tu_00.andab");

  // Each entry pairs an answer with the code that ErrorCheck must report after it. The picture of
  // width 4 is a readable bundle, so it is the CRC in the catalogue that gives it away.
  const std::tuple<const char*, ServerAnswer, int> answers[] = {
      {"a web page", {.body = "<html>Please log in</html>"}, 20611},
      {"cut short", {.body = whole.substr(0, 100)}, 20611},
      {"another checksum", {.body = PictureBundle(4)}, 20611},
      {"nothing", {}, 20511},
      {"too large", {.body = whole, .headers = {{"Content-Length", "1000000000000"}}}, 20411},
      {"an error", {.status = 500}, 20411},
      {"a broken connection", {.body = whole, .closesAfter = 9}, 20411},
      {"silence", {.isSilent = true}, 20031},
      {"a stop on the way", {.body = whole, .stallsAfter = 9}, 20211},
  };
  // The catalogue lists a newer file, which never comes.
  List("tu_00", BundleCrc(whole), "new");
  for (auto& [name, answer, errorCheck] : answers) {
    SCOPED_TRACE(name);
    server.requests.clear();
    // The capture refers to the entry in answers, which outlives the loop, so the last entry goes
    // on answering after it.
    server.answer = [&answer = answer](auto&) { return answer; };
    // An order is given up after five requests; frames of a whole second let the waits in between
    // pass in few steps.
    OrderTicket ticket = Ordered(Assets::IllustTutorial("tu_00"), 1);
    EXPECT_TRUE(Global::resourceDB->IsFailed(ticket));
    EXPECT_TRUE(Global::resourceDB->Receipt_Texture(ticket)) << "the game goes on";
    EXPECT_EQ(Global::assetBundleLoader->ErrorCheck(), errorCheck);
    EXPECT_EQ(server.requests.size(), 5u);
    // The stale copy must stay byte for byte as it was: a failed download neither overwrites nor
    // removes it.
    EXPECT_EQ(ReadFile(copy), whole);
  }
  EXPECT_FALSE(ResourceWareHouse::IsCached_IllustTutorial("tu_00"));

  // Ordered anew it is tried again.
  OrderTicket failed = Ordered(Assets::IllustTutorial("tu_00"), 1);
  server.answer = [&](auto&) { return ServerAnswer{.body = whole, .bytesPerFrame = 2}; };  // a slow line
  EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial("tu_00"), 1)), 8);
  EXPECT_TRUE(Global::resourceDB->IsFailed(failed));
}

// Nobody is asked to try again for ever what can't be read.
TEST_F(DownloadTest, SomethingStandsInForBundlesOfAnotherFormat) {
  // The length is given because the text holds zero bytes: read as a C string it would end after 6
  // of its 9 characters.
  bundle = std::string("Others\0\0\1", 9);
  List("tu_00", 1);
  std::string log;
  LogErrorsTo([&](std::string_view line) { log += line; });
  EXPECT_EQ(Await(Global::resourceDB->CoDownload({Assets::IllustTutorial("tu_00")})), true);
  // The callback writes to the local string log, so it is taken off before that string is gone.
  LogErrorsTo(nullptr);
  EXPECT_THAT(log, testing::HasSubstr("unknown format"));
  Start();
  EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial("tu_00"))), 64);
  EXPECT_EQ(server.requests.size(), 1u);
}

TEST_F(DownloadTest, ADamagedCopyIsFetchedAgain) {
  List("tu_00", BundleCrc(bundle));
  Ordered(Assets::IllustTutorial("tu_00"));
  // Each damaged content costs one more fetch: 1 for the first order, 3 here and 1 after the file
  // is removed make the 5 requests below.
  for (auto& damaged : {std::string(), std::string("garbage"), std::string(99, '\0')}) {
    ASSERT_TRUE(WriteFile(Global::cacheSystem->GetCachePath("illust/tu_00.andab"), damaged));
    EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial("tu_00"))), 8);
  }
  std::filesystem::remove(Global::cacheSystem->GetCachePath("illust/tu_00.andab"));
  EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial("tu_00"))), 8);
  EXPECT_EQ(server.requests.size(), 5u);
  // The stored list still names the copy when the file vanishes. After Start such an entry alone
  // must not count as cached.
  Global::cacheSystem->Save();
  std::filesystem::remove(Global::cacheSystem->GetCachePath("illust/tu_00.andab"));
  Start();
  EXPECT_FALSE(ResourceWareHouse::IsCached_IllustTutorial("tu_00"));
}

TEST_F(DownloadTest, NoNameLeadsOutOfTheCache) {
  const auto outside = folder.path / "file.andab";
  for (std::string name : {"../../../file", "a/../../../../file", "..\\file", "a/\\file"}) {
    List(name);
    EXPECT_EQ(WidthOf(Ordered(Assets::IllustTutorial(name))), 8) << "it serves without a copy: " << name;
  }
  EXPECT_FALSE(std::filesystem::exists(outside));
}

TEST_F(DownloadTest, OnlyServersOnThisMachineMaySpeakPlainHttp) {
  // What counts is the whole host. A name that merely begins like a local address is refused, and
  // in the sixth entry all that stands before the @ is user information, so the host is the public
  // name behind it.
  const std::pair<const char*, bool> addresses[] = {{"https://example.org", true},
                                                    {"http://127.0.0.1:80/x", true},
                                                    {"http://localhost", true},
                                                    {"http://example.org", false},
                                                    {"http://127.0.0.1.example.org", false},
                                                    {"http://localhost:80@example.org/", false},
                                                    {"file:///etc", false},
                                                    {"", false}};
  for (auto& [address, isSafe] : addresses) EXPECT_EQ(URL::IsSafe(address), isSafe) << address;
}

TEST_F(DownloadTest, PublicFilesMayComeOverPlainHttp) {
  const std::string before = URL::CurrentCDN;
  // The first address has to be a safe one, while the second may be plain HTTP but not a file
  // address. A refused pair leaves CurrentCDN as it was.
  EXPECT_FALSE(URL::UseServers("http://example.org", "https://example.org"));
  EXPECT_FALSE(URL::UseServers("https://example.org", "file:///etc"));
  EXPECT_EQ(URL::CurrentCDN, before);
  EXPECT_TRUE(URL::UseServers("https://example.org", "http://files.example.org"));
  EXPECT_TRUE(URL::IsFile(URL::GetContentsURL() + "version.bin"));
  // This host begins with the accepted one and then goes on, so comparing a bare prefix would let
  // it through.
  EXPECT_FALSE(URL::IsFile("http://files.example.org.example.com/TarvexGW.Asset/version.bin"));
}

TEST_F(DownloadTest, TheLastTicketUnloadsTheFile) {
  AudioClip sound("sound", 3);
  bundle = MakeBundle({{"sound", &sound}});
  List("a");
  ResourceWareHouse& resources = *Global::resourceDB;
  // The second order is placed when the first has arrived and needs no frame of its own. Both
  // tickets are equal and share the loaded file, yet each has to be returned.
  OrderTicket first = Ordered(Assets::IllustTutorial("a")), second = resources.Order_IllustTutorial("a");
  EXPECT_TRUE(first == second && resources.IsArrive(second));
  Handle<AudioClip> clip = resources.Receipt_AudioClip(first);
  EXPECT_EQ(clip->Length(), 3);
  // Return blanks the ticket it is given. The Handle stays valid until the second ticket goes back
  // too, and then turns empty by itself.
  resources.Return(first);
  EXPECT_TRUE(first.IsBlank() && !resources.IsArrive(first) && !resources.Receipt_AudioClip(first));
  EXPECT_TRUE(clip);
  resources.Return(second);
  EXPECT_FALSE(clip);
  EXPECT_EQ(server.requests.size(), 1u);
}

TEST_F(DownloadTest, LinesOfAVoiceComeAsSourcesWithTheirNames) {
  AudioClip hello("hello", 2), bye("bye", 3);
  bundle = MakeBundle({{"hello", &hello}, {"bye", &bye}});
  List("a");
  OrderTicket voice = Ordered(Assets::IllustTutorial("a"));
  SceneObject* object = Global::resourceDB->Receipt(voice);
  EXPECT_EQ(object->GetAllBelow<AudioSource>(true).size(), 2u);
  EXPECT_EQ(object->Find("bye")->Get<AudioSource>()->clip->Length(), 3);
}

TEST_F(DownloadTest, SomethingStandsInForWhatTheCatalogueDoesNotHave) {
  Placeholders::Register(AssetKind::Enemy, [](SceneObject& object, const Asset& asset) {
    object.tag = std::to_string(asset.keys[0]) + "-" + std::to_string(asset.keys[1]);
  });
  ResourceWareHouse& resources = *Global::resourceDB;
  OrderTicket enemy = resources.Order_Enemy(12, 3);
  EXPECT_TRUE(resources.IsArrive(enemy));
  // With no row in the catalogue there is nothing to fetch, so the order counts as cached and as
  // invalid at the same time.
  EXPECT_TRUE(resources.IsCached_Enemy(12, 3) && resources.IsInvalidOrder_Enemy(12, 3));
  SceneObject* first = resources.Receipt(enemy);
  EXPECT_EQ(first->name + " " + first->tag, "Enemy_12_3 12-3");
  EXPECT_NE(resources.Receipt(enemy), first);
  EXPECT_NE(resources.Order_Enemy(12, 4), enemy);

  auto picture = resources.Receipt_Texture(resources.Order_IconWeapon(7));
  EXPECT_EQ(picture->name, "IconWeapon_7");
  EXPECT_TRUE(picture->pixels.empty()) << "who draws it goes by its name";
  OrderTicket music = resources.Order_BGM("x", ResourceDatabase::BGMType::Boss);
  EXPECT_EQ(resources.Receipt_AudioClip(music)->Length(), 1);
  EXPECT_TRUE(server.requests.empty());
}

TEST_F(DownloadTest, WhoAwaitsAFileGoesOnAfterTheLimit) {
  List("a");
  EXPECT_EQ(WidthOf(*Await(Global::resourceDB->CoReceive(Assets::IllustTutorial("a")))), 8);
  server.answer = [](auto&) { return ServerAnswer{.isSilent = true}; };
  List("b");
  const double start = Clock::Now();
  auto ticket = Await(Global::resourceDB->CoReceive(Assets::IllustTutorial("b"), 5), 0.1f);
  EXPECT_NEAR(Clock::Now() - start, 5, 0.3);
  EXPECT_TRUE(ticket && !HasEnded(*ticket));
  EXPECT_EQ(WidthOf(*ticket), 64);
}

TEST_F(DownloadTest, SeveralFilesComeOneAfterTheOther) {
  std::vector<Asset> wanted;
  for (const char* name : {"a", "b", "c", "a", "unknown"}) {
    if (std::string_view(name) != "unknown") List(name);
    wanted.push_back(Assets::IllustTutorial(name));
  }
  // With b fetched beforehand, the list a, b, c, a, unknown leaves a and c: the repeated a counts
  // once and the unlisted name not at all, so the total is 2.
  Ordered(wanted[1]);
  server.requests.clear();
  auto progress = New<ResourceDownloader::Progress>();
  EXPECT_EQ(Await(Global::resourceDB->CoDownload(wanted, progress)), true);
  EXPECT_TRUE(progress->done == 2 && progress->total == 2 && server.requests.size() == 2);
  EXPECT_EQ(Await(Global::resourceDB->CoDownload(wanted, progress)), true);
  EXPECT_TRUE(progress->total == 0 && server.requests.size() == 2);
  Start();
  EXPECT_TRUE(ResourceDownloader::Missing(wanted).empty()) << "the list of copies is stored";

  Global::cacheSystem->Clear();
  server.answer = [&](auto&) {
    // The current request is already in the list, and 2 are left from before. Number 3 is served,
    // number 4 cancels and stays silent, hence 1 of 3 is done.
    progress->isCancelled = server.requests.size() == 4;
    return ServerAnswer{.body = bundle, .isSilent = progress->isCancelled};
  };
  EXPECT_EQ(Await(Global::resourceDB->CoDownload(wanted, progress)), false);
  EXPECT_TRUE(progress->done == 1 && progress->total == 3);

  server.answer = [](auto&) { return ServerAnswer{.status = 404}; };
  // A new Progress is needed because isCancelled is still set in the old one. One file came before
  // the cancellation, so 2 of the 3 are left to try.
  progress = New<ResourceDownloader::Progress>();
  EXPECT_EQ(Await(Global::resourceDB->CoDownload(wanted, progress), 1), false);
  EXPECT_TRUE(progress->done == 0 && progress->total == 2 && !progress->isCancelled);
}

TEST_F(DownloadTest, OnAFullDeviceNobodyFetchesForLaterInVain) {
  std::vector<Asset> wanted;
  for (const char* name : {"a", "b", "c"}) {
    List(name);
    wanted.push_back(Assets::IllustTutorial(name));
  }
  std::filesystem::create_directories(Global::cacheSystem->GetCachePath(wanted[1].Path()));  // no file can go there
  auto progress = New<ResourceDownloader::Progress>();
  // With isToStay a file counts when it can be kept. The second can't be written, so the download
  // ends there: a is done, b was requested in vain and c is not asked for.
  progress->isToStay = true;
  EXPECT_EQ(Await(Global::resourceDB->CoDownload(wanted, progress)), false);
  EXPECT_TRUE(progress->done == 1 && server.requests.size() == 2);
  EXPECT_EQ(Await(Global::resourceDB->CoDownload(wanted)), true) << "what is shown at once";
}
