/*
 * Declares a cell for one person who may come along, and the window that lists such cells under
 * two tabs and a row of filters. The window keeps its own filtered list and lends out pointers
 * into it, while the caller owns the filter and the choice of page and passes both in at each
 * Show.
 */
#pragma once
#include "framework/scene/presses.hpp"
#include "scenes/lobby/quest_counter/companions.hpp"
#include "scenes/lobby/quest_counter/linked_chips.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/lists/signs.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_ranking_title_banner.hpp"

// One who may come along, with what he or she lends.
class FriendSelectListItem : public Component {
 public:
  struct ClassSkill : Component {  // what the companion's class does for the player
    Child<Signs> picture{this, "Icon"};
    Child<TextMesh> level{this, "ClassSkillLevel"};
  };

  Child<UICommonButton> listItemButton{this, "UIFellowButton"};
  Child<TextMesh> charaName{listItemButton, "CharaName"};
  Child<AtlasSprite> classIcon{listItemButton, "ClassIcon"};
  Child<TextMesh> className{listItemButton, "ClassName"}, level{listItemButton, "LevelValue"};
  Children<ClassSkill> classSkills{listItemButton, "FriendSkillIcon/Icon0{}", 3, [](ClassSkill&) {}, 1};
  Child<Badge> waitText{listItemButton, "Wait"};
  Child<UIRankingTitleBanner> uiRankingTitleBanner{listItemButton, "RankingBanner"};
  Child<ChipPalette> chipPaletteIcon{this, "UIChipDetailButton",
                                     [](ChipPalette& part) { part.limits = ChipPalette::Limits::OfQuest; }};
  Children<ChildChip> childrenChips{this, "UIChildChipButton", 3};  // the second one in row 4 is number 41
  Child<UILongPressButton> weaponButton{this, "UIWeaponDetailButton"};
  Child<ItemPicture> itemIcon{weaponButton, "Icon"};

  void SetNumber(int number);
  // Sets the waiting text as well, so ShowWait need not follow.
  void Show(const CompanionUiInfo& one, FriendFilter::SortType order);
  void ShowWait(const CompanionUiInfo& one);  // whose minutes pass
};

// Friends on one page, guests on the other.
class FriendWindow : public CMotion::Possession {
 public:
  // Starts hidden, and Show doesn't touch it: whoever uses the window decides when it appears.
  Child<UICommonButton> goAlone{this, "UIGoAloneButton", Hidden};  // for whoever finds nobody

  void Show(const Companions& people, const FriendFilter& filter, bool isGuestPage, bool hasFriends);
  // Null if the cell shows nobody. Otherwise the pointer is good until the next Show replaces the
  // list.
  const CompanionUiInfo* At(int cell) const;
  // Takes any press and ignores those that don't come from the filter buttons. The sort button is
  // not handled here.
  void ChangeFilter(const Press& press, FriendFilter& filter) const;

  void OnBuilt() override;
  void OnFrame() override;

 private:
  Child<SceneObject> pages_{this, "Tab_Left"}, filters_{this, "01_Button_Attribute"};
  struct PageButton : UICommonButton {
    Child<AtlasSprite> icon{this, "TabIcon"};
    Child<TextMesh> text{this, "Text"};
  };
  Children<PageButton> tabs_{pages_, "TabButton", 2};
  Child<UICommonButton> limited_{pages_, "UILimitEffect_Button"}, order_{pages_, "UISortChangeButton"};
  std::vector<Handle<UICommonButton>> elements_;  // by FriendFilter::FilterType
  Child<TextMesh> limitedText_{limited_, "ButtonText"}, orderTitle_{order_, "ButtonText"},
      orderText_{order_, "SortText"};
  Child<TextMesh> BlankGuide_{this, "BlankGuide"};
  ScrollArea list_{this, "List"};
  Template<FriendSelectListItem> row_{list_.table, "Fellow"};
  // Built from list_ and row_, so it must stay declared after both: members are initialised in the
  // order of their declaration.
  CellList<FriendSelectListItem> rows_{list_, row_};
  // Those who passed the filter, in the order of display; the entries of rows_ are indices into
  // it.
  Companions shown_;
};
