#pragma once
#include <vector>

#include "definitions/chip_ability.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/item.hpp"

// What the child chips of a chip do in a battle. Ratios are fractions.
struct LinkSkills {
  using Type = Definition::FunctionParamTypeID;

  // At certain moments, by chance.
  struct Recovery {
    Definition::LinkSkillPutTimingID timing{};
    Type what{};        // HP, CP or an ailment
    float chance = 0;   // percent
    float value = 0;    // CP, or the percentage of all HP
    int threshold = 0;  // percent of HP left, for Damage_HP
  };
  std::vector<Recovery> recoveries;

  // Again and again, while something is missing.
  struct Regeneration {
    Type what{};                              // HP or CP
    float value = 0, interval = 0, left = 0;  // CP or a percentage of all HP; seconds
  };
  std::vector<Regeneration> regenerations;

  struct Guts {  // to survive one deadly hit, once some hit has found that many HP
    float percent;
    bool isReady = false;
  };
  std::vector<Guts> guts;
  float damageCut = 0, avoidance = 0, shield = 0;  // the shield's is a ratio of all HP
  float weakPointElement = 0;                      // for the elements against which the target is weak

  // Of photon arts and techniques.
  struct SpAttack {
    float addDamage = 0, damageCut = 0, againstAilment = 0;
    float invincibleFrame = 0, hyperArmorFrame = 0;
    struct AboveHP {
      float percent = 0, ratio = 0;
    };
    std::vector<AboveHP> aboveHP;
    struct After {
      Type type{};
      int percent = 0;
      float seconds = 0;
    };
    std::vector<After> after;  // for a while
  };
  SpAttack spAttack;

  // What the chip itself gains.
  float reduceCP = 0, probability = 0, seconds = 0;  // percent, percent points

  static LinkSkills Of(Definition::Item::ChipSlot slot);
};
