#pragma once
#include "character/color_picker.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/floating.hpp"
#include "ui/irregular_sprite.hpp"
#include "ui/ui_button.hpp"

namespace Tarvex::Common::O::Character {
struct CharaColor;
}

// With these players could choose colours and a height of their own. No screen lets them yet.

// A control on which a finger moves a mark. It sends its name when the finger leaves it.
class DragField : public UIButton {
 public:
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;
  void OnClick() override {}

 protected:
  virtual void Drag(Vec2 place) = 0;  // from 0 to 1, from the upper left corner

  Child<Floating> marks{this, "Marks"};

 private:
  bool bDrag_ = false;
};

// How saturated the colour is, from 0 at the bottom to 1.
class ColorGaugeController : public DragField {
 public:
  Child<Sprite> ColorBarAdditive{this, "ColorBar"};
  Child<AtlasSprite> GaugeTrans{marks, "Gauge"};

  ColorGaugeController();
  float Intensity() const { return intensity_; }
  void SetIntensity(float intensity);

 protected:
  void Drag(Vec2 place) override { SetIntensity(1 - place.y); }

 private:
  float intensity_ = 1;
};

// A field of colours with a cursor, which can be seen twice as large.
class ColorCursorController : public DragField {
 public:
  using CharaColor = Tarvex::Common::O::Character::CharaColor;

  Child<IrregularAtlasSprite> sprite{this, "colorbase"};
  Child<AtlasSprite> CursorTrans{marks, "Cursor"};
  Child<ColorGaugeController> gauge{this, "ColorGauge"};
  Child<AtlasSprite> ColorSampleSquare{this, "ColorSample"};

  ColorCursorController();
  void SetHsvKind(ColorPicker::eHsvKind kind);
  void SetDefaultPosition(const CharaColor& color);
  ColorPicker::ColorIndexer GetColorIndexer() const { return IndexerAt(gauge->Intensity()); }
  Color GetHsvColor() const { return ColorPicker::CalcRGB(GetColorIndexer(), hsvKind_); }
  void ScaleUp();  // around the cursor
  void ScaleDown() { ShowPart({}, 1); }

  void OnFrame() override { ColorSampleSquare->color = GetHsvColor(); }

 protected:
  void Drag(Vec2 place) override;

 private:
  ColorPicker::ColorIndexer IndexerAt(float intensity) const;
  void ShowPart(Vec2 corner, float size);
  void ShowChosen();

  ColorPicker::eHsvKind hsvKind_ = ColorPicker::eHair;
  Vec2 chosen_;  // in the whole field
};

class HeightAdjustController : public DragField {
 public:
  Child<Sprite> bar{this, "Bar"};
  Child<AtlasSprite> Knob{marks, "Knob"};

  HeightAdjustController();
  float GetRatio() const { return ratio_; }  // 0 to 1
  void SetRatio(float ratio);
  void SetDefault() { SetRatio(0.5f); }

 protected:
  void Drag(Vec2 place) override { SetRatio(place.x); }

 private:
  float ratio_ = 0.5f;
};
