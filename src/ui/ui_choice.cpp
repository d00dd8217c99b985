/*
 * Joins highlight buttons into a group: a touch recolours them all through Show, then reports the
 * index to the owner.
 */
#include "ui/ui_choice.hpp"

#include "ui/ui_highlight_button.hpp"

UIChoice::UIChoice(Place owner, std::initializer_list<std::string_view> paths, std::function<void(int)> onChosen)
    : onChosen_(std::move(onChosen)) {
  for (std::string_view path : paths) {
    Child<UIHighlightButton> button(owner, path);
    button->targetColor = {0.9529412f, 0.59607846f, 0};
    button->resetColor = {0.09803922f, 0.6862745f, 0.88235295f};
    // The index is the count before this button is added, so the first gets 0. The captured
    // pointer requires the UIChoice to stay where it is.
    button->OnTriggerCallback = [this, index = static_cast<int>(buttons_.size())](const std::string&) {
      Show(index);
      onChosen_(index);
    };
    buttons_.push_back(button);
  }
}

void UIChoice::Show(int chosen) const {
  for (std::size_t i = 0; i < buttons_.size(); ++i)
    if (UIHighlightButton* button = buttons_[i])
      button->SetColor(static_cast<int>(i) == chosen ? button->targetColor : button->resetColor);
}
