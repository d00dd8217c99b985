#pragma once
#include <string_view>

#include "battle/effects/effect_rows.hpp"

// As long as nobody has drawn the effects that come from files, the words in their names tell how they look:
// "Megid_start" opens in the colour of darkness, "EN1518_Fire" burns.
EffectRow::Usual ShowLook(ParticleSystem& particles, std::string_view effect);
void ShowBeam(ParticleSystem& particles);  // one whose length matters
