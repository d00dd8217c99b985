/*
 * Answers questions about the tower: which blocks and floors are cleared, what rank and grade they
 * have and what they are called. Two states feed it. TowerQuestArea is whichever entry of towers_
 * is current and holds the list of blocks; TowerQuestInformation holds the current block with its
 * floors, panels and keys. Either may be null, and the queries then fall back to values such as
 * null, 0 or an empty list, so an update has to come before real answers.
 */
#include "state/tower_quests.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "state/global_account.hpp"

using namespace Contents::Text::Database;
using namespace Parameter::TowerQuest;
using namespace Tarvex::Common::O::Response;

namespace {

template <class Row>
std::string TextOf(const Ref<const Row>& row, const std::string& otherwise = "") {
  return row ? row->Text : otherwise;
}

// A grade ends with the block before the first one above it.
std::string BlockTitle(const Area* area, AreaGrade rank) {
  if (!area) return "";
  const auto grade = static_cast<std::size_t>(rank);
  const bool isLast = grade >= area->minBlockByRank.size();
  // minBlockByRank counts blocks from 1 and the list from 0: if the next grade starts at block 11,
  // this one ends with block 10, at index 9. The last grade has no successor and takes the last
  // block.
  const auto* block = Contents::Lookup::ElementAt(
      area->BlockList, isLast ? std::ssize(area->BlockList) - 1 : area->minBlockByRank[grade] - 2);
  return block ? TextOf(GetInformation_BlockName(static_cast<int>((*block)->QuestNO))) : "";
}

}  // namespace

void TowerQuests::UpdateTowerQuestInfo(bool isUraTower, const GetTowerQuestInfoResponse& response) {
  towers_[isUraTower] = TowerQuestSerializer::Area::SetupParameter(response);
  // Set again from the current tower's entry, which the response may just have replaced. A
  // response for the other tower is stored but does not make that one current.
  TowerQuestArea = towers_[IsCurrentTowerQuestIsUraTower];
}

// Only switches over; the area stays null until UpdateTowerQuestInfo has filled that tower.
void TowerQuests::UpdateCurrentTowerQuestInfo(bool isUraTower) {
  IsCurrentTowerQuestIsUraTower = isUraTower;
  TowerQuestArea = towers_[isUraTower];
}

bool TowerQuests::IsUraTowerEnabled() const { return Global::account->Account->CurrentUraTowerID > 0; }

int TowerQuests::CurrentTowerQuestID() const {
  auto& account = *Global::account->Account;
  return IsCurrentTowerQuestIsUraTower ? account.CurrentUraTowerID : account.CurrentTowerID;
}

std::string TowerQuests::GetCurrentTowerName() const {
  return GetString_UI(IsCurrentTowerQuestIsUraTower ? "ura_tower_name" : "tower_name");
}
std::string TowerQuests::GetCurrentTowerQuestName() const {
  return TextOf(GetInformation_TowerName(CurrentTowerQuestID()));
}

AreaGrade TowerQuests::GetTowerQuestNowRankingGrade() const {
  return TowerQuestArea ? TowerQuestArea->NowRankingGrade : AreaGrade::None;
}

bool TowerQuests::IsTowerQuestBlockClearedByBlockStatus(BlockStatus status) {
  return status == BlockStatus::Cleared || status == BlockStatus::NewRecord;
}

const std::vector<Ref<BlockSummary>>& TowerQuests::Blocks() const {
  static const std::vector<Ref<BlockSummary>> none;
  return TowerQuestArea ? TowerQuestArea->BlockList : none;
}

Ref<BlockSummary> TowerQuests::FindBlock(uint32_t questNo) const {
  auto& blocks = Blocks();
  auto found = std::find_if(blocks.begin(), blocks.end(), [=](auto& block) { return block->QuestNO == questNo; });
  return found == blocks.end() ? nullptr : *found;
}

Ref<BlockSummary> TowerQuests::GetCurrentTowerQuestBlockSummary() const {
  auto* block = Contents::Lookup::ElementAt(Blocks(), SelectQuestIdx);
  return block ? *block : nullptr;
}

float TowerQuests::GetCurrentTowerQuestBlockRecordTime() const {
  auto block = GetCurrentTowerQuestBlockSummary();
  return block ? block->ClearMilliSeconds : 0;
}

// Looks for the Ref itself, not for the quest number. A summary kept from an earlier response is
// no longer found after UpdateTowerQuestInfo and gives -1.
int TowerQuests::CalcSelectTowerQuestIdx(const Ref<BlockSummary>& block) const {
  auto& blocks = Blocks();
  auto found = std::find(blocks.begin(), blocks.end(), block);
  return found == blocks.end() ? -1 : static_cast<int>(found - blocks.begin());
}

// Counts new records too, unlike GetTowerQuestMyMaxBlock, and gives 1 when nothing has been
// cleared.
int TowerQuests::GetTowerQuestMyMaxFloor() const {
  int floor = 1;
  for (auto& block : Blocks())
    if (IsTowerQuestBlockClearedByBlockStatus(block->BlockStatus)) floor = std::max(floor, block->LastFloorNo());
  return floor;
}

// A new record that the player has not looked at does not count.
int TowerQuests::GetTowerQuestMyMaxBlock() const {
  auto& blocks = Blocks();
  return static_cast<int>(std::count_if(blocks.begin(), blocks.end(),
                                        [](auto& block) { return block->BlockStatus == BlockStatus::Cleared; }));
}

int TowerQuests::GetTowerQuestMaxBlockNum() const {
  return TowerQuestArea ? static_cast<int>(TowerQuestArea->BlockGeneralList.size()) : 0;
}

// Here block is an index from 0. With grades starting at blocks 11 and 21, index 9 gives 0, index
// 10 gives 1, and index 20 is past both and gives 3.
int TowerQuests::GetTowerBlockRank(int block) const {
  if (!TowerQuestArea) return 3;
  auto& ends = TowerQuestArea->minBlockByRank;
  auto end = std::find_if(ends.begin(), ends.end(), [=](int first) { return block < first - 1; });
  return end == ends.end() ? 3 : static_cast<int>(end - ends.begin());
}

// With first floors 31, 61 and 91, a block that ends on floor 30 gives 0 and one that ends on
// floor 31 gives 1. Past the last entry the position equals the size of the list, so it is held at
// 3 at most.
AreaGrade TowerQuests::GetTowerQuestAreaGradeByBlockSummary(const BlockSummary& block) const {
  if (!TowerQuestArea) return AreaGrade::Easy;
  auto& ends = TowerQuestArea->MinFloorByRank;
  auto end = std::find_if(ends.begin(), ends.end(), [&](int first) { return block.LastFloorNo() < first; });
  return static_cast<AreaGrade>(std::min<std::ptrdiff_t>(end - ends.begin(), 3));
}

// A time equal to the limit still earns the rank. Whether the block was cleared is not tested, and
// a time of 0 would pass as gold, so callers must test that first, as GetTowerQuestClearRank does.
BlockResultRank TowerQuests::GetTowerQuestBlockResultRankByBlockSummary(const BlockSummary& block) {
  if (block.ClearMilliSeconds <= static_cast<float>(block.GoldRankClearThresholdTime)) return BlockResultRank::Gold;
  const bool isSilver = block.ClearMilliSeconds <= static_cast<float>(block.SilverRankClearThresholdTime);
  return isSilver ? BlockResultRank::Silver : BlockResultRank::Normal;
}

BlockResultRank TowerQuests::GetTowerQuestClearRank(uint32_t questNo) const {
  auto block = FindBlock(questNo);
  const bool isCleared = block && IsTowerQuestBlockClearedByBlockStatus(block->BlockStatus);
  return isCleared ? GetTowerQuestBlockResultRankByBlockSummary(*block) : BlockResultRank::NotClear;
}

// Reads towers_ directly, so it can name a block of the tower that is not current.
std::string TowerQuests::GetTowerQuestBlockTitle(AreaGrade rank, bool isUraTower) const {
  return BlockTitle(towers_[isUraTower].get(), rank);
}

std::string TowerQuests::GetTowerQuestFloorRankTitle(const BlockSummary& block) {
  return TextOf(GetInformation_BlockName(static_cast<int>(block.QuestNO)), "name is null." + ToText(block.QuestNO));
}

std::string TowerQuests::GetTowerQuestLowerFloorToText(const BlockSummary& block) {
  const std::string lower = ToText(block.StartFloorNo);
  if (block.BlockFloorCount < 2) return lower + GetString_UI("towerquest_top_floor_unit");
  return Replace(Replace(GetString_UI("towerquest_top_block_info_floor"), "<%lower>", lower), "<%upper>",
                 ToText(block.LastFloorNo()));
}

bool TowerQuests::GetTowerBlockFriendExistence(int blockId) const {
  return TowerQuestArea &&
         std::count(TowerQuestArea->friendIconBlockId.begin(), TowerQuestArea->friendIconBlockId.end(), blockId);
}
Ref<FriendReport> TowerQuests::GetTowerFriendReport() const {
  return TowerQuestArea ? TowerQuestArea->friendReport : nullptr;
}

void TowerQuests::CancelTowerQuestFromCommunicationResult() {
  auto block = GetCurrentTowerQuestBlockSummary();
  // Only a block that is still New turns to NotClear; cleared ones and new records keep their
  // status.
  if (block && block->BlockStatus == BlockStatus::New) block->BlockStatus = BlockStatus::NotClear;
}

bool TowerQuests::IsTowerQuestFirstAllClear() const {
  auto block = GetCurrentBlockSummary();
  return block && TowerQuestArea && isFirstClear && block->LastFloorNo() >= TowerQuestArea->MaximumFloorCount;
}

// Despite the name this keeps a number of cleared blocks, not a floor.
void TowerQuests::CaptureTowerQuestLastMaxFloor() { DefaultTowerQuestLastFloor = GetTowerQuestMyMaxBlock(); }

Ref<BlockSummary> TowerQuests::GetCurrentBlockSummary() const {
  return TowerQuestInformation ? TowerQuestInformation->Summary : nullptr;
}

// The pointer leads into FloorList itself, so changes made through it last, and it must not be
// kept beyond a change of that list.
Floor* TowerQuests::GetFloorInformation(int floorIndex) const {
  if (!TowerQuestInformation) return nullptr;
  auto& floors = TowerQuestInformation->FloorList;
  const bool isThere = floorIndex >= 0 && floorIndex < std::ssize(floors);
  return isThere ? &floors[static_cast<std::size_t>(floorIndex)] : nullptr;
}

int TowerQuests::GetCurrentFloorNumber() const {
  const Floor* floor = GetCurrentFloorInformation();
  return floor ? floor->FloorNo : 0;
}

bool TowerQuests::IsPossibleFloorClear() const {
  const Floor* floor = GetCurrentFloorInformation();
  return floor && floor->PossessionKeyCount >= floor->ClearNecessaryKeyCount;
}

bool TowerQuests::IsPossibleBlockClear() const {
  auto block = GetCurrentBlockSummary();
  // Without a block summary three floors are assumed, so the last index is 2.
  const int lastFloorIndex = block ? block->BlockFloorCount - 1 : 2;
  return currentFloorIndex >= lastFloorIndex && IsPossibleFloorClear();
}

int TowerQuests::GetCurrentNecessaryKeyCount() const {
  const Floor* floor = GetCurrentFloorInformation();
  return floor ? std::max(floor->ClearNecessaryKeyCount - floor->PossessionKeyCount, 0) : 0;
}
void TowerQuests::UpdatePossessionKeyCount() {
  if (Floor* floor = GetCurrentFloorInformation()) ++floor->PossessionKeyCount;
}
void TowerQuests::ResetPossessionKeyCount() {
  if (Floor* floor = GetCurrentFloorInformation()) floor->PossessionKeyCount = 0;
}

void TowerQuests::UpdateTowerQuestLapsedTime() {
  constexpr float Limit = 5999.99f;
  if (!IsTimeAttackAlreadyStart || IsTowerQuestLapsedTimeCounterStop) return;
  const float time = TowerQuestLapsedTime + Clock::Delta();
  // A step past the limit stops the counter and holds the time at the limit: 5999.98 plus 0.05
  // becomes 5999.99, and later calls return at once while the flag is set.
  IsTowerQuestLapsedTimeCounterStop = time > Limit;
  TowerQuestLapsedTime = std::min(time, Limit);
}

Ref<Parameter::Enemy::Encount> TowerQuests::GetTowerQuestEncountInformation(int enemyPartyID) const {
  if (!IsEternalTower()) return nullptr;
  auto found = std::find_if(EncountList.begin(), EncountList.end(),
                            [=](auto& encount) { return encount->EncountEnemyPartyID == enemyPartyID; });
  return found == EncountList.end() ? nullptr : *found;
}

int64_t TowerQuests::GetTowerQuestBossBattleHP(int enemyPartyID) const {
  const Floor* floor = IsEternalTower() ? GetCurrentFloorInformation() : nullptr;
  if (!floor) return 0;
  // An entry with 0 HP is passed over and the search goes on, whereas IsPossibleGetFloorKeyBattle
  // takes the first entry with the ID.
  for (auto& party : floor->EnemyPartySummaryList)
    if (party.EnemyPartyID == enemyPartyID && party.EnemyMaxHp != 0) return party.EnemyMaxHp;
  return 0;
}

bool TowerQuests::IsPossibleGetFloorKeyBattle(int enemyPartyID) const {
  const Floor* floor = IsEternalTower() ? GetCurrentFloorInformation() : nullptr;
  if (!floor) return false;
  for (auto& party : floor->EnemyPartySummaryList)
    if (party.EnemyPartyID == enemyPartyID) return party.IsPossibleGetFloorKey;
  return false;
}

// Puts the friend bonus on the block's first floor, on one of ten places without an event. Each
// call adds another panel, so it belongs once into the setup of a block.
void TowerQuests::CreateFriendBonusPanelInformation(bool isFriendBonusPositionFix) {
  using enum Definition::PanelID;
  Floor* floor = GetFloorInformation(0);
  // A block summary is only there together with TowerQuestInformation, so this test has to precede
  // the access to its members.
  if (!floor || !GetCurrentBlockSummary() ||
      TowerQuestInformation->FriendBonusPanelTypeID == Definition::BonusPanelTypeID::None)
    return;
  std::vector free{Panel01, Panel02, Panel03, Panel04, Panel05, Panel06, Panel07, Panel08, Panel09, Panel10};
  for (auto& panel : floor->PanelList)
    if (panel.PanelEventTypeID != Definition::PanelEventTypeID::NoEvent) std::erase(free, panel.PanelID);
  if (free.empty()) return;
  const auto drawn = free[static_cast<std::size_t>(Calc::GetIRandom(0, static_cast<int>(free.size()) - 1))];

  auto& panel = floor->PanelList.emplace_back();
  panel.IsFriendBonusPanel = true;
  // The fixed place is used only if it is free; otherwise the drawn one is. An entry without an
  // event at the same PanelID stays in the list beside the new panel.
  panel.PanelID = isFriendBonusPositionFix && std::ranges::count(free, Panel06) > 0 ? Panel06 : drawn;
  panel.PanelEventTypeID = Definition::PanelEventTypeID::BonusPanel;
  panel.BonusPanelTypeID = TowerQuestInformation->FriendBonusPanelTypeID;
}

std::vector<std::string> TowerQuests::GetFriendBonusFriendNameList() const {
  const bool hasBonus =
      TowerQuestInformation && TowerQuestInformation->FriendBonusPanelTypeID != Definition::BonusPanelTypeID::None;
  return hasBonus ? TowerQuestInformation->BonusFriendsName : std::vector<std::string>();
}

Definition::PanelID TowerQuests::GetFriendBonusPanelID() const {
  // Only the current floor is searched, while CreateFriendBonusPanelInformation puts its panel on
  // the first one, so on a later floor that panel is not found.
  if (const Floor* floor = GetCurrentFloorInformation())
    for (auto& panel : floor->PanelList)
      if (panel.PanelEventTypeID == Definition::PanelEventTypeID::BonusPanel && panel.IsFriendBonusPanel)
        return panel.PanelID;
  return Definition::PanelID::Invalid;
}

bool TowerQuests::IsPossibleAppearFriendBonusPanel() const {
  return GetCurrentBlockSummary() &&
         TowerQuestInformation->FriendBonusPanelTypeID != Definition::BonusPanelTypeID::None &&
         GetFriendBonusPanelID() != Definition::PanelID::Invalid;
}
