/*
 * Declares the enemy manager as a component with an empty body.
 */
#pragma once
#include "engine/scene_object.hpp"

class EnemyManager : public Component {};
