/*
 * Runs a boss who fights through shells that his flows fire at set moments of a clip. The shells
 * are members and are fired again and again, so OnFired has to reset what the last use left
 * behind. Anger starts the first strengthening; from then on two countdowns in EachFrame end its
 * effect and reserve the next one. SetUp finds the nodes of the drones, and ActLate places them in
 * each frame, easing their height towards that of the hip.
 */
#include "base/change.hpp"
#include "enemies/scripts/strider.hpp"

namespace {

// Fights with techniques, and no hit moves him: lasers out of two gates, volleys of burning arrows, dark thunder, a
// beam, and two waves of sound from close by. Two drones float beside him. Once he is wounded, he makes himself
// stronger, again and again.
class Enemy9125 : public Strider {
  enum Attack { Near, ArrowRow, SonicRow, DarkSonicRow, ThunderRow, LaserRow, Middle, BeamRow, Far };

  // A gate beside him, out of which lasers come.
  struct Gate : Shell {
    Gate(EnemyScript* owner, Vec3 place, float size) : Shell(owner, 0), place(place), size(size) {
      life = 2.23f;
      // The gate itself never hits; it is there to be seen.
      hitFrom = Never;
    }
    const Vec3 place;
    const float size;
    Handle<EntityEffect> gate;
    void OnFired() override {
      // Placed once, relative to him; it stays there if he turns or moves afterwards.
      object->Position(owner->object->Position() + owner->object->Rotation() * place);
      object->Rotation(owner->object->Rotation());
      gate = Make("EN9125_Warp");
      Loop(KillAtEnd(gate));
      // Gives the effect its size at once instead of a frame later.
      OnMove();
    }
    void OnMove() override {  // it closes in the end
      // Full size until 0.2 seconds before the end, then shrinking evenly: with 0.1 seconds left,
      // a gate of 0.33 is at 0.165.
      const float now = size * Calc::RatioLimit(life - Age(), 0.2f);
      if (gate) gate->ChangeObjectScale("@Scale", now, now, now);
    }
  };
  // Out of there; a moment later it takes aim and grows.
  struct Laser : Shell {
    Laser(EnemyScript* owner, float firedAt, Vec3 gate) : Shell(owner, firedAt), gate(gate) {
      life = 0.85f;
      // A share of life, here about 0.061, so hitting begins at the moment it takes aim.
      hitFrom = Delay / life;
      looks.LengthScale = 2.5f;  // so far it rises
    }
    static constexpr float Delay = 0.0517f, Length = 47.5f;
    const Vec3 gate;
    bool isAimed = false;
    Handle<EntityEffect> first, second;
    void OnFired() override {
      isAimed = false;
      object->Position(owner->object->Position() + owner->object->Rotation() * (gate + Vec3{0, 1.06f, 2.29f}));
      object->Rotation(owner->object->Rotation());
      const Quat rotation = owner->object->Rotation();
      first =
          MakeAt("EN9125_Laser01", owner->object->Position() + rotation * gate, rotation * Quat::Euler({-25, 0, 0}));
      Loop(KillAtEnd(first));
      owner->Show({.name = "EN9125_SweepLaser_Muzzle", .offset = {-1.85f, 2.84f, 0}});
      Hum("17_ma_tec_ilgrant_lp");
    }
    void OnMove() override {
      // Runs in the first frame at or after Delay, and not again until OnFired clears the flag.
      // The aim is then fixed, even if the player moves on.
      if (Age() >= Delay && Once(isAimed)) {
        // Up to 0.2 off on each axis, so that the five lasers don't all meet in one point.
        const Vec3 scatter{Calc::GetFRandom(-0.2f, 0.2f), Calc::GetFRandom(-0.2f, 0.2f), Calc::GetFRandom(-0.2f, 0.2f)};
        object->Rotation(Quat::Look(Target() + Up + scatter - object->Position()));
        shape = Rectangle{Length, 1.5f};
        second = Make("EN9125_Laser02");
        LoopToo(KillAtEnd(second));
      }
      // Replaces the full length set above within the same call. The reach grows with age up to
      // 47.5 at 0.5355 seconds; at 0.1 seconds it is about 8.9.
      shape = Rectangle{Length * Calc::RatioLimit(Age(), 0.5355f), 1.5f};
      const float width = Calc::RatioLimit(life - Age(), 0.25f);
      // The fade covers the last 0.25 seconds, from an age of 0.6 on; before that there is nothing
      // to scale.
      if (width == 1) return;
      for (EntityEffect* light : {first.Get(), second.Get()}) {
        if (!light) continue;
        light->ChangeObjectScale("glow.*@scale", width, width, width);
        light->ChangeObjectScale("laser.*@scale", width, width, {});
      }
    }
    void OnHit() override {
      Play("17_ma_tec_ilgrant_ht");
      OnPlayer("EN9125_SweepLaser_Hit");
    }
  };
  // Straight on, whatever is there.
  struct Dart : Shell {
    Dart(EnemyScript* owner, float firedAt) : Shell(owner, firedAt) { life = 10; }
    Vec3 from, way;
    // The shells built on this call it from OnFired. It keeps the start and the speed, and OnMove
    // works out the place from the age, so the path doesn't depend on the frame rate.
    void Begin(Vec3 start, Vec3 ahead) {
      from = start;
      // For an ahead of length 1 this is 20 a second, so 10 after half a second.
      way = ahead * 20;
      object->Rotation(Quat::Look(way));
      OnMove();
    }
    void OnMove() override { object->Position(from + way * Age()); }
  };
  struct Arrow : Dart {
    Arrow(EnemyScript* owner, float firedAt, const char* muzzle) : Dart(owner, firedAt), muzzle(muzzle) {}
    const char* const muzzle;  // none: himself
    void OnFired() override {
      static constexpr Vec3 Body{0, 2.5f, 0.5f}, Below{0, -1, 0.1f};
      // Without a muzzle, or if the model has no such node, the arrow starts from his body.
      const SceneObject* drone = muzzle ? owner->GetNode(muzzle) : nullptr;
      const Quat rotation = owner->object->Rotation();
      // Arrows from the drones also fly where he faces, not where the drone does. They sink 0.0875
      // for each unit ahead, about 5 degrees, which the muzzle effect below repeats.
      Begin(drone ? drone->Position() + drone->Rotation() * Below : owner->object->Position() + rotation * Body,
            rotation * Forward - Up * 0.0875f);
      Loop("EN9125_FireArrow_Bullet");
      owner->Show({.name = "EN9125_FireArrow_Muzzle",
                   .node = drone ? muzzle : Itself,
                   .offset = drone ? Below : Body,
                   .degrees = {drone ? 95.0f : 5.0f, 0, 0}});
    }
    void OnHit() override { OnPlayer("EN9125_FireArrow_Hit"); }
  };
  // Strikes where the player stood, and behind him.
  struct Bolt : Shell {
    Bolt(EnemyScript* owner, Vec3 offset) : Shell(owner, 0), offset(offset) {
      life = 1.45f;
      // A share of life that comes to one second, the moment at which OnMove lets the thunder
      // strike.
      hitFrom = 1 / life;
    }
    const Vec3 offset;
    bool hasStruck = false, hasBurst = false;
    void OnFired() override {
      hasStruck = hasBurst = false;
      // Turned with the player, so the two side bolts fall behind him to the left and right. The
      // place is fixed now, which leaves him a second to get away from the sign.
      object->Position(Ground::Flat(Target() + owner->GetTarget()->object->Rotation() * offset));
      Loop("EN9125_Sign");
    }
    void OnMove() override {
      if (Age() >= 1 && Once(hasStruck)) {
        OneShot("EN9125_Thunder");
        PlayAlong("05_item_tec_thunder_sazonde");
      }
      if (Age() >= 1.05f && Once(hasBurst)) {
        // The thunder was played along with him, not by the shell, so it is stopped there before
        // the burst is heard.
        owner->m_SEBase.Stop("05_item_tec_thunder_sazonde");
        Play("05_item_tec_thunder_sazonde_exp");
      }
    }
  };
  struct Sonic : Dart {
    Sonic(EnemyScript* owner, float firedAt, bool isDark) : Dart(owner, firedAt), isDark(isDark) {
      shape = Cylinder{2, 2};
      looks.RootScale = {0.7f, 0.7f, 0.7f};
    }
    const bool isDark;
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      Begin(owner->object->Position() + rotation * Vec3{0, 2.1f, 0.75f}, rotation * Forward);
      // The roll is the same as that of the matching locus in ShowAttacks, 80 for the dark one and
      // 180 for the other; keep them in step.
      Loop(isDark ? "EN9125_Bullet_Darker" : "EN9125_SonicBoom_Bullet", {}, {0, 0, isDark ? 80.0f : 180.0f});
    }
    void OnHit() override { OnPlayer(isDark ? "EN9125_Hit_Darker" : "EN9125_SonicBoom_Hit"); }
  };
  struct Beam : Shell {
    // The same moment as EN9125_Beam_Muzzle in ShowAttacks, so beam and muzzle appear together.
    explicit Beam(EnemyScript* owner) : Shell(owner, 0.21849616f) {
      life = 4;
      hitFrom = 0.02f;
      hitTo = 0.97f;
      shape = Rectangle{40, 2.5f};
    }
    void OnFired() override {
      OnMove();
      Loop("EN9125_Beam", {0.5f, 2.1f, 3.5f});
    }
    void OnMove() override {
      // Tied to him in each frame, so the beam goes along when he moves or turns.
      object->Position(owner->object->Position());
      object->Rotation(owner->object->Rotation());
    }
    void OnHit() override { OnPlayer("EN9125_Beam_Hit"); }
  };

  // Floats below his hip. When he rises or sinks, it follows.
  struct Drone {
    const char* name;
    SceneObject* node = nullptr;
    // Where the node sits in the model, read once in SetUp.
    Vec3 place{};
    // Height in the world, eased and without the bobbing.
    float height = 0;
  };

  // The first four leave the larger gate, three of them slightly beside its middle, and the fifth
  // leaves the smaller one. They follow each other by about 0.052.
  Laser lasers[5]{{this, 0.4655975f, {-1.85f, 2.84f, 0}},
                  {this, 0.5173306f, {-2, 3, 0}},
                  {this, 0.56906366f, {-2.17f, 2.9f, 0}},
                  {this, 0.62079674f, {-1.95f, 3.2f, 0}},
                  {this, 0.67252976f, {2.7f, 1.25f, 1.7f}}};
  Gate gates[2]{{this, {-2, 3, 0}, 0.33f}, {this, {2.7f, 1.25f, 1.7f}, 0.11f}};
  Arrow arrows[6]{{this, 0.45f, nullptr}, {this, 0.45f, "mag_l"}, {this, 0.45f, "mag_r"},
                  {this, 0.65f, nullptr}, {this, 0.65f, "mag_l"}, {this, 0.65f, "mag_r"}};
  Bolt bolts[3]{{this, {}}, {this, {5, 0, -2.5f}}, {this, {-5, 0, -2.5f}}};
  Sonic sonic{this, 0.3611111f, false}, darkSonic{this, 0.3796278f, true};
  Beam beam{this};
  Drone drones[2]{{"mag_l"}, {"mag_r"}};
  // What remains of the stronger state, the time until the next strengthening, and the running
  // time for the bobbing of the drones.
  float strength = 0, rest = 0, floated = 0;  // seconds

  Flow strengthen{{{.clip = "idle", .until = 0.10344828f, .begin = [this] { Strengthen(); }, .isPushed = true}}};
  Flow laser{{{.clip = "tec_shoot_r", .hits = {{LaserRow}}, .fires = All(lasers)}}};  // and the gates
  Flow volleys{{{.clip = "tec_shoot_l", .hits = {{ArrowRow}}, .fires = All(arrows), .each = Aiming(0.41666666f)}}};
  Flow thunder{{{.clip = "tec_gifoie", .hits = {{ThunderRow}}, .fires = All(bolts)}}};
  // He moves between the two warp clips, so the first is played at the old place and the second
  // near the player.
  Flow booms{{{.clip = "warp_st"},
              {.clip = "warp_ed", .begin = [this] { Warp(); }},
              {.clip = "blow_first", .hits = {{SonicRow}}, .fires = {&sonic}, .each = Aiming()},
              {.clip = "blow_second", .hits = {{DarkSonicRow}}, .fires = {&darkSonic}, .each = Aiming(0.2777778f)}}};
  Flow shine{{{.clip = "tec_mix", .seconds = 7.9f, .hits = {{BeamRow}}, .fires = {&beam}}}};

 public:
  Enemy9125() : Strider(9125, {.bigTurnL = "turn_big_180", .bigTurnR = "turn_big_180", .aims = true}) {
    thinkFrames = 30;
    // Gates open with the start of the clip, well before the first laser at 0.466.
    for (Gate& gate : gates) laser.steps[0].fires.push_back(&gate);
    // Needed for the first strengthening only; EachFrame reserves the later ones.
    anger.flow = &strengthen;
    anger.checker = EnemyUtility::RatioChecker({{0.7f, 1}});
    anger.frames = Never;
    appearance = {"encounter1"};
    dead = {"dmg_death"};
    At("encounter1", 0.96333337f, [this] { SetUntouchable(false); });
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    tint.reddens = false;
    ChooseOnly({Near, Middle, Far});
    for (Drone& drone : drones) {
      // A drone whose node is missing keeps null here, and ActLate passes over it.
      if ((drone.node = Node(drone.name))) drone.place = drone.node->localPosition;
      // Starts at the wanted height, so there is no gap to close at first.
      drone.height = DroneHeight();
    }
    if (Form == 1) Wear({.name = "EN9125_01_Aura", .node = "spine1_efce", .offset = {0, -2.5f, 0}, .keepsTurn = true});
  }
  void Appear() override {
    strength = rest = 0;
    // The last life may have ended while he was stronger.
    m_AtkParam.m_SupportRatio = 1;
    Strider::Appear();
    // Taken back near the end of encounter1 by the moment set in the constructor; another clip for
    // his appearance would need its own.
    SetUntouchable(true);
  }
  void EachFrame() override {
    if (CountDown(strength, DeltaSecond)) m_AtkParam.m_SupportRatio = 1;
    // Strengthen sets rest to 30 again, which keeps the cycle going; until the first time it is 0
    // and nothing is reserved.
    if (CountDown(rest, DeltaSecond)) Reserve(strengthen);
  }
  void ActLate() override {
    floated += DeltaSecond;
    for (Drone& drone : drones) {
      if (!drone.node) continue;
      // Undoes the shift of the last frame first, so that x and z come from the model alone and
      // don't drift.
      drone.node->localPosition = drone.place;
      const Vec3 there = drone.node->Position();
      const float wanted = DroneHeight(), gap = drone.height - wanted, far = std::abs(gap);
      // Both speeds meet at a gap of 0.5, where 3 * 0.5 is 1.5, so there is no jerk. A gap of 2
      // closes by 0.12 in a frame of 0.02 seconds.
      const float step = (far < 0.5f ? 1.5f : 3 * far) * DeltaSecond;
      // Beyond 5 it jumps straight there. Otherwise the rest of the gap stops at 0, so it can't
      // overshoot, and keeps its side, above or below.
      drone.height = far > 5 ? wanted : wanted + std::copysign(std::max(far - step, 0.0f), gap);
      // Half a turn of the sine per second gives one bob in two seconds, 0.1 up and down. It isn't
      // stored in height, so it doesn't disturb the easing.
      drone.node->Position({there.x, drone.height + 0.1f * std::sin(floated * 180 * DegreesToRadians), there.z});
    }
    Strider::ActLate();
  }

  Flow* ChooseAttack(int row) override {
    // Each row adds up to 100. The beam, shine, is left out when the player is near.
    return row == Near     ? Draw({{&volleys, 30}, {&booms, 30}, {&thunder, 30}, {&laser, 10}})
           : row == Middle ? Draw({{&volleys, 25}, {&booms, 20}, {&thunder, 20}, {&laser, 25}, {&shine, 10}})
           : row == Far    ? Draw({{&volleys, 25}, {&booms, 20}, {&thunder, 20}, {&laser, 20}, {&shine, 15}})
                           : nullptr;
  }

 private:
  float DroneHeight() const {
    const SceneObject* hip = Node("hip");
    // Without a hip the height is taken as 1, which puts the drones at about 0.51.
    return (hip ? hip->Position().y : 1) - 0.4865631f;
  }
  void Strengthen() {
    // Half as long as rest, so he is back to normal strength for a while before the next time.
    strength = 15;
    rest = 30;
    m_AtkParam.m_SupportRatio = 1.2f;
    Show({.name = "EN9125_Body", .node = "spine1_efce", .size = 1.5f});
    Show({.name = "EN9125_Body", .node = "mag_l", .degrees = {0, 0, 90}, .size = 1.5f});
    Play("05_item_tec_fire_shifta");
  }
  void Warp() {
    const SceneObject& player = *GetTarget()->object;
    // Three units before the player's face, not on his side nearest to the boss.
    const Vec3 there = Ground::Flat(player.Position() + player.Rotation() * Forward * 3);
    MoveBy(there - object->Position());
    // Looks from the new place back at him; both points lie flat, so the boss stays upright.
    object->Rotation(Quat::Look(Ground::Flat(player.Position()) - there));
  }

  void ShowAttacks() {
    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{{"tec_shoot_l", 0, {"EN9125_FireArrow_Charge", "l_weapon_efhl__AqPt04__"}},
              {"warp_st", 0, {"EN9125_Warp_Start", {}, {0, 5.6f, 0}, {}, -1, {}, 0.5f}},
              {"warp_ed", 0.05f, {"EN9125_Warp_End", {}, {0, 5.6f, 0}, {}, -1, {}, 0.5f}},
              {"blow_first", 0.3148111f, {"EN9125_Locus", {}, {0, 4, 1}, {0, 0, 180}, -1, {}, 0.7f}},
              {"blow_second", 1 / 3.0f, {"EN9125_Locus_Darker", {}, {0, 3, 1}, {0, 0, 80}, -1, {}, 0.7f}},
              {"tec_mix", 0.21849616f, {"EN9125_Beam_Muzzle", Itself, {0.5f, 2.1f, 3.5f}}},
              {"tec_mix", 0.7143149f, {"EN9125_Beam_End", Itself, {0.5f, 2.1f, 3.5f}}}};
    for (auto& one : shows) At(one.clip, one.moment, one.effect);
    At("tec_mix", 0.054623723f, {.name = "EN9125_Beam_Charge", .node = "hip", .stays = true});
    // Tied to the flow, so that idle played elsewhere goes without it. The moment must stay below
    // 0.103, where the step ends.
    At(strengthen, "idle", 0.06896552f, [this] {
      Show({.name = "EN9125_Ground", .node = Itself, .degrees = {0, 90, 0}, .size = 1.5f});
      Play("05_item_tec_fire_shifta_hit");
    });
  }
};

using Enemy9125_01 = Enemy9125;

}  // namespace

// Both names stand for the same class; here form 1 differs only by the aura put on in SetUp.
ENEMY(Enemy9125)
ENEMY(Enemy9125_01)
