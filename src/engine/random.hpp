#pragma once
#include <cstdint>

// The engine's source of chance. The order of the draws is part of what effects look like.
namespace Random {
float Value();                      // 0 to 1, both included
float Range(float min, float max);  // both included
int Range(int min, int max);        // max excluded; min when there is nothing to choose from
void Seed(uint32_t seed);           // tests make the draws repeatable
}  // namespace Random
