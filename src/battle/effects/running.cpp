#include "battle/effects/running.hpp"

#include "battle/effects/entity_effect.hpp"

Running KillAtEnd(EntityEffect* effect) {
  if (!effect) return nullptr;
  return Running(effect, [handle = HandleTo(effect)](void*) {
    if (handle) handle->object->Destroy();
  });
}

Running FadeAtEnd(EntityEffect* effect) {
  if (!effect) return nullptr;
  return Running(effect, [handle = HandleTo(effect)](void*) {
    if (handle) handle->FadeOut();
  });
}
