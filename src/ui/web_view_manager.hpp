#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class WebViewManager : public Component {
 public:
  bool Hide() UNBUILT_RETURN(false) bool Show() UNBUILT_RETURN(false)
};
