/*
 * Turns the palette, the weapon and what battles commonly need into orders for particle effects.
 * Constant tables map an id to a string of effect names; Find picks the row, and Load cuts the
 * string up and passes each name to the manager's AddLoadResource. LoadChips decides for each slot
 * whether the names come from LoadAttack or from EffectsOf. Nothing is kept here, but
 * Global::particleEffectManager has to exist before the three public functions are called, and
 * Global::chip before LoadChips. An effect missing from the tables is merely not ordered ahead:
 * the manager orders it at its first use.
 */
#include "battle/effects/player_effects.hpp"

#include <algorithm>
#include <array>

#include "base/number.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/player_data.hpp"
#include "definitions/global.hpp"
#include "definitions/sp_attack_id.hpp"
#include "state/global_chip.hpp"

namespace {
using Category = ParticleEffectManager::Category;
using Definition::FunctionID;
using Definition::WeaponType;

// One line of a table. An id has a meaning only within its own table: 2002 is a WiredLance row
// among PhotonArts and GiBarta among Techniques, so the caller has to choose the table before it
// searches.
struct Row {
  // Need not be in order, as 2004 before 2002 shows, since Find goes through the rows one by one.
  // If an id stood twice in a table, the first row would win.
  int id;
  // Names separated by exactly one space. With two in a row, Load would order an effect with an
  // empty name. The view points at a string literal, so it stays valid for the whole run.
  std::string_view effects;
};

// clang-format off
constexpr Row PhotonArts[]{
    {1003, "Sword_PA05_Locus01 Sword_PA05_Locus02 Sword_PA05_Locus03 Sword_PA05_Blade"},
    {1004, "Sword_PA09_Attack Sword_PA09_Charge_End Sword_PA09_Charge_Loop Sword_PA09_Dash Sword_PA09_Slash"},
    {1005, "Sword_PA11_ChargeEnd Sword_PA11_Counter02 Sword_PA11_Light Sword_PA11_R_Locus01 Sword_PA11_R_Locus01_Extend Sword_PA11_R_Locus03"},
    {2004, "WiredLance_PA06_Charge_End WiredLance_PA06_Hit WiredLance_PA06_Thunder WiredLance_PA06_Trap"},
    {2002, "WiredLance_PA09_Bullet WiredLance_PA09_Finish WiredLance_PA09_Glow WiredLance_PA09_GlowSmall"},
    {2003, "WiredLance_PA10_Bullet WiredLance_PA10_Charge WiredLance_PA10_Shock"},
    {3002, "Partizan_PA02_GroundShadow Partizan_PA02_PhotonGlow Partizan_PA02_Slash Partizan_PA02_Spark"},
    {3003, "Partizan_PA11_Charge Partizan_PA11_Finish Partizan_PA11_ThrustLoop"},
    {3004, "Partizan_PA03_ChargeEnd Partizan_PA03_GripAttack02 Partizan_PA03_Locus01 Partizan_PA03_Upper02"},
    {4002, "TwinDagger_PA08_Charge TwinDagger_PA08_Shock TwinDagger_PA08_Slash1 TwinDagger_PA08_Slash2 TwinDagger_PA08_Slash3 TwinDagger_PA08_Slash4 TwinDagger_PA08_Slash5"},
    {4004, "TwinDagger_PA09_Charge TwinDagger_PA09_ChargeEnd TwinDagger_PA09_ChargeLight TwinDagger_PA09_Locus02Large TwinDagger_PA09_LocusLarge TwinDagger_PA09_LocusLight"},
    {4003, "TwinDagger_PA10_Charge TwinDagger_PA10_Finish TwinDagger_PA10_Line TwinDagger_PA10_Ring"},
    {5002, "DoubleSaber_PA04_Combo1 DoubleSaber_PA04_Combo2 DoubleSaber_PA04_Combo3 DoubleSaber_PA04_Combo4 DoubleSaber_PA04_Combo5 DoubleSaber_PA04_Combo6 DoubleSaber_PA04_Stab"},
    {5003, "DoubleSaber_PA06_Hit DoubleSaber_PA06_SpinAir DoubleSaber_PA06_SpinGround"},
    {5004, "DoubleSaber_PA09C_Barrier01 DoubleSaber_PA09C_ChargeEnd DoubleSaber_PA09C_Par01 DoubleSaber_PA09C_Spin0Crg01"},
    {6002, "Knuckle_PA05_Charge Knuckle_PA05_Dash Knuckle_PA05_Locus Knuckle_PA05_Shock Knuckle_PA05_Spiral01 Knuckle_PA05_Spiral02"},
    {6005, "Knuckle_PA08_Charge03 Knuckle_PA08_ChargeEnd Knuckle_PA08_Finish03 Knuckle_PA08_Locus03 Knuckle_PA08_Rush03 Knuckle_PA08_RushImpact Knuckle_PA08_UpLocus03"},
    {6003, "Knuckle_PA10_Bullet_Big Knuckle_PA10_Bullet_Plural Knuckle_PA10_Bullet_Small Knuckle_PA10_Charge01_End Knuckle_PA10_Charge01_Finish Knuckle_PA10_Charge01_Start Knuckle_PA10_Charge02 Knuckle_PA10_Fist Knuckle_PA10_FistGlow Knuckle_PA10_Shock"},
    {6004, "Knuckle_PA10_Bullet_Big_Escol1 Knuckle_PA10_Bullet_Plural_Escol1 Knuckle_PA10_Bullet_Small_Escol1 Knuckle_PA10_Charge01_End Knuckle_PA10_Charge01_Finish Knuckle_PA10_Charge01_Start Knuckle_PA10_Charge02 Knuckle_PA10_Fist Knuckle_PA10_FistGlow Knuckle_PA10_Shock"},
    {7003, "GunSlash_PA07_Muzzle GunSlash_PA07_Slash"},
    {7002, "GunSlash_PA09_Blur1 GunSlash_PA09_Blur2 GunSlash_PA09_Muzzle"},
    {7004, "GunSlash_PA11_Blade01 GunSlash_PA11_ChargeEnd GunSlash_PA11_Down01 GunSlash_PA11_GunRicochet GunSlash_PA11_Locus01 GunSlash_PA11_Locus02 GunSlash_PA11_Muzzle01"},
    {8003, "AssaultRifle_PA04_Hit AssaultRifle_PA04_Muzzle"},
    {8005, "AssaultRifle_PA05_Bullet AssaultRifle_PA05_ChargeEnd AssaultRifle_PA05_Hit AssaultRifle_PA05_Muzzle AssaultRifle_PA05_Target"},
    {8004, "AssaultRifle_PA09C_Boost AssaultRifle_PA09C_Loop AssaultRifle_PA09C_Muzzle AssaultRifle_PA09C_Start"},
    {9003, "Launcher_PA04_Bomb Launcher_PA04_Bullet Launcher_PA04_BulletFlare Launcher_PA04_Hit Launcher_PA04_Muzzle Launcher_PA04_Spark"},
    {9004, "Launcher_PA10_Bullet Launcher_PA10_ChargeEnd Launcher_PA10_Hit Launcher_PA10_Muzzle Launcher_PA10_Reload"},
    {9002, "Launcher_PA11_Grow Launcher_PA11_LaserBeam Launcher_PA11_LaserBeamEnd Launcher_PA11_LaserCharge Launcher_PA11_Start"},
    {10002, "TwinMachineGun_PA07_LightFirst TwinMachineGun_PA07_LightLatter TwinMachineGun_PA07_MuzzleFirst TwinMachineGun_PA07_MuzzleLatter"},
    {10004, "TwinMachineGun_PA10_Bullet01 TwinMachineGun_PA10_BulletBarrier01 TwinMachineGun_PA10_BulletHoming TwinMachineGun_PA10_ChargeEnd TwinMachineGun_PA10_Muzl01"},
    {10003, "TwinMachineGun_PA11_Dash TwinMachineGun_PA11_Muzzle TwinMachineGun_PA11_Trail"},
    {11002, "Katana_PA04_ChargeEnd Katana_PA04_ChargeStart Katana_PA04_Slash01 Katana_PA04_Slash02 Katana_PA04_Spark"},
    {11004, "Katana_PA06_ChargeEnd Katana_PA06_Locus01 Katana_PA06_Locus02 Katana_PA06_Move01 Katana_PA06_Nouto02 Katana_PA06_PreBlood01"},
    {11003, "Katana_PA11_Chage Katana_PA11_ChageStart Katana_PA11_EndSpark Katana_PA11_FinishSlash Katana_PA11_GlowSmall Katana_PA11_ShockWave Katana_PA11_Slash"},
    {12004, "BulletBow_PA01_Arrow BulletBow_PA01_ChargeEnd BulletBow_PA01_Muzzle"},
    {12002, "BulletBow_PA07_Bullet BulletBow_PA07_Charge BulletBow_PA07_Glow BulletBow_PA07_Hit BulletBow_PA07_Start"},
    {12003, "BulletBow_PA10_Bullet"},
    {13003, "JetBoots_PA01_ShiftaBody JetBoots_PA01_ShiftaGround JetBoots_PA01_Shock JetBoots_PA01_Slash"},
    {13001, "JetBoots_PA02_Ground JetBoots_PA02_Move JetBoots_PA02_Shockwave JetBoots_PA02_Spark JetBoots_PA02_Start1 JetBoots_PA02_Start2 JetBoots_PA02_SuccessKick JetBoots_PA02_SuccessRollingSobat"},
    {13004, "JetBoots_PA03_Charge_End JetBoots_PA03_Charge_Second JetBoots_PA03_Impact01 JetBoots_PA03_Kick01 JetBoots_PA03_Locus01 JetBoots_PA03_Slash01 JetBoots_PA03_Spin01 JetBoots_PA03_Spin01_Short JetBoots_PA03_Zan"},
    {13002, "JetBoots_PA04_Charge JetBoots_PA04_ChargeBurst JetBoots_PA04_KickAura JetBoots_PA04_KickShock JetBoots_PA04_Ring"},
    {14001, "DualBlade_PA04_Bullet DualBlade_PA04_Hit DualBlade_PA04_Slash DualBlade_PA04_Start"},
    {14003, "DualBlade_PA05_Start DualBlade_PA05_End DualBlade_PA05_PhotonBlade8"},
    {14004, "DualBlade_PA06_Attack_Hit4 DualBlade_PA06_Charge_End DualBlade_PA06_Locus04 DualBlade_PA06_PhotonBlade_First DualBlade_PA06_PhotonBlade_Second DualBlade_PA06_PhotonBlade_Third"},
    {14002, "DualBlade_PA07_Blade DualBlade_PA07_Hit DualBlade_PA07_PhotonBlade"}};

// The spelling counts to the letter, "Zan_bullet" beside "Zan_Start", because the manager compares
// names with the file names exactly. A technique without a row gets nothing ordered ahead.
constexpr Row Techniques[]{
    {1001, "Foie_start Foie_bullet Foie_hit Foie_Hamon"},
    {1002, "GiFoie"},
    {1005, "Shifta_Body Shifta_Ground"},
    {1006, "NaFoie_bullet NaFoie_hit NaFoie_start"},
    {2001, "Barta_Bullet Barta_Hit Barta_Start Barta_Hamon"},
    {2002, "GiBarta_Bullet GiBarta_Hamon GiBarta_Hit GiBarta_Hit2 GiBarta_Hit3 GiBarta_Start"},
    {2005, "Deband_Body Deband_Ground"},
    {2006, "NaBarta_Bullet"},
    {3001, "Zonde_Bullet Zonde_Hit Zonde_HitFloorLight Zonde_Start"},
    {3002, "GiZonde_Bullet GiZonde_Glow GiZonde_Hit GiZonde_Start"},
    {3003, "RaZonde_Start"},
    {3006, "NaZonde_Around NaZonde_Muzzle NaZonde_Start"},
    {4001, "Zan_bullet Zan_Start Zan_Hamon"},
    {4002, "Gizan_Bullet Gizan_Start"},
    {4004, "Sazan_Bullet"},
    {5001, "Grantz_Bullet Grantz_Hit Grantz_Start"},
    {5002, "GiGrantz"},
    {5004, "Resta_Body Resta_Ground"},
    {5005, "Anti_Body Anti_Ground"},
    {5007, "IlGrantz_Bullet IlGrantz_Hit IlGrantz_Muzzle IlGrantz_Trail"},
    {6001, "Megid_start Megid_bullet Megid_hit Megid_hit_floor_light Megid_Hamon"},
    {6002, "GiMegid_Bullet GiMegid_Flash"},
    {6007, "IlMegid_Bullet IlMegid_Hit IlMegid_Muzzle"}};

// While those gather strength.
constexpr Row Charges[]{
    {1006, "FireTechCharge_Start FireTechCharge_Finish FireTechCharge_End"},
    {3006, "ThunderTechCharge_Start ThunderTechCharge_Finish ThunderTechCharge_End"},
    {5002, "LightTechCharge_Start LightTechCharge_Finish LightTechCharge_End"},
    {5007, "LightTechCharge_Start LightTechCharge_Finish LightTechCharge_End"},
    {6002, "DarkTechCharge_Start DarkTechCharge_Finish DarkTechCharge_End"},
    {6007, "DarkTechCharge_Start DarkTechCharge_Finish DarkTechCharge_End"}};

// By the function of a chip.
constexpr Row Chips[]{
    {2, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {31, "SpecialVessaSign"},
    {33, "SpecialVessaSign"},
    {46, "SpecialVessaSign"},
    {65, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {77, "AttackPowerUp"},
    {82, "Avoid"},
    {89, "Judgment"},
    {100, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {101, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {108, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {112, "AttackPowerUp"},
    {118, "CounterAttack"},
    {119, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {120, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {124, "Avoid"},
    {135, "CounterAttack"},
    {143, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {148, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {174, "Avoid"},
    {175, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {197, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {202, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {204, "Avoid"},
    {207, "Avoid"},
    {241, "Avoid"},
    {243, "Avoid CounterAttack"},
    {247, "CounterAttack"},
    {248, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {252, "Avoid"},
    {255, "Avoid"},
    {262, "Grantz_Bullet Grantz_Hit Grantz_Start"},
    {264, "Avoid"},
    {274, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {275, "Avoid"},
    {279, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3 Avoid"},
    {282, "Avoid"},
    {288, "Avoid"},
    {291, "TimeParamUpLv1 TimeParamUpLv2 TimeParamUpLv3"},
    {294, "Avoid"}};
// clang-format on

template <std::size_t Size>
std::string_view Find(const Row (&rows)[Size], int id) {
  // The length of the array is part of its type, so the tables can grow without a count to be kept
  // up.
  const auto* row = std::find_if(std::begin(rows), std::end(rows), [=](auto& one) { return one.id == id; });
  // An id without a row gives an empty view, for which Load does nothing, so callers needn't
  // check.
  return row == std::end(rows) ? std::string_view() : row->effects;
}

// Orders each name of a row. With "Foie_start Foie_bullet" the first space is at 10: ten
// characters are ordered and eleven dropped. In the remaining "Foie_bullet" no space is found, so
// end becomes its size, 11, and the view is empty afterwards.
void Load(Category category, std::string_view effects) {
  while (!effects.empty()) {
    const auto end = std::min(effects.find(' '), effects.size());
    // The key only views the name, but the temporary string lives until the call is over, and the
    // manager copies it for a new entry. Names that come up again under the same category, such as
    // TimeParamUpLv1 from several chips, find their entry and cause no second order.
    Global::particleEffectManager->AddLoadResource({category, std::string(effects.substr(0, end))});
    // After the last name there is no space to drop. The limit matters, as remove_prefix must not
    // be given more than the size.
    effects.remove_prefix(std::min(end + 1, effects.size()));
  }
}

// Goes from the narrowest rule to the widest: a pair of effect and function, then the function
// alone, then the effect alone. The first that answers settles it, and the names of the others are
// not added.
std::string_view EffectsOf(const GlobalChip::Ability& ability) {
  using enum Definition::AbilityEffectID;
  // Asked before the table, which knows only the function and so could not add MeteorFist.
  if (ability.EffectID == MeteorFist && ability.Function == FunctionID::SpPowerUp3_AvoidCounter)
    return "Avoid MeteorFist";
  // A row found here hides the switch below: an ability with function 77 and the effect Target
  // gets "AttackPowerUp", not "SpecialVessaSign".
  if (const auto effects = Find(Chips, static_cast<int>(ability.Function)); !effects.empty()) return effects;
  switch (ability.EffectID) {
    case Target:
    case Field: return "SpecialVessaSign";
    case PlumkinCannon: return "PlumkinCannon";
    default: return {};
  }
}

// Orders the effects of an attack, whether it belongs to a chip or to its ghost. Other functions
// order nothing, and LoadChips relies on that when it passes a ghost's ability without looking at
// its function.
void LoadAttack(const GlobalChip::Ability& ability) {
  // The attack's id travels in a float parameter. A float holds whole numbers up to 16777216
  // exactly, so ids as large as those in the tables, 14004 for one, come through unchanged.
  // WithoutCopy is applied before the search, so the tables are asked for its result.
  const int id =
      static_cast<int>(Definition::WithoutCopy(static_cast<Definition::SpAttackID>(To<int>(ability.FunctionParam1))));
  if (ability.Function == FunctionID::PhotonArts) Load(Category::PhotonArts, Find(PhotonArts, id));
  if (ability.Function != FunctionID::Technic) return;
  Load(Category::Technique, Find(Techniques, id));
  // Only some techniques have a row in Charges. Id 1006 orders NaFoie's effects as Technique and
  // the FireTechCharge ones as Action; id 1001 finds no row here and adds nothing.
  Load(Category::Action, Find(Charges, id));
}
}  // namespace

void PlayerEffects::LoadChips() {
  using Definition::Item::ChipSlot;
  // Counts through the slots by their numbers, both ends included, so the values from Slot1 to
  // SlotFriend have to follow one another without a gap.
  for (int place = static_cast<int>(ChipSlot::Slot1); place <= static_cast<int>(ChipSlot::SlotFriend); ++place) {
    const auto slot = static_cast<ChipSlot>(place);
    const auto ability = Global::chip->GetPalletAbility(slot);
    // An attack's parameter is an id for the attack tables, so it goes to LoadAttack. EffectsOf,
    // which looks at function and effect, is for the rest.
    if (ability.Function == FunctionID::PhotonArts || ability.Function == FunctionID::Technic)
      LoadAttack(ability);
    else
      Load(Category::Chip, EffectsOf(ability));
    // The ability comes from the chip linked in LinkSlot1, but the attack is the one PlayerData
    // names for this slot. As auto makes a copy, writing the parameter leaves the chip's own
    // ability alone.
    auto ghosts = Global::chip->GetPalletChildChipAbility(slot, Definition::LinkSlotID::LinkSlot1);
    ghosts.FunctionParam1 = static_cast<float>(PlayerData::GetGhostAttack(slot));
    // Ghosts' effects are thus filed under the same categories as those of the palette,
    // PhotonArts, Technique and Action, and KillOfPlayer ends them too.
    LoadAttack(ghosts);
  }
}

// Orders what a weapon type needs apart from its photon arts. It is all filed under Action, not
// Weapon, so KillOfPlayer reaches it. Types that share a name, as JetBoots and DualBlade do
// MirageStep, share one entry in the manager.
void PlayerEffects::LoadWeapon(WeaponType weapon) {
  switch (weapon) {
    case WeaponType::Sword:
    case WeaponType::WiredLance:
    case WeaponType::Partizan: return Load(Category::Action, "Guard_Success");
    case WeaponType::DoubleSaber: return Load(Category::Action, "Tornado Guard_Success");
    case WeaponType::Knuckle:
    case WeaponType::BulletBow: return Load(Category::Action, "Charge01_Loop Charge01_End");
    case WeaponType::JetBoots: return Load(Category::Action, "MirageStep");
    case WeaponType::DualBlade:
      return Load(Category::Action, "MirageStep PhotonBlade_Blade PhotonBlade_Hit PhotonBlade_Muzzle");
    // The other types have nothing to order here.
    default: return;
  }
}

// Doesn't depend on palette or weapon. The categories decide what ends together: KillOfPlayer
// covers Action and Buff, but the Ghost effects outlast it.
void PlayerEffects::LoadCommon() {
  Load(Category::Action, "FriendAppear Damage_OB01");
  Load(Category::Ghost, "Ghost_Appear Ghost_Aura");
  // The pieces are joined into one literal, so each but the last has to end in a space. Without it
  // "Adverse_Wirelock01_End" and the name after it would be ordered as a single one.
  Load(Category::Buff,
       "Adverse_Blindness Adverse_Wirelock01 Adverse_Wirelock02 Adverse_Wirelock03 Adverse_Wirelock01_End "
       "Adverse_Wirelock02_End Adverse_Wirelock03_End Adverse_Wirelock_Wire Adverse_Capture_Bomb "
       "Adverse_Capture_Explosion Adverse_Capture_Fall");
}
