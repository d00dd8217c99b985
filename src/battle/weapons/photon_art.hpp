#pragma once
#include <coroutine>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "base/object.hpp"
#include "battle/actor/entity_adapter.hpp"
#include "battle/battle_utility.hpp"
#include "battle/effects/running.hpp"
#include "battle/weapons/fan.hpp"
#include "definitions/item.hpp"
#include "definitions/sp_attack_id.hpp"

class EnemyActBase;
class PlayerActBattle;
struct PlayerHit;

// An operation that its owner steps: inside the actor's frame, before the actor moves. The engine's Task runs after it.
class Sequence {
 public:
  struct promise_type {
    Sequence get_return_object() { return Sequence(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }
  };

  Sequence() = default;
  explicit Sequence(std::coroutine_handle<promise_type> handle) : handle_(handle) {}
  Sequence(Sequence&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
  Sequence& operator=(Sequence&& other) noexcept {
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Sequence() {
    if (handle_) handle_.destroy();
  }

  bool IsDone() const { return !handle_ || handle_.done(); }
  void Step() {
    if (!IsDone()) handle_.resume();
  }

 private:
  std::coroutine_handle<promise_type> handle_;
};
inline constexpr std::suspend_always NextStep;

// What a weapon does from the first clip of a photon art to the last: its clips end it, or an avoid. A new object is
// made for each use. weapons/sword_arts.cpp shows a whole one.
//
// Clips speak to it by events: "Sword_PA05_Start" arrives as "Start". One that is raised stays until it is taken.
class PhotonArt {
 public:
  using ID = Definition::PlayerAttackSpecificID;

  virtual ~PhotonArt() = default;
  virtual Sequence Run() = 0;
  virtual void OnEvent(std::string_view /*event*/, int /*number*/) {}  // effects that a clip asks for
  virtual void OnTune(int /*row*/) {}  // before it runs: the chip names a row of the table that tunes it
  virtual void OnEnd() {}              // however it ends

  void Start(PlayerActBattle& by, Definition::SpAttackID id, Definition::Item::ChipSlot slot);
  void Step() { course_.Step(); }
  void Raise(std::string_view event, int number);
  void End();

  PlayerActBattle* actor = nullptr;
  Definition::Item::ChipSlot chip = Definition::Item::ChipSlot::None;
  bool canBeAvoided = true;

 protected:
  bool Take(std::string_view event);
  bool Has(std::string_view event) const;
  bool IsHitWindowOpen() const;
  int HitMoment() const;  // which hit of the clip

  // Everybody inside, once for each attack ID. Each event that opens a window, or calls for an attack, brings new ones.
  void Hit(ID hit, const Fan& fan, const BattleUtility::HitForce& force = {});
  void Hit(ID hit, Vec3 place, float radius, const BattleUtility::HitForce& force = {});
  bool IsAnyoneIn(const Fan& fan) const;
  EnemyActBase* Target() const;

  void Section(std::size_t clip, bool isRepeated = false);  // goes on with that one of the art's clips
  void Move(Vec3 step);
  void Jump(float speed);

  void OneShot(std::string_view effect) const;  // where the character is
  Running Loop(std::string_view effect, ActorPartial::SkeletonNode::ID bone) const;

 private:
  PlayerHit MakeHit(ID hit, const BattleUtility::HitForce& force);

  Definition::SpAttackID id_{};
  bool hasHit_ = false;
  std::vector<std::string_view> raised_;
  Sequence course_;
};

// `PHOTON_ART(PA_Sword3, RoundSlash)` stands below a class; photon_art_table.cpp lists it.
#define PHOTON_ART(id, type) \
  std::unique_ptr<PhotonArt> Make_##id() { return std::make_unique<type>(); }
