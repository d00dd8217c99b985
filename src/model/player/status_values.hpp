#pragma once
#include <algorithm>
#include <cstdint>
#include <string>

#include "base/date_time.hpp"
#include "base/format.hpp"
#include "definitions/tower.hpp"

// The figures of a character.
namespace Parameter::Player {

struct Personal {
  std::string CharacterName;
  std::string Nickname;  // the player's
  int32_t UserNO = 0;
  int32_t CharacterNO = 0;
  bool Sended = false;  // came over from the sibling game
};

struct Point {
  int32_t HP = 0;
  int32_t CP = 0;    // consumed by chips
  int32_t DP = 0;    // drive: consumed by quests
  int32_t EXDP = 0;  // extra drive

  Point& operator+=(const Point& other) {
    HP += other.HP;
    CP += other.CP;
    DP += other.DP;
    EXDP += other.EXDP;
    return *this;
  }
  friend Point operator+(Point a, const Point& b) { return a += b; }
};

// What a character has gathered.
struct Amass {
  int32_t EXP = 0;
  int32_t Level = 0;
  int64_t Corran = 0;       // money
  int32_t ChipCostMax = 0;  // the most that the chips of a palette may cost
  int32_t RequiredExp = 0;  // to the next level, -1 at the last one
  int32_t StartExp = 0;     // total experience at which this level began
  // Experience that can pass to the sibling game, now and at most. Both are -1 at the last level.
  int32_t Addable2corvanthexpValue = 0, Addable2corvanthexpMaxValue = 0;

  int64_t CorranShow() const { return std::min<int64_t>(Corran, 999'999'999'999); }
  std::string CorranDisp() const { return Format("{0:N0}", CorranShow()); }
};

struct Status {
  int32_t Strike = 0, FireArm = 0, Technic = 0;
  int32_t Skill = 0;
  int32_t Defense = 0, Reflexes = 0, Mental = 0;  // against strikes, fire arms and techniques

  Status& operator+=(const Status& other) {
    Strike += other.Strike;
    FireArm += other.FireArm;
    Technic += other.Technic;
    Skill += other.Skill;
    Defense += other.Defense;
    Reflexes += other.Reflexes;
    Mental += other.Mental;
    return *this;
  }
  friend Status operator+(Status a, const Status& b) { return a += b; }
};

// Percent.
struct Resist {
  float Strike = 0, FireArm = 0, Technic = 0;
  float Fire = 0, Ice = 0, Thunder = 0, Wind = 0, Light = 0, Dark = 0;

  Resist& operator+=(const Resist& other) {
    Strike += other.Strike;
    FireArm += other.FireArm;
    Technic += other.Technic;
    Fire += other.Fire;
    Ice += other.Ice;
    Thunder += other.Thunder;
    Wind += other.Wind;
    Light += other.Light;
    Dark += other.Dark;
    return *this;
  }
  friend Resist operator+(Resist a, const Resist& b) { return a += b; }
};

// Factors that the way through the field earns.
struct Pse {
  float Strike = 0, Defense = 0, Cp = 0;
};

struct BuffParameter {
  int64_t masterno = 0;  // the item that gave the buff
  Definition::BuffID buffId{};
  float buffParam = 0;
  DateTime buffFinishDate;
  int32_t buffTime = 0;        // seconds that were left when it was received
  int32_t buffLatestFlag = 0;  // after a purchase: 0 untouched, 1 extended, 2 new
};

}  // namespace Parameter::Player
