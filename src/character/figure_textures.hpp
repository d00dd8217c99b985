#pragma once
#include <memory>
#include <vector>

#include "base/object.hpp"
#include "engine/task.hpp"
#include "engine/texture.hpp"
#include "resources/asset.hpp"

struct FigureConfiguration;

// The textures of a character's parts, painted from maps that are downloaded in the colours of the configuration.
struct FigureTexture {
  std::unique_ptr<Texture> main, multi;  // none: the model keeps its own

  enum class Part { Body, Arm, Leg, Face, Eyes, Hair, Accessory };
  static TaskOf<FigureTexture> CoPaint(Part part, Ref<const FigureConfiguration> look);
  static std::vector<Asset> FilesOf(const FigureConfiguration& look);  // that all its parts need
};
