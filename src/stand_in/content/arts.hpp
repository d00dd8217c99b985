#pragma once
#include <string>
#include <vector>

#include "definitions/function_id.hpp"
#include "definitions/sp_attack_id.hpp"

// A photon art or technique, which a chip of its own lets the player try.
struct StandInArt {
  std::string name;
  Definition::FunctionID function;
  Definition::SpAttackID attack;
  int element = 0;
  std::vector<bool> weapons;  // that it works with, as abilities name them
  bool isFirst = false;       // of its weapon

  static const std::vector<StandInArt>& All();
};
