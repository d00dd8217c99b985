#pragma once
#include <optional>
#include <string_view>

#include "drawing/sky.hpp"
#include "drawing/terrain.hpp"
#include "drawing/things.hpp"

// A place that nobody has drawn: its sky, its ground and what stands there.
class Scenery {
 public:
  static constexpr std::string_view Title = "Title";  // the background in front of which the heroes stand

  // Paints the background of that name over the whole screen, around that place. The figure in the lobby stands in it.
  // The player's own one may stand at its right, if it is known by now.
  static void Show(Canvas& canvas, std::string_view name, Vec2 middle, float alpha, Rect clip, bool hasPlayer = false);
  static bool KnowsPlayer();
  // A part of it, as a band that fills the area. Each entry has its own view.
  static void ShowBand(Canvas& canvas, std::string_view name, std::string_view entry, Rect area, float alpha,
                       Rect clip);
  // What surrounds the running world: the landscape of its map, or else only a sky.
  static Scenery& Around();

  Scenery(const Landscape::Look& look, unsigned seed, bool isRoad, bool hasGround = true);
  Color Haze() const { return look_.colors.haze; }
  void DrawFar(Canvas& canvas, const Eye& eye, const Air& air);  // sky and ground
  void DrawThings(SolidPainter& painter, const Eye& eye) const;
  void DrawDust(SolidPainter& painter, const Eye& eye);  // as it is in the air now

 private:
  const Landscape::Look& look_;
  Things things_;
  Sky sky_;
  std::optional<Terrain> terrain_;
  Mesh dust_;
};
