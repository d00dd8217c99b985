#pragma once
#include <functional>
#include <optional>

#include "definitions/game_setting.hpp"
#include "enemies/work_action_parameter.hpp"
#include "model/survival.hpp"

// Which enemies come in a survival battle, and how strong they are. Each phase has its own, in an order of chance;
// after the last one its enemies come again.
class EnemyWaves {
 public:
  using Label = Parameter::Quest::Survival::EnemyLabel;
  static constexpr int MostAtOnce = Definition::GameSetting::MaxBattleEnemy;

  // An enemy that nobody can make, or that costs more than the field takes, never comes: it isn't counted either.
  EnemyWaves(Parameter::Quest::Survival quest, const std::function<bool(int enemyLoadIndex)>& canBeMade);

  int FirstPhase() const { return std::max(quest_.beginPhase, 1); }  // all phases count from 1
  const Label* First() const { return first_ < 0 ? nullptr : &quest_.enemyLabels[static_cast<std::size_t>(first_)]; }
  int FirstCount() const { return firstCount_; }  // that stand there from the beginning

  const Label* Next(int phase);  // the same one until it is taken; none when all have come
  void Take() { next_.reset(); }

  int Kills(int phases) const;  // in that many phases
  EnemyUtility::CorrectionParameter Correct(const Label& label, int phase, int kills) const;
  int MostCost() const { return quest_.battleRule.totalEnemyCost; }

 private:
  std::size_t PlaceOf(int phase) const {
    return static_cast<std::size_t>(Parameter::Quest::Survival::PhaseIndex(phase, quest_.NumberOfPhase()));
  }

  Parameter::Quest::Survival quest_;
  std::vector<std::vector<int>> stacks_;  // places of labels, by phase
  int first_ = -1, firstCount_ = 0;
  int phase_ = 0;
  std::size_t dealt_ = 0;
  std::optional<int> next_;
};
