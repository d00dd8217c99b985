// What a block of the tower has completed besides: its grade, the whole tower, or gold times everywhere.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/tower/tower_texts.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "scenes/quest/result/tower_reward_window.hpp"
#include "state/global_account.hpp"
#include "state/global_quest.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"

using Contents::Text::Database::GetString_UI;
using Clear = QuestResultUiParameter::Tower::Clear;

namespace {
TowerReward ForGrade(const Clear& clear) {
  // Without a current block the name stays empty, and the texts are still made.
  const auto block = Global::quest->GetCurrentTowerQuestBlockSummary();
  const std::string name = block ? GlobalQuest::GetTowerQuestFloorRankTitle(*block) : "";
  return {.title = GetString_UI("blockresult_area_clear_reward"),
          .text = GetString_UI("blockresult_area_g1_clear", {{"<%grade_name>", name}}),
          .eternalJewel = clear.eternalJewel,
          .items = clear.items,
          .caption = GetString_UI("blockresult_area_g1_reward", {{"<%grade_name>", name}})};
}

// With the times that earn more.
TowerReward ForTower(const Clear& clear) {
  // The place is the rank of the clear; 0 has no word of its own.
  constexpr const char* ranks[]{"", "SILVER  ", "GOLD  "};
  // The limits of the whole tower are the sums over its blocks: gold times of 60 and 90 seconds
  // make 150.
  float gold = 0, silver = 0;
  for (auto& block : Global::quest->TowerQuestArea->BlockList) {
    gold += static_cast<float>(block->GoldRankClearThresholdTime);
    silver += static_cast<float>(block->SilverRankClearThresholdTime);
  }
  const auto limit = [](const char* key, float time) {
    return "\n" + GetString_UI(key, {{"<%time>", GetTowerQuestTimeString(time)}});
  };
  // A negative rank becomes a huge number here, so the one comparison below keeps out both ends.
  const auto rank = static_cast<std::size_t>(clear.rank);
  return {.title = GetString_UI(TowerTextKey("blockresult_all_eternal_tower_clear")),
          .text = (rank < std::size(ranks) ? ranks[rank] : "") + GetTowerQuestTimeString(clear.time) +
                  limit("blockresult_all_gold_clear_time_limit", gold) +
                  limit("blockresult_all_silver_clear_time_limit", silver),
          .items = clear.items};
}

// No caption is given, so SetContent hides that line even when there are items.
TowerReward ForGold(const Clear& clear) {
  return {.title = GetString_UI("blockresult_all_gold_clear_time_reward_title"),
          .text = GetString_UI("blockresult_all_clear_time_reward_1"),
          .eternalJewel = clear.eternalJewel,
          .items = clear.items};
}

// Whoever completes a grade takes part in its ranking. Quests that repeat themselves wait for nobody.
Task CoTellRanking(int grade) {
  if (Global::quest->IsAutoRematch()) co_return;
  constexpr const char* texts[]{"body30", "body60", "body90", "body100"};
  // Grades count from 0: grade 1 tells towerquest_ranking_entry_body60. One outside the four
  // texts, also a negative one, tells nothing.
  const auto place = static_cast<std::size_t>(grade);
  if (Global::account->Account->towerEventStatus == Tarvex::Common::O::Response::TowerEventStatus::OnRankingEvent &&
      place < std::size(texts))
    co_await Tell("towerquest_ranking_entry_title", std::string("towerquest_ranking_entry_") + texts[place]);
}
}  // namespace

// Each window is awaited before the next one opens, so they come one at a time: the grades, each
// followed by its word on the ranking, then the whole tower, the note on the accept box, the gold
// times, and at last the help for a completed tower.
Task QuestResultScene::CoShowTowerClears() {
  const auto& tower = report_.tower;
  for (auto& clear : tower.areaClear) {
    co_await CoShowTowerClear(ForGrade(clear));
    co_await CoTellRanking(clear.rank);
  }
  for (auto& clear : tower.allClear) co_await CoShowTowerClear(ForTower(clear));
  if (tower.clearBonusAcceptBox) co_await CoTell({GetString_UI("system_linetext_acceptbox01"), 2.5f});
  for (auto& clear : tower.completeClear) co_await CoShowTowerClear(ForGold(clear));
  if (isTowerCompleted_) co_await CoWindowHelp({Global::quest->IsCurrentTowerQuestIsUraTower ? "LM37" : "LM26"});
}

Task QuestResultScene::CoShowTowerClear(TowerReward reward) {
  // The window lives as long as this task's frame, so it goes away at the end and also when the
  // step is broken off. That also keeps the reference in the press handler valid while it is
  // awaited.
  const Passing<TowerQuestClearUI> window{world2D, "TowerClear"};
  // The content must be set before the window opens, as the cells are only built there.
  window->SetContent(reward);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoOpenWindow(window);
  // A press on a chip gives its item, any other press gives null; the close button ends the wait.
  co_await CoGoOn(window->close, [&window = *window](const Press& press) { return window.Touched(press); });
  co_await CoCloseWindow();
}
