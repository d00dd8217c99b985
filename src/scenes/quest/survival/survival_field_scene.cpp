/*
 * Brings the player into a survival battle without any walking. CoOrder settles which survival
 * information counts: what the save file still holds, or else what the server answers to a new
 * order, which it saves at once. It leaves the outcome in the global quest, and CoWalk builds on
 * it: the encount list, the resume flag and perhaps a stored result. CoLoad loads the characters
 * in between and uncovers the scene. CoWalk then hands over to the battle or, with a stored
 * result, straight to the end of the quest.
 */
#include "scenes/quest/survival/survival_field_scene.hpp"

#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/encount.hpp"
#include "model/quest/survival_area.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/survival.hpp"
#include "net/result_id.hpp"
#include "save/user_data.hpp"
#include "scenes/quest/field/field_hud.hpp"
#include "scenes/quest/field/loading_gauge.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "scenes/quest/survival/survival_statistics.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/progress_dialogs.hpp"

using Contents::Text::Database::GetString_UI;

Task SurvivalFieldScene::CoOrder() {
  GlobalQuest& quest = *Global::quest;
  const auto& saved = Global::system->UserData.Chara();
  const auto& interrupted = saved.survivalData;
  const auto* chosen = quest.GetCurrentSurvivalQuest();
  quest.SurvivalInformation = interrupted.field.survival;  // paid, and interrupted in its battle or on the way there
  // SurvivalRun::Save writes phase_ + 1, so 1 or more shows that a battle had got as far as its
  // first save. Information without a phase starts from the beginning, but still without a new
  // order.
  quest.IsSurvivalResume = quest.SurvivalInformation && interrupted.battle.phase >= 1;
  quest.RaidBossInformation = nullptr;
  // The number in the save goes before the chosen quest, which may be another one or null.
  const auto number = quest.SurvivalInformation ? saved.survivalReturnData.questNo : chosen ? chosen->questId : 0;
  co_await CoCoverWithTips(static_cast<int>(number), "quest_load_01", 100);
  if (!Global::system->IsCommunication) co_return;
  co_await CoInviteCompanion();
  // Read and cleared in one step, even if saved information makes the order needless, so that it
  // can't set off another one later.
  const bool isOrdered = std::exchange(Global::system->IsReceiveQuestOrder, false);
  const auto tellOver = [this] {
    return CoRefuse(GetString_UI("quest_rematch_end_time_t"), GetString_UI("quest_rematch_end_time_b"));
  };

  if (quest.IsSurvivalResume) {
    // The save names the phase to be fought next, so the battle begins with it.
    quest.SurvivalInformation->beginPhase = interrupted.battle.phase;
    quest.SurvivalResult = interrupted.result;
  } else if (!quest.SurvivalInformation && isOrdered && chosen) {
    const auto reply = co_await Global::comm->CoCall(
        Api::SBattleQuestOrder(Global::system->CharaNO, static_cast<uint32_t>(chosen->questId), Companion(),
                               DateTime::Now(), std::exchange(quest.isRematch, false)),
        {.bHideWindowCommNow = true});
    if (reply.result.ID == ResultID::FAILED_DRIVE_NOT_ENOUGH)
      co_await CoRefuse("", GetString_UI("questcounter_shortage_drive_b"));
    if (reply.result.ID == ResultID::FAILED_SURVIVAL_EVENT_DISENABLE) co_await tellOver();
    if (reply.result.ID != 0) co_await CoFail(reply.result);
    // Both the chosen quest and the server's reply go into it, so a failed call must not get as
    // far as this.
    quest.SurvivalInformation = SBattleSerializer::SBattle::SetupParameter(
        Global::player->GetOPRecoveryBonusNum(), *chosen, quest.SurvivalQuestArea->scoreList, *reply.response);
    // Kept before anything else can go wrong: after an interruption from here on, CoOrder finds it
    // and skips the order.
    Global::system->UserData.KeepSurvival(quest.SurvivalInformation);
  }
  if (!quest.SurvivalInformation) co_await tellOver();  // a rematch hasn't found it any more
  quest.rematchInfo.QuestEndDateTime = quest.SurvivalInformation->questEndDate;
  // Exactly one encount, which CoWalk takes from the front.
  quest.EncountList = {EnemySerializer::Encount::Deserialize(*quest.SurvivalInformation)};
  quest.SetupEventMovieInformation();
  Global::account->Account->SetUpTimeBuff();
}

Task SurvivalFieldScene::CoLoad() {
  const Passing<LoadingGauge> gauge{world2D, "LoadingGauge"};
  gauge->Start({1000});
  co_await CoLoadCharacters();
  gauge->Next();
  co_await CoUncover();
}

// Sets the quest up as its own first and last battle, then leaves through CoFinalize.
Task SurvivalFieldScene::CoWalk() {
  GlobalQuest& quest = *Global::quest;
  quest.IsQuest = quest.IsQuestLast = true;
  quest.IsFirstQuest = false;
  Global::player->NewItemNO.clear();
  Global::questPlayer->StartSetting(!Global::friend_->bIsGuestPlayerSelected, false);
  Global::questFriend->Setting();
  quest.Update_DeckDataMeasurement();
  FieldBonus::ResetRatios();
  Global::playerManager->VisiblePlayerModel(true);
  Global::playerManager->ResetActivePlayerEntity();
  if (quest.SurvivalResult) {  // the battle is over, but the server's answer got lost
    // The counts must be back before CoFinalize, since the battle that gathered them isn't fought
    // again.
    SurvivalStatistics::Restore(Global::system->UserData.Chara().survivalData);
    quest.IsQuestClear = quest.IsTutorialStoryPlay = true;
    co_await CoFinalize(FinalizeType::GridEnd);
  }
  quest.Encount = quest.EncountList.front();
  quest.IsBossBattle = quest.UseBossBattleMap = quest.Encount->IsBossBattle;
  co_await CoFinalize(FinalizeType::EncountEnemy);
}
