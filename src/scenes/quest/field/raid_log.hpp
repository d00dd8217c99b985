#pragma once
#include <string>
#include <vector>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"

// What others have done to the raid's boss, two lines at a time.
struct RaidLog : Component {
  static constexpr std::size_t RaidLogLineNum = 10;  // at most

  static RaidLog* Open(SceneObject* parent);
  static Task CoAnnounce();  // how much of the boss is left
  void ChangeFrame(bool isBossNext);
  void OnFrame() override;

 private:
  static constexpr std::size_t LinesPerPage = 2;
  void ShowPage();
  void Fade(float alpha);

  Child<AtlasSprite> window_{this, ""};
  Children<TextMesh> lines_{this, "Line", LinesPerPage};
  std::vector<std::string> entries_;
  std::size_t page_ = 0;
  float age_ = 0, time_ = 0;  // of the window, and of the page
};
