#pragma once

class SceneObject;
struct FigureConfiguration;

// Dolls stand in for the models of characters that nobody serves.
void RegisterFigurePlaceholders();

// Gives a part of a doll its shape and colours. False for a model that somebody has drawn.
bool DressDoll(SceneObject& model, const FigureConfiguration& look);
