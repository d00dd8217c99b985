/*
 * Moves chips and other items between the pack and two depots, one for chips and one shared with a
 * sibling game, through the lobby's buttons. Items are chosen first and sent together by the
 * button to decide; after the server's answer both lists and the counters have to agree with its
 * account. The tests reach that account through a reference, so they arrange pack, depot and
 * limits before they open the scene. They also cover worn gear, full depots, old or unknown items
 * and refusals.
 */
#include "definitions/global.hpp"
#include "lobby_screen.hpp"
#include "model/item/master_no.hpp"
#include "net/messages/storage.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

using Tarvex::Common::O::Response::LeaveChipDepotResponse;
using Tarvex::Common::O::Response::LeaveWarehouseResponse;

// The reference is bound to the server's own record, which the base class has built by then, so
// changes to it need no copying back. The constructor takes out the practice gear before a scene
// is opened, and the numbers expected below count on that.
struct DepotTest : LobbyScreen {
  Tarvex::Common::O::Character::CharaDetailInfo& details = server.account.details;
  DepotTest() { WithoutPracticeGear(); }
};

TEST_F(DepotTest, ChipsGoToTheDepotAndBack) {
  Open("LobbyChipDepotScene");
  driver.Expect("10/100");
  driver.Press("Ember");
  driver.Press("Frost");
  // A second touch takes the choice back, so only Frost is sent: the depot shows 1 and Ember stays
  // in the pack.
  driver.Press("Ember");  // not this one
  driver.Press("UIDecideButton");
  driver.Press("UIChipDepotButton");  // not before the server has answered
  driver.Expect("1/100");
  ASSERT_EQ(server.account.chipDepot.size(), 1u);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");

  Open("LobbyChipDepotScene");  // the second time the depot is known
  // The depot was fetched on the first visit and kept up to date by the move since. A second
  // request would mean that the client doesn't trust what it holds.
  EXPECT_EQ(Calls("GetChipDepotList"), 1);
  driver.Press("UIChipDepotButton");
  driver.Press("Frost");
  driver.Press("UIDecideButton");
  driver.ExpectGone("Frost");
  driver.Press("UIChipPackButton");
  driver.Expect("Frost");
  EXPECT_EQ(server.account.chipDepot.size(), 0u);
  EXPECT_EQ(Global::item->GetRegularChipCount(), 10);
}

TEST_F(DepotTest, ChipsWithArtsAreFoundByTheirFilter) {
  auto old = MakeChip("Foie", 1);  // as in an older version
  // A master number packs several fields into one integer, so it is taken apart, changed and put
  // together again. UpdateGoods() runs after the chip is given and before the scene opens, so it
  // covers the old chip as well.
  auto goods = ItemSerializer::MasterNO::LongToMasterNO(old.masterno);
  goods.Type = Definition::Item::TypeID::Item;
  goods.Index -= 1100;
  old.masterno = ItemSerializer::MasterNO::MasterNOToLong(goods);
  server.account.Give(old);
  server.account.UpdateGoods();
  Open("LobbyChipDepotScene");
  driver.Press("Filter_Off");
  driver.Press("Technic");
  driver.Press("UISortDecisionButton");
  driver.Expect("Foie");
  driver.ExpectGone("Ember");
}

TEST_F(DepotTest, WhatIsWornStays) {
  details.palettes.resize(1);
  // This is the number of Ember's item, so its touch must choose nothing, and only Frost leaves.
  details.palettes[0].chipslot0 = 20000001;
  Open("LobbyChipDepotScene");
  driver.Press("Ember");
  driver.Press("Frost");
  driver.Press("UIDecideButton");
  driver.ExpectGone("Frost");
  driver.Expect("Ember");
}

TEST_F(DepotTest, WhatIsWornDoesNotGoToTheSharedDepot) {
  constexpr int64_t armPlate = 20000019;
  details.palettes.resize(1);
  details.palettes[0].Unit_ARM = armPlate;
  // The plate is left as the only item, so row 0 is certain to be it. Its name is expected first;
  // otherwise the failed press could just as well come from an empty list.
  std::erase_if(details.itemsInPack, [](auto& item) { return item.itemno != armPlate; });
  Open("LobbyLinkageDepotScene");
  driver.Press("UIUnitTab");
  driver.Expect("Arm Plate");
  EXPECT_ANY_THROW(driver.Press("ButtonRight0"));
}

TEST_F(DepotTest, AFullDepotTakesNoMore) {
  details.chipDepotMaxNum = 2;
  Open("LobbyChipDepotScene");
  for (auto* chip : {"Ember", "Frost", "Thorn"}) driver.Press(chip);
  driver.Press("UIDecideButton");
  // Three chips for two places leave one too many. The count may exceed the room here because the
  // depot can still be enlarged.
  driver.Expect("has no room for so many chips: 1 too many");
  driver.Press("UIDialogCloseButton");
  driver.Expect("3/2");
  driver.Press("UIDecideButton");
  driver.Press("UIDialogFirstButton");  // more room, for 100 AC
  driver.Press("UIDialogNoButton");
  driver.Expect("3/2");  // the choice stays
  driver.Press("UIDecideButton");
  driver.Press("UIDialogThirdButton");
  // Neither of the two ways out may have sent the chips that don't fit.
  EXPECT_EQ(Calls("LeaveChipDepot"), 0);
  driver.Expect("LobbyCorranShopScene");
}

TEST_F(DepotTest, AtItsLimitNoMoreChipsThanFitCanBeChosen) {
  details.chipDepotMaxNum = 700;
  details.chipPackMax = 1000;
  // 698 of 700 places are taken, which leaves two. The copies all carry the same item number, so
  // each gets its own, from 30000001 up, apart from those in the pack. This depot can't grow, so
  // the third chip is refused when touched and not only on deciding.
  server.account.chipDepot.assign(698, details.itemsInPack[0]);
  for (int64_t number = 1; auto& chip : server.account.chipDepot) chip.itemno = 30000000 + number++;
  Open("LobbyChipDepotScene");
  for (auto* chip : {"Ember", "Frost", "Thorn"}) driver.Press(chip);  // the last one is refused
  driver.Expect("2/2");
  driver.Press("UIDecideButton");  // exactly full
  driver.ExpectGone("Frost");
  driver.Expect("Thorn");
  EXPECT_EQ(server.account.chipDepot.size(), 700u);
}

TEST_F(DepotTest, AnOrderToLeaveComesRightAfterAMove) {
  Open("LobbyChipDepotScene");
  driver.Press("Ember");
  driver.Press("UIDecideButton");
  // The order arrives while the move may still be waiting for its answer. The scene may leave only
  // after the move is complete, so server and client both have to know Ember in the depot.
  OrderToLeave("LobbyClassScene");
  driver.Expect("LobbyClassScene");
  EXPECT_EQ(server.account.chipDepot.size(), 1u);
  EXPECT_TRUE(Global::chipDepot->ExistChipInDepot(20000001));
}

TEST_F(DepotTest, PartOfAStackGoesToTheSharedDepot) {
  Open("LobbyLinkageDepotScene");
  driver.Press("UIOtherTab");
  driver.Expect("Small Tonic");
  // Each press adds one piece. Two of the stack's three go to the depot and one stays, so the item
  // is in both lists until the last piece is fetched back.
  driver.Press("ButtonRight0");
  driver.Press("ButtonRight0");
  driver.Press("UIReturnButton");
  driver.Press("UIDialogNoButton");  // the choice stays
  driver.Press("UIDecideButton");
  driver.Expect("0/10");
  driver.Press("UIDepotButton");
  driver.Press("UIOtherTab");
  driver.Expect("Stack: 2");
  ASSERT_EQ(server.account.sharedDepot.size(), 1u);
  driver.Press("ButtonRight0");
  driver.Press("UIDecideButton");
  driver.Expect("0/10");
  driver.Press("ButtonRight0");
  driver.Press("UIDecideButton");  // the last one
  driver.ExpectGone("Small Tonic");
  EXPECT_TRUE(server.account.sharedDepot.empty());
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(DepotTest, WhatOnlyTheSiblingGameKnowsIsNamedAsSuch) {
  server.account.sharedDepot = {MakeFirstItems()[13]};  // a weapon
  // Adds to the highest bits of the number, which makes it one that this client has no entry for.
  // The cast is needed because an int can't be shifted by 48.
  server.account.sharedDepot[0].masterno += int64_t{5000} << 48;
  Open("LobbyLinkageDepotScene");
  driver.Press("UIDepotButton");
  driver.Expect("Item of the sibling game");
}

TEST_F(DepotTest, ChipsThatTheDepotRefusesStayInThePack) {
  server.On([](StandInCall& call, LeaveChipDepotResponse&) { call.result = ResultID::FAILED_ILLEGAL_SEND_ITEMNO1; });
  Open("LobbyChipDepotScene");
  driver.Press("Ember");
  driver.Press("UIDecideButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("0/100");  // he may choose others
  driver.Expect("Ember");
  ExpectSame();
}

TEST_F(DepotTest, WhatTheSharedDepotRefusesStaysInThePack) {
  // The shared depot has its own call and its own page, so the same rule is checked again here.
  server.On([](StandInCall& call, LeaveWarehouseResponse&) { call.result = ResultID::FAILED_ILLEGAL_SEND_ITEMNO1; });
  Open("LobbyLinkageDepotScene");
  driver.Press("UIOtherTab");
  driver.Press("ButtonRight0");
  driver.Press("UIDecideButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("0/10");  // he may choose others
  driver.Expect("Small Tonic");
  ExpectSame();
}
