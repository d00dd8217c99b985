#pragma once
#include "engine/scene_object.hpp"

class CommHandler : public Component {};
