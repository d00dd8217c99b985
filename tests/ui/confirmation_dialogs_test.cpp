#include "ui/dialog/sale_dialogs.hpp"
#include "ui/dialog/scratch_dialogs.hpp"
#include "ui/dialog/tower_dialogs.hpp"
#include "ui/dialog_screen.hpp"

using ConfirmationDialogTest = DialogScreen;

TEST_F(ConfirmationDialogTest, EveryKindShowsItsTextsAndAnswersItsButtons) {
  const Answer close{"UIDialogCloseButton", &Pattern::OnCloseCallback};
  const Answer yes{"UIDialogYesButton", &Pattern::OnYesCallback}, no{"UIDialogNoButton", &Pattern::OnNoCallback};
  Play(Dialog<DialogManager::ChoiceEnemyChipDialog>(), {"A message"},
       {{"UIDialogFirstButton", &Pattern::OnFirstCallback},
        {"UIDialogSecondButton", &Pattern::OnSecondCallback},
        {"UIDialogThirdButton", &Pattern::OnThirdCallback},
        close});
  Play(New<DialogManager::AllSaleRareEnemyChipConfirmDialog>(), {}, {yes, no, close});
  Play(New<DialogManager::AcceptBoxAllSaleConfirmDialog>(), {}, {yes, no, close});
  Play(New<DialogManager::AutoSaleSettingSaveDialog>(), {}, {yes, no, close});

  Play(Dialog<DialogManager::PickupScratchWindow>(DialogManager::ButtonID::PickupScratchWithGoToReset), {},
       {{"UIDialogPickupYesButton", &Pattern::OnPickupScratchYesCallback},
        {"UIDialogPickupNoButton", &Pattern::OnPickupScratchNoCallback},
        {"UIDialogPickupGoToResetButton", &Pattern::OnPickupScratchGoToResetCallback}});
  Play(New<DialogManager::PointGachaWindow>(), {},
       {{"UIDialogPickupFixButton", &Pattern::OnPickupScratchYesCallback},
        {"UIDialogPickupBackButton", &Pattern::OnPickupScratchNoCallback}});
  Play(New<DialogManager::GachaResultItemListWindow>(), {}, {close});

  auto sale = Dialog<SaleAcceptBoxInfo>();
  sale->items = {{"Sword", "12"}, {"Potion", ""}};
  sale->CorranTitle = "Money";
  sale->CorranValue = "3 to 15";
  Play(sale, {"A title", "A message", "Money\n  3 to 15\n  Sword\n  12\n  Potion\n"}, {yes, no});

  Play(New<TowerQuestBlockInfoPattern>(), {}, {close});
  Play(New<DialogManager::TowerQuestBlockDetailInfoDialog>(), {}, {no});
  auto rewards = Dialog<DialogManager::TowerQuestBlockRewardDialog>();
  rewards->ButtonText = {"Enough"};
  Play(rewards, {"A title", "[UIDialogCloseButton] Enough"}, {close});
}

TEST_F(ConfirmationDialogTest, TheInfoAboutATowerBlockStandsWhereItBelongs) {
  auto info = New<DialogManager::TowerQuestBlockDetailInfoDialog>();
  info->parent = SceneObject::New("Place", Scene::scene->world2D);
  Open(info);
  EXPECT_TRUE(info->parent->Find("UITowerQuestBlockDetailInfoDialog(Clone)"));
}
