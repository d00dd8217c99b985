/*
 * Carries the side effects of server replies over into the global state: the player's figures,
 * item counts, the accept box, the quick menu and the saved warning. Most of it is plain
 * overwriting, with bounds checks against lists that are shorter than expected. The functions for
 * figures build on each other: taking all classes ends with taking the player's own, and that ends
 * with the shares for the sibling game.
 */
#include "scenes/lobby/reply_news.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "model/item/stack.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"

// Only ever sets the flag. A later reply that does tell must not undo what an earlier one has
// asked for.
void ReplyNews::Expect(bool isTold) { Global::system->IsGetCharaInfo |= !isTold; }

void ReplyNews::TakeSideStory(bool isNew) { Global::quickMenu->uiParameter.isSide = isNew; }

void ReplyNews::TakeOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders) {
  // A negative count is taken as 0, for the cast would turn -1 into 4294967295.
  if (orders) Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(std::max(orders->getCount, 0));
}

// updNum is what is left, not what was used: a stack of 5 that lost 3 comes with 2. An empty list
// makes Expect set its flag.
void ReplyNews::TakeUsed(const std::vector<Tarvex::Common::O::Item::RemovedNotice>& notices) {
  Expect(!notices.empty());
  for (auto& notice : notices) {
    const auto item = Global::item->Item(notice.itemNo);
    // An item is a stack, a chip or neither. A cast that does not fit gives null, as does a null
    // item, and then no count is written.
    if (auto* stack = dynamic_cast<Parameter::Item::Stack::BaseData*>(item.get())) stack->Dynamic.Count = notice.updNum;
    if (auto* chip = dynamic_cast<Parameter::Item::Chip::BaseData*>(item.get())) chip->Dynamic.Num = notice.updNum;
    if (notice.updNum == 0) Global::player->RemoveItem(notice.itemNo);
  }
}

// Writes just the two addable values and leaves the other figures of each class alone.
void ReplyNews::TakeLinkageShares(const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes) {
  constexpr std::size_t hero = 11;
  GlobalPlayer& player = *Global::player;
  const auto take = [](auto& amass, const auto& news) {
    amass.Addable2corvanthexpValue = news.addable2corvanthexpValue;
    amass.Addable2corvanthexpMaxValue = news.addable2corvanthexpMaxValue;
  };
  const auto current = static_cast<std::size_t>(player.Avatar.VessaClass);
  if (current < classes.size()) take(player.Amass, classes[current]);
  for (std::size_t i = 0; i < std::min(classes.size(), player.AmassForClass.size()); ++i)
    take(player.AmassForClass[i], classes[i]);
  // The hero's values need a list of at least 12. With a shorter one the old values stay.
  if (classes.size() <= hero) return;
  player.Addable2corvanthexpValueForHero = classes[hero].addable2corvanthexpValue;
  player.Addable2corvanthexpMaxValueForHero = classes[hero].addable2corvanthexpMaxValue;
}

// If the list has no entry for the class, the old figures stay, but HP and CP are filled up all
// the same.
void ReplyNews::TakeFigures(const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes) {
  using namespace PlayerSerializer;
  GlobalPlayer& player = *Global::player;
  const auto own = player.Avatar.VessaClass;
  const auto number = static_cast<std::size_t>(PlayerBaseInformation::VessaDefinitionServerToClient(own));
  if (number < classes.size()) {
    const auto& figures = classes[number];
    // Corran and ChipCostMax, and DP and EXDP below, are handed over from the player's present
    // figures, not from the reply.
    player.Amass = PlayerInformation::SetupParameterAmass(figures, player.Amass.Corran, player.Amass.ChipCostMax);
    player.Status = PlayerInformation::SetupParameterStatus(figures);
    player.PointMaximum =
        PlayerInformation::SetupParameterPoint(figures, player.PointMaximum.DP, player.PointMaximum.EXDP);
  }
  // Has to follow the new maximum, or HP and CP would be filled to the old one.
  player.PointCurrent.HP = player.PointMaximum.HP;
  player.PointCurrent.CP = player.PointMaximum.CP;
  const auto index = static_cast<std::size_t>(own);
  player.AmassForClass.at(index) = player.Amass;
  player.PointForClass.at(index) = player.PointMaximum;
  player.StatusForClass.at(index) = player.Status;
  // Comes last because it writes into Amass and its copy for the class, which have just been
  // replaced whole.
  TakeLinkageShares(classes);
}

void ReplyNews::TakeAllFigures(const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes) {
  using namespace PlayerSerializer::PlayerInformation;
  GlobalPlayer& player = *Global::player;
  // The length of AmassForClass bounds the loop for all three arrays, so the other two must not be
  // shorter.
  for (std::size_t i = 0; i < std::min(classes.size(), player.AmassForClass.size()); ++i) {
    player.AmassForClass[i] = SetupParameterAmass(classes[i], player.Amass.Corran, player.Amass.ChipCostMax);
    player.PointForClass[i] = SetupParameterPoint(classes[i], player.PointMaximum.DP, player.PointMaximum.EXDP);
    player.StatusForClass[i] = SetupParameterStatus(classes[i]);
  }
  // Writes the entries of the player's own class again, along with the current figures.
  TakeFigures(classes);
}

void ReplyNews::TakeLinkageExp(bool isFull) {
  using Warning = Definition::LinkageExpWarningStatus;
  Global::quickMenu->UpdateLinkageExp(isFull);
  auto& save = Global::system->UserData;
  // With room again the status goes back to None, which lets a later loss be told anew. It is set
  // only if it differs.
  if (isFull)
    save.CheckUpdateLinkageExpWarningStatus();
  else if (save.storage.LinkageExpWarningStatus != Warning::None)
    save.SetLinkageExpWarningStatus(Warning::None);
}

void ReplyNews::TakeNewChip() {
  // A count below zero is taken as none, so -1 becomes 1 and not 0.
  Global::player->newChipCount = std::max(Global::player->newChipCount, 0) + 1;
  Global::quickMenu->UpdateLaboratory(true);
}
