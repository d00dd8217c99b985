#include "battle/effects/running.hpp"

#include "base/recycled.hpp"
#include "battle/effects/entity_effect.hpp"

namespace {
template <class End>
Running Held(EntityEffect* effect, End end) {
  if (!effect) return nullptr;
  const auto release = [handle = HandleTo(effect), end](void*) {
    if (handle) end(*handle);
  };
  return {effect, release, std::pmr::polymorphic_allocator<>(&Recycled())};
}
}  // namespace

Running KillAtEnd(EntityEffect* effect) {
  return Held(effect, [](EntityEffect& one) { one.End(); });
}
Running FadeAtEnd(EntityEffect* effect) {
  return Held(effect, [](EntityEffect& one) { one.FadeOut(); });
}
