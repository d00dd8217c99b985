/*
 * Drives the class counter of the lobby through its buttons and checks what is shown, what the
 * server is told and what the player's state holds afterwards. A choice stays on the client until
 * the scene is left, by the return button or by an order, and then goes out as one ChangeCharaJob
 * call. The answer can take chips and units off the palettes, so several tests replace it and look
 * at whether the client follows.
 */
#include "definitions/global.hpp"
#include "lobby_screen.hpp"
#include "net/messages/character_messages.hpp"
#include "state/give_away.hpp"
#include "state/global_player.hpp"

using Tarvex::Common::O::Character::ClassType;

struct ClassCounterTest : LobbyScreen {
  ClassCounterTest() {
    // Index 5 belongs to ClassButton5, the Techter. After the change the player has to have
    // exactly these values, 620 HP and 45 strike.
    server.account.details.charaParameter[5].strike = 45;
    server.account.details.charaParameter[5].hp = 620;
  }
  // The first press only looks at a class, the second press of the same button asks, and Yes takes
  // it. The calling test must not have that button selected already.
  void Choose(const char* button) {
    driver.Press(button);
    driver.Press(button);
    driver.Press("UIDialogYesButton");
    driver.Wait(1);
  }
};

TEST_F(ClassCounterTest, AHeroOfTheSiblingGameIsAHunterHere) {
  server.account.character.classType = ClassType::Hero;
  Open("LobbyClassScene");
  driver.Press("ClassButton5");
  driver.Expect("Hunter → Techter");
}

TEST_F(ClassCounterTest, TheServerHearsOfTheClassWhenThePlayerLeaves) {
  Open("LobbyClassScene");
  driver.Press("ClassButton5");
  driver.Expect("Hunter → Techter");
  driver.Expect("(+120)");
  driver.Expect("(-5)");
  driver.Press("ClassButton2");  // another one in between: it only looks
  // Looking at ClassButton2 undid the first press, so two more are needed before the question
  // comes.
  driver.Press("ClassButton5");
  driver.Press("ClassButton5");
  driver.Press("UIDialogYesButton");
  driver.Expect("Techter");
  driver.ExpectGone("(+120)");
  // Taking the class shows it at once, but the call waits for the return button.
  EXPECT_EQ(Calls("ChangeCharaJob"), 0);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Calls("ChangeCharaJob"), 1);
  EXPECT_EQ(server.account.details.mainClass, ClassType::Techtor);
  EXPECT_EQ(Global::player->Avatar.VessaClass, Definition::VessaClass::Techter);
  EXPECT_EQ(Global::player->PointMaximum.HP, 620);
  EXPECT_EQ(Global::player->Status.Strike, 45);

  Open("LobbyClassScene");  // the second time
  Choose("ClassButton0");
  Choose("ClassButton5");  // back to what it was
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  // Going to class 0 and back to 5 leaves the class that the server already has, so the count
  // stays at 1.
  EXPECT_EQ(Calls("ChangeCharaJob"), 1);
}

TEST_F(ClassCounterTest, TellsWhatTheServerHasTakenOff) {
  server.account.details.palettes.resize(1);
  server.account.details.palettes[0].chipslot0 = 20000001;
  server.On([](StandInCall&, Tarvex::Common::O::Response::ChangeCharaJobResponse& reply) {
    // One palette with empty slots, in place of the one that held the chip.
    reply.palettes.resize(1);
    reply.isReleaseChip = true;
  });
  Open("LobbyClassScene");
  // Without this check the last one would also pass if the chip had never been on.
  EXPECT_TRUE(Global::player->Equipment->Palette[0].Chip[0].Enable);
  Choose("ClassButton1");
  driver.Press("UIReturnButton");
  driver.Expect("can't use some of your chips");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  EXPECT_FALSE(Global::player->Equipment->Palette[0].Chip[0].Enable);
}

// The answer tells only of weapons and chips, and the player may go on to any screen.
TEST_F(ClassCounterTest, UnitsThatTheServerHasTakenOffAreOff) {
  constexpr int64_t ArmPlate = 20000019;
  auto& palettes = server.account.details.palettes;
  palettes.resize(1);
  palettes[0].Unit_ARM = ArmPlate;
  server.On([&](StandInCall&, Tarvex::Common::O::Response::ChangeCharaJobResponse& reply) {
    // The account changes along with the answer, so that whatever is fetched later agrees with it.
    palettes[0].Unit_ARM = 0;
    reply.palettes = palettes;
    reply.isReleaseEquip = true;
  });
  Open("LobbyClassScene");
  EXPECT_TRUE(GiveAway::IsInUse(ArmPlate));
  Choose("ClassButton1");
  driver.Press("UIReturnButton");
  driver.Expect("UIDialogCloseButton");
  // The dialog is still open here: the unit has to be off before the player can go on.
  EXPECT_FALSE(GiveAway::IsInUse(ArmPlate));
}

TEST_F(ClassCounterTest, AnOrderToLeaveComesRightAfterATouch) {
  Open("LobbyClassScene");
  Choose("ClassButton1");
  driver.Press("ClassButton2");
  OrderToLeave("LobbyChipDepotScene");
  driver.Expect("LobbyChipDepotScene");
  // ClassButton1 was confirmed and ClassButton2 merely looked at, so Ranger is what gets sent.
  EXPECT_EQ(server.account.details.mainClass, ClassType::Ranger);
}

// The server takes a chip off; the one that was linked to it goes with it.
TEST_F(ClassCounterTest, LinkedChipsComeOffWithTheirs) {
  constexpr int64_t Ember = 20000001, Night = 20000003, Thorn = 20000004;
  auto& palettes = server.account.details.palettes;
  palettes.resize(1);
  palettes[0].chipslot0 = Night;
  palettes[0].chipslot1 = Ember;
  // Thorn sits in no slot of its own and is in use just through Night. Ember has slot 1 to itself
  // and has to survive.
  palettes[0].childrenChip = {{.parentItemNo = Night, .childItemNos = {Thorn, 0, 0}}};
  server.On([&](StandInCall&, Tarvex::Common::O::Response::ChangeCharaJobResponse& reply) {
    palettes[0].chipslot0 = 0;
    palettes[0].childrenChip.clear();
    reply.palettes = palettes;
    reply.isReleaseChip = true;
  });
  Open("LobbyClassScene");
  Choose("ClassButton1");
  driver.Press("UIReturnButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  EXPECT_TRUE(GiveAway::IsInUse(Ember));
  EXPECT_FALSE(GiveAway::IsInUse(Thorn));
}
