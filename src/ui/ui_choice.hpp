#pragma once
#include <functional>
#include <initializer_list>
#include <string_view>
#include <vector>

#include "engine/declared.hpp"

class UIHighlightButton;

// Buttons of which one is lit. The player chooses another one by touching it:
//   UIChoice mode{this, {"NormalButton", "LogButton"}, [this](int chosen) { isLog = chosen == 1; }};
class UIChoice {
 public:
  UIChoice(Place owner, std::initializer_list<std::string_view> paths, std::function<void(int)> onChosen);
  UIChoice(const UIChoice&) = delete;

  void Show(int chosen) const;

 private:
  std::vector<Handle<UIHighlightButton>> buttons_;
  std::function<void(int)> onChosen_;
};
