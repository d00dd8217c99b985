/*
 * Gives each engine object a slot and that slot's current generation. A handle compares its copy
 * of the two with the table and so learns whether its object is still there without touching the
 * object's memory. Slots are used again, but with another generation.
 */
#include "engine/handle.hpp"

#include <cstdlib>
#include <cxxabi.h>
#include <stdexcept>
#include <string>
#include <vector>

namespace {
// Every engine object has a slot; its generation moves on when the object is gone. Never freed: handles in static
// objects may outlive everything else.
struct Slots {
  std::vector<uint32_t> generations;
  std::vector<uint32_t> free;
};
Slots& AllSlots() {
  static auto* slots = new Slots;
  return *slots;
}
}  // namespace

EngineObject::EngineObject() {
  Slots& slots = AllSlots();
  if (slots.free.empty()) {
    slot_ = static_cast<uint32_t>(slots.generations.size());
    slots.generations.push_back(0);
  } else {
    slot_ = slots.free.back();
    slots.free.pop_back();
  }
  generation_ = slots.generations[slot_];
}

EngineObject::~EngineObject() {
  // The generation must move on before the slot is free. If this object had slot 3 with generation
  // 0, the next user gets generation 1, and old handles don't take it for theirs.
  Expire();
  AllSlots().free.push_back(slot_);
}

bool EngineObject::IsGone() const { return !engine_detail::IsAlive(slot_, generation_); }

void EngineObject::Expire() {
  // An object that expired before its destruction isn't counted a second time.
  if (!IsGone()) ++AllSlots().generations[slot_];
}

void EngineObject::Reissue() {
  Expire();
  generation_ = AllSlots().generations[slot_];
}

bool engine_detail::IsAlive(uint32_t slot, uint32_t generation) { return AllSlots().generations[slot] == generation; }

std::string TypeName(const std::type_info& type) {
  char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
  std::string name = readable ? readable : type.name();
  std::free(readable);
  return name;
}

void engine_detail::ThrowAbsent(const std::type_info& type) {
  throw std::logic_error("a missing or destroyed " + TypeName(type) + " was used");
}
