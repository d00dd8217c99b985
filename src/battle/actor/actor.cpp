/*
 * Finds the battle part, the equipment or the weapon of a character by its ID. ID::Friend leads to
 * the friend's data, any other ID to the player's. Callers have to expect null.
 */
#include "battle/actor/actor.hpp"

#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

namespace Actor {

PlayerActBattle* ActBattle(ID id) {
  PlayerManager* players = Global::playerManager;
  if (!players) return nullptr;
  EntityPlayer* character = id == ID::Friend ? players->supportUser : players->playerCharacter;
  return character ? &character->ActBattle : nullptr;
}

const Parameter::Player::Equipment* Equipment(ID id) {
  return id == ID::Friend ? Global::friend_->Equipment.get() : Global::player->Equipment.get();
}

Ref<Parameter::Item::Weapon::BaseData> Weapon(ID id) {
  const auto* equipment = Equipment(id);
  // The palette index that chooses the weapon is in the equipment, so without it there is none.
  if (!equipment) return nullptr;
  return id == ID::Friend ? Global::item->FriendWeapon(equipment->PaletteIndex)
                          : Global::item->Weapon(equipment->PaletteIndex);
}

}  // namespace Actor
