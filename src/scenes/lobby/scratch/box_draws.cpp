/*
 * Sells draws from raid boxes. The list of boxes lives in Global::raidScratch, and its isOutdated
 * mark, set after a refusal, a failure or a new stage, makes the next repeat fetch it again. A
 * draw goes from making room over the count and the question to the requests, and Take books each
 * successful reply in the box and in the ScratchDraw. The finished draw carries two callbacks with
 * which its owner can ask whether the same draw is still possible and start it.
 */
#include "scenes/lobby/scratch/box_draws.hpp"

#include <algorithm>

#include "base/sort_keys.hpp"
#include "content/text_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "engine/task.hpp"
#include "model/item/chip_sort_filter.hpp"
#include "model/item/inventory.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/scratch/ordering.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_raid_scratch.hpp"
#include "state/global_system.hpp"
#include "ui/banner.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/touch_pause.hpp"
#include "ui/ui_progress_bar.hpp"

using namespace Tarvex::Common::O::Response;
using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Box = ScratchDraw::Box;
using Prize = ScratchDraw::Prize;

namespace {
// Both the size of a draw of ten and the largest request when all are drawn: 25 draws go out as
// 10, 10 and 5.
constexpr int MostAtOnce = 10;

// The price is worked out in 64 bits, as a large count times the price of one could overflow an
// int.
Ref<DialogManager::ScratchHeight> Question(const Box& box, int count) {
  const int64_t price = int64_t{box.ticketNum} * count;
  // Only the two balances are capped, at 999,999,999; the price in the message is shown in full.
  const auto shown = [](int64_t points) { return Format("{0:N0}", std::min<int64_t>(points, 999'999'999)); };
  auto dialog = New<DialogManager::ScratchHeight>();
  dialog->Title = GetString_UI("raid_scratch_dialog_t_01");
  dialog->Message = Format(GetString_UI("raid_scratch_dialog_new_b_01"), Format("{0:N0}", price), box.eventName, count);
  dialog->resourceID = DialogManager::ScratchHeight::ResourceType::RaidPoint;
  dialog->resourceText = GetString_UI("raid_scratch_have_point");
  // The points before and after the draw. CoDrawFromBox has checked that they cover the price, so
  // the second is not negative.
  dialog->resorceCountText =
      Format(GetString_UI("raid_scratch_bonus_show_point"), shown(box.bonusPoint), shown(box.bonusPoint - price));
  return dialog;
}

// Books one successful reply. It runs once for each request, so it adds to what earlier ones left
// in the draw instead of replacing it.
void Take(const DoBoxGachaResponse& reply, Box& box, int count, ScratchDraw& draw) {
  std::vector<int32_t> counts;
  const auto items = ItemSerializer::RaidScratchSerializer::DoGachaSerializer(
      reply, *Global::player->Equipment->Inventory, counts, Global::player->NewItemNO);
  // prizes and counts grow side by side: Merge reads counts[i] as the number for prizes[i].
  for (auto& item : items) draw.prizes.push_back({item});
  draw.counts.insert(draw.counts.end(), counts.begin(), counts.end());
  draw.playCount += count;
  // Once a reply has set this it stays set for the whole draw, while the orders below are those of
  // the latest reply.
  draw.hasDeliveries |= reply.acceptBox == 1;
  draw.orders = reply.dailyOrderState;
  ReplyNews::Expect(!reply.boxGachaItemList.empty() || !reply.boxGachaItemOverStackList.empty());
  TakeNews(reply.boxGachaItemList, reply.acceptBox == 1 ? static_cast<int>(reply.boxGachaItemOverStackList.size()) : 0,
           reply.isGearmaidNewStory, reply.dailyOrderState);

  // The balance is not reckoned here but taken from the reply, and kept as it is when the reply
  // does not mark it as changed or gives a negative number.
  if (reply.UpdateEnableBonusPoint == 1 && reply.UpdateBonusPoint >= 0) box.bonusPoint = reply.UpdateBonusPoint;
  if (reply.UpdateEnableKingPlumkinMedal == 1 && reply.UpdateKingPlumkinMedal >= 0)
    Global::account->Account->kingPlumkinMedal = static_cast<uint32_t>(reply.UpdateKingPlumkinMedal);
  // The stock is counted down here by what was asked for, so count must be the number sent in the
  // request.
  box.stockNum -= count;
  // On the last stage an empty box is enough for a restart; on earlier ones only the reply's
  // IsStepUp counts. Drawing the last 4 prizes at stage 3 of 3 gives Restart, at stage 2 of 3 it
  // gives NextStage only with IsStepUp.
  const bool isLast = box.stepCount >= box.maxStageNum;
  if (reply.IsStepUp || (isLast && box.stockNum < 1))
    draw.stepUp = isLast ? ScratchDraw::StepUp::Restart : ScratchDraw::StepUp::NextStage;
}

// The same request once more gets the same answer, so that nothing is paid twice.
TaskOf<bool> CoAskForRetry(int result) {
  using namespace ResultID;
  // These two results get a text of their own below; the others are left to the handler's
  // question.
  if (result != FAILED_RETRYOVER && result != FAILED_SCRATCH_NOT_SCRATCH_LIST)
    co_return co_await Global::comm->CoAskForRetry(result);
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = BuiltinText::GetTextString("error_dialog_t_00");
  dialog->Message = GetString_UI("raid_scratch_bonus_retry_conect");
  dialog->ButtonID = DialogManager::ButtonID::RetryYesNo;
  co_return co_await Ask(dialog) == "UIDialogYesButton";
}

// What the boxes hold, and what the player can pay, is another than he has seen.
Task CoRefuseDraw(CommResult result) {
  constexpr int other = ResultID::FAILED_SCRATCH_TYPE_MISMATCH;
  // Set before anything is awaited, so that the mark stands whatever becomes of the dialog.
  Global::raidScratch->isOutdated = true;
  if (result.ID == other) co_return co_await CoFail(result, {.stay = {other}});
  co_await ConsumeItemUtil::CoRefuse(result, {});
}

// Until all are drawn, the box is empty or the player has enough of a bad connection.
Task CoDrawAll(Ref<Box> box, int total, Ref<ScratchDraw> draw, Handle<UIProgressBar> progress) {
  // The bar can vanish during a wait; the draws then go on without it.
  const auto show = [&] {
    if (!progress) return;
    progress->progressText2->text = Format("{0}/{1}", draw->playCount, total);
    progress->SetPos(draw->playCount, total);
  };
  progress->object->SetActive(true);
  // A failed call leaves playCount as it was, so the next turn works out the same count and
  // repeats the request. A new stage ends the loop early: of 30 wanted draws only 20 are made if
  // the second reply brings it.
  while (draw->playCount < total && draw->stepUp == ScratchDraw::StepUp::None) {
    show();
    const int count = std::min(total - draw->playCount, MostAtOnce);
    const auto reply =
        co_await Global::comm->CoCall(Api::DoBoxGachaAll(Global::player->CharacterNO(), box->boxGachaNo, count, 0));
    const int result = reply.result.ID;
    if (result == 0) {
      Take(*reply.response, *box, count, *draw);
    } else if (!co_await CoAskForRetry(result)) {
      // It may have been booked all the same.
      if (result == ResultID::FAILED_RETRYOVER) Global::system->IsGetCharaInfo = true;
      Global::raidScratch->isOutdated = true;
      // Leaves only the loop: what earlier requests won stays in the draw and is still merged and
      // returned.
      break;
    }
  }
  // The loop shows the state before each request, so the last reply is shown here, and the short
  // wait lets it be seen.
  show();
  co_await Seconds(0.25f);
  if (progress) progress->object->SetActive(false);
}

// One entry for each kind of prize, with how many there are of it.
void Merge(ScratchDraw& draw) {
  // Prizes are told apart by name alone, and the first one met stands for the others of that name.
  std::vector<Prize> prizes;
  std::map<std::string, int32_t> counts;
  for (std::size_t i = 0; i < draw.prizes.size(); ++i) {
    auto& item = *draw.prizes[i].commonData;
    if (!counts.contains(item.Name)) prizes.push_back(draw.prizes[i]);
    // Stacks of 3 and 5 with one name make 8; two weapons with one name make 2, whatever their
    // counts say.
    counts[item.Name] += item.Kind == KindID::Stack ? draw.counts[i] : 1;
  }
  // Sorting moves only the prizes, so the counts are written afterwards, looked up by name, to
  // match the new order.
  SortBoxPrizes(prizes);
  draw.counts.clear();
  for (auto& prize : prizes) draw.counts.push_back(counts[prize.commonData->Name]);
  draw.prizes = std::move(prizes);
}
}  // namespace

Task CoFetchBoxes() {
  const auto reply = co_await Global::comm->CoMust(Api::GetBoxGachaCategory(Global::player->CharacterNO()));
  GlobalRaidScratch& boxes = *Global::raidScratch;
  boxes.SetScratches(ItemSerializer::RaidScratchSerializer::GetScrachListResponse(reply->boxGachaCategory));
  boxes.helpUrl = reply->helpUrl;
  std::vector<std::string> pictures;
  for (auto& box : boxes.ScrachList) pictures.insert(pictures.end(), {box->bannerUrl, box->backGroundUrl});
  Banner::DeleteTexture("img/raidScratch/", pictures);
}

// A single draw is answered with 1 without a look at points or stock, so callers check the points
// themselves.
int CountOf(BoxDraws draws, const Box& box) {
  if (draws == BoxDraws::One) return 1;
  // With 2,350 points, a price of 100 and a stock of 15, the most is 15: Ten gives 10 and All
  // gives 15. With 450 points both give 4. A price of 0 gives none instead of a division by zero.
  const int64_t most = box.ticketNum > 0 ? std::min<int64_t>(box.bonusPoint / box.ticketNum, box.stockNum) : 0;
  return static_cast<int>(draws == BoxDraws::Ten ? std::min<int64_t>(most, MostAtOnce) : most);
}

namespace {
// A box that has given everything is looked at anew: it is full again.
TaskOf<Ref<ScratchDraw>> CoDrawAgain(BoxDraws draws, Handle<UIProgressBar> progress) {
  // The fetch comes first and the box is then taken from the global list, as the one drawn from
  // before may have been replaced.
  if (Global::raidScratch->isOutdated) co_await CoFetchBoxes();
  const Ref<Box> box = Global::raidScratch->GetScratch();
  co_return box ? co_await CoDrawFromBox(box, draws, progress) : nullptr;
}

// Ten are offered again as ten. A box with other prizes is looked at first, but for a player who wants them all and has
// come to the last stage.
bool CanDrawAgain(const Box& box, BoxDraws draws, ScratchDraw::StepUp stepUp) {
  // Needed for a single draw, for which CountOf gives 1 even without points.
  if (box.bonusPoint < box.ticketNum) return false;
  // stepCount is still that of the finished stage: after stage 3 of 4 all can be drawn again,
  // after stage 2 of 4 not.
  if (stepUp != ScratchDraw::StepUp::None) return draws == BoxDraws::All && box.stepCount + 1 >= box.maxStageNum;
  return CountOf(draws, box) >= (draws == BoxDraws::Ten ? MostAtOnce : 1);
}
}  // namespace

// The ways out before the requests cost nothing: no room, too few points, or any answer but yes.
// Afterwards playCount tells whether something was paid.
TaskOf<Ref<ScratchDraw>> CoDrawFromBox(Ref<Box> box, BoxDraws draws, Handle<UIProgressBar> progress) {
  if (!co_await CoMakeRoom(Incoming::Both)) co_return nullptr;
  const int count = CountOf(draws, *box);
  if (count < 1 || box->bonusPoint < int64_t{box->ticketNum} * count) co_return nullptr;
  if (co_await Ask(Question(*box, count)) != "UIDialogYesButton") co_return nullptr;

  // Held until the function returns, so over the waits for replies too.
  const TouchPause pause;
  auto draw = New<ScratchDraw>();
  draw->box = box;
  draw->playCount = 0;
  draw->isAll = draws == BoxDraws::All;
  if (draw->isAll) {
    co_await CoDrawAll(box, count, draw, progress);
    // Only here are equal prizes joined and sorted; a draw of one or ten keeps the order of the
    // reply.
    Merge(*draw);
  } else {
    const auto reply =
        co_await Global::comm->CoCall(Api::DoBoxGacha(Global::player->CharacterNO(), box->boxGachaNo, count, 0));
    if (reply.result.ID != 0)
      co_await CoRefuseDraw(reply.result);
    else
      Take(*reply.response, *box, count, *draw);
  }
  if (draw->playCount == 0) co_return nullptr;
  if (draw->stepUp != ScratchDraw::StepUp::None) Global::raidScratch->isOutdated = true;  // the box has other prizes
  draw->again = [=] { return CoDrawAgain(draws, progress); };
  // The stage result is copied because a callback that held the draw would be held by it in turn,
  // and neither would be freed.
  draw->canRepeat = [box, draws, stepUp = draw->stepUp] { return CanDrawAgain(*box, draws, stepUp); };
  // Paid draws can bring no prizes; the player is told so, and the caller gets none, as if nothing
  // had been drawn.
  if (!draw->prizes.empty()) co_return draw;
  co_await CoTellNothingWon();
  co_return nullptr;
}

namespace {
// Which of these a prize is; they come in this order.
enum class PrizeGroup { Trigger, Awakening, Gold, Silver, Strength, Weapon, Unit, Enemy, Evolution, Chip, Other };

// The first test that fits decides. From the check for KindID::Chip on only chips are left, and
// one that fits no special group ends as Chip.
PrizeGroup GroupOf(const Prize& prize) {
  const auto& item = *prize.commonData;
  constexpr TypeID trigger{19};
  if (item.Kind == KindID::Charges && item.Type == trigger) return PrizeGroup::Trigger;
  if (item.Kind == KindID::Weapon) return PrizeGroup::Weapon;
  if (item.Kind == KindID::Addon) return PrizeGroup::Unit;
  if (item.Kind != KindID::Chip) return PrizeGroup::Other;
  const auto& enhancing = Definition::Item::AvilityEnhanceChip::ChipIndex;
  if (item.Type == TypeID::AwakeningMaterial) return PrizeGroup::Awakening;
  if (item.Type == TypeID::LiquidationMaterial && item.Index == enhancing[0]) return PrizeGroup::Gold;
  if (item.Type == TypeID::LiquidationMaterial && item.Index == enhancing[1]) return PrizeGroup::Silver;
  if (item.Type == TypeID::StrengthMaterial) return PrizeGroup::Strength;
  if (Parameter::Item::ChipCategoryFilterMethod::IsEqualEnemyType(item.Type)) return PrizeGroup::Enemy;
  return item.Type == TypeID::EvolutionMaterial ? PrizeGroup::Evolution : PrizeGroup::Chip;
}

bool IsEquipment(const Prize& prize) {
  return prize.commonData->Kind == KindID::Weapon || prize.commonData->Kind == KindID::Addon;
}
// Other prizes all give 0, so that this key leaves their order to the next ones.
int TypeOfEquipment(const Prize& prize) { return IsEquipment(prize) ? static_cast<int>(prize.commonData->Type) : 0; }
int PlaceInGroup(const Prize& prize) {
  if (IsEquipment(prize)) return prize.commonData->Index;
  return prize.commonData->Kind == KindID::Chip ? prize.commonData->SortOrder : 0;
}
int64_t Number(const Prize& prize) { return prize.commonData->ItemNO; }
}  // namespace

void SortBoxPrizes(std::vector<Prize>& prizes) {
  // Each key decides only where those before it are equal. Among weapons type 2 comes before type
  // 4, and within type 2 index 9 before index 5; the item number settles what is left.
  SortBy(prizes, {Rising(GroupOf), Rising(TypeOfEquipment), Falling(PlaceInGroup), Falling(Number)});
}
