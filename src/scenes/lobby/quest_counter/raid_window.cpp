/*
 * Draws the two windows of the raid page: the list of raids, split into the player's own and those
 * he helps with, and the state or the rewards of the selected one. Places turns a page into
 * indexes of the area's QuestList, and the tabs, the rows and the scrolling all build on it. The
 * selection is read from Global::quest and not changed here. RaidClass tells how many triggers are
 * used or left and whether a raid is closed. Setup has to run before ItemAt, and it stores the
 * raid from which OnFrame renews the countdown.
 */
#include "scenes/lobby/quest_counter/raid_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/rich_text.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/quest/encount.hpp"
#include "scenes/lobby/quest_counter/raids.hpp"
#include "state/item_names.hpp"
#include "ui/lists/marks.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::SummaryStatus;
using Parameter::Quest::Summary;

namespace {
// Weak points that are a secret until somebody has attacked.
bool IsSecret(const Summary& raid) {
  // Only a class that counts its used triggers can have a secret. As soon as triggers are chosen
  // the raid no longer counts as closed, and the next Setup shows the weak point.
  const auto* raidClass = RaidClass::Of(raid);
  return raid.IsEffectiveAttrSecrecy && raidClass && raidClass->used && raidClass->IsClosed(raid) &&
         raid.RaidQeustSummary->PlayerAttackNum < 1;
}

// The class has a sign, which takes the colour of the raid's own element once the raid is open: the opposite of the one
// that it is weak against.
Color SignColor(const Summary& raid, const RaidClass& raidClass) {
  // The first flag that is set decides, in the order of the table: a raid weak against both fire
  // and ice gets the colour beside fire.
  constexpr struct {
    bool Summary::*isWeak;
    Color32 opposite;
  } elements[]{{&Summary::IsEffectiveAttrFire, {108, 222, 255}},   {&Summary::IsEffectiveAttrIce, {255, 110, 103}},
               {&Summary::IsEffectiveAttrThunder, {83, 255, 176}}, {&Summary::IsEffectiveAttrWind, {255, 255, 118}},
               {&Summary::IsEffectiveAttrLight, {173, 141, 255}},  {&Summary::IsEffectiveAttrDark, {255, 226, 165}}};
  // A closed raid keeps the default colour, so that the sign doesn't give its element away.
  if (!raidClass.used || raidClass.IsClosed(raid)) return {};
  for (auto& [isWeak, opposite] : elements)
    if (raid.*isWeak) return opposite.ToColor();
  return {};
}

// A single trigger isn't worth a note. With a limit of 10, 3 triggers use the yellow text and 10
// the red one.
std::string UsedText(int triggers, int most) {
  return triggers < 2 ? ""
                      : " " + Format(GetString_UI(triggers < most ? "trigger_burst_used_num_yellow"
                                                                  : "trigger_burst_used_num_red"),
                                     triggers);
}
}  // namespace

// ---- The list

void RaidButton::Show(const Summary& raid, int place, bool isSelected) {
  // The base goes first, because the lines below write over some of its parts and add to the name
  // of the quest.
  UIQuestButton::Show(raid, place, isSelected);
  const auto& boss = *raid.RaidQeustSummary;
  const bool isRelief = GlobalQuest::IsRelief(raid);
  // The name carries the index in QuestList, not the row: place 7 gives "UIQuestButton2_7", from
  // which CoSelectRaid learns what was touched.
  button->object->name = "UIQuestButton2_" + ToText(place);
  textQuestDrive->text =
      GetString_UI("quest_counter_quest_drive_ex", {{"<%drive>", Global::quest->ConsumeDriveOf(raid)}});
  // A raid of the player's own that he hasn't accepted gets no text here and keeps what the base
  // has set.
  if (boss.ReceivedCount > 0) status->text = isRelief ? "Helping" : "Accepted";
  if (boss.ReceivedCount < 1 && isRelief) status->text = "New";
  constexpr int lastPicture = 6;
  const int type = EnemySerializer::Encount::AnotherTypeCategory(static_cast<uint32_t>(boss.EnemyId));
  // Types 1 to 8 have a text. Those up to 6 have a picture of their own too, while 7 and 8 share
  // one and differ by the text.
  const std::string number = ToText(type),
                    typeText = type < 1 || type > 8 ? "" : GetString_UI("reward_enemy_type_" + number);
  mark->Show({type > lastPicture ? "d_0107" : "enemy_type_icon_0" + number}, typeText);
  // Just one of the two marks is active: the type if it has a text, otherwise the usual quest
  // mark.
  mark->object->SetActive(!typeText.empty());
  questMark->object->SetActive(typeText.empty());

  const auto* raidClass = RaidClass::Of(raid);
  keyCount->text = raidClass ? "★" : "";
  if (!raidClass) return;
  keyCount->color = SignColor(raid, *raidClass);
  textQuestName->text += UsedText(raidClass->UsedFor(raid), raidClass->most);
  // A raid to help with doesn't have to be opened by the player, so it shows no stock of triggers.
  if (isRelief) return;
  const int left = raidClass->Left();
  keyCount->text += Format(left > 0 ? " <color=#ffeb04>× {0}</color>" : " <color=#ff0000>× {0}</color>", left);
  // A closed raid that can't be opened for want of triggers is greyed, but not while it is
  // selected.
  if (raidClass->IsClosed(raid) && left < 1 && !isSelected) button->Paint(button->disableColor);
}

// Keeps the order of QuestList and leaves out entries without a raid summary, which the rows would
// dereference. For the list own, help, own it gives 0 and 2 on the first page and 1 on the other.
std::vector<int> RaidListWindow::Places(const Parameter::Quest::Area& area, bool isReliefPage) {
  std::vector<int> places;
  for (int i = 0; i < std::ssize(area.QuestList); ++i) {
    const auto& raid = *area.QuestList[static_cast<std::size_t>(i)];
    if (raid.RaidQeustSummary && GlobalQuest::IsRelief(raid) == isReliefPage) places.push_back(i);
  }
  return places;
}

void RaidListWindow::OnFrame() {
  Possession::OnFrame();
  const bool isOpen = Clock::Now() >= nextUpdate_;
  // Enable is called only when the state changes, not on every frame.
  if (update->bEnable != isOpen) update->Enable(isOpen);
}

void RaidListWindow::Show(const Parameter::Quest::Area& area, bool isReliefPage, double nextUpdate) {
  nextUpdate_ = nextUpdate;
  const DateTime end = area.EndEncountTime;
  windowTitle->text = GetString_UI("raid_event_quest_list_term", {{"<%year>", FormatValue(end.Year(), "00")},
                                                                  {"<%month>", end.Month()},
                                                                  {"<%day>", end.Day()},
                                                                  {"<%hour>", end.Hour()},
                                                                  {"<%minute>", FormatValue(end.Minute(), "00")}});
  // Counted whatever page is shown, since the tab tells the number on both.
  const std::size_t reliefs = Places(area, true).size();
  own->ShowChosen(!isReliefPage);
  own->Enable(!Places(area, false).empty());
  relief->ShowChosen(isReliefPage);
  relief->Enable(reliefs > 0);
  reliefText_->text = Format("Help wanted: {0}", reliefs);
  trade->object->SetActive(IsTriggerOffered());
  // The offer has to be checked first, because CanTradeTriggers reads its price. A greyed button
  // can still be pressed, and CoTradeTriggers then tells what is needed.
  if (IsTriggerOffered()) trade->Paint(CanTradeTriggers() ? trade->UsualColor : trade->disableColor);

  const std::vector<int> places = Places(area, isReliefPage);
  // Taken before the rows are filled anew and applied afterwards, so the list doesn't jump when it
  // is redrawn.
  const auto position = list.viewport->CaptureScrollPos();
  // The places and the list are captured by value, so the function that fills the cells doesn't
  // depend on the caller's area.
  rows.Show(places.size(), [places, list = area.QuestList](RaidButton& cell, int i) {
    const int place = places[static_cast<std::size_t>(i)];
    cell.Show(*list[static_cast<std::size_t>(place)], place, place == Global::quest->SelectQuestIdx);
  });
  // Turns the index in QuestList into a row: with places 1, 4 and 6, a selection of 4 reveals row
  // 1.
  const auto selected = std::ranges::find(places, Global::quest->SelectQuestIdx);
  list.viewport->ApplyScrollPos(position);
  if (selected != places.end()) list.viewport->Reveal(static_cast<int>(selected - places.begin()));
}

// ---- What is known of a raid

void RaidInfoWindow::OnBuilt() {
  Possession::OnBuilt();
  damage_.viewport->ScrollRange = {320, 120};
  fighters_.Build({.rows = 5, .space = {0, 40}});
}

// Fills both pages every time; the tabs decide only which one is active. The raid must have its
// raid summary.
void RaidInfoWindow::Setup(const Parameter::Quest::Area& area, Ref<Summary> raid, bool isRewardPage) {
  raid_ = raid;
  const auto& boss = *raid->RaidQeustSummary;
  details->ShowChosen(!isRewardPage);
  rewards->ShowChosen(isRewardPage);
  progress_->SetActive(!isRewardPage);
  reward_->SetActive(isRewardPage);

  // Negative hit points count as a full meter: -1 of 5000 shows 5000, while 0 stays 0.
  const int64_t hp = boss.RaidBossCurrentHp < 0 ? boss.RaidBossMaxHp : boss.RaidBossCurrentHp;
  boss_->Show(static_cast<uint32_t>(raid->SubjugationTargetEnemyId));
  limitedClass_->text = QuestTexts::ClassLimit(*raid);
  // The maximum is held at 1 or more, so that the meter never gets a length of zero.
  meterHp_->StartMeter(static_cast<float>(std::max<int64_t>(boss.RaidBossMaxHp, 1)), static_cast<float>(hp));
  discoverer_->text =
      boss.EncountCharaName.empty() ? "" : Format("Found by {0}", PlayerText::Line(boss.EncountCharaName));
  memberNum_->text = GetString_UI("quest_counter_raid_attack_num", {{"<%num>", boss.PlayerAttackNum}});
  if (boss.DamageToRaidBoss > 0) memberNum_->text += Format(", {0:N0} damage", boss.DamageToRaidBoss);
  weakPoint_->Show("quest_counter_label_weakpoint", IsSecret(*raid));
  limitedRecord_->SetActive(raid->ClassLimit != Definition::VessaClass::None);
  record_.Show(*raid);
  damage_.viewport->object->SetActive(!raid->charaDamageToRaidBoss.empty());
  fighters_.Show(raid->charaDamageToRaidBoss.size(), [raid](Fighter& cell, int i) {
    const auto& fighter = raid->charaDamageToRaidBoss[static_cast<std::size_t>(i)];
    cell.charaName->text = PlayerText::Line(fighter.charaName);
    cell.damage->text = Format("{0:N0}", fighter.damageToRaidBoss);
  });
  // Called at once, so the text of the previous raid doesn't stand until the next beat.
  ShowRank();

  // The first three are one raid in three grades. Whoever wins them all gets a coin.
  constexpr const char* grades[]{"Beginner", "Intermediate", "Advanced"};
  std::vector<std::string> texts;
  bool isWon = true;
  // With fewer than three raids only those present are looked at. One that isn't cleared is enough
  // to make isWon false.
  for (std::size_t i = 0; i < std::min(area.QuestList.size(), std::size(grades)); ++i) {
    const bool isCleared = area.QuestList[i]->Status == SummaryStatus::Cleared;
    texts.push_back(isCleared ? RichText::Color(std::string("✓ ") + grades[i], RichText::lime) : grades[i]);
    isWon &= isCleared;
  }
  grades_->text = Join(texts, "  ");
  areaClear_->text->text = "A Plumkin coin for all grades";
  areaClear_->signs->Show({isWon ? "plumkinmedal_claar" : "plumkinmedal_nomal"}, isWon ? "✓" : "");

  // Copied from back to front, so the last entries are the ones that survive the cut.
  std::vector<Parameter::Quest::RewardItemSummary> given(boss.otherRewardItems.rbegin(), boss.otherRewardItems.rend());
  // Leaves room for the rare reward that goes in front: of 12 rewards 8 stay, and with the rare
  // one they fill the 9 cells.
  if (given.size() >= cells_.size()) given.resize(cells_.size() - 1);
  if (!boss.rareRewardItems.empty()) given.insert(given.begin(), boss.rareRewardItems.front());
  // Emptied first, so that a cell without a known item gives null in ItemAt and not the item of
  // the raid shown before.
  items_.assign(cells_.size(), nullptr);
  for (std::size_t i = 0; i < cells_.size(); ++i) {
    cells_[i]->object->SetActive(i < given.size());
    if (i >= given.size()) continue;
    const auto& known = Global::quest->RaidCharaItemCommon;
    const auto item = std::ranges::find(known, given[i].MasterNo, [](auto& each) { return int64_t{each.masterno}; });
    // Only an item found in this list can be looked at closely. For the others the cell shows
    // number and icon, and touching it opens nothing.
    if (item != known.end()) items_[i] = ItemSerializer::CommonData::CommonDataConverter(*item);
    cells_[i]->itemName->text = LobbyUtility::GetItemName(given[i].MasterNo, given[i].GiveNumber);
    cells_[i]->dropRate->object->SetActive(given[i].IsDropRateUp != 0);
    cells_[i]->item->Show(items_[i] ? *items_[i] : ToldItem(given[i].MasterNo, given[i].Icon));
  }
}

// The rank that can still be reached, and for how long.
void RaidInfoWindow::ShowRank() {
  // Frames may come before the first Setup, when there is no raid yet.
  if (!raid_) return;
  const auto& boss = *raid_->RaidQeustSummary;
  if (boss.ReceivedCount < 1 && !GlobalQuest::IsRelief(*raid_)) {
    time_->text = GetString_UI("quest_counter_raid_not_accept");
    return;
  }
  const auto rank = GlobalQuest::GetRaidRank(boss);
  const int left = rank.ClearTimeThresholdDiff;
  // Thresholds above 1 have a text without a time. Otherwise 0 stands for S, and the seconds left
  // are split up: 3725 becomes 01, 02 and 05.
  time_->text = rank.ClearTimeThreshold > 1 ? GetString_UI("quest_counter_raid_current_new_rank_b")
                                            : GetString_UI("quest_counter_raid_current_new_rank",
                                                           {{"<%rank>", rank.ClearTimeThreshold == 0 ? "S" : "A"}}) +
                                                  " " +
                                                  GetString_UI("quest_counter_raid_current_new_rank_time",
                                                               {{"<%hh>", FormatValue(left / 3600, "00")},
                                                                {"<%mm>", FormatValue(left % 3600 / 60, "00")},
                                                                {"<%ss>", FormatValue(left % 60, "00")}});
}

void RaidInfoWindow::OnFrame() {
  Possession::OnFrame();
  if (IsBeat(1)) ShowRank();
}
