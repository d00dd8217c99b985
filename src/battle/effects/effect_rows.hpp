#pragma once
#include <span>
#include <string_view>

#include "battle/effects/effect_data.hpp"
#include "engine/particle_system.hpp"

// An effect that the game draws itself: a name, layers of pieces, and what its requests may leave out. Tests go through
// all rows; to see a new one, let a fight ask for it.
struct EffectRow {
  struct Usual {
    float size = 1;          // metres: all layers count in it
    float length = 0;        // for that size; 0: as long as it is wide
    float seconds = 0.5f;    // that it goes on, if it isn't held and its pieces don't end by themselves
    float lead = 0;          // seconds that it announces what it brings
    bool isHeld = false;     // it lasts until it is killed
    float fade = 0.2f;       // seconds in which it disappears then; 0: at once
    bool isUpright = false;  // however its target lies
    bool isDark = false;     // all of it covers what is behind: added up, black and dark red aren't seen
    Color color{};           // times those of its layers; a request may have another one
    int most = 6;            // at once: the oldest makes room. Held ones have as many as they need
  };
  std::string_view name;
  std::span<const ParticleLayer> layers;
  Usual usual = {};
};

namespace EffectRows {
// By whom they are asked for.
extern const std::span<const EffectRow> Hits, Bodies, Arts, Darkers, Natives, Machines, Dragons, Spare;
const EffectRow* Find(std::string_view name);  // none: it comes from a file
bool IsOfPlayer(std::string_view name);        // his side's hits, shots and arts
}  // namespace EffectRows
