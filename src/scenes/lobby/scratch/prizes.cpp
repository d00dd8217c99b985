/*
 * Leads the player through a draw, from the show to its result, and on to the next draw if he
 * repeats it. CoShowPrizes loops over the draws: it waits for CoReveal, tells the news and hands
 * over to CoShowResult, which returns another draw or null for the end. A single draw outside a
 * box leads to the details of its chip, or to no page at all if it gave something else; the rest
 * go to a list of cards. The windows and the loop share one ScratchDraw, so what is changed in it
 * counts for the later steps too.
 */
#include "scenes/lobby/scratch/prizes.hpp"

#include <algorithm>
#include <climits>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/scratch/reveal.hpp"
#include "scenes/lobby/scratch/scratch_scene.hpp"
#include "scenes/lobby/scratch/scratch_texts.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/scratch_dialogs.hpp"
#include "ui/lists/pager.hpp"
#include "ui/ui_halvard_item_icon.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Parameter::Item::CommonData;
using Chip = Parameter::Item::Chip::BaseData;

namespace {
struct PrizeCard : ItemResultThumbnail {
  Child<UIHalvardItemIcon> uiHalvardItemIcon{icon, "Halvard"};
  // ScratchResultWindow::Touched looks for this same prefix to find the number of a card, so the
  // two must change together.
  void SetNumber(int number) { button->object->name = "Chip_" + std::to_string(number); }
};

// Lists the prizes of a draw: in pages of ten if everything was drawn at once, otherwise on a
// single page. Cards are numbered from 0 on each page, and Place turns such a number into a place
// in the prizes.
class ScratchResultWindow : public CMotion::Possession {
 public:
  void Show(Ref<ScratchDraw> draw) {
    draw_ = std::move(draw);
    title_->text = GetString_UI("sratch_result_item_list_dialog_t");
    // The view is 6 * 125 = 750 wide and 2 * 156 = 312 high. Scrolled halfway between rows it
    // shows parts of three, which is how many are built.
    list_.viewport->ScrollRange = {Columns * Width, 2 * Height};
    cards_.Build({.columns = Columns, .rows = 3, .space = {Width, Height}});
    // Without pages the limit is so high that everything fits on the first, and the pager is
    // hidden.
    pager_->Setup(draw_->prizes.size(), draw_->isAll ? PerPage : INT_MAX);
    pager_->object->SetActive(draw_->isAll);
    // ShowPage asks the pager which prizes to show, so the pager is set first.
    pager_->TurnTo(0);
    ShowPage();
  }
  // Tells whether the press was meant for the pager; CoShowResult then waits for the next one and
  // stays on the page.
  bool Turn(const Press& press) {
    if (!pager_->MessageControl(press)) return false;
    ShowPage();
    return true;
  }
  Ref<CommonData> Touched(const Press& press) const {
    const int card = cards_.Touched(press, "Chip_");
    return card < 0 ? nullptr : Prize(card);
  }

  void OnBuilt() override {
    Possession::OnBuilt();
    const auto name = [](UICommonButton& button, const char* name, const char* text) {
      button.object->name = name;
      button.Write(text);
    };
    pager_->isRound = false;
    name(*pager_->first, "ResultFirstButton", "First");
    name(*pager_->previous, "ResultLeftButton", "<");
    name(*pager_->next, "ResultRightButton", ">");
    name(*pager_->last, "ResultLastButton", "Last");
  }

 private:
  // On the second page of ten, card 3 is prize 10 + 3 = 13.
  std::size_t Place(int card) const { return static_cast<std::size_t>(pager_->First() + card); }
  const Ref<CommonData>& Prize(int card) const { return draw_->prizes[Place(card)].commonData; }

  void ShowPage() {
    const auto number = [](int page) { return Format("{0:00}", page); };
    // Pages count from 0 inside, but the player sees the first as 01.
    pager_->number->text =
        Format(GetString_UI("raid_scratch_page_view"), number(pager_->Page() + 1), number(pager_->Pages()));
    cards_.Show(static_cast<std::size_t>(pager_->Count()), [this](PrizeCard& card, int i) {
      const auto& prize = Prize(i);
      // The counts may be fewer than the prizes; a prize without one gets 0. A count of 1 is
      // passed on as 0 as well, so that just real multiples are given a number.
      const int32_t count = Place(i) < draw_->counts.size() ? draw_->counts[Place(i)] : 0;
      card.Show(prize, count > 1 ? count : 0);
      card.uiHalvardItemIcon->Setup(prize);
      const auto* chip = dynamic_cast<const Chip*>(prize.get());
      if (chip && !chip->Spec.IsAlreadyHave) card.newIcon->Show({}, "NEW");
    });
  }

  static constexpr int Columns = 6, PerPage = 10;
  static constexpr float Width = 125, Height = 156;

  Child<TextMesh> title_{this, "Title"};
  ScrollArea list_{this, "List"};
  Template<PrizeCard> card_{list_.table, "Prize"};
  // Takes the list and the template above, so it must be declared after them: members are built in
  // that order.
  CellList<PrizeCard> cards_{list_, card_};
  Child<Pager> pager_{this, "Pages"};
  Ref<ScratchDraw> draw_;
};

struct DrawnChipWindow : CMotion::Possession {
  Child<ChipDetails> details{this, "Details"};
};

// Decides whether a touch on a card opens anything. Clothes that are reboot items, for example,
// have details if they come from a box but not from another scratch.
bool HasDetails(const CommonData& item, bool isFromBox) {
  switch (item.Kind) {
    case KindID::Chip: return true;
    case KindID::Costume:
    case KindID::Parts: return isFromBox || !item.IsRebootItem();
    default: return isFromBox && item.Kind != KindID::Stack && item.Kind != KindID::Charges;
  }
}

// Holds its own Ref to the item, while the draw is a reference: the caller has to wait for the
// end, as CoShowResult does.
Task CoLookAt(Ref<CommonData> item, const ScratchDraw& draw) {
  const bool isOwn = item->ItemNO > 0 && !draw.isAll;  // where many are shown as one, none is the player's own
  if (const auto chip = std::dynamic_pointer_cast<Chip>(item))
    co_await CoShowChip(chip, {.hasLock = isOwn});
  else
    co_await CoShowItem(item, {.hasLock = isOwn});
}

std::vector<std::string> NewsOf(const ScratchDraw& draw) {
  std::vector<std::string> news;
  if (draw.hasBonus) news.push_back(GiftText("scratch_message_05_1") + " " + GiftText("scratch_message_05_2"));
  if (draw.medals > 0) news.push_back(Format(GiftText("scratch_message_03"), draw.medals));
  if (draw.hasDeliveries) news.push_back(GetString_UI("system_linetext_acceptbox01"));
  for (auto& item : draw.pickupBonuses)
    news.push_back(Format(GetString_UI("scratch_pickup_get_bonus_item_name"), item->Name));
  // The points include the bonus: 120 with a bonus of 20 are told as 100 and 20.
  const int points = draw.gachaPoints, bonus = draw.gachaPointBonus;
  if (points > 0)
    news.push_back(bonus > 0 ? Format(GetString_UI("scratch_gc_get_point_with_bonus"), points - bonus, bonus)
                             : Format(GetString_UI("scratch_gc_get_point"), points));
  return news;
}

Task CoListPrizes(const ScratchDraw& draw) {
  auto list = New<DialogManager::GachaResultItemListWindow>();
  list->itemList = draw.prizes;
  list->nextBonusCount = draw.nextBonusCount;
  co_await Ask(list);
}

// The next draw, if the player draws again.
TaskOf<Ref<ScratchDraw>> CoShowResult(ScratchScene& screen, Ref<ScratchDraw> draw) {
  const Child<ScratchResultWindow> result{screen.world2D, "ScratchResult", Hidden};
  const Child<DrawnChipWindow> drawnChip{screen.world2D, "DrawnChip", Hidden};
  const bool isSingle = !draw->box && draw->playCount == 1;
  // A box goes to the list even if a single prize was drawn. The first prize is read unchecked, so
  // a single draw must have one.
  const auto chip = isSingle ? std::dynamic_pointer_cast<Chip>(draw->prizes[0].commonData) : nullptr;
  if (isSingle && !chip) co_return nullptr;  // the show has said it all
  chip ? drawnChip->details->Show(chip) : result->Show(draw);
  const Handle<CMotion::Possession> window = chip ? Handle<CMotion::Possession>(drawnChip) : result;
  screen.again->Write(BuiltinText::GetTextString("button_retry"));
  // isListDue brings up the list dialog when the page opens next, and isListed tells whether it
  // may still come back after that.
  bool isListed = IsListed(*draw), isListDue = isListed;
  for (;;) {
    screen.again->object->SetActive(draw->again && draw->canRepeat && draw->canRepeat());
    co_await screen.CoOpenPage("", window);
    if (std::exchange(isListDue, false)) {
      co_await CoListPrizes(*draw);
      // The list may come again, but it tells how far the next bonus is just the first time.
      draw->nextBonusCount = 0;
    }
    Press press;
    // Turning pages or using the details keeps the page open. The first press they have no use for
    // goes on to the checks below.
    do {
      press = co_await screen.presses.CoNext();
    } while (chip ? drawnChip->details->MessageControl(press.message) : result->Turn(press));
    screen.notices->LineTextClose();  // the player has something else in mind
    if (screen.IsBack(press)) co_return nullptr;
    if (screen.again->Sent(press)) {
      // Null means that no new draw came about, so this result stays. If an order to leave was the
      // reason, it is passed on for this loop to see.
      if (auto next = co_await draw->again()) co_return next;
      screen.presses.PassLeaveOn();
    } else if (const auto item = chip ? nullptr : result->Touched(press)) {
      if (!HasDetails(*item, draw->box != nullptr)) continue;
      co_await CoLookAt(item, *draw);
      if (draw->isAll) result->Show(draw);  // from the first page
      // One look at something other than a chip turns this off for the rest of the page's life.
      isListed &= item->Kind == KindID::Chip;
      isListDue = isListed;  // again after a chip, until the player has looked at clothes
    }
  }
}
}  // namespace

Task CoShowPrizes(ScratchScene& screen, Ref<ScratchDraw> draw) {
  while (draw) {
    screen.again->object->SetActive(false);
    // False means that the player is leaving, so the news and the result are dropped.
    if (!co_await CoReveal(screen, draw)) co_return;
    if (draw->orders && !draw->box) screen.notices->OrderProgressLineText(*draw->orders, "Forward2D");
    if (draw->medals > 0) Global::mainAudio->System_InterfacePlumkinMedalGet();
    screen.notices->Tell(NewsOf(*draw));
    if (screen.kind == ScratchScene::Kind::Tutorial)
      screen.Run(CoLeadToLobby({"tu_0004_n07_b", "tu_0004_n08_b", "tu_0004_n09_b", "tu_0004_n10_b"}));
    draw = co_await CoShowResult(screen, draw);
  }
}
