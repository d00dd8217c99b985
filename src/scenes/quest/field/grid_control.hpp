#pragma once
#include <array>
#include <vector>

#include "definitions/quest.hpp"
#include "scenes/quest/field/board_cell.hpp"
#include "scenes/quest/field/field_hud.hpp"
#include "ui/irregular_sprite.hpp"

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

// Shines around items that have appeared on the way.
class IncidentItemDropEffect : public Component {
 public:
  void OnBuilt() override;

 private:
  Child<Sprite> frame_{this, "ItemDropFrame"};
  Children<Sprite> lights_{this, "ItemDropLight", 3};
};

// One row of the route.
class GridLine : public Component {
 public:
  Children<BoardCell> cells{this, "Cell", 3};  // with their bonuses, and their events once they are known
  Child<IncidentItemDropEffect> incidentItemDropEffect{this, "IncidentItemDropEffect", Hidden};

  void Show(const RouteRow& row, int index);
  void ShowCell(const RouteCell& cell, Lane lane, bool showsEvent);
  void Place(float layer);  // 1 for the next row; the player passes 0
  void Fade(float alpha);
  void OnBuilt() override;
};

// The window with the rows ahead, in perspective. The cells of the next one send their names: "Left0", "Center0",
// "Right0".
class GridControl : public Component {
 public:
  static constexpr float MoveSpeed = 0.2f;  // seconds for a step

  Child<AtlasSprite> windowRouteFrame{this, "WindowRouteFrame"}, windowRoutePattern{this, "WindowRoutePattern"};
  Child<RouteStatusUI> status{this, "Status"};

  void Show(std::vector<RouteRow> rows);
  const std::vector<RouteRow>& Rows() const { return rows_; }
  void WarnOfBoss(bool isNext);
  Task CoOpenDoor(Lane lane);   // of the next row
  Task CoAdvance();             // through it
  Task CoShowGain(Lane lane);   // the bonus of that door goes where they are counted
  Task CoInsert(RouteRow row);  // in front of the others
  void EnableChoice(bool isEnabled);
  void Blink(bool isBlinking);  // around the next cells

  void OnBuilt() override;

 private:
  static constexpr int Seen = 5;
  void Refresh();
  Task CoSlide(float way);
  void TurnArrow(Lane lane);

  Children<GridLine> lines_{this, "GridLine", Seen};
  Child<IrregularAtlasSprite> arrow_{this, "GridArrow"};
  Child<Sprite> gain_{this, "PSEGetEffect", Hidden};
  std::vector<RouteRow> rows_;
  bool isChoosing_ = false, isBlinking_ = true;
};
