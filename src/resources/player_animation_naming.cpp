/*
 * Puts together full player animation names and answers questions about them. A full name consists
 * of words joined by underscores: two for the figure, as in pl_std, then one that tells the clip's
 * group, then the rest. ClassClips and WeaponClips give the clip texts for a weapon type, and
 * GetAnimationName or GetDefaultAnimationName puts the figure before a text.
 * ConvertDifferentialAnimationName and IsDrawWeapon work the other way and take finished names
 * apart, so they depend on that word order. The tables are constant; the only state made at run
 * time is the word set inside IsDrawWeapon.
 */
#include "resources/player_animation_naming.hpp"

#include <algorithm>
#include <set>

#include "content/asset_bundle_database.hpp"
#include "resources/player_animation_clips.hpp"

namespace PlayerAnimationNaming {
namespace {
// Like the weapon clips, these texts lack the figure's prefix. The places run idle, fall, landing,
// move, damage, skill, four steps (forward, back, left, right) and a second idle, which only here
// and for Katana is a clip of its own.
constexpr std::string_view SwordClass[] = {"hun1_00010_idle",     "hun1_10340_jump_fall",    "hun1_10350_jump_landing",
                                           "hun1_10010_mov_f",    "hun1_30210_dmg_front",    "hun1_40510_skl_atk",
                                           "hun1_10210_step_b_f", "hun1_10220_step_b_b",     "hun1_10230_step_b_l",
                                           "hun1_10240_step_b_r", "hun1_00010_idle_veltrane"};
// The last entry repeats the first, which keeps the list at eleven places like Sword's.
constexpr std::string_view WiredLanceClass[] = {
    "hun2_00010_idle",      "hun2_10340_jump_fall", "hun2_10350_jump_landing", "hun2_10010_mov_f",
    "hun2_30210_dmg_front", "hun2_40510_skl_atk",   "hun2_10210_step_b_f",     "hun2_10220_step_b_b",
    "hun2_10230_step_b_l",  "hun2_10240_step_b_r",  "hun2_00010_idle"};
constexpr std::string_view PartizanClass[] = {"hun3_00010_idle",     "hun3_10340_jump_fall", "hun3_10350_jump_landing",
                                              "hun3_10010_mov_f",    "hun3_30210_dmg_front", "hun3_40510_skl_atk",
                                              "hun3_10210_step_b_f", "hun3_10220_step_b_b",  "hun3_10230_step_b_l",
                                              "hun3_10240_step_b_r", "hun3_00010_idle"};
constexpr std::string_view TwinDaggerClass[] = {
    "hun2_00010_idle",      "hun2_10340_jump_fall", "hun2_10350_jump_landing", "hun2_10010_mov_f",
    "hun2_30210_dmg_front", "hun2_40510_skl_atk",   "hun2_10210_step_b_f",     "hun2_10220_step_b_b",
    "hun2_10230_step_b_l",  "hun2_10240_step_b_r",  "hun2_00010_idle"};
constexpr std::string_view DoubleSaberClass[] = {
    "hun3_00010_idle",      "hun3_10340_jump_fall", "hun3_10350_jump_landing", "hun3_10010_mov_f",
    "hun3_30210_dmg_front", "hun3_40510_skl_atk",   "hun3_10210_step_b_f",     "hun3_10220_step_b_b",
    "hun3_10230_step_b_l",  "hun3_10240_step_b_r",  "hun3_00010_idle"};
constexpr std::string_view KnuckleClass[] = {"fig2_00010_idle",     "fig2_10340_jump_fall", "fig2_10350_jump_landing",
                                             "fig2_10010_mov_f",    "fig2_30210_dmg_front", "fig2_40510_skl_atk",
                                             "fig2_10210_step_b_f", "fig2_10220_step_b_b",  "fig2_10230_step_b_l",
                                             "fig2_10240_step_b_r", "fig2_00010_idle"};
constexpr std::string_view GunSlashClass[] = {"fig1_00010_idle",     "fig1_10340_jump_fall", "fig1_10350_jump_landing",
                                              "fig1_10010_mov_f",    "fig1_30210_dmg_front", "fig1_40510_skl_atk",
                                              "fig1_10210_step_b_f", "fig1_10220_step_b_b",  "fig1_10230_step_b_l",
                                              "fig1_10240_step_b_r", "fig1_00010_idle"};
// The order differs from Sword's here and for Launcher: the four dive rolls take places 4 to 7 and
// damage moves to 8, so an index means something only together with the weapon type.
constexpr std::string_view AssaultRifleClass[] = {
    "ran2_00010_idle",       "ran2_10340_jump_fall",    "ran2_10350_jump_landing", "ran2_10010_mov_f",
    "ran2_10110_diveroll_f", "ran2_10120_diveroll_b",   "ran2_10130_diveroll_l",   "ran2_10140_diveroll_r",
    "ran2_30210_dmg_front",  "ran2_40010_n_bullet_chg", "ran2_00010_idle"};
constexpr std::string_view LauncherClass[] = {
    "ran1_00010_idle",       "ran1_10340_jump_fall",    "ran1_10350_jump_landing", "ran1_10010_mov_f",
    "ran1_10110_diveroll_f", "ran1_10120_diveroll_b",   "ran1_10130_diveroll_l",   "ran1_10140_diveroll_r",
    "ran1_30210_dmg_front",  "ran1_40010_n_bullet_chg", "ran1_00010_idle"};
// Borrows from another group: idle and dive rolls are gun1, the rest hun2. Rod, Talis and Wand mix
// two groups in the same way, so a weapon's class word can't be told from one entry.
constexpr std::string_view TwinMachineGunClass[] = {
    "gun1_00010_idle",       "hun2_10340_jump_fall",  "hun2_10350_jump_landing", "hun2_10010_mov_f",
    "gun1_10110_diveroll_f", "gun1_10120_diveroll_b", "gun1_10130_diveroll_l",   "gun1_10140_diveroll_r",
    "hun2_30210_dmg_front",  "hun2_40510_skl_atk",    "gun1_00010_idle"};
constexpr std::string_view RodClass[] = {"hun3_00010_idle",     "hun3_10340_jump_fall", "hun3_10350_jump_landing",
                                         "hun3_10010_mov_f",    "hun3_30210_dmg_front", "hun3_40510_skl_atk",
                                         "for3_10210_step_b_f", "for3_10220_step_b_b",  "for3_10230_step_b_l",
                                         "for3_10240_step_b_r", "hun3_00010_idle"};
constexpr std::string_view TalisClass[] = {"for1_00010_idle",     "hun2_10340_jump_fall", "for1_10350_jump_landing",
                                           "hun2_10010_mov_f",    "hun2_30210_dmg_front", "for1_40510_skl_atk",
                                           "for1_10210_step_b_f", "for1_10220_step_b_b",  "for1_10230_step_b_l",
                                           "for1_10240_step_b_r", "for1_00010_idle"};
constexpr std::string_view WandClass[] = {"fig1_00010_idle",     "fig1_10340_jump_fall", "fig1_10350_jump_landing",
                                          "fig1_10010_mov_f",    "fig1_30210_dmg_front", "fig1_40510_skl_atk",
                                          "for2_10210_step_b_f", "for2_10220_step_b_b",  "for2_10230_step_b_l",
                                          "for2_10240_step_b_r", "fig1_00010_idle"};
constexpr std::string_view KatanaClass[] = {"waf1_00010_idle",     "waf1_10340_jump_fall",    "waf1_10350_jump_landing",
                                            "waf1_10010_mov_f",    "waf1_30210_dmg_front",    "waf1_40510_skl_atk",
                                            "waf1_10210_step_b_f", "waf1_10220_step_b_b",     "waf1_10230_step_b_l",
                                            "waf1_10240_step_b_r", "waf1_00010_idle_veltrane"};
constexpr std::string_view BulletBowClass[] = {"waf2_00010_idle",     "waf2_10340_jump_fall", "waf2_10350_jump_landing",
                                               "waf2_10010_mov_f",    "waf2_30210_dmg_front", "waf2_40510_skl_atk",
                                               "waf2_10210_step_b_f", "waf2_10220_step_b_b",  "waf2_10230_step_b_l",
                                               "waf2_10240_step_b_r", "waf2_00010_idle"};
// This set and DualBlade's stop after the steps. They have ten entries, so index 10, the second
// idle elsewhere, is out of range.
constexpr std::string_view JetBootsClass[] = {"wiz1_00010_idle",     "wiz1_10340_jump_fall", "wiz1_10350_jump_landing",
                                              "wiz1_10010_mov_f",    "wiz1_30210_dmg_front", "wiz1_40510_skl_atk",
                                              "wiz1_10210_step_b_f", "wiz1_10220_step_b_b",  "wiz1_10230_step_b_l",
                                              "wiz1_10240_step_b_r"};
constexpr std::string_view DualBladeClass[] = {"wiz2_00010_idle",     "wiz2_10340_jump_fall", "wiz2_10350_jump_landing",
                                               "wiz2_10010_mov_f",    "wiz2_30210_dmg_front", "wiz2_40510_skl_atk",
                                               "wiz2_10210_step_b_f", "wiz2_10220_step_b_b",  "wiz2_10230_step_b_l",
                                               "wiz2_10240_step_b_r"};

// By weapon type.
constexpr Clips Classes[] = {SwordClass,    WiredLanceClass, PartizanClass,     TwinDaggerClass, DoubleSaberClass,
                             KnuckleClass,  GunSlashClass,   AssaultRifleClass, LauncherClass,   TwinMachineGunClass,
                             RodClass,      TalisClass,      WandClass,         KatanaClass,     BulletBowClass,
                             JetBootsClass, DualBladeClass};
// Must keep the order of Classes, because the same weapon number indexes both: 3 is TwinDagger in
// each. The shared default clips are not listed, as they belong to no weapon type.
constexpr Clips Weapons[] = {
    SwordWeaponAnimationName,          WiredLanceWeaponAnimationName,   PartizanWeaponAnimationName,
    TwinDaggerWeaponAnimationName,     DoubleSaberWeaponAnimationName,  KnuckleWeaponAnimationName,
    GunSlashWeaponAnimationName,       AssaultRifleWeaponAnimationName, LauncherWeaponAnimationName,
    TwinMachineGunWeaponAnimationName, RodWeaponAnimationName,          TalisWeaponAnimationName,
    WandWeaponAnimationName,           KatanaWeaponAnimationName,       BulletBowWeaponAnimationName,
    JetBootsWeaponAnimationName,       DualBladeWeaponAnimationName};

// Any value outside the table gives an empty set instead of a read past the end: with 17 rows, 16
// is DualBlade and both -1 and 17 give nothing. The comparison is done in signed numbers so that a
// negative value is caught before the cast to size_t.
Clips Of(std::span<const Clips> sets, WeaponType weapon) {
  const int place = static_cast<int>(weapon);
  return place >= 0 && place < std::ssize(sets) ? sets[static_cast<std::size_t>(place)] : Clips();
}
}  // namespace

Clips ClassClips(WeaponType weapon) { return Of(Classes, weapon); }
Clips WeaponClips(WeaponType weapon) { return Of(Weapons, weapon); }

// Gender matters only for CastType; every other skeleton shares pl_std_. A female CastType with
// "w001_atk_n1" gives "pl_caf_w001_atk_n1". The outer parentheses are needed because + binds
// tighter than ?:.
std::string GetAnimationName(Skeleton skeleton, Gender gender, std::string_view clip) {
  const bool isFemale = gender == Gender::Female;
  return (skeleton == Skeleton::CastType ? isFemale ? "pl_caf_" : "pl_cam_" : "pl_std_") + std::string(clip);
}
// Here gender always shows in the third word, so "00010_idle" for a male CastType becomes
// "pl_cam_cm00_00010_idle". The temporary string outlives the inner call, which copies it.
std::string GetDefaultAnimationName(Skeleton skeleton, Gender gender, std::string_view clip) {
  return GetAnimationName(skeleton, gender, (gender == Gender::Female ? "cf00_" : "cm00_") + std::string(clip));
}
std::string GetCustomAnimationName(Skeleton skeleton, Gender gender, CustomAnimationID id) {
  const auto row = Contents::AssetBundle::Database::GetInformation_PlayerAnimationCustom(
      skeleton, gender, ResourceDatabase::PlayerMotionRole::Skinning, static_cast<int>(id));
  // A combination without a row gives an empty string rather than an error, so callers have to
  // expect one.
  return row ? row->Filename : "";
}

// Replaces the second word, whatever it is, with mov: "pl_std_00010_idle" becomes
// "pl_mov_00010_idle". A name without an underscore comes back unchanged.
std::string ConvertDifferentialAnimationName(std::string_view name) {
  std::string converted(name);
  const std::size_t first = name.find('_');
  if (first == std::string_view::npos) return converted;
  // If no second underscore follows, npos is cut down to the length and the word runs to the end:
  // "pl_std" has first 2 and second 6, so three characters are replaced.
  const std::size_t second = std::min(name.find('_', first + 1), name.size());
  return converted.replace(first + 1, second - first - 1, "mov");
}

// Tells by the third word whether a name belongs to a class or weapon set: "pl_std_w001_atk_n1"
// does, while "pl_std_cf00_00010_idle" doesn't, since the default clips are not in the tables.
bool IsDrawWeapon(std::string_view name) {
  // What the clips of classes and weapons begin with.
  static const std::set<std::string_view> armed = [] {
    std::set<std::string_view> words;
    // Both spans carry their length in their type, and a braced list needs equal types, so this
    // compiles only while the two tables have the same number of rows. The set is filled once, on
    // the first call, and its views stay valid because they point into literals.
    for (auto sets : {std::span(Classes), std::span(Weapons)})
      for (Clips clips : sets)
        for (std::string_view clip : clips) words.insert(clip.substr(0, clip.find('_')));
    return words;
  }();
  // Drops the two words of the figure. A name with fewer than two underscores has no third word
  // and counts as unarmed.
  for (int part = 0; part < 2; ++part) {
    const std::size_t end = name.find('_');
    if (end == std::string_view::npos) return false;
    name.remove_prefix(end + 1);
  }
  // Without a further underscore the whole remainder is compared, so "pl_std_w001" matches too. It
  // must be the entire word: "w00" finds nothing.
  return armed.contains(name.substr(0, name.find('_')));
}
}  // namespace PlayerAnimationNaming
