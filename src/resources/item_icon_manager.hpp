#pragma once
#include "engine/scene_object.hpp"

class ItemIconManager : public Component {};
