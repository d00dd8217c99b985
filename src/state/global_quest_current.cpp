// The quest that is chosen or under way.
#include <algorithm>

#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "model/quest/up_to.hpp"
#include "net/messages/friend.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"

using Contents::Lookup::ElementAt;
using Definition::AreaSelectCategory;
using Definition::MagicAttribute;
using Definition::Battle::BattleClearOptionType;
namespace Chip = ItemSerializer::Chip::BaseData;

// Answers what the screens and the battle ask about the quest that is chosen or under way: its
// number, name, cost, enemies, map and companion. Many getters look at the lobby's flags first,
// tower before survival, and otherwise follow SelectAreaIdx to an area and SelectQuestIdx to a
// quest in it. Others ask IsEternalTower and IsSurvivalBattle, or read the order's Information. A
// failed lookup gives null, an empty value or 0. SetupEventMovieInformation needs Information and
// EncountList from the same order and leaves flags that IsEncountMovie_StoryBoss reads later.
const Parameter::Quest::Grid* GlobalQuest::GetCurrentGrid() const {
  // Position 0, before the first row, and position 1 both give row 0; position 3 gives row 2.
  return Information ? ElementAt(Information->GridList, std::max(CurrentGridPosition - 1, 0)) : nullptr;
}

Ref<Parameter::Quest::Area> GlobalQuest::GetCurrentArea() const {
  auto* area = ElementAt(AreaList, SelectAreaIdx);
  // The pointer tells whether the index is in the list; what it points to is the shared area, so
  // changes made through the result show in AreaList.
  return area ? *area : nullptr;
}

Ref<Parameter::Quest::Summary> GlobalQuest::GetCurrentQuestSummary() const {
  auto area = GetCurrentArea();
  auto* quest = area ? ElementAt(area->QuestList, SelectQuestIdx) : nullptr;
  return quest ? *quest : nullptr;
}

// The result points into the list of SurvivalQuestArea and must not be kept once that list is
// replaced.
const Tarvex::Common::O::SBattle::SBattleQuest* GlobalQuest::GetCurrentSurvivalQuest() const {
  return SurvivalQuestArea ? ElementAt(SurvivalQuestArea->questList, SelectQuestIdx) : nullptr;
}

// An interrupted survival quest is remembered in the save file.
uint32_t GlobalQuest::GetCurrentQuestNo() const {
  if (IsNeedsLobbyTowerQuest) {
    auto block = GetCurrentTowerQuestBlockSummary();
    return block ? block->QuestNO : 0;
  }
  if (IsNeedsLobbySurvivalQuest) {
    const uint32_t saved = Global::system->UserData.Chara().survivalReturnData.questNo;
    auto* quest = GetCurrentSurvivalQuest();
    // A saved number wins over the selection, so an interrupted quest keeps its own number. If
    // nothing is saved and nothing is selected, the result is the saved 0.
    return saved != 0 || !quest ? saved : static_cast<uint32_t>(quest->questId);
  }
  auto quest = GetCurrentQuestSummary();
  return quest ? quest->QuestNO : 0;
}

std::string GlobalQuest::GetCurrentQuestName() const {
  if (IsNeedsLobbyTowerQuest) {
    auto block = GetCurrentTowerQuestBlockSummary();
    return block ? GetTowerQuestFloorRankTitle(*block) + " " + GetTowerQuestLowerFloorToText(*block) : "";
  }
  if (IsNeedsLobbySurvivalQuest) {
    auto* quest = GetCurrentSurvivalQuest();
    return quest ? quest->questTitle : "";
  }
  // Only ordinary quests get here, so the number is that of the selected quest, or 0 if there is
  // none.
  auto name =
      Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Quest_QuestName, GetCurrentQuestNo());
  return name ? name->Name : "";
}

uint32_t GlobalQuest::GetCurrentConsumeDriveValue() const {
  if (IsNeedsLobbyTowerQuest) {
    auto block = GetCurrentTowerQuestBlockSummary();
    return block ? block->ConsumeDriveValue : 0;
  }
  if (IsNeedsLobbySurvivalQuest) {
    const int saved = Global::system->UserData.Chara().survivalReturnData.consumeEXDrive;
    auto* quest = GetCurrentSurvivalQuest();
    // A saved cost of 1 or more wins. With -1 saved, the selected quest's cost applies, or 0
    // without one, so a negative number never reaches the cast.
    return static_cast<uint32_t>(saved >= 1 || !quest ? std::max(saved, 0) : quest->consumeOpValue);
  }
  auto quest = GetCurrentQuestSummary();
  return quest ? ConsumeDriveOf(*quest) : 0;
}

uint32_t GlobalQuest::GetCurrentAfterAreaMedalTotal() const {
  auto quest = GetCurrentQuestSummary();
  // During a tower or survival run SelectQuestIdx counts blocks or survival quests, and together
  // with the area it could hit an unrelated quest.
  return quest && !IsEternalTower() && !IsSurvivalBattle() ? quest->MedalTotal : 0;
}

std::vector<MagicAttribute> GlobalQuest::GetCurrentEffectiveAttributes() const {
  std::vector<uint8_t> flags;
  if (IsNeedsLobbyTowerQuest) {
    auto block = GetCurrentTowerQuestBlockSummary();
    return block ? block->WeakAttributeList : std::vector<MagicAttribute>();
  }
  if (IsNeedsLobbySurvivalQuest) {
    if (auto* quest = GetCurrentSurvivalQuest()) flags = quest->weaknessAttribute;
  } else if (auto quest = GetCurrentQuestSummary()) {
    // The position of a flag becomes the attribute's number below, so this order must match
    // MagicAttribute.
    flags = {quest->IsEffectiveAttrFire, quest->IsEffectiveAttrIce,   quest->IsEffectiveAttrThunder,
             quest->IsEffectiveAttrWind, quest->IsEffectiveAttrLight, quest->IsEffectiveAttrDark};
  }
  std::vector<MagicAttribute> attributes;
  // Stops at the end of the shorter one, so a short list from the server is fine. The flags 0, 1,
  // 0, 0, 1, 0 give attributes 1 and 4.
  for (int element = 0; element < static_cast<int>(MagicAttribute::Max) && element < std::ssize(flags); ++element)
    if (flags[element] == 1) attributes.push_back(static_cast<MagicAttribute>(element));
  return attributes;
}

BattleClearOptionType GlobalQuest::GetCurrentQuestBattleClearOptionType() const {
  auto quest = GetCurrentQuestSummary();
  const bool hasOption = quest && !IsEternalTower() && !IsSurvivalBattle();
  return hasOption ? UpTo(BattleClearOptionType::EnemyRespawn, quest->BattleClearOptionType)
                   : BattleClearOptionType::None;
}

bool GlobalQuest::IsSubjugationTargetEnemy(uint32_t enemyID) const {
  // An option other than None implies that a quest was found, so the summary can be used here
  // without another test.
  return GetCurrentQuestBattleClearOptionType() != BattleClearOptionType::None &&
         static_cast<uint32_t>(GetCurrentQuestSummary()->BattleClearOptionParameter) == enemyID;
}
bool GlobalQuest::IsRespawnTargetEnemy(uint32_t enemyID) const {
  // All but the target come back; defeating the target ends the battle.
  return GetCurrentQuestBattleClearOptionType() == BattleClearOptionType::EnemyRespawn &&
         !IsSubjugationTargetEnemy(enemyID);
}

std::vector<uint32_t> GlobalQuest::GetEnemyIDList() const {
  std::vector<uint32_t> ids;
  if (IsEternalTower()) {
    if (!TowerQuestInformation) return ids;
    // A tower lists each enemy once, in order of first appearance, while a route below keeps
    // repeats: 7, 7, 9 gives 7, 9 here and 7, 7, 9 there.
    for (auto& floor : TowerQuestInformation->FloorList)
      for (auto& party : floor.EncountEnemyPartyList)
        for (auto& enemy : party.EnemyList)
          if (!std::count(ids.begin(), ids.end(), enemy.enemyId)) ids.push_back(enemy.enemyId);
  } else if (Information) {
    for (auto& grid : Information->GridList)
      for (auto& enemy : grid.Enemies) ids.push_back(enemy.enemyId);
  }
  // Entries with the number 0 are dropped for both kinds.
  std::erase(ids, 0u);
  return ids;
}

int GlobalQuest::GetEnemyLevel(bool isBossBattle) const {
  if (IsEternalTower()) {
    auto* floor = GetCurrentFloorInformation();
    return floor ? static_cast<int>(floor->EnemyPartyLevel) : 0;
  }
  if (IsRaidBossBattle && IsBossBattle && RaidBossInformation && RaidBossInformation->EnemyLevel > 0)
    return RaidBossInformation->EnemyLevel;
  // From here on the level comes from the order's own summary, not from the selection in the area
  // list.
  if (!Information || !Information->Summary) return 0;
  auto& quest = *Information->Summary;
  // With a boss level of 50 and an enemy level of 40, an ordinary boss battle gives 50. A raid
  // that gets this far gives 40, and so does a boss level of 0 in any battle.
  const bool hasOwn = !IsRaidBossBattle && isBossBattle && quest.BossLevel > 0;  // or the boss is like the others
  return static_cast<int>(hasOwn ? quest.BossLevel : quest.EnemyLevel);
}

void GlobalQuest::SetupEventMovieInformation() {
  using Enemy = Parameter::Enemy::Information;
  const auto movie = Information ? Information->MovieInformation : Parameter::Quest::MovieInformation();
  // Tells whether a boss encounter contains the enemy. The member pointer chooses the numbering to
  // compare, since the event battle names its enemy by EnemyIDOrigin and the story movies by
  // EnemyID.
  const auto isBoss = [this](int number, uint32_t Enemy::*numbering) {
    const auto isIn = [=](auto& encount) {
      auto& enemies = encount->InformationList;
      return encount->IsBossBattle && std::any_of(enemies.begin(), enemies.end(), [=](const Enemy& enemy) {
               return enemy.*numbering == static_cast<uint32_t>(number);
             });
    };
    // -1 stands for no enemy and is sorted out before the search, where the cast would turn it
    // into 4294967295.
    return number != -1 && std::any_of(EncountList.begin(), EncountList.end(), isIn);
  };
  // Settled first, because an event battle rules out both story effects.
  const bool isEventBattle = isBoss(movie.EventBattleEnemyID, &Enemy::EnemyIDOrigin);
  const bool isStory = QuestType == QuestStartType::Story && !isEventBattle;
  IsEnableStoryBossEncountEffect = isStory && isBoss(movie.EncountMovieTargetEnemyID, &Enemy::EnemyID);
  IsEnableStoryBossSubjugationEffect = isStory && isBoss(movie.DeadMovieTargetEnemyID, &Enemy::EnemyID);
  // Survival takes precedence, even if an event enemy was found.
  EventType = IsSurvivalBattle() ? QuestEventType::Survival
              : isEventBattle    ? QuestEventType::DFE
                                 : QuestEventType::None;
}

bool GlobalQuest::IsEncountMovie_StoryBoss() const {
  // QuestStart does not clear the effect flag, so one left from an earlier setup must not count
  // for another type of quest.
  return QuestType == QuestStartType::Story && IsEnableStoryBossEncountEffect;
}

Definition::MapStageType GlobalQuest::GetMapStageType() const {
  auto map = Contents::Regulation::Database::GetInformation_MapIndividualSetting(MapID);
  // A map without settings, or a text that names no stage type, gives Normal.
  return FromText<Definition::MapStageType>(map ? map->StageTypeAssign : "").value_or(Definition::MapStageType::Normal);
}

std::vector<std::string> GlobalQuest::GetFixedFieldCameraAssignList() const {
  auto map = Contents::Regulation::Database::GetInformation_MapIndividualSetting(MapID);
  // An empty setting gives an empty list without being split.
  return map && !map->FieldCameraAssign.empty() ? Split(map->FieldCameraAssign, ",") : std::vector<std::string>();
}

std::string GlobalQuest::GetFriendTypeText() const {
  return Contents::Text::Database::GetString_UI(isGuest ? "quest_final_check_guest" : "quest_final_check_friend");
}

Ref<Parameter::Item::Chip::BaseData> GlobalQuest::GetFriendChip() const {
  // A master number of 0 means that the companion brings no chip.
  const bool hasChip = friendSummary && friendSummary->boostedChip && friendSummary->boostedChip->masterno != 0;
  return hasChip ? Chip::FriendSetupParameter(*friendSummary->boostedChip) : nullptr;
}

std::vector<Ref<Parameter::Item::Chip::BaseData>> GlobalQuest::GetFriendChildChip() const {
  std::vector<Ref<Parameter::Item::Chip::BaseData>> chips;
  // Chips that cannot be set up are left out, so a position in the result need not match one in
  // childrenChips.
  if (friendSummary && friendSummary->boostedChip)
    for (auto& lent : friendSummary->childrenChips)
      if (auto chip = Chip::FriendSetupParameter(lent)) chips.push_back(chip);
  return chips;
}

// 0 stands for all quests, 1 for towers.
bool GlobalQuest::IsLimitedEffects(const Parameter::Item::Chip::BaseData& chip) const {
  if (!chip.LimitedEffects) return false;
  const int start = chip.LimitedEffects->startQuestNO, end = chip.LimitedEffects->endQuestNO;
  if (start == 0 && end == 0) return true;
  // Outside a tower, 1 to 1 is read as an ordinary range, which only quest number 1 would meet.
  if (start == 1 && end == 1 && IsNeedsLobbyTowerQuest) return true;
  const int64_t questNo = GetCurrentQuestNo();
  // Both ends belong to the range. The number is widened to a signed 64-bit value so that the
  // comparison with the signed limits holds.
  return start <= questNo && questNo <= end;
}

Ref<Parameter::Quest::EventBattleCharaInfo> GlobalQuest::GetEventChara() const {
  auto quest = GetCurrentQuestSummary();
  auto* character = quest ? ElementAt(quest->eventBattleCharaInfo, quest->selectEventCharaIdx) : nullptr;
  return character ? *character : nullptr;
}

void GlobalQuest::ChangeEventChara(int addIdx) {
  auto quest = GetCurrentQuestSummary();
  if (!quest || quest->eventBattleCharaInfo.empty()) return;
  const int count = static_cast<int>(quest->eventBattleCharaInfo.size()), chosen = quest->selectEventCharaIdx + addIdx;
  // Passing either end lands on the opposite one, however large the step: of three characters, 2 +
  // 1 gives 0 and 0 - 1 gives 2. The choice is kept in the quest itself, so each quest remembers
  // its own.
  quest->selectEventCharaIdx = chosen >= count ? 0 : chosen < 0 ? count - 1 : chosen;
}

bool GlobalQuest::GetStoryCompleteFlag(AreaSelectCategory category) const {
  // The position here is the number of the bit, so the order must stay and additions belong at the
  // end. A flag value of 5 means that Vessa and Season2 are complete.
  constexpr AreaSelectCategory stories[]{AreaSelectCategory::Vessa, AreaSelectCategory::NewStory,
                                         AreaSelectCategory::Season2, AreaSelectCategory::Season3};
  auto bit = std::find(std::begin(stories), std::end(stories), category) - std::begin(stories);
  // A category that is not listed gets the position past the end and is never complete.
  return bit < std::ssize(stories) && (storyCompleteFlag >> bit & 1);
}

bool GlobalQuest::needsReturnQuestCounterFlag() const {
  using enum GlobalPlayer::QuestResultPartern;
  const auto place = Global::player->isQuestResultToQuestTop;
  // True for None, Survival and Acceptbox.
  return place != Tower && place != Quest && place != Side;
}
