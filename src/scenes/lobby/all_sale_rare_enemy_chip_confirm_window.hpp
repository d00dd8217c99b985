/*
 * Declares a component whose Setup takes an AllSaleRareEnemyChipConfirmDialog by reference.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class AllSaleRareEnemyChipConfirmWindow : public Component {
 public:
  void Setup(const DialogManager::AllSaleRareEnemyChipConfirmDialog&) UNBUILT
};
