// What the player has gained: a level, items and chips.
#include <algorithm>
#include <set>

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/survival.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/detail_column.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/survival_result_dialog.hpp"
#include "ui/lists/cell_list.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Tarvex::Common::O::Quest::ResultType;
using Kind = QuestResultUiParameter::ResultSceneType;

namespace {
// The figures before and after.
struct LevelUpUI : CMotion::Possession {
  Child<WordPicture> title{this, "Title"};
  Child<TextMesh> vessaClass{this, "Class"};
  ScrollArea area{this, "Figures"};
  // This takes area in its initialiser, so it has to stay declared below it: members are built in
  // the order of declaration.
  DetailColumn rows{area};
  Child<GoOnButton> skip{this, "UISkipButton"};

  // Title, class and one row per pair of figures, taken from the report's before and after. The
  // window has to be filled before it is opened, as CoShowLevelUp does.
  void Fill(const QuestResultUiParameter& report) {
    const auto &before = report.before, &after = report.after;
    title->Show({}, "LEVEL UP");
    area.viewport->ScrollRange = {760, 250};
    vessaClass->text = Contents::Text::Database::GetName_UI_VessaClass(Global::player->Avatar.VessaClass);
    rows.Line({Change("Level", before.amass.Level, after.amass.Level)});
    rows.Line(
        {Change("HP", before.maxpoint.HP, after.maxpoint.HP), Change("CP", before.maxpoint.CP, after.maxpoint.CP)});
    // std::tie holds references into the report and the const reference keeps that tuple alive to
    // the end of Fill, so no status is copied.
    const auto& [was, is] = std::tie(before.status, after.status);
    // The labels and the fields differ in name: StrikeDefence is fed from Defense, FireArmDefence
    // from Reflexes and TechnicDefence from Mental.
    rows.Line({Change("Strike", was.Strike, is.Strike), Change("StrikeDefence", was.Defense, is.Defense)});
    rows.Line({Change("FireArm", was.FireArm, is.FireArm), Change("FireArmDefence", was.Reflexes, is.Reflexes)});
    rows.Line({Change("Technic", was.Technic, is.Technic), Change("TechnicDefence", was.Mental, is.Mental)});
  }

  // 10 and 12 give "10 > 12" with the 12 in colour, 10 and 10 give a plain "10 > 10". Only
  // equality is tested, so a figure that fell would be coloured too.
  static DetailColumn::Figure Change(const char* name, int before, int after) {
    const std::string shown = std::to_string(after);
    return {name, std::to_string(before) + " > " + (before == after ? shown : RichText::Color(shown, "#E25F04"))};
  }
};

// Chips that are worth a window of their own. Beginners see each one.
bool IsPresented(const QuestResultUiItem& item) {
  // The limit itself is still usual: once the tutorial is over, a new chip needs a rarity of 7 or
  // more.
  constexpr int usual = 6;
  // commonData is tested before it is read, so an item without it is simply not presented.
  // CoReveal relies on this when it passes commonData on.
  return item.newItem && item.commonData && item.commonData->Kind == KindID::Chip &&
         (item.rarity > usual || !Global::system->IsTutorialOver());
}

struct ItemResultNewItemControl : CMotion::Possession {
  Child<WordPicture> title{this, "Title"};
  Child<ItemPicture> picture{this, "Picture", [](ItemPicture& part) { part.object->localScale = {200, 200, 1}; }};
  Child<ChipRarityEffect> rarity{this, "RarityEffect"};
  Child<TextMesh> chipName{this, "Name"};
  Child<UICommonButton> details{this, "UIItemDetailButton"};
  Child<GoOnButton> next{this, "UINextButton"};

  void Show(const Parameter::Item::CommonData& chip) {
    title->Show({}, "NEW CHIP");
    // The placeholder is set ahead of Show, so that the picture already has it when the chip's own
    // image is asked for.
    picture->placeholder = "d_0135";
    picture->Show(chip, true);
    rarity->Show(chip.Rarity, chip.Kind);
    chipName->text = chip.Name;
  }
};

// What is announced before the first of its items, and once.
const char* AnnouncementOf(ResultType type) {
  // The three clear time types share one text. CoReveal remembers texts and not types, so together
  // they are announced once. A null means that the type has no announcement.
  switch (type) {
    case ResultType::QuestClearResult: return "CLEAR REWARD";
    case ResultType::AreaMedalBonus: return "MEDAL BONUS";
    case ResultType::ClearTimeBonusNormal:
    case ResultType::ClearTimeBonusSilver:
    case ResultType::ClearTimeBonusGold: return "BLOCK REWARD";
    default: return nullptr;
  }
}

// They have windows of their own later.
bool IsShownLater(ResultType type) {
  using enum ResultType;
  // A type in this list is left out everywhere here: it gets no cell, no announcement and no
  // pause, and a report with nothing else opens no item window unless there are jewels.
  constexpr ResultType later[]{AreaClearBonus,     GradeBonusEasy,        GradeBonusNormal,    GradeBonusHard,
                               GradeBonusVeryHard, TotalClearBonusSilver, TotalClearBonusGold, CompleteGoldClear};
  return std::ranges::count(later, type) > 0;
}

// The others are money, which is announced with its amount.
bool HasCell(const QuestResultUiItem& item) {
  // Money loses its cell only as an AreaMedalBonus, where CoAnnounceReward tells the sum. A Corran
  // item of another type, such as QuestClearResult, is shown in a cell like the rest.
  return !IsShownLater(item.resultType) &&
         (item.resultType != ResultType::AreaMedalBonus ||
          ItemSerializer::MasterNO::LongToMasterNO(item.masterNo).Kind != KindID::Corran);
}
}  // namespace

// The items, which appear one after the other.
class ItemResultWindow : public CMotion::Possession {
 public:
  Child<WordPicture> title{this, "Title"};
  Child<TextMesh> limitedText{this, "LimitedDrop", Hidden}, eternalJewel{this, "EternalJewels", Hidden};
  ScrollArea list{this, "List"};
  Template<ItemResultThumbnail> cell{list.table, "Thumbnail_"};
  // Built from list and cell, which therefore have to be declared above it.
  CellList<ItemResultThumbnail> cells{list, cell};
  Child<GoOnButton> end{this, "UIEndButton"};

  // Prepares every cell at once but shows none, since shown_ is still 0. It appends to items_, so
  // it may run only once per window.
  void Fill(const QuestResultUiParameter& report) {
    title->Show({}, "ITEMS");
    end->title->text = GetString_UI("quest_result_button_end");
    end->Enable(false);  // not before everything is there
    const bool isRateUp = report.tower.isDropRateUp, isNumberUp = report.Has(ResultType::TowerResultDropElement);
    limitedText->object->SetActive(isRateUp || isNumberUp);
    // Both limits at once have a text of their own. With neither, the first text is chosen as
    // well, but the line above has hidden the object.
    limitedText->text = GetString_UI(!isNumberUp ? "Eternal_result_raredrop_limit"
                                     : isRateUp  ? "Eternal_result_drop_num_raredrop_limit"
                                                 : "Eternal_result_drop_limit");
    eternalJewel->object->SetActive(report.tower.eternalJewelNum > 0);
    eternalJewel->text = ToText(report.tower.eternalJewelNum);
    list.viewport->ScrollRange = {Columns * Width, 3 * Height};
    cells.Build({.columns = Columns, .rows = 5, .space = {Width, Height}});
    // The filter is the one CoReveal uses, and the order of the report is kept. So the n-th call
    // of Reveal uncovers the very item that the loop there has reached.
    std::ranges::copy_if(report.uiItems, std::back_inserter(items_), HasCell);
    cells.Show(items_.size(), [this](ItemResultThumbnail& cell, int entry) { Fill(cell, entry); });
  }

  // May be called at most once for each entry of items_. Fill and Touched use shown_ as their
  // bound and would read past the end if it grew larger.
  void Reveal() {  // one more
    // Tested before the count goes up, so it holds when the new item begins a row: with 10 shown,
    // the eleventh opens row 2, counted from 0, and the list scrolls there.
    if (shown_ % Columns == 0) list.viewport->ChangeScrollPositionBottom(shown_ / Columns);
    ++shown_;
    cells.Refresh();
  }

  // Null for a touch beside the cells, on an entry not yet revealed, or on an item without a
  // detail window.
  Ref<Parameter::Item::CommonData> Touched(const Press& press) const {  // if it has details
    const int touched = cells.Touched(press, ItemResultThumbnail::ButtonName);
    const auto item = touched < 0 || touched >= shown_ ? nullptr : items_[touched].commonData;
    return item && CanOpenDetailWindow(*item) ? item : nullptr;
  }

 private:
  // Entries from shown_ on are drawn empty, which is how the items stay hidden until Reveal has
  // counted them.
  void Fill(ItemResultThumbnail& cell, int entry) const {
    entry < shown_ ? cell.Show(items_[entry]) : cell.Show(nullptr);
  }

  std::vector<QuestResultUiItem> items_;
  int shown_ = 0;
  static constexpr int Columns = 5;
  static constexpr float Width = 150, Height = 156;
};

Task QuestResultScene::CoShowLevelUp() {
  const Passing<LevelUpUI> window{world2D, "LevelUp"};
  window->Fill(report_);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoOpenWindow(window);
  if (Global::quest->IsEnableTutorialQuest) co_await CoSay({"tu_0000_n12_b", "tu_0000_n13_b"});
  co_await CoGoOn(window->skip);
  co_await CoCloseWindow();
  // With dp 40 before and 100 after, the player is told 60. If it stayed the same or fell, nothing
  // is said.
  const int drive = report_.after.dp - report_.before.dp;  // a new level gives it back
  if (drive > 0) co_await CoTell({GetString_UI("quest_line_01", {{"<%val>", drive}}), 1.5f});
}

Task QuestResultScene::CoShowItems() {
  // Survival has its own dialogs and never reaches the window below.
  if (report_.resultType == Kind::Survival) co_return co_await CoShowSurvivalItems();
  // all_of is true for an empty list, so no items and no jewels means no window. Jewels alone do
  // open it, for they have a line of their own there.
  if (report_.tower.eternalJewelNum == 0 &&
      std::ranges::all_of(report_.uiItems, [](auto& item) { return IsShownLater(item.resultType); }))
    co_return;
  const Passing<ItemResultWindow> window{world2D, "Items"};
  window->Fill(report_);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await CoOpenWindow(window);
  // The window is open by now, so the cells fill up before the player's eyes.
  co_await CoReveal(window);
  if (Global::quest->IsEnableTutorialQuest) co_await CoSay({"tu_0000_n14_b", "tu_0000_n15_b"});
  if (IsFirstQuest()) {
    co_await CoSay({"tu_0002_n20_b"});
    co_await CoExplain("tu_02", {"tu_0002_w02_b", "tu_0002_w03_b", "tu_0002_w04_b"}, true);
    co_await CoSay({"tu_0002_n21_b"});
  }
  // Fill has locked the button. It is released only after the last item and the tutorial lines, so
  // the window can't be left halfway.
  window->end->Enable(true);
  // The callback refers to the window itself, which this coroutine owns until after the wait.
  co_await CoGoOn(window->end, [&window = *window](const Press& press) { return window.Touched(press); });
  if (report_.acceptBox) co_await CoTell({GetString_UI("system_linetext_acceptbox01"), 2.5f});
  co_await CoCloseWindow();
}

// A touch shows all that is left at once; beginners have to look at everything.
Task QuestResultScene::CoReveal(Handle<ItemResultWindow> window) {
  constexpr float pause = 0.4f;
  // For beginners a touch ends the current pause but never makes the rest hasty.
  const bool isPatient = !Global::system->IsTutorialOver();
  bool isHasty = false;
  std::set<std::string> announced;
  // Master numbers, so two copies of the same new chip open only one window.
  std::set<int64_t> presented;
  for (auto& item : report_.uiItems) {
    if (IsShownLater(item.resultType)) continue;
    const char* reason = AnnouncementOf(item.resultType);
    // The insert comes before the test of isHasty and happens either way. This stands ahead of
    // HasCell because a bonus of nothing but money must still be announced.
    if (reason && announced.insert(reason).second && !isHasty) co_await CoAnnounceReward(item.resultType);
    if (!HasCell(item)) continue;
    // Runs for hasty items too, otherwise the list would end with empty cells. What haste drops is
    // the sound, the pause, the announcements and the chip windows.
    window->Reveal();
    if (isHasty) continue;
    Global::mainAudio->System_InterfaceAppraisedItem();
    // co_await binds tighter than &&, so the pause is waited out in both cases and only then is
    // the touch weighed.
    isHasty = co_await touch_.CoWait(pause) && !isPatient;
    // A touch during this item's pause also drops its own window. The insert stands last, so only
    // chips that really are presented are remembered.
    if (!isHasty && IsPresented(item) && presented.insert(item.masterNo).second)
      co_await CoPresentChip(item.commonData);
  }
}

// The type needs a text in AnnouncementOf; CoReveal calls this only when there is one.
Task QuestResultScene::CoAnnounceReward(ResultType type) {
  const Passing<SceneObject> place{world2D, "Announcement"};
  place->Add<ScreenAnchor>()->anchorPoint = ScreenAnchor::ANCHOR_POINT::BOTTOM_CENTER;  // below the items
  const Child<WordPicture> banner{place, "Banner"};
  std::vector<std::string> pictures;
  if (type != ResultType::AreaMedalBonus)
    pictures = {report_.resultType == Kind::Quest ? "q_0018" : "q_et_blockreward"};
  banner->Show(pictures, AnnouncementOf(type));
  co_await QuestResultUtility::CoWindowSlideAnimation(banner->object);
  int64_t corran = 0;
  // Adds up the money of this type that has no cell: two medal items of 300 and 200 are told as
  // 500. Clear and block rewards always have cells, so their sum stays 0 and the banner just waits
  // a second or for a touch.
  for (auto& item : report_.uiItems)
    if (item.resultType == type && !HasCell(item)) corran += item.val;
  if (corran > 0)
    co_await CoTell({GetString_UI("quest_line_02", {{"<%corran>", corran}}), 1});
  else
    co_await touch_.CoWait(1);
  co_await QuestResultUtility::CoFadeAnimation(banner->object, 0.07f);
}

Task QuestResultScene::CoPresentChip(Ref<Parameter::Item::CommonData> chip) {
  // A copy taken before the chip's window opens, so that the last line can bring back the windows
  // that were there.
  const auto behind = ManageWindowList;
  const Passing<ItemResultNewItemControl> window{world2D, "NewItem"};
  window->Show(*chip);
  co_await CoOpenWindow(window);
  // The chip is captured by value, so the callback holds its own reference while the player looks
  // at the details.
  co_await CoGoOn(window->next, [&window = *window, chip](const Press& press) {
    return window.details->Sent(press) ? chip : nullptr;
  });
  co_await CoOpenWindow(behind);
}

Task QuestResultScene::CoShowSurvivalItems() {
  const GlobalQuest& quest = *Global::quest;
  const auto& survival = report_.survival;
  const auto* chosen = quest.GetCurrentSurvivalQuest();
  // The chosen quest's rule decides, and the character's stored return data stands in when there
  // is no quest or no rule.
  const int rate = chosen && chosen->rule ? chosen->rule->scoreMagni
                                          : Global::system->UserData.Chara().survivalReturnData.scoreMagni;
  auto items = New<DialogSurvivalItemResult>();
  items->itemList = report_.uiItems;
  items->subjugationNum = quest.SurvivalResult ? quest.SurvivalResult->Score : 0;
  // The rate is a percentage: 30 at a rate of 150 scores 45. Multiplying first keeps the fraction
  // from being lost too early.
  items->score = items->subjugationNum * rate / 100;
  items->phaseMultiple = survival.phaseMultiple;
  items->isEncountRare = survival.isEncountRare;
  items->isDropRateUp = survival.isDropRateUp;
  auto appended = New<DialogSurvivalItemResult>();
  appended->itemList = survival.appendResultItem;
  appended->isAppend = true;
  appended->appendDropInterval = survival.appendDropInterval;
  appended->appendDropNum = survival.appendDropNum;
  bool isSkipped = false;
  SceneObject& skip = *skipButton->object;
  const int usualLayer = skip.layer;
  // The skip button is lifted to the layer of the dialogs while they are open, and its old layer
  // is put back after the loop.
  skip.Layer(Layers::Number("DialogWindow"));
  for (auto& dialog : {items, appended}) {
    // An empty list gets no dialog, so there may be two, one or none.
    if (dialog->itemList.empty()) continue;
    dialog->ButtonID = DialogManager::ButtonID::Close;
    co_await CoAskWithItems(
        dialog, [&dialog](int icon) { return dialog->itemList.at(static_cast<std::size_t>(icon)).commonData; });
    // Skipping the first dialog still lets the second appear; the wish is only collected here.
    isSkipped |= skipButton->Sent(*dialog->answer);
  }
  skip.Layer(usualLayer);
  // Added to the scene's flag, so an earlier skip is not undone when nobody skipped here.
  isSkip_ |= isSkipped;
}
