/*
 * Plays two friend dialogs through DialogScreen, comparing the texts they show and the callbacks
 * behind their buttons, then sends a sort dialog two button messages in a row to see that it
 * answers once.
 */
#include "ui/dialog/friend_dialogs.hpp"

#include "ui/dialog_screen.hpp"

using FriendDialogsTest = DialogScreen;

TEST_F(FriendDialogsTest, EveryKindShowsItsTextsAndAnswersItsButtons) {
  auto request = Dialog<DialogManager::ConfirmFriendRequest>();
  request->charaName = "Ada";
  // The placeholder stands twice, so replacing just its first occurrence would fail.
  request->Message = "<%chara_name>! It is <%chara_name>!";
  Play(request, {"A title", "Ada! It is Ada!"},
       {{"UIDialogYesButton", &Pattern::OnYesCallback}, {"UIDialogNoButton", &Pattern::OnNoCallback}});
  auto title = Dialog<DialogManager::GotNewRankingTitle>(DialogManager::ButtonID::Close);
  title->RankingQuestType = RankingTitleDefinition::RankingQuestType::EternalTower;
  title->RankingNumber = title->JoinRankingNumber = 1;
  Play(title, {"tower_name: rank 1"}, {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});
}

TEST_F(FriendDialogsTest, ASortButtonAnswersOnce) {
  Texts({{"fellow_list_sort_order_title_hunter", "Hunters"}});
  auto sort = Dialog<FellowListSortInfo>(DialogManager::ButtonID::None);
  std::vector<FellowListSortInfo::SortType> answers;
  sort->OnSortButton = [&](auto type) { answers.push_back(type); };
  Open(sort);
  driver.Expect("[UISortButton4] Hunters");
  // No frame runs between the two messages, so the second reaches a dialog that has already
  // answered. Button 14 settles the sort type, and button 4 must add nothing to the vector.
  for (auto* button : {"UISortButton14", "UISortButton4"}) Scene::Message(button);  // two fingers
  driver.ExpectGone("A title");
  EXPECT_EQ(answers, std::vector{FellowListSortInfo::SortType::FriendClassSkillCp});
}
