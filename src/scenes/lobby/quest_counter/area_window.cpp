/*
 * Fills the counter's list of areas and the panel with the offers of one area.
 * AreaSelectWindow::Show filters the shared AreaList by category and tab and gives each entry to
 * an AreaButton, whose object names carry the entry's place so that a press leads back to it. The
 * list and the selected index have to be up to date before Show is called. Scroll position and
 * area number are kept in the session through AreaPlace::Of, separately for each list. The helpers
 * at the top turn an area's state into texts and pictures, some of which depend on the time and
 * are therefore refreshed.
 */
#include "scenes/lobby/quest_counter/area_window.hpp"

#include <algorithm>
#include <map>
#include <tuple>

#include "base/format.hpp"
#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_quest.hpp"
#include "state/item_names.hpp"
#include "state/session.hpp"
#include "ui/lists/marks.hpp"

using Contents::Text::Database::GetInformation_Name;
using Contents::Text::Database::GetString_UI;
using Definition::AreaStatus;
using Definition::PeriodBonusType;
using Parameter::Quest::Area;
using Parameter::Quest::Summary;

namespace {
constexpr Color HardColor{1, 45 / 255.0f, 45 / 255.0f}, SelectedMark{55 / 255.0f, 220 / 255.0f, 1};

// What makes the quests of the area more rewarding for some hours.
std::string BonusText(const Area& area) {
  // The term is in hours from the moment the area was received: a term of 3, received an hour and
  // a half ago, leaves 1.5. At 0 or below the text disappears.
  const double left = area.PeriodBonusTerm - (DateTime::Now() - area.GetAreaTicks).TotalHours();
  if (area.PeriodBonusType == PeriodBonusType::None || left <= 0) return "";
  constexpr const char* keys[]{"",
                               "quest_counter_bonus_exp",
                               "quest_counter_bonus_corran",
                               "quest_counter_bonus_chip_drop",
                               "quest_counter_bonus_incident_boss",
                               "quest_counter_bonus_incident_drop",
                               "quest_counter_bonus_drive"};
  // The enum's value picks the key, so the table has to follow the order of PeriodBonusType. Only
  // types 1 and 2 come with a number of their own.
  const auto type = static_cast<std::size_t>(area.PeriodBonusType);
  const std::string value = type <= 2 ? FormatValue(area.PeriodBonusApplyValue, "0.0") : "";
  return RichText::Color(
      GetString_UI(keys[type]) + value + GetString_UI("quest_counter_bonus_period", {{"<%period>", To<int>(left)}}),
      RichText::orange);
}

// How long an area can still be played.
std::string RestText(DateTime end) {
  // The lead turns the device's time into the server's: with an end at 12:00, a device at 11:50
  // and a lead of five minutes, five minutes are left.
  const TimeSpan rest = end - (DateTime::Now() + Global::session->Get<ServerClock>().lead);
  if (rest.ticks <= 0) return GetString_UI("quest_counter_onetime_experiod");
  // The largest unit that isn't 0 picks the text: 50 hours give 2 days and the text with days, 40
  // minutes the one with minutes.
  const int days = To<int>(rest.TotalHours() / 24);
  const char* key = days > 0           ? "quest_counter_onetime_period_day"
                    : rest.Hours() > 0 ? "quest_counter_onetime_period_hour"
                                       : "quest_counter_onetime_period_minute";
  return GetString_UI(key, {{"<%day>", FormatValue(days, "00")},
                            {"<%hour>", FormatValue(rest.Hours(), "00")},
                            {"<%minute>", FormatValue(rest.Minutes(), "00")}});
}

// Why a special area is there.
struct Kind {
  // Both stay empty for an area without a special reason; AreaButton::Show hides the sign when
  // there is no picture.
  const char *picture = "", *word = "";
};
Kind KindOf(const Area& area) {
  constexpr int isOneTime = 1005;
  constexpr std::pair<int, Kind> kinds[]{{1001, {"d_0107_k_daily", "Daily"}},   {1002, {"d_0107_k_bonus", "Bonus"}},
                                         {1003, {"d_0107_k_event", "Event"}},   {1004, {"d_0107_k_web", "Web"}},
                                         {2001, {"d_0107_k_class_g", "Class"}}, {2002, {"d_0107_k_class_k", "Class"}}};
  constexpr Kind oneTime[]{{"d_0107_k_onetimelimited2", "Only once"},
                           {"d_0107_k_onceaday", "Once a day"},
                           {"d_0107_k_onceaday", "Once a week"}};
  // For these areas the difficulty holds a code for the kind. The one for limited areas is split
  // further by update type: 1 gives "Once a day", while a type beyond the table gives an empty
  // Kind instead of reading past its end.
  if (area.Difficulty == isOneTime)
    return area.oneTimeQuestUpdateType < std::size(oneTime) ? oneTime[area.oneTimeQuestUpdateType] : Kind();
  const auto found = std::ranges::find(kinds, area.Difficulty, &std::pair<int, Kind>::first);
  return found == std::end(kinds) ? Kind() : found->second;
}

bool IsSeries(const Area& area) { return area.Category == Definition::AreaCategory::ClassLimitation; }

// A series may have got new quests since it was won.
bool IsWon(const Area& area) {
  // With five of six quests cleared a series isn't won, whatever its status says. Other areas go
  // by the status alone.
  const auto won = std::ranges::count(area.QuestList, Definition::SummaryStatus::Cleared, &Summary::Status);
  return IsSeries(area) ? won == area.QuestNum : area.Status == AreaStatus::Cleared;
}

// A picture for each quest of a story. The counter tells of those that are open, in a series of all.
void ShowProgress(Signs& arrows, const Area& area) {
  constexpr int places = 7;
  const int all = area.QuestNum, shown = std::min(all, places), listed = static_cast<int>(area.QuestList.size());
  const auto won = std::ranges::count(area.QuestList, Definition::SummaryStatus::Cleared, &Summary::Status);
  // In a story the quest listed last is the one to play, so those before it count as passed. With
  // 6 quests and 3 listed that is 6 - (6 - 3 + 1) = 2. A series can be played in any order, so
  // there the cleared ones are counted.
  const auto passed = IsSeries(area) ? won : shown - (all - listed + 1);
  // Only a series shows locks: 6 quests with 2 locked and 3 won give three passed, one open and
  // two locks.
  const int open = IsSeries(area) ? shown - area.LockedQuestNum : shown;
  std::vector<std::string> pictures;
  for (int i = 0; i < shown; ++i)
    pictures.push_back(IsWon(area)  ? "d_0172_arrow3"
                       : i < passed ? "d_0172_arrow2"
                       : i < open   ? "d_0172_arrow1"
                                    : "lock");
  // The words keep the full numbers where the pictures stop at seven, such as 8/10.
  arrows.Show(pictures, Format("{0}/{1}", won, all));
}

std::string SubTitleOf(const Area& area) {
  if (area.Category != Definition::AreaCategory::TutorialQuest) return "";
  // The last two digits of the area number choose the text: 1203 looks for the one ending in 03.
  const std::string key = "quest_counter_tutorial_quest_subtitle_" + FormatValue(area.AreaNO % 100, "00");
  const std::string text = GetString_UI(key);
  // A text equal to its key counts as missing, and the common one takes its place.
  return text != key ? text : GetString_UI("quest_counter_tutorial_quest_subtitle_common");
}

// Where most of its quests take place, with a remark when others don't.
std::string PlaceOf(const Area& area) {
  std::map<std::string, int> counts;
  for (auto& quest : area.QuestList) ++counts[quest->Stage];
  if (counts.empty()) return "";
  // The list isn't empty here, so there is always a result. Among stages with equally many quests,
  // the one listed first wins.
  const auto most = std::ranges::max_element(area.QuestList, {}, [&](auto& quest) { return counts[quest->Stage]; });
  const auto row = GetInformation_Name(Contents::TextID::Name_Quest_PlaceName, (*most)->Stage);
  const std::string name = row ? row->Name : "";
  return counts.size() == 1 ? name : GetString_UI("quest_counter_stage_other", {{"<%stage>", name}});
}

// 0 stands for no selection. AreaSelectWindow::Show reads a stored 0 the same way, as a list that
// hasn't been left yet.
uint32_t SelectedAreaNO() {
  const auto* area = Contents::Lookup::ElementAt(Global::quest->AreaList, Global::quest->SelectAreaIdx);
  return area ? (*area)->AreaNO : 0;
}
}  // namespace

// ---- The list

void AreaButton::Show(const Area& area, int place, bool isSelected) {
  using enum Definition::AreaCategory;
  const bool isOneTime = area.specialQuestAreaDistType == 2, isHard = area.isHard();
  const bool isStory = area.Category == Vessa || area.Category == NewStory;
  const bool isCleared = area.Status == AreaStatus::Cleared;
  // The place in AreaList, not the row: a tab may show only places 2, 5 and 9, and CoSelectArea
  // uses the number as an index into the whole list.
  open->object->name = "UIQuestButton_" + ToText(place);
  MarkButton->object->name = "MarkButton" + ToText(place);
  // A name may hold two parts: "Chapter 2###The Gate" puts "Chapter 2" in the subtitle. Without
  // the separator SubTitleOf decides.
  const auto chapter = area.AreaName.find("###");
  ButtonTitle->text = QuestTexts::AreaName(area);
  view->Show(area.QuestList.empty() ? "" : area.QuestList.back()->Stage, ButtonTitle->text);
  SubTitle->text = chapter == std::string::npos ? SubTitleOf(area) : area.AreaName.substr(0, chapter);
  // An area that was reset keeps its medal but doesn't count as cleared, so the time that is left
  // is shown for it again.
  const bool hasMedal = isCleared || area.Status == AreaStatus::OneTimeClearedReset;
  medal->Show({hasMedal ? "plumkinmedal_claar" : "plumkinmedal_nomal"}, hasMedal ? "Plumkin medal" : "");
  const bool isNew = IsSeries(area) ? HasNewQuest(area) : area.Status == AreaStatus::New;
  // Daily areas get the tick only when they are limited, Vessa areas not at all. "New" goes before
  // the tick.
  const bool tellsEnd = area.Category != Vessa && (isOneTime || area.Category != Daily);
  status->text = isNew ? "New" : IsWon(area) && tellsEnd ? "✓" : "";
  const Kind special = area.Category == Daily ? KindOf(area) : Kind();
  kind->text->text = special.word;
  kind->signs->Show({special.picture});
  kind->object->SetActive(*special.picture != 0);
  difficulty->text =
      isStory ? RichText::Color(Format(GetString_UI("quest_emeny_level"), area.Difficulty), RichText::red) : "";
  arrows->object->SetActive(isStory || IsSeries(area));
  ShowProgress(*arrows, area);
  // Stands on the normal area, to tell that its hard counterpart is open.
  hardMark->text = !isHard && area.isOpenHard ? "Hard" : "";
  TextTerm->text =
      isOneTime && !isCleared ? GetString_UI("quest_counter_onetime_period") + " " + RestText(area.EndEncountTime) : "";
  TextBonus->text = BonusText(area);
  ShowBonuses(area);

  // The same two conditions under which CoSelectArea refuses to enter. Change them together, or
  // the colour will promise something else than the touch does.
  const bool isShut = area.isClearedOneTime() || (isHard && !area.isOpenHard);
  base->SetIdentifier(isHard ? "d_0062_5" : "d_0062_1");
  // Being shut goes before being selected, so a selected area that is used up still looks
  // disabled.
  open->Paint(isShut ? open->disableColor : !isSelected ? open->UsualColor : isHard ? HardColor : open->ChosenColor);
  MarkButton->Paint(isHard ? HardColor : isSelected ? SelectedMark : MarkButton->UsualColor);
}

void AreaButton::ShowBonuses(const Area& area) {
  // A series has one mark, and so has an area with a single bonus. All others show two, even if
  // they have no bonus; the missing ones stay unfilled, so such an area gets no tick.
  const std::size_t count = IsSeries(area) || area.BonusItems.size() == 1 ? 1 : 2;
  std::vector<std::string> marks;
  std::string words;
  for (std::size_t i = 0; i < count; ++i) {
    const bool isAcquired = i < area.BonusItems.size() && area.BonusItems[i].IsAcquired;
    marks.push_back(isAcquired ? "score_open" : "score_close");
    words += isAcquired ? "★" : "☆";
  }
  bonuses->Show(marks, words);
  // Two bonuses with one acquired read "★☆" and get no tick; it takes every mark.
  complete->text = std::ranges::count(marks, "score_close") == 0 ? "✓" : "";
}

AreaPlace& AreaPlace::Of(QuestCategory::ID category, LobbyQuestScene::Part part) {
  struct Places {
    std::map<std::tuple<QuestCategory::ID, bool, uint32_t>, AreaPlace> of;
  };
  // The first access creates an empty entry. The map doesn't move its entries, so a reference
  // handed out stays valid while others are added.
  return Global::session->Get<Places>().of[{category, part.isHard, part.series}];
}

void AreaSelectWindow::OnBuilt() {
  Possession::OnBuilt();
  list_.viewport->ScrollRange = {700, 360};
  rows_.Build({.rows = 6, .space = {0, 72}});
}

void AreaSelectWindow::Show(const QuestCategory& category, LobbyQuestScene::Part part) {
  const auto& quest = *Global::quest;
  title_->text = part.series == 0 ? "" : GetString_UI("quest_counter_window_areaselect");
  // Stories and stories_ run in parallel; a story added to one needs its button at the same index
  // in the other.
  for (std::size_t i = 0; i < Stories.size(); ++i) {
    stories_[i]->text->text = GetString_UI(QuestCategory::Of(Stories[i]).title);
    stories_[i]->crown->object->SetActive(quest.GetStoryCompleteFlag(Stories[i]));
    stories_[i]->button->ShowChosen(Stories[i] == category.id);
  }
  storyList_->SetActive(std::ranges::count(Stories, category.id) > 0);
  tabs_->SetActive(category.HasSeasons());
  normalTab_->ShowChosen(!part.isHard);
  hardTab_->ShowChosen(part.isHard);

  const std::vector<int> places = category.Places(quest.AreaList, part);
  // The rows call this again on each Refresh, long after Show has returned, so the places and the
  // list are captured as copies. The selection is read afresh each time.
  rows_.Show(places.size(), [places, list = quest.AreaList](AreaButton& cell, int i) {
    const int place = places[static_cast<std::size_t>(i)];
    cell.Show(*list[static_cast<std::size_t>(place)], place, place == Global::quest->SelectAreaIdx);
  });
  const AreaPlace& left = AreaPlace::Of(category.id, part);
  if (left.areaNO != 0) list_.viewport->ApplyScrollPos(left.scroll);
  const auto selected = std::ranges::find(places, quest.SelectAreaIdx);
  // When the selected area is the one the list was left with, the restored scroll position is
  // enough and moving it would only make the list jump.
  if (selected == places.end() || left.areaNO == SelectedAreaNO()) return;
  const int row = static_cast<int>(selected - places.begin());
  // The row is the index within the places: with 2, 5 and 9 shown, area 5 is in row 1. A list that
  // was never left is scrolled to it; otherwise the row is revealed from the restored position.
  left.areaNO == 0 ? list_.viewport->ChangeScrollPositionToIndex(row) : list_.viewport->Reveal(row);
}

AreaPlace AreaSelectWindow::Place() const { return {SelectedAreaNO(), list_.viewport->CaptureScrollPos()}; }

void AreaSelectWindow::OnFrame() {
  Possession::OnFrame();
  // The rows are filled again so that the texts of BonusText and RestText run down while the
  // window stays open.
  if (IsBeat(60)) rows_.Refresh();  // the time that is left
}

// ---- What an area offers

void AreaInfoWindow::SetAreaInfo(const Area& area) {
  constexpr uint32_t nobody = 0xFFFFFFFF;
  areaName_->text = QuestTexts::AreaName(area);
  stageNameText_->text = PlaceOf(area);
  medalNumText_->text = GetString_UI("quest_counter_area_medal",
                                     {{"<%high_score>", area.MedalTotal}, {"<%max>", area.CompleteMedalNum}}) +
                        (area.MedalTotal >= area.CompleteMedalNum ? " ✓" : "");
  // This number means that there is no boss, so it must not reach Show, which would look for an
  // enemy with it.
  boss_->object->SetActive(area.IncidentBossEnemyId != nobody);
  if (area.IncidentBossEnemyId != nobody) boss_->Show(area.IncidentBossEnemyId);
  for (std::size_t i = 0; i < bonuses_.size(); ++i) {
    // A bonus that needs 0 medals is treated as an empty slot. The others aren't moved up, because
    // CoSelectArea takes the thumbnail's number as an index into BonusItems.
    const bool isThere = i < area.BonusItems.size() && area.BonusItems[i].BonusItemMedalNum != 0;
    bonuses_[i]->object->SetActive(isThere);
    if (!isThere) continue;
    auto& bonus = area.BonusItems[i];
    bonuses_[i]->itemName->text = LobbyUtility::GetItemName(static_cast<int64_t>(bonus.BonusItemMasterNo));
    bonuses_[i]->bonusValue->text =
        bonus.IsAcquired ? GetString_UI("quest_counter_medalbonus_get")
                         : GetString_UI("quest_counter_medalbonus", {{"<%score>", bonus.BonusItemMedalNum}});
    bonuses_[i]->getIcon->text = bonus.IsAcquired ? "✓" : "";
    // Without the full item one is put together from number, icon and rarity. It can be seen but
    // not opened, as CoSelectArea looks only at items that came with itemCommon.
    bonuses_[i]->item->Show(bonus.itemCommon
                                ? *bonus.itemCommon
                                : ToldItem(static_cast<int64_t>(bonus.BonusItemMasterNo), bonus.Icon, bonus.Rarity));
  }
}
