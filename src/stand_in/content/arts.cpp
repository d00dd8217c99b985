/*
 * Builds the list of attacks that the player can try by chips of their own: photon arts by weapon,
 * then techniques, then the gunslash's change of form. MakeAll expands two tables into it, and
 * StandInArt::All keeps the result for the whole run. The order matters beyond this list:
 * chips.cpp derives the numbers of abilities and chips from an attack's place in it, so an entry
 * put in the middle shifts the numbers of those behind it.
 */
#include "stand_in/content/arts.hpp"

using Definition::FunctionID;
using enum Definition::SpAttackID;

namespace {
// In the order in which abilities name the weapons that they work with. Some have no arts, and one place stands for
// bare hands. The numbers of a weapon's arts follow each other.
constexpr struct {
  const char* weapon = "";
  Definition::SpAttackID first{};
  int count = 0;
} ArtsToTry[]{{"Gunslash", PA_GunSlash, 4},
              {"Sword", PA_Sword1, 5},
              {"Partizan", PA_Partizan, 4},
              {"Wired lance", PA_WiredLance, 4},
              {"Rifle", PA_AssaultRifle1, 5},
              {"Launcher", PA_Luncher, 4},
              {},
              {},
              {"Knuckles", PA_Knuckle, 5},
              {"Daggers", PA_TwinDagger, 4},
              {"Double saber", PA_DoubleSaver, 4},
              {},
              {"Machine guns", PA_TwinSubMachingun, 4},
              {"Katana", PA_Katana, 4},
              {"Bow", PA_BulletBow, 4},
              {},
              {"Jet boots", PA_JetBoots1, 4},
              {"Dual blades", PA_DualBlade1, 4}};

constexpr struct {
  const char* name;
  Definition::SpAttackID id;
} TechniquesToTry[]{
    {"Foie", TEC_Foie},         {"Gifoie", TEC_Gifoie},     {"Nafoie", TEC_Nafoie},    {"Shifta", TEC_Shifta},
    {"Barta", TEC_Barta},       {"Gibarta", TEC_Gibarta},   {"Nabarta", TEC_Nabarta},  {"Deband", TEC_Deband},
    {"Zonde", TEC_Zonde},       {"Gizonde", TEC_Gizonde},   {"Razonde", TEC_Razonde},  {"Nazonde", TEC_Nazonde},
    {"Zan", TEC_Zan},           {"Gizan", TEC_Gizan},       {"Sazan", TEC_Sazan},      {"Grantz", TEC_Grantz},
    {"Gigrantz", TEC_Gigrantz}, {"Ilgrantz", TEC_Ilgrantz}, {"Resta", TEC_Resta},      {"Anti", TEC_Anti},
    {"Megido", TEC_Megido},     {"Gimegido", TEC_Gimegido}, {"Ilmegido", TEC_Ilmegido}};

std::vector<StandInArt> MakeAll() {
  std::vector<StandInArt> all;
  for (std::size_t place = 0; place < std::size(ArtsToTry); ++place) {
    // Rows without a name have a count of 0 and add nothing, but they must stay, since the place
    // of a row is also the place of its weapon in the flags.
    const auto& [weapon, first, count] = ArtsToTry[place];
    std::vector<bool> weapons(std::size(ArtsToTry));
    weapons[place] = true;
    // The Sword row gives "Sword art 1" to "Sword art 5", with PA_Sword1 and the four numbers
    // after it. Only the first is marked isFirst.
    for (int i = 0; i < count; ++i)
      all.push_back({.name = std::string(weapon) + " art " + std::to_string(i + 1),
                     .function = FunctionID::PhotonArts,
                     .attack = static_cast<Definition::SpAttackID>(static_cast<int>(first) + i),
                     .weapons = weapons,
                     .isFirst = i == 0});
  }
  // Techniques work with any weapon, and the thousands of their number are the element. isFirst
  // stays false for them.
  for (auto& [name, id] : TechniquesToTry)
    all.push_back({.name = name,
                   .function = FunctionID::Technic,
                   .attack = id,
                   .element = static_cast<int>(id) / 1000,
                   .weapons = std::vector<bool>(std::size(ArtsToTry), true)});
  std::vector<bool> gunslash(std::size(ArtsToTry));
  gunslash.front() = true;
  all.push_back({.name = "Gunslash shift",
                 .function = FunctionID::SpecialAction,
                 .attack = SA_GunSlash_ModeShift1,
                 .weapons = gunslash});
  return all;
}
}  // namespace

const std::vector<StandInArt>& StandInArt::All() {
  // Built on the first call and then shared, so references into it stay valid.
  static const auto all = MakeAll();
  return all;
}
