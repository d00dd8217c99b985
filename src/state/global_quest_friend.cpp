/*
 * Reckons the friend's figures once in Setting and afterwards only reads them. The plain ratio and
 * the boosted one are kept side by side. Switching the boost also writes the ratio that now counts
 * into an attacker the caller already holds, while MakeAttackerParam starts from the plain one.
 */
#include "state/global_quest_friend.hpp"

#include "base/change.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/equipment.hpp"

void GlobalQuestFriend::Setting() {
  // Strong friends help only so much.
  constexpr int levelsAbovePlayer = 10;
  const auto& support = *Global::friend_;
  GameCalc::EquipmentFriend equipment;
  // Caps only the level that the equipment is reckoned with: a friend of level 80 beside a player
  // of level 30 gets min(80, 40) = 40. The friend's own status is added uncapped below.
  equipment.CalcEquipmentFriend(std::min(support.Amass.Level, Global::player->Amass.Level + levelsAbovePlayer));
  ResetPoint();
  weapon_ = equipment.Weapon;
  statusEquipment_ = equipment.Status;
  Status = support.Status + equipment.Status;
  Attribute = Parameter::Player::Attribute::Min(equipment.Attribute, GameCalc::AttributeMaxValue().Values());

  auto row = Contents::Regulation::Database::GetInformation_PSERatioParameter("PSE_FRIEND_ATTACK_UP");
  pse_ = 1;
  // Without a row the boost is 1 and changes nothing.
  boostedPse_ = row ? row->Param4 : 1;
  isActivePSEBoost_ = false;
  RequestFriendList.clear();
}

void GlobalQuestFriend::ActivatePSEBoost(BattleUtility::AttackerParam& attacker) {
  if (Once(isActivePSEBoost_)) attacker.m_PSEFriendRatio = boostedPse_;
}
void GlobalQuestFriend::DeactivatePSEBoost(BattleUtility::AttackerParam& attacker) {
  // The exchange clears the flag and tells whether it was set, so without a boost the attacker
  // stays untouched.
  if (std::exchange(isActivePSEBoost_, false)) attacker.m_PSEFriendRatio = pse_;
}

BattleUtility::AttackerParam GlobalQuestFriend::MakeAttackerParam() const {
  auto attacker = QuestFighter::MakeAttackerParam(Global::item->FriendWeapon(Global::friend_->Equipment->PaletteIndex));
  attacker.m_PSEFriendRatio = pse_;
  attacker.m_OPRecoveryBonusFriendRatio = Global::player->GetOPRecoveryBonus(Definition::BuffID::FriendPowerUP);
  return attacker;
}
