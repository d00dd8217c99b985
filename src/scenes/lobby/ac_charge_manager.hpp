/*
 * Declares a scene component whose message handler is set to return false.
 */
#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "engine/any.hpp"
#include "engine/scene_object.hpp"

class ACChargeManager : public Component {
 public:
  bool MessageControl(const std::string&, const Any&) UNBUILT_RETURN(false)
};
