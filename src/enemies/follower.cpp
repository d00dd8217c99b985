/*
 * Lets a leader hold back the enemies of one number until he calls them. Lead and Appear may come
 * in either order, as both hide one that waits.
 */
#include "enemies/follower.hpp"

std::vector<Handle<Follower>> Follower::Lead(uint32_t number, std::size_t present) {
  std::vector<Handle<Follower>> followers;
  for (auto& one : TargetCollection::Current().GetEnemies()) {
    auto* follower = dynamic_cast<Follower*>(one.Get());
    if (!follower || follower->number != number) continue;
    follower->isLed_ = true;
    // With present at 1, the first one found stays and the second waits.
    follower->isWaiting_ = followers.size() >= present;
    if (follower->isWaiting_ && follower->hasAppeared_ && follower->IsHere()) follower->Vanish();
    followers.emplace_back(follower);
  }
  return followers;
}

void Follower::Appear() {
  hasAppeared_ = true;
  EnemyScript::Appear();
  if (isWaiting_) Vanish();
}

void Follower::Call(Vec3 place, Vec3 degrees) {
  // Cleared first, so that an Appear from here on doesn't hide it.
  isWaiting_ = false;
  Respawn(place, degrees);
}
void Follower::Dismiss() {
  if (IsHere()) Kill();
}
