/*
 * Fetches the damage ranking from the server and keeps one block of places at a time, while pages_
 * decides which part of it is visible. CoStart tries the player's own place and falls back to the
 * top. Moves to a neighbouring block go through the same CoFetch, starting from the mode and block
 * of the last reply that had places.
 */
#include "scenes/lobby/events/damage_ranking_window.hpp"

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/raid_dps.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "state/global_system.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;

void RaidDPSRankingList::Show(const Tarvex::Common::O::Quest::RaidDPSInfo& info, bool isOwn) {
  constexpr int medals = 3;
  const bool hasMedal = info.dpsRank >= 1 && info.dpsRank <= medals;
  const std::string name = PlayerText::Line(info.charaName);
  // The last part groups the digits, so 1234567 appears as 1,234,567.
  text->text =
      Format("{0}{1}\n{2}\n{3:#,0}", hasMedal ? "★ " : "", Format(GetString_UI("raid_dps_ranking_unit"), info.dpsRank),
             isOwn ? RichText::Color(name, RichText::orange) : name, info.maxDamage);
  equipment->Show(info);
}

Task DamageRankingWindow::CoStart(bool isPast) {
  isPast_ = isPast;
  places_.clear();
  pages_ = {};
  Show();
  windowTitle->text = GetString_UI("raid_dps_title_ranking_top");
  const bool hasPlace = co_await CoFetchOwn();
  myRank->Enable(hasPlace);
  if (!hasPlace) co_await CoFetchFirst();
}

TaskOf<bool> DamageRankingWindow::CoFetch(Mode mode, int block, Row row) {
  const auto [result, reply] = co_await Global::comm->CoCall(
      Api::GetRaidDPSInfo(Global::system->CharaNO, mode, block, Definition::RaidDPS::Response::Ranking, isPast_));
  if (result.ID != 0) co_await CoFail(result);
  // Returns before any member changes, so an empty block leaves the current places and pages as
  // they were.
  if (reply->rankingCharaInfoList.empty()) co_return false;
  places_ = std::move(reply->rankingCharaInfoList);
  mode_ = mode;
  block_ = block;
  // With 30 expected places and pages of 10, a block spans 3 pages, so the one after block 1 is
  // block 4. At least 1, or a move would ask for the same block again.
  blockPages_ = std::max(1, reply->getRankingExpectCount / RankingPages::PageSize);
  const int own = OwnRow(), count = static_cast<int>(places_.size());
  const int shown = row == Row::Own ? std::max(own, 0) : row == Row::Last ? count - 1 : 0;
  pages_.Enter(count, places_.front().dpsRank == 1, reply->rankingShortageFlag == 1, shown);
  // The row is counted from the start of the visible page: place 23 on a page that begins at 20 is
  // row 3.
  Show(row == Row::Own ? shown - pages_.Begin() : 0);
  co_return true;
}

int DamageRankingWindow::OwnRow() const {
  const auto own = std::ranges::find(places_, static_cast<int32_t>(Global::system->CharaNO), &Place::charaNo);
  return own == places_.end() ? -1 : static_cast<int>(own - places_.begin());
}

void DamageRankingWindow::ShowPlace(RaidDPSRankingList& row, int place) {
  row.Show(places_[static_cast<std::size_t>(place)], place == OwnRow());
}

DamageEquipment::Item DamageRankingWindow::Touched(std::string_view message) const {
  for (RaidDPSRankingList* row : rows.Cells())
    if (const auto item = row->equipment->Touched(message)) return item;
  return nullptr;
}
