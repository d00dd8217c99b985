#include "net/messages/lobby.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "model/event_flag.hpp"
#include "net/messages/character_messages.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Response;

namespace {
// The words of a group.
std::vector<int64_t>& FlagsOf(StandInAccount& account, std::size_t group) {
  if (group == 0) return account.commonEventFlag;
  if (account.storyEventFlags.size() < group) account.storyEventFlags.resize(group);
  return account.storyEventFlags[group - 1].seasonStoryEventFlag;
}
}  // namespace

void AnswerLobby(StandIn& server) {
  server.On([](StandInCall& call, GetLobbyInfoResponse& reply) {
    const StandInAccount& account = call.account;
    reply.passedNewTutorial = true;
    for (auto& flag : account.tutorialFlags) reply.tutorialStatus.emplace_back().category = flag;
    reply.fun = account.fun, reply.ac = account.ac, reply.photongem = account.plumkinCoin;
    reply.commonEventFlag = account.commonEventFlag;
    reply.storyEventFlags = account.storyEventFlags;
    reply.charaParameter = account.details.charaParameter;
    reply.menuEnableBit = -1;
    reply.bgFileName = "bg_lobby", reply.soundFileName = "ui/lobby";
  });
  server.On([](StandInCall& call, ChangeTutorialStatusResponse&) {
    auto& flags = call.account.tutorialFlags;
    for (auto& flag : call.List("CATEGORY"))
      if (std::find(flags.begin(), flags.end(), flag) == flags.end()) flags.push_back(flag);
  });
  server.On([](StandInCall& call, ChangeEventFlagResponse& reply) {
    constexpr uint32_t MostFlags = 16384;
    const auto group = static_cast<std::size_t>(call.Number("GROUPID"));
    if (group > static_cast<std::size_t>(EventFlag::GroupID::TutorialQuest)) return;
    std::vector<int64_t>& words = FlagsOf(call.account, group);
    const auto digits = call.List("DIGITS"), flags = call.List("FLAGS");
    for (std::size_t i = 0; i < std::min(digits.size(), flags.size()); ++i) {
      const uint32_t digit = TryParse<uint32_t>(digits[i]).value_or(MostFlags);
      if (digit >= MostFlags) continue;
      if (words.size() <= digit / 64) words.resize(digit / 64 + 1);
      const int64_t bit = int64_t{1} << digit % 64;
      words[digit / 64] = flags[i] == "0" ? words[digit / 64] & ~bit : words[digit / 64] | bit;
    }
    reply.flags = words;
  });
}
