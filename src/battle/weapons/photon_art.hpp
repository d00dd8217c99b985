#pragma once
#include <coroutine>
#include <memory>
#include <string_view>
#include <utility>

#include "base/unbuilt.hpp"
#include "battle/battle_utility.hpp"
#include "battle/effects/running.hpp"
#include "definitions/item.hpp"
#include "definitions/sp_attack_id.hpp"

class EnemyActBase;
class PlayerActBattle;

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

// Where a hit reaches: a part of a pillar in front of the character.
struct Fan {
  float radius, height, angle;
};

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
  virtual void OnTune() {}  // before it runs: takes over what the chip sets, see Tuning
  virtual void OnEnd() {}   // however it ends

  PlayerActBattle* actor = nullptr;
  Definition::Item::ChipSlot chip = Definition::Item::ChipSlot::None;
  bool canBeAvoided = true;

 protected:
  // The row of that table whose number the chip names. None: it runs with its own figures.
  template <class Row>
  Ref<const Row> Tuning() const UNBUILT_RETURN(nullptr);

  bool Take(std::string_view /*event*/) UNBUILT_RETURN(true);
  bool Has(std::string_view /*event*/) const UNBUILT_RETURN(true);
  bool IsHitWindowOpen() const UNBUILT_RETURN(false);
  int HitMoment() const UNBUILT_RETURN(0);  // which hit of the clip

  // Everybody inside, once for each attack ID.
  void Hit(ID, const Fan&, const BattleUtility::HitForce& = {}) UNBUILT
  void HitAnew() UNBUILT  // the next hit reaches those that the last one has struck
  bool IsAnyoneIn(const Fan&) const UNBUILT_RETURN(false);
  EnemyActBase* Target() const UNBUILT_RETURN(nullptr);

  void Section(int /*index*/) UNBUILT  // goes on with that part of the art's clips
  void Move(Vec3 /*step*/) UNBUILT
  void Jump(float /*speed*/) UNBUILT

  void OneShot(std::string_view /*effect*/) UNBUILT  // where the character is
  Running Loop(std::string_view /*effect*/, std::string_view /*bone*/ = "") UNBUILT_RETURN({});
  void Play(std::string_view /*sound*/) UNBUILT
};

// `PHOTON_ART(PA_Sword3, RoundSlash)` stands below a class; photon_art_table.cpp lists it.
#define PHOTON_ART(id, type) \
  std::unique_ptr<PhotonArt> Make_##id() { return std::make_unique<type>(); }
