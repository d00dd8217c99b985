#pragma once
#include <utility>
#include <vector>

#include "definitions/calc.hpp"

// What scripts of bosses keep and ask.
namespace EnemyUtility {

// Whether something happens as a ratio falls, such as the HP: one draw at each step.
class RatioChecker {
 public:
  struct Setting {
    float checkRatio, probability;
  };
  bool IsLock = false;

  RatioChecker(std::vector<Setting> steps = {{0.75f, 0.25f}, {0.5f, 0.5f}, {0.25f, 0.75f}})
      : steps_(std::move(steps)) {}
  bool OnCheck(float ratio) {
    if (IsLock || next_ >= steps_.size() || ratio > steps_[next_].checkRatio) return false;
    return Calc::GetFRandom() <= steps_[next_++].probability;
  }

 private:
  std::vector<Setting> steps_;
  std::size_t next_ = 0;
};

// Whether a boss goes down: it has lost that part of its HP since the last time. Each time it takes more.
class SpecialDownChecker {
 public:
  bool IsLock = false;

  explicit SpecialDownChecker(float damageRatio, float increase = 0, int increases = 0)
      : limit_(damageRatio), increase_(increase), increases_(increases) {}
  // It begins to count, after a phase in which nothing counted; what it has lost before stays.
  void SetBeginHPRatio(float ratio) {
    lost_ += std::exchange(now_, 0.0f);
    begin_ = ratio;
  }
  bool CheckSpecialDownDamage(float ratio) {
    if (IsLock) return false;
    now_ = begin_ - ratio;
    if (now_ + lost_ < limit_) return false;
    if (increases_ > 0) {
      --increases_;
      limit_ += increase_;
    }
    lost_ = now_ = 0;
    begin_ = ratio;
    return true;
  }

 private:
  float limit_, increase_;
  int increases_;
  float begin_ = 1, lost_ = 0, now_ = 0;
};

}  // namespace EnemyUtility
