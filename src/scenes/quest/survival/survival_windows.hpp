#pragma once
#include <optional>

#include "engine/text_mesh.hpp"
#include "scenes/quest/survival/support_points.hpp"
#include "ui/details/detail_column.hpp"
#include "ui/lists/equip_card.hpp"
#include "ui/ui_common_button.hpp"

class SurvivalRun;

// What the player's actions have brought in a phase: the three best, or all.
class SupportPointsWindow : public Component {
 public:
  Child<TextMesh> title{this, "Title"}, gains{this, "Gains"}, total{this, "Points"};
  Child<UICommonButton> all{this, "UICheckAllButton"}, close{this, "UICloseButton"};
  Child<TextMesh> allText{all, "Text"};

  void Show(std::vector<SupportPoints::Gain> actions, int before, int phase, bool isAll);
};

// What the player's character has come to in the battle, with all that was bought. What this has raised is marked.
class SurvivalStatus : public Component {
 public:
  Child<EquipPalette> weapon{this, "Weapon", ForSlot};

  void Show(const SurvivalRun& run);

 private:
  ScrollArea area_{this, "Figures"};
  DetailColumn rows_{area_};
};

// The shop between two phases.
class SurvivalShop : public Component {
 public:
  struct Offer : Component {
    Child<UICommonButton> button{this, ""};
    Child<ItemPicture> picture{this, "Picture"};
    Child<TextMesh> text{this, "Text"};
  };
  Child<TextMesh> title{this, "Title"}, price{this, "Price"}, points{this, "Points"}, health{this, "Health"};
  Children<Offer> offers{this, "Effect_0", 3, [](Offer&) {}, 1};
  Child<TextMesh> bought{this, "Bought"};
  Child<UICommonButton> buy{this, "UIPurchaseButton"}, status{this, "SwitchingButton"},
      end{this, "UIStopPurchaseButton"};
  Child<TextMesh> buyText{buy, "Text"}, statusText{status, "Text"}, endText{end, "Text"};
  Child<SurvivalStatus> figures{this, "Status", Hidden};

  void Show(const SurvivalRun& run, int chosen);  // none: -1
  // The offer that helps most, for players who let the game choose. -1 when there is none.
  static int BestOffer(const SurvivalRun& run);

 private:
  std::string TextOfBought(const SurvivalRun& run);
  std::optional<std::size_t> earlier_;  // so many were bought in earlier visits
};
