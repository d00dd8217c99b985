#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "model/item/common_data.hpp"
#include "scenes/lobby/pets/pet_windows.hpp"
#include "ui/line_text_manager.hpp"

// Where the player feeds his pets.
class LobbySummonerScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<SummonerPetInfo> petInfo{world2D, "SummonerPetInfo", Hidden};
  Child<SummonerEggWindow> eggs{world2D, "SummonerEggWindow", Hidden};
  Child<SummonerFoodWindow> regular{world2D, "SummonerRegularChipWindow", Hidden};
  Child<SummonerFoodWindow> material{world2D, "SummonerMaterialChipWindow", Hidden};
  Child<UICommonButton> give{layout.Footer, "UIGiveButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<LineTextManager> lineText{world2D, "Notice"};

  void CallStart() override { Begin("pet_guide_01", CoShow()); }

 private:
  using Item = Ref<Parameter::Item::CommonData>;
  struct FoodTouch {
    Item chosen, viewed;
    Press press;
  };

  Task CoShow();
  Task CoLearn();
  TaskOf<bool> CoChoosePet();  // false, here and below: the player leaves
  TaskOf<bool> CoCare();       // for the pet that he has chosen
  TaskOf<bool> CoFeed(bool hasEggs);
  bool IsThere() const;
  TaskOf<FoodTouch> CoTouchEgg();
  TaskOf<FoodTouch> CoTouchChip();
  TaskOf<bool> CoMayGive(bool isEgg);
  TaskOf<bool> CoRecover();
  Task CoGive();

  int petNo_ = -1;
  Item food_;                  // that the player has chosen
  bool isKnown_[2] = {};       // each list of chips
  bool usesMaterial_ = false;  // the list of chips that was open last
  int64_t linkageExp_ = 0, linkageExpCap_ = -1;
};
