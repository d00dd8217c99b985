#include "battle/placeholders/landscape.hpp"

namespace {
const Landscape* shown = nullptr;
}  // namespace

const Landscape* Landscape::Shown() { return shown; }

const Landscape::Colors& Landscape::ColorsOf(int map) {
  switch (map) {
    case 310: return Forest;
    case 320: return Ice;
    case 210:  // a city
    case 330: return Evening;
    case 410:
    case 430: return Desert;
    case 420:  // a mine
    case 620: return Night;
    case 510:
    case 520:
    case 530:
    case 710: return Embers;
    default: return Day;
  }
}

void Landscape::OnActivated() { shown = this; }
void Landscape::OnDeactivated() {
  if (shown == this) shown = nullptr;
}
