/*
 * Draws an area's quests and the details of the selected one. QuestListWindow::Show() sorts the
 * quests, makes sure that one is selected and lets a UIQuestButton fill each row;
 * QuestSummaryWindow::Setup() hands the selected quest on to the record, the enemy's portrait and
 * the weak points. Several parts also read the current area or quest from Global::quest, so the
 * selection has to be made before they are shown. Quests are known by their place in QuestList
 * throughout, and only scrolling counts in rows.
 */
#include "scenes/lobby/quest_counter/quest_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/rich_text.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "engine/state_animator.hpp"
#include "model/quest/encount.hpp"
#include "net/messages/friend.hpp"
#include "resources/main_audio.hpp"
#include "state/global_quest.hpp"
#include "state/item_names.hpp"
#include "ui/details/show_item.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::HighestResultRank;
using Definition::SummaryStatus;
using Parameter::Quest::Summary;

namespace {
// By number. Several players may ask for help with the same raid, whose places then stay in order.
std::vector<int> NewestFirst(const Parameter::Quest::Area& area) {
  // Sorts places and leaves the area's list alone, since SelectQuestIdx points into it. Quests
  // numbered 5, 7, 7, 6 give the places 1, 2, 3, 0.
  std::vector<int> places;
  for (int i = 0; i < std::ssize(area.QuestList); ++i) places.push_back(i);
  std::ranges::stable_sort(places, std::greater(),
                           [&](int place) { return area.QuestList[static_cast<std::size_t>(place)]->QuestNO; });
  return places;
}

// Medals for the ranks C, B, A and S. Where the server doesn't tell them, raids and companions' quests have their own.
std::vector<uint8_t> RankThresholds(const Summary& quest) {
  // Only a list of exactly four counts as told, one entry for each rank.
  if (quest.ResultRankThreshold.size() == 4) return quest.ResultRankThreshold;
  const auto area = Global::quest->GetCurrentArea();
  const bool hasOwn = quest.RaidQeustSummary || (area && area->Category == Definition::AreaCategory::Gearmaid);
  // With 0, 2, 4, 6 the second medal leads to B, the fourth to A and the sixth to S. An empty list
  // means that no medal is marked with a rank.
  return hasOwn ? std::vector<uint8_t>{0, 2, 4, 6} : std::vector<uint8_t>();
}
}  // namespace

Parameter::Item::CommonData ToldItem(int64_t masterNo, const std::string& icon, int rarity) {
  Parameter::Item::CommonData item;
  // Assigns only the part of the item that MasterNO makes up; the icon and rarity have to be
  // filled in separately below.
  static_cast<Parameter::Item::MasterNO&>(item) = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  // An icon that isn't a number becomes 0 instead of failing.
  item.IconID = TryParse<uint64_t>(icon).value_or(0);
  item.Rarity = rarity;
  return item;
}

Task CoLookAtItem(Ref<Parameter::Item::CommonData> item) {
  // Numbers from LowestItemNo on belong to items that the player has. Anything lower is only an
  // example of an item and is shown without a comparison, except for chips.
  const bool isOwn = item->ItemNO >= Definition::GameSetting::LowestItemNo;
  if (isOwn || item->Kind == Definition::Item::KindID::Chip) return CoShowItem(std::move(item));
  return CoShowItem(std::move(item), {.isCompare = false});
}

std::string QuestTexts::Name(uint32_t questNo) {
  const auto row = Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Quest_QuestName, questNo);
  // A quest without a name in the database shows its number, so the text is never missing
  // altogether.
  return row ? row->Name : ToText(questNo);
}

// Only what follows the last "###" is shown: "A###B" gives "B".
std::string QuestTexts::AreaName(const Parameter::Quest::Area& area) { return Split(area.AreaName, "###").back(); }

std::string QuestTexts::Companion() {
  const auto& quest = *Global::quest;
  return quest.friendSummary ? quest.GetFriendTypeText() + " " + PlayerText::Line(quest.friendSummary->charaname) : "";
}

std::string QuestTexts::ClassLimit(const Summary& quest) {
  return quest.ClassLimit == Definition::VessaClass::None
             ? ""
             : Format("Only for {0}", Contents::Text::Database::GetName_UI_VessaClass(quest.ClassLimit));
}

void WeakPoint::Show(const char* title, bool isSecret) {
  const auto weak = Global::quest->GetCurrentEffectiveAttributes();
  std::vector<std::string> names, pictures;
  for (const auto element : weak) {
    names.push_back(ToText(element));
    pictures.push_back(LobbyUtility::GetWeekAttributeIconAssign(element));
  }
  text->text = weak.empty() && !isSecret ? "" : GetString_UI(title) + " " + (isSecret ? "???" : Join(names, ", "));
  signs->Show(isSecret ? std::vector<std::string>() : pictures);
}

void WeakPoint::Reveal() const {
  constexpr float seconds = 2;
  SceneObject* effect = SceneObject::New("Valid_Attribute", signs->object);
  effect->Add<StateAnimator>()->Play("Valid_Attribute");
  // The effect removes itself after two seconds, so nobody has to keep hold of it.
  effect->Destroy(seconds);
  Global::mainAudio->System_InterfaceAppraisedItem();
}

void MedalMarks::Show(const Summary& quest, uint32_t earned) {
  constexpr uint32_t mostMarks = 17;
  constexpr const char *ranks[]{"", "B", "A", "S"}, *open[]{"d_0099_7", "d_0099_6", "d_0099_5", "d_0099_4"};
  const std::vector<uint8_t> thresholds = RankThresholds(quest);
  std::vector<std::string> marks;
  std::string words;
  // Draws at most 17 marks, however many medals the quest has; a maximum of 0 draws none.
  for (uint32_t medal = 1; medal <= std::min(quest.CompleteMedalMax, mostMarks); ++medal) {
    std::size_t leadsTo = 0;  // a rank; of several, raids name the lowest
    // Starts at 1 because C, at index 0, is never marked. If the thresholds are 0, 3, 3, 5, the
    // third medal is marked B in a raid, where the first match stays, and A elsewhere, where the
    // last one wins.
    for (std::size_t i = 1; i < thresholds.size(); ++i)
      if (medal == thresholds[i] && (leadsTo == 0 || !quest.RaidQeustSummary)) leadsTo = i;
    marks.push_back(medal <= earned ? "d_0099_3" : open[leadsTo]);
    // With the thresholds 0, 2, 4, 6, six medals and three of them earned, the words are "★★★A☆S":
    // an earned medal hides the rank that it led to.
    words += medal <= earned ? "★" : leadsTo == 0 ? "☆" : ranks[leadsTo];
  }
  Signs::Show(marks, words);
}

void QuestRecord::Show(const Summary& quest) {
  constexpr const char *letters[]{"C", "B", "A", "S"}, *pictures[]{"d_0098_4", "d_0098_3", "d_0098_2", "d_0098_1"};
  const auto best = static_cast<std::size_t>(quest.HighestResultRank);
  // The rank serves as an index into the four letters, so a value outside them hides it; a
  // negative one turns into a huge number through the cast and fails the same test. A new quest
  // shows no rank, whatever the field holds.
  const bool hasRank = quest.Status != SummaryStatus::New && best < std::size(letters);
  rank->object->SetActive(hasRank);
  if (hasRank) rank->signs->Show({pictures[best]}, letters[best]);

  medalInfo->text = GetString_UI("quest_counter_get_medal",
                                 {{"<%high_score>", quest.MedalTotal}, {"<%max>", quest.CompleteMedalMax}});
  medals->Show(quest, quest.MedalTotal);
}

void EnemyPortrait::Show(uint32_t number) {
  using namespace EnemySerializer::Encount;
  // 0 stands for an enemy that the player isn't to know yet, and gets a secret picture to go with
  // the text.
  name->text = number == 0 ? GetString_UI("quest_counter_enemy_hidden") : GetEnemyName(number);
  // The server counts enemies differently from the pictures, so the number is converted for the
  // icon, while the name is looked up by the server's own.
  if (number != 0) return picture->Show({ItemIconManager::TargetID::Enemy, ServerEnemyIDToEnemyID(number)});
  Parameter::Item::CommonData unknown;
  unknown.IconID = ItemPicture::Secret;
  picture->Show(unknown);
}

void UIQuestButton::Show(const Summary& quest, int place, bool isSelected) {
  const bool isStory = quest.isStoryEventOnly != 0, isRaid = GlobalQuest::IsEmergencyQuest(quest.QuestNO);
  // The page reads the number back from this name when the button is touched, so it has to be the
  // place in QuestList and not the row.
  button->object->name = "UIQuestButton_" + ToText(place);
  button->ShowChosen(isSelected);
  const auto area = Global::quest->GetCurrentArea();
  const bool isHard = area && area->isHard();
  // The look of the hard kind appears only on the selected button; the others share one base.
  base->SetIdentifier(!isSelected ? "d_0105_2" : isHard ? "d_0105_3" : "d_0105_1");
  questMark->Show({isHard ? "enemy_type_icon_10" : isStory ? "d_0107_1" : "d_0107"}, isStory ? "Story" : "");
  caution->object->SetActive(quest.Caution != 0);
  hardMark->text = isHard ? "Hard" : "";
  textQuestName->text = QuestTexts::Name(quest.QuestNO);
  view->Show(quest.Stage, textQuestName->text);
  // Story quests are marked "New" whatever their status says.
  status->text = isStory || quest.Status == SummaryStatus::New ? "New"
                 : quest.Status == SummaryStatus::Cleared      ? "✓"
                                                               : "";
  constexpr uint32_t hardLevel = 60;
  // Hard quests of a season show level 60 in place of their own BossLevel; hard quests outside the
  // seasons keep theirs.
  const uint32_t level = isHard && GlobalQuest::IsSeesonQuest(quest.QuestNO) ? hardLevel : quest.BossLevel;
  textEnemyLevel->text = isStory ? "" : Format(GetString_UI("quest_emeny_level"), level);
  textQuestDrive->text = isStory ? ""
                                 : GetString_UI(isRaid ? "quest_counter_quest_drive_ex" : "quest_counter_quest_drive",
                                                {{"<%drive>", GlobalQuest::GetConsumeDrive(quest, 0)}});
}

// Has to follow Show(), whose texts it blanks. The button keeps its name and selection, so it can
// still be touched and the player is told why the quest is closed.
void UIQuestButton::ShowClosed() {
  textQuestName->text = GetString_UI("quest_counter_quest_name_unopened");
  view->name = status->text = hardMark->text = textEnemyLevel->text = textQuestDrive->text = "";
  questMark->Show({});
  caution->object->SetActive(false);
}

bool IsClosed(const Parameter::Quest::Area& area, const Summary& quest) {
  // Only areas of this category can have closed quests; elsewhere the receiveState is ignored.
  return area.Category == Definition::AreaCategory::ClassLimitation &&
         quest.receiveState != Parameter::Quest::QuestReceiveState::Receiveable;
}

bool HasNewQuest(const Parameter::Quest::Area& area) {
  // A new quest counts only if it can be received already. An area without quests has none.
  return std::ranges::any_of(area.QuestList, [](auto& quest) {
    return quest->receiveState == Parameter::Quest::QuestReceiveState::Receiveable &&
           quest->Status == SummaryStatus::New;
  });
}

void QuestListWindow::Show(Ref<Parameter::Quest::Area> area) {
  auto& quest = *Global::quest;
  const bool isSeries = area->Category == Definition::AreaCategory::ClassLimitation;
  // For a series the title is a general one and the area's name moves to its own line; otherwise
  // the title is the area's name and that line stays empty.
  windowTitle->text = isSeries ? GetString_UI("quest_counter_window_questselect") : QuestTexts::AreaName(*area);
  areaName_->text = isSeries ? QuestTexts::AreaName(*area) : "";
  const std::vector<int> places = NewestFirst(*area);
  // A selection that still leads to a quest is kept. An empty area leaves the index as it is,
  // since there is nothing to select.
  if (!quest.GetCurrentQuestSummary() && !places.empty()) quest.SelectQuestIdx = places.front();
  // Captured by value because the rows call this again on Refresh(), after Show() has returned.
  // The selected index is read from the global state each time, so a refresh is enough to move the
  // highlight.
  rows.Show(places.size(), [places, area](UIQuestButton& cell, int i) {
    const int place = places[static_cast<std::size_t>(i)];
    const Summary& shown = *area->QuestList[static_cast<std::size_t>(place)];
    cell.Show(shown, place, place == Global::quest->SelectQuestIdx);
    if (IsClosed(*area, shown)) cell.ShowClosed();
  });
  const auto selected = std::ranges::find(places, quest.SelectQuestIdx);
  // Scrolling needs the row, not the place: with the places 1, 2, 3, 0 and quest 3 selected, it
  // goes to row 2.
  if (selected != places.end()) list.viewport->ChangeScrollPositionToIndex(static_cast<int>(selected - places.begin()));
}

void QuestSummaryWindow::Setup(const Summary& quest, bool isClosed) {
  const bool isCleared = quest.Status == SummaryStatus::Cleared;
  textQuestName_->text = isClosed ? GetString_UI("quest_counter_quest_name_unopened") : QuestTexts::Name(quest.QuestNO);
  limitedClass_->text = QuestTexts::ClassLimit(quest);
  record_.Show(quest);
  // Until the quest is cleared, the portrait gets 0 and so keeps the enemy hidden.
  target_->Show(isCleared ? static_cast<uint32_t>(quest.SubjugationTargetEnemyId) : 0);
  const auto area = Global::quest->GetCurrentArea();
  const bool isCompanions = area && area->Category == Definition::AreaCategory::Gearmaid;
  // The quest's wish for secrecy counts only in the companions' areas.
  weakPoint_->Show("quest_counter_label_weakpoint", isCompanions && quest.IsEffectiveAttrSecrecy);
  item_->object->SetActive(quest.PickupItemMasterNo != 0);
  // The item's parts are hidden by now, so what they last showed can stay.
  if (quest.PickupItemMasterNo == 0) return;
  textItemName_->text = LobbyUtility::GetItemName(quest.PickupItemMasterNo);
  // The full item is preferred; without it, one is put together from the number, icon and rarity
  // that the summary holds.
  const Parameter::Item::CommonData item =
      quest.PickupItemCommon ? *quest.PickupItemCommon
                             : ToldItem(quest.PickupItemMasterNo, quest.PickupItemIcon, quest.PickupItemRarity);
  picture_->Show(item);
  using Definition::Item::KindID;
  const bool hasStars = item.Kind != KindID::Stack && item.Kind != KindID::Chip && item.Kind != KindID::Corran;
  // Stars come after the picture has been shown, and only for kinds that have them. In the
  // companions' areas they are left out, as is a rarity of 0.
  if (!isCompanions && hasStars && item.Rarity > 0) picture_->rarity->Show(item.Rarity);
}
