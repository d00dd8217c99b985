#include "enemies/enemy_assets.hpp"

// clang-format off
namespace EnemyAssets {

// "+" repeats, "*1.2" is the speed.
const std::initializer_list<Row> ClipRows{
    {"0101",
     "idle+ idle2 step_up mov_f+ step_f step_b step_l step_r atk_near_st atk_near atk_near_suc "
     "dmg_hold_lp+ shock_lp+ dmg_f dmg_down_f_st dmg_down_f_lp+ dmg_down_f_ed dmg_down_f_dead "
     "dmg_blow_f_lp+ dmg_blow_f_ed dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed dead_a"},
    {"0102",
     "idle+ receipt_st receipt_miss_lp receipt_ed mov_f+ step_b step_l+ step_r+ atk_near dmg_hold_lp+ "
     "shock_lp+ dmg_front dmg_down_f2b_st dmg_down_b_lp+ dmg_down_b_ed dmg_down_b_dead dmg_blow_h_rise "
     "dmg_blow_h_top dmg_blow_h_fall dmg_blow_h_ed dead_a"},
    {"0103",
     "idle+ receipt_st receipt_lp receipt_miss_lp receipt_ed mov_f+ step_b step_l+ step_r+ atk_blast "
     "atk_smash atk_jump_st atk_jump_lp+ atk_jump_ed dmg_hold_lp+ shock_lp+ dmg_front dmg_down_f2b_st "
     "dmg_down_b_lp+ dmg_down_b_ed dmg_down_b_dead dmg_blow_h_rise dmg_blow_h_top dmg_blow_h_fall "
     "dmg_blow_h_ed dead_a"},
    {"0105",
     "idle+ mov_f+ mov_b+ mov_l+ mov_r+ atk_needle atk_hikkaki_l atk_hikkaki_r atk_dash_st atk_dash_round "
     "atk_dash_lp+ atk_dash_miss_ed holded_lp+ dmg_front dmg_down_air_st dmg_down_air_ed dmg_down_b_lp+ "
     "dmg_down_b_ed_atk dmg_down_b_dead dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_ed dead_a_st dead_a_ed"},
    {"0106",
     "idle+ mov_f+*1.17 mov_b+ turn_l*1.17 turn_r*1.17 atk_beam_st*1.7 atk_beam_lp+ atk_beam_ed shock_lp+ "
     "dmg_f dmg_down_f_st dmg_down_f_lp+ dmg_down_f_ed dead_a"},
    {"0107",
     "appear idle+ mov_f+ mov_b+ mov_l+ mov_r+ atk_command atk_egg_rapid holded_lp+ dmg_front "
     "dmg_down_b_lp+ dmg_down_b_ed dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_ed dead_a_st dead_a_fall+ dead_a_ed"},
    {"0108",
     "appearance_1 appearance_3 atk_direct atk_direct_l atk_direct_r atk_diverush_ed atk_diverush_lp+ "
     "atk_diverush_st atk_fullpower atk_fullpower_l atk_fullpower_r atk_inhale_ed atk_inhale_hold "
     "atk_inhale_lp+ atk_inhale_st atk_senkai_l atk_thrustrush_ed atk_thrustrush_lp atk_thrustrush_st "
     "dive_1 dmg_add dmg_critical_ed dmg_critical_lp+ dmg_critical_st dmg_death dmg_piyo_ed dmg_piyo_lp+ "
     "dmg_piyo_st encounte idle+ idle_wait+ turn_l turn_r"},
    {"0110",
     "atk_eleki atk_lightning_chute atk_near atk_near_l atk_near_r atk_side_l atk_side_r atk_sonic "
     "atk_sonic_ang dmg_down_short_r_f_ed dmg_down_short_r_f_lp+ dmg_down_short_r_f_st death "
     "event_spider_aa_mb event_spider_ed_mb hop hot_idle+ hot_mov_b+*1.16 hot_mov_f+*1.16 hot_turn_l*1.4 "
     "hot_turn_r*1.4 idle+ ikaku mov_b+*0.83 mov_f+*0.83 turn165_l turn165_r turn6l turn6r turn_l turn_r"},
    {"0112",
     "atk_horizon atk_horizon_double atk_idle+ atk_idle_2_idle+ atk_step atk_vertical atk_warp_st dead_a "
     "dead_vanish dmg_b dmg_blow_b_ed dmg_blow_b_fall dmg_blow_b_lp+ dmg_blow_b_st dmg_blow_b_top "
     "dmg_broken dmg_down_f_ed dmg_down_f_lp+ dmg_f dmg_hold_lp+ dmg_hold_st dmg_shock_ed dmg_shock_lp "
     "dmg_shock_st encounter idle+ idle_2_atk_idle idle_break mov_b+ mov_f+ mov_l+ mov_nf mov_r+ step_b "
     "step_f step_l step_long_b step_long_l step_long_r step_r turn_l turn_r"},
    {"0113",
     "atk_hold_ed atk_hold_lp+ atk_hold_st atk_near atk_thrust dead dmg_add dmg_down_sitting_dead "
     "dmg_down_sitting_ed dmg_down_sitting_lp+ dmg_down_sitting_st idle+ mov_f warp_ed warp_st"},
    {"0301",
     "idle+ mov_f+*0.5 mov_b+*0.5 atk_koma_st atk_koma_lp+ atk_koma_ed dmg_hold_lp+ shock_lp+ dmg_front "
     "dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed dmg_down_f2b_st dmg_down_b_lp+*0.5 "
     "dmg_down_b_ed dmg_down_b_dead dead_a"},
    {"0304",
     "encount idle+*0.65 mov_f+*0.65 step*0.7 atk_rush1_st*0.7 atk_rush1_atk atk_rush1_ed*0.7 "
     "atk_rush1_turn*0.7 holded_lp+ dmg_f dmg_down_st dmg_down_lp+ dmg_down_ed dmg_down_dead "
     "dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_end "
     "death_st death_ed"},
    {"0305",
     "encount idle+ mov_f+ step atk_rush1_st atk_rush1_atk atk_rush1_ed atk_rush1_turn holded_lp+ dmg_f "
     "dmg_down_st dmg_down_lp+ dmg_down_ed dmg_down_dead dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ "
     "dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_end death_st death_ed"},
    {"0306",
     "encounter idle+ mov_f+ step_f step_b turn turn_l turn_r atk_push atk_right_st atk_right_lp+ "
     "atk_right_ed atk_left_st*1.2 atk_left_lp+ atk_left_ed atk_dash_st atk_dash_lp+ atk_dash_ed "
     "dmg_hold_lp+ shock_lp+ dmg_knockbak_f dmg_down_b_st dmg_down_b_lp+ dmg_down_b_ed dmg_down_b_dead "
     "dmg_blow_b_st dmg_blow_b_lp+ dmg_blow_b_ed dead_a"},
    {"0307",
     "encounter idle+ mov_f+ step_f step_b turn turn_l turn_r atk_push atk_left_st atk_left_lp+ "
     "atk_left_ed atk_right_st*1.2 atk_right_lp+ atk_right_ed atk_dash_st atk_dash_lp+ atk_dash_ed "
     "dmg_hold_lp+ shock_lp+ dmg_knockbak_f dmg_down_b_st dmg_down_b_lp+ dmg_down_b_ed dmg_down_b_dead "
     "dmg_blow_b_st dmg_blow_b_lp+ dmg_blow_b_ed dead_a"},
    {"0309",
     "anger_st atk_backhand_l atk_backhand_r atk_dropkick atk_hold atk_hold_anger atk_hold_lock "
     "atk_hold_unlock atk_punch atk_siko_l*1.2 atk_siko_r*1.2 atk_tuppari_ed atk_tuppari_lp+ "
     "atk_tuppari_st atk_zutuki*1.5 atk_zutuki_ed*1.5 atk_zutuki_st backstep_l backstep_r dmg_f dead_a "
     "encounter2 encounter3 event_fish-bear_op idle+ idle_anger+ mov_f+ provocation step_b step_f step_l "
     "step_r turn_l turn_r"},
    {"0311",
     "idle+ atk_near atk_slash_act atk_slash_lp+ atk_slash_rush atk_slash_st death_a death_a_vanish dmg_f "
     "encounter mov_f+ mov_l+ mov_r+ step_b step_l step_r turn90_l turn90_r"},
    {"0314",
     "atk_dekopin*1.2 atk_kawarawari_atk*1.5 atk_kawarawari_st*2 atk_stump dead_a idle+ mov_f+ step_b+ "
     "step_f+ step_l+ step_r+ turn60_l+*1.5 turn60_r+*1.5"},
    {"0316",
     "_atk_spin_curve appear atk_breath_all atk_breath_ed atk_breath_lp atk_breath_st atk_dash_b "
     "atk_dash_f atk_dash_st atk_halcyne_ed atk_halcyne_lp+ atk_halcyne_shell_end atk_halcyne_st "
     "atk_rock_add atk_roket atk_shell atk_slash atk_spin_curve atk_spin_line atk_stamp_l atk_stamp_r "
     "atk_tail atk_volc_st core_ed_add core_lp_add+ core_st_add dmg_add dmg_condition_ed "
     "dmg_condition_lp+ dmg_condition_st dmg_dead dmg_dead_vanish dmg_down_lp+ dmg_down_st dmg_sp_arm_l "
     "dmg_sp_arm_r dmg_sp_foot_l_ed dmg_sp_foot_l_lp dmg_sp_foot_l_st dmg_sp_foot_r_ed dmg_sp_foot_r_lp "
     "dmg_sp_foot_r_st dmg_turn event_dfb10_wanigame_op find idle_n+ jump_fall+ jump_landing jump_rise+ "
     "jump_st jump_top+ mov_f+ shell_all shell_ed shell_lp+ shell_open_p1_ed_add shell_open_p1_lp_add+ "
     "shell_open_p1_st_add shell_open_p2_ed_add shell_open_p2_lp_add+ shell_open_p2_st_add "
     "shell_open_p3_ed_add shell_open_p3_lp_add+ shell_open_p3_st_add shell_open_p4_ed_add "
     "shell_open_p4_lp_add+ shell_open_p4_st_add shell_open_p5_ed_add shell_open_p5_lp_add+ shell_peep_ed "
     "shell_peep_h2_add shell_peep_h3_add shell_peep_h4_add shell_peep_h5_add shell_peep_lp+ "
     "shell_peep_st shell_peep_t1_add shell_peep_t2_add shell_peep_t3_add shell_peep_t4_add "
     "shell_peep_t5_add shell_peep_warning shell_st turn_l+ turn_r+"},
    {"0501",
     "atk_beak atk_beak_hit dead_air_ed dead_air_lp+ dead_air_st dmg_add dmg_b dmg_blow_h_rise+ "
     "dmg_blow_h_top dmg_down_dead dmg_down_ed dmg_down_lp+ dmg_down_st dmg_f dmg_fall_lp+ dmg_fall_st "
     "encounter1 encounter2 holded_lp holded_st idle+ run_f*2 shock_lp step_all waft*2"},
    {"0506",
     "atk_f_scythe1 atk_f_shot_ed atk_f_shot_lp+ atk_f_shot_st atk_r_tec_ed atk_r_tec_ed_notadd "
     "atk_r_tec_lp+ atk_r_tec_st atk_r_tec_stop dead_air_ed dead_air_lp dead_air_st dmg_add dmg_b "
     "dmg_blow_h_ed dmg_blow_h_fall+ dmg_blow_h_rise+ dmg_blow_h_top dmg_down_sitting_ed "
     "dmg_down_sitting_lp+ dmg_f dmg_l dmg_r dmg_rear_ed dmg_rear_lp+ dmg_rear_none dmg_rear_st dmg_wing "
     "encounter1 find1*0.8 holded_lp+ holded_st idle+ mov_b+ mov_f+ mov_l+ mov_r+ moya_add shock_lp+ "
     "turn_l+*0.5 turn_r+*0.5 warp_ed warp_miss warp_st"},
    {"0507",
     "atk_beam_double*1.15 atk_dash_ed*1.15 atk_dash_lp+*1.15 atk_dash_st*1.15 atk_iai_l*1.15 "
     "atk_iai_r*1.15 atk_n_l*1.15 atk_n_r*1.15 atk_step_l*1.15 atk_step_r*1.15 atk_turn*1.15 "
     "atk_zero*1.15 event_dbb01_centaur_op death*1.15 death_vanish*1.15 dmg_add*1.15 dmg_filling_ed*1.15 "
     "dmg_filling_lp+*1.38 dmg_filling_st*1.15 encounter1 idle+*1.15 mode_change mov_f+*1.15 step_b*1.15 "
     "step_f*1.15 step_l*1.15 step_r*1.15 turn_l+*1.15 turn_r+*1.15 turn90_l*1.15 turn90_r*1.15"},
    {"0509",
     "atk_collar_ed atk_collar_lp+ atk_collar_st dead_a dmg_add dmg_blow_h_ed dmg_blow_h_fall+ "
     "dmg_blow_h_rise+ dmg_blow_h_top dmg_down_f_ed dmg_down_f_lp+ dmg_down_f_st dmg_f dmg_hold_lp+ "
     "dmg_hold_st encounter idle+ mov_b+ mov_f+ mov_l+ mov_r+ step_b step_f step_l step_r turn90_l "
     "turn90_r"},
    {"0510",
     "atk_a___assault_atk atk_a___assault_lp+ atk_a___assault_st atk_a_headcrash dead_air_ed dead_lp+ "
     "dmg_add dmg_blow_h_ed dmg_blow_h_fall+ dmg_blow_h_rise+ dmg_blow_h_top dmg_down_lp+ "
     "dmg_down_rise_a_veltrane dmg_down_st dmg_f_a_veltrane dmg_f_base dmg_fall_lp+ dmg_fall_st "
     "encounter1_a_veltrane holded_lp+ holded_st_a_veltrane idle_a_veltrane+ mov_f_a_veltrane+ "
     "step_b_a_veltrane step_f_a_veltrane step_l_a_veltrane step_r_a_veltrane turn_l_a_veltrane+ "
     "turn_r_a_veltrane+"},
    {"0513",
     "atk_ball_ed atk_ball_lp+ atk_ball_st atk_charge1_ed atk_charge1_lp+ atk_charge1_st atk_charge2_ed "
     "atk_charge2_lp+ atk_charge2_st atk_charge3_ed atk_charge3_lp+*3 atk_charge3_st atk_cut_stai1 "
     "atk_cut_stai2 atk_cut_stai3 atk_cut2 atk_hold_hit atk_hold_lp*3 atk_hold_miss atk_hold_st*1.5 "
     "atk_hold_stai_ed_add atk_hold_stai_hit_add atk_hold_stai_miss_add atk_hold_stai_st_add "
     "atk_impulse_ed atk_impulse_fall+ atk_impulse_rise+ atk_impulse_st atk_impulse_top atk_radi*0.9 "
     "atk_spin_ed atk_spin_fall atk_spin_jmp atk_spin_move atk_spin_st atk_spin_top dead_dead_vanish "
     "dead_stai3 dmg_add dmg_claw_break_l dmg_claw_break_r dmg_stai_break dmg_stai1_break_add "
     "dmg_stai2_break_add dmg_stai3_break_add encounter1 find1 idle+ idle_ang+ ikaku mode_ang+ mov_b+ "
     "mov_b_ang+ mov_f+ mov_f_ang+ mov_l+ mov_l_ang+ mov_r+ mov_r_ang+ op stagger stai1_add+ stai2_add+ "
     "stai3_add+ turn_l turn_l_ang turn_r"},
    {"0520",
     "anger atk_around_ed atk_around_lp+ atk_around_st atk_gravity_ed atk_nazan_ed*1.2 atk_nazan_lp+ "
     "atk_nazan_st*1.8 atk_nazan_turn*1.2 atk_sabata_ed atk_sabata_lp+ atk_sabata_st atk_safoie_combo*1.2 "
     "atk_safoie_l*1.5 atk_safoie_r*1.5 atk_safoie_r_veltrane*1.5 atk_thalys atk_thalys_l atk_thalys_r "
     "dead_a dead_b encounter idle+ laugh mov_b+ mov_f+ mov_l+ mov_r+ step_b step_f step_l step_r turn_l "
     "turn_r warp_ed warp_st"},
    {"1101",
     "idle+ find laugh mov_f+ step_f step_b step_l step_r atk_claw atk_kick atk_kick_hit dmg_hold_lp+ "
     "dmg_down_sitting_st dmg_down_sitting_lp+ dmg_down_sitting_ed dmg_f dmg_down_b_lp+ dmg_down_b_ed "
     "dmg_down_b_dead dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed dead_a"},
    {"1102",
     "atk_bop atk_throw_lp+ atk_throw_miss atk_throw_st atk_throw_stone dmg_blow_h_ed dmg_blow_h_fall+ "
     "dmg_blow_h_rise+ dmg_blow_h_st dmg_blow_h_top dmg_down_b_dead dmg_down_b_ed dmg_down_b_lp+ "
     "dmg_down_sitting_ed dmg_down_sitting_lp+ dmg_down_sitting_st dmg_f dmg_hold_lp+ dead_a idle+ mov_f+ "
     "step_b step_l step_r"},
    {"1103",
     "idle+ howl mov_f+*1.8 mov_f_l+*1.8 mov_f_r+*1.8 step_f step_b battle_st atk_bite atk_jump_st "
     "atk_jump_top*0.6 atk_jump_ed holded_lp+ dmg_down_l_st dmg_down_l_lp+ dmg_down_l_ed dmg_down_l_dead "
     "shock_lp+ dmg_f dmg_blow_l_lp+ dmg_blow_l_ed dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ "
     "dmg_blow_h_ed death"},
    {"1104",
     "idle+ howl mov_f+*1.8 mov_f_l+*1.8 mov_f_r+*1.8 step_f step_b battle_st atk_bite atk_jump_st "
     "atk_jump_top*0.6 atk_jump_ed holded_lp+ dmg_down_l_st dmg_down_l_lp+ dmg_down_l_ed dmg_down_l_dead "
     "shock_lp+ dmg_f dmg_blow_l_lp+ dmg_blow_l_ed dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ "
     "dmg_blow_h_ed death"},
    {"1107",
     "idle+ mov_f step waft atk_swoop_st atk_swoop_lp+ atk_swoop_ed atk_spit atk_spit_3shot holded_lp+ "
     "dmg_f dmg_down_lp+ dmg_down_ed dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_end death_st death_fall death_ed"},
    {"1109",
     "encounter3 idle+ idle2 mov_f+ step_l step_r step_b atk_near atk_throw_st atk_throw_f hold_lp+ dmg_f "
     "shock_st shock_lp+ shock_ed dmg_down_b_st dmg_down_b_lp+ dmg_down_b_ed dmg_down_b_dead "
     "dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed dead_a"},
    {"1110",
     "encounter3 idle+ anger_st call_children mov_f+ step_l step_r step_b atk_near_st atk_near_lp "
     "atk_near_ed atk_punch atk_punch_hit atk_2punch atk_2punch_hit atk_throw_st atk_throw_f atk_throw_b "
     "hold_lp+ dmg_f shock_st shock_lp+ shock_ed dmg_down_b_st dmg_down_b_lp+ dmg_down_b_ed "
     "dmg_down_b_dead dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ "
     "dmg_blow_h_ed dead_a"},
    {"1111",
     "encounter3 idle+ anger_st mov_f+ step_l step_r step_b shock_st shock_lp+ shock_ed atk_punch*1.2 "
     "atk_punch_hit atk_2punch atk_2punch_hit atk_hold atk_hold_throw_st atk_hold_throw_lp+ "
     "atk_hold_throw_ed atk_hold_unlock bodypress_st bodypress_atk bodypress_spin+ bodypress_bound "
     "bodypress_hit bodypress_hit2spin bodypress_miss1 bodypress_miss2 dmg_f dead_a"},
    {"1113",
     "encounter idle+*0.8 yukiabi mov_f+*0.8 step_f*0.95 step_b*0.95 step_l*0.95 step_r*0.95 turn_l*0.8 "
     "turn_r*0.8 leap_st leap_ed atk_slash_l*0.8 atk_slash_r*0.8 atk_tornedo_l*0.8 atk_tornedo_r*0.8 "
     "atk_press atk_hip atk_tossin_st*0.8 atk_tossin atk_tossin_ed atk_throw*0.8 down_sp1 down_sp2 "
     "down_sp3 dead_a"},
    {"1114",
     "encounter encounter2 idle+*0.8 idle_ang+ inanaki yukiabi mov_f+*0.8 mov_f_ang+ step_f*0.95 "
     "step_b*0.95 step_l*0.95 step_r*0.95 turn_l*0.8 turn_r*0.8 leap_st leap_ed atk_slash_l*0.8 "
     "atk_slash_r*0.8 atk_slash_ang_l atk_slash_ang_r atk_tornedo_l*0.8 atk_tornedo_r*0.8 "
     "atk_tornedo_ang_l atk_tornedo_ang_r atk_press atk_hip atk_tossin_st*0.8 atk_tossin atk_tossin_ang "
     "atk_tossin_ed atk_tossin_ang_ed atk_throw*0.8 atk_throw_ang down_sp1 down_sp2 down_sp3 dead_a"},
    {"1116",
     "atk_back_l atk_back_r atk_breath*1.2 atk_hikkaki_l_fst atk_hikkaki_r_fst atk_nyangoro "
     "atk_nyangoro_ed atk_nyangoro_st atk_stamp_l atk_stamp_r atk_tobikakari atk_tossin_atk "
     "atk_tossin_atk_miss atk_tossin_atk_slip atk_tossin_st dead dead_02 down_sp_a down_sp_a_ed "
     "down_sp_a_lp+ down_sp_c encounter event_panther_op_b idle idle_osuwari+ idle_stealth+*5 idle2+ "
     "mov_f+ mov_l+ mov_r+ quick_turn_l quick_turn_r shout step_f step_l step_r step_turn_l*0.6 "
     "step_turn_r*0.6 turn_180_l turn_180_r turn_l turn_r"},
    {"1117",
     "atk_back_l atk_back_r atk_breath*1.2 atk_breath_02 atk_hikkaki_l_fst atk_hikkaki_r_fst atk_nyangoro "
     "atk_nyangoro_ed atk_nyangoro_st atk_stamp_l atk_stamp_r atk_tobikakari atk_tossin_atk "
     "atk_tossin_atk_miss atk_tossin_atk_slip atk_tossin_st dead dead_02 encounter event_panther_op_b "
     "idle idle_osuwari+ idle2+ mov_f+ mov_l+ mov_r+ quick_turn_l quick_turn_r shout step_f step_l step_r "
     "step_turn_l*0.6 step_turn_r*0.6 turn_180_l turn_180_r turn_l turn_r"},
    {"1124",
     "idle+ find1 find2 mov_f+ mov_l+ mov_r+ step_b step_l step_r atk_kuti_lp atk_kuti_ed dmg_down_b_st "
     "dmg_down_b_lp+ dmg_down_b_ed moguri shock_lp+ dmg_f dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ "
     "dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed"},
    {"1303",
     "encounter2 encounter4 idle+ repair_st repair_lp repair_fail_lp repair_ed repair_fail_ed mov_f+ "
     "step_b step_l step_r atk_near dmg_hold_lp+ shock_lp+ dmg_front dmg_down_f2b_st dmg_down_b_lp+ "
     "dmg_down_b_ed dmg_down_b_dead*0.5 dmg_blow_h_rise dmg_blow_h_top dmg_blow_h_fall dmg_blow_h_ed "
     "dead_a"},
    {"1304",
     "encounter2 encounter4 idle+ repair_st repair_lp repair_fail_lp repair_ed repair_fail_ed mov_f+ "
     "step_b step_l step_r atk_bomb atk_shot*2 dmg_hold_lp+ shock_lp+ dmg_front dmg_down_f2b_st "
     "dmg_down_b_lp+ dmg_down_b_ed dmg_down_b_dead*0.5 dmg_blow_h_rise dmg_blow_h_top dmg_blow_h_fall "
     "dmg_blow_h_ed dead_a"},
    {"1306",
     "idle+ encounter_ed find mov_f+ step_b+ step_l+ step_r+ turn_l turn_r atk_dash_st atk_dash_lp+ "
     "atk_dash_ed*1.5 atk_slash1 atk_slash2 throw_bomb dmg_f dmg_down_b_st dmg_down_b_lp+ dmg_down_b_ed "
     "dmg_down_b_dead shock_lp+ dead_a dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_ed holded_lp+ copy_shadow shuffle_st shuffle_ed"},
    {"1309",
     "idle+ idle_b encounter find encounter2 mov_f_a+ mov_b+ mov_l+ mov_r+ mov_f_b+ step_b jump_st "
     "jump_rise+ jump_top jump_fall+ jump_ed atk_open_lp_add+ atk_open_ed_add atk_beam_large_st "
     "atk_beam_large_lp+ atk_beam_large_shot_lp+ atk_beam_large_ed atk_binnta_r atk_binnta_l repair_run+ "
     "repair_st repair_lp+ repair_ed shock_lp+ death_a dmg_dead_sp_st dmg_dead_sp_lp+ dmg_dead_sp_ed "
     "dmg_down_sp_st dmg_down_sp_lp+ dmg_down_sp_ed dmg_add"},
    {"1311",
     "atk_cannon_l_b atk_cannon_r_b atk_finish_a atk_gun_b_add atk_harai_com_l_a atk_harai_com_r_a "
     "atk_harai_l_a atk_harai_r_a atk_kesa_com_l_a atk_kesa_com_r_a atk_kesa_l_a atk_kesa_r_a "
     "atk_missile_b atk_rush_a atk_stun_a chenge_a2b chenge_b2a cooling_ed_a cooling_ed_b cooling_lp_a+ "
     "cooling_lp_b+ cooling_st_a dead_a dead_b dead_b_rid encounter gun_com_a*0.6 gun_com_b*0.6 "
     "gun_com_c*0.6 gun_com_d*0.6 henkei_op idle_a+ idle_b+ jump_fall_a+ jump_landing_a jump_rise_a+ "
     "jump_st_a jump_top_a mov_b_a+ mov_b_b+ mov_f_a+ mov_f_b+ mov_l_a+ mov_l_b+ mov_r_a+ mov_r_b+ "
     "step_b_a step_f_a step_l_a step_r_a"},
    {"1318",
     "atk_abise atk_jetkick_ed atk_jetkick_flight+ atk_jetkick_kick+ atk_jetkick_kick_st atk_jetkick_st "
     "death_a dmg_add dmg_down_b_ed dmg_f encounter idle+ mov_f+ step_b step_l step_r turn90_l turn90_r"},
    {"1321",
     "atk_gun_ed atk_gun_lp+ atk_gun_st death dmg_add dmg_f encounter1 idle+ mov_f+ mov_f_l+ mov_f_r+ "
     "step_b step_f step_turn_l step_turn_r turn180_l turn180_r"},
    {"1328",
     "atk_bomb atk_flightcannon_ed atk_flightcannon_lp+ atk_flightcannon_st atk_jet_down atk_jet_st+ "
     "atk_jet_up atk_jet_up_veltrane atk_mov_d atk_mov_u atk_subcannon_ed_b atk_subcannon_lp+ "
     "atk_subcannon_lp_veltrane+ atk_subcannon_shot*0.24 atk_subcannon_st atk_twincannon*0.1 dead_a "
     "dead_a_vanish dmg_down_sitting_lp+*0.08 dmg_flight_break_l_ed dmg_flight_break_l_lp+ "
     "dmg_flight_break_l_st dmg_flight_break_r_ed dmg_flight_break_r_lp+ dmg_flight_break_r_st "
     "dmg_sub_break_add idle_break_add idle_flight+ mov_b_lp_veltrane+ mov_d_lp_veltrane "
     "mov_f_lp_veltrane+ mov_r_lp_veltrane+ mov_l_lp_veltrane+ op turbine_add"},
    {"1331",
     "atk_dash_ed atk_dash_lp+ atk_dash_st atk_slash1 dead_a dmg_add dmg_f*2 encounter_ed encounter_lp+ "
     "idle+ mov_b+*2 mov_f+*2 mov_l+*2 mov_r+*2 step_b step_f step_l step_r throw_bomb turn_l turn_r"},
    {"1334",
     "atk_bite atk_gun_ed atk_gun_lp+*4 atk_gun_st atk_jet_hit atk_jet_lp+ atk_jet_miss atk_jet_st death "
     "dmg_add dmg_f encounter1 idle+ mov_f+*2.7 mov_f_l+*2.7 mov_f_r+*2.7 step_b step_f turn180_l "
     "turn180_r"},
    {"1336",
     "atk_mgshot_l_en*1.5 atk_mgshot_l_lp+*1.5 atk_mgshot_l_st*1.5 atk_mgshot_r_en*1.5 "
     "atk_mgshot_r_lp+*1.5 atk_mgshot_r_st*1.5 dead dmg_add encounter1 std_dsh_kme_f_lp+ std_stl_kme_lp+ "
     "std_stl_rot_l045 std_stl_rot_r045 std_stl_tot_f std_stp_kme_f_en std_stp_kme_f_st std_wlk_kme_b_en "
     "std_wlk_kme_b_lp+ std_wlk_kme_b_st std_wlk_kme_f_en std_wlk_kme_f_lp+ std_wlk_kme_f_st "
     "std_wlk_kme_l_en std_wlk_kme_l_lp+ std_wlk_kme_l_st std_wlk_kme_r_en std_wlk_kme_r_lp+ "
     "std_wlk_kme_r_st tripleslash*0.85 twinbuster"},
    {"1338",
     "angry*1.3 atk_bomb_add*1.3 atk_dashkick_ed_l*1.3 atk_dashkick_ed_r*1.3 atk_dashkick_lp+*1.3 "
     "atk_dashkick_st*1.3 atk_final_atk*1.3 atk_final_atk_lp+*1.3 atk_final_charge_lp+*1.3 "
     "atk_final_ed*1.3 atk_final_move_lp+*1.3 atk_final_st*1.3 atk_kick_l*1.3 atk_kick_r*1.3 "
     "atk_sp_beam*1.3 atk_spin*1.3 atk_stamp*1.3 atk_stamp_ed*1.3 atk_stamp_l_r*1.3 atk_stamp_r_l*1.3 "
     "atk_stamp_st*1.3 atk_vulcan*1.3 dmg_dead*1.3 dmg_down_l_ed*1.3 dmg_down_l_lp+*1.3 dmg_down_l_st*1.3 "
     "dmg_down_r_ed*1.3 dmg_down_r_lp+*1.3 dmg_down_r_st*1.3 dmg_foot_l_add*1.3 dmg_foot_r_add*1.3 "
     "dmg_shield_lb_add*1.3 dmg_shield_lf_add*1.3 dmg_shield_rb_add*1.3 dmg_shield_rf_add*1.3 "
     "dmg_shock*1.3 encounter1*1.3 idle+*1.3 jump_ed*1.3 jump_fall*1.3 jump_rise*1.3 jump_st*1.3 "
     "jump_top*1.3 mov_b_lp+*1.3 mov_b_st*1.3 mov_f_lp+*1.3 mov_f_st*1.3 mov_l_lp+*1.3 mov_l_st*1.3 "
     "mov_r_lp+*1.3 mov_r_st*1.3 step_b*1.3 step_f*1.3 step_l*1.3 step_r*1.3 turn_l*1.3 turn_r*1.3 "
     "turn120_l*1.3 turn120_r*1.3"},
    {"1340",
     "atk_airs_2roll*0.8 atk_airs_down_lp+*0.8 atk_airs_ed atk_airs_st atk_airs_up atk_back_l "
     "atk_back_l_add atk_back_r atk_back_r_add atk_elec_ed*1.4 atk_elec_st*0.8 atk_elec_turn_l "
     "atk_elec_turn_r atk_hikkaki_l atk_hikkaki_l_add atk_hikkaki_l_fst atk_hikkaki_l_fst_add "
     "atk_hikkaki_r atk_hikkaki_r_add atk_hikkaki_r_fst atk_hikkaki_r_fst_add atk_screw_ed*1.2 "
     "atk_screw_st*1.4 atk_screw_top+ atk_slides_ed*1.5 atk_slides_fin atk_slides_lp+ atk_slides_st*1.1 "
     "atk_slides_step atk_stamp_l atk_stamp_l_add atk_stamp_r atk_stamp_r_add atk_tobikakari "
     "atk_tobikakari_add atk_tobikakari_ed*1.8 atk_tobikakari_st*1.2 atk_tobikakari_top*1.2 "
     "atk_tobikakari_top_add*1.2 atk_tossin_atk atk_tossin_atk_miss atk_tossin_atk_slip atk_tossin_st*1.2 "
     "dead dead_vanish dmg_add down_sp_a down_sp_a_ed down_sp_a_lp+ down_sp_c encounter encounter_jump "
     "idle_tyouhatu idle2+ jump_fall jump_landing jump_rise jump_st jump_top mov_f+*1.2 mov_l+*1.2 "
     "mov_r+*1.2 op_b quick_turn_l quick_turn_r run+*1.05 run_ed*1.05 shout step_b_turn step_f "
     "step_f_turn step_l step_l_ed step_r step_r_ed step_turn_l step_turn_r turn_l turn_pb_90_l "
     "turn_pb_90_r turn_r turn90_l*1.6 turn90_r*1.6"},
    {"1341",
     "atk_airs_2roll*0.8 atk_airs_down_lp+*0.8 atk_airs_ed atk_airs_st atk_airs_up atk_back_l "
     "atk_back_l_add atk_back_r atk_back_r_add atk_cannon_ed*1.4 atk_cannon_lp+ atk_cannon_st "
     "atk_elec_ed*1.4 atk_elec_st*0.8 atk_elec_turn_l atk_elec_turn_r atk_full_ed atk_full_lp+ "
     "atk_full_lp_veltrane+ atk_full_st*0.8 atk_hikkaki_l atk_hikkaki_l_add atk_hikkaki_l_fst "
     "atk_hikkaki_l_fst_add atk_hikkaki_r atk_hikkaki_r_add atk_hikkaki_r_fst atk_hikkaki_r_fst_add "
     "atk_missile_ed atk_missile_ed_add atk_missile_lp+ atk_missile_st atk_missile_st_add*1.2 "
     "atk_screw_ed*1.2 atk_screw_st*1.4 atk_screw_top atk_slides_ed*1.5 atk_slides_fin atk_slides_lp+ "
     "atk_slides_st*1.1 atk_slides_step atk_stamp_l*0.5 atk_stamp_l_add atk_stamp_r*0.5 atk_stamp_r_add "
     "atk_tobikakari atk_tobikakari_add atk_tobikakari_ed*1.8 atk_tobikakari_ed_02 atk_tobikakari_st*1.2 "
     "atk_tobikakari_top*1.2 atk_tobikakari_top_add*1.2 atk_tossin_atk atk_tossin_atk_miss "
     "atk_tossin_atk_slip atk_tossin_st*1.2 dead dead_vanish dmg_add down_sp_a down_sp_a_ed down_sp_a_lp+ "
     "down_sp_c encounter encounter_b encounter_jump idle_b+ idle_tyouhatu idle2 jump_fall jump_landing "
     "jump_rise jump_st jump_top mov_f+*1.2 mov_l+*1.2 mov_r+*1.2 op_b quick_turn_l quick_turn_r run*1.05 "
     "run_ed*1.05 shout step_b_turn step_f step_f_turn step_l step_l_ed step_r step_r_ed step_turn_l "
     "step_turn_r turn_l turn_pb_90_l turn_pb_90_r turn_r turn90_l*1.6 turn90_r*1.6"},
    {"1503",
     "find find_2 idle+ mov_f+ mov_f_l+ mov_f_r+ step_b atk_right_A atk_shield_st atk_shield_lp "
     "atk_shield_ed atk_sword_st*1.3 atk_sword_lp*0.6 atk_sword_ed dmg_hold_lp+ shock_lp+ dmg_f "
     "dmg_down_b_st dmg_down_b_lp+ dmg_down_b_ed dmg_down_b_dead dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_ed dmg_blow_b_lp+ dmg_blow_b_ed dead_a"},
    {"1504",
     "find idle+ mov_f+ step_l step_r step_b atk_right_BC atk_gun_st atk_gun_lp atk_gun_ed "
     "atk_gun_turn_l*1.8 atk_gun_turn_r*1.8 dmg_hold_lp+ shock_lp+ dmg_f dmg_down_b_st dmg_down_b_lp+ "
     "dmg_down_b_ed dmg_down_b_dead dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed "
     "dmg_blow_b_lp+ dmg_blow_b_ed dead_a"},
    {"1505",
     "idle+ losesight mov_f+ step_l step_r step_b atk_right_BC atk_recovery_st atk_recovery_lp+ "
     "atk_recovery_ed dmg_hold_lp+ shock_lp+ dmg_f dmg_down_b_st dmg_down_b_lp+ dmg_down_b_ed "
     "dmg_down_b_dead dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed dmg_blow_b_lp+ "
     "dmg_blow_b_ed dead_a"},
    {"1510",
     "idle+ anger mov_f+*1.7 mov_f_l+*1.7 mov_f_r+*1.7 step_f step_b shield shield_long battle_st "
     "atk_zigu_st atk_zigu_l atk_zigu_r atk_zigu_ed atk_tobi_st atk_tobi_top atk_tobi_landing "
     "atk_tobi_hit holded_lp+ shock_lp+ dmg_f dmg_down_l_st dmg_down_l_lp+ dmg_down_l_ed dmg_down_l_death "
     "dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_ed dmg_blow_l_lp+ dmg_blow_l_ed death"},
    {"1511",
     "idle+ mov_f+*1.7 mov_f_l+*1.7 mov_f_r+*1.7 step_f step_b battle_st atk_zigu_st atk_zigu_l "
     "atk_zigu_r atk_zigu_ed atk_tobi_st atk_tobi_top atk_tobi_landing atk_tobi_hit holded_lp+ shock_lp+ "
     "dmg_f dmg_down_l_st dmg_down_l_lp+ dmg_down_l_ed dmg_down_l_death dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_ed dmg_blow_l_lp+ dmg_blow_l_ed death"},
    {"1514",
     "idle+ mov_f+ waft step*2 encounter1_lp+ encounter1_ed encounter2 encount escape step_f atk_swoop_st "
     "atk_swoop_lp+*1.3 atk_swoop_ed atk_pre_breath_lp+ atk_s_breath_st atk_s_breath_vomits+ "
     "atk_s_breath_ed atk_r_breath_st atk_r_breath_vomits atk_r_breath_ed atk_l_breath_st "
     "atk_l_breath_vomits atk_l_breath_ed dmg_add dmg_f dmg_b dmg_fall_st dmg_fall_lp+ dmg_down_st "
     "dmg_down_lp+ dmg_down_ed death_st death_fall+ death_ed dmg_blow_b_lp+ dmg_blow_b_ed "
     "dmg_blow_h_rise+ dmg_blow_h_top dmg_blow_h_fall+ dmg_blow_h_end holded_st holded_lp+ "
     "atk_s_breath_interruption"},
    {"1515",
     "encounter anger_st idle+ idle_concentrate+ mov_f+ mov_b+ turn_l*1.5 turn_r*1.5 atk_head "
     "atk_back_head_l atk_back_head_r atk_tail atk_lhead atk_lhead_ed atk_lhead_dive atk_lhead_lspin "
     "atk_lhead_rspin atk_3head_st atk_3head_shortlp atk_3head_longlp atk_3tail_st atk_3tail_lp "
     "atk_3tail_ed atk_dive_st atk_dive_out dead_a"},
    {"1518",
     "atk_aim_breath_ed atk_aim_breath_lp+ atk_aim_breath_st*0.8 idle+ atk_dash_ed*1.1 "
     "atk_dash_lp+*1.4 atk_dash_st*1.5 atk_ground_breath atk_head_l atk_head_r "
     "atk_tail_another_l_veltrane atk_tail_another_r_veltrane atk_tail_l atk_tail_r backjump_ed "
     "backjump_fall+ backjump_st2rise contact01 death_a dive_ed_grnd dive_st_grnd dmg_down_ed "
     "dmg_down_lp+ dmg_down_st event_magmadragon_op_body find ikaku mov_f+ retire stump_ed stump_fall+ "
     "stump_rise+ stump_st*1.2 stump_top turn120_l*1.1 turn120_r*1.1 turn_l*0.5 turn_r*0.5 "
     "turnback45_l*1.1 turnback45_r*1.1"},
    {"1518_02",
     "atk_aim_breath_ed atk_aim_breath_lp+ atk_aim_breath_st*0.8 atk_aim_breathwalk_ed*1.2 "
     "atk_aim_breathwalk_lp+*1.3 atk_aim_breathwalk_st*0.7 idle+ atk_ground_breath atk_head_l "
     "atk_head_r atk_tail_l atk_tail_r backjump_ed backjump_fall+ backjump_st2rise contact01 death_a "
     "dive_ed_grnd dive_st_grnd dmg_down_ed dmg_down_lp+ dmg_down_st event_magmadragon_op_body ikaku "
     "magma_pillar mov_f+ provocation retire turn120_l*1.1 turn120_r*1.1 turn_l*0.5 turn_r*0.5 "
     "turnback45_l*1.1 turnback45_r*1.1"},
    {"1518_03",
     "idle+ atk_aim_breathwalk_ed*1.2 atk_aim_breathwalk_lp+*1.3 atk_aim_breathwalk_st*0.7 atk_tail_l2 "
     "atk_tail_r2 backjump_ed backjump_fall+ backjump_st2rise contact01 death_a dive_ed_grnd dive_st_grnd "
     "dmg_down_ed dmg_down_lp+ dmg_down_st event_magmadragon_op_body ikaku magma_pillar magma_pillar_next "
     "magmafesta mov_f+ provocation retire throw_atk throw_atk_veltrane throw_ed throw_fall+ throw_idle+ "
     "throw_rise+ throw_st turn120_l*1.1 turn120_r*1.1 turn_l*0.5 turn_r*0.5 turnback45_l*1.1 "
     "turnback45_r*1.1"},
    {"1520",
     "add_1st2nd add_second+ atk_backflip_30_lp+ atk_backflip_30_stick atk_backflip_45_lp+ "
     "atk_backflip_45_stick atk_backflip_60_lp+ atk_backflip_60_stick atk_backflip_ed atk_backflip_fall "
     "atk_backflip_lp atk_backflip_pre atk_backflip_rise atk_backflip_stick_ed atk_backflip_stick_stop "
     "atk_darts_2backflip atk_darts_ed atk_darts_lp atk_darts_st atk_darts_stop atk_drats_turn atk_head "
     "atk_head_charge atk_head_charge_ed atk_laser atk_laser_arm atk_punch_combo_l atk_punch_combo_l_ed "
     "atk_punch_combo_l_pre atk_punch_combo_r atk_punch_combo_r_ed atk_punch_combo_r_pre atk_punch_l "
     "atk_punch_l_r atk_punch_l2 atk_punch_r atk_punch_r_l atk_punch_r2 change contact02 death_a "
     "death_a_vanish death_air_ed death_air_fall death_air_st dmg_add dmg_add_air dmg_burn dmg_down_ed "
     "dmg_down_lp+ dmg_fall_ed dmg_fall_lp+ dmg_fall_st event_crystaldragon_op find fly idle+ ikaku "
     "jump_fall+ jump_landing jump_rise+ jump_st jump_top mov_f+ provocation turn_l+ turn_r+ turn120_l "
     "turn120_r turnback45_l turnback45_r"},
    {"1530",
     "atk_hand_l atk_hand_l_st atk_hand_r*1.1 atk_hand_r_st atk_handstamp atk_hold_break atk_hold_ed "
     "atk_hold_lp+*1.5 atk_hold_miss atk_ogg_ed atk_ogg_lp+ atk_ogg_st atk_roar atk_tail atk_thousands_ed "
     "atk_thousands_lp+ atk_thousands_st atk_throw*0.8 dead dead_vanish dmg_add dmg_down_r_lp+ eat_atk "
     "eat_check_lp+ eat_hunger encounter2 event_ed event_op idle+ mov_f+ mov_f_l+ mov_f_r+ roar romp_arm "
     "run_f+ shotgun step_b*0.7 step_b_30m*0.7 step_l*0.7 step_r*0.7 turn135_l turn135_r turn45_l "
     "turn45_r"},
    {"1534",
     "atk_shell dead_air_ed dead_air_lp+ dead_air_st dmg_add dmg_blow_h_ed dmg_blow_h_fall+ "
     "dmg_blow_h_rise+ dmg_blow_h_top dmg_down_dead dmg_down_ed dmg_down_lp+ dmg_down_st dmg_f "
     "dmg_fall_lp+ dmg_fall_st encounter1 holded_lp+ holded_st idle+ step_all waft+*1.2"},
    {"1536",
     "atk_dash_ed atk_dash_lp+ atk_dash_st atk_side_l*0.9 atk_side_r*0.9 atk_upper death dmg_add dmg_f "
     "encounter1 idle+ mov_f+ mov_f_l+ mov_f_r+ step_b step_f turn_l turn_r turn180_l*0.6 turn180_r*0.6"},
    {"1537",
     "atk_shot_all_ed atk_shot_all_lp+ atk_shot_all_st atk_shot_h death dmg_add dmg_f encounter1 idle+ "
     "mov_f+ mov_f_l+ mov_f_r+ step_b step_f turn_l turn_r turn180_l*0.6 turn180_r*0.6"},
    {"1540",
     "atk_charge_hit atk_charge_st_b_pre*0.8 atk_charge_st_n_pre atk_f_somer_act atk_f_somer_n "
     "atk_shot_ed atk_shot_st atk_swd_dance_atk atk_swd_dance_atk_finish atk_swd_dance_atk_lp+ "
     "atk_swd_dance_n_pre atk_swd_horizon atk_swd_horizon_d_pre atk_swd_horizon_n_pre atk_swd_round "
     "atk_swd_round_n_pre contact02_veltrane death_a dmg_down_ed dmg_down_lp+ dmg_head_down idle+ ikaku "
     "mov_f+*1.9 op provocation turn_l*0.5 turn_r*0.5 turn120_l*1.1 turn120_r*1.1 turnback45_l*1.43 "
     "turnback45_r*1.43 atk_charge_st_b_pre_lp+"},
    {"1701",
     "atk_jump_hit atk_jump_miss_ed atk_jump_miss_lp atk_jump_miss_st atk_koma atk_koma_ed atk_koma_lp+ "
     "atk_koma_st atk_near atk_spin atk_spin_hit atk_spin_st atk_water_ed atk_water_lp+ atk_water_st "
     "atk_water_st2 dash_f dead_a dead_air dead_b dmg_add dmg_back dmg_blow_h_ed dmg_blow_h_fall+ "
     "dmg_blow_h_rise+ dmg_blow_h_top dmg_down_b_dead dmg_down_b_ed dmg_down_b_lp+*0.5 dmg_down_b2b_st "
     "dmg_down_f2b_st dmg_front dmg_hold_lp+ dmg_hold_st dmg_left dmg_right encounter idle+ jump_fall+ "
     "jump_landing jump_rise jump_st jump_top mov_b+*0.8 mov_f+*0.8 mov_l+*0.8 mov_r+*0.9 shock_lp+"},
    {"1705",
     "atk_beam atk_buff atk_impact_ed atk_impact_lp atk_impact_st atk_swing dash_f dead dmg_b "
     "dmg_blow_h_ed dmg_blow_h_fall+ dmg_blow_h_rise+ dmg_blow_h_top*2 dmg_down_sitting_dead "
     "dmg_down_sitting_lp+ dmg_down_sitting_st dmg_f dmg_tail_break encounter1 holded_lp+ holded_st idle+ "
     "jump_ed jump_fall+ jump_rise+ jump_st jump_top*2 mov_f+ shock_lp+ step_b step_f step_l step_r "
     "turn_l+ turn_r+"},
    {"1707",
     "atk_breaching_ed atk_breaching_st atk_breaching2_ed atk_breaching2_lp+ atk_breaching2_st atk_hand_l "
     "atk_hand_l_st atk_hand_r*1.1 atk_handstamp atk_handstamp_direct*1.2 atk_peckslap atk_thousands_lp "
     "atk_thousands_st atk_throw*0.8 atk_watergun_shot_l atk_watergun_shot_r dead dive_ed dive_lp+ "
     "dive_st dmg_diving_down dmg_diving_fall+ dmg_diving_st dmg_diving_st_no_modle drumming_ed "
     "drumming_lp+ drumming_st encounter2 idle+ mov_f+ run_f+ sledgehammmer_crg+ sledgehammmer_ed "
     "sledgehammmer_st step_b*0.7 step_l*0.7 step_r*0.7 turn135_l turn135_r turn45_l turn45_r "
     "wtr_gorilla_op_mb"},
    {"1713",
     "atk_jump_hit atk_jump_miss_ed atk_jump_miss_lp+ atk_jump_miss_st atk_spin_st atk_water_ed "
     "atk_water_lp+ atk_water_st dead_a dmg_add dmg_blow_h_ed dmg_blow_h_fall+ dmg_blow_h_rise+ "
     "dmg_blow_h_top dmg_down_b_ed dmg_down_b_lp dmg_f dmg_hold_lp+ dmg_hold_st encounter idle+ "
     "mov_b+*0.8 mov_f+ mov_l+*0.8 mov_r+*0.8 shock_lp+"},
    {"1719",
     "atk_dance1*1.3 atk_drill_crash_ed*1.5 atk_drill_crash_lp+ atk_drill_crash_st atk_drill_ed "
     "atk_drill_lp+ atk_drill_st atk_shock_cutter_st*1.3 atk_shock_land*1.3 atk_shock_seed*1.3 "
     "atk_sweep_l*1.3 atk_sweep_r*1.3 atk_upper dead_land encounter1 event_ed event_op idle_land+*1.3 "
     "mode_under_ed mode_under_lp+ mode_under_st*1.6 mov_b+ mov_f+ mov_l+ mov_r+ provocation*1.3 "
     "threat*1.3 turn_l+*1.5 turn_r+*1.5 turn120_l*1.5 turn120_r*1.5 turnback45_l turnback45_r"},
    {"1923",
     "atk_head*0.8 atk_head_arm*0.8 atk_kick atk_wlariat death dmg_add dmg_b dmg_blow_h_ed "
     "dmg_blow_h_fall dmg_blow_h_rise+ dmg_blow_h_top dmg_down_b_dead dmg_down_b_ed dmg_down_b_lp+ dmg_f "
     "dmg_flinch dmg_hold_lp+ dmg_hold_st encounter1 idle+ jump_ed jump_fall jump_rise jump_st jump_top "
     "mov_f+ shock_lp+ step_b step_f step_l step_r turn_l turn_r"},
    {"1924",
     "atk_fire atk_fire_splash_l atk_fire_splash_s break_down_lp dead_air_ed dead_air_lp+ dead_air_st "
     "dmg_add dmg_b dmg_blow_h_rise+ dmg_blow_h_top dmg_down_dead dmg_down_ed dmg_down_lp+ dmg_down_st "
     "dmg_f dmg_fall_lp+ dmg_fall_st encounter find holded_lp+ holded_st idle+ run_f+ run_n+ shock_lp+ "
     "turn_l turn_r"},
    {"1925",
     "act_diving_st atk_2punch atk_backhand_r atk_inkshot_st1 atk_inkshot_st2 atk_killer_ed*2 "
     "atk_killer_lp+*2 atk_killer_st*2 atk_punch atk_punch_ed atk_punch_hit atk_punch_st atk_shadow "
     "bodypress_bound bodypress_spin dead_a dmg_b dmg_blow_b_ed dmg_blow_b_lp+ dmg_blow_f_ed "
     "dmg_blow_f_lp+ dmg_blow_h_ed dmg_blow_h_fall dmg_blow_h_rise dmg_blow_h_top dmg_down_dead "
     "dmg_down_f_ed dmg_down_f_lp+ dmg_down_f_st dmg_f dmg_hold_lp+ dmg_hold_st encounter1 encounter2 "
     "encounter2_02 idle+ jump_ed jump_fall jump_rise jump_st jump_top mov1_f*2 mov1_l+*2 mov1_lf+ "
     "mov1_r+*2 mov1_rf+ mov2_f+*1.4 mov2_l+ mov2_lf+ mov2_r+ mov2_rf+ mov2_step_l mov2_step_r shock_lp+ "
     "turn_l turn_r"},
    {"1927",
     "atk_charge_ed*1.15 atk_charge_lp+*1.15 atk_charge_st*1.15 atk_eruption*1.15 atk_slash*1.15 "
     "atk_stamp*1.15 break_weapon break_weapon_i_ed break_weapon_i_lp+ break_weapon_i_st bump_weapon_i_ed "
     "bump_weapon_i_lp+ bump_weapon_i_st change dead_down dead_down_sp death dmg_add encounter1 find "
     "idle+ jump_ed*1.15 jump_fall+*1.15 jump_rise+*1.15 jump_st*1.15 jump_top*1.15 mov_b+*1.5 "
     "mov_f+*1.75 mov_l+*1.5 mov_r+*1.5 step_b step_f step_l step_r turn_l*1.15 turn_r*1.15 "
     "turn120_l*1.15 turn120_r*1.15"},
    {"1928",
     "atk_charge_ed*1.15 atk_charge_lp+*1.15 atk_charge_st*1.15 atk_eruption*1.15 atk_eruption_d*1.15 "
     "atk_icewall_d_ed*1.15 atk_icewall_d_lp+*1.15 atk_icewall_d_st*1.15 atk_icewall_ed*1.15 "
     "atk_icewall_lp+*1.15 atk_icewall_st*1.15 atk_slash*1.15 atk_stamp*1.15 break_weapon "
     "break_weapon_i_ed break_weapon_i_lp+ break_weapon_i_st bump_weapon_i_ed bump_weapon_i_lp+ "
     "bump_weapon_i_st change dead_down dead_down_sp death dmg_add encounter1 find idle+ jump_ed*1.15 "
     "jump_fall+*1.15 jump_rise+*1.15 jump_st*1.15 jump_top*1.15 mov_b+*1.5 mov_f+*1.75 mov_l+*1.5 "
     "mov_r+*1.5 step_b step_f step_l step_r turn_l*1.15 turn_r*1.15 turn120_l*1.15 turn120_r*1.15"},
    {"1929",
     "atk_dark*1.15 atk_shoot_ed*1.15 atk_shoot_lp+*1.15 atk_shoot_st*3 atk_slash*1.15 atk_stamp*1.15 "
     "break_weapon break_weapon_i_ed break_weapon_i_lp+ break_weapon_i_st bump_weapon_i_ed "
     "bump_weapon_i_lp+ bump_weapon_i_st change dead_down dead_down_sp death dmg_add encounter1 find "
     "idle+ jump_ed*1.15 jump_fall+*1.15 jump_rise+*1.15 jump_st*1.15 jump_top*1.15 mov_b+*1.5 "
     "mov_f+*1.75 mov_l+*1.5 mov_r+*1.5 step_b step_f step_l step_r turn_l*1.15 turn_r*1.15 "
     "turn120_l*1.15 turn120_r*1.15"},
    {"1931",
     "angry atk_around atk_assasin_ed atk_assasin_lp+ atk_assasin_st atk_back step_b*1.1 "
     "atk_cross_again_ed atk_cross_again_st atk_cross_ed atk_cross_lp+ atk_cross_st*1.2 atk_death_dead "
     "atk_death_dead_finish atk_death_ed atk_death_lp+ atk_death_st atk_death_success_ed "
     "atk_death_success_lp+ atk_death_success_st atk_shot_l*1.1 atk_shot_r*1.1 atk_slash_l atk_slash_r "
     "atk_stick*1.4 dead dead_camera dead_vanish dmg_add dmg_break_mirror dmg_break_prison_ed "
     "dmg_break_prison_lp+ dmg_break_prison_st dmg_break_tail dmg_poison encounter1 encounter2 idle+ "
     "jump_ed jump_fall+ jump_rise+ jump_st jump_top mov_b+ mov_f+*1.1 mov_l+ mov_r+ op step_f*1.1 "
     "step_l*1.1 step_r*1.1 turn_l+ turn_r+ turn150_l turn150_r"},
    {"2101",
     "idle+ idle_sing+ find1 find2 mov_f+ mov_l+ mov_r+ step_b step_l step_r dmg_down_b_st dmg_down_b_lp+ "
     "dmg_down_b_ed moguri shock_lp+ dmg_f dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_ed"},
    {"2302",
     "angry atk_beam_all atk_beam_ed atk_beam_lp atk_beam_st*1.1 atk_dark_missil_all "
     "atk_dark_missil_atk_st atk_dark_missil_ed atk_dark_missil_lp atk_dark_missil_st "
     "atk_gravity_ball_all atk_gravity_ball_ed atk_gravity_ball_lp atk_gravity_ball_st "
     "atk_light_lance*1.1 atk_march_all atk_march_ed*1.1 atk_march_l_lp atk_march_lp atk_march_r_lp "
     "atk_march_st*1.6 atk_punch_l atk_punch_r atk_sonic_boom_ed atk_sonic_boom_st atk_spin atk_tuki_l*2 "
     "atk_tuki_r*2 atk_spin_2*0.3 death death_uniq dmg_arm_l_add dmg_arm_r_add dmg_bleak_l dmg_bleak_r "
     "dmg_body_add dmg_down_ed dmg_down_lp+ dmg_down_st encounter1 encounter1_ev find idle+ ikaku mov_b+ "
     "mov_f+ mov_l+ mov_r+ step_b step_b_turn_l step_b_turn_r step_base step_f step_l step_r turn_big_l "
     "turn_big_r turn_l turn_r warp_ed warp_st"},
    {"9101",
     "idle+ idle_sing+ find1 find2 mov_f+ mov_l+ mov_r+ step_b step_l step_r dmg_down_b_st dmg_down_b_lp+ "
     "dmg_down_b_ed moguri shock_lp+ dmg_f dmg_blow_b_lp+ dmg_blow_b_ed dmg_blow_h_rise+ dmg_blow_h_top "
     "dmg_blow_h_fall+ dmg_blow_h_ed"},
    {"9121",
     "coreclose coreopen down loop+ up"},
    {"9122",
     "a_gun_atk_begin a_gun_atk_end a_gun_atk_n_shot_l_lp+ a_gun_atk_n_shot_l_st a_gun_atk_n_shot_lp+ "
     "a_gun_atk_n_shot_r_lp+ a_gun_atk_n_shot_r_st a_gun_atk_n_shot_st a_swd_atk_dash_ed "
     "a_swd_atk_dash_lp+ a_swd_atk_dash_st a_swd_atk_n_st a_swd_atk_ready a_swd_atk_n1 a_swd_atk_n2 "
     "a_swd_atk_n3 atk_grenade_l*0.75 atk_grenade_r*0.75 atk_photon_ed atk_photon_lp atk_photon_ready_lp+ "
     "atk_photon_shot atk_photon_st big_turn_l big_turn_r break_bl_c_st break_bl_w_st break_f_dead "
     "break_f_ed break_f_lp+ break_f_st dash_f_ed dash_f_lp+ dash_f_st dead dmg_add encounter find idle+ "
     "jump_ed jump_fall jump_rise jump_st jump_top move_b_lp+ move_f_lp+ move_l_lp+ move_r_lp+ step_b "
     "step_f step_l step_r turn_l turn_r"},
    {"9125",
     "angry blow_charge blow_first blow_second*0.9 blow_third dmg_add dmg_death dmg_death_back "
     "dmg_death_unique_lp+ dmg_death_unique_st encounter1 fight head_pain height_down height_up idle+ "
     "mov_b+ mov_f+ mov_l+*0.7 mov_r+*0.7 step_b step_f step_l step_r tec_combo_dance_0 tec_combo_dance_1 "
     "tec_combo_dance_2 tec_combo_dance_3 tec_gifoie tec_irugurantu_ed tec_irugurantu_lp+ "
     "tec_irugurantu_st tec_mix tec_shoot_l tec_shoot_r turn_big_180 turn_l+ turn_r+ warp_ed warp_st"},
    {"9126",
     "atk_cruel atk_judgement_veltrane atk_shot_l atk_shot_r event_dpfishmass_op idle+"},
};

// "0102:step" is a sound of enemy 0102, "@" stays where it was made.
const std::initializer_list<Row> SoundRows{
    {"0101",
     "stay walk_lp jump jump_ed hikkaki_st hikkaki damage down dead step"},
    {"0102",
     "walk wave stadby attack knockback dead blow_up down get_up"},
    {"0103",
     "0102:walk 0102:stadby 0102:jump_st 0102:jump_attack_2 0102:landing 0102:attack_00 0102:attack_01 "
     "0102:wave 0102:knockback 0102:dead 0102:blow_up 0102:down 0102:get_up"},
    {"0105",
     "move hikkaki needle needle_ed tossin okiagari down damege death"},
    {"0106",
     "walk eyebeam_op eyebeam eyebeam_ed down dead appea damage piyori"},
    {"0107",
     "airwalk indication insect_bomb_shoot insect_bomb_explosion@ landing damage dead"},
    {"0108",
     "appear appear_st atk_turn bite dead deaddown dive diverush_lp downsp downsp_ed downsp_lp downsp_st "
     "find holdbite holdbite_ed inhole_lp rotate shout stay thrust"},
    {"0110",
     "attack chirping circle dawn dead down_small down_small_st electric_attack_op electric_attack_roop@ "
     "electric_attack_ed@ landing side_attack stanby walk electric_attack_roop_00@ "
     "electric_attack_roop_01@ electric_attack_roop_02@ electric_attack_roop_03@ electric_attack_ed_00@ "
     "electric_attack_ed_01@ electric_attack_ed_02@ electric_attack_ed_03@ sonic_lp_00@ sonic_lp_01@ "
     "sonic_lp_02@ sonic_lp_03@ sonic_lp_04@ sonic_lp_05@ sonic_lp_06@ sonic_lp_07@ sonic_lp_08@ "
     "sonic_lp_09@ sonic_lp_10@ sonic_lp_11@ sonic_lp_12@ sonic_lp_13@ sonic_lp_14@ sonic_st_00@ "
     "sonic_st_01@ sonic_st_02@ sonic_st_03@ sonic_st_04@ sonic_st_05@ sonic_st_06@ sonic_st_07@ "
     "sonic_st_08@ sonic_st_09@ sonic_st_10@ sonic_st_11@ sonic_st_12@ sonic_st_13@ sonic_st_14@"},
    {"0112",
     "atk1 atk2 atk3 damage dead down jump landing modechange spin step wait walk warp"},
    {"0113",
     "appear_far atk_far atk_far_ed dive_far far_downsp_ed far_downsp_lp far_downsp_st hold_far_lp "
     "hold_far_st stay_far thrust_far"},
    {"0301",
     "voice move rolling_st rolling_lp rolling_ed damege down death blow near shout"},
    {"0304",
     "roar atk_st_a bite move down dead_a down_a down_b rotate sign stay"},
    {"0305",
     "0304:roar 0304:atk_st_a 0304:bite 0304:move 0304:down 0304:dead_a 0304:down_a 0304:down_b "
     "0304:rotate 0304:sign 0304:stay"},
    {"0306",
     "walk_00 walk_01 lattack_00 lattack_01 rattack_set rattack rattack_end_00 rattack_end_01 "
     "rattack_end_02 down dead blow_lp blow_up damage menace step"},
    {"0307",
     "walk_00 walk_01 lattack_00 lattack_01 rattack_set rattack rattack_end_00 rattack_end_01 "
     "rattack_end_02 down dead blow_lp blow_up damage menace step"},
    {"0309",
     "angry dmg dead down headdive hold hold_catch hold_release hold_st hold_stop jump_ed jump_lp jump_st "
     "punch punch_st roar siko stumble tuppari voice walk"},
    {"0311",
     "attack_st damege dead mace_hit mace_l mace_s save_lp shout slash_hit slash_l slash_s step wait walk"},
    {"0314",
     "warp wait walk turn step dead dekopin_st dekopin kawara_st kawara_wari stump roar damage"},
    {"0316",
     "appear atk_arm atk_arm_ang atk_foot atk_st atk_st_voice atk_tail break_back break_foot break_voice "
     "breath_lp breath_st damege_a damege_b dead down_shock down_sp down_sp_lp headappear_core "
     "headappear_st jump_ed jump_lp jump_st recover roar rocket_ex rocket_mz rocket_small_mz "
     "rocket_small_st rocket_st skate_core skate_st spin_lp spin_st step wait wait_anger walk op_flame "
     "op_flying op_glitter1 op_landing op_turn"},
    {"0501",
     "appear blow damage dead_ed dead_st flap glide pos stab_lp stab_st twist_st"},
    {"0506",
     "circle_en circle_lp circle_st damage dead down fight_roar idle_l magic1_at@ magic1_circle@ "
     "magic1_st magic2_e magic2_h magic2_st move scythe_bt scythe_en scythe_st slash1 slash2 slash_st "
     "warp_els warp_en warp_st"},
    {"0507",
     "appear damage dead dead_down fight_roar front_atk_sla idle idle_ang@ jump katana_drw katana_ret "
     "katana_stn lance_st land move_step move_walk ring_break ring_down_en ring_down_st roar spin_atk "
     "spin_ub step_atk_en step_atk_st threat wcyc_en wcyc_shot wcyc_st centaur_op_flying centaur_op_goko "
     "centaur_op_katana_drw centaur_op_katana_ret centaur_op_landing centaur_op_step centaur_op_whinny"},
    {"0509",
     "damage dead down roar shot_ed shot_lp@ shot_st step walk"},
    {"0510",
     "damage dead_down dead_roar down fall flap l_atk pa1_atk pa1_st roar"},
    {"0513",
     "anger ball_flash ball_hit ball_shot charge_dash charge_ed charge_st cleave_atk damage dead_cry "
     "dead_down idle idle_aura move roar press_land press_st press_up spin_lp spin_roar spin_wave step "
     "step_break step_land step_roar upper op_ft op_move op_spark"},
    {"0520",
     "anger appear escape gimegido_ed gimegido_st jump_st lauch megido_at megido_lp megido_st nazan_ed "
     "nazan_lp nazan_re nazan_st sabata_at sabata_ed sabata_st safoie safoie_sp safoie_st stay stay_ang "
     "step thalys warp_ed warp_st dsaber_pa7 000 001 002 003 004 005 006 007 008 009 010 011 012 013 014 "
     "bird_dp_human_op_appear bird_dp_human_op_eye bird_dp_human_op_open thalys_move_00@ thalys_move_01@ "
     "thalys_move_02@"},
    {"1101",
     "wait step jump menace scratch kick_set kick damage down dead blow_up move_step"},
    {"1102",
     "damage dead down menace move_step rock_break@ step throw throw_set wait wait_idle"},
    {"1103",
     "howl_answer walk sprang jump landing battle bite damage dead bark down step"},
    {"1104",
     "howl walk sprang jump landing battle bite damage dead bark down step"},
    {"1107",
     "flap_00 flap_01 flap_02 flap_03 saliva_st glide2 damage down dead battle glide glide3 hundle "
     "knockup saliva saliva_hit"},
    {"1109",
     "child_roar child_provoke child_hyoukai_st child_hyoukai_roar child_hyoukai_kaze@ child_hyoukai_hit@ "
     "child_jump_ed child_reaction child_down child_dead walk"},
    {"1110",
     "walk_00 walk_01 angry roar punch hyoukai_st hyoukai_roar hyoukai_kaze_00@ hyoukai_kaze_01@ "
     "hyoukai_kaze_02@ hyoukai_hit_00@ hyoukai_hit_01@ hyoukai_hit_02@ jump_ed reaction down dead"},
    {"1111",
     "walk_00 walk_01 wait angry stumble jump_st jump_ed punch_01 punch_02 spin_lp press hold_st hold_lp "
     "hold_ed hold_stop dead roar hold_throw"},
    {"1113",
     "child_move_00 child_move_01 child_inanaki child_yukiabi_st_00 child_yukiabi_st_01 child_yukiabi "
     "child_jump_ed child_binta_st child_binta_00 child_binta_01 child_turara turara_lp@ turara_hit@ "
     "child_tossin child_down child_death child_run press"},
    {"1114",
     "move_00 move_01 run_00 run_01 inanaki yukiabi_st_00 yukiabi_st_01 yukiabi jump_ed binta_st binta_00 "
     "binta_01 hananagi_00 hananagi_01 press press_wave turara turara_lp_00@ turara_lp_01@ turara_hit_00@ "
     "turara_hit_01@ tossin tossin_ang down death"},
    {"1116",
     "attack damege death down hikkaki_l hikkaki_s jump_ed jump_st mimikaki move scratch shout_l slip "
     "step voice snowbreath_lp_00@ snowbreath_lp_01@ snowbreath_st_00@ snowbreath_st_01@"},
    {"1117",
     "1116:attack 1116:damege 1116:death 1116:down 1116:hikkaki_l 1116:hikkaki_s 1116:jump_ed "
     "1116:jump_st 1116:mimikaki 1116:move 1116:scratch 1116:shout_l 1116:slip 1116:step 1116:voice "
     "1116:snowbreath_lp_00 1116:snowbreath_lp_01 1116:snowbreath_st_00 1116:snowbreath_st_01"},
    {"1124",
     "patapata_00 patapata_01 patapata_02 mov_00 mov_01 step kuti_1 dead down encount moguri_st"},
    {"1303",
     "voice move_00 move_01 move_02 move_03 near jump_ed damege death shout"},
    {"1304",
     "1303:voice 1303:move_00 1303:move_01 1303:move_02 1303:move_03 1303:bomb_bd 1303:shot 1303:jump_ed "
     "1303:damege 1303:death 1303:shout 1303:bomb_ep"},
    {"1306",
     "walk arm_occur attack dash bomb_throw bomb_bom dummy_set dummy dummy_wait shuffle dead dead_dammy"},
    {"1309",
     "mecha_a1_appear mecha_a1_wakeup mecha_a1_move mecha_a1_step mecha_a1_jump_st mecha_a1_jump_lp "
     "mecha_a1_jump_end mecha_a1_attack mecha_a1_beam_st mecha_a1_bigbeam_st mecha_a1_beam "
     "mecha_a1_bigbeam mecha_a1_down_sp mecha_a1_death mecha_a1_cooling"},
    {"1311",
     "active blade_drow cooling death finish gun jump_ed_a kesagiri missile_st move_b nagi rush_hit "
     "rush_st stun transform_ab transform_ba wait walk_a missile_00@ missile_01@ missile_02@ missile_03@ "
     "missile_04@ missile_05@ missile_06@ missile_07@ missile_08@ missile_09@ missile_10@ missile_11@ "
     "missile_lp_00@ missile_lp_01@ missile_lp_02@ missile_lp_03@ missile_lp_04@ missile_lp_05@ "
     "missile_lp_06@ missile_lp_07@ missile_lp_08@ missile_lp_09@ missile_lp_10@ missile_lp_11@ "
     "slug_exp_00@ slug_exp_01@ slug_exp_02@ slug_exp_03@ slug_st_00@ slug_st_01@ slug_st_02@ slug_st_03@"},
    {"1318",
     "kick_alart kick_appear kick_death kick_jet_atk kick_jet_down kick_jet_hit kick_jet_lp kick_jet_st "
     "kick_jump_end kick_jump_st kick_kick kick_kick_ed kick_kick_st kick_move"},
    {"1321",
     "wolf_damage wolf_dead wolf_down wolf_landing wolf_s_gun_ed wolf_s_gun_lp wolf_s_gun_st wolf_step "
     "wolf_walk"},
    {"1328",
     "bomb@ bomb_explpsion@ explesion missile_guide missile_guide_ed missile_launch missile_lp 2shot "
     "2shot_charge maincannon_charge maincannon_shot maincannon_st1 maincannon_st2 move subcannon_ed "
     "2beam_charge_lp 2beam_move 2beam_st beam_charge_lp beam_st dead jetattack_charge_lp jetattack_st "
     "jetbreak jetbreak_ed jetbreak_idle jetdown jetdown_lp jetup jetup_lp jet_lp weakattack "
     "mecha_little_burner01 mecha_little_eye01 mecha_little_smk01 mecha_little_tnd01"},
    {"1331",
     "ma_wolf arm_occur attack blow_lp blow_up bomb_bom_01@ bomb_bom_02@ bomb_bom_03@ bomb_throw dash "
     "dead down jump jump_end jump_up_lp menace modechenge sonic_lp step walk"},
    {"1334",
     "bark battle bite b_boost_atk b_boost_ed1 b_boost_ed2 b_boost_lp b_boost_st b_ex damage dead down "
     "howl_answer jump kick knockup landing pshield_off pshield_on sprang step s_gun_ed s_gun_lp s_gun_st "
     "walk"},
    {"1336",
     "blowoff breaking damage_spark landing machinegun tackle tackle_st tripleslash twinbuster walk"},
    {"1338",
     "machinelittleboss_angry machinelittleboss_beam_ed_lp machinelittleboss_beam_st_lp "
     "machinelittleboss_bomb_exhit machinelittleboss_break_gun machinelittleboss_break_shield "
     "machinelittleboss_burn machinelittleboss_dash_kick_ed machinelittleboss_dash_kick_kaze_lp "
     "machinelittleboss_dead machinelittleboss_deam_set_epsilon machinelittleboss_deam_set_lp "
     "machinelittleboss_down machinelittleboss_final_ch_lp machinelittleboss_final_ed "
     "machinelittleboss_final_leave machinelittleboss_final_mz_lp machinelittleboss_final_st "
     "machinelittleboss_final_star machinelittleboss_foot_gun6 machinelittleboss_jet_lp "
     "machinelittleboss_jump machinelittleboss_kick machinelittleboss_landing "
     "machinelittleboss_missile_kaze_lp machinelittleboss_missile_st machinelittleboss_roar "
     "machinelittleboss_spin_ed machinelittleboss_spin_st machinelittleboss_stamp machinelittleboss_step "
     "machinelittleboss_step_ed machinelittleboss_vulcan_laser_lp machinelittleboss_vulcan_shot "
     "machinelittleboss_wark machinelittleboss_wark_lp"},
    {"1340",
     "panther_air panther_booster panther_damege_sp panther_death panther_down_sp panther_down_sp_lp "
     "panther_down_wakeup panther_jump_ed panther_jump_st panther_move panther_m_slide panther_screw "
     "panther_shout_l panther_shout_s panther_slash_l panther_slash_m panther_slash_s panther_slide "
     "panther_sonic_rush panther_sonic_shoot panther_step panther_s_cnt panther_s_ex panther_turn"},
    {"1341",
     "air booster c_ex c_mark c_shoot damege_sp death down_sp down_sp_lp down_wakeup jump_ed jump_st move "
     "m_ex m_fly m_shoot m_slide p_charge p_shoot razonde_00 razonde_01 razonde_02 screw shout_l shout_s "
     "slash_l slash_m slash_s slide sonic_rush sonic_shoot step s_cnt s_ex turn"},
    {"1503",
     "mov encounter2 right shield sword_1 sword_2 damage down dmg_death"},
    {"1504",
     "1503:mov 1503:right 1503:gun_1 1503:gun_2 1503:damage 1503:down 1503:dmg_death"},
    {"1505",
     "1503:mov 1503:right 1503:recovery_1 1503:recovery_2_lp 1503:damage 1503:down 1503:dmg_death"},
    {"1510",
     "encount walk_00 walk_01 walk_02 lp_op shield1 tobi2 zigu2_00 zigu2_01 zigu2_02 zigu2_03 zigu2_04 "
     "zigu2_05 down dead anger shield2 stand"},
    {"1511",
     "1510:encount 1510:walk_00 1510:walk_01 1510:walk_02 1510:lp_op 1510:tobi2 1510:zigu2_00 "
     "1510:zigu2_01 1510:zigu2_02 1510:zigu2_03 1510:zigu2_04 1510:zigu2_05 1510:down 1510:dead "
     "1510:anger 1510:stand"},
    {"1514",
     "attack_st breath breath_st damege dead down flap_l flap_s glide glide_lp voice"},
    {"1515",
     "anger walk jump_ed dive_st dive_ed head_st head_ed tail_st tail_ed spin_st spin_ed dead appear"},
    {"1518",
     "dash_lp dead dive_lp dive_st diveup down festibal_st landing roar rush@ spear_exp@ spear_flap "
     "spear_make_lp spear_throw@ stump_ed stump_shockwave stump_st swing_neck swing_tail walk bleath_l@ "
     "flame_lp_00@ flame_lp_01@ pillar_lp_00@ pillar_lp_01@ pillar_lp_02@ pillar_lp_03@ pillar_lp_04@ "
     "pillar_lp_05@ pillar_st_00@ pillar_st_01@ pillar_st_02@ pillar_st_03@ pillar_st_04@ pillar_st_05@"},
    {"1520",
     "anger bleath bleath_st break break2 damage darts_ed darts_lp darts_st darts_stick darts_stick_ed "
     "dead down jet jump landing punch punch_large punch_large_st roar shot_ed shot_lp shot_st somerault "
     "somerault_st special_finish special_shoot special_st spin swam wait walk wing"},
    {"1530",
     "apo apo_shot arm arm_fin float hold_ed hold_lp hold_st jump_ed jump_st parts_dead prey_ed prey_lp "
     "roar rush_ed rush_lp rush_str step tail thousand_ld thousand_mz thousand_st voice voice2 wait_ang "
     "walk op_break2 op_cry op_glitter op_walk dkball_st shotgun throw_mz throw_st summon prey_shot"},
    {"1534",
     "appear blow damage dead_ed dead_st flap glide pos shot_ed shot_hit shot_lp shot_st"},
    {"1536",
     "allgun_shot allgun_st atk_half bom_hit bullet_hit damage dead gun_shot gun_st horse_dead idle "
     "jump_land jump_st move rush_half rush_st side upper"},
    {"1537",
     "1536:allgun_shot 1536:allgun_st 1536:atk_half 1536:bom_hit@ 1536:bullet_hit@ 1536:damage 1536:dead "
     "1536:gun_shot 1536:gun_st 1536:horse_dead 1536:idle 1536:jump_land 1536:jump_st 1536:move "
     "1536:rush_half 1536:rush_st 1536:side 1536:upper"},
    {"1540",
     "damage dance_l dance_s dead down fight_roar head_down horizon idle jump land move roar round "
     "rush_ed rush_half shield_set shot_fire shot_half shot_hit@ sword_form sword_form_fa sword_form_fin "
     "sword_set turn gladiator_crap gladiator_cristal gladiator_roar gladiator_stance gladiator_swing "
     "threat"},
    {"1701",
     "blow charge charge_ed charge_st damege death down down_ed down_lp jump_ed jump_lp jump_st move "
     "rolling_ed rolling_lp rolling_st shout water water_ed water_st2"},
    {"1705",
     "break damage dead down encounter_1 encounter_2 idle impact_ed impact_half impact_st jump land "
     "seed_hit seed_shot solar_ed solar_ht solar_lp solar_st swing_half swing_st walk"},
    {"1707",
     "orca_apo orca_arm orca_arm_fin orca_beam_lp orca_beam_mz orca_breach_at orca_breach_ed orca_dead "
     "orca_dive_at orca_dive_ed orca_dive_jump orca_dive_jump_ed orca_dive_lp orca_dive_st orca_dmg_sp "
     "orca_drumming orca_hammer orca_hammer_st orca_slap orca_step orca_tail orca_throw_ep orca_throw_mz "
     "orca_throw_mz_ang orca_throw_st orca_voice orca_wait orca_walk"},
    {"1713",
     "atk_jump_hit atk_jump_hitmiss atk_jump_miss atk_jump_st charge_st damege death down down_lp move "
     "rolling_ed rolling_lp rolling_st shout"},
    {"1719",
     "aidle cage_at cage_st damage dance_at dead down drill_at drill_st feeler_break freeze grand_at "
     "grand_lp grand_st hold_at laser_at laser_st melt_ex melt_hit melt_st melt_up mode_dw mode_ed "
     "mode_gr mode_rd mode_up move needle_at needle_st roar scissor_at scissors_break seed_bt seed_hit "
     "seed_mv seed_st splash_at splash_st tenta_at torpe_bt torpe_hit torpe_st upper op_bubble op_roar "
     "op_thnd"},
    {"1923",
     "atk_head atk_lariat damage damage_sp dead land wait"},
    {"1924",
     "atk_fire_exp atk_fire_fly atk_fire_shot damage damage_sp dead down wait wait2"},
    {"1925",
     "backstep jump_ed jump_st killer_lp killer_slash move scythe scythe_hit shadow_muzzle shadow_st "
     "shot_00@ shot_01@ step turn"},
    {"1927",
     "atk_rusha atk_slash atk_stamp damege dead down jump land move"},
    {"1928",
     "atk_ice_charge atk_ice_marker atk_ice_shot atk_rusha atk_slash atk_stamp damege dead down jump land "
     "move"},
    {"1929",
     "atk_shotgun_fly_n_00 atk_shotgun_fly_n_01 atk_shotgun_fly_n_02 atk_shotgun_fly_n_03 "
     "atk_shotgun_fly_n_04 atk_shotgun_fly_n_05 atk_shotgun_hit_n_00 atk_shotgun_hit_n_01 "
     "atk_shotgun_hit_n_02 atk_shotgun_hit_n_03 atk_shotgun_hit_n_04 atk_shotgun_hit_n_05 "
     "atk_shotgun_shot atk_slash atk_stamp damege dead down jump land move"},
    {"1931",
     "angeraura angeraura_st break_mirror break_prison break_tail cross_ed cross_lp cross_shot_00@ "
     "cross_shot_01@ cross_shot_02@ cross_shot_03@ death_dead death_ed death_lp death_soul1 death_soul2 "
     "death_soul3 death_success down_lp down_st erosion erosion2 idle jump_ed jump_st poison run "
     "scytheaura scythe_twirl shot_00@ shot_01@ shot_02@ shot_03@ shot_04@ shot_05@ shot_06@ shot_07@ "
     "shot_08@ shot_09@ shot_10@ shot_mz slash slash_turn step stun tailslash turn walk"},
    {"2101",
     "1124:sing 1124:patapata_00 1124:patapata_01 1124:patapata_02 1124:mov_00 1124:mov_01 1124:step "
     "1124:kuti_1 1124:dead 1124:down 1124:encount 1124:moguri_st"},
    {"2302",
     "anger appear arm atksp_d_ball_big atksp_d_ball_ch_lp atksp_d_ball_ex atksp_d_ball_lp@ "
     "atksp_missile_hit atksp_missile_lp_00@ atksp_missile_lp_01@ atksp_missile_lp_02@ "
     "atksp_missile_lp_03@ atksp_missile_lp_04@ atksp_missile_lp_05@ atksp_missile_lp_06@ "
     "atksp_missile_lp_07@ atksp_missile_lp_08@ atksp_missile_lp_09@ atksp_missile_lp_10@ "
     "atksp_missile_lp_11@ atksp_missile_lp_12@ atksp_missile_lp_13@ atksp_missile_lp_14@ "
     "atksp_missile_mz_00 atksp_missile_mz_01 atksp_missile_mz_02 atksp_missile_mz_03 atksp_missile_mz_04 "
     "atksp_missile_mz_05 atksp_ppfield_ed atksp_ppfield_mz atksp_ppfield_st atk_beam_lp atk_gravity_ch "
     "atk_gravity_lp atk_lance_hit@ atk_lance_mz atk_lance_set atk_pper atk_punch atk_rush_lp atk_rush_st "
     "atk_slash atk_sonic_hit atk_sonic_lp_00@ atk_sonic_lp_01@ atk_sonic_lp_02@ atk_sonic_lp_03@ "
     "atk_spin atk_tuki barrier dmg_break dmg_down find hit_gun_00@ hit_gun_01@ hit_gun_02@ hit_gun_03@ "
     "hit_gun_04@ hit_gun_05@ hit_gun_06@ hit_gun_07@ hit_gun_08@ hit_gun_09@ step warp_long warp_short"},
    {"9101",
     "sing patapata_00 patapata_01 patapata_02 mov_00 mov_01 step kuti_1 dead down encount moguri_st"},
    {"9121",
     "rocket_ex"},
    {"9122",
     "01_07_enemy_vehicle_idle 02_07_enemy_vehicle_find 03_07_enemy_vehicle_walk 04_07_enemy_vehicle_step "
     "05_07_enemy_vehicle_turn 06_07_enemy_vehicle_big_turn 07_07_enemy_vehicle_jump "
     "08_07_enemy_vehicle_land 09_07_enemy_vehicle_hover 10_07_enemy_vehicle_sword "
     "11_07_enemy_vehicle_slash 12_07_enemy_vehicle_sword_dash 13_07_enemy_vehicle_shot "
     "14_07_enemy_vehicle_grenade_mz 15_07_enemy_vehicle_granade_exp 16_07_enemy_vehicle_granade_kemuri "
     "17_07_enemy_vehicle_laser_pose 18_07_enemy_vehicle_laser_charge 19_07_enemy_vehicle_laser "
     "20_07_enemy_vehicle_break_foot 21_07_enemy_vehicle_break_laser 22_07_enemy_vehicle_down_st "
     "23_07_enemy_vehicle_down_lp 24_07_enemy_vehicle_hatch 25_07_enemy_vehicle_change "
     "26_07_enemy_vehicle_dead 27_07_enemy_vehicle_killermode_change 28_07_enemy_vehicle_killermode_eye "
     "29_07_enemy_vehicle_down_ed 30_07_enemy_vehicle_alert"},
    {"9125",
     "17_ma_angry 17_ma_atk_blow_blow 17_ma_atk_blow_ch 17_ma_atk_blow_lp 17_ma_dance_ch "
     "17_ma_deathfall_bomb 17_ma_deathfall_fall 17_ma_deathfall_shot 17_ma_dmg_head 17_ma_landing "
     "17_ma_step 17_ma_tec_ch 17_ma_tec_hit 17_ma_tec_ilgrant_ht 17_ma_tec_ilgrant_lp "
     "17_ma_tec_ilgrant_mz 17_ma_tec_ilmegid_lp 17_ma_tec_megid 17_ma_tec_mix_ch 17_ma_tec_mix_hit "
     "17_ma_tec_mix_shot 17_ma_tec_mz 17_ma_tec_ragrant_ch 17_ma_tec_ragrant_shot 17_ma_warp "
     "05_item_tec_fire_befoie 05_item_tec_thunder_sazonde 05_item_tec_thunder_sazonde_exp "
     "05_item_tec_fire_shifta 05_item_tec_fire_shifta_hit"},
    {"9126",
     "armadd blow break_00 break_01 break_02 break_03 break_arm ch ch_ed damage_shock dead fall_ed "
     "field_catch field_up finish halo hammer hammer_shock hammer_st laser marker mujihi mujihi_st "
     "punch_hit punch_lp_00 punch_lp_01 punch_lp_02 punch_lp_03 punch_st rapid rush rush_shock shake slap "
     "slap_shock slap_st stump stump_shock stump_st tenbatsu tenbatsu_hit_00 tenbatsu_hit_01 "
     "tenbatsu_lp_00 tenbatsu_lp_01 tenbatsu_st turn wait 000 001 002 003 004 005 006 007 008 009 010 "
     "eyebeam_op explesion bomb_explesion headappear_core_veltrane1 headappear_core_veltrane2 "
     "pillar_hit_veltrane1 pillar_hit_veltrane2 eyebeam_veltrane1"},
};

// Clips ask for some sounds by other numbers than their places: "15-25:shot_00" are as many in a row.
const std::initializer_list<Row> SoundNumberRows{
    {"0314",
     "50:warp 51-52:roar"},
    {"0513",
     "1-3:idle 4:step 5:upper 6:roar 7:anger 9:cleave_atk 13:ball_flash 14:ball_shot 15:ball_hit "
     "16-17:press_st 19:press_land 20:charge_st 21-22:charge_dash 28:step_roar 29:spin_lp 30:spin_wave "
     "32-34:step_break 36-38:damage 101-103:op_ft"},
    {"1331",
     "1:modechenge 2:walk 3:step 4:jump 5-6:jump_up_lp 7:jump_end 9:attack 10:dash 11:bomb_throw "
     "17-18:dead"},
    {"1334",
     "1:battle 2:howl_answer 3:bark 4:walk 5:sprang 6-7:jump 8:step 9:landing 10:bite 11:damage 12:knockup "
     "13:down 14:dead 15:pshield_on 16:pshield_off 17:s_gun_st 18:s_gun_lp 19:s_gun_ed 20:b_boost_st "
     "21:b_boost_lp 22-24:b_boost_atk 25:b_ex"},
    {"1336",
     "1:tackle_st 2:tackle 3:walk 4:landing 5:damage_spark 6:blowoff 7:machinegun 8:twinbuster "
     "9:tripleslash"},
    {"1340",
     "1:panther_shout_l 2:panther_booster 3:panther_screw"},
    {"1341",
     "1:shout_l 15:m_slide 25:p_shoot"},
    {"1719",
     "1:move 2:aidle 3:upper 4:roar 5:tenta_at 6:dance_at 7:grand_st 8:grand_lp 9:grand_at 10:torpe_st "
     "11-12:torpe_bt 13-14:seed_mv 15-16:seed_bt 17:cage_st 18:cage_at 19:laser_st 20:laser_at 21:drill_st "
     "22:drill_at 23:splash_st 24:splash_at 25:scissor_at 26:hold_at 27:needle_st 28:needle_at "
     "29-30:melt_st 31-32:melt_ex 33:mode_up 34:mode_rd 35:mode_dw 36:mode_gr 37:mode_ed 38:freeze "
     "39:feeler_break 40:scissors_break 41:damage 42-43:dead 101-103:op_bubble"},
    {"1923",
     "1-7:atk_head"},
    {"1924",
     "1-9:atk_fire_exp"},
    {"1925",
     "1-14:backstep"},
    {"1927",
     "1:move 2:damege 7-9:down 10:dead 11-12:atk_slash 13:atk_rusha"},
    {"1928",
     "1:move 2:damege 7-9:down 10:dead 11-12:atk_slash 13:atk_rusha 16-18:atk_ice_charge"},
    {"1929",
     "1:move 2:damege 7-9:down 10:dead 11-12:atk_slash 21:atk_shotgun_shot 22:atk_shotgun_fly_n_00 "
     "24:atk_shotgun_hit_n_00"},
    {"1931",
     "1:idle 2:walk 3:run 4:step 5:turn 6:jump_st 7:jump_ed 8:angeraura_st 9:angeraura 10-11:scytheaura "
     "12:tailslash 13:slash 14:stun 15-26:shot_00 27:cross_lp 28:cross_ed 29-32:cross_shot_00 33:death_lp "
     "34:death_ed 35:death_success 36-38:death_soul1 39:death_dead 40-41:erosion 42:down_st 43:down_lp "
     "44:break_mirror 45:break_tail 46:break_prison 47:poison 48:slash_turn"},
    {"2302",
     "1:anger 2:step 3:atk_punch 4:atk_tuki 5:atk_spin 6:atk_rush_st 7:atk_rush_lp 8:atk_slash "
     "9:atksp_ppfield_st 10:atksp_ppfield_mz 11:atksp_ppfield_ed 12:atksp_d_ball_ch_lp 50-51:arm "
     "52-53:atksp_d_ball_ex 54-63:hit_gun_00 64-84:atksp_missile_lp_00 85-91:atk_beam_lp "
     "92-96:atk_sonic_hit 97-100:barrier 101:atksp_missile_hit 1000:appear 1001-1002:warp_long"},
    {"9126",
     "8-10:field_catch 12:hammer 14:hammer_st 18-20:mujihi_st 21-22:punch_st 25-26:shake 28-29:slap_st "
     "31-32:stump_st 35-37:tenbatsu_st"},
};

// "02_Aura" belongs to form 2. "1116:" stands for all effects of another model, "EN9125_Sign" for one.
const std::initializer_list<Row> EffectRows{
    {"0110",
     "02_Mist_Arm 02_Mist_Head 02_Mist_Leg 02_Mist_Spine Appear_Chirping Appear_Hit ColorMist_Body "
     "ColorMist_Leg Dead_Smoke01 Dead_Smoke02"},
    {"0111", "02_Mist_Body 02_Mist_Leg 02_Sign_Body 02_Sign_Leg 03_Sign_Body 03_Sign_Leg 04_Sign_Body 04_Sign_Leg"},
    {"0112", "Warp_Spark Warp_Warp"},
    {"0309",
     "01_Dropkick 03_Aura_Arm 03_Aura_Body 04_Aura Appear_Punch Appear_Roar Appear_Sphere ColorMist_Arm "
     "ColorMist_Body Dead_Smoke"},
    {"0311", "Press Sibuki Slash01 Slash02 Smoke"},
    {"0314", "AppearWarp Dead_Ground Dead_Warp Flick Kawarawari Sonicboom Stamp EN9125_Hit_Darker"},
    {"0316",
     "01_Aura_Arm 01_Aura_Body 01_Aura_Leg ColorMist_Arm ColorMist_Body ColorMist_Leg EmitStepSmokeDash "
     "EmitStepSmokeStart EventAppiarBreath EventAppiarEye EventAppiarHahen01 EventAppiarHahen02 EventAppiarLeaf "
     "EventAppiarMuzzle EventAppiarSmoke01 EventAppiarSmoke02 EventAppiarVernier01 EventAppiarVernier02 "
     "RoketBullet RoketHit RoketMuzzle01 RoketMuzzle02 RoketSmoke RoketStart ShellBullet ShellHit ShellMuzzle "
     "ShellStart SlashHit SlashHitL SlashHitR SlashL SlashR SlashScratch SpinStone SpinVernier Stamp"},
    {"0317",
     "02_Mist_Arm 02_Mist_Leg 02_Mist_Spine 02_Sign_Arm 02_Sign_Body 02_Sign_Leg 03_Sign_Arm 03_Sign_Body "
     "03_Sign_Leg 04_Sign_Arm 04_Sign_Body 04_Sign_Leg"},
    {"0501", "Attack_Attack Attack_Claw Idle"},
    {"0506",
     "DestructoDisc GiMegido_Laser GiMegido_Marking GiMegido_Start GiMegido_Vanish Idle Idle_Feather "
     "Idle_MagicCircle Swing Teleport_End Teleport_Ring Teleport_Start"},
    {"0507", "02_MistArm 02_MistSpine 02_MistWeapon DoubleCyclone LegFlame ModeChange ShockWave"},
    {"0508",
     "0507: 01_LegFlame 01_ModeChange 02_BodyAura 02_Fog 02_LegFlame 02_ModeChange 03_BodyAura 03_LegFlame "
     "04_BodyAura 04_LegFlame"},
    {"0509", "Collar_Bullet Collar_End Collar_Muzzle"},
    {"0510", "AssaultBuster_Charge AssaultBuster_Finish HeadCrash"},
    {"0513",
     "Appear_Shock Appear_Smoke Dead_Smoke FireBall_Bullet FireBall_Charge FireBall_Hit FireBall_Muzzle Press "
     "Slash Spin"},
    {"0520",
     "Anger AngerIdle Appear_Aura Appear_Eyelight Appear_Feather Appear_Hamon Appear_Light Appear_Warp "
     "Appear_Wind DeadlyArcher Laser_Laser Laser_Sign Laser_Thalys Megid_Aura Megid_Bullet Megid_Muzzle "
     "Megid_Thalys Megid_Thalys_End Nazan_Charge Nazan_Nazan Nazan_Start Sabarta_Bullet Sabarta_Hit "
     "Sabarta_Start Sabarta_Thalys Sabarta_Thalys_End Safoie_01_L Safoie_01_R Safoie_02_L Safoie_02_R "
     "Safoie_Charge_End Safoie_Charge_Loop Thalys ThalysEnd ThalysPhoton Warp_End Warp_Start"},
    {"1104", "Howl"},
    {"1111", "DarknessMist_Hand DarknessMist_Spine Punch"},
    {"1116",
     "Appear_Hit_Forest Appear_Shout_Forest Breath Charge DarknessBreath DarknessMist_Arm DarknessMist_Spine "
     "Dead_Smoke01_02_Forest Dead_Smoke03_Forest HandAura Shout_Hit Shout_Shout Shout_Smoke Shout_Trap Slash "
     "Stamp"},
    {"1117",
     "BlindBreath_Bullet BlindBreath_Hit BlindBreath_Locus BlindBreath_Muzzle BlindShout_Roar "
     "BlindShout_ShockWave BlindTobikakari BlindWind DarknessMist_Arm DarknessMist_Spine"},
    {"1118",
     "03_DarknessBreath 03_DarknessMist_Arm 03_DarknessMist_Spine 03_Shout_Hit 03_Shout_Trap 03_Sign 04_Sign "
     "05_Sign"},
    {"1119",
     "03_AppearSphere 03_BlindShout_Roar 03_BlindShout_ShockWave 03_BlindStamp 03_BlindTossin "
     "03_BlindTossin_Sign 03_Breath 03_DarknessMist_Arm 03_DarknessMist_Spine 03_Shout_Roar 03_Shout_ShockWave "
     "04_DarknessMist_Arm 04_DarknessMist_Spine 05_BlindBreath_Bullet 05_BlindBreath_Hit 05_BlindBreath_Locus "
     "05_BlindBreath_Muzzle 05_BlindShout_Roar 05_BlindShout_ShockWave 05_BlindTobikakari 05_DarknessMist_Arm "
     "05_DarknessMist_Spine 05_Sign 06_Sign 07_Sign"},
    {"1120", "1116: Appear_Hit_Snow Appear_Shout_Snow Dead_Smoke01_02_Snow Dead_Smoke03_Snow"},
    {"1122", "03_Charge 03_HandAura 03_Sign 03_Slash 03_Stamp 04_Sign 05_Sign"},
    {"1306", "DarknessMist_Spine"},
    {"1309", "DarknessMist_Spine03"},
    {"1311",
     "Appear_Blade Appear_Claw Appear_Hit Appear_Sparks Dead_LightningA Dead_LightningB Dead_Smoke "
     "Fire_Stamp_Dark HandAuraL HandAuraR LaserEffect LaserStart MagneEffect Mist_Blede Mist_Hunmmer Mist_Reg "
     "Mist_Spine Slash"},
    {"1312",
     "03_Fire_Stamp_Dark 03_HandAuraL 03_HandAuraR 03_LaserEffect 03_LaserStart 03_Mist_Blede 03_Mist_Hunmmer "
     "03_Mist_Leg 03_Mist_Spine 03_Sign 03_Slash 04_Sign 05_Sign"},
    {"1318", "JumpKick_Jet JumpKick_JetKick JumpKick_JetStart JumpKick_Kick Kick"},
    {"1321", "MachineGun_Bullet MachineGun_Hit MachineGun_Muzzle"},
    {"1328",
     "Appear_Eye Appear_MainVernier Appear_Spark Appear_SubVernier Dead_BombBig Dead_BombRobo Dead_BombSmall "
     "Dead_MainVernier01 Dead_MainVernier02 Dead_Spark Dead_SubVernier Idle Jet_Charge Jet_Fire Jet_MainJet "
     "Jet_MainVernier Jet_SubVernier MainCannon_Charge MainCannon_Laser_End MainCannon_Laser_Loop "
     "MainCannon_Laser_Start Missile_Bomb Missile_Bullet Missile_Hit Missile_Mark Missile_Muzzle Spark "
     "SubCannon_Bullet SubCannon_Muzzle Enemy_Machine_Death_1328_Death02"},
    {"1329",
     "1328: 04_AirRaid_Hit 04_MegidoCannon_Bullet 04_MegidoCannon_Muzzle 04_Mist 04_Sign 05_Sign 06_Sign AirRaid_Bomb "
     "AirRaid_Bullet AirRaid_Hit AirRaid_Muzzle Capture_BigBomb Capture_Bomb Capture_FallSmall Capture_Hit "
     "Capture_Mark MegidoCannon_Bullet MegidoCannon_Muzzle Mist"},
    {"1331",
     "Bomb_AfterImage Bomb_Bomb Bomb_Hit DashSlash_Afterimage DashSlash_Vernier TwinSlash_Locus "
     "TwinSlash_Slash01 TwinSlash_Slash02 TwinSlash_Slash03 TwinSlash_Sword TwinSlash_Sword_End "
     "TwinSlash_Vernier"},
    {"1334", "Gun_Bullet Gun_Muzzle Tossin Tossin_Charge Tossin_End"},
    {"1336",
     "Machinegun_Bullet Machinegun_Hit Machinegun_Muzzle TripleSlash_Locus TripleSlash_Sword TwinBurst_Sword"},
    {"1338",
     "Burner Cluster_Bullet Cluster_Hit Cluster_Muzzle Guide Kick_Forward Knee_Hit Knee_Muzzle Knee_Shot Lazer "
     "Lazer_Ed Lazer_Hit Lazer_Lp Lazer_St Missile Missile_Hit Shockwave Spin"},
    {"1340",
     "Airsonic_Blade Airsonic_Boost01 Airsonic_Boost02 Airsonic_Boost03 Airsonic_Bullet Airsonic_Locus "
     "Aura_Blade Aura_Blade_Angry Aura_Eyelight Aura_Head Aura_Head_Angry Aura_Shock Aura_Shout Hikkaki_L "
     "Hikkaki_L_Angry Hikkaki_R Hikkaki_R_Angry Screw Slidesomer_Boost Slidesomer_Boost_Angry Slidesomer_Somer "
     "Slidesomer_Somer_Angry Slidesomer_Wind Slidesomer_Wind_Angry Stamp_L Stamp_L_Angry Stamp_R Stamp_R_Angry "
     "Tobikakari_Boost Tobikakari_Boost_Angry Tobikakari_Slash Tobikakari_Slash_Angry"},
    {"1341",
     "Beam_Charge Beam_End Beam_Hit Beam_Loop Beam_Muzzle Cannon_Bullet Cannon_Hit Cannon_Mark Cannon_Muzzle "
     "Missile_Bullet01 Missile_Bullet02 Missile_Hit Missile_Muzzle Slash_L Slash_R"},
    {"1343", "1341: 02_FogLeg 02_FogSpine 02_Razonde 03_FogLeg 03_FogSpine 03_Razonde 03_Sign 04_Sign 05_Sign"},
    {"1514", "R_Breath"},
    {"1515", "DarknessMist_Head DarknessMist_Joint"},
    {"1518",
     "04_Aura_Body Appear_Flame Appear_Grow Appear_Roar Appear_St BreathWalk Darkness_MistA Darkness_MistB "
     "Darkness_MistC Darkness_MistSpine Dead_Burn Dead_Flame Dead_Smoke01 Dead_Smoke02 Fire_Ball Fire_Flash "
     "Rock_HeadAura Rock_Rock01 Rock_Rock02 Rock_Smoke Rock_SwingHead01 Rock_SwingHead02 Shout_FireStampDark "
     "Shout_Shout TailSwing_Act TailSwing_Reverse"},
    {"1519",
     "06_Darkness_MistA 06_Darkness_MistB 06_Darkness_MistC 06_Darkness_MistSpine 06_Fire_Ball 06_Fire_Flash "
     "06_Rock_HeadAura 06_Rock_Rock01 06_Rock_Rock02 06_Rock_Smoke 06_Rock_SwingHead01 06_Rock_SwingHead02 "
     "06_Shout_FireStampDark 06_Shout_Shout 06_Sign 06_TailSwing_Act 06_TailSwing_Reverse 07_Sign 08_Sign"},
    {"1520",
     "01_Aura_Arm 01_Aura_Body Appear_Hit01 Appear_Hit02 Appear_Nose Appear_Roar Darkness_MistA "
     "Darkness_MistArm Darkness_MistB Darkness_MistC Darkness_MistHead Darkness_MistSpine DartsCG_BL "
     "DartsCG_BR DartsCG_TL DartsCG_TR DartsHit DartsNose Explosion_Emit Explosion_Glow Explosion_Hit "
     "Explosion_Muzzle Laser_Main Laser_Mazzle Laser_Muzzle01 Laser_Muzzle02 Laser_Muzzle03 Laser_Sign Somer "
     "TailL TailL_Vernier TailR TailR_Vernier Tail_Rock Vernier_BL Vernier_BR Vernier_TL Vernier_TR"},
    {"1521",
     "03_Appear_Roar 03_Darkness_MistA 03_Darkness_MistArm 03_Darkness_MistB 03_Darkness_MistC "
     "03_Darkness_MistHead 03_Darkness_MistSpine 03_DartsCG_BL 03_DartsCG_BR 03_DartsCG_TL 03_DartsCG_TR "
     "03_DartsHit 03_DartsNose 03_Explosion_Emit 03_Explosion_Glow 03_Explosion_Hit 03_Explosion_Muzzle "
     "03_Laser_Main 03_Laser_Mazzle 03_Laser_Muzzle01 03_Laser_Muzzle02 03_Laser_Muzzle03 03_Laser_Sign "
     "03_Sign 03_Somer 03_TailL 03_TailL_Vernier 03_TailR 03_TailR_Vernier 03_Tail_Rock 03_Vernier_BL "
     "03_Vernier_BR 03_Vernier_TL 03_Vernier_TR 04_Sign 05_Sign Appear_Roar DartsCG_BL DartsCG_BR DartsCG_TL "
     "DartsCG_TR DartsHit DartsNose Somer TailL TailL_Vernier TailR TailR_Vernier Tail_Rock Vernier_BL "
     "Vernier_BR Vernier_TL Vernier_TR"},
    {"1530",
     "Appear_Appear Appear_Panel Appear_Roar Dead_Saliva01 Dead_Saliva02 Dead_Smoke Roar_Ground Roar_Roar "
     "Sakura_BulletEnd Sakura_BulletLoop Sakura_Gate Sakura_Hit Sakura_Ring Sakura_Start Slash_L Slash_R "
     "Spike_Arm Spike_Needle Spike_Shock Spike_Sign Tail"},
    {"1531",
     "02_Mist_Arm 02_Mist_Spine 02_Shotgun_Bullet 02_Shotgun_Muzzle 02_Shotgun_Sign 02_Shotgun_Sign_Spine "
     "02_Sting_HitH 02_Sting_HitL 02_Sting_Main 02_Sting_NeedleH 02_Sting_NeedleL 02_Sting_NeedleMain "
     "02_Sting_SparkArmLeg 02_Sting_SparkSpine 02_Sting_Warp 03_Mist_Arm 03_Mist_Spine 03_Roar_Ground "
     "03_Roar_Roar 03_Sakura_BulletEnd 03_Sakura_BulletLoop 03_Sakura_Gate 03_Sakura_Hit 03_Sakura_Ring "
     "03_Sakura_Start 03_Shotgun_Bullet 03_Shotgun_Muzzle 03_Shotgun_Sign 03_Shotgun_Sign_Spine 03_Sign "
     "03_Slash_L 03_Slash_R 03_Spike_Arm 03_Spike_Needle 03_Spike_Shock 03_Spike_Sign 03_Sting_HitH "
     "03_Sting_HitL 03_Sting_Main 03_Sting_NeedleH 03_Sting_NeedleL 03_Sting_NeedleMain 03_Sting_SparkArmLeg "
     "03_Sting_SparkSpine 03_Sting_Warp 04_Sign 05_Sign 06_AppearSphere 06_Prey_Blood 06_Prey_End 06_Prey_Gate "
     "06_Prey_GateEnd 06_Prey_Needle 06_Prey_NeedleEnd 06_Prey_Player 06_Prey_Roar 06_Prey_Suction "
     "06_WarpStamp_Arm 06_WarpStamp_Stamp 06_WarpStamp_Warp 07_NeedleField_Needle 07_NeedleField_Roar "
     "07_NeedleField_Sign 07_NeedleField_SignSpine"},
    {"1534", "Breath_Bullet Breath_Hit Breath_Sign"},
    {"1536", "Swing_L Swing_R Tossin Upper"},
    {"1537",
     "Full_Bom_Bullet Full_Bom_Hit Full_Bom_Muzzle Full_Light_Bullet Full_Light_Hit Full_Light_Muzzle "
     "Shot_Bom_Bullet Shot_Bom_Hit Shot_Bom_Muzzle Shot_Light_Bullet Shot_Light_Hit Shot_Light_Muzzle"},
    {"1540",
     "01_Aura_Arm 01_Aura_Body Appear_AfterImage Appear_Aura Appear_Hibana Appear_Roar Appear_Slash "
     "Appear_Spark Appear_Sword Chopping_AfterImage Chopping_Aura Chopping_Slash Chopping_Sword Cleave_Aura "
     "Cleave_Sign Cleave_Start CrystalJavelin_Bullet CrystalJavelin_Hit CrystalJavelin_Muzzle DarknessMist_Arm "
     "DarknessMist_Spine SwordDance_AfterImage SwordDance_Aura SwordDance_Splash SwordDance_Sword "
     "SwordDance_Swordlocus_L SwordDance_Swordlocus_R SwordStrike_AfterImage SwordStrike_Aura SwordStrike_Hit "
     "SwordStrike_Sword SwordStrike_Trail Thrust_Aura Thrust_Bullet Thrust_Charge Thrust_St Wire Wire_Hit "
     "Wire_Muzzle"},
    {"1541",
     "1540: 03_AppearSphere 03_Mist_Arm 03_Mist_Spine 04_Mist_Arm 04_Mist_Spine 05_Cleave_Aura 05_Cleave_Sign "
     "05_Cleave_Start 05_Mist_Arm 05_Mist_Spine 05_Sign 05_Thrust_Aura 05_Thrust_Bullet 05_Thrust_Charge "
     "05_Thrust_St 06_Sign 07_Sign"},
    {"1701", "Spin_Smoke Spin_Spin Water_Bullet Water_Charge Water_Hit"},
    {"1705", "Beam_Charge Beam_Hit Beam_Muzzle TailSwing_Smoke TailSwing_Swing"},
    {"1707",
     "AbsorbAbsorb AbsorbAura AbsorbCharge AbsorbPhoton AbsorbSonic AppearAppear AppearSprash AppearSwim "
     "BreachingSmoke01 BreachingSmoke02 DiveDownSmoke DiveEnd DiveStart KnifeBulletEnd KnifeBulletLoop "
     "KnifeGate KnifeHit KnifeRing KnifeStart MistArm MistSpine RageLocal RageWorld ShockWave ShockWaveSmoke "
     "Slash_L Slash_R Stamp_Smoke Stamp_Stamp Watergun_Laser Watergun_Muzzle"},
    {"1708",
     "1707: 04_AbsorbAbsorb 04_AbsorbAura 04_AbsorbCharge 04_AbsorbPhoton 04_AbsorbSonic 04_MistArm 04_MistSpine "
     "04_Sign 04_Slash_L 04_Slash_R 04_Stamp_Smoke 04_Stamp_Stamp 05_Sign 06_Sign AppearSphere MistArm "
     "MistSpine Slash_L Slash_R Stamp_Smoke Stamp_Stamp"},
    {"1713", "Water_Bullet Water_Hit Water_StartLoop"},
    {"1719",
     "Acidbomb_Bomb Acidbomb_BulletBig Acidbomb_BulletSmall Acidbomb_Hand Acidbomb_Hit Acidbomb_Start "
     "Appear_Hand Appear_Smoke Appear_Spark Appear_Trail Dance_Dance Dead_Bubble01 Dead_Bubble02 "
     "Drill_DrillCharge Drill_DrillEnd Drill_DrillLoop Drill_DrillStart Drill_SignLeg Drill_Spark Laser_Charge "
     "Laser_Hit Laser_Laser Laser_Muzzle Spark_SignBody Spark_SignLeg Spark_Spark Sweep_Sweep "
     "Waterpillar_Pillar Waterpillar_Sign"},
    {"1720",
     "1719: 02_Fog_Leg 02_Fog_Spine 02_SetBeam_Beam 02_SetBeam_Charge 02_SetBeam_Foton 02_SetBeam_Hit "
     "02_SetBeam_Muzzle 03_Mist_Leg 03_Mist_Spine 03_SetBeam_Beam 03_SetBeam_Charge 03_SetBeam_Foton "
     "03_SetBeam_Hit 03_SetBeam_Muzzle 03_Sign 04_Sign 05_Sign Appear_Sphere Bubblering_Bullet Bubblering_Hand "
     "Bubblering_Hit DarkSonic_Bullet DarkSonic_Sign SparkEgg_Charge SparkEgg_Leg SparkEgg_Spark"},
    {"1923", "DoubleLariat HeadButt"},
    {"1924", "FireBall_Bullet FireBall_Charge FireBall_Hit FireBall_Muzzle"},
    {"1925", "NinjaSlash_Shibuki NinjaSlash_Sign NinjaSlash_Slash Shadow_Bullet Shadow_Charge Shadow_Muzzle Slash"},
    {"1927", "Slash Stamp Tossin"},
    {"1928", "1927: IcePillar_Bullet IcePillar_Charge IcePillar_Sign"},
    {"1929", "1927: Shotgun_Bullet Shotgun_Hit Shotgun_Muzzle"},
    {"1931",
     "01_Aura_Body 01_Aura_Leg Dead_Down Dead_Foot Dead_Weapon DeathCross_Aura DeathCross_Bullet Harvest_Aura "
     "Harvest_Slash Harvest_Web Rage_Burst Rage_Loop Shot_Bullet Shot_Charge Shot_Hit Shot_Muzzle Sickle_Aura "
     "Sickle_Locus StunThrust_Charge StunThrust_ShockWave StunThrust_Smoke"},
    {"1932", "1931: 02_Mist_Leg 02_Mist_Spine 03_Mist_Leg 03_Mist_Spine 03_Sign 04_Sign 05_Sign"},
    {"2101", "Sing"},
    {"2302",
     "Anger Anger_Fire Anger_Mask Anger_Wing Aura Baria Beam_Hit Beam_Laser Beam_Muzzle Beam_WeaponChange_End "
     "Beam_WeaponChange_Start Charge_Afterimage Charge_Charge Charge_Thunder Charge_Wing DarkMissile_Bullet "
     "DarkMissile_Bullet_Hit DarkMissile_Bullet_Muzzle DarkMissile_Charge01 DarkMissile_Charge01_End "
     "DarkMissile_Charge02 DarkMissile_Darkball DarkMissile_Darkball_End DarkMissile_Darkball_Hit "
     "DarkMissile_Field DarkMissile_Muzzle DarkMissile_Warp Hookpunch LightSpear_Hit LightSpear_Muzzle "
     "LightSpear_Sign LightSpear_Spear_Loop LightSpear_Spear_Start Sonicboom_Bullet Sonicboom_Hit Sonicboom_Locus Thrust_R"},
    {"9101", "Feather_L Feather_R"},
    {"9121", "Appear Charge Idle Line Ring Shock"},
    {"9122",
     "01_Charge 01_DashLocus 01_DashSlash 01_Laser 01_Machinegun_Bullet 01_Machinegun_Muzzle 01_Missile_Bullet "
     "01_Missile_Hit 01_Missile_Muzzle 01_Photonblaster_Hit 01_Photonblaster_Muzzle 01_Slash01 01_Slash02 "
     "01_Slash03 01_Vernier01 01_Vernier02 02_Absorb Charge DashLocus DashSlash Laser Machinegun_Bullet "
     "Machinegun_Muzzle Missile_Bullet Missile_Hit Missile_Muzzle Photonblaster_Hit Photonblaster_Muzzle "
     "Slash01 Slash02 Slash03 Vernier01 Vernier02"},
    {"9123",
     "2302: 01_Aura AroundBeam_Charge AroundBeam_Laser ChaseBeam_Hit ChaseBeam_Laser ChaseBeam_Muzzle "
     "ChaseSonicboom_Bullet ChaseSonicboom_Hit ChaseSonicboom_Locus Provoke_AfterImage Provoke_Sign01 Provoke_Sign02"},
    {"9125",
     "01_Aura Beam Beam_Charge Beam_End Beam_Hit Beam_Muzzle Body Bullet_Darker FireArrow_Bullet "
     "FireArrow_Charge FireArrow_Hit FireArrow_Muzzle Ground Hit_Darker Laser01 Laser02 Locus Locus_Darker Sign "
     "SonicBoom_Bullet SonicBoom_Hit SweepLaser_Hit SweepLaser_Muzzle Thunder Warp Warp_End Warp_Start"},
    {"9126",
     "Aura CoreBeam CoreBeam_Charge CoreBeam_Charge_End Dead EnergyShot_Ball EnergyShot_Charge "
     "EnergyShot_Impact EnergyShot_Wave Laser Laser_Charge Mist Umeboshi Umeboshi_Bom Umeboshi_Sign"},
};

}  // namespace EnemyAssets
