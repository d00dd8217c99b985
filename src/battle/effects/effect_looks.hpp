#pragma once
#include <string_view>

#include "engine/particle_system.hpp"

// As long as nobody has drawn the effects, their names tell how they look: "Megid_start" is dark, "SlashHitmark" a
// star.
void ShowLook(ParticleSystem& particles, std::string_view effect);
