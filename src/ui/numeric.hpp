#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/control.hpp"
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

class Sprite;

namespace NumericResource {
// The fonts of digits. Each is a row of pictures in a texture.
enum class FontID : int {
  SlotG,
  SlotR,
  CommonUI,
  ObjMain,
  ObjShareU,
  ObjShareG,
  Dummy1,
  Dummy2,
  ObjShop01Medal,
  ObjShop01Price,
  SlotWin,
  BattleTimer,
  BattleChipMovement,
  BattleDamage,
  BossDistance,
  BattleFontBlue,
  BattleFontYellow,
  BattleFontRed,
  BattleFontGreen,
  TowerQuestFloor,
  TowerQuestTimerGray,
  TowerQuestTimerYellow,
  TowerQuestFloorPurple,
  Default = SlotG
};
}  // namespace NumericResource

// A number made of pictures: timers, damage, prices.
class Numeric : public Component, public PicturedText {
 public:
  enum class Alignment : int { Left, Center, Right };

  double currentValue = 0;
  std::string strFormat = "0";  // a pattern as FormatValue has them
  int maxDigits = 1;            // the pictures that there are
  bool bZeroVisible = false;    // shows zeros in front
  Alignment alignment = Alignment::Right;
  NumericResource::FontID fontID = NumericResource::FontID::Default;
  float digitSpace = 0, punctuationSpace = 0;  // between two digits, and beside a point or comma
  Color defaultColor;

  void SetValue(double value);
  void SetValueCountUp(double value, float endTime);  // it runs there from the present one, for that many seconds
  void Repaint();                                     // at once instead of with the next frame
  void ChangeColor(Color color) const;
  void SetAlphaColor(float alpha) const;  // with the colours that the digits have
  void UpdateFontID(NumericResource::FontID font);

  std::string ShownText() const override;
  void OnWake() override;
  void OnFrame() override { Repaint(); }

 private:
  void Draw() const;

  Ticket countUp_;
  std::string strNumeric_;
  std::vector<Handle<Sprite>> digit_;
};

// Numbers of one colour. For screens to come: none needs it yet.
class NumericChangeColorGroup : public Component {
 public:
  Color color;
  std::vector<Handle<Numeric>> numerics;

  void OnFrame() override;

 private:
  std::optional<Color> shown_;
};
