/*
 * Checks that the tower's info dialog opens below the object it is given, and that the reward
 * dialog shows its title, its button text and reports its closing.
 */
#include "ui/dialog/tower_dialogs.hpp"

#include "ui/dialog_screen.hpp"

using TowerDialogTest = DialogScreen;

TEST_F(TowerDialogTest, TheInfoStandsWhereItBelongs) {
  auto info = New<DialogManager::TowerQuestBlockDetailInfoDialog>();
  info->parent = SceneObject::New("Place", Scene::scene->world2D);
  // The dialog has to be in its place by the time this is called.
  info->OnDialogOpenCallback = [&] { EXPECT_TRUE(info->parent->Find("UITowerQuestBlockDetailInfoDialog(Clone)")); };
  Play(info, {}, {{"UIDialogNoButton", &Pattern::OnNoCallback}});
}

TEST_F(TowerDialogTest, Rewards) {
  auto rewards = Dialog<DialogManager::TowerQuestBlockRewardDialog>();
  rewards->ButtonText = {"Enough"};
  Play(rewards, {"A title", "[UIDialogCloseButton] Enough"}, {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});
}
