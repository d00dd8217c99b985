/*
 * Fills two reward windows, one for an expedition and one for a collection search, from the
 * pattern each was opened with. Fill closes the loading window first, writes the gains, then makes
 * one icon or row per entry from a template. The scroll range comes last because it depends on the
 * number of entries. Both windows share Gains for experience, money and the level-up picture, and
 * both hang their contents below the table of a ScrollArea, so they move together.
 */
#include "ui/dialog/search_dialogs.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "model/item/weapon.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/collecting/collect_sheet_required_items_ui.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/reward_icon.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/word_picture.hpp"

using Contents::Text::Database::GetString_UI;
using enum DialogManager::ButtonID;

int64_t DialogManager::VessaExpeditionReward::ItemAt(int icon) const {
  return MasterNoAt(rewardInfo->rewardInfo.items, icon);
}

namespace {
using Tarvex::Common::O::Item::CharaItemCommon;

bool IsStack(const CharaItemCommon& item) {
  return ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == Definition::Item::KindID::Stack;
}

// The name of a ground item ends with how often.
template <class Kind>
std::string GradedName(const Parameter::Item::CommonData* item) {
  // The cast doubles as the test for the kind: a null item or one of another kind gives an empty
  // string, which NameOf takes as a sign to try the next kind. A grind of 5 adds "+5", a grind of
  // 0 adds nothing.
  auto* graded = dynamic_cast<const Kind*>(item);
  if (!graded) return "";
  return graded->Name + (graded->Dynamic.Grind ? "+" + std::to_string(graded->Dynamic.Grind) : "");
}

// Tries weapon, then addon, and falls back to the name sent with the item. A graded item whose own
// name is empty and whose grind is 0 also ends up there.
std::string NameOf(const CharaItemCommon& item, const Parameter::Item::CommonData* known) {
  std::string graded = GradedName<Parameter::Item::Weapon::BaseData>(known);
  if (graded.empty()) graded = GradedName<Parameter::Item::Addon::BaseData>(known);
  if (!graded.empty()) return graded;
  // For a stack param0 is the amount. It is appended from 2 upwards, so a single piece shows its
  // bare name.
  if (!IsStack(item) || item.param0 < 2) return item.name;
  return item.name + GetString_UI("vessa_exp_result_stack_num_text") + std::to_string(item.param0);
}

// Experience, money and whether they have made a new level.
struct Gains : Group {
  using Group::Group;
  Child<TextMesh> exp{this, "Exp/Value"}, corran{this, "Corran/Value"};
  Child<WordPicture> levelUp{this, "Level/LevelUp", Hidden};

  void Show(int64_t expGained, int64_t corranGained, bool isLevelUp) {
    exp->text = Format("{0:N0}", expGained);
    corran->text = Format("{0:N0}", corranGained);
    if (isLevelUp) levelUp->Show({}, "LEVEL UP");
  }
};

struct VessaExpeditionRewardWindow : DialogWindow<DialogManager::VessaExpeditionReward> {
  Child<TextMesh> title{window, "DialogTitle"};
  Child<SceneObject> buttons{window, "ButtonOffset"};
  ScrollArea scroll{window, "Scroll"};
  Child<SceneObject> body{scroll.table, "ScrollBody"};
  Child<TextMesh> bonus{body, "01_LapBonus/Percentage_Text"};
  Child<SceneObject> items{body, "02_RewardItems"};
  Template<RewardIcon> icon{items, "ItemIcon"};
  Gains gains{body, "03_RewardOther"};

  void Fill() override {
    Global::comm->CloseWindowLoading();
    TakeButtonText(Close);
    auto& result = pattern->rewardInfo->rewardInfo;
    bonus->text = "<color=#ffff00>" + Format(GetString_UI("vessa_exp_rare"), result.bonus) + "</color>";
    gains.Show(result.exp, result.corran, result.isLevelUp);

    // Rounds up to rows of four: 4 items give 1 row, 5 give 2, none give 0.
    const int count = static_cast<int>(result.items.size()), rows = (count + 3) / 4;
    auto& known = pattern->rewardInfo->itemCommon;
    for (int i = 0; i < count; ++i) {
      const CharaItemCommon& item = result.items[i];
      // The known data may be shorter than the item list or hold empty entries. Such an item gets
      // null here, and NameOf then uses its own name.
      const auto* common = i < std::ssize(known) ? known[i].get() : nullptr;
      icon.Instantiate(items)->Show(i, item.masterno, common, NameOf(item, common));
    }
    // The layout has room for two rows.
    const auto shift = static_cast<float>((rows <= 1 ? 360 : 240) - 30 * count - 120 * std::max(rows - 2, 0));
    // The gains stand below the icons, so they and the scroll range must move by the same amount.
    // 4 items in 1 row give 360 - 120 = 240; 12 items in 3 rows give 240 - 360 - 120 = -240.
    gains.Root()->localPosition.y += shift;
    scroll.viewport->ScrollRange.y += shift;
  }
};

struct TargetItemRow : CollectSheetRequiredItemsUI {
  Child<SceneObject> base{this, "windowbase_Normal"};
};

struct CollectSearchRewardWindow : DialogWindow<DialogManager::CollectSearchReward> {
  Child<TextMesh> title{window, "Body/Offset/DialogTitle"};
  Child<SceneObject> buttons{window, "Body/Offset/ButtonOffset"};
  ScrollArea scroll{window, "Body/Offset/Scroll"};
  Child<SceneObject> body{scroll.table, "ScrollBody"};
  Child<WordPicture> success{body, "01_Reward/ResultTitle"};
  Gains gains{body, "01_Reward"};
  Child<SceneObject> targets{body, "02_TargetItems"};
  Template<TargetItemRow> row{targets, "CollectSearchResultItemUI"};

  void Fill() override {
    Global::comm->CloseWindowLoading();
    // There may be no button row, or none with a retry button; the caption is then left alone.
    auto* again = buttonRow ? buttonRow->Find("UIDialogCollectSearchtRetryButton") : nullptr;
    if (again && !pattern->ButtonText.empty())
      again->object->Demand<TextMesh>("ButtonTitle")->text = pattern->ButtonText[0];
    auto& reward = *pattern->reward;
    gains.Show(reward.exp, reward.corran, reward.isLevelUp);
    success->Show({}, reward.isGreatSuccess ? "GREAT SUCCESS" : "Success");

    float y = 0;
    for (auto& item : reward.newRequiredItems) {
      TargetItemRow* made = row.Instantiate(targets);
      made->object->localPosition.y = y;
      // The next row starts where the background of this one ends, so y goes down by its height.
      y -= made->base->localScale.y;
      const auto before = std::ranges::find(reward.preRequiredItems, item.indexNo, &TargetItemRow::Item::indexNo);
      // Rows are matched by indexNo and not by position. An item that was not in the list before
      // the search counts as having risen from 0.
      made->ShowGain(item, before == reward.preRequiredItems.end() ? 0 : before->subjugationRate);
    }
    const int count = static_cast<int>(reward.newRequiredItems.size());
    float& range = scroll.viewport->ScrollRange.y;
    // Up to 3 rows take the viewport's own height as the range. From there on each further row
    // lowers it by 30: 4 rows give 0, 6 give -60.
    range = count > 3 ? static_cast<float>((4 - count) * 30) : scroll.viewport->object->localScale.y;
  }
};
}  // namespace

void RegisterSearchDialogs() {
  RegisterDialog<VessaExpeditionRewardWindow>("Prefabs/DialogVessaExpReward");
  RegisterDialog<CollectSearchRewardWindow>("Prefabs/DialogCollectSearchReward");
}
