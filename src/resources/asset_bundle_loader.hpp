#pragma once
#include "engine/scene_object.hpp"

class AssetBundleLoader : public Component {};
