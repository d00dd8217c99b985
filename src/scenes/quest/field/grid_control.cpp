#include "scenes/quest/field/grid_control.hpp"

#include <algorithm>

#include "engine/wait.hpp"
#include "model/quest/information.hpp"
#include "ui/floating.hpp"

using Definition::GridEvent;

namespace {
// Where the cells of a row are, the nearer ones first.
constexpr struct {
  Vec2 left, center, right;
  float scale;
} Layers[]{{{0, -300}, {238, -273}, {476, -300}, 1.5f}, {{85, -147}, {238, -117}, {391, -147}, 1},
           {{140, -48}, {238, -16}, {336, -48}, 0.6f},  {{158, 19}, {238, 46}, {318, 19}, 0.5f},
           {{169, 67}, {238, 92}, {307, 67}, 0.4f},     {{178, 110}, {238, 135}, {298, 110}, 0.3f}};
constexpr float Deepest = std::size(Layers) - 1;

struct Face {
  const char *picture, *words;
  Color color{0.35f, 0.38f, 0.45f};
};
constexpr Face Bonuses[]{{"qf_0001_6", "Path"},
                         {"qf_0001_2", "Attack", {0.7f, 0.25f, 0.2f}},
                         {"qf_0001_3", "Defence", {0.2f, 0.4f, 0.75f}},
                         {"qf_0001_4", "CP", {0.15f, 0.5f, 0.3f}},
                         {"qf_0001_5", "Friends", {0.65f, 0.45f, 0.1f}}};
constexpr Face NoBonus{"qf_0001_1", "", {0.55f, 0.1f, 0.3f}};  // where the boss is
constexpr Face Events[]{{"qf_0002_1", ""},      {"qf_0002_3", "Item"},   {"qf_0002_10", "Recovery"},
                        {"qf_0002_5", "Enemy"}, {"qf_0002_4", "Player"}, {"qf_0002_11", "Boss"},
                        {"qf_0002_1", ""},      {"qf_0002_6", "Boss"},   {"qf_0002_3", "Item"}};

template <std::size_t size, class Number>
const Face& At(const Face (&faces)[size], Number number) {
  const auto place = static_cast<std::size_t>(number);
  return faces[place < size ? place : 0];
}

const Face& BonusOf(const RouteCell& cell) { return cell.event == GridEvent::Boss ? NoBonus : At(Bonuses, cell.pse); }

// What waits further away stays hidden, but for what everybody waits for.
bool IsKnownFromAfar(const RouteRow& row) {
  return row.Has(GridEvent::Boss) || row.At(Lane::Center).event == GridEvent::IncidentItemDrop;
}
}  // namespace

RouteRow::RouteRow(const Parameter::Quest::Grid& grid)
    : std::array<RouteCell, 3>{RouteCell{grid.LeftEvent, grid.LeftPSE}, RouteCell{grid.CenterEvent, grid.CenterPSE},
                               RouteCell{grid.RightEvent, grid.RightPSE}} {}

bool RouteRow::Has(GridEvent event) const {
  return std::ranges::any_of(*this, [=](const RouteCell& cell) { return cell.event == event; });
}

void GridLine::OnBuilt() { object->GetOrAdd<Floating>(); }

void GridLine::Show(const RouteRow& row, int index) {
  constexpr const char* names[]{"Left", "Center", "Right"};
  for (std::size_t i = 0; i < cells.size(); ++i) {
    BoardCell& cell = *cells[i];
    cell.object->SetActive(!row[i].IsClosed());
    cell.button->object->name = names[i] + std::to_string(index);
    const Color color = BonusOf(row[i]).color;
    cell.button->Paint(color);
    cell.button->disableColor = Lerp(color, {0, 0, 0}, 0.4f);  // darker as long as nobody can go there
    cell.button->Enable(false);
    ShowCell(row[i], Lanes[i], IsKnownFromAfar(row));
    cell.frame->object->SetActive(index == 0);
    cell.frameColor = row.At(Lane::Center).event == GridEvent::Boss ? Color{1, 0, 0} : Color();
  }
  Fade(1);
}

void GridLine::ShowCell(const RouteCell& cell, Lane lane, bool showsEvent) {
  const Face &bonus = BonusOf(cell), &event = At(Events, cell.event);
  std::vector<std::string> pictures{bonus.picture};
  if (showsEvent) pictures.push_back(event.picture);
  cells[static_cast<std::size_t>(lane)]->picture->Show(pictures,
                                                       showsEvent && *event.words ? event.words : bonus.words);
}

void GridLine::Place(float layer) {
  const auto nearer = static_cast<std::size_t>(std::clamp(layer, 0.0f, Deepest - 1));
  const auto &from = Layers[nearer], &to = Layers[nearer + 1];
  const float part = std::min(layer - static_cast<float>(nearer), 1.0f);
  const Vec2 places[]{Lerp(from.left, to.left, part), Lerp(from.center, to.center, part),
                      Lerp(from.right, to.right, part)};
  for (std::size_t i = 0; i < cells.size(); ++i) {
    SceneObject& cell = *cells[i]->object;
    cell.localPosition = {places[i].x, places[i].y, 0};
    cell.localScale = Vec3{1, 1, 1} * Lerp(from.scale, to.scale, part);
  }
  object->localPosition.z = 10 * layer - 60;
}

void GridLine::Fade(float alpha) {
  for (BoardCell* cell : cells) {
    for (auto* sprite : cell->object->GetAllBelow<Sprite>(true)) sprite->color.a = alpha;
  }
}

void GridControl::OnBuilt() {
  object->GetOrAdd<Floating>();
  Mesh& arrow = arrow_->mesh;
  arrow.vertices = {{-35, 0, 0}, {0, 45, 0}, {35, 0, 0}, {-13, 0, 0}, {13, 0, 0}, {-13, -35, 0}, {13, -35, 0}};
  arrow.colors.assign(arrow.vertices.size(), {1, 0.6f, 0});
  arrow.triangles = {0, 1, 2, 3, 4, 5, 5, 4, 6};
}

void GridControl::Show(std::vector<RouteRow> rows) {
  rows_ = std::move(rows);
  Refresh();
}

void GridControl::Refresh() {
  for (int i = 0; i < Seen; ++i) {
    const bool isThere = i < std::ssize(rows_);
    lines_[i]->object->SetActive(isThere && i < Seen - 1);
    if (isThere) lines_[i]->Show(rows_[i], i);
    lines_[i]->Place(static_cast<float>(i + 1));
  }
  EnableChoice(isChoosing_);
}

void GridControl::EnableChoice(bool isEnabled) {
  isChoosing_ = isEnabled;
  for (BoardCell* cell : lines_[0]->cells) {
    cell->button->Enable(isEnabled);
    cell->frame->object->SetActive(isEnabled);
  }
}

Task GridControl::CoOpenDoor(Lane lane) {
  constexpr float doorTime = 0.5f;
  if (rows_.empty()) co_return;
  EnableChoice(false);
  lines_[0]->ShowCell(rows_[0].At(lane), lane, true);
  SceneObject& arrow = *arrow_->object;
  arrow.localPosition = {238, -230, -65};
  arrow.localRotation = Quat::AngleAxis(lane == Lane::Left ? 50 : lane == Lane::Right ? -50 : 0, {0, 0, 1});
  arrow.SetActive(true);
  co_await Seconds(doorTime);
  arrow_->object->SetActive(false);
}

Task GridControl::CoShowGain(Lane lane) {
  constexpr Vec2 counters[]{{44, 250}, {170, 250}, {294, 250}, {417, 250}};
  constexpr float seconds = 0.5f;
  const RouteCell cell = rows_.at(0).At(lane);
  const std::size_t bonus = static_cast<std::size_t>(cell.pse) - 1;
  if (bonus >= std::size(counters)) co_return;
  const Vec3 from = lines_[0]->cells[static_cast<int>(lane)]->object->localPosition;
  gain_->color = BonusOf(cell).color;
  gain_->object->localScale = {24, 24, 1};
  co_await Gradually(seconds, [&](float part) {
    const Vec2 place = Lerp(Vec2{from.x, from.y}, counters[bonus], part);
    gain_->object->localPosition = {place.x, place.y, -200};
    gain_->object->SetActive(true);
  });
  gain_->object->SetActive(false);
}

Task GridControl::CoAdvance() {
  constexpr float fadeTime = 0.5f;
  if (rows_.empty()) co_return;
  lines_[Seen - 1]->object->SetActive(std::ssize(rows_) >= Seen);
  co_await CoSlide(-1);
  co_await Gradually(fadeTime, [this](float part) { lines_[0]->Fade(1 - part); });
  rows_.erase(rows_.begin());
  Refresh();
}

Task GridControl::CoInsert(RouteRow row) {
  co_await CoSlide(1);
  rows_.insert(rows_.begin(), row);
  Refresh();
}

Task GridControl::CoSlide(float way) {
  return Gradually(MoveSpeed, [this, way](float part) {
    for (int i = 0; i < Seen; ++i) lines_[i]->Place(static_cast<float>(i + 1) + way * part);
  });
}
