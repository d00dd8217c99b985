/*
 * Declares the dialog component for a gacha result's item list.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class ScratchResultItemListDialog : public Component {
 public:
  void Setup(const DialogManager::GachaResultItemListWindow&) UNBUILT
};
