/*
 * Fetches the scratches into Global::scrach, works out how far their bonuses are away, and looks
 * up the tickets that pay for draws. CoFetchScratches runs CountDownBonuses once on each fresh
 * scratch, and NextBonus then relies on the counts it leaves. Tickets in the inventory and rarity
 * tickets in the account are kept apart.
 */
#include "scenes/lobby/scratch/offers.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item_point.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "state/lessons.hpp"
#include "ui/banner.hpp"
#include "ui/dialog/ask.hpp"

using namespace Tarvex::Common::O::Response;
using Contents::Text::Database::GetString_UI;
using Definition::Item::TypeID;
using Parameter::Item::Stack::BaseData;
using Scratch = ScratchDraw::Scratch;

namespace {
// The draws that complete the first stage, and those of a later one.
struct Stages {
  // With bonuses at 5 and 10 draws in stage 1 and at 20 in stage 2, first is 10 and later is 20. A
  // length stays 0 when its stage has no bonuses.
  int first = 0, later = 0;
  explicit Stages(const Scratch& scratch) {
    for (auto& bonus : scratch.bonusList) {
      int& length = bonus.stage == 1 ? first : later;
      length = std::max(length, bonus.gachaCount);
    }
  }
  // Because first is above 0 here, CountDownBonuses can take a remainder by it.
  bool IsLater(const Scratch& scratch) const { return first > 0 && later > 0 && scratch.gachaCount >= first; }
};
}  // namespace

void CountDownBonuses(Scratch& scratch) {
  for (auto& bonus : scratch.bonusList)
    if (bonus.remainCount == 0 && bonus.loopCount > 0) bonus.remainCount = bonus.loopCount;  // it has just been given
  const Stages stages(scratch);
  if (!stages.IsLater(scratch)) return;
  for (auto& bonus : scratch.bonusList)
    if (bonus.stage != 1) bonus.ConvertStageRemainCount(scratch.gachaCount % stages.first, stages.later);
}

const Parameter::Scrach::BonusParam* NextBonus(const Scratch& scratch) {
  const Stages stages(scratch);
  // A scratch without bonuses in stage 1 starts with the later ones at once.
  const bool isLater = stages.IsLater(scratch) || stages.first == 0;
  const Parameter::Scrach::BonusParam* next = nullptr;
  for (auto& bonus : scratch.bonusList)
    if ((bonus.stage != 1) == isLater && bonus.remainCount > 0 && (!next || bonus.remainCount < next->remainCount))
      next = &bonus;
  // None when no bonus is left to come. Otherwise it points into the scratch's own list and holds
  // only as long as that list is unchanged.
  return next;
}

Task CoFetchScratches(bool isTutorial) {
  auto call = Api::GetGachaCategory(Global::player->Personal.CharacterNO);
  call.road.hearsTrouble = isTutorial;
  const auto [result, reply] = co_await Global::comm->CoCall(call);
  constexpr int Closed = ResultID::FAILED_SCRATCH_NOT_SCRATCH_LIST;
  if (result.ID != 0 && isTutorial) co_await Lessons::CoPutOff(result);
  // A closed list is no failure here: players who are not beginners are told at the end of the
  // function.
  if (result.ID != 0 && result.ID != Closed) co_await CoFail(result);

  GlobalScrach& scratches = *Global::scrach;
  auto& account = *Global::account->Account;
  scratches.banner.clear();
  scratches.ScrachList = ItemSerializer::ScratchSerializer::Scratch::GetScrachListResponse(
      reply->gachaCategory, Global::system->isAppleReview, Global::system->IsAccountKestromID(), scratches.banner,
      isTutorial);
  account.bunners = AccountSerializer::AccountInformation::SetupBunner(reply->bunners);
  std::vector<std::string> pictures;
  for (auto& scratch : scratches.ScrachList)
    pictures.insert(pictures.end(), {scratch->bannerUrl, scratch->backGroundUrl});
  Banner::DeleteTexture("img/scratch/", pictures);
  if (isTutorial) co_return;
  // A negative count would become a huge one in the unsigned type: -1 would turn into
  // 4,294,967,295.
  for (auto& [masterNo, rarity, count] : reply->confirmScratchTicketList)
    account.SetConfirmScratchTicketRarity(masterNo, static_cast<uint32_t>(std::max(count, 0)));
  scratches.gpGachaPopup = ePointGachaGrade{reply->gpGachaPopup};
  for (auto& scratch : scratches.ScrachList) CountDownBonuses(*scratch);
  if (std::ranges::any_of(scratches.ScrachList, [](auto& scratch) { return scratch->gachaFlag == 0; })) co_return;
  co_await Tell("scrach_maintenance_title", "scrach_maintenance_veltrane");
  Global::comm->GotoLobbyTopScene();
  // Never returns, so the caller cannot go on without its main scratches while the lobby is on its
  // way.
  for (;;) co_await NextFrame();
}

// Gives the first stack that fits, or none; CountTickets counts that stack alone.
Ref<BaseData> FindTickets(ScratchTicket ticket) {
  for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item) {
    auto stack = std::dynamic_pointer_cast<BaseData>(item);
    if (stack && stack->Type == TypeID::StackPass && stack->Index == static_cast<int>(ticket)) return stack;
  }
  return nullptr;
}

int CountTickets(ScratchTicket ticket) {
  const auto stack = FindTickets(ticket);
  return stack ? stack->Dynamic.Count : 0;
}

std::string RarityTicketName(int64_t masterNo) {
  constexpr int LowestRarity = 11;
  const auto& tickets = Definition::Item::ConfirmScratchTicketDef::CONFIRM_SCRATCH_TICKET_LIST;
  // The place in the list gives the number in the text's name: the first ticket has 11, the third
  // 13.
  const auto place = std::ranges::find(tickets, Definition::Item::PointMasterNO{masterNo}) - std::begin(tickets);
  return GetString_UI("confirm_scratch_ticket_name_" + ToText(LowestRarity + place));
}
