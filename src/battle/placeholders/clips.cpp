/*
 * Builds animation clips from a table of name patterns, each with a length, timed events and
 * movement. RegisterClips hands the rows to MakeClip, which parses the event text and adds a track
 * for each direction in which the clip moves or turns its owner. While a clip plays, its tracks
 * call Shift, Turn, Watch or Approach with the current value, and these write straight into the
 * object's transform. PlayingOn goes the other way and tells which clip an object is playing now.
 */
#include "battle/placeholders/clips.hpp"

#include <algorithm>
#include <cmath>

#include "base/number.hpp"
#include "battle/differential_anim_handler.hpp"
#include "battle/ground.hpp"
#include "enemies/target_collection.hpp"
#include "engine/camera.hpp"
#include "engine/clip_player.hpp"

namespace BattlePlaceholders {
namespace {

// Adjacent string literals join into one, so a row that puts its own events before this must end
// them with a space: MakeClip splits the text at spaces.
#define CANCEL "Eff_JustAttack@.6 CancelToAvoid@.6 CancelToAttack@.7"

// The first pattern that fits. The last event comes early enough before the end: the next clip may start then.
const std::initializer_list<ClipRow> Rows{
    // The player's posture: runs and photon arts move by code.
    {"pl_mov_*step_b_f", 1, "", {0, 0, 3}},
    {"pl_mov_*step_b_b", 1, "", {0, 0, -3}},
    {"pl_mov_*step_b_l", 1, "", {-3, 0, 0}},
    {"pl_mov_*step_b_r", 1, "", {3, 0, 0}},
    {"pl_mov_*diveroll_f", 1, "", {0, 0, 3}},
    {"pl_mov_*diveroll_b", 1, "", {0, 0, -3}},
    {"pl_mov_*diveroll_l", 1, "", {-3, 0, 0}},
    {"pl_mov_*diveroll_r", 1, "", {3, 0, 0}},
    {"pl_mov_*sft_mov_f", 1, "", {0, 0, 3}},
    {"pl_mov_*sft_mov_b", 1, "", {0, 0, -3}},
    {"pl_mov_*sft_mov_l", 1, "", {-3, 0, 0}},
    {"pl_mov_*sft_mov_r", 1, "", {3, 0, 0}},
    {"pl_mov_*sft_jmp_b*", 1, "", {0, 0, -3}},
    {"pl_mov_*sft_jmp_l", 1, "", {-3, 0, 0}},
    {"pl_mov_*sft_jmp_r", 1, "", {3, 0, 0}},
    {"pl_mov_*_atk_n1", 1, "", {0, 0, 2.2f}},  // the last steps to the target
    // After enemies that the strikes push away. Other photon arts move by code, or stay.
    {"pl_mov_w000_pa_n2_st", 1, "", {0, 0, 2}},
    {"pl_mov_w020_pa_n9", 1, "", {0, 0, 8}},
    {"pl_mov_w010_pa_n5", 1, "", {0, 0, 6}},
    {"pl_mov_w120_pa_n8", 1, "", {0, 0, 3}},
    {"pl_mov_w130_pa_n1", 1, "", {0, 0, 4}},
    {"pl_mov_w130_pa_n4", 1, "", {0, 0, 5}},
    {"pl_mov_w110_pa_n3", 1, "", {0, 0, 5}},
    {"pl_mov_w310_pa_n6", 1, "", {0, 0, 7}},
    {"pl_mov_*"},
    // Avoiding
    {"pl_*_for[123]_102?0_step*", 1.2f, "StartInvisible@.05 EndInvisible@.4"},
    {"pl_*step_b_*", 0.6f, "Se_AvoidStep@.1 Eff_MirageStep@.1"},
    {"pl_*_101?0_diveroll_*", 0.6f, "Se_AvoidStep@.1 Launcher_PA10_StepAttackStart@.6"},
    // Attacks
    {"pl_*_w301_atk_n_st_still", 0.2f},
    {"pl_*_w301_atk_n_shot", 0.2f, "BootTriggerEvent@.3 Eff_MuzzleFlash@.3 AssaultRifle_PA05_Shoot@.4"},
    {"pl_*_w101_atk_gun_st", 0.2f},
    {"pl_*_w101_atk_gun_shot", 0.2f, "BootTriggerEvent@.3 Eff_MuzzleFlash@.3"},
    {"pl_*_w301_atk_n_pose", 0.4f, CANCEL " AssaultRifle_PA05_End@.9"},
    {"pl_*_w301_atk_n_ed", 0.4f, "Eff_Reload@.2 " CANCEL},
    {"pl_*_w101_atk_gun_pose", 0.4f, CANCEL},
    {"pl_*_w101_atk_gun_ed", 0.4f, CANCEL},
    {"pl_*_w611_atk_n_st", 0.45f, "BulletBow_AttackStart@.1 BootTriggerEvent@.8"},
    {"pl_*_w611_atk_n_shot", 0.6f, "Eff_JustAttack@.2 CancelToAvoid@.2 CancelToAttack@.4"},
    {"pl_*_w201_atk_n[13]", 1.2f,
     "BootTriggerEvent@.2 Eff_MuzzleFlash@.2 Eff_JustAttack@.4 CancelToAvoid@.4 CancelToAttack@.47"},
    {"pl_*_w311_atk_n?", 0.8f,
     "BootTriggerEvent@.2 Eff_MuzzleFlashLeft@.2 BootTriggerEvent@.35 Eff_MuzzleFlashRight@.35 BootTriggerEvent@.5 "
     "Eff_MuzzleFlashLeft@.5 " CANCEL},
    {"pl_*_w631_atk_n1", 0.8f, "SE_Attack:0@.2 BootTriggerEvent@.3 " CANCEL},
    {"pl_*_w631_atk_n2", 0.8f, "SE_Attack:1@.2 BootTriggerEvent@.3 " CANCEL},
    {"pl_*_w631_atk_n3", 0.8f, "SE_Attack:2@.2 BootTriggerEvent@.3 " CANCEL},
    {"pl_*_w401_atk_n?", 0.8f, "Eff_BandTrace@.2 BootTriggerEvent@.3 WeaponVisibleEvent@.65 " CANCEL},
    {"pl_*_w201_atk_n_st", 0.4f, "SE_Luncher_Prepare@.1"},
    {"pl_*_w201_*reload", 0.4f, "Eff_Reload@.2 " CANCEL},
    {"pl_*_w021_atk_n?", 1.3f,
     "Eff_BandTrace@.2 AttackStart:1@.35 AttackEnd@.55 SE_WiredLance_AtkBackSt@.55 SE_WiredLance_AtkBackEd@.8 " CANCEL},
    {"pl_*_w601_atk_n?", 0.8f,
     "KatanaBattou@.1 Eff_BandTrace@.2 AttackStart:1@.3 AttackEnd@.5 KatanaNoutou@.95 Eff_KatanaNoutou@.95 " CANCEL},
    {"pl_*_atk_n1", 0.8f, "Eff_BandTrace@.2 SE_Attack:0@.2 AttackStart:1@.3 AttackEnd@.5 " CANCEL},
    {"pl_*_atk_n2", 0.8f, "Eff_BandTrace@.2 SE_Attack:1@.2 AttackStart:1@.3 AttackEnd@.5 " CANCEL},
    {"pl_*_atk_n3", 0.8f, "Eff_BandTrace@.2 SE_Attack:2@.2 AttackStart:1@.3 AttackEnd@.5 " CANCEL},
    // Techniques and chips. One that is charged is held in its clip.
    {"pl_*tec_chg_idle", 5},
    {"pl_*_pa_n_lp", 5},
    {"pl_*_fld_n_st", 0.6f, "BootTriggerEvent@.5 OnFieldTechnicStartMotionEnd@.9"},
    {"pl_*_fld_st", 0.6f, "BootTriggerEvent@.5 OnFieldTechnicStartMotionEnd@.9"},
    {"pl_*_hold_atk_up_st", 0.6f, "BootTriggerEvent@.5 OnFieldTechnicStartMotionEnd@.9"},
    {"pl_*_hold_atk_fw_st", 0.6f, "BootTriggerEvent@.5 OnTargetTechnicStartMotionEnd@.9"},
    {"pl_*_hold_atk_??_lp", 1, "CancelToAvoid@.1"},
    {"pl_*_fld*_lp", 1, "CancelToAvoid@.1"},
    {"pl_*_hold_atk_??_ed", 0.5f, CANCEL},
    {"pl_*_fld*_ed", 0.5f, CANCEL},
    {"pl_*tec_???_n", 1, "BootTriggerEvent@.4 CancelToChip@.6 " CANCEL},
    {"pl_*_pa_n_fld", 1, "BootTriggerEvent@.4 CancelToChip@.6 " CANCEL},
    {"pl_*_pa_n_tgt", 1, "BootTriggerEvent@.4 CancelToChip@.6 " CANCEL},
    {"pl_*chip_???_n", 1, "BootTriggerEvent@.4 CancelToChip@.6 " CANCEL},
    // What a weapon does besides
    {"pl_*_n_gear_change", 0.8f, "GearChange@.3 GearChange_End@.9"},
    {"pl_*_w311_sft_jmp_*", 0.9f,
     "StartInvincible@.02 SE_TwinMachinegun_Shift@.05 BootTriggerEvent@.2 BootTriggerEvent@.4 BootTriggerEvent@.6 "
     "EndInvincible@.6 " CANCEL},
    {"pl_*_w631_n_sft_mov_*", 0.7f, "BootTriggerEvent@.2 BootTriggerEvent:1@.35 BootTriggerEvent:2@.5 " CANCEL},
    {"pl_*_w201_atk_diveroll_f", 0.8f, "Launcher_PA10_StepAttackShot@.4"},
    // Being hit
    {"pl_*dmg_front", 0.5f},
    {"pl_*blow_b_lp", 1},
    {"pl_*blow_b_ed", 0.7f, "Eff_DownSmoke@.1"},
    {"pl_*blow_b_just", 0.6f},
    {"pl_*down_f_st", 0.8f, "Eff_DeadSmoke@.7"},
    {"pl_*down_f_lp", 1},
    {"pl_*down_f_ed", 1},
    {"pl_*"},

    // Enemies. Their steps say when they strike.
    {"turn_180_l", 1, "", {}, -180},
    {"turn_180_r", 1, "", {}, 180},
    {"quick_turn_l", 0.6f, "", {}, 120},  // these are the wrong way around
    {"quick_turn_r", 0.6f, "", {}, -120},
    {"turn*_l*", 1, "", {}, -90},
    {"turn*_r*", 1, "", {}, 90},
    {"step", 0.7f, "", {1.5f, 0, -1.5f}},  // for all sides: two that stand in each other's way must get out of it
    {"step_f", 0.7f, "", {0, 0, 2}},
    {"step_b", 0.7f, "", {0, 0, -2}},
    {"step_l", 0.7f, "", {-2, 0, 0}},
    {"step_r", 0.7f, "", {2, 0, 0}},
    {"step_f_a*", 0.7f, "", {0, 0, 2}},
    {"step_b_a*", 0.7f, "", {0, 0, -2}},
    {"step_l_a*", 0.7f, "", {-2, 0, 0}},
    {"step_r_a*", 0.7f, "", {2, 0, 0}},
    {"step_b_30m", 1, "", {0, 0, -10}},
    {"mov_b*", 1, "", {0, 0, -2}},
    {"mov_l*", 1, "", {-2, 0, 0}},
    {"mov_r*", 1, "", {2, 0, 0}},
    {"mov_*", 1, "", {0, 0, 2}},
    {"walk*", 1, "", {0, 0, 2}},
    {"run*", 1, "", {0, 0, 2}},
    {"atk_airs_up", 1.2f, "", {0, 6, -9}},
    {"atk_backflip_45_lp", 0.6f},
    {"atk_backflip_rise", 0.6f, "", {0, 18, 0}},
    {"atk_backflip_stick_stop", 0.8f, "", {0, 18, 0}},
    {"atk_darts_2backflip", 0.8f, "", {0, 18, 0}},
    {"atk_backflip_fall", 0.6f, "", {0, -18, 0}},
    {"backjump_st2rise", 0.5f, "", {0, 1, -3}},
    {"atk_beak", 1.2f, "", {0, 0, 6}},
    {"atk_dash_b", 1.2f, "", {0, 0, -6}},
    {"atk_dash_f", 1.2f, "", {0, 0, 6}},
    {"atk_dash_lp", 1.2f, "", {0, 0, 6}},
    {"atk_elec_turn_l", 1.2f, "", {}, -90},
    {"atk_elec_turn_r", 1.2f, "", {}, 90},
    {"atk_jump_miss_st", 0.6f, "", {0, 0, 4}},
    {"atk_killer_lp", 1.2f, "", {0, 0, 3}},
    {"atk_screw_top", 1.2f, "", {0, 0, 10}},
    {"atk_spin_curve", 1.2f, "", {0, 0, 12}},
    {"atk_spin_line", 1.2f, "", {0, 0, 12}},
    {"atk_swoop_st", 0.6f, "", {0, 0, 5}},
    {"atk_tobi_top", 1.2f, "", {0, 0, 4}},
    {"atk_tobikakari_top", 1.2f, "", {0, 0, 6}},
    {"atk_zigu_l", 1.2f, "", {-1.5f, 0, 4}},
    {"atk_zigu_r", 1.2f, "", {1.5f, 0, 4}},
    {"atk_zutuki", 1.2f, "", {0, 0, 8}},
    {"atk_2punch", 1.8f},
    {"atk_cross*_ed", 1},
    {"atk_death_??", 1},
    {"atk_drill_crash_ed", 1},
    {"atk_killer_ed", 0.8f},
    {"atk_shield_ed", 0.8f},
    {"atk_sword_ed", 0.8f},
    {"atk_swoop_ed", 1},
    {"a_swd_atk_dash_ed", 0.8f},
    {"atk*_st", 0.6f},
    {"atk*_suc", 0.6f},
    {"atk*_ed", 0.6f},
    {"atk*", 1.2f},
    {"*_dead", 1.5f},
    {"dead*", 1.5f},
    {"dmg*_lp", 1},
    {"dmg*", 0.6f}};

// Only the posture moves: the figure beside it plays clips of the same names.
template <float Vec3::*Axis>
void Shift(SceneObject& object, float value) {
  // The value replaces the coordinate instead of adding to it, so a track runs from 0 to the whole
  // way. The other two axes are left alone, which lets up to three of these tracks work on one
  // object.
  if (object.Get<DifferentialAnimHandler>()) object.localPosition.*Axis = value;
}
void Turn(SceneObject& object, float degrees) {
  // This overwrites the whole rotation, so the posture's resting pitch of 270 degrees has to be
  // put back in each time. The turn stands on the left to go around the upright axis, not around
  // the tilted one.
  if (object.Get<DifferentialAnimHandler>())
    object.localRotation = Quat::AngleAxis(degrees, Up) * Quat::Euler({270, 0, 0});
}

// A camera goes around the boss.
void Watch(SceneObject& camera, float degrees) {
  const EnemyActBase* boss = TargetCollection::Current().GetEnemy(0);
  // With no enemy in the first place the camera simply stays where it is.
  if (!boss) return;
  const float size = boss->GetDamageRadius();
  const Vec3 middle = boss->GetCollisionCenter() + Up * (0.5f * size),  // its head rises above what can be hit
      away = Ground::Turned(boss->object->Rotation() * Forward, degrees);
  const auto* lens = camera.Get<Camera>();
  // Dividing by the tangent of half the view angle keeps the boss about equally large in the
  // picture: a narrow lens moves back, a wide one comes closer.
  const float view = std::tan((lens ? lens->fieldOfView : 60) / 2 * DegreesToRadians);  // films differ in it
  constexpr float clear = 45;  // meters; a colossus further away would vanish in the fog
  // For a size of 2 and a view of 60 degrees the distance is (0.6 + 5.8) / 0.577, about 11 meters;
  // from a size of about 8.8 on the limit of 45 holds. The camera stands half a size above the
  // point it looks at, so it looks slightly down.
  camera.Position(middle + away * std::min((0.6f + 2.9f * size) / view, clear) + Up * (0.5f * size));
  camera.Rotation(Quat::Look(middle - camera.Position()));
}

// The distance is along the parent's own forward axis, and the other two coordinates are reset to
// 0.
void Approach(SceneObject& path, float distance) { path.localPosition = {0, 0, distance}; }

Clip MakeClip(const ClipRow& row) {
  Clip clip{.length = row.seconds};
  for (std::string_view rest = row.events; !rest.empty();) {
    // For "SE_Attack:1@.2 AttackEnd@.5" the first round ends at the space and yields operation
    // SE_Attack, number 1 and time 0.2. Each event needs its @, since the search would otherwise
    // run on to that of a later one.
    const auto end = std::min(rest.find(' '), rest.size()), at = rest.find('@');
    std::string_view name = rest.substr(0, at);
    const auto colon = name.find(':');
    ClipEvent& event = clip.events.emplace_back();
    // The 0 in front turns ".3" into "0.3". Text that is no number gives 0, the start of the clip.
    event.time = TryParse<float>("0" + std::string(rest.substr(at + 1, end - at - 1))).value_or(0);
    if (colon != name.npos) event.number = TryParse<int>(name.substr(colon + 1)).value_or(0);
    // Without a colon the position is npos, and the whole name becomes the operation.
    event.operation = name.substr(0, colon);
    // The last event has no space after it; without the limit this would remove one character more
    // than is left, which is undefined.
    rest.remove_prefix(std::min(end + 1, rest.size()));
  }
  // Only axes that move get a track. One from 0 to 0 would still write, and so hold that
  // coordinate at 0. The row "step" gets two: x to 1.5 and z to -1.5.
  if (row.way.x != 0) clip.tracks.push_back({Shift<&Vec3::x>, 0, row.way.x});
  if (row.way.y != 0) clip.tracks.push_back({Shift<&Vec3::y>, 0, row.way.y});
  if (row.way.z != 0) clip.tracks.push_back({Shift<&Vec3::z>, 0, row.way.z});
  if (row.degrees != 0) clip.tracks.push_back({Turn, 0, row.degrees});
  return clip;
}
}  // namespace

// The loop goes on after a match, so among several states that qualify the last in the list wins.
// The pointer is only borrowed from the player's list of states.
ClipState* PlayingOn(const SceneObject& object) {
  ClipState* playing = nullptr;
  if (const auto* player = object.Get<ClipPlayer>())
    for (auto& state : player->States())
      if (state->isEnabled && !state->IsFading()) playing = state.get();
  return playing;
}

void RegisterClips() {
  // Photon arts come before the other rows because the first fitting pattern counts, and "pl_*"
  // there would take their names. [!m] refuses an m after "pl_", which leaves names such as
  // "pl_mov_..." to the rows that move the posture.
  for (auto& row : PhotonArts) Clips::Register("pl_[!m]*_" + std::string(row.pattern), MakeClip(row));
  for (auto& row : Rows) Clips::Register(std::string(row.pattern), MakeClip(row));
  // Swings from 60 degrees on one side of the boss's front to 10 on the other in three seconds.
  Clips::Register("*EncountCam_*", {.length = 3, .tracks = {{Watch, -60, 10}}});
  Clips::Register("RaidEncountPath_*", {.length = 3, .tracks = {{Approach, 25, 10}}});
  Clips::Register("*IntervalCam_*", {.length = 3, .tracks = {{Watch, -60, 10}}});
  // Start and end are equal, so the angle stands still; the track is still needed, because Watch
  // is what places the camera.
  Clips::Register("*BeamCam", {.length = 3, .tracks = {{Watch, 30, 30}}});
  // The same sweep of 70 degrees as above, but backward and at half the speed.
  Clips::Register("*DeadCam_*", {.length = 6, .tracks = {{Watch, 30, -40}}});
}

}  // namespace BattlePlaceholders
