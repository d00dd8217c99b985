#pragma once
#include <memory>

#include "battle/weapons/photon_art.hpp"

// None for an art that nobody has written yet. The companions' copies are the same arts.
std::unique_ptr<PhotonArt> MakePhotonArt(Definition::SpAttackID);
