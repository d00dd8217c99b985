/*
 * Keeps a copy of a background picture on a sprite of its own, so that it can stay in view while
 * screens change. Save takes the copy but leaves it hidden, Visible shows it, and Reset hides and
 * frees it. The texture belongs to this component, while the sprite's material merely points to
 * it.
 */
#include "ui/dialog/bg_save.hpp"

#include "definitions/global.hpp"
#include "definitions/macro.hpp"

// Sizes the component for the whole screen, by the global width and height.
void BGSave::OnWake() { Typedefine::Macro::WORLD_2D_MAT(object, Global::W, Global::H); }

void BGSave::Save(const SceneObject& bg, float shiftZ) {
  // Drops the earlier copy first. A background without a renderer or a texture therefore leaves
  // nothing saved, and IsSave answers false.
  Reset();
  auto* renderer = bg.Get<MeshRenderer>();
  Texture* texture = renderer ? renderer->material.mainTexture.Get() : nullptr;
  if (!texture) return;
  // A copy of its own, because the old screen can release its texture while this one is still
  // shown.
  texture_ = texture->Copy();
  // The material gets a plain pointer, so texture_ must not be freed or replaced while the sprite
  // is visible.
  SaveBG->renderer->material.mainTexture = texture_.get();
  SceneObject& copy = *SaveBG->object;
  // The position has to be set before the shift, as it overwrites the z that the shift is added
  // to. If the local z comes out as 5 and shiftZ is 1, the copy ends at 6.
  copy.Position(bg.Position());
  copy.localPosition.z += shiftZ;
  copy.localScale = bg.localScale;
  // With the same layer, the copy is drawn by the cameras that draw the original.
  copy.layer = bg.layer;
}

void BGSave::Reset() {
  // Hidden before the texture is freed, since the material still points to it.
  SaveBG->object->SetActive(false);
  texture_ = nullptr;
}
