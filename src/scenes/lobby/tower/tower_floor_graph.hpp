#pragma once
#include "engine/render.hpp"
#include "engine/text_mesh.hpp"
#include "ui/floating.hpp"
#include "ui/sprite.hpp"

// The tower as a column of blocks: how many players are in each, where the grades end, where friends are, and how far
// the player has come.
class TowerQuestFloorGraph : public Component {
 public:
  void Setup(bool isPlayAnimetion);  // his way grows from where he was before the last run

  void OnBuilt() override;
  void OnActivated() override;

 private:
  static constexpr int Grades = 4, MaxFriendPickUpNum = 5;  // friends that are shown below him, and above

  void DrawBlocks();
  void ShowFriends();
  void DrawWay(float before, float now);  // as parts of the column
  void DrawArrival();                     // with a mark where he is
  Task CoGrow(float before, float now);

  Child<Sprite> area_{this, "Area"};
  Child<Floating> plot_{this, "Plot"};
  Child<MeshRenderer> blocks_{plot_, "Blocks"}, way_{plot_, "Way"};
  Child<TextMesh> players_{plot_, "Players"};
  Children<TextMesh> floors_{plot_, "Floor", Grades, Hidden};
  Children<TextMesh> friends_{plot_, "Friend", 2 * MaxFriendPickUpNum + 1, Hidden};
  float before_ = 0, now_ = 0;  // parts of the column
  bool isGrowthDue_ = false;    // as soon as it is seen
};
