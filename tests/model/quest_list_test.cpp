/*
 * Turns lists of quest areas, as the server sends them, into the parameters a screen holds, and
 * checks what a new reply keeps, replaces or adds. The tests fill counter.areaList with Area(),
 * convert it with Merge(), and then read area and quest numbers back with Numbers() and Quests().
 * A list returned by one conversion can be passed to the next as the list now on screen, so the
 * order of the calls matters there. Raids and companion quests take paths of their own, and their
 * results differ from the ordinary merge.
 */
#include "model/quest/area.hpp"
#include "net/messages/gearmaid_quest.hpp"
#include "support/item_test.hpp"

namespace {
using namespace Tarvex::Common::O::Quest;
using Contents::TextID;
using Definition::VessaClass;
using testing::ElementsAre;
using Areas = Parameter::Quest::AreaList;

struct QuestListTest : ItemTest {
  // Each quest gets the number of its area as well, so that the summary is consistent on both
  // levels.
  static AreaSummary Area(int areaNo, AreaCategory category, std::vector<uint32_t> quests,
                          AreaStatus status = AreaStatus::New) {
    AreaSummary area;
    area.areaNo = areaNo;
    area.category = category;
    area.areaStatus = status;
    for (uint32_t questNo : quests) {
      auto& quest = area.questList.emplace_back();
      quest.questNo = questNo;
      quest.areaNo = static_cast<uint32_t>(areaNo);
    }
    return area;
  }

  // With current null nothing is carried over and each area is built anew. A non-null urgent puts
  // its raids in place of the areas in counter.
  Areas Merge(const Areas* current = nullptr, bool urgentOnly = false, const UrgentQuestCounterInfo* urgent = nullptr) {
    return QuestSerializer::AreaList::SetupParameter(counter, urgent, current, urgentOnly, 4);
  }
  static std::vector<uint32_t> Numbers(const Areas& areas) {
    std::vector<uint32_t> numbers;
    for (auto& area : areas) numbers.push_back(area->AreaNO);
    return numbers;
  }
  static std::vector<uint32_t> Quests(const Parameter::Quest::Area& area) {
    std::vector<uint32_t> numbers;
    for (auto& quest : area.QuestList) numbers.push_back(quest->QuestNO);
    return numbers;
  }

  QuestCounterInfo counter;
};
}  // namespace

TEST_F(QuestListTest, ScreensKeepTheirAreas) {
  counter.areaList = {Area(10010, AreaCategory::Vessa, {1, 2}), Area(40000, AreaCategory::Daily, {3}),
                      Area(50000, AreaCategory::Raid, {4})};
  const Areas first = Merge();
  EXPECT_THAT(Numbers(first), ElementsAre(10010, 40000, 50000));

  // The second reply names only quests 2 and 5 of area 10010. Quest 1 must survive, 2 is updated
  // in its place and 5 is appended, which gives 1, 2, 5. The daily area and the raid are missing
  // from the reply and go.
  counter.areaList = {Area(10010, AreaCategory::Vessa, {2, 5})};
  // Index 0 here is quest 2, which sits at index 1 after the merge, so the medals must be matched
  // by quest number and not by position.
  counter.areaList[0].questList[0].questMedalTotal = 7;
  const Areas second = Merge(&first);
  EXPECT_THAT(second, ElementsAre(first[0])) << "stories stay, the others go";
  EXPECT_THAT(Quests(*second[0]), ElementsAre(1, 2, 5));
  EXPECT_EQ(second[0]->QuestList[1]->MedalTotal, 7);
  EXPECT_THAT(Merge(&first, true), ElementsAre(first[0], first[1])) << "special quests stay too";
  EXPECT_NE(Merge()[0], first[0]) << "a fresh list";
}

TEST_F(QuestListTest, TellsOfAreas) {
  Add<Contents::Text::Assign::TypeInt>(chipNames[TextID::Name_Quest_AreaName], 60010, "Forest");
  Deploy();
  // Only the second bonus item is filled, which proves that bonus items keep their positions.
  auto medals = New<VessaAreaClearState>();
  medals->areaMedalTotal = 12;
  medals->incidentBossEnemyId = 5;
  medals->bonusItems.resize(2);
  medals->bonusItems[1].bonusItemMedalNum = 20;
  // 60010 and 60011 are the normal and the hard area of one series. 70001 also ends in 1 but isn't
  // hard, so the last digit alone doesn't decide.
  counter.areaList = {Area(60010, AreaCategory::Story, {}), Area(60011, AreaCategory::Story, {}, AreaStatus::Prologue),
                      Area(70001, AreaCategory::None, {})};
  counter.areaList[0].areaClearState = Ref<AreaClearState>(medals);
  counter.areaList[1].areaClearState = Ref<AreaClearState>(New<DairyAreaClearState>());  // not the one for medals

  const Areas areas = Merge();
  EXPECT_EQ(areas[0]->AreaName, "Forest");
  EXPECT_EQ(areas[1]->AreaName, "60011") << "without a name";
  EXPECT_EQ(areas[0]->MedalTotal, 12);
  EXPECT_EQ(areas[0]->BonusItems[1].BonusItemMedalNum, 20);
  EXPECT_EQ(areas[1]->MedalTotal, 0);
  EXPECT_EQ(areas[1]->Status, Definition::AreaStatus::None);
  EXPECT_TRUE(areas[0]->isOpenHard && areas[1]->isOpenHard && !areas[2]->isOpenHard);
  EXPECT_TRUE(areas[1]->isHard() && !areas[0]->isHard() && !areas[2]->isHard());
  EXPECT_EQ(areas[1]->seriesNo(), 60010);
  EXPECT_EQ(static_cast<int>(areas[2]->Category), 255);
  EXPECT_EQ(areas[0]->areaCategory, 4);
}

TEST_F(QuestListTest, LimitsQuestsToClasses) {
  const struct {
    int received;
    // 0 and 7 both stand for a class. 8 and -1 lie outside the range and must give None instead of
    // an invalid enum value.
    VessaClass limit;
  } cases[]{{0, VessaClass::Hunter}, {7, VessaClass::Bouncer}, {8, VessaClass::None}, {-1, VessaClass::None}};
  counter.areaList = {Area(10010, AreaCategory::Vessa, {1})};
  for (auto& [received, limit] : cases) {
    counter.areaList[0].questList[0].classlimit = received;
    auto quest = Merge()[0]->QuestList[0];
    EXPECT_EQ(quest->ClassLimit, limit) << received;
  }
}

TEST_F(QuestListTest, RaidsReplaceTheOtherAreas) {
  counter.areaList = {Area(10010, AreaCategory::Vessa, {1})};
  UrgentQuestCounterInfo urgent;
  urgent.reliefUrgentAreaSummary = New<AreaSummary>(Area(30001, AreaCategory::Raid, {8}));
  EXPECT_THAT(Numbers(Merge(nullptr, false, &urgent)), ElementsAre(30001)) << "only relief";

  urgent.urgentAreaSummary = New<AreaSummary>(Area(30001, AreaCategory::Raid, {7}));
  // The second pass shows that merging leaves the messages alone. If the relief quest were added
  // to the urgent summary itself, this pass would give 7, 8, 8.
  for (int i = 0; i < 2; ++i) {
    const Areas raids = Merge(nullptr, false, &urgent);
    EXPECT_THAT(Numbers(raids), ElementsAre(30001));
    EXPECT_THAT(Quests(*raids[0]), ElementsAre(7, 8)) << "one after the other, each time";
  }
  urgent.urgentAreaSummary->questList[0].questNo = 8;
  const Areas same = Merge(nullptr, false, &urgent);
  EXPECT_THAT(Quests(*same[0]), ElementsAre(8, 8)) << "the same quest, but another player's raid";

  // Raids are joined only when their area numbers match. With 30002 the relief raid becomes an
  // area of its own, behind the player's.
  urgent.reliefUrgentAreaSummary->areaNo = 30002;
  EXPECT_THAT(Numbers(Merge(nullptr, false, &urgent)), ElementsAre(30001, 30002));
}

TEST_F(QuestListTest, CompanionsAddTheirAreas) {
  counter.areaList = {Area(50000, AreaCategory::Raid, {4})};
  const Areas held = Merge();
  Tarvex::Common::O::Response::GearmaidQuestSummary companion;
  companion.areaList = {Area(70010, AreaCategory::Gearmaid, {9}, AreaStatus::Prologue)};
  companion.areaList[0].gearmaidStoryNo = 3;
  // This overload adds to the held list. Raid 50000 stays although the companion reply doesn't
  // name it.
  const Areas areas = QuestSerializer::AreaList::SetupParameter(companion, &held);
  EXPECT_THAT(Numbers(areas), ElementsAre(50000, 70010));
  // Prologue survives here, while a story area with the same status is shown as None.
  EXPECT_EQ(areas[1]->Status, Definition::AreaStatus::Prologue);
  EXPECT_EQ(areas[1]->gearmaidStoryNo, 3);
  EXPECT_EQ(areas[1]->QuestList[0]->ClassLimit, VessaClass::None) << "open to every class";
}
