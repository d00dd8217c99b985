/*
 * Runs the mail screen: CoShow loads the received mails, then gives one press after another to
 * CoFollow until the player leaves. The list window holds the headers of both boxes, while bodies_
 * keeps the bodies by mail number, fetched in a batch or when a mail is opened. Mails read from a
 * body that was already here are only noted in ReadMails, which is saved on the device and goes
 * out with the next batch. Sent mails are loaded when they are first looked at, and again once
 * hasSent_ has been cleared.
 */
#include "scenes/lobby/community/mail_pages.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "framework/util/reward_item_util.hpp"
#include "net/calls/community.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/community/friend_info.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/room_for_goods.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
uint32_t KindOf(ConstMail::Box box) { return box == ConstMail::Box::Received ? 1 : 0; }

// Flag 1 counts only until the end time. After the last gift CoTakeGift sets its mail to 2, which
// ends the waiting at once.
bool IsGiftWaiting(const ConstMail::Mail& mail) { return mail.attachflag == 1 && !mail.endTime.HasPassed(); }
// A mail for another character can be read and deleted here, but CoTakeGift refuses its gift, and
// it doesn't enable the button for all gifts.
bool IsForPlayer(const ConstMail::Mail& mail) {
  return static_cast<uint32_t>(mail.receivercharano) == Global::system->CharaNO;
}
bool CanTakeGift(const ConstMail::Mail& mail) { return IsGiftWaiting(mail) && IsForPlayer(mail); }

// Mails that were read here and of which the server hasn't heard yet. They outlive the game.
std::vector<int64_t>& ReadMails() { return Global::system->UserData.storage.readMailNOList; }

template <class Reply>
bool HasItems(const Reply& reply) {
  return reply.AddItems && !reply.AddItems->CharaItemCommons.empty();
}

template <class Reply>
void TakeGoods(const Reply& reply) {
  if (reply.AddItems) {
    RewardItemUtil::TakeItems(reply.AddItems->CharaItemCommons);
    ReplyNews::TakeSideStory(reply.isGearmaidNewStory);
  }
  if (reply.AddParams) RewardItemUtil::UpdateInventory({}, *reply.AddParams);
}
}  // namespace

Task MailPages::CoShow() {
  co_await CoLoadReceived();
  list_->Show(Box::Received);
  ShowAround();
  do co_await screen_.CoOpenWindow(list_);
  while (co_await CoFollow(co_await screen_.presses.CoNext()));
  screen_.takeAll->object->SetActive(false);
  if (!ReadMails().empty()) co_await CoReportRead();
}

Task MailPages::CoLoadReceived() {
  constexpr int received = 1;
  const auto reply = co_await Global::comm->CoMust(Api::GetMailList(Global::player->CharacterNO(), received));
  auto mails = reply->mailListParamsReceiver;
  Numbers wanted;
  // The marks on this device win over the server's, which may lag behind. Bodies are wanted for
  // unread mails and for those with flag 1: a mail that is marked here and has flag 0 is left out,
  // one with flag 1 is still fetched.
  for (auto& mail : mails) {
    if (std::ranges::count(ReadMails(), mail.mailno) > 0) mail.readed = 1;
    if (mail.readed == 0 || mail.attachflag == 1) wanted.push_back(mail.mailno);
  }
  list_->Setup(Box::Received, std::move(mails));
  if (!wanted.empty() || !ReadMails().empty()) co_await CoFetchBodies(std::move(wanted));
}

Task MailPages::CoLoadSent() {
  if (hasSent_) co_return;
  constexpr int sent = 0;
  const auto reply = co_await Global::comm->CoMust(Api::GetMailList(Global::player->CharacterNO(), sent));
  list_->Setup(Box::Sent, reply->mailListParamsSender);
  hasSent_ = true;
}

Task MailPages::CoFetchBodies(Numbers mails) {
  auto call = Api::GetMailBodyAsync(Global::player->CharacterNO(), false, KindOf(Box::Received), mails, ReadMails());
  call.road.isOptional = call.road.hearsTrouble = true;
  const auto reply = co_await Global::comm->CoCall(std::move(call));
  // One of them may be gone by now. Those that are left come when they are opened, and the marks stay on this device
  // until the server has heard of them.
  if (reply.result.ID != 0 && reply.result.ID != ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED) co_return;
  // Reached on success and also when a mail was gone. Saving right after clearing keeps the device
  // from sending the same numbers again after a restart.
  ReadMails().clear();
  Global::system->UserData.Save();
  for (auto& body : reply.response->mailBodies) bodies_[body.mailno] = body;
}

void MailPages::ShowAround() {
  const bool isReceived = list_->Shown() == Box::Received;
  screen_.SetGuideMessage(isReceived ? "community_guide_01" : "community_guide_02");
  const auto& takeAll = screen_.takeAll;
  takeAll->object->SetActive(isReceived);
  takeAll->Write(GetString_UI("get_attach_item_all"));
  // Looks at the whole box and not just the page in sight, so a gift on the third page enables the
  // button too.
  takeAll->Enable(std::ranges::any_of(list_->Mails(Box::Received), CanTakeGift));
}

TaskOf<bool> MailPages::CoFollow(Press press) {
  if (screen_.IsOver(press)) co_return false;
  if (list_->MessageControl(press)) co_return true;
  std::optional<Box> opened;  // from its first page; otherwise the player finds the list as he has left it
  if (list_->viewReceived->Sent(press)) {
    opened = Box::Received;
  } else if (list_->viewSent->Sent(press)) {
    co_await CoLoadSent();
    opened = Box::Sent;
  } else if (list_->write->Sent(press)) {
    if (co_await CoWrite({})) opened = Box::Received;
  } else if (list_->deleteButton->Sent(press)) {
    co_await CoDelete(list_->Checked());
  } else if (screen_.takeAll->Sent(press)) {
    co_await CoTakeAll();
  } else if (const Mail* mail = list_->Touched(press)) {
    // CoRead gets a copy: deleting or loading anew changes the list to which this pointer leads.
    co_await CoRead(*mail);
  }
  if (opened) list_->Show(*opened);
  ShowAround();
  co_return true;
}

// True once bodies_ has the mail, so that CoRead may index it. If the body was fetched ahead, an
// unread mail gets a mark for the next batch; a mail already read, or a sent one, needs nothing.
// Otherwise the body is fetched, and for a received mail the same call names it as read, so it
// needs no mark.
TaskOf<bool> MailPages::CoHasBody(Mail mail) {
  const bool isReceived = list_->Shown() == Box::Received;
  if (bodies_.contains(mail.mailno)) {
    if (!isReceived || mail.readed != 0) co_return true;
    ReadMails().push_back(mail.mailno);
    Global::system->UserData.Save();
  } else {
    const Numbers number{mail.mailno};
    const auto reply = co_await Global::comm->CoCall(Api::GetMailBodyAsync(Global::player->CharacterNO(),
                                                                           mail.iscorvanth == 1, KindOf(list_->Shown()),
                                                                           number, isReceived ? number : Numbers()));
    if (reply.result.ID != 0)
      co_await CoFail(reply.result, {.stay = {ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED}});
    if (reply.result.ID != 0 || reply.response->mailBodies.empty()) co_return false;
    bodies_[mail.mailno] = reply.response->mailBodies.front();
  }
  if (isReceived) list_->SetAlreadyRead(mail.mailno);
  co_return true;
}

Task MailPages::CoRead(Mail mail) {
  if (!co_await CoHasBody(mail)) co_return;
  const Box box = list_->Shown();
  const char* guide = box == Box::Received ? "community_guide_03" : "community_guide_04";
  screen_.SetGuideMessage(guide);
  Interlude<MailDetailWindow> detail;
  detail.window->Show(mail, box, bodies_[mail.mailno]);
  co_await detail.CoOpen();
  while (const auto press = co_await detail.CoNext()) {
    if (detail.window->itemReceiveButton->Sent(*press)) {
      co_await CoTakeGift(mail);
      detail.window->Show(mail, box, bodies_[mail.mailno]);
    } else if (detail.window->reply->Sent(*press)) {
      // A sent answer closes the mail. If the player gives up, it stays open and the guide, which
      // CoWrite has changed, is put back.
      if (co_await CoWrite(ReplyTo(mail, bodies_[mail.mailno]))) break;
      screen_.SetGuideMessage(guide);
    } else if (detail.window->deleteButton->Sent(*press)) {
      if (co_await CoDelete({mail})) break;
    }
  }
  co_await detail.CoEnd();
}

// Marks the gifts in the body as well as the list. It searches with find because indexing would
// add an empty body, which CoHasBody would take for a fetched one.
void MailPages::SetGiftTaken(int64_t mailNo) {
  if (const auto body = bodies_.find(mailNo); body != bodies_.end())
    for (auto& gift : body->second.attachitems) gift.receiptFlag = 1;
  list_->SetGiftTaken(mailNo);
}

Task MailPages::CoTakeGift(Mail& mail) {
  if (!IsForPlayer(mail)) co_return co_await Tell("mail_dialog_t_09", "mail_dialog_b_09");
  // One that there is no room for doesn't hold up the others.
  const auto& gifts = bodies_[mail.mailno].attachitems;
  // Picks the first gift that is neither taken nor too much for the room left. With the first
  // taken, the second without room and the third fitting, the third is next.
  const auto next = std::ranges::find_if(gifts, [](auto& gift) {
    const auto goods = ItemSerializer::MasterNO::LongToMasterNO(gift.masterNo);
    return gift.receiptFlag == 0 && RoomForGoods().Take(goods, gift.num) == RoomForGoods::Limit::None;
  });
  if (next == gifts.end()) co_return co_await Tell("mail_dialog_t_16", "mail_dialog_b_16");
  const auto gift = *next;
  const std::string name = ConstMail::NameOf(gift);
  if (!co_await ConfirmText("mail_dialog_t_01", Format(GetString_UI("mail_dialog_b_01"), name, gift.num))) co_return;
  const auto reply = co_await Global::comm->CoCall(Api::GetMailAttachItem(
      Global::player->CharacterNO(), mail.iscorvanth == 1, mail.mailno, gift.masterNo, gift.idx));
  if (reply.result.ID != 0)
    co_return co_await CoFail(reply.result,
                              {.stay = {231, 232, 430, 501, 502, 503, 504, 505, 506, 507, 508, 511, 512}});
  TakeGoods(*reply.response);
  // Goods with a wallet entry are looked for in AddParams, others in the item list, so the gift
  // decides where the answer must have something.
  ReplyNews::Expect(Wallet::Get(gift.masterNo) ? reply.response->AddParams != nullptr : HasItems(*reply.response));
  if (reply.response->AddParams)  // here the server doesn't mark those that have changed: it names no others
    for (auto& ticket : reply.response->AddParams->confirmScratchTickets)
      Global::account->Account->SetConfirmScratchTicketRarity(ticket.masterNo, ticket.num);
  // Index and master number together name the gift. With two gifts the first leaves the flag at 1,
  // since HasGift still finds the other; after the second both the list and CoRead's copy are
  // changed, so deleting the mail asks no second question.
  auto& body = bodies_[mail.mailno];
  for (auto& each : body.attachitems)
    if (each.idx == gift.idx && each.masterNo == gift.masterNo) each.receiptFlag = 1;
  if (!ConstMail::HasGift(body)) {
    SetGiftTaken(mail.mailno);
    mail.attachflag = 2;
  }
  auto notice = TextDialog("mail_dialog_t_02", "mail_dialog_b_02", DialogManager::ButtonID::Close);
  notice->Message = Format(notice->Message, name, gift.num);
  co_await Ask(notice);
}

Task MailPages::CoTakeAll() {
  const auto reply = co_await Global::comm->CoMust(Api::GetMailAttachItemAll(Global::player->CharacterNO()));
  const auto& got = *reply;
  TakeGoods(got);
  ReplyNews::Expect(HasItems(got));
  for (const int64_t mailNo : got.updateMailList) {
    SetGiftTaken(mailNo);
    list_->SetAlreadyRead(mailNo);
  }
  if (got.isAnyFailure || got.updateMailList.empty()) co_await CoLoadReceived();  // some may have given a part
  // Nothing gained gives 15, even if there was a failure; a failure besides some gain gives 14,
  // and a full success 13.
  const std::string notice = got.updateMailList.empty() && !HasItems(got) ? "15" : got.isAnyFailure ? "14" : "13";
  co_await Tell("mail_dialog_t_" + notice, "mail_dialog_b_" + notice);
}

// Asks once, and a second time if a gift still waits: with text 12 for one mail, 11 for several.
// Gifts for another character count here too, as IsGiftWaiting doesn't look at the receiver.
TaskOf<bool> MailPages::CoDelete(std::vector<Mail> mails) {
  if (!co_await Confirm("mail_dialog_t_00", "mail_dialog_b_00")) co_return false;
  const std::string warning = mails.size() > 1 ? "11" : "12";
  if (std::ranges::any_of(mails, IsGiftWaiting) &&
      !co_await Confirm("mail_dialog_t_" + warning, "mail_dialog_b_" + warning))
    co_return false;
  // Three lists go out side by side: the entries at one index belong to the same mail, so they
  // have to be filled in one order.
  std::vector<bool> isOfOtherGame;
  Numbers numbers;
  for (auto& mail : mails) {
    isOfOtherGame.push_back(mail.iscorvanth == 1);
    numbers.push_back(mail.mailno);
  }
  const std::vector<uint32_t> kinds(mails.size(), KindOf(list_->Shown()));
  const auto reply =
      co_await Global::comm->CoCall(Api::DeleteMailAsync(Global::player->CharacterNO(), isOfOtherGame, kinds, numbers));
  if (reply.result.ID != 0) {  // one of them was gone already, and only the server knows about the others
    co_await CoFail(reply.result, {.stay = {ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED}});
    // Without this CoLoadSent would return at once and leave the old list. The answer is true all
    // the same, so that CoRead closes a mail that may be gone.
    hasSent_ = false;
    co_await (list_->Shown() == Box::Received ? CoLoadReceived() : CoLoadSent());
    co_return true;
  }
  // Marks of deleted mails go too, or the next batch would name mails that the server no longer
  // has.
  std::erase_if(ReadMails(), [&](int64_t mailNo) { return std::ranges::count(numbers, mailNo) > 0; });
  Global::system->UserData.Save();
  list_->Delete(mails);
  co_await Tell("mail_dialog_t_10", "mail_dialog_b_10");
  co_return true;
}

TaskOf<bool> MailPages::CoWrite(SendMailParam mail) {
  screen_.SetGuideMessage("community_guide_05");
  bool isSent = false;
  Interlude<MailCreateWindow> editor;
  editor.window->Setup(mail);
  co_await editor.CoOpen();
  for (;;) {
    const auto press = co_await editor.CoNext();
    // No press means that the editor is being closed. Unless the question is confirmed, the loop
    // goes on with the same editor.
    if (!press) {
      if (co_await Confirm("mail_dialog_t_04", "mail_dialog_b_04")) break;
    } else if (editor.window->addressButton->Sent(*press)) {
      if (!friends_) {
        const auto reply = co_await Global::comm->CoMust(
            Api::GetFriendSummaryList(Global::system->CharaNO, FRIEND_LIST_TYPES::FRIEND));
        friends_ = PlayersOf(reply->friends);
      }
      if (const auto friend_ = co_await CoChooseFriend(*friends_))
        editor.window->SetToUser(friend_->userNo, PlayerText::NameOf(friend_->charaName, friend_->playerIDName));
    } else if (editor.window->send->Sent(*press)) {
      // The assignment is meant: it keeps the result for the return value while the loop ends on
      // true.
      if ((isSent = co_await CoSend(editor.window->Written()))) break;
    }
  }
  co_await editor.CoEnd();
  co_return isSent;
}

TaskOf<bool> MailPages::CoSend(SendMailParam mail) {
  if (mail.destUserNo == 0) {
    co_await Tell("mail_dialog_t_07", "mail_dialog_b_07");
    co_return false;
  }
  // An empty subject or body is allowed, but the question names it. With only the subject empty,
  // the text is the line of 06_0 followed by 06_2; with both filled in, the plain question 05 is
  // asked.
  std::string missing;
  if (mail.subject.empty()) missing += GetString_UI("mail_dialog_b_06_0") + "\n";
  if (mail.body.empty()) missing += GetString_UI("mail_dialog_b_06_1") + "\n";
  const bool isWanted = missing.empty()
                            ? co_await Confirm("mail_dialog_t_05", "mail_dialog_b_05")
                            : co_await ConfirmText("mail_dialog_t_06", missing + GetString_UI("mail_dialog_b_06_2"));
  if (!isWanted) co_return false;
  constexpr int64_t noItem = 0;
  const auto reply = co_await Global::comm->CoCall(Api::SendMailAsync(
      Global::player->CharacterNO(), false, static_cast<uint32_t>(mail.destUserNo), mail.subject, mail.body, noItem));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result,
                    {.stay = {ResultID::FAILED_COMMUNITY_MAIL_DESTINATION_NOT_FRIEND, ResultID::FAILED_INVALID_INPUT}});
    friends_.reset();  // there are others now
    co_return false;
  }
  hasSent_ = false;
  co_await Tell("mail_dialog_t_08", "mail_dialog_b_08");
  co_return true;
}
