#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "model/attribute.hpp"
#include "model/survival.hpp"
#include "net/messages/friend_item.hpp"
#include "records/fields.hpp"

namespace SaveData {
// An interrupted survival quest. Statistics have short names here.
struct SurvivalData {
  struct Field {
    Ref<Parameter::Quest::Survival> survival;
    FIELDS(Field, NoBase, survival)
  };

  struct Battle {
    struct Achieve {
      float quantity = 0;
      int32_t current = 0;
      int32_t record = 0;
      FIELDS(Achieve, NoBase, quantity, current, record)
    };

    int32_t phase = 0;                 // to resume, from 1
    std::vector<int32_t> currentBuff;  // bought
    int32_t shopBuyCount = 0;
    int32_t point = 0;
    int32_t currentHP = 0;
    int32_t currentCP = 0;
    int32_t slipDamage = 0;
    double operationTimer = 0;
    int32_t damageUpCount = 0;
    int32_t shockWaveCount = 0;
    std::vector<Achieve> Achieves;
    FIELDS(Battle, NoBase, phase, currentBuff, shopBuyCount, point, currentHP, currentCP, slipDamage, operationTimer,
           damageUpCount, shockWaveCount, Achieves)
  };

  struct C1 {
    float p01 = 0;                     // attack up by PSE
    float p02 = 0;                     // defence up by PSE
    float p03 = 0;                     // CP recovery up by PSE
    float p04 = 0;                     // friend's attack up by PSE
    float p05 = 0;                     // attack up by the recovery bonus
    float p06 = 0;                     // defence up by the recovery bonus
    float p07 = 0;                     // CP recovery up by the recovery bonus
    float p08 = 0;                     // attack up by bonus panels
    float p09 = 0;                     // defence up by bonus panels
    float p10 = 0;                     // CP recovery speed up by bonus panels
    int32_t p11 = 0;                   // maximum HP up by bonus panels
    int32_t p12 = 0;                   // maximum CP up by bonus panels
    Parameter::Player::Attribute p13;  // elements up by bonus panels
    FIELDS(C1, NoBase, p01, p02, p03, p04, p05, p06, p07, p08, p09, p10, p11, p12, p13)
  };

  struct C2 {
    uint32_t p01 = 0;  // normal attacks
    uint32_t p02 = 0;  // dodges
    uint32_t p03 = 0;  // damage taken
    uint32_t p04 = 0;  // times damaged
    uint64_t p05 = 0;  // attack damage
    uint64_t p06 = 0;  // additional damage
    uint64_t p07 = 0;  // counter damage
    uint64_t p08 = 0;  // damage over time
    uint32_t p09 = 0;  // CP spent
    uint32_t p10 = 0;  // activations of chip slots 1 to 5
    uint32_t p11 = 0;  // activations of chip slots 1 to 5
    uint32_t p12 = 0;  // activations of chip slots 1 to 5
    uint32_t p13 = 0;  // activations of chip slots 1 to 5
    uint32_t p14 = 0;  // activations of chip slots 1 to 5
    uint32_t p15 = 0;  // activations of the friend's chip
    FIELDS(C2, NoBase, p01, p02, p03, p04, p05, p06, p07, p08, p09, p10, p11, p12, p13, p14, p15)
  };

  struct C3 {
    struct Data {
      int32_t key = 0;
      uint32_t value = 0;
      FIELDS(Data, NoBase, key, value)
    };

    std::vector<Data> p01;
    FIELDS(C3, NoBase, p01)
  };

  Field field;
  Battle battle;
  C1 c1;     // buff totals
  C2 c2_01;  // actions of the player
  C2 c2_02;  // actions of the friend
  C2 c2_03;  // actions of the ghost
  C3 c3;     // survival measurements
  // Of a battle that is over, until the server has answered it.
  Ref<Parameter::Quest::SurvivalResult> result;
  int64_t mark = 0;  // names a file that lies there until the battle is given up or answered; older ones have none
  FIELDS(SurvivalData, NoBase, field, battle, c1, c2_01, c2_02, c2_03, c3, result, mark)
};

// What the player chose for it.
struct SurvivalReturnData {
  struct FriendSummaryData {
    std::string playeridname;
    Ref<Tarvex::Common::O::Item::FriendItemCommon> weapon;
    Ref<Tarvex::Common::O::Item::FriendItemCommon> boostedChip;
    std::vector<Tarvex::Common::O::Item::FriendItemCommon> childrenChips;
    int32_t islocked = 0;
    uint8_t useable = 0;
    int32_t waittime = 0;
    int32_t getfun = 0;
    uint32_t difdateminute = 0;
    std::string vessacomment;
    int32_t userno = 0;
    FIELDS(FriendSummaryData, NoBase, playeridname, weapon, boostedChip, childrenChips, islocked, useable, waittime,
           getfun, difdateminute, vessacomment, userno)
  };

  int32_t selectedPlayerUserNo = 0;
  bool isGuestPlayerSelected = false;
  int32_t selectedPlayerVessaClass = 0;
  uint32_t questNo = 0;
  int32_t selectQuestIdx = 0;
  int32_t consumeEXDrive = 0;
  int32_t mapID = 0;
  int32_t scoreMagni = 0;
  FriendSummaryData friendSummaryData;
  FIELDS(SurvivalReturnData, NoBase, selectedPlayerUserNo, isGuestPlayerSelected, selectedPlayerVessaClass, questNo,
         selectQuestIdx, consumeEXDrive, mapID, scoreMagni, friendSummaryData)
};
}  // namespace SaveData
