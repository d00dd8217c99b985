/*
 * Runs the feeding screen as a loop: CoChoose picks a darker blast, CoFeed gathers chips and gives
 * them, and a return leads back to the choice. The steps share blasts_, which holds the server's
 * list, the chosen type and the meal. CoLearn loads that list anew at the start, when a countdown
 * ends and before a recovery is paid, so Chosen() has to be asked again after it and may then find
 * none.
 */
#include "scenes/lobby/darker_blast/lobby_darker_blast_scene.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "scenes/lobby/choose_chip.hpp"
#include "scenes/lobby/darker_blast/darker_blast_windows.hpp"
#include "scenes/lobby/purchase/premium_end.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/give_away.hpp"
#include "state/global_player.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/lab_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;

namespace {
// What Ask answers in CoGive when the player wants to recover meals straight from the result.
constexpr const char* Recover = "UIDialogPetRecoveryButton";

}  // namespace

// The meal is cleared whenever CoFeed goes back to the choice, so chips picked for one darker
// blast are not carried over to the next.
Task LobbyDarkerBlastScene::CoShow() {
  co_await CoLearn();
  if (blasts_.darkerBlastList.empty()) {
    co_await Tell("darkerblast_no_info_title", "darkerblast_no_info_body");
  } else {
    co_await CoWindowHelp({"LM27"});
    while (co_await CoChoose() && co_await CoFeed()) blasts_.selectChipList.clear();
  }
  co_await CoLeave();
}

Task LobbyDarkerBlastScene::CoLearn() {
  const auto reply = co_await Global::comm->CoMust(Api::GetDarkerBlastList(Global::player->CharacterNO()));
  blasts_.Setup(*reply);
}

TaskOf<bool> LobbyDarkerBlastScene::CoChoose() {
  SetGuideMessage("darkerblast_guid_0");
  const Child<DarkerBlastWindow> window{world2D, "DarkerBlastWindow", Hidden};
  for (;;) {
    // Refers to the member itself, so the rows show the new entries after CoLearn.
    const auto& list = blasts_.darkerBlastList;
    window->rows.Show(list.size(), [&list](DarkerBlastPrefab& row, int place) {
      row.view->Show(list[static_cast<std::size_t>(place)]);
    });
    co_await CoOpenWindow(window);
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || uiReturnButton->Sent(press)) co_return false;
    // No return here: the press goes on to the row check, and if it touched no row the loop draws
    // the new list.
    if (press.message == DarkerBlastView::Due) co_await CoLearn();
    const int place = window->rows.Touched(press, DarkerBlastPrefab::Name);
    if (place < 0) continue;
    blasts_.selectType = static_cast<int32_t>(list[static_cast<std::size_t>(place)].type);
    co_return true;
  }
}

// Each turn draws the meal, waits for one touch and acts on it. Answers true when the player
// returns or the chosen blast is gone from the list.
TaskOf<bool> LobbyDarkerBlastScene::CoFeed() {
  SetGuideMessage("darkerblast_guid_1");
  const Child<DarkerBlastInfo> info{world2D, "DarkerBlastInfo", Hidden};
  const Child<DarkerBlastChipWindow> regular{world2D, "DarkerBlastRegularChipWindow", Hidden};
  const Child<DarkerBlastChipWindow> material{world2D, "DarkerBlastMaterialChipWindow", Hidden};
  regular->Setup(blasts_, ChipGrid::SwitchType::Regular);
  material->Setup(blasts_, ChipGrid::SwitchType::Material);
  // Both grids get the same callback, since either can ask for the switch; the next turn opens the
  // wanted one.
  regular->onSwitch =
      material->onSwitch = [this](auto wanted) { usesMaterial_ = wanted == ChipGrid::SwitchType::Material; };
  auto& chips = blasts_.selectChipList;
  while (blasts_.Chosen()) {
    if (usesMaterial_) co_await CoTellPremiumEnd();
    const auto& list = usesMaterial_ ? material : regular;
    // A chip that has been locked since it was picked leaves the meal before anything is drawn.
    std::erase_if(chips, [](auto& chip) { return chip->Dynamic.IsLock; });
    info->Show(blasts_);
    list->Redraw();
    uiGrindButton->object->SetActive(true);
    co_await CoOpenWindow(info, list);
    const auto [chosen, viewed, press] = co_await CoTouchChip(*this, *list);
    // Hidden again as soon as the touch is answered, so it is not active during the dialogs that
    // may follow.
    uiGrindButton->object->SetActive(false);
    if (press.IsLeave()) co_return false;
    if (uiReturnButton->Sent(press)) co_return true;
    if (press.message == DarkerBlastView::Due) {
      // The loop's condition then checks that the new list still has the chosen blast.
      co_await CoLearn();
      continue;
    }
    if (viewed)
      co_await CoShowChip(viewed, {.hasDropSource = true, .isImpossibleLock = std::ranges::count(chips, viewed) > 0});
    // Material goes through a choice of count, with the blast's MostFood as its limit. Another
    // chip is toggled: erase answers 0 if it was not in the meal, and then it is added; otherwise
    // it has just been taken out.
    if (chosen && chosen->IsMaterialChip())
      co_await CoChooseCount(chips, chosen, blasts_.Chosen()->MostFood());
    else if (chosen && std::erase(chips, chosen) == 0)
      chips.push_back(chosen);
    if (!uiGrindButton->Sent(press)) continue;
    if (!co_await CoMayGive()) continue;
    co_await CoGive();
    // Both grids are filled again, as the eaten chips are gone from the player's items whichever
    // list is open.
    for (auto* each : {&regular, &material}) (*each)->Fill();
  }
  co_return true;
}

// The checks run from an empty meal to the final question, and the first that fails ends it with
// the chosen chips kept.
TaskOf<bool> LobbyDarkerBlastScene::CoMayGive() {
  constexpr uint32_t most = 999'999'999;  // points that anything can have
  const auto& blast = *blasts_.Chosen();
  if (blasts_.selectChipList.empty()) {
    co_await Ask(TextDialog("darkerblast_no_select_chip_title", "darkerblast_no_select_chip_body", Button::OK));
    co_return false;
  }
  if (blast.point >= most) {
    co_await Tell("darkerblast_exp_over_title", "darkerblast_exp_over_body");
    co_return false;
  }
  // Having reached pointMax is no bar, unlike the fixed limit above; the player is just asked
  // whether he wants to go on.
  if (blast.point >= blast.pointMax && !co_await Confirm("darkerblast_explimit_title", "darkerblast_explimit_body"))
    co_return false;
  if (blast.synthNum < 1) {
    // Answers false even after a recovery, so the player has to press the button again. CoRecover
    // may load the list anew, so blast must not be used after it.
    co_await CoRecover();
    co_return false;
  }
  auto question = New<DialogManager::Scroll>();
  question->Title = GetString_UI("darkerblast_grind_title");
  question->Message = GetString_UI("darkerblast_grind_body") + "\n\n";
  for (auto& chip : blasts_.selectChipList) question->Message += GiveAway::NameOf(*chip) + "\n";
  question->ButtonID = Button::YesNo;
  co_return co_await Ask(question) == "UIDialogYesButton";
}

Task LobbyDarkerBlastScene::CoGive() {
  // Empties the shared meal before the request but keeps the chips here, as they are needed for
  // the message and for the removal after the reply.
  const auto food = std::exchange(blasts_.selectChipList, {});
  std::vector<Tarvex::Common::O::DarkerBlast::GiveFood> meal;
  for (auto& chip : food) meal.push_back({chip->ItemNO, blasts_.ExpOf(*chip)});
  const auto reply = co_await Global::comm->CoMust(
      Api::GiveFoodDarkerBlast(Global::player->CharacterNO(), static_cast<uint8_t>(blasts_.selectType), meal));
  const auto& response = *reply;
  // A reply without a list makes the scene ask for it. Either way blasts_ is renewed before
  // Chosen() is read below for the meals left.
  if (response.darkerBlastList.empty())
    co_await CoLearn();
  else
    blasts_.Update(response.darkerBlastList);
  for (auto& chip : food) Global::player->RemoveItem(chip->ItemNO);
  ReplyNews::TakeSideStory(response.isGearmaidNewStory);
  ReplyNews::TakeOrders(response.dailyOrderState);

  auto result = New<DialogManager::DarkerBlastGrindResultWindow>();
  result->succcessType = response.successType;
  result->darkerPoint = response.getPoint;
  result->darkerTotalPoint = response.totalPoint;
  const auto* blast = blasts_.Chosen();
  // Offers the recovery at once if that was the last meal.
  result->ButtonID = blast && blast->synthNum < 1 ? Button::PetRecovery : Button::OK;
  if (co_await Ask(result) == Recover) co_await CoRecover();
}

// The player agrees first, then the list is loaded again, and nothing is spent if the blast is
// gone or has meals by then.
Task LobbyDarkerBlastScene::CoRecover() {
  if (!co_await ConsumeItemUtil::CoAgreeToMeals(PURCHASE_CHARGE_ITEM_TYPE::DARKERBLASTMIXRECOVERY,
                                                "darkerblast_recovery_window"))
    co_return;
  co_await CoLearn();  // its time may have come, by the server's clock
  auto* blast = blasts_.Chosen();
  if (!blast || blast->synthNum > 0) co_return;
  // After a successful payment the count is set to its maximum here, without asking for the list
  // again.
  if (co_await ConsumeItemUtil::CoSpend(
          Api::GetRecoverDarkerBlast(Global::player->CharacterNO(), static_cast<uint8_t>(blast->type))))
    blast->synthNum = blast->synthMaxNum;
}
