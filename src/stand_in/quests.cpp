/*
 * Answers the client's requests about quests: which areas and quests it may see, what lies on the
 * way through one, and what a victory brings. Order checks and charges a quest, notes its number
 * in the account and has MakeRoute put the loot into account.finds; Finish takes that number back,
 * pays the finds and books the victory. The recorded victories in turn decide what IsOpen and
 * IsUsedUp say when lists and orders are answered. Areas and quests are handled by address within
 * one catalogue, whose order decides what follows what. AnswerQuests ties the handlers to the
 * server.
 */
#include "stand_in/quests.hpp"

#include <algorithm>
#include <array>

#include "base/format.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/random.hpp"
#include "model/item/chip.hpp"
#include "model/item/words.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/event_battle.hpp"
#include "net/messages/quest_result.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/companions.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/enemies.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"
#include "state/item_names.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Definition::Item::KindID;
using Quest::FieldRow;

namespace {
constexpr int Wish = 10;  // coins for a victory that can't be repeated

// Whom an event battle lends.
constexpr struct {
  uint32_t number;
  const char* name;
  Character::ClassType type;
  const char* weapon;
  std::array<const char*, 5> chips;
} Heroes[]{
    {10001, "Captain Hale", Character::ClassType::Hunter, "Grey Blade", {"Ember", "Scale", "Gloom", "Relay", "Night"}},
    {10002, "Sister Wren", Character::ClassType::Force, "Ash Rod", {"Foie", "Zonde", "Ember", "Scale", "Gloom"}}};

// They look like the player: the client certainly has those parts.
EventBattle::EventBattleCharaDetail Lend(const StandInAccount& account, uint32_t number) {
  // Holds for the hero and for each of the lent chips alike.
  constexpr int16_t level = 30;
  EventBattle::EventBattleCharaDetail lent;
  const auto* hero = std::ranges::find(Heroes, number, [](auto& one) { return one.number; });
  // An unknown number gives an empty detail instead of an error. The handler in AnswerQuests
  // passes 0 for text that is no number, which ends here as well.
  if (hero == std::end(Heroes)) return lent;
  lent.eventCharaID = static_cast<int32_t>(number);
  lent.comment = hero->name;
  lent.icon = "0";
  // The player's own data is the base; name, class and level are then replaced by the hero's, and
  // the rest stays the player's.
  lent.chara = New<Character::CharaBasicInfo>(account.character);
  lent.chara->charaname = hero->name;
  lent.chara->classType = hero->type;
  lent.chara->level = level;
  *lent.charaParameter = {.level = level,
                          .hp = 1500,
                          .pp = 150,
                          .strike = 400,
                          .firearm = 400,
                          .technic = 400,
                          .skill = 200,
                          .defence = 300,
                          .reflexes = 300,
                          .mental = 300};
  // Puts an item into the lent pack and answers the number by which the palette refers to it.
  // Numbers go by position from 1, so the weapon becomes 1 and the five chips 2 to 6.
  const auto equip = [&](Item::CharaItemCommon item) {
    item.itemno = std::ssize(lent.itemsInPack) + 1;
    lent.itemsInPack.push_back(item);
    return static_cast<uint64_t>(item.itemno);
  };
  auto& palette = lent.palettes.emplace_back();
  palette.weapon = equip(MakeWeapon(hero->weapon));
  // The slots are separate fields, so pointers to them let the loop fill them by index. There must
  // be at least as many here as a hero has chips.
  uint64_t* const slots[]{&palette.chipslot0, &palette.chipslot1, &palette.chipslot2, &palette.chipslot3,
                          &palette.chipslot4};
  for (std::size_t i = 0; i < hero->chips.size(); ++i) *slots[i] = equip(MakeChip(hero->chips[i], level));
  return lent;
}
}  // namespace

// Answers pointers into the catalogue itself, not copies. IsOpen compares such addresses and steps
// to the neighbouring quest, so StandInAreas has to hand out the same storage on each call.
StandInQuests::Place StandInQuests::Find(uint32_t number) {
  for (auto& area : StandInAreas())
    for (auto& quest : area.quests)
      if (quest.number == number) return {&area, &quest};
  // Both pointers are null together, so callers need to test only one of them.
  return {};
}

namespace {
// Null means not won yet. The pointer leads into account.victories and is no longer valid once a
// victory is added there.
const StandInAccount::Victory* VictoryIn(const StandInAccount& account, uint32_t quest) {
  const auto found = std::ranges::find(account.victories, quest, &StandInAccount::Victory::quest);
  return found == account.victories.end() ? nullptr : &*found;
}

// Five digits with a leading 6 mark the season areas: 61230 / 10'000 is 6.
bool IsOfSeason(const StandInArea& area) { return area.number / 10'000 == 6; }
// The last digit tells hard from normal: 61231 would be the hard form of 61230, which is why
// IsOpen looks for the number one below.
bool IsHard(const StandInArea& area) { return IsOfSeason(area) && area.number % 10 == 1; }

// An area opens with the last victory in the one before it, a hard one with that in the one whose name it has, a quest
// with the one before it. Each season goes on from the last one.
bool IsOpen(const StandInAccount& account, const StandInArea& area) {
  // Stories of companions follow rules of their own, so they have to leave before the search
  // through the catalogue.
  if (area.story.companion != 0) return StandInStories::IsOpen(account, area);
  // The newcomers' area is open just as long as there is no progress, and other areas on the
  // tutorial list only after that.
  if (area.list == GetQuestType::TutorialQuest)
    return (area.number == StandInArea::OfNewcomers) == (account.Progress() == 0);
  // Ends up as the last fitting area ahead of this one, so the order of the catalogue is what
  // counts. If there is none, the area is open from the start.
  const StandInArea* before = nullptr;
  for (auto& other : StandInAreas()) {
    if (&other == &area) return !before || VictoryIn(account, before->quests.back().number);
    const bool leadsOn = IsHard(area) ? other.number + 1 == area.number
                                      : other.list == area.list || (IsOfSeason(other) && IsOfSeason(area));
    if (leadsOn && other.story.companion == 0) before = &other;
  }
  // Reached only if the area isn't an element of the catalogue, for instance a copy of one, as the
  // loop compares addresses.
  return false;
}
bool IsOpen(const StandInAccount& account, const StandInArea& area, const StandInQuest& quest) {
  // The quest must be an element of area.quests, because the one before it is found by stepping
  // back in memory. The test for the first quest comes first and keeps that step inside the list.
  return IsOpen(account, area) && (&quest == &area.quests[0] || VictoryIn(account, (&quest - 1)->number));
}

// Until midnight, until Monday or for ever. A clock that was set back locks nobody out.
bool IsUsedUp(const StandInAccount& account, const StandInArea& area) {
  using enum StandInArea::Again;
  // Only the area's last quest uses it up; the earlier ones can be repeated until that one is won.
  const auto* victory = VictoryIn(account, area.quests.back().number);
  if (!victory || area.again == Always) return false;
  if (area.again == Never) return true;
  const DateTime renewal = area.again == Tomorrow ? account.counterDay.date : account.counterWeek.monday;
  // A victory before the renewal has expired: one from yesterday no longer blocks a daily area
  // today. One dated later than now doesn't count either.
  return victory->last >= renewal && victory->last <= DateTime::Now();
}
bool IsTold(const StandInAccount& account, const StandInArea& area) {
  // Such an area has nothing to offer a second time, so ListAreas leaves it out.
  return area.quests.back().kind == StandInQuest::Kind::Told && VictoryIn(account, area.quests.back().number);
}

uint32_t MostMedals(const StandInQuest& quest) {
  // One battle for the boss, unless the quest is only told.
  uint32_t battles = quest.kind != StandInQuest::Kind::Told;
  // A row is three cells and a separator, and the last row has no separator. A route of 11
  // characters has rows at 0, 4 and 8; the condition stops before 8, since the boss there is
  // counted already. With one enemy row among the first two that makes 2 battles and 6 medals.
  for (std::size_t at = 0; at + 3 < quest.route.size(); at += 4) {
    const auto cells = quest.route.substr(at, 3);
    battles += Contains(cells, "e") || Contains(cells, "W");
  }
  return 3 * battles;
}
uint32_t MedalsIn(const StandInAccount& account, const StandInArea& area) {
  // Adds up the best result of each quest, as Finish never lowers a victory's medals.
  uint32_t medals = 0;
  for (auto& quest : area.quests)
    if (auto* victory = VictoryIn(account, quest.number)) medals += victory->medals;
  return medals;
}
uint32_t MostMedals(const StandInArea& area) {
  uint32_t medals = 0;
  for (auto& quest : area.quests) medals += MostMedals(quest);
  return medals;
}
// What all medals of an area bring, once.
std::optional<Item::CharaItemCommon> MedalRewardOf(const StandInArea& area) {
  constexpr int grinders = 10;
  if (area.story.companion != 0) return MakeStoryReward(area.story.companion, area.story.number);
  // These areas give no bonus, so RewardMedals and the area's summary both pass over them.
  if (area.list == GetQuestType::Urgnet || area.number == StandInArea::OfNewcomers) return {};
  // The first quest stands for the whole area: from level 17 on it is the better grinder.
  const bool isLate = area.quests[0].level > 16;
  return MakeGoods(MasterNoOf(isLate ? ForgeTool::LambdaGrinder : ForgeTool::Grinder), grinders);
}

// Who comes out of turn in an area: hidden until the quest is won.
uint32_t SurpriseOf(const StandInAccount& account, const StandInArea& area) {
  constexpr uint32_t nobody = 0xFFFFFFFF, hidden = 0;
  // The first quest with a W in its route decides for the area, and its last enemy is the one who
  // is named after the victory.
  for (auto& quest : area.quests)
    if (Contains(quest.route, "W")) return VictoryIn(account, quest.number) ? quest.enemies.back() : hidden;
  return nobody;
}

// For the ranks C, B, A and S.
std::vector<uint8_t> Thresholds(const StandInQuest& quest) {
  // With 9 medals to win the steps are 0, 3, 6 and 9. They travel as single bytes, so a quest may
  // not offer more than 255 medals.
  const auto most = static_cast<uint8_t>(MostMedals(quest));
  return {0, static_cast<uint8_t>(most / 3), static_cast<uint8_t>(most * 2 / 3), most};
}
Quest::ResultRank RankFor(const StandInQuest& quest, uint32_t medals) {
  const auto thresholds = Thresholds(quest);
  // The number of steps reached, less one, is the rank: 6 of 9 medals reach 0, 3 and 6, which
  // gives 2. If there are no battles, all steps are 0 and the result is the highest rank.
  const auto reached = std::ranges::count_if(thresholds, [=](uint8_t threshold) { return medals >= threshold; });
  return static_cast<Quest::ResultRank>(std::max<std::ptrdiff_t>(reached - 1, 0));
}

// What a special area is marked with.
int SignOf(const StandInArea& area) {
  constexpr int daily = 1001, limited = 1005, ofClass = 2001;
  // The limit is tested before the class, so an area that is for one class and can be used up is
  // marked as limited.
  if (area.again != StandInArea::Again::Always) return limited;
  return area.quests[0].onlyFor == Definition::VessaClass::None ? daily : ofClass;
}

Quest::AreaCategory CategoryOf(const StandInArea& area) {
  if (area.story.companion != 0) return Quest::AreaCategory::Gearmaid;
  // Has to come before the switch, which reads the list's value.
  if (!area.list) return Quest::AreaCategory::ClassLimitation;
  switch (*area.list) {
    case GetQuestType::Vessa: return Quest::AreaCategory::Vessa;
    case GetQuestType::Special: return Quest::AreaCategory::Daily;
    case GetQuestType::Urgnet: return Quest::AreaCategory::Raid;
    case GetQuestType::TutorialQuest: return Quest::AreaCategory::Tutorial;
    default: return Quest::AreaCategory::Story;
  }
}

}  // namespace

std::vector<Quest::QuestClearRewardInfo> StandInQuests::TellRewards(const StandInAccount& account) {
  std::vector<Quest::QuestClearRewardInfo> rewards;
  // The list isn't emptied here. A reward is told again each time until the client reports it by
  // ChangeQuestClearRewardStatus.
  for (const int32_t quest : account.untoldRewards)
    rewards.push_back({quest, {{Format("{0} {1}", Wish, LobbyUtility::GetItemName(StandInMoney::PlumkinCoins))}}});
  return rewards;
}

int32_t StandInQuests::SeasonOf(const StandInAccount& account) {
  int32_t season = 1;
  // The thousands digit counts the seasons from 0: 61230 / 1000 % 10 is 1, so this is season 2.
  // The highest open one wins, whatever the order of the areas.
  for (auto& area : StandInAreas())
    if (IsOfSeason(area) && IsOpen(account, area)) season = std::max(season, area.number / 1000 % 10 + 1);
  return season;
}

Quest::QuestSummary StandInQuests::Summarize(const StandInAccount& account, const StandInArea& area,
                                             const StandInQuest& quest) {
  Quest::QuestSummary summary;
  auto* victory = VictoryIn(account, quest.number);
  summary.questNo = quest.number;
  summary.areaNo = static_cast<uint32_t>(area.number);
  summary.stage = area.stage;
  summary.questStatus = victory ? Quest::QuestStatus::Cleared : Quest::QuestStatus::New;
  summary.consumeDriveValue = static_cast<uint32_t>(quest.cost);
  summary.possibleToReceiveLevel = 1;
  summary.canReceived = IsOpen(account, area, quest);
  summary.classlimit = static_cast<int32_t>(quest.onlyFor);
  summary.isStoryEventOnly = quest.kind == StandInQuest::Kind::Told;
  // The rest describes battles and reads the quest's last enemy, so a told quest keeps the
  // defaults there.
  if (summary.isStoryEventOnly != 0) return summary;
  summary.questMedalTotal = victory ? victory->medals : 0;
  summary.questCompleteMedalNum = MostMedals(quest);
  // Uses the medal total set above, so it shows the best result so far and not the latest one.
  summary.highestResultRank = RankFor(quest, summary.questMedalTotal);
  summary.normalButtleEnemyLevel = summary.bossButtleenemyLevel = static_cast<uint32_t>(quest.level);
  summary.subjugationTargetEnemyId = static_cast<int32_t>(quest.enemies.back());
  // The weakness serves as an index here, so the order of these pointers has to match the values
  // that WeaknessOf answers.
  Quest::EffectiveAttr* const elements[]{&summary.effectiveAttrFire,    &summary.effectiveAttrIce,
                                         &summary.effectiveAttrThunder, &summary.effectiveAttrWind,
                                         &summary.effectiveAttrLight,   &summary.effectiveAttrDark};
  *elements[static_cast<std::size_t>(StandInEnemies::WeaknessOf(quest.enemies.back()))] = Quest::EffectiveAttr::Enable;
  summary.questResultRankThreshold = Thresholds(quest);
  // These are the numbers by which Lend finds a hero.
  if (quest.kind == StandInQuest::Kind::Lent)
    for (auto& hero : Heroes) summary.eventBattleCharaList.push_back(hero.number);
  if (quest.kind == StandInQuest::Kind::Hunt) {
    constexpr int othersComeBack = 2;
    summary.battleClearOptionType = othersComeBack;
    // The target is the quest's last enemy; the others that MakeRoute adds to the final row are of
    // the first kind.
    summary.battleClearOptionParameter = summary.subjugationTargetEnemyId;
  }
  return summary;
}

Quest::AreaSummary StandInQuests::Summarize(const StandInAccount& account, const StandInArea& area) {
  Quest::AreaSummary summary;
  summary.areaNo = area.number;
  summary.category = CategoryOf(area);
  // Areas on a list show only quests that are open. Those without a list show closed ones too,
  // which canReceived then tells apart. The counts further down cover all quests in either case.
  for (auto& quest : area.quests)
    if (!area.list || IsOpen(account, area, quest))
      summary.questList.push_back(StandInQuests::Summarize(account, area, quest));
  // One field with two uses: a mark on the special list, a level elsewhere.
  summary.difficulty = area.list == GetQuestType::Special ? SignOf(area) : area.quests.front().level;
  summary.questNum = static_cast<int32_t>(area.quests.size());
  summary.lockedQuestNum = static_cast<int32_t>(
      std::ranges::count_if(area.quests, [&](auto& quest) { return !IsOpen(account, area, quest); }));
  // The last quest is asked first, since whoever has won it has the area behind him. A victory in
  // the first one alone means that it has been begun.
  summary.areaStatus = VictoryIn(account, area.quests.back().number) ? Quest::AreaStatus::Cleared
                       : VictoryIn(account, area.quests[0].number)   ? Quest::AreaStatus::NotClear
                                                                     : Quest::AreaStatus::New;
  if (area.again != StandInArea::Again::Always) {
    constexpr uint8_t canBeUsedUp = 2;
    summary.specialQuestAreaDistType = canBeUsedUp;
    // The enumerator goes out as its plain number, so the values of Again are part of what the
    // client reads.
    summary.oneTimeQuestUpdateType = static_cast<uint8_t>(area.again);
    summary.endEncountTime = account.End();
    // Won before, but open again because its day or week is over: the client is to offer it anew
    // instead of showing it as done.
    if (summary.areaStatus == Quest::AreaStatus::Cleared && !IsUsedUp(account, area))
      summary.areaStatus = Quest::AreaStatus::OneTimeClearedReset;
  }
  auto state = New<Quest::VessaAreaClearState>();
  state->areaMedalTotal = MedalsIn(account, area);
  state->areaCompleteMedalNum = MostMedals(area);
  state->incidentBossEnemyId = SurpriseOf(account, area);
  if (const auto reward = MedalRewardOf(area)) {
    auto& bonus = state->bonusItems.emplace_back();
    bonus.bonusItemMasterNo = static_cast<uint64_t>(reward->masterno);
    bonus.bonusItemMedalNum = state->areaCompleteMedalNum;
    // RewardMedals enters the area's number in storyBonuses when it gives the bonus, so the same
    // list answers here.
    bonus.isAcquired = std::ranges::count(account.storyBonuses, area.number) > 0;
    bonus.icon = reward->icon;
    bonus.rarity = reward->rarity;
    bonus.itemCommon = Poly<Item::CharaItemCommon>(New<Item::CharaItemCommon>(*reward));
  }
  summary.areaClearState = Poly<Quest::AreaClearState>(state);
  return summary;
}

namespace {
// Cells without a letter of their own count as empty. That includes W, whose row MakeRoute leaves
// out before it gets here.
Quest::Event EventOf(char cell) {
  switch (cell) {
    case 'i': return Quest::Event::ItemDrop;
    case 'h': return Quest::Event::Gimmick;
    case 'e': return Quest::Event::Enemy;
    case 's': return Quest::Event::Social;
    case 'B': return Quest::Event::Boss;
    case 'x': return Quest::Event::BothBossSides;
    case 'd': return Quest::Event::IncidentItemDrop;
    default: return Quest::Event::None;
  }
}

// Somebody whom the player can ask to be friends, or none.
Ref<Quest::SocialEncountUser> Meet(const StandInAccount& account, std::size_t row) {
  // A copy, so that striking out people doesn't touch the account's guests. Whoever has sent or
  // been sent a request is no stranger any more.
  auto strangers = account.guests;
  for (auto* requests : {&account.sentRequests, &account.receivedRequests})
    for (auto& request : *requests)
      std::erase_if(strangers, [&](auto& guest) { return guest.userno == request.userno; });
  if (strangers.empty()) return nullptr;
  // Goes round by row, so that neighbouring rows meet different people while there are enough:
  // with 3 strangers, row 4 meets the one at index 1.
  auto& guest = strangers[row % strangers.size()];
  auto met = New<Quest::SocialEncountUser>();
  met->userNo = static_cast<uint32_t>(guest.userno);
  met->playerIdName = guest.playeridname;
  met->charaName = guest.charaname;
  met->race = guest.racetype;
  met->sex = guest.sextype;
  met->classType = guest.classType;
  met->level = static_cast<uint32_t>(guest.level);
  met->comment = guest.vessacomment;
  met->chip = New<Item::CharaItemCommon>(MakeChip("Scale", 10));
  return met;
}

// For a row. The later quests bring more, as levels take longer; those above level 16 are longer themselves.
int ExpOf(const StandInQuest& quest) {
  // Level 10 gives 10 + 20 + 40 = 70. Above 16 the steep part stands still and only half of the
  // further levels is added: level 20 gives 10 + 32 + 100 + 2 = 144.
  const int level = std::min(quest.level, 16);
  return 10 + 2 * level + 10 * std::max(level - 6, 0) + (quest.level - level) / 2;
}
int CorranOf(const StandInQuest& quest) { return 20 + 5 * quest.level; }

std::vector<Quest::Enemy> GroupOf(uint32_t enemy, uint32_t count) {
  // A leader comes alone with his own followers, and count is ignored then. The remainder is used
  // for the comparison only; the group keeps the full number.
  for (auto& leader : StandInEnemies::Leaders)
    if (leader.number == enemy % StandInEnemies::OfKind) return {{enemy, 1}, {leader.follower, leader.followers}};
  return {{enemy, count}};
}

// The row before which a boss comes out of turn; none if that doesn't happen.
std::optional<std::size_t> SurpriseIn(const StandInQuest& quest) {
  const auto place = quest.route.find('W');
  if (place == quest.route.npos) return {};
  // With W at position 9 this is 2. MakeRoute drops that row, so in the finished route the same
  // index belongs to the row that came after it.
  return place / 4;
}

}  // namespace

Item::CharaItemCommon StandInQuests::OrGrinder(const StandInAccount& account, const Item::CharaItemCommon& item,
                                               int count) {
  // Only stacks have a limit here: 9 held and 2 more exceed a limit of 10. Other items pass as
  // they are, as Reward deals with a full pack.
  const bool isTooMuch =
      StandInGoods::IsStack(item) && account.CountHeld(item.masterno) + count > StandInGoods::CarryableOf(item);
  // It is one grinder, however many were asked for.
  return isTooMuch ? *MakeGoods(MasterNoOf(ForgeTool::Grinder), 1) : item;
}
Item::CharaItemCommon StandInQuests::MakeFind(const StandInAccount& account, std::size_t place) {
  return OrGrinder(account, MakeFoundItem(place));
}

// Something else than medicine now and then. The later a quest, the rarer it is. Weapons suit the player's class.
static Item::CharaItemCommon MakeTreasure(const StandInAccount& account, const StandInQuest& quest, std::size_t row) {
  constexpr int forBeginners = 3;
  // Beginners always get medicine, as 0 falls into the first branch. For others, out of 100 throws
  // 70 bring medicine, 10 money, 5 a trigger and 15 one of the treasures.
  const int luck = quest.level <= forBeginners ? 0 : Random::Range(0, 100);
  // At level 20 this lets through 4 to 9 stars.
  const int leastStars = 2 + quest.level / 10, mostStars = 4 + quest.level / 4;
  if (luck < 70) return StandInQuests::MakeFind(account, row);
  if (luck < 80) return MakeMoney(static_cast<int64_t>(KindID::Corran), 50 * quest.level);
  if (luck < 85) return MakeMoney(StandInMoney::SuperTriggers, 1);
  auto goods = MakeTreasures();
  // The flags count classes down from bit 15, so a class with the value 1 has bit 14.
  const int ownClass = 1 << (15 - static_cast<int>(account.details.mainClass));
  // Too common, too rare, or a weapon for other classes. Only weapons are tested for the class.
  std::erase_if(goods, [=](auto& item) {
    const bool isWeapon = ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == KindID::Weapon;
    return item.rarity < leastStars || item.rarity > mostStars || (isWeapon && (item.flagjob & ownClass) == 0);
  });
  // The upper bound has to be exclusive, since the number is used as an index.
  return goods[static_cast<std::size_t>(Random::Range(0, static_cast<int>(goods.size())))];
}

std::vector<FieldRow> StandInQuests::MakeRoute(StandInAccount& account, const StandInQuest& quest) {
  std::vector<FieldRow> rows;
  // Loot of a route that was never finished must not be paid with this one.
  account.finds.clear();
  std::size_t battles = 0;
  for (std::size_t at = 0; at < quest.route.size(); at += 4) {
    const auto cells = quest.route.substr(at, 3);
    // This boss isn't a row of the route. Order sends him apart, with the place from SurpriseIn.
    if (Contains(cells, "W")) continue;
    auto& row = rows.emplace_back();
    // The row has been added already, so rows count from 1 here: row 1 gets 1, 2 and 3, row 4 gets
    // 4, 0 and 1.
    const auto boost = [&](std::size_t lane) { return static_cast<Quest::PSE>((rows.size() + lane) % 5); };
    // Has to come before the events are set: if nobody is left to meet, the cell becomes an empty
    // one instead of a meeting without a person.
    if (Contains(cells, "s")) row.encountUser = Meet(account, rows.size());
    const auto event = [&](char cell) { return cell == 's' && !row.encountUser ? Quest::Event::None : EventOf(cell); };
    row.leftEvent = event(cells[0]);
    row.centerEvent = event(cells[1]);
    row.rigthEvent = event(cells[2]);
    row.leftPSE = boost(0);
    row.centerPSE = boost(1);
    row.rightPSE = boost(2);
    row.expByLow = ExpOf(quest);
    row.corranByLow = CorranOf(quest);
    row.hpRecoverRate = 50;
    // The boss is the last in the quest's list. Ordinary battles go through the whole list in turn
    // and start over at its end; from level 5 on two enemies come, unless a leader brings his
    // followers.
    if (Contains(cells, "B"))
      row.enemys = GroupOf(quest.enemies.back(), 1);
    else if (Contains(cells, "e"))
      row.enemys = GroupOf(quest.enemies[battles++ % quest.enemies.size()], quest.level >= 5 ? 2 : 1);
    if (Contains(cells, "i") || Contains(cells, "d")) {
      // The item is thrown once and kept in the account. The row only shows it, so what the player
      // sees is what RewardFinds pays later.
      const auto& item = account.finds.emplace_back(MakeTreasure(account, quest, rows.size()));
      row.dropItem = New<Quest::FieldDropItem>();
      row.dropItem->masterNo = static_cast<uint64_t>(item.masterno);
      row.dropItem->param0 = item.param0;
      row.dropItem->rarity = item.rarity;
      row.battleDropItemNum = 1;  // if enemies have it
    }
  }
  // Joins the enemies of the final row, so there has to be one; Order refuses quests with an empty
  // route.
  if (quest.kind == StandInQuest::Kind::Hunt) rows.back().enemys.push_back({quest.enemies.front(), 2});
  return rows;
}

void StandInQuests::Reward(StandInAccount& account, std::vector<Quest::QuestResultItem>& items,
                           const Item::CharaItemCommon& item, Quest::ResultType type) {
  using enum Quest::ResultType;
  const bool isFind = type == OnField || type == TowerResultDrop || type == SBattleResultDrop,
             isStack = StandInGoods::IsStack(item);
  // Stacks are tried even with a full pack, as a pile may still take some. A single item needs
  // room.
  const auto given = isStack || account.HasRoomFor(item) ? account.Give(item) : std::nullopt;
  // What the pack didn't take: of 10 grinders of which 7 fit, 3 are left. For a stack found on the
  // way that remainder is dropped.
  const int left = isFind && isStack ? 0 : StandInGoods::CountOf(item) - (given ? StandInGoods::CountOf(*given) : 0);
  const auto show = [&](const Item::CharaItemCommon& goods) {
    auto& shown = items.emplace_back();
    static_cast<Item::CharaItemCommon&>(shown) = goods;
    shown.resultType = type;
  };
  if (given) show(*given);
  if (left <= 0) return;
  account.Deliver(item, left, "Earned in a quest");
  // Shown as an entry of its own, so one reward can appear twice: the part in the pack and the
  // part that was delivered.
  Item::CharaItemCommon rest = item;
  rest.itemno = 0;  // it isn't in the pack
  StandInGoods::SetCount(rest, left);
  show(rest);
}

int64_t StandInQuests::RewardFinds(StandInAccount& account, std::vector<Quest::QuestResultItem>& items) {
  int64_t corran = 0;
  // The account's list is emptied before anything is paid, so the same finds can't be paid twice.
  for (auto& find : std::exchange(account.finds, {}))
    if (find.masterno == static_cast<int64_t>(KindID::Corran)) {
      // Money is only summed up here. The caller has to add the answer to the player's corran, as
      // Finish does.
      corran += find.param0;
    } else if (int64_t* purse = account.PurseOf(find.masterno)) {
      *purse += find.param0;
      static_cast<Item::CharaItemCommon&>(items.emplace_back()) = find;
      items.back().resultType = Quest::ResultType::OnField;
    } else if (account.IsToBeSold(find)) {
      // Goes straight into money, without a place in the pack or an entry in the result.
      corran += find.saleValue;
    } else {
      Reward(account, items, find, Quest::ResultType::OnField);
    }
  return corran;
}

namespace {
void RewardMedals(StandInAccount& account, const StandInArea& area, QuestResultResponse& reply) {
  const auto reward = MedalRewardOf(area);
  // Needs the medals of the victory that was just won, so Finish calls it after booking them.
  if (!reward || MedalsIn(account, area) < MostMedals(area) ||
      std::ranges::count(account.storyBonuses, area.number) > 0)
    return;
  account.storyBonuses.push_back(area.number);
  StandInQuests::Reward(account, reply.resultItems, *reward, Quest::ResultType::AreaMedalBonus);
}

void Order(StandInCall& call, ReceiveQuestOrderResponse& reply) {
  StandInAccount& account = call.account;
  // Points regained since the last time must be there before the cost is compared with them.
  account.RecoverDrive();
  const auto [area, quest] = StandInQuests::Find(static_cast<uint32_t>(call.Number("QUESTNO")));
  // Only one quest can be under way. In the next test a missing quest comes first, since the area
  // is null then too.
  if (account.orderedQuest != 0)
    call.result = ResultID::FAILED_QUEST_RECEIVED;
  else if (!quest || !IsOpen(account, *area, *quest) || IsUsedUp(account, *area) || quest->route.empty())
    call.result = ResultID::FAILED_QUEST_NOT_FOUND;
  else if (account.details.drive < quest->cost)
    call.result = ResultID::FAILED_DRIVE_NOT_ENOUGH;
  call.Depart();
  // Drive, order and finds are changed only below this line, so a refused order costs nothing and
  // leaves the old finds alone. The result is read after Depart, so a code that stands there by
  // then counts as well.
  if (call.result != 0) return;
  // Can't go below zero, because the cost was compared above.
  account.details.drive = static_cast<uint16_t>(account.details.drive - quest->cost);
  account.orderedQuest = quest->number;
  auto& received = *reply.receivedQuest;
  received.fieldRows = StandInQuests::MakeRoute(account, *quest);
  // He pays as much as an ordinary row, and Finish counts his row along with the others.
  if (const auto row = SurpriseIn(*quest)) {
    received.bossIncidentGen = Quest::IncidentGen::Generated;
    received.bossIncidentRow = static_cast<uint8_t>(*row);
    received.bossIncidentEnemys = GroupOf(quest->enemies.back(), 1);
    received.bossIncidentExp = static_cast<uint32_t>(ExpOf(*quest));
    received.bossIncidentCorran = static_cast<uint64_t>(CorranOf(*quest));
  }
  received.buff = account.details.updateBuff;
  received.startMovieId = StandInEnemies::Filmed;
  received.endMovieId = -1;
  received.movieEnemyId = StandInEnemies::Colossus;
  received.questStartDate = DateTime::Now();
  received.questEndDate = StandInQuests::End();
}

// With the quest of the lessons. Raids take long explanations, which a newcomer isn't to read before he may do
// anything.
bool IsAmongFirstVictories(const StandInAccount& account) {
  constexpr std::size_t first = 4;
  // Victories are kept once for each quest, so repeating one doesn't bring the raids nearer; the
  // fourth different quest does. Who has no victory in the newcomers' area isn't held back at all.
  return account.victories.size() < first && std::ranges::any_of(account.victories, [](auto& victory) {
           const auto [area, quest] = StandInQuests::Find(victory.quest);
           return area && area->number == StandInArea::OfNewcomers;
         });
}

// Books what the quest has brought, in the account and in the reply.
void Finish(StandInCall& call, QuestResultResponse& reply) {
  StandInAccount& account = call.account;
  call.Return();
  if (call.result != 0) return;
  // Taking the number out ends the order, so a result that is sent twice pays once: the second
  // time 0 is looked up, which stands for no order.
  const auto [area, quest] = StandInQuests::Find(std::exchange(account.orderedQuest, 0));
  if (!quest) {
    call.result = ResultID::FAILED_QUEST_NOT_RECEIVED;
    return;
  }
  auto& result = *reply.questResultInfo;
  // The last row lacks its separator, which the added 1 makes up for: 11 characters are 3 rows.
  const int rows = static_cast<int>(quest->route.size() + 1) / 4;  // with the boss who comes out of turn
  result.addExp1 = static_cast<uint32_t>(rows * ExpOf(*quest));
  result.addCorran1 = rows * CorranOf(*quest) + StandInQuests::RewardFinds(account, reply.resultItems);
  result.addExp2 = result.addExp1;
  result.addCorran2 = result.addCorran1;  // nothing raises them

  // The client reports this number, so it is kept between 0 and what the quest can give.
  const auto medals = static_cast<uint32_t>(std::clamp<int64_t>(call.Number("MEDALNUM"), 0, MostMedals(*quest)));
  // Both must be read before the victory is entered below, or else nothing would ever be won for
  // the first time.
  const bool wasAreaWon = VictoryIn(account, area->quests.back().number),
             isFirstVictory = !VictoryIn(account, quest->number);
  if (isFirstVictory) {
    account.victories.push_back({quest->number, 0});
    StandInQuests::Reward(account, reply.resultItems, MakeRewardItem(quest->number),
                          Quest::ResultType::QuestClearResult);
    // Reward appends to the list, so the last entry is the one for this quest and not one of the
    // finds.
    if (!reply.resultItems.empty()) reply.resultItems.back().newItem = 1;
    // Quests lie next to each other in the area; the last one has no successor to point at.
    if (quest != &area->quests.back()) result.nextQuestOpened = (quest + 1)->number;
    if (area->number == StandInArea::OfNewcomers)
      for (auto& chip : MakeLessonChips())
        StandInQuests::Reward(account, reply.resultItems, chip, Quest::ResultType::QuestClearResult);
    account.Pass(0);
  }
  ++account.counterWeek.victories;
  if (IsOfSeason(*area)) account.lastStoryQuest = quest->number;
  // Looked up afresh, as adding a victory may have moved the others. By now there is an entry in
  // any case.
  auto& victory = *std::ranges::find(account.victories, quest->number, &StandInAccount::Victory::quest);
  // The best result stays on record, while the rank further down is that of this time.
  victory.medals = std::max(victory.medals, medals);
  if (area->again == StandInArea::Again::Never) victory.medals = MostMedals(*quest);  // nobody can come back for more
  victory.last = DateTime::Now();
  result.resultRank = RankFor(*quest, medals);
  result.areaMedalTotal = MedalsIn(account, *area);
  result.areaMedalMax = MostMedals(*area);
  RewardMedals(account, *area, reply);
  // May point just past the last area. The condition below compares it with the end before reading
  // anything from it.
  const StandInArea* next = area + 1;
  if (!wasAreaWon && quest == &area->quests.back() && next < StandInAreas().data() + StandInAreas().size() &&
      next->list == area->list && !IsHard(*next) && area->story.companion == 0 && next->story.companion == 0) {
    result.nextAreaOpened = static_cast<uint32_t>(next->number);
    result.nextQuestOpened = next->quests[0].number;
    reply.nonAllQuestClear = 1;
  }

  if (area->again == StandInArea::Again::Never) {
    account.Deliver(MakeMoney(StandInMoney::PlumkinCoins, Wish), Wish, "Your wish");
    // Kept until the lobby has told of it: see TellRewards.
    account.untoldRewards.push_back(static_cast<int32_t>(quest->number));
  }
  if (!wasAreaWon && quest == &area->quests.back()) {
    constexpr int coins = 3;
    // Paid straight into the purse, so the entry in the result is only for show and doesn't go
    // through Reward.
    account.plumkinCoin += coins;
    auto& shown = reply.resultItems.emplace_back();
    static_cast<Item::CharaItemCommon&>(shown) = MakeMoney(StandInMoney::PlumkinCoins, coins);
    shown.resultType = Quest::ResultType::AreaClearBonus;
  }

  auto& details = account.details;
  // No friendship comes from a battle that was fought with a lent hero.
  if (quest->kind != StandInQuest::Kind::Lent) StandInStories::Befriend(account, *area, isFirstVictory, reply);
  details.corran += result.addCorran2;
  if (account.Learn(result.addExp2)) reply.levelUp = LevelUp::LevelUp;
  if (!IsAmongFirstVictories(account)) StandInRaids::Find(account);
  const int64_t companion = call.Optional("SUPPORTUSERNO");
  for (auto& person : account.friends)
    if (person.userno == companion) reply.goodJogFunPoint = person.getfun;
  // Without a friend of that number the reply keeps the points it had.
  account.fun += static_cast<uint32_t>(reply.goodJogFunPoint);

  // Has to be last, as it copies money, parameters and drive from the account, which the steps
  // above have changed.
  StandInQuests::TellPlayer(account, reply);
}

bool IsComplete(const StandInAccount& account, GetQuestType story) {
  int quests = 0, won = 0;
  for (auto& area : StandInAreas())
    for (auto& quest : area.quests)
      if (area.list == story && !IsHard(area)) {
        ++quests;
        won += VictoryIn(account, quest.number) != nullptr;
      }
  // A story without quests, or without a victory, isn't complete, although 0 equals 0. Hard areas
  // aren't required.
  return won > 0 && won == quests;
}

void ListAreas(StandInCall& call, GetQuestListResponse& reply, std::optional<GetQuestType> list) {
  const StandInAccount& account = call.account;
  reply.questCounterInfo->hasReceivedVessaQuest = account.orderedQuest != 0;
  // Without a list the areas that have none are meant, and closed ones among them are shown too.
  for (auto& area : StandInAreas())
    if (area.list == list && area.story.companion == 0 && (!list || IsOpen(account, area)) && !IsTold(account, area))
      reply.questCounterInfo->areaList.push_back(StandInQuests::Summarize(account, area));
  const bool isRaid = list == GetQuestType::Urgnet;
  reply.urgentQuestCounterInfo = isRaid ? StandInRaids::List(account, call.Number("GETEVENTTYPE") != 0) : nullptr;
  // Raids have a counter of their own, so the ordinary areas of that list are taken out again.
  if (isRaid) reply.questCounterInfo->areaList.clear();
  reply.questCompleteInfo->clearStates.clear();
  // The states carry no name, only their place, so this order must stay as it is.
  for (const auto story : {GetQuestType::Vessa, GetQuestType::StoryEp1, GetQuestType::StoryEp2, GetQuestType::StoryEp3})
    reply.questCompleteInfo->clearStates.push_back(IsComplete(account, story));
  // Dropped only after it was filled, since the lines above write through it.
  if (call.Optional("GETCOMPLETEINFO") == 0) reply.questCompleteInfo = nullptr;
  reply.serverTimeNow = DateTime::Now();
}
}  // namespace

// Drive points are paid with the order. A quest that is left brings nothing and gives nothing back.
void AnswerQuests(StandIn& server) {
  StandInStories::Answer(server);
  server.On([](StandInCall& call, GetQuestListResponse& reply) {
    // For a newcomer there is one quest, on every list.
    const auto list = static_cast<GetQuestType>(call.Number("GETQUESTTYPE"));
    ListAreas(call, reply, call.account.Progress() == 0 ? GetQuestType::TutorialQuest : list);
  });
  // Has the same reply type as the handler above, so it is registered by its name.
  server.On("GetSeriesQuestList",
            [](StandInCall& call, GetQuestListResponse& reply) { ListAreas(call, reply, std::nullopt); });
  server.On([](StandInCall& call, GetEventBattleCharaDetailListResponse& reply) {
    for (auto& number : call.List("EVENTBATTLECHARAID"))
      reply.eventBattleCharaDetailList.push_back(Lend(call.account, TryParse<uint32_t>(number).value_or(0)));
  });
  server.On([](StandInCall& call, ReceiveQuestOrderResponse& reply) { Order(call, reply); });
  server.On([](StandInCall& call, QuestResultResponse& reply) { Finish(call, reply); });
  server.On([](StandInCall& call, GetTutorialPaletteResponse& reply) {
    constexpr int weapon = 1;
    if (call.Number("GETTYPE") == weapon)
      reply.weapon = Poly<Item::CharaItemCommon>(New<Item::CharaItemCommon>(MakeLentWeapon()));
    else
      reply.chipList = MakeLentChips();
  });
  server.On([](StandInCall& call, CancelQuestOrderResponse&) { call.Cancel(call.account.orderedQuest); });
  server.On([](StandInCall& call, ChangeQuestClearRewardStatusResponse& reply) {
    // Struck out first, so that the answer lists only what is still to be told.
    std::erase(call.account.untoldRewards, call.Number("QUESTNO"));
    reply.questClearRewardInfos = StandInQuests::TellRewards(call.account);
  });
}
