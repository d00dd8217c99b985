#pragma once
#include "engine/scene_object.hpp"

class BGSave : public Component {};
