#pragma once
#include <vector>

#include "base/dictionary.hpp"
#include "net/messages/character.hpp"
#include "net/messages/character_messages.hpp"

// By which shares, in whole percent, the classes of one game get the experience that the player earns in the other.
class ExpShares {
 public:
  using ClassType = Tarvex::Common::O::Character::ClassType;
  using Setting = Tarvex::Common::O::LinkageExp::LinkageExpSetting;
  enum class Status { AbleSort, ExpFull, CounterStop, NotOpen };
  struct Entry {
    Setting setting;  // with the share as it is edited
    Status status;
    int savedShare;
  };

  ExpShares() = default;
  ExpShares(const std::vector<ClassType>& classes, const std::vector<Setting>& settings);

  const std::vector<Entry>& Entries() const { return entries_; }
  int Sum() const;
  bool CanDistribute() const;  // some class takes a share
  bool IsSaved() const;
  Dictionary<ClassType, uint8_t> Shares() const;  // of the classes that are open

  void Step(std::size_t entry, int step);  // from 100 on to 0, and back
  void Set(std::size_t entry, int share);
  void Clear();
  void Distribute();  // evenly
  void Adjust();      // to a sum of 100, with little change
  void Keep();
  void Restore();

 private:
  std::vector<Entry> entries_;
};
