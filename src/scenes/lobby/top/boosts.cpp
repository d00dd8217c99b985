/*
 * Shows on each frame which campaigns and passes are running, and explains the passes on request.
 * OnFrame builds its texts anew from the global lists, so nothing has to tell it of changes.
 * CoExplainPasses reads the same player data once, and its dialog keeps the text it was opened
 * with.
 */
#include "scenes/lobby/top/boosts.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/messages/lobby.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::BuffID;

namespace {
// Whole minutes are rounded up by one: 30 seconds left read as 1 minute, and 59 minutes 30 seconds
// as 1 hour 0 minutes. From 1,440 on only days are told, so 2,000 minutes are 1 day.
std::string TermOf(DateTime end) {
  const TimeSpan left = end - DateTime::Now();
  if (left.TotalSeconds() <= 0)
    return GetString_UI("conditional_time_over_remaining_today") + GetString_UI("conditional_booster_time_over");
  const int minutes = static_cast<int>(left.TotalMinutes()) + 1;  // the last one counts as a whole
  const int days = minutes / 1440, hours = minutes / 60;
  if (days > 0)
    return GetString_UI("conditional_time_over_remaining") +
           GetString_UI("conditional_booster_term_day", {{"<%day>", days}});
  return GetString_UI("conditional_time_over_remaining_today") +
         GetString_UI(hours > 0 ? "conditional_booster_term_hour" : "conditional_booster_term_minute",
                      {{"<%hour>", hours}, {"<%minute>", minutes % 60}});
}
}  // namespace

void LobbyBoosts::OnFrame() {
  // A copy, so that clearing, erasing and sorting leave the global list as it is.
  auto running = Global::boostCampaignInfoContainer;
  if (!Global::system->IsTutorialOver()) running.clear();
  std::erase_if(running, [this](auto& campaign) { return campaign.frameType == 0 || campaign.endDate <= shown_; });
  std::ranges::stable_sort(running, {}, [](auto& campaign) { return campaign.frameType; });
  // Places without a campaign are emptied, as they may still hold the text of an earlier frame.
  // Campaigns beyond the last place aren't shown.
  for (std::size_t i = 0; i < campaigns.size(); ++i)
    campaigns[i]->text = i < running.size() ? Format(GetString_UI("conditional_title"), running[i].expBoostValue) +
                                                  "  " + TermOf(running[i].endDate)
                                            : "";

  // Comes before the question for the time left, so that the answer rests on the updated state.
  Global::player->UpdateOPRecoveryInfo();
  const auto left = Global::player->GetOPRecoveryBonusTime(BuffID::None);
  passes->object->SetActive(left.has_value());
  if (!left) return;
  const int seconds = static_cast<int>(left->TotalSeconds());
  timeLeft->text = Format("{0:00}:{1:00}", seconds / 60 % 60, seconds % 60);
}

Task LobbyBoosts::CoExplainPasses() {
  std::string text;
  int count = 0;
  // Ends up as the finish of the pass that lasts longest, which dates the line on survival points.
  DateTime latest = DateTime::Now();
  const std::string prefix = "acshop_oprecovery_pass_buff_0";
  for (const BuffID id : {BuffID::PowerUP, BuffID::DefenseUP, BuffID::CPRecoveryUP, BuffID::FriendPowerUP}) {
    const auto* buff = Global::player->GetOPRecoveryInfo(id);
    if (!buff) continue;
    ++count;
    latest = std::max(latest, buff->buffFinishDate);
    // The number of the BuffID is part of the text key, so renumbering the enum would pick other
    // texts.
    text += GetString_UI(prefix + ToText(static_cast<int>(id)),
                         {{"<%rate>", buff->buffParam}, {"<%finish_datetime>", buff->buffFinishDate.ToText()}}) +
            "\n";
  }
  if (count == 0) co_return;
  constexpr int points = 200;  // for each of them
  // Three running passes give 600 points.
  if (Global::quickMenu->uiParameter.isSurvivalQuest && Global::account->Account->survivalEventFlag == 1)
    text += GetString_UI(prefix + "6", {{"<% point>", count * points}, {"<% finish_datetime>", latest.ToText()}});
  auto dialog = TextDialog("lobby_buff_dialog_t", "", DialogManager::ButtonID::Close);
  dialog->Message = text;
  co_await Ask(dialog);
}
