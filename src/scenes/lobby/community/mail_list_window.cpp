/*
 * Keeps the received and the sent mails and shows one box at a time, page by page, with marks for
 * deleting several at once. TurnTo brings pager, marks and rows in line after a change of box,
 * page or contents. Marks go by mail number and are cleared there, so they cover just the page in
 * view. The number of unread mails is passed on to the account and the quick menu whenever mails
 * are set, read or deleted.
 */
#include "scenes/lobby/community/mail_list_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "state/global_account.hpp"
#include "ui/player_text.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Mail = ConstMail::Mail;

// A system mail keeps its subject whole and unfiltered; one from a player is filtered first and
// then cut.
std::string ConstMail::SubjectOf(const Mail& mail) {
  constexpr int longestAnswer = 32;  // "RE: " and what the editor takes
  return mail.systemmailflag == 1 ? mail.subject
                                  : PlayerText::Line(SmutFilterUtils::Filter(mail.subject), longestAnswer);
}

std::string ConstMail::PartnerOf(const Mail& mail) {
  return mail.systemmailflag == 1 ? mail.charaname : PlayerText::NameOf(mail.charaname, mail.playeridname);
}

// Appends to the names, so it may run once for each row: a second call with 3 would make
// CheckButton33 of CheckButton3.
void MailListUI::SetNumber(int number) {
  for (SceneObject* control : {check->object, open->object}) control->name += std::to_string(number);
}

void MailListUI::Show(const Mail& mail, ConstMail::Box box, bool isChecked) {
  constexpr Color unread, read{0.6f, 0.6f, 0.6f};
  const bool isUnread = box == ConstMail::Box::Received && mail.readed == 0;
  summary->text = Format("{0}{1}\n{2}  {3}", isUnread ? "● " : "", ConstMail::SubjectOf(mail),
                         mail.date.ToText("yyyy/MM/dd HH:mm"), ConstMail::PartnerOf(mail));
  summary->color = isUnread ? unread : read;
  // A gift that was taken has the flag 2 and is no longer announced.
  gift->text = mail.attachflag == 1 ? "Gift" : "";
  check->Reset(isChecked);
}

void MailListWindow::OnBuilt() {
  ListWindow::OnBuilt();
  viewReceived->Write(GetString_UI("mail_recieve_list"));
  viewSent->Write(GetString_UI("mail_send_list"));
  write->Write(GetString_UI("mail_edit"));
  deleteButton->Write(GetString_UI("mail_dialog_t_00"));
}

// Replaces a box as a whole. The one in view starts again at its first page, the other is stored
// until it is shown.
void MailListWindow::Setup(Box box, std::vector<Mail> mails) {
  mails_[static_cast<std::size_t>(box)] = std::move(mails);
  if (box == Box::Received) UpdateUnreadNum();
  if (box == box_) TurnTo(0);  // the rows show those that were there
}

void MailListWindow::Show(Box box) {
  box_ = box;
  MarkTab(*viewReceived, box == Box::Received);
  MarkTab(*viewSent, box == Box::Sent);
  TurnTo(0);
}

void MailListWindow::TurnTo(int page) {
  // The pager must know the number of mails before it turns, and First and Count are read after
  // that.
  pager->Setup(Current().size(), PerPage);
  pager->TurnTo(page);
  checked_.clear();
  ShowDelete();
  windowTitle->text = GetString_UI(box_ == Box::Received ? "mail_recieve_list" : "mail_send_list");
  const int first = pager->First();
  // rows.Refresh draws without a new function, so this one looks up mail and mark each time. Row 3
  // of a page that begins at 10 shows mail 13.
  rows.Show(static_cast<std::size_t>(std::max(pager->Count(), 0)), [this, first](MailListUI& row, int i) {
    const Mail& mail = Current()[static_cast<std::size_t>(first + i)];
    row.Show(mail, box_, checked_.contains(mail.mailno));
  });
}

void MailListWindow::ShowDelete() { deleteButton->Enable(!checked_.empty()); }

// True when the press was dealt with here. Opening a mail isn't: it gives false, and Touched tells
// which one it was.
bool MailListWindow::MessageControl(std::string_view message) {
  if (pager->MessageControl(message)) {
    // The pager has already moved; this draws the rows for its new page and drops the marks.
    TurnTo(pager->Page());
    return true;
  }
  const int checked = rows.Touched(message, "CheckButton");
  if (checked < 0) return false;
  const int64_t mailNo = Current()[static_cast<std::size_t>(pager->First() + checked)].mailno;
  // Turns the mark over: erase gives 0 if there was none, and then it is set.
  if (checked_.erase(mailNo) == 0) checked_.insert(mailNo);
  ShowDelete();
  return true;
}

// The pointer leads into the stored box and holds until Setup or Delete changes that box.
const Mail* MailListWindow::Touched(std::string_view message) const {
  const int entry = rows.Touched(message, "MailButton");
  return entry < 0 ? nullptr : &Mails(box_)[static_cast<std::size_t>(pager->First() + entry)];
}

// Gives copies in the order of the box, so the result can be handed to Delete, which erases from
// the box while it reads them.
std::vector<Mail> MailListWindow::Checked() const {
  std::vector<Mail> checked;
  for (auto& mail : Mails(box_))
    if (checked_.contains(mail.mailno)) checked.push_back(mail);
  return checked;
}

void MailListWindow::Delete(const std::vector<Mail>& mails) {
  for (const Mail& deleted : mails)
    std::erase_if(Current(), [&](const Mail& mail) { return mail.mailno == deleted.mailno; });
  UpdateUnreadNum();
  // Goes to the first page, as the one in view may no longer exist, and drops the marks of what is
  // gone.
  TurnTo(0);
}

// Looks in the received mails whichever box is in view; null if the number isn't among them.
Mail* MailListWindow::Received(int64_t mailNo) {
  auto& mails = mails_[static_cast<std::size_t>(Box::Received)];
  const auto found = std::ranges::find(mails, mailNo, &Mail::mailno);
  return found == mails.end() ? nullptr : &*found;
}

void MailListWindow::SetAlreadyRead(int64_t mailNo) {
  if (Mail* mail = Received(mailNo)) mail->readed = 1;
  UpdateUnreadNum();
  rows.Refresh();
}

// The 2 keeps apart a gift that was taken from a mail that had none, which is 0; the detail window
// needs the difference.
void MailListWindow::SetGiftTaken(int64_t mailNo) {
  if (Mail* mail = Received(mailNo)) mail->attachflag = 2;
  rows.Refresh();
}

// Counts the whole box of received mails, not the page, and sets both places that show the number.
void MailListWindow::UpdateUnreadNum() const {
  const auto unread = std::ranges::count(Mails(Box::Received), 0, &Mail::readed);
  Global::account->Account->newMailNum = static_cast<uint32_t>(unread);
  Global::quickMenu->uiParameter.mailCount = static_cast<int32_t>(unread);
}
