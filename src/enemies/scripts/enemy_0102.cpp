#include "enemies/enemy_script.hpp"

namespace {

// Walks up to the player and around him, and swings once. Now and then it holds out its hands.
class Enemy0102 : public EnemyScript {
  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move left{"mov_f", [this] { Circle(true); }}, right{"mov_f", [this] { Circle(false); }};
  Move stepB{"step_b", [this] {
               Turn(ToTarget());
               if (ClipTime() >= 5 / 14.0f && ClipTime() <= 10 / 14.0f) Advance(-Ahead(), 6);
             }};
  Flow receipt{{{.clip = "receipt_st"}, {.clip = "receipt_miss_lp"}, {.clip = "receipt_ed"}}};
  Flow swing{{{.clip = "atk_near", .hits = {{}}}}};

 public:
  Enemy0102() : EnemyScript(102) {
    appearance = {"idle"}, dead = {"dead_a"}, death = {"Dead_Darker", -1};
    knockBack = "dmg_front", stun = "shock_lp", hold = {"dmg_hold_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_h_rise", "dmg_blow_h_ed"}, down = {"dmg_down_f2b_st", "dmg_down_b_lp", "dmg_down_b_ed"};

    At("mov_f", 1, "walk", true), At("dmg_hold_lp", 1, "stadby", true), At("dmg_down_b_lp", 1, "dead", true);
    At("dmg_front", 0, "knockback"), At("dmg_blow_h_fall", 0, "blow_up"), At("dmg_blow_h_ed", 0, "down");
    At("dmg_down_f2b_st", 12 / 19.0f, "down"), At("dmg_down_b_ed", 0, "get_up"), At("dead_a", 0, "dead");
    At("atk_near", 11 / 23.0f, "attack");
    At("atk_near", 9 / 23.0f, [this] {
      EffectInstance::Request("DarkerSlash", object->Position(), 2.5f * m_fBaseScale,
                              object->Rotation() * Quat::Euler({15, -15, 30}));
    });
  }

  Flow* ChooseAttack(int) override { return &swing; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
        if (m_AIBase.GetRange() != eNear) return void(Go(walk));
        return GoAround(m_AIBase.IsMarginAreaLeft() ? left : right);
      case eAvoidL: return GoAround(left);
      case eAvoidR: return GoAround(right);
      case eBack: Go(stepB); break;
      case eTurn: Go(walk); break;
      case eRandom: Go(receipt); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "SEStep") Play("stadby");
  }
};

}  // namespace

ENEMY(Enemy0102)
