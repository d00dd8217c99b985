#pragma once
#include "engine/task.hpp"
#include "scenes/lobby/events/ranking_pages.hpp"
#include "ui/lists/list_window.hpp"

// A ranking in pages, which its blocks fill as the player turns them.
template <class Row>
class RankingWindow : public ListWindow<Row> {
 public:
  Child<UICommonButton> reward{this->head, "RewardButton"}, myRank{this->head, "MyRankButton"};
  Child<UICommonButton> rankTop{this->head, "RankTopButton"}, before{this->head, "BeforeButton"};
  Child<UICommonButton> next{this->head, "NextButton"};

  void OnBuilt() override {
    ListWindow<Row>::OnBuilt();
    rankTop->Write("First places");
    myRank->Write("My place");
  }

  // To what this button leads; false: another one has sent it.
  TaskOf<bool> CoTurn(std::string message) {
    const int direction = next->Sent(message) ? 1 : before->Sent(message) ? -1 : 0;
    if (direction != 0) {
      if (pages_.Turn(direction))
        Show();
      else if (!co_await CoFetchBeside(direction)) {
        pages_.End(direction);
        Show();
      }
    } else if (myRank->Sent(message)) {
      OwnRow() < 0 ? void(co_await CoFetchOwn()) : ShowRow(OwnRow());
    } else if (rankTop->Sent(message)) {
      pages_.IsFirstBlock() ? ShowRow(0) : void(co_await CoFetchFirst());
    } else {
      co_return false;
    }
    co_return true;
  }

 protected:
  // Each shows the block that it fetches. False: the block is empty, and the one before stays.
  virtual TaskOf<bool> CoFetchFirst() = 0;
  virtual TaskOf<bool> CoFetchOwn() = 0;
  virtual TaskOf<bool> CoFetchBeside(int direction) = 0;
  virtual int OwnRow() const = 0;                   // of the player; -1 when he isn't in the block
  virtual void ShowPlace(Row& row, int place) = 0;  // counted in the block

  void Show(int scrollTo = 0) {
    next->Enable(pages_.HasNext());
    before->Enable(pages_.HasBefore());
    this->rows.Show(static_cast<std::size_t>(pages_.End() - pages_.Begin()),
                    [this](Row& row, int i) { ShowPlace(row, pages_.Begin() + i); });
    this->list.viewport->ChangeScrollPositionToIndex(scrollTo);
  }

  void ShowRow(int row) {
    pages_.TurnTo(row);
    Show(row - pages_.Begin());
  }

  RankingPages pages_;
};
