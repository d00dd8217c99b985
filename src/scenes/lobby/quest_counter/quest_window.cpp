#include "scenes/lobby/quest_counter/quest_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/rich_text.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/encount.hpp"
#include "net/messages/friend.hpp"
#include "state/global_quest.hpp"
#include "state/item_names.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::HighestResultRank;
using Definition::SummaryStatus;
using Parameter::Quest::Summary;

namespace {
// By number. Several players may ask for help with the same raid, whose places then stay in order.
std::vector<int> NewestFirst(const Parameter::Quest::Area& area) {
  std::vector<int> places;
  for (int i = 0; i < std::ssize(area.QuestList); ++i) places.push_back(i);
  std::ranges::stable_sort(places, std::greater(),
                           [&](int place) { return area.QuestList[static_cast<std::size_t>(place)]->QuestNO; });
  return places;
}
}  // namespace

Parameter::Item::CommonData ToldItem(int64_t masterNo, const std::string& icon, int rarity) {
  Parameter::Item::CommonData item;
  static_cast<Parameter::Item::MasterNO&>(item) = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  item.IconID = TryParse<uint64_t>(icon).value_or(0);
  item.Rarity = rarity;
  return item;
}

std::string QuestTexts::Name(uint32_t questNo) {
  const auto row = Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Quest_QuestName, questNo);
  return row ? row->Name : ToText(questNo);
}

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

std::string QuestTexts::RankMedals(const std::vector<uint8_t>& thresholds, int earned) {
  constexpr int most = 12;  // that can be counted at a glance
  if (thresholds.size() != 4) return "";
  if (thresholds[3] > most)
    return Format("Rank B: {0}, A: {1}, S: {2}", int{thresholds[1]}, int{thresholds[2]}, int{thresholds[3]});
  std::string text;
  for (int medal = 1; medal <= thresholds[3]; ++medal) {
    text += medal <= earned ? RichText::Color("★", RichText::yellow) : "☆";
    for (std::size_t rank = 1; rank < thresholds.size(); ++rank)
      if (medal == thresholds[rank]) text += std::string(" ") + "CBAS"[rank] + (rank < 3 ? "  " : "");
  }
  return text;
}

void WeakPoint::Show(const char* title, bool isSecret) {
  const auto weak = Global::quest->GetCurrentEffectiveAttributes();
  std::vector<std::string> names;
  for (const auto element : weak) names.push_back(ToText(element));
  text_->text = weak.empty() && !isSecret ? "" : GetString_UI(title) + " " + (isSecret ? "???" : Join(names, ", "));
  for (std::size_t i = 0; i < std::size(elements_); ++i) {
    const auto element = static_cast<Definition::MagicAttribute>(i);
    elements_[i]->SetIdentifier(LobbyUtility::GetWeekAttributeIconAssign(element));
    elements_[i]->object->SetActive(!isSecret && std::ranges::count(weak, element) > 0);
  }
}

void EnemyPortrait::Show(uint32_t number) {
  using namespace EnemySerializer::Encount;
  name->text = number == 0 ? GetString_UI("quest_counter_enemy_hidden") : GetEnemyName(number);
  if (number != 0) return picture->Show({ItemIconManager::TargetID::Enemy, ServerEnemyIDToEnemyID(number)});
  Parameter::Item::CommonData unknown;
  unknown.IconID = ItemPicture::Secret;
  picture->Show(unknown);
}

void UIQuestButton::Show(const Summary& quest, int place, bool isSelected) {
  const bool isStory = quest.isStoryEventOnly != 0, isRaid = GlobalQuest::IsEmergencyQuest(quest.QuestNO);
  button->object->name = "UIQuestButton_" + ToText(place);
  button->ShowChosen(isSelected);
  textQuestName->text = (quest.Caution != 0 ? "! " : "") + QuestTexts::Name(quest.QuestNO);
  view->Show(quest.Stage, textQuestName->text);
  status->text = isStory || quest.Status == SummaryStatus::New ? "New"
                 : quest.Status == SummaryStatus::Cleared      ? "✓"
                                                               : "";
  constexpr uint32_t hardLevel = 60;
  const auto area = Global::quest->GetCurrentArea();
  const bool isHard = area && area->isHard() && GlobalQuest::IsSeesonQuest(quest.QuestNO);
  textEnemyLevel->text =
      isStory ? "" : Format(GetString_UI("quest_emeny_level"), isHard ? hardLevel : uint32_t{quest.BossLevel});
  textQuestDrive->text = isStory ? ""
                                 : GetString_UI(isRaid ? "quest_counter_quest_drive_ex" : "quest_counter_quest_drive",
                                                {{"<%drive>", GlobalQuest::GetConsumeDrive(quest, 0)}});
}

void UIQuestButton::ShowClosed() {
  textQuestName->text = GetString_UI("quest_counter_quest_name_unopened");
  view->name = status->text = textEnemyLevel->text = textQuestDrive->text = "";
}

bool IsClosed(const Parameter::Quest::Area& area, const Summary& quest) {
  return area.Category == Definition::AreaCategory::ClassLimitation &&
         quest.receiveState != Parameter::Quest::QuestReceiveState::Receiveable;
}

bool HasNewQuest(const Parameter::Quest::Area& area) {
  return std::ranges::any_of(area.QuestList, [](auto& quest) {
    return quest->receiveState == Parameter::Quest::QuestReceiveState::Receiveable &&
           quest->Status == SummaryStatus::New;
  });
}

void QuestListWindow::Show(Ref<Parameter::Quest::Area> area) {
  auto& quest = *Global::quest;
  windowTitle->text = QuestTexts::AreaName(*area);
  const std::vector<int> places = NewestFirst(*area);
  if (!quest.GetCurrentQuestSummary() && !places.empty()) quest.SelectQuestIdx = places.front();
  rows.Show(places.size(), [places, area](UIQuestButton& cell, int i) {
    const int place = places[static_cast<std::size_t>(i)];
    const Summary& shown = *area->QuestList[static_cast<std::size_t>(place)];
    cell.Show(shown, place, place == Global::quest->SelectQuestIdx);
    if (IsClosed(*area, shown)) cell.ShowClosed();
  });
  const auto selected = std::ranges::find(places, quest.SelectQuestIdx);
  if (selected != places.end()) list.viewport->ChangeScrollPositionToIndex(static_cast<int>(selected - places.begin()));
}

void QuestSummaryWindow::Setup(const Summary& quest, bool isClosed) {
  const bool isCleared = quest.Status == SummaryStatus::Cleared;
  const auto rank = static_cast<std::size_t>(quest.HighestResultRank);
  textQuestName_->text = isClosed ? GetString_UI("quest_counter_quest_name_unopened") : QuestTexts::Name(quest.QuestNO);
  limitedClass_->text = QuestTexts::ClassLimit(quest);
  clearRank_->text = quest.Status == SummaryStatus::New || rank > 3 ? "" : std::string("Best rank: ") + "CBAS"[rank];
  textMedalInfo_->text = GetString_UI("quest_counter_get_medal",
                                      {{"<%high_score>", quest.MedalTotal}, {"<%max>", quest.CompleteMedalMax}});
  const auto area = Global::quest->GetCurrentArea();
  const bool isCompanions = area && area->Category == Definition::AreaCategory::Gearmaid;
  const bool hasRanks = !isCompanions || quest.ResultRankThreshold.size() == 4;
  ranks_->text = QuestTexts::RankMedals(hasRanks ? quest.ResultRankThreshold : std::vector<uint8_t>{0, 2, 4, 6},
                                        static_cast<int>(quest.MedalTotal));
  target_->Show(isCleared ? static_cast<uint32_t>(quest.SubjugationTargetEnemyId) : 0);
  weakPoint_->Show("quest_counter_label_weakpoint", isCompanions && quest.IsEffectiveAttrSecrecy);
  item_->object->SetActive(quest.PickupItemMasterNo != 0);
  if (quest.PickupItemMasterNo == 0) return;
  textItemName_->text = LobbyUtility::GetItemName(quest.PickupItemMasterNo);
  picture_->Show(quest.PickupItemCommon
                     ? *quest.PickupItemCommon
                     : ToldItem(quest.PickupItemMasterNo, quest.PickupItemIcon, quest.PickupItemRarity));
}
