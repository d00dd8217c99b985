#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/response.hpp"
#include "records/codec.hpp"
#include "records/record_info.hpp"
#include "state/global_account.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

namespace {
// The answer without its lists and records.
std::string Strip(const std::string& api, const std::string& body) {
  const auto reply = Tarvex::Common::O::Response::Response::ResponseFromObject(api, body).response;
  for (auto* member : Records::ClassOf(*reply).places) {
    void* at = reinterpret_cast<char*>(reply.get()) + member->offset;
    if (member->type->kind == Records::Kind::List) member->type->list->clear(at);
    if (member->type->kind == Records::Kind::Ref && member->name != "Header") member->type->ref->set(at, nullptr);
  }
  return MessagePack.Write(*reply);
}
}  // namespace

struct SparseAnswersTest : LobbyScreen {
  SparseAnswersTest() { WithoutPracticeGear(); }

  void Order(std::string_view call, std::initializer_list<const char*> presses) {
    server.spoil = [call](auto& api, std::string body) { return api.starts_with(call) ? Strip(api, body) : body; };
    for (auto* press : presses) driver.Press(press);
    Global::system->IsCommunication = true;  // the lobby fetches what it needs
    OrderToLeave(Definition::Scene::Name::LobbyScene);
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
  EXPECT_GT(mag.paramLevel0 + mag.paramExp0, 0);
  EXPECT_EQ(Global::mag->Mags.at(0).Amass.StrikeExp, mag.paramExp0);
}
