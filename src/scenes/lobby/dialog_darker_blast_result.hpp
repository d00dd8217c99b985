/*
 * Declares a component with a Setup that takes the result window's pattern.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class DialogDarkerBlastResult : public Component {
 public:
  void Setup(const DialogManager::DarkerBlastGrindResultWindow&) UNBUILT
};
