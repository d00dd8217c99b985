// Survival battles: between two phases the player sees what the last one has brought, and spends it.
#include "definitions/chip_ability.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "resources/main_audio.hpp"
#include "save/user_data.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/battle/battle_scene.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "scenes/quest/survival/survival_run.hpp"
#include "scenes/quest/survival/survival_windows.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dark_screen.hpp"
#include "ui/floating.hpp"
#include "ui/lists/signs.hpp"
#include "ui/touch_pause.hpp"

using Definition::StoreSkillID;

namespace {
// Read anew at each wait below, so a change of the setting takes effect while a window is open.
bool IsAuto() { return Global::quest->isAutoSurvivalEffectState; }
}  // namespace

// A null survival_ means an ordinary battle, which leaves its enemies to the base class.
void BattleScene::CreateEnemies() { survival_ ? survival_->CreateEnemies() : BattleBaseScene::CreateEnemies(); }
void BattleScene::PlaceEnemies() { survival_ ? survival_->PlaceEnemies() : BattleBaseScene::PlaceEnemies(); }

// Fights and buys by itself from now on, or no longer.
void BattleScene::SetSurvivalAuto(bool isAuto) {
  GlobalQuest& quest = *Global::quest;
  quest.isAutoSurvivalEffectState = isAuto;
  // Set whichever way the switch goes: ending the automatic run doesn't clear this second flag.
  quest.IsEnableSurvivalBattleAutoAttack = true;
  isAuto ? quest.OnSleep_AutoRematch() : quest.OffSleep_AutoRematch(false);
  Global::system->UserData.Chara().isAutoSurvivalEffect = isAuto;
  Global::system->UserData.Save();
  SwitchAutoAttack();
}

// Leads from one phase to the next: the fight is held, points are told, the shop opens, and only
// then does NextPhase move the run on. The mode ExtraMenu spans all of it, and SwitchAutoAttack is
// called on both sides of that span.
Task BattleScene::CoChangeWave() {
  // Has to be asked before NextPhase below; the windows and the music both depend on it.
  const bool isFirst = !survival_->HasBegun();
  battleManager->Run(Mode::ExtraMenu);
  state_ = StateID::ExtraMenu;
  SwitchAutoAttack();
  {
    const BattlePause pause;
    battleUI->EnableUITop(false);  // its buttons would lie under the windows
    co_await Within(1, [] { return Global::fade->IsFadeEnded(0); });
    // Before the first phase there are no gains to tell, so the windows open only if the points
    // already cover the price. Later they open even for a player who can't buy.
    if (!isFirst || survival_->points.Points() >= survival_->Price()) {
      const DarkScreen dark(0.2, 0.2, 0.5f);
      // Started without waiting for it, so it goes on beside the windows.
      Run(CoLetSee());  // the player may still strike
      if (!isFirst) co_await CoTellPoints();
      co_await CoShop();
    }
  }
  // What was pressed in the windows must not reach the fight.
  presses_ = {};
  battleManager->End(Mode::ExtraMenu);
  SwitchAutoAttack();
  battleUI->EnableUITop(true);
  survival_->NextPhase();
  if (!isFirst && survival_->Phase() == SurvivalRun::SecondHalf) survivalMusic->Play(1);
  battleUI->PlaySurvivalPhaseStart(survival_->Phase());
}

Task BattleScene::CoTellPoints() {
  // Taken before Convert, which turns the gains into points; the window shows both.
  const int before = survival_->points.Points();
  const auto gains = survival_->points.Convert();
  // The converted points are saved before the window begins to wait for the player.
  survival_->Save();
  const Passing<SupportPointsWindow> window{world2D, "SupportPoints"};
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  for (bool isAll = false;;) {
    window->Show(gains, before, survival_->Phase(), isAll);
    const Press press = co_await CoNextOrAuto(presses_, IsAuto(), window->close->object->name, 1.3f);
    if (window->all->Sent(press)) {
      isAll = true;
    } else if (window->close->Sent(press)) {
      // With all gains unfolded, the first press on close only folds them up again; the next one
      // leaves. On the short list, one press is enough.
      if (!std::exchange(isAll, false)) break;
    }
  }
}

Task BattleScene::CoShop() {
  constexpr float taking = 34.0f / 60;  // seconds until what was bought works
  const Passing<SurvivalShop> shop{world2D, "Shop"};
  // The index of the chosen offer, or -1 for none.
  for (int chosen = -1;;) {
    shop->Show(*survival_, chosen);
    const auto offers = survival_->Offers();
    const int best = SurvivalShop::BestOffer(*survival_);
    const bool canPay = best >= 0 && survival_->points.Points() >= survival_->Price();
    // The press that the automatic run makes. With best = 2 it first presses offer 2, which sets
    // chosen to 2; in the next pass chosen == best, so it presses buy. When nothing is affordable
    // it presses end, and the loop stops.
    const Handle<UICommonButton> own = !canPay          ? shop->end
                                       : chosen == best ? shop->buy
                                                        : shop->offers[static_cast<std::size_t>(best)]->button;
    const Press press = co_await CoNextOrAuto(presses_, IsAuto(), own->object->name, 0.8f);
    if (shop->end->Sent(press)) break;
    if (shop->status->Sent(press)) {
      const bool isShown = !shop->figures->object->IsActiveSelf();
      shop->figures->object->SetActive(isShown);
      if (isShown) shop->figures->Show(*survival_);
      buttons.Root()->SetActive(!isShown);  // they would lie under the window, which has grown
    }
    // Without the means to pay, offers and buy are deaf, while end and status above still answer.
    if (!canPay) continue;
    for (int i = 0; i < std::ssize(offers); ++i) {
      if (!shop->offers[static_cast<std::size_t>(i)]->button->Sent(press)) continue;
      // A second press on the chosen offer takes the choice back.
      chosen = chosen == i ? -1 : i;
    }
    if (!shop->buy->Sent(press) || chosen < 0) continue;
    // Kept before the purchase, as the light starts from this place.
    const Vec3 from = shop->offers[chosen]->picture->object->Position();
    const auto& product = *offers[static_cast<std::size_t>(std::exchange(chosen, -1))];
    survival_->Buy(product);
    if (!SurvivalRun::IsLasting(product.commodityID)) {  // works at once
      continue;
    }
    battleAudioSpeaker->Play(BattleAudioSpeaker::Cue::SBattleShop_PsePerception);
    const TouchPause pause;
    const Passing<Floating> light{shop->object, "Light"};  // flies to what the player has
    SceneObject::New("Signs", light->object)->Add<Signs>()->Show({"star"});
    light->object->localScale = {2, 2, 1};
    const bool isHealth = static_cast<StoreSkillID>(product.skillID) == StoreSkillID::MaximumHPUp;
    // The light flies to the health for a rise of the maximum, and also as long as the line of
    // bought things has no text to fly to.
    const Vec3 to = (isHealth || shop->bought->text.empty() ? shop->health : shop->bought)->object->Position();
    co_await Gradually(taking, [&](float part) { light->object->Position(Lerp(from, to, part)); });
    // The figures change only once the light has arrived.
    if (shop->figures->object->IsActiveSelf()) shop->figures->Show(*survival_);
  }
  // The shop can be left with the figures still open, which had hidden these buttons.
  buttons.Root()->SetActive(true);
}
