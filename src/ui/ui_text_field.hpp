#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "ui/ui_2d.hpp"

class UITextField : public UIClick2D {
 public:
  std::string textField;

  const std::string& GetText() const { return textField; }
  void OnClick() override UNBUILT
};
