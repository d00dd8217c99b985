/*
 * Declares a component that shows, hides and removes the player's characters, each call marked
 * UNBUILT.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class PlayerManager : public Component {
 public:
  void DestroyCharacters() UNBUILT
  void VisiblePlayerModel(bool) UNBUILT
  void SetActive(bool /*playerActive*/, bool /*friendActive*/, bool /*showShadow*/) UNBUILT
};
