/*
 * Fills the window in which a mail is read and the one in which it is written, and makes the draft
 * of an answer. TextOf prepares a body for reading and for quoting alike, so an answer quotes what
 * the player has seen. Texts of players pass the filter, those of system mails don't.
 */
#include "scenes/lobby/community/mail_detail_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "model/item/master_no.hpp"
#include "state/item_names.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;

// The name from the game's own data wins, for money that of the charged item if there is a row for
// it. The name in the mail is the last resort, when nothing else is known.
std::string ConstMail::NameOf(const Tarvex::Common::O::Response::GetMailBodyAttachItem& gift) {
  std::string known = LobbyUtility::GetItemName(gift.masterNo);
  const auto no = ItemSerializer::MasterNO::LongToMasterNO(gift.masterNo);
  if (no.Kind == Definition::Item::KindID() || no.Kind == Definition::Item::KindID::Corran)  // money that is given away
    if (const auto row = Contents::Text::Database::GetInformation_Charged_Item(no.Kind, no.Type, no.Sub, no.Index))
      known = row->Name;
  return known.empty() ? gift.itemName : known;
}

// True while at least one gift hasn't been received; false for a mail without gifts.
bool ConstMail::HasGift(const Tarvex::Common::O::Response::GetMailBody& body) {
  return std::ranges::any_of(body.attachitems, [](auto& gift) { return gift.receiptFlag == 0; });
}

namespace {
constexpr int LineLetters = 28;
constexpr float LineHeight = 24;

std::string TextOf(const ConstMail::Mail& mail, const MailDetailWindow::Body& body) {
  std::string text = body.body;
  // The order matters: if the written-out \n were replaced before the written-out \r\n, the
  // letters \r would be left standing at the end of the line.
  for (auto* lineBreak : {"\r\n", "\\r\\n", "\\n"})
    text = Replace(std::move(text), lineBreak, "\n");  // some written out
  // With several gifts the first one gives the name.
  if (!body.attachitems.empty()) text = Replace(std::move(text), "$ITEM_NAME$", ConstMail::NameOf(body.attachitems[0]));
  return mail.systemmailflag == 1 ? text : SmutFilterUtils::Filter(text);
}
}  // namespace

void MailDetailWindow::OnBuilt() {
  Possession::OnBuilt();
  area.viewport->ScrollRange = {900, 260};
  itemReceiveButton->Write(GetString_UI("mail_dialog_t_01"));
  deleteButton->Write(GetString_UI("mail_dialog_t_00"));
}

void MailDetailWindow::Show(const ConstMail::Mail& mail, ConstMail::Box box, const Body& body) {
  const bool isReceived = box == ConstMail::Box::Received, isSystem = mail.systemmailflag == 1;
  windowTitle->text = GetString_UI(isReceived ? "recieve_mail_detail" : "send_mail_detail");
  dateText->text = isReceived ? mail.date.ToText("yyyy/MM/dd HH:mm") : "";
  partnerText->text = ConstMail::PartnerOf(mail);
  subjectText->text = PlayerText::BreakLines(ConstMail::SubjectOf(mail), LineLetters);

  const std::string text = TextOf(mail, body);
  bodyText->text = isSystem ? PlayerText::BreakLines(text, LineLetters) : PlayerText::Wrap(text, LineLetters);
  // Emptied first, since Show may run again for the same window and the text would be entered
  // twice.
  area.table->RemoveAll();
  // The height follows from the text already broken into lines, so bodyText must be set before: 12
  // lines at 24 make 288.
  area.table->Add({bodyText->object, {0, static_cast<float>(LineCount(bodyText->text)) * LineHeight}});
  area.viewport->Reset();

  std::vector<std::string> names;
  for (auto& gift : body.attachitems)
    names.push_back(Format("{0} × {1}{2}", ConstMail::NameOf(gift), gift.num, gift.receiptFlag != 0 ? " ✓" : ""));
  gifts->text = Join(names, "\n");
  // Visible for a received mail that has or had a gift, but enabled only while one is left. After
  // SetGiftTaken the flag is 2: the button stays and can't be pressed.
  itemReceiveButton->object->SetActive(isReceived && mail.attachflag != 0);
  itemReceiveButton->Enable(mail.attachflag == 1 && ConstMail::HasGift(body));
  reply->object->SetActive(isReceived);
  reply->Enable(!isSystem);
}

void MailCreateWindow::OnBuilt() {
  Possession::OnBuilt();
  area.viewport->ScrollRange = {900, 260};
  subject->letterMax = body->letterMax = LineLetters;
  body->scrollTextTable = area.table;
  windowTitle->text = GetString_UI("mail_edit");
  send->Write(GetString_UI("mail_dialog_t_05"));
}

// Without an argument this empties the fields and sets the recipient to 0, nobody.
void MailCreateWindow::Setup(const SendMailParam& mail) {
  subject->SetText(mail.subject);
  body->SetText(mail.body);
  SetToUser(mail.destUserNo, mail.toName);
}

// Number and name change together, because Written gives back both and they must mean the same
// player.
void MailCreateWindow::SetToUser(int32_t userNo, const std::string& name) {
  toUserNo_ = userNo;
  toText->text = name;
}

SendMailParam ReplyTo(const ConstMail::Mail& mail, const MailDetailWindow::Body& body) {
  SendMailParam reply{.destUserNo = mail.userno, .toName = ConstMail::PartnerOf(mail)};
  if (!mail.subject.starts_with("RE:")) reply.subject = "RE: " + SmutFilterUtils::Filter(mail.subject);
  if (body.body.empty()) return reply;
  // Each line is quoted by itself: "a" and "b" on two lines become "> a" and "> b", each with its
  // line break.
  for (auto& line : Split(TextOf(mail, body), "\n")) reply.body += "> " + line + "\n";
  return reply;
}
