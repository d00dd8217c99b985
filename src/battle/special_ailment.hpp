#pragma once
#include <memory>

#include "battle/attribute_status_manager.hpp"
#include "content/records/regulation_equipment.hpp"

namespace BattleUtility {

// What an enemy does to the player besides damage. However it ends, it leaves nothing behind.
class SpecialAilment {
 public:
  using Row = Contents::Regulation::Element_AbnormalVeltraneCustom::Information;
  // `enemy` has brought it; `isAgain`: it replaces the same one.
  static std::unique_ptr<SpecialAilment> Make(eSpecialState, const Row&, int enemy, bool isAgain);

  virtual ~SpecialAilment() = default;
  virtual bool Step(float seconds) = 0;  // true when it is over
  // The same has come again. True when this one goes on instead of a new one.
  virtual bool Renew(const Row&) { return false; }

  // What the player does, and what happens to the player.
  virtual void Flick() {}
  virtual void CallFriend() {}
  virtual void Avoid() {}
  virtual void Suffer() {}
  virtual void StartPredation() {}
};

}  // namespace BattleUtility
