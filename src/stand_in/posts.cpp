/*
 * Answers requests for help pages with addresses on this server, and plays the social service. An
 * account must be linked by AUTH_CALLBACK before POST is accepted, and one post a day earns fun.
 * The link and the last post are kept in the account, so later calls see them.
 */
#include "net/messages/service.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Response;

// Help, and the social service with which the player can link his account.
void AnswerPosts(StandIn& server) {
  server.On([&server](StandInCall&, GetHelpInfoResponse& reply) {
    reply.helpInfoList = {{"help_topic_quests", server.Url() + "pages/help/quests"},
                          {"help_topic_chips", server.Url() + "pages/help/chips"}};
  });
  server.On([&server](StandInCall&, GetWebPageURLResponse& reply) {  // only the links of chips are asked for
    reply.url = server.Url() + "pages/help/links";
  });
  server.On([&server](StandInCall& call, SnsResponse& reply) {
    constexpr int linked = 3, mustLink = 600, postedBefore = 601, funForPost = 10;
    StandInAccount& account = call.account;
    const std::string& command = call.fields.at("SNS_TYPE");
    if (command == "AUTH_URL") reply.url = server.Url() + "pages/social";
    if (command == "AUTH_CALLBACK") account.isSocialLinked = true;
    if (command == "POST") {
      // Days are compared by date, so a post just before midnight allows another just after it.
      if (!account.isSocialLinked)
        call.result = mustLink;
      else if (account.lastPost.Date() == DateTime::Now().Date())
        call.result = postedBefore;
      if (call.result != 0) return;
      account.lastPost = DateTime::Now();
      account.posts.push_back(call.fields.at("MESSAGE"));
      account.fun += reply.addFunPoint = funForPost;
    }
    // Reached by every command except a refused post, so each of these answers also tells the
    // state of the link.
    reply.twState = account.isSocialLinked ? linked : 0;
    reply.twName = account.isSocialLinked ? account.character.charaname : "";
    reply.twLastPostTicks = account.lastPost.ticks;
    reply.questionId = 1;
    reply.question = "Which quest do you like best?";
  });
}
