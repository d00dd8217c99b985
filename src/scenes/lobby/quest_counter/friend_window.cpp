/*
 * Fills the page on which the player picks a friend or guest to come along, and keeps the waiting
 * times on it current. Show applies the filter, stores the result in shown_ and hands the list a
 * callback that fills a cell from that store. At, OnFrame and the callback all read shown_, so a
 * cell number has a meaning only after Show. A press goes through ChangeFilter, which alters the
 * caller's filter; Show has to follow before the page reflects it.
 */
#include "scenes/lobby/quest_counter/friend_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_friend.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetName_UI_VessaClass;
using Contents::Text::Database::GetString_UI;

namespace {
constexpr Color Resting{200 / 255.0f, 54 / 255.0f, 42 / 255.0f};

// What the list is sorted by comes first.
void ShowSkills(const FriendSelectListItem& row, const CompanionUiInfo::ClassSkill& skill,
                FriendFilter::SortType order) {
  using Order = FriendFilter::SortType;
  struct Skill {
    const char *name, *picture;
    int level;
  };
  std::vector<Skill> skills{{"ATK", "friendassist_attack_", skill.AttackLv},
                            {"HP", "friendassist_hp_", skill.HPLv},
                            {"CP", "friendassist_cp_", skill.CPLv}};
  // Sorted by HP, first points at entry 1 and the rotation gives HP, ATK, CP; by CP it gives CP,
  // ATK, HP. The other two keep their order, and any other sort leaves ATK in front.
  const auto first = skills.begin() + (order == Order::FriendClassSkillHp   ? 1
                                       : order == Order::FriendClassSkillCp ? 2
                                                                            : 0);
  std::rotate(skills.begin(), first, first + 1);
  // Comes after the rotation, since first counts from the full list. Skills without a level leave
  // no gap: with ATK 0, HP 3 and CP 2, two icons are filled and the third is hidden.
  std::erase_if(skills, [](const Skill& each) { return each.level <= 0; });
  for (std::size_t i = 0; i < row.classSkills.size(); ++i) {
    auto& shown = *row.classSkills[i];
    shown.object->SetActive(i < skills.size());
    if (i >= skills.size()) continue;
    shown.picture->Show({skills[i].picture + ToText(skills[i].level)}, skills[i].name);
    shown.level->text = "+" + ToText(skills[i].level);
  }
}
}  // namespace

void FriendSelectListItem::SetNumber(int number) {
  // Appends, so a cell may be numbered only once: a second call with 2 would turn a name ending in
  // 2 into one ending in 22. The child chips get their whole name anew.
  for (SceneObject* part : {listItemButton->object, chipPaletteIcon->object, weaponButton->object})
    part->name += ToText(number);
  for (std::size_t i = 0; i < childrenChips.size(); ++i)
    childrenChips[i]->object->name = Format("UIChildChipButton{0}{1}", number, i);
}

void FriendSelectListItem::Show(const CompanionUiInfo& one, FriendFilter::SortType order) {
  charaName->text = PlayerText::Line(one.charaName);
  className->text = GetName_UI_VessaClass(one.vessaClass);
  classIcon->SetIdentifier(Contents::Text::Database::GetIdentifer_UI_VessaIcon(one.vessaClass));
  level->text = GetString_UI("quest_counter_lv") + ToText(one.classLevel);
  ShowSkills(*this, one.vessaClassSkill, order);
  uiRankingTitleBanner->Setup(one.rankingTitleQuestType, static_cast<uint32_t>(one.rankingTitleNumber),
                              Global::friend_->RankingTitleJoinRankingNumber);
  chipPaletteIcon->object->SetActive(one.chip && one.chip->Index != 0);
  if (one.chip) {
    chipPaletteIcon->SetUp(one.chip);
    // The level goes on a second line behind the name that SetUp leaves. The separate level
    // display is still asked for isHighest, then hidden.
    chipPaletteIcon->ChipName->text += "\n" + GetString_UI("quest_counter_lv") + ToText(one.chip->Dynamic.Level) +
                                       (chipPaletteIcon->level->isHighest ? " MAX" : "");
    chipPaletteIcon->level->Hide();
  }
  // What is lent counts as the friend's slot, and isGuest keeps ChildChip::Show from drawing free
  // places for guests.
  const LinkedChips lent{one.chip, one.childrenChips, LinkedChips::ChipSlot::SlotFriend, one.isGuest};
  for (std::size_t i = 0; i < childrenChips.size(); ++i) childrenChips[i]->Show(lent, i);
  weaponButton->object->SetActive(one.weaponBaseData != nullptr);
  if (one.weaponBaseData) itemIcon->Show(*one.weaponBaseData);
  ShowWait(one);
}

void FriendSelectListItem::ShowWait(const CompanionUiInfo& one) {
  // Rounds up to whole minutes, so that the text doesn't read zero while someone still rests: 1
  // second gives 1 minute, and 3601 seconds give 61, shown as 1 hour and 1 minute.
  const int wait = one.Wait(), minutes = (wait + 59) / 60;
  waitText->text = wait == 0
                       ? GetString_UI("quest_counter_accompany_ok")
                       : GetString_UI("quest_counter_accompany_ng", {{"<%h>", minutes / 60}, {"<%m>", minutes % 60}});
  waitText->plate = wait == 0 ? UICommonButton::UsualColor : Resting;
  listItemButton->Enable(wait == 0);
}

void FriendWindow::OnBuilt() {
  Possession::OnBuilt();
  // The order matters: ChangeFilter stores the index as FilterType, so 04_Thunder is 3. Without
  // its first three characters the name serves as the caption.
  for (std::string name : {"01_All", "02_Fire", "03_Ice", "04_Thunder", "05_Wind", "06_Light", "07_Darkness"}) {
    elements_.push_back(filters_->Demand<UICommonButton>(name));
    filters_->Demand<TextMesh>(name + "/Text")->text = name.substr(3);
  }
  limitedText_->text = GetString_UI("fellow_list_filter_limit_effect_title");
  orderTitle_->text = GetString_UI("fellow_list_sort_order_title");
  list_.viewport->ScrollRange = {880, 264};
  rows_.Build({.rows = 4, .space = {0, 88}});
}

void FriendWindow::Show(const Companions& people, const FriendFilter& filter, bool isGuestPage, bool hasFriends) {
  // With friends, tab 0 is theirs and tab 1 the guests'. Without them tab 0 becomes the guests'
  // and is marked only if isGuestPage is true, so the caller has to pass it that way.
  for (std::size_t i = 0; i < tabs_.size(); ++i) {  // whoever has no friends sees the guests on the only one
    const bool isOfFriends = i == 0 && hasFriends;
    tabs_[i]->icon->SetIdentifier(isOfFriends ? "d_0100_4" : "d_0100_3");
    tabs_[i]->text->text = isOfFriends ? "Friends" : "Guests";
    tabs_[i]->ShowChosen(isOfFriends != isGuestPage);
  }
  tabs_[1]->object->SetActive(hasFriends);
  for (std::size_t i = 0; i < elements_.size(); ++i) elements_[i]->ShowChosen(static_cast<int>(i) == filter.FilterType);
  limited_->ShowChosen(filter.IsLimitedEffectFilterEnabled);
  orderText_->text = FellowListSortInfo::TextOf(filter.OrderType);

  // Has to precede rows_.Show, whose callback indexes shown_.
  shown_ = filter.Apply(people);
  BlankGuide_->text = !shown_.empty()  ? ""
                      : people.empty() ? "Nobody can come along."
                                       : "Nobody fits what you have chosen above.";
  // The order is copied, as the callback may run after this call, when the reference to the filter
  // is no longer good.
  rows_.Show(shown_.size(), [this, order = filter.OrderType](FriendSelectListItem& cell, int i) {
    cell.Show(shown_[static_cast<std::size_t>(i)], order);
  });
}

const CompanionUiInfo* FriendWindow::At(int cell) const {
  const int entry = rows_.EntryOf(cell);
  return entry < 0 ? nullptr : &shown_[static_cast<std::size_t>(entry)];
}

void FriendWindow::ChangeFilter(const Press& press, FriendFilter& filter) const {
  for (std::size_t i = 0; i < elements_.size(); ++i)
    if (elements_[i]->Sent(press)) filter.FilterType = static_cast<int>(i);
  if (limited_->Sent(press)) filter.IsLimitedEffectFilterEnabled = !filter.IsLimitedEffectFilterEnabled;
}

void FriendWindow::OnFrame() {
  Possession::OnFrame();
  // Refreshes just the waiting part and not whole cells. Whoever becomes ready meanwhile can be
  // pressed without another Show.
  if (!IsBeat(1)) return;
  for (int cell = 0; cell < std::ssize(rows_.Cells()); ++cell)
    if (auto* one = At(cell)) rows_.Cells()[static_cast<std::size_t>(cell)]->ShowWait(*one);
}
