/*
 * Shows the result dialog of a survival battle with made-up rewards and checks its texts, pictures
 * and phase numbers. Item() builds a reward whose result type decides how the dialog counts and
 * labels it. The fixture keeps one dialog, so values set on it stay for later openings within a
 * test.
 */
#include "ui/dialog/survival_result_dialog.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "engine/text_mesh.hpp"
#include "model/survival.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/lists/item_picture.hpp"

using Definition::Item::KindID;
using testing::ElementsAre;
using enum Tarvex::Common::O::Quest::ResultType;

namespace {
QuestResultUiItem Item(Tarvex::Common::O::Quest::ResultType type, KindID kind = KindID::Chip, std::string name = "") {
  QuestResultUiItem item;
  item.resultType = type;
  item.commonData = New<Parameter::Item::CommonData>();
  item.commonData->Kind = kind;
  item.commonData->Name = std::move(name);
  // The number is worked out from the common data, so the kind has to be set before.
  item.masterNo = ItemSerializer::MasterNO::MasterNOToLong(*item.commonData);
  return item;
}

struct SurvivalResultTest : DialogScreen {
  Ref<DialogSurvivalItemResult> dialog = Dialog<DialogSurvivalItemResult>(DialogManager::ButtonID::Close);

  // The phases that stand on the icons.
  std::vector<std::string> Phases() {
    Open(dialog);
    std::vector<std::string> phases;
    for (auto* mesh : Scene::scene->world2D->GetAllBelow<TextMesh>())
      if (mesh->object->name == "PhaseNum") phases.push_back(mesh->text);
    Dialogs().Close();
    // The icons must be gone before the next call, or it would collect their phases as well.
    driver.Wait(1);
    return phases;
  }
};
}  // namespace

TEST_F(SurvivalResultTest, ShowsWhatTheBattleHasBrought) {
  Texts({{"sb_reward_dialog_phase_bonus_num", "{0} for phases"},
         {"Eternal_result_drop_num_raredrop_limit", "More and better"},
         {"Eternal_result_drop_limit", "More"},
         {"Eternal_result_raredrop_limit", "Better"},
         {"sb_reward_dialog_reward_title_caption", "Rewards"},
         {"sb_reward_dialog_append_reward_title_caption", "More rewards"}});
  dialog->subjugationNum = 1234;
  dialog->score = 56789;
  dialog->itemList = {Item(SBattleResultDrop, KindID::Weapon, "Sword"), Item(SBattleResultDrop, KindID::Corran, "$"),
                      Item(SBattleResultDropPhase, KindID::Chip, "A chip")};
  // Money shows its amount in front of its name, which gives "500$".
  dialog->itemList[1].val = 500;
  // Large numbers get separators, and "1 for phases" counts the single reward of the phase type.
  Play(dialog, {"1,234\n  Score: 56,789\n  1 for phases\n  Rewards", "[ItemIcon_01]", "Sword", "500$", "A chip"},
       {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});

  int icon = -1;
  dialog->OnRewardDetailInfoCallback = [&](int touched) { icon = touched; };
  dialog->isDropRateUp = true;
  Open(dialog);
  driver.Expect("Better");
  driver.Press("ItemIcon_02");
  // Money has no details to show, so touching its icon doesn't call back.
  EXPECT_EQ(icon, -1);
  driver.Press("ItemIcon_03");
  // Icon names count from 1, the callback's index from 0.
  EXPECT_EQ(icon, 2);
  Dialogs().Close();
  driver.ExpectGone("Better");

  // With an element reward besides the raised rate, the text speaks of both more and better
  // rewards.
  dialog->itemList.push_back(Item(SBattleResultDropElement));
  dialog->isAppend = true;
  Open(dialog);
  driver.Expect("More and better");
  driver.Expect("More rewards");
  // The additional rewards come without the numbers of the battle.
  driver.ExpectGone("1,234");
}

TEST_F(SurvivalResultTest, EveryRewardHasAPicture) {
  dialog->itemList = {Item(SBattleResultDrop, KindID::LimitQuestKey), Item(SBattleResultDrop, KindID::Disc),
                      Item(SBattleResultDrop, KindID::Corran)};
  Dialogs().Open(dialog);
  std::vector<AtlasSprite*> pictures;
  // The pictures are collected before a frame has passed. Money must have its picture by now,
  // while the other icons get a second to load.
  for (auto* picture : Scene::scene->world2D->GetAllBelow<ItemPicture>()) pictures.push_back(picture->icon);
  ASSERT_EQ(pictures.size(), 3u);
  EXPECT_EQ(pictures[2]->atlasIdentifier, "ui_item_corran") << "money waits for nobody";
  driver.Wait(1);
  EXPECT_EQ(pictures[0]->renderer->material.mainTexture->name, "IconCommon_33");
  EXPECT_EQ(pictures[1]->renderer->material.mainTexture->name, "IconCommon_40");
}

TEST_F(SurvivalResultTest, CountsThePhasesOfRewards) {
  dialog->itemList.assign(5, Item(SBattleResultDropPhase));
  dialog->phaseMultiple = 2;
  // Two rewards share a phase: the one with index 4 gets 4 / 2 + 1 = 3.
  EXPECT_THAT(Phases(), ElementsAre("1", "1", "2", "2", "3"));
  // The phase reached is itself not finished, so it limits the numbers to one less: having reached
  // 3 turns the last "3" into "2".
  for (auto [reached, last] : {std::pair(10, "3"), {3, "2"}, {2, "1"}}) {
    Global::quest->SurvivalResult = New<Parameter::Quest::SurvivalResult>();
    Global::quest->SurvivalResult->Phase = reached;
    EXPECT_EQ(Phases().back(), last);
  }
  dialog->itemList.assign(7, Item(SBattleAppendItem));
  dialog->appendDropInterval = 5;
  dialog->appendDropNum = 3;
  // Three rewards come every five phases, so index 6 gets (6 / 3 + 1) * 5 = 15. The limit from
  // above, still set to phase 2, doesn't apply to them.
  EXPECT_THAT(Phases(), ElementsAre("5", "5", "5", "10", "10", "10", "15"));
}
