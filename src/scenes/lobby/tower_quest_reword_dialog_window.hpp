/*
 * Gives a component whose Setup takes a block's reward dialog, with UNBUILT in place of a body.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class TowerQuestRewordDialogWindow : public Component {
 public:
  void Setup(const DialogManager::TowerQuestBlockRewardDialog&) UNBUILT
};
