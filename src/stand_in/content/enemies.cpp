/*
 * Turns hand-written tables of enemies into the database rows for their names, HP, strength,
 * speed, resistances and attacks. An id has parts: dividing by OfKind gives a kind from Kinds, and
 * in the rest the digit before the last four tells a form. Everybody gathers the ids, FiguresOf
 * leads each to its row of Enemies, directly or through Kin, and AddFigures multiplies that row by
 * its kind and writes the tables, with AddAttacksOf for the attacks. HP and strength are factors
 * on base rows by level. AddChipsOfEnemies adds the chip of the Warden separately.
 */
#include "stand_in/content/enemies.hpp"

#include <algorithm>
#include <set>
#include <string>

#include "content/records/regulation_enemy.hpp"
#include "content/records/text.hpp"
#include "definitions/player_attack_specific_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/quests.hpp"
#include "stand_in/content/text_rows.hpp"
#include "status/damage_param.hpp"

using namespace Contents::Text::Assign;

namespace {
using enum Definition::MagicAttribute;
using namespace StandInEnemies;

// It has a row of its own in Enemies, with the same figures as the runner 1303, and AddFigures
// hangs the machine on this id alone.
constexpr uint32_t Porter = 101303;  // a runner that carries a machine on its back

// Whoever attacks takes the first attack that reaches the player and comes up. The near one, which is the first of all,
// and the middle one come up half the time, which leaves later ones a chance.
constexpr struct Enemy {
  // The key that FiguresOf looks for, so it may occur only once. In five digits the first is a
  // form: 30520 is form 3 of enemy 520 and has a row because it fights differently.
  uint32_t id;
  // The name is the part that follows the kind's: Briar Maw of kind 2 becomes Large Briar Maw.
  const char *name, *species;
  // hp and strength are factors on the base row of a level: Thorn Mantis with 3.6 has 720 HP at
  // level 1, where the base is 200. reach is the Range of the attacks before the middle one, and
  // the CollisionRange of all that aren't thrown.
  float hp, strength, speed, reach;
  struct {
    // Multiplied by the size of the kind: a Large enemy of 1.1 gets a Scale of 1.43.
    float size = 1;
    // Rows that don't mention it are weak to fire. The value also serves as an index in
    // AddFigures, so it has to be one of the six elements there.
    Definition::MagicAttribute weakness = Fire;
    // An enemy with a single attack brings nothing, whatever stands here, unless Grips has an
    // entry for it.
    StandInAilment ailment = StandInAilment::None;  // that all but the first attack may bring
    // Places run from 0 to attacks - 1; middle, gun and the attack numbers in Grips and Throws
    // count the same way.
    int attacks = 4;
    // 0 makes the first attack the middle one too, and far then applies to them all: Murk Spinner
    // has a reach of 3 and a far of 6, and its one attack gets a Range of 6.
    int middle = 0;  // the middle one, by its place among them
    // It can only lengthen, as the greater of far and reach is taken. Heavy Dusk, with reach 6,
    // middle 2 and far 11, gets the Ranges 6, 6 and 11.
    float far = 0;   // from where the middle one and all after it begin; 0: within its reach
    // -1 means none, because 0 is a real place: the single attack of Copper Crab is its gun.
    int gun = -1;    // the attack that shoots: so many hits show small marks, or they would hide the player
    // 0 still ends at the lower bound of 1 that AddFigures sets for SuperArmor, not at no armor.
    float firm = 0;  // the part of its HP that it takes before a hit interrupts it; 0: any hit does
  } traits = {};
} Enemies[]{
    // clang-format off
    // Darkers
    {101, "Gloom Hound", "Darker", 1, 1, 0.12f, 3},
    {102, "Dusk Brawler", "Darker", 1.1f, 0.8f, 0.08f, 4},
    {103, "Heavy Dusk", "Darker", 1.2f, 0.9f, 0.08f, 6,
     {.size = 1.1f, .weakness = Light, .attacks = 3, .middle = 2, .far = 11}},
    {105, "Thorn Mantis", "Darker", 3.6f, 1, 0.12f, 5, {.size = 1.3f, .weakness = Light, .middle = 1}},
    {106, "Lantern Eye", "Darker", 1.1f, 1.2f, 0.06f, 12, {.weakness = Light, .attacks = 1}},
    {107, "Swarm Caller", "Darker", 1.1f, 0.8f, 0.1f, 4,
     {.weakness = Wind, .ailment = StandInAilment::Poison, .attacks = 2, .middle = 1, .far = 12}},
    {108, "Hollow Maw", "Darker", 1.8f, 1, 0.08f, 4, {.size = 1.1f, .weakness = Light, .attacks = 3, .firm = 0.2f}},
    {109, "Briar Maw", "Darker", 1.8f, 1, 0.08f, 4, {.size = 1.1f, .weakness = Light, .attacks = 3, .firm = 0.2f}},
    {110, "Storm Weaver", "Darker", 3.5f, 0.85f, 0.1f, 8,
     {.size = 1.1f, .weakness = Light, .attacks = 7, .middle = 4, .far = 20}},
    {111, "Night Weaver", "Darker", 3.5f, 0.85f, 0.1f, 8,
     {.size = 1.1f, .weakness = Light, .attacks = 7, .middle = 4, .far = 20}},
    {112, "Silent Blade", "Darker", 0.8f, 0.8f, 0.1f, 5, {.weakness = Light, .attacks = 5, .middle = 4, .far = 12}},
    {113, "Pit Thorn", "Darker", 0.12f, 1, 0.08f, 3, {.attacks = 1}},
    {114, "Pit Briar", "Darker", 0.12f, 1, 0.08f, 3, {.attacks = 1}},
    {210, "Ember Wrestler", "Darker", 3, 0.95f, 0.1f, 6,
     {.size = 1.1f, .weakness = Ice, .attacks = 7, .middle = 5, .far = 15, .firm = 0.1f}},
    {301, "Murk Spinner", "Darker", 0.7f, 0.9f, 0.08f, 3, {.weakness = Ice, .attacks = 1, .far = 6}},
    {304, "Mud Biter", "Darker", 1.3f, 1, 0.1f, 3, {.attacks = 1, .far = 6}},
    {305, "Night Biter", "Darker", 1.4f, 1.1f, 0.12f, 3, {.weakness = Light, .attacks = 1, .far = 7}},
    {306, "Gate Knight", "Darker", 1.1f, 0.8f, 0.08f, 5,
     {.size = 1.1f, .weakness = Thunder, .attacks = 3, .middle = 1, .far = 12}},
    {307, "Left Knight", "Darker", 1.1f, 0.8f, 0.08f, 5,
     {.size = 1.1f, .weakness = Thunder, .attacks = 3, .middle = 1, .far = 12}},
    {309, "Mire Wrestler", "Darker", 3, 1, 0.1f, 6, {.size = 1.1f, .attacks = 7, .middle = 5, .far = 15, .firm = 0.1f}},
    {311, "Patient Blade", "Darker", 2.5f, 1, 0.08f, 5,
     {.size = 1.1f, .weakness = Light, .ailment = StandInAilment::Sealed, .middle = 3, .far = 8, .firm = 0.1f}},
    {314, "Long Shade", "Darker", 3, 0.75f, 0.08f, 6,
     {.size = 1.1f, .weakness = Light, .ailment = StandInAilment::Panic, .attacks = 6, .middle = 3, .far = 15}},
    {316, "Siege Crab", "Darker", 4, 0.9f, 0.08f, 7,
     {.weakness = Ice, .attacks = 12, .middle = 5, .far = 20, .firm = 0.25f}},
    {317, "Iron Crab", "Darker", 4, 0.9f, 0.08f, 7,
     {.weakness = Ice, .attacks = 12, .middle = 5, .far = 20, .firm = 0.25f}},
    {501, "Soot Crow", "Darker", 0.9f, 1, 0.12f, 3, {.weakness = Light, .attacks = 1, .far = 6}},
    {506, "Pale Reaper", "Darker", 1.2f, 1, 0.08f, 4, {.weakness = Light, .attacks = 7, .middle = 4, .far = 14}},
    {507, "Gale Rider", "Darker", 4, 0.85f, 0.1f, 7,
     {.size = 1.1f, .weakness = Light, .attacks = 8, .middle = 5, .far = 20}},
    {508, "Squall Rider", "Darker", 4, 0.85f, 0.1f, 7,
     {.size = 1.1f, .weakness = Light, .attacks = 8, .middle = 5, .far = 20}},
    {509, "Ring Thrower", "Darker", 1.1f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {510, "Dusk Lancer", "Darker", 1.3f, 1.1f, 0.1f, 5, {.weakness = Light, .attacks = 2, .middle = 1}},
    {513, "Coal Giant", "Darker", 3.5f, 0.65f, 0.1f, 7,
     {.size = 1.1f, .weakness = Ice, .attacks = 7, .middle = 5, .far = 20}},
    {520, "Feather Witch", "Darker", 3, 0.65f, 0.1f, 7, {.weakness = Light, .attacks = 12, .middle = 8, .far = 20}},
    // Darkers of other forms, who fight differently
    {20309, "Kicking Wrestler", "Darker", 3, 1, 0.1f, 6,
     {.size = 1.1f, .weakness = Wind, .attacks = 10, .middle = 5, .far = 15, .firm = 0.1f}},
    {20520, "Torn Witch", "Darker", 3.2f, 0.65f, 0.1f, 7, {.attacks = 12, .middle = 8, .far = 20}},
    {30520, "Winter Witch", "Darker", 3, 0.65f, 0.1f, 7,
     {.size = 1.2f, .ailment = StandInAilment::Freeze, .attacks = 12, .middle = 8, .far = 20}},
    // Natives
    {1101, "Fern Scratcher", "Native", 0.9f, 0.9f, 0.1f, 4, {.attacks = 2}},
    {1102, "Boulder Thrower", "Native", 1.3f, 1, 0.08f, 4, {.ailment = StandInAilment::Stun}},
    {1103, "Heath Wolf", "Native", 0.8f, 0.8f, 0.12f, 4, {.attacks = 2, .middle = 1, .far = 9}},
    {1105, "Ash Wolf", "Native", 0.8f, 0.8f, 0.12f, 4, {.attacks = 2, .middle = 1, .far = 9}},
    {1104, "Heath Howler", "Native", 1.2f, 0.9f, 0.12f, 4, {.size = 1.2f, .attacks = 2, .middle = 1, .far = 9}},
    {1106, "Ash Howler", "Native", 1.2f, 0.9f, 0.12f, 4, {.size = 1.2f, .attacks = 2, .middle = 1, .far = 9}},
    {1107, "Cliff Swooper", "Native", 3.8f, 1.8f, 0.1f, 7, {.size = 1.5f, .weakness = Wind}},
    {1109, "Rime Cub", "Native", 0.9f, 0.9f, 0.08f, 4,
     {.ailment = StandInAilment::Freeze, .attacks = 2, .middle = 1, .far = 12}},
    {1110, "Rime Elder", "Native", 2.3f, 0.9f, 0.08f, 5,
     {.size = 1.4f, .ailment = StandInAilment::Freeze, .attacks = 3, .middle = 1, .far = 12, .firm = 0.03f}},
    {1111, "Summit Brawler", "Native", 3.2f, 0.9f, 0.08f, 5, {.attacks = 3, .middle = 2, .far = 12, .firm = 0.03f}},
    {1112, "Snow Brawler", "Native", 3.2f, 0.9f, 0.08f, 5, {.attacks = 3, .middle = 2, .far = 12, .firm = 0.03f}},
    {1113, "Drift Tusker", "Native", 3.5f, 0.9f, 0.1f, 7,
     {.ailment = StandInAilment::Freeze, .attacks = 7, .middle = 5, .firm = 0.03f}},
    {1114, "Glacier Tusker", "Native", 2.6f, 0.9f, 0.1f, 7,
     {.ailment = StandInAilment::Freeze, .attacks = 7, .middle = 5, .far = 14, .firm = 0.03f}},
    {1115, "Autumn Tusker", "Native", 2.6f, 0.9f, 0.1f, 7,
     {.ailment = StandInAilment::Freeze, .attacks = 7, .middle = 5, .far = 14, .firm = 0.03f}},
    {1116, "Moss Prowler", "Native", 3.2f, 0.9f, 0.1f, 6, {.attacks = 7, .middle = 5, .far = 12}},
    {1117, "Dusk Prowler", "Native", 3.2f, 0.9f, 0.1f, 6, {.weakness = Light, .attacks = 7, .middle = 5, .far = 12}},
    {21118, "Thorn Prowler", "Native", 3, 0.9f, 0.1f, 6, {.weakness = Light, .attacks = 16, .middle = 5, .far = 10}},
    {21119, "Fog Prowler", "Native", 2.5f, 0.8f, 0.1f, 6,
     {.weakness = Light, .ailment = StandInAilment::Blindness, .attacks = 12, .middle = 5, .far = 10}},
    {31119, "Gale Prowler", "Native", 2.8f, 0.8f, 0.1f, 6,
     {.weakness = Light, .ailment = StandInAilment::Blindness, .attacks = 16, .middle = 5, .far = 10}},
    {1120, "Snow Prowler", "Native", 3.2f, 0.9f, 0.1f, 6,
     {.ailment = StandInAilment::Freeze, .attacks = 8, .middle = 5, .far = 12}},
    {21122, "Frost Prowler", "Native", 3, 0.9f, 0.1f, 6,
     {.ailment = StandInAilment::Freeze, .attacks = 15, .middle = 5, .far = 10}},
    {1124, "Snap Bloom", "Native", 0.77f, 1.2f, 0.1f, 3, {.weakness = Ice}},  // come in pairs
    {1318, "Silt Walker", "Native", 2, 1.2f, 0.08f, 4, {.ailment = StandInAilment::Poison}},
    // Machines
    {1303, "Rivet Runner", "Machine", 0.9f, 0.9f, 0.1f, 4, {.weakness = Thunder, .attacks = 1}},
    {Porter, "Rivet Porter", "Machine", 0.9f, 0.9f, 0.1f, 4, {.weakness = Thunder, .attacks = 1}},
    {1304, "Rivet Gunner", "Machine", 0.9f, 0.9f, 0.1f, 4,
     {.weakness = Thunder, .ailment = StandInAilment::Shock, .attacks = 2, .far = 12}},
    {1306, "Tin Reaper", "Machine", 2.5f, 0.9f, 0.1f, 5,
     {.weakness = Thunder, .attacks = 3, .middle = 1, .far = 12, .firm = 0.03f}},
    {1309, "Lamp Leaper", "Machine", 2.4f, 0.9f, 0.1f, 5,
     {.weakness = Thunder, .ailment = StandInAilment::Mirage, .attacks = 3, .middle = 1, .far = 9, .firm = 0.03f}},
    {1311, "Iron Harvester", "Machine", 3, 0.7f, 0.1f, 7,
     {.weakness = Thunder, .attacks = 10, .middle = 5, .far = 15, .gun = 7}},
    {21312, "Dark Harvester", "Machine", 3.2f, 0.8f, 0.1f, 7,
     {.weakness = Thunder, .ailment = StandInAilment::Shock, .attacks = 12, .middle = 8, .far = 18, .gun = 7}},
    {1321, "Copper Crab", "Machine", 0.9f, 1, 0.1f, 12, {.weakness = Thunder, .attacks = 1, .gun = 0}},
    {1328, "Sky Foundry", "Machine", 2.6f, 0.9f, 0.05f, 8,
     {.weakness = Thunder, .attacks = 8, .middle = 6, .far = 18, .gun = 5}},
    {21329, "Dark Foundry", "Machine", 2.8f, 0.9f, 0.05f, 8,
     {.weakness = Thunder, .attacks = 10, .middle = 7, .far = 18, .gun = 5}},
    {31329, "Cage Foundry", "Machine", 2.8f, 0.9f, 0.05f, 8,
     {.weakness = Thunder, .attacks = 9, .middle = 7, .far = 18, .gun = 5}},
    {1331, "Razor Walker", "Machine", 2.8f, 1, 0.1f, 5, {.weakness = Thunder, .attacks = 5, .middle = 4, .far = 12}},
    {1334, "Wire Hound", "Machine", 0.7f, 1, 0.1f, 5,
     {.weakness = Thunder, .ailment = StandInAilment::Shock, .middle = 1, .gun = 1}},
    {1336, "Spark Fencer", "Machine", 2, 0.9f, 0.1f, 5,
     {.weakness = Thunder, .attacks = 8, .middle = 5, .far = 14, .gun = 6, .firm = 0.03f}},
    {1338, "Burner Stilt", "Machine", 2.6f, 0.7f, 0.04f, 7,
     {.weakness = Thunder, .attacks = 9, .middle = 5, .far = 18, .gun = 4}},
    {1340, "Chrome Lynx", "Machine", 3.2f, 0.8f, 0.1f, 7, {.weakness = Thunder, .attacks = 11, .middle = 8, .far = 18}},
    {1341, "Cannon Beast", "Machine", 3, 0.8f, 0.1f, 7, {.weakness = Thunder, .attacks = 9, .middle = 6, .far = 18}},
    {21343, "Thunder Beast", "Machine", 3, 0.9f, 0.1f, 7,
     {.weakness = Thunder, .ailment = StandInAilment::Shock, .attacks = 11, .middle = 8, .far = 18, .gun = 7}},
    {1534, "Coil Guard", "Machine", 1.5f, 1.1f, 0.1f, 13, {.ailment = StandInAilment::Shock}},
    {Warden, "Coil Warden", "Machine", 3, 1.2f, 0.1f, 13, {.size = 1.4f}},
    // Dragons
    {1503, "Scale Sentry", "Dragon", 0.8f, 0.7f, 0.1f, 4, {.weakness = Ice, .attacks = 3, .middle = 1}},
    {1506, "Frost Sentry", "Dragon", 0.8f, 0.7f, 0.1f, 4, {.weakness = Ice, .attacks = 3, .middle = 1}},
    {1504, "Scale Shooter", "Dragon", 0.7f, 0.7f, 0.1f, 3,
     {.weakness = Ice, .ailment = StandInAilment::Shock, .attacks = 2, .middle = 1, .far = 12}},
    {1507, "Frost Shooter", "Dragon", 0.7f, 0.7f, 0.1f, 3,
     {.weakness = Ice, .ailment = StandInAilment::Shock, .attacks = 2, .middle = 1, .far = 12}},
    {1505, "Scale Mender", "Dragon", 0.7f, 0.6f, 0.1f, 3, {.weakness = Ice, .attacks = 1}},
    {1508, "Frost Mender", "Dragon", 0.7f, 0.6f, 0.1f, 3, {.weakness = Ice, .attacks = 1}},
    {1510, "Ash Leaper", "Dragon", 3.6f, 1.2f, 0.1f, 8,
     {.size = 1.4f, .weakness = Ice, .ailment = StandInAilment::Burn, .attacks = 2, .firm = 0.04f}},
    {1512, "Frost Leaper", "Dragon", 3.6f, 1.2f, 0.1f, 8,
     {.size = 1.4f, .weakness = Ice, .ailment = StandInAilment::Burn, .attacks = 2, .firm = 0.04f}},
    {1511, "Ash Runner", "Dragon", 1, 1.2f, 0.12f, 5, {.weakness = Ice, .attacks = 2}},
    {1513, "Frost Runner", "Dragon", 1, 1.2f, 0.12f, 5, {.weakness = Ice, .attacks = 2}},
    {1514, "Slow Breather", "Dragon", 3.2f, 1.2f, 0.1f, 8,
     {.size = 1.4f, .weakness = Ice, .ailment = StandInAilment::Burn, .firm = 0.04f}},
    {1515, "Deep Digger", "Dragon", 1.3f, 0.9f, 0.1f, 6, {.weakness = Wind, .attacks = 10}},
    {1517, "Night Digger", "Dragon", 1.3f, 0.8f, 0.1f, 6, {.weakness = Wind, .attacks = 10}},
    {1516, "Sand Digger", "Dragon", 1.3f, 0.8f, 0.1f, 6, {.weakness = Wind, .attacks = 10}},
    {1518, "Forge Whelp", "Dragon", 2.5f, 0.8f, 0.1f, 6,
     {.weakness = Ice, .ailment = StandInAilment::Burn, .attacks = 14, .middle = 10, .far = 16}},
    {21518, "Forge Drake", "Dragon", 2.5f, 0.8f, 0.1f, 6,
     {.size = 1.1f, .weakness = Ice, .ailment = StandInAilment::Burn, .attacks = 15, .middle = 11, .far = 16}},
    {31518, "Forge Elder", "Dragon", 2.5f, 0.8f, 0.1f, 6,
     {.size = 1.2f, .weakness = Ice, .ailment = StandInAilment::Burn, .attacks = 21, .middle = 15, .far = 16}},
    {51519, "Soot Whelp", "Dragon", 2.7f, 0.8f, 0.1f, 6,
     {.weakness = Light, .ailment = StandInAilment::Poison, .attacks = 21, .middle = 16, .far = 16}},
    {1520, "Crystal Diver", "Dragon", 2.1f, 0.8f, 0.1f, 6,
     {.weakness = Thunder, .attacks = 17, .middle = 6, .far = 20}},
    {21521, "Night Diver", "Dragon", 2.2f, 0.8f, 0.1f, 6,
     {.weakness = Light, .ailment = StandInAilment::Mirage, .attacks = 18, .middle = 7, .far = 20}},
    {1530, "Pale Reacher", "Dragon", 2.6f, 0.8f, 0.1f, 6, {.attacks = 10, .middle = 6, .far = 20}},
    {21531, "Thorn Reacher", "Dragon", 2.6f, 0.8f, 0.1f, 6,
     {.ailment = StandInAilment::Poison, .attacks = 13, .middle = 7, .far = 20}},
    {61531, "Hungry Reacher", "Dragon", 2.4f, 0.8f, 0.1f, 6, {.attacks = 12, .middle = 8, .far = 20}},
    {71531, "Sudden Reacher", "Dragon", 2.1f, 0.8f, 0.1f, 6, {.attacks = 13, .middle = 8, .far = 20}},
    {81531, "Coral Reacher", "Dragon", 2.4f, 0.8f, 0.1f, 6, {.attacks = 14, .middle = 9, .far = 20}},
    {1536, "Ridge Charger", "Dragon", 2.4f, 1, 0.1f, 6,
     {.size = 1.3f, .weakness = Wind, .attacks = 3, .middle = 1, .firm = 0.05f}},
    {1537, "Ridge Gunner", "Dragon", 2.4f, 0.45f, 0.1f, 6,
     {.size = 1.3f, .weakness = Wind, .ailment = StandInAilment::Burn, .attacks = 2, .far = 12, .firm = 0.05f}},
    {1540, "Blade Wing", "Dragon", 3.2f, 1, 0.1f, 6, {.weakness = Dark, .attacks = 9, .middle = 6, .far = 20}},
    {21541, "Spear Wing", "Dragon", 3.2f, 1, 0.1f, 6, {.weakness = Dark, .attacks = 11, .middle = 8, .far = 20}},
    {31541, "Wire Wing", "Dragon", 3, 0.9f, 0.1f, 6, {.weakness = Dark, .attacks = 11, .middle = 8, .far = 20}},
    {1701, "Cinder Drake", "Dragon", 4, 1.5f, 0.1f, 5, {.size = 1.6f, .ailment = StandInAilment::Burn}},
    // Of the water; the first of five digits is a form, which knows other attacks
    {1705, "Tide Lurker", "Native", 3.8f, 2.4f, 0.1f, 7, {.size = 1.5f, .weakness = Thunder, .attacks = 6}},
    {1707, "Surf Brawler", "Native", 3.5f, 1, 0.1f, 9, {.weakness = Thunder, .attacks = 8, .middle = 5}},
    {1708, "Reef Brawler", "Native", 3.6f, 1, 0.1f, 9, {.weakness = Thunder, .attacks = 8, .middle = 5}},
    {21708, "Anchor Brawler", "Native", 3.5f, 0.9f, 0.1f, 9, {.weakness = Thunder, .attacks = 13, .middle = 9}},
    {31708, "Harbour Brawler", "Native", 3.5f, 0.95f, 0.1f, 9,
     {.weakness = Thunder, .attacks = 14, .middle = 10, .gun = 9}},
    {1713, "Puddle Hopper", "Native", 1, 1, 0.1f, 5, {.weakness = Thunder, .attacks = 3}},
    {1719, "Deep Lantern", "Native", 3.5f, 0.9f, 0.1f, 9, {.weakness = Thunder, .attacks = 10, .middle = 8}},
    {1720, "Reef Lantern", "Native", 3.6f, 0.9f, 0.1f, 9, {.weakness = Thunder, .attacks = 10, .middle = 8}},
    {21720, "Fog Lantern", "Native", 3.5f, 0.9f, 0.1f, 9, {.weakness = Thunder, .attacks = 11, .middle = 9}},
    {61720, "Ring Lantern", "Native", 3.5f, 0.9f, 0.1f, 9, {.weakness = Thunder, .attacks = 11, .middle = 9, .gun = 5}},
    {71720, "Night Lantern", "Native", 3.5f, 0.85f, 0.1f, 9,
     {.weakness = Thunder, .attacks = 13, .middle = 11, .gun = 5}},
    // Of soot
    {1923, "Soot Wrestler", "Another", 1.2f, 1, 0.1f, 5, {.weakness = Light, .attacks = 2}},
    {1924, "Soot Juggler", "Another", 1, 0.8f, 0.1f, 9,
     {.weakness = Ice, .ailment = StandInAilment::Burn, .attacks = 3}},
    {1925, "Soot Fencer", "Another", 1.1f, 0.9f, 0.1f, 5, {.weakness = Light, .attacks = 3, .middle = 1}},
    {1927, "Charging Knight", "Another", 0.35f, 0.8f, 0.1f, 7, {.weakness = Light, .attacks = 3, .middle = 1}},
    {1928, "Frost Knight", "Another", 0.38f, 0.8f, 0.1f, 9,
     {.ailment = StandInAilment::Freeze, .attacks = 3, .middle = 1}},
    {1929, "Powder Knight", "Another", 0.44f, 0.8f, 0.1f, 9, {.attacks = 3, .middle = 1, .gun = 2}},
    {1931, "Pale Harvester", "Another", 3.5f, 0.75f, 0.1f, 9,
     {.weakness = Light, .ailment = StandInAilment::Poison, .attacks = 14, .middle = 12, .gun = 8}},
    {1932, "Dusk Harvester", "Another", 3.6f, 0.8f, 0.1f, 9,
     {.weakness = Light, .ailment = StandInAilment::Poison, .attacks = 14, .middle = 12, .gun = 8}},
    // Singers, who harm nobody
    {2101, "Meadow Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {2109, "Last Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {2107, "Moon Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {2106, "Frost Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {2105, "Ember Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {2104, "Cloud Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {2103, "Brook Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {2102, "Hill Piper", "Native", 0.6f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {9101, "Feathered Piper", "Native", 1.5f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {9107, "Silver Piper", "Native", 1.5f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {9106, "Golden Piper", "Native", 1.5f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {9105, "Solemn Piper", "Native", 1.5f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {9104, "Barefoot Piper", "Native", 1.5f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {9103, "Crested Piper", "Native", 1.5f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    {9102, "Spotted Piper", "Native", 1.5f, 1, 0.1f, 6, {.weakness = Ice, .attacks = 1}},
    // In masks
    {2302, "Borrowed Face", "Another", 3.5f, 0.75f, 0.1f, 9,
     {.weakness = Light, .attacks = 12, .middle = 10, .gun = 9}},
    {9123, "Mocking Face", "Another", 3, 0.75f, 0.1f, 9,
     {.weakness = Light, .ailment = StandInAilment::Panic, .attacks = 13, .middle = 10}},
    // Out of the last war
    {9121, "Storm Keeper", "Darker", 1, 1, 0.1f, 15, {.weakness = Light, .attacks = 1}},
    {9122, "Rust Strider", "Darker", 3.5f, 0.75f, 0.1f, 9, {.weakness = Thunder, .attacks = 10, .middle = 5, .gun = 4}},
    {9125, "Lamp Bearer", "Darker", 3.5f, 0.75f, 0.1f, 9, {.weakness = Light, .attacks = 9, .middle = 6, .gun = 1}},
    {Colossus, "Horizon Giant", "Darker", 3.6f, 1.1f, 0.1f, 60, {.weakness = Light, .attacks = 7, .middle = 5}},
    {20314, "Giant's Hand", "Darker", 0.45f, 0.8f, 0.1f, 7, {.weakness = Light, .attacks = 6, .middle = 3}},
    // clang-format on
};

// Forms of an enemy, by their digits, that fight like another one and only look otherwise.
constexpr struct {
  // like must be an id in Enemies and must not match an entry of this table itself. enemy holds
  // the last four digits of the ids that are led there.
  uint32_t like, enemy;
  // Each character is one form. 21118 with 1118 and "345" makes 31118, 41118 and 51118 fight like
  // 21118. A 0 stands for the bare number: 1118 fights like 1116.
  std::string_view forms;
} Kin[]{{110, 110, "12"},      {111, 111, "1234"},   {20309, 309, "34"},   {210, 210, "1"},      {314, 314, "1"},
        {316, 316, "1"},       {317, 317, "1234"},   {507, 507, "12"},     {508, 508, "1234"},   {30520, 520, "45678"},
        {1111, 1111, "1"},     {1116, 1118, "0"},    {21118, 1118, "345"}, {1117, 1119, "0"},    {31119, 1119, "4"},
        {21119, 1119, "567"},  {1120, 1122, "0"},    {21122, 1122, "345"}, {1306, 1306, "1"},    {1309, 1309, "1"},
        {1311, 1312, "0"},     {21312, 1312, "345"}, {1328, 1329, "0"},    {21329, 1329, "456"}, {1341, 1343, "01"},
        {21343, 1343, "345"},  {1515, 1515, "1"},    {1518, 1518, "4"},    {1518, 1519, "0"},    {21518, 1519, "2"},
        {31518, 1519, "3"},    {51519, 1519, "678"}, {1520, 1520, "1"},    {1520, 1521, "0"},    {21521, 1521, "345"},
        {1530, 1531, "0"},     {21531, 1531, "345"}, {1540, 1540, "1"},    {1540, 1541, "01"},   {31541, 1541, "4"},
        {21541, 1541, "567"},  {21708, 1708, "456"}, {1720, 1720, "1"},    {21720, 1720, "345"}, {1931, 1931, "1"},
        {1932, 1932, "12345"}, {9122, 9122, "12"},   {9123, 9123, "1"},    {9125, 9125, "1"}};

// By Definition::EnemyAnotherTypeCategory. The client calls the last one boosted by itself.
constexpr struct {
  // Put straight before the enemy's name, hence the space at the end. The first and the last are
  // empty and leave the name as it is.
  const char* name;
  // Factors on the enemy's own figures. The place in this list is id / OfKind, so the order is
  // fixed and an id must not lead past the tenth entry.
  float hp, strength, speed, size;
} Kinds[]{{"", 1, 1, 1, 1},
          {"Small ", 0.8f, 1.2f, 1.5f, 0.7f},
          {"Large ", 1.3f, 1.3f, 0.9f, 1.3f},
          {"Brutal ", 1, 1.5f, 1.1f, 1},
          {"Singular ", 1, 1.4f, 1.1f, 1},
          {"Variant ", 1.1f, 1.5f, 1, 1.15f},
          {"Unknown ", 1, 1.3f, 1.2f, 1},
          {"Dominant ", 1.1f, 1.4f, 1, 1.2f},
          {"Boundless ", 1.1f, 1.6f, 1.2f, 1.1f},
          {"", 1, 1.3f, 1.2f, 1}};

// Finds the row whose figures an id uses. The kind is dropped first, as it changes the factors and
// not the row. A plain id such as Porter's 101303 comes through whole only if OfKind is larger.
const Enemy& FiguresOf(uint32_t id) {
  id %= OfKind;
  // Take 31521: the last four digits are 1521 and the form is 3, which "345" contains, so the id
  // becomes 21521, Night Diver. The loop goes on with the new id, which changes nothing more as
  // long as no like matches an entry itself.
  for (auto& [like, enemy, forms] : Kin)
    if (id % 10'000 == enemy && forms.find(static_cast<char>('0' + id / 10'000)) != forms.npos) id = like;
  // There is no fallback, so each id asked for, those of quests included, must end at a row of
  // Enemies.
  return *std::ranges::find(Enemies, id, &Enemy::id);
}
// Those of a kind only where a quest has them.
std::set<uint32_t> Everybody() {
  // A set, because quests can name enemies that the tables already gave, and a second entry would
  // write the rows of an id twice. It also puts the ids in ascending order.
  std::set<uint32_t> all;
  for (auto& enemy : Enemies) all.insert(enemy.id);
  // The reverse of the test in FiguresOf: 110 with the forms "12" gives 10110 and 20110, and form
  // 0 leaves the number as it is.
  for (auto& [like, enemy, forms] : Kin)
    for (const char form : forms) all.insert(static_cast<uint32_t>(form - '0') * 10'000 + enemy);
  for (auto& area : StandInAreas())
    for (auto& quest : area.quests) all.insert(quest.enemies.begin(), quest.enemies.end());
  return all;
}

// What a single attack brings.
constexpr struct {
  // An id from Enemies. Whatever Kin leads to that row shares the entry.
  uint32_t enemy;
  // Counted from 0, so 9 is the last of Iron Harvester's ten attacks.
  int attack;
  StandInAilment ailment;
  // Replaces the power of the attack even where it is left at 1.
  float power = 1;  // of each hit, where there are many
} Grips[]{{1311, 9, StandInAilment::None, 0.2f}, {1338, 3, StandInAilment::None, 0.5f},
          {31329, 6, StandInAilment::Bombs},     {31541, 6, StandInAilment::Tied},
          {61531, 5, StandInAilment::Devoured},  {71531, 5, StandInAilment::Devoured},
          {81531, 5, StandInAilment::Devoured}};

// Attacks that throw something: it strikes only who stands there.
constexpr std::pair<uint32_t, int> Throws[]{{1109, 1}, {1110, 2}, {1114, 6}, {1304, 1}, {1311, 7}, {1311, 8}};

// The dragons of fire choose between more than three attacks.
constexpr bool HasManyArts(uint32_t enemy) { return enemy % 10000 == 1518; }

// Figures grow evenly from row to row. From level 16 on players gain little beside their own figures.
constexpr struct {
  // Each level here gets one base row, and one row for each enemy. Halfway between the last two,
  // at level 58, even growth gives about 11115 HP and a strength of about 341.
  int level;
  float hp, strength;
} Levels[]{{1, 200, 30}, {16, 6230.303f, 161.8182f}, {100, 16000, 520}};

// The rows are written under id, while enemy is the row of figures that FiguresOf found for it.
// Throws, Grips and HasManyArts go by enemy.id, so 1312, which fights like 1311, gets the same
// thrown attacks.
void AddAttacksOf(uint32_t id, const Enemy& enemy, Contents::Regulation::Enemy_AttackParameter::Format& attacks) {
  const auto& traits = enemy.traits;
  for (int i = 0; i < traits.attacks; ++i) {
    auto& attack = attacks.Information.emplace_back();
    attack.ID = id;
    attack.Range = i >= traits.middle ? std::max(traits.far, enemy.reach) : enemy.reach;
    // Rime Cub's attack 1 begins from 12 away but strikes only within 1. Attacks that aren't
    // thrown strike as far as the reach, even if they begin from farther off.
    attack.CollisionRange = std::ranges::count(Throws, std::pair{enemy.id, i}) > 0 ? 1 : enemy.reach;
    attack.CollisionAngle = 60;
    attack.ExecutingAdjustAngle = 45;
    // An attack with 1 comes up whenever it reaches the player, which ends the choice there. The
    // dragons that HasManyArts picks get 0.5 throughout, so later attacks have a chance as well.
    attack.Ratio = i == 0 || i == traits.middle || HasManyArts(enemy.id) ? 0.5f : 1;
    attack.Power = 1;
    // Ten shots that hit add up to 1.5 times the power of an ordinary attack.
    if (i == traits.gun) {
      attack.Power = 0.15f;  // of each shot
      attack.HitMark = static_cast<float>(BattleUtility::eHitmarkType::eBullet);
    }
    attack.AttackWait = 100;
    attack.AttackWaitRatio = 0.5f;
    // The enumerators are the very numbers that the table takes: Freeze is written as 5 and None
    // as -1.
    attack.Abnormal = static_cast<float>(i == 0 ? StandInAilment::None : traits.ailment);
    // This comes last, since an entry replaces what was set above: attack 9 of Iron Harvester hits
    // with 0.2, and attack 6 of Cage Foundry brings Bombs with a power of 1.
    for (auto& grip : Grips) {
      if (grip.enemy != enemy.id || grip.attack != i) continue;
      attack.Abnormal = static_cast<float>(grip.ailment);
      attack.Power = grip.power;
    }
  }
}

// The tables for single enemies grow side by side in one pass over the ids and are handed to the
// content at the end, so that each is added once and complete.
void AddFigures(StandInContent& content) {
  using namespace Contents::Regulation;
  using ID = Contents::RegulationID;
  Enemy_BaseParameter::Format base;
  // The same at each level. The rows of single enemies divide by it, so both places must use this
  // constant.
  constexpr float armor = 100;
  for (auto& [level, hp, strength] : Levels) {
    auto& row = base.Information.emplace_back();
    row.Level = level;
    row.HP = hp;
    row.SuperArmor = armor;
    row.BattleChallengeSec = 30;
    // Least and greatest are equal, so the base has no spread, and the three ways of attacking
    // share one strength.
    row.Strike = row.StrikeMin = row.StrikeMax = strength;
    row.FireArm = row.FireArmMin = row.FireArmMax = row.Technic = row.TechnicMin = row.TechnicMax = strength;
    // A third of the strength: 10 at level 1, about 173 at level 100.
    row.Defense = row.Reflexes = row.Mental = row.Skill = strength / 3;
  }
  Enemy_IndividualParameter::Format own;
  Enemy_ActionParameter::Format actions;
  Enemy_AttackParameter::Format attacks;
  Enemy_ExtraRaidNameTextureAssign::Format nameplates;
  Contents::Text::Name::Format names;
  for (const uint32_t id : Everybody()) {
    const Enemy& enemy = FiguresOf(id);
    // The figures come from the row and the kind from the id: 2 * OfKind + 108 has the figures of
    // Hollow Maw and the factors of Large.
    const auto& kind = Kinds[id / OfKind];
    const std::string name = std::string(kind.name) + enemy.name;
    // Key and text are both the full name. The nameplate and the rows below carry the same string,
    // so it is put together once and used for them all.
    AddRow<TypeString>(names, name, name.c_str());
    auto& plate = nameplates.Information.emplace_back();
    plate.EnemyIDServer = id;
    plate.AtlasID = name;
    // Each level needs its row because SuperArmor depends on the HP of that level; the other
    // factors are the same in all of them.
    for (auto& [level, hp, strength] : Levels) {
      auto& row = own.Information.emplace_back();
      row.ID = id;
      row.Level = level;
      row.Name = name;
      row.Species = enemy.species;
      // A factor, not points: for a Large Gloom Hound it is 1 * 1.3, which makes 260 HP at level
      // 1.
      row.HP = enemy.hp * kind.hp;
      // A factor on the base armor of 100 that makes the armor a part of the HP. For Siege Crab at
      // level 100 it is 0.25 * 4 * 16000 / 100 = 160; times 100 that is 16000, a quarter of its
      // 64000 HP. Small results are raised to 1: Rime Elder at level 1 would have 0.138.
      row.SuperArmor = std::max(enemy.traits.firm * enemy.hp * hp / armor, 1.0f);
      // A factor on the 30 seconds of the base. Up to an hp of 1.5 it stays 1; Siege Crab's 4
      // gives about 2.67, and so 80 seconds.
      row.BattleChallengeSec = std::max(1.0f, enemy.hp / 1.5f);  // great ones take longer
      // Dusk Brawler's 0.8 becomes 1.2 when it is a Brutal one, whose factor is 1.5.
      row.Strike = row.StrikeMin = row.StrikeMax = row.FireArm = row.FireArmMin = row.FireArmMax = row.Technic =
          row.TechnicMin = row.TechnicMax = enemy.strength * kind.strength;
      // 1 leaves the base values as they are, so enemies of the same level differ in HP and
      // strength but not in these.
      row.Defense = row.Reflexes = row.Mental = row.Skill = 1;
    }
    auto& action = actions.Information.emplace_back();
    action.ID = id;
    action.AIRandoM = 0.03f;
    // Moving and rolling share one speed: a Small Gloom Hound gets 0.12 * 1.5 = 0.18.
    action.MoveSpeed = action.RollSpeed = enemy.speed * kind.speed;
    action.Distance = 12;
    action.Watch = 2.5f;
    action.DownFrame = 50;
    action.Scale = enemy.traits.size * kind.size;
    action.AttributeRegistChange = -1;
    // The table names the elements that an enemy has: light resists the dark, and dark the light.
    float* const resists[]{&action.FireResist, &action.IceResist,  &action.ThunderResist,
                           &action.WindResist, &action.DarkResist, &action.LightResist};
    // All six start with a resistance of 0.1, and the one for the weakness then drops to 0. The
    // attribute's value is the index, so the pointers must stay in an order that fits the
    // enumeration.
    for (float* resist : resists) *resist = 0.1f;
    *resists[static_cast<std::size_t>(enemy.traits.weakness)] = 0;
    action.BurnOutbreak = action.FreezeOutbreak = action.ShockOutbreak = action.MirageOutbreak = action.PoisonOutbreak =
        action.PanicOutbreak = 1;
    // Outside the loop over levels, because the rows of attacks have no level: one set for each id
    // is enough.
    AddAttacksOf(id, enemy, attacks);
  }
  EnemyAttachmentSetting::Format machines;
  // A single row, for the Porter: its machine hangs on the node spine, shifted by 0.1 in Ty and by
  // -0.5 in Tz.
  auto& machine = machines.Information.emplace_back();
  machine.EnemyServerID = Porter;
  machine.ModelID = machine.ModelScaleRatio = 1;
  machine.NodeName = "spine";
  machine.Ty = 0.1f;
  machine.Tz = -0.5f;
  content.regulation.Add(ID::EnemyAttachmentSetting, machines)
      .Add(ID::Enemy_BaseParameter, base)
      .Add(ID::Enemy_IndividualParameter, own)
      .Add(ID::Enemy_ActionParameter, actions)
      .Add(ID::Enemy_AttackParameter, attacks)
      .Add(ID::Enemy_ExtraRaidNameTextureAssign, nameplates);
  content.text.Add(Contents::TextID::Name_Actor_Enemy, names);
}

// A barrier, which about ten hits break, makes the warden faster, lets it send four darts and darkens what it hits.
void AddChipsOfEnemies(StandInContent& content) {
  using namespace Contents::Regulation;
  using ID = Contents::RegulationID;
  EGearmaid_ChipBaseData::Format chips;
  auto& chip = chips.Information.emplace_back();
  chip.EnemyServerID = Warden;
  chip.EnemyGearmaidID = 2;
  chip.EffectTime = 20;
  chip.CoolTime = 15;
  // Each hit counts 3, by the coefficients below, so 30 / 3 = 10 hits use it up. Changing either
  // number changes how many are needed.
  chip.SpecialEnduranceValue = 30;
  // These three refer to the AbilityID of the rows made in the loop below, which also keys their
  // names, so the numbers must agree.
  chip.AbilityID1 = 1;
  chip.AbilityID2 = 2;
  chip.AbilityID3 = 3;
  EGearmaid_ChipAbilityData::Format abilities;
  Contents::Text::UI::Format names;
  // speedUp, ailment and bits are values for Function; ofEverything is one for FunctionParamType1.
  constexpr int speedUp = 2, ofEverything = 5, ailment = 4, bits = 7;
  constexpr auto blindness = static_cast<float>(StandInAilment::Blindness);
  // The first tuple sets the types for the others, so the fourth value must be a float in each of
  // them. That is why Blindness is cast above: an enum class doesn't convert by itself.
  for (auto [id, function, type, value, name] : {std::tuple{1, speedUp, ofEverything, 30.0f, "Haste"},
                                                 {2, bits, 0, 0.0f, "Four Darts"},
                                                 {3, ailment, 0, blindness, "Lights Out"}}) {
    auto& ability = abilities.Information.emplace_back();
    ability.AbilityID = id;
    ability.Function = function;
    ability.FunctionParamType1 = type;
    ability.FunctionParam1 = value;
    AddRow<TypeInt>(names, id, name);
  }
  EGearmaid_BarrierAtkCoeff::Format hits;  // all in one table
  // A row for each name that EnumNames yields, all with the same coefficient, so these attacks
  // wear the barrier down alike.
  for (auto& hit : EnumNames(Definition::PlayerAttackSpecificID())) {
    auto& row = hits.Information.emplace_back();
    row.AttackSpecificID = hit.name;
    row.AttackCoefficient = 3;
  }
  content.regulation.Add(ID::EGearmaid_ChipBaseData, chips)
      .Add(ID::EGearmaid_ChipAbilityData, abilities)
      .Add(ID::EGearmaid_BarrierAtkCoeff_BareHand, hits);
  content.text.Add(Contents::TextID::UI_EGearmaid_AbilityName, names);
}
}  // namespace

// By way of FiguresOf, forms and kinds have the weakness of the row that they use: 10110 is weak
// to light, like 110. The id must lead to a row of Enemies.
Definition::MagicAttribute StandInEnemies::WeaknessOf(uint32_t enemy) { return FiguresOf(enemy).traits.weakness; }

// The two calls fill different tables, so neither depends on the other having run first.
void AddEnemies(StandInContent& content) {
  AddFigures(content);
  AddChipsOfEnemies(content);
}
