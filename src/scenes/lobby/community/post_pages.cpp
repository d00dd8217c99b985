/*
 * Leads the player through the posting pages as a small state machine: each page returns the next
 * one, until that is Leave. Requests to the game server go through Send as a command with its
 * arguments. The last answer to STATE stays in Global::player->SnsResponse, from which the pages
 * read name and question, so it has to be there before Start is called.
 */
#include "scenes/lobby/community/post_pages.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/crypto.hpp"
#include "engine/http.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/service.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/player_text.hpp"
#include "ui/ui_text_field.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
auto Send(const std::string& command, const std::string& url = "", const std::string& message = "") {
  return Global::comm->CoCall(Api::Sns(Global::system->CharaNO, command, "TWITTER", url, message));
}

// Notice 4 uses the texts sns_dialog_4_t and sns_dialog_4_b.
Task CoTell(int notice) {
  const std::string name = "sns_dialog_" + std::to_string(notice);
  return Tell(name + "_t", name + "_b");
}
}  // namespace

Task PostPages::CoShow() {
  screen_.SetGuideMessage("community_guide_13");
  // Compares calendar days, not hours: a state from 23:50 is asked for again at 00:10.
  if (!Global::player->SnsResponse || Global::account->GetSnsResponseTicks.Date() != DateTime::Now().Date()) {
    co_await CoAskState();
    Global::account->GetSnsResponseTicks = DateTime::Now();
  }
  for (Page page = Start(); page != Page::Leave;)
    page = page == Page::Link     ? co_await CoShowLink()
           : page == Page::Linked ? co_await CoShowLinked()
                                  : co_await CoWrite();
}

PostPages::Page PostPages::Start() const {
  return Global::player->SnsResponse->IsTwAuthorized() ? Page::Linked : Page::Link;
}

Task PostPages::CoAskState() {
  const auto reply = co_await Send("STATE");
  if (reply.result.ID != 0) co_await CoFail(reply.result);
  Global::player->SnsResponse = reply.response;
}

TaskOf<PostPages::Page> PostPages::CoShowLink() {
  struct SnsWindow : CMotion::Possession {
    Child<UICommonButton> link{this, "UITwitterButton"};
  };
  const Child<SnsWindow> window{screen_.world2D, "SnsWindow", Hidden};
  for (;;) {
    co_await screen_.CoOpenWindow(window);
    const Press press = co_await screen_.presses.CoNext();
    if (screen_.IsOver(press)) co_return Page::Leave;
    if (!window->link->Sent(press)) continue;
    co_return co_await CoLink();
  }
}

TaskOf<PostPages::Page> PostPages::CoShowLinked() {
  struct SubmitWindow : CMotion::Possession {
    Child<TextMesh> textTwitterName{this, "Name"}, textDailyQuestion{this, "Question"};
    Child<UICommonButton> write{this, "UISubmitWindowButton"}, release{this, "UIReleaseButton"};
  };
  const Child<SubmitWindow> window{screen_.world2D, "SubmitWindow", Hidden};
  const auto& state = *Global::player->SnsResponse;
  window->textTwitterName->text = PlayerText::Line(state.twName);
  window->textDailyQuestion->text = state.question;
  window->write->Enable(!state.TwAlreadyPosted());
  for (;;) {
    co_await screen_.CoOpenWindow(window);
    const Press press = co_await screen_.presses.CoNext();
    if (screen_.IsOver(press)) co_return Page::Leave;
    const bool isRelease = window->release->Sent(press);
    if (!isRelease && !window->write->Sent(press)) continue;
    // Release sends nothing by itself; it leads to the link page, from where CoLink can run the
    // consent again.
    co_return isRelease ? Page::Link : Page::Write;
  }
}

TaskOf<PostPages::Page> PostPages::CoWrite() {
  struct InputWindow : CMotion::Possession {
    Child<TextMesh> textDailyQuestion{this, "Question"};
    Child<UITextField> inputText{this, "AnswerField"};
    Child<UICommonButton> post{this, "UISubmitButton"};
  };
  const Child<InputWindow> window{screen_.world2D, "InputWindow", Hidden};
  window->textDailyQuestion->text = Global::player->SnsResponse->question;
  window->inputText->letterMax = 15;
  window->inputText->lineMax = 4;
  if (answer_.empty()) answer_ = GetString_UI("sns_post_b");
  window->inputText->SetText(answer_);
  for (;;) {
    co_await screen_.CoOpenWindow(window);
    const Press press = co_await screen_.presses.CoNext();
    // Kept before the press is judged, so a draft survives going back to the linked page and
    // coming here again.
    answer_ = window->inputText->textField;
    if (screen_.IsOver(press)) co_return press.IsLeave() ? Page::Leave : Page::Linked;
    if (!window->post->Sent(press)) continue;
    constexpr std::size_t most = 45;
    // Breaks are taken out before counting, and the length is in UTF-16 units, so a letter outside
    // the basic plane counts twice. 45 plain letters on three lines pass, 46 don't; an empty or
    // too long answer gets notice 4 and stays for editing.
    const std::string answer = Replace(Replace(answer_, "\n", ""), "\r", "");
    if (!answer.empty() && ToUtf16(answer).size() <= most) co_return co_await CoPost(answer);
    co_await CoTell(4);
  }
}

TaskOf<PostPages::Page> PostPages::CoPost(std::string answer) {
  if (answer == GetString_UI("sns_post_b")) answer = GetString_UI("sns_post_replace");  // nothing of his own
  const std::string text = GetString_UI("sns_post_message", {{"<%question>", Global::player->SnsResponse->question},
                                                             {"<%inputText>", UrlEscape(answer)}}) +
                           " " + GetString_UI("sns_post_hashtag");
  constexpr int mustLinkAgain = 600, postedBefore = 601;
  const int result = (co_await Send("POST", "", text)).result.ID;
  // The state isn't asked for again the same day on a plain visit, so the kept copy has to learn
  // of the post here.
  if (result == 0) Global::player->SnsResponse->twLastPostTicks = DateTime::Now().ticks;
  // Result 0 shows notice 5, 600 shows 6, 601 shows 7 and anything else 8. Only 600 goes on to
  // linking; answer_ still holds the text for the next try.
  co_await CoTell(result == 0 ? 5 : result == mustLinkAgain ? 6 : result == postedBefore ? 7 : 8);
  co_return result == mustLinkAgain ? co_await CoLink() : Page::Leave;
}

// The service's own page asks the player. It ends at an address that proves his consent to the server.
TaskOf<PostPages::Page> PostPages::CoLink() {
  const auto page = co_await Send("AUTH_URL");
  if (page.result.ID != 0) {
    co_await CoTellFailure(page.result);
    co_return Page::Leave;
  }
  const std::string address = co_await CoShowPageUntilNotice(page.response->url);
  // Without an address there is no consent to pass on, so the player is back where he can try
  // again.
  if (address.empty()) co_return Page::Link;
  const auto reply = co_await Send("AUTH_CALLBACK", ToBase64(address));
  if (reply.result.ID != 0) {
    co_await CoTell(10);
    co_return Page::Link;
  }
  // Start reads the stored state, which is still the one from before the consent until it is asked
  // for anew.
  co_await CoAskState();
  co_await CoTell(9);
  co_return Start();
}
