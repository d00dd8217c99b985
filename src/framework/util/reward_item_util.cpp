/*
 * Evaluates reward lists and books what a response granted into the player's global state. The
 * list functions read through FirstEntries, so a reward id that occurs twice counts once. Items go
 * through TakeItems, which fills the inventory and then refreshes what depends on it. Currencies
 * take one of two roads: AddAmounts adds the marked values to the wallet, while UpdateInventory
 * takes the items and writes the marked values over the balances.
 */
#include "framework/util/reward_item_util.hpp"

#include <algorithm>

#include "base/dictionary.hpp"
#include "base/format.hpp"
#include "definitions/global.hpp"
#include "model/item/scratch.hpp"
#include "net/messages/item_code.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/wallet.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/quick_menu.hpp"

namespace RewardItemUtil {
namespace {
// The result points into the list, so it holds only while the list lives and isn't changed.
const RewardItemCommon* Find(const RewardList& rewards, int64_t id) {
  auto found = std::find_if(rewards.begin(), rewards.end(), [&](auto& reward) { return reward.rewardId == id; });
  return found == rewards.end() ? nullptr : &*found;
}

// Keeps an entry only if the search for its id ends at that very entry, which drops later
// duplicates and keeps the order.
std::vector<const RewardItemCommon*> FirstEntries(const RewardList& rewards) {
  std::vector<const RewardItemCommon*> entries;
  for (auto& reward : rewards)
    if (Find(rewards, reward.rewardId) == &reward) entries.push_back(&reward);
  return entries;
}
}  // namespace

// An empty list counts as completed. nextBonus is the unfinished reward with the lowest target,
// the first of equals, and points into the caller's list.
Progress CheckAllCompleted(const RewardList& rewards) {
  Progress progress{true, false, nullptr};
  for (auto* reward : FirstEntries(rewards)) {
    if (reward->isComplete) {
      progress.hasReceivable |= !reward->hasReceived;
    } else {
      progress.isAllCompleted = false;
      if (!progress.nextBonus || reward->targetValue < progress.nextBonus->targetValue) progress.nextBonus = reward;
    }
  }
  return progress;
}

// Picks the rewards that turned from not received to received. The copies come from the old list,
// so their hasReceived is still false; ids missing there are skipped.
RewardList CheckReceiveReward(const RewardList& before, const RewardList& after) {
  RewardList received;
  for (auto* reward : FirstEntries(after)) {
    auto* old = Find(before, reward->rewardId);
    if (reward->hasReceived && old && !old->hasReceived) received.push_back(*old);
  }
  return received;
}

std::string GetRewardListString(const RewardList& rewards) {
  struct Line {
    std::string name;
    int64_t count = 0;
  };
  Dictionary<int64_t, Line> lines;
  for (auto* reward : FirstEntries(rewards)) {
    if (!reward->itemCommon) continue;
    // Rewards with the same masterno share a line: 3 and 2 of one item read as × 5 under the name
    // of the first.
    Line& line = lines[reward->itemCommon->masterno];
    if (line.count == 0) line.name = reward->itemCommon->name;
    line.count += reward->itemNum;
  }
  std::string text;
  for (auto& [masterNo, line] : lines) text += Format("・{0} × {1}\n", line.name, line.count);
  return text;
}

void SetIconSprite(AtlasSprite& icon, const std::string& spriteIdentifier, const Material& defaultPartsMaterial) {
  icon.renderer->material = defaultPartsMaterial;
  icon.SetIdentifier(spriteIdentifier.empty() ? "d_0138" : spriteIdentifier);
}

// Without a texture the default sprite and material are used; with one, the material argument
// plays no part.
void SetIconTexture(AtlasSprite& icon, Texture* texture, const Material& defaultPartsMaterial) {
  texture ? icon.ShowTexture(*texture) : SetIconSprite(icon, "", defaultPartsMaterial);
}

// Also lifts a negative newChipCount to 0, on which TakeItems relies: it adds the result to that
// counter, and the right side of += runs first.
int CountNewChipFromCharaItemCommon(const std::vector<Tarvex::Common::O::Item::CharaItemCommon>& items) {
  Global::player->newChipCount = std::max(Global::player->newChipCount, 0);
  return static_cast<int>(std::count_if(items.begin(), items.end(), [](auto& item) {
    auto* chip = dynamic_cast<const Tarvex::Common::O::Item::ChipExParams*>(item.exparams.get());
    return chip && chip->chipalreadyhave == 0 &&
           ItemSerializer::MasterNO::LongToMasterNO(static_cast<int64_t>(item.masterno)).Kind ==
               Definition::Item::KindID::Chip;
  }));
}

void TakeItems(std::vector<Tarvex::Common::O::Item::CharaItemCommon> items) {
  std::erase_if(items, [](auto& item) { return item.itemno == 0; });  // these have gone to the accept box
  GlobalPlayer& player = *Global::player;
  ItemSerializer::RaidInfoSerializer::GetItem(items, *player.Equipment->Inventory, player.NewItemNO);
  player.newChipCount += RewardItemUtil::CountNewChipFromCharaItemCommon(items);
  // Looks at the total, so chips counted earlier matter too, and has to follow the addition.
  Global::quickMenu->UpdateLaboratory(player.newChipCount > 0);
  Global::item->UpdateChipPackOverFlow();
  Global::item->UpdateItemPackOverFlow();
}

// The flag tells whether the response marks the value as updated. Unmarked ones are listed too, so
// callers must check it. Tickets are always marked here.
std::vector<Gain> GainsOf(const Tarvex::Common::O::Response::InputItemCodeResParamsModel& points) {
  using Wallet::Charge;
  constexpr int64_t corran = static_cast<int64_t>(Definition::Item::KindID::Corran);
  std::vector<Gain> gains{{corran, points.corran, points.updateCorran == 1},
                          {Charge(98), points.FUN, points.updateFUN == 1},
                          {Charge(99), points.coin, points.updateCoin == 1},
                          {Charge(13), points.OPRecoveryPoint, points.updateOPRecoveryPoint == 1},
                          {Charge(14), points.APRecoveryPoint, points.updateAPRecoveryPoint == 1},
                          {Charge(15), points.RizazOzevPoint, points.updateRizazOzevPoint == 1},
                          {Charge(17), points.OP1ptRecoveryPoint, points.updateOP1RecoveryPoint == 1},
                          {Charge(18), points.MyShopTicket, points.updateMyShopTicket == 1},
                          {Charge(25), points.SpecialPlayTicket, points.updateSpecialPlayTicket == 1},
                          {Charge(26), points.EternalJewel, points.updateEternalJewel == 1}};
  for (auto& ticket : points.confirmScratchTickets) gains.push_back({ticket.masterNo, ticket.num, true});
  return gains;
}

// Takes the values as increments, where UpdateInventory takes the same fields as new balances.
void AddAmounts(const Tarvex::Common::O::Response::InputItemCodeResParamsModel& points) {
  for (auto& gain : GainsOf(points))
    if (gain.isMarked) Wallet::Add(gain.currency, gain.amount);
}

void UpdateInventory(const std::vector<Tarvex::Common::O::Item::CharaItemCommon>& items,
                     const Tarvex::Common::O::Response::InputItemCodeResParamsModel& points) {
  TakeItems(items);
  // Replaces rather than adds: a value of 500 with mark 1 makes the balance 500 whatever it was,
  // and any other mark leaves it alone.
  auto update = [](uint8_t isNew, auto& balance, auto value) {
    if (isNew == 1) balance = value;
  };
  auto& account = *Global::account->Account;
  update(points.updateAC, account.ac, points.AC);
  update(points.updateCorran, Global::player->Amass.Corran, points.corran);
  update(points.updateFUN, account.fun, points.FUN);
  update(points.updateCoin, account.plumkinCoin, points.coin);
  update(points.updateOPRecoveryPoint, account.OPRecoveryPoint, points.OPRecoveryPoint);
  update(points.updateAPRecoveryPoint, account.ActionRecoveryPoint, points.APRecoveryPoint);
  update(points.updateOP1RecoveryPoint, account.OP1ptRecoveryPoint, points.OP1ptRecoveryPoint);
  update(points.updateRizazOzevPoint, account.RizazOzev_veltrane, points.RizazOzevPoint);
  update(points.updateMyShopTicket, account.MyShopTicket, points.MyShopTicket);
  update(points.updateSpecialPlayTicket, account.SpecialPlayTicket, points.SpecialPlayTicket);
  update(points.updateEternalJewel, account.eternalJewel, points.EternalJewel);
  // Each ticket has its own flag and is stored under its masterNo.
  for (auto& ticket : points.confirmScratchTickets)
    if (ticket.isUpdate) account.SetConfirmScratchTicketRarity(ticket.masterNo, ticket.num);
}
}  // namespace RewardItemUtil
