#pragma once
#include <algorithm>
#include <optional>

#include "base/format.hpp"
#include "engine/text_mesh.hpp"
#include "ui/ui_common_button.hpp"

// Tells the page of a long list, and turns it.
//   pager->Setup(mails.size(), 10);
//   if (pager->MessageControl(press)) ShowPage(pager->First(), pager->Count());
class Pager : public Component {
 public:
  Child<UICommonButton> first{this, "FirstButton"}, previous{this, "PrevButton"};
  Child<TextMesh> number{this, "Page"};
  Child<UICommonButton> next{this, "NextButton"}, last{this, "LastButton"};
  bool isRound = true;  // from one end to the other
  int digits = 2;       // of the numbers, unless there is nothing to number

  void Setup(std::size_t entries, int perPage) {  // stays on its page as long as there is one
    entries_ = static_cast<int>(entries);
    perPage_ = perPage;
    TurnTo(std::min(page_, Pages() - 1));
  }
  void TurnTo(int page) {
    page_ = isRound ? (page + Pages()) % Pages() : std::clamp(page, 0, Pages() - 1);
    const std::string pattern(static_cast<std::size_t>(entries_ > 0 ? digits : 2), '0');
    number->text = FormatValue(page_ + 1, pattern) + "<color=\"#688ca7\">/</color>" + FormatValue(Pages(), pattern);
  }
  int Page() const { return page_; }
  int First() const { return page_ * perPage_; }
  int Count() const { return std::min(entries_ - First(), perPage_); }
  int Pages() const { return std::max((entries_ - 1) / perPage_ + 1, 1); }

  bool Sent(std::string_view message) const { return Wanted(message).has_value(); }
  bool MessageControl(std::string_view message) {
    const auto page = Wanted(message);
    if (page) TurnTo(*page);
    return page.has_value();
  }

 private:
  std::optional<int> Wanted(std::string_view message) const {
    if (first->Sent(message)) return 0;
    if (previous->Sent(message)) return page_ - 1;
    if (next->Sent(message)) return page_ + 1;
    if (last->Sent(message)) return Pages() - 1;
    return std::nullopt;
  }

  int entries_ = 0, perPage_ = 1, page_ = 0;
};
