/*
 * Lists the running cameras in drawing depth and converts between the world, a camera's view and
 * the screen. The matrices and the two point conversions each start from the object's position and
 * rotation and from the viewport's share of the screen. The matrices look along negative z,
 * whereas the point conversions count z forwards, as the distance in front of the camera.
 */
#include "engine/camera.hpp"

#include <algorithm>

#include "engine/application.hpp"

namespace {
std::vector<Camera*>& Running() {
  static auto* cameras = new std::vector<Camera*>;
  return *cameras;
}
}  // namespace

const std::vector<Camera*>& Camera::All() {
  auto& cameras = Running();
  if (!std::ranges::is_sorted(cameras, {}, &Camera::depth))  // it may have changed
    std::ranges::stable_sort(cameras, {}, &Camera::depth);
  return cameras;
}

void Camera::OnActivated() { Running().push_back(this); }

void Camera::OnDeactivated() { std::erase(Running(), this); }

void Camera::CopyFrom(const Component& other) {
  auto& camera = static_cast<const Camera&>(other);
  cullingMask = camera.cullingMask;
  viewport = camera.viewport;
  isOrthographic = camera.isOrthographic;
  orthographicSize = camera.orthographicSize;
  fieldOfView = camera.fieldOfView;
  nearPlane = camera.nearPlane;
  farPlane = camera.farPlane;
  depth = camera.depth;
}

Rect Camera::PixelRect() const {
  // The viewport is given in shares of the screen: a width of 0.5 on 1280 pixels is 640.
  return {viewport.x * Screen::Width(), viewport.y * Screen::Height(), viewport.width * Screen::Width(),
          viewport.height * Screen::Height()};
}

float Camera::Aspect() const {
  Rect rect = PixelRect();
  return rect.height > 0 ? rect.width / rect.height : 1;
}

// The full distance from 16:9 upwards, less on narrower views: at 4:3 it is 0.75 of it.
float Camera::Aside(float distance) const { return distance * std::min(Aspect() * 9 / 16, 1.0f); }

// The object's scale does not change what its camera sees.
Mat4 Camera::WorldToCamera() const {
  Quat rotation = object->Rotation();
  Mat4 view;
  // The camera's axes in the world. The third points backwards, so what lies in front gets a
  // negative z, as Projection expects.
  Vec3 rows[] = {rotation * Right, rotation * Up, rotation * -Forward};
  Vec3 position = object->Position();
  for (int i = 0; i < 3; ++i) {
    view.m[i][0] = rows[i].x;
    view.m[i][1] = rows[i].y;
    view.m[i][2] = rows[i].z;
    // Brings the camera's own position to the origin, measured along each axis.
    view.m[i][3] = -Dot(rows[i], position);
  }
  return view;
}

Mat4 Camera::Projection() const {
  Mat4 projection;
  float depthRange = farPlane - nearPlane;
  if (isOrthographic) {
    projection.m[0][0] = 1 / (orthographicSize * Aspect());
    projection.m[1][1] = 1 / orthographicSize;
    // Maps depth to -1 at the near plane and 1 at the far one. With planes at 1 and 3 the factors
    // are -1 and -2, so z = -1 gives -1 and z = -3 gives 1.
    projection.m[2][2] = -2 / depthRange;
    projection.m[2][3] = -(farPlane + nearPlane) / depthRange;
  } else {
    // The field of view is the vertical angle in degrees; the width follows from the aspect.
    float scale = 1 / std::tan(fieldOfView * DegreesToRadians / 2);
    projection.m[0][0] = scale / Aspect();
    projection.m[1][1] = scale;
    projection.m[2][2] = -(farPlane + nearPlane) / depthRange;
    projection.m[2][3] = -2 * farPlane * nearPlane / depthRange;
    // Makes w the distance in front of the camera, so that the division by w shrinks what is far.
    // The last element has to be 0 for that.
    projection.m[3][2] = -1;
    projection.m[3][3] = 0;
  }
  return projection;
}

// Half of what is seen at that distance, in world units.
Vec2 Camera::HalfView(float distance) const {
  // An orthographic view is equally large at every distance. In perspective, 90 degrees at a
  // distance of 10 give a half height of 10.
  float height = isOrthographic ? orthographicSize : distance * std::tan(fieldOfView * DegreesToRadians / 2);
  return {height * Aspect(), height};
}

Vec3 Camera::ScreenToWorld(Vec3 screen) const {
  Rect rect = PixelRect();
  Vec2 half = HalfView(screen.z);
  // Pixels become -1 to 1 across the camera's own rectangle, then world units at the distance
  // screen.z. The middle of the rectangle lies straight ahead.
  Vec3 seen{((screen.x - rect.x) / rect.width * 2 - 1) * half.x, ((screen.y - rect.y) / rect.height * 2 - 1) * half.y,
            screen.z};
  return object->Position() + object->Rotation() * seen;
}

Vec3 Camera::WorldToScreen(Vec3 world) const {
  Rect rect = PixelRect();
  // The way back from ScreenToWorld. The z that is returned is the distance along the view, below
  // 0 for a point behind the camera, so check it before using x and y.
  Vec3 seen = object->Rotation().Inverse() * (world - object->Position());
  Vec2 half = HalfView(seen.z);
  return {rect.x + (seen.x / half.x + 1) / 2 * rect.width, rect.y + (seen.y / half.y + 1) / 2 * rect.height, seen.z};
}
