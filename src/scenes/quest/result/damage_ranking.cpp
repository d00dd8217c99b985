// The damage of this run beside the player's best, and what he had equipped each time.
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "scenes/quest/result/damage_equipment.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Quest::RaidDPSInfo;

namespace {
// Compares two results, each with its equipment in a row of its own that can be scrolled and
// touched.
struct RaidDPSResult : CMotion::Possession {
  Child<WordPicture> title{this, "Title"}, newRecord{this, "NewRecord", Hidden};
  Child<TextMesh> damage{this, "DamageNum"}, difference{this, "DifferenceNum"}, bestDamage{this, "BestDamageNum"};
  ScrollArea palettes{this, "Equipment"};
  Child<DamageEquipment> now{palettes.table, "EquipmentPallet"}, best{palettes.table, "BestEquipmentPallet"};
  Child<GoOnButton> next{this, "UITouchButton"};

  bool Show(const RaidDPSInfo& run, const RaidDPSInfo& record) {  // whether it is a new record
    title->Show({}, "DAMAGE");
    next->title->text = GetString_UI("quest_result_button_end");
    constexpr float height = 155;
    palettes.viewport->ScrollRange = {900, 2 * height};
    for (auto& row : {now, best}) palettes.table->Add({row->object, {0, height}});
    // Different numbers keep the touches of the two rows apart: 0 to 6 here, 7 to 13 for the best
    // one.
    now->SetNumber(0);
    now->Show(run);
    best->SetNumber(1);
    best->Show(record);
    damage->text = Format("<color=#ffff00>{0:#,0}</color>", run.maxDamage);
    // Negative damage stands for "no earlier result", as CoShowDamageRanking enters it. Then any
    // damage above 0 is a record.
    if (record.maxDamage < 0) {
      bestDamage->text = "－";
      difference->text = "（－）";
      return run.maxDamage > 0;
    }
    const int64_t more = run.maxDamage - record.maxDamage;
    bestDamage->text = FormatValue(record.maxDamage, "#,0");
    // The sign is part of the text, so the number is turned positive: 900 after 1000 gives 100
    // behind a minus. An equal result shows a plus and 0 but is no record.
    difference->text = more < 0 ? Format("（－{0:#,0}）", -more) : Format("<color=#ff0000>（＋{0:#,0}）</color>", more);
    return more > 0;
  }

  DamageEquipment::Item Touched(const Press& press) const {
    // A touch belongs to one row at most, so an empty answer from the first simply passes it on to
    // the second.
    const auto item = now->Touched(press);
    return item ? item : best->Touched(press);
  }
};

// The player can go on meanwhile.
Task CoMark(Handle<WordPicture> record) {
  record->Show({}, "NEW RECORD");
  co_await Seconds(1);
  // The window may have closed during the wait, so the handle is tested before it is used.
  if (record) record->object->SetActive(false);
}
}  // namespace

Task QuestResultScene::CoShowDamageRanking() {
  // A copy, since a missing best result is added to it below.
  auto results = report_.raid.raidDPSScoreResults;  // of this run and the best one
  if (results.empty()) co_return;
  if (results.size() < 2) results.push_back({.maxDamage = -1});
  const Passing<RaidDPSResult> window{world2D, "DamageRanking"};
  const bool isRecord = window->Show(results[0], results[1]);
  co_await CoOpenWindow(window);
  // Not awaited, so the mark disappears on its own while the button already works.
  if (isRecord) Run(CoMark(window->newRecord));
  // The lambda may refer to the window because this coroutine holds it until the wait is over.
  co_await CoGoOn(window->next, [&window = *window](const Press& press) { return window.Touched(press); });
  co_await CoCloseWindow();
}
