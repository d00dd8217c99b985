#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/companion.hpp"
#include "scenes/lobby/pets/pet_windows.hpp"
#include "scenes/lobby/pets/summoner_chip_window.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_pet.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using namespace Tarvex::Common::O::Response;

// A pet that eats five times, three eggs and many chips.
struct PetsTest : LobbyScreen {
  // This is the server's pet, not the one on screen; a change made after the list was fetched
  // stays unknown to the device until it asks again.
  auto& Pet() { return server.account.pets.at(0); }
  void Enter() {
    Open("LobbySummonerScene");
    driver.Press("SummonerPetUI0");
    driver.Wait(1);
  }
  void ChooseEggWhenFull() {  // for an hour it eats no more, unless the player pays
    // Counts the meals left: it starts at 5, and one meal makes it 4. Both fields must be set
    // before Enter, which loads the list.
    Pet().veltraneSynthNum = 0;
    Pet().veltraneNextResetTime = DateTime::Now().AddSeconds(3600);
    Enter();
    Global::system->IsCommunication = true;
    driver.Press("UIEggButton");
    driver.Press("EggItemUI0");
  }
  // Call this once the reply has arrived, hence the waits before it. Of the items only the number
  // is compared, so it notices food that was eaten on one side only.
  void ExpectSame() {
    const auto& shown = Global::pet->petList.at(0);
    EXPECT_EQ(std::tuple(shown.level, shown.exp, shown.hp, shown.veltraneSynthNum),
              std::tuple(Pet().level, Pet().exp, Pet().hp, Pet().veltraneSynthNum));
    EXPECT_EQ(Global::account->Account->ac, server.account.ac);
    EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), server.account.details.itemsInPack.size());
  }
};

TEST_F(PetsTest, GrowsOnEggsAndChips) {
  Enter();
  driver.Press("UIEggButton");
  driver.Press("UIGiveButton");
  driver.Expect("Choose an egg first");
  driver.Press("UIDialogCloseButton");
  driver.Press("EggItemUI0");
  driver.Expect("(+90)");
  driver.Press("UIGiveButton");
  driver.Expect("Feed Speckled Egg");
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  EXPECT_EQ(Pet().hp, 7);
  EXPECT_EQ(Pet().level, 2);
  ExpectSame();
  driver.Press("EggItemUI0");  // somebody has grown up in it
  driver.Press("UIGiveButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("has grown up");
  driver.Press("UIDialogNoButton");
  driver.Press("UIReturnButton");

  driver.Press("UIChipButton");
  driver.Press("Star");
  driver.Press("UIGiveButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("Star is rare");
  driver.Press("UIDialogNoButton");
  driver.Press("ChipPaletteIcon2");
  driver.Press("UISwitchingButton");  // the choice stays
  driver.Press("UIGiveButton");
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  // Of five meals the egg took one and the chips together another.
  EXPECT_EQ(Pet().veltraneSynthNum, 3);
  ExpectSame();
  driver.Press("UIReturnButton");
  driver.Press("UIReturnButton");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(PetsTest, EatsAgainForExactlyThePrice) {
  ChooseEggWhenFull();
  for (const int ac : {99, 100}) {
    // Both sides get the same sum, or the device and the server would judge the price differently.
    // At 99 the player is offered to buy more; 100 is just enough and leaves 0.
    Global::account->Account->ac = server.account.ac = static_cast<uint32_t>(ac);
    driver.Press("UIGiveButton");
    driver.Press("UIDialogPetRecoveryButton");
    driver.Wait(1);
    if (ac < 100) driver.Press("UIDialogNoButton");  // to buy more
  }
  driver.Expect("Button can eat again");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIDialogYesButton");  // the egg is still chosen
  driver.Wait(1);
  // Paying brings back all five meals, and the egg then uses one of them.
  EXPECT_EQ(Pet().veltraneSynthNum, 4);
  EXPECT_EQ(server.account.ac, 0u);
  ExpectSame();
}

TEST_F(PetsTest, NobodyPaysForMealsThatHaveComeBack) {
  ChooseEggWhenFull();
  Global::account->Account->ac = server.account.ac = 100;
  driver.Press("UIGiveButton");
  // Changed on the server alone: the device still believes the pet is full and offers to sell
  // meals. The server must take nothing, and the next try leads to the ordinary question.
  Pet().veltraneNextResetTime = {};  // the device's clock is late
  driver.Press("UIDialogPetRecoveryButton");
  driver.Wait(1);
  EXPECT_EQ(server.account.ac, 100u);
  driver.Press("UIDialogCloseButton");
  driver.Press("UIGiveButton");
  driver.Expect("UIDialogYesButton");
}

// Who feeds a pet at once when its time has come, and whose clock is a little ahead, isn't refused.
TEST_F(PetsTest, EatsWhenTheServerSaysSo) {
  // Static so that the clock function can use it without a capture. It is set to 0 separately
  // because a static keeps its value if the test is repeated in one process.
  static double ahead;
  ahead = 0;
  SetDateTimeSource([] {
    static const DateTime start = DateTime::FromCalendar(2026, 12, 24, 12);
    return start.AddSeconds(ahead);
  });
  // The deleter of a shared_ptr runs even when the pointer is null, so the real clock comes back
  // however the test ends.
  const auto restore = std::shared_ptr<void>(nullptr, [](void*) { SetDateTimeSource(nullptr); });
  // The server reads the same clock, so it is set back a minute while the server answers for the
  // list and forward again with the reply. The device is thus 60 seconds ahead of it.
  server.fault = [](auto& name) {
    if (name == "GetPetList") ahead -= 60;
    return StandIn::Fault::None;
  };
  server.spoil = [](auto& name, std::string reply) {
    if (name == "GetPetList") ahead += 60;
    return reply;
  };
  ChooseEggWhenFull();
  // The meals return at 3600. The device's clock now says 3630 but the server's only 3570, so
  // there are still none. Another 60 seconds bring the server to 3630.
  ahead += 3630;
  driver.Wait(1);
  driver.Expect("Meals: 0");
  ahead += 60;
  driver.Expect("Meals: 5");
  driver.Press("UIGiveButton");
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  EXPECT_EQ(Pet().veltraneSynthNum, 4);
  ExpectSame();
}

TEST_F(PetsTest, TellsWhatFoodIsWasted) {
  const struct {
    uint8_t level, strike, others;
    const char* text;
  } cases[]{{1, 49, 50, "Part of it"},  // HP is full
            {30, 5, 5, "highest level"},
            {30, 50, 50, "as far as it can"}};
  for (auto& [level, strike, others, text] : cases) {
    Pet().level = level;
    Pet().strike = strike;
    Pet().hp = Pet().firearm = Pet().technic = Pet().dex = others;
    Enter();
    driver.Press("UIEggButton");
    driver.Press("EggItemUI0");
    driver.Press("UIGiveButton");
    driver.Expect(text);
    // A pet that can't grow at all gets a plain notice, whereas the two other cases ask whether to
    // feed it anyway.
    driver.Press(strike == 50 ? "UIDialogCloseButton" : "UIDialogNoButton");
  }
}

TEST_F(PetsTest, AMealWhoseReplyWasLostIsEatenOnce) {
  using Fault = StandIn::Fault;
  // Cuts off the first meal only: exchange returns false once and true from then on. Other calls
  // are let through before it is reached and don't use up the cut.
  server.fault = [isCut = false](auto& name) mutable {
    return name != "GiveFoodCharaPet" || std::exchange(isCut, true) ? Fault::None : Fault::CutOff;
  };
  Enter();
  driver.Press("UIEggButton");
  driver.Press("EggItemUI0");
  // Two touches in a row, as from an impatient player, must lead to one question and one meal.
  Scene::Message("UIGiveButton");
  Scene::Message("UIGiveButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Wait(1);
  EXPECT_EQ(Pet().veltraneSynthNum, 4);
  ExpectSame();
}

TEST_F(PetsTest, AnOrderToLeaveIsFollowedFromEveryPage) {
  const std::vector<const char*> ways[]{{},
                                        {"SummonerPetUI1"},
                                        {"SummonerPetUI1", "UIEggButton"},
                                        {"SummonerPetUI1", "UIChipButton", "UISwitchingButton"}};
  for (auto& way : ways) {
    Open("LobbySummonerScene");
    for (auto* control : way) driver.Press(control);
    OrderToLeave("LobbyClassScene");
    driver.Expect("LobbyClassScene");
  }
  // With no pets there is nothing to show, so the scene says so and goes back to the lobby.
  server.account.pets.clear();
  Open("LobbySummonerScene");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
}

TEST_F(PetsTest, ThePlayerGoesOnWhenTheListIsWithoutThePetAfterAMeal) {
  Enter();
  driver.Press("UIEggButton");
  driver.Press("EggItemUI0");
  // Set after Enter, so the pet is there when it is fed. The reply to the meal then brings no pet,
  // and the list fetched afterwards is empty; the page must still let the player out.
  server.On([](StandInCall&, GiveFoodCharaPetResponse& reply) { reply.petParam = nullptr; });
  server.On([](StandInCall&, GetPetListResponse&) {});
  driver.Press("UIGiveButton");
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(PetsTest, APickerOfChipsSortsItselfAndLosesWhatIsEaten) {
  int64_t chosen = 0, viewed = 0;
  Play([&]() -> Task {
    auto& screen = dynamic_cast<MenuBaseScene&>(*Scene::scene);
    // No pet scene has fetched the list here, so it must be filled before Setup asks for pet 0.
    Global::pet->petList = server.account.pets;
    const Child<SummonerPetInfo> pet{screen.world2D, "SummonerPetInfo", Hidden};
    const Child<SummonerChipWindow> chips{screen.world2D, "SummonerChipWindow", Hidden};
    pet->Setup(0, nullptr);
    chips->objPetInfoWindow = pet;
    chips->Initialize([&](int64_t itemNO) { chosen = itemNO; }, [&](int64_t itemNO) { viewed = itemNO; });
    co_await screen.CoOpenWindow(pet, chips);
    for (;;) {
      const Press press = co_await screen.presses.CoNext();
      if (press.IsLeave()) break;
      // Eat is the test's own message and stands for a finished meal. Anything else goes to the
      // window, which reports a choice through the first callback.
      if (press.message == "Eat")
        chips->UseChip(chosen);
      else
        chips->MessageControl(press.message);
      chips->SetSelectChip(chosen);
    }
  });
  driver.Wait(1);
  driver.Press("ChipPaletteIcon4");  // the first ones are stacks
  EXPECT_GT(chosen, 0);
  driver.Run("picture " + (folder.path / "chips.png").string());
  // Empties the variable while the window still has the chip selected, so a callback for the
  // second press would show up as a number other than 0.
  const int64_t first = std::exchange(chosen, 0);
  driver.Press("ChipPaletteIcon4");  // it is chosen already
  EXPECT_EQ(chosen, 0);
  driver.Press("UIChipSortButton");
  driver.Expect("Number");
  driver.Press("Filter_Off");
  driver.Wait(1);
  EXPECT_EQ(driver.Run("show").find("Button can eat"), std::string::npos);
  driver.Press("UISortReturnButton");
  driver.Wait(1);
  // The loop passes chosen to UseChip, so it must name the chip again before the message is sent.
  chosen = first;
  Scene::Message("Eat");
  driver.Wait(1);
  EXPECT_FALSE(Global::player->Equipment->Inventory->Item.Find(first));
}
