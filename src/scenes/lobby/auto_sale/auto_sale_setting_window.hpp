#pragma once
#include "scenes/lobby/auto_sale/exclusions.hpp"
#include "ui/lists/list_window.hpp"

// The rules by which weapons, units and chips are sold as soon as they are found, on a tab each.
class AutoSaleSettingWindow : public CMotion::Possession {
 public:
  using SettingType = Definition::AutoSale::SettingType;
  using AutoSellSetting = AllSaleUtility::AutoSellSetting;
  static constexpr std::size_t Types = 3;

  struct Stepper : Component {
    Child<TextMesh> name{this, "Name"};
    Child<UICommonButton> left{this, "LeftArrow"};
    Child<TextMesh> value{this, "Value"};
    Child<UICommonButton> right{this, "RightArrow"};
  };

  Child<SceneObject> head{this, "Head"};
  Children<UICommonButton> tabs{head, "Tab", static_cast<int>(Types)};
  Child<TextMesh> message{this, "Message"};
  Child<Stepper> rarity{this, "Rarity"}, slots{this, "Slots"};
  Child<TextMesh> exclusionTitle{this, "ExclusionTitle"}, exclusionMessage{this, "ExclusionMessage"};
  Child<ExclusionSettingItems> exclusions{this, "Exclusions"};
  Child<UICommonButton> info{this, "ChipInfoButton"};

  void Show(SettingType type, AutoSellSetting& setting);
  SettingType Type() const { return type_; }
  // Changes a rule or turns to another tab. False: the message is for somebody else.
  bool MessageControl(std::string_view message, AutoSellSetting& setting);

  static uint8_t& RarityOf(AutoSellSetting& setting, SettingType type);  // the highest that is sold; 0: none is
  static uint8_t* SlotsOf(AutoSellSetting& setting, SettingType type);   // none for chips
  static bool IsSettingOn(AutoSellSetting setting, SettingType type);
  static bool IsEnabledSaveButton(AutoSellSetting before, AutoSellSetting now, SettingType type);  // it can be saved
  static std::string NameOf(SettingType type);
  static std::string RarityText(int rarity);
  static std::string SlotText(int slots);

  void OnBuilt() override;

 private:
  SettingType type_ = SettingType::Weapon;
};
