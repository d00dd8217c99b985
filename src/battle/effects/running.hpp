#pragma once
#include "base/object.hpp"

class EntityEffect;

// A sound or a looping effect that plays. It ends with its last holder, however that goes: nobody leaves one behind.
using Running = Ref<void>;

// None stays none.
Running KillAtEnd(EntityEffect*);
Running FadeAtEnd(EntityEffect*);

void LetRunOut(const Running& effect);  // one that loops: what is left of it still ends with its last holder
