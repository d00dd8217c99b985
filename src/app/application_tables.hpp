#pragma once

// Names all scenes, templates and clips of the application. Called once, before the first scene is loaded.
void RegisterScenesAndTemplates();
