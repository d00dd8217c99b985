/*
 * Lays out the ten places of a floor above a stack of bases and tells the scene which panel stands
 * where. It keeps no panels of its own: At, Find and Teleport look them up on the current floor of
 * Global::quest, so a change becomes visible only with the next Show. Select and Show draw the
 * cells, CoAppear brings in a new floor, and CoClimbDown moves the stack before the scene changes
 * the floor index.
 */
#include "scenes/quest/tower/tower_panels.hpp"

#include <utility>

#include "definitions/global.hpp"
#include "engine/random.hpp"
#include "engine/wait.hpp"
#include "state/global_quest.hpp"
#include "ui/floating.hpp"

using Definition::BonusPanelTypeID;
using Definition::PanelEventTypeID;

namespace {
// The value of the bonus type is the index, so the order must follow the enum. Those without an
// icon are not among the lasting ones that the bar shows.
constexpr BonusPanelLook Bonuses[]{{"et_p_atk_up", "et_p_atk_up_icon", "Attack", {0.7f, 0.25f, 0.2f}},
                                   {"et_p_def_up", "et_p_def_up_icon", "Defence", {0.2f, 0.4f, 0.75f}},
                                   {"et_p_hp_up", "et_p_hp_up_icon", "Max HP", {0.15f, 0.5f, 0.3f}},
                                   {"et_p_cp_up", "et_p_cp_up_icon", "Max CP", {0.15f, 0.4f, 0.85f}},
                                   {"et_p_panel_open", "", "All open", {0.45f, 0.45f, 0.5f}},
                                   {"et_p_hp_h_recov", "", "HP 50 %", {0.15f, 0.5f, 0.3f}},
                                   {"et_p_hp_all_recov", "", "HP 100 %", {0.15f, 0.5f, 0.3f}},
                                   {"et_p_cp_recov_sp", "et_p_cp_recov_sp_icon", "CP", {0.15f, 0.4f, 0.85f}},
                                   {"et_p_all_attribute", "et_p_all_attribute_icon", "Elements", {0.65f, 0.45f, 0.1f}}};

// Rows of three and two, from the top.
constexpr float FloorHeight = 350, RowHeight = FloorHeight / 4, Column = 136;
constexpr Vec2 Middle{0, -60}, BaseSize{130, 112}, PanelSize{118, 102};
constexpr Vec2 PlaceOf(int panel) {
  // A row is 350 / 4 = 87.5 high, so the rows lie at 131.25, 43.75, -43.75 and -131.25. The lowest
  // row of the floor above comes to 218.75, again 87.5 over the top row, and the pattern runs on
  // without a gap. The index isn't checked and must be from 0 to 9.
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
}  // namespace

const BonusPanelLook& LookOf(BonusPanelTypeID bonus) {
  const auto place = static_cast<std::size_t>(bonus);
  // A value outside the table gets the first look. Draw asks for enemies and ways up too, whose
  // bonus value need not mean anything.
  return Bonuses[place < std::size(Bonuses) ? place : 0];
}

void UIBasePanelLayout::OnBuilt() {
  object->GetOrAdd<Floating>();
  for (int i = 0; i < Places; ++i) {
    panels_[i]->object->localPosition = {PlaceOf(i).x, PlaceOf(i).y, 0};
    panels_[i]->object->localScale = {BaseSize.x, BaseSize.y, 1};
  }
}

// Of the floor below only the upper half is seen.
void UIBasePanelLayout::SetLayoutType(int type) {
  // The places count from the top, so of ten the first five are the two upper rows. The final
  // floor stays empty until CoClimbDown needs it.
  const int shown = type == FinalFloor ? 0 : type == PreviousFloor ? Places / 2 : Places;
  const std::string look = Global::quest->IsEternalTower(GlobalQuest::EternalTowerType::Ura) ? "ura_hex_" : "hex_";
  for (int i = 0; i < Places; ++i) {
    panels_[i]->object->SetActive(i < shown);
    panels_[i]->SetIdentifier(look + (type == CurrentFloor ? "on" : "off"));
  }
}

void UIFloorPanelLayout::OnBuilt() {
  using namespace CMotion;
  object->GetOrAdd<Floating>();
  object->localPosition = {Middle.x, Middle.y, 0};
  floors_->GetOrAdd<Floating>();
  floors_->localPosition.z = 20;
  // The current floor lies at 0 and the one with the next index 350 higher. Show relies on the
  // same order when it passes the index as the layout type.
  for (int i = 0; i < std::ssize(basePanels_); ++i)
    basePanels_[i]->object->localPosition.y = static_cast<float>(i - UIBasePanelLayout::CurrentFloor) * FloorHeight;
  for (int i = 0; i < Places; ++i) {
    cells_[i]->Build("Panel", PanelSize);
    cells_[i]->object->localPosition = {PlaceOf(i).x, PlaceOf(i).y, 0};
    // The button bears the name that NameOf gives for a panel of this place, so the scene's
    // automatic choice is found by Find like a touch. Only the PanelID matters for it.
    cells_[i]->button->object->name = NameOf({.PanelID = static_cast<PanelID>(i)});
  }
  unlockEffect_->object->localScale = {230, 230, 1};
  unlockEffect_->object->GetOrAdd<Possession>()->registGhost = {{GhostID::Rotate, 5, true}};
  guideCursor_->object->localScale = {34, 34, 1};
  guideCursor_->object->localRotation = Quat::AngleAxis(180, {0, 0, 1});
  guideCursor_->object->GetOrAdd<Possession>()->registGhost = {{GhostID::BossWarning, 0, true}};
  // Nothing can be pressed until the scene waits for a choice.
  EnableChoice(false);
}

std::string UIFloorPanelLayout::NameOf(const Panel& panel) { return "UITowerQuestPanel_" + ToText(panel.PanelID); }

bool UIFloorPanelLayout::IsTeleport(const Panel& panel) {
  return panel.PanelEventTypeID == PanelEventTypeID::TeleportPanel ||
         panel.PanelEventTypeID == PanelEventTypeID::LockedTeleportPanel;
}

UIFloorPanelLayout::Panel* UIFloorPanelLayout::At(PanelID place) const {
  // The first panel at the place wins, and one without an event counts as none. The result points
  // into the quest's own list, so what the scene changes through it is kept.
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

// The first of several that the player can touch.
UIFloorPanelLayout::Panel* UIFloorPanelLayout::Teleport() const {
  // A way up that shares its place with an earlier panel is passed over, because a press there
  // would find the other one.
  if (auto* floor = Global::quest->GetCurrentFloorInformation())
    for (Panel& panel : floor->PanelList)
      if (IsTeleport(panel) && panel.PanelID < PanelID::Max && At(panel.PanelID) == &panel) return &panel;
  return nullptr;
}

void UIFloorPanelLayout::Show() {
  // Undoes the shift of CoClimbDown. The layout types after it empty the final floor again.
  floors_->localPosition.y = 0;
  for (int i = 0; i < std::ssize(basePanels_); ++i) basePanels_[i]->SetLayoutType(i);
  for (int i = 0; i < Places; ++i) {
    const Panel* panel = At(static_cast<PanelID>(i));
    if (!panel) cells_[i]->object->SetActive(false);
    // Only a hidden cell plays its appearance, so drawing the board again doesn't repeat it.
    if (panel && !cells_[i]->object->IsActiveSelf()) cells_[i]->Appear();
    if (panel) Draw(*cells_[i], *panel);
  }
}

void UIFloorPanelLayout::Draw(BoardCell& cell, const Panel& panel) const {
  constexpr Color gate{0.36f, 0.43f, 0.57f}, enemy{0.55f, 0.1f, 0.3f}, way{0.75f, 0.6f, 0.1f}, chosen{1, 0.85f, 0.3f};
  const int keys = Global::quest->GetCurrentNecessaryKeyCount();
  const bool isOpen = panel.IsAlreadyOpenedPanel, isWay = IsTeleport(panel), isSelected = &panel == selected_;
  const bool isEnemy = panel.PanelEventTypeID == PanelEventTypeID::EncountEnemyPanel;
  const auto& bonus = LookOf(panel.BonusPanelTypeID);
  // The gate is asked first, so that a closed panel gives nothing away. The colour below follows
  // the same order.
  if (!isOpen)
    cell.picture->Show({"PanelGate"}, "?");
  else if (isWay && keys > 0)
    cell.picture->Show({"et_p_teleport", "TeleportLockIcon"}, "Keys: " + ToText(keys));
  else if (isWay)
    cell.picture->Show({"et_p_teleport"}, "Way up");
  else if (isEnemy)
    cell.picture->Show({"qf_0002_6"}, "Enemy");
  else
    cell.picture->Show({bonus.panel}, bonus.words);
  cell.button->Paint(!isOpen ? gate : isWay ? way : isEnemy ? enemy : bonus.color);
  // The new state is stored and the old one compared: the door moves only in the drawing that
  // finds a closed cell open.
  if (std::exchange(cell.isClosed, !isOpen) && isOpen) cell.OpenDoor();
  // The way up is left out, because OpenGate marks it as selected on arrival and it would look
  // used from the start.
  const bool isUsed = isOpen && panel.IsAlreadySelected && !isWay;
  cell.mask->object->SetActive(isUsed);
  cell.frameColor = isSelected ? chosen : Color();
  cell.Blink(isSelected || (!isUsed && !panel.IsFriendBonusPanel));
}

void UIFloorPanelLayout::Select(const Panel* panel) {
  // Draw compares this address with each panel. Null takes the highlight away.
  selected_ = panel;
  Show();
}

void UIFloorPanelLayout::PutAtWayUp(Sprite& sign, Vec3 place, bool isShown) const {
  const Panel* way = Teleport();
  sign.object->SetActive(isShown && way);
  if (!way) return;
  const Vec2 panel = PlaceOf(static_cast<int>(way->PanelID));
  // For place 0 and the pointer this gives x -136 and y 131.25 + 51 = 182.25, the upper edge of
  // the panel.
  sign.object->localPosition = place + Vec3{panel.x, panel.y, 0};
}
void UIFloorPanelLayout::PointToWayUp(bool isOpen) { PutAtWayUp(*guideCursor_, {0, PanelSize.y / 2, -50}, isOpen); }
void UIFloorPanelLayout::ShineAtWayUp(bool isUnlocked) { PutAtWayUp(*unlockEffect_, {0, 0, 12}, isUnlocked); }

void UIFloorPanelLayout::TakeWayUp() {
  PointToWayUp(false);
  ShineAtWayUp(false);
  const Panel* way = Teleport();
  Select(way);
  // After Select, whose drawing lets the unused panels blink again.
  for (int i = 0; i < Places; ++i)
    if (!way || static_cast<PanelID>(i) != way->PanelID) cells_[i]->Blink(false);
}

Task UIFloorPanelLayout::CoAppear() {
  constexpr float interval = 0.05f, rest = 0.5f;
  selected_ = nullptr;
  // Otherwise a cell closed on the last floor would play its door for a panel that is open from
  // the beginning.
  for (BoardCell* cell : cells_) cell->isClosed = false;
  // Fills the cells before they are hidden, so each has its picture when its turn comes.
  Show();
  std::vector<BoardCell*> hidden;
  for (int i = 0; i < Places; ++i) {
    const Panel* panel = At(static_cast<PanelID>(i));
    if (!panel) continue;
    cells_[i]->object->SetActive(false);
    cells_[i]->Blink(false);
    // The friends' panel isn't in the list and stays hidden until the next Show.
    if (!panel->IsFriendBonusPanel) hidden.push_back(cells_[i]);
  }
  while (!hidden.empty()) {
    // A random one of those left. Eight panels take 8 × 0.05 = 0.4 seconds, and then the rest.
    const auto next = hidden.begin() + Random::Range(0, static_cast<int>(hidden.size()));
    (*next)->Appear();
    hidden.erase(next);
    co_await Seconds(interval);
  }
  co_await Seconds(rest);
  for (int i = 0; i < Places; ++i)  // with their frames
    if (const Panel* panel = At(static_cast<PanelID>(i)); panel && !panel->IsFriendBonusPanel) Draw(*cells_[i], *panel);
}

Task UIFloorPanelLayout::CoClimbDown() {
  constexpr float seconds = 0.4f;
  for (BoardCell* cell : cells_) cell->object->SetActive(false);
  // As the stack sinks, a floor would be missing at the top. The final one fills in with the look
  // of the next.
  basePanels_[UIBasePanelLayout::FinalFloor]->SetLayoutType(UIBasePanelLayout::NextFloor);
  // Ends at -350, where the next floor has taken the place of the current one. The later jump back
  // to 0 in Show thus goes unnoticed.
  co_await Gradually(seconds, [this](float part) { floors_->localPosition.y = -FloorHeight * part; });
}

void UIFloorPanelLayout::EnableChoice(bool isEnabled) {
  for (BoardCell* cell : cells_) cell->button->bEnable = isEnabled;  // without its colour for what cannot be pressed
}
