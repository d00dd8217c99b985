#pragma once
#include <string_view>

#include "engine/math.hpp"

class SolidPainter;
class Texture;
struct FigureConfiguration;

// People whom nobody has drawn look as they do in a fight: dolls, whose hair, clothes and faces their names tell.
namespace Portraits {
void Register();  // for the pictures that files would bring

// Head and shoulders in a light disc that fills the picture.
void Draw(std::string_view who, Texture& into);
// As in somebody's hand, numbered from 1 on like its icons.
void DrawWeapon(int number, Texture& into);
void DrawEnemy(int number, Texture& into);
// Three of them before the title, where the camera of the lobby looks.
void DrawHeroes(SolidPainter& painter);
// Somebody as he stands at home, his weapon in his hand.
void DrawPerson(SolidPainter& painter, const FigureConfiguration& look, Vec3 place, float turn);
}  // namespace Portraits
