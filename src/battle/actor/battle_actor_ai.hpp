#pragma once
#include "battle/actor/actor_input.hpp"
#include "battle/actor/actor_state.hpp"
#include "battle/weapons/sequence.hpp"
#include "content/records/regulation_battle.hpp"
#include "engine/scene_object.hpp"

namespace Battle {

// The auto battle: plays the player's character through its input. A script chooses what to do next, and each action
// presses what a finger would press.
class BattleActorAI : public Component {
 public:
  using Record = Contents::Regulation::ActorAI_ScriptRecord::Information;

  void Initialize(const ActorInput::Input& input, ActorState::Notifier& notifier);
  void ScriptRecordLoad();  // for the weapon and the chips in use
  void Activate(float delayFrames = 0);
  void Deactivate();
  bool IsActive() const { return isActive_; }
  void OnFrame() override;

  // With no script of the content's, the character fights by a simple one.
  std::vector<Record> scriptRecords;

 private:
  using ChipSlot = Definition::Item::ChipSlot;

  void OnNotify(Actor::ID actor, ActorState::Event event);
  Sequence Think();
  Sequence Do(const Record& record);
  Sequence Wait(float frames);
  Sequence Attack(bool waitsForMoment);
  Sequence Avoid(UIFlick::FlickDirectID direction, int times);
  Sequence Boot(ChipSlot slot);
  bool Judge(const Contents::Regulation::ActorAI_ScriptRecord::Condition& condition) const;
  bool MayAttack(bool waitsForMoment) const;
  bool MayAvoid() const;
  bool MayBoot(ChipSlot slot) const;

  enum class Kind { Support, Active, ActiveCt, ActiveNonCt, SpAttack };
  ChipSlot FindChip(Kind kind) const;  // the first one that does not work yet; of photon arts just the first one
  int CountChips(Kind kind, bool onlyIdle) const;
  static bool IsOf(Kind kind, ChipSlot slot);

  const ActorInput::Input* input_ = nullptr;
  PlayerActBattle* actor_ = nullptr;
  bool isActive_ = false;
  bool isSimple_ = true;  // its script
  float delay_ = 0;       // frames
  std::size_t next_ = 0;
  Sequence action_;
};

}  // namespace Battle
