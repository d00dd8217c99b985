#include "ui/ui_meter.hpp"

#include "base/number.hpp"
#include "definitions/calc.hpp"

void UIMeter::OnBuilt() {
  if (!Get<SpriteCorners>()) object->Add<IrregularAtlasSprite>();
}

void UIMeter::StartMeter(float max, float current, int64_t latestValueRecord) {
  if (!full_) full_ = *Get<SpriteCorners>();
  meterMax_ = max;
  curMeter_ = current;
  LatestValueRecord = latestValueRecord == -1 ? To<int64_t>(current) : latestValueRecord;
  Draw();
}

std::string UIMeter::ShownText() const {
  return full_ ? std::to_string(To<int64_t>(curMeter_)) + "/" + std::to_string(To<int64_t>(meterMax_)) : "";
}

void UIMeter::UpdateMeter() {
  if (full_ && (curMeter_ != oldMeter_ || meterMax_ != oldMax_)) Draw();
}

void UIMeter::Draw() {
  oldMeter_ = curMeter_;
  oldMax_ = meterMax_;
  Cut(*Get<SpriteCorners>(), *full_, meterMax_ == 0 ? 1 : Calc::RatioLimit(curMeter_, meterMax_));
  Get<Sprite>()->ResetUV();
}

void UIMeter::Cut(SpriteCorners& shown, const SpriteCorners& full, float filled) const {
  shown.texRightU = Lerp(full.texLeftU, full.texRightU, filled);
  shown.VertsRightTop.x = Lerp(full.VertsLeftTop.x, full.VertsRightTop.x, filled);
  shown.VertsRightBottom.x = Lerp(full.VertsLeftBottom.x, full.VertsRightBottom.x, filled);
}
