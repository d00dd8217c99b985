#pragma once
#include "framework/scene/presses.hpp"
#include "scenes/lobby/quest_counter/companions.hpp"
#include "scenes/lobby/quest_counter/linked_chips.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_ranking_title_banner.hpp"

// One who may come along, with what he or she lends.
class FriendSelectListItem : public Component {
 public:
  Child<UICommonButton> listItemButton{this, "UIFellowButton"};
  Child<TextMesh> charaName{listItemButton, "CharaName"}, className{listItemButton, "ClassName"},
      level{listItemButton, "LevelValue"}, classSkill{listItemButton, "ClassSkill"}, waitText{listItemButton, "Wait"};
  Child<UIRankingTitleBanner> uiRankingTitleBanner{listItemButton, "RankingBanner"};
  Child<ChipPalette> chipPaletteIcon{this, "UIChipDetailButton",
                                     [](ChipPalette& part) { part.limits = ChipPalette::Limits::OfQuest; }};
  Children<ChildChip> childrenChips{this, "UIChildChipButton", 3};  // the second one in row 4 is number 41
  Child<UILongPressButton> weaponButton{this, "UIWeaponDetailButton"};
  Child<ItemPicture> itemIcon{weaponButton, "Icon"};

  void SetNumber(int number);
  void Show(const CompanionUiInfo& one, FriendFilter::SortType order);
  void ShowWait(const CompanionUiInfo& one);  // whose minutes pass
};

// Friends on one page, guests on the other.
class FriendWindow : public CMotion::Possession {
 public:
  Child<UICommonButton> goAlone{this, "UIGoAloneButton", Hidden};  // for whoever finds nobody

  void Show(const Companions& people, const FriendFilter& filter, bool isGuestPage, bool hasFriends);
  const CompanionUiInfo* At(int cell) const;
  void ChangeFilter(const Press& press, FriendFilter& filter) const;

  void OnBuilt() override;
  void OnFrame() override;

 private:
  Child<SceneObject> pages_{this, "Tab_Left"}, filters_{this, "01_Button_Attribute"};
  Children<UICommonButton> tabs_{pages_, "TabButton", 2};
  Child<TextMesh> friendText_{tabs_[0], "Text", [](TextMesh& part) { part.text = "Friends"; }};
  Child<TextMesh> guestText_{tabs_[1], "Text", [](TextMesh& part) { part.text = "Guests"; }};
  std::vector<Handle<UICommonButton>> elements_;  // by FriendFilter::FilterType
  Child<UICommonButton> limited_{filters_, "UILimitEffect_Button"}, order_{filters_, "UISortChangeButton"};
  Child<TextMesh> limitedText_{limited_, "ButtonText"}, orderText_{order_, "SortText"};
  Child<TextMesh> BlankGuide_{this, "BlankGuide"};
  ScrollArea list_{this, "List"};
  Template<FriendSelectListItem> row_{list_.table, "Fellow"};
  CellList<FriendSelectListItem> rows_{list_, row_};
  Companions shown_;
};
