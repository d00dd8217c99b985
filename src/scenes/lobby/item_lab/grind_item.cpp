// How weapons and units are ground with grinders.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/item_lab/forge_pages.hpp"
#include "scenes/lobby/item_lab/forge_windows.hpp"
#include "scenes/lobby/item_lab/lobby_item_lab_scene.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"

using namespace ForgeGrinding;
using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::GrindResult;

namespace {
using Help = std::array<Option, 2>;  // for the chance, and against the risk

// Whether the item is to be ground now; says why it can't be.
TaskOf<bool> CoMayGrind(Ref<Item> item, Odds odds) {
  // The first thing lacking is told and ends the check; having exactly enough passes.
  if (Global::player->Amass.Corran < odds.corran) {
    co_await Tell("labo_dialog_t_09", "labo_dialog_b_09");
    co_return false;
  }
  const auto grinder = static_cast<int64_t>(odds.grinderMasterNo);
  if (ForgeItems::CountHeld(grinder) < odds.grinderNum) {
    co_await Tell("labo_dialog_t_09_grinder",
                  grinder == ForgeItems::LambdaGrinder ? "labo_dialog_b_09_lambgrinder" : "labo_dialog_b_09_grinder");
    co_return false;
  }
  // Only an item at level 0 that is still to be registered needs the player's consent. All others
  // go ahead without a question.
  if (LevelOf(*item) > 0 || !IsToBeRegistered(*item)) co_return true;
  co_return co_await CoAgreeToOwn();
}

// The sound for a success depends on the level reached: 4 is a normal one, 5 to 9 a great one, 10
// the highest. Every failure sounds the same.
void PlayResult(GrindResult result, int level) {
  if (result != GrindResult::Succeeded)
    Global::mainAudio->System_InterfaceLaboFailed();
  else if (level < 5)
    Global::mainAudio->System_InterfaceLaboNormalSuccess();
  else if (level < 10)
    Global::mainAudio->System_InterfaceLaboGreatSuccess();
  else if (level == 10)
    Global::mainAudio->System_InterfaceLaboHighestSuccess();
}

// Needs the item as it was before the step, since its name and old level are taken from it; the
// new level comes separately.
Ref<DialogManager::GrindItem> ResultDialog(GrindResult result, const Item& before, int level) {
  const std::string number = result == GrindResult::Succeeded ? "10" : result == GrindResult::Fail_Minus ? "12" : "11";
  const std::string value = "＋" + std::to_string(level);
  auto dialog = New<DialogManager::GrindItem>();
  dialog->ButtonID = DialogManager::ButtonID::Close;
  dialog->Title = GetString_UI("labo_dialog_t_" + number);
  dialog->Message = GetString_UI("labo_dialog_b_" + number);
  dialog->GrindItemNameBefore = before.Name + "＋" + std::to_string(LevelOf(before));
  // A lost item has no state afterwards, so its second name stays unset.
  if (result == GrindResult::Lost) return dialog;
  dialog->GrindItemNameAfter =
      before.Name + (result == GrindResult::Fail_Zero
                         ? value
                         : GetString_UI(result == GrindResult::Succeeded ? "item_grind_up" : "item_grind_down",
                                        {{"<%grind_value>", value}}));
  return dialog;
}

// False when the lab doesn't know what has become of the item: the same step would be a further one.
TaskOf<bool> CoGrind(LobbyItemLabScene& lab, Ref<Item> item, Help help) {
  const CallOptions hidden{.bHideWindowCommNow = true};
  // Held in an optional so that it can be ended before the dialogs open, rather than when the
  // function returns.
  std::optional<LabSound> sound(std::in_place);
  const auto reply = co_await Global::comm->CoCall(
      Api::GrindItem(Global::player->Personal.CharacterNO, static_cast<uint64_t>(item->ItemNO),
                     static_cast<uint64_t>(help[0].ItemNO()), static_cast<uint64_t>(help[1].ItemNO())),
      hidden);
  CommResult reload;
  // Only after a successful call is there anything new to fetch. If this fails although the step
  // was done, the function returns false and the page is left.
  if (reply.result.ID == 0) reload = co_await CoReloadCharacter(hidden);  // tells what it has cost, too
  sound.reset();
  if (reply.result.ID != 0) co_await CoFail(reply.result);
  if (reload.ID != 0) {
    co_await CoTellReloadFailure(reload);
    co_return false;
  }

  const auto& response = *reply.response;
  // Replaces the odds in the shared list, so the next turn of the loop in CoGrindItem reads those
  // for the new level. The lookup isn't tested, because CoGrindItem has already found an entry for
  // this item.
  if (response.grindProbability) *OddsOf(*lab.odds, item->ItemNO) = *response.grindProbability;
  // Looked up again after the reload: item stands for the state before the step, now for the one
  // after it. It is null when the item is gone, which counts as level 0.
  const auto now = Global::item->Item(item->ItemNO);
  const int level = now ? LevelOf(*now) : 0;
  PlayResult(response.grindResult, level);
  auto dialog = ResultDialog(response.grindResult, *item, level);
  const bool isWeapon = std::dynamic_pointer_cast<Parameter::Item::Weapon::BaseData>(now) != nullptr;
  // isWeapon also proves that now isn't null, so it has to be tested first.
  if (isWeapon && HasBeenRegistered(*item, *now)) dialog->Message += "\n" + GetString_UI("owner_registration_success");
  lab.useCorran->Show(0);
  co_await Ask(dialog);
  lab.TellOrders(response.dailyOrderState);
  // Comes after the dialog, so the player has read about the loss before the scene is left.
  if (response.grindResult == GrindResult::Lost) co_await CoGoToTitle();
  co_return true;
}
}  // namespace

TaskOf<ForgeWay> CoGrindItem(LobbyItemLabScene& lab, int64_t itemNO) {
  const Child<ItemGrindDetailInfoWindow> window{lab.world2D, "ItemGrindDetailInfoWindow", Hidden};
  lab.SetGuideMessage("labo_guide_06");
  Help help;
  for (;;) {
    // Item and odds are fetched anew on each turn, because a step reloads the character and
    // replaces the odds. The page closes by itself once the item is gone, has no odds or has
    // reached the highest level.
    const auto item = Global::item->Item(itemNO);
    const Odds* odds = OddsOf(*lab.odds, itemNO);
    if (!item || !odds || LevelOf(*item) >= lab.odds->maxNum) co_return ForgeWay::Back;
    window->Show(*item, *odds, help);
    lab.useCorran->Show(odds->corran);
    lab.decide->Offer();
    co_await lab.CoOpenWindow(window);

    const Press press = co_await lab.presses.CoNext();
    if (press.IsLeave()) co_return ForgeWay::Leave;
    if (lab.returnButton->Sent(press)) co_return ForgeWay::Back;
    // The checks run only when this button was pressed. If they refuse, no other button matches
    // either, and the loop shows the window again.
    if (lab.decide->Sent(press) && co_await CoMayGrind(item, *odds)) {
      window->GrindAnimation->object->SetActive(true);
      // The chosen options are emptied as they are handed over: each serves one step, and the next
      // turn shows the window without help.
      const bool isKnown = co_await CoGrind(lab, item, std::exchange(help, {}));
      window->GrindAnimation->object->SetActive(false);
      if (!isKnown) co_return ForgeWay::Leave;
    }
    const bool isForChance = window->success->button->Sent(press);
    if (!isForChance && !window->risk->button->Sent(press)) continue;
    auto options =
        ForgeItems::HeldOf(isForChance ? lab.odds->grindSuccessProbability : lab.odds->grindMaxRiskProbability);
    std::erase_if(options, [&](auto& option) {  // it would jump back
      // A negative effect stands for the level the item would jump to. With 6 as the next level,
      // -5 is removed, since 5 is already reached; with 5 as the next level it stays.
      return isForChance && option.effect < 0 && -option.effect < odds->nextGrindValue;
    });
    // The choice lands in the place that belongs to the pressed button, and the next turn shows
    // the figures with it.
    if (co_await CoChooseOption(lab, options, help[isForChance ? 0 : 1]) == ForgeWay::Leave) co_return ForgeWay::Leave;
  }
}
