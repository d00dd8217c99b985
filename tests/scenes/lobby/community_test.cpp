/*
 * Opens the community windows one at a time in a task of their own, without the scene around them,
 * and feeds them made-up friends, mails and profiles. The task waits for presses while the test
 * body plays the driver, and what the windows return is gathered in locals of the test and checked
 * once the lobby is back. Much of the data is awkward on purpose: endless names, open tags, line
 * breaks and characters that the fields can't show.
 */
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "lobby_screen.hpp"
#include "scenes/lobby/community/friend_list_window.hpp"
#include "scenes/lobby/community/friend_menu.hpp"
#include "scenes/lobby/community/mail_detail_window.hpp"
#include "scenes/lobby/community/vessa_card_window.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "ui/quick_menu.hpp"

using Player = FriendListWindow::Player;

namespace {
// Tags that are never closed, a line break and a word that can't be wrapped: a window that took
// this as markup or let it grow would break its layout.
const std::string Endless = "<size=99><color=red>\n" + std::string(10000, 'W');

Player Friend(int number, std::string name, int level, uint32_t minutes) {
  auto friend_ = New<Parameter::Friend::VessaFriendInfo>();
  friend_->userNo = number;
  friend_->charaName = std::move(name);
  friend_->playerIDName = "ID " + std::to_string(number);
  friend_->level = static_cast<int16_t>(level);
  friend_->diffLoginDate = minutes;
  // A higher number means an older friendship: number 3 dates from 7 January, number 0 from the
  // 10th. Numbers have to stay below 10, or the day would fall out of the month.
  friend_->friendAllowDate = DateTime::FromCalendar(2020, 1, 10 - number);
  friend_->vessaComment = "Hello";
  return friend_;
}
std::vector<Player> Friends() {
  // The minutes lie at the borders between units: 59 is still under an hour, 60 is one hour, 1440
  // is a day and 43200 is thirty days.
  return {Friend(0, Endless, 1, 1440), Friend(1, "Ann", 10, 59), Friend(2, "Bob", 31, 60), Friend(3, "Cid", 30, 43200)};
}
}  // namespace

struct CommunityTest : LobbyScreen {};

TEST_F(CommunityTest, FriendsAreSortedAndChosen) {
  Player chosen;
  // Cid is the oldest friend, Ann was there 59 minutes ago, later than the others, and Bob has the
  // highest level, 31. The list opens anew each round and starts again with friendship, so the
  // presses count from there.
  const std::pair<int, const char*> firsts[]{{0, "Cid"}, {1, "Ann"}, {2, "Bob"}};  // by friendship, login and level
  for (auto& [presses, name] : firsts) {
    Play([&]() -> Task { chosen = co_await CoChooseFriend(Friends()); });
    driver.Expect("4/50");
    for (int i = 0; i < presses; ++i) driver.Press("HeaderSortButton");

    driver.Press("SelectButton0");
    driver.Expect("LobbyScene");
    ASSERT_TRUE(chosen);
    EXPECT_EQ(chosen->charaName, name);
  }
}

TEST_F(CommunityTest, ACardShowsWhateverItsPlayerHasWritten) {
  auto player = Friend(1, Endless, 99, 0);
  player->vessaComment = Endless + std::string(10000, '\n');
  int tries = 0;
  Play([&]() -> Task {
    player->boostChip = Global::item->GetRegularChip().front();
    // The task behind the button says whether the friend was really released. It says no the first
    // time and yes the second, so the button has to stay after one press and vanish after two.
    co_await CoShowVessaCard(player, "UIFriendReleaseButton", "friend_release",
                             [&]() -> TaskOf<bool> { co_return ++tries == 2; });
  });

  driver.Press("ChipButton");
  driver.Expect("Ember");
  // Closes the chip's window; the card below it has to be usable again.
  driver.Press("UICloseButton");
  for (int i = 0; i < 2; ++i) driver.Press("UIFriendReleaseButton");  // the player has changed his mind once
  driver.ExpectGone("UIFriendReleaseButton");
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
}

TEST_F(CommunityTest, TheFriendMenuShowsThePageAndNewRequests) {
  Play([&]() -> Task {
    FriendMenu menu{InterludeBase::Screen()->Footer->object, "FriendMenu"};
    Global::account->Account->newFriendRequestNum = 100;
    menu.Show(FriendMenu::Page::Search);
    EXPECT_TRUE(menu.friendListButton->bEnable);
    // The button of the page that is open can't be pressed, the others can.
    EXPECT_FALSE(menu.friendSearchButton->bEnable);
    Interlude<FriendSearchWindow> search;
    co_await search.CoOpen();
    // CoNext gives nothing once the window is closed, which ends the loop. Until then a search
    // just clears the field, and the test sees that by the name disappearing.
    while (const auto press = co_await search.CoNext())
      if (search.window->charaSearch->Sent(*press)) search.window->Clear();
    co_await search.CoEnd();
    // Nobody presses anything more. The wait keeps the menu, a local of this task, alive while the
    // test reads the number of requests.
    co_await InterludeBase::Screen()->presses.CoNext();
  });
  driver.Type("CharacterNameField", "Ann");
  driver.Expect("Ann");
  driver.Press("CharaSearchButton");
  driver.ExpectGone("Ann");
  driver.Press("UICloseButton");
  driver.Expect("Requests (100)");
}

TEST_F(CommunityTest, AProfileHasNoEmptyComments) {
  const PlayerProfile before{"My card", "I help 😀", 2};
  std::vector<PlayerProfile> written;
  const auto edit = [&]() -> Task { written.push_back(co_await CoEditProfile(before, 0)); };
  Play(edit);

  driver.Press("UIProfileEditButton");

  driver.Press("UICloseButton");
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
  // An untouched profile must come back as it was given. Reading it from the fields would turn the
  // emoji into ■ and count as a change.
  EXPECT_EQ(written.back(), before);  // as it was, though the fields can't show all of it

  Play(edit);
  driver.Press("UIProfileEditButton");
  driver.Type("CardCommentField", "");
  driver.Press("BalloonChangeButton");
  driver.Press("UICloseButton");
  // The empty comment is refused and the editor stays open, so the next line can still write into
  // it.
  driver.Press("UIDialogCloseButton");
  driver.Type("CardCommentField", "New");
  driver.Press("UICloseButton");
  driver.Expect("New");
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
  // Now that something has changed, the fields count, so the emoji is replaced. The balloon went
  // from 2 round to 0.
  EXPECT_EQ(written.back(), (PlayerProfile{"New", "I help ■", 0}));

  Play([&]() -> Task { written.push_back(co_await CoEditProfile({}, 0)); });  // a newcomer, who has nothing to say
  for (auto* button : {"UIProfileEditButton", "UICloseButton", "UICloseButton"}) driver.Press(button);
  driver.Expect("LobbyScene");
  // Empty comments are accepted here because nothing was changed; the refusal above came after an
  // edit.
  EXPECT_EQ(written.back(), PlayerProfile());
}

TEST_F(CommunityTest, MailsHavePagesAndTicks) {
  // Ten mails fit on a page, so 21 make three pages, with mail 20 alone on the last. One fewer
  // makes two.
  std::vector<ConstMail::Mail> mails(21);
  for (int i = 0; i < 21; ++i) {
    mails[i].mailno = 100 + i;
    mails[i].subject = "Subject " + std::to_string(i);
    mails[i].charaname = "Ann";
    // Goes through 0, 1 and 2, so that mails with and without a gift are in the list.
    mails[i].attachflag = i % 3;
  }
  mails[0].subject = mails[0].charaname = Endless;
  std::vector<int64_t> opened, deleted;
  Play([&]() -> Task {
    Interlude<MailListWindow> list;
    list.window->Setup(ConstMail::Box::Received, mails);
    list.window->Show(ConstMail::Box::Received);
    co_await list.CoOpen();
    while (const auto press = co_await list.CoNext()) {
      // The list deals with ticks and page turns itself. The presses it leaves over are for the
      // loop.
      if (list.window->MessageControl(*press)) continue;
      if (list.window->deleteButton->Sent(*press)) {
        // The numbers are noted first, since the ticked mails are gone from the list after Delete.
        for (auto& mail : list.window->Checked()) deleted.push_back(mail.mailno);
        list.window->Delete(list.window->Checked());
      }
      if (const auto* mail = list.window->Touched(*press)) {
        opened.push_back(mail->mailno);
        list.window->SetAlreadyRead(mail->mailno);
      }
    }
    co_await list.CoEnd();
  });

  driver.Expect("01/03");
  EXPECT_EQ(Global::quickMenu->uiParameter.mailCount, 21);
  driver.Press("CheckButton1");
  driver.Press("PrevButton");  // round to the last page: no mail stays ticked
  driver.Expect("Subject 20");
  driver.Press("MailButton0");
  driver.Press("NextButton");
  // If the tick from before the page turn had stayed, this press would remove it and nothing would
  // be deleted.
  driver.Press("CheckButton1");
  driver.Press("CheckButton2");
  // The second press takes the tick off again, so mail 102 stays.
  driver.Press("CheckButton2");
  driver.Press("MailListDeleteButton");
  driver.ExpectGone("Subject 1");
  driver.Expect("01/02");
  EXPECT_THAT(opened, testing::ElementsAre(120));
  EXPECT_THAT(deleted, testing::ElementsAre(101));
  // Of 21 unread mails one was opened and another deleted unread.
  EXPECT_EQ(Global::account->Account->newMailNum, 19u);
}

TEST_F(CommunityTest, AMailIsReadAndAnswered) {
  ConstMail::Mail mail{.userno = 7, .playeridname = "ID", .subject = "Hi", .attachflag = 1};
  // The placeholder stands for the name of the attached item. The doubled backslash makes a
  // backslash and an n in the text, which has to be shown as a line break just like the real one
  // before Bye.
  MailDetailWindow::Body body{.body = "You get $ITEM_NAME$.\\n" + Endless + "\nBye"};
  body.attachitems = {{.itemName = "a hat", .num = 2}};
  Play([&]() -> Task {
    Interlude<MailDetailWindow> detail;
    detail.window->Show(mail, ConstMail::Box::Received, body);
    co_await detail.CoOpen();
    while (const auto press = co_await detail.CoNext())
      if (detail.window->itemReceiveButton->Sent(*press)) {
        // 1 means that a gift is waiting and 2 that it was taken. The same window is shown again
        // with the new state while it is open.
        mail.attachflag = 2;
        detail.window->Show(mail, ConstMail::Box::Received, body);
      }
    Interlude<MailCreateWindow> editor;
    editor.window->Setup(ReplyTo(mail, body));
    co_await editor.CoOpen();
    while (co_await editor.CoNext()) {
    }
    // Nothing was typed, so this is what the reply starts with: the sender as the receiver, and
    // the old text with a mark before its last line.
    EXPECT_EQ(editor.window->Written().destUserNo, 7);
    EXPECT_TRUE(editor.window->Written().body.ends_with("> Bye\n"));
    co_await editor.CoEnd();
  });
  driver.Expect("You get a hat.");

  driver.Press("ItemRecieveButton");
  driver.Press("UICloseButton");
  driver.Expect("Bye");

  // The first close ended the mail and opened the editor; this one ends the editor and with it the
  // task.
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
}
