/*
 * Fills the windows about companions: the large view of one, the gauge towards what comes next,
 * and the list to choose from. The list keeps what Setup gave it; its Show copies the companions
 * of the current tab, sorts them and draws the rows. Turn changes the tab or the order and calls
 * Show again, and Touched leads from a row back to its companion through that sorted copy.
 */
#include "scenes/story/side/companion_windows.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "base/format.hpp"
#include "base/sort_keys.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/side_story.hpp"
#include "model/item/master_no.hpp"

using namespace Contents::Text::Database;

namespace {
constexpr int BestFriends = 5, AllClear = 5, LastStage = 5;
constexpr Color Shadow{0.3f, 0.3f, 0.3f};  // of whom the player doesn't have yet

using Companion = Ref<Gearmaid>;
int64_t SortOrder(const Companion& one) { return one->SortOrder; }
bool IsAlreadyHave(const Companion& one) { return one->IsAlreadyHave; }

// Open stories; nobody begins one without the companion's chip.
int64_t OpenStories(const Companion& one) {
  // The -1 puts companions whom the player lacks behind those with 0 open stories when the list is
  // sorted by progress.
  return one->IsAlreadyHave ? std::clamp(one->QuestReleaseLevel, 0, AllClear) : -1;
}
// Each story that the player has lived through has brought the two closer.
int64_t ClearedStories(const Companion& one) {
  // Friendship runs one ahead of the stories: level 3 with four open ones means 2 cleared. Level 0
  // would give -1, so the result is raised to 0.
  return std::max<int64_t>(std::min<int64_t>(OpenStories(one), FriendshipOf(*one) - 1), 0);
}

std::string StoriesText(const Companion& one) {
  if (!HasStories(*one) || !one->IsAlreadyHave) return "";
  const int64_t open = OpenStories(one), cleared = ClearedStories(one);
  if (open == AllClear) return "All stories";
  return Format("Stories: {0}", cleared) + (cleared < open ? ", and a new one" : "");
}
}  // namespace

bool HasStories(const Gearmaid& companion) {
  return !WPCSideStoryDefinition::IsNoSideStoryChip(companion.GearmaidID, companion.isForceRelease);
}
std::string NoStoriesText(const Gearmaid& companion) {
  return "There are no stories about " + GetText_UI_GearmaidName(companion.GearmaidID) + ".";
}
int FriendshipOf(const Gearmaid& companion) { return std::clamp(companion.FriendshipLevel, 0, BestFriends); }

void FriendshipGauge::Show(const Gearmaid& companion, bool isComplete) {
  // A complete companion gets the present gauge, whether she has stories or not. The reference
  // points at one of the three members, so comparing addresses below finds the two to hide.
  const auto& shown = isComplete ? present : HasStories(companion) ? story : friendship;
  for (auto* meter : {&story, &friendship, &present}) (*meter)->object->SetActive(meter == &shown);
  // At level 0 the gauge stays empty whatever the experience says, and the maximum is at least 1
  // so that the meter has a length.
  const int exp = companion.FriendshipLevel == 0 ? 0 : companion.QuestReleaseExp;
  shown->StartMeter(static_cast<float>(std::max(companion.QuestReleaseMaxExp, 1)), static_cast<float>(exp));
}

void GearmaidWindow::Show(const Gearmaid& companion) {
  previousText->text = "<";
  nextText->text = ">";
  // Picture and shade are set together, and not again while the same companion stays on show.
  if (ChangeTo(shown_, companion.GearmaidID))
    picture->ShowCompanion(companion.GearmaidID, companion.IsAlreadyHave ? Color() : Shadow);
  name->text = GetText_UI_GearmaidName(companion.GearmaidID);
  const int level = FriendshipOf(companion);
  friendship->text = level == 0 ? GetString_UI("sidestory_memlevel0")
                                : Format(GetString_UI("SideSt_Bonds_Lv"),
                                         level == BestFriends ? GetString_UI("SideSt_Bonds_LvMAX") : ToText(level));
  stage->text = HasStories(companion) && level < BestFriends
                    ? Format(GetString_UI("SideSt_Memorial_Label"), companion.StageNo)
                    : "";
  gauge->Show(companion, level == BestFriends);
}

void CharaSideStoryWindowButton::Show(const Ref<Gearmaid>& one, bool isChosen) {
  const Gearmaid& companion = *one;
  button->ShowChosen(isChosen);
  name->text = GetText_UI_GearmaidName(companion.GearmaidID);
  Parameter::Item::CommonData chip;
  // This fills just the part of the chip that identifies it; icon and name must follow before the
  // picture is shown.
  static_cast<Parameter::Item::MasterNO&>(chip) = ItemSerializer::MasterNO::LongToMasterNO(companion.MasterNo);
  chip.IconID = companion.IconNo;
  chip.Name = name->text;
  icon->Show(chip);
  icon->icon->ChangeColor(companion.IsAlreadyHave ? Color() : Shadow);
  stories->text = StoriesText(one);
  // A row is complete by its open stories, while GearmaidWindow goes by the level of friendship.
  const bool isComplete = companion.IsAlreadyHave && companion.QuestReleaseLevel >= AllClear;
  gauge->Show(companion, isComplete);
  // The stage is joined to the text set above. Without that text, as for a companion not yet
  // owned, Trim removes the leading blanks.
  if (HasStories(companion) && !isComplete)
    stories->text = Trim(stories->text + "  " +
                         Format(GetString_UI("SideSt_Memorial_Label"), std::clamp(companion.StageNo, 1, LastStage)));
}

void CharaSideStorySelectWindow::Setup(Gearmaids companions, int chosen, Category category, SortType order) {
  companions_ = std::move(companions);
  chosen_ = chosen;
  // One character is enough for the second tab. Without any, the choice falls back to the
  // companions, since a hidden tab over an empty list would leave nothing to see.
  const bool hasCharacters = std::ranges::any_of(
      companions_, [](auto& one) { return !WPCSideStoryDefinition::IsGearmaidChip(one->GearmaidID); });
  charactersTab_->object->SetActive(hasCharacters);
  category_ = hasCharacters && category == Category::Character ? category : Category::Gearmaid;
  // The order may come from stored data and serves as an index in Show, so a value outside the
  // enum becomes SortOrder.
  order_ = order >= SortType::SortOrder && order < SortType::Max ? order : SortType::SortOrder;
  Show();
}

void CharaSideStorySelectWindow::Show() {
  // One entry for each SortType before Max, in the order of the enum. The names below run
  // parallel, so a new type needs a line in both.
  static const std::vector<SortKeys<Companion>> orders{
      {Rising(SortOrder)},
      {First(IsAlreadyHave), Rising(SortOrder)},
      {Falling(OpenStories), Falling(ClearedStories), Rising(SortOrder)}};
  constexpr const char* names[]{"wpc_list_sorttype_id", "wpc_list_sorttype_isalreadyhave",
                                "wpc_list_sorttype_progress"};
  const auto order = static_cast<std::size_t>(order_);
  orderText_->text = GetString_UI(names[order]);
  MarkTab(*companionsTab_, category_ == Category::Gearmaid);
  MarkTab(*charactersTab_, category_ == Category::Character);
  // The rows refer to places in shown_, so it must be filled and sorted before they are drawn.
  shown_.clear();
  std::ranges::copy_if(companions_, std::back_inserter(shown_), [this](auto& one) {
    return WPCSideStoryDefinition::IsGearmaidChip(one->GearmaidID) == (category_ == Category::Gearmaid);
  });
  SortBy(shown_, orders[order]);
  rows.Show(shown_.size(), [this](CharaSideStoryWindowButton& cell, int i) {
    const auto& one = shown_[static_cast<std::size_t>(i)];
    cell.Show(one, one->GearmaidID == chosen_);
  });
}

bool CharaSideStorySelectWindow::Turn(std::string_view message) {
  // After the last order the first comes again: Progress is 2, and 3 % 3 gives 0.
  if (message == orderButton_->object->name)
    order_ = static_cast<SortType>((static_cast<int>(order_) + 1) % static_cast<int>(SortType::Max));
  else if (message == companionsTab_->object->name)
    category_ = Category::Gearmaid;
  else if (message == charactersTab_->object->name)
    category_ = Category::Character;
  else
    return false;
  Show();
  return true;
}

// Null when the press hit no row. The companion still belongs to the window's list, so the pointer
// is for use while that lasts.
const Gearmaid* CharaSideStorySelectWindow::Touched(std::string_view message) const {
  const int entry = rows.Touched(message, CharaSideStoryWindowButton::Name);
  return entry < 0 ? nullptr : shown_[static_cast<std::size_t>(entry)].get();
}
