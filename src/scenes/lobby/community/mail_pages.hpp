#pragma once
#include <map>

#include "scenes/lobby/community/friend_list_window.hpp"
#include "scenes/lobby/community/lobby_community_scene.hpp"
#include "scenes/lobby/community/mail_detail_window.hpp"

// The mails that the player has received and sent.
class MailPages {
 public:
  explicit MailPages(LobbyCommunityScene& screen) : screen_(screen) {}
  Task CoShow();

 private:
  using Mail = ConstMail::Mail;
  using Box = ConstMail::Box;
  using Numbers = std::vector<int64_t>;

  Task CoLoadReceived();
  Task CoLoadSent();
  Task CoFetchBodies(Numbers mails);  // and tells the server what has been read on this device
  Task CoReportRead() { return CoFetchBodies({}); }
  void ShowAround();                   // what goes with the list: the guide, whether gifts wait
  TaskOf<bool> CoFollow(Press press);  // false: the player leaves

  TaskOf<bool> CoHasBody(Mail mail);
  Task CoRead(Mail mail);
  Task CoTakeGift(Mail& mail);  // the next one
  Task CoTakeAll();
  TaskOf<bool> CoDelete(std::vector<Mail> mails);  // whether the player has done it
  TaskOf<bool> CoWrite(SendMailParam mail);
  TaskOf<bool> CoSend(SendMailParam mail);
  void SetGiftTaken(int64_t mailNo);

  LobbyCommunityScene& screen_;
  Child<MailListWindow> list_{screen_.world2D, "MailListWindow", Hidden};
  std::map<int64_t, MailDetailWindow::Body> bodies_;
  std::optional<std::vector<FriendListWindow::Player>> friends_;  // who can be written to
  bool hasSent_ = false;                                          // the list of sent mails is up to date
};
