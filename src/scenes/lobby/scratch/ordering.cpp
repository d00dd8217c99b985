/*
 * Sends a confirmed draw to the server and carries the reply into the global state that the lobby
 * shows. CoDraw makes the call; a refusal goes to CoRefuseDraw, a success to TakeDraw, which
 * builds the result and passes the reply on to TakeNews, TakeBalances and CountBonuses. The list
 * of scratches in Global::scrach is shared by all of this: emptying it is the sign that prices or
 * offers have to be loaded again. The functions at the end fetch chips to choose from and sort
 * them for display, and leave that state alone.
 */
#include "scenes/lobby/scratch/ordering.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "definitions/item_point.hpp"
#include "framework/util/reward_item_util.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/scratch/offers.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "state/lessons.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using namespace Tarvex::Common::O::Response;
using ItemSerializer::CommonData::CommonDataConverter;
using Parameter::Item::Chip::BaseData;
using Parameter::Scrach::PickupParameter;
using Parameter::Scrach::PointGachaParameter;
using Tarvex::Common::O::Item::CharaItemCommon;
using Scratch = ScratchDraw::Scratch;

namespace {

// The count is the new total, not a difference. It is capped at 32767, as the stack keeps it in 16
// bits, and a total of zero or less takes the whole stack out of the pack.
void TakeTickets(ScratchTicket ticket, int count) {
  const auto stack = FindTickets(ticket);
  if (!stack) return;
  if (count > 0)
    stack->Dynamic.Count = static_cast<int16_t>(std::min(count, INT16_MAX));
  else
    Global::player->RemoveItem(stack->ItemNO);
}

// Scratches that are linked share what is paid for them, and its balance.
template <class Change>
void ChangeLinked(int linkGachaNo, Change change) {
  // The scratch just drawn from is changed here too, provided it is in the list and has this link
  // number.
  for (auto& scratch : Global::scrach->ScrachList)
    if (scratch->linkGachaNo == linkGachaNo) change(*scratch);
}

// Each balance has its own flag in the reply, and one without its flag keeps its old value here.
void TakeBalances(const DoGachaResponse& reply, const ScratchOrder& order, ScratchDraw& draw) {
  UpdateAccountInfo(reply.UpdateEnableACPoint, reply.UpdateEnableCommonACPoint, reply.UpdateEnableFUNPoint,
                    reply.UpdateEnablePhotonGem, reply.UpdateACPoint, reply.UpdateCommonACPoint, reply.UpdateFUNPoint,
                    reply.UpdatePhotonGem);
  if (reply.UpdateEnablePhotonGem == 1)
    ChangeLinked(reply.linkGachaNo, [](Scratch& scratch) {
      constexpr auto own = static_cast<int>(eGachaFlag::GACHA_FLAG_VELTRANE);  // others give medals, but take none
      if (scratch.gachaFlag == own) scratch.ticketType = static_cast<int32_t>(eTicketType::TICKET_TYPE_PLUMKINMEDAL);
    });
  if (reply.UpdateEnableNormalTicket == 1) TakeTickets(ScratchTicket::Normal, reply.UpdateNormalTicket);
  if (reply.UpdateEnableGoldTicket == 1) TakeTickets(ScratchTicket::Gold, reply.UpdateGoldTicket);
  // This has to come after the medals above: when a reply updates both, the linked scratches end
  // up being paid with tickets.
  if (reply.UpdateEnableVeltraneTicket == 1)
    ChangeLinked(reply.linkGachaNo, [&](Scratch& scratch) {
      scratch.haveVeltraneTicketNum = std::max(reply.UpdateVeltraneTicket, 0);
      scratch.ticketType = static_cast<int32_t>(eTicketType::TICKET_TYPE_VELTRANETICKET);
    });
  // These tickets are one balance for every pickup scratch in the list, whatever its link number.
  if (reply.UpdateSpGachaTicket)
    for (auto& scratch : Global::scrach->ScrachList)
      if (GlobalScrach::IsPickupScratch(*scratch)) scratch->haveSpTicketNum = std::max(reply.spGachaTicket, 0);
  // The new balance is not read from the reply, so the one ticket that such a draw costs is taken
  // off here.
  if (order.rarityTicket != 0) Wallet::Add(order.rarityTicket, -1);

  // A negative total counts as no update: the points of the draw and the popup then stay as they
  // were.
  if (!reply.UpdateGachaPoint || reply.gachaPoint < 0) return;
  auto& held = Global::account->Account->GachaPoint;
  // The reply has the new total, so the gain must be worked out before the old one is overwritten.
  // With 120 held and 150 in the reply, the draw shows 30.
  draw.gachaPoints = reply.gachaPoint - static_cast<int>(held);
  draw.gachaPointBonus = reply.gachaPointBonus;
  held = static_cast<uint32_t>(reply.gachaPoint);
  // The popup names the first point scratch in list order that the new total can pay for. It is
  // emptied first, so that none is named when the points reach no price.
  Global::scrach->gpGachaPopup = {};
  for (auto& scratch : Global::scrach->ScrachList)
    if (GlobalScrach::IsPointScratch(*scratch) && scratch->gachaPrice <= reply.gachaPoint) {
      Global::scrach->gpGachaPopup = ePointGachaGrade{scratch->gachaNo};
      break;
    }
}

// How many draws are left until the next bonuses.
void CountBonuses(const DoGachaResponse& reply, Scratch& scratch, ScratchDraw& draw) {
  // Pickup bonuses are taken before the check of the count below, so they are kept even if the
  // reply counts no draws.
  if (Global::scrach->HasPickupScratch())
    for (auto& item : reply.spBonusItem) draw.pickupBonuses.push_back(CommonDataConverter(item));
  if (reply.gachaCount <= 0) return;
  if (!scratch.spBonus.bonusList.empty()) scratch.UpdateSPBonusCount(reply.gachaCount);
  scratch.UpdateBonusCount(reply.gachaCount);
  // NextBonus is asked only after the counts have moved on and remainCount was worked out anew; in
  // another order it would tell the state before this draw.
  CountDownBonuses(scratch);
  if (const auto* next = NextBonus(scratch)) draw.nextBonusCount = next->remainCount;
}

// Called for successful replies only. Besides building the result it changes the player's marks
// and balances, so it must run exactly once for each reply.
Ref<ScratchDraw> TakeDraw(const DoGachaResponse& reply, const ScratchOrder& order) {
  auto draw = New<ScratchDraw>();
  draw->scratch = order.scratch;
  draw->playCount = order.count;
  draw->rarityTicket = order.rarityTicket;
  if (order.isCampaign) draw->medals = order.count > 1 ? order.scratch->campaign11Num : order.scratch->campaignNum;
  draw->prizes = ItemSerializer::ScratchSerializer::Scratch::DoGachaSerializer(
      reply, *Global::player->Equipment->Inventory, Global::player->NewItemNO);
  draw->hasDeliveries = reply.acceptBox == 1;
  draw->orders = reply.dailyOrderState;
  draw->hasBonus = !reply.bonusItem.empty();
  std::vector<CharaItemCommon> received;
  // Entries without an item are passed over, so they don't count as new chips.
  for (auto& prize : reply.gachaItemList)
    if (prize.gachaItem) received.push_back(*prize.gachaItem);
  // Items that didn't fit count only if the reply says that they went to the box. Two of them and
  // three bonuses make 5 deliveries, or 3 without acceptBox.
  const int deliveries = draw->hasDeliveries ? static_cast<int>(reply.gachaItemOverStackList.size()) : 0;
  TakeNews(received, deliveries + std::max(reply.sendBonusItemAcceptBoxNum, 0), reply.isGearmaidNewStory, draw->orders);
  TakeBalances(reply, order, *draw);
  CountBonuses(reply, *order.scratch, *draw);
  return draw;
}

// The error decides where the player ends up. Emptying the list makes IsListKnown answer false, so
// that outdated prices aren't offered again. During the tutorial the lesson is put off before the
// error is handled.
Task CoRefuseDraw(CommResult result) {
  using namespace ResultID;
  const bool isLesson = !Global::system->IsTutorialOver();
  if (result.ID == FAILED_SCRATCH_TYPE_MISMATCH) {  // what is on offer has changed
    if (isLesson) Lessons::PutOff();                // unless the next try succeeds
    Global::scrach->ScrachList.clear();
    co_return co_await CoFail(result, {.stay = {FAILED_SCRATCH_TYPE_MISMATCH}});
  }
  if (isLesson) co_await Lessons::CoPutOff(result);
  if (result.ID == FAILED_SCRATCH_NOT_SCRATCH_LIST)
    co_return co_await CoFail(result, {.lobby = {FAILED_SCRATCH_NOT_SCRATCH_LIST}});
  // A price may have risen, or tickets have run out.
  if (result.ID == FAILED_SCRATCH_AC_IS_SHORTAGE) Global::scrach->ScrachList.clear();
  co_await ConsumeItemUtil::CoRefuse(result, {});
}
}  // namespace

bool IsListKnown() { return !Global::scrach->ScrachList.empty(); }

Task CoTellNothingWon() {
  ReplyNews::Expect(false);
  auto notice = New<DialogManager::Normal>();
  notice->Title = "Draw";
  notice->Message = "There was nothing to win. Please look into the delivery box.";
  notice->ButtonID = DialogManager::ButtonID::Close;
  co_await Ask(notice);
}

// Adds to the counts and never resets them, so it must be called once for each reply. Deliveries
// must not be negative, as they are added to an unsigned number; those from daily orders are added
// here and should not be included by the caller.
void TakeNews(const std::vector<CharaItemCommon>& received, int deliveries, bool hasStory,
              const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders) {
  GlobalPlayer& player = *Global::player;
  player.newChipCount += RewardItemUtil::CountNewChipFromCharaItemCommon(received);
  Global::quickMenu->UpdateLaboratory(player.newChipCount > 0);
  auto& marks = Global::quickMenu->uiParameter;
  auto& account = *Global::account->Account;
  ReplyNews::TakeSideStory(hasStory);
  if (orders) deliveries += std::max(orders->getCount, 0);
  account.newAcceptBoxNum += static_cast<uint32_t>(deliveries);
  // A mark that is already set stays, even if this draw brought no deliveries.
  marks.isAcceptBox |= deliveries > 0;
  Global::item->UpdateChipPackOverFlow();
  Global::item->UpdateItemPackOverFlow();
}

// The order is taken by value, so the coroutine keeps its own copy while it waits for the server.
TaskOf<Ref<ScratchDraw>> CoDraw(ScratchOrder order) {
  auto call = Api::DoGacha(Global::player->CharacterNO(), order.gachaNo, order.flag, order.isTicket, order.count,
                           order.isCampaign, order.pickups, order.choice, order.rarityTicket, 0);
  call.road.hearsTrouble = !Global::system->IsTutorialOver();
  const auto reply = co_await Global::comm->CoCall(call);
  if (reply.result.ID != 0) {
    co_await CoRefuseDraw(reply.result);
    co_return nullptr;
  }
  // The response is read only once the result is known to be 0. Balances and marks are updated
  // here even if the draw turns out to have no prizes.
  const auto draw = TakeDraw(*reply.response, order);
  if (!draw->prizes.empty()) co_return draw;
  Global::scrach->ScrachList.clear();  // it is paid for: the next price may be another one
  co_await CoTellNothingWon();
  co_return nullptr;
}

namespace {
// Whatever doesn't convert to a chip is left out, so the result may be shorter than the input.
std::vector<Ref<BaseData>> ChipsOf(const std::vector<CharaItemCommon>& items) {
  std::vector<Ref<BaseData>> chips;
  for (auto& item : items)
    if (auto chip = std::dynamic_pointer_cast<BaseData>(CommonDataConverter(item))) chips.push_back(std::move(chip));
  return chips;
}

// Serves both fetching and resetting, whose replies differ in type but share the three lists.
template <class Reply>
TaskOf<Ref<PickupParameter>> CoFetch(ApiCall<Reply> call) {
  const auto reply = co_await Global::comm->CoMust(std::move(call));
  auto pickups = New<PickupParameter>();
  pickups->rareList = reply->rareList;
  pickups->rareSelectList = reply->rareSelectList;
  pickups->candidateList = ChipsOf(reply->candidateList);
  // Decided when compiling: for a reply type without getNumList, both fields keep their defaults.
  if constexpr (requires { reply->getNumList; }) {
    pickups->selectFlag = reply->selectFlag;
    pickups->getNumList = reply->getNumList;
  }
  co_return pickups;
}

// Choice type 2 wins whatever the rarity. Type 1 needs a rarity from 11 to 14, which also keeps
// the index inside the array: 13 gives index 2, Grade13. Anything else is GradeHide.
ePointGachaGrade GradeOf(const Tarvex::Common::O::Item::PointGachaItem& item) {
  using enum ePointGachaGrade;
  if (item.choiceType == 2) return GradeSP;
  if (item.choiceType != 1 || item.rarity < 11 || item.rarity > 14) return GradeHide;
  constexpr ePointGachaGrade grades[]{Grade11, Grade12, Grade13, Grade14};
  return grades[item.rarity - 11];
}
}  // namespace

TaskOf<Ref<PickupParameter>> CoFetchPickups(int32_t gachaNo) {
  co_return co_await CoFetch(Api::GachaCandidateList(Global::player->CharacterNO(), gachaNo));
}

TaskOf<Ref<PickupParameter>> CoResetPickups(int32_t gachaNo) {
  co_return co_await CoFetch(Api::ResetSPGachaCandidateListAsync(Global::player->CharacterNO(), gachaNo));
}

TaskOf<Ref<PointGachaParameter>> CoFetchPointPrizes() {
  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::GetPointGachaCandidateList(Global::player->CharacterNO()));
  if (result.ID != 0) co_await CoFail(result);
  // Sorted by companion, then by the top 16 bits of the master number, both descending. Items
  // equal in both keep the server's order, as the sort is stable.
  auto items = reply->pointGachaItemList;
  // The newest companions first.
  std::ranges::stable_sort(items, std::greater(),
                           [](auto& item) { return std::pair(item.gearmaidID, item.masterNo >> 48); });
  auto prizes = New<PointGachaParameter>();
  for (auto& item : items) {
    // The grade comes from one list of the reply and the chip from the other, joined by master
    // number. Items without a counterpart are skipped. Each grade is filled in the order sorted
    // above.
    const auto found = std::ranges::find(reply->candidateList, item.masterNo, &CharaItemCommon::masterno);
    if (found == reply->candidateList.end()) continue;
    if (auto chip = std::dynamic_pointer_cast<BaseData>(CommonDataConverter(*found)))
      prizes->lineUpDic[GradeOf(item)].push_back(chip);
  }
  co_return prizes;
}
