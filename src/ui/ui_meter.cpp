/*
 * Shows the value by cutting the sprite: StartMeter keeps the untouched corners in full_, and Draw
 * works out the visible ones from them and the filled share. Setters change numbers only;
 * UpdateMeter, run by OnFrame, redraws when they differ from what was last drawn.
 */
#include "ui/ui_meter.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "definitions/calc.hpp"
#include "engine/clock.hpp"
#include "engine/text_mesh.hpp"
#include "engine/wait.hpp"

void UIMeter::OnBuilt() {
  if (!Get<SpriteCorners>()) object->Add<IrregularAtlasSprite>();
}

void UIMeter::StartMeter(float max, float current, int64_t latestValueRecord) {
  // Copied at the first start only, since after that the sprite holds cut corners and a second
  // copy would make them the whole.
  if (!full_) full_ = *Get<SpriteCorners>();
  meterMax_ = max;
  curMeter_ = current;
  LatestValueRecord = latestValueRecord == -1 ? To<int64_t>(current) : latestValueRecord;
  trail_ = Filled();
  Draw();
}

std::string UIMeter::ShownText() const {
  if (!full_ || meterMax_ <= 1) return "";
  std::string text = std::to_string(To<int64_t>(curMeter_)) + "/" + std::to_string(To<int64_t>(meterMax_));
  const SceneObject* parent = object->Parent();
  const auto says = [&](const auto& beside) {
    const auto* mesh = beside->template Get<TextMesh>();
    return mesh && beside->IsActive() && mesh->PlainText() == text;
  };
  // Empty as well when an active neighbour already shows the same text, which would otherwise
  // appear twice.
  return parent && std::ranges::any_of(parent->Children(), says) ? "" : text;
}

void UIMeter::UpdateMeter() {
  if (full_ && (curMeter_ != oldMeter_ || meterMax_ != oldMax_)) Draw();
}

void UIMeter::OnFrame() {
  constexpr float speed = 0.8f;  // of the whole, in a second
  UpdateMeter();
  // A loss runs down at 0.8 a second, from 1 to 0.2 in one second; a gain lifts the trail at once.
  trail_ = std::max(trail_ - speed * Clock::Delta(), Filled());
}

float UIMeter::Filled() const { return meterMax_ == 0 ? 1 : Calc::RatioLimit(curMeter_, meterMax_); }

void UIMeter::Draw() {
  oldMeter_ = curMeter_;
  oldMax_ = meterMax_;
  Shape(*Get<SpriteCorners>(), *full_, Filled());
  Get<Sprite>()->ResetUV();
}

void UIMeter::Shape(SpriteCorners& shown, const SpriteCorners& full, float filled) const {
  // Texture and corners move by the same share, so the picture is cut off and not squeezed.
  shown.texRightU = Lerp(full.texLeftU, full.texRightU, filled);
  shown.VertsRightTop.x = Lerp(full.VertsLeftTop.x, full.VertsRightTop.x, filled);
  shown.VertsRightBottom.x = Lerp(full.VertsLeftBottom.x, full.VertsRightBottom.x, filled);
}

void UIMeterVertical::Shape(SpriteCorners& shown, const SpriteCorners& full, float filled) const {
  shown.texTopV = Lerp(full.texBottomV, full.texTopV, filled);
  shown.VertsLeftTop.y = Lerp(full.VertsLeftBottom.y, full.VertsLeftTop.y, filled);
  shown.VertsRightTop.y = Lerp(full.VertsRightBottom.y, full.VertsRightTop.y, filled);
}

Task UIMeterVertical::CoExtend(float time, float to) {
  return Gradually(time, [=, this, from = GetCurrentMeter()](float part) { SetMeterCurrent(Lerp(from, to, part)); });
}
