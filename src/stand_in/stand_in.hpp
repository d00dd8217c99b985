#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/local_server.hpp"
#include "net/messages/response.hpp"
#include "net/result_id.hpp"
#include "records/record_info.hpp"
#include "stand_in/account.hpp"
#include "stand_in/busy.hpp"

namespace Tarvex::Common::O::DailyOrder {
struct DailyOrderState;
}

// One call as a handler sees it.
struct StandInCall {
  const std::string& api;
  const std::map<std::string, std::string>& fields;
  StandInAccount& account;
  int result = 0;  // a ResultID for the client

  int64_t Number(const std::string& field) const;         // refuses the call when there is none
  int64_t Optional(const std::string& field) const;       // 0 when there is none
  std::vector<std::string> List(std::string_view) const;  // "DIGITS" for DIGITS_[1], DIGITS_[2] and so on, or from 0

  // Remembers whom the order of a quest names, unless it is refused, and refuses a result that names somebody else.
  // None is always right: he may have gone. A friend has to rest afterwards, but stays for the same quest again.
  void Depart();
  void Return() {
    if (const int64_t companion = Optional("SUPPORTUSERNO"); companion != 0 && companion != account.companion)
      result = ResultID::FAILED_SUPPORT_USER_ILLEGAL;
  }

  // The order of a quest, which the player gives up. Refuses the call when there is none.
  void Cancel(auto& ordered) {
    if (ordered == 0) result = ResultID::FAILED_QUEST_NOT_RECEIVED;
    ordered = 0;
  }

  // Of the player's pack. Refuses the call when it isn't there.
  Tarvex::Common::O::Item::CharaItemCommon* Find(int64_t item);
  // Whether the player may part with these: they are his, not in use and not locked. Otherwise it refuses the call.
  bool MayGive(const std::map<int64_t, int>& items);
  // Takes a price in Corran and items by their numbers, all of it or nothing. Otherwise it refuses the call.
  bool Pay(int64_t price, const std::map<int64_t, int>& items);
  std::vector<Tarvex::Common::O::Item::RemovedNotice> LeftOf(const std::map<int64_t, int>& used) const;
};

// How far the player's orders are before a deed.
class StandInOrders {
 public:
  explicit StandInOrders(const StandInAccount& account);

  // What the deed has done for them. Those that are fulfilled are paid.
  void TellIn(auto& reply, StandInAccount& account) const {
    if constexpr (requires { reply.loginBonus; }) {
      if (reply.loginBonus) TellIn(*reply.loginBonus, account);
    } else if constexpr (requires { reply.dailyOrderState; }) {
      Tell(reply.dailyOrderState, account);
      const auto deliveries = static_cast<uint32_t>(account.acceptBox.size());
      if constexpr (requires { reply.acceptBoxNum; }) reply.acceptBoxNum = deliveries;
      if constexpr (requires { reply.newAcceptBoxNum; }) reply.newAcceptBoxNum = static_cast<int32_t>(deliveries);
    }
  }

 private:
  void Tell(Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& state, StandInAccount& account) const;

  std::vector<int> scores_;
};

// A game server of one's own, for playing and testing without the real one. It runs in the client's process and only
// this machine reaches it. Every call gets an answer of its class: an empty one, unless a handler says more. Each reply
// brings a new token; a call that isn't signed with the last one is refused, and the same call once more gets the same
// answer without being done twice.
//
// The handlers stand in files by field. One is a few lines:
//   server.On([](StandInCall& call, ChangeCharaJobResponse&) {
//     call.account.details.mainClass = static_cast<ClassType>(call.Number("CLASS"));
//   });
class StandIn {
 public:
  // The account is read from the file and written to it. A new one has a character, if it is asked to.
  explicit StandIn(std::filesystem::path file, bool startsWithCharacter = true);

  std::string Url() const { return server_.Url(); }
  StandInAccount account;

  // What happens to a request, by the last part of its address. Lost and Maintenance: nothing is done. The others go
  // wrong after it has been done. Half of an answer comes as if it were all, unless the connection is cut off.
  enum class Fault { None, Lost, Silent, CutOff, Half, TooLarge, Garbage, Maintenance };
  std::function<Fault(const std::string& name)> fault;

  // Changes the replies to calls before they are sent: a server that can't be trusted.
  std::function<std::string(const std::string& api, std::string body)> spoil;

  uint32_t busy = StandInBustle::Ordered();  // a seed for what a busy server sends besides; 0 for nothing

  bool isStrict = false;  // who doesn't have the last token doesn't get the next one either

  int serviceResult = 0;  // a ResultID for who asks for the service's state, as for clients that are too old

  std::map<std::string, std::string> files;  // to download in place of its own, by the last part of their addresses

  std::vector<std::string> served;   // the last parts of the addresses so far
  std::vector<std::string> unknown;  // addresses that nothing answers
  // Orders that the client shouldn't have given, with their results. What a handler refuses that a test has added
  // doesn't count.
  std::vector<std::string> refused;

  // For all calls that this response answers, or for one of them by its name.
  template <class Handler>
  void On(Handler handler) {
    On(Records::InfoOf<decltype(ReplyOf(&Handler::operator()))>().name, std::move(handler));
  }
  template <class Handler>
  void On(std::string_view name, Handler handler) {
    using R = decltype(ReplyOf(&Handler::operator()));
    if (isComplete_) added_.insert(std::string(name));
    handlers_[std::string(name)] = [handler](StandInCall& call, Reply& reply) {
      const StandInOrders before(call.account);
      handler(call, dynamic_cast<R&>(reply));
      TellCommon(call.account, dynamic_cast<R&>(reply));
      if (call.result == 0) before.TellIn(dynamic_cast<R&>(reply), call.account);
    };
  }

 private:
  static bool HasSideStory(const StandInAccount& account);
  template <class R>
  static void TellCommon(const StandInAccount& account, R& reply) {  // what many replies tell
    if constexpr (requires { reply.isGearmaidNewStory; }) reply.isGearmaidNewStory = HasSideStory(account);
    if constexpr (requires { reply.UpdateCommonACPoint; }) {
      reply.UpdateEnableCommonACPoint = 1;
      reply.UpdateCommonACPoint = static_cast<int32_t>(account.SharedAC());
    }
    if constexpr (requires { reply.updateCommonACPoint; }) {
      reply.updateEnableCommonACPoint = 1;
      reply.updateCommonACPoint = static_cast<int32_t>(account.SharedAC());
    }
  }

  using Reply = Tarvex::Common::O::Response::Response;
  template <class Handler, class R>
  static R ReplyOf(void (Handler::*)(StandInCall&, R&) const);

  ServerAnswer Answer(const ServerRequest& request);
  std::string AnswerServiceState(bool isInMaintenance) const;
  std::string AnswerCall(const std::string& api, const ServerRequest& request, bool isInMaintenance);
  bool Save();

  std::filesystem::path file_;
  std::string saved_;       // the account as it was when it could be kept last, or at first
  bool isWritten_ = false;  // the file holds it
  bool mayWrite_ = true;    // nothing lies there that can't be read
  std::map<std::string, std::function<void(StandInCall&, Reply&)>> handlers_;
  bool isComplete_ = false;      // all its own handlers are there
  std::set<std::string> added_;  // handlers of others, by name
  std::string token_, linkToken_, lastRequest_, lastAnswer_;
  LocalServer server_;
};

// The fields. Each has a file, and its line in stand_in.cpp.
void AnswerAcceptBox(StandIn& server);
void AnswerAccount(StandIn& server);
void AnswerAccountService(StandIn& server);
void AnswerEvents(StandIn& server);
void AnswerFriends(StandIn& server);
void AnswerCollections(StandIn& server);
void AnswerDarkerBlasts(StandIn& server);
void AnswerDepots(StandIn& server);
void AnswerDictionary(StandIn& server);
void AnswerEquipment(StandIn& server);
void AnswerExpeditions(StandIn& server);
void AnswerForge(StandIn& server);
void AnswerInvitations(StandIn& server);
void AnswerLaboratory(StandIn& server);
void AnswerLeisure(StandIn& server);
void AnswerLobby(StandIn& server);
void AnswerMags(StandIn& server);
void AnswerMails(StandIn& server);
void AnswerMarket(StandIn& server);
void AnswerOrders(StandIn& server);
void AnswerPets(StandIn& server);
void AnswerPosts(StandIn& server);
void AnswerTitles(StandIn& server);
void AnswerPurchases(StandIn& server);
void AnswerQuests(StandIn& server);
void AnswerRaids(StandIn& server);
void AnswerScratches(StandIn& server);
void AnswerShops(StandIn& server);
void AnswerSurvival(StandIn& server);
void AnswerTowers(StandIn& server);
