#pragma once
#include <memory>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include "base/object.hpp"
#include "battle/actor/act_id.hpp"
#include "battle/actor/entity_adapter.hpp"
#include "battle/battle_utility.hpp"
#include "battle/directivity.hpp"
#include "battle/effects/entity_effect.hpp"
#include "battle/effects/running.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/sequence.hpp"
#include "definitions/attack_info.hpp"
#include "definitions/item.hpp"

class Attack;
class EnemyActBase;
class PlayerActBattle;
struct Falloff;
struct PlayerHit;

// What a weapon does from the first clip of a photon art to the last: its clips end it, or an avoid. A new object is
// made for each use. weapons/katana_arts.cpp shows whole ones.
//
// Clips speak to it by events: "Sword_PA05_Start" arrives as "Start", "SE_Sword_PA05_Slash" as it is. One that is
// raised stays until it is taken.
class PhotonArt {
 public:
  using ActID = ActorPartial::ActID;
  using HitForce = BattleUtility::HitForce;
  using ID = Definition::PlayerAttackSpecificID;
  using Node = ActorPartial::SkeletonNode;

  virtual ~PhotonArt() = default;
  virtual Sequence Run() { co_return; }   // its course
  virtual void Strike(int /*moment*/) {}  // in every frame in which the hits of its clip reach: which of them
  virtual void Fire(int /*moment*/) {}    // when its clip calls for a single attack
  virtual void OnEvent(std::string_view /*event*/, int /*number*/) {}  // effects besides those in weapon_effects.cpp
  virtual void OnTune(int /*row*/) {}  // before it runs: the chip names a row of the table that tunes it
  virtual void OnEnd() {}              // however it ends
  // What it turns into when the character avoids. None: the character just avoids.
  virtual std::unique_ptr<PhotonArt> Escape(ActID /*avoid*/) { return nullptr; }

  void Start(PlayerActBattle& by, const Definition::AttackInfo& info, Definition::Item::ChipSlot slot);
  void Step();
  void Raise(std::string_view event, int number);
  void End();

  PlayerActBattle* actor = nullptr;
  Definition::Item::ChipSlot chip = Definition::Item::ChipSlot::None;
  bool canBeAvoided = true;
  bool holdsCP = false;              // none come back as long as it runs
  bool hasRightMoment = true;        // for a just attack
  ActID keptAvoid = ActID::Invalid;  // asked for too early: it follows as soon as the clip allows it
  int effectLabel = -1;              // of effects that end with it
  bool leavesEffects = false;        // its effects run out by themselves instead of ending with it

 protected:
  // `co_await Cue("Start")`: until its clip says so.
  auto Cue(std::string_view event) {
    struct Awaiter {
      PhotonArt& art;
      std::string_view event;
      bool await_ready() const { return art.Take(event); }
      void await_suspend(std::coroutine_handle<>) const { art.awaited_ = event; }
      void await_resume() const {}
    };
    return Awaiter{*this, event};
  }
  bool Take(std::string_view event);
  bool Has(std::string_view event) const;
  bool IsHitWindowOpen() const;
  int HitMoment() const;  // which hit of the clip

  // Everybody inside, once for each attack ID. Each event that opens a window, or calls for an attack, brings new ones.
  void Hit(ID hit, const Fan& fan, const HitForce& force = {}) { Damages(hit, fan, force); }
  bool Damages(ID hit, const Fan& fan, const HitForce& force = {});  // the same, and whether anybody has taken damage
  void Hit(ID hit, const Box& box, const HitForce& force = {});
  void Hit(ID hit, Vec3 place, float radius, const HitForce& force = {});
  void Shoot(ID hit, const HitForce& force);  // the target alone
  void NextHit() const;                       // a new attack ID, without an event
  bool HasHit() const { return hasHit_; }
  BattleUtility::DamageResult HitOne(EnemyActBase& enemy, ID hit, const HitForce& force);
  EnemyActBase* FirstIn(const Fan& fan, bool mustSuffer = false) const;  // the target, if it is there
  bool IsAnyoneIn(const Fan& fan, bool mustSuffer = false) const { return FirstIn(fan, mustSuffer); }
  EnemyActBase* Target() const;
  // Starts an attack that goes on by itself, toward the target or as it is turned.
  void Launch(const Ref<Attack>& attack, Vec3 place, std::optional<Quat> turn = {}) const;

  void Section(std::size_t clip, bool isRepeated = false);  // goes on with that one of the art's clips
  SceneObject& Body() const;
  Vec3 Ahead(float distance) const;  // of the character
  void Move(Vec3 step);
  void Halt();  // the way that the clip itself goes does not count in this frame
  // A step ahead or toward the target, as long as something is left of the way. False at its end, or without a target.
  bool Advance(float& left, float step);
  bool Approach(float& left, float step);
  // One that counts as gone only as far as the character has really come: somebody may stand in it.
  struct Way {
    float left;
    Vec3 last;
  };
  bool Advance(Way& way, float step);
  void Jump(float speed);
  // Higher than a jump: only this pulls it down, while characters fall faster. Each step answers whether it still
  // rises.
  static constexpr float Gravity = 9.80665f;
  void Leap(float speed);
  bool Rises(float top);
  void Carry(Vec3 place);  // there, through the air, where it stays as long as nobody lets it fall
  void Fall();

  void Guard(int percent) const;    // of the damage that comes through, until the art ends
  void HoldCP(float frames) const;  // none come back meanwhile, but then they do
  void Shake(float power, float frames) const;
  void OneShot(std::string_view effect) const;  // where the character is
  void OneShot(std::string_view effect, Node::ID bone) const;
  void OneShot(std::string_view effect, Vec3 place) const;
  void OneShot(std::string_view effect, Vec3 offset, Vec3 degrees,
               const EffectOption& option = {}) const;  // seen from the character
  void OneShot(std::string_view effect, SceneObject& followed, Vec3 offset = {}, Vec3 degrees = {},
               const EffectOption& option = {}) const;
  void OneShotAt(std::string_view effect, Vec3 place, Quat turn, const EffectOption& option = {}) const;
  void OneShotAt(std::string_view effect, const SceneObject& node) const;  // it stays there, and is turned like it
  Running Loop(std::string_view effect, SceneObject* target, Vec3 offset = {}, const EffectOption& option = {}) const;
  Running Loop(std::string_view effect, Node::ID bone) const;
  Running Loop(std::string_view effect, Vec3 place, Quat turn) const;  // it stays there
  Running FadingLoop(std::string_view effect, SceneObject* target, Vec3 offset = {},
                     const EffectOption& option = {}) const;  // it does not vanish at once
  Running Span(std::string_view effect, Node::ID from, SceneObject* to) const;

  // A sound that lasts: it begins again only once it has ended.
  void KeepPlaying(Running& sound, std::string_view name) const;
  void Draw(int effect) { drawn_.push_back(effect); }  // of the game's own ones: it ends with the art

  const Falloff* falloff = nullptr;  // of its shots
  bool judgesEach = false;           // a beam: for each enemy its own weak point and distance count
  bool startsWithTarget = false;     // of a large enemy it hurts the part that the character aims at
  BattleUtility::Directivity from;   // of its hits; none: from the character

 private:
  PlayerHit MakeHit(ID hit, const HitForce& force);

  Definition::AttackInfo info_;
  bool hasHit_ = false;
  std::vector<std::string_view> raised_;
  std::string_view awaited_;
  int slashes_ = 0;
  std::vector<int> drawn_;
  Sequence course_;
};

// `PHOTON_ART(PA_Sword3, RoundSlash)` stands below a class; photon_art_table.cpp lists it.
#define PHOTON_ART(id, type) \
  std::unique_ptr<PhotonArt> Make_##id() { return std::make_unique<type>(); }

// The fan in a row of the tables that tune photon arts: `FAN(row, _Dash)`.
#define FAN(row, suffix) \
  { row->FanShapedPillarRadius##suffix, row->FanShapedPillarHeight##suffix, row->FanShapedPillarAngle##suffix }
