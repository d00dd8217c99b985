/*
 * Labels a hit with an attack id and a function, tells which kind it was, and reads a weapon or an
 * element out of the id. The setters write the same pair that the tests compare, so both sides
 * must change together. Number splits the id for both lookups, and what falls outside their tables
 * becomes None. The setters spell their parameter types from the global namespace because members
 * of the same name hide them.
 */
#include "definitions/attack_info.hpp"

#include <string_view>

#include "definitions/item_type_id.hpp"
#include "definitions/magic_attribute.hpp"
#include "definitions/pet.hpp"
#include "definitions/utility.hpp"

namespace Definition {
namespace {
// The number of a photon art or technique: thousands for its weapon or element, then its place there, from 1.
struct Number {
  int group, place;
  explicit Number(SpAttackID id) {
    constexpr int ex = 9'000'000;
    int number = static_cast<int>(id);
    // Ids from 9000000 up fold onto the plain ones: 9003002 becomes 3002, which is group 2, place
    // 2. Ids below 1000 get a negative group, which both lookups turn away.
    if (number >= ex) number -= ex;
    group = number / 1000 - 1;
    place = number % 1000;
  }
};

}  // namespace

void AttackInfo::SetPhotonArtsID(::Definition::SpAttackID id) {
  SpAttackID = id;
  FunctionID = ::Definition::FunctionID::PhotonArts;
  WeaponType = GetWeaponTypeByPhotonArtsID(id);
}
void AttackInfo::SetTechnicID(::Definition::SpAttackID id) {
  SpAttackID = id;
  FunctionID = ::Definition::FunctionID::Technic;
}
void AttackInfo::SetSpecialActionID(::Definition::SpAttackID id) {
  SpAttackID = id;
  FunctionID = ::Definition::FunctionID::SpecialAction;
}
void AttackInfo::SetChipFunctionID(::Definition::FunctionID function) {
  // With no attack id, IsPhotonArts and IsTechnic stay false whatever function the chip has.
  SpAttackID = ::Definition::SpAttackID::Dummy;
  FunctionID = function;
}
bool AttackInfo::IsNormalAttack() const {
  return FunctionID == ::Definition::FunctionID::Dummy && SpAttackID == ::Definition::SpAttackID::Dummy;
}
bool AttackInfo::IsPhotonArts() const {
  return FunctionID == ::Definition::FunctionID::PhotonArts && SpAttackID != ::Definition::SpAttackID::Dummy;
}
bool AttackInfo::IsTechnic() const {
  return FunctionID == ::Definition::FunctionID::Technic && SpAttackID != ::Definition::SpAttackID::Dummy;
}
bool AttackInfo::IsSpecialAction() const { return FunctionID == ::Definition::FunctionID::SpecialAction; }

WeaponType AttackInfo::GetWeaponTypeByPhotonArtsID(::Definition::SpAttackID id) {
  struct Arts {
    ::Definition::WeaponType weapon;
    int count;
  };
  using enum ::Definition::WeaponType;
  // The rows must stay in group order. 3002 finds row 2, Partizan, and is within its 4 arts; 3005
  // is past them and gives None.
  static constexpr Arts weapons[] = {{Sword, 5},       {WiredLance, 4},     {Partizan, 4}, {TwinDagger, 4},
                                     {DoubleSaber, 4}, {Knuckle, 5},        {GunSlash, 4}, {AssaultRifle, 5},
                                     {Launcher, 4},    {TwinMachineGun, 4}, {Katana, 4},   {BulletBow, 4},
                                     {JetBoots, 4},    {DualBlade, 4}};
  const Number number(id);
  if (number.group < 0 || number.group >= static_cast<int>(std::size(weapons))) return None;
  auto& arts = weapons[number.group];
  return number.place >= 1 && number.place <= arts.count ? arts.weapon : None;
}

MagicAttribute Utility::GetTechniqueAttribute(SpAttackID id) {
  // The places of the techniques that count as attacks of their element.
  static constexpr std::string_view attacks[] = {"1256", "1256", "1236", "124", "12457", "127"};
  const Number number(id);
  // The bound on the place keeps the sum a digit; without it 257 would wrap round to '1' in an
  // eight-bit char.
  const bool isAttack = number.group >= 0 && number.group < static_cast<int>(std::size(attacks)) && number.place < 10 &&
                        attacks[number.group].find('0' + number.place) != std::string_view::npos;
  // The row number becomes the attribute itself, so the rows must follow that enum's values. 4002
  // gives the attribute numbered 3, while 4003 gives None because "124" has no 3.
  return isAttack ? static_cast<MagicAttribute>(number.group) : MagicAttribute::None;
}

int Utility::GetPetPotentialLevel(int petLevel) {
  using enum Pet::PetPotentialLevel;
  // Counts the thresholds reached, so the result runs from 1, below all of them, to 5.
  int level = 1;
  for (auto threshold : {PET_POTENTIAL_LEVEL_2, PET_POTENTIAL_LEVEL_3, PET_POTENTIAL_LEVEL_4, PET_POTENTIAL_LEVEL_5})
    if (petLevel >= static_cast<int>(threshold)) ++level;
  return level;
}
}  // namespace Definition
