/*
 * Turns the areas and quests that the server sends into the list that the game keeps. Both
 * SetupParameter functions start from a list of Refs, pass each received area through Merge, and
 * then fill in what only their own kind of message carries. Merge finds or makes the Area and its
 * Summary objects and hands each quest to the function it was given: SetupCounterQuest for the
 * quest counter, SetupQuest for companions' stories. Known objects are written in place, so
 * whoever still holds the previous list sees the new values too.
 */
#include "model/quest/area.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/quest/up_to.hpp"
#include "net/messages/gearmaid_quest.hpp"

using namespace Parameter::Quest;
using Definition::VessaClass;
namespace Wire = Tarvex::Common::O::Quest;

namespace {

// Null when the server sent no common data, so readers of PickupItemCommon and itemCommon have to
// expect null.
Ref<Parameter::Item::CommonData> Convert(const Ref<Tarvex::Common::O::Item::CharaItemCommon>& item) {
  return item ? ItemSerializer::CommonData::CommonDataConverter(*item) : nullptr;
}

// The summary may be one already in use. What is not assigned here, such as ClassLimit,
// receiveState and eventBattleCharaInfo, keeps its earlier value, or the default in a new summary.
void SetupQuest(Summary& quest, const Wire::QuestSummary& received) {
  using enum Wire::EffectiveAttr;
  quest.QuestNO = received.questNo;
  quest.AreaNO = received.areaNo;
  quest.Stage = received.stage;
  quest.EnemyLevel = received.normalButtleEnemyLevel;
  quest.BossLevel = received.bossButtleenemyLevel;
  quest.Status = UpTo(Definition::SummaryStatus::Cleared, received.questStatus);
  quest.ConsumeDriveValue = received.consumeDriveValue;
  quest.Caution = received.caution;
  quest.NeedLevel = received.possibleToReceiveLevel;
  quest.MedalTotal = received.questMedalTotal;
  quest.CompleteMedalMax = received.questCompleteMedalNum;
  quest.HighestResultRank = UpTo(Definition::HighestResultRank::RankS, received.highestResultRank);
  quest.SubjugationTargetEnemyId = received.subjugationTargetEnemyId;
  quest.IsEffectiveAttrFire = received.effectiveAttrFire == Enable;
  quest.IsEffectiveAttrIce = received.effectiveAttrIce == Enable;
  quest.IsEffectiveAttrThunder = received.effectiveAttrThunder == Enable;
  quest.IsEffectiveAttrWind = received.effectiveAttrWind == Enable;
  quest.IsEffectiveAttrLight = received.effectiveAttrLight == Enable;
  quest.IsEffectiveAttrDark = received.effectiveAttrDark == Enable;
  quest.IsEffectiveAttrSecrecy = received.effectiveAttrSecrecy == Wire::Secrecy::On;
  // A reused summary would otherwise go on pointing to an earlier raid. SetupCounterQuest puts the
  // received one in afterwards.
  quest.RaidQeustSummary = nullptr;
  quest.ResultRankThreshold = received.questResultRankThreshold;
  quest.PickupItemMasterNo = received.pickUpItemMasterNo;
  quest.PickupItemIcon = received.pickUpItemIcon;
  quest.PickupItemRarity = received.pickUpItemRarity;
  quest.PickupItemCommon = Convert(received.pickUpItemCommon);
  quest.BattleClearOptionType = received.battleClearOptionType;
  quest.BattleClearOptionParameter = received.battleClearOptionParameter;
  quest.eventBattleCharaList = received.eventBattleCharaList;
}

// What only quests of the counter have.
void SetupCounterQuest(Summary& quest, const Wire::QuestSummary& received) {
  // Has to come first: it sets RaidQeustSummary to null, which would wipe out the value assigned
  // next.
  SetupQuest(quest, received);
  quest.RaidQeustSummary = received.raidBossSummary;
  if (received.raidBossSummary) quest.charaDamageToRaidBoss = received.charaDamageToRaidBoss;

  quest.ClassLimit = UpTo(VessaClass::Bouncer, received.classlimit, VessaClass::None);
  quest.isStoryEventOnly = received.isStoryEventOnly;
  // canReceived decides before the start time is looked at. With canReceived 0, a startEpochTime
  // of 0 gives NoRelease and one of 1000 gives OutOfTime.
  quest.receiveState = received.canReceived != 0      ? QuestReceiveState::Receiveable
                       : received.startEpochTime == 0 ? QuestReceiveState::NoRelease
                                                      : QuestReceiveState::OutOfTime;
}

// Everything is emptied before the null check, so a null state resets the area, and merging the
// same area again does not pile up its bonus items.
void SetupClearState(Area& area, const Wire::AreaClearState* state) {
  area.BonusItems.clear();
  area.IncidentBossEnemyId = area.MedalTotal = area.CompleteMedalNum = 0;
  if (!state) return;
  for (auto& item : state->bonusItems)
    area.BonusItems.push_back({item.resultBonusNo, item.bonusItemMasterNo, item.isAcquired, item.bonusItemMedalNum,
                               item.icon, item.rarity, Convert(item.itemCommon)});
  area.IncidentBossEnemyId = state->incidentBossEnemyId;
  // Only the derived VessaAreaClearState carries medal counts. With a plain AreaClearState both
  // stay at the 0 set above.
  if (auto* medals = dynamic_cast<const Wire::VessaAreaClearState*>(state)) {
    area.MedalTotal = medals->areaMedalTotal;
    area.CompleteMedalNum = medals->areaCompleteMedalNum;
  }
}

// Gives the first match, or null. The pointer is to the Area itself and not to its slot in the
// vector, so it stays good when the list grows, as long as a Ref to the area is held.
Area* FindArea(const AreaList& areas, uint32_t areaNO) {
  auto found = std::find_if(areas.begin(), areas.end(), [=](auto& area) { return area->AreaNO == areaNO; });
  return found == areas.end() ? nullptr : found->get();
}

// Takes a received area over into the list: into the area of its number, or into a new one.
Area& Merge(AreaList& areas, bool isFreshList, const Wire::AreaSummary& received,
            void (*setupQuest)(Summary&, const Wire::QuestSummary&)) {
  const auto areaNO = static_cast<uint32_t>(received.areaNo);
  // In a fresh list nothing is looked up, so an area number received twice makes two entries.
  // Otherwise the second is merged into the first.
  Area* known = isFreshList ? nullptr : FindArea(areas, areaNO);
  Area& area = known ? *known : *areas.emplace_back(New<Area>());

  auto name = Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Quest_AreaName, areaNO);
  area.AreaNO = areaNO;
  // An area without an entry in the text database shows its number as its name.
  area.AreaName = name ? name->Name : ToText(received.areaNo);
  // The server's categories are numbered one higher than the game's: 1 becomes 0. A received 0
  // gives -1, which uint8_t turns into 255.
  area.Category = static_cast<Definition::AreaCategory>(static_cast<uint8_t>(static_cast<int>(received.category) - 1));
  area.Attribute = received.areaAttribute;
  area.AttributeOpen = UpTo(Definition::AreaAttributeOpenPattern::OpenByQuestPlayed, received.areaAttributeOpen);
  area.Difficulty = received.difficulty;
  area.QuestNum = received.questNum;
  area.LockedQuestNum = received.lockedQuestNum;
  area.PeriodBonusType = UpTo(Definition::PeriodBonusType::DriveValueReduct, received.periodBonusType);
  area.PeriodBonusApplyValue = received.periodBonusApplyValue;
  area.PeriodBonusTerm = received.periodBonusTerm;
  // PeriodBonusTerm is counted in hours from this moment, so both have to be renewed together.
  area.GetAreaTicks = DateTime::Now();
  area.EndEncountTime = received.endEncountTime;
  area.specialQuestAreaDistType = received.specialQuestAreaDistType;
  area.oneTimeQuestUpdateType = received.oneTimeQuestUpdateType;

  // Quests that name another area are passed over. In a known area each quest is looked up by
  // number, and those not mentioned stay in the list. In a new area the search begins at the end
  // and finds nothing: quest 7 received twice gives two summaries there, but one in a known area,
  // with the later values.
  for (auto& quest : received.questList) {
    if (quest.areaNo != areaNO) continue;
    auto& quests = area.QuestList;
    // A new area may hold a quest more than once: several players can ask for help with the same raid.
    auto held = std::find_if(known ? quests.begin() : quests.end(), quests.end(),
                             [&](auto& held) { return held->QuestNO == quest.questNo; });
    setupQuest(held == quests.end() ? *quests.emplace_back(New<Summary>()) : **held, quest);
  }
  return area;
}

// In this range a number ending in 0 is the normal area and the one ending in 1 its hard variant,
// such as 60010 and 60011.
bool IsWithHardVariant(const Area& area) { return area.AreaNO >= 60000 && area.AreaNO <= 69999; }

// The areas with medals: what the others say of themselves when they are cleared is not shown.
bool HasMedals(Wire::AreaCategory category) {
  using enum Wire::AreaCategory;
  return category == Vessa || category == Daily || category == ClassLimitation || category == Story ||
         category == Tutorial;
}

// What is told of raids: the player's own, and those for which others have asked for help.
std::vector<Wire::AreaSummary> RaidAreas(const Wire::UrgentQuestCounterInfo& info) {
  // Works on copies, so that joining the two quest lists leaves the message as it was. The
  // player's own raids come first, and an area in both is listed once with the quests of both.
  // Empty when neither is there.
  std::vector<Wire::AreaSummary> areas;
  if (info.urgentAreaSummary) areas.push_back(*info.urgentAreaSummary);
  if (auto& relief = info.reliefUrgentAreaSummary) {
    if (!areas.empty() && areas[0].areaNo == relief->areaNo)
      areas[0].questList.insert(areas[0].questList.end(), relief->questList.begin(), relief->questList.end());
    else
      areas.push_back(*relief);
  }
  return areas;
}

// Whether the area stays although the server does not mention it.
bool IsKept(const Area& area, bool urgentOnly) {
  using enum Definition::AreaCategory;
  // The category here is the game's own, already converted by Merge, unlike the server's category
  // that HasMedals takes.
  return area.Category == Vessa || area.Category == NewStory ||
         (urgentOnly && (area.Category == Daily || area.Category == ClassLimitation));
}

}  // namespace

namespace QuestSerializer {

Parameter::Quest::AreaList AreaList::InitializeParameter() {
  auto quest = New<Summary>();
  quest->EnemyLevel = quest->BossLevel = quest->NeedLevel = quest->ConsumeDriveValue = 1;
  quest->Status = Definition::SummaryStatus::NotClear;
  quest->MedalTotal = 30;
  quest->CompleteMedalMax = 6;
  quest->HighestResultRank = Definition::HighestResultRank::RankS;
  quest->ResultRankThreshold = {0, 1, 2, 3};

  auto area = New<Area>();
  area->AreaNO = 10010;
  area->AreaName = "森林";
  area->Status = Definition::AreaStatus::NotClear;
  area->QuestNum = 1;
  area->MedalTotal = 30;
  area->CompleteMedalNum = 21;
  area->BonusItems.resize(5);
  area->EndEncountTime = DateTime::Now();
  area->QuestList = {quest};
  return {area};
}

Parameter::Quest::AreaList AreaList::SetupParameter(const Wire::QuestCounterInfo& info,
                                                    const Wire::UrgentQuestCounterInfo* urgentInfo,
                                                    const Parameter::Quest::AreaList* currentAreaList, bool urgentOnly,
                                                    int areaCategory) {
  Parameter::Quest::AreaList areas;
  if (currentAreaList)
    std::copy_if(currentAreaList->begin(), currentAreaList->end(), std::back_inserter(areas),
                 [=](auto& area) { return IsKept(*area, urgentOnly); });

  const auto raids = urgentInfo ? RaidAreas(*urgentInfo) : std::vector<Wire::AreaSummary>();
  // Once urgentInfo is given, info.areaList is not read, even if there turn out to be no raids;
  // the result is then just the kept areas.
  for (auto& received : urgentInfo ? raids : info.areaList) {
    Area& area = Merge(areas, !currentAreaList, received, SetupCounterQuest);
    area.EventNo = received.eventNo;
    // A prologue counts as None here. The companions' stories below do not make this exception.
    area.Status = received.areaStatus == Wire::AreaStatus::Prologue
                      ? Definition::AreaStatus::None
                      : UpTo(Definition::AreaStatus::OneTimeClearedReset, received.areaStatus);
    // Set here only on the hard variant itself: 60011 gets true unless its status is None, while
    // 60010 gets false until the loop below.
    area.isOpenHard = IsWithHardVariant(area) && area.AreaNO % 10 == 1 && received.areaStatus != Wire::AreaStatus::None;
    // No clear state empties the bonus items and medals in any category. A state of a category
    // without medals is ignored, and the area keeps what it had.
    if (!received.areaClearState || HasMedals(received.category)) SetupClearState(area, received.areaClearState.get());
    area.areaCategory = areaCategory;
  }

  // Needs a pass of its own after the merge, since the hard variant may come later in the message
  // than its normal area, or be one of the kept areas. 60010 takes the flag from 60011; without
  // such an area it keeps its own.
  for (auto& area : areas) {
    if (!IsWithHardVariant(*area) || area->AreaNO % 10 != 0) continue;
    if (const Area* hard = FindArea(areas, area->AreaNO + 1)) area->isOpenHard = hard->isOpenHard;
  }
  return areas;
}

Parameter::Quest::AreaList AreaList::SetupParameter(const Tarvex::Common::O::Response::GearmaidQuestSummary& info,
                                                    const Parameter::Quest::AreaList* currentAreaList) {
  // Copies the Refs and drops no area, whatever its category, unlike the function for the quest
  // counter.
  auto areas = currentAreaList ? *currentAreaList : Parameter::Quest::AreaList();
  for (auto& received : info.areaList) {
    // SetupQuest leaves out the counter's fields, so a new quest here has no class limit and
    // counts as Receiveable, the default.
    Area& area = Merge(areas, !currentAreaList, received, SetupQuest);
    area.Status = UpTo(Definition::AreaStatus::OneTimeClearedReset, received.areaStatus);
    area.isOpenHard = false;
    area.releaseQuestNo = received.releaseQuestNo;
    area.isReleaseQuestNoCleared = received.isReleaseQuestNoCleared;
    area.gearmaidStoryNo = received.gearmaidStoryNo;
    SetupClearState(area, received.areaClearState.get());
  }
  return areas;
}

}  // namespace QuestSerializer
