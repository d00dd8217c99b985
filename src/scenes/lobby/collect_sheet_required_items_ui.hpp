/*
 * A component that takes one required item of a collection and whole numbers for its percentage
 * and meter.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"
#include "net/messages/collect_file.hpp"

class CollectSheetRequiredItemsUI : public Component {
 public:
  void Setup(const Tarvex::Common::O::CollectFile::RequiredItem&) UNBUILT
  void SetPercent(int) UNBUILT
  void SetPercentPrev(int) UNBUILT
  void SetMeterBlink(int) UNBUILT
  void SetMeterPrev(int) UNBUILT
};
