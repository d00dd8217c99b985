#pragma once
#include "scenes/lobby/palette/palette_slots.hpp"
#include "ui/details/guard_window_status.hpp"
#include "ui/details/window_status.hpp"
#include "ui/ui_common_button.hpp"

// How well what is in the palette works together.
struct DeckAssessment : Component {
  Child<TextMesh> points{this, "Deck_Rating"}, rank{this, "Rank", [](TextMesh&text) { text.isCheer = true; }};
};

// The palette in use: what is in its slots, and what the character can do with it.
class WindowTop : public CMotion::Possession {
 public:
  ScrollArea list{this, "Slots"};
  PaletteRows palette{list, 175, {.left = "PagingButtonL", .right = "PagingButtonR"}};
  Child<GuardWindowStatus> guard{list.table, "Guard"};
  Child<TextMesh> AbilityExplainText{this, "BoostAbility"};  // of the chip in the first slot
  Child<DeckAssessment> assessment{this, "Assessment"};
  Child<WindowStatus> status{this, "Status"};
  Child<UICommonButton> recommend{this, "UIRecommendEquipmentButton"}, sets{this, "UIMySetMenuButton"};
  Child<UICommonButton> childChips{this, "UIChildEquipmentButton"}, releaseAll{this, "UIChipAllReleaseButton"};
  Child<UICommonButton> assist{this, "Button_AssistOff"};
  Child<TextMesh> assistTitle{assist, "Text"};

  void OnBuilt() override;
  void Show();
};
