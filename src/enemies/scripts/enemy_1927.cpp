/*
 * Runs three large enemies that share two close attacks and differ in a third, which the pointer
 * own selects. The constructors set up clips, effects and flows; SetUp then makes the node that
 * casts the shadow, and ActLate moves it. ChooseAttack turns a row into a Flow, whose steps play
 * clips, open blows and fire shells. The shells are members of the enemy and are used again, so
 * what they remember of a shot is set anew in OnFired.
 */
#include <deque>

#include "base/change.hpp"
#include "base/format.hpp"
#include "enemies/scripts/strider.hpp"

namespace {

// A knight of the dark, whom no hit moves: he sweeps, stamps and charges. His brothers cast ice or shoot.
class Enemy1927 : public Strider {
 protected:
  enum Attack { SweepRow, StampRow, OwnRow };

 private:
  Handle<SceneObject> hip, feet;
  Running rush;
  // Reads number from Strider, which is built before this member. The stamp aims twice as long as
  // the sweep: for 1927 up to 1/3 of its clip instead of 1/6.
  const float aimed = number == 1927 ? 1 / 6.0f : 0.14492753f;  // part of the clip
  Flow sweep{
      {{.clip = "atk_slash", .hits = {{SweepRow, DamageReaction::BlowNormal}}, .blows = {{}}, .each = Aiming(aimed)}}};
  Flow stamp{{{.clip = "atk_stamp", .hits = {{StampRow}}, .blows = {{0.5f, 0.65f}}, .each = Aiming(2 * aimed)}}};
  Flow charge{{{.clip = "atk_charge_st", .hits = {{OwnRow, DamageReaction::BlowNormal}}, .each = Aiming(0.79838324f)},
               {.clip = "atk_charge_lp",
                .seconds = 1.84f,
                .blows = {{0, 1}},
                .begin =
                    [this] {
                      // 30 units in 1.84 seconds, the length given to this clip, so the dash and
                      // the clip end together.
                      StartDash(Ground::Flat(object->Position()) + Ahead() * 30, 1.84f);
                      rush = Loop({.name = "EN1927_Tossin",
                                   .node = "h_spine02",
                                   .offset = {-7, 0, 0},
                                   .degrees = {0, 270, 0},
                                   .loopSeconds = 1.84f});
                    },
                .each = [this] { Dash(); },
                .end =
                    [this] {
                      // At 1 or later the effect lives on into the ending clip, whose end drops
                      // it. A charge broken off earlier doesn't get there, so the effect has to go
                      // here.
                      if (ClipTime() < 1) rush = nullptr;  // cut off
                    }},
               {.clip = "atk_charge_ed", .end = [this] { rush = nullptr; }}}};

 protected:
  // Derived constructors point this at their own flow, and ChooseAttack reads it at the moment of
  // choice.
  Flow* own = &charge;

 public:
  explicit Enemy1927(uint32_t number = 1927)
      : Strider(number, {.bigTurnL = "turn120_r", .bigTurnR = "turn120_l", .behind = 90}) {  // as the model names them
    walkF.each = [this] { Walk(ToTarget()); };
    appearance = {"encounter1"};
    dead = {"death"};
    At("atk_slash", 0.36666664f,
       {.name = "EN1927_Slash", .offset = {0, 3.4f, 0}, .degrees = {-21.078f, 107.12f, 187.69f}});
    At("atk_stamp", 0.5f, {.name = "EN1927_Stamp", .offset = {-0.14f, 0, 2.23f}});
  }
  void SetUp() override {
    individualSetting.DisableHoldDamageAction = true;
    hip = Node("hip");
    feet = SceneObject::New("nodeShadow", object);
    CastShadowFrom(*feet);
  }
  // He strides in by his clip alone, and his shadow with him.
  void ActLate() override {
    Strider::ActLate();
    const bool isEntering = hip && m_AnimBase.GetClip() == appearance.clip && m_AnimBase.IsDrawn();
    // The hip carries the movement of the clip; its height is dropped and 1.2 added ahead. feet
    // comes from SetUp, which therefore has to run first.
    feet->Position(isEntering ? Ground::Flat(hip->Position()) + Ahead() * 1.2f : object->Position());
  }

  Flow* ChooseAttack(int row) override {
    return row == SweepRow ? &sweep : row == StampRow ? &stamp : row == OwnRow ? own : nullptr;
  }
};

class Enemy1928 : public Enemy1927 {
  // The ground shows where the pillar will break out.
  struct Ice : Shell {
    explicit Ice(EnemyScript* owner) : Shell(owner, 0.6956522f) {
      // The hit limits are parts of life: 0.32 * 5 = 1.6 and 0.49 * 5 = 2.45 seconds. The sign
      // loops for the same 1.6 seconds.
      life = 5;
      hitFrom = 0.32f;
      hitTo = 0.49f;
      looks.LoopLife = 1.6f;
      reaction = DamageReaction::BlowNormal;
    }
    bool isOut = false;
    void OnFired() override {
      isOut = false;
      // Read once, at firing, so a player who walks on leaves the pillar behind.
      object->Position(Ground::Flat(Target()));
      Loop("EN1928_IcePillar_Sign");
      Play("atk_ice_marker");
    }
    void OnMove() override {
      // The time is tested first, or Once would use up the flag before the pillar is due.
      if (Part() < hitFrom || !Once(isOut)) return;
      OneShot("EN1928_IcePillar_Bullet");
      Play("atk_ice_shot");
    }
  };
  Ice ice{this};
  Flow erupt{{{.clip = "atk_eruption", .hits = {{OwnRow, DamageReaction::BlowNormal}}, .fires = {&ice}}}};

 public:
  Enemy1928() : Enemy1927(1928) {
    own = &erupt;
    At("atk_eruption", 0, {.name = "EN1928_IcePillar_Charge", .node = "eff03__AqOf__", .offset = {-0.4f, 0, 0}});
  }
};

class Enemy1929 : public Enemy1927 {
  static constexpr const char* Muzzle = "eff01__AqOf__";
  static constexpr float ShotAt = 0.3779244f;

  // Six leave at once, and scatter.
  struct Pellet : Shell {
    Pellet(EnemyScript* owner, int number) : Shell(owner, ShotAt), number(number) {
      shape = Cylinder{0.5f, 0.5f};
      endsAtHit = true;
    }
    const int number;
    Vec3 from, way;
    void OnFired() override {
      // While nobody has drawn the gun, its muzzle points nowhere.
      const SceneObject* muzzle = owner->GetNode(Muzzle);
      // The zero vector means that the gun gives no direction; middle tests for it and takes his
      // own facing instead.
      const Vec3 barrel = muzzle && owner->m_AnimBase.IsDrawn() ? muzzle->Rotation() * -Right : Vec3();
      from = muzzle ? muzzle->Position() + barrel : owner->object->Position() + Up * 2;
      const Vec3 aim = Target() + Up - from;
      // At least 0.1, as the slope divides by it. A muzzle 1 above the aim and 10 away gives -0.1;
      // straight overhead it would be -1 / 0.1 = -10, which is held at -2.75.
      const float distance = std::max(Magnitude(Ground::Flat(aim)), 0.1f);
      // Sideways the pellets follow the gun; only their slope comes from the player's place.
      const Vec3 middle =
          barrel == Vec3() ? owner->object->Rotation() * Forward : Ground::Turned(Normalize(Ground::Flat(barrel)), -10);
      const Vec3 ahead = Ground::Turned(middle, Calc::GetFRandom(-5, 5));
      way = Normalize(ahead + Up * std::clamp(aim.y / distance, -2.75f, 2.75f)) * 30;
      object->Position(from);
      object->Rotation(Quat::Look(way));
      Loop("EN1929_Shotgun_Bullet");
      Sound("atk_shotgun_fly_n_{0:D2}");
    }
    void OnMove() override {
      // way is the whole path, 30 units, and Part tells how much of it is done.
      object->Position(from + way * Part());
      if (object->Position().y > 0) return;
      // The ground counts as a hit, so the burst is seen and heard there too.
      OnHit();
      Lose();
    }
    void OnHit() override {
      OneShot("EN1929_Shotgun_Hit");
      Sound("atk_shotgun_hit_n_{0:D2}");
    }
    void Sound(const char* name) const { Play(Format(name, number)); }
  };
  // The flow refers to these shells, and a deque leaves its elements in place as it grows at the
  // end.
  std::deque<Pellet> pellets;
  Flow shoot;

 public:
  Enemy1929() : Enemy1927(1929) {
    // The pellets have to exist before All lists them for the step below.
    for (int number = 0; number < 6; ++number) pellets.emplace_back(this, number);
    shoot.steps = {{.clip = "atk_shoot_st", .each = Aiming()},
                   {.clip = "atk_shoot_lp", .hits = {{OwnRow}}, .fires = All(pellets), .each = Aiming(0.2f)},
                   {.clip = "atk_shoot_ed"}};
    own = &shoot;
    At("atk_shoot_lp", ShotAt,
       {.name = "EN1929_Shotgun_Muzzle", .node = Muzzle, .degrees = {0, -90, 0}, .stays = true});
  }
};

}  // namespace

ENEMY(Enemy1927)
ENEMY(Enemy1928)
ENEMY(Enemy1929)
