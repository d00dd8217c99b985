/*
 * Plays confirmation dialogs for sales, scratches, the lab and the tower: a pattern is filled,
 * opened, compared with the expected texts and answered by its buttons. Play does the whole round
 * for each listed button, while the tests that look at the scene or send messages use Open and
 * close the dialog themselves where they need to. Where no texts are set up, the keys stand in the
 * expected strings in their place.
 */
#include "model/item/chip.hpp"
#include "ui/dialog/lab_dialogs.hpp"
#include "ui/dialog/sale_dialogs.hpp"
#include "ui/dialog/scratch_dialogs.hpp"
#include "ui/dialog/tower_dialogs.hpp"
#include "ui/dialog_screen.hpp"

using ConfirmationDialogTest = DialogScreen;

TEST_F(ConfirmationDialogTest, EveryKindShowsItsTextsAndAnswersItsButtons) {
  // An Answer pairs the name of a button with the callback member of Pattern that pressing it has
  // to call.
  const Answer close{"UIDialogCloseButton", &Pattern::OnCloseCallback};
  const Answer yes{"UIDialogYesButton", &Pattern::OnYesCallback}, no{"UIDialogNoButton", &Pattern::OnNoCallback};
  // A pattern from Dialog already carries texts such as "A title" and "A message", which the
  // expected strings count on. One from New has only what the test puts in.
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
  Play(New<DialogManager::PointGachaWindow>(), {"scratch_gc_discharge_title"},
       {{"UIDialogPickupFixButton", &Pattern::OnPickupScratchYesCallback},
        {"UIDialogPickupBackButton", &Pattern::OnPickupScratchNoCallback}});
  Play(New<DialogManager::GachaResultItemListWindow>(), {"sratch_result_item_list_dialog_t"}, {close});

  auto sale = Dialog<SaleAcceptBoxInfo>();
  // The Potion has no price, and with it the whole "Corran:" line is left out below its name.
  sale->items = {{"Sword", "12"}, {"Potion", ""}};
  sale->CorranTitle = "Money";
  sale->CorranValue = "3 to 15";
  Play(sale, {"A title", "A message", "Money\n  3 to 15\n  Sword\n  Corran: 12\n  Potion\n"}, {yes, no});

  Play(New<TowerQuestBlockInfoPattern>(), {}, {close});
  Play(New<DialogManager::TowerQuestBlockDetailInfoDialog>(), {}, {no});
  auto rewards = Dialog<DialogManager::TowerQuestBlockRewardDialog>();
  // This text replaces the label of the close button; its callback stays the same.
  rewards->ButtonText = {"Enough"};
  Play(rewards, {"A title", "[UIDialogCloseButton] Enough"}, {close});

  Play(Dialog<DialogManager::DarkerBlastGrindResultWindow>(DialogManager::ButtonID::PetRecovery), {},
       {{"UIDialogPetRecoveryButton", &Pattern::OnPetRecoveryCallback}, no});
}

TEST_F(ConfirmationDialogTest, PrizesOfOneNameAreCountedAndTheSpecialOnesComeFirst) {
  Texts({{"sratch_result_item_list_dialog_b", "All of it"},
         {"sratch_result_item_list_dialog_b_bonus", "{0} to go"},
         {"sratch_result_item_list_dialog_item", "{0} x{1}"}});
  auto dialog = New<DialogManager::GachaResultItemListWindow>();
  const auto add = [&](const char* name, bool isPopular, bool isHighlight) {
    auto item = New<Parameter::Item::CommonData>();
    item->Name = name;
    dialog->itemList.push_back({item, isPopular, isHighlight});
  };
  // Bow is drawn first but comes last. Only one of the two Axes is popular, yet that lifts both of
  // them to the front as "Axe x2", followed by the highlighted Cap.
  add("Bow", false, false);
  add("Axe", true, false);
  add("Bow", false, false);
  add("Cap", false, true);
  add("Axe", false, false);
  Play(dialog, {"All of it\n", "Axe x2\n  Cap x1\n  Bow x2\n"}, {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});
  // With a count of 0 the dialog said "All of it"; any draws still to go switch it to the other
  // text, here with 9 filled in.
  dialog->nextBonusCount = 9;
  Open(dialog);
  driver.Expect("9 to go");
}

TEST_F(ConfirmationDialogTest, ChosenChipsStandByTheirRarity) {
  Texts({{"scratch_pickup_select_fix_rarity", "{0} stars"}});
  auto dialog = Dialog<DialogManager::PickupScratchWindow>(DialogManager::ButtonID::PickupScratch);
  for (auto& [name, rarity] : {std::pair("Ash", 12), {"Bay", 13}, {"Elm", 12}, {"Fir", 12}, {"Oak", 12}}) {
    auto chip = New<Parameter::Item::Chip::BaseData>();
    chip->Name = name;
    chip->Rarity = static_cast<uint8_t>(rarity);
    dialog->_chipList.push_back(chip);
  }
  // These are not indexes, or Ash and Elm would carry the tick. The expected text fits a list that
  // runs beside the chips: 0 leaves Ash plain, 2 ticks Bay, and the chips beyond its end aren't
  // chosen. The higher rarity comes first, and equal ones keep the order in which they were added.
  dialog->_chipSelectedList = {0, 2};
  Play(dialog, {"13 stars\n  ✓ Bay\n  12 stars\n  Ash\n  Elm\n  Fir\n  Oak\n"},
       {{"UIDialogPickupYesButton", &Pattern::OnPickupScratchYesCallback}});
}

TEST_F(ConfirmationDialogTest, EqualMaterialIsCounted) {
  auto dialog = Dialog<DialogManager::LvMaxCostMaterialDialog>();
  // Chip 7 comes three times, not all of them side by side, and makes one entry that needs 3. The
  // others need 1 each, and the player holds none of them, hence the 0 in front.
  for (int64_t chip : {7, 3, 7, 7, 4, 5, 6}) {
    auto material = New<Parameter::Item::Chip::BaseData>();
    material->ItemNO = chip;
    dialog->materialChipList.push_back(material);
  }
  Play(dialog, {"A title", "A message", "0/3\n  Held / needed: 0/1\n  Held / needed: 0/1\n"},
       {{"UIDialogYesButton", &Pattern::OnYesCallback}});
}

TEST_F(ConfirmationDialogTest, AnAwakeningTellsWhatItGives) {
  auto dialog = New<DialogManager::AwakeningConfirmDialog>();
  // The three material lists belong together by position, so they need the same length. Both
  // entries have the same master number and still get a line each.
  dialog->MaterialTextList = {"5/2", "1/1"};
  dialog->MaterialMasterNoList = {51, 51};
  dialog->MaterialIconList = {1, 2};
  dialog->LvTxt_BeforeNum = 60;
  dialog->SkillTxt2 = "Hits harder";
  const std::vector<Answer> yesNo{{"UIDialogYesButton", &Pattern::OnYesCallback},
                                  {"UIDialogNoButton", &Pattern::OnNoCallback}};
  // The strings are searched for as parts of what is shown, so "Hits" is enough for "Hits harder".
  Play(dialog,
       {"chip_awake_skill_dialog_t_decide",
        "Held / needed: 5/2\n  Held / needed: 1/1\n  chip_awake_skill_dialog_b_decide_t_details", "Hits"},
       yesNo);
  // The same pattern now stands for an awakening, which adds the warning about rare material and
  // the line with the level before it, 60.
  dialog->isAwake = dialog->isRareMaterial = true;
  Play(dialog,
       {"chip_awake_dialog_w_rarematerial\n  chip_awake_dialog_b_decide",
        "t_details\n  60 → chip_awake_dialog_b_decide_b_afterchiplv"},
       yesNo);
}

TEST_F(ConfirmationDialogTest, TheFrameOfAnAwakeningIsAsHighAsItsSections) {
  auto dialog = New<DialogAwakeningResultInfo>();
  dialog->SkillName = "Rage";
  dialog->SkillTxt = "Hits harder";
  dialog->LvTxt_AfterNum = 70;
  // The heights add up by section: 340 is the plain result, the line for the highest skill level
  // adds 50, and the awakening with its two level lines adds 110.
  struct {
    bool isAwake, isSkillLevelMax;
    std::string texts;
    float height;
  } cases[] = {
      {false, false, "chip_awake_skill_dialog_t_done\n  SKILL LEVEL UP\n  Rage\n  Hits harder", 340},
      {false, true, "chip_awake_skill_dialog_t_done\n  SKILL LEVEL UP\n  SKILL LEVEL MAX\n  Rage\n  Hits harder", 390},
      {true, false,
       "chip_awake_dialog_t_done\n  AWAKENED\n  SKILL LEVEL UP\n  Highest Level Before: 0\n  Highest Level After: 70\n "
       " Rage\n  Hits harder",
       450}};
  for (auto& [isAwake, isSkillLevelMax, texts, height] : cases) {
    dialog->isAwake = isAwake;
    dialog->isSkillLevelMax = isSkillLevelMax;
    Play(dialog, {texts}, {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});
    // Play has already answered and closed the dialog, so it is opened once more to measure its
    // frame.
    Open(dialog);
    EXPECT_EQ(Scene::scene->world2D->Find("AwakeningCompletedDialog(Clone)/WindowDialog/WindowFrame")->localScale.y,
              height);
    Dialogs().Close();
    // The next round looks the window up by the same name, so this one gets a second to disappear.
    driver.Wait(1);
  }
}

TEST_F(ConfirmationDialogTest, TheInfoAboutATowerBlockStandsWhereItBelongs) {
  auto info = New<DialogManager::TowerQuestBlockDetailInfoDialog>();
  // With a parent set, the window has to be found directly under that object.
  info->parent = SceneObject::New("Place", Scene::scene->world2D);
  Open(info);
  EXPECT_TRUE(info->parent->Find("UITowerQuestBlockDetailInfoDialog(Clone)"));
}

TEST_F(ConfirmationDialogTest, TowerRewardsAndPickupItemsHaveDetails) {
  const int64_t weapon = 1;
  auto dialog = New<DialogManager::TowerQuestBlockRewardDialog>();
  // The icons are numbered from 1 and reported from 0. Icon 01 has no master number and 03 lies
  // beyond the two rewards, so of those only 02 answers, as 1. The pickup items start at 05, which
  // gives 4, and 06 lies beyond the single one.
  dialog->rewardInfo.resize(2);
  dialog->rewardInfo[1].masterno = weapon;
  dialog->pickupInfo.resize(1);
  dialog->pickupInfo[0].masterno = weapon;
  std::vector<int> icons;
  dialog->OnRewardDetailInfoCallback = [&](int icon) { icons.push_back(icon); };
  Open(dialog);
  for (const char* message : {"ItemIcon_01", "ItemIcon_02", "ItemIcon_03", "ItemIcon_05_@Long", "ItemIcon_06"})
    Scene::Message(message);
  driver.Frame();
  EXPECT_EQ(icons, (std::vector<int>{1, 4}));
  // Asking for details isn't an answer to the dialog, so it stays open.
  EXPECT_TRUE(Dialogs().IsOpen());
}
