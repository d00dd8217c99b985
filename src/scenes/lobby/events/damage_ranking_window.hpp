#pragma once
#include "scenes/lobby/events/ranking_pages.hpp"
#include "scenes/quest/result/damage_equipment.hpp"
#include "ui/lists/list_window.hpp"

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

// The damage ranking, ten places to a page. It comes in blocks, counted from the first place or around the player's.
class DamageRankingWindow : public ListWindow<RaidDPSRankingList> {
 public:
  Child<UICommonButton> reward{head, "RewardButton"}, myRank{head, "MyRankButton"}, rankTop{head, "RankTopButton"};
  Child<UICommonButton> before{head, "BeforeButton"}, next{head, "NextButton"};

  Task CoStart(bool isPast);                 // at the player's own place, or at the first one if he has none
  TaskOf<bool> CoTurn(std::string message);  // to what this button leads; false: another one has sent it
  DamageEquipment::Item Touched(std::string_view message) const;

 private:
  using Place = Tarvex::Common::O::Quest::RaidDPSInfo;
  using Mode = Tarvex::Common::O::Quest::DPSRankMode;
  enum class Row { First, Last, Own };

  TaskOf<bool> CoFetch(Mode mode, int block, Row row);
  int OwnRow() const;  // -1 when it is not in the block
  void Show(int scrollTo = 0);

  RankingPages pages_;
  std::vector<Place> places_;  // of the block
  Mode mode_ = Mode::SelfRank;
  int block_ = 1, blockPages_ = 1;  // blocks are counted in pages
  bool isPast_ = false;
};
