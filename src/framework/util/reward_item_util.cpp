#include "framework/util/reward_item_util.hpp"

#include <algorithm>

#include "base/dictionary.hpp"
#include "base/format.hpp"
#include "ui/atlas_sprite.hpp"

namespace RewardItemUtil {
namespace {
const RewardItemCommon* Find(const RewardList& rewards, int64_t id) {
  auto found = std::find_if(rewards.begin(), rewards.end(), [&](auto& reward) { return reward.rewardId == id; });
  return found == rewards.end() ? nullptr : &*found;
}

std::vector<const RewardItemCommon*> FirstEntries(const RewardList& rewards) {
  std::vector<const RewardItemCommon*> entries;
  for (auto& reward : rewards)
    if (Find(rewards, reward.rewardId) == &reward) entries.push_back(&reward);
  return entries;
}
}  // namespace

bool CheckAnyReceivable(const RewardList& rewards) { return CheckAllCompleted(rewards).hasReceivable; }

Progress CheckAllCompleted(const RewardList& rewards) {
  Progress progress{true, false, nullptr};
  for (auto* reward : FirstEntries(rewards)) {
    if (reward->isComplete) {
      progress.hasReceivable |= !reward->hasReceived;
    } else {
      progress.isAllCompleted = false;
      if (!progress.nextBonus || reward->targetValue < progress.nextBonus->targetValue) progress.nextBonus = reward;
    }
  }
  return progress;
}

RewardList CheckReceiveReward(const RewardList& before, const RewardList& after) {
  RewardList received;
  for (auto* reward : FirstEntries(after)) {
    auto* old = Find(before, reward->rewardId);
    if (reward->hasReceived && old && !old->hasReceived) received.push_back(*old);
  }
  return received;
}

std::string GetRewardListString(const RewardList& rewards) {
  struct Line {
    std::string name;
    int64_t count = 0;
  };
  Dictionary<int64_t, Line> lines;
  for (auto* reward : FirstEntries(rewards)) {
    if (!reward->itemCommon) continue;
    Line& line = lines[reward->itemCommon->masterno];
    if (line.count == 0) line.name = reward->itemCommon->name;
    line.count += reward->itemNum;
  }
  std::string text;
  for (auto& [masterNo, line] : lines) text += Format("・{0} × {1}\n", line.name, line.count);
  return text;
}

void SetIconSprite(AtlasSprite& sprite, std::string_view identifier, const Material& defaultPartsMaterial) {
  sprite.renderer->material = defaultPartsMaterial;
  sprite.SetIdentifier(identifier.empty() ? "d_0138" : identifier);
}

void SetIconTexture(AtlasSprite& sprite, Handle<Texture> texture, const Material& defaultPartsMaterial) {
  if (!texture) return SetIconSprite(sprite, "", defaultPartsMaterial);
  sprite.ShowTexture(*texture);
}
}  // namespace RewardItemUtil
