/*
 * Describes each list of areas in one row of a constant table and works out from that row which
 * areas belong to it and in what order they appear. Rows are found by id, by the order of another
 * screen or by an area; their list pointer then makes the matching call to the server. Places()
 * and Background() sift the list of all areas through Has(). The places are indices into that very
 * list, so they hold only as long as it stays unchanged.
 */
#include "scenes/lobby/quest_counter/quest_category.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "net/calls/quests.hpp"
#include "net/messages/quest_counter.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using Definition::AreaCategory;
using Definition::AreaStatus;
using Parameter::Quest::Area;
using Request = Definition::Scene::Request;
using StateID = LobbyQuestScene::StateID;
using ID = QuestCategory::ID;
using Wanted = QuestCategory::Wanted;

namespace {
constexpr uint32_t TutorialArea = 10009;  // where new players go

// The season is a template argument because the table holds plain function pointers, which can't
// carry a captured value.
template <int episode>
auto StoryList(const Wanted& wanted) {
  return Api::GetStoryQuestList(wanted.charaNO, episode, wanted.areaNO, wanted.questNO, wanted.isGetCompleteInfo);
}
auto VessaList(const Wanted& wanted) {
  return Api::GetVessaQuestList(wanted.charaNO, wanted.areaNO, wanted.questNO, wanted.isGetCompleteInfo);
}
// Fits calls that need nothing but the character into the table's signature; the wanted area and
// quest are dropped.
template <auto call>
auto List(const Wanted& wanted) {
  return call(wanted.charaNO);
}

// IDOf() takes the first row that has the area, so the order matters where rows share a kind of
// area. The three seasons share NewStory, but isOwn keeps them apart. A row without hardGuide or
// background gets the defaults of the struct, and the designated fields have to keep its order.
const QuestCategory Categories[]{
    {.id = ID::Vessa,
     .order = Request::OrderVessa,
     .page = StateID::AreaSelect,
     .title = "quest_counter_header_vessa",
     .guide = "questcounter_guide_04",
     .areas = AreaCategory::Vessa,
     .list = VessaList},
    {.id = ID::Emergency,
     .order = Request::OrderEmergency,
     .page = StateID::AreaSelectEmergency,
     .title = "quest_counter_header_emergency",
     .guide = "questcounter_guide_01",
     .background = "EmargencyLobby",
     .areas = AreaCategory::Emergency,
     .list = List<Api::GetUrgnetQuestList>},
    {.id = ID::DPSEmergency,
     .order = Request::OrderDPSEmergency,
     .page = StateID::AreaSelectEmergency,
     .title = "quest_counter_header_dps",
     .guide = "questcounter_guide_01",
     .areas = AreaCategory::Emergency,
     .list = List<Api::GetDPSQuestList>},
    {.id = ID::Special,
     .order = Request::OrderSpecial,
     .page = StateID::AreaSelectSpecial,
     .title = "quest_counter_header_special",
     .guide = "questcounter_guide_05",
     .areas = AreaCategory::Daily,
     .list = List<Api::GetSpecialQuestList>},
    {.id = ID::NewStory,
     .order = Request::OrderNewStory,
     .page = StateID::AreaNewStory,
     .title = "lookback_maintitle_0",
     .guide = "questcounter_guide_00",
     .hardGuide = "questcounter_guide_03",
     .areas = AreaCategory::NewStory,
     .isOwn = GlobalQuest::IsSeeson1Quest,
     .list = StoryList<1>},
    {.id = ID::Season2,
     .order = Request::OrderSeason2,
     .page = StateID::AreaNewStory,
     .title = "lookback_maintitle_1",
     .guide = "questcounter_guide_08",
     .hardGuide = "questcounter_guide_07",
     .areas = AreaCategory::NewStory,
     .isOwn = GlobalQuest::IsSeeson2Quest,
     .list = StoryList<2>},
    {.id = ID::SeriesStory,
     .order = Request::OrderSeriesStory,
     .page = StateID::SeriesQuestSelect,
     .title = "quest_counter_header_series",
     .guide = "questcounter_guide_series",
     .background = "SeriesQuest",
     .areas = AreaCategory::ClassLimitation,
     .list = List<Api::GetSeriesQuestList>},
    {.id = ID::Season3,
     .order = Request::OrderSeason3,
     .page = StateID::AreaNewStory,
     .title = "lookback_maintitle_5",
     .guide = "questcounter_guide_10",
     .hardGuide = "questcounter_guide_09",
     .areas = AreaCategory::NewStory,
     .isOwn = GlobalQuest::IsSeeson3Quest,
     .list = StoryList<3>},
    {.id = ID::TutorialQuest,
     .order = Request::OrderTutorialQuest,
     .page = StateID::AreaSelectTutorial,
     .title = "quest_counter_header_tutorial",
     .guide = "questcounter_guide_11",
     .areas = AreaCategory::TutorialQuest,
     .list = List<Api::GetTutorialQuestList>},
};
}  // namespace

const QuestCategory& QuestCategory::Of(ID id) {
  const auto found = std::ranges::find(Categories, id, &QuestCategory::id);
  // An id without a row falls back to NewStory. That row has to stay in the table, or this call
  // would go on calling itself.
  return found == std::end(Categories) ? Of(ID::NewStory) : *found;
}

const QuestCategory* QuestCategory::OrderedBy(Request order) {
  const auto found = std::ranges::find(Categories, order, &QuestCategory::order);
  // The pointer leads into the constant table, so it stays valid; null means that the order opens
  // none of these lists.
  return found == std::end(Categories) ? nullptr : found;
}

QuestCategory::ID QuestCategory::IDOf(const Area& area) {
  // Has to come before the search: both emergency rows accept the same kind of area without an
  // isOwn, so the search would stop at Emergency, the first of them.
  if (area.Category == AreaCategory::Emergency && GlobalQuest::IsDPSQuest(area.AreaNO)) return ID::DPSEmergency;
  const auto found = std::ranges::find_if(Categories, [&](auto& category) { return category.Has(area); });
  return found == std::end(Categories) ? ID::NewStory : found->id;
}

std::vector<int> QuestCategory::Places(const Parameter::Quest::AreaList& all, LobbyQuestScene::Part part) const {
  std::vector<int> places;
  for (int i = 0; i < std::ssize(all); ++i) {
    const Area& area = *all[static_cast<std::size_t>(i)];
    // The area for new players is listed up to a tutorial progress of 2 and drops out from 3 on.
    const bool isOver = area.AreaNO == TutorialArea && Global::system->GetTutorialProgress() >= 3;
    // The hard kind divides only lists with seasons, and a series of 0 lets areas of every series
    // through.
    const bool isInPart =
        (!HasSeasons() || area.isHard() == part.isHard) && (part.series == 0 || area.seriesNo() == part.series);
    if (Has(area) && !isOver && isInPart) places.push_back(i);
  }
  if (part.series != 0) {  // chapters follow each other by their numbers
    // The highest AreaNO comes first: areas numbered 1, 3 and 2 are listed as 3, 2, 1, wherever
    // they stand in the list of all.
    std::ranges::sort(places, std::greater(), [&](int place) { return all[static_cast<std::size_t>(place)]->AreaNO; });
    return places;
  }
  if (id != ID::Special) {
    // The places were gathered in ascending order, so turning them round puts the areas that the
    // list holds last at the top.
    std::ranges::reverse(places);
    return places;
  }
  const auto rank = [&](int place) {
    const Area& area = *all[static_cast<std::size_t>(place)];
    // Being open wins over having been cleared: an area that was reset after its one clear ranks
    // 0, even if isClearedOneTime() holds for it too.
    const bool isOpen = area.Status == AreaStatus::NotClear || area.Status == AreaStatus::OneTimeClearedReset ||
                        (area.specialQuestAreaDistType == 2 && area.Status == AreaStatus::New);
    return isOpen ? 0 : area.isClearedOneTime() ? 2 : 1;
  };
  // Stable, so that areas of equal rank keep their order from the list. With ranks 1, 0, 2, 0, 1
  // at the places 0 to 4, this gives 1, 3, 0, 4, 2.
  std::ranges::stable_sort(places, {}, rank);
  // Turns round only the leading group of rank 0: 1, 3, 0, 4, 2 becomes 3, 1, 0, 4, 2. If no place
  // has a higher rank, the whole list is turned.
  std::ranges::reverse(places.begin(), std::ranges::find_if(places, [&](int place) { return rank(place) > 0; }));
  return places;
}

std::string QuestCategory::Background(const Parameter::Quest::AreaList& all) const {
  if (!HasSeasons() && id != ID::Vessa) return background;
  const Area* newest = nullptr;
  // Goes by the highest AreaNO and not by position, so the order of the list doesn't matter. Hard
  // areas are left out.
  for (auto& area : all)
    if (Has(*area) && !area->isHard() && (!newest || area->AreaNO > newest->AreaNO)) newest = area.get();
  // If the newest area has no quests, the fixed picture is used; older areas aren't tried.
  return newest && !newest->QuestList.empty() ? newest->QuestList.back()->Stage : background;
}
