/*
 * Declares a dialog component for the point gacha window; its Setup is marked UNBUILT.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "ui/dialog/dialog_manager.hpp"

class PointScratchDischargeDialog : public Component {
 public:
  void Setup(const DialogManager::PointGachaWindow&) UNBUILT
};
