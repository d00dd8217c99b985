#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "ui/dialog/dialog_pattern.hpp"

class UICommonButton;

// The row of buttons below a dialog. A button's object has the name of the message that the button sends; its title is
// the text of its child ButtonTitle.
class DialogButtons : public Component {
 public:
  // None for ButtonID::None.
  static DialogButtons* Make(const DialogManager::BasePattern& pattern, SceneObject* parent);

  void Add(std::string_view name, std::string_view title);  // the key of a built-in text
  UICommonButton* Find(std::string_view name) const;

  // Titles, and factors for their size. Either is left alone unless it has an entry for each button.
  void SetUp(const std::vector<std::string>& buttonText, const std::vector<float>& buttonTextSize = {});
  void Enable(std::string_view name, bool isEnabled) const;  // one that isn't is grey and does not react

 private:
  std::vector<Handle<UICommonButton>> buttons_;
};

// Set-up step for a layout with buttons of its own. Their titles are built-in texts.
//   Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogShopButton", "button_shop"}})};
inline auto ButtonRow(std::vector<std::pair<std::string_view, std::string_view>> buttons) {
  return [buttons = std::move(buttons)](DialogButtons& row) {
    for (auto& [name, title] : buttons) row.Add(name, title);
  };
}
