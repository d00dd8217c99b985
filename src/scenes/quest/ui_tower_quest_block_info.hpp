/*
 * Declares a panel for a tower block and a detailed variant that adds nothing; both methods are
 * marked UNBUILT.
 */
#pragma once
#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

namespace Parameter::TowerQuest {
struct BlockSummary;
}

class UITowerQuestBlockInfo : public Component {
 public:
  void SetupParameter(const Ref<const Parameter::TowerQuest::BlockSummary>&, bool) UNBUILT
  void Show() UNBUILT
};

class UITowerQuestBlockDetailInfo : public UITowerQuestBlockInfo {};
