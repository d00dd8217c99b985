/*
 * Cuts a sprite's picture out of an atlas by name, and applies the stored name again when the
 * sprite wakes.
 */
#include "ui/atlas_sprite.hpp"

#include <algorithm>

const AtlasContent* Atlas::GetContent(std::string_view key) const {
  auto found = std::find_if(contentArray.begin(), contentArray.end(), [&](auto& content) { return content.n == key; });
  return found == contentArray.end() ? nullptr : &*found;
}

void AtlasSprite::SetIdentifier(std::string_view identifier) {
  // Kept even without an atlas or a match, so that OnWake can try again.
  atlasIdentifier = identifier;
  const AtlasContent* content = atlas ? atlas->GetContent(identifier) : nullptr;
  // Corners, not sizes: x 64 and w 32 give a right edge of 96.
  if (content) SetUV({content->x, content->y, content->x + content->w, content->y + content->h});
}

void AtlasSprite::OnWake() {
  SetIdentifier(atlasIdentifier);
  Sprite::OnWake();
}

void AtlasSprite::CopyFrom(const Component& other) {
  auto& from = static_cast<const AtlasSprite&>(other);
  Sprite::CopyFrom(from);
  atlas = from.atlas;
  atlasIdentifier = from.atlasIdentifier;
}
