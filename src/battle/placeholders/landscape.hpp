#pragma once
#include <array>
#include <string_view>

#include "engine/math.hpp"
#include "engine/scene_object.hpp"

// What stands around a map that nobody has drawn. The map's number tells its look.
class Landscape : public Component {
 public:
  struct Colors {
    Color sky, haze, land;  // sky and land meet in the haze, which also lies between the camera and all that is far
  };
  enum class Soil { Grass, Sand, Snow, Rock, Tiles };
  enum class Thing {
    None,
    Pine,
    Oak,
    DeadTree,
    Bush,
    Boulder,
    Pillar,
    Ruin,
    Crystal,
    Spike,
    Cactus,
    Lamp,
    House,
    Terrace,
    Tuft,  // from here on so low that one may fight among them
    Flower,
    Pebble,
    Mushroom
  };
  struct Growth {
    Thing thing = Thing::None;
    float density = 0;  // on a thousand square metres
  };
  struct Look {
    Colors colors;
    float peaks;  // 0 for round hills, 1 for sharp mountains
    Soil soil;
    Color road, ground, patches, cracks;
    Color leaf, stone, bloom;  // of the things
    std::array<Growth, 7> things;
    Color dust{1, 1, 1, 0};  // in the air, as snow is
    Vec3 wind{};             // carries the dust, in metres a second
  };

  static constexpr int OnTerrace = -1;  // above a lake

  static const Landscape* Shown();  // none where there is no such map
  static const Look& LookOf(int map);
  static const Look& LookOf(std::string_view place);  // by a word in its name, or by the name itself

  int map = OnTerrace;
  bool isRoad = false;  // one walks along it, and doesn't fight around the middle

  void OnActivated() override;
  void OnDeactivated() override;
};
