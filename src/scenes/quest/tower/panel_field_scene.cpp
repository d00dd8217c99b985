/*
 * Leads the player through a block of the tower, from the order sent to the server to the clear or
 * the retirement. CoOrder fills Global::quest with floors and enemies; CoWalk then repeats
 * choosing, opening and climbing. A walk can also begin in the middle of a quest, after a battle,
 * so progress lies in Global::quest and Global::questPlayer, while the members here only serve the
 * current visit. The board reads the same panels, so after a change to them it has to be shown
 * again.
 */
#include "scenes/quest/tower/panel_field_scene.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "battle/actor/player_manager.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "model/quest/encount.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/tower.hpp"
#include "net/result_id.hpp"
#include "resources/lobby_bg_loader.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/field/field_menu.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/progress_dialogs.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Cue = FieldAudioSpeaker::Cue;
using Definition::PanelEventTypeID;

void PanelFieldScene::CallUpdate() {
  // With the automatic choice the clock runs on even when nobody looks. Before the first choice on
  // a floor it stands in either case.
  const bool isPlayed = !isAsleep_ || autoRun->IsAuto();
  if (isChoosing_ && hasChosen_ && isPlayed) Global::quest->UpdateTowerQuestLapsedTime();
}

// The buttons of the automatic choice work at any time.
void PanelFieldScene::CallMessage(const std::string& message, const Any& parameter) {
  autoRun->MessageControl(message);
  FieldBaseScene::CallMessage(message, parameter);
}

Task PanelFieldScene::CoOrder() {
  GlobalQuest& quest = *Global::quest;
  const auto block = quest.GetCurrentTowerQuestBlockSummary();
  co_await CoCoverWithTips(block ? static_cast<int>(block->QuestNO) : 0, "quest_load_01", 100);
  if (!Global::system->IsCommunication) co_return;
  co_await CoInviteCompanion();
  // Taking the mark clears it, so one agreed order is sent only once.
  if (!std::exchange(Global::system->IsReceiveQuestOrder, false)) co_return;
  // The steps after this one read the block without asking again, so they rely on CoFinalize not
  // coming back.
  if (!block) co_await CoFinalize(FinalizeType::CommError);
  quest.MapID = Contents::Regulation::Database::GetID_MapID(block->Stage);
  quest.RaidBossInformation = nullptr;
  // The rematch mark is cleared as it is sent, so the next order doesn't count as a rematch unless
  // it is set again.
  const auto reply =
      co_await Global::comm->CoCall(Api::ReceivePanelOrder(Global::system->CharaNO, block->QuestNO, Companion(),
                                                           std::exchange(quest.isRematch, false)),
                                    {.bHideWindowCommNow = true});
  // This refusal has a text of its own. Other results except 0 go to CoFail.
  if (reply.result.ID == ResultID::FAILED_DRIVE_NOT_ENOUGH)
    co_await CoRefuse("", GetString_UI("questcounter_shortage_drive_b"));
  if (reply.result.ID != 0) co_await CoFail(reply.result);

  quest.TowerQuestInformation = TowerQuestSerializer::Information::SetupParameter(*reply.response);
  // The information has just been replaced as a whole, so the summary is attached after it.
  quest.TowerQuestInformation->Summary = block;
  quest.CreateFriendBonusPanelInformation(quest.IsEternalTower(GlobalQuest::EternalTowerType::Ura));
  // The enemies of all floors go into one list. What an earlier order left there must go first.
  quest.EncountList.clear();
  for (auto& floor : quest.TowerQuestInformation->FloorList)
    std::ranges::move(EnemySerializer::Encount::Deserialize(floor), std::back_inserter(quest.EncountList));
  quest.rematchInfo.QuestEndDateTime = reply.response->questEndDate;
  Global::account->Account->SetUpTimeBuff();
  Global::player->BuffList = PlayerSerializer::PlayerInformation::SetupParameterActiveBuffList(reply.response->buff);
}

// Without its picture the tower is dark.
Task PanelFieldScene::CoLoadScenery() {
  co_await CoLoadLobbyBg(Global::quest->IsCurrentTowerQuestIsUraTower ? "bg_ura_towerquest" : "bg_towerquest");
  SetBGTexture();
  SetBGExpand();
}

Asset PanelFieldScene::ChooseMusic() const {
  const bool isUra = Global::quest->IsCurrentTowerQuestIsUraTower;
  return Assets::BGMEternalTower(isUra ? "02_eternaluratower_quest" : "02_eternaltower_quest");
}

void PanelFieldScene::StartQuest() {
  GlobalQuest& quest = *Global::quest;
  quest.IsQuest = true;
  quest.IsFirstQuest = false;
  // The automatic choice stays on only if it was on and the player wants it kept: on with keeping
  // off gives off.
  quest.isAutoPanel &= quest.isAutoPanelKeepState;
  Global::player->NewItemNO.clear();
  Global::questPlayer->StartSetting(!Global::friend_->bIsGuestPlayerSelected, true);
  Global::questFriend->Setting();
  quest.Update_DeckDataMeasurement();
  if (!quest.IsEternalTower(GlobalQuest::EternalTowerType::Ura)) return;
  // Only the gates are opened. IsAlreadySelected stays as it is, so the panels can still be
  // chosen.
  for (auto& floor : quest.TowerQuestInformation->FloorList)  // there are no gates
    for (Panel& panel : floor.PanelList) panel.IsAlreadyOpenedPanel = true;
}

Task PanelFieldScene::CoWalk() {
  const GlobalQuest& quest = *Global::quest;
  // Has to be read before StartQuest, which sets the mark.
  const bool isReturn = quest.IsQuest;
  if (isReturn) {
    Global::questPlayer->ContinueSetting();
    Global::questFriend->ContinueSetting();
  } else {
    StartQuest();
  }
  Global::playerManager->VisiblePlayerModel(false);
  status->Start();
  blockInfo->ShowFloor();
  rules->info->SetupParameter(quest.GetCurrentTowerQuestBlockSummary(), false);
  autoRun->pauseButton->Enable(false);  // the others work all the time
  autoRun->Show(true);
  UI->SetActive(true);
  // After a battle the board stands there at once. On a new block CoEnterFloor lets the panels
  // appear one by one.
  if (isReturn) board->Show();
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.2);
  isReturn ? co_await CoTakeKey() : co_await CoEnterFloor(true);
  for (;;) {
    // Being stuck gives no panel and is treated below like a press on the way up.
    Panel* chosen = IsStuck() ? nullptr : co_await CoChoose();
    if (chosen && !UIFloorPanelLayout::IsTeleport(*chosen)) {
      co_await CoOpen(*chosen);
      continue;
    }
    board->TakeWayUp();
    // Without a floor after this one, or once the block can be cleared, the way up ends the block
    // instead of leading to another floor.
    const bool isLast = !quest.GetFloorInformation(quest.currentFloorIndex + 1) || quest.IsPossibleBlockClear();
    co_await (isLast ? CoClearBlock() : CoClimb());
  }
}

Task PanelFieldScene::CoEnterFloor(bool isFirst) {
  // Stops the clock and brings back the hint until the first choice on this floor.
  hasChosen_ = false;
  status->Start();
  co_await board->CoAppear();
  if (isFirst) {
    Global::mainAudio->System_InterfaceQuestStart();
    co_await CoAnnounce(Global::quest->GetCurrentTowerQuestName(), 2);
    // Comes after CoAppear, which leaves the friends' panel hidden for this scene.
    if (Global::quest->IsPossibleAppearFriendBonusPanel()) co_await CoLetFriendsHelp();
  }
  Panel* way = board->Teleport();
  // This also marks the way up as selected. That doesn't use it up, because CoChoose asks for the
  // keys of a way up and not for this mark.
  if (way) OpenGate(*way);
  board->Select(way);
  if (way) co_await Seconds(1);  // the player sees where he has to get to
  board->Select(nullptr);
}

// Who has been here before may have left a bonus. It strengthens the player, but heals nobody and opens no other panel.
Task PanelFieldScene::CoLetFriendsHelp() {
  constexpr std::size_t most = 4;
  Panel* gift = board->At(Global::quest->GetFriendBonusPanelID());
  if (!gift) co_return;
  std::string names;
  auto friends = Global::quest->GetFriendBonusFriendNameList();
  // Of six names four remain. With two the smaller number is taken, because resize would otherwise
  // add empty names.
  friends.resize(std::min(friends.size(), most));
  for (auto& name : friends)
    names += GetString_UI("towerquest_friendbonus_body_02", {{"<%friend_name%>", PlayerText::Line(name)}}) + "\n";
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoAnnounce("FRIEND BONUS", 0.5f, {}, 1.2f);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoAnnounce("FRIEND BONUS\n" + names, 2, {}, 1.2f);
  constexpr float appearance = 0.5f, opening = 0.1f, payment = 0.5f;
  // Not awaited: the words stand for 0.5 + 0.1 + 0.5 = 1.1 seconds while the panel below them
  // appears, opens and pays.
  Run(CoAnnounce("FRIEND BONUS", appearance + opening + payment, {}, 1.2f));
  // The first call lets the hidden panel appear, the one after OpenGate draws it open. With a
  // single call its gate would not be seen.
  board->Show();
  co_await Seconds(appearance);
  OpenGate(*gift);
  board->Show();
  co_await Seconds(opening);
  TakeBonus(gift->BonusPanelTypeID);
  co_await Seconds(payment);
}

// That the last battle has earned.
Task PanelFieldScene::CoTakeKey() {
  GlobalQuest& quest = *Global::quest;
  // The mark is taken and cleared together, so a key counts once. Without a new key only the
  // pointer is set, which a fresh board lacks.
  if (!std::exchange(quest.IsObtainedTeleportKey, false)) co_return board->PointToWayUp(quest.IsPossibleFloorClear());
  // Counted first, because the question whether the floor can be cleared and the bar both follow.
  quest.UpdatePossessionKeyCount();
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoShowNews("et_keyget", "You have found a key!");
  if (const Panel* way = board->Teleport(); way && way->IsAlreadyOpenedPanel) {
    audioSpeaker->Play(Cue::TeleportPanelUnlock);
    board->ShineAtWayUp(true);
  }
  // With the keys complete no gate has to hide anything any more. It comes before the board is
  // drawn again.
  if (quest.IsPossibleFloorClear()) OpenAllPanels();
  Global::mainAudio->System_InterfaceItemGet();
  status->Start();
  board->Show();
  board->PointToWayUp(quest.IsPossibleFloorClear());
}

// No panel leads on. The player doesn't suffer for it.
bool PanelFieldScene::IsStuck() const {
  const auto* floor = Global::quest->GetCurrentFloorInformation();
  // A floor without a way up counts as stuck too, so CoWalk moves on instead of waiting for a
  // press that cannot come.
  if (!floor || !board->Teleport()) return true;
  // Keys come from battles. While they are lacking, bonus panels that are left don't help; one
  // unused enemy panel is enough to go on.
  return !Global::quest->IsPossibleFloorClear() && std::ranges::none_of(floor->PanelList, [](const Panel& panel) {
    return panel.PanelEventTypeID == PanelEventTypeID::EncountEnemyPanel && !panel.IsAlreadySelected;
  });
}

TaskOf<PanelFieldScene::Panel*> PanelFieldScene::CoChoose() {
  constexpr float autoCycle = 0.5f;
  for (;;) {
    // Asked anew in each round, as are the buttons and the automatic choice, because a rest in the
    // menu may have changed them.
    if (autoRun->TakeQuestion()) co_await CoAskToEndAutoRematch();
    const bool isAuto = autoRun->IsAuto();
    autoRun->Show(true);
    autoRun->pauseButton->Enable(true);
    board->EnableChoice(!isAuto);
    blockInfo->hint->object->SetActive(!isAuto && !hasChosen_);
    isChoosing_ = true;
    // With the automatic choice on, the best panel's name stands in for a press after half a
    // second. A real press goes through the same checks below.
    const Press press = co_await CoNextOrAuto(presses, isAuto, BestPanel(), autoCycle);
    // The clock stands from here on, so resting, reading the rules and opening a panel cost no
    // time.
    isChoosing_ = false;
    blockInfo->hint->object->SetActive(false);
    if (autoRun->pauseButton->Sent(press)) co_await CoRest();
    if (blockInfo->button->Sent(press)) ToggleRules();
    if (rules->isOpen) co_await CoShowRules();
    Panel* panel = board->Find(press);
    // The press was for another button or an empty place. What it asked for is done by now, and
    // the next round waits again.
    if (!panel) continue;
    const bool isWay = UIFloorPanelLayout::IsTeleport(*panel);
    // The way up is refused until the floor can be cleared, another panel once it has been used.
    // BestPanel keeps to the same rule, or the automatic choice would press in vain.
    if (isWay ? !Global::quest->IsPossibleFloorClear() : panel->IsAlreadySelected) continue;
    hasChosen_ = Global::quest->IsTimeAttackAlreadyStart = true;
    // The menu stays shut while the panel takes effect. The next round of CoChoose enables it
    // again.
    autoRun->pauseButton->Enable(false);
    board->EnableChoice(false);
    co_return panel;
  }
}

// The way up as soon as it is open. Until then one panel after the other.
std::string PanelFieldScene::BestPanel() const {
  if (Panel* way = board->Teleport(); way && Global::quest->IsPossibleFloorClear()) return board->NameOf(*way);
  // Goes by place from 0. If 0 and 1 are used and 2 is the way up without its keys, place 3 is
  // taken.
  for (int place = 0; place < static_cast<int>(Definition::PanelID::Max); ++place) {
    const Panel* panel = board->At(static_cast<Definition::PanelID>(place));
    if (panel && !panel->IsAlreadySelected && !UIFloorPanelLayout::IsTeleport(*panel)) return board->NameOf(*panel);
  }
  return "";
}

void PanelFieldScene::ToggleRules() {
  Global::mainAudio->System_InterfaceClick();
  // Only the mark changes here. CoShowRules opens the window and closes it when its loop sees the
  // mark gone.
  rules->isOpen = !rules->isOpen;
}

// Until the player closes them. He can rest meanwhile.
Task PanelFieldScene::CoShowRules() {
  board->object->SetActive(false);  // they lie over it
  autoRun->Show(true, false);
  blockInfo->ShowButton(false);
  while (rules->isOpen) {
    co_await CoOpenWindow(rules);
    const Press press = co_await presses.CoNext();
    if (autoRun->pauseButton->Sent(press)) co_await CoRest();
    if (blockInfo->button->Sent(press)) ToggleRules();
  }
  co_await CoCloseWindow();
  blockInfo->ShowButton(true);
  board->object->SetActive(true);
}

Task PanelFieldScene::CoRest() {
  board->ShineAtWayUp(false);
  UI->SetActive(false);
  const FieldMenuTexts texts{.keepsAutoMove = &QuestPlaySettings::isAutoPanelKeepState,
                             .keeps = "fieldoption_autosetting_explaintext03",
                             .forgets = "fieldoption_autosetting_explaintext04",
                             .retire = "Eternalquest_dialog_{0}_01",
                             .retireRepeated = "Eternalquest_dialog_{0}_01"};
  // A yes means that the player retires. Otherwise the field comes back and the caller goes on
  // where it was.
  if (co_await CoFieldMenu(*this, texts, rules)) {
    co_await CoFadeOut(0.5f);
    co_await CoFinalize(FinalizeType::Retire);
  }
  UI->SetActive(true);
}

// Where there are no gates it sounds all the same, for the player to look there.
void PanelFieldScene::OpenGate(Panel& panel) {
  audioSpeaker->Play(Cue::PanelGateOpen);
  // Both marks are set, for the way up and the friends' panel are opened without passing through
  // CoOpen.
  panel.IsAlreadyOpenedPanel = panel.IsAlreadySelected = true;
}

Task PanelFieldScene::CoOpen(Panel& panel) {
  if (!panel.IsAlreadyOpenedPanel) OpenGate(panel);
  // Set here as well, because OpenGate is skipped for a panel that is open already. Without it
  // such a panel could be used again and again.
  panel.IsAlreadySelected = true;
  if (panel.PanelEventTypeID == PanelEventTypeID::EncountEnemyPanel) {
    board->Select(&panel);
    // An enemy panel ends here, so its bonus value is not paid out.
    co_return co_await CoFight(panel.EncountEnemyPartyID);
  }
  const Bonus bonus = panel.BonusPanelTypeID;
  auto& player = *Global::questPlayer;
  const int most = player.GetMaximumHP();
  // Whole numbers: of a maximum of 301 the half is 150.
  if (bonus == Bonus::HPHalfRecover) player.AddHPLimit(most / 2);
  if (bonus == Bonus::HPFullRecover) player.SetHPLimit(most);
  if (bonus == Bonus::HPHalfRecover || bonus == Bonus::HPFullRecover) audioSpeaker->Play(Cue::MapHealingdeviceHealing);
  // Before TakeBonus, which draws the board and so shows the open gates.
  if (bonus == Bonus::AllPanelOpen) OpenAllPanels();
  TakeBonus(bonus);
}

void PanelFieldScene::TakeBonus(Bonus bonus) {
  Global::mainAudio->System_InterfaceItemGet();
  Global::questPlayer->BonusPanelEffect.AddOccurredBonusEffect(bonus);
  // An older message still running would hide the new one as soon as its own second is over.
  newsTicket_.Stop();
  // Not awaited, so the player can choose the next panel while the message stands.
  newsTicket_ = Run(CoShowNews(LookOf(bonus).panel, LookOf(bonus).words));
  status->Start();
  board->Show();
}

void PanelFieldScene::OpenAllPanels() {
  // Gathers whether a gate was closed, so the sound comes once for many gates and not at all for
  // none. The panels aren't marked as selected and can still be used.
  bool isAnyClosed = false;
  for (Panel& panel : Global::quest->GetCurrentFloorInformation()->PanelList)
    if (panel.PanelEventTypeID != PanelEventTypeID::NoEvent)
      isAnyClosed |= !std::exchange(panel.IsAlreadyOpenedPanel, true);
  if (isAnyClosed) audioSpeaker->Play(Cue::PanelGateOpen);
}

// The strings are taken by value, because the task can run on after the caller's own are gone.
Task PanelFieldScene::CoShowNews(std::string picture, std::string words) {
  constexpr float seconds = 1;
  news->Show({picture}, words);
  co_await Seconds(seconds);
  news->object->SetActive(false);
}

Task PanelFieldScene::CoFight(int enemyParty) {
  GlobalQuest& quest = *Global::quest;
  const auto enemies = quest.GetTowerQuestEncountInformation(enemyParty);
  // Without enemies the panel is merely used up: the highlight goes and the walk continues.
  if (!enemies || enemies->InformationList.empty()) co_return board->Select(nullptr);
  audioSpeaker->Play(Cue::EncountEnemy);
  // A bonus message that is still running would hide this one too early.
  newsTicket_.Stop();
  co_await CoShowNews("qf_0002_6", "Enemies!");
  if (autoRun->TakeQuestion()) co_await CoAskToEndAutoRematch();
  quest.IsBossBattle = enemies->IsBossBattle;
  quest.UseBossBattleMap = true;
  // Cleared before the battle, so that CoTakeKey doesn't count a key from an earlier one.
  quest.IsObtainedTeleportKey = false;
  quest.IsPossibleGetFloorKey = quest.IsPossibleGetFloorKeyBattle(enemyParty);
  autoRun->Show(false);
  co_await CoEnterBattle(enemies);
}

Task PanelFieldScene::CoClimb() {
  GlobalQuest& quest = *Global::quest;
  // Read before the index moves on. From floor 12 the words are FLOOR 12 CLEAR and NEXT: FLOOR 13.
  const int floor = quest.GetCurrentFloorNumber();
  Global::mainAudio->System_InterfaceRaidCompensationS();
  co_await CoAnnounce("THE WAY UP", 1);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoAnnounce(Format("FLOOR {0} CLEAR\nNEXT: FLOOR {1}", floor, floor + 1), 1.2f);
  if (autoRun->TakeQuestion()) co_await CoAskToEndAutoRematch();
  for (SceneObject* part : {status->object, blockInfo->object}) part->SetActive(false);
  co_await board->CoClimbDown();
  for (SceneObject* part : {status->object, blockInfo->object}) part->SetActive(true);
  // Only after the board has moved down, since its panels are looked up on the current floor. The
  // number and the keys must be new before ShowFloor and CoEnterFloor show them.
  quest.UpdateCurrentFloorIndex();
  quest.ResetPossessionKeyCount();
  blockInfo->ShowFloor();
  co_await CoEnterFloor(false);
}

Task PanelFieldScene::CoClearBlock() {
  Global::mainAudio->System_InterfaceRaidClear();
  co_await CoAnnounce("BLOCK CLEAR", 3, {1, 0.9f, 0.3f}, 3);
  co_await CoFadeOut(0.5f);
  // Set before CoFinalize takes over the end of the quest.
  Global::quest->IsQuestClear = true;
  co_await CoFinalize(FinalizeType::BlockClear);
}
