#pragma once
#include "character/color_picker.hpp"
#include "engine/texture.hpp"
#include "ui/floating.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_slider.hpp"
#include "ui/ui_text_field.hpp"

// Shows a field of the colour picker, and which colour a place on it has: for those who draw what is coloured with it.
class XYZTest : public CMotion::Possession {
 public:
  ColorPicker::eConvertColorType colorType = ColorPicker::ConvertColor_Default;

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  struct Slider : UISlider {
    void Show(float part) {
      currentKnobPosition = static_cast<int>(part * 100);
      PlaceKnob(part * 100);
    }
  };
  // Moved by its knob or by the number beside it.
  struct Axis : Component {
    Child<Slider> slider{this, "Slider"};
    Child<UITextField> field{this, "Value"};
    int value = 0, most = 0, knob = 0;

    bool Follow();  // false: nobody has changed it
    void Take(int newValue);
  };
  void Refresh();

  Child<Sprite> colorTable_{this, "Colours"};
  Child<Floating> places_{colorTable_, "Places"};
  Child<Sprite> colorTablePoint_{places_, "Point"};
  Child<Sprite> preview_{this, "Preview"};
  Child<TextMesh> previewText_{this, "PreviewText"};
  Child<Axis> x_{this, "X"}, y_{this, "Y"}, z_{this, "Z"};
  Texture picture_{"ColorTable", 7, 6};
};
