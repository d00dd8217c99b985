// The list of what comes besides the draws.
#include <algorithm>

#include "content/text_database.hpp"
#include "scenes/lobby/scratch/prizes.hpp"
#include "scenes/lobby/scratch/scratch_scene.hpp"
#include "scenes/lobby/scratch/scratch_texts.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/lists/list_window.hpp"

using Contents::Text::Database::GetString_UI;
using Parameter::Scrach::BonusParam;

namespace {
// One row serves titles and items alike. The texts that a line does not use are empty.
struct ScratchBonusListItem : Component {
  static constexpr const char* Name = "ScratchBonus";
  static constexpr float Height = 60;
  Child<TextMesh> stage{this, "StageTitle"};
  Child<TextMesh> targetText{this, "Target"}, contentsText{this, "Contents"}, numText{this, "Num"};
};

// A line of the list: the title of a stage, or an item. Only the first item of a bonus says when it is given.
struct ScratchBonusListParam {
  std::string stage, target, contents, num;
  bool isComplete = false;
};

// Takes its own copy, since it sorts. The sort is stable, so bonuses of one stage keep the order
// they came in.
std::vector<ScratchBonusListParam> LinesOf(std::vector<BonusParam> bonuses) {
  std::ranges::stable_sort(bonuses, {}, &BonusParam::stage);
  std::vector<ScratchBonusListParam> lines;
  int stage = 0;  // pickup bonuses have none
  for (auto& bonus : bonuses) {
    // A title goes before the first bonus of a higher stage. Stages 0, 1, 1, 2 give no title for
    // the 0, the first title before the first 1 and the second before the 2.
    if (bonus.stage > stage)
      lines.push_back(
          {.stage = GetString_UI(stage == 0 ? "scratch_bonus_window_stage_one" : "scratch_bonus_window_stage_two")});
    stage = bonus.stage;
    // A bonus that repeats is never complete, even with nothing remaining.
    const bool isComplete = bonus.loopCount < 1 && bonus.remainCount < 1;
    std::string target = isComplete ? GetString_UI("scratch_bonus_list_status_complete")
                                    : Format(GetString_UI("scratch_bonus_list_status"), bonus.remainCount);
    std::string mark = bonus.loopCount < 1 ? "" : "↻ ";  // comes again and again
    // std::exchange hands the text out once and leaves it empty. Of a bonus with three items, the
    // first line has the target and the mark, the other two just name and number. isComplete goes
    // to each of them, so that they turn gray together. A bonus without items adds no item line.
    for (auto& item : bonus.itemParam)
      lines.push_back({.target = std::exchange(target, ""),
                       .contents = std::exchange(mark, "") + item->Name,
                       .num = Format("× {0}", CountOf(*item)),
                       .isComplete = isComplete});
  }
  return lines;
}

struct ScratchBonusListWindow : ListWindow<ScratchBonusListItem> {
  Child<TextMesh> total{head, "Total"}, columns{head, "Columns"};
  Child<UICommonButton> close{this, "UIBonusCloseButton",
                              [](UICommonButton& part) { part.Write(BuiltinText::GetTextString("button_close")); }};

  // Keys of texts, not the texts. The pointers are not owned, so they have to outlast the window's
  // setup, as string literals do.
  struct Titles {
    const char *window, *target, *contents;
  };
  void Initialize(const std::vector<BonusParam>& bonuses, int totalCount, const Titles& titles) {
    windowTitle->text = GetString_UI(titles.window);
    columns->text = GetString_UI(titles.target) + " · " + GetString_UI(titles.contents);
    total->text = Format(GetString_UI("scratch_bonus_list_total_num"), totalCount);
    auto lines = LinesOf(bonuses);
    // Taken before the call, because the order in which arguments are evaluated is not fixed and
    // lines might already have been moved away.
    const auto count = lines.size();
    // The function owns the lines and so does not depend on the locals of Initialize.
    rows.Show(count, [lines = std::move(lines)](ScratchBonusListItem& row, int i) {
      constexpr Color usual{1, 1, 1, 1}, gray{0.7f, 0.7f, 0.7f, 1};
      const auto& line = lines[static_cast<std::size_t>(i)];
      row.stage->text = line.stage;
      row.targetText->text = line.target;
      row.contentsText->text = line.contents;
      row.numText->text = line.num;
      // The usual color is written too, so whatever color the row had before does not matter.
      for (TextMesh* text : {&*row.targetText, &*row.contentsText, &*row.numText})
        text->color = line.isComplete ? gray : usual;
    });
  }
};

// The list, the guide and the titles are held by value, as they must last as long as the
// coroutine. The screen is a reference and has to outlive it.
Task CoShowList(ScratchScene& screen, std::string guide, std::vector<BonusParam> bonuses, int totalCount,
                ScratchBonusListWindow::Titles titles) {
  const Child<ScratchBonusListWindow> window{screen.world2D, "ScratchBonusList", Hidden};
  // Filled while still hidden, before the page opens.
  window->Initialize(bonuses, totalCount, titles);
  co_await screen.CoOpenPage(guide, window);
  Press press;
  // Other presses are ignored. The window lasts until this loop ends.
  do {
    press = co_await screen.presses.CoNext();
  } while (!screen.IsBack(press) && !window->close->Sent(press));
}
}  // namespace

// Not a coroutine itself: its scratch is gone once it has returned the task, which is why
// CoShowList needs a copy of the list.
Task CoShowBonuses(ScratchScene& screen, Ref<ScratchDraw::Scratch> scratch) {
  return CoShowList(screen, "scratch_guide_01", scratch->bonusList, scratch->gachaCount,
                    {"scratch_bonus_list_title", "scratch_bonus_list_header_status", "scratch_bonus_list_header_name"});
}

// The same window with the pickup's own list, and with ac11GachaCount as the total instead of
// gachaCount.
Task CoShowPickupBonuses(ScratchScene& screen, Ref<ScratchDraw::Scratch> scratch) {
  return CoShowList(
      screen, "scratch_guide_02", scratch->spBonus.bonusList, scratch->ac11GachaCount,
      {"scratch_pickup_bonus_window_title", "scratch_pickup_bonus_get_item_count", "scratch_pickup_bonue_item_info"});
}
