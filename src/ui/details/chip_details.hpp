#pragma once
#include <optional>

#include "model/chip_dictionary.hpp"
#include "model/item/equipment.hpp"
#include "ui/details/detail_column.hpp"
#include "ui/details/favorite_button.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_meter.hpp"

// From where the player looks at a chip.
struct ChipDetailView {
  using Chip = Parameter::Item::Chip::BaseData;
  using ChipSlot = Definition::Item::ChipSlot;

  // Under another chip it doesn't use its own ability.
  bool isChild = false;
  bool isLinked = false;  // what it adds there counts
  int parentRarity = -1;  // that may raise the cost of its link skill

  ChipSlot slot = ChipSlot::None;  // that it is in: some chips add another element there
  // The chips under it. Otherwise those of its slot in the palette in use.
  std::optional<std::vector<Ref<Chip>>> children = {};
  std::optional<Parameter::Item::EquipmentPalette> set = {};  // a saved palette that it belongs to

  bool isForQuest = false;      // effects for a limited time only if they work in the selected quest
  bool isForFriends = false;    // effects for a limited time only if they work for the friends to whom it is lent
  bool hasDropSource = false;   // where it is to be had
  Ref<const Chip> before = {};  // what it was in the chip lab: marks what has grown
  bool isAwakening = false;     // begins with its awakening
  bool hasLock = true;
  bool isImpossibleLock = false;
};

// The details of a chip, on up to three pages.
//   details->Show(chip);
//   details->Show(child, {.isChild = true, .isLinked = true, .parentRarity = chip->Rarity});
//   if (details->MessageControl(message)) return;
class ChipDetails : public Component {
 public:
  using Chip = Parameter::Item::Chip::BaseData;
  enum class Page { Status, Details, Awakening };

  void Show(Ref<Chip> chip, const ChipDetailView& view = {});
  // As far as the player has discovered it, at its highest level.
  void ShowEntry(const Parameter::ChipDictionary::ChipDataForDictionary& entry, bool hasDropSource);
  void Open(Page page);  // if the chip has it

  std::function<void()> onMiravelNote;              // the player wants to hear about the chip
  bool MessageControl(const std::string& message);  // false: it is for somebody else

  void OnFrame() override;

 private:
  using Entry = Parameter::ChipDictionary::ChipDataForDictionary;

  void Refresh();
  void Fill(Page page);
  void ShowHeader();
  void ShowPicture();
  void ShowGauge();
  void ShowStatus();
  void ShowCost();
  void ShowFigures();
  void ShowClassBonus();
  void ShowAbility();
  void ShowReleaseAbility();
  bool ShowLimits();  // false: nothing works for a limited time
  void ShowDropSource();
  bool ShowLinkSkill();  // false: it has none
  bool ShowGhost();
  void ShowCredits();
  std::vector<Ref<Chip>> Children() const;
  std::string Known(bool isReleased, std::string text) const;  // or that it is a secret
  std::string Gain(int Parameter::Item::Chip::Dynamic::*figure);
  std::string AbilityLevel() const;
  Task CoExpand();

  Child<TextMesh> title_{this, "Title"}, chipNo_{this, "ChipNo"}, chipName_{this, "ChipName"};
  Child<TextMesh> rarity_{this, "Rarity"}, weaponType_{this, "WeaponType"};
  Child<Badge> chipType_{this, "ChipType"};
  Child<UIButton> image_{this, "ChipImage"};
  Child<ItemPicture> picture_{image_, "Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<AtlasSprite> unknown_{image_, "Unknown", Hidden};
  Child<UIChipAwakeningRankIcon> awakeRank_{this, "AwakeRank"};
  Child<ChipRarityEffect> rarityEffect_{image_, "RarityEffect"};
  Child<FavoriteButton> favorite_{this, "UIChipFavoriteButton", Hidden};
  Child<TextMesh> gaugeName_{this, "Gauge"};
  Child<AtlasNumber> stage_{this, "Stage", [](AtlasNumber& part) { part.prefix = "stage_countnum_"; }};
  Child<UIMeter> gauge_{this, "ReleaseGauge", Hidden};
  Child<AtlasSprite> limited_{this, "LimitAffect", [](AtlasSprite& mark) {  // pulses, as the frame does
                                mark.atlasIdentifier = "UILimitEffectTargetIcon";
                              }};
  Child<UIButton> nextPage_{this, "UIChipPageButton"};
  Child<TextMesh> pageTitle_{nextPage_, "Title"};
  ScrollArea area_{this, "Detail"};
  Child<Outline> redFrame_{area_.viewport, ""};
  DetailColumn rows_{area_};

  Ref<Chip> chip_;
  ChipDetailView view_;
  std::optional<Entry> entry_;  // of the dictionary
  std::vector<Page> pages_;     // that have something to say
  std::size_t page_ = 0;
  bool hasGrown_ = false, hasLinks_ = false;
  double opened_ = 0;  // when the page was
};
