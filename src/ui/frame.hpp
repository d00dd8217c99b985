#pragma once
#include "base/unbuilt.hpp"

class Frame {
 public:
  static void Create() UNBUILT
  static void Start() UNBUILT
  static void Update() UNBUILT
  static void LateUpdate() UNBUILT
};
