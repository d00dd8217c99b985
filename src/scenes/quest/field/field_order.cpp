// How the field gets its quest from the server.
#include <algorithm>

#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/encount.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "model/quest/information.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/raid.hpp"
#include "net/result_id.hpp"
#include "scenes/quest/field/field_scene.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/progress_dialogs.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// The order and the request for relief both go out with these options, while the tips put up by
// CoOrder are on the screen.
constexpr CallOptions Covered{.bHideWindowCommNow = true};

// An event lends the player another character, with everything that it wears.
void BorrowCharacter(const Parameter::Quest::EventBattleCharaInfo& lent) {
  using namespace PlayerSerializer::PlayerInformation;
  // Both parts are dereferenced below. A loan that lacks one leaves the player as he is, before
  // anything has been saved or overwritten.
  if (!lent.chara || !lent.charaParameter) return;
  GlobalPlayer& player = *Global::player;
  // Copied before the player is overwritten: his drive and extra drive, like Corran and
  // ChipCostMax from his own Amass, go on into the lent values.
  const auto [hp, cp, drive, extraDrive] = player.PointCurrent;
  const Parameter::Player::Amass own = player.Amass;
  // Has to come before the first overwriting, while the fields still hold the player's own values.
  player.SaveEventBattleCache();
  player.InitializeEventBattle();
  player.EventPersonal = SetupParameterPersonal(0, "", *lent.chara);
  // Current and maximum points get the same value, so the lent character starts with full points.
  // Only the drive values come from the player himself.
  player.PointCurrent = player.PointMaximum = SetupParameterPoint(*lent.charaParameter, drive, extraDrive);
  player.Amass = SetupParameterAmass(*lent.charaParameter, own.Corran, own.ChipCostMax);
  player.Status = SetupParameterStatus(*lent.charaParameter);
  player.BuffList.clear();
  player.Equipment = PlayerSerializer::PlayerEventBattleInformation::SetupParameterEquipment(lent);
  player.Avatar = SetupParameterAvatar(*lent.chara);
  // Each class slot gets the lent values, so a lookup by class finds them whichever class is asked
  // for. The three fills must follow the assignments above, which they copy.
  player.AmassForClass.fill(player.Amass);
  player.PointForClass.fill(player.PointMaximum);
  player.StatusForClass.fill(player.Status);
}

// The ordinary and the urgent reply differ in type, but both carry an end date and buffs, so one
// template serves both orders. It replaces the quest held in Global::quest.
template <class Received>
void TakeQuest(const Received& received) {
  GlobalQuest& quest = *Global::quest;
  quest.Information = QuestSerializer::Information::SetupParameter(received);
  // Attached again here because the line above has just put a new Information in place of the old
  // one.
  quest.Information->Summary = quest.GetCurrentQuestSummary();
  // Emptied first, then filled with one encounter for each row in the order of GridList, so that
  // the index of a row is also the index of its encounter.
  quest.EncountList.clear();
  for (auto& row : quest.Information->GridList)
    quest.EncountList.push_back(EnemySerializer::Encount::Deserialize(*quest.Information, row));
  quest.rematchInfo.QuestEndDateTime = received.questEndDate;
  Global::account->Account->SetUpTimeBuff();
  // Replaces the list instead of adding to it. For a lent character this comes after
  // BorrowCharacter has emptied it.
  Global::player->BuffList = PlayerSerializer::PlayerInformation::SetupParameterActiveBuffList(received.buff);
}
}  // namespace

// The steps build on each other: a lent character and the companion must be settled before the
// order, which sends the companion along. Without communication nothing after the tips happens.
Task FieldScene::CoOrder() {
  GlobalQuest& quest = *Global::quest;
  co_await CoCoverWithTips(static_cast<int>(quest.GetCurrentQuestNo()), "quest_load_01", 100);
  if (!Global::system->IsCommunication) co_return;
  if (quest.IsEventBattleQuest)
    if (const auto lent = quest.GetEventChara()) BorrowCharacter(*lent);
  co_await CoInviteCompanion();
  // Reading the flag also clears it, so one setting leads to one order. Whoever comes here with
  // the flag unset keeps the quest that Global::quest already holds.
  if (!std::exchange(Global::system->IsReceiveQuestOrder, false)) co_return;
  quest.IsRaidBossBattle ? co_await CoOrderRaid() : co_await CoOrderQuest();
}

Task FieldScene::CoOrderQuest() {
  GlobalQuest& quest = *Global::quest;
  // An ordinary quest must not carry on the boss of an earlier raid.
  quest.RaidBossInformation = nullptr;
  // isRematch is cleared while the arguments are built, before any reply, so even an order that
  // fails uses it up.
  const auto reply =
      co_await Global::comm->CoCall(Api::ReceiveQuestOrder(Global::system->CharaNO, quest.GetCurrentQuestNo(),
                                                           Companion(), std::exchange(quest.isRematch, false)),
                                    Covered);
  const bool hasLobby = !quest.IsEnableTutorialQuest;  // it would send a newcomer back
  // A newcomer who is short of drive skips this refusal and ends in CoFail below. The code counts
  // on CoRefuse and CoFail not coming back: after a refusal the next test would match too, and
  // after a failure the response would be read.
  if (reply.result.ID == ResultID::FAILED_DRIVE_NOT_ENOUGH && hasLobby)
    co_await CoRefuse("", GetString_UI("questcounter_shortage_drive_b"));
  if (reply.result.ID != 0) co_await CoFail(reply.result);
  const auto& received = reply.response->receivedQuest;
  // A call can succeed and still bring no quest, which is then treated like a failed connection.
  // With a lobby a quest without field rows is accepted; in the tutorial zero rows count as no
  // quest.
  const bool hasWay = received && (hasLobby || !received->fieldRows.empty());  // the first lesson needs one
  if (!hasWay) co_await CoFail({.ID = ResultID::FAILED_HTTP_ERROR});
  TakeQuest(*received);
  quest.SetupEventMovieInformation();
}

Task FieldScene::CoOrderRaid() {
  GlobalQuest& quest = *Global::quest;
  const auto summary = quest.GetCurrentQuestSummary();
  // The order needs the encounter and the summary, so the raid is given up before any call when
  // either is missing.
  if (!quest.RaidBossInformation || !summary) co_await CoFinalize(FinalizeType::RaidQuestFail);
  // A copy, because the reply replaces RaidBossInformation while isOwn below still has to read the
  // encounter that was ordered.
  const Parameter::Quest::RaidBoss boss = *quest.RaidBossInformation;
  quest.IsKilledRaidBoss = false;
  quest.RaidGivenDamage = 0;
  // The boss's health as the summary knows it, or 0 if the summary has no raid part.
  const int64_t hp = summary->RaidQeustSummary ? summary->RaidQeustSummary->RaidBossCurrentHp : 0;
  const auto reply = co_await Global::comm->CoCall(
      Api::ReceiveUrgentQuestOrder(Global::system->CharaNO, static_cast<uint32_t>(boss.QuestNo), Companion(),
                                   boss.EncountCharaNo, boss.EncountDateTime, DateTime::Now(), boss.EnemyTriggerNum,
                                   std::exchange(quest.isRematch, false), hp),
      Covered);
  // Only 0 goes on to the reply. Three results mean that the raid itself is over and clean up
  // through CoEndRaid, each with its own text; a lack of drive is refused without that cleaning,
  // and the rest is a failure.
  switch (reply.result.ID) {
    case 0: break;
    case ResultID::FAILED_DRIVE_NOT_ENOUGH: co_await CoRefuse("", GetString_UI("questcounter_shortage_drive_b")); break;
    case ResultID::FAILED_QUEST_NOT_FOUND:
      co_await CoEndRaid(GetString_UI("raid_dialog_t_00"), GetString_UI("raid_dialog_b_00"));
      break;
    case ResultID::FAILED_TARGET_IS_ALREADY_DIED:
      co_await CoEndRaid(BuiltinText::GetServerTextString("313_t"),
                         BuiltinText::GetServerTextString("313_b") + "\r\nNo.313");
      break;
    case ResultID::FAILED_RAIDEVENT_NO_DIFFERENT:
      co_await CoEndRaid(GetString_UI("questcounter_raid_reward_dialog_t"),
                         GetString_UI("questcounter_raid_reward_dialog_b"));
      break;
    default: co_await CoFail(reply.result);
  }
  const auto& received = reply.response->receivedUrgentQuest;
  if (!received) co_await CoFail({.ID = ResultID::FAILED_HTTP_ERROR});
  TakeQuest(*received);
  quest.RaidBossInformation = QuestSerializer::Information::SetupRaidBossParameter(*received);
  // EncountCharaNo 0 marks the boss as the player's own. Others are asked for help only with such
  // a boss, and only if the urgent type is normal.
  const bool isOwn = boss.EncountCharaNo == 0 && quest.UrgentType == Definition::UrgentType::Normal;
  if (isOwn && quest.RaidBossInformation) co_await CoAskForRelief();
}

// The raid's boss is gone.
Task FieldScene::CoEndRaid(std::string title, std::string text) {
  // This is a plain function, not a coroutine: the state is cleared at the call itself, and the
  // caller awaits the task of CoRefuse that it returns.
  GlobalQuest& quest = *Global::quest;
  quest.QuestEnd();
  quest.NextAreaGet = quest.NextQuestGet = 0;
  quest.RaidBossInformation = nullptr;
  Global::system->IsGetCharaInfo = true;
  return CoRefuse(std::move(title), std::move(text), FinalizeType::RaidQuestFail);
}

// Those who have played last. Without them the player fights alone: the quest is ordered and paid already.
Task FieldScene::CoAskForRelief() {
  const GlobalQuest& quest = *Global::quest;
  const std::size_t most = quest.RaidBossInformation->ReliefRequestMax;
  const uint32_t number = quest.GetCurrentQuestNo();
  // A copy, so that sorting leaves the order of the global list alone.
  auto friends = Global::friend_->Friends;
  // The smallest difference in minutes comes first, and equal ones keep their order. With room for
  // two and values of 30, 5 and 5, both friends with 5 are asked.
  std::ranges::stable_sort(friends, {}, &Tarvex::Common::O::Friend::FriendSummary::difdateminute);
  std::vector<int32_t> users;
  for (auto& user : friends)
    if (users.size() < most) users.push_back(user.userno);
  // In these raid classes guests fill the places that friends have left: with a maximum of 5 and
  // three friends, at most two guests are added.
  if (GlobalQuest::IsSPClassRaidQuest(number) || GlobalQuest::IsAbsoluteClassRaidQuest(number) ||
      GlobalQuest::IsUnderWorldClassRaidQuest(number))
    for (auto& guest : Global::friend_->Guests)
      if (users.size() < most) users.push_back(guest.userno);
  // Also reached when ReliefRequestMax is 0, since nobody is added then.
  if (users.empty()) co_return;
  auto request = Api::ReliefRequest(Global::system->CharaNO, static_cast<int32_t>(number), users);
  request.road.hears = {ResultID::FAILED_SUPPORT_USER_MISSING, ResultID::FAILED_SUPPORT_USER_ILLEGAL,
                        ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO};  // somebody has gone meanwhile
  const auto reply = co_await Global::comm->CoCall(std::move(request), Covered);
  if (reply.result.ID != 0) {
    // The failure is told, but CoFail isn't used as it is for the order, because the quest has
    // been taken already.
    co_await CoTellFailure(reply.result);
  } else if (const auto& orders = reply.response->dailyOrderState; orders && orders->getCount > 0) {
    Global::account->Account->newAcceptBoxNum += orders->getCount;
  }
}
