#include <algorithm>

#include "content/records/regulation_equipment.hpp"
#include "content/records/text.hpp"
#include "model/item/master_no.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Contents::Regulation;
using Contents::RegulationID;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
// Each count is later narrowed to int16_t, so it must not exceed 32767.
constexpr struct {
  ForgeTool tool;
  const char* name;
  int count;  // that a new character has
} Tools[]{{ForgeTool::Grinder, "Grinder", 30},           {ForgeTool::SteadyOil, "Steady Oil", 3},
          {ForgeTool::SafetyClamp, "Safety Clamp", 3},   {ForgeTool::LeapStone, "Leap Stone", 1},
          {ForgeTool::BrightPolish, "Bright Polish", 2}, {ForgeTool::LimitKey, "Limit Key", 1},
          {ForgeTool::EmberInk, "Ember Ink", 1},         {ForgeTool::DeepInk, "Deep Ink", 2},
          {ForgeTool::AwakeningStone, "Clear Stone", 6}, {ForgeTool::LambdaGrinder, "Lambda Grinder", 30}};

constexpr int HighestLevel = 35;
// Used as the Tag in four of the gamma tables, so their rows carry the same key.
const std::string All = "all";  // the rules are the same for every rarity

// What grinding adds, in percent.
void AddMagnifications(StandInContent& content) {
  // Val is a string of ten bytes, each with the numeric value 5, not the digit '5'. The row for
  // "weapon_01" therefore says 5 for each of ten levels.
  constexpr int levels = 10, percent = 5;
  Grind_Magnification::Format rows;
  for (const char* item : {"weapon", "addon"})
    for (const char* rarity : {"_01", "_04", "_07", "_10", "_11", "_12", "_13", "_14", "_15"})
      rows.Information.push_back(
          {.Assign = std::string(item) + rarity, .Val = std::string(levels, static_cast<char>(percent))});
  content.regulation.Add(RegulationID::Grind_Magnification, rows);
}

void AddGammaWeapons(StandInContent& content) {
  GWeapon_GrindRarityTable::Format rarities;
  rarities.Information = {{.Tag = All, .MinRarity = 1, .MaxRarity = 15}};
  GWeapon_GrindTable::Format levels;
  GWeapon_MagnificationTable::Format rates;
  auto& needed = levels.Information.emplace_back();
  auto& percent = rates.Information.emplace_back();
  needed.Tag = percent.Tag = All;
  // Runs one step past HighestLevel to give both tables 36 entries, with level 1 at index 0. Level
  // 35 has a rate of 35, while entry 36 has a rate of 0 but still a needed amount, 36 *
  // GammaExpPerLevel.
  for (int level = 1; level <= HighestLevel + 1; ++level) {
    needed.Table.push_back(static_cast<uint32_t>(GammaExpPerLevel * level));
    percent.Table.push_back(level <= HighestLevel ? static_cast<float>(level) : 0);
  }
  GWeapon_GrindInfo::Format given;
  given.Information = {{.Tag = All,
                        .UseGrinder = 2,
                        .GetGrindPoint = 60,
                        .SameRarityBonus = 20,
                        .SameItemBonus = 500,
                        .GreatSuccessRate = 20}};
  GWeapon_GrindPayment::Format prices;
  // The price grows with rarity, from 100 at rarity 1 to 1500 at rarity 15.
  for (uint32_t rarity = 1; rarity <= 15; ++rarity)
    prices.Information.push_back({.Rarity = rarity, .Payment = 100 * rarity});
  content.regulation.Add(RegulationID::GWeapon_GrindRarityTable, rarities)
      .Add(RegulationID::GWeapon_GrindTable, levels)
      .Add(RegulationID::GWeapon_GrindMagnification, rates)
      .Add(RegulationID::GWeapon_GrindInfo, given)
      .Add(RegulationID::GWeapon_GrindPayment, prices);
}
}  // namespace

void AddForge(StandInContent& content) {
  using namespace Contents::Text;
  Item::Format names;
  for (auto& [tool, name, count] : Tools)
    AddRow<Assign::Type4Int>(
        names,
        std::vector{static_cast<int>(KindID::Stack), static_cast<int>(TypeID::StackTool), 0, static_cast<int>(tool)},
        name);
  content.text.Add(Contents::TextID::Item_Stack_Tool, names);

  Explain::Format potentials;
  // The array takes its size from PotentialSorts, so each sort needs a name here: a slot left out
  // would be null, and the loop below builds a string from it.
  constexpr const char *sorts[PotentialSorts]{"Clear Tone", "Deep Echo"}, *effect = "The weapon can be ground further.";
  for (int sort = 0; sort < PotentialSorts; ++sort)
    for (int level = 1; level <= 3; ++level) {
      // Sorts count from 0 in the array but from 1 in PotentialID, so "Deep Echo Lv.3" is filed
      // under PotentialID(2, 3).
      AddRow<Assign::TypeString>(potentials, std::to_string(PotentialID(sort + 1, level)),
                                 (sorts[sort] + std::string(" Lv.") + std::to_string(level)).c_str());
      // Relies on AddRow having put its new row last.
      potentials.Information.back().Explain = effect;
    }
  content.text.Add(Contents::TextID::Explain_Potential, potentials);
  AddMagnifications(content);
  AddGammaWeapons(content);
}

int64_t MasterNoOf(ForgeTool tool) {
  // The same four parts as the key of the tool's name in AddForge, with the third left at zero.
  return ItemSerializer::MasterNO::MasterNOToLong({KindID::Stack, TypeID::StackTool, {}, static_cast<uint16_t>(tool)});
}

std::vector<CharaItemCommon> MakeForgeTools() {
  std::vector<CharaItemCommon> tools;
  for (auto& [tool, name, count] : Tools) {
    // MakeItem gets the tool's value less one, unlike the name key and MasterNoOf, which use the
    // value itself. Tools must start at 1, as 0 would wrap round to a huge index.
    auto& item = tools.emplace_back(MakeItem(KindID::Stack, TypeID::StackTool, static_cast<std::size_t>(tool) - 1));
    item.name = name;
    ItemSerializer::WriteWords(Parameter::Item::Stack::Dynamic{.Count = static_cast<int16_t>(count)}, item);
    auto extras = New<StackCommonExParams>();
    extras->carryable = 999;
    item.exparams = Ref<CharaItemExParams>(extras);
  }
  return tools;
}
