/*
 * Checks the dialogs that show what an expedition or a search has brought. Helpers build items and
 * a minimal expedition dialog, which the tests then fill or vary. The expedition is checked for
 * its texts, the touch on its icons and the place of the section below the items; the search for
 * its texts and its button to try again.
 */
#include "ui/dialog/search_dialogs.hpp"

#include <gtest/gtest.h>

#include "model/item/master_no.hpp"
#include "model/item/weapon.hpp"
#include "ui/dialog_screen.hpp"

using SearchDialogsTest = DialogScreen;
using Definition::Item::KindID;

namespace {
// Only the kind is set in the item number; the other parts keep their defaults.
Tarvex::Common::O::Item::CharaItemCommon Item(KindID kind, std::string name, int64_t count = 0) {
  Tarvex::Common::O::Item::CharaItemCommon item;
  Parameter::Item::MasterNO masterNo;
  masterNo.Kind = kind;
  item.masterno = ItemSerializer::MasterNO::MasterNOToLong(masterNo);
  item.name = std::move(name);
  item.param0 = count;
  return item;
}

Ref<DialogManager::VessaExpeditionReward> Expedition(std::vector<Tarvex::Common::O::Item::CharaItemCommon> items) {
  auto dialog = New<DialogManager::VessaExpeditionReward>();
  dialog->ButtonID = DialogManager::ButtonID::Close;
  dialog->rewardInfo = New<Parameter::VessaExpedition::LobbyVessaExpRewardInfo>();
  dialog->rewardInfo->rewardInfo.items = std::move(items);
  return dialog;
}

// Takes the whole path from the 2D world down, not just a name.
SceneObject* Part(const std::string& path) { return Scene::scene->world2D->Find(path); }
}  // namespace

TEST_F(SearchDialogsTest, ShowsWhatAnExpeditionHasBrought) {
  auto dialog = Expedition({Item(KindID::Weapon, "?"), Item(KindID::Stack, "Ticket", 3), Item(KindID::Chip, "A chip")});
  auto sword = New<Parameter::Item::Weapon::BaseData>();
  sword->Name = "Sword";
  sword->Rarity = 4;
  sword->Dynamic.Grind = 5;
  // Details for the first item only. Its own name "?" gives way to "★4 Sword+5", made from rarity,
  // name and grind, while the ticket is shown by the name it came with.
  dialog->rewardInfo->itemCommon = {sword};
  dialog->rewardInfo->rewardInfo.exp = 12345;
  dialog->Title = "Run 1";
  dialog->ButtonText = {"Next"};
  Play(dialog, {"Run 1", "12,345", "[ItemIcon_01] ★4 Sword+5", "[ItemIcon_02] Ticket", "[UIDialogCloseButton] Next"},
       {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});

  // Only some kinds of items have details to show.
  int icon = -1;
  dialog->OnRewardDetailInfoCallback = [&](int touched) { icon = touched; };
  Open(dialog);
  // Drops the touches recorded so far, so that the comparison below sees only the next one.
  Received();
  driver.Press("ItemIcon_02");
  EXPECT_EQ(icon, -1);
  // The touch has arrived, but a stack has no details, so the callback stays uncalled.
  EXPECT_EQ(Received(), std::vector<std::string>{"ItemIcon_02"});
  driver.Press("ItemIcon_03", 1);
  // Icons are numbered from 1 and the callback counts from 0, so icon 03 gives 2.
  EXPECT_EQ(icon, 2);
  EXPECT_TRUE(Dialogs().IsOpen());
}

TEST_F(SearchDialogsTest, TheEndOfAListFollowsItsLength) {
  // The counts lie around multiples of four. From 4 to 5, from 8 to 9 and from 12 to 13 the
  // section moves down by 150, as one more item begins a new row.
  for (auto [count, shift] : {std::pair{0, 360}, {4, 240}, {5, 90}, {8, 0}, {9, -150}, {12, -240}, {13, -390}}) {
    // The braces build a list of that many equal items; the cast makes the first value a size.
    Open(Expedition({static_cast<std::size_t>(count), Item(KindID::Corran, "Corran")}));
    std::string body = "DialogVessaExpReward(Clone)/WindowDialog/Scroll/ScrollTarget/ScrollBody/";
    EXPECT_EQ(Part(body + "03_RewardOther")->localPosition.y, shift) << count;
    Dialogs().Close();
    driver.Wait(1);
  }
}

TEST_F(SearchDialogsTest, ShowsWhatASearchHasBrought) {
  auto dialog = New<DialogManager::CollectSearchReward>();
  dialog->Title = "Search 2";
  dialog->ButtonID = DialogManager::ButtonID::CollectSearchtRetry;
  dialog->ButtonText = {"Again for 10"};
  dialog->reward = New<Parameter::CollectSearch::Reward>();
  dialog->reward->corran = 700;
  // Each of the two flags adds a line, "GREAT SUCCESS" and "LEVEL UP".
  dialog->reward->isGreatSuccess = dialog->reward->isLevelUp = true;
  dialog->reward->newRequiredItems.resize(2);
  Play(dialog, {"Search 2", "GREAT SUCCESS", "700", "LEVEL UP", "Again for 10"},
       {{"UIDialogCollectSearchtRetryButton", &Pattern::OnCollectSearchtRetryCallback}});
}
