#pragma once
#include <algorithm>

// Pages of ten places through a ranking that arrives in blocks of up to a hundred.
//   pages.Enter(rows.size(), rows[0].rank == 1, reply.isLast);
//   if (next->Sent(press) && !pages.Turn(1)) co_await CoFetchNextBlock();
class RankingPages {
 public:
  static constexpr int PageSize = 10;

  // A block has arrived. The page with that row is shown, the last one when there are fewer rows. Not for an empty
  // block: the one before stays.
  void Enter(int rows, bool isFirst, bool isLast, int row = 0) {
    rows_ = rows;
    isFirst_ = isFirst;
    isLast_ = isLast;
    page_ = std::clamp(row, 0, std::max(0, rows_ - 1)) / PageSize;
  }
  bool IsFirstBlock() const { return rows_ > 0 && isFirst_; }
  void TurnTo(int row) { page_ = row / PageSize; }
  // There is nothing that way after all.
  void End(int direction) { (direction > 0 ? isLast_ : isFirst_) = true; }

  // False when the page lies in the neighbouring block, which has to be fetched first.
  bool Turn(int by) {
    if (page_ + by < 0 || page_ + by >= PageCount()) return false;
    page_ += by;
    return true;
  }
  bool HasNext() const { return rows_ > 0 && (page_ + 1 < PageCount() || !isLast_); }
  bool HasBefore() const { return rows_ > 0 && (page_ > 0 || !isFirst_); }

  int Begin() const { return page_ * PageSize; }  // the rows of the page
  int End() const { return std::min(rows_, Begin() + PageSize); }

 private:
  int PageCount() const { return (rows_ + PageSize - 1) / PageSize; }

  int rows_ = 0, page_ = 0;
  bool isFirst_ = true, isLast_ = true;
};
