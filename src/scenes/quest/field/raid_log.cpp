/*
 * Turns the record of the raid's boss into lines of text and shows them page by page. Open builds
 * the entries once, so later attacks don't appear in an open log. OnFrame then runs two clocks:
 * age_ for the window's appearance and time_ for the present page. CoAnnounce needs no window and
 * only picks a text by the boss's HP.
 */
#include "scenes/quest/field/raid_log.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "model/quest/information.hpp"
#include "state/global_quest.hpp"
#include "state/window_help.hpp"
#include "ui/player_text.hpp"
#include "ui/screen_anchor.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::HighestResultRank;

namespace {
constexpr float ChangePageTime = 3, FadeTime = 0.2f;

// The text from the database decides the order of the date's parts; only its placeholders are
// filled here, with leading zeros.
std::string Line(DateTime time, const std::string& user, const std::string& deed) {
  std::string text = GetString_UI("datetime_v");
  text = Replace(text, "$（year）", FormatValue(time.Year(), "0000"));
  text = Replace(text, "$（month）", FormatValue(time.Month(), "00"));
  text = Replace(text, "$（day）", FormatValue(time.Day(), "00"));
  text = Replace(text, "$（hour）", FormatValue(time.Hour(), "00"));
  text = Replace(text, "$（minute）", FormatValue(time.Minute(), "00"));
  return text + " " + PlayerText::Line(user) + ": " + deed;
}

std::vector<std::string> Entries(const Parameter::Quest::RaidBoss& boss) {
  std::vector<std::string> lines{Line(boss.EncountDateTime, boss.EncountCharaName, GetString_UI("raid_log_00"))};
  for (auto& attack : boss.RaidBossAttackLog) {
    // Who has neither repelled nor pulled it is no news.
    const bool isNews = attack.ResultRank == HighestResultRank::RankB || attack.ResultRank == HighestResultRank::RankA;
    // The line of the encounter counts towards the limit, so at most nine attacks follow, the
    // first ones in the log's order.
    if (!isNews || attack.damageToRaidBoss < 1 || lines.size() >= RaidLog::RaidLogLineNum) continue;
    lines.push_back(Line(attack.EncountTime, attack.Charaname,
                         GetString_UI("raid_log_01") + ToText(attack.damageToRaidBoss) + GetString_UI("raid_log_02")));
  }
  return lines;
}
}  // namespace

RaidLog* RaidLog::Open(SceneObject* parent) {
  const auto& boss = Global::quest->RaidBossInformation;
  // Without a boss there is no window, and the caller gets null.
  if (!boss) return nullptr;
  auto* log = parent->Demand<RaidLog>("WindowRaidLog");
  log->object->GetOrAdd<ScreenAnchor>()->anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_LEFT;
  log->entries_ = Entries(*boss);
  log->time_ = FadeTime;  // the first page is there as soon as the window
  log->ShowPage();
  log->ChangeFrame(false);
  return log;
}

void RaidLog::ChangeFrame(bool isBossNext) { window_->SetIdentifier(isBossNext ? "qf_logwin2" : "qf_logwin1"); }

void RaidLog::ShowPage() {
  for (std::size_t i = 0; i < lines_.size(); ++i) {
    // With five entries the third page shows the last one and an empty line.
    const std::size_t entry = page_ * LinesPerPage + i;
    lines_[i]->text = entry < entries_.size() ? entries_[entry] : "";
  }
}

void RaidLog::OnFrame() {
  constexpr float openTime = 0.15f, pause = 0.1f;
  age_ += Clock::Delta();
  window_->color.a = std::min(age_ / openTime, 1.0f);
  // The lines stay hidden until the window has appeared, and the clock of the page doesn't run
  // yet.
  if (age_ < openTime + pause) return Fade(0);
  // A single page stays and never fades.
  if (entries_.size() <= LinesPerPage) return Fade(1);
  time_ += Clock::Delta();
  if (time_ > ChangePageTime + FadeTime) {
    time_ = 0;
    page_ = (page_ + 1) * LinesPerPage < entries_.size() ? page_ + 1 : 0;
    ShowPage();
  }
  // The lowest of rise, fall and full strength: in a cycle of 3.2 seconds the alpha is 0.5 both at
  // 0.1 and at 3.1.
  Fade(std::min({time_ / FadeTime, (ChangePageTime + FadeTime - time_) / FadeTime, 1.0f}));
}

void RaidLog::Fade(float alpha) {
  for (TextMesh* line : lines_) line->color.a = std::max(alpha, 0.0f);
}

Task RaidLog::CoAnnounce() {
  // Must be called only while there is a boss, as it isn't checked here.
  const auto& boss = *Global::quest->RaidBossInformation;
  constexpr int levels[]{11, 31, 51, 71};  // percent of its HP from which on another text holds
  const auto rest = static_cast<int>(boss.MaxHp > 0 ? boss.CurrentHp * 100 / boss.MaxHp : 0);
  // Counts the thresholds reached: 40 percent reaches 11 and 31, so the key ends in 3. Only unhurt
  // bosses get 6, since 99 percent already gives 5.
  const auto level = std::ranges::count_if(levels, [=](int from) { return rest >= from; });
  const bool isWhole = boss.CurrentHp >= boss.MaxHp;
  const std::string key = Global::quest->UrgentType == Definition::UrgentType::DPS
                              ? "raid_n_dps01"
                              : "raid_n_hp0" + std::to_string(isWhole ? 6 : level + 1);
  return CoSay({key}, true);
}
