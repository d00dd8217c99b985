/*
 * Checks the dialog that reports the end of an urgent quest: the texts built from its result, the
 * touch on a reward's icon, and the layout, whose sections shift with the number of rewards above
 * them. The fixture supplies short text templates, and each test fills the reward information
 * before it opens the dialog. Expected texts therefore consist of a template and the values put
 * in.
 */
#include "ui/dialog/quest_reward_dialog.hpp"

#include "ui/dialog_screen.hpp"
#include "ui/ui_scroll.hpp"

namespace {
using Tarvex::Common::O::Item::CharaItemCommon;

// Item numbers packed into 64 bits: the second has 60 in the lowest bits, 19 from bit 16 and 1
// from bit 32. The wide type is needed for the last shift, which an int couldn't hold.
constexpr int64_t Weapon = 1, Trigger = 60 | 19 << 16 | int64_t{1} << 32;

struct QuestRewardTest : DialogScreen {
  QuestRewardTest() {
    Texts({{"reward_trigger", "Trigger of class {0}"},
           {"reward_enemy_class_4", "4"},
           {"reward_enemy_type_2", "Dragon"},
           {"reward_enemy_name", "Enemy: <%name>"},
           {"reward_enemy_level", "Level <%level>"},
           {"reward_enemy_lv_high", "high"},
           {"reward_time_finish", "<%Month>/<%Day> <%hh>:<%mm>:<%ss>"},
           {"reward_rank", "Rank <%rank>"},
           {"reward_time", "<%hh>:<%mm>:<%ss>"},
           {"reward_damage", "<%damage> points"},
           {"reward_name_bonus", "x<%value>"}});
    // The dialog is a member with an initializer, so it already exists when this body runs.
    dialog->rewardInfo = New<GlobalQuest::LobbyUrgentQuestRewardInfo>();
    dialog->ButtonText = {"Next"};
  }
  void SetItems(std::vector<int64_t> masterNumbers) {
    // emplace() starts an empty list, so repeated calls replace the rewards and don't add to them.
    auto& items = dialog->rewardInfo->rewardInfo.urgentQuestRewards.emplace();
    for (int64_t number : masterNumbers) items.emplace_back().masterno = number;
  }

  Ref<DialogManager::Reward> dialog = Dialog<DialogManager::Reward>(DialogManager::ButtonID::Close);
};
}  // namespace

TEST_F(QuestRewardTest, ReportsHowTheQuestEnded) {
  auto& info = dialog->rewardInfo->rewardInfo;
  info.finishTime = DateTime::FromCalendar(2020, 3, 9, 7, 5, 1);
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds, shown as 01:02:05. Hours, minutes and
  // seconds get two digits, month and day don't.
  info.clearTime = 3725;
  info.resultRank = 2;
  info.enemyId = 2000001;
  info.enemyLevel = 1;
  info.OpBonusRate = 1.5f;
  dialog->questName = "The dragon's den";
  // Ada and Ben share the highest damage, and only these two have their points shown. The others
  // appear with their names alone.
  dialog->urgentQuestParticipantInfos = {{"Ada", 500}, {"Ben", 500}, {"Cid", 0}, {"Dee", 7}, {"Eve", 6}};
  SetItems({Weapon, Trigger});
  Play(dialog,
       {"A title", "Trigger of class 4", "The dragon's den\n  Enemy: Dragon\n  Level high\n  Finished: 3/9 07:05:01",
        "Rank A 01:02:05", "Enemy: Dragon\n  x1.5", "Ada\n  500 points\n  Ben\n  500 points\n  Cid\n  Dee\n  Eve",
        "[UIDialogCloseButton] Next"},
       {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});
}

TEST_F(QuestRewardTest, ShowsDetailsOfAnItem) {
  SetItems({Trigger, Weapon});
  int icon = -1;
  dialog->OnRewardDetailInfoCallback = [&](int touched) { icon = touched; };
  Open(dialog);
  // The trigger's icon leaves the callback uncalled; the weapon's passes its index, counted from
  // zero, so icon 02 gives 1.
  driver.Press("ItemIcon_01");
  EXPECT_EQ(icon, -1);
  driver.Press("ItemIcon_02", 1);
  EXPECT_EQ(icon, 1);
  EXPECT_TRUE(Dialogs().IsOpen());
}

TEST_F(QuestRewardTest, SectionsFollowTheLengthOfThoseAbove) {
  struct {
    std::vector<int64_t> items;
    bool areMore, areBetter;
    int enemyId, relief;
    std::size_t participants;
    // Written as sums to show the parts. The fourth row moves the details by 41 - 50 + 5 - 50 =
    // -54 and ends at 9 - 54 = -45.
    float details, end;  // how far they move, and the end of what can be scrolled
  } cases[] = {{{}, false, false, 0, 0, 0, 103, 9 + 103 + 60},
               {{Weapon}, false, false, 2000000, 0, 1, 103, 9 + 103 - 117},
               {std::vector<int64_t>(6, Weapon), false, false, 2000000, 50, 5, -161, 9 - 161 - 32 - 346},
               {{Weapon, Trigger}, true, true, 2000000, 0, 0, 41 - 50 + 5 - 50, 9 - 54},
               {{Weapon, Weapon, Weapon}, true, true, 2000000, 0, 0, 18 - 80, 9 - 62}};
  for (auto& [items, areMore, areBetter, enemyId, relief, participants, details, end] : cases) {
    SCOPED_TRACE(&items - &cases[0].items);
    // One dialog serves all rows, so each round sets every value that the layout depends on.
    // resize() also drops the participants of the row before.
    SetItems(items);
    dialog->isDropNumUp = areMore;
    dialog->dropRateUp = areBetter;
    dialog->rewardInfo->rewardInfo.enemyId = enemyId;
    dialog->rewardInfo->rewardInfo.ReliefBonus3 = relief;
    dialog->urgentQuestParticipantInfos.resize(participants);
    Open(dialog);
    auto* body = Scene::scene->world2D->FindBelow("ScrollBody");
    EXPECT_EQ(body->Find("06_ClearDetails")->localPosition.y, details);
    EXPECT_EQ(Dialogs().GetPart<UIScroll>()->ScrollRange.y, end);
    Dialogs().Close();
    driver.ExpectGone("A title");
  }
}
