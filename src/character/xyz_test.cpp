/*
 * Paints a small table of picker colours once, then lets three axes choose a place whose colour is
 * previewed and printed as RGB. Each frame the axes look for a moved knob or a newly typed number,
 * and one change is enough to redraw preview and point.
 */
#include "character/xyz_test.hpp"

#include <algorithm>

#include "base/format.hpp"

namespace {
constexpr int Columns = 7, Rows = 6, Block = 10000;
constexpr float Cell = 40;  // units of the UI

Color ColorAt(ColorPicker::ColorIndexer place, ColorPicker::eConvertColorType type) {
  const auto [red, green, blue] = ColorPicker::ConvertPickerToColor(place, type);
  return {static_cast<float>(red) / 255, static_cast<float>(green) / 255, static_cast<float>(blue) / 255};
}
}  // namespace

bool XYZTest::Axis::Follow() {
  // The knob goes first: its whole percent sets the value, so 20 on an axis up to 60000 gives
  // 12000.
  if (slider->currentKnobPosition != knob) {
    Take(most / 100 * slider->currentKnobPosition);
    return true;
  }
  const auto typed = TryParse<int>(field->textField);
  if (!typed || *typed == value) return false;
  Take(*typed);
  return true;
}

void XYZTest::Axis::Take(int newValue) {
  // Typed numbers beyond the range are clamped and written back: 70000 becomes 60000. Needs most
  // set, as it divides by it.
  value = std::clamp(newValue, 0, most);
  slider->Show(static_cast<float>(value) / static_cast<float>(most));
  // Remembered after rounding down, so a typed 12345 of 60000 leaves the knob at 20 without being
  // overwritten by 12000 next frame.
  knob = slider->currentKnobPosition;
  field->SetText(ToText(value));
}

void XYZTest::OnFirstFrame() {
  Possession::OnFirstFrame();
  for (int row = Rows; row-- > 0;)  // pictures begin below
    for (int column = 0; column < Columns; ++column)
      picture_.pixels.push_back(Color32::From(ColorAt({column * Block, row * Block, Block}, colorType)));
  colorTable_->pixelRatio = Cell;
  colorTable_->ShowTexture(picture_);
  colorTablePoint_->object->localScale = {8, 8, 1};
  colorTablePoint_->object->localPosition.z = -1;
  preview_->object->localScale = {120, 60, 1};
  x_->slider->object->name = "Hue";
  y_->slider->object->name = "Brightness";
  z_->slider->object->name = "Saturation";
  x_->most = (Columns - 1) * Block;
  y_->most = (Rows - 1) * Block;
  z_->most = Block;
  for (Axis* axis : {&*x_, &*y_, &*z_}) axis->Take(0);
  Refresh();
}

void XYZTest::OnFrame() {
  Possession::OnFrame();
  bool isChanged = false;
  // No short circuit here: every axis must follow, even after one has changed.
  for (Axis* axis : {&*x_, &*y_, &*z_}) isChanged |= axis->Follow();
  if (isChanged) Refresh();
}

void XYZTest::Refresh() {
  const ColorPicker::ColorIndexer place{x_->value, y_->value, z_->value};
  const auto [red, green, blue] = ColorPicker::ConvertPickerToColor(place, colorType);
  preview_->color = ColorAt(place, colorType);
  previewText_->text = Format("RGB({0},{1},{2})", red, green, blue);
  const auto part = [](const Axis& axis) {
    return static_cast<float>(axis.value) / static_cast<float>(axis.most) - 0.5f;
  };
  colorTablePoint_->object->localPosition.x = part(*x_) * Cell * Columns;
  colorTablePoint_->object->localPosition.y = -part(*y_) * Cell * Rows;
}
