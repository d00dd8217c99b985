#pragma once

// Names all scenes and templates of the application. Called once, before the first scene is loaded.
void RegisterScenesAndTemplates();
