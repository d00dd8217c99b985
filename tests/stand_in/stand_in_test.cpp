/*
 * Runs the game's client and its local server in one process and checks what players would notice.
 * A test in the fixture logs in, sends a call through CommHandler and then compares the reply with
 * server->account, which it may also change beforehand to set the scene. Frames pass only while a
 * helper such as Until() or Await() drives them, and these also press the buttons of dialogs. The
 * hooks fault, On and spoil make the server lose, replace or alter its answers. Tests without the
 * fixture work on a StandInAccount or its goods directly.
 */
#include "stand_in/stand_in.hpp"

#include <gmock/gmock.h>
#include <set>

#include "app/application_tables.hpp"
#include "base/file.hpp"
#include "base/log.hpp"
#include "content/records/figure.hpp"
#include "definitions/chip_setting.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/engine.hpp"
#include "engine/http.hpp"
#include "engine/local_server.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "model/account_info.hpp"
#include "model/event_flag.hpp"
#include "net/calls/account.hpp"
#include "net/calls/chips.hpp"
#include "net/calls/community.hpp"
#include "net/calls/events.hpp"
#include "net/calls/files.hpp"
#include "net/calls/items.hpp"
#include "net/calls/lobby.hpp"
#include "net/calls/quests.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip_dictionary.hpp"
#include "net/messages/expedition.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/gacha.hpp"
#include "net/messages/item_extras.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/mail.hpp"
#include "net/messages/play_report.hpp"
#include "net/messages/purchase.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/quest_field.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/quick_menu.hpp"
#include "net/messages/service.hpp"
#include "net/messages/survival.hpp"
#include "net/messages/tower.hpp"
#include "net/result_id.hpp"
#include "records/codec.hpp"
#include "resources/url.hpp"
#include "stand_in/content/companions.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/towers.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/quests.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "support/run_until.hpp"
#include "support/temporary_folder.hpp"
#include "terminal/driver.hpp"
#include "ui/dialog/dialog_pattern.hpp"

using namespace Tarvex::Common::O::Response;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Fault = StandIn::Fault;

namespace {
// An empty scene, registered under the names of three screens, so that a test can tell by the
// active name where the client went without loading the real ones.
struct Room : Scene {};

// The order of the members matters: engine and server use the folder's path, so the folder is made
// first and goes last.
struct StandInTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  Driver driver;
  // Optional, so that a test can replace the server in place, as with a restart on the same or
  // another file.
  std::optional<StandIn> server{std::in_place, folder.path / "account.json"};

  StandInTest() {
    // The last system error is global and could come from an earlier test.
    SystemError::Clear();
    driver.waitsForServers = false;
    for (auto name : {"RoomScene", "LobbyScene", "TitleScene"}) Scenes::Register(Shape<Room>(name));
    RegisterScenesAndTemplates();
    Scenes::Load("RoomScene");
    driver.Frame();
    Global::AnyInitializeSingleton();
    URL::CurrentServiceAPI = server->Url();
    // Url() ends with the slash to which names of calls are appended. UseServers() gets the
    // address without it.
    const std::string address = server->Url().substr(0, server->Url().size() - 1);
    URL::UseServers(address, address);
  }
  // The address is global and would go on naming a server that has ended.
  ~StandInTest() override { URL::CurrentServiceAPI.clear(); }

  CommHandler& Comm() { return *Global::comm; }
  // As after a login.
  void LogIn() { Await(Comm().CoCall(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"))); }

  // Frames until it holds. Whoever asks gets an answer: again, or close.
  bool Until(auto condition) {
    constexpr int Frames = 12000;  // more than the longest time-out
    for (int i = 0; i < Frames; ++i) {
      if (condition()) return true;
      driver.Frame();
      DialogManager* dialogs = Scene::dialogManager;
      // A dialog that isn't ready is left alone until a later frame, and so each question is
      // counted once.
      if (!dialogs || !dialogs->IsOpen() || !dialogs->IsPossibleOpen()) continue;
      const bool asks = dialogs->GetCurrentBasePattern()->ButtonID == DialogManager::ButtonID::RetryYesNo;
      questions += asks;
      driver.Press(asks ? answer : "UIDialogCloseButton");
    }
    return false;
  }
  // Runs a task and drives frames until it has a result. The place for the result is shared with
  // the coroutine, because that may still be running when the time is up and this function has
  // returned. In that case the test has failed and the caller gets a default T.
  template <class T>
  T Await(TaskOf<T> task) {
    auto found = std::make_shared<std::optional<T>>();
    Comm().Run(Store(std::move(task), found));
    EXPECT_TRUE(Until([&] { return found->has_value(); }));
    return found->value_or(T());
  }
  // Takes both by value: they then live in the coroutine's frame and not in the caller's.
  template <class T>
  static Task Store(TaskOf<T> task, std::shared_ptr<std::optional<T>> found) {
    *found = co_await std::move(task);
  }

  const char* answer = "UIDialogYesButton";  // to the question whether to repeat a call
  // How many questions of this kind Until() has answered, whichever way.
  int questions = 0;
};

// What a screen does: a failure that it hears of leads to the title.
using Steps = Ref<std::vector<std::string>>;
// Sends one call of a start and notes its name once the answer is there, so that the list shows
// how far the start came. The names are compared word by word in the tests.
template <class R, class AnyCall>
TaskOf<Ref<R>> CoMust(Steps steps, const char* step, AnyCall call) {
  auto reply = co_await Global::comm->CoCall(std::move(call));
  if (reply.result.ID != 0) co_await CoFail(reply.result);
  steps->push_back(step);
  co_return reply.response;
}

// From the service's state to the lobby.
Task CoStart(Steps steps) {
  CommHandler& comm = *Global::comm;
  auto state = co_await CoMust<GetServiceStateResponse>(steps, "state", Api::GetServiceState("device", "1.0.0"));
  // Has to come before the other calls, which go to the servers named here.
  URL::UseServers(state->veltraneGameServerUrl, state->assetBundleDLUrl);
  co_await CoMust<std::string>(steps, "version", Api::GetContentsVersion());
  co_await CoMust<std::string>(steps, "texts", Api::GetContents(Contents::ContentsID::Text));
  auto device =
      co_await CoMust<DeviceDiscermentResponse>(steps, "device", Api::DeviceDiscerment("device", "1.0.0", "", 3));
  std::string id = device->veltraneID;
  // The server gives no ID for a device that it doesn't know, and the player is registered first.
  if (id.empty()) {
    auto made = co_await CoMust<CreateVeltraneIDResponse>(
        steps, "register", Api::CreateVeltraneID(comm.login.token, 1, "device", "1.0.0"));
    id = made->veltraneID;
  }
  auto login = co_await CoMust<VeltraneLoginResponse>(
      steps, "login", Api::VeltraneLogin(id, comm.login.token, 1, "device", "1.0.0", "android"));
  auto charaNo = static_cast<uint32_t>(login->charaNo);
  // Number 0 means that the player has no character yet.
  if (charaNo == 0) {
    Tarvex::Common::O::Character::CharaBasicInfo looks;
    looks.charaname = "Grace";
    // A negative number, so that the restart shows whether the sign is kept in the file.
    looks.figure_body = {-3, 0, 12};
    auto character = co_await CoMust<AddVeltraneCharaResponse>(steps, "create", Api::AddVeltraneChara(looks));
    charaNo = character->charano;
  }
  co_await CoMust<GetVeltraneCharaInfoResponse>(steps, "character", Api::GetVeltraneCharaInfo(charaNo));
  co_await CoMust<GetLobbyInfoResponse>(steps, "lobby", Api::GetLobbyInfo(charaNo));
  steps->push_back("done");
}
}  // namespace

TEST_F(StandInTest, ANewPlayerIsThereAgainAfterARestart) {
  const auto start = [&] {
    // Ends the server of the last start before its file is read again. The address is set once
    // more, since the new server has its own.
    server.emplace(folder.path / "new.json", false);
    URL::CurrentServiceAPI = server->Url();
    auto steps = New<std::vector<std::string>>();
    Scene::scene->Run(CoStart(steps));
    EXPECT_TRUE(Until([&] { return !steps->empty() && steps->back() == "done"; }));
    return *steps;
  };
  EXPECT_THAT(start(), ElementsAre("state", "version", "texts", "device", "register", "login", "create", "character",
                                   "lobby", "done"));
  // Neither "register" nor "create" may appear: the ID and the character came out of the file.
  EXPECT_THAT(start(), ElementsAre("state", "version", "texts", "device", "login", "character", "lobby", "done"));
  EXPECT_EQ(server->account.character.charaname, "Grace");
  EXPECT_EQ(server->account.character.figure_body.x, -3);
  EXPECT_THAT(server->unknown, IsEmpty());
  EXPECT_EQ(questions, 0);
}

// Whatever goes wrong at whichever request: a repetition, or a dialog and the title.
TEST_F(StandInTest, NoFaultOfAnyRequestStopsAStart) {
  // The requests of a start with a known player: state, version, texts, device, login, character
  // and lobby. It has to grow with CoStart(), or the last requests are no longer tried.
  constexpr std::size_t Requests = 7;
  for (Fault fault : {Fault::Lost, Fault::Silent, Fault::CutOff, Fault::Garbage, Fault::Maintenance}) {
    for (std::size_t broken = 1; broken <= Requests; ++broken) {
      SCOPED_TRACE(testing::Message() << "fault " << static_cast<int>(fault) << " at request " << broken);
      server->served.clear();
      // A request is in served before the hook is asked, so the first one is met with size 1. Its
      // repetition has a higher number and gets through, so each start has one fault.
      server->fault = [&](auto&) { return server->served.size() == broken ? fault : Fault::None; };
      auto steps = New<std::vector<std::string>>();
      // The handle becomes empty when the scene is destroyed, which is how the test notices that
      // the client left for the title.
      const Handle<Scene> before = Scene::scene;
      Scene::scene->Run(CoStart(steps));
      ASSERT_TRUE(Until([&] { return !before || (!steps->empty() && steps->back() == "done"); }));
      server->fault = nullptr;
      if (!before) {
        EXPECT_EQ(Scenes::ActiveName(), "TitleScene");
      }
      // The next start must not meet a request or a window of this one, as both would disturb its
      // count.
      ASSERT_TRUE(Until([&] { return Scene::scene && !Comm().IsAccess() && !Comm().IsOpenWindowCommNow(); }));
    }
  }
  // Makes sure that the question whether to repeat came up often enough, and that the starts
  // didn't all end at the title.
  EXPECT_GE(questions, 2 * 5);
}

// Players read the same words each time.
TEST_F(StandInTest, TheLogTellsWhyACallFailed) {
  LogIn();
  std::string log;
  LogErrorsTo([&](std::string_view line) { log += std::string(line) + "\n"; });
  for (Fault fault : {Fault::Silent, Fault::Garbage}) {
    // The lambda keeps its own fault and swaps it for None at the first request. So the first
    // attempt fails, the repetition succeeds and the result is 0.
    server->fault = [next = fault](auto&) mutable { return std::exchange(next, Fault::None); };
    EXPECT_EQ(Await(Comm().CoCall(Api::GetPopInfo(1))).result.ID, 0);
  }
  server->fault = [](auto&) { return Fault::Lost; };
  auto file = Api::GetContentsVersion();
  // What follows the question mark may be a key, so the log must name the file without it.
  file.url += "?key=secret";
  Await(Comm().CoCall(file));
  // The function writes into a local string and has to be taken out before that goes.
  LogErrorsTo(nullptr);
  EXPECT_THAT(log, AllOf(HasSubstr("/GetPopByUserNoAsync failed: no answer in time\n"),
                         HasSubstr("/GetPopByUserNoAsync failed: the reply is no map\n"),
                         HasSubstr("/version.bin failed: "), Not(HasSubstr("secret"))));
}

TEST_F(StandInTest, AnUnansweredPurchaseIsRepeatedAndCountsOnce) {
  LogIn();
  int purchases = 0;
  // Counts how often the purchase is carried out, not how often it is asked for.
  server->On([&](StandInCall&, AddACResponse&) { ++purchases; });
  std::vector<std::string> order;
  server->served.clear();
  // CutOff carries the call out and loses its reply. Requests 1 and 2 are below 3 and are cut off,
  // the third is answered.
  server->fault = [&](const std::string& name) {
    return name == "AddACAsync" && server->served.size() < 3 ? Fault::CutOff : Fault::None;
  };
  const auto note = [&](const char* name) {
    return [&order, name](const CommResult& result, const auto&) { order.push_back(name + std::to_string(result.ID)); };
  };
  Comm().Call(Api::AddAC(1, "data", "signature"), note("AC "));
  Comm().Call(Api::GetPopInfo(1), note("news "));  // waits: its token would be another one
  ASSERT_TRUE(Until([&] { return order.size() == 2; }));
  EXPECT_THAT(order, ElementsAre("AC 0", "news 0"));
  // The news are sent after the purchase is settled, though they were ordered while it was still
  // open.
  EXPECT_THAT(server->served, ElementsAre("AddACAsync", "AddACAsync", "AddACAsync", "GetPopByUserNoAsync"));
  // Three requests, one purchase: the server has to answer a repetition from what it remembers.
  EXPECT_EQ(purchases, 1);
  EXPECT_EQ(questions, 2);
}

// Otherwise he would pay for something that the game knows nothing of.
TEST_F(StandInTest, WhatThePlayerHasGivenUpIsNotDoneLater) {
  LogIn();
  server->isStrict = true;
  int credits = 0, purchases = 0;
  server->On([&](StandInCall&, AddACResponse&) { ++credits; });
  server->On([&](StandInCall&, PurchaseChargedItemResponse&) { ++purchases; });
  auto credit = Api::AddAC(1, "data", "signature");
  auto purchase = Api::PurchaseChargedItem(1, 0, 1, 0, 1);
  // For an optional call the player may say no and stay in the game. If that led to the title, the
  // call for news further down would fail for want of a login.
  credit.road.isOptional = purchase.road.isOptional = true;
  answer = "UIDialogNoButton";
  server->fault = [](auto&) { return Fault::CutOff; };  // it is done
  Await(Comm().CoCall(credit));
  // This time the request itself is lost, so the server has done nothing. The client can't tell
  // the two cases apart.
  server->fault = [](auto&) { return Fault::Lost; };
  Await(Comm().CoCall(purchase));

  answer = "UIDialogYesButton";
  // Counts the requests other than the one for news and loses the first two. These are what the
  // client sends to settle the given-up calls, and that has to work over a bad line too.
  server->fault = [lost = 0](auto& name) mutable {
    return name != "GetPopByUserNoAsync" && ++lost <= 2 ? Fault::Lost : Fault::None;
  };
  EXPECT_EQ(Await(Comm().CoCall(Api::GetPopInfo(1))).result.ID, 0);
  // The credit was done once before its reply was cut off and isn't done again. The purchase,
  // which never arrived, stays undone.
  EXPECT_EQ(credits, 1);
  EXPECT_EQ(purchases, 0);
}

TEST_F(StandInTest, ADummyCallHasTheResultThatIsAskedFor) {
  EXPECT_EQ(Await(Comm().CoDummyAPI(507)).ID, ResultID::FAILED_RETRYOVER) << "nobody answers";
  // Answers with something that is no reply at all. The dummy call needs an answer but takes its
  // result from the argument.
  const LocalServer other([](auto&) { return ServerAnswer{.body = "whatever"}; });
  URL::CurrentAsyncAPI = other.Url();
  EXPECT_EQ(Await(Comm().CoDummyAPI(507)).ID, 507);
  ASSERT_EQ(other.requests.size(), 1u);
  EXPECT_EQ(other.requests[0].fields.at("CLIENTVERSION"), "1000");
}

TEST_F(StandInTest, AnErrorTakesThePlaceOfTheOtherWindows) {
  Comm().OpenWindowCommNow(CommHandler::WindowBasicText::Communication);
  Comm().OpenWindowCommError("No answer", "GetPopInfo", 300);
  // Read before any call of Until(), which would close the error.
  driver.Expect("Error code:300");
  EXPECT_TRUE(Until([&] { return !Comm().IsOpenWindowCommNow(); }));
  Comm().CloseWindowCommError();
  EXPECT_TRUE(Until([&] { return driver.Run("show").find("Error code:300") == std::string::npos; }));
}

TEST_F(StandInTest, ResultsLeadWhereTheyShould) {
  int result = 0;
  // Takes the result by reference, so each case can set what the server says next.
  server->On([&](StandInCall& call, GetPopInfoResponse&) { call.result = result; });
  struct {
    int result, heard;        // what the server says, and what the caller hears of it
    std::string scene, text;  // where the game is then, and what the dialog says
  } cases[] = {
      {0, 0, "RoomScene", ""},        {1, 1, "RoomScene", ""},
      {30, 0, "RoomScene", ""},       {301, 301, "RoomScene", ""},
      {135, 135, "RoomScene", "135"}, {300, 300, "LobbyScene", "300"},
      {31, 31, "TitleScene", "031"},  {163, 132, "TitleScene", "No.132"},
      {202, 202, "TitleScene", ""},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.result);
    // Each case begins in the room with a fresh login, since the one before may have ended at the
    // title without a token.
    Scenes::Load("RoomScene");
    driver.Frame();
    LogIn();
    Global::system->IsGetCharaInfo = false;
    result = c.result;
    std::vector<int> heard;
    Comm().Call(Api::GetPopInfo(1), [&](const CommResult& got, const auto&) { heard.push_back(got.ID); });
    if (!c.text.empty()) {
      driver.Expect(c.text);
      // The caller hears of the result after the player has closed the dialog, not while it is
      // open.
      EXPECT_THAT(heard, IsEmpty());
    }
    ASSERT_TRUE(Until([&] { return !heard.empty(); }));
    EXPECT_THAT(heard, ElementsAre(c.heard));
    EXPECT_EQ(Scenes::ActiveName(), c.scene);
    // The title takes the login away, the other scenes keep it.
    EXPECT_EQ(Comm().login.token.empty(), c.scene == "TitleScene");
    // On the way to the lobby the character counts as loaded again. It was set to false above to
    // make this visible.
    EXPECT_EQ(Global::system->IsGetCharaInfo, c.scene == "LobbyScene");
  }
}

TEST_F(StandInTest, AVictoryCountsThoughTheServersGoIntoMaintenance) {
  LogIn();
  // These handlers do nothing, so that the results are accepted although no quest was ordered.
  server->On([](StandInCall&, QuestResultResponse&) {});
  server->On([](StandInCall&, UrgentQuestResultResponse&) {});
  server->On([](StandInCall&, TowerQuestResultResponse&) {});
  server->On([](StandInCall&, SBattleQuestResultResponse&) {});
  // Reads the finished reply as its record, sets the mode in its header and packs it again. The
  // result stays a success, and just the header speaks of maintenance.
  server->spoil = [](const std::string& api, const std::string& body) {
    const auto reply = Response::Response::ResponseFromObject(api, body).response;
    reply->Header->tarvMobileGameServerMode_ = TarvMobileGameServerMode::Maintenance;
    return MessagePack.Write(*reply);
  };
  const auto report = New<Tarvex::Common::O::Quest::PlayReport>();
  EXPECT_EQ(Await(Comm().CoCall(Api::QuestResult(1, 1, {}, 0, {}, report))).result.ID, 0);
  EXPECT_EQ(Await(Comm().CoCall(Api::UrgentQuestResult(1, 1, 1, 0, {}, {}, report, {}))).result.ID, 0);
  EXPECT_EQ(Await(Comm().CoCall(Api::TowerQuestResult(1, 1, 0, {}, {}, report, {}))).result.ID, 0);
  EXPECT_EQ(Await(Comm().CoCall(Api::SBattleQuestResult(1, 1, 1, 0, {}, {}, report, {}))).result.ID, 0);
  // A call that brings no result of a fight is refused with the same header.
  EXPECT_EQ(Await(Comm().CoCall(Api::GetPopInfo(1))).result.ID, ResultID::FAILED_VELTRANE_MAINTENANCE);
}

TEST_F(StandInTest, AScreenThatIsLeftHearsNothingMore) {
  LogIn();
  int heard = 0, lasting = 0;
  server->fault = [&](auto&) { return Fault::Lost; };
  answer = "UIDialogNoButton";
  // While() ties the callback to the scene. Saying no to the repetition leads to the title and
  // destroys the scene, so this one is silent, while the plain callback below is still called
  // once.
  Comm().Call(Api::GetPopInfo(1), While(Scene::scene.Get(), [&](auto&, auto&) { ++heard; }));
  Comm().Call(Api::GetPopInfo(1), [&](auto&, auto&) { ++lasting; });
  ASSERT_TRUE(Until([&] { return lasting > 0; }));
  EXPECT_EQ(Scenes::ActiveName(), "TitleScene");
  EXPECT_EQ(heard, 0);
  EXPECT_EQ(lasting, 1);
  EXPECT_EQ(server->served.back(), "GetPopByUserNoAsync");

  // Without a login a call fails before it is sent.
  const std::size_t served = server->served.size();
  EXPECT_EQ(Await(Comm().CoCall(Api::GetPopInfo(1))).result.ID, ResultID::FAILED_GET_ILLEGAL_PARAMETER);
  // The server has seen no further request, so the failure came from the client itself.
  EXPECT_EQ(server->served.size(), served);
}

TEST_F(StandInTest, RefusesWhatIsNotSignedWithTheLastToken) {
  LogIn();
  // Changes the token on the client's side alone, so the signature no longer fits the one that the
  // server expects.
  Comm().login.token = "stolen";
  EXPECT_EQ(Await(Comm().CoCall(Api::GetPopInfo(1))).result.ID, ResultID::FAILED_TOKEN_MISMATCH);
  EXPECT_EQ(Scenes::ActiveName(), "TitleScene");
}

// Some calls tell the time, so that their bytes change when they are repeated.
TEST_F(StandInTest, KnowsARepeatedCallByItsToken) {
  LogIn();
  int purchases = 0;
  server->On([&](StandInCall&, AddACResponse&) { ++purchases; });
  std::set<std::string> answers;
  for (int time : {1, 2}) {
    // Built by hand, because it takes two requests with one token and different bytes. Plain
    // requests don't touch Comm().login, so both rounds sign with the same token. The hash comes
    // last, after the fields that it covers.
    ApiForm form(Comm().login);
    form.Add("TIME", time, ApiForm::Token);
    form.AddHash();
    WebRequest request({.url = server->Url() + "AddACAsync", .form = form.Result()});
    ASSERT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
    answers.insert(request.Body());
  }
  EXPECT_EQ(purchases, 1);
  // The second answer is the first one again, byte for byte.
  EXPECT_EQ(answers.size(), 1u);
}

// As when a screen has ordered a figure and the next start forgets what was read.
TEST_F(StandInTest, AFileMayArriveAfterItWasForgotten) {
  bool isThere = false;
  Comm().Call(Api::GetFigureParam("a_fig.xml"), [&](const CommResult&, const auto&) { isThere = true; });
  // One frame gets the call under way, so the cache is emptied between the order and the arrival.
  driver.Frame();
  Global::system->ClearProtocolBuffersCache();
  EXPECT_TRUE(Until([&] { return isThere; }));
}

TEST_F(StandInTest, RemembersWhatIsLockedWhereverItLies) {
  LogIn();
  StandInAccount& account = server->account;
  // The state 0 stays the same. Just the lock changes from call to call.
  const auto lock = [&](int64_t item, bool isLocked) {
    return Await(Comm().CoCall(Api::ChangeItemState(1, item, isLocked, 0))).result.ID;
  };
  for (auto* items : {&account.details.itemsInPack, &account.chipDepot}) {
    // The lock is the lowest step of param0: with it the value is one higher, and without it the
    // old one must be back, with whatever else it holds.
    const int64_t before = (*items)[0].param0;
    for (bool isLocked : {true, false}) {
      EXPECT_EQ(lock((*items)[0].itemno, isLocked), 0);
      EXPECT_EQ((*items)[0].param0, before + isLocked);
    }
  }
  // No item has the number 1, and the server must say so and not pass over it.
  EXPECT_EQ(lock(1, true), ResultID::FAILED_ITEM_NOT_HAVING);
}

// Or a set of equipment would hold another chip than the one that was saved.
TEST(StandInAccount, GivesNoItemTheNumberOfOneThatHasGone) {
  StandInAccount account = StandInAccount::New(true);
  // A copy, because Give() returns a pointer to the item in the account, which Take() removes.
  const auto sold = *account.Give(MakeChip("Ember", 1));
  EXPECT_TRUE(account.Take(sold.itemno));
  // The highest number has gone with the sold chip, so the next one can't be found by looking at
  // the items that are left.
  EXPECT_GT(account.Give(MakeChip("Frost", 1))->itemno, sold.itemno);
}

// Each name that the client can read a reply to, as its record and with everything that readers take for granted.
TEST_F(StandInTest, AnswersEveryCall) {
  // Goes through the names that the client knows, with an empty form and without a login. So a new
  // call needs an answer here before anybody uses it, also when its fields are missing.
  for (auto& api : Response::Response::Calls()) {
    if (api == "GetServiceState.php") continue;  // in XML: see the start
    WebRequest request({.url = server->Url() + api, .form = Form()});
    ASSERT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
    const auto reply = Response::Response::ResponseFromObject(api, request.Body());
    EXPECT_TRUE(reply.response && reply.response->Header) << api << ": " << request.Error() << reply.error;
  }
  EXPECT_THAT(server->unknown, IsEmpty());
}

TEST_F(StandInTest, FriendsComeAlongUntilTheyAreReleased) {
  LogIn();
  const auto friends = [&] {
    return Await(Comm().CoCall(Api::GetFriendSummaryList(1, FRIEND_LIST_TYPES::FRIEND))).response->friends;
  };
  const auto first = friends().at(0);
  const auto ask = [&](int32_t user) { return Await(Comm().CoCall(Api::GetSupportUserInfo(1, user, 0))); };
  EXPECT_EQ(ask(first.userno).response->supportUser->chara->charaname, first.charaname);
  // A number that belongs to nobody gets an error of its own and no empty friend.
  EXPECT_EQ(ask(first.userno + 1000).result.ID, ResultID::FAILED_SUPPORT_USER_MISSING);
  Await(Comm().CoCall(Api::ReleaseFriend(1, first.userno)));
  EXPECT_EQ(friends().size(), 2u);
}

TEST_F(StandInTest, WhoIsAskedHelpsInARaid) {
  LogIn();
  StandInRaids::Find(server->account);
  const auto& raid = server->account.raids.at(0);
  const auto ask = [&](int32_t user) {
    return Await(Comm().CoCall(Api::ReliefRequest(1, static_cast<int32_t>(raid.quest), std::vector{user}))).result.ID;
  };
  const int32_t friend_ = server->account.friends.at(0).userno;
  // Help can be asked for when the raid has been received, not before.
  EXPECT_EQ(ask(friend_), ResultID::FAILED_QUEST_NOT_RECEIVED);
  Await(Comm().CoCall(Api::ReceiveUrgentQuestOrder(1, raid.quest, {}, 0, raid.found, raid.found, 0, false, -1)));
  EXPECT_EQ(ask(friend_), 0);
  // One point of damage leaves the raid alive. It has to, because a raid that is won leaves the
  // list and the reference above would point to nothing.
  Await(Comm().CoCall(Api::UrgentQuestResult(1, 1, 1, 0, {}, {}, New<Tarvex::Common::O::Quest::PlayReport>(), {})));
  EXPECT_GT(raid.hp, 0);
  EXPECT_GT(raid.helpers.at(0).damageToRaidBoss, 0);
}

// Others are found only when all are gone.
TEST_F(StandInTest, EachRaidThatIsFoundCanBeFought) {
  LogIn();
  auto& account = server->account;
  // A player without triggers must not be kept from any of the raids.
  account.triggers = {0, 0, 0};
  StandInRaids::Find(account);
  for (auto& raid : account.raids) {
    const auto order =
        Api::ReceiveUrgentQuestOrder(1, raid.quest, {}, raid.finder, raid.found, raid.found, 1, false, -1);
    EXPECT_EQ(Await(Comm().CoCall(order)).result.ID, 0) << raid.quest;
    // Gives the order back so that the next raid can be received.
    Await(Comm().CoCall(Api::CancelUrgentQuestOrder(1)));
  }
}

TEST_F(StandInTest, WhoeverWinsAllRaidsGetsACoin) {
  LogIn();
  auto& account = server->account;
  StandInRaids::Find(account);
  // Counts the raids shown as won. The player's own area is taken if there is one, otherwise that
  // of the raids with which others want help.
  const auto won = [&] {
    const auto list = Await(Comm().CoCall(Api::GetUrgnetQuestList(1))).response->urgentQuestCounterInfo;
    const auto& part = list->urgentAreaSummary ? list->urgentAreaSummary : list->reliefUrgentAreaSummary;
    return std::ranges::count(part->questList, Tarvex::Common::O::Quest::QuestStatus::Cleared,
                              &Tarvex::Common::O::Quest::QuestSummary::questStatus);
  };
  const uint32_t coins = account.plumkinCoin;
  const auto all = std::ssize(account.raids);
  while (!account.raids.empty()) {
    // A copy, because the raid leaves the list when it is won further down.
    const auto raid = account.raids.back();
    EXPECT_EQ(won(), all - std::ssize(account.raids));
    // Raids whose number ends in 5 are fought with three triggers, the rest with none, so both
    // ways are tried.
    const int triggers = raid.quest % 10 == 5 ? 3 : 0;
    const auto order =
        Api::ReceiveUrgentQuestOrder(1, raid.quest, {}, raid.finder, raid.found, raid.found, triggers, false, -1);
    // The whole account is copied, so that what this one fight took and brought can be read as
    // differences.
    const auto before = account;
    const auto list = StandInRaids::List(account);
    const auto& area = raid.finder == 0 ? list->urgentAreaSummary : list->reliefUrgentAreaSummary;
    const auto told = std::ranges::find(area->questList, raid.quest, &Tarvex::Common::O::Quest::QuestSummary::questNo);
    const int64_t hp = Await(Comm().CoCall(order)).response->receivedUrgentQuest->raidBoss->maxHp;
    EXPECT_EQ(hp, told->raidBossSummary->RaidBossMaxHp) << "whatever triggers were chosen then";
    EXPECT_EQ(account.triggers[1], before.triggers[1] - triggers);
    EXPECT_LT(account.details.extraDrive, before.details.extraDrive);
    // The damage is the full strength of the raid, so one result wins it.
    Await(Comm().CoCall(Api::UrgentQuestResult(1, hp, 1, 0, {}, {}, New<Tarvex::Common::O::Quest::PlayReport>(), {})));
    // A hundredth of the strength, times the triggers, but at least once. A raid of 50,000 won
    // with three brings 500 * 3 = 1500, without any 500.
    EXPECT_EQ(account.raidPoints - before.raidPoints, hp / 100 * std::max(triggers, 1));
    const int medals = Await(Comm().CoCall(Api::GetUrgentQuestBonus(1))).response->raidAreaBonusPlumkinMedal;
    // The medal comes with the last raid and not with those before it.
    EXPECT_EQ(medals, account.raids.empty());
  }
  EXPECT_EQ(account.plumkinCoin, coins + 1);
}

TEST_F(StandInTest, RaidsAreThereForAnyLevelThatSomebodyWritesIntoHisAccount) {
  StandInAccount& account = server->account;
  account.character.level = 999;
  StandInRaids::Find(account);
  // The raids are chosen by level, and a number out of range must still find some, in both kinds
  // of list.
  EXPECT_FALSE(StandInRaids::List(account)->raidCharaItemCommon.empty());
  EXPECT_FALSE(StandInRaids::List(account, true)->raidCharaItemCommon.empty());
}

// Players begin with as many tonics as they can carry. What a month's fights bring can wait for room.
TEST_F(StandInTest, TheFightOfTheDayBringsWhatThereIsRoomFor) {
  constexpr int tonic = 10, whetstone = 27;
  LogIn();
  StandInAccount& account = server->account;
  account.lastRaidFight = DateTime::Now();
  // The depot takes nothing either, so a chip couldn't move there when the pack is full.
  account.details.chipDepotMaxNum = 0;
  const auto event = Await(Comm().CoCall(Api::GetRaidEventInfo(1, 0))).response;
  EXPECT_EQ(event->achievementItems.at(1).itemCommon->masterno, MakeSample(whetstone).masterno);
  // The server has to announce something that fits right now. The claim repeats the dates as they
  // were told, because they say which event is meant.
  const auto& order = event->dailyAchievementItems.at(0).daily.at(0);
  const auto claim =
      Api::GetAchievementReward(1, {order.achievementNo}, {order.unionNo}, {order.startDate}, {order.endDate});
  const auto reply = Await(Comm().CoCall(claim)).response;
  ASSERT_EQ(reply->rewardItems.size(), 1u);
  EXPECT_EQ(reply->rewardItems[0].masterno, order.itemCommon->masterno);

  // Now there is room for tonics again. What was announced and fetched today must still be shown
  // as the same thing.
  std::erase_if(account.details.itemsInPack, [](auto& item) { return item.masterno == MakeSample(tonic).masterno; });
  const auto later = Await(Comm().CoCall(Api::GetRaidEventInfo(1, 0))).response;
  EXPECT_EQ(later->dailyAchievementItems.at(0).daily.at(0).itemCommon->masterno, order.itemCommon->masterno);
}

TEST_F(StandInTest, PlayersCanSpendWhatTheServerKeepsForThem) {
  LogIn();
  auto& account = server->account;
  // Each amount is different, so that two currencies that are mixed up can't go unnoticed.
  account.recoveryPasses = 21;
  account.actionPasses = 22;
  account.scapeDolls = 23;
  account.pointPasses = 24;
  account.shopTickets = 25;
  // The way that the client goes: the reply for the lobby becomes the account from which
  // Wallet::Get() reads.
  Global::account->Account = AccountSerializer::AccountInformation::SetupParameterAccount(
      *Await(Comm().CoCall(Api::GetLobbyInfo(1))).response, 0);
  for (const auto& [currency, amount] : std::map<int64_t, int64_t>{{Wallet::AC, account.ac},
                                                                   {Wallet::Charge(13), 21},
                                                                   {Wallet::Charge(14), 22},
                                                                   {Wallet::Charge(15), 23},
                                                                   {Wallet::Charge(17), 24},
                                                                   {Wallet::Charge(18), 25},
                                                                   {Wallet::Charge(24), account.leisure.coin},
                                                                   {Wallet::Charge(25), account.leisure.spTicket},
                                                                   {Wallet::Charge(98), account.fun},
                                                                   {Wallet::Charge(99), account.plumkinCoin}})
    EXPECT_EQ(Wallet::Get(currency)->amount, amount) << ItemSerializer::MasterNO::LongToMasterNO(currency).Index;
}

TEST_F(StandInTest, MarksWhatIsNewUntilThePlayerHasLooked) {
  LogIn();
  const auto marks = [&] { return Await(Comm().CoCall(Api::GetQuickMenuInfo(1))).response->quickMenuInfo; };
  const auto newChips = [&] { return Await(Comm().CoCall(Api::GetLobbyInfo(1))).response->newChipCount; };
  EXPECT_EQ(marks()->newMailNum, 2);
  EXPECT_EQ(marks()->newFriendNum, 1);
  EXPECT_TRUE(marks()->isAttentionChipLabo());
  EXPECT_GT(newChips(), 0);
  // Set in the account, as if the letter had been read. The marks are worked out anew with each
  // request and follow at once.
  server->account.letters.at(0).head.readed = 1;
  // Looking at the chips clears both marks, the one in the menu and the count in the lobby.
  Await(Comm().CoCall(Api::CheckNewChipInfo(1)));
  EXPECT_EQ(marks()->newMailNum, 1);
  EXPECT_FALSE(marks()->isAttentionChipLabo());
  EXPECT_EQ(newChips(), 0);
}

TEST_F(StandInTest, EachGiftOfAMailIsGivenOnce) {
  LogIn();
  auto& letter = server->account.letters.at(0);
  auto& gifts = letter.body.attachitems;
  gifts.front().num = 1;  // there is room for both
  // Two equal gifts that differ just in their index. So taking one must go by the index and not by
  // the kind of item.
  gifts.resize(2, gifts.front());
  gifts.back().idx = 1;
  const auto take = [&](int gift) {
    return Await(Comm().CoCall(Api::GetMailAttachItem(1, false, letter.head.mailno, gifts[0].masterNo, gift)))
        .result.ID;
  };
  EXPECT_EQ(take(1), 0);
  // The flag is 1 while something can still be taken and 2 when nothing is left.
  EXPECT_EQ(letter.head.attachflag, 1);  // there is another
  EXPECT_EQ(take(1), ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED);
  EXPECT_EQ(take(0), 0);
  EXPECT_EQ(letter.head.attachflag, 2);
}

TEST_F(StandInTest, AQuestIsPaidOnceAndBringsWhatItsAnswerSays) {
  LogIn();
  const auto& account = server->account;
  const auto& figures = account.details.charaParameter[0];
  const auto list = [&] { return Await(Comm().CoCall(Api::GetVessaQuestList(1, 0, 0, false))).response; };
  const auto order = [&](uint32_t quest, bool isRematch = false) {
    return Await(Comm().CoCall(Api::ReceiveQuestOrder(1, quest, account.friends[0].userno, isRematch)));
  };
  const auto finish = [&] {
    return Await(Comm().CoCall(
        Api::QuestResult(1, 100, {}, 0, account.friends[0].userno, New<Tarvex::Common::O::Quest::PlayReport>())));
  };
  const auto area = list()->questCounterInfo->areaList.at(0);
  ASSERT_EQ(area.questList.size(), 1u);
  const auto& quest = area.questList[0];
  EXPECT_EQ(order(quest.questNo + 1).result.ID, ResultID::FAILED_QUEST_NOT_FOUND);  // it isn't open yet
  // The order is where the points are paid. The result must not take them again, which is checked
  // after the quest.
  EXPECT_EQ(order(quest.questNo).response->receivedQuest->fieldRows.size(), 3u);
  EXPECT_EQ(account.details.drive, 50 - quest.consumeDriveValue);

  // Kept from before the quest, because account is a reference and shows the new values
  // afterwards.
  const int64_t corran = account.details.corran;
  const uint32_t fun = account.fun;
  const std::size_t items = account.details.itemsInPack.size();
  const auto result = finish().response;
  EXPECT_EQ(account.details.drive, 50 - quest.consumeDriveValue);
  // The character began with no experience, so the total equals what the answer names.
  EXPECT_EQ(figures.exp, static_cast<int32_t>(result->questResultInfo->addExp2));
  EXPECT_EQ(account.details.corran, corran + result->questResultInfo->addCorran2);
  EXPECT_GT(result->goodJogFunPoint, 0);
  EXPECT_EQ(account.fun, fun + static_cast<uint32_t>(result->goodJogFunPoint));
  EXPECT_EQ(account.details.itemsInPack.size(), items + 1);  // a chip; the medicine joins its stack
  EXPECT_EQ(result->questResultInfo->resultRank, Tarvex::Common::O::Quest::ResultRank::RankS);
  EXPECT_EQ(result->questResultInfo->nextQuestOpened, quest.questNo + 1);
  EXPECT_EQ(list()->questCounterInfo->areaList[0].questList.size(), 2u);

  // A quest that is given up costs its points and brings nothing.
  EXPECT_EQ(order(quest.questNo).result.ID, ResultID::FAILED_SUPPORT_USER_ILLEGAL);  // who has to rest
  // The same friend may come along when the order is a rematch.
  EXPECT_EQ(order(quest.questNo, true).result.ID, 0);
  EXPECT_TRUE(list()->questCounterInfo->hasReceivedVessaQuest);
  Await(Comm().CoCall(Api::CancelQuestOrder(1, {})));
  // Two orders were paid, the finished and the cancelled one, while the experience is still that
  // of the first.
  EXPECT_EQ(account.details.drive, 50 - 2 * quest.consumeDriveValue);
  EXPECT_EQ(figures.exp, static_cast<int32_t>(result->questResultInfo->addExp2));
  // One point too few. The friend has to rest as well, so this also shows that the points are
  // looked at before the friend.
  server->account.details.drive = static_cast<uint16_t>(quest.consumeDriveValue - 1);
  EXPECT_EQ(order(quest.questNo).result.ID, ResultID::FAILED_DRIVE_NOT_ENOUGH);
  // The cancelled order is gone and the last one was refused, so there is nothing to finish.
  EXPECT_EQ(finish().result.ID, ResultID::FAILED_QUEST_NOT_RECEIVED);
}

// What is announced has just opened. Where nothing is, the client leads the player to the newest season.
TEST_F(StandInTest, AreasOpenOneAfterTheOther) {
  LogIn();
  StandInAccount& account = server->account;
  // Collects the areas that the four lists show now. The set makes before and after easy to
  // compare.
  const auto list = [&] {
    std::set<uint32_t> open;
    for (const auto kind :
         {GetQuestType::Vessa, GetQuestType::StoryEp1, GetQuestType::StoryEp2, GetQuestType::StoryEp3}) {
      const auto reply = Await(Comm().CoCall(Api::GetQuestList(1, 0, 0, kind, false, 0))).response;
      for (auto& area : reply->questCounterInfo->areaList) open.insert(static_cast<uint32_t>(area.areaNo));
    }
    return open;
  };
  for (auto& area : StandInAreas()) {
    if (area.list != GetQuestType::Vessa && area.number / 10'000 != 6) continue;
    const auto before = list();
    EXPECT_TRUE(before.contains(static_cast<uint32_t>(area.number))) << area.number;
    // Counts the quests of the area as won, then takes the last one back and makes it the current
    // order. With quests 1, 2 and 3 the first two are won, and finishing the third completes the
    // area.
    for (auto& quest : area.quests) account.victories.push_back({quest.number, 0});
    account.orderedQuest = account.victories.back().quest;
    account.victories.pop_back();
    const auto reply =
        Await(Comm().CoCall(Api::QuestResult(1, 0, {}, 0, {}, New<Tarvex::Common::O::Quest::PlayReport>()))).response;
    const uint32_t next = reply->questResultInfo->nextAreaOpened;
    // 0 means that nothing new is announced. Otherwise the area must have been closed before the
    // victory and be listed after it.
    EXPECT_TRUE(next == 0 || (!before.contains(next) && list().contains(next))) << area.number << ", " << next;
    EXPECT_NE(StandInQuests::Summarize(account, area).areaClearState->incidentBossEnemyId, 0u) << "is still hidden";
  }
  EXPECT_EQ(StandInQuests::SeasonOf(account), 3);
}

TEST_F(StandInTest, SomeAreasCanBeWonOnceUntilTheirTimeHasCome) {
  using enum Tarvex::Common::O::Quest::AreaStatus;
  LogIn();
  StandInAccount& account = server->account;
  for (auto& area : StandInAreas())
    if (area.list == GetQuestType::Special)
      for (auto& quest : area.quests) account.victories.push_back({quest.number, 0, DateTime::Now()});
  account.counterDay.date = DateTime::Now().Date();
  // Clears the order and fills up the drive, so that neither can be the reason for a refusal.
  const auto order = [&](uint32_t quest) {
    account.orderedQuest = 0;
    account.details.drive = 50;
    return Await(Comm().CoCall(Api::ReceiveQuestOrder(1, quest, {}, false))).result.ID;
  };
  // The second area opens again on the next day, the third after a week and the last one not even
  // after 400 days. The first is shown as cleared but can be ordered all the same. A victory that
  // lies in the future counts as long past and doesn't lock the area.
  const struct {
    uint32_t quest;
    double days;  // since the last victory
    Tarvex::Common::O::Quest::AreaStatus status;
  } cases[]{{4001001, 0, Cleared},
            {4003001, 0, Cleared},
            {4003001, 1, OneTimeClearedReset},
            {4003001, -1, OneTimeClearedReset},  // the clock was ahead
            {4004001, 0, Cleared},
            {4004001, 7, OneTimeClearedReset},
            {4005001, 0, Cleared},
            {4005001, 400, Cleared}};
  for (auto& [quest, days, status] : cases) {
    SCOPED_TRACE(testing::Message() << quest << " after " << days);
    // Negative days put the last victory ahead of the clock.
    std::ranges::find(account.victories, quest, &StandInAccount::Victory::quest)->last = DateTime::Now().AddDays(-days);
    EXPECT_EQ(StandInQuests::Summarize(account, *StandInQuests::Find(quest).area).areaStatus, status);
    const bool isOpen = status != Cleared || quest == 4001001;
    EXPECT_EQ(order(quest), isOpen ? 0 : ResultID::FAILED_QUEST_NOT_FOUND);
  }
}

TEST_F(StandInTest, AQuestWithoutAFightIsGoneOnceItWasTold) {
  LogIn();
  const auto told =
      std::ranges::find_if(StandInAreas(), [](auto& area) { return area.quests[0].kind == StandInQuest::Kind::Told; });
  // Wins the quests of the other areas, so that this one alone keeps the season from being
  // complete. The areas are told apart by address, which works because StandInAreas() gives the
  // same objects each time.
  for (auto& area : StandInAreas())
    if (&area != &*told)
      for (auto& quest : area.quests) server->account.victories.push_back({quest.number, 0});
  const auto isListed = [&] {
    const auto reply = Await(Comm().CoCall(Api::GetStoryQuestList(1, 3, 0, 0, true))).response;
    // The season has to be complete exactly when the area is no longer listed, or the client would
    // show an end with something left to do.
    EXPECT_NE(reply->questCompleteInfo->isCleared(3),
              std::ranges::count(reply->questCounterInfo->areaList, told->number,
                                 &Tarvex::Common::O::Quest::AreaSummary::areaNo) > 0);
    return !reply->questCompleteInfo->isCleared(3);
  };
  EXPECT_TRUE(isListed());
  const uint32_t quest = told->quests[0].number;
  // There is no fight to order. The event flag set below is what ends it.
  EXPECT_EQ(Await(Comm().CoCall(Api::ReceiveQuestOrder(1, quest, {}, false))).result.ID,
            ResultID::FAILED_QUEST_NOT_FOUND);
  Await(Comm().CoCall(Api::ChangeEventFlag(1, EventFlag::GroupID::Season3, quest, {4}, {1})));
  EXPECT_FALSE(isListed());
}

TEST_F(StandInTest, TreasuresAreNeverEmpty) {
  LogIn();
  const uint32_t quest = StandInAreas()[0].quests[0].number;  // with one of them
  for (int times = 0; times < 5; ++times) {                   // the player can carry no more medicine soon
    Await(Comm().CoCall(Api::ReceiveQuestOrder(1, quest, {}, false)));
    const auto result =
        Await(Comm().CoCall(Api::QuestResult(1, 0, {}, 0, {}, New<Tarvex::Common::O::Quest::PlayReport>()))).response;
    // Exactly one find from the field in each run, also when the stack of medicine is full and
    // something else must take its place.
    EXPECT_EQ(std::ranges::count(result->resultItems, Tarvex::Common::O::Quest::ResultType::OnField,
                                 &Tarvex::Common::O::Quest::QuestResultItem::resultType),
              1);
  }
}

TEST_F(StandInTest, WhatLiesOnTheWayIsThePlayersWithOrWithoutRoomInThePack) {
  LogIn();
  auto& account = server->account;
  const StandInQuest& quest = StandInAreas()[0].quests[2];
  // Opens the third quest, which needs the ones before it.
  for (auto& each : StandInAreas()[0].quests) account.victories.push_back({each.number, 0});
  // Less than the player carries already, so nothing more fits in.
  account.details.packMax = account.details.chipPackMax = 1;
  // Stacks are left out on both sides, since what becomes of them depends on how much the player
  // carries.
  const auto isStack = [](int64_t item) {
    return ItemSerializer::MasterNO::LongToMasterNO(item).Kind == Definition::Item::KindID::Stack;
  };
  const std::size_t pack = account.details.itemsInPack.size(), box = account.acceptBox.size();
  for (int times = 0; times < 50; ++times) {
    // Fifty orders would use up the points long before the end.
    account.details.drive = 50;
    const auto way = Await(Comm().CoCall(Api::ReceiveQuestOrder(1, quest.number, {}, false))).response->receivedQuest;
    const auto result =
        Await(Comm().CoCall(Api::QuestResult(1, 0, {}, 0, {}, New<Tarvex::Common::O::Quest::PlayReport>()))).response;
    // Adds up the money as the client shows it on the way: the boss's, that of each row and what
    // lies there as an item. The reply must name the same sum.
    int64_t corran = static_cast<int64_t>(way->bossIncidentCorran);
    std::vector<int64_t> seen, got;
    for (auto& row : way->fieldRows) {
      corran += row.corranByLow;
      if (!row.dropItem) continue;
      const auto item = static_cast<int64_t>(row.dropItem->masterNo);
      if (item == static_cast<int64_t>(Definition::Item::KindID::Corran))
        corran += row.dropItem->param0;
      else if (!isStack(item))
        seen.push_back(item);
    }
    for (auto& item : result->resultItems)
      if (item.resultType == Tarvex::Common::O::Quest::ResultType::OnField && !isStack(item.masterno))
        got.push_back(item.masterno);
    // The same items in the same order as they were seen on the way.
    EXPECT_EQ(got, seen);
    EXPECT_EQ(result->questResultInfo->addCorran2, corran);
  }
  // The pack hasn't grown, so what didn't fit went to the box.
  EXPECT_EQ(account.details.itemsInPack.size(), pack);
  EXPECT_GT(account.acceptBox.size(), box);
}

TEST_F(StandInTest, WhatThePlayersRulesSellNeverReachesThePack) {
  LogIn();
  auto& account = server->account;
  account.autoSell.chipMaxRare = 7;
  account.autoSell.weaponMaxRare = 4;
  account.autoSell.weaponElementNum = 1;
  // Set directly, without an order, so that the finds below are the ones chosen here and not those
  // of a route.
  account.orderedQuest = StandInAreas()[0].quests[0].number;
  account.victories.push_back({account.orderedQuest, 0});
  const auto kept = {MakeChip("Crane", 1), MakeChip("Joss", 1), MakeChip("Bread", 1), MakeChip("Hourglass", 1),
                     MakeWeapon("Back Plate")},
             sold = {MakeChip("Thorn", 1), MakeWeapon("Oak Blade")};
  account.finds = kept;
  account.finds.insert(account.finds.end(), sold);
  const std::size_t pack = account.details.itemsInPack.size();
  const int64_t corran = account.details.corran;
  const auto result =
      Await(Comm().CoCall(Api::QuestResult(1, 0, {}, 0, {}, New<Tarvex::Common::O::Quest::PlayReport>()))).response;
  // The reply names what is kept. The sold chip and weapon appear just as money.
  EXPECT_EQ(result->resultItems.size(), kept.size());
  EXPECT_EQ(account.details.itemsInPack.size(), pack + kept.size());
  // 75 for the way, 20 for the chip and 100 for the weapon, 195 in all.
  EXPECT_EQ(account.details.corran, corran + 3 * 25 + 20 + 100) << "for the way, the chip and the weapon";
}

// Who is a friend already, or has been asked, would only bring an error after the quest.
TEST_F(StandInTest, PlayersMeetOthersWhomTheyCanAskToBeFriends) {
  LogIn();
  // Joins the names met on a new route, so a second meeting would show as a longer text and none
  // as an empty one.
  const auto meet = [&] {
    std::string met;
    for (auto& row : StandInQuests::MakeRoute(server->account, StandInAreas()[0].quests[0]))
      for (auto event : {row.leftEvent, row.centerEvent, row.rigthEvent})
        if (event == Tarvex::Common::O::Quest::Event::Social) met += row.encountUser->charaName;
    return met;
  };
  EXPECT_EQ(meet(), "Katherine");
  server->account.sentRequests.emplace_back().userno = server->account.guests[0].userno;
  EXPECT_EQ(meet(), "");
  // Without guests a route has to do without the event, which needs a user to show.
  server->account.guests.clear();
  EXPECT_EQ(meet(), "");
}

// Also to whoever had them before this server gave anything for them, with the next victory.
TEST_F(StandInTest, AllMedalsOfAnAreaBringWhatIsPromised) {
  LogIn();
  StandInAccount& account = server->account;
  uint32_t quest = 0;
  int64_t promised = 0;
  // Finishes the current quest with so many medals and counts the promised item among the bonuses
  // for the area.
  const auto win = [&](uint32_t medals) {
    account.orderedQuest = quest;
    const auto result =
        Await(Comm().CoCall(Api::QuestResult(1, medals, {}, 0, {}, New<Tarvex::Common::O::Quest::PlayReport>())));
    return std::ranges::count_if(result.response->resultItems, [&](auto& item) {
      return item.masterno == promised && item.resultType == Tarvex::Common::O::Quest::ResultType::AreaMedalBonus;
    });
  };
  for (auto [number, most] : {std::pair{7001101u, 3u}, {4001001u, 6u}}) {  // a story and a daily quest
    // Also sets quest, which win() reads by reference.
    const auto area = StandInQuests::Summarize(account, *StandInQuests::Find(quest = number).area);
    const auto& bonus = dynamic_cast<const Tarvex::Common::O::Quest::VessaAreaClearState&>(*area.areaClearState);
    promised = static_cast<int64_t>(bonus.bonusItems.at(0).bonusItemMasterNo);
    // The quest already has one medal, so the bonus has to depend on the best result and not on a
    // first victory.
    account.victories = {{1001001, 1}, {quest, 1}};
    EXPECT_EQ(win(most - 1), 0);
    // It comes with the run that reaches the full number, and the run after it brings none.
    EXPECT_EQ(win(most), 1);
    EXPECT_EQ(win(0), 0);
    EXPECT_EQ(account.victories.back().medals, most) << "a worse run takes none away";
  }
}

TEST_F(StandInTest, PresentsAreWhatWasAnnounced) {
  LogIn();
  StandInAccount& account = server->account;
  // What the box holds later then comes from the two calls below.
  account.acceptBox.clear();
  // Read before the chips are looked at, because that is what delivers the presents.
  const auto announced = Await(Comm().CoCall(Api::GetChipDictionaryPresent(1))).response->presentsStill;
  Await(Comm().CoCall(Api::CheckNewChipInfo(1)));
  Await(Comm().CoCall(Api::AddAC(1, "\"ac_500\"", "signature")));  // with a drive pass
  std::vector<int64_t> ids;
  for (auto& entry : account.acceptBox) ids.push_back(entry.id);
  const auto coins = account.plumkinCoin, passes = account.recoveryPasses;
  Await(Comm().CoCall(Api::ToAcceptBoxItems(1, 0, ids, {})));
  EXPECT_EQ(account.plumkinCoin,
            coins + announced.at(0).presentNum * static_cast<uint32_t>(account.dictionaryPresents));
  EXPECT_EQ(account.recoveryPasses, passes + 1);
}

TEST_F(StandInTest, BonusesOfDrawsCanBeReceived) {
  LogIn();
  StandInAccount& account = server->account;
  account.isWithMaker = true;  // who has more draws
  account.acceptBox.clear();
  const auto draws = Await(Comm().CoCall(Api::GetGachaCategory(1))).response;
  for (auto& scratch : draws->gachaCategory)
    for (auto& bonus : scratch.bonusParam) account.Deliver(*bonus.itemParam, 1, "For your draws");
  std::vector<int64_t> ids;
  for (auto& entry : account.acceptBox) ids.push_back(entry.id);
  // Makes sure that the loop found bonuses, as an empty box would prove nothing.
  EXPECT_GT(ids.size(), 10u);
  Await(Comm().CoCall(Api::ToAcceptBoxItems(1, 0, ids, {})));
  EXPECT_THAT(account.acceptBox, testing::IsEmpty());
}

TEST_F(StandInTest, LaterExpeditionsFindMoreRareThings) {
  LogIn();
  StandInAccount& account = server->account;
  constexpr int free = 0, once = 1, marsh = 2;
  std::map<int, std::size_t> finds;
  for (const int type : {free, once})
    for (int i = 0; i < 100; ++i) {
      // Each run begins from the same state: enough to pay, equally far from the bonus, and with
      // none or three expeditions already made that day.
      account.ac = 100;
      account.expeditionsToBonus = 3;
      account.counterDay.expeditions.assign(3, type == free ? 0 : 3);
      const auto reply = Await(Comm().CoCall(Api::ExpeditionResult(1, static_cast<uint8_t>(type), marsh)));
      finds[type] += reply.response->expeditionResultInfoList.at(0).items.size();
    }
  // More than one thing per expedition on average. The sums of a hundred are compared because
  // single runs differ by chance.
  EXPECT_GT(finds[free], 100u);
  EXPECT_GT(finds[once], finds[free]);
}

TEST(StandInMarketTest, AbilitiesMakeWeaponsStronger) {
  const auto account = StandInAccount::New(true);
  const auto strengthOf = [&](std::size_t offer) {
    using Tarvex::Common::O::Item::WeaponExParams;
    return dynamic_cast<const WeaponExParams&>(*account.offers.at(offer).charaItem->exparams).maxstrike;
  };
  // The first two offers are the same blade, and two abilities of the first add 10 and 20 to its
  // strength.
  EXPECT_EQ(strengthOf(0), strengthOf(1) + 10 + 20);  // the same blade without any
}

// Plain blows and photon arts are strikes with most weapons, also with those for techniques.
TEST(StandInWeaponTest, EachHurtsWithItsBlows) {
  using namespace Tarvex::Common::O::Item;
  using Type = Definition::Item::TypeID;
  StandInAccount account = StandInAccount::New(true);
  // Calls look for each weapon in the pack, with the item too, so that its record can be replaced.
  const auto each = [&](auto look) {
    for (auto& item : account.details.itemsInPack)
      if (auto* weapon = dynamic_cast<const WeaponExParams*>(item.exparams.get())) look(item, *weapon);
  };
  each([](auto& item, const WeaponExParams& weapon) {  // as in an older version
    // Changes a copy and puts it in at the end, because weapon refers to the record that this
    // assignment may release.
    const auto old = New<WeaponExParams>(weapon);
    if (old->maxtechnic > 0) old->minstrike = old->maxstrike = 0;
    item.exparams = Ref<CharaItemExParams>(old);
  });
  // Has to give the strikes back to weapons for techniques, which have just lost them.
  account.UpdateGoods();
  each([](auto& item, const WeaponExParams& weapon) {
    const auto type = ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Type;
    // These four kinds hurt with shots and talises with techniques. For the others, rods and wands
    // among them, the strike counts.
    const bool isGun = type == Type::WeaponAssaultRifle || type == Type::WeaponLauncher ||
                       type == Type::WeaponTwinMachineGun || type == Type::WeaponBulletBow;
    EXPECT_GT(isGun                       ? weapon.maxfirearm
              : type == Type::WeaponTalis ? weapon.maxtechnic
                                          : weapon.maxstrike,
              0)
        << static_cast<int>(type);
  });
}

TEST(StandInClothesTest, MenOfAnOlderVersionGetTheirOwnInPlaceOfDresses) {
  StandInAccount account = StandInAccount::New(true);
  account.character.sextype = Tarvex::Common::O::Character::SexType::Male;
  account.character.racetype = Tarvex::Common::O::Character::RaceType::Cast;
  // Twice, as with two starts: the second time must neither add clothes nor swap them again.
  for (int i = 0; i < 2; ++i) account.UpdateGoods();
  std::vector<uint64_t> clothes;
  for (auto& item : account.details.itemsInPack)
    if (StandInGoods::IsClothes(item)) clothes.push_back(static_cast<uint64_t>(item.itemno));
  const auto& worn = account.details.equip;
  // The pack holds exactly the three parts that are worn, so the dresses are gone and nothing lies
  // there double.
  EXPECT_THAT(clothes, testing::ElementsAre(worn.equip_part3, worn.equip_part4, worn.equip_part5));
}

TEST_F(StandInTest, ATowerGivesAllThatWasEarned) {
  LogIn();
  StandInAccount& account = server->account;
  const auto& blocks = StandInTowers()[0].blocks;
  const int64_t grinder = MakeBlockRewards(blocks[0])[0].masterno;  // of which the player can't carry more
  // Fills the stack of the first reward, so that it can't go into the pack.
  account.Give(*MakeGoods(grinder, 999));
  for (const int milliseconds : {1'000'000, 1000}) {  // whoever was slow at first may still get all
    for (auto& block : blocks) {
      // Each order costs one of these, and the loop makes more orders than the account could pay
      // otherwise.
      account.details.extraDrive = 1;
      Await(Comm().CoCall(Api::ReceivePanelOrder(1, static_cast<uint32_t>(block.number), {}, false)));
      const auto result = Await(Comm().CoCall(Api::TowerQuestResult(1, milliseconds, 0, {}, {},
                                                                    New<Tarvex::Common::O::Quest::PlayReport>(), {})))
                              .response;
      // The bonus for the whole tower comes once the last block has a good time too. The slow
      // round completes the tower without it.
      EXPECT_EQ(result->completeClearBonus != nullptr, milliseconds == 1000 && &block == &blocks.back());
    }
  }
  // Both rounds won the first block, but its reward lies in the box one time. It went there
  // because the pack had no room.
  EXPECT_EQ(std::ranges::count(account.acceptBox, grinder, [](auto& entry) { return entry.masterNo; }), 1);
}

TEST_F(StandInTest, NobodyGetsBeyondTheHighestLevel) {
  auto account = StandInAccount::New(true);
  const auto& figures = account.details.charaParameter[0];
  for (bool isFirst : {true, false}) {
    // Learn() tells whether the level has risen, so it says no when the highest was already
    // reached.
    EXPECT_EQ(account.Learn(1'000'000), isFirst);
    EXPECT_EQ(figures.level, StandInAccount::HighestLevel);
    // -1 stands for no further level. The experience rests at the start of the last one, and more
    // of it isn't gathered.
    EXPECT_EQ(figures.requiredexp, -1);
    EXPECT_EQ(figures.exp, figures.startexp);
  }
}

TEST_F(StandInTest, PalettesHoldOnlyWhatThePlayerHas) {
  using namespace Definition::ChipSetting;
  StandInContent content = MakeStandInContent();  // which chips go together
  content.text.Deploy();
  content.regulation.Deploy();
  LogIn();
  const auto& details = server->account.details;
  // Puts a weapon, a chip and a child of that chip on palette 2. Just the weapon differs between
  // the calls.
  const auto change = [&](int64_t weapon) {
    Parameter::Item::ChildrenChip child;
    child.paletteNo = 2;
    child.ParentSlotNo = CHIP_SLOT_TYPE_CHIP1;
    child.ChildSlotNo = 1;
    child.ItemNO = 20000002;
    return Await(Comm().CoCall(Api::ChangeMobilePalette(
                     1, 2, 0, {{2, CHIP_SLOT_TYPE_WEP, weapon}, {2, CHIP_SLOT_TYPE_CHIP1, 20000001}}, {child})))
        .result.ID;
  };
  // One item that the player doesn't have stops the whole change, so palette 2 isn't made, though
  // the chips would be in order.
  EXPECT_EQ(change(1), ResultID::FAILED_ITEM_NOT_HAVING);
  EXPECT_EQ(details.palettes.size(), 1u) << "what the character has from the start";
  EXPECT_EQ(change(20000014), 0);
  EXPECT_EQ(details.selectPaletteNo, 2);
  EXPECT_EQ(details.palettes[2].weapon, 20000014u);
  ASSERT_EQ(details.palettes[2].childrenChip.size(), 1u);
  EXPECT_EQ(details.palettes[2].childrenChip[0].parentItemNo, 20000001);
  // Slots of children count from 0, so slot 1 is the middle one. Empty slots hold 0.
  EXPECT_THAT(details.palettes[2].childrenChip[0].childItemNos, ElementsAre(0, 20000002, 0));
  // The databases are shared by the whole process and would change what later tests find.
  for (auto group : {Contents::ContentsID::Text, Contents::ContentsID::Regulation})
    Contents::General::Database::Of(group).Release();
}

TEST_F(StandInTest, KeepsWhateverPlayersWrite) {
  // Quotes, brackets and a backslash at the very end: each would break the file if it were written
  // without escaping.
  const std::string comment = "a \\\" {b}, \"c\": [1,2]\\";
  LogIn();
  Await(Comm().CoCall(Api::EditUserProfile(1, comment, "", 0)));
  // A second server reads the file anew, so this is what was saved and not what the first one
  // remembers.
  EXPECT_EQ(StandIn(folder.path / "account.json").account.comment, comment);
}

TEST_F(StandInTest, WhatCannotBeKeptIsNotDone) {
  LogIn();
  const auto inTheWay = folder.path / "account.json.new";
  // Accounts are written under this name first. A folder that isn't empty can't be replaced by a
  // file or simply removed, so saving fails.
  std::filesystem::create_directories(inTheWay / "full");
  const auto edited = std::make_shared<std::optional<CommReply<EditUserProfileResponse>>>();
  // Not Await(), which would answer the dialog before it could be read.
  Comm().Run(Store(Comm().CoCall(Api::EditUserProfile(1, "Hello", "", 0)), edited));
  driver.Expect("no room on this device");
  // Since it couldn't be saved, the change must be gone from memory as well.
  EXPECT_EQ(server->account.comment, "");
  std::filesystem::remove_all(inTheWay);
  EXPECT_TRUE(Until([&] { return edited->has_value(); }));  // it is tried again
  EXPECT_EQ((*edited)->result.ID, 0);
  EXPECT_EQ(StandIn(folder.path / "account.json").account.comment, "Hello");
}

// Whatever lies there is kept, and the new account is there again with the next start.
TEST_F(StandInTest, SetsUnreadableAccountsAside) {
  const auto file = folder.path / "broken.json";
  // Cut off, of another program, a list where a record belongs, or with a number where the name of
  // a type belongs: none of them may stop the server.
  const char* const texts[]{"", "{\"userNo\": 5,", R"({"name": "another program's"})", "[1]",
                            R"({"userNo": 5, "details": {"itemsInPack": [{"exparams": {"$type": 5}}]}})"};
  std::string aside = file.string() + ".unreadable";
  for (int i = 1; const std::string text : texts) {
    WriteFile(file, text);
    // The first start sets the file aside and makes a new account. The second must find that one
    // readable, or it would be set aside too.
    for (int start = 1; start <= 2; ++start) EXPECT_EQ(StandIn(file).account.character.charano, 1u);
    EXPECT_EQ(ReadFile(aside), text);
    // The names go on with ".unreadable2", ".unreadable3" and so on, so an earlier file isn't
    // overwritten.
    aside = file.string() + ".unreadable" + std::to_string(++i);
    EXPECT_FALSE(std::filesystem::exists(aside)) << text;
  }
  std::filesystem::remove(file);
  std::filesystem::create_directory(file);  // which can't be opened, like a file of somebody else
  StandIn another(file);
  // The folder was moved aside like the files, under the next free name.
  EXPECT_TRUE(std::filesystem::is_directory(aside));
}

TEST_F(StandInTest, LeavesAnUnreadableAccountWhereItHasToStay) {
  // A name may have 255 bytes on common file systems. With ".unreadable" this one would have 261,
  // so the file can't be set aside.
  const auto file = folder.path / std::string(250, 'a');  // there is no longer name
  // Written under a short name and then renamed, so that WriteFile() needn't cope with the long
  // one.
  WriteFile(folder.path / "text", "{\"userNo\": 5,");
  std::filesystem::rename(folder.path / "text", file);
  StandIn other(file);
  // The ordinary server gets the same request, which shows that the form is right and the other's
  // refusal comes from its file.
  for (StandIn* asked : {&*server, &other}) {
    Form form;
    for (auto* field : {"COMMENT", "BALLOONCOMMENT", "BALLOONTYPE"}) form.Add(field, "5");
    const WebRequest request({.url = asked->Url() + "EditUserProfile", .form = form});
    EXPECT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
  }
  EXPECT_EQ(server->account.comment, "5");
  EXPECT_EQ(other.account.comment, "") << "what can't be kept isn't done";
  // The unreadable text is still there, since it may be the player's one copy of the account.
  EXPECT_EQ(ReadFile(file), "{\"userNo\": 5,");
}
