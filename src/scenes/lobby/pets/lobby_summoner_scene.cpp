/*
 * Leads the player from the choice of a pet to the choice of its food and through the meal. The
 * steps are nested coroutines: false passes up through them and ends the scene, while true from
 * feeding or care goes back one step. They share petNo_, an index into the global pet list, and
 * food_, the item chosen so far. CoLearn replaces that list, also in the middle of a step when a
 * meal falls due, so the index must be checked again before it is used.
 */
#include "scenes/lobby/pets/lobby_summoner_scene.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/choose_chip.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/purchase/premium_end.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/give_away.hpp"
#include "state/global_pet.hpp"
#include "state/global_player.hpp"
#include "state/item_names.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;

// The pets have to be fetched before the list can be tested for being empty. All ways through end
// in CoLeave.
Task LobbySummonerScene::CoShow() {
  co_await CoWindowHelp({"LM18"});
  co_await CoLearn();
  if (Global::pet->petList.empty()) {
    co_await Tell("pet_notpet_window_title", "pet_notpet_window_body");
  } else {
    // The switch in either list just notes which one is wanted. CoTouchChip opens it on its next
    // pass.
    regular->onSwitch =
        material->onSwitch = [this](auto wanted) { usesMaterial_ = wanted == ChipGrid::SwitchType::Material; };
    while (co_await CoChoosePet() && co_await CoCare()) {
    }
  }
  co_await CoLeave();
}

Task LobbySummonerScene::CoLearn() {
  const auto reply = co_await Global::comm->CoMust(Api::GetPetList(Global::player->CharacterNO()));
  Global::pet->petList = reply->petParamList;
  // Sorting by iD gives the list a fixed order, so petNo_ still means the same pet after a fetch
  // that brings the same pets in another order.
  std::ranges::sort(Global::pet->petList, {}, &PetFood::Pet::iD);
  linkageExp_ = reply->linkageExp;
  linkageExpCap_ = reply->linkageExpCap;
}

TaskOf<bool> LobbySummonerScene::CoChoosePet() {
  SetGuideMessage("pet_guide_01");
  const Child<SummonerPetWindow> window{world2D, "SummonerPetWindow", Hidden};
  for (;;) {
    // Filled on every pass, because a fetch below may have changed the pets.
    window->rows.Show(Global::pet->petList.size(), [](SummonerPetUI& row, int petNo) { row.Setup(petNo); });
    co_await CoOpenWindow(window);
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return false;
    if (press.message == MealDue) co_await CoLearn();
    petNo_ = window->rows.Touched(press.message, SummonerPetUI::Name);
    // The press was on no row, so the player is asked again.
    if (petNo_ < 0) continue;
    co_return true;
  }
}

// Shows the chosen pet with the choice between eggs and chips. It also answers true when the pet
// is gone, which leads back to the list of pets.
TaskOf<bool> LobbySummonerScene::CoCare() {
  struct SummonerMenuWindow : CMotion::Possession {
    Child<TextMesh> textSummonerExp{this, "LinkageExp"};
    Child<UICommonButton> egg{this, "UIEggButton"}, chip{this, "UIChipButton"};
    Child<TextMesh> eggText{egg, "Text"}, chipText{chip, "Text"};
  };
  const Child<SummonerMenuWindow> menu{world2D, "SummonerMenuWindow", Hidden};
  menu->eggText->text = GetString_UI("pet_egg_give_window_title");
  menu->chipText->text = GetString_UI("pet_chip_give_window_title");
  // Tested on each pass, since both a due meal and feeding can fetch the list anew.
  while (IsThere()) {
    SetGuideMessage("pet_guide_02");
    petInfo->Setup(petNo_, nullptr);
    const bool isFull = linkageExp_ == linkageExpCap_;
    // A cap of -1 stands for no figures: both places show a dash. Otherwise 1500 of 2000 reads
    // 1,500 / 2,000, and the first number turns orange when it equals the cap.
    menu->textSummonerExp->text =
        Format("Linked experience {0} / {1}",
               linkageExpCap_ == -1 ? "-" : Format(isFull ? "<color=orange>{0:#,0}</color>" : "{0:#,0}", linkageExp_),
               linkageExpCap_ == -1 ? "-" : Format("{0:#,0}", linkageExpCap_));
    co_await CoOpenWindow(petInfo, menu);
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return false;
    if (returnButton->Sent(press)) co_return true;
    if (press.message == MealDue) co_await CoLearn();
    if (!menu->egg->Sent(press) && !menu->chip->Sent(press)) continue;
    const bool stays = co_await CoFeed(menu->egg->Sent(press));
    // Cleared on every way out of CoFeed, before its answer is looked at. A chip chosen there
    // would otherwise still be the food when the player turns to the eggs.
    food_ = nullptr;
    give->object->SetActive(false);
    petInfo->objGageEffect->SetActive(false);
    if (!stays) co_return false;
  }
  co_return true;
}

TaskOf<LobbySummonerScene::FoodTouch> LobbySummonerScene::CoTouchEgg() {
  // Set before the redraw, so that the list can mark the egg chosen on an earlier pass.
  eggs->chosen = food_;
  eggs->Redraw();
  co_await CoOpenWindow(petInfo, eggs);
  FoodTouch touch{.press = co_await presses.CoNext()};
  if (touch.press.IsLeave()) co_return touch;
  // A long touch goes to viewed and a short one to chosen, so one touch never fills both.
  const auto egg = eggs->Touched(touch.press.message);
  (touch.press.message.ends_with("_@Long") ? touch.viewed : touch.chosen) = egg;
  co_return touch;
}

TaskOf<LobbySummonerScene::FoodTouch> LobbySummonerScene::CoTouchChip() {
  if (usesMaterial_) co_await CoTellPremiumEnd();
  // Chosen anew on each call, so a switch made during the last touch takes effect here.
  const auto& list = usesMaterial_ ? material : regular;
  // Each takes the player's order when it first opens, also one that he has just chosen in the other.
  if (!std::exchange(isKnown_[usesMaterial_], true))
    list->Setup(usesMaterial_ ? ChipGrid::SwitchType::Material : ChipGrid::SwitchType::Regular);
  // Both lists get the same food_: a chip chosen in one stays chosen while the other is open.
  list->chosen = food_;
  list->Redraw();
  co_await CoOpenWindow(petInfo, list);
  // The leading colons pick the free function. Without them the name would mean this member.
  const ChipTouch touch = co_await ::CoTouchChip(*this, *list);
  co_return FoodTouch{touch.chosen, touch.viewed, touch.press};
}

// Each pass shows the pet with the chosen food, waits for one touch and acts on it. The choice
// lasts over passes until another item is chosen or a meal takes it.
TaskOf<bool> LobbySummonerScene::CoFeed(bool hasEggs) {
  SetGuideMessage(hasEggs ? "pet_guide_04" : "pet_guide_03");
  // Fills both chip lists, not just the open one, as the player can switch between them at any
  // touch.
  const auto fill = [this] {
    eggs->Fill();
    for (auto* chips : {&regular, &material}) (*chips)->Fill();
  };
  fill();
  while (IsThere()) {
    petInfo->Setup(petNo_, food_);
    give->object->SetActive(true);
    const FoodTouch touch = hasEggs ? co_await CoTouchEgg() : co_await CoTouchChip();
    if (touch.press.IsLeave()) co_return false;
    if (returnButton->Sent(touch.press)) co_return true;
    if (touch.press.message == MealDue) {
      co_await CoLearn();
      continue;
    }
    // Touches that choose nothing, such as one on the give button, must keep the earlier choice.
    if (touch.chosen) food_ = touch.chosen;
    const auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(touch.viewed);
    // The food that is about to be given can't be locked from its details.
    const bool isChosen = touch.viewed && touch.viewed == food_;
    if (chip)
      co_await CoShowChip(chip, {.hasDropSource = true, .isImpossibleLock = isChosen});
    else if (touch.viewed)
      co_await CoShowItem(touch.viewed, {.hasLock = true, .isImpossibleLock = isChosen});
    bool isFed = false;
    if (give->Sent(touch.press)) {
      isFed = co_await CoMayGive(hasEggs);
      if (isFed) co_await CoGive();
    }
    // A meal takes an item away, and the details can change its lock, so the lists are filled
    // again after either.
    if (isFed || touch.viewed) fill();
  }
  co_return true;
}

// The list that is fetched after a meal may be without it.
bool LobbySummonerScene::IsThere() const { return petNo_ < std::ssize(Global::pet->petList); }

// Asks everything that stands before a meal and answers whether it may go ahead; CoGive then does
// it. The plain refusals come first: no food, or a pet that can't grow any more. The number of
// meals left is next, then the questions.
TaskOf<bool> LobbySummonerScene::CoMayGive(bool isEgg) {
  const std::string texts = isEgg ? "pet_egg_give_" : "pet_chip_give_";
  if (!food_) {
    co_await Tell(texts + "noitem_window_title", texts + "noitem_window_body");
    co_return false;
  }
  if (PetFood::IsGrown(PetOf(petNo_))) {
    co_await Tell("pet_egg_give_parameter_max_window_title", "pet_egg_parameter_max_window_body");
    co_return false;
  }
  // With no meal left the gauge has to be recovered first. That spends at once, so the recovery
  // stays even if the player then says no to the food.
  if (PetOf(petNo_).veltraneSynthNum < 1 && !co_await CoRecover()) co_return false;

  // Taken after CoRecover, which may fetch the list: a reference from before would point into the
  // old one.
  const auto& pet = PetOf(petNo_);
  const bool isWasted = PetFood::IsWasted(PetFood::MealOf(*food_, pet), pet);
  const std::string title = texts + "window_title";
  // Gives an empty text when the notice isn't due, so its place in the message stays blank. A pet
  // at its top level or a wasted gain is a warning here, not a refusal.
  const auto notice = [&](bool isDue, const char* key) { return isDue ? Format(GetString_UI(key), pet.name) : ""; };
  if (!co_await ConfirmText(title, Format(GetString_UI(texts + "window_body"),
                                          notice(pet.level >= pet.levelMax, "pet_give_levelmax_body"),
                                          notice(isWasted, "pet_give_parametermax_body"), GiveAway::NameOf(*food_))))
    co_return false;
  // Any rarity type but the first, default one brings a second question.
  const bool isRare = LobbyUtility::GetRarityType(food_->Rarity) != Definition::Item::RarityType{};
  if (isRare &&
      !co_await ConfirmText(title, Format(GetString_UI(texts + "window_rare_body"), GiveAway::NameOf(*food_))))
    co_return false;
  const auto egg = std::dynamic_pointer_cast<Parameter::Item::PetEgg::BaseData>(food_);
  // Chips and eggs that aren't hatching pass without this question.
  co_return !egg || !egg->Dynamic.IsHatching || co_await Confirm("pet_rehatch_title", "pet_rehatch_body");
}

TaskOf<bool> LobbySummonerScene::CoRecover() {
  // Agreeing doesn't pay yet. The payment follows below, once the fetch has shown that it is still
  // needed.
  if (!co_await ConsumeItemUtil::CoAgreeToMeals(PURCHASE_CHARGE_ITEM_TYPE::PETMIXRECOVERY, "pet_acgive_window"))
    co_return false;
  co_await CoLearn();  // its time may have come, by the server's clock
  if (!IsThere()) co_return false;
  // The gauge has filled by itself in the meantime, so nothing is spent. The answer is still
  // false: the player gives the food with a new press.
  if (PetOf(petNo_).veltraneSynthNum >= 1) {
    co_await Tell("pet_check_recovery_window_title", "pet_check_recovery_window_body");
    co_return false;
  }
  if (!co_await ConsumeItemUtil::CoSpend(Api::RecoverPetFoodGauge(Global::player->CharacterNO(), PetOf(petNo_).iD)))
    co_return false;
  // The gauge is set to its maximum here without another fetch, so the meal can go on right away.
  auto& pet = Global::pet->petList[static_cast<std::size_t>(petNo_)];
  pet.veltraneSynthNum = pet.veltraneGiveFoodMaxNum;
  auto notice = TextDialog("pet_recovery_window_title", "pet_recovery_window_body", Button::Close);
  notice->Message = Format(notice->Message, pet.name);
  co_await Ask(notice);
  co_return true;
}

Task LobbySummonerScene::CoGive() {
  // The choice is emptied before the request, while the local reference keeps the item for the
  // calls after the reply.
  const Item food = std::exchange(food_, nullptr);
  // Switched off here and on again at the end, so that the effect starts anew for each meal.
  petInfo->objGageEffect->SetActive(false);
  const auto reply = co_await Global::comm->CoMust(
      Api::GiveFoodCharaPet(Global::player->CharacterNO(), food->ItemNO, PetOf(petNo_).iD));
  const auto& response = *reply;
  linkageExp_ = response.linkageExp;
  // The reply may come without the pet. Then the whole list is fetched, after which the pet may be
  // missing, and the loop in CoFeed tests for that.
  if (response.petParam)
    Global::pet->petList[static_cast<std::size_t>(petNo_)] = *response.petParam;
  else
    co_await CoLearn();
  auto& forHero = Global::player->Addable2corvanthexpValueForHero;
  // A value of -1 is left alone, so it isn't replaced by a number from the reply.
  if (forHero != -1) forHero = response.linkageExpForHero;
  Global::player->RemoveItem(food->ItemNO);
  ReplyNews::TakeSideStory(response.isGearmaidNewStory);
  ReplyNews::TakeOrders(response.dailyOrderState);
  ReplyNews::TakeLinkageExp(response.isLinkageExpCap);
  if (response.dailyOrderState) lineText->OrderProgressLineText(*response.dailyOrderState, "Forward2D");
  Global::mainAudio->System_InterfaceMagParamUp();
  petInfo->objGageEffect->SetActive(true);
}
