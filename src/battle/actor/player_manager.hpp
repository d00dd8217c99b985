#pragma once
#include "base/unbuilt.hpp"
#include "battle/actor/entity_player.hpp"
#include "engine/scene_object.hpp"

class BattleManager;

// The characters: the player's, the friend's and the ghost. They stay from scene to scene.
class PlayerManager : public Component {
 public:
  Handle<EntityPlayer> playerCharacter, supportUser, ghostPlayerCharacter;
  Handle<EntityPlayer> activePlayer;                               // whom the camera follows
  Handle<SceneObject> weaponRoot, abnormalEffectRoot, shadowRoot;  // parents of what they leave in the scene

  // One at a time. Wait until it is done; a connection that failed for good shows in IsRetryOver.
  void CreatePlayer() UNBUILT
  void CreateFriend() UNBUILT
  void CreateGhost() UNBUILT
  void RenewPlayer() UNBUILT
  bool IsDonePreparation() const UNBUILT_RETURN(true);
  bool IsRetryOver() const UNBUILT_RETURN(false);
  void ResetRetryOver() UNBUILT
  void DestroyCharacters() UNBUILT
  void Destroy_NonPlayerCharacters() UNBUILT

  void InitLobby() UNBUILT
  void ExitLobby() UNBUILT
  void InitField(bool /*isVisible*/) UNBUILT
  void ExitField() UNBUILT
  void InitBattle(BattleManager&) UNBUILT
  void ExitBattle() UNBUILT
  void InitBattleResult() UNBUILT
  void ExitBattleResult() UNBUILT
  void ResetActivePlayerEntity() UNBUILT
  void ResetPlayerAbnormalStatus() UNBUILT

  void VisiblePlayerModel(bool) UNBUILT
  void SetActive(bool /*playerActive*/, bool /*friendActive*/, bool /*showShadow*/) UNBUILT

  void MaterializeGhost(Definition::Item::ChipSlot) UNBUILT
  void DeMaterializeGhost(bool /*isForced*/ = false) UNBUILT
  bool IsPossibleMaterializeGhost() const UNBUILT_RETURN(false);
  bool IsGhostMaterializeNow() const UNBUILT_RETURN(false);
};
