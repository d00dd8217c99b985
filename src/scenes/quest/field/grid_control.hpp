#pragma once
#include <array>
#include <vector>

#include "definitions/quest.hpp"
#include "engine/render.hpp"
#include "scenes/quest/field/board_cell.hpp"

namespace Parameter::Quest {
struct Grid;
}

enum class Lane { Left, Center, Right };
constexpr std::array Lanes{Lane::Left, Lane::Center, Lane::Right};

// A place that the player can go to: what happens there, and the bonus that he gets for it.
struct RouteCell {
  Definition::GridEvent event = Definition::GridEvent::None;
  Definition::GridPSE pse = Definition::GridPSE::NoPSE;

  bool IsClosed() const { return event == Definition::GridEvent::None || event == Definition::GridEvent::BossSide; }
};

struct RouteRow : std::array<RouteCell, 3> {
  RouteRow() = default;
  explicit RouteRow(const Parameter::Quest::Grid& grid);

  const RouteCell& At(Lane lane) const { return (*this)[static_cast<std::size_t>(lane)]; }
  bool Has(Definition::GridEvent event) const;
  bool IsClosed() const {
    return At(Lane::Left).IsClosed() && At(Lane::Center).IsClosed() && At(Lane::Right).IsClosed();
  }
};

// One row of the route.
class GridLine : public Component {
 public:
  Children<BoardCell> cells{this, "Cell", 3};  // with their bonuses, and their events once they are known

  void Show(const RouteRow& row, int index);
  void ShowCell(const RouteCell& cell, Lane lane, bool showsEvent);
  void Place(float layer);  // 1 for the next row; the player passes 0
  void Fade(float alpha);
  void OnBuilt() override;
};

// The rows ahead, in perspective. The cells of the next one send their names: "Left0", "Center0", "Right0".
class GridControl : public Component {
 public:
  static constexpr float MoveSpeed = 0.2f;  // seconds for a step

  void Show(std::vector<RouteRow> rows);
  const std::vector<RouteRow>& Rows() const { return rows_; }
  Task CoOpenDoor(Lane lane);   // of the next row
  Task CoAdvance();             // through it
  Task CoShowGain(Lane lane);   // the bonus of that door goes where they are counted
  Task CoInsert(RouteRow row);  // in front of the others
  void EnableChoice(bool isEnabled);

  void OnBuilt() override;

 private:
  static constexpr int Seen = 5;
  void Refresh();
  Task CoSlide(float way);

  Children<GridLine> lines_{this, "GridLine", Seen};
  Child<MeshRenderer> arrow_{this, "GridArrow", Hidden};
  Child<Sprite> gain_{this, "PSEGetEffect", Hidden};
  std::vector<RouteRow> rows_;
  bool isChoosing_ = false;
};
