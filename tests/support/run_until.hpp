#pragma once
#include <functional>

class Engine;

// Runs frames until the condition holds. False when it doesn't within ten seconds of real time.
bool RunUntil(Engine& engine, const std::function<bool()>& condition, float frameSeconds = 0.02f);
