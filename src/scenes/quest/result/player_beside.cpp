/*
 * Puts the player's figure into a camera's view for as long as one object lives: the constructor
 * places, turns and shows it, the destructor hides it again.
 */
#include "scenes/quest/result/player_beside.hpp"

#include "battle/actor/player_manager.hpp"
#include "character/player_figure.hpp"
#include "definitions/global.hpp"
#include "engine/camera.hpp"

namespace {
// Only him: who came along may already stand there when this ends.
void Show(bool isShown) {
  // Also called on the way out, when a missing manager, player or figure just means there is
  // nothing to hide.
  EntityPlayer* player = Global::playerManager ? Global::playerManager->playerCharacter.Get() : nullptr;
  if (player && player->Figure) player->Figure->VisiblePlayer(PlayerFigure::ChangeReason::FieldScene, isShown);
}
}  // namespace

PlayerBeside::PlayerBeside(const Camera& camera) {
  constexpr float ahead = 2.6f, aside = 1.8f;
  EntityPlayer* player = Global::playerManager->playerCharacter;
  if (!player) return;
  // Flattened, so that a tilted camera changes neither the distance nor his upright stance.
  const Vec3 view = camera.object->Rotation() * Forward, way = Normalize({view.x, 0, view.z});
  const Vec3 place = camera.object->Position() + way * ahead + Cross(Up, way) * camera.Aside(aside);
  player->object->Position({place.x, 0, place.z});
  player->object->Rotation(Quat::Look(-way));
  Show(true);
}

PlayerBeside::~PlayerBeside() { Show(false); }
