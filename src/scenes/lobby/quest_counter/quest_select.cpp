// The quest counter's page of an area's quests.
#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/common_data.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/quest_counter/drive_check.hpp"
#include "scenes/lobby/quest_counter/quest_category.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "scenes/lobby/quest_counter/raids.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"

using Definition::Item::KindID;
using Parameter::Quest::Summary;
using Parameter::StoryEvent::PlayScene;

namespace {
// A chapter opens with the end of the one before it.
Task CoTellClosed(const Parameter::Quest::Area& area, const Summary& quest) {
  // A quest whose time is over gets a message of its own, as finishing another chapter is no
  // answer to it.
  if (quest.receiveState == Parameter::Quest::QuestReceiveState::OutOfTime)
    co_return co_await Tell("quest_counter_quest_out_of_time_dialog_title",
                            "quest_counter_quest_out_of_time_dialog_message");
  const Parameter::Quest::Area* before = nullptr;
  // Looks for the nearest chapter below this one in the same category and series, in whatever
  // order the list comes. For area 4 among 1, 4 and 2, it takes 1 first and then replaces it by 2.
  for (auto& other : Global::quest->AreaList)
    if (other->Category == area.Category && other->seriesNo() == area.seriesNo() && other->AreaNO < area.AreaNO &&
        (!before || other->AreaNO > before->AreaNO))
      before = other.get();
  auto notice = TextDialog("quest_counter_quest_norelease_dialog_title", "quest_counter_quest_norelease_dialog_message",
                           DialogManager::ButtonID::Close);
  // The first chapter of a series has none before it, so the placeholder is then replaced by
  // nothing instead of staying visible.
  notice->Message = Replace(notice->Message, "<%areaname>", before ? QuestTexts::AreaName(*before) : "");
  co_await Ask(notice);
}
}  // namespace

// Stays on the page until a press leads elsewhere and returns the state to go to. Each pass of the
// loop reads the selection afresh, opens the windows that suit it and handles one press, so a
// branch that changes something only has to continue.
TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoSelectQuest() {
  auto& quest = *Global::quest;
  const StateID back = QuestCategory::Of(category_).page;
  const Ref<Parameter::Quest::Area> area = quest.GetCurrentArea();
  // The loop dereferences the selected quest. QuestListWindow::Show() selects one if none is
  // selected, but it can do so only if the area has any.
  if (!area || area->QuestList.empty()) co_return back;
  Show("questcounter_guide_01");
  const Child<QuestListWindow> window{world2D, "QuestSelectWindow", Hidden};
  const Child<QuestSummaryWindow> summary{world2D, "QuestSummaryWindow", Hidden};
  window->Show(area);
  // Has to follow window->Show(), which scrolls to the selected quest itself. The exchange empties
  // questPlace_, so a remembered position is used for one visit only.
  if (questPlace_) window->list.viewport->ApplyScrollPos(*std::exchange(questPlace_, {}));
  auto& save = Global::system->UserData;
  autoPlay->object->SetActive(true);
  for (;;) {
    autoPlay->ShowChosen(save.storage.StoryAutoPlayFlag);
    const Ref<Summary> selected = quest.GetCurrentQuestSummary();
    summary->Setup(*selected, IsClosed(*area, *selected));
    // A quest that only tells a story opens without the summary window.
    if (selected->isStoryEventOnly)
      co_await CoOpenWindow(window);
    else
      co_await CoOpenWindow(window, summary);

    const Press press = co_await CoNext();
    if (press.IsLeave()) co_return StateID::None;
    if (returnButton->Sent(press)) {
      quest.SelectQuestIdx = -1;  // the next visit begins with the newest one
      co_return back;
    }
    if (TouchOf(press, "atlasItem") || press.message == "atlasItem") {
      const auto& item = selected->PickupItemCommon;
      // Stacks and Corran have no details to open here; the touch is taken but does nothing.
      if (item && item->Kind != KindID::Stack && item->Kind != KindID::Corran) co_await CoLookAtItem(item);
      continue;
    }
    if (autoPlay->Sent(press)) {
      // Saved at once, so the choice outlasts the page; the next pass shows the new state on the
      // button.
      save.ChangeStoryAutoPlayFlag();
      save.Save();
      continue;
    }
    const auto touch = TouchOf(press, "UIQuestButton_");
    if (!touch) continue;
    // The number is the quest's place in QuestList, not its row. A touch on another quest only
    // selects it, and a second touch on the same one takes it.
    if (touch->number != quest.SelectQuestIdx) {
      if (part_.series == 0) Global::mainAudio->System_InterfaceClick();
      quest.SelectQuestIdx = touch->number;
      window->rows.Refresh();
      continue;
    }
    // Comes first, so that a closed quest neither plays its story nor gets as far as the checks
    // for departure.
    if (IsClosed(*area, *selected)) {
      co_await CoTellClosed(*area, *selected);
    } else if (selected->isStoryEventOnly) {
      // The areas have been fetched anew by then, while this page still holds the old one, so it
      // leaves instead of looping on.
      if (co_await CoPlayStoryQuest(selected->QuestNO)) co_return StateID::QuestSelect2;
    } else if (co_await CoCheckQuest(selected)) {
      // Kept for the way back from the next screens; returning to the areas leaves it unset.
      questPlace_ = window->list.viewport->CaptureScrollPos();
      co_return Take(*selected);
    }
  }
}

LobbyQuestScene::StateID LobbyQuestScene::Take(const Summary& quest) {
  Global::quest->MapID = Contents::Regulation::Database::GetID_MapID(quest.Stage);
  // A quest that lends characters goes on by way of the state made for event battles.
  return quest.eventBattleCharaList.empty() ? StateID::Communication : StateID::CommEventBattle;
}

// A quest that only tells a story. Afterwards the server knows others.
TaskOf<bool> LobbyQuestScene::CoPlayStoryQuest(uint32_t questNo) {
  auto& story = *Global::storyEvent;
  // Returns before anything is closed or silenced, so on false the caller's page carries on as it
  // was.
  if (!GlobalQuest::IsSeesonQuest(questNo) || !story.IsStory(questNo, PlayScene::Quest_1)) co_return false;
  co_await CoCloseWindow();
  Global::mainAudio->BGM_StopAll();  // the story has its own
  co_await story.CoPlay();
  Run(CoPlayMusic());
  Global::system->IsGetQuestList = true;  // the told quest may be gone
  fetchedStories_.clear();                // and its story complete
  co_await CoFetchAreas();
  // Follows the fetch because the index counts places in the area's list, which may have changed.
  // -1 makes QuestListWindow::Show() select the newest quest.
  Global::quest->SelectQuestIdx = -1;  // it may have opened the newest one
  co_return true;
}

// Whether the player may take the quest now. He is told why not, and may buy the drive that is missing.
TaskOf<bool> LobbyQuestScene::CoCheckQuest(Ref<Summary> quest) {
  using Definition::VessaClass;
  // The checks run in turn and the first that fails ends them: class, room for what is received,
  // drive. The quest is held by a Ref of its own, so it outlives the dialogs in between.
  if (quest->ClassLimit != VessaClass::None && quest->ClassLimit != Global::player->Avatar.VessaClass) {
    auto notice =
        TextDialog("quest_counter_class_error_t", "quest_counter_class_error_b", DialogManager::ButtonID::Close);
    notice->Message =
        Replace(notice->Message, "<%vessaclass>", Contents::Text::Database::GetName_UI_VessaClass(quest->ClassLimit));
    co_await Ask(notice);
    co_return false;
  }
  if (!co_await CoCheckAcceptBox()) co_return false;
  const uint32_t cost = Global::quest->ConsumeDriveOf(*quest);
  // Raids are paid from the extra drive, other quests from the usual one, and each has its own
  // check.
  co_return quest->RaidQeustSummary ? co_await CoCheckExtraDrive(cost) : co_await CoCheckDrive(cost);
}
