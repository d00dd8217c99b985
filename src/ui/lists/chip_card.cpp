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
std::string LevelText(int level, int max) {
  if (level >= max) return GetString_UI("chip_simple_details_lv_max");
  if (level < 1) return GetString_UI("chip_simple_details_lv_hyphen");
  return GetString_UI("chip_simple_details_lv") + std::to_string(level);
}

// The older lists name their values otherwise.
NewChipSortType ValueOf(const ChipPaletteParameter& entry) {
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
    if (!chip.Awakening.IsAwakening)
      skills_[i]->text = i == 1 ? GetString_UI("chip_simple_details_lv_none") : "";
    else if (i >= skills.size() || skills[i].Level == 0)
      skills_[i]->text = GetString_UI("chip_simple_details_lv_hyphen");
    else
      skills_[i]->text = LevelText(skills[i].Level, skills[i].MaxLevel);
  }
  abilityTitle_->text = GetString_UI("chip_simple_details_ability");
  const bool hasAbility = chip.Dynamic.AbilityMaxLevel > 1 || !GlobalChip::IsMaterialChip(chip);
  ability_->text = hasAbility ? LevelText(chip.Dynamic.AbilityLevel, chip.Dynamic.AbilityMaxLevel)
                              : GetString_UI("chip_simple_details_lv_none");
}

void ChipPalette::SetUp(const Ref<Parameter::Item::Chip::BaseData>& chip) {
  ChipPaletteParameter entry;
  entry.chip = chip;
  entry.paletteIdx = Global::player->Equipment->PaletteIndex;
  Setup(entry);
  // Outside of lists one sees only whether it is worn itself, not what else there is to know.
  const bool isWorn = !viewGearmaid && Global::item->IsEquipChipCheck(chip->ItemNO);
  for (SceneObject* mark : {&*iconCheck, iconStage->object}) mark->SetActive(isWorn);
  for (SceneObject* mark : {iconOver->object, iconNew->object, &*iconSideStory, &*iconChipAwake, &*iconChipStillAwake})
    mark->SetActive(false);
}

void ChipPalette::Setup(const ChipPaletteParameter& entry, bool isDispSimpleDetail) {
  const auto& chip = *entry.chip;
  picture->Show(chip);
  rarity->Show(chip.Rarity, chip.Kind);
  awakeRank->Init(chip.Awakening, chip.IconID, *picture->object);
  ChipName->text = name_ = LobbyUtility::GetMultiLineName(chip.Name, 5);

  const bool isEquip = !viewGearmaid && entry.IsEquip();
  iconCheck->SetActive(isEquip);
  iconStage->object->SetActive(isEquip);
  iconStage->SetIdentifier(entry.IsCurrentPaletteEquip() ? "d_0056" : "d_0055");
  ShowMark(*iconLock, !viewGearmaid && chip.Dynamic.IsLock ? "lock" : "");
  iconSideStory->SetActive(
      chip.Spec.GearmaidID != 0 &&
      !WPCSideStoryDefinition::IsNoSideStoryChip(
          chip.Spec.GearmaidID, chip.WPCAbiReleaseEffect && chip.WPCAbiReleaseEffect->isForceRelease) &&
      Global::sidestory->IsExistSideStory(chip.Spec.GearmaidID));
  iconChipAwake->SetActive(chip.Awakening.IsAwakening && chip.Spec.EvolutionID == 0);
  iconChipStillAwake->SetActive(chip.Awakening.IsAwakening && chip.Spec.EvolutionID != 0);

  iconSelectNumber->SetActive(entry.isSelectedStar);
  iconSelectFrame->SetActive(entry.isSelected);
  iconFader->SetActive(entry.isFade);
  button->Paint(entry.isSelected ? Color{0.9529412f, 0.59607846f, 0} : entry.isFade ? button->disableColor : Color());
  iconAbilitiesFrame->SetActive(entry.isSameAbility);
  const bool isInDepot = entry.bgState == ChipPaletteParameter::BGState::ChipDepot;
  iconBG->object->SetActive(!isInDepot);
  PickupBG->object->SetActive(isInDepot);
  PickupBG->ChangeColor(Color{1, 0.5882353f, 0.23529412f, 1});

  simpleChipDetail->object->SetActive(isDispSimpleDetail);
  if (isDispSimpleDetail) simpleChipDetail->SetValue(chip);
  ShowBelt(entry);
  ShowValue(entry);
  ShowLimits(chip);
}

ChipPalette::BeltState ChipPalette::BeltOf(const ChipPaletteParameter& entry) const {
  using enum BeltState;
  if (viewGearmaid) return None;
  if (entry.isRelease) return Release;
  if (entry.isReleaseOver) return ReleaseLimit;
  if (entry.isGrindLimit) return GrindLimit;
  if (entry.isLinkSkill) return LinkSkill;
  if (entry.isBonus) return Bonus;
  if (entry.isPATELinkSkill) return PATELinkSkill;
  if (entry.isCostOver) return CostOver;
  if (entry.isAwakeMax || entry.isAwake || entry.isAwakeSkillUp) return None;  // which has marks of its own
  if (entry.chip->IsPackOverFlow) return Over;
  if (entry.target && !entry.IsCurrentPaletteEquip() && !entry.IsMaterial() && entry.chip->Type != TypeID::Mag &&
      Global::chip->IsCostOverChangeEquip(entry.paletteIdx, *entry.target, entry.chip->ItemNO))
    return CostOver;
  return Global::item->IsNewItem(entry.chip->ItemNO) ? New : None;
}

void ChipPalette::ShowBelt(const ChipPaletteParameter& entry) {
  const BeltState state = BeltOf(entry);
  for (auto* each : {&iconOver, &iconCostOver, &iconNew, &iconRelease}) (*each)->object->SetActive(false);
  switch (state) {
    case BeltState::None: break;
    case BeltState::Over: iconOver->object->SetActive(true); break;
    case BeltState::CostOver: iconCostOver->object->SetActive(true); break;
    case BeltState::New: iconNew->object->SetActive(true); break;
    default:
      static const std::map<BeltState, const char*> pictures{
          {BeltState::Release, "d_0076_2"},       {BeltState::LinkSkill, "d_0076_7"},
          {BeltState::PATELinkSkill, "d_0076_9"}, {BeltState::ReleaseLimit, "d_0076_4"},
          {BeltState::GrindLimit, "d_0076_5"},    {BeltState::Bonus, "d_0076_8"}};
      const bool isOtherElement = state == BeltState::Release && GlobalChip::IsElementEvolution(*entry.chip);
      ShowMark(*releaseSprite, isOtherElement ? "d_0076_13" : pictures.at(state));
      iconRelease->isStill = state == BeltState::ReleaseLimit || state == BeltState::GrindLimit;
  }

  const char* awake = nullptr;
  if (!viewGearmaid && state == BeltState::None) {
    if (entry.isAwakeMax)
      awake = "ChipAwakeMaxStop";
    else if (entry.isAwake)
      awake = entry.isAwakeSkillUp ? "ChipAwakeDoubleBlink" : "ChipAwakeBlink";
    else if (entry.isAwakeSkillUp)
      awake = "ChipAwakeSkillBlink";
  }
  iconCanAwake->object->SetActive(awake != nullptr);
  if (awake) iconCanAwake->Play(awake);
}

void ChipPalette::ShowValue(const ChipPaletteParameter& entry) {
  const auto& chip = *entry.chip;
  const NewChipSortType sort = ValueOf(entry);
  const bool isMaterial = chip.IsMaterialChip();
  const bool isValue = isMaterial || sort == NewChipSortType::AttributeValue || sort == NewChipSortType::HP ||
                       sort == NewChipSortType::CP || sort == NewChipSortType::Cost;
  level->Hide();
  value->Hide();
  ShowMark(*value->plus, isValue && !isMaterial ? "d_0158_a" : "");
  iconLevelMax->SetActive(!viewGearmaid && !isValue && chip.Dynamic.Level == chip.Spec.MaxLevel);
  if (viewGearmaid) return;
  if (!isValue) return level->Show(chip.Dynamic.Level, 2);
  if (isMaterial) {
    value->Show(entry.DisplayMaterialNum());
    iconOver->object->SetActive(entry.DisplayMaterialNum() > Global::item->GetMaterialChipStackMax());
  } else if (sort == NewChipSortType::HP) {
    value->Show(entry.AddHPValue(), 4);
  } else if (sort == NewChipSortType::Cost) {
    if (chip.Type != TypeID::Mag) value->Show(entry.CalcCost(), 2);
  } else {
    value->Show(sort == NewChipSortType::CP ? entry.AddCPValue() : entry.AddAttributeValue(), 3);
  }
}

void ChipPalette::ShowLimits(const Parameter::Item::Chip::BaseData& chip) {
  std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam> effects;
  if (chip.LimitedEffects && limits != Limits::None &&
      (limits != Limits::OfQuest || Global::quest->IsLimitedEffects(chip)))
    effects = chip.LimitedEffects->functionParams;
  if (limits == Limits::ForFriends) std::erase_if(effects, [](auto& effect) { return effect.friendStatus != 1; });
  limitedIcon->InitChipLimitedIcon(effects, {});
}

void ChipPalette::OnFrame() { ChipName->object->SetActive(!picture->IsDrawn() || ChipName->text != name_); }
