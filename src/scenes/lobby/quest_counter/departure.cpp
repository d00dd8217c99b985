/*
 * Carries the chosen quest into the field scene. CoDepart leads the way: StartQuest writes the
 * raid, the rematches and the companion into the global state and saves them, then the window
 * closes, the screen darkens and the scene changes, with a story in between where one is due.
 * StartQuest has to come first, because the call for help and the record of a survival quest read
 * what it has left there. CoHearCompanion is a step of its own, which plays a voice until it ends
 * or is skipped.
 */
#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/platform.hpp"
#include "engine/state_animator.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/friend.hpp"
#include "net/result_id.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/palette_slots.hpp"
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"
#include "scenes/lobby/quest_counter/preparation_window.hpp"
#include "scenes/lobby/quest_counter/raids.hpp"
#include "scenes/story/lobby_story_event_play_scene.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dark_screen.hpp"
#include "ui/line_text.hpp"
#include "ui/quick_menu.hpp"

// From the last look at the equipment to the field, which orders the quest.

using Definition::UrgentType;
using Parameter::Quest::Summary;
using Parameter::StoryEvent::PlayScene;

namespace {
bool IsTower() { return Global::quest->IsNeedsLobbyTowerQuest; }
bool IsSurvival() { return Global::quest->IsNeedsLobbySurvivalQuest; }

struct Speaker {
  // Its position among the chips that were searched, by which the window finds the chip that
  // blinks.
  std::size_t slot = 0;
  int companion = 0;  // none
};

// On the chips that the player takes along, or else on the friend's.
Speaker SpeakerOnChips(bool isEventBattle) {
  const auto own = Global::item->GetEquipmentParentChipList(-1);
  std::vector<Ref<Parameter::Item::Chip::BaseData>> chips(own.begin(), own.end());
  // The friend's chip goes to the end, so the player's own come first. After five own slots, 0 to
  // 4, it would have slot 5.
  chips.push_back(Global::quest->GetFriendChip());
  // The chips of a lent character replace the whole list, the friend's included.
  if (const auto lent = isEventBattle ? Global::quest->GetEventChara() : nullptr)
    chips.assign(lent->chips.begin(), lent->chips.end());
  // Empty slots are passed over but still counted, so that the index stays that of the slot.
  for (std::size_t i = 0; i < chips.size(); ++i)
    if (chips[i] && chips[i]->Spec.GearmaidID > 0) return {i, chips[i]->Spec.GearmaidID};
  return {};
}

Task CoPressAfterVoice(Presses& presses, Handle<UICommonButton> skip) {
  constexpr float longest = 10;
  co_await NextFrame();  // until somebody listens: she may have nothing to say
  // The limit keeps a voice that does not end from holding up the departure.
  co_await Within(longest, [] { return !GearmaidVoicePlayUtility::IsPlaying(); });
  // Sent in the name of the skip button, so that CoHearCompanion ends the same way whether the
  // voice is over or the player has cut it short. The window may be gone by now, hence the check.
  if (skip) presses.Take(skip->object->name, skip->object);
}

// The chip of a companion blinks while she speaks.
Task CoLetBlink(Handle<SceneObject> chip) {
  // Blinks until the effect is gone or CoHearCompanion stops the task.
  const Handle<StateAnimator> effect = SceneObject::New("GearmaidEffect", chip)->Add<StateAnimator>();
  while (effect) co_await CoBlink(effect);
}

// Others are asked for help with a raid, as soon as there is a network.
Task CoCallForHelp() {
  constexpr float longest = 5;
  // Each round waits up to five seconds for a network and then asks the player. If he agrees, the
  // wait begins again; if not, he is sent to the title.
  while (!co_await Within(longest, PlatformPlugin::HasNetwork))
    if (!co_await Global::comm->CoAskForRetry(ResultID::FAILED_RETRYOVER)) co_await CoGoToTitle();
  co_await LineText::CoShow({Contents::Text::Database::GetString_UI("救援を送信しました。")});
}

// Quests of companions begin with a story until they have been tried, special ones as long as the whole area is new.
bool HasStoryBefore(const Summary& chosen) {
  const GlobalQuest& quest = *Global::quest;
  const auto isNew = [](auto& each) { return each->Status == Definition::SummaryStatus::New; };
  const auto area = quest.GetCurrentArea();
  // These stories are found by the companion and the number of her event, not by the number of the
  // quest.
  if (area->Category == Definition::AreaCategory::Gearmaid)
    return chosen.Status == Definition::SummaryStatus::New &&
           Global::storyEvent->IsStory(quest.SelectQuestGearmaidID, static_cast<uint32_t>(quest.SelectGearmaidEventNo));
  // The number is compared as text from its first digit: 6001 and 61 both count as "6", while 4601
  // matches none of the beginnings below.
  const std::string number = ToText(chosen.QuestNO);
  const auto isOf = [&](const char* digits) { return number.starts_with(digits); };
  const bool isTold = isOf("6") || isOf("50") || isOf("499") ||  // seasons, series, tutorials
                      (isOf("45") && std::ranges::all_of(area->QuestList, isNew));
  // The right number is not enough, as there must also be a story for it.
  return isTold && Global::storyEvent->IsStory(chosen.QuestNO, PlayScene::Quest_0);
}

// The raid as the player meets it.
void MeetRaidBoss(const Summary& quest) {
  auto& state = *Global::quest;
  const auto& raid = *quest.RaidQeustSummary;
  // A new object for each raid, already in the global state while the lines below fill it through
  // the reference.
  auto& boss = *(state.RaidBossInformation = New<Parameter::Quest::RaidBoss>());
  boss.QuestNo = static_cast<int32_t>(quest.QuestNO);
  boss.EncountDateTime = raid.EncountDateTime;
  boss.EncountCharaNo = static_cast<int32_t>(raid.EncountCharaNo);
  boss.MaxHp = raid.RaidBossMaxHp;
  boss.CurrentHp = raid.RaidBossCurrentHp;
  // The elapsed time was right when the list came, so the seconds since then are added: 120 in a
  // reply that is 45 seconds old make 165.
  const TimeSpan sinceReply = DateTime::Now() - Global::quest->GetRaidQuestListTicks;
  boss.BattleTimeLimit = static_cast<uint32_t>(raid.ElapsedTime + To<int>(sinceReply.TotalSeconds()));
  state.RaidQuestReceivedCount = raid.ReceivedCount;

  // Triggers count for whoever has found it.
  auto& saved = Global::system->UserData.Chara();
  if (GlobalQuest::IsAbsoluteClassRaidQuest(quest.QuestNO) && !GlobalQuest::IsRelief(quest)) {
    const bool wasUsed = std::exchange(state.AbsoluteTriggerUsedFlg, false);
    boss.EnemyTriggerNum = wasUsed ? 0 : state.AbsoluteTriggerUsedNum;
    // Cleared only now, after the boss has been given its number.
    state.AbsoluteTriggerUsedNum = 0;
    // This changes the data in memory; StartQuest writes it out at its end.
    saved.isAbsoluteTriggerUsed = false;
  } else if (GlobalQuest::IsUnderWorldClassRaidQuest(quest.QuestNO)) {
    state.UWTriggerUsedNum = 0;
    saved.isUWTriggerUsed = false;
  }
}

// How often the quest repeats itself, and until when.
void PrepareRematches() {
  auto& quest = *Global::quest;
  const auto& option = Global::system->UserData.Chara().optionReOrderParameter;
  // The tower has a switch of its own, but either switch counts only if the quest can be repeated
  // at all.
  quest.IsReOrderQuest = quest.IsPossibleAutoRematch() && (IsTower() ? option.isTowerReOrder : option.isReOrder);
  quest.ReOrderType = option.reOrderType;
  quest.ReOrderCount = option.reOrderCount;
  quest.KeepAutoRematchCount = 0;
  quest.isFirstClear = false;
  // The lists may still hold entries from the quest before, so they are emptied before the chips
  // taken along now are entered.
  quest.finishAutoRematchTypeList.clear();
  quest.BeforeGearmaidFriendShipLevelList.clear();
  for (auto& chip : Global::item->GetEquipmentParentChipList(-1))
    if (chip && chip->Spec.GearmaidID > 0)
      quest.BeforeGearmaidFriendShipLevelList.emplace(chip->Spec.GearmaidID, chip->Dynamic);
  // Asked last, once the fields above are set for this quest.
  if (quest.IsReOrder()) quest.OnSleep_AutoRematch();
}

void TakeCompanionAlong() {
  auto& support = *Global::friend_;
  // Nobody is chosen when the player goes alone or an event battle lends him a character. The
  // fields are then set to none, lest the companion of an earlier quest stay in them.
  const auto& chosen = Global::quest->friendSummary;
  support.nSelectedPlayerUserNo = chosen ? chosen->userno : -1;
  support.nSelectedPlayerVessaClass =
      chosen ? static_cast<Definition::VessaClass>(chosen->classType) : Definition::VessaClass::None;
  support.bIsGuestPlayerSelected = chosen && Global::quest->isGuest;
}

// So that an interrupted survival quest can go on.
void RememberSurvivalQuest() {
  const auto& quest = *Global::quest;
  const auto& support = *Global::friend_;
  auto& save = Global::system->UserData;
  auto& record = save.Chara().survivalReturnData;
  // Emptied first, since friendSummaryData is filled only if there is a companion and would
  // otherwise keep an earlier one.
  record = {};
  const auto* chosen = quest.GetCurrentSurvivalQuest();
  if (!chosen) return;
  // These three come from TakeCompanionAlong, which must have run before.
  record.selectedPlayerUserNo = support.nSelectedPlayerUserNo;
  record.isGuestPlayerSelected = support.bIsGuestPlayerSelected;
  record.selectedPlayerVessaClass = static_cast<int32_t>(support.nSelectedPlayerVessaClass);
  record.questNo = static_cast<uint32_t>(chosen->questId);
  record.selectQuestIdx = quest.SelectQuestIdx;
  record.consumeEXDrive = chosen->consumeOpValue;
  record.mapID = static_cast<int32_t>(quest.MapID);
  record.scoreMagni = chosen->rule ? chosen->rule->scoreMagni : 0;
  if (quest.friendSummary)
    record.friendSummaryData = SaveData::UserData::ConvertFriendSummaryData(*quest.friendSummary);
  // StartQuest has saved already, before this record was filled, so it takes another save.
  save.Save();
}
}  // namespace

Ref<Summary> LobbyQuestScene::ChosenQuest() {
  // Towers and survival quests have no summary, so callers must be ready for null.
  return IsTower() || IsSurvival() ? nullptr : Global::quest->GetCurrentQuestSummary();
}

bool LobbyQuestScene::IsEventBattle() const {
  const auto chosen = ChosenQuest();
  return chosen && !chosen->eventBattleCharaList.empty();
}

void LobbyQuestScene::StartQuest() {
  auto& quest = *Global::quest;
  const auto summary = ChosenQuest();
  auto urgentType = UrgentType::None;
  // An ordinary quest has to leave this null, since CoDepart judges by it whether to call for
  // help.
  quest.RaidBossInformation = nullptr;
  if (summary && summary->RaidQeustSummary) {
    urgentType = GlobalQuest::IsDPSQuest(summary->QuestNO) ? UrgentType::DPS : UrgentType::Normal;
    MeetRaidBoss(*summary);
  }
  quest.QuestStart(urgentType, IsEventBattle(), quest.CalcQuestStartType());
  Global::system->IsReceiveQuestOrder = true;
  if (summary && category_ == Category::Vessa)
    Global::system->UserData.storage.areaNo = static_cast<int32_t>(quest.GetCurrentArea()->AreaNO);
  PrepareRematches();
  TakeCompanionAlong();
  // One save covers the area, the trigger flags and whatever else was changed above.
  Global::system->UserData.Save();
}

// A companion has a word for the player, who can cut it short.
Task LobbyQuestScene::CoHearCompanion(Handle<PreparationWindow> window) {
  const Speaker speaker = SpeakerOnChips(IsEventBattle());
  // With nobody to speak, the skip button is not shown at all.
  if (speaker.companion == 0) co_return;
  const Handle<UICommonButton> skip = window->skip;
  Ticket blinking = Run(CoLetBlink(window->ChipAt(speaker.slot)));
  GearmaidVoicePlayUtility::PlayQuestStartVoice(speaker.companion);
  skip->object->SetActive(true);
  Ticket end = Run(CoPressAfterVoice(presses, skip));
  // Presses of other buttons are taken and dropped. The loop also ends if the button vanishes with
  // its window.
  while (skip && !skip->Sent(co_await presses.CoNext())) {
  }
  // Stopped before anything else, or its press could still arrive after a skip and be taken for a
  // later one.
  end.Stop();
  GearmaidVoicePlayUtility::Stop();
  GearmaidVoicePlayUtility::Release();
  blinking.Stop();
  if (skip) skip->object->SetActive(false);
}

Task LobbyQuestScene::CoDepart() {
  StartQuest();
  Global::mainAudio->System_InterfaceQuestCounterAccept();
  const GlobalQuest& quest = *Global::quest;
  const auto& raid = quest.RaidBossInformation;
  // StartQuest has just built or cleared this information, so for an ordinary quest it is null and
  // no call goes out.
  if (raid && raid->EncountCharaNo == 0 && quest.UrgentType == UrgentType::Normal) co_await CoCallForHelp();
  co_await CoCloseWindow();
  Global::quickMenu->SetVisible(false);
  const DarkScreen dark(0.5, 0.1);
  co_await DarkScreen::CoSettle();
  if (IsTower()) {
    Global::quest->CaptureTowerQuestLastTotalTime();
    Global::quest->CaptureTowerQuestLastMaxFloor();
  }
  if (IsSurvival()) RememberSurvivalQuest();
  Global::comm->ForceResetCalledTime();  // whoever comes along has to rest afterwards
  Global::mainAudio->BGM_ReleaseField();
  Global::mainAudio->BGM_ReleaseLobby();
  const char* field = IsTower() ? "PanelFieldScene" : IsSurvival() ? "SurvivalFieldScene" : "FieldScene";
  const Change change{.isAsync = true};
  // Towers and survival quests have no chosen summary and go straight to the field. A story is
  // given the field and the kind of change, so that it can lead on there.
  if (const auto chosen = ChosenQuest(); chosen && HasStoryBefore(*chosen))
    LobbyStoryEventPlayScene::TellBefore(*this, field, change);
  else
    GotoNextScene(field, change);
  // The task must not return, because the darkness held by the local object above would end with
  // it.
  for (;;) co_await NextFrame();  // the next screen brightens
}
