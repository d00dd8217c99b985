#pragma once
#include <functional>
#include <string>

#include "base/unbuilt.hpp"

class LobbyBgLoader {
 public:
  explicit LobbyBgLoader(std::function<void()> /*onErrorAbort*/) {}
  bool LoadOrder(const std::string& /*sceneName*/) UNBUILT_RETURN(false);
  bool Load() UNBUILT_RETURN(true);
  void AbortRequest() UNBUILT
};
