// Pages that no screen of the game opens: for events, and for those who make the game.
#include <numeric>

#include "base/format.hpp"
#include "base/log.hpp"
#include "character/xyz_test.hpp"
#include "content/content_file.hpp"
#include "content/records/asset_bundle.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/bundle.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "lobby_screen.hpp"
#include "model/quest/information.hpp"
#include "net/messages/friend.hpp"
#include "scenes/lobby/chip_lab/cg_grind_info_window.hpp"
#include "scenes/quest/result/relief_control.hpp"
#include "scenes/story/story_developer_pages.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/generic_dialog.hpp"

namespace {
struct UnopenedPagesTest : LobbyScreen {
  // Everything on it can be read and touched.
  void ExpectGoodPicture(const char* name) {
    std::string faults;
    driver.Wait(1);
    // Collects what is logged as an error while the picture command looks at the page. The handler
    // refers to the local string, so it has to be taken off before this method returns.
    LogErrorsTo([&](std::string_view fault) { faults += fault; });
    driver.Run("picture " + (folder.path / name).string());
    LogErrorsTo(nullptr);
    EXPECT_EQ(faults, "");
  }
};
}  // namespace

TEST_F(UnopenedPagesTest, ThePlayerChoosesWhomToCallForHelp) {
  std::vector<int32_t> called;
  Play([&]() -> Task {
    auto& raid = Global::quest->RaidBossInformation = New<Parameter::Quest::RaidBoss>();
    raid->ReliefRequestMax = 28;
    // Numbers people upwards and lets each one have played a minute later than the one before: of
    // the 26 friends, 100 was there 1000 minutes ago and 125 only 975.
    const auto meet = [](auto& people, int count, int first) {
      people.clear();
      for (int i = 0; i < count; ++i) {
        auto& one = people.emplace_back();
        one.userno = first + i;
        one.charaname = "Player " + std::to_string(first + i);
        one.difdateminute = static_cast<uint32_t>(1000 - i);
      }
    };
    meet(Global::friend_->Friends, 26, 100);
    meet(Global::friend_->Guests, 5, 500);
    called = co_await CoChooseRelief(true);
  });
  driver.Expect("28/28");
  driver.Expect("Player 125");  // has played last
  ExpectGoodPicture("relief.png");
  // At the start all 26 friends and the guests 500 and 501 are chosen, which makes 28. A further
  // guest is refused until 500 is dropped; then 502 fits in. Dropping friend 100 leaves 27.
  driver.Press("TabButton2");
  driver.Press("ReliefListButton_2");  // one too many
  driver.Expect("28/28");
  driver.Press("ReliefListButton_0");
  driver.Press("ReliefListButton_2");
  driver.Press("TabButton1");
  driver.Press("ReliefListButton_0");
  driver.Expect("27/28");
  driver.Press("UIReliefSendButton");
  driver.Wait(1);
  std::vector<int32_t> expected(25);
  // Counting through the reverse iterators puts 101 at the end and 125 at the front: the friend
  // who played last is called first. The guests follow in the order of their list.
  std::iota(expected.rbegin(), expected.rend(), 101);
  expected.insert(expected.end(), {501, 502});
  EXPECT_EQ(called, expected);
}

TEST_F(UnopenedPagesTest, AScreenCanHaveADialogOfItsOwn) {
  std::string answer;
  Play([&]() -> Task {
    auto& screen = dynamic_cast<MenuBaseScene&>(*Scene::scene);
    const Child<GenericDialog> dialog{screen.world2D, "Dialog"};
    dialog->textTitle->text = "A title";
    dialog->textMessage->text = "What it is about\nin two lines";
    dialog->OpenDialog({{"ButtonA", "First"}, {"ButtonB", "Second", false}, {"ButtonC", "Third"}},
                       GenericDialog::WindowSize::Medium);
    // The fade is switched by a static call and doesn't belong to the dialog. It has to be taken
    // away by hand once a button has come in.
    GenericDialog::SetVisibleFade(true);
    answer = (co_await screen.presses.CoNext()).message;
    GenericDialog::SetVisibleFade(false);
  });
  driver.Expect("A title");
  ExpectGoodPicture("dialog.png");
  driver.Press("ButtonC");
  EXPECT_EQ(answer, "ButtonC");
}

TEST_F(UnopenedPagesTest, WritersOfStoriesSeeTheirCharactersOnAnEmptyStage) {
  Contents::AssetBundle::Illust_StoryEventCharacter::Format pictures;
  pictures.RootPath = "Illust/";
  pictures.Information.emplace_back().Filename = "chara_80000_2";
  TextAsset notes;  // instead of a picture: the client draws one
  server.files["chara_80000_2.andab"] = MakeBundle({{"notes", &notes}});
  ContentFile<Contents::AssetBundleID>().Add(Contents::AssetBundleID::Illust_StoryEventCharacter, pictures).Deploy();
  Play([]() -> Task { co_return; });
  Scenes::Register(Shape<StoryEffectSample>("StoryEffectSample"));
  Open("StoryEffectSample");
  auto* character = SceneObject::New("Character", Scene::scene->world2D)->Add<StoryCharacterDebug>();
  character->Setup("chara_80000_2");
  // Setup just begins to fetch the bundle from the server, hence the two checks around the wait.
  EXPECT_TRUE(character->IsLoading());
  driver.Wait(2);
  EXPECT_FALSE(character->IsLoading());
  EXPECT_GT(character->object->localScale.y, 1);
  ExpectGoodPicture("character.png");
  // The database is static and would hand this test's one picture on to the tests after it.
  Contents::General::Database::Of(Contents::ContentsID::AssetBundle).Release();
}

TEST_F(UnopenedPagesTest, TheFieldOfTheColourPickerCanBeLookedAt) {
  Play([&]() -> Task {
    auto& screen = dynamic_cast<MenuBaseScene&>(*Scene::scene);
    const Child<XYZTest> page{screen.world2D, "Colours", Hidden};
    co_await screen.CoOpenWindow(page);
    // Keeps the coroutine, and with it the page that it owns, alive until the player leaves; other
    // presses are thrown away.
    while (!(co_await screen.presses.CoNext()).IsLeave()) {
    }
  });
  driver.Expect("RGB(25,25,25)");
  // 70000 lies beyond the end of the field and is held at 60000.
  for (const char* value : {"X/Value 70000", "Y/Value 30000", "Z/Value 10000"})
    driver.Run("type " + std::string(value));
  driver.Expect("RGB(255,0,0)");
  driver.Expect("60000");  // there the field ends
  ExpectGoodPicture("colours.png");
}

TEST_F(UnopenedPagesTest, AShortPreviewTellsHowFarMaterialRaisesTheAbility) {
  std::string seen;
  Play([&]() -> Task {
    const auto chip = [](int ability) {
      auto made = New<ChipMaterial::Chip>();
      made->Dynamic.Level = made->Spec.MaxLevel = 1;
      made->Dynamic.AbilityGroupID = 9;
      made->Dynamic.AbilityLevel = ability;
      made->Dynamic.AbilityMaxLevel = 4;
      return made;
    };
    const Child<CGGrindInfoWindow> panel{Scene::scene->world2D, "Panel"};
    // The chip to be raised has ability 2 of 4 at most. No material gives no preview, one chip
    // gives 2 + 1 = 3, and two give 2 + 2 = 4, which is written as MAX. An empty slot counts for
    // nothing.
    for (const ChipMaterial::Chips& material : {ChipMaterial::Chips{nullptr}, {nullptr, chip(1)}, {chip(1), chip(1)}}) {
      panel->SetUpChipStatus(chip(2), material);
      seen += panel->after.Root()->IsActive() ? panel->after.Ability->text + "; " : "none; ";
    }
    co_return;
  });
  driver.Expect("LobbyScene");  // it has been shown
  const auto raised = [](const char* level) {
    return Format(Contents::Text::Database::GetString_UI("chip_grind_ability_level_up"),
                  "<color=yellow>" + std::string(level) + "</color>");
  };
  EXPECT_EQ(seen, "none; " + raised("3") + "; " + raised("MAX") + "; ");
}
