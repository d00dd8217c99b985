#pragma once
#include "engine/scene_object.hpp"

class ResourceDownloader : public Component {};
