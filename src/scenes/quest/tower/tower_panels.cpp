#include "scenes/quest/tower/tower_panels.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "definitions/global.hpp"
#include "engine/random.hpp"
#include "engine/wait.hpp"
#include "state/global_quest.hpp"
#include "ui/floating.hpp"

using Definition::BonusPanelTypeID;
using Definition::PanelEventTypeID;

namespace {
constexpr BonusPanelLook Bonuses[]{{"et_p_atk_up", "et_p_atk_up_icon", "Attack", {0.7f, 0.25f, 0.2f}},
                                   {"et_p_def_up", "et_p_def_up_icon", "Defence", {0.2f, 0.4f, 0.75f}},
                                   {"et_p_hp_up", "et_p_hp_up_icon", "Max HP", {0.15f, 0.5f, 0.3f}},
                                   {"et_p_cp_up", "et_p_cp_up_icon", "Max CP", {0.15f, 0.4f, 0.85f}},
                                   {"et_p_panel_open", "", "All open", {0.45f, 0.45f, 0.5f}},
                                   {"et_p_hp_h_recov", "", "HP 50 %", {0.15f, 0.5f, 0.3f}},
                                   {"et_p_hp_all_recov", "", "HP 100 %", {0.15f, 0.5f, 0.3f}},
                                   {"et_p_cp_recov_sp", "et_p_cp_recov_sp_icon", "CP", {0.15f, 0.4f, 0.85f}},
                                   {"et_p_all_attribute", "et_p_all_attribute_icon", "Elements", {0.65f, 0.45f, 0.1f}}};

// Rows of three and two, from the top. The lower floor shows its upper half, the next one its lower one.
constexpr float FloorHeight = 350, RowHeight = FloorHeight / 4, Column = 136;
constexpr Vec2 Middle{0, -60};
constexpr Vec2 PlaceOf(int panel) {
  constexpr Vec2 places[]{{-Column, 1.5f * RowHeight},
                          {0, 1.5f * RowHeight},
                          {Column, 1.5f * RowHeight},
                          {-Column / 2, RowHeight / 2},
                          {Column / 2, RowHeight / 2},
                          {-Column, -RowHeight / 2},
                          {0, -RowHeight / 2},
                          {Column, -RowHeight / 2},
                          {-Column / 2, -1.5f * RowHeight},
                          {Column / 2, -1.5f * RowHeight}};
  return places[panel];
}

void AddHexagon(Mesh& mesh, Vec2 middle, Color color) {
  constexpr float width = 64, height = 54;
  const int first = static_cast<int>(mesh.vertices.size());
  for (int i = 0; i < 6; ++i) {
    const float angle = static_cast<float>(i) * std::numbers::pi_v<float> / 3 + std::numbers::pi_v<float> / 6;
    mesh.vertices.push_back({middle.x + width * std::cos(angle) * 1.1f, middle.y + height * std::sin(angle), 0});
    mesh.colors.push_back(color);
  }
  for (int i = 1; i < 5; ++i) mesh.triangles.insert(mesh.triangles.end(), {first, first + i + 1, first + i});
}
}  // namespace

const BonusPanelLook& LookOf(BonusPanelTypeID bonus) {
  const auto place = static_cast<std::size_t>(bonus);
  return Bonuses[place < std::size(Bonuses) ? place : 0];
}

void UIFloorPanelLayout::OnBuilt() {
  constexpr Color other{0.16f, 0.2f, 0.28f}, own{0.25f, 0.34f, 0.5f};
  constexpr int seenBelow = 5;
  object->GetOrAdd<Floating>();
  object->localPosition = {Middle.x, Middle.y, 0};
  floors_->localPosition.z = 20;
  Mesh& mesh = floors_->GetOrAdd<MeshRenderer>()->mesh;
  for (int floor = -1; floor <= 2; ++floor)
    for (int place = 0; place < (floor < 0 ? seenBelow : Places); ++place)
      AddHexagon(mesh, PlaceOf(place) + Vec2{0, static_cast<float>(floor) * FloorHeight}, floor == 0 ? own : other);
  for (int i = 0; i < Places; ++i) {
    cells_[i]->size = {112, 74};
    cells_[i]->face->object->localScale = {112, 74, 1};
    cells_[i]->object->localPosition = {PlaceOf(i).x, PlaceOf(i).y, 0};
    cells_[i]->button->object->name = NameOf({.PanelID = static_cast<PanelID>(i)});
  }
  EnableChoice(false);
}

std::string UIFloorPanelLayout::NameOf(const Panel& panel) { return "UITowerQuestPanel_" + ToText(panel.PanelID); }

bool UIFloorPanelLayout::IsTeleport(const Panel& panel) {
  return panel.PanelEventTypeID == PanelEventTypeID::TeleportPanel ||
         panel.PanelEventTypeID == PanelEventTypeID::LockedTeleportPanel;
}

UIFloorPanelLayout::Panel* UIFloorPanelLayout::At(PanelID place) const {
  if (auto* floor = Global::quest->GetCurrentFloorInformation())
    for (Panel& panel : floor->PanelList)
      if (panel.PanelID == place && panel.PanelEventTypeID != PanelEventTypeID::NoEvent) return &panel;
  return nullptr;
}

UIFloorPanelLayout::Panel* UIFloorPanelLayout::Find(std::string_view control) const {
  for (int i = 0; i < Places; ++i)
    if (cells_[i]->button->Sent(control)) return At(static_cast<PanelID>(i));
  return nullptr;
}

UIFloorPanelLayout::Panel* UIFloorPanelLayout::Teleport() const {
  for (int i = 0; i < Places; ++i)  // where the player can touch it
    if (Panel* panel = At(static_cast<PanelID>(i)); panel && IsTeleport(*panel)) return panel;
  return nullptr;
}

void UIFloorPanelLayout::Show() {
  floors_->localPosition.y = 0;
  for (int i = 0; i < Places; ++i) {
    const Panel* panel = At(static_cast<PanelID>(i));
    cells_[i]->object->SetActive(panel);
    if (panel) Draw(*cells_[i], *panel);
  }
}

void UIFloorPanelLayout::Draw(BoardCell& cell, const Panel& panel) const {
  constexpr Color gate{0.3f, 0.36f, 0.48f}, enemy{0.55f, 0.1f, 0.3f}, way{0.75f, 0.6f, 0.1f}, used{0.2f, 0.22f, 0.26f};
  const int keys = Global::quest->GetCurrentNecessaryKeyCount();
  const bool isWay = IsTeleport(panel), isUsed = panel.IsAlreadySelected && !isWay;
  const auto& bonus = LookOf(panel.BonusPanelTypeID);
  if (!panel.IsAlreadyOpenedPanel)
    cell.picture->Show({"et_p_gate"}, "?");
  else if (isWay)
    cell.picture->Show({"et_p_teleport"}, keys > 0 ? "Keys: " + ToText(keys) : "Way up");
  else if (panel.PanelEventTypeID == PanelEventTypeID::EncountEnemyPanel)
    cell.picture->Show({"qf_0002_6"}, "Enemy");
  else
    cell.picture->Show({bonus.panel}, bonus.words);
  cell.button->Paint(isUsed                                                          ? used
                     : !panel.IsAlreadyOpenedPanel                                   ? gate
                     : isWay                                                         ? way
                     : panel.PanelEventTypeID == PanelEventTypeID::EncountEnemyPanel ? enemy
                                                                                     : bonus.color);
  cell.frame->object->SetActive(!isUsed);
  cell.frameColor = isWay && panel.IsAlreadyOpenedPanel && keys == 0 ? Color{1, 0.9f, 0.3f} : Color();
}

Task UIFloorPanelLayout::CoAppear() {
  constexpr float interval = 0.05f, rest = 0.5f;
  Show();
  std::vector<SceneObject*> hidden;
  for (int i = 0; i < Places; ++i) {
    const Panel* panel = At(static_cast<PanelID>(i));
    if (!panel) continue;
    cells_[i]->object->SetActive(false);
    if (!panel->IsFriendBonusPanel) hidden.push_back(cells_[i]->object);
  }
  while (!hidden.empty()) {
    const auto next = hidden.begin() + Random::Range(0, static_cast<int>(hidden.size()));
    (*next)->SetActive(true);
    hidden.erase(next);
    co_await Seconds(interval);
  }
  co_await Seconds(rest);
}

Task UIFloorPanelLayout::CoClimbDown() {
  constexpr float seconds = 0.4f;
  for (BoardCell* cell : cells_) cell->object->SetActive(false);
  co_await Gradually(seconds, [this](float part) { floors_->localPosition.y = -FloorHeight * part; });
}

void UIFloorPanelLayout::EnableChoice(bool isEnabled) {
  for (BoardCell* cell : cells_) cell->button->bEnable = isEnabled;  // without its colour for what cannot be pressed
}
