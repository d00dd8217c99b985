/*
 * Describes characters lent for event quests and, independently of them, a list of categories.
 * EventBattleCharaDetail bundles a character's basic data, parameters, equipment, palettes and
 * pack, so one list element describes the whole character. Both replies simply wrap a vector of
 * their record.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/character.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::EventBattle {

// A character that the player borrows for an event quest.
struct EventBattleCharaDetail {
  // A static constant, so it is no part of an object's data and does not appear in FIELDS.
  static constexpr int32_t EVENT_BATTLE_ID_TOP = 10000;

  int32_t eventCharaID = 0;
  std::string comment;  // display name
  std::string icon;     // number as decimal text
  // This and charaParameter start with fresh objects, so a new detail already has both before its
  // members are filled.
  Ref<Character::CharaBasicInfo> chara = New<Character::CharaBasicInfo>();
  Ref<Character::CharaParameter> charaParameter = New<Character::CharaParameter>();
  Character::Equip equip;
  std::vector<Character::Palette> palettes;  // the first is used
  std::vector<Item::CharaItemCommon> itemsInPack;
  FIELDS(EventBattleCharaDetail, NoBase, eventCharaID, comment, icon, chara, charaParameter, equip, palettes,
         itemsInPack)
};

}  // namespace Tarvex::Common::O::EventBattle

namespace Tarvex::Common::O::Response {

struct GetEventBattleCharaDetailListResponse : Response {
  std::vector<EventBattle::EventBattleCharaDetail> eventBattleCharaDetailList;
  FIELDS(GetEventBattleCharaDetailListResponse, Response, eventBattleCharaDetailList)
};

struct AggregateCategoryParam {
  int32_t id = 0;
  std::string enumName;
  std::string labelName;
  FIELDS(AggregateCategoryParam, NoBase, id, enumName, labelName)
};

struct GetAggregateCategoryResponse : Response {
  std::vector<AggregateCategoryParam> categoryList;
  FIELDS(GetAggregateCategoryResponse, Response, categoryList)
};

}  // namespace Tarvex::Common::O::Response
