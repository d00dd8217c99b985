#pragma once
#include <initializer_list>
#include <string_view>

#include "definitions/weapon_type.hpp"
#include "engine/math.hpp"

class ClipState;
struct DollPose;
class SceneObject;

// What stands in for clips and models as long as nobody has drawn any. It moves, strikes and turns as the game needs
// it.
namespace BattlePlaceholders {
void RegisterClips();
void RegisterModels();
void RegisterDolls();  // see character/doll.hpp

const DollPose& PoseAtHome(Definition::WeaponType weapon);  // of whoever holds it

ClipState* PlayingOn(const SceneObject& object);  // none when it stands still; not one that another is replacing

struct ClipRow {
  std::string_view pattern;
  float seconds = 1;
  std::string_view events = {};  // "AttackStart:1@.3": its number, and its time as a part of the clip
  // Where the clip takes its owner.
  Vec3 way{};
  float degrees = 0;  // to the right
};
extern const std::initializer_list<ClipRow> PhotonArts;

}  // namespace BattlePlaceholders
