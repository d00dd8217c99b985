#pragma once
#include <array>

#include "framework/scene/presses.hpp"
#include "scenes/lobby/quest_counter/companions.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/lists/list_window.hpp"

// Whom the player wants to call for help with a raid, for events after whose raids he chooses that himself. Otherwise
// those are called who have played last (FieldScene::CoAskForRelief).

struct ReliefListItem : Component {
  static constexpr const char* Name = "ReliefListItem";
  static constexpr float Height = 100;
  Child<UICommonButton> select{this, "ReliefListButton_"};
  Child<TextMesh> check{select, "Check"}, charaName{select, "CharaName"};
  Child<AtlasSprite> classIcon{select, "ClassIcon"};
  Child<TextMesh> className{select, "ClassName"}, classLevel{select, "ClassLevel"}, loginTime{select, "LoginTime"};
  Child<ChipPalette> chipPaletteIcon{this, "UIChipDetailButton"};
  Child<AtlasSprite> noChip{this, "NoChip", [](AtlasSprite& part) { part.SetIdentifier("d_0079"); }};

  void SetNumber(int number);
  void Setup(const CompanionUiInfo& one, bool isChosen);
};

// The friends, who come first, and in some raids guests. As many as may be called are chosen from the beginning.
class ReliefControl : public ListWindow<ReliefListItem> {
 public:
  Child<UICommonButton> send{this, "UIReliefSendButton", LeadsOn};

  ReliefControl() { list.viewport->ScrollRange = {880, 300}; }
  void Open(bool enableGuests);
  void MessageControl(const Press& press);  // turns to another tab, or chooses somebody
  const CompanionUiInfo* GetFriendInfo(int entry) const;
  std::vector<int32_t> GetReliefFriendList() const;  // their user numbers

 private:
  struct Entry {
    CompanionUiInfo one;
    bool isChosen;
  };
  struct Tab {
    const char *icon, *name;
    std::size_t first, count;
  };
  void SelectTab(std::size_t tab);
  void ToggleSW(int entry);
  void ShowCount();

  Children<UICommonButton> tabButtons_{head, "TabButton", 3};
  std::array<Child<AtlasSprite>, 3> tabIcons_{
      {{tabButtons_[0], "TabIcon"}, {tabButtons_[1], "TabIcon"}, {tabButtons_[2], "TabIcon"}}};
  Child<TextMesh> selectedNum_{head, "SelectedNum"};
  std::vector<Entry> entries_;
  std::vector<Tab> tabs_;
  std::size_t tab_ = 0;
};

// Opens it over the screen that is there. Nobody when the player goes back.
TaskOf<std::vector<int32_t>> CoChooseRelief(bool enableGuests);
