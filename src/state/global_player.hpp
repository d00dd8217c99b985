#pragma once
#include <string>

#include "base/unbuilt.hpp"

class GlobalPlayer {
 public:
  struct {
    int DP = 0;
  } PointMaximum;

  void Initialize() UNBUILT
  void ResetParameter() UNBUILT
  int CurrentDP() const UNBUILT_RETURN(0);
  std::string CurrentDpPerMaxView() const UNBUILT_RETURN("");
};
