/*
 * Draws the tower as a column on one scale, set by Bottom and Height, so that bars, floor
 * captions, friend marks and the player's way line up. Setup reads the quest state, draws blocks
 * and friends at once and keeps the way as two parts of the column, before_ and now_. The growth
 * waits for OnActivated, so Setup has to come first. Meshes are emptied and built again at each
 * drawing, while captions and marks are fixed sets that are hidden and then filled as needed.
 */
#include "scenes/lobby/tower/tower_floor_graph.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "state/global_quest.hpp"

namespace {
constexpr Vec2 Area{340, 300};
// Bottom is -140 and Height 250, so the column ends at 110, which is 40 below half of Area.y.
constexpr float Bottom = -Area.y / 2 + 10, Height = Area.y - 50;  // with room for a caption above
constexpr float WayX = -90, BarsX = -70, BarsWidth = 150, FriendsX = 125, FloorsX = -135;

// Adds a rectangle by its lower left corner. The indices start from the vertices already there, so
// one mesh can hold many bars: the second one gets 4, 5, 6 and 4, 6, 7.
void AddBar(Mesh& mesh, Vec2 corner, Vec2 size, Color color) {
  const int first = static_cast<int>(mesh.vertices.size());
  for (const auto& [x, y] : {std::pair{0, 0}, {0, 1}, {1, 1}, {1, 0}}) {
    mesh.vertices.push_back({corner.x + static_cast<float>(x) * size.x, corner.y + static_cast<float>(y) * size.y, 0});
    mesh.colors.push_back(color);
  }
  mesh.triangles.insert(mesh.triangles.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

// With 10 blocks, 3 gives -140 + 250 * 3 / 10 = -65, the upper edge of the third block. The
// maximum keeps a tower without blocks from dividing by zero.
float PlaceOf(int block) {
  const int blocks = std::max(Global::quest->GetTowerQuestMaxBlockNum(), 1);
  return Bottom + Height * static_cast<float>(block) / static_cast<float>(blocks);
}
}  // namespace

void TowerQuestFloorGraph::OnBuilt() {
  area_->object->localScale = {Area.x, Area.y, 1};
  area_->object->localPosition.z = 1;
  area_->color = {0.08f, 0.1f, 0.16f, 0.9f};
  players_->text = "Players";
  players_->object->localPosition = {BarsX + 40, Area.y / 2 - 16, 0};
}

void TowerQuestFloorGraph::Setup(bool isPlayAnimetion) {
  const GlobalQuest& quest = *Global::quest;
  DrawBlocks();
  ShowFriends();
  const auto part = [&](int block) { return (PlaceOf(block) - Bottom) / Height; };
  now_ = part(quest.GetTowerQuestMyMaxBlock());
  // The smaller one is taken so that the way never has to shrink. Without a stored last floor both
  // parts are equal, and CoGrow leaves out its second rise.
  before_ = quest.DefaultTowerQuestLastFloor ? std::min(part(*quest.DefaultTowerQuestLastFloor), now_) : now_;
  isGrowthDue_ = isPlayAnimetion;
  isPlayAnimetion ? DrawWay(0, 0) : DrawArrival();
}

void TowerQuestFloorGraph::OnActivated() {
  // The exchange clears the flag, so the way grows once for a Setup and a later activation draws
  // the result.
  if (std::exchange(isGrowthDue_, false))
    Run(CoGrow(before_, now_));
  else
    DrawArrival();  // it may have been left while it grew
}

void TowerQuestFloorGraph::DrawBlocks() {
  constexpr Color colors[Grades]{{0.25f, 0.6f, 0.4f}, {0.25f, 0.45f, 0.75f}, {0.7f, 0.5f, 0.15f}, {0.7f, 0.25f, 0.3f}};
  const GlobalQuest& quest = *Global::quest;
  Mesh& mesh = blocks_->mesh = {};
  // Hidden before the early return, so that captions of an earlier drawing don't stay.
  for (TextMesh* floor : floors_) floor->object->SetActive(false);
  if (!quest.TowerQuestArea) return;
  const auto& blocks = quest.TowerQuestArea->BlockGeneralList;
  for (int i = 0; i < std::ssize(blocks); ++i) {
    const int grade = std::clamp(quest.GetTowerBlockRank(i), 0, Grades - 1);
    // With 10 blocks a step is 25 and a bar 20 high. A charaNum of 50 makes it 75 wide, 100 or
    // more the full 150.
    const float height = std::min((PlaceOf(i + 1) - PlaceOf(i)) * 0.8f, 24.0f),  // that of the text beside it
        players = static_cast<float>(std::clamp(blocks[static_cast<std::size_t>(i)].charaNum, 0, 100)) / 100;
    AddBar(mesh, {BarsX, PlaceOf(i + 1) - height}, {BarsWidth * players, height}, colors[grade]);
  }
  // Copies, as an entry may be added. Entries are one past what is shown: with a MaximumFloorCount
  // of 50 the added 51 is written as 50, at the top of the last block.
  auto ends = quest.TowerQuestArea->minBlockByRank;
  auto floors = quest.TowerQuestArea->MinFloorByRank;
  if (!floors.empty() &&
      floors.back() < quest.TowerQuestArea->MaximumFloorCount) {  // the top grade ends with the tower
    ends.push_back(static_cast<int>(blocks.size()) + 1);
    floors.push_back(quest.TowerQuestArea->MaximumFloorCount + 1);
  }
  for (std::size_t grade = 0; grade < std::min({ends.size(), floors.size(), std::size_t{Grades}}); ++grade) {
    TextMesh& text = *floors_[grade];
    text.object->SetActive(true);
    text.object->localPosition = {FloorsX,
                                  PlaceOf(std::min<int>(ends[grade] - 1, static_cast<int>(blocks.size()))) - 12, 0};
    text.text = ToText(std::min(floors[grade] - 1, quest.TowerQuestArea->MaximumFloorCount)) +
                Contents::Text::Database::GetString_UI("towerquest_top_floor_unit");
  }
}

// The nearest ones.
void TowerQuestFloorGraph::ShowFriends() {
  const GlobalQuest& quest = *Global::quest;
  // An index from 0, held to the last block once the player has reached the top. With no blocks it
  // is -1, and the range checks below let nothing be shown.
  const int blocks = quest.GetTowerQuestMaxBlockNum(), own = std::min(quest.GetTowerQuestMyMaxBlock(), blocks - 1);
  auto next = friends_.begin();
  const auto show = [&](int block) {
    const bool isThere = block >= 0 && block < blocks &&
                         quest.GetTowerBlockFriendExistence(
                             quest.TowerQuestArea->BlockGeneralList[static_cast<std::size_t>(block)].blockId);
    if (!isThere) return false;
    (*next)->object->SetActive(true);
    (*next)->object->localPosition = {FriendsX, PlaceOf(block + 1) - 12, 0};
    (*next++)->text = "Friend";
    return true;
  };
  for (TextMesh* mark : friends_) mark->object->SetActive(false);
  show(own);
  // Blocks without a friend don't count towards the five, so the search goes past them. Five each
  // way and his own block need at most the 11 marks there are, so next can't run out.
  for (const int way : {-1, 1})
    for (int block = own + way, shown = 0; block >= 0 && block < blocks && shown < MaxFriendPickUpNum; block += way)
      shown += show(block);
}

// Gold up to before, white from there to now. Equal values leave the white bar without height.
void TowerQuestFloorGraph::DrawWay(float before, float now) {
  constexpr float width = 12;
  Mesh& mesh = way_->mesh = {};
  AddBar(mesh, {WayX, Bottom}, {width, Height * before}, {1, 0.85f, 0.3f});
  AddBar(mesh, {WayX, Bottom + Height * before}, {width, Height * (now - before)}, {1, 1, 1});
}

void TowerQuestFloorGraph::DrawArrival() {
  DrawWay(now_, now_);
  // DrawWay empties the mesh, so the mark is added after it. It sticks out by 8 on both sides of
  // the way, which is 12 wide.
  if (now_ > 0) AddBar(way_->mesh, {WayX - 8, Bottom + Height * now_ - 3}, {28, 6}, {1, 0.85f, 0.3f});
}

Task TowerQuestFloorGraph::CoGrow(float before, float now) {
  constexpr float rest = 0.5f, rise = 1;
  DrawWay(0, 0);
  co_await Seconds(rest);
  co_await Gradually(rise, [&](float part) { DrawWay(before * part, before * part); });
  if (before < now) {
    co_await Gradually(rise, [&](float part) { DrawWay(before, Lerp(before, now, part)); });
    co_await Seconds(rise);
  }
  DrawArrival();
}
