#pragma once
#include <vector>

#include "model/item/addon.hpp"
#include "model/item/chip.hpp"
#include "model/item/costume.hpp"
#include "model/item/weapon.hpp"
#include "net/messages/character_detail.hpp"

namespace Tarvex::Common::O::EventBattle {
struct EventBattleCharaDetail;
}

namespace Parameter::Quest {
// A character with its equipment that an event battle lends the player. Each piece may be absent.
struct EventBattleCharaInfo {
  int32_t eventCharaID = 0;
  std::string eventCharaName;
  uint64_t eventCharaIcon = 0;  // 0 for none
  Ref<Tarvex::Common::O::Character::CharaBasicInfo> chara;
  Ref<Tarvex::Common::O::Character::CharaParameter> charaParameter;
  Ref<Item::Weapon::BaseData> weapon;
  std::vector<Ref<Item::Chip::BaseData>> chips;  // by chip slot
  Ref<Item::Addon::BaseData> rear, arm, leg;
  Ref<Item::Costume::BaseData> costume;
  Ref<Item::Parts::BaseData> partsBody, partsArm, partsLeg;
};
}  // namespace Parameter::Quest

namespace QuestSerializer::EventBattleSystem {
Ref<Parameter::Quest::EventBattleCharaInfo> SetupEventBattleCharaInfo(
    const Tarvex::Common::O::EventBattle::EventBattleCharaDetail& charaDetail);
}
