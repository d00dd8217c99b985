#include "definitions/attack_info.hpp"

#include <string_view>

#include "definitions/attack_index.hpp"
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
    if (number >= ex) number -= ex;
    group = number / 1000 - 1;
    place = number % 1000;
  }
};

struct PhotonArts {
  WeaponType weapon;
  int count;
  PhotonArtsIndexNo indexNo[5];
};

const PhotonArts* FindPhotonArts(Number number) {
  using enum PhotonArtsIndexNo;
  static constexpr PhotonArts weapons[] = {
      {WeaponType::Sword, 5, {PA01, PA02, PA05, PA09, Invalid}},
      {WeaponType::WiredLance, 4, {PA05, PA09, PA10, PA06}},
      {WeaponType::Partizan, 4, {PA05, PA02, PA11, PA03}},
      {WeaponType::TwinDagger, 4, {PA01, PA08, PA10, PA09}},
      {WeaponType::DoubleSaber, 4, {PA01, PA04, PA06, PA09C}},
      {WeaponType::Knuckle, 5, {PA03, PA05, PA10, PA10, PA08}},
      {WeaponType::GunSlash, 4, {PA06, PA09, PA07, PA11}},
      {WeaponType::AssaultRifle, 5, {PA02, PA03, PA04, PA09C, PA05}},
      {WeaponType::Launcher, 4, {PA05, PA11, PA04, Invalid}},
      {WeaponType::TwinMachineGun, 4, {PA06, PA07, PA11, PA10}},
      {WeaponType::Katana, 4, {PA05, PA04, PA11, PA06}},
      {WeaponType::BulletBow, 4, {PA03, PA07, PA10, PA01}},
      {WeaponType::JetBoots, 4, {PA02, PA04, PA01, Invalid}},
      {WeaponType::DualBlade, 4, {PA04, PA07, PA05, PA06}},
  };
  if (number.group < 0 || number.group >= static_cast<int>(std::size(weapons))) return nullptr;
  auto& weapon = weapons[number.group];
  return number.place >= 1 && number.place <= weapon.count ? &weapon : nullptr;
}

// The places of an element's techniques, and of those that count as attacks of that element.
struct Techniques {
  std::string_view all, ofElement;
};
constexpr Techniques techniques[] = {{"123456", "1256"}, {"123456", "1256"},  {"123456", "1236"},
                                     {"12345", "124"},   {"123457", "12457"}, {"123457", "127"}};

bool IsTechnique(Number number, std::string_view Techniques::*places) {
  return number.group >= 0 && number.group < static_cast<int>(std::size(techniques)) && number.place < 10 &&
         (techniques[number.group].*places).find('0' + number.place) != std::string_view::npos;
}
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
  SpAttackID = ::Definition::SpAttackID::Dummy;
  FunctionID = function;
}
void AttackInfo::SetDamageBombID(::Definition::FunctionID function, TergetID target) {
  SpAttackID = target == TergetID::Terget ? ::Definition::SpAttackID::CHIP_DamageBom_Tgt
                                          : ::Definition::SpAttackID::CHIP_DamageBom_Fld;
  FunctionID = function;
}
void AttackInfo::SetChipFlyingObjectID(::Definition::FunctionID function) {
  SpAttackID = ::Definition::SpAttackID::CHIP_FlyingObject;
  FunctionID = function;
}
void AttackInfo::SetPlumkinCannonID(::Definition::FunctionID function) {
  SpAttackID = ::Definition::SpAttackID::CHIP_PlumkinCannon;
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
bool AttackInfo::IsDamageBomb() const {
  return SpAttackID == ::Definition::SpAttackID::CHIP_DamageBom_Tgt ||
         SpAttackID == ::Definition::SpAttackID::CHIP_DamageBom_Fld;
}
bool AttackInfo::IsSpecialAction() const { return FunctionID == ::Definition::FunctionID::SpecialAction; }

WeaponType AttackInfo::GetWeaponTypeByPhotonArtsID(::Definition::SpAttackID id) {
  auto* arts = FindPhotonArts(Number(id));
  return arts ? arts->weapon : ::Definition::WeaponType::None;
}

Item::TypeID Utility::ConvertToTypeID(WeaponType weaponType) {
  if (weaponType < WeaponType::Min || weaponType >= WeaponType::Max) return Item::TypeID::None;
  return static_cast<Item::TypeID>(static_cast<int>(weaponType) + static_cast<int>(Item::TypeID::WeaponSword));
}

WeaponType Utility::ConvertToWeaponType(Item::TypeID typeID) {
  if (typeID < Item::TypeID::WeaponSword || typeID > Item::TypeID::WeaponDualBlade) return WeaponType::None;
  return static_cast<WeaponType>(static_cast<int>(typeID) - static_cast<int>(Item::TypeID::WeaponSword));
}

MagicAttribute Utility::GetTechniqueAttribute(SpAttackID id) {
  Number number(id);
  return IsTechnique(number, &Techniques::ofElement) ? static_cast<MagicAttribute>(number.group) : MagicAttribute::None;
}

PhotonArtsIndexNo Utility::GetPhotonArtsIndexNo(SpAttackID id) {
  Number number(id);
  auto* arts = FindPhotonArts(number);
  return arts ? arts->indexNo[number.place - 1] : PhotonArtsIndexNo::Invalid;
}

TechniqueIndexNo Utility::GetTechniqueIndexNo(SpAttackID id) {
  Number number(id);
  return IsTechnique(number, &Techniques::all) ? static_cast<TechniqueIndexNo>(number.place - 1)
                                               : TechniqueIndexNo::Invalid;
}

int Utility::GetPetPotentialLevel(int petLevel) {
  using enum Pet::PetPotentialLevel;
  int level = 1;
  for (auto threshold : {PET_POTENTIAL_LEVEL_2, PET_POTENTIAL_LEVEL_3, PET_POTENTIAL_LEVEL_4, PET_POTENTIAL_LEVEL_5})
    if (petLevel >= static_cast<int>(threshold)) ++level;
  return level;
}
}  // namespace Definition
