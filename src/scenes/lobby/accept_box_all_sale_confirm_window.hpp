/*
 * Declares a component whose Setup takes an AcceptBoxAllSaleConfirmDialog by reference.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class AcceptBoxAllSaleConfirmWindow : public Component {
 public:
  void Setup(const DialogManager::AcceptBoxAllSaleConfirmDialog&) UNBUILT
};
