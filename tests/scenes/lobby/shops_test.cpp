/*
 * Plays the lobby's sale and exchange shops through their buttons and checks what each deal leaves
 * behind. A test prepares the server's account, opens the shop scene with a request that picks the
 * page, then presses controls and waits for texts. Goods are counted in the client's pack, while
 * money and points are read from the server's account, so a deal that reaches only one side shows
 * up. Replies can be cut off or rewritten to try repeated calls, error codes and unusual prices.
 * Two tests near the end need no screen and check the arithmetic of given goods and repeated
 * trades.
 */
#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/addon.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/costume.hpp"
#include "model/item/words.hpp"
#include "net/messages/exchange_shop.hpp"
#include "net/messages/item_messages.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/shops/given_goods.hpp"
#include "scenes/lobby/shops/products.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/item_ui_parameter.hpp"

using Definition::Scene::Request;
using Fault = StandIn::Fault;
using Chip = Parameter::Item::Chip::Dynamic;

// Adds ways into the shops and edits of single goods to the lobby fixture. The edits change the
// server's copy of an item, not the client's pack, so tests make them before the visit that should
// show them.
struct ShopsTest : LobbyScreen {
  // The request is set between the two scenes: the lobby is open by then, and the shop scene is
  // the next one to start, so it is the one that finds the request.
  void Enter(Request request) {
    Open("LobbyScene");
    Scene::request = request;
    Open("LobbyCorranShopScene");
  }
  // The name is that of a row in the list of shops, such as ShopListItem0. Rows further down have
  // to be scrolled into view first, so tests for those call Enter and flick the list themselves.
  void EnterShop(const char* name) {
    Enter(Request::DirectGotoRecycleShopItemList);
    driver.Press(name);
  }
  void LoseReply(std::string call) {  // to the first of them, which is done all the same
    // The first call of this name finds isLost false and is cut off; the exchange leaves it true,
    // so the repeated call passes. Other names stop at the comparison and don't use up the fault.
    // Setting it again replaces the one before, so a test has one lost reply at a time.
    server.fault = [call = std::move(call), isLost = false](auto& name) mutable {
      return name != call || std::exchange(isLost, true) ? Fault::None : Fault::CutOff;
    };
  }
  // Yes answers whichever question is open. After a deal that is the confirmation; where a test
  // has confirmed already and the reply was lost, the same Yes answers the offer to try again.
  void AnswerAndClose() {
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
  }

  // Gives a reference into the server's pack, so that writing to it changes the account. With
  // several items of one name the first is taken; with none the exception fails the test instead
  // of letting it go on with a wrong item.
  Tarvex::Common::O::Item::CharaItemCommon& OnServer(const std::string& name) {
    for (auto& item : server.account.details.itemsInPack)
      if (ItemSerializer::CommonData::CommonDataConverter(item)->Name == name) return item;
    throw std::runtime_error("no " + name);
  }
  // The words are unpacked into a separate chip, so the new count reaches the account only through
  // WriteWords. Reading first keeps the other values of the chip as they were.
  void SetMaterial(const std::string& name, int count) {
    Chip chip;
    ItemSerializer::ReadWords(OnServer(name), chip);
    chip.Num = count;
    ItemSerializer::WriteWords(chip, OnServer(name));
  }
  void Strengthen(const std::string& name, int level, int ability) {
    Chip chip;
    ItemSerializer::ReadWords(OnServer(name), chip);
    chip.Level = level;
    chip.AbilityLevel = ability;
    // The experience has to fit the level. The formula gives 0 for level 1, 25 * 5 * 6 - 50 = 700
    // for level 5 and 23200 for level 30.
    chip.LevelExp = 25 * level * (level + 1) - 50;
    ItemSerializer::WriteWords(chip, OnServer(name));
  }
  // Adds up the stacks in the client's pack, so a material counts by its pieces and several chips
  // of one name count together. A name that isn't held gives 0.
  static int Held(const std::string& name) {
    int held = 0;
    for (auto& [number, item] : Global::player->Equipment->Inventory->Item) {
      ItemUIParameter entry;
      entry.Setup(item);
      if (item->Name == name) held += entry.GetStackCount();
    }
    return held;
  }
};

// A sale may mix chips from both lists, and the page must be ready for a second sale afterwards.
// Leaving with a choice made asks first, and No keeps that choice, so the decision right after it
// can still sell the Bread.
TEST_F(ShopsTest, SellsChipsOfBothListsAtOnceAndAgain) {
  Enter(Request::DirectGotoChipSale);
  driver.Press("ChipPaletteIcon1");  // Star, with 13 stars
  driver.Press("UISwitchingButton");
  driver.Press("ChipPaletteIcon4");  // whetstones
  driver.Press("UIDialogStackChipNumUp");
  driver.Press("UIDialogYesButton");
  driver.Expect("You Get: 190");
  driver.Press("UIDecisionButton");
  // The decision arrives twice with no answer in between. It must not lead to two sales, which the
  // count of SaleItemAsync calls checks further down.
  Scene::Message("UIDecisionButton");  // once more
  driver.Expect("Whetstone × 2");
  driver.Press("UIDialogYesButton");
  driver.Expect("rare chips among them");
  AnswerAndClose();
  EXPECT_EQ(Held("Star"), 0);
  EXPECT_EQ(Held("Whetstone"), 6);
  // The 190 of the sale come on top of the 10000 that the account starts with. The sum on the page
  // must be back at 0, or the next sale would begin with the old goods.
  EXPECT_EQ(server.account.details.corran, 10190);
  driver.Expect("You Get: 0");

  driver.Press("UISwitchingButton");
  driver.Press("ChipPaletteIcon3");  // Bread
  driver.Press("UIReturnButton");
  driver.Expect("Your choice is forgotten");
  driver.Press("UIDialogNoButton");
  driver.Press("UIDecisionButton");
  AnswerAndClose();
  EXPECT_EQ(Calls("SaleItemAsync"), 2);
  // There is one Bread and one Relay at the start. Only the Bread was chosen, so one of the two is
  // left.
  EXPECT_EQ(Held("Bread") + Held("Relay"), 1);
  ExpectSame();
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

// The limit counts pieces and not stacks: 100 of 150 whetstones fill a sale by themselves. The
// locked Star is tried while one place is free, so it's the lock and not the limit that keeps it
// out.
TEST_F(ShopsTest, SellsNoMoreThanAHundredChipsAtOnceAndNoneThatIsLocked) {
  SetMaterial("Whetstone", 150);
  Chip locked;
  ItemSerializer::ReadWords(OnServer("Star"), locked);
  locked.IsLock = true;
  ItemSerializer::WriteWords(locked, OnServer("Star"));
  Enter(Request::DirectGotoMaterialSale);
  driver.Press("ChipPaletteIcon4");
  driver.Press("UIDialogStackChipNumDown");
  driver.Press("UIDialogStackChipNumDown");  // round to the most
  driver.Press("UIDialogYesButton");
  driver.Expect("Chips 100/100");
  driver.Press("ChipPaletteIcon1");  // there is no room for another sort,
  driver.Expect("Chips 100/100");
  driver.Press("ChipPaletteIcon4");  // but the count can be changed
  // Opening a chosen stack again starts from its present count, so one step down makes 99 of 100.
  driver.Press("UIDialogStackChipNumDown");
  driver.Press("UIDialogYesButton");
  driver.Press("UISwitchingButton");
  // This is the locked Star, and the count must stay at 99. The next chip isn't locked and takes
  // the last place.
  driver.Press("ChipPaletteIcon1");
  driver.Expect("Chips 99/100");
  driver.Press("ChipPaletteIcon2");
  driver.Expect("Chips 100/100");
  driver.Press("UIAllReleaseButton");
  driver.Expect("Chips 0/100");
}

// The server carries out the sale before its reply is lost, so the second call must not sell
// again. Of 10 tonics 5 are left, and 5 of them bring 25; a sale done twice would leave none and
// bring 50.
TEST_F(ShopsTest, SellsHalfAStackOnceThoughTheReplyIsLost) {
  LoseReply("SaleItemAsync");
  Enter(Request::DirectGotoItemSale);
  driver.Press("UIOtherTab");
  for (int i = 0; i < 5; ++i) driver.Press("ButtonRight0");
  driver.Press("UIDecisionButton");
  driver.Expect("Small Tonic × 5");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Held("Small Tonic"), 5);
  EXPECT_EQ(server.account.details.corran, 10025);
  ExpectSame();
}

// The shop allows two of these trades. Each press of the button for all adds one whole trade, 3
// tonics at a time, and giving more after the second clears the choice, so that 3 are asked for
// again.
TEST_F(ShopsTest, TradesForGoodsAsOftenAsTheShopAllows) {
  EnterShop("ShopListItem0");
  driver.Press("ButtonItem1");
  driver.Press("ButtonItem1");  // a chip for 3 tonics; the first exchange is chosen
  driver.Expect("You get: Relay × 1");
  driver.Press("UIAllSelectButton");
  driver.Expect("You get: Relay × 2");
  driver.Press("ButtonRight0");  // not a third time: it begins anew
  driver.Expect("3 more to give");
  driver.Press("UIAllSelectButton");
  driver.Press("UIAllSelectButton");
  driver.Press("UIDecisionButton");
  driver.Expect("Small Tonic × 6");
  // The fault is set just before the exchange is confirmed. The first Yes sends the call that gets
  // lost, and the Yes in AnswerAndClose repeats it. Two trades of 3 tonics leave 4 of 10 and add 2
  // to the one Relay, however often the call was sent.
  LoseReply("RecycleItemAsync");
  driver.Press("UIDialogYesButton");  // and try again
  AnswerAndClose();
  EXPECT_EQ(Held("Relay"), 3);
  EXPECT_EQ(Held("Small Tonic"), 4);
  driver.Expect("0 left");
  driver.Press("UIDecisionButton");
  driver.Expect("You can't get more of this");
  driver.Press("UIDialogCloseButton");
  ExpectSame();
}

// Two reasons stop a trade before anything is sent: goods that are missing and a pack that is
// full. The server must not hear of either, so the count of its calls stays at 0.
TEST_F(ShopsTest, AnExchangeNeedsAllGoodsAndRoom) {
  WithoutPracticeGear();
  server.account.details.chipPackMax = 10;  // exactly full
  // One fewer than the price of 10, so choosing everything still leaves 1 to give.
  SetMaterial("Whetstone", 9);
  EnterShop("ShopListItem0");
  driver.Press("ButtonItem0");
  driver.Press("UIDecisionButton");
  driver.Expect("10 more to give");
  driver.Press("UIAllSelectButton");
  driver.Expect("1 more to give");
  driver.Press("UIReturnButton");
  driver.Expect("Stop this trade");
  driver.Press("UIDialogYesButton");

  driver.Press("ButtonItem1");
  driver.Press("ButtonItem1");
  driver.Press("UIDecisionButton");
  driver.Expect("no room for 1 of these chips");
  driver.Press("UIDialogShopButton");
  driver.Expect("Choose chips to sell");
  EXPECT_EQ(Calls("RecycleItemAsync"), 0);
}

// The pack is full here too, but the Bread that is given frees the place that the Relay takes.
// Room has to be reckoned after the given chip is gone, or this trade would be refused.
TEST_F(ShopsTest, AChipThatIsGivenLeavesRoomForAnother) {
  WithoutPracticeGear();
  server.account.details.chipPackMax = 10;
  EnterShop("ShopListItem0");
  driver.Press("UIViewChangeButton");
  driver.Press("TradeItemIcon3");  // a chip for another
  driver.Press("UIDecisionButton");
  driver.Press("UIDecisionButton");
  driver.Expect("Bread × 1");
  AnswerAndClose();
  EXPECT_EQ(Held("Bread"), 0);
  EXPECT_EQ(Held("Relay"), 2);
  ExpectSame();
}

// A chip can be locked while it is already chosen. Then both the number that is held and the
// choice must be reckoned anew, or the page would go on offering a chip that can't be given.
TEST_F(ShopsTest, AChipThatIsLockedMeanwhileIsNotOffered) {
  WithoutPracticeGear();
  Open("LobbyScene");
  // The account of the client is changed after the lobby has opened and before EnterShop opens it
  // once more.
  Global::account->Account->passedNewTutorial = true;
  Global::system->SetTutorialProgress(5, false);
  EnterShop("ShopListItem0");
  driver.Press("UIViewChangeButton");
  driver.Press("TradeItemIcon3");
  driver.Press("UIDecisionButton");
  driver.Expect("You Have: 1");
  driver.Press("ChipPaletteIcon0", 0.5f);  // it was chosen for the player
  driver.Press("UIChipFavoriteButton");
  driver.Wait(1);
  driver.Press("UICloseButton");
  driver.Expect("You Have: 0");
  driver.Expect("1 more to give");
}

// At 100 points apiece, 199 are enough for one, so a step up from 1 comes round to 1 again and 99
// are kept. The lost reply must not cost another 100.
TEST_F(ShopsTest, PaysWithExactlyThePointsThatAreLeft) {
  server.account.raidPoints = 199;
  EnterShop("ShopListItem1");
  driver.Expect("Bonus points: 199");
  driver.Press("ButtonItem0");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogStackChipNumUp");  // round: it is enough for one
  driver.Expect("You have 199 and keep 99");
  LoseReply("RecycleItemAsync");
  driver.Press("UIDialogYesButton");
  AnswerAndClose();
  EXPECT_EQ(Held("Large Tonic"), 7);
  EXPECT_EQ(server.account.raidPoints, 99);
  driver.Expect("Bonus points: 99");
  driver.Press("UIDecisionButton");
  // The price is 100 and 99 are left. This refusal comes from the page itself, and the number of
  // calls stays at two.
  driver.Expect("1 are missing");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Calls("RecycleItemAsync"), 2);  // the same one twice
  ExpectSame();
}

// Two Sparks cost 6 of the 20 eternal jewels. The Sparks held before are counted first, so the
// check doesn't depend on how many the account begins with.
TEST_F(ShopsTest, MaterialForReleasesDoesNotRunOut) {
  EnterShop("ShopListItem2");
  const int sparks = Held("Spark");
  driver.Press("ButtonItem1");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogStackChipNumUp");
  AnswerAndClose();
  EXPECT_EQ(Held("Spark"), sparks + 2);
  EXPECT_EQ(server.account.eternalJewels, 14);
  ExpectSame();
}

TEST_F(ShopsTest, WhatIsWonAtDiceBuysGoods) {
  Enter(Request::DirectGotoRecycleShopItemList);
  driver.Run("flick ShopListItem1 up");
  driver.Wait(1);
  driver.Press("ShopListItem4");
  // The shop is open already, so both sides need the same sum: the client's coins are what the
  // page shows, and the server's are what it takes the price from.
  Global::account->Account->LeisureCoin = server.account.leisure.coin = 700;
  // Each product costs 300, so the 700 coins pay for both and leave 100. The counts say how many
  // pieces one purchase brings.
  for (auto& [product, name, count] : {std::tuple("ButtonItem0", "Whetstone", 3), {"ButtonItem1", "Grinder", 10}}) {
    const int held = Held(name);
    driver.Press(product);
    driver.Press("UIDecisionButton");
    driver.Expect("for 300 dice coins");
    AnswerAndClose();
    EXPECT_EQ(Held(name), held + count);
  }
  driver.Expect("Dice coins: 100");
  EXPECT_EQ(server.account.leisure.coin, 100);
  ExpectSame();
}

// The order of the two gifts matters. The lesson chip is given last and so is offered first, for 1
// point; Blaze follows with 3, which makes 4 together.
TEST_F(ShopsTest, ChipsOfCompanionsBringPointsByTheirRarity) {
  server.account.Give(MakeChip("Blaze", 1));
  server.account.Give(MakeLessonChips()[0]);  // which all newcomers have
  Enter(Request::DirectGotoRecycleShopItemList);
  driver.Run("flick ShopListItem1 up");
  driver.Wait(1);
  driver.Press("ShopListItem5");
  driver.Press("ButtonItem0");
  for (const char* gain : {"Companion points × 1", "Companion points × 3"}) {  // the newest first
    driver.Press("UIDecisionButton");
    driver.Press("UIAllSelectButton");
    driver.Press("UIDecisionButton");
    driver.Expect(gain);
    AnswerAndClose();
  }
  driver.Expect("Companion points: 4");
  EXPECT_EQ(server.account.companionPoints, 4);
  ExpectSame();
}

TEST_F(ShopsTest, TurnsAllChipsOfRareEnemiesIntoPoints) {
  auto& account = server.account;
  for (int i = 0; i < 2; ++i) account.Deliver(OnServer("Night"), 1, "From a raid");
  // Two chips have just been delivered, so this is the size that the box must fall back to. The
  // deliveries that have nothing to do with the trade must stay in it.
  const std::size_t others = account.acceptBox.size() - 2;
  EnterShop("ShopListItem3");
  // The client keeps its own number of deliveries. It is set to the full size here, so that the
  // check below can see it go down by the two chips that were traded.
  Global::account->Account->newAcceptBoxNum = static_cast<uint32_t>(account.acceptBox.size());
  driver.Press("ButtonItem0");
  driver.Press("UIDecisionButton");
  driver.Expect("In your pack: 2, in the delivery box: 2");
  // This answer takes the chips of both places: one Night from the pack and two from the box make
  // 3, and with the Thorn that is 4 chips for 4 points.
  driver.Press("UIDialogThirdButton");
  driver.Expect("Night × 3");
  driver.Expect("You get 4 points");
  AnswerAndClose();
  driver.Expect("Rare enemy points: 4");
  EXPECT_EQ(Held("Night") + Held("Thorn"), 0);
  EXPECT_EQ(account.acceptBox.size(), others);
  EXPECT_EQ(Global::account->Account->newAcceptBoxNum, others);
  driver.Press("UIDecisionButton");
  // With no such chips left, the same dialog names the kinds that the shop takes instead of
  // offering a trade.
  driver.Press("UIDialogFirstButton");
  driver.Expect("It takes");
  driver.Expect("Thorn");
  driver.Press("UIDialogCloseButton");
  ExpectSame();
}

// Going back to the list must restore how far it was scrolled, but not the old points.
TEST_F(ShopsTest, TheListOfExchangesStaysWhereItWasAndKnowsWhatAVisitHasBrought) {
  Enter(Request::DirectGotoRecycleShopItemList);
  driver.Flick("ShopListItem3", {0, 400});
  driver.Wait(1);
  driver.Expect("Rare enemy points: 0");
  // The list has left its top. Without this check the same one after the visit would prove
  // nothing.
  driver.ExpectGone("(rows 0 to");
  driver.Press("ShopListItem3");
  driver.Press("ButtonItem0");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogFirstButton");
  AnswerAndClose();
  driver.Press("UIReturnButton");
  driver.Expect("Choose a shop");
  driver.Wait(1);
  driver.ExpectGone("(rows 0 to");
  driver.ExpectGone("Rare enemy points: 0");
}

TEST_F(ShopsTest, AsksBeforeItTakesAStrengthenedChipWithAllOthers) {
  // The name tells the ability level only when it is above 1, so the first chip is just Lv.30 and
  // the second has both. Either kind of strengthening must lead to the question.
  const std::tuple<int, int, std::string> chips[]{{30, 1, "Thorn Lv.30"}, {5, 4, "Thorn Lv.5, Ability Lv.4"}};
  for (auto& [level, ability, name] : chips) {
    Strengthen("Thorn", level, ability);
    // The chip was changed on the server, and a new login lets the client load it before the shop
    // opens.
    LogIn();
    EnterShop("ShopListItem3");
    driver.Press("ButtonItem0");
    driver.Press("UIDecisionButton");
    driver.Press("UIDialogFirstButton");
    driver.Expect(name + " × 1");
    driver.Press("UIDialogYesButton");
    driver.Expect("strengthened chips");
    driver.Expect("・" + name);
    // The question lists only chips that would be a loss. The plain Night belongs to the trade but
    // must not be named here.
    driver.ExpectGone("・Night");
    driver.Press("UIDialogNoButton");
    driver.Expect("Rare enemy points: 0");
    EXPECT_EQ(Held("Night") + Held("Thorn"), 2);
  }
  // The points end at 99,999,999. With room for one, the trade offers the plain Night and leaves
  // the strengthened Thorn alone.
  server.account.rareEnemyPoints = 99'999'998;  // there is room for one more
  EnterShop("ShopListItem3");
  driver.Press("ButtonItem0");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogFirstButton");
  driver.Expect("Night × 1");
  driver.ExpectGone("Thorn");
}

// A second question follows the usual one when gems would be lost with a costume. The costumes are
// changed on the client alone, all of them, so it doesn't matter which one stands in the first
// row.
TEST_F(ShopsTest, AsksBeforeStarGemsAreSold) {
  Enter(Request::DirectGotoItemSale);
  Global::system->AccountType = GlobalLoginSequence::IDType::TypeKestromID;
  for (auto& [number, item] : Global::player->Equipment->Inventory->Item)
    if (auto* costume = dynamic_cast<Parameter::Item::Costume::BaseData*>(item.get()))
      costume->Dynamic.IsFondness = true;
  driver.Press("UICostumeTab");
  driver.Press("ButtonRight0");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("Star gems are lost");
}

// Two of three units pay the price. Leg Plate isn't ground at all and Arm Plate only once, so
// these two are chosen, and Back Plate with its 10 is spared.
TEST_F(ShopsTest, ChoosesForThePlayerLastWhatHeHasGround) {
  for (const auto& [name, grind] : {std::pair("Back Plate", 10), std::pair("Arm Plate", 1)}) {
    Parameter::Item::Addon::Dynamic unit;
    ItemSerializer::ReadWords(OnServer(name), unit);
    unit.Grind = grind;
    ItemSerializer::WriteWords(unit, OnServer(name));
  }
  EnterShop("ShopListItem0");
  driver.Press("ButtonItem2");
  driver.Press("ButtonItem2");  // a weapon for two of three units
  driver.Press("UIAllSelectButton");
  driver.Press("UIDecisionButton");
  driver.Expect("Arm Plate+1 × 1");
  driver.Expect("Leg Plate × 1");
}

// Prices that this server never asks, but others do.
TEST_F(ShopsTest, OffersWhatAPriceNamesAndNothingElse) {
  using namespace Tarvex::Common::O;
  constexpr int group = 251, weapons = static_cast<int>(Definition::Item::KindID::Weapon);
  // Packs a sort and a number of stars into one number in the form of a master number, the way the
  // condition groups name a whole class of goods.
  const auto rarity = [](int sort, int stars) {
    return static_cast<uint64_t>(ItemSerializer::MasterNO::MasterNOToLong(
        {{}, {}, Definition::Item::SubID{sort}, static_cast<uint16_t>(stars)}));
  };
  const struct {
    Response::RecycleShopItemCondition price;
    int held;
  } prices[]{{{group, 93, weapons, 3, 1}, 2},  // of three stars
             {{group, 96, 0, 0, 1}, 2},        // weapons of four stars, and units of five
             {{group, 97, 0, 1, 1}, 1},        // a Grey Blade
             {{group, 99, 0, 5, 1}, 1}};       // chips that were paid for
  // The handler below holds this by reference. Each turn of the loop sets it before the shop is
  // opened, so the same handler serves every price.
  Response::RecycleShopItemCondition price;
  server.On("GetRecycleShopItemList", [&](StandInCall&, Response::GetRecycleShopItemListResponse& reply) {
    reply.recycleShopItem = {{.productID = 1,
                              .item = New<Item::CharaItemCommon>(MakeWeapon("Oak Blade")),
                              .number = 1,
                              .exchangeableNum = -1,
                              .shopId = 1}};
    reply.recycleShopItem[0].conditions = {price};
    // A price that names a group is looked up here by its group and type. Type 96 has two rows,
    // and goods that fit either of them count; type 97 names a single weapon.
    reply.recycleConditionGroups = {{group, 96, 0, 0, rarity(1, 4)},
                                    {group, 96, 0, 0, rarity(2, 5)},
                                    {group, 97, 0, 1, static_cast<uint64_t>(MakeWeapon("Grey Blade").masterno)}};
  });
  WithoutPracticeGear();
  OnServer("Ember").paidScratchFlag = 1;
  for (auto& [asked, held] : prices) {
    SCOPED_TRACE(asked.type);
    price = asked;
    EnterShop("ShopListItem0");
    driver.Press("ButtonItem0");
    driver.Press("ButtonItem0");
    // The line break is part of the text that is looked for, because "You Have: 1" would also be
    // found in "You Have: 10".
    driver.Expect("You Have: " + ToText(held) + "\n");  // not 10 instead of 1
  }
}

// The reply has a rate for paid chips of three stars and no other, so Ember is the only chip on
// offer. She brings the 50 points of that rate, although the product itself is for 1.
TEST_F(ShopsTest, TakesOnlyChipsOfCompanionsThatBringPoints) {
  using namespace Tarvex::Common::O;
  constexpr int companionPoints = 28;
  server.On([](StandInCall&, Response::GetRecycleShopInfoResponse& reply) {
    reply.recycleShops = {{.shopID = 1, .shopName = "Companions"}};
    reply.gearmaidPointRate = {{.rarity = 3, .billingStatus = Item::BillingStatus::Pay, .Point = 50}};
  });
  server.On("GetRecycleShopItemList", [](StandInCall&, Response::GetRecycleShopItemListResponse& reply) {
    auto points = New<Item::CharaItemCommon>();
    // The product is a sum of points and not a thing, so its master number is made from the number
    // of the points.
    points->masterno = Wallet::Charge(companionPoints);
    points->icon = "0";
    reply.recycleShopItem = {{.productID = 1, .item = points, .number = 1, .exchangeableNum = -1, .shopId = 1}};
    reply.recycleShopItem[0].conditions = {{251, 95, 0, 0, 1}};
  });
  WithoutPracticeGear();
  OnServer("Ember").paidScratchFlag = 1;
  EnterShop("ShopListItem0");
  driver.Press("ButtonItem0");
  driver.Press("ButtonItem0");
  driver.Expect("You Have: 1");
  driver.Press("ChipPaletteIcon0");
  driver.Expect("50 points");
}

// The search finds products of several shops, and buying one there must lower what its own shop
// has left. The Amber Gunslash takes 300 of 500 points.
TEST_F(ShopsTest, FindsProductsOfAllShopsAndShowsThemAsIcons) {
  server.account.raidPoints = 500;
  Enter(Request::DirectGotoRecycleShopChipList);
  driver.Press("ShopListItem1");
  driver.Expect("1 left");
  driver.Press("UIReturnButton");
  driver.Press("SearchButton");
  driver.Press("CheckButton0");  // weapons
  driver.Press("UIDialogYesButton");
  driver.Expect("Found");
  driver.Press("UIViewChangeButton");
  driver.Press("TradeItemIcon1");
  driver.Expect("Takes 300 Bonus points");
  driver.Press("TradeItemIcon1");
  driver.Expect("You have 500 and keep 200");
  AnswerAndClose();
  EXPECT_EQ(Held("Amber Gunslash"), 1);
  driver.Press("UIReturnButton");
  driver.Press("ShopListItem1");
  driver.Expect("TradeItemIcon0");  // that is kept
  driver.Press("TradeItemIcon1");
  driver.Expect("0 left");
  ExpectSame();
}

// Hiding a chosen unit takes it out of the choice. Once the filter is gone the choice doesn't come
// back: one unit added by hand leaves 1 of 2 to give, where a restored choice would have had both.
TEST_F(ShopsTest, WhatAFilterHidesIsNotGiven) {
  EnterShop("ShopListItem0");
  driver.Press("ButtonItem2");  // a blade for two units
  driver.Press("UIDecisionButton");
  driver.Press("UIAllSelectButton");
  driver.Expect("OK");
  driver.Press("Filter");
  driver.Press("Weapon");
  driver.Press("UISortDecisionButton");
  driver.Expect("2 more to give");
  driver.Press("Filter");
  driver.Press("Filter_On");
  driver.Press("UISortDecisionButton");
  driver.Press("ButtonRight0");
  driver.Expect("1 more to give");
}

// When everything is hidden, the page itself offers to take the filter away, without a way through
// the filter's dialog.
TEST_F(ShopsTest, ASavedFilterCanBeTakenAwayWhereItHidesEverything) {
  EnterShop("ShopListItem0");
  driver.Press("ButtonItem2");
  driver.Press("UIDecisionButton");
  driver.Press("Filter");
  driver.Press("Weapon");
  driver.Press("UISortDecisionButton");
  driver.Expect("The filter hides");
  driver.Press("Filter_On");
  driver.ExpectGone("The filter hides");
  driver.Press("ButtonRight0");
  driver.Expect("1 more to give");
}

// A weapon or an art that was sold would be lost for good.
TEST_F(ShopsTest, WhatNothingElseBringsCanBeHadAgain) {
  server.account.raidPoints = 100;
  // The vector holds copies, which stay valid when Take removes the items from the pack. Their
  // numbers are needed for the check at the end.
  const std::vector lost{OnServer("Yew Bow"), OnServer("Katana art 1")};
  for (auto& item : lost) server.account.Take(item.itemno);
  for (std::size_t i = 0; i < lost.size(); ++i) {
    EnterShop("ShopListItem1");
    for (const char* row : {"ButtonItem1", "ButtonItem5"}) driver.Run(std::string("flick ") + row + " up");
    driver.ExpectGone("Willow Katana");
    // The row is the same in both turns: what has been bought back is no longer offered, and the
    // other one moves up into its place.
    driver.Press("ButtonItem2");  // the first that was lost
    driver.Press("UIDecisionButton");
    AnswerAndClose();
  }
  for (auto& item : lost) EXPECT_EQ(server.account.CountHeld(item.masterno), 1) << item.masterno;
  ExpectSame();
}

// They are dear, and a second one is of no use.
TEST_F(ShopsTest, ClothesAreSoldOnce) {
  server.account.raidPoints = 5000;
  EnterShop("ShopListItem1");
  for (const char* row : {"ButtonItem1", "ButtonItem5"}) driver.Run(std::string("flick ") + row + " up");
  driver.Expect("Ochre Dress");
  driver.Press("ButtonItem2");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogStackChipNumUp");
  // 5000 points would pay for two dresses at 2100 each, so it is the limit of one that brings the
  // number round to 1.
  driver.Expect("You have 5000 and keep 2900");
  AnswerAndClose();
  driver.Press("UIDecisionButton");
  driver.Expect("You can't get more of this");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Held("Ochre Dress"), 1);
  ExpectSame();
}

// Ten kinds of chips lie in a pack for nine. The flag is reckoned only when it is asked for, hence
// the call before each check; selling one kind must clear it.
TEST_F(ShopsTest, MaterialBeyondTheLimitOfChipsDoesNotCount) {
  WithoutPracticeGear();
  server.account.details.chipPackMax = 9;  // for ten
  Enter(Request::DirectGotoChipSale);
  const auto& pack = *Global::player->Equipment->Inventory;
  Global::item->UpdateChipPackOverFlow();
  EXPECT_TRUE(pack.IsChipOverFlow);
  driver.Press("ChipPaletteIcon3");
  driver.Press("UIDecisionButton");
  AnswerAndClose();
  Global::item->UpdateChipPackOverFlow();
  EXPECT_FALSE(pack.IsChipOverFlow);
}

// A stack of 30 pieces pays for 30 and not for one chip.
TEST(GivenGoodsTest, ChipsToTradeAreCountedByThePiece) {
  const auto chips = New<Parameter::Item::Chip::BaseData>();
  chips->Kind = Definition::Item::KindID::Chip;
  chips->Type = Definition::Item::TypeID::TradeMaterial;
  chips->Dynamic.Num = 30;
  EXPECT_EQ(GivenGoods::HeldOf(chips), 30);
}

// The smallest of three limits wins: what is paid, the room divided by the 2 pieces of each trade,
// and what the shop has left, where -1 is no limit. Room for 9 gives 4 trades, room for 1 gives
// none, and a pack that is over its limit gives 0 and not a negative number.
TEST(ProductTest, IsTradedAsOftenAsItIsPaidFitsAndIsAllowed) {
  struct Case {
    int paid, room, left, orders;
  };
  RecycleShop::Product product;
  product.number = 2;
  for (auto& [paid, room, left, orders] :
       {Case{5, 100, -1, 5}, {5, 9, -1, 4}, {5, 100, 2, 2}, {5, 1, 2, 0}, {5, -3, -1, 0}, {0, 100, -1, 0}}) {
    product.exchangeableNum = left;
    EXPECT_EQ(product.Orders(paid, room), orders) << paid << " " << room << " " << left;
  }
}

// Each of the three codes is tried with a sale and with an exchange, which makes six cases.
struct ShopErrorTest : ShopsTest, testing::WithParamInterface<std::tuple<int, bool>> {};
INSTANTIATE_TEST_SUITE_P(Codes, ShopErrorTest,
                         testing::Combine(testing::Values(ResultID::FAILED_TOKEN_MISMATCH,
                                                          ResultID::FAILED_VELTRANE_MAINTENANCE,
                                                          ResultID::FAILED_ITEM_NOT_HAVING),
                                          testing::Bool()));

TEST_P(ShopErrorTest, LeadsToTheTitle) {
  using namespace Tarvex::Common::O::Response;
  const auto [code, isSale] = GetParam();
  server.On([code = code](StandInCall& call, SaleItemResponse&) { call.result = code; });
  server.On([code = code](StandInCall& call, RecycleItemResponse&) { call.result = code; });
  // Enough for the product that costs 100; otherwise the page would refuse before any call is
  // sent.
  server.account.raidPoints = 100;
  isSale ? Enter(Request::DirectGotoChipSale) : EnterShop("ShopListItem1");
  driver.Press(isSale ? "ChipPaletteIcon3" : "ButtonItem0");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

// Unlike the codes above, this one leaves the page open. The second round chooses nothing anew, so
// it can only get to the question if the chip is still chosen.
TEST_F(ShopsTest, WhoHasTooMuchMoneyForASaleKeepsHisChoice) {
  server.On([](StandInCall& call, Tarvex::Common::O::Response::SaleItemResponse&) {
    call.result = ResultID::FAILED_ITEM_CORRAN_MAX;
  });
  Enter(Request::DirectGotoChipSale);
  driver.Press("ChipPaletteIcon3");
  for (int sale = 0; sale < 2; ++sale) {
    driver.Press("UIDecisionButton");
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
  }
}

// The steps to each page.
struct ShopLeaveTest : ShopsTest, testing::WithParamInterface<std::pair<Request, std::vector<const char*>>> {};
INSTANTIATE_TEST_SUITE_P(
    Pages, ShopLeaveTest,
    testing::Values(std::pair(Request::DirectGotoChipSale, std::vector{"ChipPaletteIcon1"}),
                    std::pair(Request::DirectGotoItemSale, std::vector{"UIOtherTab", "ButtonRight0"}),
                    std::pair(Request::DirectGotoRecycleShopItemList, std::vector<const char*>()),
                    std::pair(Request::DirectGotoRecycleShopItemList, std::vector{"ShopListItem0"}),
                    std::pair(Request::DirectGotoRecycleShopItemList,
                              std::vector{"ShopListItem0", "ButtonItem0", "UIDecisionButton"}),
                    std::pair(Request::DirectGotoRecycleShopItemList,
                              std::vector{"ShopListItem0", "ButtonItem1", "UIDecisionButton", "Filter"})));

TEST_P(ShopLeaveTest, TheLobbyComesFromEveryPage) {
  Enter(GetParam().first);
  for (auto* control : GetParam().second) driver.Press(control);
  OrderToLeave("LobbyScene");
  driver.Expect("LobbyScene");
}

TEST_F(ShopsTest, ABannerLeadsToItsShop) {
  server.On([](StandInCall&, Tarvex::Common::O::Response::GetRecycleShopInfoResponse& reply) {
    reply.recycleShopBanner = {{"missing.png", 1}, {"missing.png", 2}};
  });
  Enter(Request::DirectGotoRecycleShopItemList);
  // The second banner names shop 2, the one that takes bonus points. The product list must open
  // without a press on the list of shops.
  driver.Press("BannerImage1");
  driver.Expect("Takes 100 Bonus points");
}

TEST_F(ShopsTest, AnotherScreenLeadsToItsShop) {
  Open("LobbyScene");
  // This object is the order to open another shop's page. It has to be kept across scenes, or it
  // would be gone before the shop scene could look for it.
  SceneObject::New("FromTower")->KeepAcrossScenes();
  Scene::request = Request::DirectGotoRecycleShopItemList;
  Open("LobbyCorranShopScene");
  driver.Expect("Eternal jewels: 20");
  driver.Press("UIReturnButton");
  driver.Expect("Choose a shop");
}

// When the shops can't be loaded, the order must be removed all the same. If it stayed, the next
// visit would be led to a shop that nobody asked for.
TEST_F(ShopsTest, AFailedVisitLeavesNoOrderToTheNext) {
  Open("LobbyScene");
  SceneObject::New("FromTower")->KeepAcrossScenes();
  server.On([](StandInCall& call, Tarvex::Common::O::Response::GetRecycleShopInfoResponse&) { call.result = 99; });
  Scene::request = Request::DirectGotoRecycleShopItemList;
  Open("LobbyCorranShopScene");
  driver.Expect("UIDialogCloseButton");
  EXPECT_EQ(Scenes::Find("FromTower"), nullptr);
}
