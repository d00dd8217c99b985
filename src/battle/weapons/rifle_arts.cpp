/*
 * Defines five photon arts for the assault rifle and ties them to their ids at the end. The
 * simpler ones act in Fire; the hovering barrage and the seeking bullets are coroutines in Run,
 * which give up control at NextStep and wait for named cues. Where an art has OnTune, a row of the
 * regulation database replaces its defaults, and without a row they stay. The grenade and the
 * seeking bullets are handed to Launch as attacks of their own, with their own hits and effects.
 */
#include <algorithm>

#include "base/number.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/battle_cam.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "enemies/target_collection.hpp"

namespace {
namespace Database = Contents::Regulation::Database;

// A pointer into the rifle's parameters, not a copy, so the arts that use it share one falloff
// with the rifle.
const Falloff* Weakening() { return &GetWeaponParam(Definition::WeaponType::AssaultRifle).Shots; }

struct Shell : Projectile {
  using Projectile::Projectile;
  // Replaces the burner of the base class and doesn't call it. The effect goes into the same
  // field, so Projectile::OnEnd still lets go of it and sets off the burst.
  void OnLaunch(SceneObject* projectile) override {
    shown = EffectInstance::Hold("LauncherSmokeTracer", projectile, 0.3f);
  }
};

struct Grenade : PhotonArt {
  Grenade() { canBeAvoided = false; }

  void Fire(int) override {
    auto grenade = New<Shell>(ID::Rifle_PA2Shot, Course{.speed = 0.25f, .radius = 1, .endsOnGround = true},
                              Bullets(1, BattleUtility::eHitmarkType::eSlash));
    // The burst has to be set before the launch, because Projectile::OnEnd launches nothing if it
    // is empty. As hasSkilledBurst stays false, the blast doesn't count as a just attack even when
    // the grenade does.
    grenade->burst = New<Explosion>(ID::Rifle_PA2A, "05_item_a_rifle_pa2_exp");
    Launch(grenade, actor->entityAdapter.Muzzle());
  }
};

struct BurstFire : PhotonArt {
  BurstFire() { falloff = Weakening(); }

  void Fire(int) override {
    Shoot(ID::Rifle_PA3A, Bullets(0.5f));
    // Avoiding may cut the art short from the fourth shot on. The count isn't reset here, so it
    // holds for the life of the object.
    if (++shots >= 4) actor->actionParameter.cancel.ByAvoid = true;
  }

  int shots = 0;
};

// Everybody in front, and near.
struct FanBlast : PhotonArt {
  FanBlast() {
    canBeAvoided = false;
    leavesEffects = true;
  }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_AssaultRifle04(id);
    if (row) {
      fan = FAN(row, );
      knockBack = row->KnockBackRate;
    }
  }
  void Fire(int) override {
    const SceneObject& muzzle = actor->entityAdapter.MuzzleNode();
    OneShotAt("AssaultRifle_PA04_Muzzle", muzzle);
    actor->PlayOnce("05_item_a_rifle_pa4");
    // This loop only draws the hit effects; the Hit below deals the blow. Both use the same fan,
    // so a tuned reach changes what is shown and what is struck together.
    TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
      if (!enemy.IsStealth() && !enemy.m_bDisableDamage && fan.Reaches(Body(), enemy))
        OneShotAt("AssaultRifle_PA04_Hit", enemy.GetTargetCursorTransform()->Position(), muzzle.Rotation());
    });
    Hit(ID::Rifle_PA4A, fan, Bullets(knockBack));
  }

  Fan fan{7.5f, 6, 80};
  float knockBack = 0.5f;
};

// Hovers and fires all the while. Avoiding steers it.
struct HoverBarrage : PhotonArt {
  int count = 16;
  float interval = 0.13f, speed = 6, boost = 1.5f, boostFor = 0.5f, knockBack = 0;

  HoverBarrage() { falloff = Weakening(); }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_AssaultRifle09C(id);
    if (!row) return;
    count = row->ShotsNum;
    interval = row->ShotsInterval;
    knockBack = row->KnockBackRate;
    speed = row->MoveSpeed;
    boost = row->MoveAccel_Rate;
    boostFor = row->MoveAccel_EffectiveTime;
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "Aura_Begin")
      aura = FadingLoop("AssaultRifle_PA09C_Loop", &Body(), {}, {.DisableAttachRotation = true});
    if (event == "Aura_End") aura = nullptr;
  }

  // Takes up a new direction: turns the drift, starts the boost afresh and switches to the clip of
  // that direction. ActID::Invalid is in no row of the table, so without a request the character
  // keeps its way and what is left of its boost.
  void Steer(ActID avoid) {
    struct Turn {
      ActID avoid;
      std::size_t clip;
      Vec3 way, jet;
    };
    // The ways are in the character's own frame, with z to the front and x to the right; Drift
    // turns them into the world. Clips 2 to 5 belong to the four directions, between the hovering
    // clip 1 and the closing clip 6.
    static constexpr Turn turns[]{{ActID::AvoidB, 2, {0, 0, -1}, {}},
                                  {ActID::AvoidF, 3, {0, 0, 1}, {180, 180, 0}},
                                  {ActID::AvoidL, 4, {-1, 0, 0}, {0, 90, 90}},
                                  {ActID::AvoidR, 5, {1, 0, 0}, {0, -90, -90}}};
    for (auto& turn : turns) {
      if (turn.avoid != avoid) continue;
      way = turn.way;
      boosted = boostFor;
      OneShot("AssaultRifle_PA09C_Boost", Body(), Up, turn.jet, {.DelayTime = 0.1f});
      Section(turn.clip, true);
    }
  }
  void Drift(float seconds) {
    // The boost counts for the whole step if any of it is left at the start. By default that is 6
    // * 1.5 = 9 a second for half a second, then 6 again.
    Move(Body().Rotation() * way * (speed * seconds * (boosted > 0 ? boost : 1)));
    boosted -= seconds;
  }

  Sequence Run() override {
    // A request made during the rise is kept until the hovering starts. If there are several, the
    // last one wins.
    ActID asked = ActID::Invalid;  // while it rises
    for (; !Take("MoveStart"); co_await NextStep) {
      HoldCP(150);
      if (actor->AskedAvoid() != ActID::Invalid) asked = actor->AskedAvoid();
    }
    actor->PlayOnce("05_item_a_rifle_pa6c");
    hum = actor->Play("05_item_a_rifle_pa6c_loop");
    Section(1, true);
    Steer(asked);
    int shots = 0;
    // The first shot falls in the first step, as wait starts at 0. After the last one the loop
    // runs on until its interval is over, so 16 shots at 0.13 seconds hover for about 2.08
    // seconds.
    for (float wait = 0; wait > 0 || shots < count; co_await NextStep) {
      HoldCP(150);
      const float seconds = GameSystem::GetGameDeltaSecond();
      if (wait <= 0) {
        ++shots;
        NextHit();
        Shoot(ID::Rifle_PA9CA, Bullets(knockBack));
        OneShot("AssaultRifle_PA09C_Muzzle", actor->entityAdapter.MuzzleNode(), {}, {}, {.DelayTime = 0.1f});
        actor->PlayOnce("05_item_a_rifle_n");
        // Adding the interval instead of setting it carries the overshoot along. At 60 steps a
        // second, wait is down to about -0.003 eight steps after a shot, so the next interval
        // starts at about 0.127 and the rate holds. There is at most one shot a step, however
        // short the interval.
        wait += interval;
      }
      wait -= seconds;
      // Steering comes before drifting, so that a request already moves the character in the same
      // step.
      Steer(actor->AskedAvoid());
      Drift(seconds);
    }
    Section(6);
    co_await Cue("MoveEnd");
    hum = nullptr;
    // Stays set after Run is done, until OnEnd puts it back to 0.
    actor->battleParameter.recoveryCP.m_WaitFrameToRecoverPP = 15;
  }
  void OnEnd() override { actor->battleParameter.recoveryCP.m_WaitFrameToRecoverPP = 0; }

  Vec3 way;  // as the character sees it
  float boosted = 0;
  Running aura, hum;
};

// Marks enemies, and lets six bullets seek them.
struct SeekingBullets : Salvo {
  explicit SeekingBullets(std::vector<Handle<EnemyActBase>> targets)
      : Salvo(ID::Rifle_PA5A, Bullets(0.5f)), targets(std::move(targets)) {
    falloff = Weakening();
  }

  void Begin() override {
    // Whom each bullet seeks, by the number of marks.
    static constexpr std::size_t order[][6]{{0, 0, 0, 0, 0, 0}, {0, 1, 0, 1, 0, 1}, {1, 2, 0, 1, 0, 2},
                                            {0, 2, 0, 1, 3, 1}, {4, 2, 0, 1, 3, 0}, {4, 2, 0, 1, 3, 5}};
    Shot shot{.speed = 30,
              .radius = 0.6f,
              .life = 4,
              .range = 20,
              .turn = 270,
              .turnGrowth = 460,
              .homesFrom = 0.2f,
              .homesTo = 3};
    int count = 6;
    // Read anew here, because the attack is an object apart from the art that launches it. The
    // defaults above serve when there is no row.
    if (auto row = Database::GetInformation_PAIndividualSetting_AssaultRifle05(Setting())) {
      shot.speed = row->BulletSpeed;
      shot.radius = row->CollisionRadius;
      shot.life = row->SurvivalTime;
      shot.range = row->RangeDistance;
      shot.turn = row->AngularVelocityDegree;
      shot.turnGrowth = row->AngularAccelerationDegree;
      shot.homesFrom = row->HomingBeginTime;
      shot.homesTo = row->HomingEndTime;
      count = row->MaxBullet;
      force.knockBack = row->KnockBackRate;
    }
    // Six is the width of the order table, so a greater number from the settings must not get
    // through.
    for (int i = 0; i < std::min(count, 6); ++i) {
      // The row is the number of marks less one, the column is the bullet. With two marks the row
      // is 0 1 0 1 0 1, three bullets for each; with three it is 1 2 0 1 0 2, two for each.
      // Without marks the bullets get no target, and the table isn't read, since the row would be
      // below zero.
      EnemyActBase* target =
          targets.empty() ? nullptr : targets[order[targets.size() - 1][static_cast<std::size_t>(i)]].Get();
      // Spreads the bullets evenly about the launch direction: the first at 17.25 degrees, the
      // next at 10.35, the sixth at -17.25.
      Fire(shot, place, turn * Quat::AngleAxis(17.25f - 6.9f * static_cast<float>(i), Up), target,
           "AssaultRifle_PA05_Bullet");
      PlayOnce("05_item_a_rifle_pa5_shot");
    }
  }
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    Salvo::Hit(enemy, number);
    OneShot("AssaultRifle_PA05_Hit", from.point, Quat::Look(from.dir), {.EffectLife = 2.5f});
    PlayOnce("05_item_a_rifle_pa5_hit");
  }

  std::vector<Handle<EnemyActBase>> targets;  // six at most
};

// Picks the enemies once, when the search starts, then marks them one by one and gives the same
// list to the bullets. An enemy picked but not yet marked when the shot comes is sought all the
// same.
struct HomingEmission : PhotonArt {
  float searchFor = 0.2f;
  std::size_t most = 6;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_AssaultRifle05(id);
    if (row) {
      searchFor = row->SearchTime / 3;
      // At least one, and no more than six, since SeekingBullets has a row for up to six targets.
      most = static_cast<std::size_t>(std::clamp(row->MaxBullet, 1, 6));
    }
  }

  // The target first, then those in front, to the left, to the right and behind, each from near to far.
  std::vector<Handle<EnemyActBase>> Choose() const {
    struct Found {
      int side, distance;
      EnemyActBase* enemy;
    };
    std::vector<Found> found;
    TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
      if (enemy.IsStealth()) return;
      const Vec3 way = enemy.object->Position() - Body().Position(),
                 seen = Body().Rotation().Inverse() * Normalize(way);
      // The direction is a unit vector in the character's frame, so z is the cosine of the angle
      // to the front, and 0.5 means 60 degrees. An enemy at (-0.8, 0, 0.6) still counts as in
      // front; one at (-0.9, 0, 0.4) is to the left. The current target gets -1 and so sorts
      // before the rest.
      const int side = &enemy == Target() ? -1 : seen.z > 0.5f ? 0 : seen.z < -0.5f ? 3 : seen.x < 0 ? 1 : 2;
      found.push_back({side, To<int>(Magnitude(way)), &enemy});
    });
    // Distances are compared as whole numbers. Enemies that tie keep the order of the collection,
    // because the sort is stable.
    std::stable_sort(found.begin(), found.end(), [](const Found& a, const Found& b) {
      return a.side != b.side ? a.side < b.side : a.distance < b.distance;
    });
    std::vector<Handle<EnemyActBase>> chosen;
    for (std::size_t i = 0; i < std::min(found.size(), most); ++i) chosen.push_back(found[i].enemy);
    return chosen;
  }

  // The handle shown moves the effect, while held keeps it alive: clearing held, or dropping the
  // mark with the art, ends it.
  struct Mark {
    Handle<EnemyActBase> enemy;
    Handle<EntityEffect> shown;
    Running held;
  };
  void MarkNext(EnemyActBase* enemy) {
    ParticleEffectManager* effects = Global::particleEffectManager;
    EntityEffect* shown =
        effects && enemy
            ? effects->CreateLoop_Direct({ParticleEffectManager::Category::PhotonArts, "AssaultRifle_PA05_Target"},
                                         effects->None, enemy->GetTargetCursorTransform()->Position(), {})
            : nullptr;
    // A mark is added even if no effect could be made. Run takes the number of marks as the index
    // of the next target, so leaving one out would try the same enemy again in the next step.
    marks.push_back({enemy, shown, KillAtEnd(shown)});
    actor->PlayOnce("05_item_a_rifle_pa5_rock");
  }
  // They show in front of the bodies: a part of the way to the camera, which grows every ten metres.
  void PlaceMarks() {
    static constexpr float parts[]{0.3f, 0.35f, 0.4f, 0.5f, 0.65f, 0.7f, 0.8f};
    const BattleCam* camera = GameSystem::battleCam;
    for (auto& [enemy, shown, held] : marks) {
      if (!enemy) held = nullptr;
      if (!enemy || !shown || !camera) continue;
      const Vec3 place = enemy->GetTargetCursorTransform()->Position(), eye = camera->object->Position();
      // The distance in tens picks the part, and the last one serves for all that is further. At
      // 25 from the camera the index is 2, so the mark moves 0.4 of the way, 10 towards the
      // camera; at 75 the index 7 is cut to 6.
      const auto tens = std::min(static_cast<std::size_t>(Distance(place, eye) / 10), std::size(parts) - 1);
      shown->object->Position(Lerp(place, eye, parts[tens]));
    }
  }

  Sequence Run() override {
    co_await Cue("SearchStart");
    const auto targets = Choose();
    PlayerAnim& anime = actor->entityAdapter.Anime();
    // Only looks for the cue and leaves it there, since the loop after the search has to take it.
    for (float time = 0; time <= searchFor && !Has("Shoot");) {
      time += GameSystem::GetGameDeltaSecond();
      // One mark every thirtieth of a second, and at most one a step. Six need a little more than
      // 0.2 seconds, and the step that crosses the default searchFor still runs, so the sixth gets
      // in.
      if (marks.size() < targets.size() && time * 30 > static_cast<float>(marks.size() + 1))
        MarkNext(targets[marks.size()]);
      PlaceMarks();
      // Holds the clip just before its end, so that it can't run out while the search goes on.
      anime.SetCurAnimStatNormalizedTime(std::min(anime.GetCurAnimStatNormalizedTime(), 0.95f));
      co_await NextStep;
    }
    Section(1);
    for (; !Take("Shoot"); co_await NextStep) PlaceMarks();
    OneShot("AssaultRifle_PA05_Muzzle", actor->entityAdapter.MuzzleNode());
    Launch(New<SeekingBullets>(targets), actor->entityAdapter.Muzzle());
    // Has no end of its own: the marks follow the enemies until the owner drops the coroutine.
    for (;; co_await NextStep) PlaceMarks();
  }

  std::vector<Mark> marks;
};

}  // namespace

PHOTON_ART(PA_AssaultRifle1, Grenade)
PHOTON_ART(PA_AssaultRifle2, BurstFire)
PHOTON_ART(PA_AssaultRifle3, FanBlast)
PHOTON_ART(PA_AssaultRifle4, HoverBarrage)
PHOTON_ART(PA_AssaultRifle5, HomingEmission)
