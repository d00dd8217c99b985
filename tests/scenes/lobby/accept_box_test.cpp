/*
 * Plays the delivery box and the settings for automatic sale and trade by pressing buttons on the
 * screen. A test first arranges the account on the test's server, then opens a scene, which
 * fetches that state, and drives it by the names of buttons and the texts that appear. Results are
 * compared in up to three places: the screen, the client's globals and the server's account. The
 * order matters, since a change of the account shows once the scene has asked for it, and dialogs
 * have to be closed before the next button can be pressed.
 */
#include "net/messages/accept_box.hpp"

#include "definitions/global.hpp"
#include "lobby_screen.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/room_for_goods.hpp"
#include "state/wallet.hpp"
#include "ui/quick_menu.hpp"

using Definition::Item::KindID;

// Money, points, a blade and chips wait in it.
struct AcceptBoxTest : LobbyScreen {
  // Counts entries and not pieces: a stack of many chips adds 1, a second blade adds another 1.
  int CountOf(KindID kind, const char* name) {
    int count = 0;
    for (int64_t item : Global::item->ItemList(kind)) count += Global::item->Item(item)->Name == name;
    return count;
  }
};

TEST_F(AcceptBoxTest, TakesWhatIsTickedAndAllPoints) {
  Open("LobbyAcceptBoxScene");
  const int blades = CountOf(KindID::Weapon, "Oak Blade");
  const int64_t corran = Global::player->Amass.Corran;
  const uint32_t fun = Global::account->Account->fun;
  driver.Expect("A blade to try");
  driver.Expect("Oak Blade");
  // Needs no tick: money and points come together, while the blade and the chips stay for the
  // buttons below.
  driver.Press("PointReceiveButton");
  driver.Expect("You have received these points");
  driver.Press("UIDialogCloseButton");
  driver.ExpectGone("Welcome to the lobby");
  EXPECT_EQ(Global::player->Amass.Corran, corran + 2000);
  EXPECT_EQ(Global::account->Account->fun, fun + 100);

  driver.Press("CheckButton0");
  driver.Press("ReceiveButton");
  driver.Press("UIDialogCloseButton");
  // With nothing ticked any more, this takes all that is left, here the chips.
  driver.Press("ReceiveInBulkButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("There are no deliveries.");
  // A blade gets an entry of its own, so the count grows by one. Chips join a stack, so theirs
  // stays at 1.
  EXPECT_EQ(CountOf(KindID::Weapon, "Oak Blade"), blades + 1);
  EXPECT_EQ(CountOf(KindID::Chip, "Whetstone"), 1) << "they join those in the pack";
  EXPECT_TRUE(server.account.acceptBox.empty());
  EXPECT_EQ(Global::account->Account->newAcceptBoxNum, 0);
  EXPECT_EQ(Global::player->Amass.Corran, server.account.details.corran);
}

TEST_F(AcceptBoxTest, BalancesCountAtOnceAlsoWhereTheAnswerCannotNameThem) {
  constexpr int leisureCoins = 24;
  auto& box = server.account.acceptBox;
  box.resize(2);
  box[0].masterNo = Wallet::Charge(leisureCoins);
  box[0].num = 300;
  box[1].masterNo = Wallet::AC;
  box[1].num = 50;
  // The reply tells of 50 AC but has no word about the leisure coins. The client must add those
  // 300 from the delivery itself, and must not do the same with the AC, which would then rise by
  // 100.
  server.On([&](StandInCall&, Tarvex::Common::O::Response::ToAcceptBoxItemsResponse& reply) {
    reply.acceptBoxIds = {box[0].id, box[1].id};
    reply.pointCommon = New<Tarvex::Common::O::Response::InputItemCodeResParamsModel>();
    reply.pointCommon->updateAC = 1;
    reply.pointCommon->AC = 50;
  });
  Open("LobbyAcceptBoxScene");
  // Read after the scene has opened, so that the differences below come from receiving alone.
  const int64_t coins = Global::account->Account->LeisureCoin, ac = Global::account->Account->ac;
  driver.Press("ReceiveInBulkButton");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Global::account->Account->LeisureCoin, coins + 300);
  EXPECT_EQ(Global::account->Account->ac, ac + 50);
}

TEST_F(AcceptBoxTest, JewelsOfTheTowerArrive) {
  const int64_t jewels = server.account.eternalJewels;
  Tarvex::Common::O::Item::CharaItemCommon jewel;
  jewel.masterno = Wallet::Charge(26);
  server.account.Deliver(jewel, 30, "Ranking of the tower");
  Open("LobbyAcceptBoxScene");
  driver.Press("PointReceiveButton");
  driver.Press("UIDialogCloseButton");
  driver.ExpectGone("Ranking of the tower");
  // The server and the client each add the 30 jewels; a sum missing on one side would show here.
  EXPECT_EQ(server.account.eternalJewels, jewels + 30);
  EXPECT_EQ(Global::account->Account->eternalJewel, jewels + 30);
}

TEST_F(AcceptBoxTest, WhatOrdersPayArrivesOnce) {
  StandInAccount& account = server.account;
  account.acceptBox.clear();
  // What the server holds, and in the next lambda the same three balances as the client shows
  // them.
  const auto balances = [&] { return std::tuple(account.ac, account.pointPasses, account.leisure.spTicket); };
  const auto told = [] {
    const auto& shown = *Global::account->Account;
    return std::tuple(shown.ac, shown.OP1ptRecoveryPoint, shown.SpecialPlayTicket);
  };
  // Works for both tuples, whose number types may differ, hence the decltype. The pay is 100 AC, 3
  // passes and 1 ticket.
  const auto after = [](auto before) {
    auto [ac, passes, tickets] = before;
    return decltype(before)(ac + 100, passes + 3, tickets + 1);
  };
  Open("LobbyDailyOrderScene");  // the week has begun
  // Set between the two openings, so that the week has begun with lower counters and the second
  // visit finds the orders fulfilled.
  account.counterWeek.victories = 5;
  account.counterWeek.chipsGrown = account.counterWeek.weaponsGrown = 3;
  Open("LobbyDailyOrderScene");
  driver.Press("This week");
  driver.Expect("Reward: AC");
  Open("LobbyAcceptBoxScene");
  // Taken with the box open and nothing received yet. If the orders had paid directly as well as
  // through the box, or the client added the pay twice, the sums below would not fit.
  const auto held = balances();
  const auto shown = told();
  driver.Press("PointReceiveButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("There are no deliveries.");
  EXPECT_EQ(balances(), after(held));
  EXPECT_EQ(told(), after(shown));
}

TEST_F(AcceptBoxTest, SellsAndForgetsWhatIsTickedOnlyWhenToldTo) {
  Open("LobbyAcceptBoxScene");
  driver.Press("UISaletButton");
  driver.ExpectGone("Welcome to the lobby");  // nobody buys money
  driver.Press("CheckButton0");
  driver.Press("UISortButton");
  driver.Expect("What you have ticked will be forgotten");
  // No keeps both the order and the tick. The second number is the size of the whole box, so the
  // money counts there although this list does not show it.
  driver.Press("UIDialogNoButton");
  driver.Expect("Chosen: 1/4");
  const int64_t corran = Global::player->Amass.Corran;
  driver.Press("SelectSellButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("You have sold");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Chosen: 0/3");
  EXPECT_GT(Global::player->Amass.Corran, corran);
  // The client's money must equal the server's, whatever price the server has paid.
  EXPECT_EQ(Global::player->Amass.Corran, server.account.details.corran);
  EXPECT_EQ(server.account.acceptBox.size(), 3);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(AcceptBoxTest, WhoSellsNothingAfterAllFindsTheListWhereHeHasLeftIt) {
  for (int i = 0; i < 60; ++i) server.account.Deliver(MakeSample(10), 1, "From a friend");
  Open("LobbyAcceptBoxScene");
  driver.Press("UISaletButton");
  driver.Press("AllSelectButton");
  driver.Run("flick CheckButton2 up");
  driver.Wait(2);
  const auto rows = [this] {
    // Twelve characters are just the length of "(rows 0 to 3". If the screen shows no list, find
    // returns npos and substr throws, so the test cannot pass by comparing nothing.
    const std::string seen = driver.Run("show");
    return seen.substr(seen.find("(rows"), 12);
  };
  const std::string before = rows();
  // Makes sure that the flick has moved the list. At the top, the last comparison would hold even
  // if the dialog had thrown the list back there.
  EXPECT_NE(before, "(rows 0 to 3");
  driver.Press("SelectSellButton");
  driver.Press("UIDialogNoButton");
  driver.Press("SelectSellButton");  // what was ticked still is
  driver.Press("UIDialogNoButton");
  EXPECT_EQ(rows(), before);
}

TEST_F(AcceptBoxTest, AsksBeforeItSellsRareThingsAndStarGems) {
  // Looks the blade up by its text at each call instead of keeping a reference into a list that
  // may change.
  const auto blade = [this]() -> auto& {
    return *std::ranges::find(server.account.acceptBox, "A blade to try",
                              &Tarvex::Common::O::AcceptBox::AcceptBoxParams::body);
  };
  for (const bool isRare : {true, false}) {
    // Each round gives one reason to ask and takes the other away: rarity 7 without the mark, then
    // rarity 6, which is not yet rare, with it.
    blade().rarity = isRare ? 7 : 6;
    blade().isFondness = !isRare;
    Open("LobbyAcceptBoxScene");
    Global::system->AccountType = GlobalLoginSequence::IDType::TypeKestromID;
    driver.Press("UISaletButton");
    driver.Press("AllSelectButton");
    driver.Press("SelectSellButton");
    driver.Press("UIDialogYesButton");
    driver.Expect(isRare ? "There are rare items among them" : "There are star gems among them");
    driver.Press("UIDialogNoButton");
  }
  // Yes to the first question is not enough. After No to the second one, neither round may have
  // reached the server.
  EXPECT_EQ(Calls("SaleAcceptBoxItemsAsync"), 0);
}

// Friends bring the same again and again. With 300 deliveries nobody may go on quests.
TEST_F(AcceptBoxTest, MedicineForWhichThereIsNeverRoomPilesUpSlowlyAndCanBeSold) {
  auto& box = server.account.acceptBox;
  box.clear();
  // Twelve single deliveries of the same medicine lie in no more than two piles, because two ticks
  // are enough to sell them all. At 5 each they bring 60.
  for (int i = 0; i < 12; ++i) server.account.Deliver(MakeSample(10), 1, "From a friend");
  Open("LobbyAcceptBoxScene");
  driver.Press("UISaletButton");
  driver.Press("CheckButton0");
  driver.Press("CheckButton1");
  const auto corran = server.account.details.corran;
  driver.Press("SelectSellButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  EXPECT_TRUE(box.empty());
  EXPECT_EQ(server.account.details.corran, corran + 12 * 5);
}

TEST_F(AcceptBoxTest, OfAPileThatIsTooLargeComesWhatFits) {
  constexpr std::size_t tonic = 10;
  auto& pack = server.account.details.itemsInPack;
  // A reference into the pack's list, so the count read after receiving is the server's present
  // one.
  auto& held =
      *std::ranges::find(pack, MakeSample(tonic).masterno, &Tarvex::Common::O::Item::CharaItemCommon::masterno);
  // The limit is 10, so three of the eight fit. The other five stay in the box as one entry.
  StandInGoods::SetCount(held, 7);
  auto& box = server.account.acceptBox;
  box.clear();
  for (int i = 0; i < 8; ++i) server.account.Deliver(MakeSample(tonic), 1, "From a friend");
  Open("LobbyAcceptBoxScene");
  driver.Press("ReceiveInBulkButton");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(StandInGoods::CountOf(held), 10);
  ASSERT_EQ(box.size(), 1u);
  EXPECT_EQ(box[0].num, 5);
  driver.Press("UIDialogCloseButton");  // what has stayed there
  // Now not even one fits, and the message has to name the limit of this item instead of a full
  // pack.
  driver.Press("ReceiveInBulkButton");
  driver.Expect("You can't carry more of these");  // though the pack has room
  ExpectSame();
}

TEST_F(AcceptBoxTest, WhatHasNoRoomStaysAndLeadsToTheShop) {
  // Less than the account already carries, so nothing that needs a place can come in.
  server.account.details.packMax = 1;
  Open("LobbyAcceptBoxScene");
  driver.Press("UISaletButton");
  driver.Press("UIAcceptButton");
  driver.Press("CheckButton1");  // the blade
  driver.Press("ReceiveButton");
  driver.Expect("Your item pack is full");
  // The client finds out by itself that there is no room and does not ask the server. The box
  // therefore still has all four deliveries.
  EXPECT_EQ(Calls("ToAcceptBoxItemsAsync"), 0);
  driver.Press("UIDialogShopButton");
  driver.Expect("LobbyCorranShopScene");
  EXPECT_EQ(server.account.acceptBox.size(), 4);
}

TEST_F(AcceptBoxTest, NobodyHasMoreThan999TicketsForAScratch) {
  auto& box = server.account.acceptBox;
  box.resize(1);
  box[0].masterNo = Wallet::Charge(29);
  box[0].num = 2;
  // The reply below reads this at each request, so a new value counts from the next opening of the
  // scene.
  uint32_t held = 998;
  server.On([&](StandInCall&, Tarvex::Common::O::Response::AcceptBoxItemsResponse& reply) {
    reply.acceptBoxList = box;
    // The tickets held and the delivery that waits are tied together by the same linkGachaNo. The
    // client needs both to work out the sum.
    reply.scratchTicketList = {{.linkGachaNo = 7, .num = held}};
    reply.acceptScratchTicketList = {{.linkGachaNo = 7, .id = box[0].id}};
  });
  for (const bool fits : {false, true}) {
    held = fits ? 997 : 998;
    Open("LobbyAcceptBoxScene");
    driver.Press("PointReceiveButton");
    driver.Press("UIDialogCloseButton");
    // 998 + 2 would be 1000, so no call is made; 997 + 2 is just 999, and one call follows. The
    // round that is refused comes first because the calls are counted over the whole test.
    EXPECT_EQ(Calls("ToAcceptBoxItemsAsync"), fits);
    if (!fits) driver.Press("UIReturnButton");
  }
}

TEST_F(AcceptBoxTest, TradesInWholeLotsAndKeepsTheRest) {
  auto& box = server.account.acceptBox;
  // A lot is ten, so 25 make two lots: 20 are traded and 5 stay, too few for another.
  box.back().num = 25;        // whetstones
  // A copy, because the insertion below moves the elements of the vector.
  auto nothing = box.back();  // comes before the others and has nothing to give
  nothing.id = 99;
  nothing.num = 0;
  nothing.sendDate = {};
  box.insert(box.begin(), nothing);
  Open("LobbyAcceptBoxScene");
  driver.Press("UIRecycleButton");
  driver.Press("UITradeButton0");
  driver.Expect("Chips are traded.");
  driver.ExpectGone("What is not traded:");  // there is nothing under it
  driver.Press("UIDialogFirstButton");
  driver.Expect("Whetstone × 20");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  driver.Press("UITradeButton0");
  driver.Expect("enough items for this trade");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(server.account.acceptBox.back().num, 5);
}

TEST_F(AcceptBoxTest, AListWithoutThePageOpensAtItsFirst) {
  auto& box = server.account.acceptBox;
  const auto blade = *std::ranges::find(box, "A blade to try", [](auto& entry) { return entry.body; });
  box.assign(60, blade);  // three pages, of which two can be sold
  for (std::size_t i = 0; i < box.size(); ++i) {
    box[i].id = static_cast<int64_t>(i) + 1;
    // The first 22 cannot be sold, which leaves 38. With 20 to a page that is two pages for sale
    // against three for receiving.
    box[i].isRebooted = i < 22 ? 0 : 1;
  }
  const auto later = ItemSerializer::MasterNO::LongToMasterNO(blade.masterNo);
  // Takes the blade's number apart and puts it together with 10001 at the end, which the client
  // shows as an item of the sibling game. It is on the first page, so its absence tells that the
  // page was turned.
  box[0].masterNo = ItemSerializer::MasterNO::MasterNOToLong({later.Kind, later.Type, later.Sub, 10001});
  Open("LobbyAcceptBoxScene");
  driver.Expect("Item of the sibling game");
  driver.Press("NextButton");
  driver.ExpectGone("Item of the sibling game");
  driver.Press("UISaletButton");
  // The second page exists in both lists and is kept. The third does not exist in the list for
  // sale, which then opens at its first.
  driver.Expect("Page: 02/02");
  driver.Press("UIAcceptButton");
  driver.Press("LastButton");
  driver.Press("UISaletButton");
  driver.Expect("Page: 01/02");
  driver.Press("AllSelectButton");
  driver.Expect("Chosen: 20/60");  // of this page
}

TEST_F(AcceptBoxTest, RulesForAutomaticSaleAreKeptOnlyWhenSaved) {
  Open("LobbyAutoSaleSettingScene");
  driver.Press("RarityRightArrow");  // alone it says nothing
  driver.Press("UIReturnButton");
  // No stays in the scene with the changes kept: the rarity chosen before the question is saved
  // further down.
  driver.Press("UIDialogNoButton");
  driver.Press("SlotLeftArrow");
  driver.Press("SaveSettingButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(server.account.autoSell.weaponMaxRare, 1);
  EXPECT_EQ(server.account.autoSell.weaponElementNum, 8);
  driver.Press("ChipTabButton");
  // The handler looks at this at every call, so the rounds below switch the fault on and the line
  // after them switches it off.
  bool isLost = false;
  server.fault = [&](auto& name) {
    return isLost && name.starts_with("ChangeAutoSellSetting") ? StandIn::Fault::Garbage : StandIn::Fault::None;
  };
  // Round 0 is a later visit, 1 a first visit, 2 a first visit whose answer cannot be read. In
  // each the changed rarity is given up, so the server's rule for chips stays at 0.
  for (const int firstVisits : {0, 1, 2}) {  // after which the server hears of the rules, if it can be reached
    Open("LobbyAutoSaleSettingScene");
    Global::quickMenu->uiParameter.isAllSaleSettingEmpty = firstVisits > 0;
    isLost = firstVisits > 1;
    driver.Press("RarityLeftArrow");
    driver.Press("UIReturnButton");
    driver.Press("UIDialogYesButton");             // it is forgotten
    if (isLost) driver.Press("UIDialogNoButton");  // nobody has to try again
    driver.Expect("LobbyScene");
    EXPECT_EQ(server.account.autoSell.chipMaxRare, 0);
  }
  isLost = false;
  Open("LobbyAcceptBoxScene");
  driver.Expect("Welcome to the lobby");  // nor to log in anew, though the server has got the rules
}

TEST_F(AcceptBoxTest, WhoTurnsARuleOnCanProtectWhatHeFinds) {
  const auto before = server.account.autoSell;
  Open("LobbyAutoSaleSettingScene");
  // Press throws when a button cannot be used, which is how the test sees that exclusions are
  // closed until a rule is on.
  EXPECT_ANY_THROW(driver.Press("WeaponExclusionSettingItem_0")) << "nothing is sold yet";
  driver.Press("RarityRightArrow");
  driver.Press("SlotRightArrow");
  driver.Press("WeaponExclusionSettingItem_0");
  driver.Press("SaveSettingButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  // One press turns over bit 0 and leaves the other bits as they were.
  EXPECT_EQ(server.account.autoSell.weapon.mask, before.weapon.mask ^ 1u);

  // The blade that lies there is sold by it, and what comes from then on.
  const auto isBlade = [](auto& entry) { return entry.rarity == 1; };
  const auto& box = server.account.acceptBox;
  for (const char* weapon : {"Oak Blade", "Grey Blade"}) server.account.Deliver(MakeWeapon(weapon), 1, "Found");
  Open("LobbyAcceptBoxScene");
  driver.Press("ReceiveInBulkButton");  // leaves it there
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(std::ranges::count_if(box, isBlade), 2);
  driver.Press("UIAllSaleButton");
  driver.ExpectGone("Grey Blade");
  driver.Press("AllSellButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(std::ranges::count_if(box, isBlade), 0);
  ExpectSame();
}

TEST_F(AcceptBoxTest, WhatIsSparedInTradesGoesByItsKind) {
  const auto before = server.account.tradeSetting;
  Open("LobbyAcceptBoxScene");
  driver.Press("UIRecycleButton");
  driver.Press("UITradeExclusionButton");
  driver.Press("UnitExclusionSettingItem_0");
  driver.Press("UISaveButton");
  driver.Press("UIDialogCloseButton");
  // Each kind has its own mask and its own item 0, so a mix-up between the kinds would change one
  // of the other two masks.
  EXPECT_EQ(server.account.tradeSetting.unit.mask, before.unit.mask ^ 1u);
  EXPECT_EQ(server.account.tradeSetting.weapon.mask, before.weapon.mask);
  EXPECT_EQ(server.account.tradeSetting.chip.mask, before.chip.mask);
}

TEST_F(AcceptBoxTest, WhatIsSparedIsNotTraded) {
  using namespace Tarvex::Common::O;
  server.account.acceptBox.clear();
  for (int i = 0; i < 2; ++i) server.account.Deliver(MakeWeapon("Oak Blade"), 1, "Found");
  // The element behind the first box of the weapon settings. One of the two blades gets it, the
  // other stays plain, so that single box tells them apart.
  const auto& rare = Quest::AutoSellSetting::weaponSellElementArray[0];
  server.account.acceptBox[0].elementNum = 1;
  server.account.acceptBox[0].elementCategoryList = {rare.kind};
  server.account.acceptBox[0].elementIdList = {rare.id};
  // A set bit lets things be traded. With all of them set, both blades count at first.
  server.account.tradeSetting.weapon.mask = ~0u;
  server.On([](StandInCall& call, Response::AcceptBoxItemsResponse& reply) {
    constexpr int byRarity = 93;
    // Filled from the account at each request, so the list that follows a change is up to date.
    reply.acceptBoxList = call.account.acceptBox;
    reply.itemTradeSetting = New<Quest::AutoSellSetting>(call.account.tradeSetting);
    reply.recycleShopItemList = {{.productID = 1,
                                  .item = New<Item::CharaItemCommon>(MakeSample(12)),
                                  .number = 1,
                                  .conditions = {{251, byRarity, static_cast<int>(KindID::Weapon), 1, 1}},
                                  .exchangeableNum = -1}};
  });
  Open("LobbyAcceptBoxScene");
  driver.Press("UIRecycleButton");
  // The first round finds both blades and then clears bit 0, which spares the one with the
  // element. The second round finds one.
  for (const char* text : {"There are 2 of them", "There are 1 of them"}) {
    driver.Press("UITradeButton0");
    driver.Expect(text);
    driver.Press("UIDialogSecondButton");
    driver.Press("WeaponExclusionSettingItem_0");
    driver.Press("UISaveButton");
    driver.Press("UIDialogCloseButton");
    driver.Wait(1);
  }
}

TEST_F(AcceptBoxTest, TradesAsMuchAsFits) {
  // Ten whetstones buy one drop, so the three that fit cost 30 and 10 stay in the box.
  server.account.acceptBox.back().num = 40;  // whetstones for four drops, of which three fit
  Open("LobbyAcceptBoxScene");
  driver.Press("UIRecycleButton");
  driver.Press("UITradeButton0");
  driver.Press("UIDialogFirstButton");
  driver.Expect("Whetstone × 30");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  EXPECT_EQ(server.account.acceptBox.back().num, 10);
  driver.Press("UITradeButton0");  // not one more
  driver.Expect("UIDialogCloseButton");
  // Those 10 would pay for a fourth drop, but there is no place for it: the dialog offers no
  // trade, and the server has been called once.
  driver.ExpectGone("UIDialogFirstButton");
  EXPECT_EQ(Calls("RecycleItemAsync"), 1);
  ExpectSame();
}

TEST_F(AcceptBoxTest, EveryWeaponTakesAPlaceAndEqualStacksShareOne) {
  Open("LobbyAcceptBoxScene");
  using enum RoomForGoods::Limit;
  const Parameter::Item::MasterNO blade{KindID::Weapon, Definition::Item::TypeID::WeaponSword, {}, 900},
      chip{KindID::Chip, {}, {}, 900}, stack{KindID::Stack, Definition::Item::TypeID::StackTool, {}, 900};
  auto& pack = *Global::player->Equipment->Inventory;
  // Limits relative to what the pack holds already, so the numbers below do not depend on its
  // contents: three places for items, two for chips.
  pack.ItemMax = Global::item->GetItemCount() + 3;
  pack.ChipMax = Global::item->GetRegularChipCount() + 2;
  RoomForGoods room;
  // Four do not fit into three places, and the refusal must reserve nothing. Two blades then leave
  // one place, the first stack takes it and the second shares it.
  EXPECT_EQ(room.Take(blade, 4), Items);
  EXPECT_EQ(room.Take(blade, 2), None);
  EXPECT_EQ(room.Take(stack, 5), None);
  EXPECT_EQ(room.Take(stack, 5), None);
  // With every place taken, a blade is refused even in an amount of 0.
  EXPECT_EQ(room.Take(blade, 0), Items);
  // Chips are counted apart, so they fit although the items are full. After two of them another
  // kind of chip is refused as well.
  EXPECT_EQ(room.Take(chip, 3), Chips);
  EXPECT_EQ(room.Take(chip, 2), None);
  EXPECT_EQ(room.Take({KindID::Chip, {}, {}, 901}, 1), Chips);
  const auto passes = ItemSerializer::MasterNO::LongToMasterNO(Wallet::Charge(13));
  Global::account->Account->OPRecoveryPoint = 990;
  // 990 + 9 reaches 999, and one more is too many. The account's own balance has not changed in
  // between, so the object must remember what it has granted.
  EXPECT_EQ(room.Take(passes, 9), None);
  EXPECT_EQ(room.Take(passes, 1), Points);
}
