// The quest counter's page of stories in several areas.
#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/quest_counter/quest_category.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "state/global_quest.hpp"
#include "ui/lists/marks.hpp"

using Definition::SummaryStatus;
using Parameter::Quest::Area;
using Parameter::Quest::QuestReceiveState;

namespace {
// A story in several areas, its chapters.
struct Series {
  uint32_t number = 0;
  std::string chapters;
  // isClear starts true because ListSeries narrows it with &= over the areas, and isNew starts
  // false because it is widened with |=. One unfinished area takes the tick away, one new quest
  // brings "New".
  bool isNew = false, isClear = true;
};

// In the server's order, with the first chapter first.
std::vector<Series> ListSeries() {
  const auto& areas = Global::quest->AreaList;
  std::vector<int> places = QuestCategory::Of(QuestCategory::ID::SeriesStory).Places(areas, {});
  std::ranges::reverse(places);
  std::vector<Series> list;
  for (const int place : places) {
    const Area& area = *areas[static_cast<std::size_t>(place)];
    // Areas of one series needn't be neighbours. A row is made at the first area with its number,
    // so it stands where that area stands, and later areas only add to it.
    auto series = std::ranges::find(list, area.seriesNo(), &Series::number);
    if (series == list.end()) series = list.insert(list.end(), {.number = area.seriesNo()});
    // Areas named A and B give "A, B".
    series->chapters += (series->chapters.empty() ? "" : ", ") + QuestTexts::AreaName(area);
    series->isNew |= HasNewQuest(area);
    // An area without quests counts as cleared, since all_of is true for an empty list.
    series->isClear &= std::ranges::all_of(area.QuestList, [](auto& quest) {
      return quest->receiveState == QuestReceiveState::Receiveable && quest->Status == SummaryStatus::Cleared;
    });
  }
  return list;
}

struct SeriesButton : Component {
  static constexpr const char* Name = "Series";
  static constexpr float Height = 72;
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> chapters{this, "Chapters"};
  Child<PulsingText> status{this, "Status"};

  void Show(const Series& series) {
    // CoSelectSeries reads the number back from the name of the pressed object, so the prefix has
    // to be the same in both places.
    button->object->name = "UIScrollSeriesItem" + ToText(series.number);
    chapters->text = series.chapters;
    // "New" goes before the tick.
    status->text = series.isNew ? "New" : series.isClear ? "✓" : "";
  }
};
}  // namespace

TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoSelectSeries() {
  if (!co_await CoUpdateAreas()) co_return co_await CoLeaveWithoutAreas();
  Show(QuestCategory::Of(category_).guide);
  const Child<ListWindow<SeriesButton>> window{world2D, "SeriesSelectWindow", Hidden};
  window->windowTitle->text = Contents::Text::Database::GetString_UI("quest_counter_window_seriesselect");
  window->windowTitle->object->SetActive(window->windowTitle->text != Title());  // that stands above the window
  const auto list = ListSeries();
  // The callback holds its own copy of the list, so it doesn't depend on the local one.
  window->rows.Show(list.size(), [list](SeriesButton& cell, int i) { cell.Show(list[static_cast<std::size_t>(i)]); });
  co_await CoOpenWindow(window);
  if (co_await CoTellNews()) co_return StateID::None;
  for (;;) {
    const Press press = co_await CoNext();
    if (press.IsLeave()) co_return StateID::None;
    if (returnButton->Sent(press)) co_return GoToLobby();
    if (const auto touch = TouchOf(press, "UIScrollSeriesItem")) {
      // StateID doesn't say which series was chosen, so the number is stored before the state is
      // returned.
      part_.series = static_cast<uint32_t>(touch->number);
      co_return StateID::SeriesQuestSelect;
    }
  }
}
