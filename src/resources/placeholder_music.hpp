#pragma once
#include <cstdint>
#include <string_view>

#include "engine/audio.hpp"

// A piece that the words of its name tell, in small letters. It begins again without a seam.
Ref<const Recording> MakeMusic(std::string_view words, uint32_t seed);
