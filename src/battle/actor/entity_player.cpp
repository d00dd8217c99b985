/*
 * Runs a character frame by frame: it waits for the model, takes it over once, then updates the
 * motion and the controller of the current mode. The weapon is attached in the late frame, after
 * the motion. Being active, being paused and having a complete model are separate conditions, and
 * each stops a different part.
 */
#include "battle/actor/entity_player.hpp"

#include "base/change.hpp"
#include "battle/game_system.hpp"
#include "battle/snd_player.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "character/player_figure.hpp"
#include "definitions/global.hpp"
#include "state/global_quest.hpp"

namespace {
// On the model of a character: passes the events of its clips on.
struct PlayerAnimEventNotifier : Component, ClipEventReceiver {
  Handle<EntityPlayer> player;
  void OnClipEvent(const ClipEvent& event, const ClipState& state) override {
    if (player && player->GetMode() == EntityPlayer::ActionMode::Battle && player->IsActing())
      player->ActBattle.OnClipEvent(event, state);
  }
};
}  // namespace

void EntityPlayer::OnBuilt() {
  Figure = object->GetOrAdd<PlayerFigure>();
  ActBattle.Initialize(*this);
  ActField.Initialize(*this);
}

bool EntityPlayer::IsDone() const { return Figure && Figure->IsDone(); }

void EntityPlayer::ChangeMode(ActionMode mode) {
  mode_ = mode;
  Anime.SetBattleMode(mode == ActionMode::Battle);
  // Before Prepare the motion has no model to play on, so only the mode is noted.
  if (prepared_) Anime.StartIdle();
}

// New clothes are a new model.
void EntityPlayer::Prepare() {
  // OnFrame compares this pointer with the current look, and a different one leads back here.
  prepared_ = Figure->GetConfiguration();
  ActBattle.entityAdapter.TakeFigure(*Figure);
  Anime.Prepare(*Figure);
  // The battle begins anew only after bones and motion belong to the new model.
  if (mode_ == ActionMode::Battle) ActBattle.BeginAnew();
  if (ClipPlayer* player = Figure->SkinningAnimation())
    player->object->GetOrAdd<PlayerAnimEventNotifier>()->player = this;
}

void EntityPlayer::OnFrame() {
  // Forgetting the look makes Prepare run again once the model is complete, even if the
  // configuration is the same object.
  if (!IsDone()) prepared_ = nullptr;
  if (!IsDone() || !isActive_) return;
  if (prepared_ != Figure->GetConfiguration()) Prepare();
  Anime.Update();
  // The motion is updated even in a pause; only the controllers stand still.
  if (GameSystem::IsPaused(GameSystem::Pause::PLAYER)) return;
  if (mode_ == ActionMode::Battle) ActBattle.Update();
  if (mode_ == ActionMode::Field) ActField.Update();
}

void EntityPlayer::OnLateFrame() {
  if (!prepared_) return;
  if (isActive_) ActBattle.entityAdapter.UpdateAttach();
  const bool isPaused = GameSystem::IsPaused(GameSystem::Pause::PLAYER);
  // Sounds are told only when the pause begins or ends, not in every frame.
  if (ChangeTo(isPaused_, isPaused))
    if (auto* sounds = object->Get<SoundSet>()) sounds->Pause(isPaused, WaitsInPause);
  if (mode_ == ActionMode::Battle && !isPaused) ActBattle.LateUpdate();
}

void EntityPlayer::SetActive_Actor(bool isActive) {
  // The flag is stored even without a figure, but then nothing is shown or hidden.
  if (!ChangeTo(isActive_, isActive) || !Figure) return;
  Figure->VisiblePlayer(PlayerFigure::ChangeReason::BattleScene, isActive);
  if (WeaponInfo* weapon = ActBattle.entityAdapter.weapon; weapon && !isActive) weapon->Extinguish();
}

void EntityPlayer::Scene_SetActive(bool isActive, bool showShadow) {
  object->SetActive(isActive);
  if (!Figure) return;
  Figure->VisiblePlayer(PlayerFigure::ChangeReason::PlayerManager, isActive);
  Figure->SetShadowMode(EntityShadow::On(Global::quest->GetMapStageType()));
  Figure->VisibleShadow(isActive && showShadow);
}
