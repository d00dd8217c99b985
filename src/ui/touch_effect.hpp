#pragma once
#include "engine/scene_object.hpp"

class TouchEffect : public Component {};
