// Draws for which the player chooses chips first.
#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/scratch/ordering.hpp"
#include "scenes/lobby/scratch/prizes.hpp"
#include "scenes/lobby/scratch/scratch_scene.hpp"
#include "scenes/lobby/scratch/scratch_texts.hpp"
#include "state/global_account.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/scratch_dialogs.hpp"
#include "ui/lists/chip_grid.hpp"

using Contents::Text::Database::GetString_UI;
using Parameter::Scrach::PickupParameter;
using Chips = std::vector<Ref<Parameter::Item::Chip::BaseData>>;
using Scratch = ScratchDraw::Scratch;

namespace {
// Chips of which the player chooses so many.
struct ChoicePage {
  // The count text is a pattern: ScratchChipWindow::Count puts the number that is left into it
  // whenever the choice changes.
  std::string title, text, count;  // count: how many are left to choose
  Chips chips;
  // CoDrawForPoints leaves this at 1, and so gets exactly one chip.
  int quota = 1;
};

// One window serves all pages of a choice. Open swaps the page, while chosen keeps the chips of
// the others, so that they are still marked when the player goes back to them. Marks, the number
// left and the next button are all worked out from chosen and the quota of the open page.
class ScratchChipWindow : public ChipGrid {
 public:
  Child<TextMesh> term{front, "Term"}, text{front, "Text"};
  Child<UICommonButton> back{front, "PickupBackButton"}, next{front, "PickupNextButton"};
  Chips chosen;  // of all pages

  void OnBuilt() override {
    ChipGrid::OnBuilt();
    SetupChipSortFilterInfo<ChipSortFilter>(Definition::Item::SortFilterScene::Scratch);
    back->Write(BuiltinText::GetTextString("button_return"));
    next->Write(BuiltinText::GetTextString("button_next"));
  }
  void Open(const ChoicePage& page) {
    // Left() reads page_, so it has to be set before the list and the count are made.
    page_ = page;
    windowTitle->text = page.title;
    text->text = page.text;
    SetupParameters(page.chips);
    Sort();
    Count();
  }

 protected:
  Cells::Shape GetShape() const override { return {.columns = 5}; }
  // With a quota of 2 and two chips chosen, Left() is 0: the two are shown as selected, and the
  // rest of the page is banned. A chosen chip is never banned, as the player could not release it
  // then.
  void Mark(ChipPaletteParameter& entry) const override {
    entry.isSelected = std::ranges::count(chosen, entry.chip) > 0;
    entry.isBan = !entry.isSelected && Left() == 0;
    entry.isFade = entry.isBan || entry.isSelected;
  }
  void OnTouch(ChipPaletteParameter& entry) override {
    // Erasing tells whether the chip had been chosen: if nothing was erased, it is added, so a
    // second touch releases it. A banned chip skips both, which keeps the choice within the quota.
    if (!entry.isBan && std::erase(chosen, entry.chip) == 0) chosen.push_back(entry.chip);
    ChipGrid::OnTouch(entry);
    Count();
    // Filling the quota, or freeing a place in it, changes the marks of the other chips too, not
    // just of the one touched.
    Redraw();
  }

 private:
  // Counts the chosen chips that are on the open page. Those of other pages don't use up its
  // quota: with a quota of 3 and five chosen chips, two of them from this page, 1 is left.
  int Left() const {
    const auto isChosen = [this](auto& chip) { return std::ranges::count(chosen, chip) > 0; };
    return page_.quota - static_cast<int>(std::ranges::count_if(page_.chips, isChosen));
  }
  void Count() {
    numText->text = Format(page_.count, Left());
    next->Enable(Left() == 0);
  }

  ChoicePage page_;
};

// None: the player has gone back. Who isn't sure stays on the last page.
TaskOf<std::optional<Chips>> CoChoose(ScratchScene& screen, std::string guide, std::string term,
                                      std::vector<ChoicePage> pages, std::function<TaskOf<bool>(Chips)> isSure) {
  // A page without chips could never be completed. The player gets a message instead, and for the
  // caller it is as if he had gone back. This also makes sure that there is a first page to open.
  if (pages.empty() || std::ranges::any_of(pages, [](auto& page) { return page.chips.empty(); })) {
    co_await Tell("scrach_maintenance_title", "scrach_maintenance_veltrane");
    co_return std::nullopt;
  }
  const Child<ScratchChipWindow> window{screen.world2D, "ScratchChips", Hidden};
  window->chosen.clear();
  window->term->text = term;
  // The callback can't wait for another window, so it just leaves the chip here. The loop below
  // picks it up once the window has handled the press.
  const auto looked = New<Ref<Parameter::Item::Chip::BaseData>>();
  window->onDetail = [looked](auto& chip) { *looked = chip; };
  screen.again->object->SetActive(false);
  window->Open(pages[0]);
  co_await screen.CoOpenPage(guide, window);
  screen.returnButton->object->SetActive(false);  // the window has one of its own
  // Without a condition: the loop ends by the returns inside it. If the last page is complete but
  // isSure says no, it goes round again with the choice as it was.
  for (std::size_t page = 0;;) {
    const Press press = co_await screen.presses.CoNext();
    if (press.IsLeave()) co_return std::nullopt;
    // Going back from the first page gives up the whole choice. From a later one it opens the page
    // before, with the chips chosen there still marked.
    if (window->back->Sent(press)) {
      if (page == 0) co_return std::nullopt;
      window->Open(pages[--page]);
    } else if (window->next->Sent(press)) {
      if (page + 1 < pages.size())
        window->Open(pages[++page]);
      else if (co_await isSure(window->chosen))
        co_return window->chosen;
    } else {
      window->MessageControl(press.message);
      // Taking the chip out of the holder makes each request show its details once, not again
      // after the next press.
      if (const auto chip = std::exchange(*looked, nullptr)) co_await CoShowChip(chip, {.hasLock = false});
    }
  }
}

// Serves a new choice, where nothing is drawn yet, and one made earlier. Counts such as {0, 2, 0}
// bring the button for a reset, while {0, 0} or an empty list don't, as there would be nothing to
// reset.
Ref<DialogManager::PickupScratchWindow> Question(const Chips& chips, const std::vector<int32_t>& drawn) {
  auto dialog = New<DialogManager::PickupScratchWindow>();
  dialog->Title = GetString_UI("scratch_dialog_t_10");
  dialog->_chipList = chips;
  dialog->_chipSelectedList = drawn;
  const bool canReset = std::ranges::any_of(drawn, [](int count) { return count > 0; });
  dialog->ButtonID =
      canReset ? DialogManager::ButtonID::PickupScratchWithGoToReset : DialogManager::ButtonID::PickupScratch;
  return dialog;
}

// The last rarity comes first.
TaskOf<std::optional<Chips>> CoChoosePickups(ScratchScene& screen, Ref<PickupParameter> pickups) {
  std::vector<ChoicePage> pages;
  // Runs backwards: the test comes before the decrement, so with lists of 3 and 2 entries i is 1,
  // then 0, and empty lists give no page. The shorter list sets the limit, since both are read at
  // the same place.
  for (std::size_t i = std::min(pickups->rareList.size(), pickups->rareSelectList.size()); i-- > 0;) {
    const int rarity = pickups->rareList[i], quota = pickups->rareSelectList[i];
    auto& page = pages.emplace_back(
        ChoicePage{.title = Format(GetString_UI("scratch_pickup_select_window_title"), rarity),
                   .text = Format(GetString_UI("scratch_pickup_select_window_select"), rarity, quota),
                   .count = GetString_UI("scratch_pickup_select_window_count"),
                   .quota = quota});
    // A rarity without candidates leaves its page empty, and CoChoose then shows its message
    // instead of the pages.
    std::ranges::copy_if(pickups->candidateList, std::back_inserter(page.chips),
                         [=](auto& chip) { return chip->Rarity == rarity; });
  }
  co_return co_await CoChoose(screen, "scratch_pickup_select_guide", "", pages, [](Chips chosen) -> TaskOf<bool> {
    co_return co_await Ask(Question(chosen, {})) == "UIDialogPickupYesButton";
  });
}

// Those that the player has drawn don't come again.
Chips NotDrawn(const PickupParameter& pickups) {
  // The counts lie in the order of the candidates. A chip beyond their end counts as not drawn:
  // candidates A, B, C with counts {1, 0} leave B and C.
  Chips left;
  for (std::size_t i = 0; i < pickups.candidateList.size(); ++i)
    if (i >= pickups.getNumList.size() || pickups.getNumList[i] == 0) left.push_back(pickups.candidateList[i]);
  return left;
}

// What was chosen once holds until the player wants to choose anew.
TaskOf<std::optional<Chips>> CoFindPickups(ScratchScene& screen, int32_t gachaNo) {
  auto pickups = co_await CoFetchPickups(gachaNo);
  // A flag of 1 stands for a choice that still holds. Saying no to the reset leads back to the
  // first question. After a reset the flag is looked at again in the new answer, and the player
  // comes to the pages once it is no longer 1.
  while (pickups->selectFlag == 1) {
    const std::string answer = co_await Ask(Question(pickups->candidateList, pickups->getNumList));
    if (answer == "UIDialogPickupYesButton") co_return NotDrawn(*pickups);
    // Whatever is neither yes nor reset counts as going back.
    if (answer != "UIDialogPickupGoToResetButton") co_return std::nullopt;
    const auto question = TextDialog("scratch_pickup_reset_start_title", "scratch_pickup_reset_start_body",
                                     DialogManager::ButtonID::YesNoCustom);
    question->ButtonText = {GetString_UI("scratch_pickup_reset_button"), GetString_UI("scratch_pickup_reset_no")};
    if (co_await Ask(question) != "UIDialogYesButton") continue;
    pickups = co_await CoResetPickups(gachaNo);
    co_await Ask(TextDialog("scratch_pickup_reset_finish_title", "scratch_pickup_reset_finish_body",
                            DialogManager::ButtonID::OK));
  }
  co_return co_await CoChoosePickups(screen, pickups);
}

// Asks whether the points are for this chip, and whether there are enough.
TaskOf<bool> CoAgreeToExchange(Ref<Scratch> scratch, Chips chosen) {
  // The price is compared after the player has agreed, and having just enough will do: at a price
  // of 300, 300 points pass and 299 bring the message. A no or a shortage returns false, which
  // leaves him on the page with his chip still chosen.
  const auto& account = *Global::account->Account;
  auto question = New<DialogManager::PointGachaWindow>();
  question->ButtonID = DialogManager::ButtonID::None;
  question->_chipList = chosen;
  question->_grade = DialogManager::PointGachaWindow::Grade{scratch->gachaNo};
  question->OnPickupScratchNoCallback = [] { Global::mainAudio->System_InterfaceCancel(); };
  if (co_await Ask(question) != "UIDialogPickupFixButton") co_return false;
  if (int64_t{account.GachaPoint} >= scratch->gachaPrice) co_return true;
  auto shortage = TextDialog("dialog_title_gc_shortage", "dialog_body_gc_shortage", DialogManager::ButtonID::Close);
  // The text of the dialog is itself a pattern, for the price first and then for what the player
  // has.
  shortage->Message = Format(shortage->Message, Format("{0:N0}", scratch->gachaPrice), account.GachaPointDisp());
  co_await Ask(shortage);
  co_return false;
}
}  // namespace

TaskOf<Ref<ScratchDraw>> CoDrawPickups(ScratchScene& screen, Ref<Scratch> scratch) {
  // Room is made first, so that nobody chooses chips for a draw that can't take place.
  if (!co_await CoMakeRoom(Incoming::Chips)) co_return nullptr;
  const auto chosen = co_await CoFindPickups(screen, scratch->gachaNo);
  if (!chosen) co_return nullptr;
  ScratchOrder order{.scratch = scratch, .gachaNo = scratch->gachaNo, .flag = scratch->gachaFlag, .isTicket = true};
  for (auto& chip : *chosen) order.pickups.push_back(ItemSerializer::MasterNO::MasterNOToLong(*chip));
  const auto draw = co_await CoDraw(order);
  if (!draw) co_return nullptr;
  // Repeating goes the whole way again, with the room and the question. The screen is held by
  // reference, so it must outlive the draw.
  draw->again = [&screen, scratch] { return CoDrawPickups(screen, scratch); };
  draw->canRepeat = [scratch] {
    // Looked at whenever the result page opens, so it reads the tickets of that moment. At least
    // one is needed even if the scratch asks for 0: with 0 needed and 0 held there is no repeat.
    return IsListKnown() && scratch->haveSpTicketNum >= std::max(scratch->needPlumkinMedalNum, 1);
  };
  co_return draw;
}

TaskOf<Ref<ScratchDraw>> CoDrawForPoints(ScratchScene& screen, Ref<Scratch> scratch) {
  if (!co_await CoMakeRoom(Incoming::Chips)) co_return nullptr;
  const auto prizes = co_await CoFetchPointPrizes();
  // A reference into prizes, which lives as long as this coroutine and so keeps the list in place
  // while the player chooses.
  const Chips& offered = prizes->lineUpDic[DialogManager::PointGachaWindow::Grade{scratch->gachaNo}];
  const ChoicePage page{
      .title = Format(GetString_UI("scratch_gc_select_window_title"), offered.empty() ? 0 : offered[0]->Rarity),
      .text = GetString_UI("scratch_gc_select_window_select"),
      .count = GetString_UI("scratch_gc_select_window_count"),
      .chips = offered};
  const auto chosen = co_await CoChoose(screen, "scratch_gc_select_guild", Replace(TermText(*scratch), "\n", " "),
                                        {page}, [scratch](Chips chips) { return CoAgreeToExchange(scratch, chips); });
  if (!chosen) co_return nullptr;
  // With a quota of 1, the next button works with exactly one chip chosen, so there is a first one
  // to take.
  co_return co_await CoDraw({.scratch = scratch,
                             .gachaNo = scratch->gachaNo,
                             .flag = scratch->gachaFlag,
                             .isTicket = true,
                             .choice = ItemSerializer::MasterNO::MasterNOToLong(*chosen->at(0))});
}
