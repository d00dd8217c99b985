#pragma once
#include <map>

#include "battle/actor/actor.hpp"
#include "battle/actor/entity_player.hpp"
#include "engine/scene_object.hpp"

class BattleManager;

// The characters: the player's, the friend's and the ghost. They stay from scene to scene.
class PlayerManager : public Component {
 public:
  Handle<EntityPlayer> playerCharacter, supportUser, ghostPlayerCharacter;
  Handle<EntityPlayer> activePlayer;                   // whom the camera follows
  Handle<SceneObject> weaponRoot, abnormalEffectRoot;  // parents of what they leave in the scene

  // Makes a character that isn't there, or shows how it looks by now. It exists at once, its figure follows; the game
  // never depends on that. A friend is made only when one comes along.
  void CreatePlayer() { Create(playerCharacter, Actor::ID::Player); }
  void CreateFriend() { Create(supportUser, Actor::ID::Friend); }
  void CreateGhost() { Create(ghostPlayerCharacter, Actor::ID::Ghost); }
  void RenewPlayer() { CreatePlayer(); }
  bool IsDonePreparation() const;  // all figures are complete
  // Waits for that. After the limit, in seconds, the game goes on without; that answers false.
  TaskOf<bool> CoCharacterReady();
  void DestroyCharacters();
  void Destroy_NonPlayerCharacters();

  void InitLobby();  // only the player is there
  void InitField(bool isVisible);
  void InitBattle(BattleManager& manager);  // friend and ghost wait until they are called
  void ExitBattle();
  void ResetActivePlayerEntity() { activePlayer = playerCharacter; }
  void ResetPlayerAbnormalStatus();

  void VisiblePlayerModel(bool isVisible);  // and everybody else
  void SetActive(bool playerActive, bool friendActive, bool showShadow);

  // The ghost comes for one attack, with the child of the chip in the slot, and goes by itself.
  void MaterializeGhost(Definition::Item::ChipSlot slot);
  void DeMaterializeGhost();
  bool IsPossibleMaterializeGhost() const { return ghostPlayerCharacter; }
  bool IsGhostMaterializeNow() const { return ghost_.IsRunning(); }

  void OnBuilt() override;

 private:
  void Create(Handle<EntityPlayer>& character, Actor::ID id);
  void Destroy(Handle<EntityPlayer>& character);
  Task CoShow(Handle<EntityPlayer> character, Actor::ID id);
  Task CoAssist(Definition::Item::ChipSlot slot);
  void HideGhost();

  std::map<Actor::ID, Ticket> making_;  // what their figures wait for
  Ticket ghost_;
};
