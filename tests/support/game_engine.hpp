#pragma once
#include "app/application_tables.hpp"
#include "engine/engine.hpp"
#include "support/temporary_folder.hpp"

// An engine that knows all scenes and templates, for tests that make a Scene of their own: it brings the application
// object with the state objects.
struct GameEngine : TemporaryFolder, Engine {
  GameEngine() : Engine({.dataFolder = path}) { RegisterScenesAndTemplates(); }
};
