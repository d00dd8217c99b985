#pragma once
#include "engine/scene_object.hpp"

class StoryResourcesManager : public Component {};
