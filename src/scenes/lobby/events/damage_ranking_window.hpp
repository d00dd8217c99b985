#pragma once
#include "scenes/lobby/events/ranking_window.hpp"
#include "scenes/quest/result/damage_equipment.hpp"

// Somebody's place in the damage ranking, and with what he has reached it.
class RaidDPSRankingList : public Component {
 public:
  static constexpr const char* Name = "RaidDPSRankingList";
  static constexpr float Height = 108;

  Child<TextMesh> text{this, "Text"};
  Child<DamageEquipment> equipment{this, "Equipment", [](DamageEquipment& part) { part.isSmall = true; }};

  void SetNumber(int number) { equipment->SetNumber(number); }
  void Show(const Tarvex::Common::O::Quest::RaidDPSInfo& info, bool isOwn);
};

// The damage ranking. It comes in blocks, counted from the first place or around the player's.
class DamageRankingWindow : public RankingWindow<RaidDPSRankingList> {
 public:
  Task CoStart(bool isPast);  // at the player's own place, or at the first one if he has none
  DamageEquipment::Item Touched(std::string_view message) const;

 private:
  using Place = Tarvex::Common::O::Quest::RaidDPSInfo;
  using Mode = Tarvex::Common::O::Quest::DPSRankMode;
  enum class Row { First, Last, Own };

  TaskOf<bool> CoFetchFirst() override { return CoFetch(Mode::TopRank, 1, Row::First); }
  TaskOf<bool> CoFetchOwn() override { return CoFetch(Mode::SelfRank, 1, Row::Own); }
  TaskOf<bool> CoFetchBeside(int direction) override {
    return CoFetch(mode_, block_ + direction * blockPages_, direction > 0 ? Row::First : Row::Last);
  }
  TaskOf<bool> CoFetch(Mode mode, int block, Row row);
  int OwnRow() const override;
  void ShowPlace(RaidDPSRankingList& row, int place) override;

  std::vector<Place> places_;  // of the block
  Mode mode_ = Mode::SelfRank;
  int block_ = 1, blockPages_ = 1;  // blocks are counted in pages
  bool isPast_ = false;
};
