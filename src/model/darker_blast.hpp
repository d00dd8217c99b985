#pragma once
#include "model/item/chip.hpp"
#include "net/messages/darker_blast.hpp"

// Darker blasts, which grow by being fed chips. Each eats a few chips until it is hungry again.
namespace Parameter::DarkerBlast {

struct DarkerBlastType : Tarvex::Common::O::DarkerBlast::DarkerBlastList {
  bool IsHungry() const { return synthNum >= synthMaxNum; }
  // Chips that can be chosen for it. When it eats no more they are for the time after its recovery.
  std::size_t MostFood() const { return static_cast<std::size_t>(std::max(synthNum > 0 ? synthNum : synthMaxNum, 0)); }
};

// All of them, and what the player chooses.
struct DarkerBlasParameter {
  using Chip = Item::Chip::BaseData;

  std::vector<DarkerBlastType> darkerBlastList;
  int32_t selectType = 0;                 // the chosen darker blast
  std::vector<Ref<Chip>> selectChipList;  // the food, one entry for each piece

  void Setup(const Tarvex::Common::O::Response::GetDarkerBlastListResponse& reply);
  void Update(const std::vector<Tarvex::Common::O::DarkerBlast::DarkerBlastList>& changed);
  DarkerBlastType* Chosen();

  int ExpOf(const Chip& chip) const;      // that it gives
  bool HasBonus(const Chip& chip) const;  // it gives more for a while

 private:
  using Points = std::vector<Tarvex::Common::O::DarkerBlast::ChipExperiencePointList>;
  Points byRarity_, byType_, byIndex_, bonuses_;
};

}  // namespace Parameter::DarkerBlast
