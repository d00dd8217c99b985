/*
 * Describes mail lists, mail texts and the replies to taking attachments, sending and deleting.
 * The list entries hold only the heading of a mail; its text and attachments come in a separate
 * GetMailBody. Attachments are taken through one of two replies, for one mail or for many, and
 * both return the gains in the same models as item codes.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item_code.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Mail {

struct MailListParam {
  uint8_t iscorvanth = 0;  // 1: from the sibling game
  int64_t mailno = 0;
  int32_t userno = 0;  // the other party
  std::string playeridname;
  int32_t charano = 0;
  std::string charaname;
  int32_t receivercharano = 0;
  int32_t readed = 0;  // 0: unread
  DateTime date;
  std::string subject;
  // State of the mail as a whole; receiptFlag in GetMailBodyAttachItem tells it for a single
  // attachment.
  uint8_t attachflag = 0;  // 0 none, 1 waiting, 2 taken
  uint8_t systemmailflag = 0;
  // Check for 1900-01-01 before comparing with the current time, or a mail without a limit would
  // look long expired.
  DateTime endTime;  // 1900-01-01: no limit for the attachment
  FIELDS(MailListParam, NoBase, iscorvanth, mailno, userno, playeridname, charano, charaname, receivercharano, readed,
         date, subject, attachflag, systemmailflag, endTime)
};

}  // namespace Tarvex::Common::O::Mail

namespace Tarvex::Common::O::Response {

struct GetMailListResponse : Response {
  std::vector<Mail::MailListParam> mailListParamsSender;
  std::vector<Mail::MailListParam> mailListParamsReceiver;
  FIELDS(GetMailListResponse, Response, mailListParamsSender, mailListParamsReceiver)
};

struct GetMailBodyAttachItem {
  int64_t masterNo = 0;
  int32_t idx = 0;          // place within the mail
  uint8_t receiptFlag = 0;  // 1: taken
  std::string itemName;
  int32_t num = 0;
  FIELDS(GetMailBodyAttachItem, NoBase, masterNo, idx, receiptFlag, itemName, num)
};

struct GetMailBody {
  // Together with mailno this repeats the fields of MailListParam, so a body can be matched to its
  // list entry.
  uint8_t iscorvanth = 0;  // 1: from the sibling game
  int64_t mailno = 0;
  std::string body;  // $ITEM_NAME$ stands for the first attachment
  std::vector<GetMailBodyAttachItem> attachitems;
  FIELDS(GetMailBody, NoBase, iscorvanth, mailno, body, attachitems)
};

struct GetMailBodyResponse : Response {
  std::vector<GetMailBody> mailBodies;
  FIELDS(GetMailBodyResponse, Response, mailBodies)
};

struct GetMailAttachItemResponse : Response {
  Ref<InputItemCodeResParamsModel> AddParams;
  Ref<InputItemCodeResItemsModel> AddItems;
  uint32_t getCoin = 0;
  bool isGearmaidNewStory = false;
  FIELDS(GetMailAttachItemResponse, Response, AddParams, AddItems, getCoin, isGearmaidNewStory)
};

struct GetMailAttachItemAllResponse : Response {
  Ref<InputItemCodeResParamsModel> AddParams;
  Ref<InputItemCodeResItemsModel> AddItems;
  std::vector<int64_t> updateMailList;  // mails whose attachments were taken
  // Separate from updateMailList, so one reply can report both mails that were emptied and a
  // failure.
  bool isAnyFailure = false;
  uint32_t getCoin = 0;
  bool isGearmaidNewStory = false;
  FIELDS(GetMailAttachItemAllResponse, Response, AddParams, AddItems, updateMailList, isAnyFailure, getCoin,
         isGearmaidNewStory)
};

struct SendMailResponse : Response {
  FIELDS(SendMailResponse, Response)
};

struct DeleteMailResponse : Response {
  FIELDS(DeleteMailResponse, Response)
};

struct CheckMainUrgencyQuestMailResponse : Response {
  FIELDS(CheckMainUrgencyQuestMailResponse, Response)
};

}  // namespace Tarvex::Common::O::Response
