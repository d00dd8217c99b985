#pragma once
#include "base/object.hpp"

namespace Parameter::Item {
struct CommonData;
}

namespace ItemSerializer::ScratchSerializer::Scratch {

// A drawn prize, as the scratch shows it.
struct GachaItemData {
  Ref<Parameter::Item::CommonData> commonData;
  bool isPopular = false, isHighlight = false;
};

}  // namespace ItemSerializer::ScratchSerializer::Scratch
