#pragma once
#include <string>
#include <vector>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// What others have done to the raid's boss, two lines at a time.
struct RaidLog : Component {
  static constexpr std::size_t RaidLogLineNum = 10;  // at most

  static RaidLog* Open(SceneObject* parent);
  static Task CoAnnounce();  // how much of the boss is left
  void OnFrame() override;

 private:
  static constexpr std::size_t LinesPerPage = 2;
  void ShowPage();

  Children<TextMesh> lines_{this, "Line", LinesPerPage};
  std::vector<std::string> entries_;
  std::size_t page_ = 0;
  float time_ = 0;  // that the page has been shown
};
