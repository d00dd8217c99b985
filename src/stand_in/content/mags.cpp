/*
 * Sets up mags: their names and models, the experience that food brings, the devices and the
 * limits of energy and level. Devices feeds both MakeMagDevices, which makes the items, and
 * AddMags, which names them, so the keys in the two have to agree.
 */
#include "content/records/regulation_companion.hpp"
#include "content/records/text.hpp"
#include "content/text_database.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"
#include "ui/lists/item_figures.hpp"

using namespace Contents::Regulation;
using Definition::StatusType;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
constexpr struct {
  TypeID type;
  const char* name;
  // Goes into the table of devices only for StackMagFD, so the zero of Quiet Bell is never read
  // there.
  int strike;  // experience
} Devices[]{{TypeID::StackMagFD, "Ember Seed", 300}, {TypeID::StackMagDD, "Quiet Bell", 0}};
}  // namespace

std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeMagDevices() {
  using namespace Tarvex::Common::O::Item;
  std::vector<CharaItemCommon> items;
  for (auto& [type, name, strike] : Devices) {
    // Place 0 makes the index 1 for every device, since the type tells them apart. The rows of
    // names in AddMags have the same 1 at the end of their key.
    auto& item = items.emplace_back(MakeItem(KindID::Stack, type, 0));
    item.name = name;
    ItemSerializer::WriteWords(Parameter::Item::Stack::Dynamic{.Count = 3}, item);
    auto extras = New<StackCommonExParams>();
    extras->carryable = 99;
    item.exparams = Ref<CharaItemExParams>(extras);
  }
  return items;
}

// A mag, what it becomes, and what it eats.
void AddMags(StandInContent& content) {
  using namespace Contents::Text;
  constexpr const char* names[]{"Pebble", "Comet"};
  Name::Format texts;
  Mag_Parameter::Format mags;
  for (int i = 0; i < 2; ++i) {
    // Name and mag are both known by the pair 1 and i + 1, so Comet is 1, 2.
    AddRow<Assign::Type2Int>(texts, std::vector{1, i + 1}, names[i]);
    auto& mag = mags.Information.emplace_back();
    mag.Type = 1;
    mag.Index = i + 1;
    mag.ModelID = i + 1;
  }
  content.text.Add(Contents::TextID::Name_Actor_MagName, texts);
  content.regulation.Add(Contents::RegulationID::Mag_Parameter, mags);

  Mag_FoodSetting::Format food;
  for (auto kind : {KindID::Weapon, KindID::Addon, KindID::Stack, KindID::Disc})
    for (int type = 1; type <= 18; ++type)
      for (int rarity = 0; rarity <= 13; ++rarity) {
        // There is a row for each kind, type and rarity, 4 * 18 * 14 = 1008 in all, whether or not
        // such an item exists.
        auto& row = food.Information.emplace_back();
        row.Kind = static_cast<int>(kind);
        row.Type = type;
        row.Rarity = rarity;
        // From 20 at rarity 0 up to 150 at rarity 13.
        const int exp = 20 + 10 * rarity;
        if (kind == KindID::Weapon) {
          // A weapon feeds the one status that it is best at, and strikes if that is neither
          // technic nor firearm.
          const StatusType best = MainStatusOf(TypeID{type});
          (best == StatusType::Technic   ? row.AddExpTechnic
           : best == StatusType::FireArm ? row.AddExpFireArm
                                         : row.AddExpStrike) = exp;
        } else if (kind == KindID::Addon) {
          row.AddExpDefense = exp;
          // The second status gets half: at rarity 3 that is 50 and 25.
          row.AddExpReflexes = exp / 2;
        } else {
          row.AddExpMental = exp;
          row.AddExpSkill = exp / 2;
        }
      }
  content.regulation.Add(Contents::RegulationID::Mag_FoodSetting, food);

  Mag_FoodDeviceSetting::Format devices;
  for (auto& [type, name, strike] : Devices) {
    Item::Format row;
    AddRow<Assign::Type4Int>(row, std::vector{static_cast<int>(KindID::Stack), static_cast<int>(type), 0, 1}, name);
    content.text.Add(Database::GetTextID(KindID::Stack, type, 0), row);
    // Both devices have a name, but only Ember Seed is entered as food.
    if (type == TypeID::StackMagFD) devices.Information.push_back({.ID = 1 + 1, .AddExpStrike = strike});  // index + 1
  }
  content.regulation.Add(Contents::RegulationID::Mag_FoodDeviceSetting, devices);

  Mag_EnergyLevelSetting::Format levels;
  levels.Information = New<Mag_EnergyLevelSetting::Information>();
  auto& row = *levels.Information;
  row.MaxEnergy = 2400;
  // Five meals fill an empty mag: 5 * 480 = 2400.
  row.IncEnergyByGiveFoodAtATime = 480;
  row.MagTotalLevelCap = 200;
  // Makes 201 entries, from 40 at level 0 to 440 at level 200, so the cap itself has one too.
  for (int level = 0; level <= 200; ++level) row.MagStatusLevelExp.push_back(40 + 2 * level);
  content.regulation.Add(Contents::RegulationID::Mag_EnergyLevelSetting, levels);
  Mag_FoodExcludeRaritySetting::Format excluded;
  excluded.Information = New<Mag_FoodExcludeRaritySetting::Information>();
  content.regulation.Add(Contents::RegulationID::Mag_FoodExcludeRaritySetting, excluded);
}
