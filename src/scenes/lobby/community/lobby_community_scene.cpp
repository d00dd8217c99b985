/*
 * Opens the part of the community that the request names, mail if it is none of the others, and
 * leaves the scene once that part is over. Friends, posts and mail run in objects of their own
 * that work on this scene; help and the player's own card are handled here.
 */
#include "scenes/lobby/community/lobby_community_scene.hpp"

#include "definitions/global.hpp"
#include "net/calls/account.hpp"
#include "net/calls/chips.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/service.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/community/friend_pages.hpp"
#include "scenes/lobby/community/help_list_window.hpp"
#include "scenes/lobby/community/mail_pages.hpp"
#include "scenes/lobby/community/post_pages.hpp"
#include "scenes/lobby/community/vessa_card_window.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

Task LobbyCommunityScene::CoShow() {
  // The page objects are temporaries, but they last until the awaited expression is finished and
  // so outlive their own coroutine.
  switch (request) {
    case Request::DirectGotoFriendMenu: co_await FriendPages(*this).CoShow(); break;
    case Request::DirectGotoProfileMenu: co_await CoShowOwnCard(); break;
    case Request::DirectGotoSNSMenu: co_await PostPages(*this).CoShow(); break;
    case Request::DirectGotoHelpMenu: co_await CoShowHelp(); break;
    default: co_await MailPages(*this).CoShow();
  }
  co_await CoLeave();
}

bool LobbyCommunityScene::IsOver(const Press& press) const { return returnButton->Sent(press) || press.IsLeave(); }

Task LobbyCommunityScene::CoShowHelp() {
  SetGuideMessage("community_guide_14");
  // A reference into the shared state: the first visit fills it, and later ones show the topics
  // without a call.
  auto& help = Global::player->HelpInfoResponse;
  if (!help) {
    const auto reply = co_await Global::comm->CoMust(Api::GetHelpInfo(Global::system->CharaNO));
    help = reply;
  }
  co_await CoShowHelpList(help->helpInfoList);
}

Task LobbyCommunityScene::CoShowOwnCard() {
  SetGuideMessage("community_guide_11");
  const auto& personal = Global::player->Personal;
  const auto lent = co_await Global::comm->CoMust(Api::GetAssistChip(Global::system->CharaNO));
  const auto reply =
      co_await Global::comm->CoMust(Api::GetUserProfile(personal.CharacterNO, static_cast<uint32_t>(personal.UserNO)));
  // Stays at its defaults if the server has no profile yet, so an editor left untouched still
  // counts as unchanged.
  PlayerProfile before;
  if (const auto& known = reply->userProfile)
    before = {known->Comment, known->BalloonComment, static_cast<int>(known->BalloonType)};

  // The edited profile goes back into the editor in each round, so a refused save or a changed
  // mind doesn't cost the player his text.
  for (PlayerProfile profile = before;;) {
    profile = co_await CoEditProfile(profile, lent->chipItemNo);
    // Compared with what the server has and not with the last round: whoever restores the old text
    // leaves without a question.
    if (profile == before) co_return;
    auto question = TextDialog("vessacard_dialog_t_00", "vessacard_dialog_b_00", DialogManager::ButtonID::YesNo);
    // Allows a third answer beside yes and no. No discards the changes, yes saves them, and
    // anything else falls through to the editor again.
    question->hasWayOut = true;
    const std::string answer = co_await Ask(question);
    if (answer == "UIDialogNoButton") co_return;
    if (answer == "UIDialogYesButton") {
      const auto saved = co_await Global::comm->CoCall(Api::EditUserProfile(personal.CharacterNO, profile.vessaComment,
                                                                            profile.friendComment,
                                                                            static_cast<uint8_t>(profile.balloonType)));
      if (saved.result.ID == 0) co_return;
      co_await CoFail(saved.result, {.stay = {ResultID::FAILED_INVALID_INPUT}});
    }
    // Whoever was about to leave stays to change it: listening again after the order refuses it.
    if (Global::quickMenu->sceneParameter.IsOrderSceneName()) co_await presses.CoNext();
  }
}
