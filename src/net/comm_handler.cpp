#include "net/comm_handler.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/clock.hpp"
#include "engine/scenes.hpp"
#include "engine/worker.hpp"
#include "framework/scene/scene.hpp"
#include "net/messages/character.hpp"
#include "net/messages/response.hpp"
#include "net/result_id.hpp"
#include "records/codec.hpp"
#include "resources/url.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/touch_pause.hpp"

using namespace Tarvex::Common::O::Response;

struct CommHandler::Ending {
  CommResult result;
  AnyReply reply = {};  // none after a failure
};

namespace {
CommResult Failure(int id, std::string message) { return {.ID = id, .Message = std::move(message)}; }
CommResult NoAnswer() { return Failure(ResultID::FAILED_RETRYOVER, "サーバーに接続できません。"); }
CommResult Unreadable() { return Failure(ResultID::FAILED_HTTP_ERROR, "XMLのシリアライズに失敗しました。"); }

Reply ReadReply(const std::string& body, const std::string& api, bool isXml) {
  if (!isXml) return ::Response::ResponseFromObject(api, body);
  auto [result, error] = Xml.Read<Tarvex::Common::O::Result>(body);
  return {.response = result && result->succeeded ? result->response : nullptr, .error = error};
}

void TakeModes(const ResponseHeader& header) {
  Global::system->IsPossibleBilling = header.tarvBillingMode_ == TarvBillingMode::Enable;
  Global::system->IsiACCombine = header.tarvMobileiACCombineMode_ == TarvMobileiACCombineMode::Enable;
  Global::system->IsiACDetach = header.tarvMobileiACDetachMode_ == TarvMobileiACDetachMode::Enable;
}

// Where a result leads.
enum class Way { Callback, CloseAndCallback, WarningAndCallback, Title, Lobby, NewVersion, Retry };

Way WayOf(int id) {
  using namespace ResultID;
  switch (id) {
    case SUCCESS:
    case SUCCESS_PLAYER_ID_NAME_NON_ENTRY: return Way::Callback;
    case SUCCESS_ITEM_GAIN_NO_MASTER_DATA:
    case FAILED_SYNC_COMM_ERROR:
    case FAILED_DATA_VERSION_MISMATCH:
    case FAILED_SHIP_MAINTENANCE:
    case FAILED_MOBILE_SERVER_ERROR:
    case FAILED_TOKEN_MISMATCH:
    case FAILED_PARAMETER_LACK:
    case FAILED_ILLEGAL_PARAMETER:
    case FAILED_ILLEGAL_CHARA_REQUEST:
    case FAILED_NOT_ONETIME_AUTHENTICATED:
    case FAILED_NOT_FOUND_LOGIN_CACHE:
    case FAILED_NOT_FOUND_USERNO:
    case FAILED_NOT_FOUND_CHARANO:
    case FAILED_CANNOT_ACCESS_SHIP:
    case FAILED_VELTRANE_MAINTENANCE:
    case FAILED_NOT_FOUND_DEVICE:
    case FAILED_INVALID_API:
    case FAILED_NEW_VERSION:
    case FAILED_BAN_USER:
    case FAILED_RESOURCE_FILE_READ_DISABLE:
    case FAILED_DB_ERROR:
    case FAILED_DB_PROCEDURE_ERROR:
    case FAILED_INVALID_SHIP_RETURN_CODE:
    case FAILED_SHIP_CLIENT_COMMAND_ERROR:
    case FAILED_BLACK_DEVICE: return Way::Title;
    case FAILED_VERSIONCHECK_FOUND_NEWVERSION:
    case FAILED_OLD_VERSION:
    case FAILED_CLIENT_VERSION_MISMATCH: return Way::NewVersion;
    case FAILED_INVALID_INPUT: return Way::WarningAndCallback;
    case FAILED_QUEST_RECEIVED:
    case FAILED_QUEST_NOT_RECEIVED:
    case FAILED_SUPPORT_USER_MISSING:
    case FAILED_SUPPORT_USER_ILLEGAL:
    case FAILED_COMMUNITY_NOT_FOUND_USERNO: return Way::Lobby;
    default: return LeadsToRetry(id) ? Way::Retry : Way::CloseAndCallback;
  }
}

Way WayOf(const CommResult& result, const ApiRoad& road) {
  if (road.Hears(result.ID)) return Way::CloseAndCallback;
  const Way way = WayOf(result.ID);
  if (Global::quest->IsBattle && way != Way::Retry) return Way::Callback;
  const bool hasLobby = Scenes::ActiveName() != "TitleScene";  // without a character there is nothing but the title
  return way == Way::Lobby && !hasLobby ? Way::Title : way;
}

bool IsMaintenance(const CommResult& result, const ::Response* reply, const ApiRoad& road) {
  if (Global::quest->IsBattle) return false;
  const bool isTold = reply && reply->Header->tarvMobileGameServerMode_ == TarvMobileGameServerMode::Maintenance;
  return result.ID == ResultID::FAILED_NEW_VERSION || (isTold && !road.countsInMaintenance);
}
}  // namespace

void CommHandler::SetCharacterListData(const std::vector<Tarvex::Common::O::Character::CharaBasicInfo>& list) {
  corvanthCharacters.clear();
  for (auto& character : list)
    if (character.ismobile == Tarvex::Common::O::Character::CharaType::IsMain)
      corvanthCharacters.insert(character.charano);
}

void CommHandler::SetCalledTime() { timeLastCalled_ = Clock::RealNow(); }
void CommHandler::SetCalledTimeGuest() { timeLastCalledGuest_ = Clock::RealNow(); }
double CommHandler::GetLastCalledSinceTime() const { return Clock::RealNow() - timeLastCalled_; }
double CommHandler::GetLastCalledSinceTimeGuest() const { return Clock::RealNow() - timeLastCalledGuest_; }

// The road of one call. Nobody else's call goes out until this one has its answer or the player has given up. So a
// repeated call carries the same token and, but for times, the same bytes, by which the server recognises what it has
// done already.
Task CommHandler::CoRun(Ref<ApiRun> run) {
  std::optional<Turn> turn(*this);
  std::optional<TouchPause> pause;  // the screen waits for the answer, and would lose what is pressed
  const CallOptions& options = run->options;
  if (run->road.hasWindow && !options.bHideWindowCommNow && !options.bKeepTouch && !Global::quest->IsBattle)
    pause.emplace();
  co_await NextFrame();
  for (;;) {
    if (run->road.hasWindow) co_await CoOpenWindow(run, WindowBasicText::Communication);
    while (!turn->IsDue()) co_await NextFrame();
    auto [result, reply] = co_await CoSendInOrder(run);
    if (result.ID != ResultID::FAILED_RETRYOVER) turn.reset();

    if (run->take && reply) run->take(result, reply);
    if (IsMaintenance(result, reply.get(), run->road)) result.ID = ResultID::FAILED_VELTRANE_MAINTENANCE;
    run->result = result;

    const Way way = WayOf(result, run->road);
    const bool isHeard = way == Way::Callback || way == Way::CloseAndCallback;
    if (!isHeard && fadeControl) co_await CoFade(fadeControl->clear, true);
    co_await CoCloseWindow(run, way != Way::Callback || run->options.bAutoClose);
    if (way == Way::Retry) {
      // A fight goes on without the others too, unless it matters whether they were done, which nobody knows.
      const auto leaves = [&run, error = result.ID] {
        const bool isClear = Global::quest->IsBattle && error != ResultID::FAILED_RETRYOVER;
        return !run->road.isOptional && !isClear;
      };
      if (co_await CoAskForRetry(result.ID, leaves())) {
        if (fadeControl) co_await CoFade(fadeControl->restore, false);
        if (!turn) turn.emplace(*this);
        continue;
      }
      if (leaves()) co_return GotoTitleScene();
      if (run->isOpen) givenUp_.push_back(run);
    } else if (way == Way::NewVersion) {
      co_await CoShowNewVersion(run->road.isServiceState);
    } else if (!isHeard) {
      co_await CoShowError(result.ID);
    }
    if (way == Way::Title || way == Way::NewVersion) co_return GotoTitleScene();
    if (way == Way::Lobby) {
      if (result.ID == ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO)
        Global::friend_->isFriendRequest = Global::quest->isRematch = Global::quest->isShowFriendRequest = false;
      GotoLobbyTopScene();
      co_await CoLeaveScene();
    }
    turn.reset();
    if (run->isOpen) unanswered_ = run->names;
    std::erase(runs_, run);
    run->answer(result, reply);
    co_return;
  }
}

// The server may have done one of the calls that the player has given up. Then only its answer has the token for the
// next one, and comes to whoever repeats it. Without an answer the next one goes ahead, and is refused if another was
// done all the same. It stays ahead until it has an answer: otherwise nobody would know whether it has been done
// itself.
TaskOf<CommHandler::Ending> CommHandler::CoSendInOrder(Ref<ApiRun> run) {
  while (!givenUp_.empty() && run->road.isSigned && !run->isOpen) {
    const auto earlier = givenUp_.front();
    const Ending ending = co_await CoSend(earlier);
    if (givenUp_.empty()) break;  // there is a new token
    givenUp_.erase(givenUp_.begin());
    if (ending.result.ID != ResultID::FAILED_RETRYOVER) continue;  // it hasn't been done
    givenUp_.push_back(earlier);                                   // the next try begins with another
    break;
  }
  const bool isAhead = !givenUp_.empty();
  Ending ending = co_await CoSend(run);
  bool isUndone = isAhead && ending.result.ID == ResultID::FAILED_TOKEN_MISMATCH;
  if (isUndone && givenUp_.empty()) {  // the refusal has brought a new token
    ending = co_await CoSend(run);
    isUndone = false;
  }
  if (isUndone) ending = {NoAnswer()};  // the next try asks for the others' answers
  run->isOpen = run->road.isSigned && !isUndone && ending.result.ID == ResultID::FAILED_RETRYOVER;
  co_return ending;
}

TaskOf<CommResult> CommHandler::CoDummyAPI(int result) {
  const Turn turn(*this);
  while (!turn.IsDue()) co_await NextFrame();
  ApiForm form(login);
  form.Add("CLIENTVERSION", "1000");
  WebCall call{.url = URL::CurrentAsyncAPI + "CheckVersion", .form = form.Result()};
  const Answer answer = co_await CoAccess(std::move(call), 0);
  co_return answer.isSuccessful ? CommResult{.ID = result} : NoAnswer();
}

TaskOf<CommHandler::Ending> CommHandler::CoSend(Ref<ApiRun> run) {
  auto& [sync, async] = run->names;
  const ApiRoad& road = run->road;
  const bool isCorvanth = IsCorvanthCharacter(run->charaNO);
  if (road.isForCorvanth && !isCorvanth)
    co_return Ending{Failure(ResultID::FAILED_GET_ILLEGAL_PARAMETER, "The character belongs to this game.")};
  if (road.isSigned && login.token.empty()) {
    const char* reason = "トークンが存在しません。";
    SystemError::IsCheck(false, SystemErrorCode::CODE_0623, reason, true);
    co_return Ending{Failure(ResultID::FAILED_GET_ILLEGAL_PARAMETER, reason)};
  }

  ApiForm form(login);
  run->write(form);
  if (road.isSigned) form.AddHash();
  const bool isSync = async.empty() || (isCorvanth && !sync.empty());
  const std::string api(isSync ? sync : async);
  const std::string& gateway = road.isServiceState ? URL::CurrentServiceAPI
                               : isSync            ? URL::CurrentSyncAPI
                                                   : URL::CurrentAsyncAPI;
  const bool isXml = road.isServiceState || !Global::system->isMsgPack;
  WebCall call{.url = gateway + api, .form = form.Result()};
  call.headers["X-Veltrane-Platform"] = "Android";
  call.headers["X-Veltrane-MsgType"] = isXml ? "XML" : "MsgPack";
  Answer answer = co_await CoAccess(std::move(call), road.timeout);
  if (!answer.isSuccessful) co_return Ending{NoAnswer()};

  constexpr std::size_t Small = 20'000;  // read sooner than a thread starts
  const bool isSmall = answer.body.size() < Small;
  const auto read = [body = std::move(answer.body), api, isXml] { return ReadReply(body, api, isXml); };
  const Reply found = isSmall ? read() : co_await CoOnWorker(read);
  const AnyReply reply = run->as(found.response);
  const auto code = reply && reply->Header ? TryParse<int>(reply->Header->ResultCode) : std::nullopt;
  if (!code) {  // it may have been done all the same: the same call again will tell
    LogFailure(gateway + api, found.error.empty() ? "the reply has no result" : found.error);
    co_return Ending{NoAnswer()};
  }
  const ResponseHeader& header = *reply->Header;
  TakeModes(header);
  // Refused itself, it hasn't been done: the server has only forgotten the login.
  const bool goesOnWithoutAnother = unanswered_ != ApiNames() && unanswered_ != run->names;
  if (*code == ResultID::FAILED_TOKEN_MISMATCH && goesOnWithoutAnother) ledToTitle_ = unanswered_;
  if (road.takesToken && !header.Token.empty()) {
    login.token = header.Token;
    givenUp_.clear();
    unanswered_ = {};
  }
  // The player may own goods that only the sibling game knows.
  const int id = *code == ResultID::SUCCESS_ITEM_NO_MASTER_DATA ? ResultID::SUCCESS : *code;
  co_return Ending{{id, header.Token, header.Message}, reply};
}

Task CommHandler::CoRun(Ref<FileRun> run) {
  const bool isCached = run->cache && !run->cache->empty();
  std::optional<Turn> turn;
  if (!isCached) turn.emplace(*this);
  co_await NextFrame();
  if (run->hasWindow) co_await CoOpenWindow(run, WindowBasicText::FileAccess);
  std::string bytes = isCached ? *run->cache : "";
  CommResult& result = run->result;
  if (!isCached) {
    while (!turn->IsDue()) co_await NextFrame();
    WebCall file{.url = run->url};
    Answer answer = co_await CoAccess(std::move(file), run->timeout);
    if (!answer.isSuccessful) result = NoAnswer();
    bytes = std::move(answer.body);
  }
  turn.reset();
  if (result.ID == 0) {
    // Named: the compiler destroys a closure twice that stands within an awaited call.
    const auto read = [run, &bytes] { return run->read(bytes); };
    const bool isReadable = co_await CoOnWorker(read);
    if (!isReadable) result = Unreadable();
  }
  if (run->cache) *run->cache = result.ID == 0 ? std::move(bytes) : "";
  if (run->hasWindow) co_await CoCloseWindow(run, run->options.bAutoClose);
  std::erase(runs_, run);
  run->answer(result);
}

bool CommHandler::HasLedToTitle(const ApiNames& call) {
  const bool hasLed = ledToTitle_ == call;
  if (hasLed) ledToTitle_ = {};
  return hasLed;
}

// A screen that is left hears nothing more. Others do, when it has gone.
void CommHandler::GotoTitleScene() {
  login = {};
  givenUp_.clear();
  unanswered_ = {};
  fadeControl.reset();
  for (auto& run : std::exchange(runs_, {})) {
    run->ticket.Stop();
    windowUsers_.erase(run.get());
    Run(CoLapse(run));
  }
  ForceDispose();
  Scene::SystemMessage("CommHandlerCommunicationError");
}

Task CommHandler::CoLapse(Ref<AnyRun> run) {
  co_await CoLeaveScene();
  if (run->result.ID == 0) run->result = Failure(ResultID::FAILED_HTTP_ERROR, "The game has gone back to the title.");
  run->AnswerNothing();
}

void CommHandler::GotoLobbyTopScene() {
  fadeControl.reset();
  CloseWindowLoading();
  Global::system->IsGetCharaInfo = true;  // the screen may have changed what the server has refused
  Scene::SystemMessage("CommHandlerCommunicationErrorLobbyTop");
}

Task CommHandler::CoLeaveScene() {
  const Handle<Scene> left = Scene::scene;
  while (left) co_await NextFrame();
}
