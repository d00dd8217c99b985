/*
 * Builds the rows that compare two classes: the chosen class gives the base figures, and the
 * viewed one gives the change and the weapons. A table pairs each figure's name with a function
 * that reads it for a class from the player's data. ShowStatus goes through that table and
 * rebuilds the rows from scratch, so it can be called again for each new choice.
 */
#include "scenes/lobby/class_counter/class_status_data.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"

using namespace Contents::Text::Database;
using Definition::VessaClass;

namespace {
std::size_t IndexOf(VessaClass type) { return static_cast<std::size_t>(type); }

// The member is a template argument, so each figure gets a plain function of its own whose address
// fits the table below.
template <auto member>
int Point(VessaClass type) {
  return Global::player->PointForClass[IndexOf(type)].*member;
}
template <auto member>
int Status(VessaClass type) {
  return Global::player->StatusForClass[IndexOf(type)].*member;
}

using Points = Parameter::Player::Point;
using Values = Parameter::Player::Status;
// The order here is the order on the screen. A new figure needs just one more entry, as ShowStatus
// reads nothing but this table.
constexpr struct {
  const char* name;
  int (*of)(VessaClass type);
} Figures[]{{"HP", Point<&Points::HP>},
            {"CP", Point<&Points::CP>},
            {"Strike", Status<&Values::Strike>},
            {"FireArm", Status<&Values::FireArm>},
            {"Technic", Status<&Values::Technic>},
            {"Workmanship", Status<&Values::Skill>},
            {"StrikeDefence", Status<&Values::Defense>},
            {"FireArmDefence", Status<&Values::Reflexes>},
            {"TechnicDefence", Status<&Values::Mental>}};

struct WeaponKind {
  const char *icon = nullptr, *name = nullptr;
};
constexpr WeaponKind Sword{"weapon_01", "wa_sword"}, WiredLance{"weapon_02", "wa_wired_lance"},
    Partisan{"weapon_03", "wa_partisan"}, TwinDagger{"weapon_04", "wa_twin_dagger"},
    DoubleSaber{"weapon_05", "wa_double_saber"}, Knuckle{"weapon_06", "wa_knuckle"},
    GunSlash{"weapon_07", "wa_gun_slash"}, AssaultRifle{"weapon_08", "wa_assault_rifle"},
    Launcher{"weapon_09", "wa_launcher"}, TwinMachineGun{"weapon_10", "wa_twin_machinegun"}, Rod{"weapon_11", "wa_rod"},
    Talis{"weapon_12", "wa_talis"}, Wand{"weapon_13", "wa_wand"}, Katana{"weapon_14", "wa_katana"},
    BulletBow{"weapon_15", "wa_compoundbow"}, JetBoots{"weapon_16", "wa_jetboots"},
    DualBlade{"weapon_17", "wa_dualblade"};

// Indexed by the value of VessaClass, so the rows have to keep the order of that enum. Places that
// a class doesn't fill have a null icon, which ShowStatus skips. ChangeText also takes the number
// of classes from here.
constexpr WeaponKind WeaponsOf[][4]{{GunSlash, Sword, WiredLance, Partisan},
                                    {GunSlash, AssaultRifle, Launcher},
                                    {GunSlash, Rod, Talis},
                                    {GunSlash, TwinDagger, DoubleSaber, Knuckle},
                                    {GunSlash, AssaultRifle, TwinMachineGun},
                                    {GunSlash, Talis, Wand},
                                    {GunSlash, Katana, BulletBow},
                                    {GunSlash, JetBoots, DualBlade}};

// 12 gives " (+12)" and -5 gives " (-5)", where the number brings its own sign. No change gives no
// text.
std::string Signed(int change) { return change == 0 ? "" : Format(change > 0 ? " (+{0})" : " ({0})", change); }

// As long as that of any class: else the buttons beside it would move under the finger that touches one twice.
std::string ChangeText(int (*of)(VessaClass type), VessaClass chosen, VessaClass viewed) {
  std::size_t longest = 0;
  // Finds the widest change that this figure could show against the chosen class, whichever class
  // is viewed.
  for (std::size_t i = 0; i < std::size(WeaponsOf); ++i)
    longest = std::max(longest, Signed(of(static_cast<VessaClass>(i)) - of(chosen)).size());
  const int change = of(viewed) - of(chosen);
  const std::string text = Signed(change);
  std::string space;
  // Fills up to that width: if the longest is " (+120)" with 7 characters, " (-5)" with 5 gets two
  // spaces. The lengths are taken before the colour tags are added, as tags take no room on the
  // screen.
  for (std::size_t i = text.size(); i < longest; ++i) space += "\u2007";  // as wide as a digit
  // Even without a change the spaces stay, so the column keeps its width when the viewed class is
  // the chosen one.
  return text.empty() ? space : (change > 0 ? "<color=#E54504>" : "<color=#00C2FF>") + text + "</color>" + space;
}
}  // namespace

void ClassStatusData::ShowStatus(VessaClass chosen, VessaClass viewed) {
  const auto& amass = Global::player->AmassForClass;
  // A value of -1 is shown as a dash instead of a number.
  const int required = amass[IndexOf(viewed)].RequiredExp;
  const std::string change = viewed == chosen ? "" : " → " + GetName_UI_VessaClass(viewed);
  // The rows of the last call have to go first, or the new ones would be added below them.
  rows_.Clear();
  rows_.Line({{"ClassName", GetName_UI_VessaClass(chosen) + change},
              {"Level", ToText(amass[IndexOf(chosen)].Level)},
              {"NextLevelExp", required == -1 ? "-" : Format("{0:N0}", required)}});

  std::vector<DetailColumn::Figure> figures, guards, weapons;
  for (auto& [name, of] : Figures) figures.push_back({name, ToText(of(chosen)) + ChangeText(of, chosen, viewed)});
  for (auto* element : {"Fire", "Ice", "Thunder", "Wind", "Light", "Dark"})
    guards.push_back({element, Format(GetString_UI("ui_chip_percent"), 0)});
  for (auto& [icon, name] : WeaponsOf[IndexOf(viewed)])
    if (icon) weapons.push_back({"Weapon", GetString_UI(name), icon});
  rows_.Lines(figures, 2);
  rows_.Lines(guards, 3);
  rows_.Line(weapons);
}
