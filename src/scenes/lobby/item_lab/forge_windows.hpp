#pragma once
#include "scenes/lobby/item_lab/gamma_grind.hpp"
#include "scenes/lobby/item_lab/grinding.hpp"
#include "ui/details/detail_column.hpp"
#include "ui/lists/item_list.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_meter.hpp"

// The player finds the lists of the forge sorted as he has left them.
class ForgeList : public ItemList {
 public:
  void KeepSorts();
  void OnBuilt() override;

 protected:
  virtual std::size_t FirstSort() const { return 0; }  // place of the first tab's among those that are kept
};

// Weapons and units to grind.
class ItemGrindListWindow : public ForgeList {
 public:
  Entry chosen;

  void Setup(Ref<ForgeGrinding::OddsList> odds);
  void OnBuilt() override;

 private:
  ItemUI::UIViewType View() const override { return ItemUI::UIViewType::grind; }
  const std::vector<Tab>& Tabs() const override;
  bool IsProhibited(const ItemUIParameter& entry) const override;

  Ref<ForgeGrinding::OddsList> odds_;
};

// Weapons to feed a gamma weapon with.
class ItemGrindNTMaterialSelectWindow : public ForgeList {
 public:
  ItemGrindNTMaterialSelectWindow() { maxSelectNum = static_cast<int>(GammaGrind::MostMaterial); }

  void Setup(const GammaGrind& grind);
  void Take(GammaGrind& grind);  // what is picked, the latest last
  void OnBuilt() override;

 private:
  ItemUI::UIViewType View() const override { return ItemUI::UIViewType::ntMaterialItem; }
  std::size_t FirstSort() const override { return 2; }
  const std::vector<Tab>& Tabs() const override;
  bool IsProhibited(const ItemUIParameter& entry) const override;
};

// An item that helps, in a window that asks for it.
struct OptionSlot : Component {
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> text{this, "Text"};

  void Show(const std::string& purpose, const ForgeItems::Option& option) {
    text->text = purpose + ": " + option.Name();
  }
};

// What the next step makes of an item, and its odds.
struct ItemGrindDetailInfoWindow : CMotion::Possession {
  Child<AtlasSprite> itemTypeIcon{this, "TypeIcon"};
  Child<TextMesh> ItemName{this, "ItemName"};
  ScrollArea area{this, "Figures"};
  DetailColumn rows{area};
  Child<OptionSlot> success{this, "01_OptionButton"}, risk{this, "02_OptionButton"};
  Child<TextMesh> GrindAnimation{this, "GrindAnimation", [](TextMesh& part) {  // while the server works
                                   part.text = "…";
                                   part.object->SetActive(false);
                                 }};

  void Show(const ForgeGrinding::Item& item, const ForgeGrinding::Odds& odds,
            const std::array<ForgeItems::Option, 2>& help);
};

// What the material gives a gamma weapon.
struct ItemGrindNTMaterialExpWindow : CMotion::Possession {
  Child<TextMesh> ItemName{this, "ItemName"};
  Child<UIMeter> BeforeGauge{this, "Experience"}, AfterGauge{this, "AfterGauge"};
  ScrollArea area{this, "Material"};
  DetailColumn rows{area};

  void OnBuilt() override {
    Possession::OnBuilt();
    area.viewport->ScrollRange = {420, 400};  // beside the list
  }
  void Show(const GammaGrind& grind, const Ref<Parameter::Item::Weapon::BaseData>& added);  // it is told about in full
};

// What a gamma weapon gains and what that costs.
struct ItemGrindNTMaterialSelectCofirmWindow : CMotion::Possession {
  Child<TextMesh> ItemName{this, "ItemName"};
  Child<UIMeter> gaugeBefore{this, "Experience"}, gaugeAfter{this, "AfterGauge"};
  ScrollArea area{this, "Figures"};
  DetailColumn rows{area};
  Child<OptionSlot> support{this, "01_Support"}, attributeChange{this, "02_AttributeChange"},
      attributeUp{this, "03_AttributeUp"};

  void Show(const GammaGrind& grind, int64_t grinder);
};
