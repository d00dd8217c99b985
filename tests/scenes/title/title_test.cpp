/*
 * Plays the client from its start through the title, the downloads and the logins to the lobby,
 * against a server that runs within the test. Start builds a new engine and a new server over the
 * same folder, so a second Start in one test is an app that is opened again with what it has
 * stored. Tests then shape the server: Offer sets its files, On changes single answers, fault
 * breaks transfers and spoil rewrites replies. All of that belongs to one server and has to be set
 * again after each Start. The results are read from the screen, from the Global objects and from
 * the list of what was served.
 */
#include <gmock/gmock.h>
#include <set>

#include "app/application_tables.hpp"
#include "base/file.hpp"
#include "base/text.hpp"
#include "content/content_file.hpp"
#include "content/general_database.hpp"
#include "content/records/asset_bundle.hpp"
#include "content/version.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/crypto.hpp"
#include "engine/engine.hpp"
#include "engine/platform.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "records/codec.hpp"
#include "resources/cache_system.hpp"
#include "resources/main_audio.hpp"
#include "resources/url.hpp"
#include "save/filer.hpp"
#include "scenes/lobby/purchase/receipts.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_system.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"

using testing::ElementsAre;
using testing::ElementsAreArray;
using Fault = StandIn::Fault;

namespace {
// What a start downloads: the content database, and a picture that its catalogue lists.
constexpr std::array Files{"AssetBundle.bin", "Regulation.bin", "ModelAssign.bin",
                           "Text.bin",        "Story.bin",      "tu_00.andab"};

// A client that has just been started, with a server of its own.
struct TitleTest : testing::Test {
  // Keeps the downloads, the saves and the server's account.json from one Start to the next, until
  // the test ends or clears it.
  TemporaryFolder folder;
  std::unique_ptr<Engine> engine;
  std::unique_ptr<StandIn> server;
  ScreenDriver driver;

  // Ends at the title with the first notice closed. The account file in the folder outweighs
  // hasCharacter: a character made before a second Start(false) is still there.
  void Start(bool hasCharacter) {
    // Both are taken down before anything new is built. Assigning a new engine directly would
    // construct it while the old one was still alive.
    server = nullptr;
    engine = nullptr;
    SystemError::Clear();
    engine = std::make_unique<Engine>(EngineOptions{.dataFolder = folder.path});
    server = std::make_unique<StandIn>(folder.path / "account.json", hasCharacter);
    // The address belongs to this server and has to be in place before the first scene sends
    // anything.
    URL::CurrentServiceAPI = server->Url();
    RegisterScenesAndTemplates();
    Scenes::Load(0);
    driver.waitsForServers = false;
    driver.Frame();
    driver.Expect("NoticeView");
    driver.Press("Notice");
  }
  ~TitleTest() override {
    // The screen has to be printed while the engine still runs, and the error state checked before
    // it is cleared. Both the error and the address are static and would otherwise reach the next
    // test.
    if (HasFailure()) puts(driver.Run("show").c_str());
    EXPECT_FALSE(SystemError::IsSystemError());
    SystemError::Clear();
    server = nullptr;
    engine = nullptr;
    URL::CurrentServiceAPI.clear();
  }
  // The server has data of that version, all of them new.
  void Offer(const std::string& version) {
    Contents::AssetBundle::Illust_Tutorial::Format pictures;
    pictures.RootPath = "Illust/";
    auto& picture = pictures.Information.emplace_back();
    picture.Filename = "tu_00";
    // The version serves as the picture's hash too, so a new version makes the picture new as
    // well.
    picture.HashCode = version;
    ContentFile<Contents::AssetBundleID> catalogue(version);
    catalogue.Add(Contents::AssetBundleID::Illust_Tutorial, pictures);
    // Gives each name an empty content file of that version. The picture is no such file and is
    // taken out again, and the asset bundle is replaced by the catalogue that lists the picture.
    for (auto name : Files) server->files[name] = ContentFile<Contents::TextID>(version).Bytes();
    server->files.erase("tu_00.andab");
    server->files["AssetBundle.bin"] = catalogue.Bytes();
    server->files["version.bin"] = Json.Write(Contents::Version{version, version, version, version, version});
  }
  static std::filesystem::path ContentFolder() {
    return std::filesystem::path(Contents::General::Database::DataPath()) / ToHex(Md5("Contents"));
  }
  // The server's list also holds the requests to its API, such as CreateVeltraneID. What remains
  // here are the names in Files, in the order in which they were served.
  std::vector<std::string> Downloads() const {
    std::vector<std::string> names = server->served;
    std::erase_if(names, [](auto& name) { return std::find(Files.begin(), Files.end(), name) == Files.end(); });
    return names;
  }
  // For starts that have something to download. Without that no notice appears, and the tests
  // press the title button alone.
  void TouchTitle() {
    driver.Press("UITitleLogoTouchButton");
    driver.Press("UIDialogCloseButton");  // the notice of the first download
  }
  void HearGuide(const char* touch, int pages) {
    for (int page = 0; page < pages; ++page) driver.Press(touch);
  }
  void CreateCharacter(std::string_view name) {
    for (auto button : {"UINextButton", "UINextButton", "TouchScreen"}) driver.Press(button);
    EnterName(name);
  }
  void EnterName(std::string_view name) {
    driver.Type("UINameEntryTextField", name);
    for (auto button : {"UIInputNameFix", "UI01_StartButton", "UIYesButton"}) driver.Press(button);
  }
  // Presses whatever leads on, and answers whoever asks, until the lobby is there.
  void PlayOn() {
    // The order of the buttons is their rank, and one is pressed per step: a dialog is answered
    // before the title behind it is touched, and a question about trying again gets a yes. The
    // loop gives up after 5000 steps without a failure of its own, so callers check where they
    // have arrived.
    for (int step = 0; step < 5000 && Scenes::ActiveName() != "LobbyScene"; ++step) {
      const std::string screen = driver.Run("show");
      for (auto button : {"UIDialogYesButton", "UIDialogCloseButton", "UIMiravelImageCollision",
                          "UITitleLogoTouchButton", "01_GamePlay"})
        if (Contains(screen, button)) {
          driver.Run(std::string("press ") + button);
          break;
        }
      driver.Wait(1);
    }
  }
  // The same for a newcomer, or with the maker's account: whatever of these stands on the screen, the last first.
  void PlayThrough(std::initializer_list<const char*> buttons) {
    // Later names win because they belong to what lies on top: with the dialog buttons at the end
    // of the list, a dialog is closed before the title is touched again. Names are compared with
    // their brackets, so that one name isn't found inside a longer one. Text fields are filled
    // before a button is looked for, so a login or a name is never sent empty. Like PlayOn, it
    // gives up silently.
    const auto reversed = std::vector(std::rbegin(buttons), std::rend(buttons));
    for (int step = 0; step < 3000 && Scenes::ActiveName() != "LobbyScene"; ++step) {
      const std::string screen = driver.Run("show");
      const auto isThere = [&](const char* name) { return Contains(screen, "[" + std::string(name) + "]"); };
      if (isThere("UINameEntryTextField")) driver.Type("UINameEntryTextField", "Grace");
      if (isThere("KestromID")) {
        driver.Type("KestromID", "countess");
        driver.Type("Password", "analytical");
      }
      for (const char* button : reversed)
        if (isThere(button)) {
          driver.Run(std::string("press ") + button);
          break;
        }
      driver.Wait(0.5f);
    }
  }
  void TypePhrase(std::string_view phrase) {
    // Cuts the phrase into four fields of four. The fifteen digits of a phrase that is too short
    // become 0000, 0000, 0000 and 999. With fewer than twelve characters substr would throw.
    for (int part = 0; part < 4; ++part)
      driver.Type("PassPhrase" + std::to_string(part), phrase.substr(static_cast<std::size_t>(part) * 4, 4));
  }
};
}  // namespace

TEST_F(TitleTest, AStartLeadsToTheLobbyAndTheNextOneDownloadsNothing) {
  Start(true);
  Offer("1_0");
  TouchTitle();
  driver.Press("01_GamePlay");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Global::player->Personal.CharacterName, "Ada");
  // The order counts too: the five content files come first, in the order of Files, and then the
  // picture that the first of them lists.
  EXPECT_THAT(Downloads(), ElementsAreArray(Files));
  EXPECT_THAT(server->unknown, ElementsAre());

  Start(true);
  // The server is a new one and has to offer the same version again. Its list of served files
  // starts empty, so the check below covers this start alone.
  Offer("1_0");
  driver.Expect("Ada");  // who has played last
  driver.Press("UITitleLogoTouchButton");
  driver.Press("01_GamePlay");
  driver.Expect("LobbyScene");
  EXPECT_THAT(Downloads(), ElementsAre());
}

TEST_F(TitleTest, NobodyEntersTheLobbyWithoutHisCharacter) {
  Start(true);
  server->On([](StandInCall& call, Tarvex::Common::O::Response::GetVeltraneCharaInfoResponse&) {
    call.result = ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO;  // which leads to the lobby elsewhere
  });
  TouchTitle();
  driver.Press("01_GamePlay");
  driver.Expect("400");
  driver.Press("UIDialogCloseButton");
  // Leaves time for a scene change that must not come, before the title is looked for.
  driver.Wait(3);
  driver.Expect("UITitleLogoTouchButton");
}

// Version 1_0 is stored first, then 2_0 is offered and each of its files is broken in five ways in
// turn. Files before the broken one are already new, and all from it onwards must still be the old
// ones.
TEST_F(TitleTest, DamagedDataAreAskedForAgainAndReplaceNothing) {
  Start(true);
  Offer("1_0");
  PlayOn();
  Start(true);
  Offer("2_0");
  // The first file is lost at once, so that the question whether to try again already stands on
  // the screen. Each round of the loop starts by answering the question of the round before.
  server->fault = [](const std::string& name) { return name == Files[0] ? Fault::Lost : Fault::None; };
  driver.Press("UITitleLogoTouchButton");
  driver.Press("UIDialogCloseButton");  // the notice of the download comes once
  driver.Expect("UIDialogYesButton");
  namespace Database = Contents::General::Database;
  for (std::size_t i = 0; i < Files.size(); ++i) {
    for (Fault fault : {Fault::Lost, Fault::CutOff, Fault::Half, Fault::TooLarge, Fault::Garbage}) {
      SCOPED_TRACE(testing::Message() << Files[i] << ", fault " << static_cast<int>(fault));
      server->fault = [=](const std::string& name) { return name == Files[i] ? fault : Fault::None; };
      driver.Press("UIDialogYesButton");
      driver.Wait(1);
      driver.Expect("UIDialogYesButton");
      // The sixth file is a picture and has no database, hence one group fewer. With
      // ModelAssign.bin broken, i is 2: groups 0 and 1 are at 2_0, groups 2 to 4 still at 1_0.
      for (std::size_t group = 0; group < Files.size() - 1; ++group)
        EXPECT_EQ(Database::Of(static_cast<Contents::ContentsID>(group)).GetVersion(), group < i ? "2_0" : "1_0");
      // The picture from 1_0 has to stay in the cache until a whole new one has arrived, also in
      // the rounds in which the picture itself is broken.
      EXPECT_TRUE(std::filesystem::exists(Global::cacheSystem->GetCachePath("illust/tu_00.andab")));
    }
  }
  server->fault = nullptr;
  driver.Press("UIDialogYesButton");
  driver.Press("01_GamePlay");
  driver.Expect("LobbyScene");
}

// The refusal comes after the account has been created and before the character exists. The second
// name therefore has to go to the same account, with no second CreateVeltraneID.
TEST_F(TitleTest, ANewcomerMakesACharacterWhoseNameMayBeRefused) {
  Start(false);
  server->On([](StandInCall& call, Tarvex::Common::O::Response::AddVeltraneCharaResponse& reply) {
    // Written even for a refused name. The next attempt overwrites it, and CreateCharacter is only
    // reached with a name that is accepted.
    call.account.character.charaname = call.fields.at("CHARANAME");
    if (call.fields.at("CHARANAME") == "Taken") {
      call.result = ResultID::SUCCESS_PLAYER_ID_NAME_DUPLICATE;
      return;
    }
    call.account.CreateCharacter();
    reply.charano = static_cast<int32_t>(call.account.character.charano);
  });
  TouchTitle();
  HearGuide("MiravelFirstCollision", 3);
  driver.Press("PlayStateSelectVeltrane");
  driver.Press("MiravelSelectIDCollision");
  CreateCharacter("Taken");
  driver.Press("UIDialogCloseButton");
  driver.Expect("CharacterCreateScene: DetailName");
  EnterName("Grace");
  PlayOn();
  EXPECT_EQ(Global::player->Personal.CharacterName, "Grace");
  const auto weapon = Global::item->Weapon(0);
  ASSERT_TRUE(weapon);
  EXPECT_EQ(weapon->Name, "Oak Blade");
  const auto& served = server->served;
  EXPECT_EQ(std::count(served.begin(), served.end(), "CreateVeltraneID"), 1) << "the refused one keeps its account";

  // PlayOn presses none of the buttons that create a character, so it reaches the lobby only
  // because the account file still has Grace.
  Start(false);
  PlayOn();
  EXPECT_EQ(Global::player->Personal.CharacterName, "Grace");
  EXPECT_THAT(Downloads(), ElementsAre());
}

// One flipped bit, wherever it is.
TEST_F(TitleTest, AStoredFileThatIsDamagedComesAnew) {
  Start(true);
  Offer("1_0");
  PlayOn();
  int damaged = 0;
  for (auto& file : std::filesystem::recursive_directory_iterator(ContentFolder())) {
    if (!file.is_regular_file()) continue;
    std::string bytes = *ReadFile(file.path());
    // Spreads the damage over the files: the first is hit at a sixth of its length, the fifth at
    // five sixths. The factor stays below one, so the index lies within any file that isn't empty.
    bytes[bytes.size() * static_cast<std::size_t>(++damaged) / 6] ^= 4;
    WriteFile(file.path(), bytes);
  }
  EXPECT_EQ(damaged, 5);
  // The version on offer is the stored one, so only the damage can cause the five downloads. The
  // second start downloads nothing, which shows that the repaired files were stored.
  for (bool isRepaired : {false, true}) {
    Start(true);
    Offer("1_0");
    PlayOn();
    EXPECT_EQ(Downloads().size(), isRepaired ? 0u : 5u);
  }
}

TEST_F(TitleTest, OldDataComeAnewWhenTheServerWantsIt) {
  // The rounds share one folder. The first finds nothing stored and downloads all six files. In
  // the second the stored 7_0 is newer than the reset version 6 and stays. In the third the reset
  // version has reached 7, and all six come again although the server still offers 7_0.
  for (auto [reset, files] : {std::pair{"0", 6u}, {"6", 0u}, {"7", 6u}}) {
    Start(true);
    Offer("7_0");
    server->files["resetversion.bin"] = reset;
    PlayOn();
    EXPECT_EQ(Downloads().size(), files) << reset;
  }
}

TEST_F(TitleTest, WhatCannotBeStoredIsPlayedAllTheSame) {
  Start(true);
  Offer("1_0");
  // A plain file with the folder's name keeps the folder from being created, so each attempt to
  // store content fails. The data that were downloaded have to be enough for this one session.
  WriteFile(ContentFolder(), "in place of the folder");
  TouchTitle();
  driver.Expect("There is no room");
  driver.Press("UIDialogCloseButton");
  driver.Press("01_GamePlay");
  driver.Expect("LobbyScene");
}

TEST_F(TitleTest, ADeviceThatForgetsItselfGetsNoAccount) {
  Start(false);
  const auto inTheWay = SaveData::Filer::applicationPersistentDataPath / "sd/FileSy.dat.new";
  // A folder in the place of the file that is to be written makes saving fail. It has something in
  // it so that it can't be removed like an empty one.
  std::filesystem::create_directories(inTheWay / "full");
  TouchTitle();
  driver.Expect("not enough space");
  driver.Press("UIDialogCloseButton");
  std::filesystem::remove_all(inTheWay);
  // The same touch works once the obstacle is gone, without a restart. The guide that appears is
  // the one for players who have no account yet.
  TouchTitle();
  driver.Expect("MiravelFirstCollision");
}

TEST_F(TitleTest, ASilentServerHoldsNobody) {
  Start(true);
  // A server that never answers is met at four places: the size of the download, the state of the
  // service, a content file and a picture. The first two offer a way back after a while, the
  // downloads a button to cancel.
  server->fault = [](auto& name) { return name == "AssetBundleSize.bin" ? Fault::Silent : Fault::None; };
  driver.Press("UITitleLogoTouchButton");
  driver.Expect("longer than usual");
  driver.Press("UIReturnButton");
  server->fault = [](auto& name) { return name == "GetServiceState.php" ? Fault::Silent : Fault::None; };
  driver.Press("UITitleLogoTouchButton");
  driver.Expect("longer than usual");
  driver.Press("UIReturnButton");
  Offer("1_0");
  for (auto silent : {"Text.bin", "tu_00.andab"}) {
    server->fault = [=](auto& name) { return name == silent ? Fault::Silent : Fault::None; };
    // A cancelled download is still unfinished, so its notice comes again with each touch.
    TouchTitle();
    driver.Press("UIDLCancelButton");
    driver.Expect("TitleScene: Title");
  }
  server->fault = nullptr;
  TouchTitle();
  driver.Press("01_GamePlay");
  driver.Expect("LobbyScene");
}

TEST_F(TitleTest, WhoeverIsTooOldIsLedToTheStore) {
  Start(true);
  server->serviceResult = ResultID::FAILED_VERSIONCHECK_FOUND_NEWVERSION;
  driver.Press("UITitleLogoTouchButton");
  driver.Press("UIDialogOK2Button");
  driver.Wait(1);
  EXPECT_EQ(PlatformFeed::Device().browserAddress, URL::Address(URL::APPSTORE_ANDROID));
}

// Those who come back to the title choose anew what they play, and as whom.
TEST_F(TitleTest, TheTitleForgetsWhatWasToComeNext) {
  Start(true);
  PlayOn();
  GlobalQuest& quest = *Global::quest;
  // Each of these flags would lead the next login somewhere other than the plain lobby.
  quest.isRematch = quest.IsNeedsLobbyTowerQuest = quest.IsNeedsLobbySurvivalQuest = true;
  Global::system->IsReceiveQuestOrder = true;
  // The cache now holds the goods of this login. The server's amount is changed to 77 before the
  // next one, so LoadEventBattleCache would bring back the older amount if the cache had survived
  // the title.
  Global::player->SaveEventBattleCache();
  Global::comm->GotoTitleScene();
  driver.Expect("TitleScene: Title");
  EXPECT_FALSE(quest.isRematch || quest.IsNeedsLobbyTowerQuest || quest.IsNeedsLobbySurvivalQuest ||
               Global::system->IsReceiveQuestOrder);
  server->account.details.corran = 77;
  PlayOn();
  Global::player->LoadEventBattleCache();
  EXPECT_EQ(Global::player->Amass.Corran, 77u) << "the player of the last login is gone";
}

// Who leaves the lobby for another ship may log in with another account instead.
TEST_F(TitleTest, TheNextAccountFindsNothingOfTheLastOne) {
  Start(true);
  PlayOn();
  driver.Expect("UILoginBonusCloseButton");  // the lobby has asked for everything
  auto& saved = Global::system->UserData.storage;
  // Leaves traces of the first account in what is saved and in what is only held in memory: a pass
  // phrase, the age check, an item marked as new and a friend request that waits to be sent.
  saved.phoneChangePassPhrase = "0000000000001001";
  saved.isAgeChecked = true;
  Global::questFriend->RequestFriendList = {5};
  Global::player->NewItemNO = {5};
  // From here on the server answers as another account. The next two lines do what the lobby does
  // when a player leaves for another ship.
  server->account.userNo = 2002;
  Global::loginSequence->characterChangeType = Definition::ChangeCharacter::Type::Ship;
  Scene::scene->ChangeScene("TitleScene", {.request = Scene::Request::GotoSelectShip});
  for (auto button : {"UIReturnButton", "02_CharacterChange", "02_VeltraneSync", "UIShipButton_0"})
    driver.Press(button);
  driver.Type("KestromID", "countess");
  driver.Type("Password", "analytical");
  driver.Press("UILoginButton");
  driver.Press("UICharaSelectButton_0");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Global::player->Personal.UserNO, 2002);
  EXPECT_EQ(saved.phoneChangePassPhrase, "");
  EXPECT_FALSE(saved.isAgeChecked);
  EXPECT_FALSE(Global::player->NewItemNO.contains(5));
  EXPECT_THAT(server->served, testing::Not(testing::Contains("FriendRequest")));
}

// Every request of the way goes wrong once.
TEST_F(TitleTest, NoFaultOfAnyRequestKeepsAPlayerOut) {
  for (Fault fault : {Fault::Lost, Fault::Silent, Fault::CutOff, Fault::Garbage, Fault::Maintenance}) {
    SCOPED_TRACE(static_cast<int>(fault));
    // Each fault starts with an empty folder, so that the downloads are requested and broken
    // again.
    std::filesystem::remove_all(folder.path);
    Start(true);
    std::set<std::string> broken;
    // The insertion succeeds only for a name that is new to the set: the first request for
    // Text.bin fails, the second gets through.
    server->fault = [&](const std::string& name) { return broken.insert(name).second ? fault : Fault::None; };
    PlayOn();
    EXPECT_EQ(Scenes::ActiveName(), "LobbyScene") << driver.Run("show");
    EXPECT_EQ(Global::player->Personal.CharacterName, "Ada");
    // Makes sure that the faults have really struck, and on more than a handful of requests.
    EXPECT_GT(broken.size(), 10u);
  }
}

TEST_F(TitleTest, NoFaultStopsANewcomerOrTheMakersAccount) {
  for (Fault fault : {Fault::Silent, Fault::CutOff, Fault::Maintenance})
    for (bool isNew : {true, false}) {
      SCOPED_TRACE(testing::Message() << static_cast<int>(fault) << (isNew ? ", new" : ""));
      std::filesystem::remove_all(folder.path);
      Start(!isNew);
      std::set<std::string> broken;
      server->fault = [&](const std::string& name) { return broken.insert(name).second ? fault : Fault::None; };
      // The two ways have different buttons but the same rule: they are listed in the order of the
      // way, with the dialogs last so that they are answered first.
      if (isNew)
        PlayThrough({"UITitleLogoTouchButton", "MiravelFirstCollision", "PlayStateSelectVeltrane",
                     "MiravelSelectIDCollision", "UINextButton", "TouchScreen", "UIInputNameFix", "UI01_StartButton",
                     "UIYesButton", "UIMiravelImageCollision", "01_GamePlay", "UIDialogCloseButton",
                     "UIDialogYesButton"});
      else
        PlayThrough({"UITitleLogoTouchButton", "02_CharacterChange", "02_VeltraneSync", "UIShipButton_0",
                     "UILoginButton", "UICharaSelectButton_0", "UIMiravelImageCollision", "UIDialogCloseButton",
                     "UIDialogYesButton"});
      ASSERT_EQ(Scenes::ActiveName(), "LobbyScene") << driver.Run("show");
      EXPECT_EQ(Global::player->Personal.CharacterName, isNew ? "Grace" : "Ada");
      EXPECT_GT(broken.size(), 10u);
    }
}

// A companion's story waits, and its music can't be had. "No" has to lead past it.
TEST_F(TitleTest, AStoryWithoutItsFilesKeepsNobodyOut) {
  Start(true);
  // Takes the usual content and adds one piece of music to its catalogue, which the server then
  // loses at each request.
  StandInContent content = MakeStandInContent();
  Contents::AssetBundle::BGM_StoryEvent::Format music;
  music.RootPath = "BGM/";
  music.Information.emplace_back().Filename = "11_bgm_story";
  content.assetBundle.Add(Contents::AssetBundleID::BGM_StoryEvent, music);
  server->files["AssetBundle.bin"] = content.assetBundle.Bytes();
  server->fault = [](const std::string& name) { return Contains(name, "11_bgm_story") ? Fault::Lost : Fault::None; };
  // The yes button is left out on purpose. A yes would ask for the lost music again and again, so
  // the question is answered with no.
  const auto logIn = [this] {
    PlayThrough({"UITitleLogoTouchButton", "02_CharacterChange", "02_VeltraneSync", "UIShipButton_0", "UILoginButton",
                 "UICharaSelectButton_0", "UIMiravelImageCollision", "UIDialogCloseButton", "UIDialogNoButton"});
    EXPECT_EQ(Scenes::ActiveName(), "LobbyScene");
  };
  logIn();
  auto& save = Global::system->UserData;
  // The story is put into the save between two logins, so that the second one finds it waiting.
  save.SetPlayEventParameter({.eventGearmaidID = 2, .eventStoryNo = 1, .isSideStory = true}, false);
  save.Save();
  Global::comm->GotoTitleScene();
  driver.Expect("TitleScene");
  logIn();
}

TEST_F(TitleTest, WhoAcceptsRenewedTermsPlaysOn) {
  using Terms = Tarvex::Common::O::Response::DeviceDiscermentResponse;
  Start(true);
  PlayOn();
  // Stored before the restart, since the last check is about what survives the renewed terms.
  Global::system->UserData.storage.isAgeChecked = true;
  Global::system->UserData.Save();
  Start(true);
  // Every reply passes through here. Only the one to DeviceDiscerment has the type that is looked
  // for, and it is encoded again with the flag set. All others return as the bytes they were.
  server->spoil = [](const std::string& api, std::string body) {
    const auto reply = Tarvex::Common::O::Response::Response::ResponseFromObject(api, body).response;
    auto* terms = dynamic_cast<Terms*>(reply.get());
    if (!terms) return body;
    terms->needToAcceptTerm = true;
    return MessagePack.Write(*reply);
  };
  for (auto button : {"UITitleLogoTouchButton", "UIPolicyAgreeButton", "UIStartPlayButton", "01_GamePlay"})
    driver.Press(button);
  PlayOn();
  EXPECT_EQ(Global::player->Personal.CharacterName, "Ada");
  EXPECT_TRUE(Global::system->UserData.storage.isAgeChecked) << "what he has saved stays";
}

// Three characters on one account are entered in turn: Ada, Grace, who has to be set up for this
// game first, and Nobody, for whom the server has no details. The handlers share isPrepared by
// reference, so the list and the details change as soon as the client has asked for the setup.
TEST_F(TitleTest, APlayerChangesToAnotherCharacterAndBack) {
  using Tarvex::Common::O::Character::MobilePlayed;
  using namespace Tarvex::Common::O::Response;
  Start(true);
  bool isPrepared = false;  // Grace has only played the sibling game
  const auto tell = [](StandInCall& call, LoginResponse& reply) {
    reply.UserNo = call.account.userNo;
    reply.charaEntryNum = 2;
  };
  // The type of the reply tells which request the handler is for.
  server->On(tell);
  server->On([&](StandInCall&, MainCharaInitSetResponse&) { isPrepared = true; });
  server->On([&](StandInCall&, GetCharaListLoginResponse& reply) {
    for (auto [number, name] : {std::pair(1u, "Ada"), {2u, "Grace"}, {3u, "Nobody"}}) {
      auto& character = reply.CharaList.emplace_back();
      character.charano = number;
      character.charaname = name;
      // Until the setup has run, Grace is marked as unplayed and a request for her details fails.
      // A client that skipped the setup would therefore never get her into the lobby.
      character.mobileplayflag = number == 2 && !isPrepared ? MobilePlayed::UnPlayed : MobilePlayed::Played;
    }
  });
  server->On([&](StandInCall& call, GetCharaInfoLoginResponse& reply) {
    // Makes the chosen character the server's current one. The reply gets copies, so the name and
    // the amount that are changed for Grace below don't reach the account.
    call.account.character.charano = static_cast<uint32_t>(call.Number("CHARANO"));
    *reply.charaBaseInfo = call.account.character;
    *reply.charaDetailInfo = call.account.details;
    if (call.account.character.charano == 3) reply.charaDetailInfo = nullptr;
    if (call.account.character.charano != 2) return;
    // She owns what only the sibling game knows.
    call.result = isPrepared ? ResultID::SUCCESS_ITEM_NO_MASTER_DATA : ResultID::FAILED_DB_ERROR;
    reply.charaBaseInfo->charaname = "Grace";
    reply.charaDetailInfo->corran = 777;
  });
  const auto expect = [&](const char* name) {
    PlayThrough({"UIMiravelImageCollision", "UIDialogCloseButton"});
    driver.Expect("LobbyScene");
    EXPECT_EQ(Global::player->Personal.CharacterName, name);
    // Has to hold in both directions: Grace has the 777, and Ada must not keep them after the
    // change back.
    EXPECT_EQ(Global::player->Amass.Corran == 777, name == std::string_view("Grace"));
    driver.Wait(3);
    if (Contains(driver.Run("show"), "UILoginBonusCloseButton")) driver.Press("UILoginBonusCloseButton");
    driver.Expect("UIGotoOtherButton");
  };
  PlayThrough({"UITitleLogoTouchButton", "02_CharacterChange", "02_VeltraneSync", "UIShipButton_0", "UILoginButton",
               "UICharaSelectButton_0", "UIMiravelImageCollision", "UIDialogCloseButton", "UIDialogYesButton"});
  expect("Ada");
  driver.Press("UILogoutButton");
  driver.Press("UIDialogGoToShip");
  // Buttons count from 0 and characters from 1, so button 1 is Grace and button 2 further down is
  // Nobody.
  driver.Press("UIShipButton_1");
  driver.Press("UICharaSelectButton_1");
  expect("Grace");
  EXPECT_EQ(Global::loginSequence->useLoginParam.kestromID, "countess") << "the lobby shows it to whoever moves";
  for (auto button : {"UIGotoOtherButton", "UIGotoTitleButton", "UIGotoSelectCharacterButton"}) driver.Press(button);
  driver.Press("UICharaSelectButton_0");
  expect("Ada");
  // Who thinks better of it finds the usual way in.
  for (auto button : {"UIGotoOtherButton", "UIGotoTitleButton", "UIGotoSelectCharacterButton"}) driver.Press(button);
  driver.Expect("UICharaSelectButton_0");
  driver.Press("UIReturnButton");
  driver.Expect("UIShipButton_0");
  for (auto button : {"UIReturnButton", "01_GamePlay", "UIShipButton_0"}) driver.Press(button);
  // The first login uses the account that was already in use and goes back from its list to the
  // form. The second uses another one and enters the lobby. The served list is cleared in each
  // round, so the check after the loop is about the second login alone.
  for (auto [id, next] : {std::pair{"countess", "UIReturnButton"}, {"duchess", "UICharaSelectButton_0"}}) {
    server->served.clear();
    driver.Type("KestromID", id);
    driver.Type("Password", "analytical");
    driver.Press("UILoginButton");
    driver.Press(next);
  }
  expect("Ada");
  EXPECT_THAT(server->served, testing::Contains("GetCharaListLogin")) << "another account has other characters";
  // A character that the server tells nothing of doesn't play with the goods of the last one.
  for (auto button : {"UIGotoOtherButton", "UIGotoTitleButton", "UIGotoSelectCharacterButton"}) driver.Press(button);
  driver.Press("UICharaSelectButton_2");
  driver.Expect("not found");
  driver.Press("UIDialogCloseButton");
  driver.Expect("UITitleLogoTouchButton");
}

// It is never kept: whoever logs in by himself types another one each time.
TEST_F(TitleTest, AnAccountMayAskForAOneTimePass) {
  using namespace Tarvex::Common::O::Response;
  // Both starts need the handlers, as each Start makes a new server. The account is also marked as
  // one with the maker, in the same assignment that asks for the pass.
  const auto start = [this] {
    Start(true);
    server->On([](StandInCall& call, LoginResponse& reply) {
      reply.UserNo = call.account.userNo;
      reply.OtpFlag = call.account.isWithMaker = true;
    });
    server->On([](StandInCall& call, AuthenticateOneTimePassResponse&) {
      if (call.fields.at("ONETIMEPASS") != "246810") call.result = ResultID::FAILED_ONETIMEAUTH_INPUT_MISS;
    });
  };
  start();
  TouchTitle();
  for (auto button : {"02_CharacterChange", "02_VeltraneSync", "UIShipButton_0"}) driver.Press(button);
  driver.Type("KestromID", "countess");
  driver.Type("Password", "analytical");
  // The two toggles keep the ID and the password. That is why the second start goes from
  // 01_GamePlay straight to the question for the pass.
  for (auto button : {"UIKestromIDToggleButton", "UIPasswordToggleButton", "UILoginButton"}) driver.Press(button);
  // An empty pass and a wrong one both end in a notice that can be closed, and the form is still
  // there for the next attempt.
  for (auto wrong : {"", "135790"}) {
    driver.Type("OneTimePassword", wrong);
    driver.Press("UISendButton");
    driver.Press("UIDialogCloseButton");
  }
  // The line break has to be dropped when pasting, because the server compares the pass with the
  // bare digits.
  PlatformFeed::Device().clipboard = "246810\n";
  driver.Press("UIPasteButton");
  driver.Press("UISendButton");
  driver.Press("UICharaSelectButton_0");
  driver.Expect("LobbyScene");

  start();
  driver.Press("UITitleLogoTouchButton");
  driver.Press("01_GamePlay");
  driver.Type("OneTimePassword", "246810");
  driver.Press("UISendButton");
  driver.Press("UICharaSelectButton_0");
  driver.Expect("LobbyScene");
}

TEST_F(TitleTest, AnAccountMovesByItsPassPhrase) {
  Start(true);
  server->account.isOnOtherDevice = true;
  auto& saved = Global::system->UserData;  // from the time before it went to the other device
  // The save carries the same numbers as the account that comes back. The age check must be
  // forgotten all the same, so comparing the numbers would not be enough.
  saved.Setup(server->account.userNo, static_cast<int>(server->account.character.charano));
  saved.storage.isAgeChecked = true;
  saved.Save();
  driver.Press("UIInheritingButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("InheritingSelectVeltrane");
  // A copy, as the check at the end compares it with the token after the move.
  const std::string token = Global::loginSequence->deviceParams.deviceToken;
  driver.Type("GameID", "PLAYER0001");
  TypePhrase("000000000000999");  // too short
  driver.Press("UISendButton");
  driver.Press("UIDialogCloseButton");
  TypePhrase("0000000000009999");
  driver.Press("UISendButton");
  driver.Press("UIDialogCloseButton");  // the server knows another one
  // Emptied so that the right ID can only come from the clipboard. Its two lines are separated by
  // a carriage return and a line feed, and each paste button has to pick its own part without
  // them.
  driver.Type("GameID", "");
  PlatformFeed::Device().clipboard = "PLAYER0001\r\n0000000000001001";  // as the other device has copied it
  driver.Press("UIPasteButton");
  driver.Press("UIPasteButton2");
  driver.Press("UISendButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Global::player->Personal.CharacterName, "Ada");
  EXPECT_EQ(Global::system->AccountData.storage.VeltraneID, "PLAYER0001");
  EXPECT_FALSE(saved.storage.isAgeChecked);
  EXPECT_NE(Global::loginSequence->deviceParams.deviceToken, token);
}

TEST_F(TitleTest, WhoTakesOverNoAccountIsBackAtTheTitleAndHearsIt) {
  Start(true);
  driver.Press("UIInheritingButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIReturnButton");
  driver.Expect("UIInheritingButton");
  driver.ExpectGone("UIReturnButton");
  // The inheriting screens must not leave the title without its own music.
  EXPECT_EQ(Global::mainAudio->object->Find("Channel0")->Get<AudioSource>()->clip->name, "BGM_Title");
}

TEST_F(TitleTest, AnAccountOfTheMakerMovesToo) {
  Start(true);
  server->account.isOnOtherDevice = true;
  // Marks the character as already linked to the maker's account. The move therefore goes through
  // the login of that account and then asks for the pass phrase.
  server->account.character.sended = Tarvex::Common::O::Character::Sended::Sended;
  server->account.details.mainClass = Tarvex::Common::O::Character::ClassType::Force;
  TouchTitle();
  HearGuide("MiravelFirstCollision", 3);
  driver.Press("CharaInheritCollision");
  driver.Press("InheritingSelectKestrom");
  driver.Press("UIShipButton_1");
  driver.Type("KestromID", "countess");
  driver.Type("Password", "has a space");
  driver.Press("UILoginButton");
  driver.Press("UIDialogCloseButton");
  // The ID was kept after the refusal, so only the password is typed again.
  driver.Type("Password", "analytical");
  // Only the ID is to be remembered, which is why the saved password is expected to be empty.
  driver.Press("UIKestromIDToggleButton");
  driver.Press("UILoginButton");
  TypePhrase("0000000000001001");
  driver.Press("UISendButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIReturnButton");
  driver.Press("UILoginButton");  // no longer one that has to move
  driver.Press("UICharaSelectButton_0");
  driver.Expect("LobbyScene");
  const auto& saved = Global::system->AccountData.storage;
  EXPECT_EQ(Global::player->Personal.Nickname, "Countess");
  EXPECT_EQ(Global::player->Avatar.VessaClass, Definition::VessaClass::Force);
  EXPECT_TRUE(Global::comm->IsCorvanthCharacter(1)) << "made here and linked later";
  // Ships count from 1 and their buttons from 0: UIShipButton_1 is saved as ship 2.
  EXPECT_EQ(saved.KestromID + saved.KestromIDSelectShipNo, "countess2");
  EXPECT_EQ(saved.KestromIDPassword, "") << "nobody has asked to keep it";
}

TEST_F(TitleTest, ACharacterJoinsAnAccountOfTheMaker) {
  Start(true);
  PlayOn();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("EXAction_Info");
  const auto own = Global::comm->CurrentUserNO();
  const auto logIn = [&](std::string_view id, std::string_view password) {
    driver.Type("KestromID", id);
    driver.Type("Password", password);
    driver.Press("NextWindowButton");
  };
  // The first round goes as far as the name and turns back to the lobby, which has to restore the
  // player's own number. The second logs in again and stays, and the link is completed after the
  // loop.
  for (bool isLinked : {false, true}) {
    Scenes::Load("LobbyCorvanthLinkScene");
    for (auto button : {"NextWindowButton", "NextWindowButton", "UIShipButton_1"}) driver.Press(button);
    // Five letters are too few and so are seven digits. The login that works has six and eight,
    // the shortest that the form lets through.
    logIn("count", "12345678");
    driver.Press("UIDialogCloseButton");  // too short
    logIn("counte", "1234567");
    driver.Press("UIDialogCloseButton");
    // Registered by name, since LoginResponse also answers the ordinary login. A user number is
    // filled in only if the login succeeds, so a refused one leaves the field untouched.
    server->On("LoginForVeltraneData", [&](StandInCall& call, Tarvex::Common::O::Response::LoginResponse& reply) {
      if (call.fields.at("PASSWORD") == "wrongwrong") call.result = ResultID::FAILED_AUTHORIZATION_ERROR;
      if (call.result == 0) reply.UserNo = call.account.LinkedUserNo();
    });
    logIn("counte", "wrongwrong");
    driver.Press("UIDialogCloseButton");
    EXPECT_EQ(Global::comm->CurrentUserNO(), own) << "a refusal names nobody";
    logIn("counte", "12345678");
    driver.Expect("LobbyCorvanthLinkScene: PlayerName");
    EXPECT_NE(Global::comm->CurrentUserNO(), own);
    driver.Wait(1);
    driver.ExpectGone("EXAction_Info");  // who recovers drive there pays as that account
    if (!isLinked) {
      driver.Press("UIReturnToLobbyButton");
      driver.Expect("LobbyScene");
      EXPECT_EQ(Global::comm->CurrentUserNO(), own) << "the lobby must not play as somebody else";
    }
  }
  driver.Press("UIDialogCancellation");
  driver.Press("NextWindowButton");  // what was typed is still there
  driver.Expect("LobbyCorvanthLinkScene: PlayerName");
  // An empty name and one of sixteen characters are refused. The name that follows has fifteen and
  // passes.
  for (auto refused : {"", "CountessOfLovela"}) {
    driver.Type("PlayerName", refused);
    driver.Press("NextWindowButton");
    driver.Press("UIDialogCloseButton");
  }
  driver.Type("PlayerName", "CountessOfLovel");
  driver.Press("NextWindowButton");
  // The first press sends the name on, the second confirms it.
  driver.Press("NextWindowButton");
  driver.Press("GoTitleButton");
  driver.Expect("TitleScene");
  driver.Wait(1);
  EXPECT_FALSE(Global::fade->IsMaskActived(3)) << "the shade behind the windows stays there";
  EXPECT_EQ(server->account.character.sended, Tarvex::Common::O::Character::Sended::Sended);
}

// Some stores take days until they know. Nobody plays the old account any more by then.
TEST_F(TitleTest, WhatWasPaidBeforeALinkIsCreditedAfterIt) {
  using namespace Tarvex::Common::O::Response;
  Start(true);
  PlayOn();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("EXAction_Info");
  // Notes the old account as the buyer. The test then links it, lets the payment finish in the
  // middle, and checks that the credit goes to the linked account, but only after days.
  Receipts::SetBuyer("ac_100", Global::comm->CurrentUserNO());
  Scenes::Load("LobbyCorvanthLinkScene");
  for (auto button : {"NextWindowButton", "NextWindowButton", "UIShipButton_1"}) driver.Press(button);
  server->On("LoginForVeltraneData", [](StandInCall& call, LoginResponse& reply) {
    reply.UserNo = call.account.LinkedUserNo();
    reply.NickName = "Countess";
  });
  // The flag lives in the lambda and is set at the first login for the link: that one is lost and
  // the next one passes. Other names don't touch it, because the name is compared first.
  server->fault = [isLost = false](auto& name) mutable {
    return name == "LoginForVeltraneData" && !std::exchange(isLost, true) ? Fault::Lost : Fault::None;
  };
  driver.Type("KestromID", "countess");
  driver.Type("Password", "analytical");
  driver.Press("NextWindowButton");
  driver.Expect("UIDialogYesButton");
  const std::string receipt = "x,%7B%22ac_100%22+paid%7D,signed,paid";
  // Sent while the question about the lost login stands on the screen, so the payment arrives
  // between two accounts.
  PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedSuccess, receipt);  // while the other account logs in
  for (auto button : {"UIDialogYesButton", "NextWindowButton", "GoTitleButton"}) driver.Press(button);
  driver.Expect("TitleScene");

  // After the link the server answers as the linked account. The store still reports the receipt
  // as unfinished, so the client meets it again at the next login.
  const int32_t linked = server->account.userNo = server->account.LinkedUserNo();
  const uint32_t before = server->account.ac;
  PlatformFeed::Device().unfinishedPurchase = receipt;
  PlayThrough({"UITitleLogoTouchButton", "02_CharacterChange", "02_VeltraneSync", "UIShipButton_0", "UILoginButton",
               "UICharaSelectButton_0"});
  driver.Wait(5);
  EXPECT_EQ(Global::player->Personal.UserNO, linked);
  EXPECT_EQ(server->account.ac, before);  // its buyer may come back

  // Static, so that the lambda can read it without capturing anything.
  static DateTime later;
  later = DateTime::UtcNow().AddDays(3);
  SetDateTimeSource([] { return later; });
  Scenes::Load("LobbyScene");
  driver.Press("UILoginBonusCloseButton");
  driver.Wait(5);
  // Gives the clock back before the check, as the source is shared with the tests that follow.
  SetDateTimeSource(nullptr);
  EXPECT_EQ(server->account.ac, before + 100);
}

TEST_F(TitleTest, WhoseLinkFailsHearsWhy) {
  using namespace Tarvex::Common::O::Response;
  Start(true);
  PlayOn();
  const auto logIn = [this] {
    Scenes::Load("LobbyCorvanthLinkScene");
    for (auto button : {"NextWindowButton", "NextWindowButton", "UIShipButton_1"}) driver.Press(button);
    driver.Type("KestromID", "counte");
    driver.Type("Password", "12345678");
    driver.Press("NextWindowButton");
  };
  // Refuses the link itself, after the name was confirmed. The notice leads back to the lobby,
  // where the old account plays on.
  server->On([](StandInCall& call, ForwardVeltraneDataResponse&) { call.result = ResultID::FAILED_INPORT_ERROR1; });
  logIn();
  driver.Type("PlayerName", "Countess");
  driver.Press("NextWindowButton");
  driver.Press("NextWindowButton");
  driver.Expect("108");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  // Here the failure comes right after the login, before a name is asked for, and its notice leads
  // to the title instead.
  server->On(
      [](StandInCall& call, ChangeTutorialStatusResponse&) { call.result = ResultID::FAILED_MOBILE_SETUP_INCOMPLETE; });
  logIn();
  driver.Expect("114");
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

// As long as the server knows of it, it leads back to the title.
TEST_F(TitleTest, ALinkThatWasInterruptedIsFinished) {
  using Tarvex::Common::O::Response::Response;
  Start(true);
  bool isHalfDone = true;
  // Until the client has sent ForwardVeltraneData, each DeviceDiscerment reply says that the link
  // is unfinished. Afterwards it passes unchanged. If the client never finished the link, PlayOn
  // would run out of steps and the check of the scene would fail.
  server->spoil = [&](const std::string& api, std::string body) {
    const auto reply = Response::ResponseFromObject(api, body).response;
    if (api == "ForwardVeltraneData") isHalfDone = false;
    if (api != "DeviceDiscerment" || !isHalfDone) return body;
    reply->Header->ResultCode = std::to_string(ResultID::SUCCESS_NOT_FORWARD_VELTRANE_CHARACTER);
    return MessagePack.Write(*reply);
  };
  PlayOn();
  EXPECT_EQ(Scenes::ActiveName(), "LobbyScene");
}
