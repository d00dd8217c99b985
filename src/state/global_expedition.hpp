/*
 * Holds expedition rewards waiting to be shown, and two upper limits.
 */
#pragma once
#include "model/vessa_expedition.hpp"

class GlobalExpedition {
 public:
  std::vector<Ref<Parameter::VessaExpedition::LobbyVessaExpRewardInfo>> LobbyVessaExpRewardInfo;  // to be shown
  int roundMax = 0;
  int questCountMax = 0;
};
