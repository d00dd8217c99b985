// Whoever has just made a character leaves the lobby for the first quest at once.
#include <algorithm>

#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "model/item/inventory.hpp"
#include "net/calls/account.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"

namespace {
constexpr uint32_t FirstArea = 10009;

// The position of the first entry whose field holds the wanted number, or -1. The entries are
// pointers and the field comes as a pointer to member, so areas and quests share one search: among
// the numbers 7, 9, 9 a wanted 9 gives 1.
template <class List, class Number>
int PlaceOf(const List& list, Number number, uint32_t wanted) {
  const auto found = std::ranges::find_if(list, [&](auto& entry) { return (*entry).*number == wanted; });
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

// The calls before have left their window open. It would lie over what is told.
Task CoTellMissing(int code) {
  Global::comm->CloseWindowCommNow();
  return CoFail({.ID = code});
}
}  // namespace

// Leaves its result in GlobalQuest as two indices, from which CoStartFirstQuest then gets its
// quest through GetCurrentQuestSummary. So this has to run first.
Task LobbyScene::CoFindFirstQuest() {
  GlobalQuest& quest = *Global::quest;
  const auto reply =
      co_await Global::comm->CoMust(Api::GetVessaQuestList(Global::system->CharaNO, 0, 0, false), Calls());
  const auto& areas = reply->questCounterInfo;
  // The next line dereferences areas, so the code counts on this failure not coming back here.
  if (!areas) co_await CoTellMissing(ResultID::FAILED_HTTP_ERROR);
  quest.AreaList = QuestSerializer::AreaList::SetupParameter(*areas, nullptr, nullptr, false, 0);
  Global::system->NeedQuestCancel = areas->hasReceivedVessaQuest;
  quest.SelectAreaIdx = PlaceOf(quest.AreaList, &Parameter::Quest::Area::AreaNO, FirstArea);
  const auto area = quest.GetCurrentArea();
  // The quest's index counts within the chosen area, so the area's index has to be set before.
  // Without an area it becomes -1; a missing quest is told in CoStartFirstQuest, not here.
  quest.SelectQuestIdx = area ? PlaceOf(area->QuestList, &Parameter::Quest::Summary::QuestNO, FirstQuest) : -1;
}

// With a weapon that is lent for it. The equipment comes anew after the result.
Task LobbyScene::CoStartFirstQuest() {
  constexpr uint8_t weapon = 1;
  GlobalQuest& quest = *Global::quest;
  const auto summary = quest.GetCurrentQuestSummary();
  if (!summary) co_await CoTellMissing(ResultID::FAILED_QUEST_NOT_FOUND);
  const auto lent = co_await Global::comm->CoMust(Api::GetTutorialPalette(Global::system->CharaNO, weapon), Calls());
  auto& equipment = *Global::player->Equipment;
  equipment.PaletteIndex = 0;
  if (const auto& item = lent->weapon) {
    // The lent weapon may be in the pack already, and then it isn't added a second time. It is put
    // into the palette in both cases.
    if (!equipment.Inventory->Item.contains(item->itemno))
      ItemSerializer::Inventory::AddParameter(*equipment.Inventory, *item);
    PaletteEdits::PutWeapon(PaletteEdits::InUse(), item->itemno);
  }

  // Set before IsStory is asked below, which looks for the story of this very quest.
  storyQuestNo_ = FirstQuest;
  quest.MapID = Contents::Regulation::Database::GetID_MapID(summary->Stage);
  quest.QuestStart(Definition::UrgentType::None, false, GlobalQuest::QuestStartType::Default);
  quest.IsEnableTutorialQuest = true;
  // -1 stands for nobody chosen, as in CoReturnToSurvival.
  Global::friend_->nSelectedPlayerUserNo = -1;
  Global::system->IsReceiveQuestOrder = true;
  if (Global::storyEvent->IsStory(storyQuestNo_, Parameter::StoryEvent::PlayScene::Quest_0))
    co_await Global::storyEvent->CoPlay();
  GotoNextScene("TutorialFieldScene");
}
