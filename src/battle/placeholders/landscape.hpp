#pragma once
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

// What stands around a map that nobody has drawn. The map's number tells its colours.
class Landscape : public Component {
 public:
  struct Colors {
    Color sky, haze, land,
        ground;  // sky and land meet in the haze, which also lies between the camera and all that is far
  };
  static constexpr Colors Day{
      {0.16f, 0.36f, 0.68f}, {0.78f, 0.87f, 0.93f}, {0.16f, 0.33f, 0.34f}, {0.35f, 0.46f, 0.28f}},
      Evening{{0.2f, 0.17f, 0.42f}, {0.98f, 0.66f, 0.5f}, {0.23f, 0.16f, 0.33f}, {0.45f, 0.36f, 0.33f}},
      Night{{0.04f, 0.07f, 0.2f}, {0.27f, 0.4f, 0.62f}, {0.06f, 0.11f, 0.22f}, {0.25f, 0.32f, 0.4f}},
      Forest{{0.12f, 0.37f, 0.56f}, {0.76f, 0.9f, 0.87f}, {0.1f, 0.3f, 0.28f}, {0.3f, 0.45f, 0.25f}},
      Ice{{0.25f, 0.45f, 0.72f}, {0.88f, 0.94f, 0.99f}, {0.45f, 0.6f, 0.74f}, {0.78f, 0.86f, 0.95f}},
      Desert{{0.24f, 0.44f, 0.7f}, {0.96f, 0.88f, 0.7f}, {0.6f, 0.42f, 0.25f}, {0.8f, 0.64f, 0.4f}},
      Embers{{0.17f, 0.06f, 0.1f}, {0.75f, 0.36f, 0.22f}, {0.2f, 0.07f, 0.08f}, {0.36f, 0.22f, 0.2f}};

  static const Landscape* Shown();  // none where there is no such map
  static const Colors& ColorsOf(int map);

  int map = 0;

  void OnActivated() override;
  void OnDeactivated() override;
};
