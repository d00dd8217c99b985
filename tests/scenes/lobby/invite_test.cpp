/*
 * Enters invitation codes and collects the rewards for invited friends through the invitation
 * menu. OpenMenu notes the FUN that the player has before the menu opens, and the tests measure
 * gains against it, both in the game and in the server's account. Further tests let the server
 * refuse the rewards or name none for a code.
 */
#include "base/format.hpp"
#include "definitions/global.hpp"
#include "engine/platform.hpp"
#include "lobby_screen.hpp"
#include "net/messages/invitation.hpp"
#include "net/result_id.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"

struct InviteTest : LobbyScreen {
  void OpenMenu() {
    server.account.lastBonus = DateTime::Now();  // it is not told
    Open("LobbyScene");
    driver.Expect("UIGotoInviteButton");
    Global::system->IsCommunication = true;
    fun = server.account.fun;
    driver.Press("UIGotoInviteButton");
  }
  void Send() {
    driver.Press("UICodeSubmitButton");
    driver.Press("UIDialogYesButton");
  }
  uint32_t fun = 0;
};

TEST_F(InviteTest, ACodeIsEnteredOnce) {
  OpenMenu();
  const std::string& letter = server.account.letters.back().body.body;  // of a friend, who tells his
  // The letter ends with the code, whose length is ten, so the last ten characters are taken. A
  // shorter letter would make the subtraction wrap around.
  const std::string code = letter.substr(letter.size() - 10);
  driver.Type("InviteCodeField", "000000000a");
  driver.Press("UICodeSubmitButton");
  driver.Expect("A code has ten letters and digits.");
  driver.Press("UIDialogCloseButton");
  // Padded to ten digits it has the form of a code, so it gets past the first check and is refused
  // only after the question.
  driver.Type("InviteCodeField", FormatValue(server.account.userNo, "0000000000"));  // the player's own
  Send();
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Global::account->Account->fun, fun);

  // The break must go before the text is cut to length: 4 + 6 + 3 characters remain, and the first
  // ten are the code. Cutting first would lose its last two.
  PlatformFeed::Device().clipboard = code.substr(0, 4) + "\r\n" + code.substr(4) + "123";
  driver.Press("UIClipBoardPasteButton");
  driver.Expect(code);
  Send();
  driver.Expect("FUN × 100");
  driver.Press("UIDialogCloseButton");
  driver.Expect("The code that you have entered");
  driver.Expect("UIRewardButton");  // what else there is
  EXPECT_EQ(Global::account->Account->fun, fun + 100);
  EXPECT_EQ(server.account.fun, fun + 100);
  driver.Press("UIReturnButton");
  driver.Press("UIGotoInviteButton");  // the second time
  driver.Expect("The code that you have entered");
  driver.ExpectGone("UICodeSubmitButton");
}

TEST_F(InviteTest, RewardsForInvitingAreReceivedOneByOneOrTogether) {
  OpenMenu();
  const auto friends = static_cast<uint32_t>(server.account.friends.size());
  // One reward is taken singly, so at least one more must be left for the button that takes all.
  ASSERT_GE(friends, 2u);
  driver.Press("UIClipBoardCopyButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIRewardTabButton");
  EXPECT_EQ(PlatformFeed::Device().clipboard, "0000001001");
  driver.Press("UIRewardButton");
  driver.Press("UIRewardReceiveButton0");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("✓");
  EXPECT_EQ(Global::account->Account->fun, fun + 100);
  driver.Press("UIReturnButton");
  driver.Press("UIGetRewardAllButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  // The reward received singly is part of this sum and must not be paid twice.
  EXPECT_EQ(Global::account->Account->fun, fun + 100 * friends);
  EXPECT_EQ(server.account.fun, fun + 100 * friends);
  driver.Press("UIReturnButton");
  driver.Expect("UIGotoQuestButton");
}

TEST_F(InviteTest, WithoutRoomForAllOrGoneTheRewardsAreFetchedAnew) {
  int result = 0;
  // Reads result by reference, so each case below only has to change the variable.
  server.On([&](StandInCall& call, Tarvex::Common::O::Response::GetInvRewardInfoResponse&) { call.result = result; });
  OpenMenu();
  driver.Press("UIRewardTabButton");
  // The second number is the total of fetches so far: one on opening and one after each of the
  // first two refusals. The last refusal fetches nothing, so the total stays at 3.
  const std::pair<int, int> cases[]{{ResultID::FAILED_INVITE_ITEM_LIMIT_OVER, 2},
                                    {ResultID::FAILED_INVITE_NO_ITEM, 3},
                                    {ResultID::FAILED_MYSHOP_CHIPPACK_OVER, 3}};
  for (auto& [refusal, fetched] : cases) {
    result = refusal;
    driver.Press("UIGetRewardAllButton");
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
    driver.Expect("UIGetRewardAllButton");
    driver.Wait(1);
    EXPECT_EQ(Calls("GetInvInfoAsync"), fetched);
  }
}

TEST_F(InviteTest, NobodySendsACodeThatEarnsNothing) {
  server.On([](StandInCall&, Tarvex::Common::O::Response::GetInvInfoResponse& reply) {
    reply.codeReward = reply.tabReward = nullptr;
  });
  OpenMenu();
  driver.Type("InviteCodeField", "0000000001");
  // The code has the right length, so only the lack of a reward can block the button.
  EXPECT_ANY_THROW(driver.Press("UICodeSubmitButton"));
}
