/*
 * Ties an effect's end to a shared pointer: its deleter calls End or FadeOut when the last copy
 * goes, and LetRunOut finds the effect again through that same deleter.
 */
#include "battle/effects/running.hpp"

#include "base/recycled.hpp"
#include "battle/effects/entity_effect.hpp"

namespace {
struct Release {
  Handle<EntityEffect> effect;
  void (EntityEffect::*end)();
  // The pointer is ignored: the handle tells whether there is still an effect to end.
  void operator()(void*) const {
    if (effect) (*effect.*end)();
  }
};
Running Held(EntityEffect* effect, void (EntityEffect::*end)()) {
  if (!effect) return nullptr;
  return {effect, Release{HandleTo(effect), end}, std::pmr::polymorphic_allocator<>(&Recycled())};
}
}  // namespace

Running KillAtEnd(EntityEffect* effect) { return Held(effect, &EntityEffect::End); }
Running FadeAtEnd(EntityEffect* effect) { return Held(effect, &EntityEffect::FadeOut); }
void LetRunOut(const Running& effect) {
  const auto* release = std::get_deleter<Release>(effect);
  if (release && release->effect) release->effect->ImmediateLoopBreak();
}
