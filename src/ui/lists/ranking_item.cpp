/*
 * Shows a ranking as a banner if the player has a rank in it, or else as its name with a reason.
 */
#include "ui/lists/ranking_item.hpp"

#include "content/text_database.hpp"

using Contents::Text::Database::GetString_UI;

void RankingItem::Show(const Record& record, int64_t wornID) {
  // Without the check for 0, a record without a title would count as worn by a player who wears
  // none.
  const bool isEntry = record.rank != 0, isWorn = record.dataID != 0 && record.dataID == wornID;
  rankingBanner_->Setup(record.questType, record.rank, record.thresholdRank);
  questTitle_->text = isEntry ? "" : record.questName;  // the banner names it
  eventTitle_->text = record.eventName;
  if (!isEntry)
    notParticipatingTitle_->text =
        GetString_UI(record.eventName.empty() ? "setting_ranking_not_possessed" : "setting_ranking_not_participating");
  notParticipatingTitle_->object->SetActive(!isEntry);
  worn_->text = isWorn ? "✓" : "";
  selectButton_->object->SetActive(isEntry && !isWorn);
}
