/*
 * Plays the community scene of the lobby, with its friends, mails, profile and posting pages,
 * against the test's server. Enter chooses the page, the driver presses the buttons as a player
 * would, and the checks compare the screen, the client's globals and the server's account. Many
 * tests change the account behind the client's back, or make a call fail, to see that the client
 * catches up without losing what the player has written or is owed. The account begins with two
 * letters, the first of which carries a gift.
 */
#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "engine/platform.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/item_code.hpp"
#include "net/messages/mail.hpp"
#include "net/messages/service.hpp"
#include "net/result_id.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/quick_menu.hpp"

using Definition::Scene::Request;
using Fault = StandIn::Fault;

// The player has three friends, of whom one has written, and a request for friendship.
struct CommunitySceneTest : LobbyScreen {
  // The lobby is opened once per test, so a test can call this again for another page. The request
  // is set after that and before the community scene opens, since it decides on which page the
  // scene begins.
  void Enter(Request request) {
    if (!isIn_) Open("LobbyScene");
    isIn_ = true;
    Scene::request = request;
    Open("LobbyCommunityScene");
    driver.Wait(1);
  }
  void Close() { driver.Press("UIDialogCloseButton"); }
  auto& Account() { return server.account; }

 private:
  bool isIn_ = false;
};

TEST_F(CommunitySceneTest, PlayersAreFoundAskedAndLetGo) {
  Enter(Request::DirectGotoFriendMenu);
  driver.Press("MenuPlayerSearchButton");
  driver.Press("PlayerSearchButton");
  driver.Expect("Enter a name first");
  Close();
  // Part of a name is enough: this finds Katherine, whose request turns up in the list further
  // down.
  driver.Type("PlayerNameField", "Kath");
  driver.Press("PlayerSearchButton");
  driver.Wait(1);
  driver.Press("SelectButton0");
  driver.Press("UIFriendRequestButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("request has been sent");
  Close();
  driver.Press("UICloseButton");
  driver.Press("SelectButton0");  // nobody is asked twice
  // The driver throws when a button can't be pressed, which is how the tests here show that
  // something is no longer on offer.
  EXPECT_THROW(driver.Press("UIFriendRequestButton"), std::exception);
  driver.Press("UICloseButton");

  driver.Press("UIReturnButton");  // to the search
  driver.Press("RequestListButton");
  driver.Press("ApprovalButton0");
  driver.Expect("You are friends now");
  Close();
  // This counts open requests and not friends: the single request is answered, while the friends
  // have grown from three to four.
  EXPECT_EQ(Global::quickMenu->uiParameter.friendCount, 0);
  EXPECT_EQ(Global::friend_->Friends.size(), 4u);
  driver.Press("RequestTabButton");
  driver.Expect("Katherine");
  driver.Press("CancelButton0");
  driver.Press("UIDialogYesButton");
  Close();
  EXPECT_TRUE(Account().sentRequests.empty());

  driver.Press("FriendListButton");
  driver.Press("SelectButton0");
  driver.Press("UIFriendReleaseButton");
  driver.Press("UIDialogYesButton");
  Close();
  driver.Press("UICloseButton");
  driver.Expect("3/50");
  // Four less the one let go. The client's list and the server's have to agree without the scene
  // being opened again.
  EXPECT_EQ(Global::friend_->Friends.size(), 3u);
  EXPECT_EQ(Account().friends.size(), 3u);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(CommunitySceneTest, WhatHasChangedMeanwhileIsShown) {
  // The call and the result that this test provokes.
  refusals = {"FriendRequestReply 443"};
  Enter(Request::DirectGotoFriendMenu);
  driver.Press("RequestListButton");
  // The list on the screen was fetched before this, so its button still answers a request that the
  // server no longer has.
  Account().receivedRequests.clear();
  driver.Press("RejectionButton0");
  Close();
  driver.Wait(1);
  // After the refusal the outdated row has to go, or the player could press it forever.
  EXPECT_THROW(driver.Press("RejectionButton0"), std::exception);

  // Fills the list up to its limit of 50 with copies of the first friend.
  Account().friends.resize(50, Account().friends.front());
  Account().receivedRequests.resize(1);
  Enter(Request::DirectGotoFriendMenu);
  driver.Press("RequestListButton");
  driver.Press("ApprovalButton0");
  driver.Expect("as many friends");
  // The request outlives the failed approval, so it can be accepted once there is room.
  EXPECT_EQ(Account().receivedRequests.size(), 1u);
}

TEST_F(CommunitySceneTest, WhoIsAskedAgreesAndWrites) {
  Account().sentRequests = Account().receivedRequests;  // both have asked
  // The request lies a minute back, and by the time the page opens it has been agreed to.
  Account().sentRequests.at(0).requestDate = DateTime::Now().AddSeconds(-60);
  Enter(Request::DirectGotoFriendMenu);
  // Three friends and the new one. Both requests concerned the same player, so both have to
  // vanish, and the letter that comes with it makes three out of two.
  driver.Expect("4/50");
  EXPECT_TRUE(Account().sentRequests.empty() && Account().receivedRequests.empty());
  EXPECT_EQ(Account().letters.size(), 3u);
}

TEST_F(CommunitySceneTest, AMailThatIsGoneAlreadyCanBeDeleted) {
  refusals = {"DeleteMailAsync 430"};
  Enter(Request::DirectGotoMailMenu);
  driver.Press("MailButton1");
  // The server loses the mail while it is open on the screen. Its refusal then means that the
  // player's wish is already fulfilled, so it is shown as a success.
  Account().letters.erase(Account().letters.begin() + 1);
  driver.Press("MailDeleteButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("has been deleted");
  Close();
  driver.Press("MailButton0");
  EXPECT_THROW(driver.Press("MailButton1"), std::exception);
}

// Its number would bring the text of one that was read before.
TEST_F(CommunitySceneTest, NoMailGetsTheNumberOfADeletedOne) {
  Enter(Request::DirectGotoMailMenu);
  driver.Press("MailButton1");
  // The text has to be seen before the deletion, because only a text that was shown once could
  // come back under a used number.
  driver.Expect("go on a quest together");
  driver.Press("MailDeleteButton");
  driver.Press("UIDialogYesButton");
  Close();
  driver.Press("MailNewButton");
  driver.Press("AddressSelectButton");
  driver.Press("SelectButton0");
  driver.Type("SubjectField", "Tonight");
  driver.Type("MailEditField", "At the gate!");
  driver.Press("MailSendButton");
  driver.Press("UIDialogYesButton");
  Close();
  driver.Press("MailSendViewButton");
  driver.Press("MailButton0");
  driver.Expect("At the gate!");
}

TEST_F(CommunitySceneTest, AGiftComesOutOfItsMailOnce) {
  // Cuts off the first GetMailAttachItem and lets the later ones through. The exchange runs for
  // that call alone, since the name is tested first, so other calls don't use up the fault.
  server.fault = [isCut = false](auto& name) mutable {
    return !name.starts_with("GetMailAttachItem") || std::exchange(isCut, true) ? Fault::None : Fault::CutOff;
  };
  Enter(Request::DirectGotoMailMenu);
  EXPECT_EQ(Global::quickMenu->uiParameter.mailCount, 2);
  driver.Press("MailButton0");
  driver.Press("MailDeleteButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("a gift that you have not taken");
  // No keeps the mail, so the gift can still be taken from it.
  driver.Press("UIDialogNoButton");
  driver.Press("ItemRecieveButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Expect("You have received");
  Close();
  driver.Press("UICloseButton");
  // Two unread mails less the one that was opened.
  EXPECT_EQ(Global::quickMenu->uiParameter.mailCount, 1);
  EXPECT_THROW(driver.Press("GetAttachItemAllButton"), std::exception);  // there are no others
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Account().letters.at(0).head.readed, 1);  // the server has heard of it
  // The list on the device is emptied once the server knows. When that call fails the entry stays,
  // as a later test shows.
  EXPECT_TRUE(Global::system->UserData.storage.readMailNOList.empty());
}

TEST_F(CommunitySceneTest, EachGiftOfAMailCanBeTaken) {
  auto& gifts = Account().letters.at(0).body.attachitems;
  gifts.resize(2, gifts.front());
  // The copy needs an index of its own, for the index is what tells the server which gift is
  // meant.
  gifts.back().idx = 1;
  Account().letters.at(0).head.endTime = {};  // the server tells none
  std::vector<std::string> taken;
  const int64_t ticket = Wallet::Charge(31);
  server.On([&](StandInCall& call, Tarvex::Common::O::Response::GetMailAttachItemResponse& reply) {
    taken.push_back(call.fields.at("IDX"));
    // AddParams is a pointer and has to be made before it can hold the tickets.
    reply.AddParams = New<Tarvex::Common::O::Response::InputItemCodeResParamsModel>();
    reply.AddParams->confirmScratchTickets = {{.masterNo = ticket, .num = 3}};
  });
  Enter(Request::DirectGotoMailMenu);
  driver.Press("MailButton0");
  for (int i = 0; i < 2; ++i) {
    driver.Press("ItemRecieveButton");
    driver.Press("UIDialogYesButton");
    Close();
  }
  EXPECT_ANY_THROW(driver.Press("ItemRecieveButton"));
  EXPECT_EQ(taken, (std::vector<std::string>{"0", "1"}));
  // Both answers say 3 and the wallet holds 3, not 6: the number is the new total and is not
  // added.
  EXPECT_EQ(Wallet::Get(ticket)->amount, 3);
  // With both gifts taken the warning about gifts must not appear, and a single Yes is enough.
  driver.Press("MailDeleteButton");  // nothing is lost with it
  driver.Press("UIDialogYesButton");
  driver.Expect("has been deleted");
}

TEST_F(CommunitySceneTest, AGiftWithoutRoomHoldsUpNoOther) {
  auto& gifts = Account().letters.at(0).body.attachitems;
  gifts.resize(2, gifts.front());
  // The first gift becomes a chip that needs a place in the pack, and a limit of 1 leaves none.
  // The second keeps its old kind and doesn't need one.
  gifts.front().masterNo = Account().details.itemsInPack.front().masterno;
  gifts.back().idx = 1;
  Account().details.chipPackMax = 1;
  Enter(Request::DirectGotoMailMenu);
  driver.Press("MailButton0");
  // This press has to pass over the first gift and bring the second. The next one finds nothing
  // but the first and says why it stays.
  driver.Press("ItemRecieveButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("You have received");
  Close();
  driver.Press("ItemRecieveButton");
  driver.Expect("no room for this gift");
}

// There is room for the first of them only.
TEST_F(CommunitySceneTest, WhatIsLeftOfAMailIsKnown) {
  auto& gifts = Account().letters.at(0).body.attachitems;
  gifts.resize(2, gifts.front());
  gifts.front().num = 1;
  gifts.back().idx = 1;
  // The other way round from the test before: the first gift fits and the second doesn't.
  gifts.back().masterNo = Account().details.itemsInPack.front().masterno;
  Account().details.chipPackMax = 1;
  Enter(Request::DirectGotoMailMenu);
  driver.Press("GetAttachItemAllButton");
  driver.Expect("no room for some of the gifts");
  Close();
  ExpectSame();
  driver.Press("MailButton0");
  // The mail is opened after the gifts were fetched from the list, and it must offer just the
  // second. If it still offered the first, this press would ask instead of telling that there is
  // no room.
  driver.Press("ItemRecieveButton");
  driver.Expect("no room for this gift");
}

// The device remembers what was read until the server has heard of it.
TEST_F(CommunitySceneTest, WhoLeavesHisMailsIsInTheLobbyWithoutAnAnswer) {
  Enter(Request::DirectGotoMailMenu);
  driver.Press("MailButton1");
  driver.Press("UICloseButton");
  // Set after the mail was opened, so that its text arrives and the fault hits the call made on
  // leaving, which reports what was read.
  server.fault = [](auto& name) { return name.starts_with("GetMailBody") ? Fault::Lost : Fault::None; };
  driver.Press("UIReturnButton");
  driver.Press("UIDialogNoButton");  // and doesn't try again
  driver.Expect("LobbyScene");
  // The server never heard of it, so the number stays on the device for another time.
  EXPECT_EQ(Global::system->UserData.storage.readMailNOList.size(), 1u);
}

TEST_F(CommunitySceneTest, AMailReachesAFriend) {
  Enter(Request::DirectGotoMailMenu);
  driver.Press("MailNewButton");
  driver.Press("MailSendButton");
  driver.Expect("who gets this mail");
  Close();
  driver.Press("AddressSelectButton");
  driver.Press("SelectButton1");
  driver.Type("MailEditField", "Tonight at the gate?");
  driver.Press("MailSendButton");
  driver.Expect("It has no subject");
  // No leads back to the editor, where the subject can be filled in.
  driver.Press("UIDialogNoButton");
  driver.Type("SubjectField", "Quest");
  driver.Press("UICloseButton");  // not yet
  // Closing the editor would throw the letter away, so it asks first, and No keeps address and
  // text.
  driver.Press("UIDialogNoButton");
  driver.Press("MailSendButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("has been sent");
  Close();
  driver.Press("MailSendViewButton");
  driver.Expect("Quest");
  driver.Press("CheckButton0");
  driver.Press("MailListDeleteButton");
  driver.Press("UIDialogNoButton");
  driver.Press("MailListDeleteButton");  // it is still ticked
  driver.Press("UIDialogYesButton");
  Close();
  // The sent letter was the third and is deleted again, which leaves the two from the beginning.
  EXPECT_EQ(Account().letters.size(), 2u);

  // Who doesn't answer a mail after all is back with it, and who has is done with it.
  for (auto* button : {"MailRecieveViewButton", "MailButton1", "MailReplyButton", "UICloseButton", "UIDialogYesButton"})
    driver.Press(button);
  driver.Expect("A mail to you");
  // The open mail covers the page, so the page's own return button is out of reach.
  EXPECT_THROW(driver.Press("UIReturnButton"), std::exception);
  driver.Press("UICloseButton");
  for (auto* button : {"MailButton1", "MailReplyButton", "MailSendButton", "UIDialogYesButton"}) driver.Press(button);
  Close();
  // After sending, the list is in front again and not the mail that was answered.
  driver.Expect("MailNewButton");
}

TEST_F(CommunitySceneTest, WhoIsNoFriendAnyMoreIsNotOfferedAgain) {
  refusals = {"SendMailAsync 423"};
  Enter(Request::DirectGotoMailMenu);
  for (auto* button : {"MailNewButton", "AddressSelectButton", "SelectButton0"}) driver.Press(button);
  // The friend is chosen before this and gone when the letter is sent.
  Account().friends.clear();
  driver.Press("MailSendButton");
  driver.Press("UIDialogYesButton");
  Close();
  driver.Press("AddressSelectButton");
  // The refusal has to make the client fetch its friends anew, or the list would offer the same
  // player again.
  driver.Expect("0/50");
}

TEST_F(CommunitySceneTest, WordsThatTheServerRefusesCanBeChanged) {
  server.On([](StandInCall& call, Tarvex::Common::O::Response::SendMailResponse&) {
    call.result = ResultID::FAILED_INVALID_INPUT;
  });
  Enter(Request::DirectGotoMailMenu);
  for (auto* button : {"MailNewButton", "AddressSelectButton", "SelectButton0"}) driver.Press(button);
  driver.Type("MailEditField", "A long letter");
  driver.Press("MailSendButton");
  driver.Press("UIDialogYesButton");
  Close();
  // Closing the message must lead back to the editor with the text in place. The press below shows
  // that it can be sent again.
  driver.Expect("A long letter");
  driver.Press("MailSendButton");
}

TEST_F(CommunitySceneTest, ACardThatTheServerRefusesCanBeChanged) {
  server.On([](StandInCall& call, Tarvex::Common::O::Response::EditUserProfileResponse&) {
    call.result = ResultID::FAILED_INVALID_INPUT;
  });
  // Neither comment may be empty, as the editor would complain about that before the server is
  // asked.
  Account().comment = Account().helperComment = "Hi";
  for (const bool isLeaving : {false, true}) {  // the lobby, which has to wait then
    SCOPED_TRACE(isLeaving);
    Enter(Request::DirectGotoProfileMenu);
    driver.Press("UIProfileEditButton");
    driver.Type("CardCommentField", "A fine word");
    // Both ways out raise the same question about saving. When the server refuses, the order has
    // to wait too, because the player's words would be lost with the scene.
    if (isLeaving)
      OrderToLeave("LobbyClassScene");
    else
      for (auto* button : {"UICloseButton", "UICloseButton"}) driver.Press(button);
    driver.Press("UIDialogYesButton");
    Close();
    driver.Expect("A fine word");
    driver.Press("UIProfileEditButton");
  }
}

TEST_F(CommunitySceneTest, AChangedCardIsSavedWhenThePlayerWants) {
  Account().comment = "Old";
  Account().helperComment = "Hi";
  // The round without saving comes first: it expects the old comment, which the other round
  // overwrites.
  for (const bool isWanted : {false, true}) {
    Enter(Request::DirectGotoProfileMenu);
    driver.Press("UIProfileEditButton");
    driver.Type("CardCommentField", "New");
    driver.Press("UICloseButton");
    driver.Press("UICloseButton");
    // Closing the question is a third answer beside Yes and No: it neither saves nor leaves.
    Close();  // not yet
    driver.Expect("New");
    driver.Press("UICloseButton");
    driver.Press(isWanted ? "UIDialogYesButton" : "UIDialogNoButton");
    driver.Expect("LobbyScene");
    EXPECT_EQ(Account().comment, isWanted ? "New" : "Old");
  }
  // Saving sends the whole profile, so the comment that was not touched has to come through
  // unchanged.
  EXPECT_EQ(Account().helperComment, "Hi");
}

TEST_F(CommunitySceneTest, ThePlayerPostsOnceADay) {
  Enter(Request::DirectGotoSNSMenu);
  driver.Press("UITwitterButton");
  driver.Wait(1);
  // Plays the part of the browser, which comes back to the game with a link once the player has
  // agreed.
  PlatformFeed::Send(PlatformMessage::NoticeURL, "https://social.example/done?code=1");
  driver.Wait(1);
  driver.Expect("Your account is linked");
  Close();
  driver.Press("UISubmitWindowButton");
  driver.Type("AnswerField", "");
  driver.Press("UISubmitButton");
  // An empty text is turned down with the same message as one that is too long.
  driver.Expect("at most 45");
  Close();
  driver.Type("AnswerField", "a & b");
  driver.Press("UIReturnButton");
  driver.Press("UISubmitWindowButton");  // it is still there
  driver.Press("UISubmitButton");
  driver.Expect("has been posted");
  Close();
  driver.Expect("LobbyScene");
  // Stops the test here if nothing was posted, since the next line reads the first post.
  ASSERT_EQ(Account().posts.size(), 1u);
  // Spaces and the ampersand have to be encoded, or the text would end at the ampersand when read
  // as a parameter.
  EXPECT_NE(Account().posts[0].find("a%20%26%20b"), std::string::npos) << Account().posts[0];
  Enter(Request::DirectGotoSNSMenu);
  EXPECT_THROW(driver.Press("UISubmitWindowButton"), std::exception);  // not again today
}

TEST_F(CommunitySceneTest, AnOrderToLeaveIsFollowedFromEveryPage) {
  // The way lists the buttons to press after entering. An empty one means that the order arrives
  // on the page where the scene begins.
  const struct {
    Request request;
    std::vector<const char*> way;
  } cases[]{{Request::DirectGotoMailMenu, {}},
            {Request::DirectGotoMailMenu, {"MailButton0"}},
            {Request::DirectGotoFriendMenu, {"SelectButton0"}},
            {Request::DirectGotoFriendMenu, {"MenuPlayerSearchButton"}},
            {Request::DirectGotoProfileMenu, {}},
            {Request::DirectGotoHelpMenu, {}},
            {Request::DirectGotoSNSMenu, {}}};
  for (auto& [request, way] : cases) {
    Enter(request);
    for (auto* control : way) driver.Press(control);
    OrderToLeave("LobbyClassScene");
    driver.Expect("LobbyClassScene");
  }
}

TEST_F(CommunitySceneTest, FriendsLooksAreFetched) {
  using namespace Tarvex::Common::O::Response;
  std::vector<std::string> reported;
  server.On([&](StandInCall& call, AddCostumeDownloadLogResponse&) { reported.push_back(call.fields.at("COMMENT")); });
  server.On([&](StandInCall& call, GetFriendCharaBasicInfoListResponse& reply) {
    using Tarvex::Common::O::Character::SexType;
    // One answer for each number asked for. The first friend is male and the others are female,
    // while the character number is the same for all, so looks that were kept by that number alone
    // would be mixed up.
    for (std::size_t i = 0; i < call.List("REQUSERNO").size(); ++i) {
      auto& looks = reply.friendCharaBasicInfos.emplace_back(call.account.character);
      looks.charano = 1;  // as with everybody who has one character
      looks.sextype = i == 0 ? SexType::Male : SexType::Female;
    }
  });
  Enter(Request::DirectGotoFriendMenu);
  driver.Expect("Not downloaded yet");
  driver.Press("DownloadFriendsLooksButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("have been downloaded");
  const auto isFace = [](auto& part) { return part.starts_with("Face"); };
  // Three friends have two different faces, as the two women share theirs. The loop below makes
  // sure that a shared part is fetched once and not once per friend.
  EXPECT_EQ(std::ranges::count_if(reported, isFace), 2) << "not everybody looks like the first friend";
  for (auto& part : reported) EXPECT_EQ(std::ranges::count(reported, part), 1) << part;
  Close();
  driver.ExpectGone("Not downloaded yet");
  // The friends go on the server while the page stays open, so the button has to find out for
  // itself that there is nobody left.
  Account().friends.clear();
  driver.Press("DownloadFriendsLooksButton");
  driver.Expect("You have no friends yet");
  Close();
}
