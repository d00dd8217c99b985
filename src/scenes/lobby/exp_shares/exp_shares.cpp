/*
 * Works out which classes can take a share of the linked experience and edits those shares. The
 * constructor pairs each wanted class with its setting and fixes its status once. Later edits go
 * through Set, except in Clear, and Set holds a share at 0 unless the class is AbleSort. Edits
 * change the percentage inside the setting, while savedShare stays as it was until Keep, so
 * Restore can undo them.
 */
#include "scenes/lobby/exp_shares/exp_shares.hpp"

#include <algorithm>

namespace {
constexpr int All = 100;

ExpShares::Status StatusOf(const ExpShares::Setting& setting) {
  using Status = ExpShares::Status;
  if (setting.classType == static_cast<uint8_t>(ExpShares::ClassType::ItemGauge)) return Status::AbleSort;
  const bool hasLimit = setting.levelLimit != -1, isAtCap = setting.classLevel >= setting.levelCap;
  // With a limit of 50 and a cap of 80, levels 50 to 79 are stopped and level 80 is not. Without a
  // limit (-1), reaching the cap stops the class.
  const bool isStopped = hasLimit ? setting.classLevel >= setting.levelLimit && !isAtCap : isAtCap;
  const bool hasData = setting.addExp >= 0 || setting.expCap >= 0;
  if (isStopped && (hasData || setting.classLevel != 0)) return Status::CounterStop;
  if (isStopped || !hasData) return Status::NotOpen;
  return setting.addExp >= setting.expCap ? Status::ExpFull : Status::AbleSort;
}
}  // namespace

ExpShares::ExpShares(const std::vector<ClassType>& classes, const std::vector<Setting>& settings) {
  for (ClassType type : classes) {
    const auto found = std::find_if(settings.begin(), settings.end(),
                                    [&](auto& setting) { return setting.classType == static_cast<uint8_t>(type); });
    if (found == settings.end()) continue;
    // The saved share is the received one, so IsSaved is false from the start if Set turns the
    // share of a CounterStop class into 0.
    entries_.push_back({*found, StatusOf(*found), found->percentage});
    Set(entries_.size() - 1, found->percentage);
  }
}

int ExpShares::Sum() const {
  int sum = 0;
  for (auto& entry : entries_) sum += entry.setting.percentage;
  return sum;
}

bool ExpShares::CanDistribute() const {
  return std::any_of(entries_.begin(), entries_.end(), [](auto& entry) { return entry.status == Status::AbleSort; });
}

bool ExpShares::IsSaved() const {
  return std::all_of(entries_.begin(), entries_.end(), [](auto& entry) {
    return entry.status == Status::NotOpen || entry.setting.percentage == entry.savedShare;
  });
}

Dictionary<ExpShares::ClassType, uint8_t> ExpShares::Shares() const {
  Dictionary<ClassType, uint8_t> shares;
  for (auto& [setting, status, saved] : entries_)
    if (status != Status::NotOpen)
      shares.Add(static_cast<ClassType>(setting.classType), static_cast<uint8_t>(setting.percentage));
  return shares;
}

void ExpShares::Step(std::size_t entry, int step) {
  // The 101 values form a ring: 100 + 1 gives 202 % 101 = 0, and 0 - 1 gives 100.
  Set(entry, (entries_[entry].setting.percentage + step + All + 1) % (All + 1));
}

void ExpShares::Set(std::size_t entry, int share) {
  auto& [setting, status, saved] = entries_[entry];
  setting.percentage = status == Status::AbleSort ? std::clamp(share, 0, All) : 0;
}

void ExpShares::Clear() {
  for (auto& entry : entries_) entry.setting.percentage = 0;
}

void ExpShares::Distribute() {
  Clear();
  if (!CanDistribute()) return;
  // One point per turn, so three able classes end at 34, 33 and 33. Set gives the others nothing,
  // so without the check above this loop would never end.
  for (std::size_t i = 0; Sum() < All; i = (i + 1) % entries_.size()) Set(i, entries_[i].setting.percentage + 1);
}

void ExpShares::Adjust() {
  if (Sum() == 0) return Distribute();
  // Shares of 0 stay 0: 50 and 30 become 60 and 40.
  for (std::size_t i = 0; Sum() != All; i = (i + 1) % entries_.size()) {
    const int share = entries_[i].setting.percentage;
    if (share > 0) Set(i, share + (Sum() < All ? 1 : -1));
  }
}

void ExpShares::Keep() {
  for (auto& entry : entries_) entry.savedShare = entry.setting.percentage;
}

void ExpShares::Restore() {
  for (std::size_t i = 0; i < entries_.size(); ++i) Set(i, entries_[i].savedShare);
}
