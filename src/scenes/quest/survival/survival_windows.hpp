#pragma once
#include "engine/text_mesh.hpp"
#include "scenes/quest/survival/support_points.hpp"
#include "ui/details/window_status.hpp"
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

// The shop between two phases.
class SurvivalShop : public Component {
 public:
  Child<TextMesh> title{this, "Title"}, price{this, "Price"}, points{this, "Points"}, health{this, "Health"};
  Children<UICommonButton> offers{this, "Effect_0", 3, [](UICommonButton&) {}, 1};
  Child<TextMesh> bought{this, "Bought"};
  Child<UICommonButton> buy{this, "UIPurchaseButton"}, status{this, "SwitchingButton"},
      end{this, "UIStopPurchaseButton"};
  Child<TextMesh> buyText{buy, "Text"}, statusText{status, "Text"}, endText{end, "Text"};
  Child<WindowStatus> figures{this, "Status", Hidden};

  void Show(const SurvivalRun& run, int chosen);  // none: -1
  // The offer that helps most, for players who let the game choose.
  static int BestOffer(const SurvivalRun& run);
};
