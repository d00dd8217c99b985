#pragma once
#include <string>
#include <vector>

#include "net/messages/invitation.hpp"

class AtlasSprite;
struct Material;
class Texture;

namespace Tarvex::Common::O::Response {
struct InputItemCodeResParamsModel;
}

// Rewards that are unlocked one after another and received once. Where a list names one reward several times, only the
// first entry counts.
namespace RewardItemUtil {
using Tarvex::Common::O::Item::RewardItemCommon;
using RewardList = std::vector<RewardItemCommon>;

struct Progress {
  bool isAllCompleted, hasReceivable;
  const RewardItemCommon* nextBonus;  // the nearest goal that is not reached, or none
};
Progress CheckAllCompleted(const RewardList& rewards);

RewardList CheckReceiveReward(const RewardList& before, const RewardList& after);  // those received in between
std::string GetRewardListString(const RewardList& rewards);                        // a line for each kind of item

// The picture of a reward, where a screen has it in its own material. None: the one for what has no picture. For
// screens to come: today's show rewards as an ItemPicture.
void SetIconSprite(AtlasSprite& icon, const std::string& spriteIdentifier, const Material& defaultPartsMaterial);
void SetIconTexture(AtlasSprite& icon, Texture* texture, const Material& defaultPartsMaterial);

// What has come to the player: items, and amounts on top of what he has.
void TakeItems(std::vector<Tarvex::Common::O::Item::CharaItemCommon> items);
int CountNewChipFromCharaItemCommon(
    const std::vector<Tarvex::Common::O::Item::CharaItemCommon>& items);  // that the player never had

// An amount of a balance. Most answers mark those that count, item codes don't.
struct Gain {
  int64_t currency = 0, amount = 0;
  bool isMarked = false;
};
std::vector<Gain> GainsOf(const Tarvex::Common::O::Response::InputItemCodeResParamsModel& points);  // without the AC
void AddAmounts(const Tarvex::Common::O::Response::InputItemCodeResParamsModel& points);
// Gives the player what an answer to a received reward holds: items, and the balances that have changed.
void UpdateInventory(const std::vector<Tarvex::Common::O::Item::CharaItemCommon>& items,
                     const Tarvex::Common::O::Response::InputItemCodeResParamsModel& points);
}  // namespace RewardItemUtil
