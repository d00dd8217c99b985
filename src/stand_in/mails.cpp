/*
 * Keeps the letters of an account and answers requests to list, read, send and delete them and to
 * take their gifts. Received and sent letters share one list and differ by isSent. Write numbers
 * and stores every letter, and WriteFirst uses it for the letters an account begins with. Both
 * gift requests go through TakeGift, which puts the item into the account and keeps the flags of
 * gift and letter in step, so these flags shouldn't be changed elsewhere on their own.
 */
#include <algorithm>

#include "base/number.hpp"
#include "definitions/item.hpp"
#include "net/messages/item.hpp"
#include "net/messages/mail.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/item_names.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Letter = StandInAccount::Letter;

namespace {
// The pointer leads into account.letters, so it mustn't be kept after a letter is added or erased.
Letter* Find(StandInAccount& account, int64_t mailNo) {
  const auto found =
      std::ranges::find(account.letters, mailNo, [](const Letter& letter) { return letter.head.mailno; });
  return found == account.letters.end() ? nullptr : &*found;
}

// Whether it could be taken, and there was room for it.
bool TakeGift(StandInAccount& account, Letter& letter, GetMailBodyAttachItem& gift,
              Ref<InputItemCodeResItemsModel>& items) {
  const auto goods = MakeGoods(gift.masterNo, gift.num);
  // Both checks come before any change, so a gift that can't be taken stays in its letter,
  // untouched, for a later try.
  if (!goods || !account.HasRoomFor(*goods)) return false;
  // Made with the first gift that is really taken. A request that takes several passes the same
  // reference each time and collects them all in one list.
  if (!items) items = New<InputItemCodeResItemsModel>();
  items->CharaItemCommons.push_back(*account.Give(*goods));
  gift.receiptFlag = 1;
  // A flag of 1 on the letter means that gifts are waiting, 2 that all are taken. With two gifts,
  // the first one taken leaves 1 and the second sets 2.
  const bool isEmptied = std::ranges::count(letter.body.attachitems, 0, &GetMailBodyAttachItem::receiptFlag) == 0;
  letter.head.attachflag = isEmptied ? 2 : 1;
  letter.head.readed = 1;
  return true;
}
}  // namespace

Letter& StandInAccount::Write(int64_t friendNo, const std::string& subject, const std::string& text) {
  Letter letter;
  // The counter is raised to the highest number in use first, so that a new letter can't get the
  // number of one that is there.
  for (auto& other : letters) lastLetter = std::max(lastLetter, other.head.mailno);  // in accounts of older versions
  letter.head.mailno = ++lastLetter;
  letter.head.userno = static_cast<int32_t>(friendNo);
  // A number that belongs to no friend, such as the 0 of the welcome letter, leaves the names
  // unset for the caller to fill in.
  for (auto& friend_ : friends)
    if (friend_.userno == friendNo) letter.head.charaname = letter.head.playeridname = friend_.charaname;
  letter.head.receivercharano = static_cast<int32_t>(character.charano);
  letter.head.date = DateTime::Now();
  letter.head.subject = subject;
  letter.head.endTime = DateTime::FromCalendar(1900, 1, 1);  // never
  letter.body.mailno = letter.head.mailno;
  letter.body.body = text;
  // The reference is into letters, and another Write may move them. WriteFirst therefore finishes
  // the welcome letter before it writes the next.
  return letters.emplace_back(std::move(letter));
}

void StandInAccount::WriteFirst() {
  Letter& welcome = Write(0, "Welcome", "Here is $ITEM_NAME$ for your first quests.");
  welcome.head.systemmailflag = 1;
  welcome.head.charaname = "The lobby";
  welcome.head.attachflag = 1;
  constexpr std::size_t drops = 12;  // of which there is room for more
  // The place counts from 0, so MakeFirstItems has to have at least 13 entries.
  const int64_t gift = MakeFirstItems()[drops].masterno;
  welcome.body.attachitems = {{.masterNo = gift, .itemName = LobbyUtility::GetItemName(gift), .num = 2}};
  if (friends.empty()) return;
  const int32_t writer = friends.front().userno;
  Write(writer, "Hello",
        "Shall we go on a quest together?\nMy code, if you were invited by nobody else: " + InviteCodeOf(writer));
}

void AnswerMails(StandIn& server) {
  server.On([](StandInCall& call, GetMailListResponse& reply) {
    const bool isReceived = call.Optional("GETTYPE") == 1;
    // isSent has to be the opposite of isReceived: asking for received letters picks those with
    // isSent false.
    for (auto& letter : call.account.letters)
      if (letter.isSent != isReceived)
        (isReceived ? reply.mailListParamsReceiver : reply.mailListParamsSender).push_back(letter.head);
  });
  server.On([](StandInCall& call, GetMailBodyResponse& reply) {
    // Numbers that can't be parsed become 0, and those without a letter are passed over without a
    // failure.
    for (auto& number : call.List("READEDNO"))
      if (Letter* letter = Find(call.account, TryParse<int64_t>(number).value_or(0))) letter->head.readed = 1;
    // Here a missing letter does set a failure, but the bodies that were found are still in the
    // reply.
    for (auto& number : call.List("MAILNO")) {
      if (const Letter* letter = Find(call.account, TryParse<int64_t>(number).value_or(0)))
        reply.mailBodies.push_back(letter->body);
      else
        call.result = ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED;
    }
  });
  server.On([](StandInCall& call, SendMailResponse&) {
    const int64_t partner = call.Number("DESTUSERNO");
    // Letters go to friends alone. What is sent is stored in the player's own account and marked,
    // which puts it on the sent list.
    if (std::ranges::count(call.account.friends, partner, &Friend::FriendSummary::userno) == 0)
      call.result = ResultID::FAILED_COMMUNITY_MAIL_DESTINATION_NOT_FRIEND;
    else
      call.account.Write(partner, call.fields.at("SUBJECT"), call.fields.at("BODY")).isSent = true;
  });
  server.On([](StandInCall& call, DeleteMailResponse&) {
    // Numbers are compared as text, so "07" doesn't match letter 7. One that is missing sets the
    // failure, but the others are deleted all the same.
    for (auto& number : call.List("MAILNO"))
      if (std::erase_if(call.account.letters,
                        [&](const Letter& letter) { return std::to_string(letter.head.mailno) == number; }) == 0)
        call.result = ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED;
  });
  server.On([](StandInCall& call, GetMailAttachItemResponse& reply) {
    Letter* letter = Find(call.account, call.Number("MAILNO"));
    if (!letter) {
      call.result = ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED;
      return;
    }
    auto& gifts = letter->body.attachitems;
    const auto gift = std::ranges::find(gifts, call.Number("IDX"), &GetMailBodyAttachItem::idx);
    // A gift that was taken before is answered like one that never existed, so it can't be given
    // twice.
    if (gift == gifts.end() || gift->receiptFlag != 0)
      call.result = ResultID::FAILED_COMMUNITY_MAIL_ALREADY_DELETED;
    else if (!TakeGift(call.account, *letter, *gift, reply.AddItems))
      call.result = ResultID::FAILED_MYSHOP_ITEMPACK_OVER;
  });
  server.On([](StandInCall& call, GetMailAttachItemAllResponse& reply) {
    for (auto& letter : call.account.letters) {
      // Letters without gifts and those already emptied are skipped, so they count neither as
      // updated nor as failures.
      if (letter.head.attachflag != 1) continue;
      for (auto& gift : letter.body.attachitems)
        if (gift.receiptFlag == 0) TakeGift(call.account, letter, gift, reply.AddItems);
      // TakeGift has changed the flag by now if it took the last gift. With two gifts and room for
      // one, the flag stays 1: the item is in the reply, but the letter counts as a failure.
      if (letter.head.attachflag == 2)
        reply.updateMailList.push_back(letter.head.mailno);
      else
        reply.isAnyFailure = true;
    }
  });
}
