#pragma once
#include "model/item/pet_egg.hpp"
#include "scenes/lobby/pets/pet_food.hpp"
#include "ui/lists/chip_grid.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_long_press_button.hpp"

const PetFood::Pet& PetOf(int petNo);  // by its place in the player's list

constexpr const char* MealDue = "PetMealDue";  // is sent when the server has to be asked for the pets

// A pet in the list.
class SummonerPetUI : public Component {
 public:
  static constexpr const char* Name = "SummonerPetUI";
  static constexpr float Height = 110;

  Child<UICommonButton> button{this, ""};
  Child<ItemPicture> icon{this, "Icon"};
  Child<TextMesh> textName{this, "Name"}, textLv{this, "Level"}, textExp{this, "Exp"}, textGrindCount{this, "Meals"};

  void Setup(int petNo);
  void OnFrame() override;

 private:
  int petNo_ = -1;
};
using SummonerPetWindow = ListWindow<SummonerPetUI>;

// What a pet is like, and what the chosen food would change.
class SummonerPetInfo : public CMotion::Possession {
 public:
  Child<ItemPicture> icon{this, "Icon"};
  Child<TextMesh> textName{this, "Name"}, textLv{this, "Level"}, textExp{this, "Exp"};
  Child<TextMesh> giveNum{this, "Meals"}, textRecoveryTime{this, "RecoveryTime"};
  Child<TextMesh> values{this, "Values"};  // a line for each
  Child<SceneObject> objGageEffect{this, "Grown", Hidden};

  void Setup(int petNo, const Ref<Parameter::Item::CommonData>& food);  // none: nothing is chosen
  void OnFrame() override;

 private:
  int petNo_ = -1;
};

// Eggs to feed. A long touch shows their details.
class EggItemUI : public Component {
 public:
  static constexpr const char* Name = "EggItemUI";
  static constexpr float Height = 110;

  Child<UILongPressButton> button{this, ""};
  Child<ItemPicture> icon{this, "Icon"};
  Child<ChipRarityEffect> rarityEffect{this, "RarityEffect"};
  Child<RarityBadge> rarity{this, "Rarity"};
  Child<TextMesh> textName{this, "Name"}, textGains{this, "Gains"};
  Child<TextMesh> selected{this, "Selected", [](TextMesh& part) { part.text = "✓"; }};

  void Setup(const Parameter::Item::PetEgg::BaseData& egg, bool isChosen);
};

class SummonerEggWindow : public ListWindow<EggItemUI> {
 public:
  using Egg = Ref<Parameter::Item::PetEgg::BaseData>;

  void OnBuilt() override;
  void Fill();  // again, when one has been eaten or locked
  void Redraw() { rows.Refresh(); }
  Egg Touched(std::string_view message) const;

  Ref<Parameter::Item::CommonData> chosen;

 private:
  std::vector<Egg> eggs_;
};

// Chips to feed: regular ones, or stacks of material.
class SummonerFoodWindow : public ChipGrid {
 public:
  void OnBuilt() override;
  void Setup(SwitchType type);
  void Fill();

  Ref<Parameter::Item::CommonData> chosen;

 protected:
  Cells::Shape GetShape() const override { return {.columns = 3}; }
  void Mark(ChipPaletteParameter& entry) const override;

 private:
  bool isRegular_ = true;
};
