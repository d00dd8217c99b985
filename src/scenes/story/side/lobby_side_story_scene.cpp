/*
 * Runs the screen of the companions' stories as loops within loops. CoShow learns the companions,
 * greets newcomers and passes on to CoShowStories, from which the choice of a companion, the
 * memories and the quest open as inner loops. They share companions_ and the place shown_ in it,
 * and take their input from CoNext, which already deals with touches of the figure and with
 * turning to a neighbour. The inner loops run until the return button or IsOver ends them; then
 * CoShow either departs for the quest or leaves.
 */
#include "scenes/story/side/lobby_side_story_scene.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/events.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/gearmaid_quest.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/quest_counter/drive_check.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "scenes/story/side/memories.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "state/window_help.hpp"
#include "status/gearmaid_boost.hpp"
#include "ui/companion_speech.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using namespace Contents::Text::Database;
using Button = DialogManager::ButtonID;
using Parameter::Quest::Area;

namespace {
constexpr int FirstCompanion = 80001;

// Callers take null to mean that this companion strengthens no weapon.
Ref<const Contents::Regulation::Gearmaid_Boost::Information> BoostOf(const Gearmaid& companion) {
  const auto [kind, type, sub, index] = ItemSerializer::MasterNO::LongToMasterNO(companion.MasterNo);
  return Contents::Regulation::Database::GetInformationByChipIndex_GearmaidBoost(kind, type, sub, index);
}

Ref<Gearmaid> Read(const Tarvex::Common::O::Response::GearmaidQuestSummary& summary) {
  auto companion = New<Gearmaid>();
  companion->GearmaidID = summary.gearmaidID;
  companion->MasterNo = summary.masterNoBeforeEvolution;
  // The icon's number arrives as text; what can't be read as a number becomes 0.
  companion->IconNo = TryParse<uint64_t>(summary.iconBeforeEvolution).value_or(0);
  companion->FriendshipLevel = summary.friendshipLevel;
  companion->isGrindFriendShipMax = summary.isGrindFriendShipMax;
  companion->QuestReleaseLevel = summary.questReleaseLevel;
  companion->StageNo = summary.stageNo;
  companion->QuestReleaseExp = summary.questReleaseExp;
  companion->QuestReleaseMaxExp = summary.questReleaseMaxExp;
  companion->IsAlreadyHave = summary.isGearmaidChipAcquired;
  companion->isForceRelease = summary.isForceRelease;
  companion->SortOrder = summary.sortId;
  // Without stories the areas stay out, so Stories finds nothing for this companion.
  if (HasStories(*companion))
    for (auto& area : summary.areaList) companion->AreaNOList.push_back(area.areaNo);
  return companion;
}

// By their chips, those of the latest first.
std::vector<int32_t> InOrderOfArrival(const std::vector<int32_t>& newcomers) {
  std::vector<std::pair<int64_t, int32_t>> arrivals;
  for (const int32_t companion : newcomers) {
    // The chip with the lowest number marks the arrival; 0 means none found yet. With chips 40 and
    // 12 a companion counts as 12, and one whose first chip is 30 comes before her.
    int64_t first = 0;
    for (auto& chip : Global::item->GetRegularChip())
      if (chip->Spec.GearmaidID == companion && (first == 0 || chip->ItemNO < first)) first = chip->ItemNO;
    // A newcomer without a chip in the list drops out here and is not greeted.
    if (first != 0) arrivals.emplace_back(first, companion);
  }
  std::ranges::sort(arrivals, std::greater());
  std::vector<int32_t> companions;
  for (auto& [chip, companion] : arrivals) companions.push_back(companion);
  return companions;
}

std::string NameOfArea(uint32_t number) {
  const auto row = GetInformation_Name(Contents::TextID::Name_Quest_AreaName, number);
  return row ? row->Name : ToText(number);
}

// Which quest opens a story: by season and chapter, or one of a series, by the first digits of its number.
std::string TellOpener(uint32_t quest) {
  constexpr uint32_t series = 5;
  // For quest 1120304 the digits give 1 and 2, and one is added to each: season 2, chapter 3.
  if (quest / 1'000'000 != series)
    return Format(GetString_UI("SideSt_Dialog_b_02_0"), quest / 100'000 % 10 + 1, quest / 10'000 % 10 + 1,
                  QuestTexts::Name(quest));
  // For quest 5012345 the names are those of areas 50120 and 50123; of the second, the part before
  // "###" is used.
  return Format(GetString_UI("SideSt_Dialog_b_02_0_0"), NameOfArea(quest / 1000 * 10),
                Split(NameOfArea(quest / 100), "###").front(), QuestTexts::Name(quest));
}

Task CoNotify(std::string title, std::string text, Button button) {
  auto notice = New<DialogManager::FlexHeight>();
  notice->Title = std::move(title);
  notice->Message = std::move(text);
  notice->ButtonID = button;
  co_await Ask(notice);
}

// Of medicine and money there is nothing else to know.
Task CoLookAt(Ref<Parameter::Item::CommonData> item) {
  using enum Definition::Item::KindID;
  constexpr std::array kinds{Weapon, Costume, Addon, Parts, PetEgg, Gadget, Chip};
  // An empty place sounds the same error as an item without details, so callers may pass null.
  if (!item || std::ranges::count(kinds, item->Kind) == 0) co_return Global::mainAudio->System_InterfaceError();
  co_await CoShowItem(item);
}

// The menu of what there is to recall about one companion. What doesn't exist for her is hidden,
// as stories or a boost; what exists but can't be used now stays visible and disabled.
struct DataMenuWindow : CMotion::Possession {
  Child<UICommonButton> stories{this, "UIPlaybackStoryMenuButton"}, voices{this, "UIVoicePlayMenuButton"},
      directions{this, "UIPlayDirectionMenuButton"}, boost{this, "UILookGearmaidBoostButton"};
  Child<TextMesh> storiesText{stories, "Text"}, voicesText{voices, "Text"}, directionsText{directions, "Text"},
      boostText{boost, "Text"};

  void Show(const Gearmaid& companion) {
    storiesText->text = GetString_UI("sidestory_story_replay_locked_title");
    voicesText->text = GetString_UI("sidestory_voice_play_locked_title");
    directionsText->text = GetString_UI("sidestory_effect_play_title");
    boostText->text = GetString_UI("gearmaid_boost_info_title");
    stories->object->SetActive(HasStories(companion));
    voices->Enable(!Contents::Regulation::Database::GetInformationNotVoiceGearmaid(companion.GearmaidID));
    boost->object->SetActive(BoostOf(companion) != nullptr);
    boost->Enable(companion.IsAlreadyHave);
  }
};

struct MemoryRow : Component {
  static constexpr const char* Name = "Memory";
  static constexpr float Height = 64;
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> caption{this, "Caption"}, lock{this, "Lock"};

  void Show(const Memory& memory) {
    // The button takes the memory's name because CoRecall finds the touched memory by comparing
    // the message of the press with these names. They must differ within a list.
    button->object->name = memory.name;
    // A locked row changes its colour but is not disabled: a touch on it tells the condition.
    button->Paint(memory.isOpen ? UICommonButton::UsualColor : ClosedColor);
    caption->text = memory.caption;
    lock->text = memory.isOpen ? "" : "Locked";
  }
};
struct MemoryWindow : ListWindow<MemoryRow> {
  MemoryWindow() { list.viewport->ScrollRange = {560, 6 * MemoryRow::Height}; }
};
}  // namespace

Task LobbySideStoryScene::CoShow() {
  Global::quest->IsNeedsLobbyTowerQuest = Global::quest->IsNeedsLobbySurvivalQuest = false;
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
  // This fills companions_, which Shown and nearly everything after it rely on, so it has to come
  // first.
  const auto newcomers = co_await CoLearn();
  if (companions_.empty()) {
    co_await Tell("sidestory_comm_error_t_00", "sidestory_comm_error_b_00");
    co_return co_await CoLeave();
  }
  // A 0 in the save data stands for nobody seen yet. If the companion looked for is not in the
  // list, Show takes the first one.
  const int known = Global::system->UserData.Chara().viewWPCGearmaidID;
  Show(known != 0 ? known : FirstCompanion);
  Run(CoPlayScreenMusic(CompanionMusic));
  co_await CoWindowHelp({"LM20"});
  if (!newcomers.empty()) co_await CoGreet(newcomers);
  // CoGreet hides the quick menu and leaves it hidden, so it is brought back here.
  Global::quickMenu->SetVisible(true);

  // Whoever returns from the quest counter finds the quest open again, and comes to the list of
  // stories after closing it.
  if (request == Request::ReturnToSideStoryQuestSelect) co_await CoSelectQuest();
  if (request == Request::DirectGoToSideStoryCharaSelect) co_await CoChooseCompanion();
  // The player may have left or departed within one of the two steps above; then the list must not
  // open.
  if (!IsOver()) co_await CoShowStories();

  // The voice manager runs this by itself, so leaving doesn't wait until a voice has ended.
  Global::gearmaidVoiceManager->Run(GearmaidVoicePlayUtility::CoReleaseAllAfterPlay());
  if (isDeparting_) co_return co_await CoDepart();
  ReloadLobbyBgm();
  co_await CoLeave();
}

void LobbySideStoryScene::OnSceneDestroying() {
  // With an empty list there is nobody whose number could be saved, and Shown would have nothing
  // to return.
  if (companions_.empty()) return;
  auto& save = Global::system->UserData;
  save.Chara().viewWPCGearmaidID = Shown().GearmaidID;
  save.Save();
}

// Whoever comes back from the quest counter meets the same companions.
TaskOf<std::vector<int32_t>> LobbySideStoryScene::CoLearn() {
  // The cache is emptied as it is taken, so it serves one return at most. With any other request
  // it is dropped, and the server is asked.
  companions_ = std::exchange(Global::quest->GearmaidCache, {});
  if (request == Request::ReturnToSideStoryQuestSelect && !companions_.empty()) co_return std::vector<int32_t>();

  const uint32_t character = Global::system->CharaNO;
  const auto reply = co_await Global::comm->CoMust(Api::GetGearmaidQuestList(character, 0, 0, 0));
  Take(*reply);
  // An order that still stands is cancelled before the player can choose a quest again.
  if (reply->hasReceivedGearmaidQuest) {
    co_await Global::comm->CoMust(Api::CancelQuestOrder(character, std::nullopt));
  }
  co_return InOrderOfArrival(reply->newGearmaidIdList);
}

void LobbySideStoryScene::Take(const Tarvex::Common::O::Response::GetGearmaidQuestListResponse& reply) {
  // This is the shared list, not a copy. Each call gets the list as it stands, and its result
  // takes that place before the next summary.
  auto& areas = Global::quest->AreaList;
  companions_.clear();
  for (auto& summary : reply.gearmaidQuestSummaryList) {
    companions_.push_back(Read(summary));
    if (HasStories(*companions_.back())) areas = QuestSerializer::AreaList::SetupParameter(summary, &areas);
  }
  // The place shown_ counts in this order, so the list must not be sorted again later. Companions
  // of equal rank stay as the server sent them.
  std::ranges::stable_sort(companions_, {}, [](auto& companion) { return companion->SortOrder; });
  Global::quickMenu->uiParameter.isNotClearSide = reply.isNotCleraQuest;
}

Task LobbySideStoryScene::CoGreet(std::vector<int32_t> newcomers) {
  Global::quickMenu->SetVisible(false);
  for (std::size_t i = 0; i < newcomers.size(); ++i) {
    const auto one =
        std::ranges::find(companions_, newcomers[i], [](auto& companion) { return companion->GearmaidID; });
    // A newcomer who is missing from the list is introduced as one without stories.
    auto speech = CompanionSpeeches::Opening(newcomers[i], one != companions_.end() && HasStories(**one));
    const std::size_t others = newcomers.size() - i - 1;
    // Skipping is offered while others wait. Of three newcomers the first names 2, the second 1,
    // and the last has no such offer.
    if (others > 0)
      speech.skip = [others] {
        return ConfirmText("sidestory_newstory_skip_title",
                           GetString_UI("sidestory_newstory_skip_body", {{"<%amount>", others}}));
      };
    if (!co_await CoLetSpeak(std::move(speech))) break;
  }
  // The whole list is sent, even when the player skipped some, so those count as greeted too.
  co_await CoCallIfPossible(Api::SetGearmaidEventFlag(Global::system->CharaNO, newcomers));  // or they greet him again
  ReplyNews::TakeSideStory(false);
}

void LobbySideStoryScene::Show(int gearmaidID) {
  const auto found = std::ranges::find(companions_, gearmaidID, [](auto& companion) { return companion->GearmaidID; });
  // Place 0 for an unknown companion is valid as long as the list isn't empty, which CoShow makes
  // sure of before it calls this.
  shown_ = found == companions_.end() ? 0 : static_cast<std::size_t>(found - companions_.begin());
}

StoryAreas LobbySideStoryScene::Stories() const {
  const auto& numbers = Shown().AreaNOList;
  StoryAreas stories;
  // The stories keep the order of the shared list, not that of the companion's numbers. They are
  // the same objects, so CoShowStories can find a chosen one again in either list.
  std::ranges::copy_if(Global::quest->AreaList, std::back_inserter(stories),
                       [&](auto& area) { return std::ranges::count(numbers, static_cast<int32_t>(area->AreaNO)) > 0; });
  return stories;
}

TaskOf<Press> LobbySideStoryScene::CoNext() {
  for (;;) {
    const Press press = co_await presses.CoNext();
    // Set anew by each press, so it describes the latest one.
    isLeaving_ = press.IsLeave();
    if (companion->figure->Sent(press)) {
      using GearmaidVoicePlayUtility::PlayTouchReactionVoice;
      const Gearmaid& shown = Shown();
      // The figure shakes only when a reaction was really found and the player has her. Either way
      // the touch is used up here, and callers never see it.
      if (shown.IsAlreadyHave && !PlayTouchReactionVoice(shown.GearmaidID, shown.FriendshipLevel).empty())
        companion->quake->Start();
      continue;
    }
    if (IsTurn(press)) {
      const std::size_t count = companions_.size();
      // Adding count - 1 steps back without going below zero: of five companions, place 0 leads to
      // 4. The press is still handed on, so that callers draw the new companion.
      shown_ = (shown_ + (companion->next->Sent(press) ? 1 : count - 1)) % count;
    }
    co_return press;
  }
}

Task LobbySideStoryScene::CoShowStories() {
  // A true answer ends this before the list opens, and CoShow goes on to leave.
  if (co_await LobbyUtility::CoWarnOfLinkageExp()) co_return;
  const Child<StoryListWindow> window{world2D, "StoryListWindow", Hidden};
  Ref<Area> opened;  // whose details are there
  while (!IsOver()) {
    SetGuideMessage("sidestory_guide_message_01");
    const StoryAreas stories = Stories();
    if (std::ranges::count(stories, opened) == 0) opened = nullptr;  // somebody else is on show
    companion->Show(Shown());
    window->Show(stories, Shown());
    if (opened) detail->Show(*opened);
    // The details of an opened story take the place of the companion beside the list; the other of
    // the two is not named and so not part of this step.
    opened ? co_await CoOpenWindow(detail, window) : co_await CoOpenWindow(companion, window);

    const Press press = co_await CoNext();
    const auto storyOf = [&](std::string_view control) {
      // The row counts in the stories drawn in this turn of the loop, so it has to be translated
      // before another companion comes on show.
      const int i = window->rows.Touched(press, control);
      return i < 0 ? nullptr : stories[static_cast<std::size_t>(i)];
    };
    const auto chosen = storyOf("WPCQuestButton"), asked = storyOf("MarkButton");
    if (isLeaving_) break;
    // The first press closes open details, the next one leaves the list.
    if (returnButton->Sent(press)) {
      if (!opened) break;
      opened = nullptr;
    } else if (window->change->Sent(press)) {
      co_await CoChooseCompanion();
    } else if (window->data->Sent(press)) {
      co_await CoShowData();
    } else if (storyOf("UIPrologueButton")) {
      // The prologue is story number 0 of the companion.
      co_await CoPlayStory(0);
    } else if (TouchOf(press, "Thumbnail") && opened) {
      co_await CoLookAt(opened->BonusItems[0].itemCommon);
    } else if (chosen &&
               WPCQuestButton::StatusOf(*chosen, Shown().IsAlreadyHave) != WPCQuestButton::GearmaidQuestStatus::Open) {
      // This stands before the plain choice below; otherwise a closed story would lead on to its
      // quest.
      co_await CoExplainClosed(*chosen);
    } else if (chosen) {
      auto& quest = *Global::quest;
      // Two different places are kept: one among this companion's stories, doubled, so that the
      // third gives 4, and one in the shared list of areas. Both must be set before CoSelectQuest,
      // which asks Global::quest for the current area.
      quest.SelectGearmaidEventNo = 2 * static_cast<int>(std::ranges::find(stories, chosen) - stories.begin());
      quest.SelectAreaIdx = static_cast<int>(std::ranges::find(quest.AreaList, chosen) - quest.AreaList.begin());
      co_await CoSelectQuest();
    } else if (asked) {
      // A second touch on the same mark closes the details; a touch on another one changes them.
      opened = asked == opened ? nullptr : asked;
    }
  }
}

Task LobbySideStoryScene::CoExplainClosed(const Area& story) const {
  using enum WPCQuestButton::GearmaidQuestStatus;
  constexpr uint32_t firstQuest = 1000903;  // that everybody has won
  const auto opener = static_cast<uint32_t>(story.releaseQuestNo);
  const int number = story.gearmaidStoryNo;
  const auto status = WPCQuestButton::StatusOf(story, Shown().IsAlreadyHave);
  // The reasons are taken one at a time: a story not yet released needs no more words, then comes
  // the missing companion, and what is left are the conditions for opening.
  if (status == NotRelease) co_return co_await Tell("SideSt_Dialog_t_01", "SideSt_Dialog_b_01");
  if (status == GearmaidNotHave) {
    // The first story has a text of its own when its opener is the quest that needs no mention.
    const bool isFirst = number == 1 && opener == firstQuest;
    const std::string text = GetString_UI(isFirst ? "SideSt_Dialog_b_00_1" : "SideSt_Dialog_b_00");
    co_return co_await CoNotify(GetString_UI("SideSt_Dialog_t_00"), Format(text, number), Button::Close);
  }
  const std::string name = GetText_UI_GearmaidName(Shown().GearmaidID);
  std::string text = Format(GetString_UI("SideSt_Dialog_b_02_3"), number);
  if (opener != firstQuest) text += "\n" + TellOpener(opener);
  // From the second story on, the one before matters too: for story 3 the last line names 2 and 3.
  if (number > 1)
    text += "\n" + Format(GetString_UI("SideSt_Dialog_b_02_1"), name, number) + "\n" +
            Format(GetString_UI("SideSt_Dialog_b_02_2"), name, number - 1, number);
  co_await CoNotify(GetString_UI("SideSt_Dialog_t_02"), text, Button::Close);
}

Task LobbySideStoryScene::CoPlayStory(uint32_t number) {
  // CoPlay takes no number, so IsStory has to be asked first for the same companion and story. If
  // there is none, the window stays open and an error sounds.
  if (!Global::storyEvent->IsStory(Shown().GearmaidID, number)) co_return Global::mainAudio->System_InterfaceError();
  co_await CoCloseWindow();
  co_await Global::storyEvent->CoPlay();
  Run(CoPlayScreenMusic(CompanionMusic));
}

Task LobbySideStoryScene::CoChooseCompanion() {
  using Window = CharaSideStorySelectWindow;
  auto& save = Global::system->UserData;
  SetGuideMessage("sidestory_guide_message_02");
  const Child<Window> window{world2D, "CharaSideStorySelectWindow", Hidden};
  // The stored numbers are cast unchecked because Setup replaces those that don't fit: an unknown
  // category becomes Gearmaid, an unknown order SortOrder.
  window->Setup(companions_, Shown().GearmaidID,
                static_cast<Window::Category>(save.Chara().GearmaidListViewSelectCategory),
                static_cast<Window::SortType>(save.storage.GearmaidListViewSortType));
  co_await CoOpenWindow(window);
  while (!IsOver()) {
    const Press press = co_await CoNext();
    if (returnButton->Sent(press)) break;
    // Turn draws the list again itself, so nothing more is to be done for such a press.
    if (window->Turn(press)) continue;
    if (const Gearmaid* chosen = window->Touched(press)) {
      // This just changes who is on show. The calling loop draws her on its next turn.
      Show(chosen->GearmaidID);
      break;
    }
  }
  // Order and category are kept even when the player goes back without a choice.
  save.storage.GearmaidListViewSortType = static_cast<uint8_t>(window->CurrentSortType());
  save.Chara().GearmaidListViewSelectCategory = static_cast<int32_t>(window->SelectedCategory());
  save.Save();
}

Task LobbySideStoryScene::CoShowData() {
  const Child<DataMenuWindow> window{world2D, "DataMenuWindow", Hidden};
  while (!IsOver()) {
    SetGuideMessage("sidestory_guide_message_03");
    // Drawn on each turn, because CoRecall may have moved on to another companion in the meantime.
    companion->Show(Shown());
    window->Show(Shown());
    co_await CoOpenWindow(companion, window);
    const Press press = co_await CoNext();
    if (returnButton->Sent(press)) break;
    // The function itself says which kind of memories is meant; CoRecall calls it again for each
    // companion the player turns to.
    if (window->stories->Sent(press)) co_await CoRecall(StoriesOf);
    if (window->voices->Sent(press)) co_await CoRecall(VoicesOf);
    if (window->directions->Sent(press)) co_await CoRecall(DirectionsOf);
    if (window->boost->Sent(press)) co_await CoTellBoost();
  }
}

// The weapon that is stronger with the companion's chip beside it.
Task LobbySideStoryScene::CoTellBoost() const {
  const auto boost = BoostOf(Shown());
  if (!boost) co_return;
  // The weapon is stored in four parts, which together make the number that its name is found by.
  const int64_t weapon = ItemSerializer::MasterNO::MasterNOToLong(
      {static_cast<Definition::Item::KindID>(boost->Weapon_Kind),
       static_cast<Definition::Item::TypeID>(boost->Weapon_Type),
       static_cast<Definition::Item::SubID>(boost->Weapon_Sub), static_cast<uint16_t>(boost->Weapon_Index)});
  std::string text =
      GetString_UI("gearmaid_boost_info_explain", {{"<%parameter1>", LobbyUtility::GetItemName(weapon)},
                                                   {"<%parameter2>", GetText_UI_GearmaidName(Shown().GearmaidID)}}) +
      "\n";
  // The name of a gain completes the key of its text, and each gain gets a line of its own.
  for (auto& [name, value] : GameCalc::GearmaidBoost::GainsOf(*boost)) {
    const std::string gain = GetString_UI("ItemDetail_WPCBoost_" + name, {{"<%parameter>", value}});
    text += "\n" + GetString_UI("gearmaid_boost_info_detail", {{"<%parameter>", gain}});
  }
  co_await CoNotify(GetString_UI("gearmaid_boost_info_title"), text, Button::OK);
}

Task LobbySideStoryScene::CoRecall(MemoriesOf list) {
  const Child<MemoryWindow> window{world2D, "MemoryWindow", Hidden};
  Memories memories;
  bool isNew = true;
  while (!IsOver()) {
    // The list is made on the first turn and after a change of companion. Other presses leave the
    // rows as they are.
    if (std::exchange(isNew, false)) {
      memories = list(Shown());
      companion->Show(Shown());
      window->windowTitle->text = memories.list.empty() ? NoStoriesText(Shown()) : memories.title;
      // The rows get a copy of the list, so they don't depend on what later happens to memories.
      window->rows.Show(memories.list.size(),
                        [list = memories.list](MemoryRow& row, int i) { row.Show(list[static_cast<std::size_t>(i)]); });
    }
    co_await CoOpenWindow(companion, window);
    const Press press = co_await CoNext();
    if (returnButton->Sent(press)) break;
    // This must come before the search: a turn matches no memory, and the continue below would
    // skip it.
    isNew = IsTurn(press);
    const auto touched = std::ranges::find(memories.list, press.message, &Memory::name);
    if (touched == memories.list.end()) continue;
    if (!touched->isOpen) {
      // The list's title heads the notice, and its text is the condition under which this memory
      // opens.
      co_await CoNotify(memories.title, touched->condition, Button::OK);
    } else if (list == StoriesOf && GearmaidVoicePlayUtility::IsPlaying()) {
      continue;  // she has something to say first
    } else if (touched->fillsScreen) {
      // What fills the screen needs the window out of the way, and the screen's music is started
      // again afterwards. Other memories run while the window stays.
      co_await CoCloseWindow();
      co_await touched->recall();
      Run(CoPlayScreenMusic(CompanionMusic));
    } else {
      co_await touched->recall();
    }
  }
}

Task LobbySideStoryScene::CoSelectQuest() {
  const auto area = Global::quest->GetCurrentArea();
  // The selection may be missing or belong to another kind of quest, for example on entering
  // straight from CoShow; then nothing opens.
  if (!area || area->Category != Definition::AreaCategory::Gearmaid || area->QuestList.empty()) co_return;
  const auto quest = area->QuestList[0];
  // The window shows the first quest of the area, so the shared index must say the same: CoDepart
  // takes the stage from the current quest.
  Global::quest->SelectQuestIdx = 0;
  const Child<StoryQuestWindow> window{world2D, "StoryQuestWindow", Hidden};
  const Child<QuestSummaryWindow> summary{world2D, "QuestSummaryWindow", Hidden};
  window->Show(*area, *quest);
  summary->Setup(*quest);
  auto& save = Global::system->UserData;
  // The switch for automatic play belongs to this window. The loop has no way out that passes by
  // the line that hides it again.
  autoPlay->object->SetActive(true);
  while (!IsOver()) {
    // Read from the save data on each turn, so a change made below shows at once.
    autoPlay->ShowChosen(save.storage.StoryAutoPlayFlag);
    co_await CoOpenWindow(window, summary);
    const Press press = co_await CoNext();
    if (returnButton->Sent(press)) break;
    if (press.message.starts_with("atlasItem")) co_await CoLookAt(quest->PickupItemCommon);
    if (autoPlay->Sent(press)) {
      save.ChangeStoryAutoPlayFlag();
      save.Save();
    }
    if (window->depart->Sent(press) && co_await CoCheckAcceptBox()) {
      // The drive is noted before the check, which may raise it. With 10 at hand and a cost of 20
      // the player stays here even if he buys enough, and has to press again.
      const int64_t drive = Global::player->CurrentDP(), cost = quest->ConsumeDriveValue;
      isDeparting_ = co_await CoCheckDrive(quest->ConsumeDriveValue) && drive >= cost;  // who buys some decides anew
    }
  }
  autoPlay->object->SetActive(false);
}

// To the quest counter, where the player chooses who comes along.
Task LobbySideStoryScene::CoDepart() {
  auto& quest = *Global::quest;
  // CoLearn takes this list back on the return. It is copied, not moved, because OnSceneDestroying
  // still needs the companion on show.
  quest.GearmaidCache = companions_;
  quest.SelectQuestGearmaidID = Shown().GearmaidID;
  // The current quest comes from the indices that CoShowStories and CoSelectQuest have set, so
  // this works only after a quest was chosen.
  quest.MapID = Contents::Regulation::Database::GetID_MapID(quest.GetCurrentQuestSummary()->Stage);
  co_await CoCloseWindow();
  GotoNextScene("LobbyQuestScene", {.request = Request::DirectGoToQuestCounterFriend, .isAsync = true});
}
