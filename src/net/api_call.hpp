#pragma once
#include <cstdint>
#include <functional>
#include <set>
#include <string>
#include <string_view>

#include "base/object.hpp"
#include "net/api_form.hpp"
#include "net/result_id.hpp"

class CommHandler;
struct CommResult;

// A call has a name at the synchronous gateway, one at the asynchronous gateway, or both. With both, characters of the
// sibling game go to the first.
struct ApiNames {
  std::string_view sync, async;

  bool operator==(const ApiNames&) const = default;
};

// Where a call leaves the common road.
struct ApiRoad {
  bool isSigned = true;              // with the token of the login, without which it isn't sent
  bool takesToken = true;            // the reply's token becomes that of the login
  bool hasWindow = true;             // the player sees that the game communicates
  bool countsInMaintenance = false;  // a reply is one, even if it says that the servers go into maintenance
  bool isForCorvanth = false;        // fails at once for characters that don't belong to the sibling game
  bool isServiceState = false;       // asks the service host, which answers in XML and knows the store's page
  bool isOptional = false;           // the player can go on if its answer never comes
  bool hearsTrouble = false;         // the callback hears of a server that can't do it; others lead to the title then
  bool hearsAll = false;             // the callback hears every result
  std::set<int> hears = {};          // ResultIDs that the callback hears in place of what they mean for other calls
  float timeout = 0;                 // seconds; 0 for the usual ones

  bool Hears(int result) const {
    return hearsAll || hears.contains(result) || (hearsTrouble && ResultID::IsServerTrouble(result));
  }
};

// One call to the game server: how it is named, what it sends and what it answers.
//
//   ApiCall<GetLobbyInfoResponse> GetLobbyInfo(uint32_t charaNO) {
//     return {{"GetLobbyInfo", "GetLobbyInfoAsync"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
//   }
//
// The form is written anew for each attempt.
template <class R>
struct ApiCall {
  ApiNames names;
  uint32_t charaNO = 0;  // decides between two names
  std::function<void(ApiForm&)> write;
  ApiRoad road = {};
  std::function<void(CommHandler&, const CommResult&, const R&)> take = {};  // what the client itself keeps of a reply
};

// A file of the content server or the service host. It is read on a worker thread and handed over as a T.
template <class T>
struct FileCall {
  std::string url;
  std::function<Ref<T>(const std::string& bytes)> read;  // none when it can't be read
  bool hasWindow = true;
  float timeout = 0;             // as above
  std::string* cache = nullptr;  // where the bytes are kept for the next time
};
