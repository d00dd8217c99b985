/*
 * Fills the list of expeditions and the panel that describes the selected one. The kind of a quest
 * decides its caption, which buttons it offers and whether the remaining time is visible. The
 * controls of a row are named after its index, and the scene reads that index back from the name
 * of the touched control.
 */
#include "scenes/lobby/expeditions/expedition_windows.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "model/item/common_data_converter.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Quest::ExpeditionCounterInfo;

void VessaExpQuestButton::Show(const ExpeditionCounterInfo& quest, int number, bool isSelected) {
  // Indexed by ExpeditionKind, so the order must match the enum. There is no entry for Max or
  // beyond; the scene removes such quests before it shows the list.
  constexpr struct {
    int number;
    const char* text;
  } kinds[]{{1, "Free"}, {3, "Details"}, {2, "Done for today"}, {4, "Bonus expedition"}};
  const auto kind = KindOf(quest);
  const auto& [kindNumber, text] = kinds[static_cast<std::size_t>(kind)];
  // A Paid quest at index 2 becomes "UIQuestButton3(Clone)_2". The index has to stay behind the
  // last underscore, where the scene looks for it.
  button->object->name = Format("{0}{1}(Clone)_{2}", Quest, kindNumber, number);
  button->ShowChosen(isSelected);
  title->text = quest.questName;
  state->text = text;
  for (auto& [control, caption, name, count, ac] :
       {std::tuple(&once, &onceText, Once, 1, quest.ac),
        std::tuple(&allTimes, &allTimesText, AllTimes, quest.questCount, quest.acAll)}) {
    (*control)->object->name = name + ToText(number);
    (*control)->object->SetActive(kind == ExpeditionKind::Paid);
    (*caption)->text = Format("× {0}: {1:N0} AC", count, ac);
  }
}

void VessaExpQuestWindow::Show(const Tarvex::Common::O::Response::ExpeditionListResponse& list) {
  // At 0 the title for bonus expeditions replaces the round, and the countdown is left empty.
  const bool isBonus = list.restBonusCount == 0;
  lap->text = isBonus ? "Bonus expeditions" : Format(GetString_UI("vessa_exp_count"), list.round);
  restBonus->text = isBonus ? "" : GetString_UI("bonus_expedition_rest_count", {{"<%num>", int{list.restBonusCount}}});
  comment->text = GetString_UI("vessaexpeditioncounter_comment_00");
  rows.Show(list.expeditionCounterInfo.size(),
            [this, quests = list.expeditionCounterInfo](VessaExpQuestButton& row, int i) {
              row.Show(quests[static_cast<std::size_t>(i)], i, i == selected_);
            });
}

void VessaExpQuestWindow::Select(int quest) {
  selected_ = quest;
  list.viewport->Reveal(quest);
  rows.Refresh();
}

void VessaExpQuestInfoWindow::Show(const ExpeditionCounterInfo& quest, CounterDay day) {
  const std::string range = GetString_UI("vessa_exp_range");
  exp_->text = Format("EXP {0:#,0}{1}", quest.exp, range);
  corran_->text = Format("Corran {0:#,0}{1}", quest.corran, range);
  itemCount_->text = "<color=#ffff00>" + Format(GetString_UI("vessa_exp_item_count"), quest.itemCount) + "</color>";
  rareBonus_->text = "<color=#ffff00>" + Format(GetString_UI("vessa_exp_rare"), quest.bonus) + "</color>";
  day_ = day;
  time_->object->SetActive(KindOf(quest) != ExpeditionKind::Free);

  const auto& pickup = quest.pickupItem;
  itemName_->text = pickup ? pickup->name : "";
  pickItemIcon_->object->SetActive(pickup != nullptr);
  // The icon is hidden already, and there is nothing to convert.
  if (!pickup) return;
  const auto item = ItemSerializer::CommonData::CommonDataConverter(*pickup);
  pickItemIcon_->Show(*item);
  if (item->Kind == Definition::Item::KindID::Addon) pickItemIcon_->rarity->Show(item->Rarity);
}

void VessaExpQuestInfoWindow::OnFrame() {
  Possession::OnFrame();
  // The text is renewed each frame from the day that Show stored, even while a Free quest hides
  // it.
  time_->text = "<color=#00ff00>" + day_.TimeLeft() + "</color>";
}
