#pragma once
#include <algorithm>
#include <cstdint>
#include <optional>

#include "engine/control.hpp"
#include "ui/irregular_sprite.hpp"

// Shows a value by how much is seen of the IrregularSprite or IrregularAtlasSprite on its object: all of it at the
// maximum, and from there less and less of its right end.
class UIMeter : public Component, public PicturedText {
 public:
  enum class MeterID : int { PlayerHP, PlayerCP, EnemyHP };

  MeterID type = MeterID::PlayerHP;
  int64_t LatestValueRecord = 0;  // belongs to whoever feeds the meter

  // Nothing is drawn before. A meter may be started again. -1 records the current value.
  void StartMeter(float max, float current, int64_t latestValueRecord = -1);
  bool IsStarted() const { return full_.has_value(); }

  void SetMeterMax(float max) { meterMax_ = max; }
  void SetMeterCurrent(float current) { curMeter_ = current; }
  void AddCurrentMeter(float value) { curMeter_ = std::min(curMeter_ + value, meterMax_); }
  void RemoveCurrentMeter(float value) { curMeter_ = std::max(curMeter_ - value, 0.0f); }
  void ResetCurrentMeter() { curMeter_ = meterMax_; }
  float GetMeterMax() const { return meterMax_; }
  float GetCurrentMeter() const { return curMeter_; }
  float GetOldMeter() const { return oldMeter_; }  // the value that is seen
  float Trail() const { return trail_; }           // the share that was seen a moment ago: what is lost goes slowly

  std::string ShownText() const override;  // "430/1000"; none for a mere share, which goes up to 1

  void UpdateMeter();  // shows the present value, as every frame does
  void OnFrame() override;
  void OnBuilt() override;

 protected:
  virtual void Shape(SpriteCorners& shown, const SpriteCorners& full, float filled) const;

 private:
  void Draw();
  float Filled() const;

  float meterMax_ = 100, curMeter_ = 0, trail_ = 0;
  float oldMeter_ = 0, oldMax_ = 0;  // as drawn
  std::optional<SpriteCorners> full_;
};

// Fills from the bottom up. For screens to come: none has one yet.
class UIMeterVertical : public UIMeter {
 public:
  Task CoExtend(float time, float to);  // the value grows there

 protected:
  void Shape(SpriteCorners& shown, const SpriteCorners& full, float filled) const override;
};
