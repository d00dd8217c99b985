// How the characters come into being and get their figures.
#include "battle/actor/player_manager.hpp"

#include "battle/battle_manager.hpp"
#include "character/player_figure.hpp"
#include "character/player_information_converter.hpp"
#include "content/records/character_setting.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "net/calls/files.hpp"
#include "net/comm_handler.hpp"
#include "state/global_friend.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"

// Both roots are made under this manager's own object, so they don't depend on which characters
// exist at the moment.
void PlayerManager::OnBuilt() {
  weaponRoot = SceneObject::New("WeaponRoot", object);
  abnormalEffectRoot = SceneObject::New("AbnormalEffectRoot", object);
}

// One path serves all three slots, because the caller passes the handle itself and it is filled or
// emptied in place. With Companion below 1 the friend is destroyed instead of made, so calling
// this again also removes a friend who no longer comes along. A character that exists is kept and
// only gets its look renewed.
void PlayerManager::Create(Handle<EntityPlayer>& character, Actor::ID id) {
  constexpr const char* names[]{"Player", "Friend", "Ghost"};
  if (id == Actor::ID::Friend && Global::friend_->Companion < 1) return Destroy(character);
  if (!character) {
    // The id is used as index into names, so the order there must follow the numbering of
    // Actor::ID.
    character = SceneObject::New(names[static_cast<std::size_t>(id)], object)->Add<EntityPlayer>();
    character->ActBattle.InitActor(id);
    character->Figure->castsShadow = character->ActBattle.config.EnableShadow;
  }
  character->object->SetActive(true);  // a figure grows only then; whether it shows is another matter
  Ticket& making = making_[id];
  // A run still under way ends before the next begins. Otherwise two of them could wait for the
  // same figure, and the older look might be shown last.
  making.Stop();
  making = Run(CoShow(character, id));
}

// The handle comes by value because the coroutine outlives the call in Create and needs a copy of
// its own while it waits.
Task PlayerManager::CoShow(Handle<EntityPlayer> character, Actor::ID id) {
  using namespace PlayerInformationConverter;
  const bool isFriend = id == Actor::ID::Friend;
  // Only the friend has a source of its own; the ghost takes the second branch and so gets the
  // avatar and equipment of the player. This is read before the wait, so the look is that of the
  // moment of the call.
  const auto data =
      isFriend
          ? CreateImportData(Global::friend_->Avatar, *Global::friend_->Equipment, Definition::CharacterType::Friend)
          : CreateImportData(Global::player->Avatar, *Global::player->Equipment, Definition::CharacterType::Player);
  const auto settings = co_await Global::comm->CoCall(Api::GetCharacterParam());
  // A failed call leaves root null and the conversion goes on without the settings. Otherwise root
  // points into settings, which has to stay alive until the last conversion.
  const CharacterSettingRoot* root = settings.result.ID == 0 ? settings.response.get() : nullptr;
  FigureConfiguration look = InformationToConfiguration(data, root);
  if (isFriend && IsDefault(look)) look = InformationToConfiguration(data, root, true);
  // The ghost is built from the same data but leaves the mag alone. This has to come before Show,
  // which takes look by move.
  if (id == Actor::ID::Player) {  // the mag wears the colours of its owner
    Global::mag->magOuterColor = look.ColorType_Shell;
    Global::mag->magSetWearColor = look.CostumeColor[look.Costume];
    Global::mag->magSetWearAssign = look.BasewearAssign.AssignNo;
  }
  // The character may have been destroyed while the call was waiting for its answer.
  if (character) character->Figure->Show(std::move(look));
}

// Nobody waits for helpers who are hidden: they grow when they are called.
bool PlayerManager::IsDonePreparation() const {
  // A character that doesn't exist counts as ready, and so does an inactive friend or ghost. The
  // player gets no such exception: even when inactive, its figure must be done and its CoShow
  // finished.
  const auto isReady = [this](const Handle<EntityPlayer>& character, Actor::ID id) {
    const auto making = making_.find(id);
    const bool isHidden = character && id != Actor::ID::Player && !character->object->IsActiveSelf();
    return !character || isHidden || (character->IsDone() && (making == making_.end() || !making->second.IsRunning()));
  };
  return isReady(playerCharacter, Actor::ID::Player) && isReady(supportUser, Actor::ID::Friend) &&
         isReady(ghostPlayerCharacter, Actor::ID::Ghost);
}

TaskOf<bool> PlayerManager::CoCharacterReady() {
  return Within(30, [this] { return IsDonePreparation(); });
}

// Emptying the handle makes the other methods treat the character as gone at once. A CoShow that
// still waits isn't stopped here; it relies on its own check of the handle.
void PlayerManager::Destroy(Handle<EntityPlayer>& character) {
  if (character) character->object->Destroy();
  character = nullptr;
}

void PlayerManager::Destroy_NonPlayerCharacters() {
  Destroy(supportUser);
  Destroy(ghostPlayerCharacter);
}

void PlayerManager::DestroyCharacters() {
  Destroy_NonPlayerCharacters();
  Destroy(playerCharacter);
}

void PlayerManager::InitLobby() {
  if (playerCharacter) {
    playerCharacter->ChangeMode(EntityPlayer::ActionMode::Normally);
    playerCharacter->object->Position({});
    playerCharacter->object->Rotation({});
  }
  // SetActive handles the player and the friend only, so the ghost keeps its state here.
  SetActive(true, false, false);
}

void PlayerManager::InitField(bool isVisible) {
  for (EntityPlayer* entity : {playerCharacter.Get(), supportUser.Get()})
    if (entity) entity->ChangeMode(EntityPlayer::ActionMode::Field);
  // The ghost is hidden separately, since SetActive below doesn't reach it.
  if (ghostPlayerCharacter) ghostPlayerCharacter->Scene_SetActive(false, false);
  SetActive(isVisible, isVisible, true);
}

void PlayerManager::SetActive(bool playerActive, bool friendActive, bool showShadow) {
  if (playerCharacter) playerCharacter->Scene_SetActive(playerActive, showShadow);
  if (supportUser) supportUser->Scene_SetActive(friendActive, showShadow);
}

// This goes through the figure and names FieldScene as the reason, while SetActive goes through
// the entity. Unlike SetActive it includes the ghost.
void PlayerManager::VisiblePlayerModel(bool isVisible) {
  for (EntityPlayer* entity : {playerCharacter.Get(), supportUser.Get(), ghostPlayerCharacter.Get()})
    if (entity) entity->Figure->VisiblePlayer(PlayerFigure::ChangeReason::FieldScene, isVisible);
}

void PlayerManager::InitBattle(BattleManager& manager) {
  // The loop runs over the addresses of the handles, so that Enable below can tell by address
  // which one is the player's slot.
  for (const auto* character : {&playerCharacter, &supportUser, &ghostPlayerCharacter}) {
    EntityPlayer* entity = *character;
    if (!entity) continue;
    entity->ChangeMode(EntityPlayer::ActionMode::Battle);
    entity->object->Position({});
    entity->object->Rotation({});
    entity->ActBattle.ReInitBattle();
    // The function stays with the actor until ExitBattle clears it, so it holds a handle and not
    // the reference. Without a manager it answers false.
    entity->ActBattle.isNotPlayable = [battle = HandleTo(&manager)] {
      return battle && battle->Condition.IsNotPlayable();
    };
    entity->ActBattle.Enable(character == &playerCharacter);
  }
}
void PlayerManager::ExitBattle() {
  // The ghost's appearance is ended first, before the loop puts all three back into their normal
  // mode.
  DeMaterializeGhost();
  for (EntityPlayer* entity : {playerCharacter.Get(), supportUser.Get(), ghostPlayerCharacter.Get()}) {
    if (!entity) continue;
    entity->SetActive_Actor(true);
    // This undoes what InitBattle set up: the actor is disabled, the player's included, and the
    // question to the battle manager is dropped.
    entity->ActBattle.Enable(false);
    entity->ActBattle.ExitBattle();
    entity->ActBattle.isNotPlayable = nullptr;
    entity->ChangeMode(EntityPlayer::ActionMode::Normally);
  }
}
void PlayerManager::ResetPlayerAbnormalStatus() {
  if (playerCharacter) playerCharacter->ActBattle.statusAilment.ResetAbnormalStatus();
}
