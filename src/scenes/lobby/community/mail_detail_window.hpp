#pragma once
#include "scenes/lobby/community/mail_list_window.hpp"
#include "ui/ui_text_field.hpp"

// A mail to read.
class MailDetailWindow : public CMotion::Possession {
 public:
  using Body = Tarvex::Common::O::Response::GetMailBody;

  Child<TextMesh> windowTitle{this, "Title"};
  Child<TextMesh> dateText{this, "Date"}, partnerText{this, "Partner"}, subjectText{this, "Subject"};
  ScrollArea area{this, "Body"};
  Child<TextMesh> bodyText{area.table, "Text"};
  Child<TextMesh> gifts{this, "Gifts"};
  Child<UICommonButton> itemReceiveButton{this, "ItemRecieveButton"}, reply{this, "MailReplyButton"},
      deleteButton{this, "MailDeleteButton", Irrevocable};

  void Show(const ConstMail::Mail& mail, ConstMail::Box box, const Body& body);  // again after the gift was taken
  void OnBuilt() override;
};

// What is sent. Nobody can be chosen who isn't a friend.
struct SendMailParam {
  int32_t destUserNo = 0;  // 0: nobody yet
  std::string toName;      // as it is shown
  std::string subject, body;
};

// A mail that the player writes. It keeps what he has written until it is set up anew.
class MailCreateWindow : public CMotion::Possession {
 public:
  Child<TextMesh> windowTitle{this, "Title"};
  Child<UICommonButton> addressButton{this, "AddressSelectButton"};
  Child<TextMesh> toText{addressButton, "To"};
  Child<UITextField> subject{this, "SubjectField"};
  ScrollArea area{this, "Body"};
  Child<UITextField> body{area.table, "MailEditField"};
  Child<UICommonButton> send{this, "MailSendButton"};

  void Setup(const SendMailParam& mail = {});
  void OnBuilt() override;
  void SetToUser(int32_t userNo, const std::string& name);
  SendMailParam Written() const { return {toUserNo_, toText->text, subject->textField, body->textField}; }

 private:
  int32_t toUserNo_ = 0;
};

// An answer, with what it answers to.
SendMailParam ReplyTo(const ConstMail::Mail& mail, const MailDetailWindow::Body& body);
