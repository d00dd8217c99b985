#pragma once
#include "ui/dialog/dialog_window.hpp"

// The window of a dialog that another part of the game fills. Contents is a component with a Setup(pattern).
template <class PatternClass, class Contents>
struct ContentsWindow : DialogWindow<PatternClass> {
  Child<Contents> contents{this->window, "Contents"};

  void Fill() override { contents->Setup(*this->pattern); }
};

// The same for contents that take their time. They come when the window stands still.
template <class PatternClass, class Contents>
struct LateContentsWindow : DialogWindow<PatternClass> {
  Child<Contents> contents{this->window, "Contents"};

  Task CoShow() override {
    co_await DialogWindow<PatternClass>::CoShow();
    contents->Setup(*this->pattern);
  }
};
