/*
 * Shows the rewards of a survival battle as a scrolling grid of icons, four to a row, with scores
 * and captions around it. Fill counts the rewards by type to choose the captions, then hands the
 * number of phase bonuses to ShowItems, which makes the icons and labels some of them with a
 * phase. Those labels are not stored with the items: two PhaseCounters derive them from the order
 * of the list, so reordering itemList would change them.
 */
#include "ui/dialog/survival_result_dialog.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/survival.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/reward_icon.hpp"
#include "ui/dialog/scroll_area.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Quest::ResultType;

// An icon outside the list gives 0 instead of reading past its ends.
int64_t DialogSurvivalItemResult::ItemAt(int icon) const {
  return icon >= 0 && icon < static_cast<int>(itemList.size()) ? itemList[icon].masterNo : 0;
}

namespace {
struct ResultIcon : RewardIcon {
  Child<SceneObject> phase{this, "Phase", Hidden};
  Child<TextMesh> phaseNum{phase, "PhaseNum"};
};

// Tells for one reward after the other in which phase it was earned.
class PhaseCounter {
 public:
  // Starts at first and goes up by interval after that many rewards. A positive end keeps the
  // phase at end - 1 or below; 0 sets no limit.
  PhaseCounter(int first, int interval, int rewards, int end)
      : phase_(first), interval_(interval), rewards_(rewards), end_(end) {}
  int Next() {
    // The count is compared before it goes up, and restarts at 1 because this reward already
    // belongs to the new phase. With first 1, interval 1 and 2 rewards the calls give 1, 1, 2, 2,
    // 3; with first 5, interval 5 and 1 reward they give 5, 10, 15.
    if (count_++ == rewards_) {
      phase_ += interval_;
      count_ = 1;
    }
    // The capped value is stored too, so the counter stays at the limit. With end 4 it goes 1, 2,
    // 3, 3.
    return phase_ = end_ > 0 ? std::min(phase_, end_ - 1) : phase_;
  }

 private:
  int phase_, interval_, rewards_, end_;
  int count_ = 0;
};

struct SurvivalResultWindow : DialogWindow<DialogSurvivalItemResult> {
  Child<SceneObject> scores{window, "Scores"};
  Child<TextMesh> subjugationNum{scores, "SubjugationNum"}, score{scores, "Score"};
  Child<TextMesh> phaseBonusNum{window, "PhaseBonusNum"};
  Child<SceneObject> limitedEffect{window, "LimitedEffect"};
  Child<AtlasSprite> mascot{window, "PlumkinIcon", [](AtlasSprite& part) { part.SetIdentifier("plumkin"); }};
  Child<TextMesh> limitedCaption{limitedEffect, "Caption"}, listCaption{window, "ItemListTitle"};
  ScrollArea scroll{window, "Scroll"};
  Template<ResultIcon> icon{scroll.table, "ItemIcon"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  int CountOf(ResultType type) const {
    auto& items = pattern->itemList;
    return static_cast<int>(std::count_if(items.begin(), items.end(), [&](auto& i) { return i.resultType == type; }));
  }

  void Fill() override {
    scores->SetActive(!pattern->isAppend);
    subjugationNum->text = FormatValue(pattern->subjugationNum, "#,0");
    score->text = FormatValue(pattern->score, "#,0");
    // The cap of 99 applies to the number shown and also to the rewards per phase that ShowItems
    // works out from it.
    const int phaseBonuses = std::min(CountOf(ResultType::SBattleResultDropPhase), 99);
    phaseBonusNum->text = Format(GetString_UI("sb_reward_dialog_phase_bonus_num"), phaseBonuses);
    mascot->object->SetActive(pattern->isEncountRare);

    const bool isDropNumUp = CountOf(ResultType::SBattleResultDropElement) > 0;
    limitedEffect->SetActive(isDropNumUp || pattern->isDropRateUp);
    // The caption is set in any case; if neither bonus applies it gets the rare drop text, but the
    // effect around it is hidden.
    limitedCaption->text = GetString_UI(!isDropNumUp            ? "Eternal_result_raredrop_limit"
                                        : pattern->isDropRateUp ? "Eternal_result_drop_num_raredrop_limit"
                                                                : "Eternal_result_drop_limit");
    listCaption->text = GetString_UI(pattern->isAppend ? "sb_reward_dialog_append_reward_title_caption"
                                                       : "sb_reward_dialog_reward_title_caption");
    ShowItems(phaseBonuses);
  }

  void ShowItems(int phaseBonuses) {
    // 6 bonuses and a multiple of 3 give 2 rewards per phase. The lower bound of 1 keeps the
    // counter moving when there are fewer bonuses than the multiple, and a multiple of 0 is never
    // divided by.
    const int rewards = pattern->phaseMultiple > 0 ? std::max(phaseBonuses / pattern->phaseMultiple, 1) : 1;
    const auto& result = Global::quest->SurvivalResult;
    // Without a stored result the end is 0, which lifts the limit.
    PhaseCounter phases(1, 1, rewards, result ? result->Phase : 0);
    PhaseCounter appended(pattern->appendDropInterval, pattern->appendDropInterval, pattern->appendDropNum, 0);

    // Counts the rows after the first: 4 items give 0, 5 give 1, and an empty list gives 0.
    const int count = static_cast<int>(pattern->itemList.size()), rowsMore = std::max(count - 1, 0) / 4;
    for (int i = 0; i < count; ++i) {
      const QuestResultUiItem& item = pattern->itemList[i];
      ResultIcon* made = icon.Instantiate(scroll.table->object);
      // Money is shown with its amount in front of the name, so that 500 reads as "500" and then
      // the name.
      const bool isMoney = item.commonData && item.commonData->Kind == Definition::Item::KindID::Corran && item.val > 0;
      made->Show(i, item.masterNo, item.commonData.get(),
                 (isMoney ? std::to_string(item.val) : "") + (item.commonData ? item.commonData->Name : ""));
      // Columns are 120 apart and rows 110. Item 5 stands in the second column of the second row,
      // at x = -80 and y = -140.
      made->object->localPosition = {static_cast<float>(120 * (i % 4) - 200), static_cast<float>(-30 - 110 * (i / 4)),
                                     0};
      if (item.resultType == ResultType::SBattleResultDropElement) made->reward->grade->color = Outline::Gold;
      const bool isForPhase = item.resultType == ResultType::SBattleResultDropPhase;
      const bool isAppended = item.resultType == ResultType::SBattleAppendItem;
      made->phase->SetActive(isForPhase || isAppended);
      // The two kinds count separately, and a counter advances just for its own kind, so other
      // rewards in between don't disturb the numbers.
      if (isForPhase) made->phaseNum->text = std::to_string(phases.Next());
      if (isAppended) made->phaseNum->text = std::to_string(appended.Next());
    }
    // 9 items have 2 further rows: 320 - 135 - 280 = -95.
    scroll.viewport->ScrollRange.y = static_cast<float>(320 - 15 * count - 140 * rowsMore);
    // Appended rewards come without the scores, and the list takes another height in the window.
    if (pattern->isAppend) scroll.Root()->localPosition.y = 250;
  }
};
}  // namespace

void RegisterSurvivalResultDialog() { RegisterDialog<SurvivalResultWindow>("Prefabs/sBattleDialogReward"); }
