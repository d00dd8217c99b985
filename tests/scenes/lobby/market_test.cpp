#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/costume.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/item/words.hpp"
#include "net/messages/player_shop.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/market/wish.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/quick_menu.hpp"

using namespace Tarvex::Common::O::Response;
using Fault = StandIn::Fault;
using testing::ElementsAre;
using testing::IsEmpty;

// Others offer two Grey Blades for 3,150 and 5,250, a Long Rifle, a Bell Wand, a Charm, a Gala Dress and 5 Large
// Tonics.
struct MarketTest : LobbyScreen {
  StandInAccount& account = server.account;

  void Enter(bool isUnlocked = true) {
    // The lobby comes first because its Open logs in. The balances and the state of the password
    // are then set by hand, and the market opens last, so that it starts with them. With
    // isUnlocked false it asks for the password.
    Open("LobbyScene");
    Global::system->IsCommunication = true;  // otherwise prices are those of a lesson
    auto& balances = *Global::account->Account;
    balances.plumkinCoin = account.plumkinCoin;
    balances.MyShopTicket = account.shopTickets;
    balances.ac = account.ac;
    Global::loginSequence->recvLogin2ndPassFlag = 1;
    Global::player->isUnlock2ndPass = isUnlocked;
    Open("LobbyMyShopScene");
  }
  void Close() { driver.Press("UIDialogCloseButton"); }
  void Find(const char* name) {  // what others offer of it
    // This button is on the market's front page, so Find must start there. It ends on the list of
    // results, two pages deeper, and an opened offer adds a third to close.
    driver.Press("UIPurchaseButton");
    driver.Type("UIItemNameField", name);
    driver.Press("UIPriceSearchButton");
  }
  void PayACoin() {
    // Answers the question that follows UIPurchaseButton, then picks the coin as the fee. Selling
    // asks in the other order, so those tests press the two buttons themselves.
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogPlumkinCoinButton");
  }
  int CountOf(const std::string& name) {
    int count = 0;
    for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item) {
      // A stack is one entry in the inventory but counts with its pieces, while anything else
      // counts as one. Four tonics in a stack and five more make 9.
      const auto stack = std::dynamic_pointer_cast<Parameter::Item::Stack::BaseData>(item);
      if (item->Name == name) count += stack ? stack->Dynamic.Count : 1;
    }
    return count;
  }
  std::ptrdiff_t OwnOffers() {
    return std::ranges::count(account.offers, account.userNo, &Tarvex::Common::O::Shop::SearchMyShopParam::shopUserNo);
  }
  void LoseReply(const char* call) {  // once, after the server has done it
    // The lambda keeps isCut between calls. The first call with this name finds it false and is
    // cut off; exchange has set it by then, so the repeated call gets through. Setting
    // server.fault anew replaces the former fault, so a test can lose the reply of one call after
    // another.
    server.fault = [call, isCut = false](auto& name) mutable {
      return name != call || std::exchange(isCut, true) ? Fault::None : Fault::CutOff;
    };
  }

  // The client and the server hold the same.
  void ExpectSame() {
    // Hides the check of the base class and adds coins and tickets to it. AC isn't compared, so a
    // test that spends some checks it itself.
    const auto& pack = account.details.itemsInPack;
    EXPECT_EQ(Global::player->Amass.Corran, account.details.corran);
    EXPECT_EQ(Global::account->Account->plumkinCoin, account.plumkinCoin);
    EXPECT_EQ(Global::account->Account->MyShopTicket, account.shopTickets);
    EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), pack.size());
    for (auto& item : pack) {
      const auto own = Global::item->Item(item.itemno);
      // Stops here when the item is missing, since it is dereferenced below. This leaves only
      // ExpectSame; the test itself goes on.
      ASSERT_TRUE(own) << item.itemno;
      const auto stack = std::dynamic_pointer_cast<Parameter::Item::Stack::BaseData>(own);
      Parameter::Item::Stack::Dynamic held;
      // The server keeps the count packed in the words of the item, so it is unpacked before the
      // comparison. For anything but a stack, held stays as constructed and its Count is compared
      // with 1.
      if (stack) ItemSerializer::ReadWords(item, held);
      EXPECT_EQ(stack ? stack->Dynamic.Count : 1, held.Count) << own->Name;
    }
  }
};

// ---- The password

TEST_F(MarketTest, AsksForTheSecondPasswordOnceInALogin) {
  Enter(false);
  driver.Expect("it is " + account.marketPassword);  // nobody could know it otherwise
  driver.Press("UIDialogSendButton");
  Close();  // nothing was written
  // A letter, a leading space, a sign and a number of eleven digits. The client turns them down
  // itself, as the count of calls after the loop shows.
  for (auto* wrong : {"12a4", " 1234", "-123", "99999999999"}) {
    driver.Type("UITextField", wrong);
    driver.Press("UIDialogSendButton");
    driver.Expect("consists of digits");
    Close();
  }
  EXPECT_EQ(Calls("PassMyShopItem"), 0);
  driver.Type("UITextField", "4321");
  driver.ExpectGone("4321");  // it is secret
  driver.Press("UIDialogSendButton");
  Close();
  driver.Type("UITextField", "1234");
  driver.Press("UIDialogSendButton");
  driver.Press("UIPurchaseButton");
  Open("LobbyMyShopScene");
  driver.Press("UIPurchaseButton");
  // One call for 4321, which is wrong, and one for 1234. Opening the market a second time went
  // straight to its pages and added none.
  EXPECT_EQ(Calls("PassMyShopItem"), 2);
}

TEST_F(MarketTest, NobodyEntersWithoutAPassword) {
  Enter(false);
  driver.Press("UIDialogCloseButton");  // not now
  driver.Expect("LobbyScene");
  // With so many misses on the server even the right password leads back to the lobby.
  account.counterDay.marketMisses = 5;
  Open("LobbyMyShopScene");
  driver.Type("UITextField", "1234");
  driver.Press("UIDialogSendButton");
  Close();
  driver.Expect("LobbyScene");
  Global::loginSequence->recvLogin2ndPassFlag = 0;
  Open("LobbyMyShopScene");
  driver.Expect("Only accounts with a second password");
  Close();
  driver.Expect("LobbyScene");
}

// ---- Buying

TEST_F(MarketTest, BuysForExactlyThePriceAndOnlyOnce) {
  constexpr int64_t price = 3150;
  Enter();
  // First 3,149, one short, then exactly 3,150. The poor attempt must end before the server is
  // called, so that the count of purchases is 1 after both rounds and the second leaves 0 Corran.
  for (const int64_t held : {price - 1, price}) {
    Global::player->Amass.Corran = account.details.corran = held;
    Find("Grey Blade");
    driver.Press("ButtonItem0");
    driver.Press("UIPurchaseButton");
    if (held < price) {
      driver.Press("UIDialogYesButton");
      driver.Expect("enough Corran");
      Close();
      // Closes the offer, the results and the search form, because Find in the next round starts
      // from the front page.
      for (int page = 0; page < 3; ++page) driver.Press("UICloseButton");
      continue;
    }
    // The second message arrives before the first has been dealt with. Only one purchase may come
    // of it, which the count below the loop proves.
    Scene::Message("UIPurchaseButton");  // twice in one frame
    PayACoin();
    driver.Expect("It is yours");
    Close();
    driver.ExpectGone("3,150");
    driver.Expect("5,250");  // the other one is still there
  }
  EXPECT_EQ(Calls("PurchaseMyShopItem"), 1);
  EXPECT_EQ(account.details.corran, 0);
  EXPECT_EQ(CountOf("Grey Blade"), 2);
  ExpectSame();
}

TEST_F(MarketTest, APurchaseWhoseReplyWasLostIsNotPaidTwice) {
  // The server has handed over the blade and taken the money, but the client sees a failure and
  // offers to try again. The repetition must be recognised: 10,000 - 3,150 leaves 6,850 Corran,
  // and one of ten coins is gone.
  LoseReply("PurchaseMyShopItem");
  Enter();
  Find("Grey Blade");
  driver.Press("ButtonItem0");
  driver.Press("UIPurchaseButton");
  PayACoin();
  driver.Press("UIDialogYesButton");  // try again
  driver.Expect("It is yours");
  Close();
  EXPECT_EQ(account.details.corran, 10'000 - 3150);
  EXPECT_EQ(account.plumkinCoin, 9u);
  ExpectSame();
}

TEST_F(MarketTest, BuysNoMoreThanFits) {
  Enter();
  const auto room = [&](int more) {
    // Client and server have a limit each. Both are set to what is held now plus some room, or one
    // side would allow what the other refuses.
    Global::player->Equipment->Inventory->ItemMax = account.details.packMax = Global::item->GetItemCount() + more;
  };
  // There is room for one blade. The first purchase takes it, and the second ends with the first
  // question, before a fee is chosen.
  room(1);
  Find("Grey Blade");
  for (const bool fits : {true, false}) {
    driver.Press("ButtonItem0");
    driver.Press("UIPurchaseButton");
    if (fits) PayACoin();
    if (!fits) driver.Press("UIDialogYesButton");
    driver.Expect(fits ? "It is yours" : "no room");
    Close();
  }
  for (int page = 0; page < 3; ++page) driver.Press("UICloseButton");

  // The pack is full by now, but the tonics join the stack that is there and need no place of
  // their own: 4 + 5 = 9, below the 10 that can be carried.
  Find("Large Tonic");  // the player has 4 and can carry 10
  driver.Press("ButtonItem0");
  driver.Press("ButtonL0");  // from one round to five
  driver.Expect("5,250");
  // One Corran less than the five rounds cost, and only on the client. The true sum is put back
  // before the purchase, otherwise the two sides would differ at the end.
  const auto corran = std::exchange(Global::player->Amass.Corran, 5249);
  driver.Press("UIPurchaseButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("enough Corran");
  Close();
  Global::player->Amass.Corran = corran;
  driver.Press("UIPurchaseButton");
  PayACoin();
  Close();
  driver.Expect("There is nothing like this");
  EXPECT_EQ(CountOf("Large Tonic"), 9);
  ExpectSame();
}

TEST_F(MarketTest, WhatSomebodyElseHasBoughtIsGone) {
  // Announced for the destructor, which otherwise takes the refusal for a failure.
  refusals = {"PurchaseMyShopItem 518"};
  Enter();
  Find("Grey Blade");
  driver.Expect("3,150");
  // Removes the offer for 3,150 from the server while the client still lists it. The purchase is
  // then refused, and the coin must not be spent.
  account.offers.erase(account.offers.begin() + 1);
  driver.Press("ButtonItem0");
  driver.Press("UIPurchaseButton");
  PayACoin();
  Close();
  driver.Press("UICloseButton");
  driver.Expect("Found");
  EXPECT_EQ(account.plumkinCoin, 10u);
  ExpectSame();
}

TEST_F(MarketTest, ALookAtAnOfferKeepsThePage) {
  for (int i = 0; i < 25; ++i) {
    auto offer = account.offers.at(0);
    // A number of its own for each copy, 1000 to 1024. With the two blades that are there anyway
    // this makes 27 offers, enough for a second page.
    offer.counter = 1000 + i;
    account.offers.push_back(offer);
  }
  Enter();
  Find("Grey Blade");
  driver.Press("NextButton");
  driver.Press("ButtonItem0");
  driver.Press("UICloseButton");
  driver.Expect("Page: 02/02");
}

TEST_F(MarketTest, ATicketIsBoughtOnTheWay) {
  // Set before Enter, which passes it on to the client's balances.
  account.ac = 150;
  Enter();
  Find("Bell Wand");
  driver.Press("ButtonItem0");
  driver.Press("UIPurchaseButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // so rare a weapon stays his
  driver.Press("UIDialogMyShopTicketButton");
  driver.Press("UIDialogYesButton");  // 3 tickets for 150 AC
  Close();
  // The fee is asked for again after the tickets have been bought, and now one can be used. Three
  // bought and one spent leave 2, and 150 AC are down to 0.
  driver.Press("UIDialogMyShopTicketButton");
  driver.Expect("yours for good");
  Close();
  EXPECT_EQ(account.shopTickets, 2u);
  EXPECT_EQ(account.ac, 0u);
  ExpectSame();
}

TEST_F(MarketTest, PremiumPlayersTradeForNothing) {
  account.premiumTime = INT32_MAX;
  Enter();
  // Enter passes on coins, tickets and AC but nothing about premium, so the client is told here.
  // No fee is chosen in the steps below, and the ten coins are still there after a purchase and an
  // offer.
  Global::account->Account->premiumTime = account.premiumTime;
  Global::account->Account->isPremium = 1;
  Find("Grey Blade");
  driver.Press("ButtonItem0");
  driver.Press("UIPurchaseButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("It is yours");
  Close();
  for (int page = 0; page < 2; ++page) driver.Press("UICloseButton");
  driver.Press("UIDisplayButton");
  driver.Press("ButtonItem0");
  driver.Press("UIDisplayButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("stands on the market");
  Close();
  EXPECT_EQ(account.plumkinCoin, 10u);
  ExpectSame();
}

// ---- Selling

TEST_F(MarketTest, SellsPartOfAStackTakesSomeBackAndCollectsTheMoney) {
  Enter();
  driver.Press("UIDisplayButton");
  driver.Expect("More offers that you can make: 30");
  driver.Press("UIOtherTab");
  driver.Press("ButtonItem0");
  // Two steps up from one piece make three. Ten tonics become 7 when they are offered.
  driver.Press("ButtonR0");
  driver.Press("ButtonR0");
  driver.Type("PriceTextField", "999");
  driver.Press("UIDisplayButton");
  driver.Expect("The lowest price is 1,000 Corran");
  Close();
  // The lowest price that is accepted; for it the page also shows 1,050, a twentieth more.
  driver.Type("PriceTextField", "1000");
  driver.Expect("1,050");
  // Set just before the step that sends the call. The server has taken the tonics when the client
  // tries again, and must not take them twice: 7 stay in the pack and one offer is used up.
  LoseReply("DisplayMyShopItem");
  driver.Press("UIDisplayButton");
  Scene::Message("UIDisplayButton");  // twice in one frame
  driver.Press("UIDialogPlumkinCoinButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Expect("stands on the market");
  Close();
  driver.Expect("More offers that you can make: 29");
  EXPECT_EQ(CountOf("Small Tonic"), 7);
  ExpectSame();

  driver.Press("UICloseButton");
  driver.Press("UIWithdrawButton");
  // Takes back one piece of the three. Two stay on the market, and the pack has 8 again although
  // this reply is lost as well.
  driver.Press("ButtonRight0");
  LoseReply("CancelMyShopItem");
  driver.Press("UIDecideButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  Close();
  driver.Expect("Stack: 2");
  EXPECT_EQ(CountOf("Small Tonic"), 8);
  ExpectSame();

  driver.Press("UICloseButton");
  driver.Press("UISalesConfirmButton");  // somebody has bought the rest
  // Two pieces at 1,000 each. The surcharge shown to buyers isn't part of it.
  driver.Expect("Sum: 2,000");
  LoseReply("CollectionMyShopItem");
  driver.Press("UIDecideButton");
  driver.Press("UIDialogYesButton");  // try again
  Close();
  driver.Expect("Sum: 0");
  driver.Expect("Collected");
  // With nothing left to collect the button can't be pressed. The retry has paid only once: 10,000
  // + 2,000 = 12,000.
  EXPECT_THROW(driver.Press("UIDecideButton"), std::exception);
  EXPECT_EQ(account.details.corran, 12'000);
  EXPECT_EQ(OwnOffers(), 0);
  ExpectSame();
  driver.Press("UICloseButton");
  driver.Press("UISalesConfirmButton");
  driver.Expect("Sum: 0");
}

TEST_F(MarketTest, AFullMarketTakesNoMore) {
  Enter();
  // A copy of somebody else's offer, signed with the player's number. With 29 of them one place of
  // 30 is left, which the test then fills through the screen.
  auto own = account.offers[0];
  own.shopUserNo = account.userNo;
  account.offers.insert(account.offers.end(), 29, own);
  driver.Press("UIDisplayButton");
  driver.Expect("More offers that you can make: 1");
  driver.Press("ButtonItem0");
  driver.Press("UIMarketPriceButton");  // what others ask for the same
  driver.Expect("3,150");
  driver.Press("ButtonItem0");
  // The offer opens as it does in a search, but without a way to buy it from here.
  EXPECT_THROW(driver.Press("UIPurchaseButton"), std::exception);  // only to look at
  driver.Press("UICloseButton");
  driver.Press("UICloseButton");
  driver.Press("UIDisplayButton");
  driver.Press("UIDialogPlumkinCoinButton");
  driver.Press("UIDialogYesButton");
  Close();
  driver.Expect("More offers that you can make: 0");
  // At the limit the goods can't be chosen, so the test ends with exactly 30 offers on the server.
  EXPECT_THROW(driver.Press("ButtonItem0"), std::exception);
  driver.Press("Icon0", 1);  // nor this way
  EXPECT_THROW(driver.Press("UIMarketPriceButton"), std::exception);
  EXPECT_EQ(OwnOffers(), 30);
  ExpectSame();
}

TEST_F(MarketTest, OffersNothingThatIsBoundAndNoStarGemsUnasked) {
  Enter();
  // Marks what the client holds, before the page for selling opens. Bound weapons then vanish from
  // the list, whereas a dress with the other mark stays in it and brings up the warning about star
  // gems.
  for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item) {
    if (auto* weapon = dynamic_cast<Parameter::Item::Weapon::BaseData*>(item.get())) weapon->Dynamic.IsOwnerShip = true;
    if (auto* dress = dynamic_cast<Parameter::Item::Costume::BaseData*>(item.get())) dress->Dynamic.IsFondness = true;
  }
  driver.Press("UIDisplayButton");
  driver.Press("UICostumeTab");
  driver.Press("UIWeaponTab");
  driver.Wait(1);
  driver.ExpectGone("ButtonItem0");
  driver.Press("UICostumeTab");
  driver.Press("ButtonItem0");
  driver.Press("UIDisplayButton");
  driver.Press("UIDialogPlumkinCoinButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("star gems, which are lost");
  // The warning comes after the fee and the confirmation, so this is the last chance to stop. No
  // offer may have reached the server.
  driver.Press("UIDialogNoButton");
  EXPECT_EQ(OwnOffers(), 0);
}

TEST_F(MarketTest, OnlyMembersMayTradeWhereTheServerSaysSo) {
  Enter();
  // With this flag set and no premium, the page for selling is replaced by a question that leads
  // to the AC shop.
  Global::acShop->isMyShopDisplay = true;
  Global::quickMenu->SetVisible(true);
  driver.Press("UIDisplayButton");
  driver.Expect("Only premium players can sell here");
  driver.Press("UIDialogYesButton");
  driver.Expect("LobbyACShopScene");
  EXPECT_EQ(Calls("OnDisplayMyShopItemProcessor"), 0);
}

// ---- Searching

TEST_F(MarketTest, FindsWhatIsNamedInPart) {
  Enter();
  driver.Press("UIPurchaseButton");
  driver.Press("UIPriceSearchButton");
  driver.Expect("Say what you are looking for");
  Close();
  // Part of a name isn't enough to search offers with. The same text does narrow the list behind
  // UIItemNameButton, whatever its case, and the full name is picked there.
  driver.Type("UIItemNameField", "BLA");
  driver.Press("UIExhibitionSearchButton");
  driver.Expect("Nothing has this name");
  Close();
  driver.Press("UIItemNameButton");
  driver.Press("Grey Blade");
  driver.Press("UIAbilityNameButton");
  driver.Type("UIAbilityNameField0", "might");
  driver.Press("UIAbilityNameButton0");
  driver.Press("Might II");
  driver.Press("UICloseButton");
  driver.Expect("1 chosen");
  driver.Press("UIExhibitionSearchButton");
  driver.Expect("5,250");
  // Both blades have the right name, but just the one for 5,250 has Might II.
  driver.ExpectGone("3,150");
  driver.Press("UICloseButton");

  // Without this the name and the ability would still apply, and no unit could match them.
  driver.Press("UIConditionClearButton");
  driver.Press("UICategoryButton");
  driver.Press("Units");
  driver.Press("UISubCategoryButton");
  driver.Press("Sub");
  driver.Press("UIExhibitionSearchButton");
  driver.Expect("Charm");
  driver.ExpectGone("Grey Blade");
  driver.Press("UICloseButton");

  driver.Press("UISearchHistoryButton");
  driver.Expect("Units > Sub");
  // The latest search is at 0, so 1 is the blade with Might II. Searching for it again must not
  // add a third entry to the history.
  driver.Press("HistoryListItem1");  // the one before
  driver.Press("UIPriceSearchButton");
  driver.Expect("Grey Blade");
  EXPECT_EQ(Global::system->UserData.storage.myshopSearchHistory.size(), 2u);  // each search once
}

TEST_F(MarketTest, FindsOffersFromTheCatalogue) {
  Enter();
  driver.Press("UIPurchaseButton");
  driver.Press("UI_SimpleSearchButton");
  driver.Press("Weapons");
  driver.Press("Swords");
  driver.Expect("Oak Blade");
  // Raises the lowest rarity step by step until the Oak Blade is filtered out. The look at the
  // history that follows must leave this filter as it is.
  for (int rarity = 1; rarity < 4; ++rarity) driver.Press("AddRare");
  driver.ExpectGone("Oak Blade");
  driver.Press("UISearchHistoryButton");
  driver.ExpectGone("AddRare");
  driver.Press("UICloseButton");
  driver.Expect("AddRare");
  driver.ExpectGone("Oak Blade");
  driver.Press("ButtonItem0");
  driver.Expect("3,150");
  // Closing goes back one page at a time, in the reverse order of the way in.
  for (auto* page : {"Standard", "Swords", "New weapons"}) {
    driver.Press("UICloseButton");
    driver.Expect(page);
  }
  driver.Press("UICloseButton");
  driver.Press("UIPurchaseButton");  // the same way as last time
  driver.Expect("New weapons");
  // The catalogue has been opened twice, but its file was fetched once.
  EXPECT_EQ(Calls("item_contents.xml"), 1);
}

TEST_F(MarketTest, ANewCatalogueTakesThePlaceOfTheOld) {
  Enter();
  // Changed after Enter and before the search page opens, which is where the catalogue is fetched.
  // The new list has a single product.
  server.files["myshop_version.xml"] = "2";
  server.files["item_contents.xml"] = "<Item>\r\n562949953486849\r\n</Item>";
  server.fault = [isLost = false](auto& name) mutable {
    // Loses one file, and only the first time. The version and the items get through, so this
    // tests a catalogue that has arrived in part; the retry must still end with a complete one.
    return name != "element_contents.xml" || std::exchange(isLost, true) ? Fault::None : Fault::Lost;
  };
  driver.Press("UIPurchaseButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Expect("catalogue 2");
  const auto catalogue = Global::session->Get<Ref<const MarketCatalogue>>();
  ASSERT_EQ(catalogue->products.size(), 1u);
  EXPECT_THAT(catalogue->items.Find("blade").names, ElementsAre("Grey Blade"));
  EXPECT_NE(catalogue->items.NumberOf("Oak Blade"), 0);  // can't be traded, but somebody may look for it
}

TEST(MarketNamesTest, AreFoundInAnyWriting) {
  // Wide letters become narrow and small, the Roman numeral becomes a digit, and the dot and the
  // brackets go. The next line does the same for the two Japanese syllabaries and for a space.
  EXPECT_EQ(FoldMarketName("Ｓｗｏｒｄ・ⅱ（改）"), "sword2改");
  EXPECT_EQ(FoldMarketName("ブレード Ⅴ"), FoldMarketName("ぶれーど5"));
  std::vector<MarketNames::Entry> entries;
  for (int i = 1; i <= 100; ++i) entries.push_back({i, "Stone " + std::to_string(i), true});
  EXPECT_EQ(MarketNames(entries).Find("stone").names.size(), 100u);
  // A text without a letter or digit finds nothing, rather than matching everything.
  EXPECT_THAT(MarketNames(entries).Find("!").names, IsEmpty());
  entries.push_back({101, "Stone 101", true});
  EXPECT_FALSE(MarketNames(entries).Find("stone").isOver) << "there is nothing behind it";
  entries.push_back({102, "Shell", true});
  // The entry added last doesn't match "stone", and still isOver changes. It tells that entries
  // were left when the search ended, not that more hits are among them.
  EXPECT_TRUE(MarketNames(entries).Find("stone").isOver);
}

TEST_F(MarketTest, KnowsTheSortOfAnyProduct) {
  using Definition::Item::KindID;
  using Definition::Item::SubID;
  using Definition::Item::TypeID;
  using enum Definition::MyShop::SelectCategoryType;
  // The position of a sort within its category, and the parts of a product number that belongs
  // there. Where sub and index aren't given they are 0 and 1.
  constexpr struct {
    MarketCategory::Type category;
    int sort;
    KindID kind;
    TypeID type;
    int sub = 0;
    uint16_t index = 1;
  } cases[]{{Weapon, 8, KindID::Weapon, TypeID::WeaponKatana},
            {AllWeapon, 18, KindID::Weapon, TypeID::WeaponTact},
            {NewWeapon, 16, KindID::Weapon, TypeID::WeaponWand, 0, 15},  // the Bell Wand
            {Unit, 4, KindID::Addon, TypeID::AddonSub},
            {Ring, 2, KindID::Gadget, TypeID::RingR},
            {CostumeParts, 6, KindID::Parts, TypeID::PartsArm2},
            {LayeredCostume, 1, KindID::Costume, TypeID::Outer2},
            {LayeredCostume, 3, KindID::Stack, TypeID::InnerWearFemale},
            {Item, 11, KindID::Stack, TypeID::StackToothTicket},
            {Disc, 8, KindID::Disc, TypeID::DiskPA, 14},  // for katanas
            {Disc, 20, KindID::Disc, TypeID::DiskTechnic, 6},
            {CustomizeDisc, 14, KindID::Disc, TypeID::DiskPACustom, 16},
            {PetEgg, 0, KindID::PetEgg, TypeID(1)},
            {PetCandy, 9, KindID::Stack, TypeID::Gumi},
            {Gatherer, 2, KindID::Stack, TypeID::GatFFish},
            {Other, 2, KindID::Stack, TypeID::StackAddMagSupport}};
  Enter();
  MarketCatalogue catalogue;
  // All cases go into one catalogue, and a product brings nothing but its number. Each query below
  // must then find its own product and none of the other fifteen.
  for (auto& [category, sort, kind, type, sub, index] : cases)
    catalogue.products.push_back(
        {ItemSerializer::MasterNO::MasterNOToLong({kind, type, static_cast<SubID>(sub), index}), nullptr});
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    const auto found = ProductsOf(catalogue, cases[i].category, cases[i].sort);
    ASSERT_EQ(found.size(), 1u) << i;
    EXPECT_EQ(found[0].masterNo, catalogue.products[i].masterNo) << i;
  }
}

// What the server hears of a search, and that the player finds the same conditions again among the latest ones.
TEST(MarketWishTest, IsAskedForInTheNumbersOfTheServer) {
  using enum Definition::MyShop::SelectCategoryType;
  // The first three values are what the player chooses, the rest is what the server must be asked
  // for. The two needn't look alike: hair is chosen among layered costumes but asked for with kind
  // 3, like medicine.
  constexpr struct {
    MarketCategory::Type category;
    int sort, trait, kind, kind2, type, detail, attribute;
  } cases[]{{AllWeapon, 8, 2, 0, 14, 13, -1, 2},      // katanas of ice
            {CostumeParts, 3, 2, 2, -1, 2, 4, 0},     // arms for women
            {LayeredCostume, 2, 1, 9, -1, 1, 34, 0},  // basewear for men
            {LayeredCostume, 4, 0, 3, -1, 2, 15, 0},  // hair is an item
            {Item, 1, 0, 3, -1, 0, -1, 0},            // medicine
            {Item, 5, 0, 3, -1, 2, 8, 0},             // accessories go by their tickets
            {PetEgg, 0, 6, 10, -1, -1, -1, 6}};
  for (auto& [category, sort, trait, kind, kind2, type, detail, attribute] : cases) {
    MarketWish wish;
    wish.Choose(category);
    wish.ChooseSort(sort);
    wish.trait = trait;
    const auto [param, refusal] = wish.Ask({});
    ASSERT_EQ(refusal, nullptr);
    EXPECT_THAT((std::array{param.itemKindServer, param.itemKindServer2nd, param.itemTypeServer, param.itemTypeDetail,
                            param.attribute}),
                ElementsAre(kind, kind2, type, detail, attribute));
    // The way back has to be unambiguous. Hair and accessories, for instance, both give kind 3 and
    // type 2, so only the details 15 and 8 tell them apart.
    const MarketWish again = MarketWish::Of(param);
    EXPECT_EQ(std::tuple(again.category, again.sort, again.trait), std::tuple(category, sort, trait));
  }
  // A maximum that isn't a number, a minimum above the maximum, and zero for both. Ask must name a
  // different refusal for each instead of sending the search.
  for (auto& [min, max, refusal] : {std::tuple("1", "x", "27"), {"5", "4", "28"}, {"0", "0", "06"}}) {
    MarketWish wish;
    wish.minPrice = min;
    wish.maxPrice = max;
    EXPECT_STREQ(wish.Ask({}).refusal, refusal);
  }
}

// ---- On every page

struct MarketPageTest : MarketTest, testing::WithParamInterface<std::vector<const char*>> {};
// Each list is a way from the front page to another page, and the empty one stays on the front
// page. A new page of the market needs its way added here.
INSTANTIATE_TEST_SUITE_P(All, MarketPageTest,
                         testing::Values(std::vector<const char*>{}, std::vector{"UIPurchaseButton"},
                                         std::vector{"UIPurchaseButton", "UICategoryButton"},
                                         std::vector{"UIPurchaseButton", "UIAbilityNameButton", "UIAbilityNameButton0"},
                                         std::vector{"UIPurchaseButton", "UISearchHistoryButton"},
                                         std::vector{"UIPurchaseButton", "UI_SimpleSearchButton", "Weapons",
                                                     "UISearchHistoryButton"},
                                         std::vector{"UIPurchaseButton", "UI_SimpleSearchButton", "Weapons", "Swords",
                                                     "ButtonItem1", "ButtonItem0"},
                                         std::vector{"UIDisplayButton"}, std::vector{"UIWithdrawButton"},
                                         std::vector{"UISalesConfirmButton"}));

TEST_P(MarketPageTest, TheQuickMenuLeadsOut) {
  Enter();
  for (auto* control : GetParam()) driver.Press(control);
  driver.Wait(1);
  OrderToLeave("LobbyClassScene");
  driver.Expect("LobbyClassScene");
}

// Everything that costs or brings something, and what leads there.
template <class Reply>
void Refuse(StandIn& server, int code) {
  // The type of the second parameter selects the call that is answered this way. The code is
  // captured by value, because the handler runs long after Refuse has returned.
  server.On([code](StandInCall& call, Reply&) { call.result = code; });
}
struct Spending {
  void (*refuse)(StandIn& server, int code);
  std::vector<const char*> presses;
};
// The presses start on the front page and end with the one that sends the call. Collecting has the
// shortest way, as it asks for neither a fee nor a confirmation.
const Spending Spendings[]{
    {Refuse<PurchaseMyShopItemResponse>,
     {"UIPurchaseButton", "UICategoryButton", "Units", "UIPriceSearchButton", "ButtonItem0", "UIPurchaseButton",
      "UIDialogYesButton", "UIDialogPlumkinCoinButton"}},
    {Refuse<DisplayMyShopItemResponse>,
     {"UIDisplayButton", "ButtonItem0", "UIDisplayButton", "UIDialogPlumkinCoinButton", "UIDialogYesButton"}},
    {Refuse<CancelMyShopItemResponse>, {"UIWithdrawButton", "ButtonRight0", "UIDecideButton", "UIDialogYesButton"}},
    {Refuse<CollectionMyShopItemResponse>, {"UISalesConfirmButton", "UIDecideButton"}}};

struct MarketErrorTest : MarketTest, testing::WithParamInterface<std::tuple<int, Spending>> {};
// Two codes with four kinds of spending make eight tests.
INSTANTIATE_TEST_SUITE_P(All, MarketErrorTest,
                         testing::Combine(testing::Values(ResultID::FAILED_TOKEN_MISMATCH,
                                                          ResultID::FAILED_VELTRANE_MAINTENANCE),
                                          testing::ValuesIn(Spendings)));

TEST_P(MarketErrorTest, LeadsToTheTitle) {
  const auto& [code, spending] = GetParam();
  // Gives the player an offer of his own, so that there is something to take back or to collect.
  // Like the refusal below, it is in place before the market opens.
  account.offers.front().shopUserNo = account.userNo;
  spending.refuse(server, code);
  Enter();
  for (auto* control : spending.presses) driver.Press(control);
  Close();
  driver.Expect("TitleScene");
}

TEST_F(MarketTest, NothingIsOfferedWhenThePlayerChangesHisMind) {
  Enter();
  driver.Press("UIDisplayButton");
  driver.Press("ButtonItem0");
  // With an item chosen, leaving brings up a question. After No the page must still work: closing
  // it asks again, and Yes gives up the offer and returns to the list with all 30 places free.
  OrderToLeave("LobbyClassScene");
  driver.Press("UIDialogNoButton");  // he stays
  driver.Press("UICloseButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("More offers that you can make: 30");
  EXPECT_EQ(OwnOffers(), 0);
}
