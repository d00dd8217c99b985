#pragma once
#include <string>

#include "base/unbuilt.hpp"

class BgmPlaySequencer {
 public:
  // Only puts the music onto the lobby's channel.
  BgmPlaySequencer(const std::string& /*fileName*/, const std::string& /*defaultFileName*/) {}
  void doTic() UNBUILT
  bool isEnd() const UNBUILT_RETURN(true);
  bool isGotoTitle() const UNBUILT_RETURN(false);
};
