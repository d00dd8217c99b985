#pragma once

// Makes all kinds of dialogs and their texts known. Called once, at the start of the application.
void RegisterDialogs();
