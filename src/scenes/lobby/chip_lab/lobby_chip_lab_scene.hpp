#pragma once
#include <map>

#include "framework/scene/menu_base_scene.hpp"
#include "net/messages/chip_lab.hpp"
#include "scenes/lobby/chip_lab/lab_pages.hpp"
#include "scenes/lobby/use_corran.hpp"
#include "ui/line_text_manager.hpp"
#include "ui/lists/chip_grid.hpp"
#include "ui/ui_common_button.hpp"

// Where chips grow: ground with others, released to their next form, and awakened.
class LobbyChipLabScene : public MenuBaseScene {
 public:
  using Chip = Parameter::Item::Chip::BaseData;
  using ChipAwakeningSetResponse = Tarvex::Common::O::Response::ChipAwakeningSetResponse;
  using EvolutionChipInfoResponse = Tarvex::Common::O::Response::EvolutionChipInfoResponse;

  MenuLayout layout{world2D, ""};
  Child<UseCorran> useCorran{layout.Footer, "UseCorran"};
  Child<UICommonButton> decide{layout.Footer, "UIDecisionButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<LineTextManager> lineText{world2D, "Notice"};

  Ref<Chip> chip;                            // that the player works on
  LabPage previous = LabPage::Leave;         // where he has come from
  bool isTutorial = false;                   // a newcomer grinds his first chip
  bool usesRegularChips = false;             // to grind with: the list that was open last
  Ref<ChipAwakeningSetResponse> awakenings;  // what awakening the player's chips takes; asked for when there is none
  Ref<EvolutionChipInfoResponse> nextForm;   // of the chip, and what it takes; asked for when there is none

  // What the server has made of the chip takes its place. The old one stays as it was.
  void TakeChip(const Ref<Tarvex::Common::O::Item::CharaItemCommon>& common);

  // The chip beside what it was. Where the player goes on: what the button leads to, or where the other way back does.
  TaskOf<LabPage> CoShowResult(Ref<Chip> before, LabPage next, LabPage back);

  // What the player has done with a list, which has already shown him the details that he wanted: he has chosen a chip,
  // pressed a control of the screen, or neither. What is taken for something can't be locked meanwhile.
  struct Choice {
    Ref<Chip> chip;
    Press press;
  };
  TaskOf<Choice> CoChoose(ChipGrid& list, std::vector<Ref<Chip>> taken = {});
  Task CoOpenList(ChipGrid& list);  // where the player has left it

  // Where the button between the pages leads from this chip; Leave: nowhere.
  LabPage NextFor(const Chip& chip) const;
  static std::string NameOf(LabPage page);

  // The guide leads a newcomer to the control that he needs next.
  void Lead(std::string control, std::vector<std::string> keys);

  void CallStart() override;
  void CallMessage(const std::string& message, const Any& parameter) override;

 private:
  Task CoShow();

  std::map<std::string, UIScroll::ScrollPosCapturedInfo> places_;  // in each list
};
