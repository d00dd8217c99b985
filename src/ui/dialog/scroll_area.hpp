#pragma once
#include "engine/declared.hpp"
#include "ui/ui_scroll.hpp"

// What a window shows through a viewport. The player moves it.
struct ScrollArea : Group {
  using Group::Group;
  Child<ScrollTable> table{this, "ScrollTarget"};
  Child<UIScroll> viewport{this, "AdjustViewport", [this](UIScroll& scroll) { scroll.scrollTable = table; }};
};
