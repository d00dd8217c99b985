#include <algorithm>
#include <map>

#include "base/format.hpp"
#include "content/records/regulation_chip.hpp"
#include "content/records/text.hpp"
#include "content/text_database.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/function_id.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/sp_attack_id.hpp"
#include "model/item/chip.hpp"
#include "model/item/master_no.hpp"
#include "model/item/words.hpp"
#include "net/messages/chip.hpp"
#include "stand_in/content/arts.hpp"
#include "stand_in/content/companions.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Contents::Regulation;
using Definition::SpAttackID;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
using Definition::FunctionID;
constexpr struct {
  int id;
  const char* name;
  FunctionID function;
  float percent, more;  // what it does to the player's attacks, for ten seconds
} Abilities[]{{1, "Steady Hand", FunctionID::AtkPowerUp_Avoid, 30, 20},  // the chips have them in turn
              {2, "Quick Eye", FunctionID::JAStrengthen_JAParamUp, 25, 0}};
// What the first chip of a palette does, in short.
constexpr std::pair<FunctionID, const char*> Effects[]{
    {FunctionID::AtkPowerUp_Avoid, "Stronger attacks, fewer hits taken"},
    {FunctionID::JAStrengthen_JAParamUp, "Stronger blows when they come in time"},
    {FunctionID::PhotonArts, "A photon art"},
    {FunctionID::Technic, "A technique"}};
constexpr int LentAbility = 3;  // a photon art
// Some chips have a technique of their own.
constexpr int FirstTechnique = 10;
constexpr struct {
  SpAttackID id;
  const char* name;
  int cost;
} Techniques[]{{SpAttackID::TEC_Nafoie, "Rain of Embers", 20},  {SpAttackID::TEC_Gizan, "Whirling Leaves", 15},
               {SpAttackID::TEC_Nazonde, "Standing Storm", 10}, {SpAttackID::TEC_Grantz, "Falling Light", 25},
               {SpAttackID::TEC_Megido, "Drifting Night", 20},  {SpAttackID::TEC_Resta, "Shared Meal", 30},
               {SpAttackID::TEC_Nabarta, "Cold Breath", 10}};
// What a chip does under another one, by its ability.
constexpr struct {
  Definition::FunctionParamTypeID raised;
  int percent;
  const char *name, *figure;
} LinkSkills[]{{Definition::FunctionParamTypeID::Attack, 5, "Strength", "Attack"},
               {Definition::FunctionParamTypeID::Defence, 10, "Guard", "Defence"}};
const auto& LinkSkillOf(int ability) { return LinkSkills[static_cast<std::size_t>(ability) % std::size(LinkSkills)]; }
constexpr int HighestLevel = 30, HighestReleased = 40, HighestAwakened = 60;

// What there is in this world. Its index is its place here, from 1.
constexpr struct {
  TypeID type;
  const char* name;
  int rarity, element, cost;  // a child chip costs its parent a third of its rarity
  int count = 0;              // of material that a new character has
  int nextForm = 0;           // the index of what it can be released to
  bool isForNewcomers = true;
  int companion = 0;  // who lives in it
  SpAttackID technique{};
} Chips[]{{TypeID::SpecialVessa, "Ember", 3, 1, 6, 0, 11, true, 1},
          {TypeID::SpecialVessa, "Frost", 3, 2, 6, 0, 0, true, 2},
          {TypeID::Darker, "Night", 5, 6, 9},
          {TypeID::Darker, "Thorn", 2, 6, 4},
          {TypeID::Native, "Grove", 4, 4, 7, 0, 0, true, 0, SpAttackID::TEC_Gizan},
          {TypeID::Dragon, "Scale", 7, 1, 12, 0, 0, true, 0, SpAttackID::TEC_Nafoie},
          {TypeID::Mecha, "Relay", 4, 3, 8, 0, 0, true, 0, SpAttackID::TEC_Nazonde},
          {TypeID::Item, "Bread", 1, 0, 2, 0, 0, true, 0, SpAttackID::TEC_Resta},
          {TypeID::Extra, "Tower", 10, 5, 15, 0, 0, true, 0, SpAttackID::TEC_Grantz},
          {TypeID::Legend, "Star", 13, 5, 20},
          {TypeID::SpecialVessa, "Blaze", 5, 1, 8, 0, 0, false, 1},
          {TypeID::StrengthMaterial, "Whetstone", 3, 0, 0, 8},
          {TypeID::EvolutionMaterial, "Spark", 3, 0, 0, 3},
          {TypeID::AwakeningMaterial, "Dawn Dust", 5, 0, 0, 6},
          {TypeID::AwakeningSkillMaterial, "Dusk Dust", 5, 0, 0, 6},
          {TypeID::Native, "Gale", 6, 4, 10, 0, 0, false},
          {TypeID::Mecha, "Quartz", 5, 2, 8, 0, 0, false, 0, SpAttackID::TEC_Nabarta},
          {TypeID::Darker, "Gloom", 6, 6, 11, 0, 0, false, 0, SpAttackID::TEC_Megido},
          {TypeID::SpecialVessa, "Joss", 4, 3, 7, 0, 0, false, 91001},
          {TypeID::Native, "Canopy", 11, 4, 16, 0, 0, false},
          {TypeID::Dragon, "Glacier", 12, 2, 18, 0, 0, false}};
constexpr int Spark = 13;
constexpr int FirstArt = 101;  // chips and abilities for whoever wants to try an art, beside those above
constexpr int LessonChip = 2401, LessonMaterial = 6401;  // the client knows them by these numbers

constexpr struct {
  int id;
  const char *name, *effect;
} Skills[]{{1, "Sharp Edge", "Element up"}, {2, "Warm Heart", "HP up"}, {9, "Light Load", "Cost down"}};

Ref<ChipExAwakening> MakeAwakening() {
  auto awakening = New<ChipExAwakening>();
  awakening->isAwakening = true;
  awakening->baseMaxLevel = HighestLevel;
  for (auto& skill : Skills)
    awakening->skills.push_back({.skillId = skill.id, .maxLevel = 3, .values = {skill.id == 9 ? 0 : 10, 1}});
  return awakening;
}

int AbilityOf(std::size_t place) {
  const auto* technique = std::ranges::find(Techniques, Chips[place].technique, [](auto& one) { return one.id; });
  return technique == std::end(Techniques) ? Abilities[place % std::size(Abilities)].id
                                           : FirstTechnique + static_cast<int>(technique - Techniques);
}

Ref<ChipExParams> MakeExtras(std::size_t place) {
  const auto& chip = Chips[place];
  auto extras = New<ChipExParams>();
  extras->cost = chip.cost;
  extras->element = chip.element;
  const bool isReleased =
      std::ranges::count(Chips, static_cast<int>(place) + 1, [](auto& one) { return one.nextForm; });
  extras->maxlevel = isReleased ? HighestReleased : HighestLevel;
  extras->abilityid = AbilityOf(place);
  extras->leveluptable = extras->paramuptable = 1;
  extras->elementgrowth = extras->hpgrowth = extras->tpgrowth = 1;
  extras->synthesisparam = (chip.type == TypeID::StrengthMaterial ? 300 : 100) * chip.rarity;
  extras->elementbase = 10 + chip.rarity;
  extras->hpbase = 5 * chip.rarity;
  extras->cpbase = chip.rarity;
  extras->gearmaidID = chip.companion;
  extras->chipSlotNum = std::min(chip.rarity / 2, 3);
  extras->boostSkill = New<ChipBoostSkill>();
  extras->boostSkill->skillCost = chip.rarity / 3;
  extras->boostSkill->skillType = static_cast<int32_t>(Definition::LinkSkillFunctionID::PlayerParamUp1);
  extras->boostSkill->skillParam1 = static_cast<int32_t>(LinkSkillOf(extras->abilityid).raised);
  extras->boostSkill->skillValue1 = LinkSkillOf(extras->abilityid).percent;
  extras->boostSkill->abilityid = extras->abilityid;
  if (chip.nextForm != 0) {
    extras->evolutionid = chip.nextForm;
    extras->releasematerialid1 = extras->releasematerialid2 = Spark;
  }
  if (chip.type == TypeID::Legend) {
    extras->maxAwakeningNum = static_cast<int>(std::size(Skills));
    extras->awakeningParamUpTable = 1;
    extras->chipAwakening = MakeAwakening();
  }
  return extras;
}

// How chips grow, and what that costs.
void AddGrowth(StandInContent& content) {
  Chip_ExpBonusParameter::Format needed;
  Chip_ExperienceMagnificationParameter::Format given;
  Chip_GrindPaymentParameter::Format prices;
  Chip_GrowthParameter::Format growth;
  int sum = 0;
  for (int level = 1; level <= HighestAwakened; ++level) {
    const auto LV = static_cast<uint8_t>(level);
    const int next = level == 1 ? 0 : 50 * level;
    sum += next;
    needed.Information.push_back({.LV = LV, .SumExps = {sum}, .NextExps = {next}});
    given.Information.push_back({.LV = LV, .Ratio = 1 + 0.1f * static_cast<float>(level - 1)});
    auto& price = prices.Information.emplace_back();
    price.LV = LV;
    for (int rarity = 1; rarity <= 13; ++rarity) price.Values.push_back(10 * rarity + level);
    const int gain = level == 1 ? 0 : 1;
    growth.Information.push_back({.LV = LV, .Attributes = {gain}, .HPs = {2 * gain}, .CPs = {level % 3 == 0}});
  }
  content.regulation.Add(Contents::RegulationID::Chip_ExpBonusParameter, needed);
  content.regulation.Add(Contents::RegulationID::Chip_ExperienceMagnificationParameter, given);
  content.regulation.Add(Contents::RegulationID::Chip_GrindPaymentParameter, prices);
  content.regulation.Add(Contents::RegulationID::Chip_GrowthParameter, growth);

  Chip_AbilityStrengthParameter::Format strengths;
  for (int level = 1; level <= 5; ++level)
    strengths.Information.push_back({.Lv = static_cast<uint8_t>(level), .Values = {1, 2, 3, 4, 5}});
  content.regulation.Add(Contents::RegulationID::Chip_AbilityStrengthParameter_B, strengths);
}
}  // namespace

void AddChips(StandInContent& content) {
  using namespace Contents::Text;
  std::map<Contents::TextID, Name::Format> names;
  for (std::size_t i = 0; i < std::size(Chips); ++i)
    AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, Chips[i].type, 0)], static_cast<int>(i + 1),
                            Chips[i].name);
  AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, TypeID::SpecialVessa, 0)], LessonChip, "First Light");
  AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, TypeID::StrengthMaterial, 0)], LessonMaterial,
                          "Chalk");
  auto& abilityNames = names[Contents::TextID::Name_Chip_ActiveName];
  for (auto& ability : Abilities) AddRow<Assign::TypeInt>(abilityNames, ability.id, ability.name);
  AddRow<Assign::TypeInt>(abilityNames, LentAbility, "First Strike");
  for (int i = 0; i < static_cast<int>(std::size(Techniques)); ++i)
    AddRow<Assign::TypeInt>(abilityNames, FirstTechnique + i, Techniques[i].name);
  for (int id = FirstArt; auto& art : StandInArt::All()) {
    AddRow<Assign::TypeInt>(names[Database::GetTextID(KindID::Chip, TypeID::Item, 0)], id, art.name.c_str());
    AddRow<Assign::TypeInt>(abilityNames, id++, art.name.c_str());
  }
  for (auto& [function, text] : Effects)
    AddRow<Assign::TypeInt>(names[Contents::TextID::Name_Chip_AbilityEffectExplain], static_cast<int>(function), text);
  for (auto& [id, table] : names) content.text.Add(id, table);

  ChipAwakeningInfos::Format skills;
  for (auto& skill : Skills) skills.Information.push_back({skill.id, skill.name, skill.effect, skill.effect});
  content.text.Add(Contents::TextID::Awakening_Skill_Info, skills);
  ChipAwakeningExplainTokens::Format tokens;
  for (std::size_t i = 0; i < std::size(Chips); ++i)
    for (uint8_t slot = 0; Chips[i].type == TypeID::Legend && slot < std::size(Skills); ++slot)
      tokens.Information.push_back({static_cast<uint64_t>(MakeChip(static_cast<int>(i + 1)).masterno), slot, {}});
  content.text.Add(Contents::TextID::Awakening_Skill_Explain_Token, tokens);

  Chip_AbilityParameter::Format abilities;
  for (auto& [id, name, function, percent, more] : Abilities) {
    auto& ability = abilities.Information.emplace_back();
    ability.ID = ability.AbilityID = id;
    ability.MaxLV = 5;
    ability.Type = 1;
    ability.LimitWeapons.assign(18, true);
    ability.CostCP = 10;
    ability.CoolTime = 10;
    ability.EndTiming = static_cast<uint8_t>(Definition::EndTimingID::TimeProgress);
    ability.EndTimingValue = 10;
    ability.Terget = static_cast<uint8_t>(Definition::TergetID::Player);
    ability.Func = static_cast<int32_t>(function);
    ability.FuncParam1 = percent;
    ability.FuncParam2 = more;
    ability.FuncBoostParam1 = static_cast<int32_t>(percent);
    ability.FuncBoostParam2 = static_cast<int32_t>(more);
  }
  const auto addAttack =
      [&, plain = abilities.Information.back() ](int id, FunctionID kind, SpAttackID attack, int cost) -> auto& {
    auto& ability = abilities.Information.emplace_back(plain);
    ability.ID = ability.AbilityID = id;
    ability.CostCP = static_cast<uint8_t>(cost);
    ability.CoolTime = 0;
    ability.Terget = static_cast<uint8_t>(Definition::TergetID::Action);
    ability.Func = static_cast<int32_t>(kind);
    ability.FuncBoostParam1 = static_cast<int32_t>(attack);  // in the first slot
    ability.FuncParam1 = static_cast<float>(ability.FuncBoostParam1);
    ability.EndTiming = static_cast<uint8_t>(Definition::EndTimingID::Instancy);
    return ability;
  };
  // It dashes to the target, also to one that has been pushed away.
  addAttack(LentAbility, FunctionID::PhotonArts, SpAttackID::PA_Sword4, 20);
  for (int i = 0; i < static_cast<int>(std::size(Techniques)); ++i)
    addAttack(FirstTechnique + i, FunctionID::Technic, Techniques[i].id, Techniques[i].cost);
  for (int id = FirstArt; auto& art : StandInArt::All())
    addAttack(id++, art.function, art.attack, 20).LimitWeapons = art.weapons;
  content.regulation.Add(Contents::RegulationID::Chip_AbilityActiveParameter, abilities);
  RashArtsExplain::Format links;
  for (auto& ability : abilities.Information) {
    const auto& [raised, percent, name, figure] = LinkSkillOf(ability.ID);
    auto key = New<Assign::TypeInt>();
    key->Param = ability.ID;
    auto& row = links.Information.emplace_back();
    row.Assign = Ref<Contents::Text::Base::Assign>(key);
    row.ExplainShort = name;
    row.ExplainLong = Format("{0} +{1} %", figure, percent);
  }
  content.text.Add(Contents::TextID::ChipExplain_BoostSkillExplain, links);
  Chip_AbilityLevelBonusParameter::Format levels;
  levels.Information = New<Chip_AbilityLevelBonusParameter::Information>();
  content.regulation.Add(Contents::RegulationID::Chip_AbilityLevelBonusParameter, levels);
  AddGrowth(content);
}

CharaItemCommon MakeChip(int index) {
  const auto place = static_cast<std::size_t>(index - 1);
  const auto& chip = Chips[place];
  CharaItemCommon item = MakeItem(KindID::Chip, chip.type, place);
  item.rarity = static_cast<uint8_t>(chip.rarity);
  item.saleValue = 10 * chip.rarity;
  ItemSerializer::WriteWords(Parameter::Item::Chip::Dynamic{.Level = 1, .AbilityLevel = 1, .Num = chip.count}, item);
  item.exparams = Ref<CharaItemExParams>(MakeExtras(place));
  TellBond(item);
  return item;
}

bool HasTechnique(const CharaItemCommon& chip) {
  const auto* extras = dynamic_cast<const ChipExParams*>(chip.exparams.get());
  return extras && extras->abilityid >= FirstTechnique && extras->abilityid < FirstArt;
}

std::vector<CharaItemCommon> MakeAllChips() {
  std::vector<CharaItemCommon> chips;
  for (int index = 1; index <= static_cast<int>(std::size(Chips)); ++index) chips.push_back(MakeChip(index));
  return chips;
}

int ChipOf(int companion) {
  return static_cast<int>(std::ranges::find(Chips, companion, [](auto& chip) { return chip.companion; }) -
                          std::begin(Chips)) +
         1;
}

std::vector<CharaItemCommon> MakeFirstChips(bool isMaterial) {
  std::vector<CharaItemCommon> chips;
  for (std::size_t i = 0; i < std::size(Chips); ++i)
    if (Chips[i].isForNewcomers && (Chips[i].count > 0) == isMaterial)
      chips.push_back(MakeChip(static_cast<int>(i + 1)));
  return chips;
}

std::vector<CharaItemCommon> MakeRareChips() {
  std::vector<CharaItemCommon> chips;
  for (std::size_t i = 0; i < std::size(Chips); ++i)
    if (!Chips[i].isForNewcomers) chips.push_back(MakeChip(static_cast<int>(i + 1)));
  return chips;
}

std::vector<CharaItemCommon> MakeLentChips() {
  constexpr int count = 6;
  std::vector<CharaItemCommon> chips;
  for (int index = 1; index <= count; ++index) {
    auto& chip = chips.emplace_back(MakeChip(index));
    chip.itemno = index;
    auto extras = New<ChipExParams>(dynamic_cast<const ChipExParams&>(*chip.exparams));
    extras->abilityid = LentAbility;
    chip.exparams = Ref<CharaItemExParams>(extras);
  }
  return chips;
}

namespace {
// Like the first of its type.
CharaItemCommon MakeNumbered(TypeID type, int index) {
  const auto like = std::ranges::find(Chips, type, [](auto& chip) { return chip.type; });
  CharaItemCommon chip = MakeChip(static_cast<int>(like - std::begin(Chips)) + 1);
  chip.masterno = ItemSerializer::MasterNO::MasterNOToLong({KindID::Chip, type, {}, static_cast<uint16_t>(index)});
  return chip;
}
}  // namespace

std::vector<CharaItemCommon> MakeLessonChips() {
  auto material = MakeNumbered(TypeID::StrengthMaterial, LessonMaterial);
  ItemSerializer::WriteWords(Parameter::Item::Chip::Dynamic{.Level = 1, .AbilityLevel = 1, .Num = 1}, material);
  return {MakeNumbered(TypeID::SpecialVessa, LessonChip), material};
}

namespace {
CharaItemCommon MakeArtChip(std::size_t place) {
  const int id = FirstArt + static_cast<int>(place);
  CharaItemCommon chip = MakeNumbered(TypeID::Item, id);
  auto extras = New<ChipExParams>(dynamic_cast<const ChipExParams&>(*chip.exparams));
  extras->abilityid = id;
  extras->element = StandInArt::All()[place].element;
  chip.exparams = Ref<CharaItemExParams>(extras);
  return chip;
}
}  // namespace

std::vector<CharaItemCommon> MakeArtChips(bool isFirst) {
  std::vector<CharaItemCommon> chips;
  const auto& arts = StandInArt::All();
  for (std::size_t place = 0; place < arts.size(); ++place)
    if (arts[place].isFirst == isFirst) chips.push_back(MakeArtChip(place));
  return chips;
}

CharaItemCommon MakeChip(std::string_view name, int level) {
  const auto* found = std::ranges::find(Chips, name, [](auto& chip) { return std::string_view(chip.name); });
  const auto& arts = StandInArt::All();
  CharaItemCommon chip =
      found != std::end(Chips)
          ? MakeChip(static_cast<int>(found - std::begin(Chips)) + 1)
          : MakeArtChip(static_cast<std::size_t>(std::ranges::find(arts, name, &StandInArt::name) - arts.begin()));
  Parameter::Item::Chip::Dynamic state;
  ItemSerializer::ReadWords(chip, state);
  state.Level = level;
  ItemSerializer::WriteWords(state, chip);
  return chip;
}
