#include "scenes/lobby/scratch/offers.hpp"

#include <algorithm>

#include "framework/app/global.hpp"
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
#include "ui/dialog/ask.hpp"

using namespace Tarvex::Common::O::Response;
using Definition::Item::TypeID;
using Parameter::Item::Stack::BaseData;
using Scratch = ScratchDraw::Scratch;

void CountLaterStages(Scratch& scratch) {
  int firstLength = 0, laterLength = 0;
  for (auto& bonus : scratch.bonusList) {
    int& length = bonus.stage == 1 ? firstLength : laterLength;
    length = std::max(length, bonus.gachaCount);
  }
  if (firstLength == 0 || laterLength == 0 || scratch.gachaCount < firstLength) return;
  for (auto& bonus : scratch.bonusList)
    if (bonus.stage != 1) bonus.ConvertStageRemainCount(scratch.gachaCount % firstLength, laterLength);
}

Task CoFetchScratches(bool isTutorial) {
  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::GetGachaCategory(Global::player->Personal.CharacterNO));
  constexpr int Closed = ResultID::FAILED_SCRATCH_NOT_SCRATCH_LIST;
  if (result.ID != 0 && (isTutorial || result.ID != Closed)) co_await CoFail(result, {.lobby = {Closed}});

  GlobalScrach& scratches = *Global::scrach;
  auto& account = *Global::account->Account;
  scratches.banner.clear();
  scratches.ScrachList = ItemSerializer::ScratchSerializer::Scratch::GetScrachListResponse(
      reply->gachaCategory, Global::system->isAppleReview, Global::system->IsAccountKestromID(), scratches.banner,
      isTutorial);
  account.bunners = AccountSerializer::AccountInformation::SetupBunner(reply->bunners);
  if (isTutorial) co_return;
  for (auto& [masterNo, rarity, count] : reply->confirmScratchTicketList)
    account.SetConfirmScratchTicketRarity(masterNo, static_cast<uint32_t>(std::max(count, 0)));
  scratches.gpGachaPopup = ePointGachaGrade{reply->gpGachaPopup};
  for (auto& scratch : scratches.ScrachList) CountLaterStages(*scratch);
  if (std::ranges::any_of(scratches.ScrachList, [](auto& scratch) { return scratch->gachaFlag == 0; })) co_return;
  co_await Tell("scrach_maintenance_title", "scrach_maintenance_veltrane");
  Global::comm->GotoLobbyTopScene();
  for (;;) co_await NextFrame();
}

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
