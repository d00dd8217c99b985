/*
 * Fits another camera to a frame of the 2D UI: each late frame it projects the frame to pixels and
 * derives the camera's place, viewport and zoom from them.
 */
#include "ui/adjust_viewport_camera.hpp"

#include <algorithm>

#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "framework/scene/scene.hpp"

void AdjustViewportCamera::OnLateFrame() {
  auto* camera = Get<Camera>();
  auto* screenCamera = Scene::scene ? Scene::scene->world2D->Get<Camera>() : nullptr;
  if (!adjustViewport || !camera || !screenCamera) return;

  Rect view = screenCamera->PixelRect(), frame = adjustViewport->GetCollisionRect();
  auto toScreen = [&](float x, float y) {
    Vec3 point = screenCamera->WorldToScreen({x, y, 0});
    // What sticks out of the screen camera's view is cut off, so the viewport can't leave it.
    return Vec2{std::clamp(point.x, view.x, view.XMax()), std::clamp(point.y, view.y, view.YMax())};
  };
  Vec2 from = toScreen(frame.x, frame.y), size = toScreen(frame.XMax(), frame.YMax()) - from;
  Vec3 middle = screenCamera->ScreenToWorld({from.x + size.x / 2, from.y + size.y / 2, 0});
  object->Position({middle.x, middle.y, object->Position().z});
  auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  camera->viewport = {from.x / width, from.y / height, size.x / width, size.y / height};
  // Shrinks along with the viewport's height, so that models keep their size in pixels: 360 of 720
  // pixels give 0.5.
  camera->orthographicSize = size.y / height;
}
