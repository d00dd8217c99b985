#pragma once
#include "scenes/lobby/mag/mag_food.hpp"
#include "ui/lists/item_list.hpp"
#include "ui/lists/item_lists.hpp"
#include "ui/lists/list_window.hpp"

// The picture of a mag, and its colour if it can be changed.
class MagIcon : public Component {
 public:
  Child<ItemPicture> icon{this, "Icon"};
  Child<AtlasSprite> magColor{this, "Color"};

  void Show(int magID);
};

// A mag in the list. Its energy runs down before the player's eyes.
class MagList : public Component {
 public:
  static constexpr const char* Name = "MagList";
  static constexpr float Height = 110;

  Child<UICommonButton> button{this, ""};
  Child<MagIcon> magIcon{this, "Mag"};
  Child<TextMesh> magName{this, "Name"}, textLevel{this, "Level"}, textEnergy{this, "Energy"};

  void Show(int magID);
  void OnFrame() override;

 private:
  int magID_ = -1;
};

// The player's mags, the strongest first.
class MagWindow : public ListWindow<MagList> {
 public:
  void Show();
  int Touched(std::string_view message) const;  // which mag; -1 for none

 private:
  std::vector<int> magIDs_;
};

// What a mag is like, and what the chosen item would change.
class MagInfoWindow : public CMotion::Possession {
 public:
  Child<SceneObject> head{this, "Mag"};
  Child<MagIcon> magIcon{head, "Picture"};
  Child<TextMesh> magName{head, "Name"}, magLv{head, "Level"}, textEnergy{head, "Energy"};
  Child<TextMesh> skills{this, "Skills"};  // a line for each

  void Show(int magID);
  void SetFoodPrediction(Ref<Parameter::Item::CommonData> item);  // none: nothing is chosen
  void ShowPowerUpEffect(bool hasEaten);  // what the last feeding has raised; only food gives energy

  void OnFrame() override;

 private:
  void ShowSkills(const std::array<std::string, MagFood::Skills>& changes);

  int magID_ = -1;
  bool hasEaten_ = false;
};

// What a mag can take, beside its window.
class MagMealWindow : public ItemList {
 public:
  MagMealWindow() { picksOne = true; }

  void OnBuilt() override;

 private:
  ItemUI::UIViewType View() const override { return ItemUI::UIViewType::ntMaterialItem; }
  bool IsProhibited(const ItemUIParameter&) const override { return false; }
  bool HasDetails(const ItemUIParameter& entry) const override {
    return ItemTabs::IsWeapon(entry) || ItemTabs::IsUnit(entry);
  }
};

class MagFoodWindow : public MagMealWindow {
  const std::vector<Tab>& Tabs() const override {
    using namespace ItemTabs;
    using enum Definition::Item::KindID;
    static const std::vector<Tab> tabs{{"00_Weapon", "Weapons", IsWeapon, {Favorite}, Picker<Weapon>},
                                       {"01_Guard", "Units", IsUnit, {Favorite}, Picker<Addon>},
                                       {"02_Item", "Items", IsOther, {Standard}, Picker<Stack>}};
    return tabs;
  }
};

// Devices change its skills at once.
class MagDeviceWindow : public MagMealWindow {
  const std::vector<Tab>& Tabs() const override {
    using namespace ItemTabs;
    static const std::vector<Tab> tabs{
        {"03_Device", "Devices", IsOther, {Standard}, Picker<Definition::Item::KindID::Stack>}};
    return tabs;
  }
};

// Which skill a device is to lower.
class MagDownDevice : public CMotion::Possession {
 public:
  Children<UICommonButton> skills{this, "Skill", MagFood::Skills};

  void SetUpDownDevice(const GlobalMag::Mag& mag);
  int Touched(std::string_view message) const;  // -1 for none
};
