/*
 * Fills the windows of the companion story pages from quest areas: the list with its rows, the
 * details of one story, and one quest. An area's status decides how much a row gives away, from a
 * hidden name to an open detail button. The Show methods write straight into existing widgets, so
 * whatever depends on the area has to be set or hidden again on each call, or the previous story
 * would show through.
 */
#include "scenes/story/side/story_windows.hpp"

#include <algorithm>
#include <map>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "state/global_quest.hpp"
#include "state/item_names.hpp"

using namespace Contents::Text::Database;
using Definition::AreaStatus;
using Parameter::Quest::Area;

namespace {
// Until a story has got past its prologue its name stays hidden and it cannot be opened.
bool IsTold(const Area& area) { return area.Status != AreaStatus::None && area.Status != AreaStatus::Prologue; }

// Where most of its quests take place.
std::string StageOf(const Area& area) {
  // Counts the quests per stage first, then takes the stage with the highest count. On a tie the
  // quest listed first wins, because only a strictly larger count replaces it: stages A, B, B, A
  // give A. Without quests, or without a place name, the result is empty.
  std::map<std::string, int> counts;
  for (auto& quest : area.QuestList) ++counts[quest->Stage];
  const Parameter::Quest::Summary* most = nullptr;
  for (auto& quest : area.QuestList)
    if (!most || counts[quest->Stage] > counts[most->Stage]) most = quest.get();
  const auto row = most ? GetInformation_Name(Contents::TextID::Name_Quest_PlaceName, most->Stage) : nullptr;
  return row ? row->Name : "";
}
}  // namespace

// The order of the checks matters: an area with releaseQuestNo 0 is NotRelease whatever its
// status, and ownership only matters for a story not yet told. The last line relies on the order
// of the AreaStatus values, where anything beyond Cleared counts as not released.
WPCQuestButton::GearmaidQuestStatus WPCQuestButton::StatusOf(const Area& area, bool isOwned) {
  using enum GearmaidQuestStatus;
  if (area.releaseQuestNo == 0) return NotRelease;
  if (!IsTold(area)) return isOwned ? NotOpen : GearmaidNotHave;
  return area.Status <= AreaStatus::Cleared ? Open : NotRelease;
}

// Appends to the present names, so call it once per row; a second call with 2 after 1 would end
// the names in "12".
void WPCQuestButton::SetNumber(int number) {
  for (auto* part : {&button, &PrologueButton, &detail}) (*part)->object->name += std::to_string(number);
}

void WPCQuestButton::Setup(const Area& area, bool isOwned) {
  const bool isOpen = StatusOf(area, isOwned) == GearmaidQuestStatus::Open;
  button->Paint(isOpen ? UICommonButton::UsualColor : ClosedColor);
  // Only a companion's first story offers the prologue button, and only while it waits at that
  // stage.
  PrologueButton->object->SetActive(!isOpen && area.Status == AreaStatus::Prologue && area.gearmaidStoryNo == 1);
  detail->object->SetActive(isOpen);
  StoryOrdinal->text = Format(GetString_UI("SideSt_Ordinal"), area.gearmaidStoryNo);
  QuestName->text = IsTold(area) ? area.AreaName : "???";
  mark->text = area.Status == AreaStatus::New ? "New" : area.Status == AreaStatus::Cleared ? "✓" : "";
  star->text = !area.BonusItems.empty() && area.BonusItems[0].IsAcquired ? "★" : "";
}

void StoryListWindow::Show(const StoryAreas& stories, const Gearmaid& companion) {
  windowTitle->text = GetString_UI("SideSt_Title");
  // Counts over the global area list rather than the stories passed in, which cover one companion.
  const auto newOnes = std::ranges::count_if(Global::quest->AreaList, [](auto& area) {
    return area->Category == Definition::AreaCategory::Gearmaid && area->Status == AreaStatus::New;
  });
  NewReleaseNumTxt->text = newOnes > 0 ? ToText(newOnes) : "";  // of all companions
  NotQuestText->text = NoStoriesText(companion);
  NotQuestText->object->SetActive(!HasStories(companion));
  // The list and the ownership flag are captured by value, so filling a row does not depend on the
  // caller's arguments.
  rows.Show(stories.size(), [stories, isOwned = companion.IsAlreadyHave](WPCQuestButton& row, int i) {
    row.Setup(*stories[static_cast<std::size_t>(i)], isOwned);
  });
}

void StoryDetailWindow::Show(const Area& area) {
  using Definition::Item::KindID;
  name->text = area.AreaName;
  StageName->text = StageOf(area);
  GetMedalNum->text = Format("{0} / {1}", area.MedalTotal, area.CompleteMedalNum);
  CompleteObj->SetActive(area.MedalTotal >= area.CompleteMedalNum);
  const bool hasBonus = !area.BonusItems.empty();
  bonus->object->SetActive(hasBonus);
  MedalBonusCondition->object->SetActive(hasBonus);
  // Has to come before BonusItems[0] is read, which needs at least one entry.
  if (!hasBonus) return;
  const auto& item = area.BonusItems[0];
  const auto masterNo = static_cast<int64_t>(item.BonusItemMasterNo);
  const auto master = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  // An icon that does not parse as a number falls back to 0.
  ItemThumbnail->Show(PictureOf(master, TryParse<uint64_t>(item.Icon).value_or(0)));
  MedalBonusItemName->text = LobbyUtility::GetItemName(masterNo);
  if (master.Kind == KindID::Weapon || master.Kind == KindID::Addon)
    RareIcon->Show(item.Rarity);
  else
    RareIcon->Hide();
  RarityEffect->Show(item.Rarity, master.Kind);
  // Goes by the medals, not by IsAcquired: with 10 needed, 9 shows the requirement and 10 the text
  // for a bonus obtained.
  MedalBonusCondition->text = area.MedalTotal < item.BonusItemMedalNum
                                  ? GetString_UI("quest_counter_medalbonus", {{"<%score>", item.BonusItemMedalNum}})
                                  : GetString_UI("quest_counter_medalbonus_get");
}

void StoryQuestWindow::Show(const Area& area, const Parameter::Quest::Summary& quest) {
  storyName->text = area.AreaName;
  ButtonTitle->text = QuestTexts::Name(quest.QuestNO);
  EnemyLevel->text = Format(GetString_UI("quest_emeny_level"), quest.EnemyLevel);
  TextDrive->text = GetString_UI("quest_counter_quest_drive", {{"<%drive>", quest.ConsumeDriveValue}});
}
