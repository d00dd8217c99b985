/*
 * Converts the server's tower data into the client's: first the area with its blocks, then, once
 * panels are ordered, the floors of one block. The server sends many properties as bare lists in
 * which the place gives the meaning, so the helpers map places to named fields and put up with
 * short lists through At. Event, bonus and effect codes are translated or limited on the way in.
 * Blocks depend on their order, as each one starts where the one before it ended.
 */
#include "model/quest/tower.hpp"

#include "model/quest/up_to.hpp"

using namespace Parameter::TowerQuest;
using namespace Tarvex::Common::O::Response;
namespace Wire = Tarvex::Common::O::Quest;

namespace {

// What a list is too short for is 0.
template <class T>
T At(const std::vector<T>& list, std::size_t place) {
  return place < list.size() ? list[place] : T();
}

// The server has wind before thunder.
ResistAttribute SetupElements(const std::vector<uint8_t>& received) {
  // Places 2 and 3 are swapped on purpose: a list of 0, 0, 1 sets Wind and leaves Thunder at 0.
  return {.Fire = At(received, 0),
          .Ice = At(received, 1),
          .Thunder = At(received, 3),
          .Wind = At(received, 2),
          .Light = At(received, 4),
          .Dark = At(received, 5)};
}

ResistAttribute SetupAilments(const std::vector<uint8_t>& received) {
  // The order differs from that of the elements: thunder and wind are not swapped here, but light
  // and dark are, so place 4 is poison and place 5 panic.
  return {.Fire = At(received, 0),
          .Ice = At(received, 1),
          .Thunder = At(received, 2),
          .Wind = At(received, 3),
          .Light = At(received, 5),
          .Dark = At(received, 4)};
}

std::vector<Definition::MagicAttribute> SetupWeakAttributes(const std::vector<uint8_t>& received) {
  const ResistAttribute weak = SetupElements(received);
  // The index is cast to MagicAttribute below, so this order must follow the values of that enum.
  // A received 1, 0, 1 sets Fire and Wind and gives the attributes 0 and 3.
  const int flags[]{weak.Fire, weak.Ice, weak.Thunder, weak.Wind, weak.Light, weak.Dark};
  std::vector<Definition::MagicAttribute> attributes;
  for (int element = 0; element < 6; ++element)
    if (flags[element] != 0) attributes.push_back(static_cast<Definition::MagicAttribute>(element));
  return attributes;
}

std::vector<Definition::WeaponType> SetupWeakWeapons(const std::vector<uint8_t>& received) {
  std::vector<Definition::WeaponType> weapons;
  // A place stands for a weapon type only if the list has exactly one entry for each. With any
  // other length no weapon counts as weak.
  if (received.size() != static_cast<std::size_t>(Definition::WeaponType::Max)) return weapons;
  for (std::size_t type = 0; type < received.size(); ++type)
    if (received[type] != 0) weapons.push_back(static_cast<Definition::WeaponType>(type));
  return weapons;
}

std::vector<BlockSpecialEffect> SetupSpecialEffects(const std::vector<Wire::BlockAddCondition>& conditions) {
  using enum Definition::BlockSpecialEfefectID;
  std::vector<BlockSpecialEffect> effects;
  // Conditions of type None are dropped, but unknown ones stay in the list as Invalid, with their
  // parameters.
  for (auto& condition : conditions)
    if (condition.conditionType != Wire::AddCondition::None)
      effects.push_back({UpTo(DamageBombEnhancement, condition.conditionType, Invalid), condition.conditionValue,
                         condition.conditionRate});
  return effects;
}

Ref<BlockSummary> SetupBlock(const Wire::BlockSummary& received, int startFloorNo) {
  auto block = New<BlockSummary>();
  block->QuestNO = static_cast<uint32_t>(received.blockId);
  block->Stage = received.stage;
  block->StartFloorNo = startFloorNo;
  // The server gives just the last floor. A block from floor 11 to 20 has 20 - 11 + 1 = 10 floors,
  // and LastFloorNo gets back to 20.
  block->BlockFloorCount = static_cast<int32_t>(received.maxFloor) - startFloorNo + 1;
  block->ConsumeDriveValue = received.consumeOpValue;
  block->EnemyHpCoefficient = received.enemyHpCoefficient;
  // Milliseconds become whole seconds and the rest is cut off, so 90500 gives 90. Gold comes
  // first, then silver; a missing threshold is 0.
  block->GoldRankClearThresholdTime = static_cast<int32_t>(At(received.clearTimeThreshold, 0) / 1000);
  block->SilverRankClearThresholdTime = static_cast<int32_t>(At(received.clearTimeThreshold, 1) / 1000);
  block->WeakAttributeList = SetupWeakAttributes(received.weaknessAttribute);
  block->ResistAttribute = SetupElements(received.attributeResistance);
  // Must follow the assignment above, which replaces the whole struct and would reset the ratio to
  // 0.
  block->ResistAttribute.ResistRatio = received.attributeResistRate;
  auto& attacks = received.attackResistance;
  block->ResistAttackType = {At(attacks, 0), At(attacks, 1), At(attacks, 2),
                             At(attacks, 3), At(attacks, 4), received.attackResistRate};
  block->ResistAbnormalStatus = SetupAilments(received.abnormalStateResistance);
  block->WeakWeaponDamageUpRatio = received.weaknessWeaponRate;
  block->WeakWeaponTypeList = SetupWeakWeapons(received.weaknessWeapon);
  block->BlockSpecialEffectList = SetupSpecialEffects(received.blockConditions);
  // Despite the member's name the result is in seconds, and unlike the thresholds it keeps the
  // fraction: 90500 gives 90.5.
  block->ClearMilliSeconds = static_cast<float>(received.clearMilliSeconds) / 1000.0f;
  block->BlockStatus = received.blockStatus;
  block->rewardItemList = received.rewardItemList;
  block->pickupItemList = received.pickupItemList;
  return block;
}

Panel SetupPanel(const Wire::TowerQuestPanel& received) {
  using enum Definition::PanelEventTypeID;
  // Starts as a panel without event and with party -1. Each case sets only what belongs to its
  // kind, and kinds not listed keep these defaults.
  Panel panel{.PanelID = static_cast<Definition::PanelID>(received.panelID)};
  switch (received.panelEventTypeID) {
    case Wire::PanelEventTypeID::BonusPanel:
      panel.PanelEventTypeID = BonusPanel;
      panel.BonusPanelTypeID = UpTo(Definition::BonusPanelTypeID::AllAttributeUp, received.bonusPanelTypeID);
      break;
    case Wire::PanelEventTypeID::TeleportPanel:  // it is locked until the keys are there
    case Wire::PanelEventTypeID::LockedTeleportPanel: panel.PanelEventTypeID = LockedTeleportPanel; break;
    case Wire::PanelEventTypeID::EncountEnemyPanel:
      panel.PanelEventTypeID = EncountEnemyPanel;
      panel.EncountEnemyPartyID = received.encountEnemyPartyID;
      break;
    default: break;
  }
  return panel;
}

Floor SetupFloor(const Wire::TowerQuestFloor& received) {
  Floor floor;
  floor.FloorNo = received.floorNo;
  floor.ClearNecessaryKeyCount = received.needKeyNum;
  floor.EnemyPartyLevel = static_cast<uint32_t>(received.enemyLevel);
  // Summaries and parties are separate lists joined by EnemyPartyID, not by place. The boss flag
  // comes from isBgm, and negative health becomes 0, which means that none is given.
  for (auto& party : received.enemyPartySummarys)
    floor.EnemyPartySummaryList.push_back(
        {party.enemyPartyID, party.isBgm == 1, party.isKey == 1, std::max(party.hpConv, 0)});
  for (auto& party : received.enemyPartys) floor.EncountEnemyPartyList.push_back({party.enemyPartyID, party.enemys});
  // Panels with a number outside the field are left out, so the list may be shorter than the one
  // received. Find a panel by its PanelID, not by its index.
  for (auto& panel : received.floorPanel)
    if (panel.panelID >= Wire::PanelID::Panel01 && panel.panelID < Wire::PanelID::Max)
      floor.PanelList.push_back(SetupPanel(panel));
  return floor;
}

// Friends give no panel that opens others or heals.
Definition::BonusPanelTypeID FriendBonusOf(Wire::BonusPanelTypeID received) {
  using enum Definition::BonusPanelTypeID;
  // Limited first, so that an unknown bonus is already None when the three excluded kinds are
  // compared.
  const auto bonus = UpTo(AllAttributeUp, received, None);
  return bonus == AllPanelOpen || bonus == HPHalfRecover || bonus == HPFullRecover ? None : bonus;
}

}  // namespace

namespace TowerQuestSerializer {

Ref<Parameter::TowerQuest::Area> Area::SetupParameter(const GetTowerQuestInfoResponse& response) {
  auto area = New<Parameter::TowerQuest::Area>();
  area->EventNo = response.towerEventID;
  area->IsRankingEvent = response.isRankingEvent;
  area->MaximumFloorCount = response.maxFloor;
  area->RewardInformationUrl = response.bonusUrl;
  area->RewardInformationBannerUrl = response.bonusBannerUrl;
  area->MinFloorByRank = response.minFloorByRank;
  area->minBlockByRank = response.minBlockByRank;
  area->HasReceivedTowerQuest = response.hasReceivedTowerQuest;
  area->BlockGeneralList = response.blockGeneralList;
  area->currentRank = response.currentRank;
  area->NowRankingGrade = response.rankingGrade;
  area->friendIconBlockId = response.friendIconBlockId;
  area->friendReport = response.friendReport;
  area->timeInfoRresponse = response.totalClearTime;
  // Blocks that end at floors 10 and 20 start at 1 and 11. This works only if the server lists
  // them from the lowest up, as the start is carried over from the block before.
  int startFloorNo = 1;
  for (auto& block : response.blockList) {
    area->BlockList.push_back(SetupBlock(block, startFloorNo));
    startFloorNo = static_cast<int>(block.maxFloor) + 1;
  }
  return area;
}

Ref<Parameter::TowerQuest::Information> Information::InitializeParameter() {
  auto information = New<Parameter::TowerQuest::Information>();
  // An empty summary instead of null, so it can be read before any block is ordered.
  information->Summary = New<BlockSummary>();
  return information;
}

Ref<Parameter::TowerQuest::Information> Information::SetupParameter(const ReceivePanelOrderResponse& response) {
  auto information = New<Parameter::TowerQuest::Information>();
  information->FriendBonusPanelTypeID = FriendBonusOf(response.friendBonusPanelTypeID);
  information->BonusFriendsName = response.bonusFriendsName;
  // Floors keep the order in which they were received.
  for (auto& floor : response.floorList) information->FloorList.push_back(SetupFloor(floor));
  return information;
}

}  // namespace TowerQuestSerializer
