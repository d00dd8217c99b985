/*
 * The launcher's normal attack and its four photon arts. PointBlankBlast and Laser strike directly
 * from the character; the normal attack, HeavyRocket and Rockets launch a projectile that carries
 * a second attack as its burst, to begin where the projectile ends. The burst then goes on by
 * itself: Explosions follows the enemy the rocket has struck, and BlastField stays and falls under
 * a limit shared by all characters. Tuned speeds are given per second and tuned times in seconds,
 * so they are divided or multiplied by 50 for the steps in which attacks run.
 */
#include <algorithm>

#include "base/number.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/weapons/dodge.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "engine/random.hpp"
#include "state/global_quest_player.hpp"

namespace {
using ID = Definition::PlayerAttackSpecificID;
namespace Database = Contents::Regulation::Database;

// The shot and its explosion have IDs one after the other.
Ref<Attack> MakeRocket(int attack) {
  // Attack 0 takes the first shot ID and the next one for its explosion, attack 1 the two after
  // that, so the order of these IDs in their enum must not change.
  const auto shot = static_cast<int>(ID::Launcher_A1Shot) + 2 * attack;
  constexpr auto force = Bullets(1, BattleUtility::eHitmarkType::eSlash);
  const Course course{.speed = 0.9f, .radius = 1, .hitsAll = false, .endsOnGround = true};
  auto rocket = New<Projectile>(static_cast<ID>(shot), course, force);
  rocket->burst = New<Explosion>(static_cast<ID>(shot + 1), "05_item_launcher_exp", force);
  rocket->burst->isSameBlow = true;
  return rocket;
}
// Low ones would scrape along the ground.
Vec3 Barrel(const ActorPartial::EntityAdapter& body) {
  Vec3 place = body.Muzzle();
  if (place.y < 0.1f) place.y = 0.3f;
  return place;
}

struct Launcher : IWeaponSequence {
  using IWeaponSequence::IWeaponSequence;

  void AttackMain() override {
    // AttackMain runs in every frame, so the trigger is cleared as it is read and gives one rocket
    // at most. It is cleared before the target is looked at, so a trigger without a target is used
    // up too and doesn't fire later.
    if (std::exchange(actor.actionParameter.IsBootTriggerEvent, false) && actor.GetSelfTargetEnemy())
      actor.Launch(MakeRocket(actor.actionParameter.CurrentProcess), Barrel(actor.entityAdapter));
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "Eff_MuzzleFlash") actor.PlayOnce("05_item_launcher");
    if (event == "Eff_Reload") actor.PlayOnce("05_item_launcer_reload");
  }
};

struct PointBlankBlast : PhotonArt {
  PointBlankBlast() { canBeAvoided = false; }

  void Fire(int) override {
    actor->PlayOnce("05_item_launcher_pa5");
    EffectInstance::Request("Launcher_PA05_Burst", Ahead(2), 4);
    HitForce force = Bullets(1, BattleUtility::eHitmarkType::eStrike);
    force.wait = 3;
    // Set before Hit, so that the blow goes out from the centre of the blast, two ahead, as its
    // effect does.
    from = {BattleUtility::eDirectivity::eExplosion, Ahead(2)};
    Hit(ID::Launcher_PA5a, Ahead(2), 4, force);
  }
};

constexpr Falloff Far{30, 5, {0.7f}};

// A beam that lasts as long as there are CP.
struct Laser : PhotonArt {
  double price = 30;  // each second

  Laser() {
    falloff = &Far;
    judgesEach = holdsCP = true;
  }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Launcher11(id);
    if (!row) return;
    price = row->CPConsumptionRate;
    // Pays draws on this amount when the actor doesn't consume CP. Unless the config allows the
    // tuned value, it starts at 100.
    if (actor->config.EnableFriendCPMax) partnerCP = row->FriendCPMax;
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "Charge_Start") charge = Loop("Launcher_PA11_LaserCharge", &actor->entityAdapter.MuzzleNode());
    if (event == "Charge_End") charge = nullptr;
    if (event == "Muzzle" && Target()) beam.Show(*actor, "Launcher_PA11_LaserBeam");
    if (event == "SE_Luncher_PA11_Start") KeepPlaying(hum, "05_item_launcher_pa11");
    if (event == "SE_Luncher_PA11_Shoot") KeepPlaying(roar, "05_item_launcher_pa11_2");
  }

  // Whole points go.
  bool Pays(double seconds) {
    // Fractions are carried over: at a price of 30, steps of 0.02 seconds owe 0.6 each, so the
    // first takes nothing, and the second takes 1 and leaves 0.2.
    owed += seconds * price;
    const int whole = To<int>(owed);
    owed -= whole;
    if (!actor->config.IsConsumeCP) return (partnerCP -= whole) >= 1;
    // Never spends more than there is: with 3 due and 2 left it spends 2, and the answer is then
    // false, which ends the beam.
    actor->SpendCP(std::min(whole, Global::questPlayer->GetCurrentCP()));
    return Global::questPlayer->GetCurrentCP() >= 1;
  }
  // The 43 is also the length of the box in Fire, so the beam that is shown and the area that is
  // struck must change together.
  void Aim() const { beam.Aim(*actor, actor->entityAdapter.MuzzleNode().Rotation() * Forward * 43); }
  Sequence Run() override {
    co_await Cue("Start");
    OneShot("Launcher_PA11_Start", Body());
    glow = Loop("Launcher_PA11_Grow", &Body());
    co_await Cue("ShootStart");
    charge = nullptr;
    // Fire strikes only while this is set, so calls before the beam starts or after it has ended
    // do nothing.
    isShooting = true;
    for (; Target() && !Take("ShootStartEnd"); co_await NextStep) Aim();
    // Zero seconds cost nothing, so this only asks whether there is a point left to begin with.
    if (Target() && Pays(0)) Section(1, true);
    for (; Target() && Pays(GameSystem::GetGameDeltaSecond()); co_await NextStep) Aim();
    isShooting = false;
    beam.Hide();
    glow = hum = roar = nullptr;
    OneShot("Launcher_PA11_LaserBeamEnd", actor->entityAdapter.MuzzleNode());
    Section(2);
  }
  void Fire(int) override {
    if (isShooting) Hit(ID::Launcher_PA11a, Box{0.5f, 6, 43}, Bullets(1, BattleUtility::eHitmarkType::eStrike));
  }

  double owed = 0;
  int partnerCP = 100;
  bool isShooting = false;
  Running charge, glow, hum, roar;
  Ray beam;
};

// One explosion after another on whom the rocket has struck.
struct Explosions : Attack {
  std::vector<Vec3> offsets;
  float first = 0.5f, middle = 0.5f, last = 0.5f, gap = 8, wait = 0;
  int count = 8, index = 0;

  // It has no waves and no end of its own: Step calls StrikeAll and End itself.
  Explosions() : Attack({.count = 0, .life = Endless}) {
    force = Bullets();
    from.directivity = BattleUtility::eDirectivity::eExplosion;
    bringsCP = false;
  }

  void Begin() override {
    // The enemy struck by the rocket comes in as the one to be spared. Here it becomes the target
    // instead, and with spared empty the explosions can hurt it.
    target = std::exchange(spared, nullptr);
    middleOf = place;
    int patterns = 4;
    if (auto row = Database::GetInformation_PAIndividualSetting_Launcher04(Setting())) {
      first = row->Explosion1_Radius;
      last = row->Explosion2_Radius;
      middle = row->Explosion3_Radius;
      gap = row->ExplosionSpanTime * 50;
      count = row->ExplosionCount;
      patterns = row->ExplosionPatternCount;
    }
    // Patterns without rows are left out, so the draw is among filled ones only. With none at all
    // offsets stays empty, and the explosions all come at the middle.
    std::vector<std::vector<Vec3>> known;
    for (int pattern = 1; pattern <= patterns; ++pattern) {
      std::vector<Vec3> places;
      for (auto& row : Database::GetInformation_PAIndividualSetting_Launcher04Explosion(pattern))
        places.push_back({row->OffsetX, row->OffsetY, row->OffsetZ});
      if (!places.empty()) known.push_back(std::move(places));
    }
    if (!known.empty()) offsets = known[static_cast<std::size_t>(Random::Range(0, static_cast<int>(known.size())))];
  }
  void Step(float frames) override {
    wait -= frames;
    if (wait > 0) return;
    if (index >= count || !Target()) return End();
    // Added rather than set, so a step that overshoots doesn't delay the next explosion: with a
    // gap of 8, a wait of -0.5 becomes 7.5.
    wait += gap;
    if (target && !target->IsDeadHP()) middleOf = target->GetTargetCursorTransform()->Position();
    const auto offset = static_cast<std::size_t>(index);
    place = middleOf + (offset < offsets.size() ? offsets[offset] : Vec3());
    radius = index == 0 ? first : index == count - 1 ? last : middle;
    OneShot("Launcher_PA04_Hit", place);
    PlayOnce("05_item_launcher_pa4");
    StrikeAll();
    ++index;
  }
  ID Kind(int) const override {
    return index == 0 ? ID::Launcher_PA4Shot : index == 7 ? ID::Launcher_PA4a : ID::Launcher_PA4Pa;
  }
  // The first explosion goes by the shot's ID in Kind but has the strength of the ones after it.
  ID Strength(int) const override { return index == 7 ? ID::Launcher_PA4a : ID::Launcher_PA4Pa; }

  Handle<EnemyActBase> target;
  Vec3 middleOf;
};

// It only carries the explosions to their target.
struct Carrier : Projectile {
  using Projectile::Projectile;
  void OnLaunch(SceneObject* projectile) override {
    Projectile::OnLaunch(projectile);
    flare = FadingLoop("Launcher_PA04_BulletFlare", projectile);
    OneShot("Launcher_PA04_Muzzle", place);
  }
  // Empty, so that the rocket itself does nothing to an enemy it touches; the damage is left to
  // the burst.
  void Hit(EnemyActBase&, uint32_t) override {}
  void OnEnd(Vec3 end, bool hasHit) override {
    flare = nullptr;
    OneShot("Launcher_PA04_Bomb", end);
    Projectile::OnEnd(end, hasHit);
  }

  Running flare;
};

struct HeavyRocket : PhotonArt {
  Course course{.speed = 0.1f, .radius = 0.2f, .range = 20, .hitsAll = false, .endsOnGround = true};

  HeavyRocket() { leavesEffects = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Launcher04(id);
    if (row) {
      course.speed = row->BulletMoveSpeed / 50;
      course.radius = row->BulletRadius;
      course.range = row->MaximumDistance;
    }
  }
  void Fire(int) override {
    if (!Target()) return;
    actor->PlayOnce("05_item_launcher_pa1");
    auto rocket = New<Carrier>(ID::Launcher_PA4Shot, course, Bullets(), "Launcher_PA04_Bullet");
    rocket->burst = New<Explosions>();
    rocket->hasSkilledBurst = true;
    Launch(rocket, Barrel(actor->entityAdapter));
  }
};

// Throws up whoever comes there, for a while, also whom the rocket has struck. All characters together have two.
struct BlastField : Burst {
  // Fourteen waves 12.5 frames apart take at most 175 of its 200 frames.
  BlastField()
      : Burst({ID::Launcher_PA10a,
               {.count = 14, .gap = 12.5f, .life = 200},
               5,
               6,
               Bullets(0),
               "Launcher_PA10_Hit",
               "05_item_launcher_pa10"}) {
    force.type = BattleUtility::eDamageType::eBlowUp;
    force.impulse = Up * 0.135f;
    sparesLate = true;
    from.directivity = BattleUtility::eDirectivity::eExplosion;
  }
  // The list holds plain pointers, so a field must take itself out before it is gone. For one that
  // never began there is nothing to remove.
  ~BlastField() override { std::erase(fields, this); }

  void Begin() override {
    Burst::Begin();
    spared = nullptr;
    if (auto row = Database::GetInformation_PAIndividualSetting_Launcher10(Setting())) {
      radius = row->Explosion_CylinderRadius;
      height = row->Explosion_CylinderHeight;
      force.knockBack = row->ExplosionKnockBackRate;
    }
    fields.push_back(this);
    // A third field ends the oldest one, whoever launched it.
    if (fields.size() > 2) fields.front()->End();
  }

  static inline std::vector<BlastField*> fields;  // the oldest one first
};

// An avoiding step with a shot.
struct StepAttack : Dodge {
  explicit StepAttack(Animation animation) : Dodge(animation, true) { isAvoid = false; }

  Sequence Run() override {
    Begin();
    co_await Cue("StepAttackStart");
    actor->entityAdapter.Anime().PlayForceAnimation(Animation::Launcher_StepAttack);
    co_await Cue("StepAttackShot");
    // Without a target the step still takes place, but no shot follows.
    if (!Target()) co_return;
    const auto rocket = MakeRocket(0);
    Launch(rocket, Barrel(actor->entityAdapter));
    // Set after Launch, so that it has the last word whatever the launch does to the rocket.
    rocket->isJustAttack = false;
  }
};

// A fourth one takes the place of the first.
struct SeekingRocket : Projectile {
  using Projectile::Projectile;
  void Begin() override { caster->attacks.Limit(*this, 3); }
  void OnLaunch(SceneObject* projectile) override {
    Projectile::OnLaunch(projectile);
    hum = Play("05_item_launcher_pa10_ballet");
  }

  Running hum;
};

struct Rockets : PhotonArt {
  Course course{.speed = 0.4f, .radius = 0.2f, .bend = 0.2f, .range = 15, .hitsAll = false, .endsOnGround = true};
  float knockBack = 0;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Launcher10(id);
    if (!row) return;
    course.radius = row->Bullet_CylinderRadius;
    course.range = row->MaximumMoveDistance;
    // Only the rocket's part of the row is read here; BlastField::Begin reads the explosion's part
    // itself.
    knockBack = row->BulletKnockBackRate;
  }
  void OnEvent(std::string_view event, int) override {
    if (event != "Shot") return;
    auto rocket = New<SeekingRocket>(ID::Launcher_PA10Shot, course, Bullets(knockBack), "Launcher_PA10_Bullet");
    rocket->burst = New<BlastField>();
    rocket->hasSkilledBurst = true;
    OneShot("Launcher_PA10_Muzzle", actor->entityAdapter.MuzzleNode());
    actor->PlayOnce("05_item_launcher_pa1_lp");
    Launch(rocket, Barrel(actor->entityAdapter));
  }
  Sequence Run() override {
    actor->battleParameter.m_IsEnableHyperArmor = true;
    co_await Cue("StiffenStart");
    Section(2, true);
    for (float left = 0.2f; left > 0; left -= GameSystem::GetGameDeltaSecond()) co_await NextStep;
    Section(3);
  }
  // Avoiding out of this art becomes a step with a shot. A direction other than left, right or
  // back goes forward.
  std::unique_ptr<PhotonArt> Escape(ActID avoid) override {
    using enum ActorAnimation::AnimationID;
    return std::make_unique<StepAttack>(avoid == ActID::AvoidL   ? Avoid_L
                                        : avoid == ActID::AvoidR ? Avoid_R
                                        : avoid == ActID::AvoidB ? Avoid_B
                                                                 : Avoid_F);
  }
};

}  // namespace

std::unique_ptr<IWeaponSequence> MakeLauncher(PlayerActBattle& actor) { return std::make_unique<Launcher>(actor); }

PHOTON_ART(PA_Luncher, PointBlankBlast)
PHOTON_ART(PA_Luncher2, Laser)
PHOTON_ART(PA_Luncher3, HeavyRocket)
PHOTON_ART(PA_Luncher4, Rockets)
