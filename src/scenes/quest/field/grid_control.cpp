/*
 * Shows the rows ahead as lines of three doors in perspective and animates the walk through them.
 * GridControl keeps the route in rows_, nearest first, and Refresh copies its beginning into five
 * reusable GridLines and puts each at its resting place. The coroutines move or fade the lines
 * first, change rows_ only afterwards and end in Refresh, which hides the swap. CoOpenDoor and
 * CoShowGain read the front row, so they have to run before CoAdvance, which removes it.
 */
#include "scenes/quest/field/grid_control.hpp"

#include <algorithm>

#include "engine/wait.hpp"
#include "model/quest/information.hpp"
#include "ui/floating.hpp"

using Definition::GridEvent;

namespace {
// Where the cells of a row are, the nearer ones first.
constexpr struct {
  // Entry 0 is where a row passes the player, entry 1 where the next row rests. The sides close in
  // on the middle at x = 238 as the index grows.
  Vec2 left, center, right;
  float scale;
} Layers[]{{{0, -300}, {238, -273}, {476, -300}, 1.5f}, {{85, -147}, {238, -117}, {391, -147}, 1},
           {{140, -48}, {238, -16}, {336, -48}, 0.6f},  {{158, 19}, {238, 46}, {318, 19}, 0.5f},
           {{169, 67}, {238, 92}, {307, 67}, 0.4f},     {{178, 110}, {238, 135}, {298, 110}, 0.3f}};
// The index of the last layer, 5. Place blends an entry with the one after it, so it may start
// from 4 at most.
constexpr float Deepest = std::size(Layers) - 1;

struct Face {
  const char *picture, *words;
  Color color{0.35f, 0.38f, 0.45f};
};
// The value of a GridPSE is the index here, so the order has to follow that enum.
constexpr Face Bonuses[]{{"qf_0001_6", "Path"},
                         {"qf_0001_2", "Attack", {0.7f, 0.25f, 0.2f}},
                         {"qf_0001_3", "Defence", {0.2f, 0.4f, 0.75f}},
                         {"qf_0001_4", "CP", {0.15f, 0.5f, 0.3f}},
                         {"qf_0001_5", "Friends", {0.65f, 0.45f, 0.1f}}};
constexpr Face NoBonus{"qf_0001_1", "", {0.55f, 0.1f, 0.3f}};  // where the boss is
// The value of a GridEvent is the index. Empty words let ShowCell keep those of the bonus.
constexpr Face Events[]{{"qf_0002_1", ""},      {"qf_0002_3", "Item"},   {"qf_0002_10", "Recovery"},
                        {"qf_0002_5", "Enemy"}, {"qf_0002_4", "Player"}, {"qf_0002_11", "Boss"},
                        {"qf_0002_1", ""},      {"qf_0002_6", "Boss"},   {"qf_0002_3", "Item"}};

// A number outside the table gets the first face; a negative one turns into a huge index and ends
// there too.
template <std::size_t size, class Number>
const Face& At(const Face (&faces)[size], Number number) {
  const auto place = static_cast<std::size_t>(number);
  return faces[place < size ? place : 0];
}

const Face& BonusOf(const RouteCell& cell) { return cell.event == GridEvent::Boss ? NoBonus : At(Bonuses, cell.pse); }

// Items that have appeared on the way.
bool HasItemDrop(const RouteRow& row) { return row.At(Lane::Center).event == GridEvent::IncidentItemDrop; }

// The boss and items that have appeared are always known, what else their row holds only from afar.
bool IsKnown(const RouteRow& row, const RouteCell& cell, int index) {
  // With a drop in the center and an enemy on the left, the row shows both at index 2, but only
  // the drop at index 0.
  if (index == 0) return cell.event == GridEvent::Boss || cell.event == GridEvent::IncidentItemDrop;
  return row.Has(GridEvent::Boss) || HasItemDrop(row);
}
}  // namespace

// The order is that of Lane, whose value At uses as the index.
RouteRow::RouteRow(const Parameter::Quest::Grid& grid)
    : std::array<RouteCell, 3>{RouteCell{grid.LeftEvent, grid.LeftPSE}, RouteCell{grid.CenterEvent, grid.CenterPSE},
                               RouteCell{grid.RightEvent, grid.RightPSE}} {}

bool RouteRow::Has(GridEvent event) const {
  return std::ranges::any_of(*this, [=](const RouteCell& cell) { return cell.event == event; });
}

void IncidentItemDropEffect::OnBuilt() {
  using namespace CMotion;
  object->GetOrAdd<Floating>();
  const auto shine = [](Sprite& part, Vec2 size, int motion) {
    part.object->localScale = {size.x, size.y, 1};
    part.object->GetOrAdd<Possession>()->registGhost = {{GhostID::IncidentItemEffect, motion, true}};
  };
  shine(*frame_, {176, 136}, GhostIncidentItemEffect::Frame);
  for (int i = 0; i < std::ssize(lights_); ++i) {
    // 300, 240 and 180: the lights lie within each other, each with a motion of its own.
    const float size = 300 - 60 * static_cast<float>(i);
    shine(*lights_[i], {size, size}, GhostIncidentItemEffect::Light01 + i);
  }
}

void GridLine::OnBuilt() {
  object->GetOrAdd<Floating>();
  for (BoardCell* cell : cells) cell->Build("Grid", {150, 110});
}

void GridLine::Show(const RouteRow& row, int index) {
  constexpr const char* names[]{"Left", "Center", "Right"};
  for (std::size_t i = 0; i < cells.size(); ++i) {
    BoardCell& cell = *cells[i];
    cell.object->SetActive(!row[i].IsClosed());
    // The line is reused for another row, so a door opened for the former one has to go.
    cell.RemoveDoor();
    cell.button->object->name = names[i] + std::to_string(index);
    const Color color = BonusOf(row[i]).color;
    cell.button->Paint(color);
    cell.button->disableColor = Lerp(color, {0, 0, 0}, 0.4f);  // darker as long as nobody can go there
    // Refresh enables the nearest line again through EnableChoice; the farther ones stay disabled.
    cell.button->Enable(false);
    ShowCell(row[i], Lanes[i], IsKnown(row, row[i], index));
    // A boss in the center reddens the frames of all three cells; otherwise the default colour
    // replaces the red of an earlier row.
    cell.frameColor = row.At(Lane::Center).event == GridEvent::Boss ? Color{1, 0, 0} : Color();
  }
  incidentItemDropEffect->object->SetActive(HasItemDrop(row));
  // CoAdvance leaves the first line faded out, and without this its next row would stay invisible.
  Fade(1);
}

// An enemy's cell with the attack bonus says "Attack" while its event is hidden and "Enemy" once
// it is known; the bonus picture stays in both cases.
void GridLine::ShowCell(const RouteCell& cell, Lane lane, bool showsEvent) {
  const Face &bonus = BonusOf(cell), &event = At(Events, cell.event);
  std::vector<std::string> pictures{bonus.picture};
  if (showsEvent) pictures.push_back(event.picture);
  cells[static_cast<std::size_t>(lane)]->picture->Show(pictures,
                                                       showsEvent && *event.words ? event.words : bonus.words);
}

// Layer 1.5 lies halfway between entries 1 and 2, which gives a scale of 0.8. Beyond the last
// entry the part is capped at 1, so a line that CoInsert pushes from 5 to 6 stays where it is.
void GridLine::Place(float layer) {
  const auto nearer = static_cast<std::size_t>(std::clamp(layer, 0.0f, Deepest - 1));
  const auto &from = Layers[nearer], &to = Layers[nearer + 1];
  const float part = std::min(layer - static_cast<float>(nearer), 1.0f);
  const Vec2 places[]{Lerp(from.left, to.left, part), Lerp(from.center, to.center, part),
                      Lerp(from.right, to.right, part)};
  const auto put = [&](SceneObject& object, Vec2 place, float depth) {
    object.localPosition = {place.x, place.y, depth};
    object.localScale = Vec3{1, 1, 1} * Lerp(from.scale, to.scale, part);
  };
  for (std::size_t i = 0; i < cells.size(); ++i) put(*cells[i]->object, places[i], 0);
  put(*incidentItemDropEffect->object, places[1], 2);
  // Nearer rows get the smaller z: -50 at layer 1, -10 at layer 5.
  object->localPosition.z = 10 * layer - 60;
}

void GridLine::Fade(float alpha) {
  for (BoardCell* cell : cells) cell->face->color.a = alpha;
  for (auto* light : incidentItemDropEffect->object->GetAllBelow<Sprite>()) light->color.a = alpha;
}

void GridControl::OnBuilt() {
  object->GetOrAdd<Floating>();
  windowRouteFrame->object->localPosition = {238, -2, 2};
  windowRouteFrame->object->localScale = {476, 536, 1};
  windowRoutePattern->object->localPosition = {238, -65, 1};
  windowRoutePattern->object->localScale = {460, 400, 1};
  arrow_->object->localScale = {80, 80, 1};
  TurnArrow(Lane::Center);
  WarnOfBoss(false);
}

void GridControl::Show(std::vector<RouteRow> rows) {
  rows_ = std::move(rows);
  status->Start();
  Refresh();
}

void GridControl::Refresh() {
  for (int i = 0; i < Seen; ++i) {
    const bool isThere = i < std::ssize(rows_);
    // The fifth line is filled and placed but hidden, so that CoAdvance can let it slide into
    // view. At rest no more than four are seen.
    lines_[i]->object->SetActive(isThere && i < Seen - 1);
    if (isThere) lines_[i]->Show(rows_[i], i);
    lines_[i]->Place(static_cast<float>(i + 1));
  }
  status->ShowDistance(rows_.size());
  // GridLine::Show has disabled the buttons, so the remembered states are applied again once the
  // lines are filled.
  EnableChoice(isChoosing_);
  Blink(isBlinking_);
}

void GridControl::WarnOfBoss(bool isNext) {
  windowRouteFrame->SetIdentifier(isNext ? "qf_0008_1_2" : "qf_0008_1_1");
  windowRoutePattern->SetIdentifier(isNext ? "qf_0008_2_2" : "qf_0008_2_1");
  status->WarnOfBoss(isNext);
}

void GridControl::EnableChoice(bool isEnabled) {
  isChoosing_ = isEnabled;
  for (BoardCell* cell : lines_[0]->cells) cell->button->Enable(isEnabled);
}

void GridControl::Blink(bool isBlinking) {
  isBlinking_ = isBlinking;
  for (BoardCell* cell : lines_[0]->cells) cell->Blink(isBlinking);
}

// It leans towards the middle, where the way leads.
void GridControl::TurnArrow(Lane lane) {
  // The lean moves the upper corners one way and the lower ones the other. For the left lane the
  // top runs from -0.35 to 0.65 and the bottom from -0.65 to 0.35.
  constexpr struct { float x, lean; } turns[]{{78, 0.15f}, {238, 0}, {409, -0.15f}};
  const auto [x, lean] = turns[static_cast<int>(lane)];
  arrow_->object->localPosition = {x, -220, -35};
  arrow_->VertsLeftTop = {lean - 0.5f, 0.5f};
  arrow_->VertsRightTop = {lean + 0.5f, 0.5f};
  arrow_->VertsLeftBottom = {-lean - 0.5f, -0.5f};
  arrow_->VertsRightBottom = {0.5f - lean, -0.5f};
  arrow_->ResetUV();
}

Task GridControl::CoOpenDoor(Lane lane) {
  constexpr float doorTime = 0.5f;
  if (rows_.empty()) co_return;
  // No other door of the row can be chosen from here on. The choice stays off through later
  // refreshes until somebody calls EnableChoice(true).
  EnableChoice(false);
  TurnArrow(lane);
  const RouteCell& cell = rows_[0].At(lane);
  // Reveals the event even where IsKnown has kept it hidden.
  lines_[0]->ShowCell(cell, lane, true);
  if (cell.event != GridEvent::Boss) lines_[0]->cells[static_cast<int>(lane)]->OpenDoor();
  co_await Seconds(doorTime);
}

Task GridControl::CoShowGain(Lane lane) {
  constexpr float seconds = 0.5f;
  // Unlike CoOpenDoor this needs a row: at() throws if the route is empty.
  const RouteCell cell = rows_.at(0).At(lane);
  // The counters begin with the bonus of value 1. A value of 0 wraps around to a huge number and
  // leaves below, like any other without a counter.
  const std::size_t bonus = static_cast<std::size_t>(cell.pse) - 1;
  if (bonus >= std::size(RouteStatusUI::Counters)) co_return;
  const Vec3 from = lines_[0]->cells[static_cast<int>(lane)]->object->localPosition;
  gain_->color = BonusOf(cell).color;
  gain_->object->localScale = {60, 60, 1};
  co_await Gradually(seconds, [&](float part) {
    const Vec2 place = Lerp(Vec2{from.x, from.y}, RouteStatusUI::Counters[bonus], part);
    gain_->object->localPosition = {place.x, place.y, -200};
    // Switched on only after it has been placed, so it doesn't flash up where the last one ended.
    gain_->object->SetActive(true);
  });
  gain_->object->SetActive(false);
}

Task GridControl::CoAdvance() {
  constexpr float fadeTime = 0.5f;
  if (rows_.empty()) co_return;
  status->ShowDistance(rows_.size() - 1);
  Blink(false);
  // Only a route of five rows or more has something to show in the line that comes into view.
  lines_[Seen - 1]->object->SetActive(std::ssize(rows_) >= Seen);
  co_await CoSlide(-1);
  co_await Gradually(fadeTime, [this](float part) { lines_[0]->Fade(1 - part); });
  // After the slide the second line stands where the first one rests. Refresh moves the contents
  // one line forward and the lines back, so nothing seems to jump.
  rows_.erase(rows_.begin());
  // Setting the field is enough, since Refresh ends by applying it.
  isBlinking_ = true;
  Refresh();
}

// The row comes by value because it is still needed after the slide.
Task GridControl::CoInsert(RouteRow row) {
  // The fourth line would slide to layer 5, where nothing is shown at rest.
  lines_[Seen - 2]->object->SetActive(false);
  co_await CoSlide(1);
  rows_.insert(rows_.begin(), row);
  Refresh();
  lines_[0]->cells[static_cast<int>(Lane::Center)]->OpenDoor();
}

Task GridControl::CoSlide(float way) {
  // Way -1 brings the rows one layer nearer, 1 pushes them one back. The lambda copies its values,
  // as it runs on after this function has returned.
  return Gradually(MoveSpeed, [this, way](float part) {
    for (int i = 0; i < Seen; ++i) lines_[i]->Place(static_cast<float>(i + 1) + way * part);
  });
}
