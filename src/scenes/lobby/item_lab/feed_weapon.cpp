// How a weapon is ground with other weapons.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/item_lab/forge_pages.hpp"
#include "scenes/lobby/item_lab/forge_windows.hpp"
#include "scenes/lobby/item_lab/lobby_item_lab_scene.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/staging.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/item_names.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;
using Weapon = Parameter::Item::Weapon::BaseData;

namespace {
constexpr const char* Title = "gamma_weapon_grind_dialog_title";

// Needs lab.odds to be there. A weapon without odds of its own is ground with ForgeItems::Grinder.
int64_t GrinderFor(const LobbyItemLabScene& lab, const Weapon& weapon) {
  const auto* odds = ForgeGrinding::OddsOf(*lab.odds, weapon.ItemNO);
  return odds ? static_cast<int64_t>(odds->grinderMasterNo) : ForgeItems::Grinder;
}

// Valuable weapons are taken as material only when the player says so.
TaskOf<bool> CoMayUse(std::vector<Ref<Weapon>> material) {
  // One of three things is enough: rarity 7 or more, any grind, or a gamma magnification above 0.
  // A weapon of rarity 3 with grind 1 is asked about, one of rarity 6 with neither is not.
  constexpr int valuable = 7;
  std::string names;
  for (auto& weapon : material)
    if (weapon->Rarity >= valuable || weapon->Dynamic.Grind > 0 || weapon->Dynamic.GammaMagnification > 0)
      names += "\n" + LobbyUtility::GetItemNamePlusGrindNum(*weapon);
  if (names.empty()) co_return true;
  auto question = LongDialog(Title, "gamma_weapon_grind_dialog_caution", names, Button::YesNoCustom);
  question->ButtonText = {GetString_UI("botton_yes"), GetString_UI("botton_no")};
  co_return co_await Ask(question) == "UIDialogYesButton";
}

// Two gates before the call: a grind that would change nothing is refused, and a weapon that is to
// be registered needs the player's consent first.
TaskOf<bool> CoMayFeed(const GammaGrind& grind) {
  if (!grind.ChangesAnything()) {
    co_await Tell(Title, "gamma_weapon_grind_dialog_failed");
    co_return false;
  }
  co_return !ForgeGrinding::IsToBeRegistered(*grind.weapon) || co_await CoAgreeToOwn();
}

// Sends the grind, takes over the reply and then shows it. The local state has to be up to date
// before the staging, which presents the new weapon.
Task CoFeed(LobbyItemLabScene& lab, GammaGrind grind) {
  const Weapon& before = *grind.weapon;
  // Weapons are named by their own item number, helping items by master number. Slots without an
  // item are left out, so support can be empty.
  std::vector<int64_t> material, support;
  for (auto& weapon : grind.material) material.push_back(weapon->ItemNO);
  for (auto& option : grind.support)
    if (option.item) support.push_back(ItemSerializer::MasterNO::MasterNOToLong(*option.item));
  const CallOptions hidden{.bHideWindowCommNow = true};
  // Held in an optional so that it can end before the coroutine does: before a failure is told, or
  // before the staging starts.
  std::optional<LabSound> sound(std::in_place);
  const auto reply = co_await Global::comm->CoCall(
      Api::GammaGrindItem(Global::player->Personal.CharacterNO, before.ItemNO, material, support), hidden);
  if (reply.result.ID != 0) {
    sound.reset();
    co_await CoFail(reply.result);
  }

  const auto& response = *reply.response;
  LobbyItemLabScene::TakeWeapon(before.ItemNO, response.item);
  Global::player->Amass.Corran = response.updCorran;
  ReplyNews::TakeUsed(response.removedNoticeList);
  for (int64_t used : response.sacrificeItemNoList) Global::player->RemoveItem(used);
  ReplyNews::Expect(!response.sacrificeItemNoList.empty());
  // From here on the lab has no odds. The table in CoDecide refers to lists inside them, so
  // CoDecide has to return right after this call, and does.
  lab.odds = nullptr;
  CommResult reload;
  // Only a changed attribute has the character loaded anew. Otherwise reload keeps its default,
  // which the check below takes for success.
  if (grind.support[GammaGrind::AttributeChange].item) reload = co_await CoReloadCharacter(hidden);
  sound.reset();
  if (reload.ID != 0) co_return co_await CoTellReloadFailure(reload);
  // Looked up again by number, as the weapon in the grind stands for the state before. If there is
  // none, nothing is shown and the coroutine ends.
  const auto after = std::dynamic_pointer_cast<Weapon>(Global::item->Item(before.ItemNO));
  if (!after) co_return;

  const bool isGreat = response.isGreatSuccess == 1;
  co_await CoStage({.made = after,
                    .material = {grind.material.begin(), grind.material.end()},
                    .signs = {{isGreat ? "Great success" : "Success", [isGreat] {
                                 isGreat ? Global::mainAudio->System_InterfaceLaboGreatSuccess()
                                         : Global::mainAudio->System_InterfaceLaboNormalSuccess();
                               }}}});
  auto result = New<DialogManager::GrindItem>();
  result->ButtonID = Button::Close;
  result->Title = GetString_UI(Title);
  result->Message =
      GetString_UI(isGreat ? "gamma_weapon_grind_dialog_great_success" : "gamma_weapon_grind_dialog_success");
  if (ForgeGrinding::HasBeenRegistered(before, *after))
    result->Message += "\n" + GetString_UI("owner_registration_success");
  result->GrindItemNameBefore = before.Name + "+" + std::to_string(before.Dynamic.Grind);
  result->GrindItemNameAfter = after->Name + "+" + std::to_string(after->Dynamic.Grind);
  co_await Ask(result);
  // Told when the grind has just arrived at a multiple of ten: 9 to 10 counts, 10 to 10 and 8 to
  // 12 don't.
  if (after->Dynamic.Grind % 10 == 0 && after->Dynamic.Grind > before.Dynamic.Grind)
    co_await Tell(Title, "gamma_weapon_grind_dialog_max_message");
  lab.TellOrders(response.dailyOrderState);
}

// Works on its own copy of the grind. Helping items chosen here are therefore gone when the player
// goes back, while CoFeedWeapon still has the material.
TaskOf<ForgeWay> CoDecide(LobbyItemLabScene& lab, GammaGrind grind) {
  const Child<ItemGrindNTMaterialSelectCofirmWindow> window{lab.world2D, "ItemGrindNTMaterialSelectCofirmWindow",
                                                            Hidden};
  const int64_t grinder = GrinderFor(lab, *grind.weapon);
  lab.SetGuideMessage("item_grind_guide_02");
  // The order must match GammaGrind::Slot, as the place in this table is cast to it and also
  // indexes grind.support.
  const struct {
    OptionSlot& slot;
    const ForgeItems::OptionList& options;
  } slots[]{{*window->support, lab.odds->grindGammaSuccessUp},
            {*window->attributeChange, lab.odds->grindGammaChangeAttribute},
            {*window->attributeUp, lab.odds->grindGammaAttributeValue}};
  for (;;) {
    window->Show(grind, grinder);
    lab.decide->Offer(lab.useCorran->IsPayable() && ForgeItems::CountHeld(grinder) >= grind.Grinders());
    co_await lab.CoOpenWindow(window);
    const Press press = co_await lab.presses.CoNext();
    if (press.IsLeave()) co_return ForgeWay::Leave;
    if (lab.returnButton->Sent(press)) co_return ForgeWay::Back;
    // A refusal doesn't close the page: the loop goes on and the window is shown again.
    if (lab.decide->Sent(press) && co_await CoMayFeed(grind)) {
      co_await CoFeed(lab, grind);
      co_return ForgeWay::List;
    }
    for (int i = 0; i < GammaGrind::Slots; ++i) {
      if (!slots[i].slot.button->Sent(press)) continue;
      auto options = ForgeItems::HeldOf(slots[i].options);
      // Useless ones stay in the list and are only marked. This is judged at each opening, as the
      // other slots may have changed since.
      for (auto& option : options) option.isUseless = !grind.IsUseful(static_cast<GammaGrind::Slot>(i), option.effect);
      lab.returnButton->Enable(false);  // the choice leads back
      const ForgeWay way = co_await CoChooseOption(lab, options, grind.support[static_cast<std::size_t>(i)]);
      // Done before the answer is looked at, so that the button works again on leaving too.
      lab.returnButton->Enable(true);
      if (way == ForgeWay::Leave) co_return way;
    }
  }
}
}  // namespace

// The first of two pages: material here, helping items and the decision in CoDecide. Back from
// there stays in this loop with the same material; List and Leave are passed on.
TaskOf<ForgeWay> CoFeedWeapon(LobbyItemLabScene& lab, Ref<Weapon> weapon) {
  GammaGrind grind{.weapon = weapon, .bonuses = lab.odds->gammaExpElementList};
  const Child<ItemGrindNTMaterialSelectWindow> list{lab.world2D, "ItemGrindNTMaterialSelectWindow", Hidden};
  const Child<ItemGrindNTMaterialExpWindow> gain{lab.world2D, "ItemGrindNTMaterialExpWindow", Hidden};
  list->Setup(grind);
  Ref<Weapon> added;  // none once the player has taken one out
  for (;;) {
    lab.SetGuideMessage("item_grind_guide_01");
    gain->Show(grind, added);
    lab.useCorran->Show(grind.Corran());
    lab.decide->Offer(!grind.material.empty());
    co_await lab.CoOpenWindow(list, gain);
    const Press press = co_await lab.CoTouch(*list);
    if (press.IsLeave()) co_return ForgeWay::Leave;
    if (lab.returnButton->Sent(press)) co_return ForgeWay::Back;
    const std::size_t before = grind.material.size();
    list->Take(grind);
    // Going from 2 to 3 weapons makes the last one the added one for the gain window, going from 3
    // to 2 leaves none, and an unchanged number keeps the former.
    if (grind.material.size() != before) added = grind.material.size() > before ? grind.material.back() : nullptr;
    if (!lab.decide->Sent(press) || !co_await CoMayUse(grind.material)) continue;
    const ForgeWay way = co_await CoDecide(lab, grind);
    if (way != ForgeWay::Back) co_return way;
  }
}
