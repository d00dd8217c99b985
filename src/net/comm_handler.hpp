#pragma once
#include <functional>
#include <optional>
#include <set>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/math.hpp"
#include "engine/scene_object.hpp"
#include "engine/task.hpp"
#include "net/api_call.hpp"
#include "net/comm_control.hpp"
#include "net/comm_result.hpp"

namespace Tarvex::Common::O::Character {
struct CharaBasicInfo;
}
namespace Tarvex::Common::O::Response {
struct Response;
}

struct CallOptions {
  bool bAutoClose = true;  // the communicating window closes before the callback; otherwise the caller closes it
  bool bHideWindowCommNow = false;  // nothing is seen of it
  bool bKeepTouch = false;          // the screen offers a way out meanwhile
};

// What a screen does about the failures that reach it: it shows the code's dialog, and afterwards the screen goes on
// with some codes. With others the game goes to the lobby, always with those that happen to everybody, as a lack of
// room, with all the rest to the title, and nothing comes after this.
//
//   if (reply.result.ID != 0) co_return co_await CoFail(reply.result, {.stay = {507}, .lobby = {467}});
//
// Where no code may stay, CoMust says so.
struct FailureRoads {
  std::vector<int> stay = {}, lobby = {};
};
Task CoFail(CommResult result, FailureRoads roads = {});
Task CoTellFailure(CommResult result);  // of any kind, and the screen goes on; does nothing after a success
Task CoGoToTitle();                     // without a dialog

// The client's calls to its servers. net/calls/ declares them by field; the caller also includes the response's header.
//
//   auto reply = co_await Global::comm->CoCall(Api::GetPassPhrase());
//   if (reply.result.ID == 0) Show(reply.response->passPhrase);
//
//   Global::comm->Call(Api::GetPassPhrase(), While(this, [this](const CommResult& result, const auto& reply) { … }));
//
// Calls go out one after the other. What all of them have in common is done before the callback: the question whether
// to repeat a call that got no answer, maintenance, new versions, and the errors after which the game goes back to the
// title or to the lobby. The callback comes exactly once. When the game goes back it comes after the screen has gone,
// for those who are still there.
class CommHandler : public CommControl {
 public:
  using Action = std::function<void()>;
  template <class R>
  using Callback = std::function<void(const CommResult&, const std::type_identity_t<R>&)>;

  template <class R>
  void Call(ApiCall<R> call, Callback<R> callback = nullptr, CallOptions options = {}) {
    Begin<R>(std::move(call), ByReference<R>(std::move(callback)), options);
  }
  template <class R>
  TaskOf<CommReply<R>> CoCall(ApiCall<R> call, CallOptions options = {}) {
    return CoBegin<R>(std::move(call), options);
  }
  // For what the screen can't go on without: after any failure the game leaves it, and nothing comes after this.
  //   const auto lobby = co_await Global::comm->CoMust(Api::GetLobbyInfo(charaNO));
  template <class R>
  TaskOf<Ref<R>> CoMust(ApiCall<R> call, CallOptions options = {}) {
    auto reply = co_await CoCall(std::move(call), options);
    if (reply.result.ID != 0) co_await CoFail(reply.result);
    co_return std::move(reply.response);
  }
  // Files have no common errors: the callback hears of every failure.
  template <class T>
  void Call(FileCall<T> call, Callback<T> callback = nullptr, CallOptions options = {}) {
    Begin<T>(std::move(call), ByReference<T>(std::move(callback)), options);
  }
  template <class T>
  TaskOf<CommReply<T>> CoCall(FileCall<T> call, CallOptions options = {}) {
    return CoBegin<T>(std::move(call), options);
  }

  // Who is logged in. Every call sends it.
  ApiLogin login;
  uint32_t CurrentUserNO() const { return login.userNo; }

  // The account's characters that belong to the sibling game.
  std::set<uint32_t> corvanthCharacters;
  void SetCharacterListData(const std::vector<Tarvex::Common::O::Character::CharaBasicInfo>& list);
  bool IsCorvanthCharacter(uint32_t charaNO) const { return corvanthCharacters.contains(charaNO); }

  // When the lists of friends and guests were fetched, in seconds of real time.
  void SetCalledTime();
  void SetCalledTimeGuest();
  double GetLastCalledSinceTime() const;
  double GetLastCalledSinceTimeGuest() const;
  void ForceResetCalledTime() { timeLastCalled_ = timeLastCalledGuest_ = LongAgo; }

  // The windows over every screen, of which one is open at a time. The callback comes when the window has moved, at
  // once when it needn't. The quick menu is locked while the game communicates.
  enum class WindowBasicText { Communication, ResourceLoad, FileAccess, DataDelete };
  void OpenWindowCommNow(WindowBasicText text, Action callback = nullptr);
  void CloseWindowCommNow(Action callback = nullptr);  // it stays as long as a call needs it
  bool IsOpenWindowCommNow() const;
  void OpenWindowLoading();
  void CloseWindowLoading(Action callback = nullptr);
  // Tells of a failed call without stopping anything, for developers: players are told by dialogs.
  void OpenWindowCommError(const std::string& text, const std::string& apiName, int code, Action callback = nullptr);
  void CloseWindowCommError(Action callback = nullptr);
  void ForceDispose();  // closes what is open

  // Has this result whatever the server says, if it can be reached: to see what a screen makes of it.
  TaskOf<CommResult> CoDummyAPI(int result);

  // Where the communicating window lies, and the layer on which it opens the next time. False while it is open.
  void SetCurrentWindowPos(Vec3 position);
  bool SetCommWindowLayerName(const std::string& layerName);

  // A screen that covers the display while it calls says so here: an error uncovers it first, a repeated call covers it
  // again.
  struct Fade {
    int order = 0;
    Color color{0, 0, 0, 1};
    double sec = 0.5, wait = 0;
  };
  struct FadeControl {
    Fade clear, restore;
  };
  std::optional<FadeControl> fadeControl;

  // The dialog of a result code, and the question whether to try again. That of FAILED_RETRYOVER also serves files.
  // Where a "No" leaves the screen it says what is lost.
  void ShowCommErrorDialog(int errorID, Action callback, bool isMinimum = false);
  void ShowCommErrorDialog(int errorID, const std::string& assignTitle, const std::string& assignBody, Action callback,
                           bool isMinimum = false);  // with other texts of the server's list
  TaskOf<bool> CoAskForRetry(int errorID, bool leaves = false);

  // Whether the player had to log in anew because he went on without this call's answer. It is told once, and lets him
  // go past the call: otherwise one that is never answered would keep him out.
  bool HasLedToTitle(const ApiNames& call);
  void ForgetWhatLedToTitle() { ledToTitle_ = {}; }  // once the player is in, also without having come to the call

  // The ways out after an error. At the title nobody is logged in.
  void GotoTitleScene();
  void GotoLobbyTopScene();

  void OnBuilt() override;

 private:
  using AnyReply = Ref<Tarvex::Common::O::Response::Response>;
  struct Ending;
  struct Windows;
  static constexpr double LongAgo = -86400;

  // One run of a call. What depends on the class of its answer stands in the functions.
  struct AnyRun {
    CallOptions options;
    Ticket ticket;
    CommResult result;  // of the last attempt

    virtual ~AnyRun() = default;
    virtual void AnswerNothing() = 0;  // but the result
  };
  struct ApiRun : AnyRun {
    ApiNames names;
    uint32_t charaNO = 0;
    std::function<void(ApiForm&)> write;
    ApiRoad road;
    bool isOpen = false;  // it was sent with the login's token, and nobody knows whether it was done
    std::function<AnyReply(const AnyReply&)> as;  // none when the reply is of another class
    std::function<void(const CommResult&, const AnyReply&)> take, answer;

    void AnswerNothing() override { answer(result, nullptr); }
  };
  struct FileRun : AnyRun {
    std::string url;
    bool hasWindow = false;
    float timeout = 0;
    std::string* cache = nullptr;
    std::function<bool(const std::string&)> read;  // on a worker
    std::function<void(const CommResult&)> answer;

    void AnswerNothing() override { answer(result); }
  };

  template <class R>
  using Receiver = std::function<void(const CommResult&, const Ref<R>&)>;
  template <class R>
  static Receiver<R> ByReference(Callback<R> callback) {
    return [callback = std::move(callback)](const CommResult& result, const Ref<R>& reply) {
      if (callback) callback(result, *reply);
    };
  }
  template <class R, class AnyCall>
  TaskOf<CommReply<R>> CoBegin(AnyCall call, CallOptions options) {
    auto reply = New<CommReply<R>>();
    Begin<R>(
        std::move(call),
        [reply](const CommResult& result, const Ref<R>& response) {
          *reply = {result, response};
        },
        options);
    while (!reply->response) co_await NextFrame();
    co_return std::move(*reply);
  }
  template <class R>
  void Begin(ApiCall<R> call, Receiver<R> receiver, CallOptions options) {
    auto run = New<ApiRun>();
    run->options = options;
    run->names = call.names;
    run->charaNO = call.charaNO;
    run->write = std::move(call.write);
    run->road = call.road;
    run->as = [](const AnyReply& reply) { return std::dynamic_pointer_cast<R>(reply); };
    if (call.take)
      run->take = [this, take = std::move(call.take)](const CommResult& result, const AnyReply& reply) {
        take(*this, result, static_cast<const R&>(*reply));
      };
    run->answer = [receiver = std::move(receiver)](const CommResult& result, const AnyReply& reply) {
      receiver(result, reply ? std::static_pointer_cast<R>(reply) : New<R>());
    };
    Start(run);
  }
  template <class T>
  void Begin(FileCall<T> call, Receiver<T> receiver, CallOptions options) {
    auto run = New<FileRun>();
    auto found = New<Ref<T>>();
    run->options = options;
    run->url = std::move(call.url);
    run->hasWindow = call.hasWindow;
    run->timeout = call.timeout;
    run->cache = call.cache;
    run->read = [found, read = std::move(call.read)](const std::string& bytes) {
      *found = read(bytes);
      return *found != nullptr;
    };
    run->answer = [found, receiver = std::move(receiver)](const CommResult& result) {
      receiver(result, *found ? *found : New<T>());
    };
    Start(run);
  }

  template <class T>
  void Start(const Ref<T>& run) {
    runs_.push_back(run);
    run->ticket = Run(CoRun(run));
  }
  Task CoRun(Ref<ApiRun> run);
  Task CoRun(Ref<FileRun> run);
  TaskOf<Ending> CoSendInOrder(Ref<ApiRun> run);
  TaskOf<Ending> CoSend(Ref<ApiRun> run);
  Task CoLapse(Ref<AnyRun> run);
  Task CoLeaveScene();

  Task CoOpenWindow(Ref<AnyRun> run, WindowBasicText text);
  Task CoCloseWindow(Ref<AnyRun> run, bool closes);
  Task CoFade(Fade fade, bool isClear);
  Task CoShowError(int errorID);
  Task CoShowNewVersion(bool isStoreKnown);

  std::vector<Ref<AnyRun>> runs_;
  std::vector<Ref<ApiRun>> givenUp_;  // that the player goes on without, sent with the login's token
  ApiNames unanswered_, ledToTitle_;  // a call that its caller goes on without, and the one before the last title
  std::set<const AnyRun*> windowUsers_;
  Ref<Windows> windows_;
  double timeLastCalled_ = LongAgo, timeLastCalledGuest_ = LongAgo;
};
