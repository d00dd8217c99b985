#pragma once
#include <array>
#include <map>

#include "base/unbuilt.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/item.hpp"

// What helps a character for a while.
namespace ActorPartial::Buff {

struct Timed {
  float Remain = 0;  // frames or seconds
  float Ratio = 0;

  void Start(float time, float ratio = 0) {
    Remain = time;
    Ratio = ratio;
  }
  void Update(float elapsed) {
    if (IsActive() && (Remain -= elapsed) <= 0) *this = {};
  }
  bool IsActive() const { return Remain > 0; }
};

struct ParameterUpInfo {
  Definition::FunctionParamTypeID PramTypeID{};
  int ParamUpRatio = 0;  // percent
  float EffectTime = 0;  // seconds
};

// Link skills raise attack or defence: one for each child chip.
class LinkSkillBaseParameterUp {
 public:
  // False when that one is running already.
  bool Start(Definition::Item::ChipSlot, int /*child*/, int /*percent*/, float /*seconds*/) UNBUILT_RETURN(false);
  void Update(float /*seconds*/) UNBUILT
  float CalcParameterUpTotalRatio() const UNBUILT_RETURN(0);

 private:
  std::map<Definition::Item::ChipSlot, std::array<Timed, 3>> running_;
};

struct Container {
  Timed linkSkillInvincible, linkSkillHyperArmor;  // frames; the others: seconds
  Timed ghostAssistShifta, ghostAssistDeband, playerExtendShifta, ghostAssistExtendShifta;
  Timed doubleSaberTornado, classSkillPowerUp, storeSkillInvincible;
  bool IsStoreSkillInvincibleEnd = false;  // it has just run out; the reader clears it
  LinkSkillBaseParameterUp linkSkillBaseAttackUp, linkSkillBaseDefenseUp;

  void Update(float /*seconds*/, float /*frames*/) UNBUILT
};

}  // namespace ActorPartial::Buff
