/*
 * Picks one of two fire attacks at even odds and flies their balls as shells that can be fired
 * again and again. OnFired fixes the landing point and lifetime, then OnMove keeps the ball at its
 * muzzle until the held time is over and carries it along an arc. Both attacks share one shell
 * type, told apart by its Kind and by whether it aims.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// Runs around the player and throws balls of fire in arcs: one out of its hand, or four out of its jaw.
class Enemy1924 : public EnemyScript {
  enum Attack { Range, ThrowRow, SpitRow };

  struct Kind {
    const char* muzzle;
    Vec3 offset;                          // of its effects
    float height, speed, distance, held;  // seconds, before it flies
  };
  static constexpr Kind Thrown{"r_hand", {-0.2f, 0, 0}, 1.5f, 8.6f, 10, 0.3f},
      Spat{"jaw", {-0.2f, -0.1f, 0}, 3, 3.5f, 7, 0};

  struct FireBall : Shell {
    FireBall(EnemyScript* owner, float firedAt, const Kind& kind, bool isAimed = false)
        : Shell(owner, firedAt), kind(kind), isAimed(isAimed) {
      endsAtHit = true;
    }
    const Kind& kind;
    const bool isAimed;
    Vec3 from, to;
    static constexpr float SoundsAfter = 0.8f;
    bool isHeard = false;

    void OnFired() override {
      Take();
      const Vec3 ahead = Ground::Flat(owner->object->Rotation() * Forward);
      // An aimed ball lands at the player, but between 1.5 and 10 away: with the player at 20 it
      // comes down at 10.
      const float distance = isAimed ? std::clamp(Magnitude(Target() - from), 1.5f, 10.0f) : kind.distance;
      to = Ground::Flat(from) + (isAimed ? Ground::Way(from, Target()) : Normalize(ahead)) * distance;
      // Thrown lives 10 / 8.6 + 0.3, about 1.46 seconds; hitFrom is then about 0.2 of that, so the
      // ball can't hit while it is still in the hand.
      life = distance / kind.speed + kind.held;
      hitFrom = kind.held / life;
      Loop("EN1924_FireBall_Bullet", kind.offset);
      owner->Show({.name = "EN1924_FireBall_Muzzle",
                   .node = kind.muzzle,
                   .offset = kind.offset,
                   .delay = SoundsAfter * kind.held});
      isHeard = false;
    }
    void OnMove() override {
      // The age is tested first, or Once would use up the flag before the sound is due. With held
      // at 0, as for Spat, the sound comes at once.
      if (Age() >= SoundsAfter * kind.held && Once(isHeard)) {
        Play("atk_fire_fly");
        Play("atk_fire_shot");
      }
      if (Age() < kind.held) return Take();
      object->Position(Arc(from, to, kind.height, (Age() - kind.held) / (life - kind.held)));
    }
    void OnBurst() override {
      OneShot("EN1924_FireBall_Hit");
      Play("atk_fire_exp");
    }

    // Puts the ball at its muzzle, or at Up above the body if the node is missing, and shifts the
    // landing point along with it, so a moving hand carries the whole arc. The shift made by the
    // call in OnFired doesn't matter, as the landing point is set anew right after it.
    void Take() {
      const SceneObject* muzzle = owner->GetNode(kind.muzzle);
      from = muzzle ? muzzle->Position() : owner->object->Position() + Up;
      const Vec3 way = to - Ground::Flat(object->Position());
      object->Position(from);
      to = Ground::Flat(from) + way;
    }
  };

  FireBall thrown{this, 0.40840843f, Thrown};
  // The first two fly 7 straight ahead; the last two aim at the player.
  FireBall spat[4]{{this, 0.21869558f, Spat},
                   {this, 0.3599768f, Spat},
                   {this, 0.48383978f, Spat, true},
                   {this, 0.61157346f, Spat, true}};

  Running glow;

  Move run{"run_n", [this] { Walk(ToTarget()); }}, runB{"run_n", [this] { Advance(-Ahead()); }};
  Move runL{"run_n", [this] { Sidle(true); }}, runR{"run_n", [this] { Sidle(false); }};
  Move turnL{"turn_l"}, turnR{"turn_r"};
  Flow toss{{{.clip = "atk_fire", .hits = {{ThrowRow}}, .fires = {&thrown}, .each = Aiming(0.40303034f)}}};
  Flow spit{{{.clip = "atk_fire_splash_s", .hits = {{SpitRow}}, .fires = All(spat)}}};

 public:
  Enemy1924() : EnemyScript(1924) {
    ways = {{&run}, {&runL}, {&runR}, {&runB}, {&turnL}, {&turnR}};
    ChangeMarker("spine_efce");
    appearance = {"encounter"};
    dead = {"dead_air_ed"};
    knockBack = "dmg_f";
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_fall_lp", "dmg_down_st", "dmg_down_lp", "dmg_down_ed"};
    hold = {"holded_st", "holded_lp"};
    Charge("atk_fire", 0.09090909f, Thrown, 1.36f);
    Charge("atk_fire_splash_s", 0, Spat, 3.2f);
  }

  // Range is the one row ChooseAttack answers; ThrowRow and SpitRow serve the hits of the two
  // flows.
  void SetUp() override { ChooseOnly({Range}); }
  void OnLeave() override { glow = nullptr; }

  Flow* ChooseAttack(int row) override { return row == Range ? Draw({{&toss, 1}, {&spit, 1}}) : nullptr; }

 private:
  // The event keeps a reference to kind and runs after this method has returned, so kind must
  // outlive it, as the static Thrown and Spat do.
  void Charge(const char* clip, float moment, const Kind& kind, float seconds) {
    At(clip, moment, [this, &kind, seconds] {
      glow = Loop({.name = "EN1924_FireBall_Charge", .node = kind.muzzle, .offset = kind.offset, .life = seconds});
    });
  }
};

}  // namespace

ENEMY(Enemy1924)
