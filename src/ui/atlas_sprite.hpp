#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/handle.hpp"
#include "ui/sprite.hpp"

// A rectangle of an atlas texture, in pixels from the upper left corner.
struct AtlasContent {
  std::string n;  // its name
  int x = 0, y = 0, w = 0, h = 0;
};

class Atlas : public EngineObject {
 public:
  std::vector<AtlasContent> contentArray;

  const AtlasContent* GetContent(std::string_view key) const;  // the first of that name, or none
};

// Shows a named part of an atlas.
class AtlasSprite : public Sprite {
 public:
  Handle<Atlas> atlas;
  std::string atlasIdentifier;

  // Without such a part the sprite keeps its picture.
  void SetIdentifier(std::string_view identifier);

  void OnWake() override;
  void CopyFrom(const Component& other) override;
};
