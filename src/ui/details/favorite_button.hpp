#pragma once
#include <functional>

#include "model/item/common_data.hpp"
#include "ui/ui_toggle_button.hpp"

// Marks the shown item as one of the player's favourites, or no longer.
class FavoriteButton : public UIToggleButton {
 public:
  bool isImpossible = false;        // refuses now
  std::function<void()> onChanged;  // the server has answered

  void Show(Ref<Parameter::Item::CommonData> item, bool isOffered = true);  // hidden for what can't have the mark
  bool MessageControl(const std::string& message);                          // false: it is for somebody else

 private:
  Task CoChange();
  Ref<Parameter::Item::CommonData> item_;
};
