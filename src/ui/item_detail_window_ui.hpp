/*
 * Answers questions about an item with fixed values: number 0, not a favourite.
 */
#pragma once
#include <cstdint>

#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class ItemDetailWindowUI : public Component {
 public:
  int64_t GetItemNo() const UNBUILT_RETURN(0);
  bool IsFavorite() const UNBUILT_RETURN(false);
  void OnFavoriteButton(bool) UNBUILT
};
