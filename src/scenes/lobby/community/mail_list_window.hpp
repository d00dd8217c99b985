#pragma once
#include <array>
#include <set>

#include "net/messages/mail.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/pager.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_toggle_button.hpp"

namespace ConstMail {
using Mail = Tarvex::Common::O::Mail::MailListParam;
enum class Box { Received, Sent };

// As they are shown. Those of the game itself may hold tags.
std::string SubjectOf(const Mail& mail);
std::string PartnerOf(const Mail& mail);  // who has sent it, or gets it
std::string NameOf(const Tarvex::Common::O::Response::GetMailBodyAttachItem& gift);
bool HasGift(const Tarvex::Common::O::Response::GetMailBody& body);  // that hasn't been taken yet
}  // namespace ConstMail

struct MailListUI : Component {
  static constexpr const char* Name = "Mail";
  static constexpr float Height = 100;

  Child<UIToggleButton> check{this, "CheckButton"};
  Child<TextMesh> summary{this, "Summary"};  // subject, date and name
  Child<TextMesh> gift{this, "Gift"};        // it has one that waits
  Child<UICommonButton> open{this, "MailButton"};

  void SetNumber(int number);
  void Show(const ConstMail::Mail& mail, ConstMail::Box box, bool isChecked);
};

// The mails that the player has received and those that he has sent, ten to a page. He ticks those to delete.
//   if (const auto* mail = mails->Touched(press)) co_await CoRead(*mail);
class MailListWindow : public ListWindow<MailListUI> {
 public:
  using Mail = ConstMail::Mail;
  using Box = ConstMail::Box;

  Child<UICommonButton> viewReceived{head, "MailRecieveViewButton"}, viewSent{head, "MailSendViewButton"};
  Child<UICommonButton> write{head, "MailNewButton"}, deleteButton{head, "MailListDeleteButton", Irrevocable};
  Child<Pager> pager{this, "Pager"};

  void OnBuilt() override;
  void Setup(Box box, std::vector<Mail> mails);
  void Show(Box box);  // from its first page
  Box Shown() const { return box_; }
  const std::vector<Mail>& Mails(Box box) const { return mails_[static_cast<std::size_t>(box)]; }

  bool MessageControl(std::string_view message);  // turns pages and ticks mails; false: it is for somebody else
  const Mail* Touched(std::string_view message) const;
  std::vector<Mail> Checked() const;

  // What has happened to a mail. The quick menu follows.
  void Delete(const std::vector<Mail>& mails);
  void SetAlreadyRead(int64_t mailNo);
  void SetGiftTaken(int64_t mailNo);

 private:
  static constexpr int PerPage = 10;
  std::vector<Mail>& Current() { return mails_[static_cast<std::size_t>(box_)]; }
  Mail* Received(int64_t mailNo);
  void TurnTo(int page);
  void ShowDelete();
  void UpdateUnreadNum() const;

  std::array<std::vector<Mail>, 2> mails_;
  Box box_ = Box::Received;
  std::set<int64_t> checked_;  // by number
};
