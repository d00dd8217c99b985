#pragma once
#include "engine/text_mesh.hpp"
#include "ui/lists/chip_palette_parameter.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_chip_limited_icon.hpp"
#include "ui/ui_long_press_button.hpp"

// The levels of a chip's awakening skills and of its ability, in short.
class SimpleChipDetail : public Component {
 public:
  void SetValue(const Parameter::Item::Chip::BaseData& chip);

 private:
  Child<TextMesh> skillTitle_{this, "SkillPlugTitle"};
  Children<TextMesh> skills_{this, "SkillPlug{}", 3};
  Child<TextMesh> abilityTitle_{this, "AbilityTitle"}, ability_{this, "Ability"};
};

// What the player's material is enough for to awaken the chip: the words come and go, one after the other.
class AwakeMark : public Badge {
 public:
  void Say(std::vector<std::string> words, bool isStill = false);  // none: it is hidden
  void OnFrame() override;

 private:
  std::vector<std::string> words_;
  bool isStill_ = false;
};

class ChipLevel : public AtlasNumber {
 public:
  bool isHighest = false;
  ChipLevel() { prefix = "d_0059_"; }
  std::string ShownText() const override { return AtlasNumber::ShownText() + (isHighest ? " MAX" : ""); }
};

// What a chip adds, or how many of it there are.
class ChipValue : public AtlasNumber {
 public:
  Child<AtlasSprite> plus{this, "Plus", Hidden};
  ChipValue() { prefix = "d_0158_"; }
  std::string ShownText() const override {
    return (plus->object->IsActiveSelf() ? "+" : "") + AtlasNumber::ShownText();
  }
};

// A chip as a card. A list fills it from an entry; other screens show a chip alone.
class ChipPalette : public Component {
 public:
  // What a card says about its chip, the first that is true.
  enum class BeltState : int {
    None,
    Over,
    CostOver,
    LinkSkill,
    PATELinkSkill,
    New,
    Release,
    ReleaseLimit,
    GrindLimit,
    Bonus
  };
  // Which of the chip's effects for a limited time it shows.
  enum class Limits { None, OfQuest, All, ForFriends };

  Child<UILongPressButton> button{this, ""};
  Child<AtlasSprite> iconBG{this, "Background"}, PickupBG{this, "PickupBackground", Hidden};
  Child<ItemPicture> picture{this, "Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<ChipRarityEffect> rarity{this, "Rarity"};
  Child<UIChipAwakeningRankIcon> awakeRank{this, "AwakeRank"};
  Child<TextMesh> ChipName{this, "ChipName"};  // broken into short lines
  Child<AtlasSprite> iconStage{this, "EquipStage", Hidden}, iconLock{this, "Lock", Hidden};
  Child<AtlasSprite> iconSideStory{this, "SideStory", Hidden}, iconChipAwake{this, "Awaked", Hidden};
  Child<Belt> iconOver{this, "Over", Says("Over")}, iconCostOver{this, "CostOver", Says("Cost")};
  Child<Belt> iconNew{this, "New", Says("New")}, iconRelease{this, "Release", Hidden};
  Child<AtlasSprite> releaseSprite{iconRelease, ""};
  Child<AwakeMark> iconCanAwake{this, "CanAwake", Hidden};
  Child<Outline> sameAbility{picture, ""};  // as the chip that is ground
  Child<ChipLevel> level{this, "Level"};
  Child<ChipValue> value{this, "Value"};
  Child<UIChipLimitedIcon> limitedIcon{this, "Limited"};
  Child<SimpleChipDetail> simpleChipDetail{this, "SimpleDetail", Hidden};

  CardSigns signs;
  Limits limits = Limits::None;
  void StandForSlot() { signs.isWorn = signs.isLocked = false; }  // in which it is worn

  void Setup(const ChipPaletteParameter& entry, bool isDispSimpleDetail = false);
  // Outside of lists nothing is said of what is new about it, and material has a level like any chip.
  void SetUp(const Ref<Parameter::Item::Chip::BaseData>& chip);
  bool ShowSortValue(const ChipPaletteParameter& entry);  // false: the list doesn't go by a value

  void OnFrame() override;

 private:
  void Show(const ChipPaletteParameter& entry, const CardSigns& shown);
  BeltState BeltOf(const ChipPaletteParameter& entry) const;
  void ShowBelt(const ChipPaletteParameter& entry, bool isSeen);
  void ShowLevel(const Parameter::Item::Chip::BaseData& chip);
  void ShowLimits(const Parameter::Item::Chip::BaseData& chip);

  std::string name_;  // as ChipName has it, unless the screen adds to it
};
