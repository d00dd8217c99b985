/*
 * Casts techniques from a chip and watches what they do to enemies placed around the player. A
 * test picks one with Choose, places enemies with Target, taps the chip and lets frames pass, then
 * compares what each enemy has lost. The table of cases runs through two suites that differ only
 * in the charge times in their content. Other tests start attacks of their own to look at bullets
 * and at the limit of attacks alive at once. Choose has to come before the tap, since it also
 * restarts the chips.
 */
#include "battle/fighter.hpp"
#include "battle/techniques/technique_table.hpp"
#include "battle/techniques/volley.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "character/player_figure.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/records/regulation_technique.hpp"
#include "definitions/utility.hpp"
#include "enemies/target_collection.hpp"
#include "engine/render.hpp"
#include "support/allocations.hpp"

namespace {
// Places in the table of powers, which is filled by index and not by technique ID.
enum Row { Shifta = 2, Deband = 5, Resta = 13 };
constexpr int Burn = 1;

// All of them gather strength for half a second, or only Gi Zan does. Those that help have their powers.
template <bool AreAllCharged>
void AddTechniques(Battlefield::Content& content) {
  using namespace Contents::Regulation;
  TE_ChargeParameter::Format charges;
  for (int element = 0; element < 6; ++element)
    for (uint32_t number = 1; number <= 7; ++number) {
      // The IDs are built from the element and a number from 1 to 7: element 0 gives 1001 to 1007,
      // element 5 gives 6001 to 6007.
      const uint32_t id = static_cast<uint32_t>(element + 1) * 1000 + number;
      if (!AreAllCharged && id != static_cast<uint32_t>(SpAttackID::TEC_Gizan)) continue;
      auto& row = charges.Information.emplace_back();
      row.SpAttackID = id;
      row.Attribute = element;
      row.ChargeTime = 0.5f;
    }
  TE_BaseParameter::Format powers;
  // Has to reach past the highest index written below, which is 13 for Resta. Rows that nobody
  // changes keep a power of 1.
  powers.Information.resize(23);
  for (auto& row : powers.Information) {
    row.Power = 1;
    row.AttributeID = -1;
  }
  powers.Information[Shifta].Power = 1.5f;
  powers.Information[Deband].Power = 1.25f;
  // A tenth of the HP limit for each healing: 100 of 1000.
  powers.Information[Resta].Power = 0.1f;
  Element_AbnormalVeltraneCustom::Format ailments;
  auto& burn = ailments.Information.emplace_back();
  burn.ID = Burn;
  burn.ElType = 1;
  // Long enough that the burn cannot run out by itself while HealsAndCures waits for its cure.
  burn.Duration = 60;
  burn.ActivePercentage = 100;
  content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, ailments);
  content.Add(Contents::RegulationID::TE_ChargeParameter, charges)
      .Add(Contents::RegulationID::TE_BaseParameter, powers);
}

// Does nothing but take up one of the places for attacks.
struct Lasting : Attack {
  Lasting() : Attack({.life = 10000}) {}
};

// Bullets that spread out and seek an enemy each.
struct Swarm : Attack {
  Swarm() : Attack({.count = 0, .life = 100}) {}
  void Begin() override {
    TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
      // The bullets set out sideways and a little tilted, so they reach their enemies only by
      // turning.
      volley.Fire({.speed = 10, .life = 2, .turn = 720}, caster->entityAdapter.Node(ActorPartial::SkeletonNode::Spine),
                  Quat::Euler({-20, 90, 0}), &enemy);
    });
  }
  // The volley reckons in seconds, the attack in frames of 1/50 s.
  void Step(float frames) override { volley.Step(frames / 50); }
  // Bound to the attack that owns it, on whose behalf its bullets fly.
  Volley volley{*this};
};

// One that goes on from enemy to enemy.
struct Hunter : Swarm {
  // Replaces the 100 set by the constructor of Swarm. The bullet may fly for 4 s, which is 200
  // frames of 1/50 s.
  Hunter() { waves.life = 250; }
  void Begin() override {
    volley.Fire({.speed = 5, .life = 4, .turn = 720, .hits = 6, .hitsEvery = 0.4f, .chains = 30},
                caster->entityAdapter.Node(ActorPartial::SkeletonNode::Spine), {}, Target());
  }
};

// The player with a rod, which casts the technique of the chip in slot 2.
struct TechniqueTest : FighterTest {
  Ref<Chip> chip = Equip(ChipSlot::Slot2, {.CostCP = 10, .Function = FunctionID::Technic});

  // Takes a plain function, so that a derived fixture can hand over the other version of
  // AddTechniques before the battlefield is built.
  explicit TechniqueTest(void (*addContent)(Content&) = AddTechniques<false>) : FighterTest(addContent) {
    Wear(Definition::WeaponType::Rod);
    // Needed after each change of weapon; the tests with a Talis do the same after Wear.
    fighter.ReInitBattle();
  }
  void Choose(SpAttackID technique) {
    // The chip carries the technique as a float, which holds whole numbers of this size exactly.
    // StartChips follows so that the chips begin anew with it.
    chip->Static.FunctionParam1 = static_cast<float>(technique);
    StartChips();
  }
  // Hides the one of FighterTest to give the enemy so much HP that no test kills it.
  EnemyAct& Target(Vec3 place) {
    EnemyAct& enemy = FighterTest::Target(place);
    enemy.InitHP(1000000, 1000000);
    return enemy;
  }
  // Works only with the HP set in Target above; both numbers have to change together.
  static int64_t Lost(const EnemyAct& enemy) { return 1000000 - enemy.HP().Current; }
  // How often it suffers until everything has ended. It stays where it is.
  int CountHits(EnemyAct& enemy) {
    const Vec3 place = enemy.object->Position();
    int hits = 0;
    int64_t last = Lost(enemy);
    // The condition does the counting, so it has to run each frame. Putting the enemy back keeps a
    // blow that throws it from moving it out of reach of the next. Several blows in one frame
    // count as a single hit, since only a change of the total is seen. The end needs both an idle
    // fighter and no attack left, because attacks can outlive the cast. A negative result of Until
    // means that this never came.
    EXPECT_GE(Until([&] {
                enemy.object->Position(place);
                if (std::exchange(last, Lost(enemy)) != last) ++hits;
                return fighter.GetActID() == ActID::Idle && fighter.attacks.IsIdle();
              }),
              0);
    return hits;
  }
};

// One technique and the hits expected from it, as CountHits counts them.
struct Case {
  const char* name;
  SpAttackID id;
  int hits, charged;  // of an enemy right in front of the caster, with 50 CP left
  int poor;           // with none left
};
// Lets a failed test print the name of the case instead of its bytes.
std::ostream& operator<<(std::ostream& out, const Case& one) { return out << one.name; }

struct EachTechnique : TechniqueTest, testing::WithParamInterface<Case> {
  using TechniqueTest::TechniqueTest;
};
struct ChargedTest : TechniqueTest {
  ChargedTest() : TechniqueTest(AddTechniques<true>) {}
};
// Same cases as EachTechnique, but a suite of its own, because the content is fixed when the
// fixture is built.
struct EachCharged : EachTechnique {
  EachCharged() : EachTechnique(AddTechniques<true>) {}
};
// The columns are hits, charged and poor. NaFoie goes from 2 to 5 when charged. NaBarta hits 4
// times while there is CP to draw on and once when the cast took the last of it.
constexpr Case Cases[]{
    {"Foie", SpAttackID::TEC_Foie, 1, 1, 1},         {"GiFoie", SpAttackID::TEC_Gifoie, 2, 2, 2},
    {"NaFoie", SpAttackID::TEC_Nafoie, 2, 5, 2},     {"Barta", SpAttackID::TEC_Barta, 1, 1, 1},
    {"GiBarta", SpAttackID::TEC_Gibarta, 3, 3, 3},   {"NaBarta", SpAttackID::TEC_Nabarta, 4, 4, 1},
    {"Zonde", SpAttackID::TEC_Zonde, 1, 1, 1},       {"GiZonde", SpAttackID::TEC_Gizonde, 1, 1, 1},
    {"RaZonde", SpAttackID::TEC_Razonde, 1, 1, 1},   {"NaZonde", SpAttackID::TEC_Nazonde, 8, 8, 2},
    {"Zan", SpAttackID::TEC_Zan, 1, 1, 1},           {"GiZan", SpAttackID::TEC_Gizan, 1, 1, 1},
    {"SaZan", SpAttackID::TEC_Sazan, 3, 3, 3},       {"Grantz", SpAttackID::TEC_Grantz, 1, 5, 1},
    {"GiGrantz", SpAttackID::TEC_Gigrantz, 2, 6, 2}, {"IlGrantz", SpAttackID::TEC_Ilgrantz, 10, 10, 10},
    {"Megido", SpAttackID::TEC_Megido, 1, 1, 1},     {"GiMegido", SpAttackID::TEC_Gimegido, 1, 3, 1}};
// The names become part of the test names, so they may hold only letters, digits and underscores
// and must differ from each other.
const auto nameOf = [](const auto& info) { return std::string(info.param.name); };
INSTANTIATE_TEST_SUITE_P(All, EachTechnique, testing::ValuesIn(Cases), nameOf);
INSTANTIATE_TEST_SUITE_P(All, EachCharged, testing::ValuesIn(Cases), nameOf);
}  // namespace

TEST_P(EachTechnique, HitsEachTimeForItsPrice) {
  Choose(GetParam().id);
  EnemyAct& enemy = Target({0, 0, 2.5f});
  for (int time = 1; time <= 2; ++time) {
    // Setting the limit also fills the CP up, so each round begins with 60 and has 50 left after
    // the price of 10.
    Global::questPlayer->SetCPLimit(60);
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 50);
    EXPECT_EQ(CountHits(enemy), GetParam().hits);
    EXPECT_EQ(fighter.battleParameter.m_AtkParam.m_AttackAttr,
              Definition::Utility::GetTechniqueAttribute(GetParam().id));
  }
  // One CP short of the price, so the tap is refused. With exactly 10 it is accepted, and nothing
  // remains for techniques that go on drawing CP.
  Global::questPlayer->SetCPLimit(9);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
  Global::questPlayer->SetCPLimit(10);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(CountHits(enemy), GetParam().poor);
}

TEST_P(EachCharged, Hits) {
  Choose(GetParam().id);
  EnemyAct& enemy = Target({0, 0, 2.5f});
  // Leaves 50 CP after the cast, as in the test above, so that only the charge makes a difference.
  Global::questPlayer->SetCPLimit(60);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(CountHits(enemy), GetParam().charged);
}

TEST_F(TechniqueTest, HitsEverybodyAroundOnce) {
  Choose(SpAttackID::TEC_Gizan);
  // The wave reaches 3 and 6 units in both directions, but not 9.
  EnemyAct &near = Target({0, 0, 3}), &behind = Target({0, 0, -6}), &far = Target({0, 0, 9});
  for (int cast = 1; cast <= 2; ++cast) {
    Global::questPlayer->SetCPLimit(50);
    // The second cast starts from what the first has taken, so the loss has to grow beyond this.
    const int64_t before = Lost(near);
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(fighter.GetActID(), ActID::ChipTechnique);
    EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 40);
    ASSERT_GE(Until([&] { return Lost(near) > before; }), 0);
    // Taken at the first blow; whatever comes later, up to 60 frames after the cast, would show as
    // a second wave.
    const int64_t once = Lost(near);
    ASSERT_TRUE(Reaches(ActID::Idle));
    Frames(60);
    EXPECT_EQ(Lost(near), once) << "one wave";
    EXPECT_GT(Lost(behind), 0);
    EXPECT_EQ(Lost(far), 0);
  }
}

// The head of a large enemy is far from its middle.
TEST_F(TechniqueTest, StrikesWhereItIsAimed) {
  Choose(SpAttackID::TEC_Zonde);
  EnemyAct& enemy = Target({0, 0, 4});
  SceneObject::New("head", enemy.object)->localPosition = {0, 1, 12};
  // The aim moves to the head, 12 units in front of the enemy's own position, and a strike there
  // must still hurt the enemy.
  enemy.ChangeMarker("head");
  TapChip(ChipSlot::Slot2);
  EXPECT_GE(Until([&] { return Lost(enemy) > 0; }), 0);
}

TEST_F(TechniqueTest, GathersStrengthFirst) {
  Choose(SpAttackID::TEC_Gizan);
  EnemyAct& enemy = Target({0, 0, 3});
  TapChip(ChipSlot::Slot2);
  // The charge of 0.5 s is 30 frames at 60 a second, so a blow within that time would mean it was
  // skipped.
  EXPECT_GT(Until([&] { return Lost(enemy) > 0; }), 30);
  ASSERT_TRUE(Reaches(ActID::Idle));

  TapChip(ChipSlot::Slot2);
  // Ten of the 30 frames: the blow that follows meets the caster while it still gathers strength.
  Frames(10);
  auto blow = Blow(1, 100);
  blow.m_Type = BattleUtility::eDamageType::eBlowBack;
  fighter.Damage(blow, {}, 0);
  const int64_t lost = Lost(enemy);
  ASSERT_TRUE(Reaches(ActID::Idle));
  EXPECT_EQ(Lost(enemy), lost) << "a cast that was interrupted does nothing";
}

// The bullet strikes one enemy, its burst the others.
TEST_F(TechniqueTest, FliesToItsTargetAndBursts) {
  Choose(SpAttackID::TEC_Megido);
  EnemyAct &target = Target({0, 0, 8}), &beside = Target({3, 0, 9}), &behind = Target({0, 0, -8});
  TapChip(ChipSlot::Slot2);
  ASSERT_GE(Until([&] { return Lost(target) > 0; }), 60) << "it takes a while";
  // What the bullet alone has taken. If the burst struck the target as well, the loss would be
  // greater 60 frames later.
  const int64_t bullet = Lost(target);
  EXPECT_EQ(Lost(beside), 0);
  Frames(60);
  EXPECT_EQ(Lost(target), bullet);
  EXPECT_GT(Lost(beside), 0);
  EXPECT_EQ(Lost(behind), 0);
}

TEST_F(TechniqueTest, EndsWithTheBattle) {
  Choose(SpAttackID::TEC_Megido);
  EnemyAct& target = Target({0, 0, 8});
  TapChip(ChipSlot::Slot2);
  // The cast is over but the bullet still flies; it took 60 frames or more over this distance in
  // the test before. Leaving the battle has to remove it, and entering again must not bring it
  // back.
  ASSERT_TRUE(Reaches(ActID::Idle));
  fighter.ExitBattle();
  fighter.ReInitBattle();
  Frames(120);
  EXPECT_EQ(Lost(target), 0);
  EXPECT_TRUE(fighter.attacks.HasRoomFor(*New<Lasting>()));
}

// Eight at once: one more is refused before it is paid for.
TEST_F(TechniqueTest, NeedsRoomAndATarget) {
  Choose(SpAttackID::TEC_Sazan);
  Global::questPlayer->SetCPLimit(50);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle) << "nobody is there";
  Target({0, 0, 8});
  // Fills all eight places. The tap that follows leaves the CP at 50, so the room is checked
  // before the price is taken.
  for (int i = 0; i < 8; ++i) EXPECT_TRUE(fighter.attacks.Start(New<Lasting>(), fighter));
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 50);
  // With the places free again the same tap goes through, which shows that nothing else held it
  // back.
  fighter.attacks.CancelAll();
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::ChipTechnique);
}

TEST_F(TechniqueTest, ReachesEachEnemyWithEachWave) {
  Choose(SpAttackID::TEC_Sazan);
  EnemyAct& enemy = Target({0, 0, 8});
  TapChip(ChipSlot::Slot2);
  ASSERT_GE(Until([&] { return !fighter.attacks.IsIdle(); }), 0);
  std::vector<int> hits;
  int64_t last = 0;
  // Notes the frame of each blow, counted from the moment the attack began.
  for (int i = 0; i < 200; ++i, Frames(1)) {
    enemy.object->Position({0, 0, 8});  // each gust throws it back
    if (std::exchange(last, Lost(enemy)) != last) hits.push_back(i);
  }
  ASSERT_EQ(hits.size(), 3);
  EXPECT_LT(hits[0], 5) << "the first one comes at once";
  // The gusts are 12 frames apart, measured between the last two.
  EXPECT_NEAR(hits[2] - hits[1], 12, 1);
}

TEST_F(TechniqueTest, SendsBulletsAfterSeveralEnemies) {
  const std::array enemies{&Target({0, 0, 6}), &Target({6, 0, 0}), &Target({-5, 0, -5})};
  StartChips();
  Frames(60);
  fighter.attacks.Start(New<Swarm>(), fighter);
  Frames(2);
  // Starts two frames after the attack, so what its beginning allocates is not counted.
  Allocations allocations;
  Frames(10);
  EXPECT_EQ(allocations.Stop(), 0) << "while they fly";
  // With the 12 frames before, these make 122, just over the 2 s that the bullets live at 60
  // frames a second.
  Frames(110);
  for (const EnemyAct* enemy : enemies) EXPECT_GT(Lost(*enemy), 0);
}

TEST_F(TechniqueTest, BeginsWhereTheCardIs) {
  Wear(Definition::WeaponType::Talis);
  fighter.ReInitBattle();
  Choose(SpAttackID::TEC_Gizan);
  // The second one stands 4 to the side, where the thrown card does not touch it. It is also over
  // 12 units from the caster, and from there Gi Zan does not even reach 9, so it can be hurt only
  // if the wave begins at the card.
  EnemyAct &target = Target({0, 0, 12}), &beside = Target({4, 0, 12});
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Attack1);
  ASSERT_GE(Until([&] { return Lost(target) > 0; }), 0);
  EXPECT_EQ(Lost(beside), 0);
  // The throw has to come to the point where another action may cut it short; only then is the
  // chip tapped.
  ASSERT_GE(Until([&] { return fighter.actionParameter.cancel.ByAttack; }), 0);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::ChipTechnique);
  EXPECT_GE(Until([&] { return Lost(beside) > 0; }), 0);
  ASSERT_TRUE(Reaches(ActID::Idle));

  Choose(SpAttackID::TEC_Nafoie);
  // Behind the first target, 18 units from the caster.
  EnemyAct& behind = Target({0, 0, 18});
  Tap();
  ASSERT_GE(Until([&] { return fighter.actionParameter.cancel.ByAttack; }), 0);
  TapChip(ChipSlot::Slot2);
  EXPECT_GE(Until([&] { return Lost(behind) > 0; }), 0) << "flames where the card was";
}

// It waits where a technique has met it, for a second after the cast.
TEST_F(TechniqueTest, StopsTheCard) {
  Wear(Definition::WeaponType::Talis);
  fighter.ReInitBattle();
  Choose(SpAttackID::TEC_Gizan);
  Target({0, 0, 19});
  // A reference to the weapon's own handle, so it follows the card and turns false when the card
  // is gone.
  const Handle<SceneObject>& card = fighter.entityAdapter.weapon->card;
  Tap();
  // The handle has to be valid before the technique begins, or there would be no card to stop.
  ASSERT_GE(Until([&] { return card && fighter.actionParameter.cancel.ByAttack; }), 0);
  TapChip(ChipSlot::Slot2);
  Frames(2);
  const Vec3 place = card->Position();
  // The card has not come to the enemy at 19, so it was the technique that stopped it.
  EXPECT_LT(place.z, 15);
  ASSERT_TRUE(Reaches(ActID::Idle));
  ASSERT_TRUE(card);
  EXPECT_EQ(card->Position(), place);
  // A second is 60 frames, counted from the end of the cast.
  EXPECT_NEAR(Until([&] { return !card; }), 60, 2);
}

// Which are no cards.
TEST_F(TechniqueTest, ThrowsCardsAfterBombs) {
  Wear(Definition::WeaponType::Talis);
  fighter.ReInitBattle();
  Equip(ChipSlot::Slot3, {.Terget = Definition::TergetID::Terget,
                          .Function = FunctionID::DamageBom,
                          .FunctionParamType1 = Definition::FunctionParamTypeID::Attack,
                          .FunctionParam1 = 1000});
  StartChips();
  EnemyAct& far = Target({0, 0, 28});
  // The bomb goes first. The throw after it has to find its way to 28 units as if no bomb had been
  // there.
  TapChip(ChipSlot::Slot3);
  ASSERT_TRUE(Reaches(ActID::Idle));
  Tap();
  Frames(1);
  // CountHits begins with the present loss, so only blows after the throw are counted.
  EXPECT_EQ(CountHits(far), 2);
}

TEST_F(TechniqueTest, VanishesWhileItAvoids) {
  Target({0, 0, 8});
  // Refers to the live colour of the weapon's material, so each read shows the present frame.
  const float& alpha = character.Figure->Part(PlayerFigure::Weapon)->Add<MeshRenderer>()->material.color.a;
  // Twice, so that the full alpha has to be restored for the second time as well.
  for (int time = 1; time <= 2; ++time) {
    input.RequestFlick(Inputter::Player, Direct::Left);
    EXPECT_GE(Until([&] { return alpha < 0.5f; }), 0);
    // Comes while the weapon is faded and has to be ignored: the fighter stays in the move to the
    // left.
    input.RequestFlick(Inputter::Player, Direct::Right);
    Frames(1);
    EXPECT_EQ(fighter.GetActID(), ActID::AvoidL) << "not before it is back";
    ASSERT_TRUE(Reaches(ActID::Idle));
    Frames(1);
    EXPECT_EQ(alpha, 1);
  }
}

TEST_F(TechniqueTest, LeapsToTheNearestOthers) {
  Choose(SpAttackID::TEC_Gizonde);
  // From the first one the others are about 2.2, 3.6, 5.7 and 14 away, and the two nearest are
  // struck. Were the bolt to go on from the second one, it would find the fourth (3.6) nearer than
  // the third (5.1).
  const std::array enemies{&Target({0, 0, 5}), &Target({2, 0, 6}), &Target({-3, 0, 7}), &Target({4, 0, 9}),
                           &Target({0, 0, 19})};
  TapChip(ChipSlot::Slot2);
  CountHits(*enemies[0]);
  const std::array areStruck{true, true, true, false, false};
  for (std::size_t i = 0; i < enemies.size(); ++i) EXPECT_EQ(Lost(*enemies[i]) > 0, areStruck[i]) << i;
}

// A large one has parts, to which the bolt leaps as to others.
TEST_F(ChargedTest, LeapsFromPartToPart) {
  Choose(SpAttackID::TEC_Gizonde);
  EnemyAct& boss = Target({0, 0, 9});
  // Four parts take four blows in the same frame. CountHits sees the total change once, while the
  // loss of 4 tells how many there were.
  AddParts(boss, 4);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(CountHits(boss), 1) << "all at the same moment";
  EXPECT_EQ(Lost(boss), 4) << "each of them costs 1";
}

TEST_F(TechniqueTest, SlidesThroughEverybody) {
  Choose(SpAttackID::TEC_Barta);
  // Two stand in the line of the cast, up to 18 units away; the third is 5 units beside it and
  // must stay unhurt.
  EnemyAct &first = Target({0, 0, 4}), &last = Target({0, 0, 18}), &aside = Target({5, 0, 8});
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(CountHits(first), 1);
  EXPECT_GT(Lost(last), 0);
  EXPECT_EQ(Lost(aside), 0);
}

TEST_F(TechniqueTest, FallsOnTheTargetAndBurnsAround) {
  Choose(SpAttackID::TEC_Nafoie);
  // Both others are about 6 units from the target, yet only the one behind it burns, so the flames
  // do not come back towards the caster.
  EnemyAct &target = Target({0, 0, 12}), &between = Target({0, 0, 6}), &beyond = Target({1, 0, 18});
  // Picks the far one as the target, although another stands nearer to the caster.
  fighter.selector.focus.TargetEnemyIndex = target.ManagedIndex;
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(CountHits(target), 2);
  EXPECT_EQ(Lost(between), 0) << "the ball flies over it";
  EXPECT_GT(Lost(beyond), 0);
}

// It comes back as long as it lives. A third one ends the first.
TEST_F(TechniqueTest, HuntsOneAfterTheOther) {
  Choose(SpAttackID::TEC_Ilmegido);
  const std::array enemies{&Target({0, 0, 6}), &Target({6, 0, 0}), &Target({-5, 0, -5})};
  TapChip(ChipSlot::Slot2);
  EXPECT_GE(CountHits(*enemies[0]), 2);
  for (const EnemyAct* enemy : enemies) EXPECT_GT(Lost(*enemy), 0);

  // The references keep the attacks, so they can still be asked whether they live after the
  // fighter has dropped them.
  std::array<Ref<Attack>, 3> bullets;
  for (auto& bullet : bullets) {
    // Built by hand instead of by a tap, to have hold of each one. The technique, the slot and the
    // aim are set before Start.
    bullet = MakeTechnique(SpAttackID::TEC_Ilmegido);
    bullet->info.SetTechnicID(SpAttackID::TEC_Ilmegido);
    bullet->chip = ChipSlot::Slot2;
    fighter.Aim(*bullet);
    EXPECT_TRUE(fighter.attacks.Start(bullet, fighter));
  }
  // The start of the third has ended the oldest; two may live side by side.
  EXPECT_FALSE(bullets[0]->IsAlive());
  EXPECT_TRUE(bullets[1]->IsAlive() && bullets[2]->IsAlive());
}

TEST_F(TechniqueTest, ComesBackToALargeOneAlone) {
  EnemyAct &boss = Target({0, 0, 4}), &beside = Target({8, 0, 4});
  // The bullet has to come back to the large one and leave the other alone, which stands 8 units
  // beside it.
  AddParts(boss, 2);
  StartChips();
  fighter.attacks.Start(New<Hunter>(), fighter);
  EXPECT_GE(CountHits(boss), 3);
  EXPECT_EQ(Lost(beside), 0);
}

TEST_F(TechniqueTest, ComesBackToWhomItHasNotHurt) {
  EnemyAct& enemy = Target({0, 0, 4});
  StartChips();
  // For 60 frames the bullet can do no harm. It must not be used up by that, and has to hit at
  // least twice once the protection ends.
  enemy.m_bInvincibleCounter = true;
  fighter.attacks.Start(New<Hunter>(), fighter);
  Frames(60);
  ASSERT_EQ(Lost(enemy), 0);
  enemy.m_bInvincibleCounter = false;
  EXPECT_GE(CountHits(enemy), 2);
}

TEST_F(TechniqueTest, LastsAsLongAsItsCasterHoldsIt) {
  Choose(SpAttackID::TEC_Nazonde);
  EnemyAct& enemy = Target({0, 0, 3});
  TapChip(ChipSlot::Slot2);
  ASSERT_GE(Until([&] { return Lost(enemy) > 0; }), 0);
  Frames(60);
  // The cast alone takes 10 of 100 CP, so anything below 90 was drawn while it went on.
  EXPECT_LT(Global::questPlayer->GetCurrentCP(), 90);
  input.RequestFlick(Inputter::Player, Direct::Back);
  Frames(2);
  EXPECT_EQ(fighter.GetActID(), ActID::AvoidB);
  // Avoiding ends the attack together with the cast, and the 60 frames after it cost the enemy
  // nothing more.
  EXPECT_TRUE(fighter.attacks.IsIdle());
  const int64_t lost = Lost(enemy);
  Frames(60);
  EXPECT_EQ(Lost(enemy), lost);
}

// The friend and the ghost have CP of their own for it.
TEST_F(TechniqueTest, EndsForPartnersToo) {
  // Without a price no lack of CP can end the technique, so it has to stop by itself. CountHits
  // waits for that end and finds 7 hits, and the CP of the player stay at 100.
  fighter.config.IsConsumeCP = false;
  Choose(SpAttackID::TEC_Nabarta);
  EnemyAct& enemy = Target({0, 0, 3});
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(CountHits(enemy), 7);
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 100);
}

// Both as long as the chip's ability.
TEST_F(TechniqueTest, RaisesAttackAndDefence) {
  chip->Static.EndTiming = Definition::EndTimingID::TimeProgress;
  // The effect lasts 5 s, which are 300 frames: it still holds after 180 and is gone after 120
  // more.
  chip->Static.CoolTimeSupportType = 5;
  Target({0, 0, 5});
  const auto& battle = fighter.battleParameter;
  for (const auto& [technique, ratio, power] :
       {std::tuple(SpAttackID::TEC_Shifta, &battle.m_AtkParam.m_SupportRatio, 1.5f),
        std::tuple(SpAttackID::TEC_Deband, &battle.m_RcvParam.m_SupportRatio, 1.25f)}) {
    Choose(technique);
    TapChip(ChipSlot::Slot2);
    // The lambda copies the pointer, not the ratio, so each frame reads the present value.
    // Comparing exactly is sound, as 1.5 and 1.25 have exact floats.
    ASSERT_GE(Until([&, ratio = ratio, power = power] { return *ratio == power; }), 0);
    Frames(180);
    EXPECT_EQ(*ratio, power);
    Frames(120);
    EXPECT_EQ(*ratio, 1);
  }
}

TEST_F(TechniqueTest, HealsAndCures) {
  Choose(SpAttackID::TEC_Resta);
  Target({0, 0, 5});
  auto& points = *Global::questPlayer;
  // The first healing gives 850 + 100 = 950; the second would give 1050 and is held at the limit
  // of 1000.
  points.PointCurrent.HP = 850;
  TapChip(ChipSlot::Slot2);
  ASSERT_GE(Until([&] { return points.GetCurrentHP() > 850; }), 0);
  EXPECT_EQ(points.GetCurrentHP(), 950);
  Frames(90);
  EXPECT_EQ(points.GetCurrentHP(), 1000) << "a second time";
  points.PointCurrent.HP = 500;
  TapChip(ChipSlot::Slot2);
  ASSERT_GE(Until([&] { return points.GetCurrentHP() > 500; }), 0);
  // Falls between the first and the second healing, so the second one meets a player without HP.
  points.PointCurrent.HP = 0;
  Frames(90);
  EXPECT_EQ(points.GetCurrentHP(), 0) << "only a revival helps the fallen";
  // Gives the player HP again, so that the next technique can be cast.
  points.PointCurrent.HP = 500;

  Choose(SpAttackID::TEC_Anti);
  EXPECT_TRUE(fighter.statusAilment.m_AttributeStatus.CalculationStatus(Burn, 100));
  // The burn was only accepted so far; it becomes active in the frames that follow.
  Frames(5);
  EXPECT_TRUE(fighter.statusAilment.m_AttributeStatus.IsActiveState());
  TapChip(ChipSlot::Slot2);
  EXPECT_GE(Until([&] { return !fighter.statusAilment.m_AttributeStatus.IsActiveState(); }), 0);
}
