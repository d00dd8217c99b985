#pragma once
#include <algorithm>
#include <array>
#include <cstdint>

#include "battle/actor/buff.hpp"
#include "battle/battle_utility.hpp"
#include "definitions/weapon_type.hpp"

namespace ActorPartial {

class AttackParameter {
 public:
  Definition::MagicAttribute m_BeforeEffectiveAttribute = Definition::MagicAttribute::None;
  bool m_bJustAttack = false;  // the action was started at the right moment

  // An attack hits an enemy once. A new number lets it hit again.
  uint32_t GetAtkID(BattleUtility::ePcAtkChrIdType type) const { return m_AtkID[static_cast<std::size_t>(type)]; }
  void IncrementAtkID() {
    for (auto& id : m_AtkID) id = BattleUtility::IncrementAtkID(id);
  }
  // Of one that goes on by itself.
  uint32_t NextAreaAttack() {
    auto& id = m_AtkID[static_cast<std::size_t>(BattleUtility::ePcAtkChrIdType::eAreaAtk)];
    return id = BattleUtility::IncrementAtkID(id);
  }
  void SetAtkID(BattleUtility::ePcAtkChrIdType type, uint32_t id) { m_AtkID[static_cast<std::size_t>(type)] = id; }

  // False when that attack has hit the enemy already. Of the enemies that come late in a long battle only they know.
  bool Record(uint32_t atkID, int enemyIndex);

 private:
  std::array<uint32_t, 3> m_AtkID{};
  std::array<std::array<uint32_t, 32>, 3> hits_{};
};

class Invincible {
 public:
  bool IsInvincibleState = false;  // as long as it is set, besides the timer

  bool IsInvincible() const { return IsInvincibleState || timer_ > 0; }
  void AtLeast(float frames) { timer_ = std::max(timer_, frames); }
  void SetAvoidTimer(Definition::WeaponType weapon, float speed, float extension);
  void Reset() { timer_ = 0; }
  void Update(float frames) { timer_ = std::max(timer_ - frames, 0.0f); }

 private:
  float timer_ = 0;  // frames
};

// It takes the hits that would interrupt an action, until it breaks.
class SuperArmor {
 public:
  void Set(int size) { size_ = now_ = size; }
  bool Holds(int64_t damage);  // it is whole again after it has broken
  void Update(float seconds);

 private:
  int64_t size_ = 0, now_ = 0;
  float timer_ = 1;  // seconds
};

// Frames until CP come back, and until the next point.
struct RecoveryCP {
  static constexpr float WAIT_FRAME_TO_RECOVER_PP = 150;
  float m_WaitFrameToRecoverPP = 0, m_RecoveryIntervalCP = 6;
};

struct BattleParameter {
  BattleUtility::AttackerParam m_AtkParam;
  BattleUtility::RecieverParam m_RcvParam;
  AttackParameter attackParameter;
  RecoveryCP recoveryCP;
  Invincible invincible;
  SuperArmor superArmor;
  bool HasAvoided = false;               // and no attack has found it unprotected since
  bool m_IsTimeUp = false;               // its attacks do nothing any more
  bool m_bDisableDamageProcess = false;  // attacks against it do nothing
  // Set by the events of clips for the action under way.
  bool m_IsEnableExtraSuperArmor = false, m_IsEnableHyperArmor = false;
  Buff::Container buffs;
  float SecondsSinceDrain = 0;  // of HP, in a tower
  float TowerTime = 0;          // of the block, a frame ago

  // Enemy attacks that have hit already.
  bool HasHit(uint32_t atkID) const { return std::find(suffered_.begin(), suffered_.end(), atkID) != suffered_.end(); }
  void RecordHit(uint32_t atkID) { suffered_[next_++ % suffered_.size()] = atkID; }
  void ForgetHits() { suffered_.fill(~0u); }

 private:
  std::array<uint32_t, 32> suffered_;
  std::size_t next_ = 0;

 public:
  BattleParameter() { ForgetHits(); }
};

}  // namespace ActorPartial
