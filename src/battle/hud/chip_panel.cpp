/*
 * Runs a chip's button as a small state machine. Init sets up what stays the same for a slot;
 * after that OnLateFrame moves the action on, picks the colour and lets Write renew the text.
 * Impossible and Possible follow what the player can do, Push becomes Movement after 0.2 seconds,
 * and Movement lasts until its time is taken away.
 */
#include "battle/hud/chip_panel.hpp"

#include "battle/actor/player_manager.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "state/global_chip.hpp"

namespace {
constexpr float PushSeconds = 0.2f, FlareSeconds = 0.5f;
constexpr Color Dim{0.5f, 0.5f, 0.5f}, Bright, Glow{1, 0.9f, 0.45f}, Flare{1, 0.5f, 0.2f};
}  // namespace

void ChipPanel::Init(Slot slot) {
  slot_ = slot;
  action = Action::Impossible;
  time_ = -1;
  // Otherwise a new chip with the same cost and state would keep the text of the old one.
  look_.Forget();
  const auto chip = Global::chip->GetChipBaseData(slot);
  isEmpty_ = !chip;
  button->Enable(!isEmpty_);
  limited->InitChipLimitedIcon(Global::chip->GetLimitedEffectChipFunctionParam(slot), {});
  if (isEmpty_) {
    picture->Clear();
    picture->icon->ChangeColor(Dim);
    awakening->Exit();
    text->text = "Empty";
    text->color = Dim;
    return;
  }
  picture->Show(*chip);
  awakening->Init(chip->Awakening, chip->IconID, *picture->object);
  isSupport_ = chip->Dynamic.AbilityType == 2;
  name_ = chip->Dynamic.AbilityName.empty() ? chip->Name : chip->Dynamic.AbilityName;
}

void ChipPanel::FlareUp() { flare_ = FlareSeconds; }

void ChipPanel::OnLateFrame() {
  EntityPlayer* player = Global::playerManager->playerCharacter;
  // An empty slot keeps the dim look that Init gave it.
  if (!player || isEmpty_) return;
  const bool isPossible = ChipFunction::IsInit() && player->ActBattle.IsEnablePossibleEffect(slot_);
  switch (action) {
    case Action::Impossible:
      if (isPossible) action = Action::Possible;
      break;
    case Action::Possible:
      if (!isPossible) action = Action::Impossible;
      break;
    case Action::Push:
      pushed_ += GameSystem::GetGameDeltaSecond();
      if (pushed_ >= PushSeconds) {
        action = Action::Movement;
        pushed_ = 0;
        FlareUp();
      }
      break;
    case Action::Movement:
      // The panel doesn't count time_ down itself: ShowTime brings new values and EndTime sets the
      // -1 that ends this state.
      if (time_ < 0) action = Action::Impossible;
      break;
  }
  // The flash stands still while effects or the whole world are paused; the flare goes on by the
  // clock. Both may run below 0, as only values above it count.
  flash_ -= GameSystem::IsPaused(GameSystem::Pause::EFFECT) ? 0 : GameSystem::GetGameDeltaSecond();
  flare_ -= Clock::Delta();
  const bool glows = flash_ > 0 || action == Action::Possible || action == Action::Push;
  // The first match wins, so a flare covers the glow. With 0.25 of its 0.5 seconds left it is
  // halfway between Flare and Bright, and it ends at Bright without a jump.
  const Color color = flare_ > 0                   ? Lerp(Bright, Flare, flare_ / FlareSeconds)
                      : glows                      ? Lerp(Bright, Glow, Hud::Blink(0, 1))
                      : action == Action::Movement ? Bright
                                                   : Dim;
  picture->icon->ChangeColor(color);
  text->color = isSealed_ || isDisabled_ ? Flare : color;  // it tells why the chip doesn't work
  Write();
}

void ChipPanel::Write() {
  const int cost = static_cast<int>(Global::playerManager->playerCharacter->ActBattle.GetConsumeSpAtkCP(slot_));
  // The name and isSupport_ also shape the text, but only Init changes them, and it makes look_
  // forget.
  if (!look_.ChangeTo({isSealed_, isDisabled_, time_, cost})) return;
  std::string state = isSupport_ ? "By itself" : cost > 0 ? "CP " + std::to_string(cost) : "";
  // Each line here overrides those before: a chip with 5 seconds left says "5 s" instead of its
  // cost, "Sealed" once sealed, and "Disabled" above all.
  if (time_ >= 0) state = time_ >= Endless ? "Working" : std::to_string(time_) + " s";
  if (isSealed_) state = "Sealed";
  if (isDisabled_) state = "Disabled";
  text->text = name_ + (state.empty() ? "" : "\n" + state);
}
