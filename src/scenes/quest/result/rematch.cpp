// The same quest once more, straight from its result.
#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/survival_area.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/survival.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/top/friend_requests.hpp"
#include "scenes/lobby/top/login_bonus.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/result/player_beside.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/touch_pause.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::UrgentType;
using FinishType = GlobalQuest::FinishAutoRematchType;
using Kind = QuestResultUiParameter::ResultSceneType;
using PlayScene = GlobalStoryEvent::PlayScene;

namespace {
// Exactly 300 still passes, as both checks ask for more than this.
constexpr int MostInAcceptBox = 300;

struct DriveCost {
  int needed = 0, has = 0;
  bool isExtra = false;
  bool IsShort() const { return has < needed; }
};

// What another round costs and what the player has of the points that pay for it. It is worked out
// afresh at each call, so it is right again after a purchase. A quest or block that isn't found
// costs 0.
DriveCost CostOfRematch() {
  const GlobalQuest& quest = *Global::quest;
  const int drive = Global::player->CurrentDP(), extraDrive = Global::player->CurrentEXDP();
  if (quest.IsEternalTower()) {
    const auto block = quest.GetCurrentTowerQuestBlockSummary();
    return {block ? static_cast<int>(block->ConsumeDriveValue) : 0, extraDrive, true};
  }
  if (quest.IsSurvivalBattle()) {
    // The cost saved with the survival data goes before that of the selected quest: 20 saved means
    // 20, whatever is selected. With 0 saved the selected quest decides, and without one the cost
    // is 0.
    const int saved = Global::system->UserData.Chara().survivalReturnData.consumeEXDrive;
    const auto* selected = quest.GetCurrentSurvivalQuest();
    return {saved > 0 || !selected ? saved : selected->consumeOpValue, extraDrive, true};
  }
  const auto summary = quest.GetCurrentQuestSummary();
  const int needed = summary ? static_cast<int>(GlobalQuest::GetConsumeDrive(*summary, 0)) : 0;
  const auto area = quest.GetCurrentArea();
  const bool isExtra = area && GlobalQuest::IsDPSQuest(area->AreaNO);
  return {needed, isExtra ? extraDrive : drive, isExtra};
}

// Only the first notice counts. If it isn't known whether it has been read, it is taken as read
// and doesn't stop the rematch.
bool HasUnreadNotice(const std::vector<Tarvex::Common::O::Pop::PopInfo>& notices) {
  return !notices.empty() && !Global::system->UserData.HasReadInfo(notices[0].popID, notices[0].rule).value_or(true);
}

// Why the quest can't be played again before the player has been in the lobby: how the texts about it begin.
const char* RefusalOfRematch() {
  // The first reason that applies is the one the player is told. The caller adds "_t" for the
  // title and "_b" for the body; null means that nothing is in the way.
  const auto& info = Global::quest->rematchInfo;
  if (info.isLoginBonus && !IsLoginBonusPutOff()) return "quest_rematch_login_bonus_dialog";
  if (HasUnreadNotice(info.pops)) return "quest_rematch_pop_info_dialog";
  if (info.QuestEndDateTime.HasPassed()) return "quest_rematch_end_time";
  if (info.acceptBoxNum > MostInAcceptBox) return "quest_rematch_accept_box_max_num";
  return nullptr;
}

// The quest repeats itself until the companions' friendship is complete: that of one, or of all, as the player wants
// it. Answers how many have completed it now; none if that ends nothing.
int CompletedFriendships(const std::vector<Tarvex::Common::O::Response::GearmaidQuestResult>& results) {
  constexpr uint32_t all = 1, one = 2;
  constexpr int lastStage = 4;
  const GlobalQuest& quest = *Global::quest;
  int completedNow = 0, completed = 0;
  for (auto& result : results) {
    const auto isComplete = [&](int level, int exp) {
      return GlobalQuest::IsChipStageMax(level, exp, result.questReleaseMaxExp, !HasStory(result));
    };
    // Measured with the level and points from before this quest, so that a friendship completed
    // earlier can be told from one completed now.
    const bool was = isComplete(result.questReleaseLevelBefore, result.questReleaseExp);
    // Whoever rises to the last stage just now has filled the gauge of the one before.
    const bool is = result.questReleaseLevelBefore >= lastStage &&
                    isComplete(result.questReleaseLevelAfter, result.questReleaseExp + result.addExp);
    // Both kinds count towards "all". Of three companions, two complete before and the third now
    // give 3 completed and 1 completedNow, so "all" ends with the answer 1. If all three were
    // complete before, the answer is 0 and the repetition isn't ended by this.
    completed += was || is;
    completedNow += is && !was;
  }
  const bool isEnd = quest.ReOrderType == one ||
                     (quest.ReOrderType == all && completed == std::ssize(quest.BeforeGearmaidFriendShipLevelList));
  return isEnd ? completedNow : 0;
}

// Collects each reason that applies, in the order in which CoTellEnds lists them. It also counts
// this result, so it may run only once per result.
void CollectEnds(const QuestResultUiParameter& report) {
  GlobalQuest& quest = *Global::quest;
  auto& ends = quest.finishAutoRematchTypeList;
  ends.clear();
  if (CostOfRematch().IsShort()) ends.push_back(FinishType::ShortDrive);
  if (quest.rematchInfo.acceptBoxNum > MostInAcceptBox) ends.push_back(FinishType::AcceptBoxOver);
  // Counted up first, then compared: with a ReOrderCount of 3, going from 2 to 3 passes, and going
  // from 3 to 4 ends the repetition.
  if (++quest.KeepAutoRematchCount > quest.ReOrderCount) ends.push_back(FinishType::RemachCountOver);
  // Kept in the quest because Explain puts the number into its text later.
  quest.friendShipMaxCount = CompletedFriendships(report.gqrList);
  if (quest.friendShipMaxCount > 0) ends.push_back(FinishType::FriendShipMax);
}

std::string Explain(FinishType end) {
  const GlobalQuest& quest = *Global::quest;
  const std::string text = "auto_rematch_result_finish_dialog_";
  switch (end) {
    case FinishType::ShortDrive:
      return GetString_UI(text + (quest.IsEternalTower() ? "short_ex_drive_message" : "short_drive_message"));
    case FinishType::AcceptBoxOver: return GetString_UI(text + "acceptbox_message");
    case FinishType::RemachCountOver: return Format(GetString_UI(text + "rematch_count_message"), quest.ReOrderCount);
    case FinishType::FriendShipMax: return Format(GetString_UI(text + "friendship_message"), quest.friendShipMaxCount);
    default: return "";
  }
}

// Tells why the quest no longer repeats itself. True when the player wants to make room in the accept box.
TaskOf<bool> CoTellEnds() {
  GlobalQuest& quest = *Global::quest;
  quest.OffSleep_AutoRematch(true);
  const std::string text = "auto_rematch_result_finish_dialog_";
  auto dialog = TextDialog(text + "title", text + "message", DialogManager::ButtonID::YesNoCustom);
  dialog->Message += "\n";
  for (const FinishType end : quest.finishAutoRematchTypeList) dialog->Message += "\n" + Explain(end);
  dialog->ButtonText = {GetString_UI(text + "acceptbox_button"), GetString_UI(text + "close_button")};
  // Any answer but the yes button counts as closing.
  const bool isAcceptBox = co_await Ask(dialog) == "UIDialogYesButton";
  // The texts have been made from the list, so it can go now. The counter starts from 0 again, so
  // a repetition that is chosen anew isn't ended by the rounds of the old one.
  quest.finishAutoRematchTypeList.clear();
  quest.KeepAutoRematchCount = 0;
  co_return isAcceptBox;
}

// Only offers the purchase and doesn't start the quest. CoOfferRematch then goes round once more
// and reads the cost again, whether or not anything was bought.
Task CoBuyDrive(bool isExtra) {
  using namespace ConsumeItemUtil;
  const auto item = isExtra ? PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERY : PURCHASE_CHARGE_ITEM_TYPE::HEALDRIVE;
  const Product product = ACShopItemOrUnpriced(item);
  if (isExtra)
    co_await CoPurchaseChargedOPRecoveryPoint(OPRecoveryPassUseCase::QuestCounter, PurchaseScene::RECVQUEST, product);
  else
    co_await CoPurchaseDriveRecovery(PurchaseScene::RECVQUEST, product);
}

struct RematchPanel : Component {
  struct Choice : UICommonButton {
    Child<TextMesh> title{this, "ButtonTitle"};
  };
  static constexpr int WaitTime = 3;  // seconds
  Child<TextMesh> waitTime{this, "WaitTime", Hidden};
  Child<Choice> again{this, "UIRematchButton"}, next{this, "UINextButton", LeadsOn};
  int secondsLeft = WaitTime;  // also while the player is asked whether to stop it

  void Show() {
    constexpr Color tooDear{1, 0, 0, 1};
    const DriveCost cost = CostOfRematch();
    again->title->text = GetString_UI("questresult_rematch_button_title",
                                      {{"<%consumer_drive>", cost.needed}, {"<%current_drive>", cost.has}});
    next->title->text = GetString_UI("questresult_rematch_next_button_title");
    // Too high a cost only turns the button red. It can still be pressed, since the press leads to
    // the purchase.
    again->Paint(cost.IsShort() ? tooDear : next->initColor);
  }
};

// The player can still stop it. Then it presses the button for him.
Task CoCountDown(Handle<RematchPanel> panel) {
  // From 3 it shows 3, 2 and 1 for a second each and 0 for 0.3 seconds, 3.3 in all, and leaves -1
  // behind as the sign that it ran out. A number is taken off only after its wait, so a countdown
  // stopped at 2 shows 2 again when it goes on.
  for (; panel->secondsLeft >= 0; --panel->secondsLeft) {
    panel->waitTime->text = Format(GetString_UI("auto_rematch_result_wait_time"), panel->secondsLeft);
    co_await Seconds(panel->secondsLeft > 0 ? 1 : 0.3f);
  }
  Scene::Message(panel->again->object->name);
}
}  // namespace

void QuestResultScene::ShowRepetition() {
  const GlobalQuest& quest = *Global::quest;
  repetitionButton->object->SetActive(quest.IsCanAutoRematch());
  repetitionButton->object->Demand<TextMesh>("ButtonTitle")->text =
      GetString_UI(quest.IsReOrder() ? "auto_rematch_setting_button_on" : "auto_rematch_setting_button_off");
  // A repetition that is on can be ended even when the player can't pay for another round; one
  // that is off can't be set then.
  repetitionButton->Enable(quest.IsReOrder() || !CostOfRematch().IsShort());
}

// If the quest repeats itself, the player is only asked whether to end it, and the answer is true
// if he doesn't. Otherwise the settings open, and what they leave behind decides.
TaskOf<bool> QuestResultScene::CoChangeRepetition() {
  GlobalQuest& quest = *Global::quest;
  if (quest.IsAutoRematch()) co_return !co_await CoAskToEndAutoRematch();
  // The skip button is put back as it was, not simply shown. The repetition button stays hidden
  // here; in the offer of a rematch, ShowRepetition brings it back on the next round.
  const bool isSkippable = skipButton->object->IsActiveSelf();
  skipButton->object->SetActive(false);  // nothing beside the settings would react
  repetitionButton->object->SetActive(false);
  co_await CoSetAutoRematch(*this, presses, UIReOrderSettingWindow::CurrentScene::Lobby);
  skipButton->object->SetActive(isSkippable);
  quest.isFirstClear = false;
  co_return quest.IsAutoRematch();
}

Task QuestResultScene::CoOfferRematch() {
  GlobalQuest& quest = *Global::quest;
  if (!report_.isQuestClear || !quest.CanRematchQuestType()) co_return;
  // Asked before the reset below, which must not influence the answer. A quest whose story waits
  // in the lobby gets no offer.
  const bool hasStory = Global::storyEvent->IsStory(quest.GetCurrentQuestNo(), PlayScene::Lobby_0);
  Global::storyEvent->Reset();  // the lobby tells it
  if (hasStory) co_return;

  screenTouch->object->SetActive(false);
  const Passing<RematchPanel> panel{world2D, "Rematch"};
  const PlayerBeside player(*camera);
  Run(CoLetSee());  // touches have led here
  bool isRepeated = quest.IsAutoRematch();
  if (isRepeated) CollectEnds(report_);
  // Noted now, because CoTellEnds empties the list.
  const bool isOver = !quest.finishAutoRematchTypeList.empty();
  if (isOver) {
    isGotoAcceptBox_ = co_await CoTellEnds();
    isRepeated = false;  // the player chooses
  }
  // Each round handles one press. The loop ends with a rematch that can be paid for, with the way
  // to the accept box, with the next button, or with a refusal, which leaves the whole method.
  while (!quest.isRematch && !isGotoAcceptBox_) {
    panel->Show();
    ShowRepetition();
    panel->waitTime->object->SetActive(isRepeated);
    // A countdown that ran out, or isn't wanted, starts at 3 again. One broken off by another
    // press keeps its rest: if the player is asked with 2 seconds left and lets the repetition go
    // on, it continues from 2.
    if (!isRepeated || panel->secondsLeft < 0) panel->secondsLeft = RematchPanel::WaitTime;
    Ticket countDown;
    if (isRepeated) countDown = Run(CoCountDown(panel));
    const Press press = co_await presses.CoNext();
    // Stopped before the press is handled, so it can't press the button while a dialog or the
    // settings are open.
    countDown.Stop();
    if (panel->next->Sent(press)) break;
    if (repetitionButton->Sent(press)) {
      panel->object->SetActive(false);
      // Must be read before CoChangeRepetition, which can change what IsAutoRematch answers. After
      // an end has been told, the setting may still be on; if the player then declines to end it,
      // that alone doesn't start the countdown again.
      const bool wasOver = isOver && !isRepeated && quest.IsAutoRematch();  // goes on only if it's chosen anew
      isRepeated = co_await CoChangeRepetition() && !wasOver;
      panel->object->SetActive(true);
    }
    // At least 1, so a repetition chosen here counts the round just played, while one already
    // further on keeps its number.
    if (isRepeated) quest.KeepAutoRematchCount = std::max(quest.KeepAutoRematchCount, 1u);  // this result
    if (!panel->again->Sent(press)) continue;
    // Comes before the cost, so nobody is led to buy drive for a quest that can't be played again
    // anyway.
    if (const char* refusal = RefusalOfRematch()) {
      isRematchError_ = true;
      if (isRepeated) quest.OffSleep_AutoRematch(true);  // the player may be asleep, too
      co_return co_await Tell(refusal + std::string("_t"), refusal + std::string("_b"));
    }
    const DriveCost cost = CostOfRematch();
    // When the player can pay, this ends the loop. Otherwise it stays false, and after the
    // purchase he sees the panel with the new numbers.
    quest.isRematch = !cost.IsShort();
    if (cost.IsShort()) co_await CoBuyDrive(cost.isExtra);  // the player decides anew then
  }
}

// The quest begins again as at its departure. Answers in which scene.
TaskOf<std::string> QuestResultScene::CoStartAgain() {
  GlobalQuest& quest = *Global::quest;
  co_await CoSendFriendRequests();
  const uint32_t number = quest.GetCurrentQuestNo();
  const bool isSpecial = report_.resultType != Kind::Quest;
  // Only an ordinary quest can be urgent; tower blocks and survival quests get None. An emergency
  // quest is asked for first, so it becomes Normal even if its number would also pass as a DPS
  // quest.
  const auto urgentType = !isSpecial && GlobalQuest::IsEmergencyQuest(number) ? UrgentType::Normal
                          : !isSpecial && GlobalQuest::IsDPSQuest(number)     ? UrgentType::DPS
                                                                              : UrgentType::None;
  quest.QuestEnd();
  quest.QuestStart(urgentType, quest.IsEventBattleQuest, quest.CalcQuestStartType());
  ++quest.RaidQuestReceivedCount;  // its boss has been introduced
  Global::system->IsReceiveQuestOrder = Global::system->IsGetQuestList = true;
  quest.isShowFriendRequest = report_.isGuest;
  if (quest.IsAutoRematch()) quest.OnSleep_AutoRematch();  // the last repetition may have ended it
  if (report_.resultType == Kind::Block) co_return "PanelFieldScene";
  if (report_.resultType == Kind::Quest) co_return "FieldScene";

  // Only survival quests get this far. Their choice is an index into a list, and the list is
  // fetched anew, so the old index may no longer fit.
  const auto list = co_await Global::comm->CoMust(Api::SBattleQuestList(Global::system->CharaNO));
  quest.SurvivalQuestArea = SurvivalQuestSerializer::Area::SetupParameter(*list);
  const auto& quests = quest.SurvivalQuestArea->questList;
  const auto same =
      std::ranges::find(quests, static_cast<int32_t>(number), &Tarvex::Common::O::SBattle::SBattleQuest::questId);
  // The same quest is found by its number: in third place it gets index 2, and -1 if the new list
  // doesn't have it.
  quest.SelectQuestIdx = same == quests.end() ? -1 : static_cast<int>(same - quests.begin());
  co_return "SurvivalFieldScene";
}
