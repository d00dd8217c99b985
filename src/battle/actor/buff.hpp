#pragma once
#include <array>

#include "definitions/item.hpp"

// What helps a character for a while.
namespace ActorPartial::Buff {

struct Timed {
  float Remain = -1;  // frames or seconds; it ends when they are below 0
  float Ratio = 0;

  void Start(float time, float ratio = 0) {
    Remain = time;
    Ratio = ratio;
  }
  void Update(float elapsed) {
    if (IsActive() && (Remain -= elapsed) < 0) *this = {};
  }
  bool IsActive() const { return Remain >= 0; }
};

// Link skills raise attack or defence: one for each child chip.
class LinkSkillBaseParameterUp {
 public:
  void Start(Definition::Item::ChipSlot slot, int child, int percent, float seconds);
  void Update(float seconds);
  float CalcParameterUpTotalRatio() const;  // 0 while none is running

 private:
  std::array<std::array<Timed, 3>, 6> running_;
};

struct Container {
  // The chips whose techniques help for as long as their abilities last.
  Definition::Item::ChipSlot shifta = Definition::Item::ChipSlot::None, deband = shifta;
  Timed linkSkillInvincible, linkSkillHyperArmor;  // frames; the others: seconds
  Timed ghostAssistShifta, ghostAssistDeband, playerExtendShifta, ghostAssistExtendShifta;
  Timed doubleSaberTornado, classSkillPowerUp, storeSkillInvincible;
  LinkSkillBaseParameterUp linkSkillBaseAttackUp, linkSkillBaseDefenseUp;

  void Update(float seconds, float frames);
};

}  // namespace ActorPartial::Buff
