/*
 * Turns a finger's place on a control into a value from 0 to 1 and moves a mark to match.
 * DragField does the tracking and hands the place to Drag, which each control overrides. The
 * colour field keeps its cursor in coordinates of the whole field, even when only a part is shown,
 * and combines it with the gauge's intensity to look up a colour.
 */
#include "scenes/title/character_create/color_and_height.hpp"

#include <algorithm>
#include <utility>

#include "base/number.hpp"
#include "net/messages/character.hpp"

namespace {
constexpr Vec3 Steps{60000, 50000, 10000};  // of a colour field and its gauge
constexpr Vec2 Field{316, 240}, Gauge{24, 200}, Bar{290, 24};

// Sprites are placed from their centre with y upwards, while place counts from the upper left
// corner. On Field, {0, 0} therefore becomes {-158, 120}.
void PutMark(const Sprite& mark, Vec2 place, Vec2 size) {
  mark.object->localPosition = {(place.x - 0.5f) * size.x, (0.5f - place.y) * size.y, 0};
}
}  // namespace

void DragField::OnHold(bool bHit) {
  UIButton::OnHold(bHit);
  if (!bEnable) return;
  if (!bHit) {
    // A finger that slides off ends the drag as if lifted on the control, so the value is still
    // sent.
    if (bDrag_) OnRelease(true);
    return;
  }
  bDrag_ = true;
  const Rect area = collisionArray.at(0)->GetCollisionRect();
  const Vec3 finger = PositionIn(nullptr);
  Drag({std::clamp((finger.x - area.x) / area.width, 0.0f, 1.0f),
        std::clamp((area.YMax() - finger.y) / area.height, 0.0f, 1.0f)});
}

void DragField::OnRelease(bool bHit) {
  UIButton::OnRelease(bHit);
  // The exchange ends the drag in any case, and makes sure that one drag sends at most once.
  if (std::exchange(bDrag_, false) && bHit && bEnable) Send();
}

ColorGaugeController::ColorGaugeController() {
  ColorBarAdditive->object->localScale = {Gauge.x, Gauge.y, 1};
  collisionArray = {ColorBarAdditive};
  SetIntensity(1);
}

void ColorGaugeController::SetIntensity(float intensity) {
  intensity_ = intensity;
  PutMark(*GaugeTrans, {0.5f, 1 - intensity}, Gauge);
}

ColorCursorController::ColorCursorController() {
  sprite->object->localScale = {Field.x, Field.y, 1};
  collisionArray = {sprite};
  ShowChosen();
}

void ColorCursorController::SetHsvKind(ColorPicker::eHsvKind kind) {
  hsvKind_ = kind;
  ShowChosen();
}

void ColorCursorController::SetDefaultPosition(const CharaColor& color) {
  chosen_ = {static_cast<float>(color.r) / Steps.x, static_cast<float>(color.g) / Steps.y};
  gauge->SetIntensity(static_cast<float>(color.b) / Steps.z);
  ScaleDown();
}

void ColorCursorController::ScaleUp() {
  if (sprite->texRightU - sprite->texLeftU < 1) return;
  // The clamp keeps the half inside the field: a cursor at 0.9 would start it at 0.65, but it
  // starts at 0.5.
  ShowPart({std::clamp(chosen_.x - 0.25f, 0.0f, 0.5f), std::clamp(chosen_.y - 0.25f, 0.0f, 0.5f)}, 0.5f);
}

void ColorCursorController::Drag(Vec2 place) {
  chosen_ = {Lerp(sprite->texLeftU, sprite->texRightU, place.x), Lerp(sprite->texTopV, sprite->texBottomV, place.y)};
  ShowChosen();
}

ColorPicker::ColorIndexer ColorCursorController::IndexerAt(float intensity) const {
  return {To<int>(chosen_.x * Steps.x), To<int>(chosen_.y * Steps.y), To<int>(intensity * Steps.z)};
}

void ColorCursorController::ShowPart(Vec2 corner, float size) {
  sprite->texLeftU = corner.x;
  sprite->texTopV = corner.y;
  sprite->texRightU = corner.x + size;
  sprite->texBottomV = corner.y + size;
  sprite->ResetUV();
  ShowChosen();
}

void ColorCursorController::ShowChosen() {
  const float size = sprite->texRightU - sprite->texLeftU;
  // In a part from 0.5 to 1, a cursor at 0.9 is drawn at 0.8 of the width.
  PutMark(*CursorTrans, {(chosen_.x - sprite->texLeftU) / size, (chosen_.y - sprite->texTopV) / size}, Field);
  const Color pale = ColorPicker::CalcRGB(IndexerAt(0), hsvKind_), full = ColorPicker::CalcRGB(IndexerAt(1), hsvKind_);
  gauge->ColorBarAdditive->ChangeColor({pale, pale, full, full});
}

HeightAdjustController::HeightAdjustController() {
  bar->object->localScale = {Bar.x, Bar.y, 1};
  collisionArray = {bar};
}

void HeightAdjustController::SetRatio(float ratio) {
  ratio_ = std::clamp(ratio, 0.0f, 1.0f);
  PutMark(*Knob, {ratio_, 0.5f}, Bar);
}
