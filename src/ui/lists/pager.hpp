#pragma once
#include <algorithm>
#include <optional>

#include "base/format.hpp"
#include "engine/text_mesh.hpp"
#include "ui/ui_common_button.hpp"

// Turns the pages of a long list. One that has a single page doesn't show it.
//   pager->Setup(mails.size(), 10);
//   if (pager->MessageControl(press)) ShowPage(pager->First(), pager->Count());
class Pager : public Component {
 public:
  Child<TextMesh> number{this, "Page"};
  Child<UICommonButton> first{this, "FirstButton"}, previous{this, "PrevButton"};
  Child<UICommonButton> next{this, "NextButton"}, last{this, "LastButton"};
  bool isRound = true;  // from one end to the other

  void Setup(std::size_t entries, int perPage) {  // stays on its page as long as there is one
    entries_ = static_cast<int>(entries);
    perPage_ = perPage;
    TurnTo(std::min(page_, Pages() - 1));
  }
  void TurnTo(int page) {
    page_ = isRound ? (page + Pages()) % Pages() : std::clamp(page, 0, Pages() - 1);
    object->SetActive(Pages() > 1);
    number->text = Format("{0:00}<color=\"#688ca7\">/</color>{1:00}", page_ + 1, Pages());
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
