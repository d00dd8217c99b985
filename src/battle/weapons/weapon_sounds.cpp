/*
 * Answers questions about sounds by name: which one a clip's event asks for, how it is to be
 * played, whether it stops in a pause, and which one goes with avoiding. An event leads through a
 * sorted table to the name of a sound, and that name is the key of a second, shorter table with
 * the exceptions in playing. What is missing there plays in the default way. Nothing here plays a
 * sound or changes any state, so calls may come in any order.
 */
#include <algorithm>
#include <iterator>
#include <utility>

#include "battle/weapons/weapon_param.hpp"

namespace {
// Both views point at string literals, so what the lookup returns stays valid for the whole run of
// the program.
struct Sound {
  std::string_view event, object;
};
// By the event.
constexpr Sound Sounds[]{
    {"Eff_AssaultRifle_PA05_ChargeEnd", "05_item_a_rifle_pa5_ch"},
    {"Eff_DoubleSaberPA06_Hit", "05_item_dsaber_pa6_2"},
    {"Eff_DoubleSaberPA06_SpinGround", "05_item_dsaber_pa6"},
    {"Eff_GunSlash_PA07_Muzzle", "05_item_gs_pa3_shot"},
    {"Eff_GunSlash_PA07_Slash", "05_item_gs_pa7_st"},
    {"Eff_TwinDagger_PA09_Locus", "05_item_tdagger_pa4"},
    {"KatanaNoutou", "05_item_katana_sheathe"},
    {"SE_AssaultRifle_PA01_Start", "05_item_a_rifle_pa_st"},
    {"SE_AssaultRifle_PA02_Shot", "05_item_a_rifle_pa2"},
    {"SE_AssaultRifle_PA04_Start", "05_item_a_rifle_pa_st"},
    {"SE_DoubleSaber_PA04_Finish", "05_item_dsaber_pa4_2"},
    {"SE_DoubleSaber_PA04_Slash", "05_item_dsaber_pa4"},
    {"SE_DoubleSaber_PA09C_Slow", "05_item_dsaber_pa9_1"},
    {"SE_DoubleSaver_PA01_End", "05_item_dsaber_pa1_2"},
    {"SE_DoubleSaver_PA01_Start", "05_item_dsaber_pa1"},
    {"SE_DoubleSaver_Shift", "05_item_dsaber_sonic"},
    {"SE_DualBlade_PA05_Blast", "05_item_dualblade_pa5_blast"},
    {"SE_DualBlade_PA06_FinishBlade", "05_item_dualblade_pa6_3"},
    {"SE_DualBlade_PA06_Rush1", "05_item_dualblade_pa6"},
    {"SE_DualBlade_PA06_Rush2", "05_item_dualblade_pa6_2"},
    {"SE_DualBlade_PA07_Attack", "05_item_dualblade_pa7_at"},
    {"SE_DualBlade_PA07_Clash", "05_item_dualblade_pa7_clash"},
    {"SE_DualBlade_PA07_Start", "05_item_dualblade_pa7_st"},
    {"SE_GunSlash_ModeChange", "05_item_gs_change"},
    {"SE_GunSlash_PA06_Bomb", "05_item_gs_pa6_ed"},
    {"SE_GunSlash_PA06_Throw", "05_item_gs_pa6_st"},
    {"SE_GunSlash_PA09_Slash", "05_item_gs_pa4"},
    {"SE_GunSlash_PA11_Dash", "05_item_gs_pa10"},
    {"SE_GunSlash_PA11_Shot", "05_item_gs_pa3_shot"},
    {"SE_GunSlash_PA11_Slash", "05_item_gs_pa1"},
    {"SE_JetBoots_PA01_Shift", "05_item_jetboots_pa1_2"},
    {"SE_JetBoots_PA01_ShiftLanding", "05_item_jetboots_pa1_3"},
    {"SE_JetBoots_PA01_Slash", "05_item_jetboots_pa1"},
    {"SE_JetBoots_PA02_Hit", "05_item_jetboots_pa2_1"},
    {"SE_JetBoots_PA02_Start", "05_item_jetboots_pa2"},
    {"SE_JetBoots_PA03_Attack", "05_item_jetboots_pa3"},
    {"SE_JetBoots_PA03_Finish", "05_item_jetboots_pa3_2"},
    {"SE_JetBoots_PA03_Shift", "05_item_jetboots_pa3_3"},
    {"SE_JetBoots_PA04_Burst", "05_item_jetboots_pa4_burst"},
    {"SE_JetBoots_PA04_Kick", "05_item_jetboots_pa4_kick"},
    {"SE_JetBoots_PA04_ShiftAttack", "05_item_jetboots_pa4_shift_atk01"},
    {"SE_Katana_PA04_ChargeFinish", "05_item_katana_pa_sp"},
    {"SE_Katana_PA04_Slash", "05_item_katana_pa4"},
    {"SE_Katana_PA06_Dash", "05_item_katana_pa6_st"},
    {"SE_Katana_PA06_JustAttack", "04_player_justattack"},
    {"SE_Katana_PA06_Slash", "05_item_katana_pa6"},
    {"SE_Katana_PA11_Dash", "05_item_katana_pa6_st"},
    {"SE_Katana_PA11_Finish", "05_item_katana_pa11_2"},
    {"SE_Katana_PA11_Slash", "05_item_katana_pa11_1"},
    {"SE_Knuckle_PA03_Atk", "05_item_knuckle_pa3"},
    {"SE_Knuckle_PA05_Hit", "05_item_knuckle_pa5_ch1"},
    {"SE_Knuckle_PA08_Combo", "05_item_knuckle_pa8_combo"},
    {"SE_Knuckle_PA08_Upper", "05_item_knuckle_pa8"},
    {"SE_Knuckle_PA10_StartAttack", "05_item_knuckle_pa8"},
    {"SE_Knuckle_Swear", "05_item_knuckle_swear"},
    {"SE_Luncher_PA05_Atk", "05_item_launcher_pa5_st"},
    {"SE_Luncher_Prepare", "05_item_launcer_set"},
    {"SE_Partisan_PA02_Slash", "05_item_partisan_pa2"},
    {"SE_Partisan_PA03_Dash", "05_item_partisan_pa3"},
    {"SE_Partisan_PA03_Slash", "05_item_partisan_pa3_ed"},
    {"SE_Partisan_PA05_FallSpin", "05_item_partisan_pa5_4"},
    {"SE_Partisan_PA05_FallStart", "05_item_partisan_pa5_3"},
    {"SE_Partisan_PA05_JumpGrab", "05_item_partisan_pa5_2"},
    {"SE_Partisan_PA05_Start", "05_item_partisan_pa5_1"},
    {"SE_Partizan_PA11_Finish", "05_item_partisan_pa11_finish"},
    {"SE_Sword_PA01_Atk", "05_item_sword_pa1"},
    {"SE_Sword_PA02_Impact", "05_item_sword_pa2_shock"},
    {"SE_Sword_PA02_Rot", "05_item_sword_pa2"},
    {"SE_Sword_PA05_Begin", "05_item_sword_pa9_st"},
    {"SE_Sword_PA05_Slash", "05_item_sword_pa9"},
    {"SE_Sword_PA09_Attack", "05_item_sword_pa10"},
    {"SE_TwinDagger_PA01_Jump", "05_item_tdagger_pa1"},
    {"SE_TwinDagger_PA01_Upper", "05_item_tdagger_pa1_3"},
    {"SE_TwinDagger_PA08_Slash", "05_item_tdagger_pa8"},
    {"SE_TwinDagger_PA10_Attack", "05_item_tdagger_pa10_2"},
    {"SE_TwinDagger_PA10_Finish", "05_item_tdagger_pa10_3"},
    {"SE_TwinDagger_PA10_Jump", "05_item_tdagger_pa10_1"},
    {"SE_TwinDagger_Spin", "05_item_tdagger_spin"},
    {"SE_TwinMachinegun_PA06_Shot", "05_item_tsmg_pa6_burst"},
    {"SE_TwinMachinegun_PA11_Kick", "05_item_tsmg_pa2"},
    {"SE_TwinMachinegun_Shift", "05_item_tsmg_shift"},
    {"SE_TwinMachinegun_ShiftFinish", "05_item_tsmg_shift_fin"},
    {"SE_WiredLance_AtkBackEd", "05_item_wr_back2"},
    {"SE_WiredLance_AtkBackSt", "05_item_wr_back1"},
    {"SE_WiredLance_PA05_RotationSt", "05_item_wr_pa5_1"},
    {"SE_WiredLance_PA06_Grab", "05_item_wr_pa3_3"},
    {"SE_WiredLance_PA06_ThunderHit", "05_item_tec_thunder_zonde_hit"},
    {"SE_WiredLance_PA06_Wire1", "05_item_wr_pa6_1"},
    {"SE_WiredLance_PA06_Wire2", "05_item_wr_pa6_2"},
    {"SE_WiredLance_PA06_Wire3", "05_item_wr_n3"},
    {"WiredLance_PA10_ImpactShake", "05_item_wr_pa10"},
    {"WiredLance_PA10_StartFallAction", "05_item_wr_pa1_1"},
};
// The binary search below needs this order, and a misplaced row stops the build. Characters
// compare by their codes: "SE_DoubleSaber_PA09C_Slow" stands before "SE_DoubleSaver_PA01_End"
// because b precedes v, and a name stands before its own extensions, as "SE_JetBoots_PA01_Shift"
// does before "SE_JetBoots_PA01_ShiftLanding". Equal events would pass the check, but only the
// first of them would be found.
static_assert(std::is_sorted(std::begin(Sounds), std::end(Sounds),
                             [](const Sound& a, const Sound& b) { return a.event < b.event; }));

// Fields that are not named keep their defaults, so GoesOn and Waits still fade over 5 frames.
// Hums has no fade at all, while Ebbs takes 30 frames to die away.
constexpr WeaponSound GoesOn{.goesOn = true}, Waits{.waits = true}, Hums{.goesOn = true, .waits = true, .fade = 0},
    Ebbs{.waits = true, .fade = 30};
// Keyed by the sound, not by the event, and spelled exactly as in the table above:
// "SE_Luncher_Prepare" gives "05_item_launcer_set", which is found here and goes on. Correcting
// the spelling in one table alone would silently bring back the default. The order of rows is
// free, since the search goes through them one by one. The row of "05_item_partisan_pa11_rash" is
// written out because it differs from Hums in keeping the usual fade.
constexpr std::pair<std::string_view, WeaponSound> Ways[]{
    {"05_item_a_rifle_pa6c_loop", Ebbs},      {"05_item_bow_pa10", Waits},
    {"05_item_bow_pa7_charge", Waits},        {"05_item_katana_pa_sp", GoesOn},
    {"05_item_launcer_reload", GoesOn},       {"05_item_launcer_set", GoesOn},
    {"05_item_launcher", {.seconds = 1}},     {"05_item_launcher_pa1", {.seconds = 0.8f}},
    {"05_item_launcher_pa10", Hums},          {"05_item_launcher_pa10_ballet", Hums},
    {"05_item_launcher_pa11", Hums},          {"05_item_launcher_pa11_2", Hums},
    {"05_item_launcher_pa1_lp", Hums},        {"05_item_launcher_pa5_st", GoesOn},
    {"05_item_partisan_pa11_finish", GoesOn}, {"05_item_partisan_pa11_rash", {.goesOn = true, .waits = true}},
    {"05_item_partisan_pa5_1", GoesOn},       {"05_item_partisan_pa5_2", GoesOn},
    {"05_item_partisan_pa5_3", GoesOn},       {"05_item_partisan_pa5_4", GoesOn},
    {"05_item_sword_pa9_st", GoesOn},         {"05_item_tsmg_pa10", Waits},
};
}  // namespace

std::string_view FindWeaponSound(std::string_view event) {
  // Finds the first row that is not less than the event, which need not be the event itself. The
  // comparison takes the row first and the name second, as lower_bound demands.
  const auto found = std::lower_bound(std::begin(Sounds), std::end(Sounds), event,
                                      [](const Sound& sound, std::string_view name) { return sound.event < name; });
  // The end has to be ruled out before the row is read, for an event beyond the last row. An
  // unknown one in between, such as "SE_Sword_PA03_Atk", stops at "SE_Sword_PA05_Begin", fails the
  // comparison and gives an empty name.
  return found != std::end(Sounds) && found->event == event ? found->object : "";
}

WeaponSound GetWeaponSound(std::string_view sound) {
  // Compares whole names through the projection to the first of each pair, so
  // "05_item_launcher_pa1" does not match the row of "05_item_launcher_pa10".
  const auto* found = std::ranges::find(Ways, sound, &std::pair<std::string_view, WeaponSound>::first);
  // A sound without a row begins again at each request, does not wait, plays to its end and fades
  // over 5 frames.
  return found != std::end(Ways) ? found->second : WeaponSound{};
}
bool WaitsInPause(std::string_view sound) {
  // Weapon sounds play on in a pause unless their row says otherwise; those of techniques and
  // those without the weapon prefix wait. So "04_player_justattack" and
  // "05_item_tec_thunder_zonde_hit" wait without a look at the table, "05_item_bow_pa10" waits by
  // its row, and "05_item_sword_pa1", which has none, does not.
  return !sound.starts_with("05_item_") || sound.starts_with("05_item_tec_") || GetWeaponSound(sound).waits;
}

std::string_view FindAvoidSound(Definition::WeaponType type) {
  using enum Definition::WeaponType;
  // These names are sounds already and do not go through the table of events. Lacking the weapon
  // prefix, they count as waiting in a pause.
  switch (type) {
    case None: return "";
    case AssaultRifle:
    case Launcher:
    case TwinMachineGun: return "AvoidDiveroll";
    case Rod:
    case Talis:
    case Wand: return "AvoidMirage";
    case JetBoots:
    case DualBlade: return "AvoidMirageStep";
    // Takes in the remaining types, the gun slash and the bullet bow among them, and any that are
    // added to the enum later.
    default: return "SideStep";
  }
}
