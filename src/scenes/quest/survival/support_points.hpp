#pragma once
#include <array>

#include "battle/ssp_collector.hpp"
#include "save/survival_data.hpp"

// What the player earns with all he does in a survival battle. Once a phase is over it becomes points, which the shop
// takes.
class SupportPoints : public Battle::Survival::SSPCollector {
 public:
  using Action = Parameter::Quest::Survival::Score::ActionID;
  using Count = SaveData::SurvivalData::Battle::Achieve;
  static constexpr int Most = 99999;

  struct Gain {
    Action action{};
    int times = 0, value = 0;  // points for each time

    int Points() const { return times * value; }
  };

  void Begin(const Parameter::Quest::Survival::BattleRule& rule);
  void Load(int points, const std::vector<Count>& counts);
  const std::vector<Count>& Counts() const { return counts_; }

  int Points() const { return points_; }  // to spend
  void Points(int points) { points_ = std::clamp(points, 0, Most); }
  int PointsWithStock() const;  // with what the phase has brought so far
  std::vector<Gain> Convert();  // what the phase has brought, by action
  int Total() const;            // of all phases, whatever was spent

  void Notify_Avoid(bool isBoosted) override { Add(Action::Action_Avoid, isBoosted); }
  void Notify_JustAttack(bool isBoosted) override { Add(Action::Action_JastAttack, isBoosted); }
  void Notify_MovingDistance(float distance, bool isBoosted) override;
  void Notify_NormalAttack(bool isBoosted) override { Add(Action::Action_NormalAttack, isBoosted); }
  void Notify_StartUp_ActiveChip_Ct(bool isBoosted) override { Add(Action::Action_StartUp_ActiveChip_Ct, isBoosted); }
  void Notify_StartUp_ActiveChip_NonCt(bool isBoosted) override {
    Add(Action::Action_StartUp_ActiveChip_NonCt, isBoosted);
  }
  void Notify_StartUp_SpAttackChip(bool isBoosted) override { Add(Action::Action_StartUp_SpAttackChip, isBoosted); }
  void Notify_StartUp_SupportChip(bool isBoosted) override { Add(Action::Action_StartUp_SupportChip, isBoosted); }

 private:
  static constexpr std::size_t Actions = static_cast<std::size_t>(Action::Action_Num);
  void Add(Action action, bool isBoosted) { counts_[static_cast<std::size_t>(action)].current += isBoosted ? 2 : 1; }

  struct Rule {
    int border = 0, value = 0;  // so many are worth so much; without a border nothing is
  };
  std::array<Rule, Actions> rules_;
  std::vector<Count> counts_ = std::vector<Count>(Actions);
  int points_ = 0;
};
