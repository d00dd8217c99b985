// Inviting friends, and the rewards for it.
#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/reward_item_util.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/calls/community.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/common_utils.hpp"
#include "ui/lists/reward_list.hpp"
#include "ui/ui_text_field.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Item::InvRewardItem;
using Tarvex::Common::O::Response::GetInvInfoResponse;

namespace {
// These numbers are compared with the codeStatus byte in the server's replies, so their order must
// stay: Yet is 0, Complete 1, Invalid 2 and Lock 3. The screen treats each status other than Yet
// as a code already entered.
enum InviteCodeStatus : uint8_t { Yet, Complete, Invalid, Lock };
constexpr int CodeLength = 10;

// 0 means the code was accepted. Yet and numbers without a name here fall to the default, so an
// unexpected status is told as a failure and no rewards are taken.
int ResultOf(uint8_t status) {
  switch (status) {
    case Complete: return 0;
    case Invalid: return ResultID::FAILED_INVITE_ERROR;
    case Lock: return ResultID::FAILED_INVITE_LOCK;
    default: return ResultID::FAILED_MOBILE_SERVER_ERROR;
  }
}

// Gives a reference, not a copy: into the period, or to the shared empty list when there is none.
// It must not be used after the period has been replaced.
const std::vector<RewardListWindow::Reward>& RewardsOf(const Ref<InvRewardItem>& period) {
  static const std::vector<RewardListWindow::Reward> none;
  return period ? period->rewardItem : none;
}

// Nothing is trimmed or turned into capitals: "ABCDE12345" passes, while "abcde12345", nine
// letters or a trailing space don't.
bool IsValidInviteCode(const std::string& code) {
  return code.size() == CodeLength && std::ranges::all_of(code, [](char letter) {
           return (letter >= '0' && letter <= '9') || (letter >= 'A' && letter <= 'Z');
         });
}

// Where the player passes on his code and enters that of a friend, once.
struct InviteWindow : CMotion::Possession {
  Child<UICommonButton> codeTab{this, "UICodeInputTabButton"}, rewardTab{this, "UIRewardTabButton"};
  Child<TextMesh> codeTabText{codeTab, "Text"};
  Child<TextMesh> playerCode{this, "YourCode"};
  Child<UICommonButton> copy{this, "UIClipBoardCopyButton"};
  Child<SceneObject> codePage{this, "InputCode"}, rewardPage{this, "Rewards", Hidden};
  Child<UITextField> inputCode{codePage, "InviteCodeField"};
  Child<UICommonButton> paste{codePage, "UIClipBoardPasteButton"}, submit{codePage, "UICodeSubmitButton"},
      codeRewards{codePage, "UICodeInputRewardButton"};
  Child<TextMesh> progress{rewardPage, "Progress"};
  Child<UILongPressButton> nextBonus{rewardPage, "NextBonus"};
  Child<RewardItem> nextItem{nextBonus, ""};
  Child<TextMesh> nextName{nextBonus, "Name"};
  Child<UICommonButton> rewards{rewardPage, "UIRewardButton"}, getAll{rewardPage, "UIGetRewardAllButton"};

  // What a press on nextBonus shows in detail. Null while there is no next bonus, and then the
  // button is hidden too.
  Ref<Parameter::Item::CommonData> nextBonusItem;

  void Show(const GetInvInfoResponse& info);
  void OpenTab(bool isRewards, bool isEntered);
};

// Runs again after each fetch and each attempt to send a code or receive rewards, so it has to set
// everything both ways and can't rely on what an earlier call left.
void InviteWindow::Show(const GetInvInfoResponse& info) {
  const bool isEntered = info.codeStatus != Yet;
  inputCode->letterMax = CodeLength;
  playerCode->text = info.invCode;
  copy->Enable(!info.invCode.empty());
  const auto state = RewardItemUtil::CheckAllCompleted(RewardsOf(info.tabReward));
  getAll->Enable(state.hasReceivable);
  submit->Enable(info.codeReward != nullptr);  // codes count only as long as they earn something
  // Cleared first, or the item of the previous call would stay on view after the last bonus has
  // been received.
  nextBonusItem = nullptr;
  progress->text = info.tabReward && state.isAllCompleted ? "✓" : "";
  // Without a next bonus that has an item, the tick or the empty text from above remains.
  if (const auto* next = state.nextBonus; next && next->itemCommon) {
    nextBonusItem = ItemSerializer::CommonData::CommonDataConverter(*next->itemCommon);
    nextItem->Show(*nextBonusItem, IsCounted(nextBonusItem->Kind) ? next->itemNum : 0);
    nextName->text = nextBonusItem->Name;
    // What is still lacking: with a target of 5 and a current value of 3 the text says 2.
    progress->text =
        Format(GetString_UI("menu_invite_tab_reward_next_condition"), next->targetValue - next->currentValue);
  }
  nextBonus->object->SetActive(nextBonusItem != nullptr);
  // An open reward page stays open, so that receiving something doesn't throw the player back to
  // the code page. At first that page is hidden, and the code page comes up unless a code has been
  // entered.
  OpenTab(isEntered || rewardPage->IsActiveSelf(), isEntered);
}

void InviteWindow::OpenTab(bool isRewards, bool isEntered) {
  codePage->SetActive(!isRewards);
  rewardPage->SetActive(isRewards);
  MarkTab(*codeTab, !isRewards);
  MarkTab(*rewardTab, isRewards);
  // Nothing here enables the tab again. Show asks for the reward page whenever a code has been
  // entered, so the player isn't left on the page whose tab is closed.
  if (isEntered) {  // it stays closed for good
    codeTab->disableColor = submit->disableColor;
    codeTab->Enable(false);
  }
  codeTabText->text = GetString_UI(isEntered ? "menu_invite_tab_input_title_settled" : "menu_invite_tab_input_title");
}

struct InviteMenu : Component {
  Child<InviteWindow> window{this, "InviteWindow", Hidden};
  Child<RewardListWindow> codeRewards{this, "CodeRewards", Hidden}, rewards{this, "InviteRewards", Hidden};

  void Show(const GetInvInfoResponse& info);
};

// All three windows are filled from the same answer, the hidden ones too, so a list is up to date
// whenever it is opened.
void InviteMenu::Show(const GetInvInfoResponse& info) {
  window->Show(info);
  codeRewards->Show(GetString_UI("menu_invite_reward_list_title_input"), RewardsOf(info.codeReward));
  rewards->Show(GetString_UI("menu_invite_reward_list_title_invite"), RewardsOf(info.tabReward),
                GetString_UI("menu_invite_reward_list_condition"));
}

// Whether this is the character that should get the rewards.
TaskOf<bool> CoCheckCharacter() {
  auto question = TextDialog("invite_dialog_t_02", "invite_dialog_b_02", DialogManager::ButtonID::YesNo);
  question->Message = Format(question->Message, Global::player->Personal.CharacterName);
  // Only the yes button agrees; any other way out of the question counts as no.
  co_return co_await Ask(question) == "UIDialogYesButton";
}

Task CoTellRewards(const char* title, const char* text, const RewardItemUtil::RewardList& rewards) {
  auto notice = New<DialogManager::Scroll>();
  notice->Title = GetString_UI(title);
  notice->Message = Format(GetString_UI(text), RewardItemUtil::GetRewardListString(rewards));
  notice->ButtonID = DialogManager::ButtonID::Close;
  co_await Ask(notice);
}

const FailureRoads InviteRoads{.stay = {ResultID::FAILED_INVALID_INPUT, ResultID::FAILED_INVITE_ERROR,
                                        ResultID::FAILED_INVITE_LOCK, ResultID::FAILED_INVITE_NO_ITEM,
                                        ResultID::FAILED_INVITE_ITEM_LIMIT_OVER, 231, 232, 233, 501, 502, 503, 504, 505,
                                        506, 507, 508}};  // from 231 on: no room

bool IsOutdated(int result) {  // what the screen offers
  return result == ResultID::FAILED_INVITE_ITEM_LIMIT_OVER || result == ResultID::FAILED_INVITE_NO_ITEM;
}

// A template because the replies to both calls are of different types but share the fields used
// here.
template <class Reply>
void Take(const Reply& reply) {  // points don't always come with the items
  ReplyNews::Expect(reply.pointCommon || !reply.getItems.empty());
  RewardItemUtil::UpdateInventory(reply.getItems,
                                  reply.pointCommon ? *reply.pointCommon : Api::InputItemCodeResParamsModel());
}

// Both answer whether the rewards have to be fetched again.
TaskOf<bool> CoSendCode(GetInvInfoResponse& info, std::string code) {
  // Checked before the question and the call, so a mistyped code costs neither.
  if (!IsValidInviteCode(code)) {
    co_await Tell("invite_dialog_t_04", "invite_dialog_b_04");
    co_return false;
  }
  // The period must be there before its termId is read below. The check comes first, so that
  // nobody is asked in vain.
  if (!info.codeReward || !co_await CoCheckCharacter()) co_return false;
  const auto reply =
      co_await Global::comm->CoCall(Api::CheckInvInfo(Global::system->CharaNO, code, info.codeReward->termId));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, InviteRoads);
    co_return IsOutdated(reply.result.ID);
  }
  // The call itself may succeed while the code is refused. Then info stays as it was, and another
  // code can be tried.
  if (const int refusal = ResultOf(reply.response->codeStatus); refusal != 0) {
    co_await CoTellFailure({refusal});
    co_return false;
  }
  // What has been received is the difference between the old list and the new one, so this must
  // come before info takes over the new list.
  const auto received =
      RewardItemUtil::CheckReceiveReward(RewardsOf(info.codeReward), RewardsOf(reply.response->codeReward));
  Take(*reply.response);
  info.codeReward = reply.response->codeReward;
  info.codeStatus = reply.response->codeStatus;
  co_await CoTellRewards("invite_dialog_t_03", "invite_dialog_b_03", received);
  co_return !info.codeReward;
}

// One of them, or all that wait for 0.
TaskOf<bool> CoReceive(GetInvInfoResponse& info, int64_t rewardId) {
  if (!info.tabReward || !co_await CoCheckCharacter()) co_return false;
  // 1 asks for all, 0 for the single reward with this id.
  const uint8_t type = rewardId == 0;
  const auto reply = co_await Global::comm->CoCall(
      Api::GetInvRewardInfo(Global::system->CharaNO, type, info.tabReward->termId, rewardId));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, InviteRoads);
    co_return IsOutdated(reply.result.ID);
  }
  const auto& response = *reply.response;
  // As with the code, the lists are compared before the old one is replaced.
  const auto received = RewardItemUtil::CheckReceiveReward(RewardsOf(info.tabReward), RewardsOf(response.tabReward));
  Take(response);
  info.tabReward = response.tabReward;
  info.num = response.num;
  // Even when some rewards failed, those that came have been taken above; only the wording of the
  // notice differs.
  const bool isAll = !response.isAnyFailure;
  co_await CoTellRewards(isAll ? "invite_dialog_t_03" : "invite_dialog_t_06",
                         isAll ? "invite_dialog_b_03" : "invite_dialog_b_06", received);
  co_return !info.tabReward;
}

TaskOf<GetInvInfoResponse> CoFetch() {
  if (!Global::system->IsCommunication) co_return {};
  const auto reply = co_await Global::comm->CoMust(Api::GetInvInfoAsync(Global::system->CharaNO));
  co_return *reply;
}
}  // namespace

// Each round opens a window if none is shown, waits for one press and acts on it. The info kept
// here is changed by CoSendCode and CoReceive through a reference, and is then shown again. The
// loop ends only by leaving the menu.
TaskOf<LobbyScene::StateID> LobbyScene::CoInvite() {
  SetGuideMessage("menu_invite_guide");
  const Child<InviteMenu> menu{world2D, "InviteMenu"};
  InviteWindow& window = *menu->window;
  GetInvInfoResponse info;
  // The window that is open now. Empty at the start and after going back from a list, which makes
  // the next round open the main window.
  Handle<CMotion::Possession> shown;
  bool isStale = true;
  for (;;) {
    // The exchange clears the flag, so that the next fetch happens only once a call has answered
    // true.
    if (std::exchange(isStale, false)) {
      info = co_await CoFetch();
      menu->Show(info);
    }
    if (!shown) co_await CoOpenWindow(shown = menu->window);

    const Press press = co_await CoMenuPress();
    // Going back from a list leads to the main window; from there it ends the menu.
    const bool isBack = returnButton->Sent(press);
    if (press.IsLeave() || (isBack && shown == menu->window)) co_return co_await CoEndMenu(menu->object, press);
    const auto* received = menu->rewards->Received(press);
    const auto viewed = window.nextBonus->Sent(press) ? window.nextBonusItem
                        : shown == menu->codeRewards  ? menu->codeRewards->Viewed(press)
                                                      : menu->rewards->Viewed(press);
    if (isBack) {
      shown = nullptr;
    } else if (window.rewards->Sent(press)) {
      co_await CoOpenWindow(shown = menu->rewards);
    } else if (window.codeRewards->Sent(press)) {
      co_await CoOpenWindow(shown = menu->codeRewards);
    } else if (window.codeTab->Sent(press) || window.rewardTab->Sent(press)) {
      window.OpenTab(window.rewardTab->Sent(press), info.codeStatus != Yet);
    } else if (window.copy->Sent(press)) {
      CommonUtils::SetClipBoard(info.invCode);
      co_await Tell("invite_dialog_t_01", "invite_dialog_b_01");
    } else if (window.paste->Sent(press)) {
      // The text may arrive when the field has gone. The handle is copied into the callback and
      // checked, and the text is then dropped.
      const Handle<UITextField> field = window.inputCode;
      CommonUtils::GetClipBoardComplex(
          [field](const std::string& text) {
            if (field) field->SetText(text);
          },
          false, CodeLength);
    } else if (window.submit->Sent(press)) {
      isStale = co_await CoSendCode(info, window.inputCode->textField);
      menu->Show(info);
    } else if (received || window.getAll->Sent(press)) {
      // The id is passed by value, since the list that received points into may be replaced during
      // the call.
      isStale = co_await CoReceive(info, received ? received->rewardId : 0);
      menu->Show(info);
    } else if (viewed) {
      co_await CoShowItem(viewed);
    }
  }
}
