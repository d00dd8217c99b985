#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "definitions/singleton_component.hpp"

class TextureManager : public SingletonComponent<TextureManager> {
 public:
  bool WaitLoadTextures(const std::string& /*sceneName*/) UNBUILT_RETURN(true)
};
