#pragma once
#include "model/item/common_data.hpp"
#include "net/messages/accept_box.hpp"
#include "state/wallet.hpp"

// Something in the accept box that the player can take, sell or trade.
struct AcceptBoxEntry {
  using AcceptBoxParams = Tarvex::Common::O::AcceptBox::AcceptBoxParams;

  explicit AcceptBoxEntry(const AcceptBoxParams& record);

  AcceptBoxParams record;
  Parameter::Item::MasterNO masterNO;
  std::string itemName;
  int modelID = 0;  // of what shows on the character
  bool canSale = false;

  bool Is(Definition::Item::KindID kind) const { return masterNO.Kind == kind; }
  bool IsChip() const { return Is(Definition::Item::KindID::Chip); }
  bool IsPoints() const {
    return Is(Definition::Item::KindID::Charges) || Is(Definition::Item::KindID::Corran) ||
           record.masterNo == Wallet::AC;
  }
  bool IsItem() const { return !IsChip() && !IsPoints(); }
  bool IsCounted() const { return IsChip() || IsPoints() || Is(Definition::Item::KindID::Stack); }
  bool IsShowRarity() const { return !IsPoints() && !Is(Definition::Item::KindID::Stack); }
  bool HasOwnPicture() const;  // of points: passes and tickets have one, money looks the same everywhere
  bool IsAllSale() const { return record.isAutoSell != 0; }  // marked to be sold with all others that are
  bool IsVisibleHalvardTradableIcon() const;
  Parameter::Item::CommonData ToItem() const;  // as far as its picture needs it
};
using AcceptBoxEntries = std::vector<Ref<AcceptBoxEntry>>;

// A line for each, with what is counted added up; and what it sells for.
struct AcceptBoxLine {
  std::string text;
  int64_t price = 0;
};
std::vector<AcceptBoxLine> LinesOf(const AcceptBoxEntries& entries);
std::vector<std::string> TextsOf(const std::vector<AcceptBoxLine>& lines);

// The whole box, and what of it is shown in which order.
class AcceptBoxInfoContainer {
 public:
  enum class FilterType { ALL, Saleable, AllSale };
  enum class SortType { GainOrder, Expiration, Chip, Item, Point, AllSale, RareAscending, RareDescending };
  static std::string TitleOf(SortType type);

  void Setup(const std::vector<AcceptBoxEntry::AcceptBoxParams>& records);
  void SelectList(FilterType filter, SortType sort);
  void RemoveList(const std::vector<int64_t>& ids);

  const AcceptBoxEntries& All() const { return source_; }  // as the server has sent them
  const AcceptBoxEntries& Shown() const { return current_; }
  AcceptBoxEntries Find(const std::vector<int64_t>& ids) const;  // of what is shown, in its order

 private:
  AcceptBoxEntries source_, current_;
  FilterType lastSelect_ = FilterType::ALL;
  SortType lastSort_ = SortType::GainOrder;
};
