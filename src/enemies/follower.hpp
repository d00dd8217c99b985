#pragma once
#include "enemies/enemy_script.hpp"
#include "enemies/target_collection.hpp"

// An enemy that a leader may call into the battle and send away again. It does not come back by itself.
class Follower : public EnemyScript {
 public:
  // For the leader, when he appears: all in the battle that fight by that script. They are gone until he calls them,
  // but for the first ones.
  static constexpr std::size_t Everyone = std::string_view::npos;
  static std::vector<Handle<Follower>> Lead(uint32_t number, std::size_t present = Everyone);

  bool IsHere() const { return !IsDeadHP(); }
  bool IsFree() const { return !IsNotDead(); }  // to be called
  virtual void Call(Vec3 place, Vec3 degrees);
  virtual void Dismiss();

  void Appear() override;
  bool IsBlockRespawn() const override { return isLed_; }

 protected:
  using EnemyScript::EnemyScript;

 private:
  bool isLed_ = false, isWaiting_ = false, hasAppeared_ = false;
};
