/*
 * Keeps the attacks that a character has under way, and the flights that carry those which are
 * also Flight::Rider. Start fills a free slot, starts the attack and then launches a flight for a
 * rider. Update moves the flights before the attacks and frees a slot when its attack is neither
 * alive nor carried. Cancel, Interrupt and Limit all go through Empty, which stops the flight
 * along with the slot.
 */
#include "battle/techniques/attack_slots.hpp"

#include <algorithm>
#include <typeinfo>

#include "battle/actor/player_act_battle.hpp"

namespace {
// An art and a technique may share a number. What weapons and chips throw has none.
bool IsSame(const Ref<Attack>& attack, const Definition::AttackInfo& info) {
  return attack && attack->info.FunctionID == info.FunctionID && attack->info.WeaponType == info.WeaponType &&
         Definition::WithoutCopy(attack->info.SpAttackID) == Definition::WithoutCopy(info.SpAttackID);
}
template <class Slots>
auto FindFree(Slots& flights) {
  return std::find_if(flights.begin(), flights.end(), [](const Flight& one) { return !one.IsFlying(); });
}
}  // namespace

bool AttackSlots::IsFlying(const Attack& attack) const {
  return std::any_of(flights_.begin(), flights_.end(), [&](const Flight& one) { return one.Carries(attack); });
}

bool AttackSlots::HasRoomFor(const Attack& attack) const {
  const bool flies = dynamic_cast<const Flight::Rider*>(&attack);
  return std::find(attacks_.begin(), attacks_.end(), nullptr) != attacks_.end() &&
         (!flies || FindFree(flights_) != flights_.end());
}

bool AttackSlots::Start(const Ref<Attack>& attack, PlayerActBattle& by) {
  if (!HasRoomFor(*attack)) return false;
  *std::find(attacks_.begin(), attacks_.end(), nullptr) = attack;
  // Limit finds the oldest attack by the smallest of these numbers.
  attack->order = ++started_;
  attack->Start(by);
  // The launch comes after Start because it copies the attack's place and turn to the projectile.
  if (dynamic_cast<Flight::Rider*>(attack.get())) FindFree(flights_)->Launch(attack, by.GetSelfTargetEnemy());
  return true;
}

void AttackSlots::Update(float frames) {
  for (Flight& flight : flights_) flight.Step(frames);
  for (auto& slot : attacks_) {
    const Ref<Attack> attack = slot;  // a hit may end the battle, and this with it
    if (!attack) continue;
    if (attack->IsAlive()) attack->Update(frames);
    // A hit may have put another attack into this slot meanwhile, which has to stay. One whose
    // life is over keeps its slot as long as a flight carries it.
    if (slot == attack && !attack->IsAlive() && !IsFlying(*attack)) slot = nullptr;
  }
}

void AttackSlots::Empty(Ref<Attack>& slot) {
  // Flights are compared with the attack in the slot, so they go before the slot is cleared.
  for (Flight& flight : flights_)
    if (flight.Carries(*slot)) flight.Cancel();
  slot = nullptr;
}
void AttackSlots::Cancel(const Definition::AttackInfo& info) {
  for (auto& slot : attacks_)
    if (IsSame(slot, info)) Empty(slot);
}
void AttackSlots::CancelAll() {
  for (Flight& flight : flights_) flight.Cancel();
  attacks_.fill(nullptr);
}
void AttackSlots::Interrupt() {
  for (auto& slot : attacks_)
    if (slot && !slot->outlastsGrips) Empty(slot);
}
// Removes one attack at most, and does not count the newest. With most at 2, two older ones of the
// same class make the older of them go; a single one stays.
void AttackSlots::Limit(const Attack& newest, int most) {
  Ref<Attack>* oldest = nullptr;
  int count = 0;
  for (auto& slot : attacks_) {
    const Attack* attack = slot.get();
    if (!attack || attack == &newest || typeid(*attack) != typeid(newest)) continue;
    if (!attack->IsAlive() && !IsFlying(*attack)) continue;
    if (!oldest || attack->order < (*oldest)->order) oldest = &slot;
    ++count;
  }
  if (!oldest || count < most) return;
  (*oldest)->End();
  Empty(*oldest);
}
