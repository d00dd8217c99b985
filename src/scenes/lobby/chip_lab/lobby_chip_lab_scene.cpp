/*
 * Runs the chip laboratory as a chain of pages. CoShow calls a coroutine for the current page, and
 * its answer names the next one until that is Leave. The pages share the scene's chip, buttons and
 * guide message, and what one leaves in the chip the next one works on. Lists are opened with
 * CoOpenList and read with CoChoose, which together keep their scroll positions. After a change on
 * the server, TakeChip replaces the chip and CoShowResult offers the way on.
 */
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/choose_chip.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_player.hpp"
#include "state/lessons.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/lists/chip_lists.hpp"
#include "ui/quick_menu.hpp"

void LobbyChipLabScene::CallStart() {
  // Set before Begin, as CoShow and the pages depend on it.
  isTutorial = Lessons::Next() == Lessons::Grinding;  // others come to make room
  Begin("labo_guide_01", CoShow());
  if (isTutorial) Global::quickMenu->SetVisible(false);
}

void LobbyChipLabScene::CallMessage(const std::string& message, const Any& parameter) {
  // The message is swallowed when the return button is pressed in the tutorial and Lessons::Leave
  // agrees. The tests stop at the first that fails, so Leave isn't called for other messages.
  if (!isTutorial || !returnButton->Sent(message) || !Lessons::Leave()) MenuBaseScene::CallMessage(message, parameter);
}

Task LobbyChipLabScene::CoShow() {
  // Indexed by the value of LabPage, so the rows must keep the order of the enum. Leave has no
  // function, and the loop ends before it could be called.
  static constexpr TaskOf<LabPage> (*pages[])(LobbyChipLabScene&){nullptr,   CoListToGrind, CoGrind, CoListToRelease,
                                                                  CoRelease, CoListToAwake, CoAwake};
  LabPage page = request == Request::DirectGotoReleaseChip    ? LabPage::ReleaseList
                 : request == Request::DirectGotoAwakeLimitUp ? LabPage::AwakeList
                                                              : LabPage::GrindList;
  using Contents::Text::Database::GetString_UI;
  if (!isTutorial) lineText->Tell({GetString_UI("labo_npc_t_00") + ": " + GetString_UI("labo_npc_b_00")});
  while (page != LabPage::Leave) {
    const LabPage left = page;
    page = co_await pages[static_cast<int>(page)](*this);
    // Set after the page has ended, so while a page runs, previous still names the one before it.
    previous = left;
    // The pages share this button. Hidden here, it doesn't linger on a page that hasn't offered
    // it.
    decide->object->SetActive(false);
  }
  co_await CoLeave();
}

// Waits for one touch and answers with it, also after showing details, so callers ask again in a
// loop. The chips in taken can't have their lock changed in those details.
TaskOf<LobbyChipLabScene::Choice> LobbyChipLabScene::CoChoose(ChipGrid& list, std::vector<Ref<Chip>> taken) {
  const auto touch = co_await CoTouchChip(*this, list);
  // Saved at each touch, because any of them may be the one that closes the list.
  places_[list.object->name] = list.list.viewport->CaptureScrollPos();
  if (touch.viewed && !isTutorial)
    co_await CoShowChip(touch.viewed, {.hasDropSource = true,
                                       .isAwakening = dynamic_cast<SelectAwakeChipWindow*>(&list) != nullptr,
                                       .isImpossibleLock = std::ranges::count(taken, touch.viewed) > 0});
  co_return Choice{touch.chosen, touch.press};
}

// The position is kept under the window's name, so the two material lists each have their own. It
// is applied before the window opens.
Task LobbyChipLabScene::CoOpenList(ChipGrid& list) {
  list.list.viewport->ApplyScrollPos(places_[list.object->name]);
  return CoOpenWindow(Handle<CMotion::Possession>(&list));
}

void LobbyChipLabScene::TakeChip(const Ref<Tarvex::Common::O::Item::CharaItemCommon>& common) {
  const auto made = common ? ItemSerializer::Chip::BaseData::SetupParameter(*common) : nullptr;
  ReplyNews::Expect(made != nullptr);
  if (!made) return;
  // The new object takes over the number of the old one, so that it is stored as the same item.
  // This has to happen before Set, and before chip is overwritten.
  made->ItemNO = chip->ItemNO;
  Global::player->Equipment->Inventory->Item.Set(made);
  chip = made;
}

namespace {
// Releasing and awakening need an answer from the server before their page can open. Other pages
// are free to open at once.
TaskOf<bool> CoPrepare(LobbyChipLabScene& lab, LabPage page) {
  if (page == LabPage::Release) co_return co_await CoPrepareRelease(lab);
  if (page == LabPage::Awake) co_return co_await CoPrepareAwakening(lab);
  co_return true;
}
}  // namespace

TaskOf<LabPage> LobbyChipLabScene::CoShowResult(Ref<Chip> before, LabPage next, LabPage back) {
  ClearGuideMessage();
  // Run when the player takes the offer. It holds next by value and lives in this coroutine until
  // the offer is over. For Leave no action is passed, so there is nothing to take and back is the
  // answer.
  const TakeItem take = [this, next] { return CoPrepare(*this, next); };
  co_return co_await CoOfferChip(chip, {.before = before}, next == LabPage::Leave ? nullptr : take, NameOf(next))
      ? next
      : back;
}

// Release comes before awakening: a chip that can still evolve is sent there even if it could be
// awakened. Leave stands for no further page, which callers use to hide the button or the offer.
LabPage LobbyChipLabScene::NextFor(const Chip& which) const {
  if (isTutorial) return LabPage::Leave;
  if (which.Spec.EvolutionID != 0) return LabPage::Release;
  return which.Awakening.CanAwakening() ? LabPage::Awake : LabPage::Leave;
}

std::string LobbyChipLabScene::NameOf(LabPage page) {
  // Pages other than Release and Awake get the name for grinding, Leave too. CoGrind hides its
  // button in that case.
  return Contents::Text::Database::GetString_UI(page == LabPage::Release ? "menu_main_button_chip_release"
                                                : page == LabPage::Awake ? "menu_main_button_chip_awake"
                                                                         : "menu_main_button_chip_grind");
}

void LobbyChipLabScene::Lead(std::string control, std::vector<std::string> keys) {
  // Does nothing outside the tutorial, so pages call it without a test. It runs beside the page,
  // and the strings are moved into the task because it can outlast this call.
  if (isTutorial) Run(CoLeadTo(std::move(control), std::move(keys)));
}
