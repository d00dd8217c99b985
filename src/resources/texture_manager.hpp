#pragma once
#include <string>

#include "engine/task.hpp"

// Fetches the big pictures that a scene will show, so that they are in the cache when it begins. What cannot be had
// keeps nobody waiting.
Task CoPrepareTextures(std::string sceneName);
