/*
 * Fills a panel that describes one chip, page by page. Show takes a real chip and ShowEntry a
 * dictionary entry; both set chip_, view_ and entry_ and then call Refresh, which draws the fixed
 * parts and finds out which pages have content. Open and Fill rebuild the rows of a single page
 * from that state, so a page can be filled again at any time. An entry masks what the player
 * hasn't released yet, while view_ decides which rows and comparisons apply. Filling also sets
 * hasLinks_ and hasGrown_, which Refresh and OnFrame read afterwards.
 */
#include "ui/details/chip_details.hpp"

#include <algorithm>
#include <cmath>

#include "base/rich_text.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/scene_request.hpp"
#include "definitions/system_error.hpp"
#include "model/player/equipment.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "net/messages/chip.hpp"
#include "state/child_chip_rules.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "status/chip_ability.hpp"
#include "status/chip_awakening_effect.hpp"
#include "status/chip_utility.hpp"
#include "status/link_slot_bonus_parameter.hpp"
#include "ui/awake_skill_gauge.hpp"
#include "ui/details/comm_favorite_item.hpp"
#include "ui/details/detail_texts.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/lists/chip_palette_parameter.hpp"
#include "ui/quick_menu.hpp"

using namespace Contents::Text::Database;
using Contents::TextID;
using Definition::MagicAttribute;
using Definition::VessaClass;
using Definition::Item::TypeID;
using Figure = DetailColumn::Figure;
using ChipData = Parameter::Item::Chip::BaseData;
namespace ClassBonus = ChipUtility::Rule::ClassBonus;

namespace {

// What lies in a place of a palette; none in an empty one.
Ref<ChipData> ChipIn(int64_t itemNO) {
  // The cast also gives null when the item isn't a chip, so callers have a single case to test.
  return itemNO > 0 ? std::dynamic_pointer_cast<ChipData>(Global::item->Item(itemNO)) : nullptr;
}

bool IsCompanion(const ChipData& chip) { return ChipUtility::Checker::IsGearmaid(chip.Spec.GearmaidID); }

// Companions are named before the type is checked, so their type number doesn't matter here. For
// the others IsCheck is true when its condition fails, and the title then stays empty.
std::string TitleOf(const ChipData& chip) {
  if (IsCompanion(chip)) return GetString_UI("chip_type_name_gearmaid");
  const int type = static_cast<int>(chip.Type);
  if (SystemError::IsCheck(type >= 1 && type <= 19 && chip.Type != TypeID::Blunk, SystemErrorCode::CODE_0016,
                           "ChipData.baseData.Type = " + std::to_string(type)))
    return "";
  return GetString_UI("chip_type_name_" + std::to_string(type));
}

bool IsOwn(VessaClass vessaClass) { return vessaClass == Global::player->Avatar.VessaClass; }

// Their pictures. That of the player's class has a frame.
Figure ClassFigure(const std::vector<VessaClass>& classes) {
  // The frame index is taken before the picture is added, so it is the place the picture is about
  // to get: if the player's class comes third, framed is 2. The names are joined with commas as
  // text beside the pictures.
  Figure figure{.name = "Class"};
  for (const VessaClass each : classes) {
    if (IsOwn(each)) figure.framed = static_cast<int>(figure.signs.size());
    figure.signs.push_back(GetIdentifer_UI_VessaIcon(each));
    figure.text += (figure.text.empty() ? "" : ", ") + GetName_UI_VessaClass(each);
  }
  return figure;
}

// With which weapons it works; empty for all.
std::string LimitOf(const ChipData& chip) {
  // std::tie binds references, so the flags aren't copied. isUnarmed counts as one more weapon: a
  // chip needs every flag and this one to be without a limit.
  const auto& [weapons, isUnarmed] = std::tie(chip.Dynamic.LimitWeapon, chip.Dynamic.LimitWeaponUnarmed);
  std::string key;
  if (chip.Type == TypeID::Mag) {
    key = "linkslot";
  } else if (isUnarmed && std::ranges::count(weapons, true) == std::ssize(weapons)) {
    return "";
  } else {
    using enum TypeID;
    // The first flagged weapon in this order names the limit, and later ones are ignored: with
    // sword and rod both set, the sword is named. The flags start at type 1, hence the index of
    // type - 1.
    for (TypeID type :
         {WeaponGunSlash, WeaponSword, WeaponPartizan, WeaponWiredLance, WeaponAssaultRifle, WeaponLauncher, WeaponRod,
          WeaponTalis, WeaponKnuckle, WeaponTwinDagger, WeaponDoubleSaber, WeaponWand, WeaponTwinMachineGun,
          WeaponKatana, WeaponBulletBow, WeaponJetBoots, WeaponDualBlade})
      if (key.empty() && weapons[static_cast<std::size_t>(type) - 1]) key = "wa_" + DetailTexts::WeaponKey(type);
    // Reached with no listed weapon flagged; bare hands are then the limit. If they aren't allowed
    // either, the key stays empty and so does the result.
    if (key.empty() && isUnarmed) key = "empty_handed";
  }
  return key.empty() ? ""
                     : RichText::Color(GetString_UI(key) + " " + GetString_UI("chipequip_limit"), RichText::yellow);
}

// Raised values stand out.
std::string Value(const std::string& value, bool isRaised) {
  // Both outcomes set a colour explicitly, so the value doesn't take on that of the text around
  // it.
  return RichText::Color(value, isRaised ? RichText::orange : RichText::white);
}
std::string Value(int value, bool isRaised) { return Value(std::to_string(value), isRaised); }

// Skills that can be had but are not there yet are shown too.
struct AwakeSkillParts : Component {
  Child<TextMesh> explain{this, "Explain"};
  Child<AwakeSkillGauge> gauge{this, "Gauge"};  // tells the level
  Child<TextMesh> none{this, "None"};

  // Returns the height of the row, which is fixed at two figure lines and the margin between them,
  // however long the description is.
  float Fill(const Parameter::Item::Chip::ChipAwakening::Skill& skill) {
    constexpr float height = 2 * FigureLine::RowHeight + FigureLine::Margin;
    explain->text = skill.Name() + "\n" + skill.Description();
    gauge->SetSkillData(skill.Level, skill.MaxLevel, false);
    none->text = GetString_UI("chip_details_awake_none_skill");
    // The gauge is filled at level 0 as well; this note comes on top of it to say that the skill
    // isn't there yet.
    none->object->SetActive(skill.Level == 0);
    return height;
  }
};

// Turns the range of quests in which the effects hold into one name. Two zeros mean all quests.
// The end is otherwise just compared with the start: if they are equal that very quest is named,
// if not the group the start belongs to.
std::string QuestNameOf(const Parameter::Item::Chip::LimitedEffects& effects) {
  const auto [start, end] = std::pair(effects.startQuestNO, effects.endQuestNO);
  if (start == 0 && end == 0) return GetString_UI("limit_effect_all_quest");
  // A range drops the last two digits of its start: 1234500 to 1234599 gives 12345. A single quest
  // keeps its whole number, which is why the two cases look into different text tables below.
  const int quest = start == end ? start : start / 100;
  const auto number = static_cast<uint32_t>(quest);
  if (GlobalQuest::IsSBattleQuest(number)) return GetString_UI("survival_quest_name_not_type");
  // Tested before the table is read, so small numbers get the general tower title and need no row
  // of their own.
  if (quest < 10000) return GetString_UI("towerquest_limit_affect_title");
  const auto row = GetInformation_Name(static_cast<TextID>(start == end ? 102000003 : 102000001), quest);
  if (!row) return "";
  // These two kinds show their bare name; the others are put into a format with further words.
  return GlobalQuest::IsEmergencyQuest(number) || GlobalQuest::IsDPSQuest(number)
             ? row->Name
             : Format(GetString_UI("quest_event_name"), row->Name);
}
}  // namespace

// A null chip is reported and leaves the panel as it was. The chip is shared with the caller, not
// copied, so the ability info updated here changes the caller's object too. Resetting entry_
// matters when the panel showed a dictionary entry before, as its masks would otherwise apply to
// this chip.
void ChipDetails::Show(Ref<Chip> chip, const ChipDetailView& view) {
  if (SystemError::IsCheck(chip != nullptr, SystemErrorCode::CODE_0014, "_baseData is null")) return;
  chip_ = std::move(chip);
  ItemSerializer::Chip::BaseData::UpdateAbilityInfo(*chip_);  // somebody else's doesn't know it yet
  view_ = view;
  entry_.reset();
  Refresh();
}

// Works on a copy, because the ability level is raised to its maximum and the entry's own data
// must keep its value. The level is set before the ability info is updated, so that the info is
// worked out for the maximum.
void ChipDetails::ShowEntry(const Entry& entry, bool hasDropSource) {
  if (SystemError::IsCheck(entry.baseData != nullptr, SystemErrorCode::CODE_0014, "_baseData is null")) return;
  chip_ = New<Chip>(*entry.baseData);
  chip_->Dynamic.AbilityLevel = chip_->Dynamic.AbilityMaxLevel;
  ItemSerializer::Chip::BaseData::UpdateAbilityInfo(*chip_);
  // The fields not named here fall back to their defaults, so nothing remains of a view given to
  // Show earlier.
  view_ = {.hasDropSource = hasDropSource, .hasLock = false};
  entry_ = entry;
  Refresh();
}

// Draws everything anew after chip_, view_ or entry_ has changed. It must run after all three are
// set, since each part reads them directly.
void ChipDetails::Refresh() {
  ShowHeader();
  ShowPicture();
  ShowGauge();
  favorite_->isImpossible = view_.isImpossibleLock;
  favorite_->Show(chip_, view_.hasLock && Global::system->IsTutorialOver());
  pages_.clear();
  // Each page is filled once on trial, and those without rows are left out. The status page writes
  // a level line in every case, so pages_ isn't empty and pages_[0] exists below. The trial of the
  // details page also sets hasLinks_.
  for (Page page : {Page::Status, Page::Details, Page::Awakening}) {
    Fill(page);
    if (area_.table->GetCount() > 0) pages_.push_back(page);
  }
  nextPage_->object->SetActive(pages_.size() > 1);
  page_ = 0;
  // The trial has left the rows of the last page in the table, so the first one is filled again.
  Open(pages_[0]);
  // Open does nothing for a page that was left out, so the first page stays in that case. When
  // both conditions hold, the awakening page wins because it is opened last.
  if (view_.isChild && hasLinks_) Open(Page::Details);
  if (view_.isAwakening) Open(Page::Awakening);
}

void ChipDetails::Open(Page page) {
  const auto place = std::ranges::find(pages_, page);
  if (place == pages_.end()) return;
  page_ = static_cast<std::size_t>(place - pages_.begin());
  // Restarts the wave of OnFrame, which begins at its brightest.
  opened_ = Clock::Now();
  Fill(page);
  // page_ counts from 0 and the title from 1: the second of three pages has page_ 1 and is shown
  // as 2 of 3.
  pageTitle_->text = GetString_UI("chip_details_page", {{"<%val1>", page_ + 1}, {"<%val2>", pages_.size()}});
}

// Clears what the previous page has left, including the limit label and the growth mark, which the
// status page alone sets anew through ShowLimits and most uses of Gain. A page that adds no rows
// is how Refresh learns that it is empty.
void ChipDetails::Fill(Page page) {
  rows_.Clear();
  limited_->object->SetActive(false);
  hasGrown_ = false;
  switch (page) {
    case Page::Status: return ShowStatus();
    case Page::Details:
      hasLinks_ = ShowLinkSkill();
      // The |= evaluates its right side in any case, so the ghost rows are added even if there is
      // a link skill; a short-circuiting || would drop them.
      hasLinks_ |= ShowGhost();
      ShowCredits();
      break;
    case Page::Awakening:
      // An entry gets no rows here even if its data says awakened, so the dictionary has no
      // awakening page.
      if (!chip_->Awakening.IsAwakening || entry_) break;
      for (auto& skill : chip_->Awakening.GetMargeSkills()) rows_.Add<AwakeSkillParts>(skill);
      break;
  }
}

// Without an entry everything is known, so the masks apply to the dictionary alone. The number is
// likewise shown just for an entry.
void ChipDetails::ShowHeader() {
  title_->text = TitleOf(*chip_);
  chipNo_->text = entry_ ? Format("No.{0}", entry_->dictionaryNo) : "";
  chipName_->text = Known(!entry_ || entry_->isReleaseName(), chip_->Name);
  rarity_->text = DetailTexts::Stars(chip_->Rarity);
  weaponType_->text = LimitOf(*chip_);
  const int type = chip_->Dynamic.AbilityType;
  const bool isSupport = ChipUtility::Checker::IsSupportChip(type);
  constexpr float grey = 60 / 255.0f;
  // Support chips have white words on dark grey, active ones black words on white. A chip that is
  // neither keeps the white plate with no words.
  chipType_->plate = isSupport ? Color{grey, grey, grey, 1} : Color{1, 1, 1, 1};
  chipType_->text = isSupport ? RichText::Color(GetString_UI("chip_type_support"), RichText::white)
                    : ChipUtility::Checker::IsActiveChip(type)
                        ? RichText::Color(GetString_UI("chip_type_active"), RichText::black)
                        : "";
}

// Released and discovered are separate: a picture that is released but not discovered appears at a
// quarter of its brightness, without the rarity effect, and can't be enlarged. If it isn't
// released, the unknown picture takes its place. Outside the dictionary both hold.
void ChipDetails::ShowPicture() {
  const bool isReleased = !entry_ || entry_->isReleaseImage();
  const bool isDiscovered = !entry_ || entry_->chipState != Definition::ChipDictionaryState::NonDiscover;
  picture_->object->SetActive(isReleased);
  unknown_->object->SetActive(!isReleased);
  unknown_->SetIdentifier("d_0135_l");
  if (isReleased) picture_->Show(*chip_, true);
  const float light = isDiscovered ? 1 : 0.25f;
  picture_->icon->ChangeColor(Color{light, light, light, 1});
  awakeRank_->iconSize = UIChipAwakeningRankIcon::IconSize::Large;
  awakeRank_->Init(chip_->Awakening, chip_->IconID, *picture_->object);
  constexpr int RareEnough = 13;
  // The effect needs a rarity of 13 or more and an EvolutionID of 0, besides a picture that is
  // fully visible.
  const bool isRare = isReleased && isDiscovered && chip_->Rarity >= RareEnough && chip_->Spec.EvolutionID == 0;
  isRare ? rarityEffect_->Show(chip_->Rarity, chip_->Kind) : rarityEffect_->Hide();
  image_->Enable(isReleased && isDiscovered);
}

// How well the player knows the companion on the chip.
void ChipDetails::ShowGauge() {
  // The gauge belongs to the player's own companions; for other chips it is hidden.
  const auto& state = chip_->Dynamic;
  const int companion = chip_->Spec.GearmaidID;
  const bool isShown = companion != 0 && CommFavoriteItem::IsOwn(*chip_);
  gauge_->object->SetActive(isShown);
  gaugeName_->text = "";
  // Hidden first, because just one of the cases below shows it again and an old stage would
  // otherwise remain from the previous chip.
  stage_->Hide();
  if (!isShown) return;
  const bool hasNoStory = (companion >= 91000 && companion <= 91998) ||
                          (chip_->WPCAbiReleaseEffect && chip_->WPCAbiReleaseEffect->isForceRelease);
  constexpr int LastBonds = 5, LastStage = 4;
  // The order counts: at friendship 5 the gauge is about the next present, whether or not the
  // companion has a story.
  if (state.FriendShipLv >= LastBonds) {
    gaugeName_->text = "Next present";
  } else if (hasNoStory) {
    gaugeName_->text = "Friendship";
  } else {
    const bool isDone = state.StageLv == LastStage && state.ReleaseExp == state.ReleaseExpMax;
    // A stage outside 1 to 4 is shown as 2, so a StageLv of 0 gives Show(2).
    const int stage = state.StageLv >= 1 && state.StageLv <= LastStage ? state.StageLv : 2;
    gaugeName_->text = isDone ? "Memories MAX" : "Memories";
    if (!isDone) stage_->Show(stage);
  }
  // The maximum is kept at 1 or more, so that the meter has a length even when no experience is
  // needed.
  gauge_->StartMeter(static_cast<float>(std::max(state.ReleaseExpMax, 1)), static_cast<float>(state.ReleaseExp));
}

// Stands in for a text the player hasn't released; callers keep the label outside, so that the row
// still tells what is secret.
std::string ChipDetails::Known(bool isReleased, std::string text) const {
  return isReleased ? text : RichText::Color(GetString_UI("chip_details_secret"), RichText::white);
}

// Takes a pointer to a member so that one function can compare any figure of the chip with the
// same figure before. It gives an empty text without a chip to compare with, or if nothing has
// grown. From level 10 to 13 it reports 3, with a leading space so that callers can append it
// directly.
std::string ChipDetails::Gain(int Parameter::Item::Chip::Dynamic::*figure) {
  const int gain = view_.before ? chip_->Dynamic.*figure - view_.before->Dynamic.*figure : 0;
  if (gain <= 0) return "";
  // Growth of the ability level is reported in the text but doesn't make the red frame pulse.
  hasGrown_ |= figure != &Parameter::Item::Chip::Dynamic::AbilityLevel;
  return " " + RichText::Color(GetString_UI("chip_details_bonus_value", {{"<%value>", gain}}), RichText::yellow);
}

// Builds the first page from top to bottom; the order of the calls is the order of the rows. A
// chip in a link slot has neither a cost nor an ability row, as those belong to chips that are
// equipped themselves.
void ChipDetails::ShowStatus() {
  const auto& [state, spec] = std::tie(chip_->Dynamic, chip_->Spec);
  if (entry_)
    rows_.Line({{"Level", GetString_UI("chip_details_max_level") + " " +
                              Known(entry_->isReleaseInfo(), std::to_string(spec.MaxLevel))}});
  else
    rows_.Line({{"Level", GetString_UI("chip_details_chip_level") + " " + std::to_string(state.Level) + " " +
                              GetString_UI("chip_details_ext_max_level", {{"<%lv>", spec.MaxLevel}}) +
                              Gain(&Parameter::Item::Chip::Dynamic::Level)}});
  if (view_.isChild && view_.isLinked)
    rows_.Line({{"LinkBonus",
                 GetString_UI("chip_details_link_bonus_title") + "\n" + GetString_UI("chip_details_link_bonus_text")}});
  if (!view_.isChild) ShowCost();
  ShowFigures();
  ShowClassBonus();
  if (!view_.isChild) ShowAbility();
  ShowReleaseAbility();

  // The dictionary and the chip lab look at the chip alone.
  const bool mayHaveLimits = chip_->LimitedEffects && !view_.isChild && !entry_ && !view_.before &&
                             (!view_.isForQuest || Global::quest->IsLimitedEffects(*chip_));
  // ShowLimits adds rows, so it must not run when there may be none; the && sees to that. The
  // label is shown if at least one effect was listed.
  limited_->object->SetActive(mayHaveLimits && ShowLimits());
  // The result is ignored on purpose here: a negative value is reported and the page is still
  // completed.
  SystemError::IsCheck(state.LevelNext >= 0, SystemErrorCode::CODE_0018,
                       "chipBaseData.baseData.Dynamic.LevelNext = " + std::to_string(state.LevelNext), true);
  // A chip with a maximum level of 1 can't rise, so it gets no row; one that has reached its
  // maximum shows 0 pt.
  if (!entry_ && spec.MaxLevel > 1)
    rows_.Line({{"NextLevel",
                 GetString_UI("chip_details_next_exp") + " " +
                     (state.Level == spec.MaxLevel ? "0 pt"
                                                   : std::to_string(GlobalChip::GetLevelNext(*chip_)) +
                                                         GetString_UI("chip_details_chipequip_next_lv_suffix"))}});
  // The lookup depends on the state of the entry, so the button appears just when there is a note
  // for that state.
  if (entry_ && GetInformationListForMiravelNote_MiravelRoom(static_cast<int>(entry_->chipState), chip_->Kind,
                                                             chip_->Type, chip_->Sub, chip_->Index)
                        .size() > 0)
    rows_.ButtonLine("MiravelNote", {});
  if (view_.hasDropSource) ShowDropSource();
}

// Works out the cost to pay and how much is saved. A text that is already set stands for chips
// whose cost isn't a number; otherwise cost and saved are written at the end.
void ChipDetails::ShowCost() {
  const int full = chip_->Spec.Cost;
  int cost = full, saved = 0;
  std::string text;
  if (GlobalChip::IsMaterialChip(*chip_)) {
    text = "-";
  } else if (!entry_ && chip_->Type == TypeID::Mag) {
    text = GetString_UI("chip_details_cost_mag");
  } else if (entry_) {
    // The dictionary keeps the full cost and mentions the companion's own reduction alone, as
    // there is no equipment to reckon with.
    saved = chip_->DownCost->GearmaidEffect;
  } else {
    // An event character is considered just for a chip that isn't the player's. If there is none
    // either, the chip shows its full cost with nothing saved.
    const auto character = CommFavoriteItem::IsOwn(*chip_) ? nullptr : Global::quest->GetEventChara();
    if (CommFavoriteItem::IsOwn(*chip_) || character) {
      Parameter::Item::Chip::DownCost reductions;
      if (character) {
        // The array holds five chips. Copying stops at the shorter of the two lengths, and places
        // without a chip stay null.
        std::array<Ref<Chip>, 5> others;
        std::copy_n(character->chips.begin(), std::min(others.size(), character->chips.size()), others.begin());
        reductions = DownCostOf(
            *chip_, PlayerSerializer::PlayerInformation::SetupCostDownAbility(character->weapon.get()), others);
      } else if (view_.set) {
        // The same five places for a saved set, which knows its chips by item number; an empty
        // place becomes null through ChipIn.
        std::array<Ref<Chip>, 5> others;
        for (std::size_t i = 0; i < std::min(others.size(), view_.set->Chip.size()); ++i)
          others[i] = ChipIn(view_.set->Chip[i].ItemNO);
        reductions = DownCostOf(*chip_, view_.set->CostDownAbility, others);
      } else {
        reductions = DownCostOf(*chip_);
      }
      // Reductions can exceed the cost: 20 less 25 is shown as 0, not as -5.
      cost = std::max(full - reductions.TotalDownCostCalc(), 0);
      // What is reported as saved may exceed the cost by the two effects, but not by more. With a
      // full cost of 10, effects of 2 and 1 and a total of 20, it says 13.
      saved =
          std::min(full + reductions.GearmaidEffect + reductions.AwakeChipSkillEffect, reductions.TotalDownCostShow());
    }
  }
  if (text.empty()) text = saved > 0 ? Value(cost, true) : std::to_string(cost);
  const bool isKnown = !entry_ || entry_->isReleaseInfo();
  // The saving is left out while the cost is masked, since it would tell something about it.
  if (saved > 0 && isKnown)
    text += " " + RichText::Color(GetString_UI("chip_details_down_cost", {{"<%val>", saved}}), RichText::orange);
  rows_.Line({{"Cost", GetString_UI("chip_details_cost") + " " + Known(isKnown, text)}});
}

// Writes the element value with its icons, then HP, CP and the number of link slots. The values
// come from the class bonus and the awakening, or from the link slot if the chip is linked there.
void ChipDetails::ShowFigures() {
  const MagicAttribute own = chip_->Spec.Element;
  const auto awakening = GameCalc::ChipAwakeningEffect::CalcSingleChip(*chip_);
  int element = ClassBonus::GetElementAdd(*chip_) + To<int>(awakening.AttributeUp[own]),
      hp = ClassBonus::GetHPAdd(*chip_) + awakening.HPAdditionUp, cp = ClassBonus::GetCPAdd(*chip_);
  // In a link slot the chip passes on other values, so these replace the sums above instead of
  // adding to them.
  if (view_.isChild && view_.isLinked) {
    GameCalc::LinkSlotBonusParameter bonus;
    bonus.AddChip(*chip_, true);
    element = static_cast<int>((bonus.additionAttribute + bonus.chipEffectAttribute)[own]);
    hp = bonus.additionHP;
    cp = bonus.additionCP;
  }

  // Besides its own element some chips have others, of which there is room for one.
  std::vector<MagicAttribute> elements;
  const auto& companion = chip_->WPCAbiReleaseEffect;
  // Elements are gathered in order of precedence: the released companion ability, then the
  // awakening, then the chip's ability. The first one is the one that gets the room.
  if (companion && companion->isRelease &&
      companion->Function == Definition::WPCAbilityReleaseFunctionID::AttributeValueAdding)
    elements.push_back(ChipUtility::Converter::TypeToAttribute(companion->FunctionParamType1));
  for (auto& bonus : {awakening.BonusAttribute, GameCalc::ChipAbility::CalcSingleChip(view_.slot, *chip_)})
    std::ranges::copy(ChipUtility::Converter::AttributeToMagicAttributes(bonus), std::back_inserter(elements));

  const bool isRaised = ClassBonus::Qualified(*chip_), isKnown = !entry_ || entry_->isReleaseInfo();
  using State = Parameter::Item::Chip::Dynamic;
  // Removed before elements is tested, as a lone None would otherwise move the plus sign and show
  // an icon for no element.
  std::erase(elements, MagicAttribute::None);
  const std::string plus = GetString_UI("chip_details_base_item_plus");
  // Builds label, value and growth for one figure. The member pointer serves both to find the
  // growth and to recognize the element, whose plus sign moves behind the first icon when a second
  // one follows.
  auto text = [&](const char* key, int value, int State::*figure) {
    const bool hasPlus = figure != &State::ElementAdd || elements.empty();  // otherwise it is between two elements
    return GetString_UI(key) + " " + Known(isKnown, (hasPlus ? plus : "") + Value(value, isRaised)) + Gain(figure);
  };
  std::vector<Figure> line{
      {"Attribute", text("chip_details_attribute", element, &State::ElementAdd), DetailTexts::IconOf(own)}};
  if (!elements.empty()) line.push_back({"BonusAttribute", plus, DetailTexts::IconOf(elements[0])});
  rows_.Line(line);
  // The slots are written from 2 upwards and capped at 3: a chip with 5 shows 3, and one with 1
  // shows nothing.
  rows_.Line(
      {{"HP", text(entry_ ? "chip_details_max_hp" : "chip_details_hp", hp, &State::HpAdd)},
       {"CP", text(entry_ ? "chip_details_max_cp" : "chip_details_cp", cp, &State::CpAdd)},
       {"LinkSlots", chip_->Spec.ChildrenChipNum > 1 ? std::to_string(std::min(chip_->Spec.ChildrenChipNum, 3)) : ""}});
}

void ChipDetails::ShowClassBonus() {
  const auto& bonuses = chip_->Dynamic.BonusClass;
  std::vector<VessaClass> classes;
  // The position of a flag is the number of its class, so the index can be cast directly.
  for (std::size_t i = 0; i < bonuses.size(); ++i)
    if (bonuses[i]) classes.push_back(static_cast<VessaClass>(i));
  if (classes.empty()) return;
  std::vector<Figure> figures{{"ClassBonus", GetString_UI("chip_details_class_bonus")}};
  constexpr std::size_t mostNames = 2;
  // From many to few: all classes get one common word, three or more get pictures in a single
  // figure, and one or two are written by name, each in its own figure. The player's own class
  // stands out among the names by its colour.
  if (classes.size() == bonuses.size())
    figures.push_back({"Class", RichText::Color(GetString_UI("chip_details_all_class_bonus"), RichText::orange)});
  else if (classes.size() > mostNames)
    figures.push_back(ClassFigure(classes));
  else if (entry_ && !entry_->isReleaseInfo())
    figures.insert(figures.end(), mostNames, {"Class", Known(false, "")});  // which doesn't tell how many there are
  else
    for (const VessaClass each : classes) figures.push_back({"Class", Value(GetName_UI_VessaClass(each), IsOwn(each))});
  rows_.Line(figures);
}

// Finds the chips linked to this one, from the most specific source to the most general: a list
// given by the view, the set being looked at, or else the player's current palette. A chip that is
// in no slot there has no children, and the result is empty.
std::vector<Ref<ChipData>> ChipDetails::Children() const {
  if (view_.children) return *view_.children;
  std::vector<Ref<Chip>> children;
  if (view_.set) {
    // All children of a set lie in one list, so each is kept by its parent slot; empty places are
    // passed over.
    for (auto& slot : view_.set->ChildrenChip)
      if (auto child = ChipIn(slot.ItemNO); child && slot.ParentSlotNo == static_cast<int>(view_.slot))
        children.push_back(child);
  } else if (const int slot = LobbyUtility::FindChipSlot(*chip_); slot >= 0) {
    children = Global::item->GetChildChipList(Global::player->Equipment->PaletteIndex,
                                              static_cast<Definition::Item::ChipSlot>(slot));
  }
  return children;
}

// The dictionary states the highest level as a number. For other chips the top level is written as
// a word: 3 of 5 gives 3, while 5 of 5 gives the word for the maximum. Materials without levels
// have a word of their own.
std::string ChipDetails::AbilityLevel() const {
  const auto& state = chip_->Dynamic;
  if (entry_) return Format(GetString_UI("dict_ability_lv"), state.AbilityMaxLevel);
  const std::string format = GetString_UI("chipequip_ability_lv");
  if (state.AbilityMaxLevel <= 1 && GlobalChip::IsMaterialChip(*chip_))
    return Format(format, GetString_UI("chip_details_none"));
  return state.AbilityLevel < state.AbilityMaxLevel ? Format(format, state.AbilityLevel)
                                                    : Format(format, GetString_UI("chip_details_max"));
}

// Puts name, level, consumption and explanation into a single row. Support chips state a chance
// and active ones the CP they consume; if the type is neither, that part is left out.
void ChipDetails::ShowAbility() {
  const auto& [state, rules] = std::tie(chip_->Dynamic, chip_->Static);
  const std::string title = GetString_UI("chip_details_ability");
  // Returns before anything is looked up, so neither the name nor the cost of an unreleased
  // ability gets into the row.
  if (entry_ && !entry_->isReleaseAbility()) return rows_.Line({{"Ability", title + "\n" + Known(false, "")}});

  const bool isSupport = ChipUtility::Checker::IsSupportChip(state.AbilityType);
  const auto name =
      GetInformation_Name(isSupport ? TextID::Name_Chip_SupportName : TextID::Name_Chip_ActiveName, state.AbilityID);
  const auto explain = GetInformation_ChipExplain(
      isSupport ? TextID::ChipExplain_SupportExplain : TextID::ChipExplain_ActiveExplain, state.AbilityID);
  const std::string gain = Gain(&Parameter::Item::Chip::Dynamic::AbilityLevel);
  std::string level = AbilityLevel();
  // Growth takes the place of the maximum level, so the row shows one or the other after the
  // current level.
  if (!gain.empty())
    level += gain;
  else if (!entry_ && (state.AbilityMaxLevel > 1 || !GlobalChip::IsMaterialChip(*chip_)))
    level += " " + GetString_UI("chipequip_ability_max_level", {{"<%lv>", state.AbilityMaxLevel}});

  // What it consumes or its chance, and what other chips have changed about that.
  auto [costCP, probability] = GlobalChip::CalcChipAbilityCostCpAndProbability(*chip_, Children());
  // When the level has just risen, the chip's own values count and not those changed by other
  // chips. The comparisons below then find no difference, and change stays empty.
  if (!gain.empty()) {
    costCP = static_cast<float>(rules.CostCP);
    probability = rules.CostProbability;
  }
  const int cost = static_cast<int>(costCP);
  std::string consume, change;
  // The difference is written without a sign, as the text around it supplies that. With a base
  // chance of 30 and a current one of 35 it says 5; with 20 CP reduced to 16 it says 4.
  if (isSupport) {
    if (probability != rules.CostProbability)
      change = GetString_UI("chip_details_bonus_value", {{"<%value>", std::abs(probability - rules.CostProbability)}});
    consume = DetailTexts::ChanceOf(probability);
  } else if (ChipUtility::Checker::IsActiveChip(state.AbilityType)) {
    if (cost != rules.CostCP)
      change = GetString_UI("chip_details_bonus_value_minus", {{"<%value>", std::abs(cost - rules.CostCP)}});
    consume = std::to_string(cost);
  }
  if (!consume.empty()) {
    // Growth comes first, then a change by other chips, then plain white.
    const auto color = !gain.empty() ? RichText::yellow : !change.empty() ? RichText::orange : RichText::white;
    consume = "\n" + Format(GetString_UI(isSupport ? "chipequip_rate" : "chipequip_consume_cp"),
                            RichText::Color(consume + (change.empty() ? "" : " " + change), color));
  }
  rows_.Line({{"Ability", title + " " + (name ? name->Name : "") + "\n" + level + consume +
                              (explain ? "\n" + explain->ExplainLong : "")}});
}

// An ability that isn't released yet is still described, but in grey and with a note behind the
// title.
void ChipDetails::ShowReleaseAbility() {
  if (chip_->Spec.GearmaidID < 1 || !chip_->WPCAbiReleaseEffect) return;
  const std::string title = GetString_UI("chip_details_release_ability");
  const std::string text = GetText_UI_GearmaidReleaseAbility(chip_->Spec.GearmaidID);
  rows_.Line({{"ReleaseAbility", chip_->WPCAbiReleaseEffect->isRelease
                                     ? title + "\n" + text
                                     : title + " " + GetString_UI("chip_details_release_ability_not_release") + "\n" +
                                           RichText::Color(text, RichText::grey)}});
}

bool ChipDetails::ShowLimits() {
  // A copy, so that the effects removed for friends stay on the chip itself.
  auto effects = chip_->LimitedEffects->functionParams;
  if (view_.isForFriends) std::erase_if(effects, [](auto& effect) { return effect.friendStatus != 1; });
  // Tested before the heading is added, so there is no heading without effects. The false also
  // keeps the label hidden.
  if (effects.empty()) return false;
  rows_.Line({{"LimitAffect", GetString_UI("chip_details_limit_affect")}});
  const std::string quest = QuestNameOf(*chip_->LimitedEffects);
  // All effects share one quest name, which replaces the placeholder in each explanation. A
  // warning gets its own line just if there is one.
  for (auto& effect : effects)
    rows_.Line({{"Effect", RichText::Color(effect.effectComment, RichText::yellow) + "\n" +
                               Replace(effect.effectExplain, "<%quest>", quest) +
                               (effect.attention.empty() ? "" : "\n" + effect.attention)}});
  return true;
}

namespace {
// Where it is to be had. Nobody gets there as long as the quest is closed, or during a lesson, which hides the menu.
struct WayToQuests : Component {
  Child<UIButton> jump{this, "ChipDropJump"};
  Child<TextMesh> notOpen{this, "NotOpen"};

  // The button keeps its text when it is disabled, so the source can be read even if the way there
  // is closed.
  float Fill(const Tarvex::Common::O::Item::ChipDropSource& source) {
    constexpr float height = 60;
    jump->Write(source.dropText);
    jump->Enable(source.isQuestOpen && Global::quickMenu->IsVisible());
    notOpen->text = source.isQuestOpen ? "" : source.notOpenQuestText;
    return height;
  }
};
}  // namespace

// Looks the chip up by its master number in the list held globally. Without an entry or a source
// there are no rows. The jump row needs a text of its own, but the other sources follow
// regardless.
void ChipDetails::ShowDropSource() {
  const auto& sources = Global::chipDropSouceDataList;
  const auto found = std::ranges::find(sources, ItemSerializer::MasterNO::MasterNOToLong(*chip_),
                                       &Tarvex::Common::O::Response::ChipDropSourceData::masterNo);
  if (found == sources.end() || !found->chipDropSource) return;
  const auto& source = *found->chipDropSource;
  if (!source.dropText.empty()) rows_.Add<WayToQuests>(source);
  rows_.Line({{"Others", source.otherDropText}});
}

// Tells whether there was anything to show, which Fill keeps in hasLinks_. Both ways out with
// false come before the first row, so a false means that nothing was added.
bool ChipDetails::ShowLinkSkill() {
  if (!chip_->ChildSkillEffect) return false;
  const auto& skill = *chip_->ChildSkillEffect;
  const auto row = GetInformation_RashArtsExplain(TextID::ChipExplain_BoostSkillExplain, skill.Abilityid);
  if (!row) return false;
  const bool isKnown = !entry_ || entry_->isReleaseAbility();
  // A flag of 1 has its own condition and any other non-zero flag has none. With 0 the skill
  // number decides: from SpAtkDamageUp upwards it is the one for link skills, below that the
  // common one.
  const std::string condition = row->RashArtsFlg == 1   ? GetString_UI("chip_details_pate_rashskill_conditions")
                                : row->RashArtsFlg != 0 ? ""
                                : skill.SkillID >= static_cast<int>(Definition::LinkSkillFunctionID::SpAtkDamageUp)
                                    ? GetString_UI("chip_details_pate_linkskill_conditions")
                                    : GetString_UI("chip_details_common_linkskill");
  // A negative parentRarity means that no parent is given; the chip's own cost then stands with
  // nothing added.
  const auto cost = view_.parentRarity < 0 ? GlobalChip::LinkCost{skill.SkillCost, 0}
                                           : GlobalChip::GetChildChipLinkCost(*chip_, view_.parentRarity);
  rows_.Line({{"LinkSkill", GetString_UI("chip_details_link_skill") + " " + Known(isKnown, row->ExplainShort)}});
  rows_.Line({{"SlotCost", GetString_UI("chip_details_slot_cost")},
              isKnown ? Figure{.name = "Cost", .text = ToText(cost.GetTotalCost()), .signs = DetailTexts::SignsOf(cost)}
                      : Figure{"Cost", Known(false, "")}});
  // The table writes a line break as a backslash and an n, which are turned into a real one here.
  std::string text = GetString_UI("chip_details_link_skill_affect") + " " + Known(isKnown, condition) + "\n" +
                     Known(isKnown, Replace(row->ExplainLong, "\\n", "\n"));
  if (chip_->Type == TypeID::Mag)
    text += "\n" + Known(isKnown, AbilityLevel()) + Gain(&Parameter::Item::Chip::Dynamic::AbilityLevel);
  rows_.Line({{"Explain", text}});
  return true;
}

// Photon arts and techniques can also be used by the ghost.
bool ChipDetails::ShowGhost() {
  // Both conditions are needed; a link skill alone isn't enough. The false leaves hasLinks_ as
  // ShowLinkSkill has set it.
  if (!chip_->ChildSkillEffect || !ChipUtility::Checker::IsPATEChip(*chip_)) return false;
  const bool isKnown = !entry_ || entry_->isReleaseAbility();
  const bool isArt = chip_->Static.Function == Definition::FunctionID::PhotonArts;
  const std::string kind = GetString_UI(isArt ? "chip_details_ghost_explains_pa" : "chip_details_ghost_explains_te");
  const std::string explains =
      GetString_UI("chip_details_ghost_explains", {{"<%name>", chip_->Name}, {"<%type>", kind}});
  rows_.Line(
      {{"Ghost", GetString_UI("chip_details_ghost_top_title") + " " +
                     Known(isKnown, GetString_UI("chip_details_ghost_conditions")) + "\n" + Known(isKnown, explains) +
                     "\n" + Known(isKnown, AbilityLevel()) + Gain(&Parameter::Item::Chip::Dynamic::AbilityLevel)}});
  return true;
}

void ChipDetails::ShowCredits() {
  const auto row = GetInformation_Illustrator(chip_->Index);
  // The credits are held back as long as the name is, since they would give the chip away.
  if (!row || (entry_ && !entry_->isReleaseName())) return;
  constexpr int longName = 11;
  constexpr float smaller = 20 / 22.0f;
  // The pairs refer to the strings of the row, so row must outlive the loop.
  const std::pair<const char*, const std::string&> credits[]{{"illustrator_label", row->Name}, {"cv_label", row->CV}};
  // The text "NULL" marks a credit that doesn't exist. Names of 11 or more characters are written
  // at 20/22 of the size.
  for (auto& [key, name] : credits)
    if (name != "NULL")
      rows_.Line({{"Credit", GetString_UI(key)},
                  {.name = "Name", .text = name, .size = Length(name) < longName ? 1 : smaller}});
}

// True means that the message is used up, even if a button could do nothing at that moment. The
// favourite button is asked first.
bool ChipDetails::MessageControl(const std::string& message) {
  if (favorite_->MessageControl(message)) return true;
  if (image_->Sent(message)) {
    Run(CoExpand());
  } else if (nextPage_->Sent(message)) {
    // Goes round: with two pages, page_ 1 leads to 2 % 2, which is the first one again.
    Open(pages_[(page_ + 1) % pages_.size()]);
  } else if (message == "ChipDropJump") {
    Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyQuestScene, Definition::Scene::Request::OrderSpecial);
  } else if (message == "MiravelNote") {
    if (onMiravelNote && !Global::quickMenu->sceneParameter.IsOrderSceneName()) onMiravelNote();
  } else {
    return false;
  }
  return true;
}

// Does nothing while the picture is still loading. The menu's visibility is read before the dialog
// opens and restored once it is closed, so a menu that was hidden stays hidden.
Task ChipDetails::CoExpand() {
  if (picture_->loading->IsActive()) co_return;
  auto dialog = New<DialogManager::ExpandChip>();
  dialog->ButtonID = DialogManager::ButtonID::Close;
  dialog->FadeAlfa = 0.8f;
  dialog->chipData = chip_;
  const bool hasMenu = Global::quickMenu->IsVisible();  // the dialog hides it
  co_await Ask(dialog);
  Global::quickMenu->SetVisible(hasMenu);
}

void ChipDetails::OnFrame() {
  constexpr double Turn = 100 / 60.0;  // seconds for a unit of the wave
  // The absolute cosine runs from 1 to 0 and back in about 5.2 seconds, which is pi times Turn. It
  // counts from the opening of the page.
  const auto wave = static_cast<float>(std::abs(std::cos((Clock::Now() - opened_) / Turn)));
  // Stays between 0.3 and 1, so the label can be read at its darkest too, whereas the red frame
  // fades out fully and is invisible without growth.
  limited_->color.a = wave * 0.7f + 0.3f;
  redFrame_->color = {1, 0.25f, 0.2f, hasGrown_ ? wave : 0};
}
