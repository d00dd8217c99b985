#pragma once
#include "engine/declared.hpp"
#include "ui/ui_scroll.hpp"
#include "ui/ui_scroll_bar.hpp"

// What a window shows through a viewport. The player moves it.
struct ScrollArea : Group {
  using Group::Group;
  Child<ScrollTable> table{this, "ScrollTarget"};
  Child<UIScrollBar> bar{this, "ScrollBar", [](UIScrollBar& part) { part.MinimumLock = 64; }};
  Child<UIScroll> viewport{this, "AdjustViewport", [this](UIScroll& scroll) {
                             scroll.scrollTable = table;
                             scroll.scrollBarV = bar;
                           }};
};
