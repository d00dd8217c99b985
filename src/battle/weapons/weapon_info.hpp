#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

#include "battle/actor/entity_adapter.hpp"
#include "battle/effects/running.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/scene_object.hpp"

// A weapon in the scene: where its pieces are, and how far it reaches. What the types differ in stands in tables.
class WeaponInfo : public Component {
 public:
  static constexpr float Everywhere = WeaponParam::Everywhere;

  Definition::WeaponType Type = Definition::WeaponType::None;
  float m_AttackRange = 1.1f;  // of a normal attack, beyond the bodies

  using Node = ActorPartial::SkeletonNode;

  void Wear(Definition::WeaponType type, int model);                  // once, on the model
  void ShowForm(bool isGun);                                          // of one that is also a blade
  void UpdateAttach(const Node& nodes, bool isDrawn);                 // in the hands, or on the back
  void Throw(const Node& nodes, bool isLeft, float reach, Vec3 aim);  // the head of a wired lance: from 0 to 1
  void Trace(bool left, bool right) const;                            // behind its blades
  void Extinguish() { verniers_ = {}; }                               // jet boots, until they are placed again
  void OnDeactivated() override { Extinguish(); }

  // Where techniques begin: a card that has been thrown, or else the tip of a rod from which they fly.
  Handle<SceneObject> card, tip;
  Quat cardTurn;                               // the way that the card has flown
  std::array<Handle<SceneObject>, 2> muzzles;  // right and left; none on what is no gun
  bool isSheathed = true;                      // the blade of a katana, though it is in the hand
  bool isSpinning = true;                      // a card on its way
  Vec3 bootOffset;                             // from the right foot; the other one is its mirror image
  bool leavesTrails = true;                    // what burns behind jet boots
  Handle<SceneObject> rig;                     // how the heads of a wired lance move

  float GetAttackStartRange() const { return GetWeaponParam(Type).AttackStartRange; }

  // An enemy that it has caught goes there.
  struct Held {
    Vec3 place;
    Quat turn;
    bool mayTurn = false;  // the character, toward its target
  };
  std::optional<Held> held;

 private:
  // Its name tells where it belongs: "wp_td_r_01", "wp_td_l_01", or the quiver "wp_cb_put".
  enum Place { Right, Left, Back };
  struct Piece {
    Handle<SceneObject> model;
    Place place;
  };
  void FindMuzzles(SceneObject& model);
  void Adjust(const std::string& name);
  void Burn(bool isOn);

  std::vector<Piece> pieces_;
  // Right and left: the bones that hold them, and their places on the back.
  std::array<Node::ID, 2> hands_{};
  std::array<int, 2> tidy_{};
  bool isAlwaysDrawn_ = false;
  bool hasCover_ = false;  // a sword wears it always, daggers on the back
  struct {
    Handle<SceneObject> model;
    Node::ID node{};
    bool isOfDrawn = false;  // hidden while the weapon is on the back
  } extra_;                  // goes with a bone of its own
  std::array<Running, 2> wires_;
  std::string vernier_;  // the effect behind jet boots
  std::array<Running, 2> verniers_;
  bool hasTrails_ = true;
};
