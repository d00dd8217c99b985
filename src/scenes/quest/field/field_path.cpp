/*
 * Draws a camera path for each step, puts the walkers at its beginning and moves the camera along
 * with the player. PrepareFieldPath hands the drawn director to the characters and to FieldCam.
 * From then on the player's progress on his own path is the only clock: FieldCam reads it in each
 * late frame and places eye and focus by it, so the camera keeps no time of its own.
 */
#include "scenes/quest/field/field_path.hpp"

#include "base/log.hpp"
#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "engine/camera.hpp"
#include "engine/random.hpp"

namespace {
const std::vector<Vec3> Straight{{0, 0, -15}, {0, 0, 15}};

// As long as nobody has drawn others. The panels cover the right half of the screen: who walks is seen in the left one,
// and the companion, who goes behind him on his right, beside him. The last one is for maps where the camera must not
// move.
const std::array<FieldMoveDirector, 6>& Directors() {
  // Built at the first call and kept until the program ends, so the references that RandomSelect
  // gives out stay valid.
  static const std::array<FieldMoveDirector, 6> directors{{
      {Straight, {{1.6f, 2.2f, -6}, {1.5f, 2, -5}}, {{2.6f, 1.2f, 4}}},
      {Straight, {{-2, 1.7f, -5}, {-1, 2, -5.5f}}, {{3.6f, 1.2f, 0}, {3.2f, 1.2f, 2}}},
      {Straight, {{2.2f, 1.5f, -5.5f}, {1.4f, 1.8f, -4.8f}}, {{3, 1.3f, 4}}},
      {Straight, {{-1, 1.5f, 5}, {-1.6f, 1.8f, 4.4f}}, {{-1.7f, 1.1f, 0}, {-2.2f, 1.1f, 0}}},
      {Straight, {{1.5f, 4.5f, -7}, {1.5f, 3, -6}}, {{2.8f, 1, 3}}},
      {Straight, {{1.6f, 2.4f, -5.5f}}, {{2.6f, 1.2f, 4}}},
  }};
  return directors;
}
}  // namespace

void FieldMovePathControl::Initialize(const std::vector<std::string>& allowed) {
  isEnabled_.fill(false);
  bool isAny = false;
  for (auto& name : allowed) {
    if (name.empty()) continue;
    // An unknown name is logged and skipped. If no known name remains, the list counts as empty
    // and the default below applies.
    const auto type = FromText<FieldMovePathType>(name);
    if (type) isEnabled_[static_cast<std::size_t>(*type)] = isAny = true;
    if (!type) LogError("there is no path for the field's camera of this name: " + name);
  }
  if (isAny) return;
  isEnabled_.fill(true);
  // By default five of the six can be drawn; the last one has to be allowed by name.
  isEnabled_[static_cast<std::size_t>(FieldMovePathType::Type6)] = false;
}

const FieldMoveDirector& FieldMovePathControl::RandomSelect() const {
  std::vector<std::size_t> enabled;
  for (std::size_t i = 0; i < isEnabled_.size(); ++i)
    if (isEnabled_[i]) enabled.push_back(i);
  // With Type2 and Type5 allowed, enabled is {1, 4} and a draw of 0 or 1 picks one of them. This
  // counts on Range leaving out its upper end. If nothing is enabled, as before Initialize, the
  // first director is taken.
  return Directors()[enabled.empty()
                         ? 0
                         : enabled[static_cast<std::size_t>(Random::Range(0, static_cast<int>(enabled.size())))]];
}

void FieldCam::OnBuilt() {
  auto* camera = object->GetOrAdd<Camera>();
  camera->cullingMask = Layers::Solid();
  camera->depth = -1;
}

void FieldCam::SetCameraPath(const FieldMoveDirector& director) {
  eye_ = PointPath(director.eyePos);
  focus_ = PointPath(director.focusPos);
}

void FieldCam::OnLateFrame() {
  EntityPlayer* player = Global::playerManager ? Global::playerManager->playerCharacter.Get() : nullptr;
  if (!player) return;
  const float rate = player->ActField.GetPathMoveDistanceRate();
  const auto place = [&](const PointPath& path) {
    // The points turn and move with the player. If he stands unturned at z -15, the point (1.6,
    // 2.2, -6) lies at (1.6, 2.2, -21).
    return player->object->Position() + player->object->Rotation() * path.Curved(rate);
  };
  object->Position(place(eye_));
  // Needs the position set just above; with the old one the camera would look past the focus.
  object->Rotation(Quat::Look(place(focus_) - object->Position()));
  light->SetCameraTransform(*object);
}

void PrepareFieldPath(const FieldMoveDirector& director, FieldCam& camera) {
  const PlayerManager& characters = *Global::playerManager;
  const float aside = director.friendDistance;
  if (EntityPlayer* player = characters.playerCharacter) player->ActField.SetMovePath(director.playerPos);
  // The companion walks the same points, shifted by (1.5, 0, -1.5) with the default distance.
  if (EntityPlayer* companion = characters.supportUser)
    companion->ActField.SetMovePath(director.playerPos, {aside, 0, -aside});
  // The camera follows this rate, so without the reset it would begin the new path where the last
  // step ended.
  for (EntityPlayer* entity : {characters.playerCharacter.Get(), characters.supportUser.Get()})
    if (entity) entity->ActField.SetPathMoveDistanceRate(0);
  camera.SetCameraPath(director);
}
