#include "net/messages/purchase.hpp"

#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "net/calls/account.hpp"
#include "net/calls/shops.hpp"
#include "net/messages/account.hpp"
#include "net/result_id.hpp"
#include "records/codec.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/purchase/ac_shop_item_pack_window.hpp"
#include "scenes/lobby/purchase/premium_end.hpp"
#include "scenes/lobby/purchase/receipts.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "support/run_until.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"

using namespace PURCHASE_CHARGE_ITEM_TYPE;
using ConsumeItemUtil::Product;
using ConsumeItemUtil::PurchaseScene;
using testing::ElementsAre;
using testing::IsEmpty;
using Fault = StandIn::Fault;

namespace {
constexpr uint32_t AtFirst = 100;  // premium currency

// The store's words about a sale of 100 pieces.
std::string Receipt(const std::string& token, const char* product = "ac_100", const char* signature = "signed") {
  return std::string("x@y,%7B%22") + product + "%22+" + token + "%7D," + signature + "," + token;
}

// Runs the coroutines under test and notes their results. An entry is added when a coroutine ends,
// so the size of a list also tells whether one is still waiting.
struct Shop : Scene {
  std::vector<ChargeEnd> ends;
  std::vector<bool> purchases;  // whether anything was bought

  Task CoBuy() { ends.push_back(co_await acChargeManager->CoBuy()); }
  // Takes the task by value, so that the coroutine owns it until it has ended.
  Task CoSpend(TaskOf<bool> purchase) { purchases.push_back(co_await std::move(purchase)); }
};

// The program, after a login. It ends without a warning.
struct Client {
  Engine engine;
  StandIn server;
  ScreenDriver driver;

  explicit Client(const std::filesystem::path& folder)
      : engine({.dataFolder = folder}), server(folder / "account.json") {
    // A known year of birth keeps the question about the age away.
    // PlayersTellTheirAgeAndKeepToItsLimit sets it to 0 to be asked.
    server.account.birthYear = 1980;
    Scenes::Register(Shape<Shop>("ShopScene"));
    RegisterScenesAndTemplates();
    StandInContent content;
    AddInterfaceTexts(content);
    AddItemNames(content);
    content.text.Deploy();
    Scenes::Load("ShopScene");
    driver.Frame();
    Global::AnyInitializeSingleton();
    URL::CurrentServiceAPI = server.Url();
    const std::string address = server.Url().substr(0, server.Url().size() - 1);
    URL::UseServers(address, address);
    Global::comm->Call(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"));
    // The tests look up products and prices in this list, so the constructor doesn't return before
    // it has arrived.
    Global::comm->Call(Api::GetACShopItemList(1),
                       [](const CommResult&, const auto& reply) { Global::acShop->itemList = reply.acShopItem; });
    EXPECT_TRUE(RunUntil(engine, [] { return !Global::acShop->itemList.empty(); }));
    // The rest of the state is filled in by hand. 1001 is the number under which the receipts of
    // this player are saved, and the client starts with the balance of the server, so that later
    // differences come from the test.
    Global::system->IsCommunication = true;
    Global::player->Personal.UserNO = 1001;
    Global::player->Personal.CharacterNO = 1;
    Global::system->IsPossibleBilling = true;
    Global::account->Account->ac = server.account.ac;
    PlatformFeed::Device().canMakePayments = true;
  }
  // The address belongs to a server that goes with this object, so it must not stay behind for
  // whatever runs next.
  ~Client() { URL::CurrentServiceAPI.clear(); }

  Shop& Screen() { return dynamic_cast<Shop&>(*Scene::scene); }
  uint32_t AC() const { return Global::account->Account->ac; }
  // Counts repeated calls, too, and also those whose answer a fault holds back.
  int Served(std::string_view name) const {
    return static_cast<int>(std::count(server.served.begin(), server.served.end(), name));
  }
  // Takes up what earlier visits have left: saved receipts and the unfinished purchase of the
  // device. It doesn't check that the coroutine has ended, so a dialog may still be open, which
  // the test has to close.
  void Settle() {
    Screen().Run(Scene::acChargeManager->CoCheckQueryInventory());
    driver.Wait(10);
  }
  // Stops where the store has been asked for ac_100 and hasn't answered. The test decides the
  // answer; until then CoBuy is waiting.
  void GoToStore() {
    Screen().Run(Screen().CoBuy());
    driver.Press("ac_item_button0");
    driver.Press("AC_DecideButton");
    EXPECT_TRUE(RunUntil(engine, [] { return PlatformFeed::Device().purchase == "ac_100"; }));
  }
};

// The folder is declared before the client and so outlives it. Restart destroys the client and
// starts a new one on the same folder: what was saved there remains, while faults and handlers set
// on the old server are gone.
struct PurchaseTest : testing::Test {
  TemporaryFolder folder;
  std::optional<Client> client{std::in_place, folder.path};

  void Restart() {
    client.reset();
    client.emplace(folder.path);
  }
};
}  // namespace

// Ends the program at six points of a purchase and starts it again. List and Store lie before the
// payment and must change nothing; from Paid on, the player has to get his 100 exactly once,
// whether the program had heard of the sale, saved it or already credited it. The steps are in
// order of time, since the code compares them with >=.
TEST_F(PurchaseTest, WhatTheStoreHasSoldIsCreditedOnceWhereverTheProgramEnds) {
  using enum PlatformMessage;
  enum Step { List, Store, Paid, Told, Booked, Credited };
  for (Step step : {List, Store, Paid, Told, Booked, Credited}) {
    SCOPED_TRACE(step);
    // A token of its own for each step, so that a sale isn't taken for the one of an earlier
    // round.
    const std::string receipt = Receipt("order" + std::to_string(step));
    const uint32_t before = client->server.account.ac;
    if (step == List) {
      client->Screen().Run(client->Screen().CoBuy());
      client->driver.Expect("ac_item_button0");
    } else {
      client->GoToStore();
    }
    if (step >= Told) PlatformFeed::Send(OnPurchaseFinishedSuccessBefore, receipt);
    if (step >= Booked) PlatformFeed::Send(OnPurchaseFinishedSuccess, receipt);
    // The receipt has arrived but the server never answers, so the program ends in the middle of
    // crediting. Restart brings a new server without this fault.
    if (step == Booked)
      client->server.fault = [](auto& name) { return name == "AddACAsync" ? Fault::Silent : Fault::None; };
    if (step == Credited)
      client->driver.Expect("Thank you");
    else
      client->driver.Wait(3);

    Restart();
    // The store hasn't heard that the sale is finished.
    if (step >= Paid) PlatformFeed::Device().unfinishedPurchase = receipt;
    client->Settle();
    // The server's balance is carried from round to round, so the expectation starts from
    // `before`. The two steps before Paid add 0, the other four 100 each.
    const uint32_t after = before + (step >= Paid ? 100 : 0);
    EXPECT_EQ(client->server.account.ac, after);
    EXPECT_EQ(client->AC(), after);
    // Nothing may be left in either place, neither with the store nor among the saved receipts, or
    // the sale would come up again.
    EXPECT_EQ(PlatformFeed::Device().unfinishedPurchase, "");
    EXPECT_EQ(Preferences::Text("recipt"), "");
  }
}

TEST_F(PurchaseTest, EachReceiptIsForTheAccountThatHasPaid) {
  // Five entries are saved: one of account 1002, one that can't be read, one without a signature,
  // a good one and one for an unknown product. The good one alone adds 100. The first three stay
  // in their old order, while the last two are finished with the store and removed.
  const std::string others = "1002," + Receipt("theirs", "ac_100").substr(4), broken = "1001,nonsense";
  const std::string refused = "1001,x," + Receipt("unsigned", "ac_100", "").substr(4);
  Preferences::Text("recipt", others + "@" + broken + "@" + refused + "@1001,x," + Receipt("mine").substr(4) +
                                  "@1001,x," + Receipt("strange", "ac_7").substr(4));
  client->Settle();
  client->driver.Press("UIDialogCloseButton");  // no signature: it may get one
  client->driver.Expect("strange");             // is not known, and the support has to help
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  EXPECT_EQ(client->AC(), AtFirst + 100);
  EXPECT_EQ(Preferences::Text("recipt"), others + "@" + broken + "@" + refused);
  EXPECT_THAT(PlatformFeed::Device().finishedPurchases, ElementsAre("mine", "strange"));
  // The store names the unknown product again. It is finished a second time without another
  // dialog.
  PlatformFeed::Device().unfinishedPurchase = Receipt("strange", "ac_7");
  client->Settle();  // those that were refused wait for the next login
  client->driver.ExpectGone("UIDialogCloseButton");
  EXPECT_EQ(PlatformFeed::Device().unfinishedPurchase, "");

  // Nobody is logged in.
  const ApiLogin login = std::exchange(Global::comm->login, {});
  const auto last = std::exchange(Global::player->Personal.UserNO, 1);
  client->server.served.clear();
  PlatformFeed::Device().unfinishedPurchase = Receipt("early");
  PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedSuccess, Receipt("early"));
  client->driver.Wait(3);
  EXPECT_THAT(client->server.served, IsEmpty());
  Global::comm->login = login;
  Global::player->Personal.UserNO = last;
  client->Settle();
  EXPECT_EQ(client->AC(), AtFirst + 200);

  // Somebody else logs in before the store can tell what the last one has paid.
  client->GoToStore();
  Restart();
  Global::player->Personal.UserNO = 1002;
  PlatformFeed::Device().unfinishedPurchase = Receipt("late");
  client->Settle();
  // The sale is saved for 1001, who went to the store, though 1002 is logged in when it is
  // reported.
  EXPECT_THAT(Preferences::Text("recipt"), testing::HasSubstr("1001,x%40y"));
}

// The store may wait for the money for days.
TEST_F(PurchaseTest, ALatePaymentIsForItsBuyerWhoeverHasBeenInTheStoreSince) {
  using enum PlatformMessage;
  // One visit to the store by the given account, with the given answer. The number has to change
  // in three places, the player, the server's account and the login of the connection, or they
  // would speak of different people.
  const auto visit = [&](int64_t userNO, PlatformMessage answer) {
    Global::player->Personal.UserNO = userNO;
    client->server.account.userNo = static_cast<int32_t>(userNO);
    Global::comm->login.userNo = static_cast<uint32_t>(userNO);
    client->GoToStore();
    PlatformFeed::Send(answer);
    client->driver.Press("UIDialogCloseButton");
    client->driver.Wait(1);
  };
  // The pending payment of 1001 is the one that counts. Neither his own failed second try nor the
  // cancelled visit of 1002 may take the sale from him, so the late receipt is saved under 1001
  // while 1002 is logged in, and 1002 gets nothing.
  visit(1002, OnPurchaseFinishedCancel);
  visit(1001, OnPurchaseFinishedPending);
  visit(1001, OnPurchaseFinishedFailed);  // the store still waits for the first
  visit(1002, OnPurchaseFinishedCancel);
  PlatformFeed::Device().unfinishedPurchase = Receipt("late");
  client->Settle();
  EXPECT_THAT(Preferences::Text("recipt"), testing::StartsWith("1001,"));
  EXPECT_EQ(client->AC(), AtFirst);

  // His next visit credits the saved receipt, though he cancels the new purchase.
  visit(1001, OnPurchaseFinishedCancel);
  EXPECT_EQ(client->AC(), AtFirst + 100);
  Receipts::SetBuyer("ac_100", 1002);  // whose program has ended in the store
  client->GoToStore();
  // Set after GoToStore and before the failure is sent, so the sale turns up during the visit of
  // 1001. It is credited to him, not to 1002, who was noted before.
  PlatformFeed::Device().unfinishedPurchase = Receipt("doubtful");  // the store fails, but has taken the money
  PlatformFeed::Send(OnPurchaseFinishedFailed);
  client->driver.Press("UIDialogCloseButton");
  EXPECT_EQ(client->AC(), AtFirst + 200);
}

// The store tells of a sale until it has heard that it is finished, and doesn't sell the product again before.
TEST_F(PurchaseTest, ACreditedSaleIsFinishedThoughAnotherAccountHadAskedForTheSame) {
  // The note about 1002 must not win over the account that is in the store and pays. When the
  // store names the same sale again, it is finished without a second credit and isn't put aside
  // for 1002.
  Receipts::SetBuyer("ac_100", 1002);  // he has never paid
  client->GoToStore();
  PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedSuccess, Receipt("paid"));
  client->driver.Expect("Thank you");
  client->driver.Press("UIDialogCloseButton");
  PlatformFeed::Device().unfinishedPurchase = Receipt("paid");
  client->Settle();
  EXPECT_EQ(PlatformFeed::Device().unfinishedPurchase, "");
  EXPECT_EQ(client->AC(), AtFirst + 100);
}

// It names one at a time.
TEST_F(PurchaseTest, SeveralUnfinishedSalesAreForThoseWhoHavePaid) {
  std::vector<std::string> sales{Receipt("first", "ac_500"), Receipt("second", "ac_1000"), Receipt("other", "ac_5000")};
  // Plays the store in each frame: sales whose token has been finished are dropped, and the first
  // of the rest is named. The comma before the token keeps a token from matching the end of a
  // longer one.
  client->driver.onFrame = [&](bool) {
    auto& device = PlatformFeed::Device();
    for (auto& token : device.finishedPurchases)
      std::erase_if(sales, [&](auto& sale) { return sale.ends_with("," + token); });
    device.unfinishedPurchase = sales.empty() ? "" : sales.front();
  };
  // 1001 has paid for 500 and 1000 pieces, which makes the 1500 below. The 5000 are for 1002 and
  // must not reach this balance.
  for (auto* product : {"ac_500", "ac_1000"}) Receipts::SetBuyer(product, 1001);
  for (auto* product : {"ac_5000", "ac_100"}) Receipts::SetBuyer(product, 1002);
  client->driver.Wait(1);
  client->Settle();
  EXPECT_EQ(client->AC(), AtFirst + 1500);

  // The other one's sale hides that he has paid for this product, too, and the store refuses a second.
  client->GoToStore();
  sales = {Receipt("hidden")};
  PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedFailed);
  client->driver.Press("UIDialogCloseButton");
  EXPECT_EQ(client->AC(), AtFirst + 1500);
  // The sale goes to 1002, who was noted as the buyer of ac_100. The leading "@" shows that it was
  // added behind another entry.
  EXPECT_THAT(Preferences::Text("recipt"), testing::HasSubstr("@1002,x%40y,%7B%22ac_100"));
}

TEST_F(PurchaseTest, ARefusedReceiptIsToldOnceInASessionAndKeepsNobodyOut) {
  int refusal = 0;
  // Holds `refusal` by reference, so that the loop can change the answer without a new handler.
  client->server.On([&](StandInCall& call, Tarvex::Common::O::Response::AddACResponse&) { call.result = refusal; });
  const std::string receipt = "1001,x," + Receipt("paid").substr(4);
  Preferences::Text("recipt", receipt);
  using namespace ResultID;
  for (const int code : {FAILED_ACCHARGE_TRANSACTION_ERROR, FAILED_MOBILE_SERVER_ERROR, FAILED_ILLEGAL_PARAMETER}) {
    // This line also sets the answer of the server: the assignment stands inside the trace, and
    // without it each round would run with the old code.
    SCOPED_TRACE(refusal = code);
    client->server.served.clear();
    // A new session forgets what has been told, so each code gets its one dialog. The second
    // Settle of the round stays in the same session and must neither ask the server nor open a
    // dialog.
    Global::session = std::make_unique<Session>();
    client->Settle();
    client->driver.Press("UIDialogCloseButton");
    client->driver.Wait(1);
    Scenes::Load("ShopScene");  // the next visit
    client->driver.Wait(1);
    client->Settle();
    client->driver.ExpectGone("UIDialogCloseButton");
    client->driver.Expect("ShopScene");
    EXPECT_EQ(client->Served("AddACAsync"), 1);
    EXPECT_EQ(Preferences::Text("recipt"), receipt);
  }
  refusal = 0;  // whoever is about to pay again is credited first
  // A new purchase tries the receipt again although it was refused in this session. The server now
  // accepts it, and the entry is gone before anything new is bought.
  client->Screen().Run(client->Screen().CoBuy());
  client->driver.Press("AC_ReturnButton");
  EXPECT_EQ(Preferences::Text("recipt"), "");
}

TEST_F(PurchaseTest, WhoGivesUpWaitingForHisCreditPlaysOn) {
  Preferences::Text("recipt", "1001,x," + Receipt("paid").substr(4));
  // The driver has to let time pass while the server is silent, until the game asks whether to go
  // on waiting.
  client->driver.waitsForServers = false;
  client->driver.patience = 60;
  client->server.fault = [](auto& name) { return name == "AddACAsync" ? Fault::Silent : Fault::None; };
  client->Settle();
  client->driver.Press("UIDialogNoButton");
  client->driver.Wait(1);
  EXPECT_TRUE(Global::system->IsGetCharaInfo);  // he may have been credited
  client->Settle();                             // the next visit
  client->driver.Expect("ShopScene");
  // Giving up holds for later visits, too: the second Settle sends no further call. The receipt
  // stays saved, and the CoBuy below gets the 100.
  EXPECT_EQ(client->Served("AddACAsync"), 1);

  client->server.fault = nullptr;
  client->Screen().Run(client->Screen().CoBuy());
  client->driver.Press("AC_ReturnButton");
  EXPECT_EQ(client->AC(), AtFirst + 100);
}

TEST_F(PurchaseTest, ABalanceThatACreditDoesNotTellIsFetched) {
  using ReplyType = Tarvex::Common::O::Response::AddACResponse;
  // The server credits 100 but answers with -1, which is no balance. The client has to fetch the
  // real one instead of showing what it was told.
  client->server.On([](StandInCall& call, ReplyType& reply) {
    call.account.ac += 100;
    reply.AC = -1;
  });
  Preferences::Text("recipt", "1001,x," + Receipt("untold").substr(4));
  client->Settle();
  EXPECT_EQ(client->AC(), AtFirst + 100);

  // It can't be fetched now.
  client->server.On([](StandInCall& call, ReplyType&) { call.result = ResultID::FAILED_ACCHARGE_DUPLICATE_STATUS; });
  client->server.fault = [](auto& name) { return name == "GetLobbyInfoAsync" ? Fault::Lost : Fault::None; };
  client->driver.waitsForServers = false;
  client->driver.patience = 60;
  Global::system->IsGetCharaInfo = false;
  Preferences::Text("recipt", "1001,x," + Receipt("known").substr(4));
  client->Settle();
  client->driver.Press("UIDialogNoButton");
  client->driver.Wait(1);
  client->driver.Expect("ShopScene");
  EXPECT_TRUE(Global::system->IsGetCharaInfo);
}

TEST_F(PurchaseTest, APurchaseEndsOnceHoweverOftenAnybodyPresses) {
  using enum PlatformMessage;
  Shop& shop = client->Screen();
  // The second CoBuy finds the first still open and ends at once with Back, without a list of its
  // own.
  shop.Run(shop.CoBuy());
  shop.Run(shop.CoBuy());
  EXPECT_THAT(shop.ends, ElementsAre(ChargeEnd::Back));
  client->driver.Press("ac_item_button0");
  // Three touches before the next frame. The first one decides: the month's purchases are checked
  // once, and the close button doesn't end the purchase.
  Scene::Message("AC_DecideButton", 1);
  Scene::Message("AC_DecideButton", 2);
  Scene::Message("AC_CloseButton");
  client->driver.Wait(3);
  EXPECT_EQ(client->Served("CheckPurchasedACByMonth"), 1);
  // The first answer ends the purchase. The repeated success must not credit the receipt again,
  // and the cancellation must not change the result.
  PlatformFeed::Send(OnPurchaseFinishedSuccess, Receipt("one"));
  PlatformFeed::Send(OnPurchaseFinishedSuccess, Receipt("one"));
  PlatformFeed::Send(OnPurchaseFinishedCancel);
  client->driver.Expect("Thank you");
  EXPECT_EQ(shop.ends.size(), 1u);
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  EXPECT_THAT(shop.ends, ElementsAre(ChargeEnd::Back, ChargeEnd::Success));
  EXPECT_EQ(client->AC(), AtFirst + 100);

  client->GoToStore();  // again
  PlatformFeed::Send(OnPurchaseFinishedCancel);
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  EXPECT_EQ(shop.ends.back(), ChargeEnd::Cancel);
  // No CoBuy is waiting for this answer any more. The receipt is credited all the same, since the
  // money was taken.
  PlatformFeed::Send(OnPurchaseFinishedSuccess, Receipt("late"));  // the store has changed its mind
  client->driver.Wait(3);
  EXPECT_EQ(client->AC(), AtFirst + 200);
}

TEST_F(PurchaseTest, NobodyPaysWhileTheServerSellsNothing) {
  // Takes each reply apart, switches the billing mode in its header off and packs it again. The
  // purchase then has to end as cancelled before the store is asked.
  client->server.spoil = [](const std::string& api, std::string body) {
    using Tarvex::Common::O::Response::Response;
    const auto reply = Response::ResponseFromObject(api, body).response;
    reply->Header->tarvBillingMode_ = Tarvex::Common::O::Response::TarvBillingMode::Disable;
    return MessagePack.Write(*reply);
  };
  client->Screen().Run(client->Screen().CoBuy());
  client->driver.Press("ac_item_button0");
  client->driver.Press("AC_DecideButton");
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  EXPECT_THAT(client->Screen().ends, ElementsAre(ChargeEnd::Cancel));
  EXPECT_EQ(PlatformFeed::Device().purchase, "");
}

TEST_F(PurchaseTest, ADeviceWithoutRoomForReceiptsBuysNothingAndLosesNothing) {
  // Puts a folder that isn't empty where the new file for this key would be written, so that
  // saving the key fails. The inner folder "full" makes it impossible to replace.
  const auto block = [this](const char* key) {
    std::filesystem::create_directories(folder.path / "preferences" / (key + std::string(".new")) / "full");
  };
  client->GoToStore();
  block("recipt");
  PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedSuccess, Receipt("late"));
  client->driver.Expect("as soon as the store");
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  // Now the buyer can't be noted, either. A sale whose buyer isn't known couldn't be credited
  // later, so the store must not be asked. The device's last purchase is cleared first, so that
  // the empty name at the end proves it.
  block("recipt_buyer");
  PlatformFeed::Device().purchase.clear();
  client->Screen().Run(client->Screen().CoBuy());
  client->driver.Press("ac_item_button0");
  client->driver.Press("AC_DecideButton");
  client->driver.Expect("not enough space");
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  EXPECT_THAT(client->Screen().ends, ElementsAre(ChargeEnd::Pending, ChargeEnd::Failed));
  EXPECT_EQ(PlatformFeed::Device().purchase, "");

  // As soon as receipts can be saved again, the store names the unfinished sale and the player
  // gets his 100.
  std::filesystem::remove_all(folder.path / "preferences/recipt.new");
  PlatformFeed::Device().unfinishedPurchase = Receipt("late");
  client->Settle();
  EXPECT_EQ(client->AC(), AtFirst + 100);
}

TEST_F(PurchaseTest, PlayersTellTheirAgeAndKeepToItsLimit) {
  client->server.account.birthYear = 0;
  Shop& shop = client->Screen();
  Driver& driver = client->driver;
  PlatformFeed::Device().canMakePayments = false;
  shop.Run(shop.CoBuy());
  driver.Expect("This device has no store");  // and asks nobody for his age
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  PlatformFeed::Device().canMakePayments = true;
  shop.Run(shop.CoBuy());
  driver.Press("UIDialogCloseButton");
  // A year too early, months above and below the range, a year in the future and one that isn't a
  // number. Each is refused with the same words, and the player can type again.
  for (auto [year, month] : {std::pair("1899", "12"), {"1900", "13"}, {"1900", "0"}, {"9999", "1"}, {"19x0", "1"}}) {
    driver.Type("Year", year);
    driver.Type("Month", month);
    driver.Press("Age_DecideButton");
    driver.Expect("There is no such month.");
    driver.Press("UIDialogCloseButton");
    driver.Expect("1980");
  }
  // A child of about ten years has a monthly limit, which the fourth product exceeds on its own,
  // with nothing spent yet. The player stays in the shop after the refusal and leaves by himself,
  // hence Back.
  driver.Type("Year", ToText(DateTime::Now().Year() - 10));
  driver.Press("Age_DecideButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("ac_item_button3");
  driver.Press("AC_DecideButton");
  driver.Expect("5400 yen more than the 0 of this month");
  driver.Press("UIDialogCloseButton");
  driver.Press("SCCButton_UseAC");  // the list comes again after the legal notice
  driver.Press("UIDialogCloseButton");
  driver.Press("AC_ReturnButton");
  driver.Wait(1);
  EXPECT_THAT(shop.ends, ElementsAre(ChargeEnd::Cancel, ChargeEnd::Back));
}

// Runs each kind of purchase twice: with one less than the price, which has to be refused without
// a call to the server, and with exactly the price while the first answer is lost. The balance
// then ends at 0 on both sides, though two calls were served.
TEST_F(PurchaseTest, WhoHasExactlyThePricePaysItOnce) {
  // A plain function pointer, so the entries are functions or lambdas that capture nothing. The
  // buttons are those that lead from the first dialog to the payment; the first one alone leads to
  // the refusal.
  struct Case {
    TaskOf<bool> (*buy)(Product product);
    int64_t type;
    std::vector<const char*> buttons;
  };
  using namespace ConsumeItemUtil;
  const Case cases[]{
      {CoPurchaseACShopItem, EXTENDCHIPPACK, {"UIDialogACButton", "UIDialogYesButton"}},
      {CoPurchaseACShopItem, HEALDRIVE, {"UIDialogACButton"}},
      {CoPurchaseACShopItem, OPRECOVERY, {"UIDialogYesButton"}},
      {CoPurchaseACShopItem, OPRECOVERYPOINT, {"UIDialogYesButton"}},
      {CoPurchaseACShopItem, PREMIUMSET_60DAY, {"UIDialogYesButton"}},
      {[](Product product) { return CoPurchaseChipDepotExpand(PurchaseScene::CHIPDEPOT, product, 650); },
       EXTENDCHIPDEPOT,
       {"UIDialogYesButton"}},
  };
  Driver& driver = client->driver;
  Shop& shop = client->Screen();
  uint32_t& held = Global::account->Account->ac;
  // 990 + 10 is exactly the limit of 1000. The server counts from a number of its own, which ends
  // at 110.
  Global::player->Equipment->Inventory->ChipMax = 990;
  Global::player->Equipment->Inventory->ItemMax = 1;
  Global::player->PointMaximum.DP = Global::player->PointMaximum.EXDP = 50;
  Global::player->PointCurrent = {};
  client->server.account.details.drive = 20;
  // 300 for each missing point: 30 are missing, so 20 of 50 are there. Below, the extra drive has
  // 1000 a point, and 30000 again leaves 20 of 50.
  Global::account->Account->UpdateRequiredToMaxDrive(30 * 300);  // has 20 of 50
  Global::account->Account->UpdateRequredToMaxExtraDrive(30000);
  for (auto& [buy, type, buttons] : cases) {
    SCOPED_TRACE(type);
    Product product = *FindACShopItem(type);
    // The product now claims a price of 1, while the real one comes from the shop's list. A
    // purchase that believed the product would go through with price - 1.
    const auto price = static_cast<uint32_t>(std::exchange(product.item.ACPrice, 1));  // what he was shown
    client->server.served.clear();
    held = client->server.account.ac = price - 1;
    shop.Run(shop.CoSpend(buy(product)));
    driver.Press(buttons[0]);
    driver.Expect("Not enough AC");
    driver.Press("UIDialogNoButton");
    driver.Wait(1);
    EXPECT_THAT(client->server.served, IsEmpty());
    EXPECT_FALSE(shop.purchases.back());

    // The first answer is lost, and the player tries again.
    driver.waitsForServers = false;
    driver.patience = 120;
    held = client->server.account.ac = price;
    // Holds back the answer to the first call, whatever its name. The lambda is made anew for each
    // case, so its flag starts at false again.
    client->server.fault = [isLost = false](auto&) mutable {
      return std::exchange(isLost, true) ? Fault::None : Fault::Silent;
    };
    shop.Run(shop.CoSpend(buy(product)));
    for (auto* button : buttons) driver.Press(button);
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
    driver.Wait(1);
    EXPECT_TRUE(shop.purchases.back());
    EXPECT_EQ(held, 0u);
    EXPECT_EQ(client->server.account.ac, 0u);
    EXPECT_EQ(client->server.served.size(), 2u);
  }
  EXPECT_EQ(Global::item->ChipMax(), 1000);
  EXPECT_EQ(client->server.account.details.chipPackMax, 110);
  // The drive had 20 and gained 50, which may exceed its maximum of 50. The extra drive is filled
  // up to its maximum and no further.
  EXPECT_EQ(Global::player->CurrentDP(), 70);
  EXPECT_EQ(Global::player->CurrentEXDP(), 50);
  EXPECT_EQ(GetTicketInfo().count[1], 1);
  EXPECT_EQ(Global::account->Account->OPRecoveryPoint, 6u);
  EXPECT_EQ(shop.purchases.size(), 2 * std::size(cases));
}

// As in a fight, which the store's late answer doesn't interrupt.
TEST_F(PurchaseTest, WhoHasPaidForEnoughAlreadyIsSoldNoMore) {
  Shop& shop = client->Screen();
  // He can't pay, but a sale of 100 is waiting to be credited. The way to more currency credits it
  // and stops there, without fetching the list of products.
  Global::account->Account->ac = client->server.account.ac = 0;
  Preferences::Text("recipt", "1001,x," + Receipt("late").substr(4));
  shop.Run(shop.CoSpend(ConsumeItemUtil::CoPurchaseACShopItem(*FindACShopItem(EXTENDCHIPPACK))));
  client->driver.Press("UIDialogACButton");
  client->driver.Press("UIDialogYesButton");  // buys currency
  client->driver.Wait(1);
  EXPECT_EQ(client->AC(), 100u);
  EXPECT_EQ(client->Served("GetChargeContentList"), 0);
  EXPECT_THAT(shop.purchases, ElementsAre(false));  // the player is asked anew
}

TEST_F(PurchaseTest, TheChipPackGrowsByAllThatIsPaidFor) {
  Shop& shop = client->Screen();
  auto& coins = Global::account->Account->plumkinCoin;
  // Two coins buy two steps of ten. The number starts at 1, goes to 2, falls back to 1 because a
  // third can't be paid, and goes to 2 again, so the pack grows from 100 to 120.
  coins = client->server.account.plumkinCoin = 2;
  const int before = Global::player->Equipment->Inventory->ChipMax = 100;
  shop.Run(shop.CoSpend(ConsumeItemUtil::CoPurchaseACShopItem(*FindACShopItem(EXTENDCHIPPACK))));
  client->driver.Press("UIDialogPlumkinCoinButton");
  client->driver.Press("UINumUp");
  client->driver.Press("UINumUp");  // there is no money for a third: it begins anew
  client->driver.Press("UINumUp");
  client->driver.Press("UIDialogYesButton");
  client->driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Global::item->ChipMax(), before + 20);
  EXPECT_EQ(coins, 0u);
}

TEST_F(PurchaseTest, TheShopShowsHowManyThePlayerHas) {
  Shop& shop = client->Screen();
  auto* window = SceneObject::New("ShopWindow", shop.world2D)->Add<ACShopItemPackWindow>();
  const Product tickets = *FindACShopItem(MYSHOPTICKET);
  window->SetACShopItemList({tickets.item, FindACShopItem(HEALDRIVE)->item});
  client->driver.Expect("Held: 1");
  Global::account->Account->ac = client->server.account.ac = 1000;
  // The list has two products, so button 7 stands for none, and an icon buys nothing: both end
  // with false and no dialog. Button 0 buys the tickets, and the number shown has to follow from 1
  // to 3.
  for (auto* touch : {"ButtonItem7", "Icon0", "ButtonItem0"}) shop.Run(shop.CoSpend(window->CoAnswer({touch, {}})));
  client->driver.Press("UIDialogYesButton");
  client->driver.Press("UIDialogCloseButton");
  client->driver.Expect("Held: 3");
  EXPECT_THAT(shop.purchases, ElementsAre(false, false, true));
}

TEST_F(PurchaseTest, WhatIsFullIsNotSold) {
  using namespace ConsumeItemUtil;
  Shop& shop = client->Screen();
  Product passes;
  passes.item.MasterNo = OPRECOVERYPOINT;
  passes.item.ACPrice = 1;
  passes.item.Param0 = 5;
  // 995 + 5 would be 1000 and is refused at once. 994 + 5 = 999 still fits, so the offer opens and
  // the player declines it himself. Both end with false.
  Global::account->Account->OPRecoveryPoint = 995;
  shop.Run(shop.CoSpend(CoPurchaseACShopRecoveryPoint(passes)));
  client->driver.Press("UIDialogCloseButton");
  Global::account->Account->OPRecoveryPoint = 994;
  shop.Run(shop.CoSpend(CoPurchaseACShopRecoveryPoint(passes)));
  client->driver.Press("UIDialogNoButton");

  Global::player->Equipment->Inventory->ChipMax = 991;  // there is no room for ten
  shop.Run(shop.CoSpend(CoPurchaseChipPackExpand(PurchaseScene::SCRATCH, passes)));
  client->driver.Expect("The chip pack cannot grow any more.");
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  EXPECT_THAT(shop.purchases, ElementsAre(false, false, false));
}

TEST_F(PurchaseTest, WhoseDriveIsFullAtTheServerHasItHereToo) {
  Shop& shop = client->Screen();
  Global::player->PointMaximum.DP = 50;
  Global::player->PointCurrent = {};
  // The client believes that 3000 / 300 = 10 points are missing, while the server's drive is full.
  // The server refuses, and the client takes over the full value without a payment.
  Global::account->Account->UpdateRequiredToMaxDrive(3000);  // by a clock that was set back
  shop.Run(shop.CoSpend(ConsumeItemUtil::CoPurchaseACShopItem(*FindACShopItem(HEALDRIVE))));
  client->driver.Press("UIDialogACButton");
  client->driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Global::player->CurrentDP(), 50);
  EXPECT_EQ(client->server.account.ac, AtFirst);
}

TEST_F(PurchaseTest, PointPassesRaiseTheExtraDriveAboveItsMaximum) {
  using namespace ConsumeItemUtil;
  Shop& shop = client->Screen();
  auto& account = *Global::account->Account;
  const auto& details = client->server.account.details;
  // Three passes and 4 of 5 points. Two passes raise the extra drive to 6, above its maximum, and
  // leave one. In the second part 2 of 5 are there, and the last pass makes 3.
  account.OP1ptRecoveryPoint = 3;
  Global::player->PointMaximum.EXDP = 5;
  account.UpdateRequredToMaxExtraDrive(1000);  // one is missing
  const auto use = [&] {
    shop.Run(shop.CoSpend(CoPurchaseChargedOPRecoveryPoint(OPRecoveryPassUseCase::OPGauge, PurchaseScene::LOBBY, {})));
  };
  use();
  client->driver.Press("UIDialogUse1ptRecoveryPass");
  // No leads back to the choice of passes and doesn't end the coroutine, so a single result is
  // noted for the whole way.
  client->driver.Press("UIDialogNoButton");  // leads back
  client->driver.Press("UIDialogUse1ptRecoveryPass");
  client->driver.Press("UIDialogOP1ptRecoveryUseNumUp");
  client->driver.Press("UIDialogYesButton");
  client->driver.Expect("has risen by 2");
  client->driver.Press("UIDialogCloseButton");
  client->driver.Wait(1);
  EXPECT_THAT(shop.purchases, ElementsAre(true));
  EXPECT_EQ(Global::player->CurrentEXDP(), 6);
  EXPECT_EQ(account.OP1ptRecoveryPoint, 1u);
  EXPECT_EQ(details.extraDrive, 7);  // the server knows of it

  Global::player->PointCurrent = {};
  account.UpdateRequredToMaxExtraDrive(3000);  // three are missing
  use();
  client->driver.Press("UIDialogUse1ptRecoveryPass");
  client->driver.Press("UIDialogYesButton");
  client->driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Global::player->CurrentEXDP(), 3);
}

TEST_F(PurchaseTest, TheEndOfPremiumTimeIsToldOnce) {
  auto& account = *Global::account->Account;
  // Says whether the notice came. The dialog is looked at before it is closed, and closing it lets
  // the next call start from a clean screen.
  const auto isTold = [&] {
    client->Screen().Run(CoTellPremiumEnd());
    client->driver.Wait(1);
    const bool isOpen = Scene::dialogManager->IsOpen();
    if (isOpen) client->driver.Press("UIDialogCloseButton");
    client->driver.Wait(1);
    return isOpen;
  };
  EXPECT_FALSE(isTold());  // there was none
  // A time long past and no premium: told once, then known. A running period isn't told. When it
  // ends it has a new time, so the notice comes again.
  account.premiumTime = 1000;
  EXPECT_TRUE(isTold());
  EXPECT_FALSE(isTold());
  account.isPremium = 1;
  account.premiumTime = static_cast<int32_t>(DateTime::Now().ToUnixTime()) + 1000;
  EXPECT_FALSE(isTold());
  account.isPremium = 0;
  EXPECT_TRUE(isTold());
}
