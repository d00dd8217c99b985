/*
 * Plays lobby screens against a server that thins out its replies to one call, to show that the
 * client keeps the right state without the dropped parts. A test opens its screen and sets up
 * globals first, then hands the call and the buttons to Order, which installs the spoiler,
 * presses, leaves for the lobby and ends with ExpectSame. Checks after Order therefore see the
 * state after that return.
 */
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "state/global_account.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "support/thin_reply.hpp"

struct SparseAnswersTest : LobbyScreen {
  SparseAnswersTest() { WithoutPracticeGear(); }

  void Order(std::string_view call, std::initializer_list<const char*> presses) {
    // Matches by prefix, so longer call names with the same start are thinned too. The lambda
    // keeps only a view of the name, so callers must pass text that outlives the presses, such as
    // a literal.
    server.spoil = [call](auto& api, std::string body) {
      return api.starts_with(call) ? ThinReply(api, body, [](auto) { return true; }) : body;
    };
    for (auto* press : presses) driver.Press(press);
    Global::system->IsCommunication = true;  // the lobby fetches what it needs
    OrderToLeave("LobbyScene");
    driver.Expect("UIGotoMailButton");
    ExpectSame();
  }
};

TEST_F(SparseAnswersTest, GiftsOfMailsAreThere) {
  Scene::request = Scene::Request::DirectGotoMailMenu;
  Open("LobbyCommunityScene");
  Order("GetMailAttachItem", {"GetAttachItemAllButton", "UIDialogCloseButton"});
}

TEST_F(SparseAnswersTest, WhatHasBeenReceivedIsNotOfferedAgain) {
  Open("LobbyAcceptBoxScene");
  // The second round takes whatever now stands at index 0, so an item wrongly left in the list
  // would be ordered twice.
  Order("ToAcceptBoxItems", {"CheckButton0", "ReceiveButton", "CheckButton0", "ReceiveButton"});
}

TEST_F(SparseAnswersTest, ChipsAreInTheDepotOrInThePack) {
  Open("LobbyChipDepotScene");
  Order("LeaveChipDepot", {"Frost", "UIDecideButton", "UIChipDepotButton", "Frost"});
  EXPECT_EQ(Global::chipDepot->DepotInventory().size(), 1u);
}

TEST_F(SparseAnswersTest, TheRestOfAStackStaysWithItsSeller) {
  Open("LobbyScene");
  Global::system->IsCommunication = true;  // otherwise prices are those of a lesson
  Global::account->Account->plumkinCoin = server.account.plumkinCoin;
  Global::loginSequence->recvLogin2ndPassFlag = 1;
  Global::player->isUnlock2ndPass = true;
  Open("LobbyMyShopScene");
  Order("DisplayMyShopItem", {"UIDisplayButton", "UIOtherTab", "ButtonItem0", "UIDisplayButton",
                              "UIDialogPlumkinCoinButton", "UIDialogYesButton", "UIDialogCloseButton"});
}

TEST_F(SparseAnswersTest, AMagHasGrownFromItsMeal) {
  Open("LobbyMagScene");
  Order("GiveFoodCharaMag", {"MagList0", "UIDecisionButton", "ButtonItem0", "UIGiveButton", "UIDialogYesButton"});
  const auto& mag = server.account.details.mags.at(0);
  // Summed because a meal that fills a level exactly may leave the experience at 0.
  EXPECT_GT(mag.paramLevel0 + mag.paramExp0, 0);
  EXPECT_EQ(Global::mag->Mags.at(0).Amass.StrikeExp, mag.paramExp0);
}
