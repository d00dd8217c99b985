/*
 * Keeps score of what guards or strengthens a character in battle. Attack numbers decide whether a
 * hit is new, while the timers and the armour are worn down by hits and by the time handed to
 * their Update methods.
 */
#include "battle/actor/battle_parameter.hpp"

#include "base/change.hpp"
#include "base/number.hpp"

namespace ActorPartial {

// The top byte of the number picks one of three rows, and each enemy's place there keeps just the
// last number. An index beyond 31, or a negative one, has no place and counts as a new hit.
bool AttackParameter::Record(uint32_t atkID, int enemyIndex) {
  auto& hits = hits_[(atkID >> 24) % hits_.size()];
  if (static_cast<std::size_t>(enemyIndex) >= hits.size()) return true;
  return ChangeTo(hits[static_cast<std::size_t>(enemyIndex)], atkID);
}

void Invincible::SetAvoidTimer(Definition::WeaponType weapon, float speed, float extension) {
  using W = Definition::WeaponType;
  const bool isMirage = weapon == W::Rod || weapon == W::Talis || weapon == W::Wand;
  const float frames = (isMirage ? 70 : 30) + extension;
  // Rod with extension 10 at speed 2: (70 + 10) / 2 = 40 frames. AtLeast keeps a longer protection
  // that is already running.
  AtLeast(speed == 0 ? frames : frames / speed);
}

bool SuperArmor::Holds(int64_t damage) {
  if (size_ <= 0) return false;
  // After Set(100), a hit of 60 leaves 40 and holds. Another of 40 leaves exactly 0, which breaks
  // it.
  now_ -= damage;
  if (now_ > 0) return true;
  now_ = size_;
  return false;
}

void SuperArmor::Update(float seconds) {
  timer_ -= seconds;
  if (timer_ > 0) return;
  timer_ = 1;
  now_ = std::min(now_ + To<int64_t>(static_cast<float>(size_) * 0.03f), size_);
}

namespace Buff {
void LinkSkillBaseParameterUp::Start(Definition::Item::ChipSlot slot, int child, int percent, float seconds) {
  const auto index = static_cast<std::size_t>(slot), place = static_cast<std::size_t>(child);
  if (index < running_.size() && place < running_[index].size())
    running_[index][place].Start(seconds, static_cast<float>(percent));
}
void LinkSkillBaseParameterUp::Update(float seconds) {
  for (auto& slot : running_)
    for (Timed& one : slot) one.Update(seconds);
}
float LinkSkillBaseParameterUp::CalcParameterUpTotalRatio() const {
  float percent = 0;
  bool isActive = false;
  for (auto& slot : running_)
    for (const Timed& one : slot) {
      isActive |= one.IsActive();
      // Ended entries have Ratio 0, so they can be summed too. 10 and 20 percent give 1.3.
      percent += one.Ratio;
    }
  return isActive ? 1 + percent / 100 : 0;
}

void Container::Update(float seconds, float frames) {
  linkSkillInvincible.Update(frames);
  linkSkillHyperArmor.Update(frames);
  for (Timed* buff : {&ghostAssistShifta, &ghostAssistDeband, &playerExtendShifta, &ghostAssistExtendShifta,
                      &doubleSaberTornado, &classSkillPowerUp, &storeSkillInvincible})
    buff->Update(seconds);
  linkSkillBaseAttackUp.Update(seconds);
  linkSkillBaseDefenseUp.Update(seconds);
}
}  // namespace Buff

}  // namespace ActorPartial
