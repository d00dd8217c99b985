#pragma once
#include <array>
#include <vector>

#include "model/survival.hpp"

// What the player has bought in the shop of a survival battle.
class StoreSkills {
 public:
  using Product = Parameter::Quest::Survival::StoreSkill;

  void Buy(const Product& product);
  void Update(float seconds);

  float AddDamage() const { return addDamage_; }                   // a ratio
  float RecoverCP() const { return std::min(recoverCP_, 10.0f); }  // a factor
  void ReduceCP(float& cp) const;
  bool IsScoreBoosted() const { return scoreBoost_ > 0; }
  bool PreventsDamage();  // uses one of its times up

 private:
  void Weaken(float hp);
  void FollowWeakPoints();

  struct Timed {
    float left = 0;  // seconds
    float value = 0;
  };
  std::vector<Timed> curses_, reducedCP_;
  float addDamage_ = 0, recoverCP_ = 1, scoreBoost_ = 0, element_ = 0;
  int prevented_ = 0;
  std::array<bool, 6> isDiscovered_{};  // elements that were a weak point of a target
};
