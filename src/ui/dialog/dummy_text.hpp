#pragma once
#include "base/unbuilt.hpp"
#include "framework/util/singleton_component.hpp"

class DummyText : public SingletonComponent<DummyText> {
 public:
  void UpdateText() UNBUILT
};
