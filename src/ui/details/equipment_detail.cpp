/*
 * Fills a details column for a weapon or a unit. Each Show works out the item's figures at the
 * player's level, compares them with what is worn in the palette in use and with the full values,
 * then adds its lines one after another. The abilities and the sum of their corrections follow
 * only for a Corvanth character. SumOf adds those corrections up by place and ShowCorrections
 * turns the places into texts. Both Show methods answer whether the player has mastered the item.
 */
#include "ui/details/equipment_detail.hpp"

#include <algorithm>
#include <cmath>

#include "base/rich_text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item.hpp"
#include "definitions/system_error.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/attribute_resonance.hpp"
#include "status/gearmaid_boost.hpp"
#include "status/palette_effects.hpp"
#include "ui/details/detail_texts.hpp"
#include "ui/ui_meter.hpp"

using namespace Parameter::Item;
using namespace Contents::Text::Database;
using namespace Contents::Regulation::Database;
using namespace DetailTexts;
using Definition::MagicAttribute;
using Definition::VessaClass;
using Definition::Item::ElementType;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using EquipmentDetail::Corrections;
using Figure = DetailColumn::Figure;
using Figures = DetailColumn::Figures;
using Three = std::array<int, 3>;  // with strikes, fire arms and techniques, or against them

namespace {
// A figure with the caption that the game has for it.
Figure Captioned(const char* name, const char* caption, const std::string& value) {
  return {name, GetString_UI(caption) + " " + value};
}

std::string Special(int value) { return "<color=#e25f04>" + std::to_string(value) + "</color>"; }

// Figures beside those of what the player wears, and up to what they grow with the player's level.
std::array<std::string, 3> Compared(const Three& values, const Three& worn, const Three& full, bool isMastered) {
  std::array<std::string, 3> texts;
  for (std::size_t i = 0; i < texts.size(); ++i) {
    // 320 against a worn 300 takes the Up text, 280 the Down text. Equal values take Even, so a
    // caller that wants no comparison passes the same figures as values and worn.
    const char* key = values[i] > worn[i]   ? "ItemDetail_Parameter_AtkDefUp"
                      : values[i] < worn[i] ? "ItemDetail_Parameter_AtkDefDown"
                                            : "ItemDetail_Parameter_AtkDefEven";
    texts[i] = With(key, values[i]);
    // The full value follows only while mastery is incomplete, and not behind a figure of 0.
    if (!isMastered && values[i] != 0) texts[i] += With("ItemDetail_Parameter_Mastery", full[i]);
  }
  return texts;
}

// The callers pass the whole percentage, not the gain: a table value of 50 arrives here as 150.
void ShowGrinding(DetailColumn& column, int grind, int percent) {
  column.Line({Captioned(
      "Strengthen", "ItemDetail_Parameter_StrengthenCaption",
      GetString_UI("ItemDetail_Parameter_Strengthen", {{"<%parameter1>", grind}, {"<%parameter2>", percent}}))});
}
void ShowExtension(DetailColumn& column, int level) {
  if (level == 0) return;
  column.Line({Captioned("Extend", "ItemDetail_Parameter_ExtendCaption", With("ItemDetail_Parameter_Even", level))});
}

// With a star once the player gets all that the item can give, which it answers.
bool ShowMastery(DetailColumn& column, int percent, int level, const char* star, bool isBoosted = false) {
  // PercentOf has no upper bound, so a result above 100 has to count as mastered too.
  const bool isMastered = percent >= 100;
  const std::string text =
      !isMastered
          ? GetString_UI("ItemDetail_EquipSkill_Insufficiency", {{"<%parameter1>", percent}, {"<%parameter2>", level}})
          : GetString_UI(isBoosted ? "ItemDetail_EquipSkill_ForceSufficiently" : "ItemDetail_EquipSkill_Sufficiently");
  Figure mastery = Captioned("Mastery", "ItemDetail_EquipSkill_TitleCaption", text);
  if (isMastered) mastery.icon = star;
  column.Line({mastery});
  return isMastered;
}

// Name and explanation are one text with a line break between them, so that FigureLine counts
// their rows together: at least 2 * 24 + 20 = 68 in height.
void ShowAbility(DetailColumn& column, const std::string& nameKey, const std::string& name, const std::string& explain,
                 const std::string& icon) {
  column.Line({{"Ability", With(nameKey, name) + "\n" + With("ItemDetail_Ability_Explain", explain), icon}});
}

using Potential = Ref<const Contents::Text::Explain::Information>;
// The heading appears only if a potential or an ability follows it. The potential comes first and
// is optional; units pass none.
void ShowAbilities(DetailColumn& column, const std::vector<Element>& abilities, bool canAwake,
                   const Potential& potential = nullptr) {
  if (potential || !abilities.empty()) column.Line({{"Title", "Abilities"}});
  if (potential) ShowAbility(column, "ItemDetail_Ability_NamePotential", potential->Name, potential->Explain, "a6");
  constexpr int firstAwakening = 51, lastAwakening = 58;
  for (auto& ability : abilities) {
    // The range of types counts only within these two families and for items that can awake. Type
    // 53 gets icon_awake_sp_ability_3, and the others stand without an icon.
    const bool isAwakening = canAwake && ability.Type >= firstAwakening && ability.Type <= lastAwakening &&
                             (ability.Family == ElementType::UserSkill || ability.Family == ElementType::UserSkill2);
    ShowAbility(column, "ItemDetail_Ability_Name", ability.Text ? ability.Text->Name : "",
                ability.Text ? ability.Text->Explain : "",
                isAwakening ? Format("icon_awake_sp_ability_{0}", ability.Type - firstAwakening + 1) : "");
  }
}

// Places 0 to 8 hold the gains of boosters, 9 to 11 the resistance to strikes, fire arms and
// techniques, and 12 to 17 that to the elements from fire to dark. Both arrays in SumOf and the
// keys in ShowCorrections have to keep to this order.
constexpr std::size_t FirstResist = 9, FirstElement = 12;  // of the corrections

// Abilities of other families than these two add nothing. errorCode tells which caller met a
// resistance without a row.
Corrections SumOf(const std::vector<Element>& abilities, SystemErrorCode::UID errorCode) {
  Corrections sums{};
  for (auto& ability : abilities) {
    if (ability.Family == ElementType::Booster) {
      const auto row = GetInformation_ElementBooster(ability.ID);
      if (!row) continue;
      const std::array gains{row->Strike,   row->FireArm, row->Technic, row->Skill, row->Defense,
                             row->Reflexes, row->Mental,  row->HP,      row->PP};
      for (std::size_t i = 0; i < gains.size(); ++i) sums[i] += gains[i];
    } else if (ability.Family == ElementType::Resist) {
      using enum Definition::Item::ElementResistType;
      const auto row = GetInformation_ElementResist(ability.ID);
      // A missing resistance is handed to SystemError and then left out of the sum, whereas a
      // missing booster is passed over without a word.
      SystemError::IsCheck(row != nullptr, errorCode, "ContentsDatabase.GetElementResistInformation() returns null.",
                           true);
      if (!row) continue;
      static constexpr std::array types{Strike, FireArm, Technic, Fire, Ice, Thunder, Wind, Light, Dark};
      const auto type = static_cast<Definition::Item::ElementResistType>(row->ElType);
      // Ice is place 4 of the types, so its value goes to 9 + 4 = 13. All matches at every place
      // and adds its value to the nine of them.
      for (std::size_t i = 0; i < types.size(); ++i)
        if (type == types[i] || type == All) sums[FirstResist + i] += row->ElValue;
    }
  }
  return sums;
}

void ShowGamma(DetailColumn& column, const Weapon::Dynamic& state) {
  constexpr int firstLimit = Definition::Item::GammaWeapon::GrindBase,
                lastLevel = Definition::Item::GammaWeapon::GrindMax;
  // The limit moves up with the magnification, from GrindBase towards GrindMax. Once it gets there
  // the text for the highest limit is used.
  const int limit = state.Magnification + firstLimit;
  column.Line({Captioned("Strengthen", "ItemDetail_Parameter_StrengthenCaption",
                         GetString_UI(limit >= lastLevel ? "ItemDetail_Parameter_gamma_max_Strengthen"
                                                         : "ItemDetail_Parameter_gamma_Strengthen",
                                      {{"<%parameter1>", state.Grind}, {"<%parameter2>", limit}}))});

  // At a limit the last point is missing until the weapon has been unlocked.
  const bool isAtLimit = state.GammaNextExp == 1 && state.Grind == limit && limit >= firstLimit && limit < lastLevel;
  const bool isFull = state.Grind == lastLevel;
  // One row with a number and a meter, 24 + 20 = 44 high. It is declared here because nothing else
  // uses it.
  struct Experience : Component {
    Child<TextMesh> next{this, "Exp"};
    Child<UIMeter> meter{this, "MeterCurrent"};
    float Fill(const std::string& text, int max, int current) {
      next->text = text;
      // The maximum is at least 1, so that the meter never gets an empty range, even when nothing
      // has been gained and nothing is missing.
      meter->StartMeter(static_cast<float>(std::max(max, 1)), static_cast<float>(current));
      return FigureLine::RowHeight + FigureLine::Margin;
    }
  };
  // The limit has to be asked first: GammaNextExp is 1 there and would otherwise be shown as a
  // plain number. The meter runs to what is gained plus what is missing, so 30 gained with 70 to
  // go stands at 30 of 100. At the last level it gets 1 of 1 and is full.
  column.Add<Experience>(isAtLimit                 ? GetString_UI("ItemDetail_GammaExp_Grindable")
                         : state.GammaNextExp != 0 ? std::to_string(state.GammaNextExp)
                                                   : GetString_UI("ItemDetail_GammaExp_MaximumGrind"),
                         isFull ? 1 : state.GammaExp + state.GammaNextExp, isFull ? 1 : state.GammaExp);
}

// The look is stored as the number of another item, without a sub type, for which 0 is passed. If
// the database has no such item the name stays empty.
void ShowLook(DetailColumn& column, const Weapon::Dynamic& state) {
  const auto kind = static_cast<KindID>(state.ModelKind);
  const auto look = GetInformation_Item(GetTextID(kind, state.ModelType), kind, state.ModelType, 0, state.ModelIndex);
  column.Line({Captioned("WeaponTrace", "ItemDetail_Parameter_WeaponTraceCaption",
                         With("ItemDetail_Parameter_WeaponTraceName", look ? look->Name : ""))});
}

void ShowElement(DetailColumn& column, const Weapon::Dynamic& state, const Weapon::BaseData* worn, bool isCompare) {
  std::string value = std::to_string(state.AttributeValue);
  const bool isSame = worn && worn->Dynamic.Attribute == state.Attribute;
  // Orange marks an element that the worn weapon lacks or has less of, aqua one of which it has
  // more; equal values keep their colour. The second branch may use worn without a check: with
  // isCompare set it is reached only if isSame holds, and that needs a worn weapon.
  if (isCompare && (!isSame || worn->Dynamic.AttributeValue < state.AttributeValue))
    value = RichText::Color(value, RichText::orange);
  else if (isCompare && worn->Dynamic.AttributeValue > state.AttributeValue)
    value = RichText::Color(value, RichText::aqua);
  const std::string key = "ItemDetail_Parameter_Attr" + ToText(state.Attribute);
  column.Line({{"Attribute", GetString_UI(key) + " " + value, IconOf(state.Attribute)}});
}

// isWearer is indexed by the value of the class, while the list in the loop sets the order on the
// screen.
void ShowClasses(DetailColumn& column, const std::array<bool, 8>& isWearer) {
  using enum VessaClass;
  const char* caption = "ItemDetail_EquipCondition_JobCaption";
  Figures classes;
  for (VessaClass each : {Hunter, Fighter, Ranger, Gunner, Force, Techter, Braver, Bouncer})
    if (isWearer[static_cast<std::size_t>(each)]) {
      classes.push_back(
          Captioned("Class", caption, With("ItemDetail_EquipCondition_ClassName", GetName_UI_VessaClass(each))));
      classes.back().icon = GetIdentifer_UI_VessaIcon(each);
    }
  // Eight single entries give way to one for all classes. This has to happen before the caption is
  // inserted, which would change the count.
  if (classes.size() == isWearer.size())
    classes = {Captioned("Class", caption, GetString_UI("ItemDetail_EquipCondition_AllClass"))};
  classes.insert(classes.begin(), {"Caption", GetString_UI("ItemDetail_EquipCondition_TitleCaption")});
  // The caption takes a place of its own: five classes make a line of the caption and three, then
  // one of two.
  column.Lines(classes, 4);
}

// What the companion of the weapon adds while its chip is in the palette; in grey while it isn't.
void ShowCompanions(DetailColumn& column, const Ref<Weapon::BaseData>& weapon) {
  // Adds nothing for a weapon without such a boost.
  GameCalc::GearmaidBoost boost;
  if (!boost.CalcGearmaidBoost(weapon)) return;
  // Null while no boost works in the palette in use. That decides both the colour of the texts and
  // which rows are listed below.
  const auto active = boost.GetGearmaidBoostParameter(Global::player->Equipment->PaletteIndex);
  auto figure = [&](const std::string& name, const FormatArgument& value) {
    const std::string text = With("ItemDetail_WPCBoost_" + name, value);
    return Figure{name, active ? text : RichText::Color(text, RichText::grey)};
  };
  column.Line({figure("Caption", "")});
  // A working boost is shown alone. Otherwise the list of possible ones is gone through, and of
  // these only the rows for a base chip are shown, in grey.
  for (auto& row : active ? std::vector{active} : boost.GearmaidBoostInformationList) {
    if (!active && !row->IsBaseChip) continue;
    const auto chip = GetInformation_Name(GetTextID(KindID::Chip, row->Chip_Type), row->Chip_Index);
    Figures gains{figure("ChipName", chip ? chip->Name : "")};
    for (auto& [name, value] : GameCalc::GearmaidBoost::GainsOf(*row)) gains.push_back(figure(name, value));
    // The name counts as a figure, so the first line has room for two gains beside it.
    column.Lines(gains, 3);
  }
}
}  // namespace

// The weapon must not be null. The answer is also false when the weapon isn't compared, however
// well it is mastered, because mastery is then not shown.
bool EquipmentDetail::Show(DetailColumn& column, const Ref<Weapon::BaseData>& weapon, bool isCompare) {
  const auto& [state, spec] = std::tie(weapon->Dynamic, weapon->Spec);
  const auto& [kind, type, sub, index] = static_cast<const MasterNO&>(*weapon);
  const bool isTact = type == TypeID::WeaponTact;  // leads pets: nobody masters it
  // From here on isCompare also means that it is no tact: such a weapon shows its full values and
  // gets no line for mastery.
  isCompare &= !isTact;
  const int level = Global::player->Amass.Level;
  const auto worn = Global::item->Weapon(Global::player->Equipment->PaletteIndex);

  const GameCalc::PaletteEffects effects(weapon, false);
  const GameCalc::MasteryLevelWeapon mine(*weapon, level, effects.boost.isActive);
  const GameCalc::WeaponFigures figures(spec);
  Three full;
  // Rounded down after the multiplication: 301 * 1.5 is 451.5 and becomes 451.
  for (std::size_t i = 0; i < full.size(); ++i) full[i] = To<int>(std::floor(figures.Max[i] * figures.GrindMax[i]));
  // The strongest figure stands for the whole weapon, so a kind of attack that it lacks doesn't
  // lower the percentage. With {300, 0, 0} and 600 to reach it is 50.
  const int percent =
      PercentOf(std::ranges::max(mine.Max), To<int>(std::ranges::max(figures.Max) * spec.GrindStrikeMax));
  // Stays at zero if no weapon is worn, so that whatever the new one has counts as better.
  Three other{};
  if (worn) other = GameCalc::MasteryLevelWeapon(*worn, level, GameCalc::WeaponBoost(worn).isActive).Max;
  // Without a comparison the full values are set against themselves, which picks the Even texts
  // and adds no second number.
  auto powers = isCompare ? Compared(mine.Max, other, full, percent >= 100) : Compared(full, full, full, true);

  // Some weapons gain from the player's elements.
  const auto elements = Parameter::Player::Attribute::Min(effects.Attribute(),
                                                          GameCalc::AttributeMaxValue(effects.MaxAttribute()).Values());
  GameCalc::AttributeResonance one;
  GameCalc::AllAttributeResonance all;
  const bool hasOne = one.CalcAttributeResonance(*weapon, elements);
  const bool hasAll = all.CalcAllAttributeResonance(*weapon, elements);
  // If both resonances apply, the one of all elements takes precedence, here as with the buttons
  // below.
  const Three& gains = hasAll ? all.Max : one.Max;
  // A gain is left out where the weapon's own figure is 0: gains of {20, 20, 20} on {300, 0, 0}
  // add +20 to strikes alone. A tact is judged by its full values, since those are what it shows.
  for (std::size_t i = 0; i < gains.size(); ++i)
    if (gains[i] != 0 && (isTact ? full : mine.Max)[i] != 0)
      powers[i] += "<color=red>+" + std::to_string(gains[i]) + "</color>";

  column.Line({{"Title", GetString_UI("ItemDetail_Parameter_TitleCaption")}});
  column.Line({{"Strike", powers[0]}, {"FireArm", powers[1]}, {"Technic", powers[2]}});
  if (state.Attribute != MagicAttribute::None) ShowElement(column, state, worn.get(), isCompare);
  if (spec.IsGammaWeapon)
    ShowGamma(column, state);
  else
    ShowGrinding(column, state.Grind,
                 100 + GetValue_GrindMagnification(GrindMagnificationType::Weapon,
                                                   static_cast<uint32_t>(weapon->Rarity), state.Grind));
  ShowExtension(column, spec.ExtendLevel);
  if (state.ModelChangeFlag) ShowLook(column, state);

  const std::string icon = IconOf(state.Attribute);
  const int rate = one.attributeResonanceRate;
  // At most one of these three buttons appears. A resonance hides the one for mastery, and a rate
  // of 0 leaves the button without a figure.
  if (hasAll)
    column.ButtonLine("AllAttributeResonance", {});
  else if (hasOne)
    column.ButtonLine("AttributeResonance", rate == 0 ? Figures{} : Figures{{"Rate", Special(rate) + "%", icon}});
  else if (GetAttenuationRate_MasteryLevel(kind, type, sub, index))
    column.ButtonLine("MasteryLevel", {});
  const auto cheaper = GetInformation_ChipCostDownItem(kind, type, sub, index);
  // Independent of the buttons above. A weapon without a row counts as a saving of 0, and 0 gives
  // no button. A weapon without an element gets the button but no figure.
  if (const int value = cheaper ? GetDownCost_ChipCostDownParam(state.Grind, cheaper->CostDownLv) : 0)
    column.ButtonLine("ChipCostDown", icon.empty() ? Figures{} : Figures{{"Less", Special(value), icon}});

  if (!isTact) ShowClasses(column, weapon->EquipInformation.EquipableClass);
  // ShowMastery both adds the line and gives the answer, so isCompare has to stand first: when it
  // is false the line is not added.
  const bool isMastered =
      isCompare && ShowMastery(column, percent, mine.MasteryLevel,
                               effects.boost.isActive ? "MasterStar2" : "MasterStar1", effects.boost.isActive);
  ShowCompanions(column, weapon);
  if (!Global::player->IsCorvanthCharacter()) return isMastered;  // the rest only matters in the sibling game
  ShowAbilities(column, state.ElementList, spec.IsAwakening, state.Potential);
  ShowCorrections(column, SumOf(state.ElementList, SystemErrorCode::CODE_0008));
  return isMastered;
}

bool EquipmentDetail::Show(DetailColumn& column, const Addon::BaseData& unit,
                           std::optional<Definition::Item::UnitSlot> slot) {
  const auto& [state, spec] = std::tie(unit.Dynamic, unit.Spec);
  const auto& [kind, type, sub, index] = static_cast<const MasterNO&>(unit);
  const int level = Global::player->Amass.Level;
  // Used for this unit and for the worn one, so that both are measured at the same level of the
  // player.
  auto defenses = [level](const Addon::BaseData& one) {
    const GameCalc::MasteryLevelAddon mine(one, level);
    return Three{mine.Defense, mine.Reflexes, mine.Mental};
  };
  const Three mine = defenses(unit);
  auto grown = [](int value, float by) { return To<int>(std::floor(static_cast<float>(value) * by)); };
  const Three full{grown(spec.Defense, spec.GrindDefense), grown(spec.Reflexes, spec.GrindReflexes),
                   grown(spec.Mental, spec.GrindMental)};
  // As with weapons the strongest figure stands for the whole, here with the factor for strikes.
  const int percent =
      PercentOf(std::ranges::max(mine), grown(std::max({spec.Defense, spec.Reflexes, spec.Mental}), spec.GrindDefense));

  // Most units have a slot of their own. One for any slot is compared where it is to go.
  if (type >= TypeID::AddonRear && type <= TypeID::AddonLeg)
    slot = static_cast<Definition::Item::UnitSlot>(static_cast<int>(type) - static_cast<int>(TypeID::AddonRear));
  // Without a slot the unit is compared with itself and gets the Even texts. In a known slot that
  // is empty the others are zeros, and what the unit has counts as better. A slot taken from the
  // type relies on types and slots having the same order: the type after AddonRear is slot 1.
  Three other = mine;
  if (slot) {
    const auto worn = std::dynamic_pointer_cast<Addon::BaseData>(
        Global::item->GetAddonData(Global::player->Equipment->PaletteIndex, *slot));
    other = worn ? defenses(*worn) : Three{};
  }
  const auto texts = Compared(mine, other, full, percent >= 100);
  column.Line({{"Title", GetString_UI("ItemDetail_Parameter_TitleCaption")}});
  column.Line({{"StrikeDefence", texts[0]}, {"FireArmDefence", texts[1]}, {"TechnicDefence", texts[2]}});
  ShowGrinding(column, state.Grind,
               100 + GetValue_GrindMagnification(GrindMagnificationType::AddOn, static_cast<uint32_t>(unit.Rarity),
                                                 state.Grind));
  ShowExtension(column, spec.ExtendLevel);

  // May be null. The row is used again further down for the damage cut, which doesn't depend on
  // the element.
  const auto limits = GetInformation_SpecialEquipmentLimitBreakUnit(kind, type, sub, index);
  if (limits && limits->Attribute != 0 && limits->AttributeValue > 0) {
    // The table counts elements from 1 and has 0 for none, hence the 1 taken off for the icon: 1
    // becomes the element with the value 0. Numbers above Max get the button without a figure.
    const bool isElement = limits->Attribute <= static_cast<int>(MagicAttribute::Max);
    column.ButtonLine("AttributeLimitBreak", isElement
                                                 ? Figures{{"More", Special(limits->AttributeValue),
                                                            IconOf(static_cast<MagicAttribute>(limits->Attribute - 1))}}
                                                 : Figures{});
  }
  if (const auto row = GetInformation_SpecialEquipmentLimitBreakUnit_CP(kind, type, sub, index))
    column.ButtonLine("CPLimitBreak", {{"More", Special(row->CPLimitBreak)}});
  if (const auto row = GetInformation_SpecialEquipmentLimitBreakUnit_ResistAbnormal(kind, type, sub, index)) {
    static constexpr std::array icons{"tuikakouka_01", "tuikakouka_02", "tuikakouka_03",
                                      "tuikakouka_06", "tuikakouka_04", "tuikakouka_05"};  // by element
    // Counted from 1 as well: type 4 is place 3 and gets tuikakouka_06. A type of 0 turns into a
    // huge number and ends, like one past the table, in a button without a figure.
    const auto ailment = static_cast<std::size_t>(row->ResistAbnormalType - 1);
    column.ButtonLine("AbnormalResistUp",
                      ailment < icons.size()
                          ? Figures{{"Protection", Special(row->AbnormalResistValue), icons[ailment]}}
                          : Figures{});
  }
  if (limits && limits->DamageCut > 0)
    column.ButtonLine("FirstLimitedArmor",
                      {{"Protection", Special(limits->DamageCut) + GetString_UI("ItemDetail_option_06")}});
  // Unlike a weapon, a unit gets this line whether or not there was anything to compare it with.
  const bool isMastered =
      ShowMastery(column, percent, GameCalc::MasteryLevelAddon(unit, level).MasteryLevel, "MasterStar");

  if (!Global::player->IsCorvanthCharacter()) return isMastered;
  const Corrections corrections = SumOf(state.ElementList, SystemErrorCode::CODE_0009);
  // In the order of MagicAttribute from 0 on and of the corrections from FirstElement on, as the
  // loop uses one index for all three.
  const std::array resists{spec.ResistFire, spec.ResistIce,   spec.ResistThunder,
                           spec.ResistWind, spec.ResistLight, spec.ResistDark};
  Figures shown;
  // The unit's own resistance and that of its abilities are shown as one number: 3 against fire
  // and 2 from place 12 make 5. The 2 appears again among the bonuses below.
  for (std::size_t i = 0; i < resists.size(); ++i) {
    const std::string element = ToText(static_cast<MagicAttribute>(i));
    shown.push_back({element, With("ItemDetail_AttrTolerant_Percent" + element,
                                   To<int>(resists[i]) + corrections[FirstElement + i])});
  }
  column.Line({{"Title", GetString_UI("ItemDetail_AttrTolerant_TitleCaption")}});
  column.Lines(shown, 3);
  ShowSkill(column, state.skillId, state.skillLevel);
  ShowAbilities(column, state.ElementList, true);
  ShowCorrections(column, corrections);
  return isMastered;
}

void EquipmentDetail::ShowCorrections(DetailColumn& column, const Corrections& corrections) {
  static constexpr std::array keys{"Attack",
                                   "Shooting",
                                   "Sorcery",
                                   "Skill",
                                   "AttackDefence",
                                   "ShootingDefence",
                                   "SorceryDefence",
                                   "HP",
                                   "PP",
                                   "AttackReduction",
                                   "ShootingReduction",
                                   "SorceryReduction",
                                   "Fire",
                                   "Ice",
                                   "Thunder",
                                   "Wind",
                                   "Light",
                                   "Dark"};
  Figures shown;
  // Corrections of 0 are left out. The sign is put before the absolute value because the minus
  // used here is a wide one, which to_string wouldn't give.
  for (std::size_t i = 0; i < corrections.size(); ++i)
    if (const int value = corrections[i])
      shown.push_back({keys[i], With(std::string("ItemDetail_Correction_") + keys[i],
                                     (value > 0 ? "+" : "－") + std::to_string(std::abs(value)))});
  // Without this an item that corrects nothing would get a heading with no lines below it.
  if (shown.empty()) return;
  column.Line({{"Title", "Bonuses"}});
  column.Lines(shown, 2);
}

void EquipmentDetail::ShowSkill(DetailColumn& column, int id, int level) {
  // An id below 1 means no skill and isn't looked up. A skill that is unknown or has no name adds
  // nothing, not even the heading.
  const auto skill = id < 1 ? nullptr : GetInformation_Explain(Contents::TextID::Explain_SkillRing, std::to_string(id));
  if (!skill || skill->Name.empty()) return;
  column.Line({{"Title", "Ring skill"}});
  ShowAbility(column, "ItemDetail_Ability_NamePotential", Format("{0}Lv.{1}", skill->Name, level), skill->Explain,
              "ringskill_icon");
}
