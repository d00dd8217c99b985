// The quest counter's page of areas.
#include <algorithm>

#include "base/change.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/quest_counter/area_window.hpp"
#include "scenes/lobby/top/quest_rewards.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"

using Parameter::Quest::Area;

namespace {
// What is said of an area that has been used up.
Task CoTellUsedUp(uint8_t updateType) {
  // The update type is the index: 0 for once only, 1 for once a day, 2 for once a week. Higher
  // numbers are held at 2 and get the weekly text.
  constexpr const char* keys[]{"quest_counter_cant_played_once_only", "quest_counter_cant_played_oneday_once",
                               "quest_counter_cant_played_week_once"};
  const std::string key = keys[std::min<std::size_t>(updateType, std::size(keys) - 1)];
  return Tell(key + "_t", key + "_b");
}

// Where the player was, or else where he has left this list or last been in the first story, or the first one.
void ChooseArea(const std::vector<int>& places, uint32_t left) {
  auto& quest = *Global::quest;
  // A selection that is still among the places stays, together with its quest. With no places the
  // index is left as it is.
  if (places.empty() || std::ranges::count(places, quest.SelectAreaIdx) > 0) return;
  const auto find = [&](uint32_t areaNO) {
    return std::ranges::find(places, areaNO,
                             [&](int place) { return quest.AreaList[static_cast<std::size_t>(place)]->AreaNO; });
  };
  auto found = find(left);
  if (found == places.end()) found = find(static_cast<uint32_t>(Global::system->UserData.storage.areaNo));
  quest.SelectAreaIdx = found == places.end() ? places.front() : *found;
  // The quest index counts within the area chosen before, so it can't be carried over.
  quest.SelectQuestIdx = -1;
}
}  // namespace

// True: the screen has to be left.
TaskOf<bool> LobbyQuestScene::CoTellNews() {
  auto& quest = *Global::quest;
  const bool wasTold = std::exchange(quest.IsVessaQuestCompDialog, false);
  // Both flags are used up here even if nothing is told, so old news doesn't turn up on a later
  // visit.
  if (std::exchange(quest.IsPlaySH15QuestCompleteDialog, false) && !wasTold && !quest.nonAllQuestClear)
    co_await Tell("story_clear_dialog_t_00", "story_clear_dialog_b_00");
  co_await CoTellQuestRewards();
  co_return co_await LobbyUtility::CoWarnOfLinkageExp();
}

TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoLeaveWithoutAreas() {
  const std::string key = category_ == Category::Emergency ? "quest_counter_no_area_raid" : "quest_counter_no_area";
  co_await Tell(key + "_t", key + "_b");
  // Without a time the next fetch counts as the first, and the flag below makes TakeAreas build
  // the list without the old one.
  Global::quest->GetQuestListTicks = {};
  Global::system->IsGetQuestList = true;
  co_return GoToLobby();
}

TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoSelectArea() {
  auto& quest = *Global::quest;
  if (!co_await CoUpdateAreas()) co_return co_await CoLeaveWithoutAreas();
  // Looked up only after the update, which may have turned category_ to another season.
  const QuestCategory& category = QuestCategory::Of(category_);
  ChooseArea(category.Places(quest.AreaList, part_), AreaPlace::Of(category_, part_).areaNO);
  Show(part_.isHard ? category.hardGuide : category.guide);
  const Child<AreaSelectWindow> window{world2D, "AreaSelectWindow", Hidden};
  const Child<AreaInfoWindow> info{world2D, "AreaInfoWindow", Hidden};
  window->Show(category, part_);
  co_await CoOpenWindow(window);
  if (category_ == Category::TutorialQuest) co_await CoWindowHelp({"LM41"});
  if (co_await CoTellNews()) co_return StateID::None;

  int shownInfo = -1;  // the place of the area whose offers are shown
  for (;;) {
    const Press press = co_await CoNext();
    // Stored at every press, before the branches, so that whichever way the screen is left the
    // list can be shown as it was.
    AreaPlace::Of(category_, part_) = window->Place();
    if (press.IsLeave()) co_return StateID::None;
    if (returnButton->Sent(press)) {
      // Within a series the way back leads to the choice of series; only from a list without one
      // does it lead to the lobby.
      if (ChangeTo(part_.series, 0)) co_return StateID::SeriesQuestSelect;
      co_return GoToLobby();
    }
    if (const auto story = TouchOf(press, "button_")) {
      // The number in the button's name is an index into Stories, the same order in which
      // AreaSelectWindow::Show fills the buttons.
      const Category chosen = AreaSelectWindow::Stories.at(static_cast<std::size_t>(story->number));
      if (chosen == category_) continue;
      part_.series = 0;  // the tab stays
      co_return TurnTo(chosen);
    }
    if (press.message == "01_NormalTabButton" || press.message == "02_HardTabButton") {
      part_.isHard = press.message == "02_HardTabButton";
      SetGuideMessage(part_.isHard ? category.hardGuide : category.guide);
      window->Show(category, part_);
      // The offers belong to an area of the other tab, so the list is opened alone again, but only
      // if they were shown.
      if (ChangeTo(shownInfo, -1)) co_await CoOpenWindow(window);
      continue;
    }
    if (const auto thumbnail = TouchOf(press, "Thumbnail")) {
      // Needs an area whose offers are shown: with shownInfo at -1, at() would throw.
      const auto& bonuses = quest.AreaList.at(static_cast<std::size_t>(shownInfo))->BonusItems;
      if (const auto& item = bonuses.at(static_cast<std::size_t>(thumbnail->number)).itemCommon)
        co_await CoLookAtItem(item);
      continue;
    }
    // Both kinds of button carry the place in AreaList, not the row on the screen, so they share
    // the lookup and the check for closed hard areas.
    const auto mark = TouchOf(press, "MarkButton"), touch = mark ? mark : TouchOf(press, "UIQuestButton_");
    if (!touch) continue;
    const Ref<Area> area = quest.AreaList.at(static_cast<std::size_t>(touch->number));
    if (area->isHard() && !area->isOpenHard) {
      Global::mainAudio->System_InterfaceError();
      continue;
    }
    if (mark) {  // the second touch closes it again
      // With place 4 shown, a touch on 4 gives -1 and closes it, while a touch on 6 goes straight
      // to 6.
      shownInfo = shownInfo == touch->number ? -1 : touch->number;
      info->SetAreaInfo(*area);
      // Marking an area also selects it, hence the list is shown anew below to move the highlight.
      if (ChangeTo(quest.SelectAreaIdx, touch->number)) quest.SelectQuestIdx = -1;
      window->Show(category, part_);
      if (shownInfo < 0)
        co_await CoOpenWindow(window);
      else
        co_await CoOpenWindow(window, info);
      continue;
    }
    // Checked after the mark, so the offers of a used-up area can still be looked at.
    if (area->isClearedOneTime()) {
      Global::mainAudio->System_InterfaceError();
      co_await CoTellUsedUp(area->oneTimeQuestUpdateType);
      continue;
    }
    // A chapter always begins with its newest quest.
    if (part_.series != 0 || quest.SelectAreaIdx != touch->number) quest.SelectQuestIdx = -1;
    // Set only after the comparison above, which needs the former place.
    quest.SelectAreaIdx = touch->number;
    // The place stored at the press still names the area selected before, so it is taken again.
    AreaPlace::Of(category_, part_) = window->Place();
    co_return StateID::QuestSelect2;
  }
}
