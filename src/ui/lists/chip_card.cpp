/*
 * Fills a chip's card: picture, name, marks, belt, a number and effects for a limited time. Lists
 * come in through Setup with an entry of their own, other screens through SetUp, which builds a
 * bare one. Both call Show first, which sets the marks anew and hides both numbers, and then turn
 * on the level or the value, not both. ShowBelt settles which belt is seen, and the words about
 * awakening appear only where there is none.
 */
#include "ui/lists/chip_card.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/side_story.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_side_story.hpp"
#include "state/item_names.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::NewChipSortType;
using Definition::Item::SortType;
using Definition::Item::TypeID;

namespace {
// The maximum is tested first, so level 0 of 0 reads as the highest and not as a hyphen.
std::string LevelText(int level, int max) {
  if (level >= max) return GetString_UI("chip_simple_details_lv_max");
  if (level < 1) return GetString_UI("chip_simple_details_lv_hyphen");
  return GetString_UI("chip_simple_details_lv") + std::to_string(level);
}

// The older lists name their values otherwise.
NewChipSortType ValueOf(const ChipPaletteParameter& entry) {
  // The newer field wins if it is set. An older sort type without a counterpart becomes None, and
  // the card then shows the level.
  if (entry.newSortType != NewChipSortType::None) return entry.newSortType;
  switch (entry.sortType) {
    case SortType::AttributeValue: return NewChipSortType::AttributeValue;
    case SortType::HP: return NewChipSortType::HP;
    case SortType::CP: return NewChipSortType::CP;
    case SortType::Cost: return NewChipSortType::Cost;
    default: return NewChipSortType::None;
  }
}
}  // namespace

void SimpleChipDetail::SetValue(const Parameter::Item::Chip::BaseData& chip) {
  skillTitle_->text = GetString_UI("chip_simple_details_awake_level");
  const auto skills = chip.Awakening.GetMargeSkills();
  for (std::size_t i = 0; i < skills_.size(); ++i) {
    // A chip that isn't awakened says so once, in the middle of the three rows.
    if (!chip.Awakening.IsAwakening)
      skills_[i]->text = i == 1 ? GetString_UI("chip_simple_details_lv_none") : "";
    else if (i >= skills.size() || skills[i].Level == 0)
      skills_[i]->text = GetString_UI("chip_simple_details_lv_hyphen");
    else
      skills_[i]->text = LevelText(skills[i].Level, skills[i].MaxLevel);
  }
  abilityTitle_->text = GetString_UI("chip_simple_details_ability");
  // Material has an ability only if its maximum is above 1, other chips in any case.
  const bool hasAbility = chip.Dynamic.AbilityMaxLevel > 1 || !GlobalChip::IsMaterialChip(chip);
  ability_->text = hasAbility ? LevelText(chip.Dynamic.AbilityLevel, chip.Dynamic.AbilityMaxLevel)
                              : GetString_UI("chip_simple_details_lv_none");
}

void AwakeMark::Say(std::vector<std::string> words, bool isStill) {
  object->SetActive(!words.empty());
  words_ = std::move(words);
  isStill_ = isStill;
  // Drawn at once instead of with the next frame. OnFrame divides by the number of words, so it
  // must not run without one.
  if (!words_.empty()) OnFrame();
}

void AwakeMark::OnFrame() {
  // The pulse count picks the word: of two words, pulse 4 shows the first and pulse 5 the second.
  text = words_[Pulses() % words_.size()];
  color.a = isStill_ ? 1 : PulsingAlpha();
}

void ChipPalette::SetUp(const Ref<Parameter::Item::Chip::BaseData>& chip) {
  ChipPaletteParameter entry;
  entry.chip = chip;
  entry.paletteIdx = Global::player->Equipment->PaletteIndex;
  // A copy, so that the signs the screen has chosen stay as they are for the next call.
  CardSigns shown = signs;
  shown.isWorn &= Global::item->IsEquipChipCheck(chip->ItemNO);
  shown.isNew = shown.hasStory = false;
  Show(entry, shown);
  if (shown.hasValue) ShowLevel(*chip);
}

void ChipPalette::Setup(const ChipPaletteParameter& entry, bool isDispSimpleDetail) {
  Show(entry, signs);
  // Material shows its count, other chips the value the list is sorted by, and the level only if
  // there is no such value.
  if (signs.hasValue && entry.chip->IsMaterialChip()) {
    value->Show(entry.DisplayMaterialNum());
    // Must follow Show, which sets the same mark from the belt. For material the count alone
    // decides: exactly the stack's maximum is not yet over.
    iconOver->object->SetActive(entry.DisplayMaterialNum() > Global::item->GetMaterialChipStackMax());
  } else if (signs.hasValue && !ShowSortValue(entry)) {
    ShowLevel(*entry.chip);
  }
  simpleChipDetail->object->SetActive(isDispSimpleDetail);
  if (isDispSimpleDetail) simpleChipDetail->SetValue(*entry.chip);
}

void ChipPalette::Show(const ChipPaletteParameter& entry, const CardSigns& shown) {
  const auto& chip = *entry.chip;
  picture->Show(chip);
  rarity->Show(chip.Rarity, chip.Kind);
  awakeRank->Init(chip.Awakening, chip.IconID, *picture->object);
  // OnFrame compares the text with this copy to notice when a screen has changed it.
  ChipName->text = name_ = LobbyUtility::GetMultiLineName(chip.Name, 5);

  const bool isHere = entry.IsCurrentPaletteEquip();
  // A worn chip has one picture for the current palette and another for elsewhere.
  ShowMark(*iconStage, !shown.isWorn || !entry.IsEquip() ? "" : isHere ? "d_0056" : "d_0055");
  ShowMark(*iconLock, shown.isLocked && chip.Dynamic.IsLock ? "lock" : "");
  const bool hasStory =
      chip.Spec.GearmaidID != 0 &&
      !WPCSideStoryDefinition::IsNoSideStoryChip(
          chip.Spec.GearmaidID, chip.WPCAbiReleaseEffect && chip.WPCAbiReleaseEffect->isForceRelease) &&
      Global::sidestory->IsExistSideStory(chip.Spec.GearmaidID);
  ShowMark(*iconSideStory, shown.hasStory && hasStory ? "side_story" : "");
  const bool isLastForm = chip.Spec.EvolutionID == 0;
  // Shown under the same sign as the story. A chip with no further evolution has a picture of its
  // own.
  ShowMark(*iconChipAwake, !shown.hasStory || !chip.Awakening.IsAwakening ? "" : isLastForm ? "awaken" : "stillawake");

  // Being selected goes before being faded.
  button->Paint(entry.isSelected ? Color{0.9529412f, 0.59607846f, 0} : entry.isFade ? button->disableColor : Color());
  sameAbility->color = entry.isSameAbility ? Outline::Gold : Outline::None;
  const bool isInDepot = entry.bgState == ChipPaletteParameter::BGState::ChipDepot;
  iconBG->object->SetActive(!isInDepot);
  PickupBG->object->SetActive(isInDepot);
  PickupBG->ChangeColor(Color{1, 0.5882353f, 0.23529412f, 1});

  // Whoever calls this turns on the number it needs afterwards.
  level->Hide();
  value->Hide();
  // Otherwise a card last used in a sorted list would put a "+" before a count of material.
  ShowMark(*value->plus, "");
  ShowBelt(entry, shown.isNew);
  ShowLimits(chip);
}

// The order of the tests is the order of importance: an entry with both isRelease and isCostOver
// says Release. What the list has marked comes first, and what is looked up in the player's state
// comes last.
ChipPalette::BeltState ChipPalette::BeltOf(const ChipPaletteParameter& entry) const {
  using enum BeltState;
  if (entry.isRelease) return Release;
  if (entry.isReleaseOver) return ReleaseLimit;
  if (entry.isGrindLimit) return GrindLimit;
  if (entry.isLinkSkill) return LinkSkill;
  if (entry.isBonus) return Bonus;
  if (entry.isPATELinkSkill) return PATELinkSkill;
  if (entry.isCostOver) return CostOver;
  // Leaving here also keeps "Over", "Cost" and "New" from taking the place of the awakening words.
  if (entry.isAwakeMax || entry.isAwake || entry.isAwakeSkillUp) return None;  // which has marks of its own
  if (entry.chip->IsPackOverFlow) return Over;
  // Asked only where there is a target, and not for a chip already on the current palette,
  // material or a Mag.
  if (entry.target && !entry.IsCurrentPaletteEquip() && !entry.IsMaterial() && entry.chip->Type != TypeID::Mag &&
      Global::chip->IsCostOverChangeEquip(entry.paletteIdx, *entry.target, entry.chip->ItemNO))
    return CostOver;
  return Global::item->IsNewItem(entry.chip->ItemNO) ? New : None;
}

void ChipPalette::ShowBelt(const ChipPaletteParameter& entry, bool isSeen) {
  const BeltState state = isSeen ? BeltOf(entry) : BeltState::None;
  // The card may still show the belt of its last chip.
  for (auto* each : {&iconOver, &iconCostOver, &iconNew, &iconRelease}) (*each)->object->SetActive(false);
  switch (state) {
    case BeltState::None: break;
    case BeltState::Over: iconOver->object->SetActive(true); break;
    case BeltState::CostOver: iconCostOver->object->SetActive(true); break;
    case BeltState::New: iconNew->object->SetActive(true); break;
    default:
      // These states share one belt and differ in the picture. A new state without a case above
      // needs an entry here, as at() throws when it finds none.
      static const std::map<BeltState, const char*> pictures{
          {BeltState::Release, "d_0076_2"},       {BeltState::LinkSkill, "d_0076_7"},
          {BeltState::PATELinkSkill, "d_0076_9"}, {BeltState::ReleaseLimit, "d_0076_4"},
          {BeltState::GrindLimit, "d_0076_5"},    {BeltState::Bonus, "d_0076_8"}};
      const bool isOtherElement = state == BeltState::Release && GlobalChip::IsElementEvolution(*entry.chip);
      ShowMark(*releaseSprite, isOtherElement ? "d_0076_13" : pictures.at(state));
      iconRelease->isStill = state == BeltState::ReleaseLimit || state == BeltState::GrindLimit;
  }

  std::vector<std::string> awake;
  // A card whose signs leave out the belt has no awakening words either.
  const bool isFree = isSeen && state == BeltState::None;
  if (isFree && entry.isAwake) awake.push_back("Awaken");
  if (isFree && entry.isAwakeSkillUp) awake.push_back("Skill up");
  // Replaces the other words, and stands still instead of pulsing.
  if (isFree && entry.isAwakeMax) awake = {"All done"};
  iconCanAwake->Say(awake, entry.isAwakeMax);
}

bool ChipPalette::ShowSortValue(const ChipPaletteParameter& entry) {
  using enum NewChipSortType;
  const NewChipSortType sort = ValueOf(entry);
  // On false, Setup falls back to the level.
  if (sort != AttributeValue && sort != HP && sort != CP && sort != Cost) return false;
  // ChipValue writes a "+" before its number while this is active.
  ShowMark(*value->plus, "d_0158_a");
  if (sort == HP)
    value->Show(entry.AddHPValue(), 4);
  else if (sort != Cost)
    value->Show(sort == CP ? entry.AddCPValue() : entry.AddAttributeValue(), 3);
  else if (entry.chip->Type != TypeID::Mag)
    value->Show(entry.CalcCost(), 2);
  // True also for a Mag in a list sorted by cost: it shows no number at all, not even its level.
  return true;
}

void ChipPalette::ShowLevel(const Parameter::Item::Chip::BaseData& chip) {
  // Adds " MAX" to the text of the level.
  level->isHighest = chip.Dynamic.Level == chip.Spec.MaxLevel;
  level->Show(chip.Dynamic.Level, 2);
}

void ChipPalette::ShowLimits(const Parameter::Item::Chip::BaseData& chip) {
  std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam> effects;
  // Effects stay empty unless the screen wants them. Under OfQuest the quest has to accept the
  // chip too.
  if (chip.LimitedEffects && limits != Limits::None &&
      (limits != Limits::OfQuest || Global::quest->IsLimitedEffects(chip)))
    effects = chip.LimitedEffects->functionParams;
  if (limits == Limits::ForFriends) std::erase_if(effects, [](auto& effect) { return effect.friendStatus != 1; });
  // Called with an empty list too, so that the icon is also set for a chip without effects.
  limitedIcon->InitChipLimitedIcon(effects, {});
}

// The picture stands in for the name once it is drawn. A text that differs from name_ was changed
// by the screen and stays visible.
void ChipPalette::OnFrame() { ChipName->object->SetActive(!picture->IsDrawn() || ChipName->text != name_); }
