/*
 * Plays the mag screen: a mag is chosen, then fed or taught with devices, and the outcome is
 * compared between the client and the server. Conditions such as the mag's levels are set in
 * server.account before the first Open, since the login passes them on. Where the client should
 * refuse by itself, the count of served calls shows that nothing was sent.
 */
#include "definitions/global.hpp"
#include "lobby_screen.hpp"
#include "net/comm_handler.hpp"
#include "state/global_item.hpp"
#include "state/global_mag.hpp"

// A young mag, which wants to eat.
struct MagTest : LobbyScreen {
  const Parameter::Mag::Amass& Mag() { return Global::mag->Mags.at(0).Amass; }
};

TEST_F(MagTest, GrowsOnWhatItEatsUntilItIsFull) {
  Open("LobbyMagScene");
  driver.Wait(1);
  driver.Press("MagList0");
  driver.Press("UIDecisionButton");
  driver.Wait(1);
  // Taken before the meals: three weapons are eaten one by one, so three fewer must be left.
  const std::size_t weapons = Global::item->ItemList(Definition::Item::KindID::Weapon).size();
  for (int meal = 0; meal < 3; ++meal) {
    driver.Press("ButtonItem0");
    driver.Press("UIGiveButton");
    driver.Press("UIDialogYesButton");
    driver.Wait(1);
  }
  EXPECT_EQ(Global::item->ItemList(Definition::Item::KindID::Weapon).size(), weapons - 3);
  ExpectSame();
  EXPECT_GT(Mag().Level(), 0);
  EXPECT_NEAR(Mag().Energy, server.account.details.mags.at(0).energy, 5);  // It digests one a second.
  driver.Press("ButtonItem0");
  // Changing the tab hides the chosen food, and giving it must then be impossible.
  driver.Press("02_Item");
  EXPECT_ANY_THROW(driver.Press("UIGiveButton")) << "what was chosen can't be seen any more";
  driver.Press("ButtonItem0");
  for (int time = 0; time < 2; ++time) {  // the food stays chosen
    driver.Press("UIGiveButton");
    driver.Expect("isn't hungry");
    driver.Press("UIDialogCloseButton");
  }
  driver.Press("UIReturnButton");
  driver.Press("UIReturnButton");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(MagTest, AsksBeforeItEatsSomethingRare) {
  // The whole pack is made rare, so that it doesn't matter which item ButtonItem0 stands for.
  for (auto& item : server.account.details.itemsInPack) item.rarity = 7;
  Open("LobbyMagScene");
  for (auto* control : {"MagList0", "UIDecisionButton", "ButtonItem0", "UIGiveButton", "UIDialogYesButton"})
    driver.Press(control);
  driver.Expect("This is a rare item");
  driver.Press("UIDialogNoButton");
  EXPECT_EQ(Calls("GiveFoodCharaMag"), 0);
}

TEST_F(MagTest, DevicesTeachASkillOrMakeItForgotten) {
  auto& mag = server.account.details.mags.at(0);
  mag.paramLevel1 = 99;
  mag.paramLevel2 = 2;
  Open("LobbyScene");
  // Has to follow the first Open, which logs in, and precede the mag screen, which then lists the
  // Quiet Bell. The next test leaves it out and finds no bell.
  Global::comm->corvanthCharacters.insert(1);
  Open("LobbyMagScene");
  driver.Press("MagList0");
  driver.Press("UICancelButton");
  driver.Expect("Ember Seed");
  driver.Expect("Quiet Bell");
  constexpr const char *seed = "ButtonItem0", *bell = "ButtonItem1";
  const auto give = [this](const char* device) {
    driver.Press(device);
    driver.Press("UIGiveButton");
  };
  give(bell);
  driver.Press("02_Technic");
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  EXPECT_EQ(Mag().TechnicLv, 1);
  give(bell);  // the mag isn't old enough any more
  driver.Press("UIDialogCloseButton");
  // The second bell was turned down before a call, so the first stays the only one.
  EXPECT_EQ(Calls("GiveMagDevice"), 1);
  give(seed);
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  EXPECT_GT(Mag().StrikeLv, 0);
  ExpectSame();
}

TEST_F(MagTest, OfACharacterMadeHereForgetsNothing) {  // the server wouldn't hear which skill
  Open("LobbyMagScene");
  driver.Press("MagList0");
  driver.Press("UICancelButton");
  driver.Expect("Ember Seed");
  // The seed was found first, so the list is there and the bell's absence means something.
  EXPECT_ANY_THROW(driver.Expect("Quiet Bell"));
}

TEST_F(MagTest, WithoutAMagThereIsNothingToDo) {
  server.account.details.mags.clear();
  Open("LobbyMagScene");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
}
