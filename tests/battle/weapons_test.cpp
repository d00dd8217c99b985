/*
 * Plays the weapons frame by frame and checks their strikes, arts, shots, effects, sounds and
 * models. A typical test puts a weapon in the hands with Take, places an enemy with Dummy, begins
 * an attack with Tap or Use, and steps the game with Until or Reaches until something is seen. A
 * result of 0 or more from Until is read as the condition having come true. The fighter, the input
 * and the global managers are shared by the steps of a test, so loops over weapons kill the old
 * enemy and call Take again where leftovers would disturb the next round.
 */
#include "battle/actor/battle_actor_ai.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/fighter.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/records/regulation_equipment.hpp"
#include "engine/camera.hpp"
#include "engine/particle_system.hpp"
#include "engine/render.hpp"

using Definition::WeaponType;

// Inherits the constructors so that a derived fixture can pass its own function for filling the
// content.
struct WeaponTest : FighterTest {
  using FighterTest::FighterTest;

  // The battle is begun again after the change of weapon, and the character goes back to the
  // origin, since arts move it while enemies are placed at absolute positions. The trace covers
  // only failures inside this call, so loops add their own.
  void Take(WeaponType weapon) {
    SCOPED_TRACE(static_cast<int>(weapon));
    Wear(weapon);
    fighter.ReInitBattle();
    player->Position({});
    player->Rotation({});
    Frames(2);
  }
  // An enemy that can take everything.
  EnemyAct& Dummy(Vec3 place) {
    EnemyAct& enemy = Target(place);
    // Tests compare with this very number to see whether an enemy was hurt. Change it here and
    // there together.
    enemy.InitHP(1000000000, 1000000000);
    return enemy;
  }
  // The arts of a weapon have IDs one after another.
  static std::vector<SpAttackID> Arts(SpAttackID first, int count) {
    std::vector<SpAttackID> arts;
    // First ID 10 and count 3 would give 10, 11 and 12.
    for (int i = 0; i < count; ++i) arts.push_back(static_cast<SpAttackID>(static_cast<int>(first) + i));
    return arts;
  }
  static int LastingEffects() {
    const auto all = Global::particleEffectManager->object->GetAllBelow<ParticleSystem>();
    // Only looping systems count, as the others run out by themselves and would blur the
    // comparison before and after an art.
    return static_cast<int>(std::count_if(all.begin(), all.end(), [](auto* one) { return one->isLooping; }));
  }
  static bool IsShown(std::string_view effect) {
    // An effect that was not yet created and one that is switched off both count as not shown.
    const SceneObject* shown = Global::particleEffectManager->object->FindBelow(effect);
    return shown && shown->IsActiveSelf();
  }
  // Uses an art through a chip in the second slot. The limit of 50 and the cost of 20 leave 30 CP,
  // a number that tests check.
  void Use(SpAttackID art) {
    auto chip = Equip(ChipSlot::Slot2, {.CostCP = 20, .Function = FunctionID::PhotonArts});
    // The art has to be in the chip before StartChips. The parameter is a float, which holds whole
    // numbers of this size exactly.
    chip->Static.FunctionParam1 = static_cast<float>(art);
    StartChips();
    Global::questPlayer->SetCPLimit(50);
    TapChip(ChipSlot::Slot2);
  }
};

// The arts of a row are the IDs from first to first + arts - 1.
struct Armed {
  WeaponType weapon;
  SpAttackID first;
  int arts;
};
// Three tests walk through this table, so a row added here must also win a fight by itself and
// survive fast tapping. Rods, wands and talises have no row.
constexpr Armed Weapons[]{{WeaponType::Sword, SpAttackID::PA_Sword1, 5},
                          {WeaponType::WiredLance, SpAttackID::PA_WiredLance, 4},
                          {WeaponType::Partizan, SpAttackID::PA_Partizan, 4},
                          {WeaponType::TwinDagger, SpAttackID::PA_TwinDagger, 4},
                          {WeaponType::DoubleSaber, SpAttackID::PA_DoubleSaver, 4},
                          {WeaponType::Knuckle, SpAttackID::PA_Knuckle, 5},
                          {WeaponType::GunSlash, SpAttackID::PA_GunSlash, 4},
                          {WeaponType::AssaultRifle, SpAttackID::PA_AssaultRifle1, 5},
                          {WeaponType::Launcher, SpAttackID::PA_Luncher, 4},
                          {WeaponType::TwinMachineGun, SpAttackID::PA_TwinSubMachingun, 4},
                          {WeaponType::Katana, SpAttackID::PA_Katana, 4},
                          {WeaponType::BulletBow, SpAttackID::PA_BulletBow, 4},
                          {WeaponType::JetBoots, SpAttackID::PA_JetBoots1, 4},
                          {WeaponType::DualBlade, SpAttackID::PA_DualBlade1, 4}};

// Every art strikes, ends, costs its CP once, and leaves the character on the ground. What it has sent out may follow.
TEST_F(WeaponTest, UseTheirPhotonArts) {
  for (auto& [weapon, first, count] : Weapons) {
    Take(weapon);
    for (SpAttackID art : Arts(first, count)) {
      SCOPED_TRACE(static_cast<int>(art));
      // Counted anew for each art, before the enemy and the effects of the art are there.
      const int before = LastingEffects();
      EnemyAct& enemy = Dummy({0, 0, 2.5f});
      Use(art);
      EXPECT_EQ(fighter.GetActID(), ActID::ChipPhotonArts);
      EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 30);
      // The end of the action is awaited before the hit, because a shot may land after the
      // character is idle. A hit that came earlier satisfies the next condition at once.
      ASSERT_TRUE(Reaches(ActID::Idle));
      EXPECT_GE(Until([&] { return enemy.HP().Current < 1000000000; }), 0) << "no hit";
      EXPECT_NE(fighter.battleParameter.m_AtkParam.m_HitmarkType, BattleUtility::eHitmarkType::eNone);
      EXPECT_GE(Until([&] { return player->Position().y == 0 && fighter.attacks.IsIdle(); }), 0);
      // Less than before is fine, too: something older may have faded meanwhile.
      EXPECT_GE(Until([&] { return LastingEffects() <= before; }), 0) << "an effect stays";
      enemy.Kill();
      Take(weapon);
    }
  }
}

TEST_F(WeaponTest, KatanasAreSheathedWithSparksAfterTheirDraw) {
  Take(WeaponType::Katana);
  Dummy({0, 0, 2.5f});
  Use(SpAttackID::PA_Katana);
  // The second name is looked for only once the first was seen, which checks their order.
  for (const char* effect : {"Katana_Slash", "Katana_Noutou"})
    EXPECT_GE(Until([&] { return IsShown(effect); }), 0) << effect;
}

// Each slash looks as its turn in the art wants.
TEST_F(WeaponTest, ArtsShowTheirSlashesOneAfterAnother) {
  const struct {
    WeaponType weapon;
    SpAttackID art;
    // The number is appended to this prefix, so "Sword_PA05_Locus0" gives "Sword_PA05_Locus01"
    // first. A zero belongs here only where the names of the effects have one.
    std::string slash;
    int count;
  } arts[]{{WeaponType::Sword, SpAttackID::PA_Sword3, "Sword_PA05_Locus0", 3},
           {WeaponType::TwinDagger, SpAttackID::PA_TwinDagger2, "TwinDagger_PA08_Slash", 5},
           {WeaponType::DoubleSaber, SpAttackID::PA_DoubleSaver2, "DoubleSaber_PA04_Combo", 6},
           {WeaponType::Katana, SpAttackID::PA_Katana2, "Katana_PA04_Slash0", 2}};
  for (const auto& row : arts) {
    Take(row.weapon);
    Dummy({0, 0, 2.5f});
    Use(row.art);
    // Waiting for one slash after the other fails if a slash is over before its predecessor
    // appears.
    for (int i = 1; i <= row.count; ++i) {
      const std::string slash = row.slash + std::to_string(i);
      EXPECT_GE(Until([&] { return IsShown(slash); }), 0) << slash;
    }
    EXPECT_TRUE(Reaches(ActID::Idle));
  }
}

// Who catches nobody has nobody to whirl about.
TEST_F(WeaponTest, LanceEndsWithItsThrow) {
  Take(WeaponType::WiredLance);
  // The nearer enemy is caught and the farther one is not. Of clips, only whether it is more than
  // 1 matters.
  for (const auto& [distance, clips] : {std::pair{3.0f, 3}, {15.0f, 1}}) {
    EnemyAct& enemy = Dummy({0, 0, distance});
    Use(SpAttackID::PA_WiredLance);
    const int frames = Until([&] { return fighter.GetActID() == ActID::Idle; });
    EXPECT_EQ(frames > 60, clips > 1);
    // Without this, an art that never ends would pass at the far distance, since a negative result
    // is not above 60 either.
    EXPECT_GT(frames, 0);
    enemy.Kill();
    Take(WeaponType::WiredLance);
  }
}

TEST_F(WeaponTest, LancesLetGoOfWhomTheLastStrikeMisses) {
  Take(WeaponType::WiredLance);
  EnemyAct& enemy = Dummy({0, 0, 3});
  Use(SpAttackID::PA_WiredLance4);
  // Stealth must come after the grip. Earlier, the art could not catch the enemy, and there would
  // be nothing to let go of.
  ASSERT_GE(Until([&] { return enemy.m_bHold; }), 0);
  enemy.SetStealth(true);
  EXPECT_TRUE(Reaches(ActID::Idle));
  EXPECT_FALSE(enemy.m_bHold);
}

TEST_F(WeaponTest, ArrowsStrikeEachEnemyWhereItIsWeak) {
  Take(WeaponType::BulletBow);
  EnemyAct &target = Dummy({0, 0, 4}), &behind = Dummy({0, 0, 8});
  // The 0 marks the weak place: the first entry is fire, the second ice. So the same art must
  // change its attribute between the two enemies.
  target.m_RcvParam.m_BaseResistAttr = {0, 1, 1, 1, 1, 1};
  behind.m_RcvParam.m_BaseResistAttr = {1, 0, 1, 1, 1, 1};
  // Both are equal, so the choice can't come from what the player is better at.
  Global::questPlayer->Attribute.Fire = Global::questPlayer->Attribute.Ice = 50;
  auto& attacker = fighter.battleParameter.m_AtkParam;
  attacker.m_WepMax = {250, 250, 250};
  Use(SpAttackID::PA_BulletBow2);
  const auto suffers = [this](const EnemyAct& enemy) {
    return Until([&] { return enemy.HP().Current < 1000000000; }) >= 0;
  };
  // Each hit writes its attribute into the same attacker parameters. It has to be read right after
  // the hit, before the next arrow replaces it.
  ASSERT_TRUE(suffers(target));
  EXPECT_EQ(attacker.m_AttackAttr, Definition::MagicAttribute::Fire);
  ASSERT_TRUE(suffers(behind));
  EXPECT_EQ(attacker.m_AttackAttr, Definition::MagicAttribute::Ice);
}

// Far away it is weaker, and everybody suffers where he is weak.
TEST_F(WeaponTest, ALaserStrikesEachEnemyWhereItStands) {
  Take(WeaponType::Launcher);
  // From here the enemies are 8 and 37 away, so that only the far one is beyond the full strength
  // of the laser.
  player->Position({0, 0, -18});
  EnemyAct &near = Dummy({0, 0, -10}), &far = Dummy({0, 0, 19});
  near.m_RcvParam = {.m_BaseResistAttr = {0, 1, 1, 1, 1, 1}};
  far.m_RcvParam = {.m_BaseResistAttr = {1, 0, 1, 1, 1, 1}};
  Global::questPlayer->Attribute.Fire = 50;
  Global::questPlayer->Attribute.Ice = 20;
  auto& attacker = fighter.battleParameter.m_AtkParam;
  attacker.m_Base = {5000, 5000, 5000};
  // With equal bounds the share of the weapon is not left to chance, and the damage can be
  // computed.
  attacker.m_WepMin = attacker.m_WepMax = {100, 100, 100};
  attacker.m_Skill = 0;
  Use(SpAttackID::PA_Luncher2);
  // The far enemy is awaited, and both losses are read in that same frame. A later strike would
  // add to them.
  ASSERT_GE(Until([&] { return far.HP().Current < 1000000000; }), 0);
  const double weapon = 100 * 1.15;
  // Fire 50 gives the factor 1.5: (5000 + 115 + 172.5) / 5 = 1057.5. The margin of 1 allows for
  // whole HP.
  EXPECT_NEAR(1000000000 - near.HP().Current, (5000 + weapon + weapon * 1.5) / 5, 1);
  // Ice 20 gives 1.2, and the distance takes off 30 percent: (5000 + 115 + 138) / 5 * 0.7 =
  // 735.42.
  EXPECT_NEAR(1000000000 - far.HP().Current, (5000 + weapon + weapon * 1.2) / 5 * 0.7, 1);
}

TEST_F(WeaponTest, WinByThemselves) {
  auto* ai = SceneObject::New("AutoBattle")->Add<Battle::BattleActorAI>();
  // The AI acts through the same input as a finger would, so it takes the way of a real player.
  ai->Initialize(input, fighter.stateNotifier);
  ai->ScriptRecordLoad();
  for (auto& armed : Weapons) {
    SCOPED_TRACE(static_cast<int>(armed.weapon));
    Take(armed.weapon);
    auto& attacker = fighter.battleParameter.m_AtkParam;
    attacker.m_Base = attacker.m_WepMin = attacker.m_WepMax = {250, 250, 250};
    // Wounds from the last fight must not decide this one.
    Global::questPlayer->PointCurrent.HP = 1000;
    EnemyAct& enemy = Add(1534, {0, 0, 8});
    ai->Activate();
    // The limit turns a weapon that can't win into a failure instead of an endless loop.
    for (int i = 0; i < 3600 && !enemy.IsDeadHP(); ++i) Frames(1);
    EXPECT_TRUE(enemy.IsDeadHP());
    EXPECT_TRUE(fighter.IsAlive());
    // Otherwise the AI would go on giving input while the next weapon is taken.
    ai->Deactivate();
  }
}

// The next attack of a combo waits for the hits of the last.
TEST_F(WeaponTest, StrikeHoweverFastOneTaps) {
  for (auto& armed : Weapons) {
    SCOPED_TRACE(static_cast<int>(armed.weapon));
    Take(armed.weapon);
    EnemyAct& enemy = Dummy({0, 0, 2.5f});
    // Each round mixes a short press, its release and a tap, so that input arrives in the midst of
    // strikes as well as between them.
    for (int i = 0; i < 40; ++i) {
      input.RequestTrg(Inputter::Player);
      Frames(2);
      input.RequestRelease(Inputter::Player);
      Tap();
      Frames(1);
    }
    EXPECT_LT(enemy.HP().Current, 1000000000);
    // Hurting the enemy is not enough: the hurried input must not leave the character stuck in its
    // combo.
    EXPECT_TRUE(Reaches(ActID::Idle));
    enemy.Kill();
  }
}

// Their strikes push an enemy away. The character follows, so that all of them hit.
TEST_F(WeaponTest, FollowWhomTheyPushAway) {
  constexpr struct {
    WeaponType weapon;
    SpAttackID art;
    int strikes;
  } rows[]{{WeaponType::Sword, SpAttackID::PA_Sword2, 3},
           {WeaponType::Partizan, SpAttackID::PA_Partizan, 6},
           {WeaponType::TwinDagger, SpAttackID::PA_TwinDagger2, 7},
           {WeaponType::DoubleSaber, SpAttackID::PA_DoubleSaver, 4},
           {WeaponType::DoubleSaber, SpAttackID::PA_DoubleSaver2, 10},
           {WeaponType::Knuckle, SpAttackID::PA_Knuckle, 5}};
  for (auto& row : rows) {
    SCOPED_TRACE(static_cast<int>(row.art));
    Take(row.weapon);
    // Slightly out of reach, so the character has to close the gap from the first strike on. The
    // range is read after Take because it is that of the weapon now worn.
    EnemyAct& enemy = Dummy({0, 0, fighter.entityAdapter.GetAttackRange() + 0.3f});
    Use(row.art);
    // Grows by one at most in a frame. Two strikes in the same frame would count as one.
    int losses = 0;
    int64_t last = enemy.HP().Current;
    EXPECT_GE(Until([&] {
                if (std::exchange(last, enemy.HP().Current) != last) ++losses;
                return fighter.GetActID() == ActID::Idle;
              }),
              0);
    EXPECT_EQ(losses, row.strikes);
    enemy.Kill();
  }
}

// A blade for each hand. That of a katana leaves its sheath only for a strike.
TEST_F(WeaponTest, AreInTheHands) {
  const auto isAt = [&](const char* piece, ActorPartial::SkeletonNode::ID hand) {
    // The weapon is read at each call, as Take replaces it between the checks.
    const SceneObject* model = fighter.entityAdapter.weapon->object->FindBelow(piece);
    return model && model->IsActive() && Distance(model->Position(), fighter.entityAdapter.Node(hand)) < 0.01f;
  };
  using enum ActorPartial::SkeletonNode::ID;
  Take(WeaponType::TwinDagger);
  EXPECT_TRUE(isAt("wp_td_r_01", RWeapon));
  EXPECT_TRUE(isAt("wp_td_l_01", LWeapon));
  Take(WeaponType::Katana);
  Target({0, 0, 2});
  // The blade rests at the left hand, in its sheath, until the attack frames begin.
  EXPECT_TRUE(isAt("wp_kt_r", LWeapon));
  Tap();
  EXPECT_GE(Until([&] { return fighter.actionParameter.m_bInAttackFrame; }), 0);
  EXPECT_TRUE(isAt("wp_kt_r", RWeapon));
  ASSERT_TRUE(Reaches(ActID::Idle));
  // The blade is looked at one frame after the character is idle, when it is back in its place.
  Frames(1);
  EXPECT_TRUE(isAt("wp_kt_r", LWeapon));
  EXPECT_TRUE(isAt("wp_kt_l", LWeapon));
}

TEST_F(WeaponTest, PointAtTheEnemyWhenTheyStrike) {
  for (auto weapon : {WeaponType::Sword, WeaponType::Partizan, WeaponType::DoubleSaber, WeaponType::GunSlash,
                      WeaponType::Rod, WeaponType::Wand, WeaponType::Katana}) {
    Take(weapon);
    EnemyAct& enemy = Target({0, 0, 1.5f});
    Tap();
    ASSERT_GE(Until([&] { return fighter.actionParameter.m_bInAttackFrame; }), 0);
    const SceneObject& hand = *fighter.entityAdapter.nodes.Nodes[ActorPartial::SkeletonNode::RWeapon];
    // The lowest value that the product of two directions can have, so the first frame replaces
    // it.
    float ahead = -1;
    // Keeps the best value of the strike: the weapon may sweep, but must point ahead in at least
    // one attack frame. 0.95 allows about 18 degrees.
    for (; fighter.actionParameter.m_bInAttackFrame; Frames(1))
      ahead = std::max(ahead, Dot(hand.Rotation() * -Forward, player->Rotation() * Forward));
    EXPECT_GT(ahead, 0.95f) << static_cast<int>(weapon);
    enemy.Kill();
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

// The heads of wired lances fly to an enemy that stands apart, and come back.
TEST_F(WeaponTest, ReachFarOnWires) {
  Take(WeaponType::WiredLance);
  Target({0, 0, 5});
  const SceneObject& head = *fighter.entityAdapter.weapon->object->FindBelow("wp_wl_r_01");
  const auto distance = [&] {
    return Distance(head.Position(), fighter.entityAdapter.Node(ActorPartial::SkeletonNode::RWeapon));
  };
  EXPECT_LT(distance(), 0.01f);
  Tap();
  // Half the way to the enemy is enough to tell a flying head from one that is merely swung in the
  // hand.
  EXPECT_GE(Until([&] { return distance() > 2.5f; }), 0);
  ASSERT_TRUE(Reaches(ActID::Idle));
  Frames(1);
  EXPECT_LT(distance(), 0.01f);
}

struct WeaponModelTest : WeaponTest {
  // Static because the base constructor takes it before the object of this class exists.
  static void AddModels(Content& content) {
    using namespace Contents::Regulation;
    WeaponSpecific::Format boots;
    boots.Information.emplace_back().VernierEff_Name = "eff_wp_jetb_com_red_lp01";
    WeaponAttachmentSetting::Format places;
    auto& daggers = places.Information.emplace_back();
    daggers.WeaponType = static_cast<int>(WeaponType::TwinDagger);
    daggers.NodeDrawL = ActorPartial::SkeletonNode::LForearm;
    // Only the drawn left blade gets a node. The other four places stay at -1.
    daggers.NodeDrawR = daggers.LocateTidyL = daggers.LocateTidyR = daggers.NodeParts = -1;
    content.Add(Contents::RegulationID::WeaponSpecific_JetBoots, boots)
        .Add(Contents::RegulationID::WeaponAttachmentSetting, places);
  }
  WeaponModelTest() : WeaponTest(AddModels) {}
};
TEST_F(WeaponModelTest, HangWhereTheirRecordsSay) {
  Take(WeaponType::TwinDagger);
  const SceneObject& left = *fighter.entityAdapter.weapon->object->FindBelow("wp_td_l_01");
  // Without the record this blade is at LWeapon, as AreInTheHands shows, so the forearm can only
  // come from the record.
  EXPECT_LT(Distance(left.Position(), fighter.entityAdapter.Node(ActorPartial::SkeletonNode::LForearm)), 0.01f);
}
// The record of a model says what burns behind it. Nothing does while it is put away.
TEST_F(WeaponModelTest, BurnWhileTheyAreDrawn) {
  Take(WeaponType::JetBoots);
  // The one name in the record makes two effects. They need a while to appear, but after the
  // weapon is put away they must be gone at once, without another frame.
  EXPECT_GE(Until([&] { return CountEffects() == 2; }), 0);
  fighter.entityAdapter.weapon->UpdateAttach(fighter.entityAdapter.nodes, false);
  EXPECT_EQ(CountEffects(), 0);
}

TEST_F(WeaponTest, WeakenOnALongWay) {
  const Falloff& rifle = GetWeaponParam(WeaponType::AssaultRifle).Shots;
  constexpr struct {
    float distance, rate;
  } rows[]{{0, 1}, {20, 1}, {20.05f, 0.9f}, {25, 0.9f}, {25.1f, 0.8f}, {50, 0.4f}, {50.1f, 0.25f}, {900, 0.25f}};
  for (auto& row : rows) EXPECT_EQ(rifle.At(row.distance), row.rate) << row.distance;
  // Weapons without such a loss answer 1 however far it is.
  EXPECT_EQ(GetWeaponParam(WeaponType::Sword).Shots.At(900), 1);
}

// An avoid during these arts becomes the weapon's own.
TEST_F(WeaponTest, DodgeInTheirOwnWay) {
  // The same weapon can appear with several outcomes: the art and the direction decide whether the
  // flick becomes a special action, an ordinary avoid, or is ignored as in the last row.
  constexpr struct {
    WeaponType weapon;
    SpAttackID art;
    Direct way;
    ActID action;
  } rows[]{{WeaponType::TwinMachineGun, SpAttackID::PA_TwinSubMachingun2, Direct::Left, ActID::SpecialAction},
           {WeaponType::TwinMachineGun, SpAttackID::PA_TwinSubMachingun2, Direct::Front, ActID::AvoidF},
           {WeaponType::BulletBow, SpAttackID::PA_BulletBow4, Direct::Right, ActID::SpecialAction},
           {WeaponType::Launcher, SpAttackID::PA_Luncher4, Direct::Back, ActID::SpecialAction},
           {WeaponType::DualBlade, SpAttackID::PA_DualBlade4, Direct::Back, ActID::SpecialAction},
           {WeaponType::Katana, SpAttackID::PA_Katana4, Direct::Back, ActID::AvoidB},
           {WeaponType::Katana, SpAttackID::PA_Katana, Direct::Back, ActID::ChipPhotonArts}};
  for (auto& row : rows) {
    SCOPED_TRACE(static_cast<int>(row.art));
    Take(row.weapon);
    EnemyAct& enemy = Dummy({0, 0, 4});
    Use(row.art);
    // A flick before this moment would be too early to tell anything about the kind of dodge.
    ASSERT_GE(Until([&] { return fighter.actionParameter.cancel.ByAvoid; }), 0);
    const Vec3 before = player->Position();
    // Goes up by one with each dodge, so the difference shows whether the action counted as one.
    const uint32_t avoids = fighter.m_AvoidID;
    input.RequestFlick(Inputter::Player, row.way);
    Frames(1);
    EXPECT_EQ(fighter.GetActID(), row.action);
    EXPECT_TRUE(Reaches(ActID::Idle));
    if (row.action != ActID::ChipPhotonArts) {
      EXPECT_EQ(fighter.m_AvoidID, avoids + (row.weapon == WeaponType::Launcher ? 0 : 1));  // whose step is an attack
      EXPECT_GT(Distance(before, player->Position()), 1);
    }
    enemy.Kill();
  }
}

TEST_F(WeaponTest, GunSlashBecomesAGunAndABladeAgain) {
  Take(WeaponType::GunSlash);
  EnemyAct& enemy = Dummy({0, 0, 12});
  // The first touch of two fingers makes it a gun, the second a blade. The loop ends with the
  // blade, which the art below depends on.
  for (const bool isGun : {true, false}) {
    input.RequestTwoTouch(Inputter::Player);
    Frames(1);
    EXPECT_EQ(fighter.GetActID(), ActID::TwoTouchAction);
    ASSERT_TRUE(Reaches(ActID::Idle));
    EXPECT_EQ(fighter.entityAdapter.Anime().IsGunMode(), isGun);
    EXPECT_EQ(fighter.entityAdapter.weapon->object->FindBelow("wp_gs_r_02")->IsActive(), isGun);
    // The enemy is 12 away, out of reach for the blade.
    EXPECT_EQ(fighter.IsInAttackStartRange(), isGun) << "a gun reaches everywhere";
  }
  // An art that needs the gun gives it back.
  Use(SpAttackID::PA_GunSlash2);
  Frames(2);
  EXPECT_TRUE(fighter.entityAdapter.Anime().IsGunMode());
  // The art has to undo its own change: the fighter had the blade in hand when it began.
  ASSERT_TRUE(Reaches(ActID::Idle));
  EXPECT_FALSE(fighter.entityAdapter.Anime().IsGunMode());
  EXPECT_LT(enemy.HP().Current, 1000000000);
}

// It flies when the finger is lifted, and harder when it was held long enough.
TEST_F(WeaponTest, BowIsDrawn) {
  Take(WeaponType::BulletBow);
  EnemyAct& enemy = Dummy({0, 0, 8});
  const auto shoot = [&](bool isFull) {
    const int64_t before = enemy.HP().Current;
    const auto shown = CountEffects();
    input.RequestTrg(Inputter::Player);
    // Both shots are held for the same 90 frames. What makes the second a full one is the delayed
    // trigger sent before the release.
    Frames(90);
    EXPECT_EQ(CountEffects(), shown + 2) << "light around the archer";
    EXPECT_EQ(fighter.GetActID(), ActID::Attack1);
    EXPECT_EQ(enemy.HP().Current, before) << "still drawn";
    if (isFull) input.RequestDelayTrg(Inputter::Player);
    input.RequestRelease(Inputter::Player);
    EXPECT_TRUE(Reaches(ActID::Idle));
    // The arrow may still be flying when the archer is idle, so the loss is read later.
    Frames(60);
    return before - enemy.HP().Current;
  };
  const int64_t plain = shoot(false);
  EXPECT_GT(plain, 0);
  EXPECT_GT(shoot(true), 0);

  input.RequestTrg(Inputter::Player);
  Frames(90);
  // No release is sent here. The draw must end all the same, or the character would stand with a
  // drawn bow forever.
  input.RequestTwoTouch(Inputter::Player);
  EXPECT_TRUE(Reaches(ActID::Idle)) << "a second finger ends the touch of the first";
}

// The laser burns CP until there are none.
TEST_F(WeaponTest, LaserLastsAsLongAsTheCP) {
  Take(WeaponType::Launcher);
  Dummy({0, 0, 8});
  Use(SpAttackID::PA_Luncher2);
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 30);
  // Stands beside the line of fire, which runs along z.
  SceneObject::New("Eye")->Add<Camera>()->object->localPosition = {9, 1, 0};
  float reach = 0;
  ASSERT_GE(Until([&] {
              // Searches the vertices of the drawn meshes for the farthest z during the whole
              // burning. The target stands at 8, so a beam that ended there would stay well below
              // 15.
              for (auto* picture : Global::particleEffectManager->object->GetAllBelow<MeshRenderer>())
                for (Vec3 corner : picture->mesh.vertices)
                  reach = std::max(reach, picture->object->Position().z + corner.z);
              return Global::questPlayer->GetCurrentCP() == 0;
            }),
            0);
  EXPECT_GT(reach, 15) << "one sees it go through the target";
  // The art is still running in the frame in which the CP reach zero, and ends only afterwards.
  EXPECT_EQ(fighter.GetActID(), ActID::ChipPhotonArts);
  EXPECT_TRUE(player->FindBelow("05_item_launcher_pa11_2")) << "it hums";
  EXPECT_TRUE(Reaches(ActID::Idle));
}

TEST_F(WeaponTest, OnlyHummingWaitsWhileThePlayerIsPaused) {
  Take(WeaponType::Launcher);
  fighter.PlayOnce("05_item_launcher");
  const Running hum = fighter.Play("05_item_launcher_pa11");
  const auto sounds = [this](const char* sound) { return player->FindBelow(sound)->IsActive(); };
  Frames(2);
  GameSystem::PauseOn(GameSystem::Pause::PLAYER, *player);
  // Long enough for the single sound to end although the player is paused. The hum is still there,
  // as its time stands still.
  Frames(60);
  EXPECT_FALSE(sounds("05_item_launcher"));
  EXPECT_TRUE(sounds("05_item_launcher_pa11"));
  GameSystem::PauseOff();
  // The same number of frames without the pause does end the hum.
  Frames(60);
  EXPECT_FALSE(sounds("05_item_launcher_pa11"));
}

// The heavy one only carries its eight explosions. Others bend toward a target that steps aside.
TEST_F(WeaponTest, RocketsReachTheirTarget) {
  Take(WeaponType::Launcher);
  EnemyAct& enemy = Dummy({0, 0, 8});
  Use(SpAttackID::PA_Luncher3);
  std::vector<int64_t> losses;
  int64_t last = enemy.HP().Current;
  ASSERT_GE(Until([&] {
              // Puts the enemy back each frame, so that being pushed can't carry it out of the
              // later explosions.
              enemy.object->Position({0, 0, 8});
              if (const int64_t lost = std::exchange(last, enemy.HP().Current) - last; lost > 0) losses.push_back(lost);
              // The attacks are idle before the launch as well, so a loss is required first.
              return !losses.empty() && fighter.attacks.IsIdle();
            }),
            0);
  // Stops the test here on a wrong number, since the next line reads two entries.
  ASSERT_EQ(losses.size(), 8);
  // If the rocket hurt by itself, the first loss would differ from the second.
  EXPECT_EQ(losses[0], losses[1]) << "the rocket itself does nothing";

  enemy.object->Position({0, 0, 14});
  Use(SpAttackID::PA_Luncher4);
  // After this time nothing has landed yet, so the enemy can step aside while the rockets are in
  // the air.
  Frames(62);
  EXPECT_EQ(enemy.HP().Current, last);
  // It suffers from the rockets, and from the fields where they have burst.
  for (int loss = 0; loss < 4; ++loss) {
    last = enemy.HP().Current;
    EXPECT_GE(Until([&] {
                // Keeps the enemy 8 to the side. Rockets that flew straight on would pass it.
                enemy.object->Position({8, 0, 9});
                return enemy.HP().Current < last;
              }),
              0);
  }
}

// Those that have met only who can't be hurt come back, too.
TEST_F(WeaponTest, ShotsAroundComeBackUnlessTheyHurt) {
  Take(WeaponType::TwinMachineGun);
  EnemyAct& enemy = Dummy({0, 0, 2.5f});
  Use(SpAttackID::PA_TwinSubMachingun4);
  EXPECT_GE(Until([&] {
              // Set again in each pass until the shots are out, so that their first meetings do no
              // harm.
              enemy.m_bDisableDamage = true;
              return !fighter.attacks.IsIdle();
            }),
            0);
  enemy.m_bDisableDamage = false;
  EXPECT_GE(Until([&] { return enemy.HP().Current < 1000000000; }), 0);
}

TEST_F(WeaponTest, EffectsEndWithAnArtThatIsBrokenOff) {
  Take(WeaponType::Sword);
  Dummy({0, 0, 12});
  const auto before = CountEffects();
  Use(SpAttackID::PA_Sword3);
  // More than one new effect, as the glow alone would not show that the trail ends, too.
  ASSERT_GE(Until([&] { return CountEffects() > before + 1; }), 0) << "the blade glows and leaves a trail";
  fighter.SetNextAction(ActID::Damage);
  Frames(2);
  // Exactly as many as before: the art had no chance to clean up at its regular end.
  EXPECT_EQ(CountEffects(), before);
}

// The blast belongs to the rocket: whoever has been struck by one is safe from the other.
TEST_F(WeaponTest, OneShotHurtsALargeEnemyOnce) {
  Take(WeaponType::Launcher);
  EnemyAct& boss = Dummy({0, 0, 12});
  // More parts give one rocket and its blast several places to strike the same enemy.
  AddParts(boss, 2);
  int losses = 0;
  int64_t last = boss.HP().Current;
  Tap();
  ASSERT_GE(Until([&] {
              if (std::exchange(last, boss.HP().Current) != last) ++losses;
              // A loss is required first because everything is idle at the start. Waiting for the
              // attacks as well leaves time for a wrong second loss.
              return losses > 0 && fighter.GetActID() == ActID::Idle && fighter.attacks.IsIdle();
            }),
            0);
  EXPECT_EQ(losses, 1);
}

// It comes down behind a target that has stepped aside, and bursts there.
TEST_F(WeaponTest, RocketsThatMissBurstOnTheGround) {
  Take(WeaponType::Launcher);
  EnemyAct &target = Dummy({0, 0, 6}), &behind = Dummy({4, 0, 10});
  Tap();
  ASSERT_GE(Until([&] {
              // Held low until the shot is out, so that the rocket is aimed downward and meets the
              // ground.
              target.object->Position({0, -0.6f, 6});  // a low one
              return !fighter.attacks.IsIdle();
            }),
            0);
  // Moved behind the player, where neither the rocket nor its blast can reach.
  target.object->Position({0, 0, -10});
  // This enemy stands 4 beside the line of fire, so it is the blast that has to hurt it.
  EXPECT_GE(Until([&] { return behind.HP().Current < 1000000000; }), 0);
  EXPECT_EQ(target.HP().Current, 1000000000);
}

// A shield stops what comes from the front, but not the blast behind it.
TEST_F(WeaponTest, BlastsReachBehindShields) {
  Take(WeaponType::Launcher);
  EnemyAct& target = Dummy({0, 0, 9});
  EnemyAct& soldier = Add(1503, {3.5f, 0, 6});
  soldier.SetStop(true);
  // The soldier has to stand in its idle pose before the first shot, not still be appearing.
  ASSERT_GE(Until([&] { return soldier.m_AnimBase.GetClip() == "idle"; }), 0);
  // The order matters: the shot at the soldier must leave its 1000 HP untouched, or the second
  // check would prove nothing. The shot at the target then bursts behind its shield.
  for (const EnemyAct* aim : {&soldier, &target}) {
    fighter.selector.focus.TargetEnemyIndex = aim->ManagedIndex;
    Tap();
    Frames(2);
    // Set by hand once the attack has begun and before the rocket leaves, so that the rocket is
    // the well timed one.
    fighter.battleParameter.attackParameter.m_bJustAttack = true;
    ASSERT_GE(Until([&] { return !fighter.attacks.IsIdle(); }), 0);
    EXPECT_GE(Until([&] { return fighter.attacks.IsIdle() && fighter.GetActID() == ActID::Idle; }), 0);
    EXPECT_EQ(soldier.HP().Current < 1000, aim == &target);
    EXPECT_FALSE(fighter.battleParameter.m_AtkParam.m_bJustAttack) << "only the rocket was well timed";
  }
}

// Who is hit in his stance strikes further, and chips learn of the hit all the same.
TEST_F(WeaponTest, CounterReachesFurtherOnceHit) {
  EnemyAct& enemy = Dummy({0, 0, 9});
  const int64_t all = enemy.HP().Current;
  // The first use is the comparison: without a hit the strike does not reach an enemy 9 away.
  Use(SpAttackID::PA_Sword5);
  EXPECT_TRUE(Reaches(ActID::Idle));
  EXPECT_EQ(enemy.HP().Current, all);
  Use(SpAttackID::PA_Sword5);
  // Gives the stance time to begin before the blow comes.
  Frames(10);
  fighter.Damage(*std::make_unique<BattleUtility::AttackerParam>(Blow(1)), {}, 0);
  // A single step, because the sound and the mark of the hit are looked for right after it.
  engine.Frame(1 / 60.0f);
  EXPECT_TRUE(player->FindBelow("05_item_sword_pa11"));
  EXPECT_TRUE(fighter.m_bDamage);
  EXPECT_TRUE(Reaches(ActID::Idle));
  EXPECT_LT(enemy.HP().Current, all);
}

TEST_F(WeaponTest, WiresLetGoOfTheDead) {
  Take(WeaponType::WiredLance);
  EnemyAct& enemy = Dummy({0, 0, 5});
  // Stays alive, so that the death of the held enemy does not leave the fight without enemies.
  Dummy({9, 0, 9});
  fighter.selector.focus.TargetEnemyIndex = enemy.ManagedIndex;
  Use(SpAttackID::PA_WiredLance4);
  ASSERT_GE(Until([&] { return fighter.actionParameter.IsTargetEnemyHoldingNow; }), 0);
  // With 1 HP left, the next strike of the art kills the enemy while it is held.
  enemy.InitHP(1, 1);
  ASSERT_GE(Until([&] { return enemy.IsDeadHP(); }), 0);
  // One frame is all that the character gets: it must not go on with the art around a dead enemy.
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
}

// Whatever weapon is in the hands by then.
TEST_F(WeaponTest, BootsLeaveARingAsLongAsTheyStrengthen) {
  Dummy({0, 0, 5});
  const auto before = CountEffects();
  // The buff is started directly, without boots, so the ring can depend only on the buff.
  fighter.battleParameter.buffs.playerExtendShifta.Start(1, 1.65f);
  Frames(50);
  EXPECT_EQ(CountEffects(), before + 1);
  // Requires at least 5 more frames, so a ring that vanished right after the check above would
  // fail.
  EXPECT_GE(Until([&] { return CountEffects() == before; }), 5);
}

// Even when the fight before has ended in the midst of a throw.
TEST_F(WeaponTest, CardsAreInTheHandWhenAFightBegins) {
  Take(WeaponType::Talis);
  Dummy({0, 0, 9});
  const SceneObject& cards = *fighter.entityAdapter.weapon->object;
  Tap();
  // The thrown cards are hidden in the hand. The battle is left at this very moment, before they
  // return.
  ASSERT_GE(Until([&] { return !cards.IsActive(); }), 0);
  fighter.ExitBattle();
  fighter.ReInitBattle();
  EXPECT_TRUE(cards.IsActive());
}

// A tornado goes on by itself, also after a grip. The next one does not double it.
TEST_F(WeaponTest, TornadoStaysAWhile) {
  Take(WeaponType::DoubleSaber);
  EnemyAct& enemy = Dummy({0, 0, 2.5f});
  // The second use comes while the first tornado may still be there.
  for (int i = 0; i < 2; ++i) {
    Use(SpAttackID::PA_DoubleSaver4);
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
  enemy.object->Position({0, 0, 2.5f});  // the art has thrown it back
  int64_t before = enemy.HP().Current;
  Frames(70);
  EXPECT_LT(enemy.HP().Current, before);
  before = enemy.HP().Current;
  // During the grip the tornado does no harm, but its time does not run out either: it hurts again
  // after 360 frames of waiting.
  fighter.OnBeginQTE();
  Frames(360);
  EXPECT_EQ(enemy.HP().Current, before);
  fighter.OnEndQTE(true);
  Frames(70);
  EXPECT_LT(enemy.HP().Current, before);
  // It must still come to an end by itself, or the attacks would never be idle again.
  EXPECT_GE(Until([&] { return fighter.attacks.IsIdle(); }), 0);
}
