/*
 * Declares a component that takes the save dialog's data in Setup.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class AutoSaleSettingSaveWindow : public Component {
 public:
  void Setup(const DialogManager::AutoSaleSettingSaveDialog&) UNBUILT
};
