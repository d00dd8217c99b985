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
constexpr Color HardColor{1, 45 / 255.0f, 45 / 255.0f};

// What makes the quests of the area more rewarding for some hours.
std::string BonusText(const Area& area) {
  const double left = area.PeriodBonusTerm - (DateTime::Now() - area.GetAreaTicks).TotalHours();
  if (area.PeriodBonusType == PeriodBonusType::None || left <= 0) return "";
  constexpr const char* keys[]{"",
                               "quest_counter_bonus_exp",
                               "quest_counter_bonus_corran",
                               "quest_counter_bonus_chip_drop",
                               "quest_counter_bonus_incident_boss",
                               "quest_counter_bonus_incident_drop",
                               "quest_counter_bonus_drive"};
  const auto type = static_cast<std::size_t>(area.PeriodBonusType);
  const std::string value = type <= 2 ? FormatValue(area.PeriodBonusApplyValue, "0.0") : "";
  return RichText::Color(
      GetString_UI(keys[type]) + value + GetString_UI("quest_counter_bonus_period", {{"<%period>", To<int>(left)}}),
      RichText::orange);
}

// How long an area can still be played.
std::string RestText(DateTime end) {
  const TimeSpan rest = end - (DateTime::Now() + Global::session->Get<ServerClock>().lead);
  if (rest.ticks <= 0) return GetString_UI("quest_counter_onetime_experiod");
  const int days = To<int>(rest.TotalHours() / 24);
  const char* key = days > 0           ? "quest_counter_onetime_period_day"
                    : rest.Hours() > 0 ? "quest_counter_onetime_period_hour"
                                       : "quest_counter_onetime_period_minute";
  return GetString_UI(key, {{"<%day>", FormatValue(days, "00")},
                            {"<%hour>", FormatValue(rest.Hours(), "00")},
                            {"<%minute>", FormatValue(rest.Minutes(), "00")}});
}

// How hard the area of a story is, and why a special one is there.
std::string KindOf(const Area& area) {
  using enum Definition::AreaCategory;
  const int kind = area.Difficulty;
  if (area.Category == Vessa || area.Category == NewStory)
    return kind == 0 ? "" : RichText::Color(Format(GetString_UI("quest_emeny_level"), kind), RichText::red);
  if (area.Category != Daily) return "";
  constexpr const char* oneTime[]{"Only once", "Once a day", "Once a week"};
  switch (kind) {
    case 1001: return "Daily";
    case 1002: return "Bonus";
    case 1003: return "Event";
    case 1004: return "Web";
    case 1005: return area.oneTimeQuestUpdateType < std::size(oneTime) ? oneTime[area.oneTimeQuestUpdateType] : "";
    case 2001:
    case 2002: return "Class";
    default: return "";
  }
}

std::string BonusStars(const Area& area) {
  constexpr std::size_t most = 2;
  std::string stars;
  for (std::size_t i = 0; i < std::min(most, area.BonusItems.size()); ++i)
    stars += area.BonusItems[i].IsAcquired ? "★" : "☆";
  return stars.empty() ? "Info" : "Info " + stars;
}

std::string SubTitleOf(const Area& area) {
  if (area.Category != Definition::AreaCategory::TutorialQuest) return "";
  const std::string key = "quest_counter_tutorial_quest_subtitle_" + FormatValue(area.AreaNO % 100, "00");
  const std::string text = GetString_UI(key);
  return text != key ? text : GetString_UI("quest_counter_tutorial_quest_subtitle_common");
}

// Where most of its quests take place, with a remark when others don't.
std::string PlaceOf(const Area& area) {
  std::map<std::string, int> counts;
  for (auto& quest : area.QuestList) ++counts[quest->Stage];
  if (counts.empty()) return "";
  const auto most = std::ranges::max_element(area.QuestList, {}, [&](auto& quest) { return counts[quest->Stage]; });
  const auto row = GetInformation_Name(Contents::TextID::Name_Quest_PlaceName, (*most)->Stage);
  const std::string name = row ? row->Name : "";
  return counts.size() == 1 ? name : GetString_UI("quest_counter_stage_other", {{"<%stage>", name}});
}

uint32_t SelectedAreaNO() {
  const auto* area = Contents::Lookup::ElementAt(Global::quest->AreaList, Global::quest->SelectAreaIdx);
  return area ? (*area)->AreaNO : 0;
}
}  // namespace

// ---- The list

void AreaButton::Show(const Area& area, int place, bool isSelected) {
  const bool isOneTime = area.specialQuestAreaDistType == 2;
  const auto cleared = std::ranges::count(area.QuestList, Definition::SummaryStatus::Cleared, &Summary::Status);
  open->object->name = "UIQuestButton_" + ToText(place);
  MarkButton->object->name = "MarkButton" + ToText(place);
  const auto chapter = area.AreaName.find("###");
  ButtonTitle->text = QuestTexts::AreaName(area);
  view->Show(area.QuestList.empty() ? "" : area.QuestList.back()->Stage, ButtonTitle->text);
  SubTitle->text = chapter == std::string::npos ? SubTitleOf(area) : area.AreaName.substr(0, chapter);
  const bool isSeries = area.Category == Definition::AreaCategory::ClassLimitation;
  const bool isNew = isSeries ? HasNewQuest(area) : area.Status == AreaStatus::New;
  status->text = isNew ? "New" : area.Status == AreaStatus::Cleared ? "✓" : "";
  progress->text = isOneTime ? "" : Format("{0}/{1}", cleared, area.QuestNum);
  if (!isOneTime && area.LockedQuestNum > 0) progress->text += Format(", {0} closed", area.LockedQuestNum);
  if (!area.isHard() && area.isOpenHard) progress->text += ", hard too";
  kind->text = KindOf(area);
  markText->text = BonusStars(area);
  TextTerm->text = isOneTime && area.Status != AreaStatus::Cleared
                       ? GetString_UI("quest_counter_onetime_period") + " " + RestText(area.EndEncountTime)
                       : "";
  TextBonus->text = BonusText(area);
  const bool isShut = area.isClearedOneTime() || (area.isHard() && !area.isOpenHard);
  open->Paint(isShut          ? open->disableColor
              : isSelected    ? open->ChosenColor
              : area.isHard() ? HardColor
                              : open->UsualColor);
}

AreaPlace& AreaPlace::Of(QuestCategory::ID category, LobbyQuestScene::Part part) {
  struct Places {
    std::map<std::tuple<QuestCategory::ID, bool, uint32_t>, AreaPlace> of;
  };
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
  for (std::size_t i = 0; i < Stories.size(); ++i) {
    const bool isComplete = quest.GetStoryCompleteFlag(Stories[i]);
    stories_[i]->text->text = GetString_UI(QuestCategory::Of(Stories[i]).title) + (isComplete ? " ✓" : "");
    stories_[i]->button->ShowChosen(Stories[i] == category.id);
  }
  storyList_->SetActive(std::ranges::count(Stories, category.id) > 0);
  tabs_->SetActive(category.HasSeasons());
  normalTab_->ShowChosen(!part.isHard);
  hardTab_->ShowChosen(part.isHard);

  const std::vector<int> places = category.Places(quest.AreaList, part);
  rows_.Show(places.size(), [places, list = quest.AreaList](AreaButton& cell, int i) {
    const int place = places[static_cast<std::size_t>(i)];
    cell.Show(*list[static_cast<std::size_t>(place)], place, place == Global::quest->SelectAreaIdx);
  });
  const AreaPlace& left = AreaPlace::Of(category.id, part);
  if (left.areaNO != 0) list_.viewport->ApplyScrollPos(left.scroll);
  const auto selected = std::ranges::find(places, quest.SelectAreaIdx);
  if (selected == places.end() || left.areaNO == SelectedAreaNO()) return;
  const int row = static_cast<int>(selected - places.begin());
  left.areaNO == 0 ? list_.viewport->ChangeScrollPositionToIndex(row) : list_.viewport->Reveal(row);
}

AreaPlace AreaSelectWindow::Place() const { return {SelectedAreaNO(), list_.viewport->CaptureScrollPos()}; }

void AreaSelectWindow::OnFrame() {
  Possession::OnFrame();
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
  boss_->object->SetActive(area.IncidentBossEnemyId != nobody);
  if (area.IncidentBossEnemyId != nobody) boss_->Show(area.IncidentBossEnemyId);
  for (std::size_t i = 0; i < bonuses_.size(); ++i) {
    const bool isThere = i < area.BonusItems.size() && area.BonusItems[i].BonusItemMedalNum != 0;
    bonuses_[i]->object->SetActive(isThere);
    if (!isThere) continue;
    auto& bonus = area.BonusItems[i];
    bonuses_[i]->itemName->text = LobbyUtility::GetItemName(static_cast<int64_t>(bonus.BonusItemMasterNo));
    bonuses_[i]->bonusValue->text =
        bonus.IsAcquired ? GetString_UI("quest_counter_medalbonus_get")
                         : GetString_UI("quest_counter_medalbonus", {{"<%score>", bonus.BonusItemMedalNum}});
    bonuses_[i]->item->Show(bonus.itemCommon
                                ? *bonus.itemCommon
                                : ToldItem(static_cast<int64_t>(bonus.BonusItemMasterNo), bonus.Icon, bonus.Rarity));
  }
}
