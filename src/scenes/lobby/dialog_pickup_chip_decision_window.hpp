/*
 * Declares a component with a Setup that takes the pickup window's pattern.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class DialogPickupChipDecisionWindow : public Component {
 public:
  void Setup(const DialogManager::PickupScratchWindow&) UNBUILT
};
