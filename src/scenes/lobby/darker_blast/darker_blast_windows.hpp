#pragma once
#include "engine/text_mesh.hpp"
#include "model/darker_blast.hpp"
#include "state/overdue.hpp"
#include "ui/lists/block_stack.hpp"
#include "ui/lists/chip_grid.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/list_window.hpp"

std::string TimeUntil(DateTime end);  // "Time 02 : 06", up to the next minute

// What a darker blast is like now, and when it eats again. Then the screen is told to ask the server.
class DarkerBlastView : public Component {
 public:
  static constexpr const char* Due = "DarkerBlastDue";

  void Show(const Parameter::DarkerBlast::DarkerBlastType& shown);
  void OnFrame() override;

 private:
  Child<ItemPicture> atlasIcon_{this, "Icon"};
  Child<TextMesh> textName_{this, "Name"}, textDakerPoint_{this, "Points"}, giveNum_{this, "Meals"},
      textTime_{this, "Time"};
  std::optional<DateTime> due_;  // none: it is hungry
  Overdue overdue_;
};

struct DarkerBlastPrefab : Component {
  static constexpr const char* Name = "DarkerBlast";
  static constexpr float Height = 110;
  Child<UICommonButton> button{this, ""};
  Child<DarkerBlastView> view{this, "Blast"};
};
using DarkerBlastWindow = ListWindow<DarkerBlastPrefab>;

// The chosen darker blast, and what each of the chips gives it.
struct DarkerBlastInfo : CMotion::Possession {
  ScrollArea head{this, "Head"}, area{this, "Food"};
  Child<DarkerBlastView> view{head.table, "Blast"};
  BlockStack rows{area};

  void OnBuilt() override;
  void Show(Parameter::DarkerBlast::DarkerBlasParameter& blasts);
};

// Chips to feed it: regular ones, or stacks of material.
class DarkerBlastChipWindow : public ChipGrid {
 public:
  void Setup(Parameter::DarkerBlast::DarkerBlasParameter& blasts, SwitchType type);
  void Fill();  // again, when some have been eaten

 protected:
  Cells::Shape GetShape() const override { return {.columns = 3}; }
  void Mark(ChipPaletteParameter& entry) const override;

 private:
  Parameter::DarkerBlast::DarkerBlasParameter* blasts_ = nullptr;  // the screen's
  bool isRegular_ = true;
};
