/*
 * Checks what the battle's HUD displays by reading its texts, meters and pictures, without
 * comparing drawn images. The fixture sets a HUD over a battlefield, with small tables for a
 * poison, a voice, a companion and one ability name. Tests call the HUD or change the fight's
 * state, let frames pass and look parts up by path. Times are counted in frames of 1/60 second,
 * and many expectations lie just before or after a change.
 */
#include "battle/hud/battle_ui.hpp"

#include "base/log.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/hud/ailment_plate.hpp"
#include "battle/hud/chip_panel.hpp"
#include "content/records/regulation_companion.hpp"
#include "content/records/regulation_equipment.hpp"
#include "engine/camera.hpp"
#include "engine/render.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "model/item/chip.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "support/allocations.hpp"
#include "support/battlefield.hpp"
#include "support/screen_driver.hpp"
#include "ui/ui_meter.hpp"

namespace {
// A battle without its scene: the HUD over a player and an enemy.
struct HudTest : testing::Test, Battlefield {
  // Within the fixture this hides the engine's own Screen.
  struct Screen : Scene {
    Child<BattleUI> ui{world2D, "BattleUI"};
  };
  PlayerActBattle& fighter = Arm();
  ScreenDriver driver;
  BattleUI& ui = *SceneObject::New("Battle")->Add<Screen>()->ui;

  // A poison for a second.
  HudTest()
      : Battlefield([](Content& content) {
          Contents::Regulation::Element_AbnormalVeltraneCustom::Format table;
          auto& row = table.Information.emplace_back();
          row.ID = 1;
          row.ElType = 5;
          row.Duration = 1;
          row.ActivePercentage = 100;
          content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, table);
          Contents::Regulation::Gearmaid_VoiceAssign::Format voices;
          voices.Information.emplace_back().PlaySceneID = 7;
          content.Add(Contents::RegulationID::Gearmaid_VoiceAssign, voices);
          Contents::Regulation::EGearmaid_ChipBaseData::Format companions;
          // Makes number 1534 an enemy with a companion, which the tests of the cut-ins call for.
          companions.Information.emplace_back().EnemyServerID = 1534;
          content.Add(Contents::RegulationID::EGearmaid_ChipBaseData, companions);
        }) {
    Global::gearmaidVoiceManager = SceneObject::New("Voices")->Add<GearmaidVoiceManager>();
    StandInContent content;
    AddInterfaceTexts(content);
    auto id = New<Contents::Text::Assign::TypeInt>();
    // The number under which "Iron Will" is stored; TellsOneThingAtATime asks for it.
    id->Param = 5;
    Contents::Text::Name::Format abilities;
    auto& ability = abilities.Information.emplace_back();
    ability.Assign = Ref<Contents::Text::Base::Assign>(id);
    ability.Name = "Iron Will";
    content.text.Add(Contents::TextID::Name_Chip_ActiveName, abilities);
    // Comes after all additions, so that the texts added above are included.
    content.text.Deploy();
    auto* camera = SceneObject::New("BattleCamera")->Add<Camera>();
    camera->cullingMask = Layers::Solid();
    camera->depth = -10;
    // Behind and above the player. Whatever is at a z well below -7 is behind the camera, which
    // the damage numbers depend on.
    camera->object->localPosition = {0, 3.5f, -7};
    camera->object->localRotation = Quat::Euler({10, 0, 0});
    GameSystem::battleCam = camera->object->Add<BattleCam>();
    Frames(2);
  }
  EnemyAct& Stand(uint32_t number, Vec3 place, const char* name) {
    EnemyAct& enemy = Add(number, place);
    enemy.Name = name;
    enemy.SetStop(true);
    Frames(2);
    return enemy;
  }

  SceneObject* Part(std::string_view path) {
    // The part before the first slash may lie at any depth below the HUD; the rest must be the
    // exact way from there. The result is null if nothing is found, and the helpers below need a
    // path that exists.
    const auto slash = path.find('/');
    SceneObject* part = ui.object->FindBelow(path.substr(0, slash));
    return slash == path.npos || !part ? part : part->Find(path.substr(slash + 1));
  }
  bool Sees(std::string_view part) { return Part(part)->IsActive(); }
  std::string Text(std::string_view part) { return Part(part)->Get<TextMesh>()->text; }
  std::string Meter(std::string_view part) { return Part(part)->Get<UIMeter>()->ShownText(); }
  std::string Numbers() {
    std::string all;
    // Joined by blanks in the order of the tree, and empty when no number is there.
    for (auto* number : Part("DamageNumbers")->GetAllBelow<TextMesh>()) all += (all.empty() ? "" : " ") + number->text;
    return all;
  }

  BattleUI::ChipActionID FirstChip() { return Part("ChipPanel01")->Get<ChipPanel>()->action; }

  // Into the palette.
  Parameter::Item::Chip::BaseData& AddChip(int slot, const char* name, int cost) {
    auto chip = New<Parameter::Item::Chip::BaseData>();
    chip->Index = static_cast<uint64_t>(slot + 1);
    // Slot 0 gets number 7, slot 1 number 8, so chips in different slots don't replace each other
    // in the inventory.
    chip->ItemNO = static_cast<uint64_t>(slot + 7);
    chip->Dynamic.AbilityName = name;
    chip->Static.CostCP = cost;
    chip->Dynamic.LimitWeapon.fill(true);
    chip->Dynamic.LimitWeaponUnarmed = true;
    auto& equipment = *Global::player->Equipment;
    equipment.Inventory->Item.Set(chip);
    equipment.Palette[0].Chip[slot] = {.Enable = true, .ItemNO = chip->ItemNO};
    // The HUD takes over the palette here, so the chip has to be in it before. The returned
    // reference stays good because the inventory holds the chip.
    ui.ReloadChips();
    Frames(1);
    return *chip;
  }
};
}  // namespace

TEST_F(HudTest, ShowsWhomThePlayerFightsAndWhatIsLeft) {
  EXPECT_FALSE(Sees("EnemyHP"));
  EnemyAct& near = Stand(1534, {0, 0, 3}, "Gwanada");
  EnemyAct& far = Stand(1701, {4, 0, 9}, "Micda");
  Frames(2);
  EXPECT_EQ(Text("EnemyName"), "Gwanada  Lv 1");
  near.Damage_Fixed(300);
  // Exactly 30 percent is not yet a danger; 299 of 1000 is.
  Global::questPlayer->SetHPLimit(300);
  Frames(2);
  EXPECT_EQ(Meter("EnemyHP"), "700/1000");
  EXPECT_EQ(Meter("HP"), "300/1000");
  EXPECT_FALSE(Part("Danger/Glow")->Get<MeshRenderer>()->IsEnabled());
  Global::questPlayer->SetHPLimit(299);
  Global::questPlayer->SetCPLimit(40);
  Frames(1);
  EXPECT_TRUE(Part("Danger/Glow")->Get<MeshRenderer>()->IsEnabled());
  EXPECT_EQ(Meter("CP"), "40/100");

  // With the nearer enemy dead, the panel passes to the one that is left.
  near.Kill();
  Frames(3);
  EXPECT_EQ(Text("EnemyName"), "Micda  Lv 1");
  far.Kill();
  Frames(3);
  EXPECT_EQ(Text("EnemyName"), "Micda  Lv 1") << "the last one stays";
}

TEST_F(HudTest, AnotherTargetCanBeChosenWhereThereIsOne) {
  Stand(1534, {0, 0, 3}, "Gwanada");
  const auto& arrow = *Part("ArrowLeftButton")->Get<UIButton>();
  EXPECT_FALSE(arrow.AcceptsTouch()) << "touches there are attacks";
  Stand(1701, {4, 0, 9}, "Micda");
  EXPECT_TRUE(arrow.AcceptsTouch());
  const std::string& picture = Part("ArrowLeftButton/Arrow")->Get<AtlasSprite>()->atlasIdentifier;
  // The pressed look is temporary: still there after 10 frames, gone after 25.
  ui.ChangeArrowTexture(0);
  Frames(10);
  EXPECT_EQ(picture, "b_0005_3");
  Frames(15);
  EXPECT_EQ(picture, "b_0005_1");
}

TEST_F(HudTest, PartsOfALoneEnemyCanBeChosen) {
  Stand(1518, {0, 0, 12}, "Gwanada");
  EXPECT_TRUE(Part("ArrowLeftButton")->Get<UIButton>()->AcceptsTouch());
}

TEST_F(HudTest, TellsWhenTheBossOfARaidGivesWay) {
  Global::quest->IsRaidBossBattle = true;
  auto information = New<Parameter::Quest::RaidBoss>();
  information->CurrentHp = information->MaxHp = 1000;
  information->RepulseThreshold = 600;
  Global::quest->RaidBossInformation = information;
  EnemyAct& boss = Stand(1701, {4, 0, 9}, "Micda");
  EnemyAct& follower = Stand(1534, {0, 0, 3}, "Gwanada");
  // More than the threshold of 600, but a follower's loss must not move the boss's mark.
  follower.Damage_Fixed(700);
  Frames(2);
  // References to the live parts, so each check below reads their present state.
  const std::string& mark = Part("RaidBoss/Mark")->Get<AtlasSprite>()->atlasIdentifier;
  const Sprite& frame = *Part("RaidBoss/Frame")->Get<Sprite>();
  EXPECT_EQ(mark, "b_rgage_mark01");
  EXPECT_EQ(frame.color.a, 0);
  // Takes the boss from 1000 to 400, past the threshold. The frame is bright after 8 frames and
  // has faded after 48.
  boss.Damage_Fixed(600);
  Frames(8);
  EXPECT_EQ(mark, "b_rgage_mark02");
  EXPECT_GT(frame.color.a, 0.8f) << "it flashes";
  Frames(40);
  EXPECT_EQ(frame.color.a, 0);
}

TEST_F(HudTest, TellsWhatHitsAreWorth) {
  using BattleDamage::DamageTargetActor;
  EnemyAct& enemy = Stand(1534, {0, 0, 6}, "Gwanada");
  const BattleDamage::DamageDisplayRequestParameter hit{.hitPosition = enemy.object->Position(),
                                                        .damageValue = 12345678901,
                                                        .damageTargetActor = DamageTargetActor::Enemy};
  ui.RequestDamage(hit);
  Frames(1);
  // Values are cut off at ten digits, so 12345678901 becomes 9999999999.
  EXPECT_EQ(Numbers(), "9999999999");
  Frames(62);
  EXPECT_EQ(Numbers(), "");
  // A number this high up would rise into the enemy's panel, so its height is held below 170.
  ui.RequestDamage({.hitPosition = {0, 4, 6}, .damageValue = 1});
  Frames(59);
  EXPECT_LT(Part("DamageNumbers")->GetAllBelow<TextMesh>().at(0)->object->localPosition.y, 170)
      << "the enemy's panel is there";
  ui.ClearDisplayDamage();

  auto later = hit;
  later.damageValue = 7;
  // 0.4 seconds are 24 frames: the 7 is missing after 8 frames and there after 28.
  later.displayWaitSecond = 0.4f;
  ui.RequestDamage(later);
  ui.RequestDamage({.hitPosition = {0, 0, -20}, .damageValue = 8});  // behind the camera
  // Asked for together, the three would cover each other, so they appear one after another.
  for (int i = 1; i <= 3; ++i) ui.RequestCureHP({}, i, DamageTargetActor::Player);
  Frames(1);
  EXPECT_EQ(Numbers(), "1");
  Frames(7);
  EXPECT_EQ(Numbers(), "1 2") << "recoveries of one frame follow each other";
  Frames(20);
  EXPECT_EQ(Numbers(), "1 2 3 7");
  ui.ClearDisplayDamage();
  EXPECT_EQ(Numbers(), "");

  auto just = hit;
  just.damageValue = 1000;
  just.isJustAttack = true;
  ui.RequestDamage(just);
  // The number starts low and climbs: half of 1000 after 4 frames, all of it after 29.
  Frames(4);
  EXPECT_EQ(Numbers(), "500");
  Frames(25);
  EXPECT_EQ(Numbers(), "1000") << "it counts up";
}

TEST_F(HudTest, ListsWhatEnemiesGetWhenThePlayerLikesIt) {
  using BattleDamage::DamageTargetActor;
  ui.SetDamageDisplayLogMode(true);
  for (int i = 1; i <= 12; ++i) ui.RequestDamage({.damageValue = i, .damageTargetActor = DamageTargetActor::Enemy});
  Frames(10);
  // Ten lines is the most the list holds; 11 and 12 wait until lines above have gone.
  EXPECT_EQ(Numbers(), "1 2 3 4 5 6 7 8 9 10");
  Frames(1);
  EXPECT_EQ(Numbers(), "2 3 4 5 6 7 8 9 10") << "the others move up before the next one comes";
  Frames(14);
  EXPECT_EQ(Numbers(), "3 4 5 6 7 8 9 10 11 12");
  Frames(120);
  EXPECT_EQ(Numbers(), "");
  ui.RequestDamage({.damageValue = 13, .damageTargetActor = DamageTargetActor::Enemy});
  Frames(1);
  EXPECT_EQ(Numbers(), "13");
  // Above, two more lines took about 15 frames. At that pace the 90 that have to wait here would
  // need some 675, yet the last ones must be there after 65.
  for (int i = 0; i < 100; ++i) ui.RequestDamage({.damageValue = i, .damageTargetActor = DamageTargetActor::Enemy});
  Frames(65);
  EXPECT_TRUE(Numbers().ends_with("98 99")) << "a crowd's hits don't hold it up: " << Numbers();
}

TEST_F(HudTest, LetsTheShieldGrowWithTheGamesTime) {
  auto shield = [] { return Global::questPlayer->GetCurrentShieldHP(); };
  // Growing to 500 takes about a second, so half the time gives 250.
  ui.AnimationHPGauge(1, 500);
  Frames(30);
  EXPECT_NEAR(shield(), 250, 10);
  // The growth follows the game's time: during the pause the value has to stay where it is.
  GameSystem::PauseOn(GameSystem::Pause::World, *player);
  Frames(30);
  EXPECT_NEAR(shield(), 250, 10);
  GameSystem::PauseOff();
  // A second growth with a lower goal neither adds to the first nor pulls it down.
  ui.AnimationHPGauge(2, 400);
  Frames(70);
  EXPECT_EQ(shield(), 500) << "the higher one counts, and twice is not faster";
  EXPECT_TRUE(Sees("Shield"));
  ui.AnimationHPGauge(3, 900);
  Frames(10);
  // Removing them stops the growth at what has been reached. The shield neither falls back nor
  // climbs on towards 900.
  ui.RemoveHPGaugeAnim(2);
  ui.RemoveHPGaugeAnim(3);
  const int now = shield();
  Frames(30);
  EXPECT_EQ(shield(), now);
}

TEST_F(HudTest, ShowsNoMoreShieldThanAHitHasLeft) {
  auto& chip = AddChip(1, "Wall", 0);
  chip.Dynamic.AbilityType = 2;
  chip.Static = {.CostProbability = 100,
                 .PutTiming = Definition::PutTimingID::BattleStart,
                 .EndTiming = Definition::EndTimingID::EndOfBattle,
                 .Function = Definition::FunctionID::AtkPowerUp_Shield_MotionUp,
                 .FunctionParam2 = 30};
  ChipFunction::StartChipControl(*manager);
  Frames(10);
  // Damage is negative here. The hit falls after 10 frames, while the gauge is still growing, so
  // the goal has to sink from 300 to 200; otherwise the growth would give the lost 100 back.
  int64_t damage = -100, battleDamage = 0;
  EXPECT_TRUE(ChipFunction::SubShield(damage, battleDamage));
  Frames(70);
  EXPECT_EQ(Global::questPlayer->GetCurrentShieldHP(), 200);
}

TEST_F(HudTest, ShowsForHowLongAChipWorks) {
  using Slot = Definition::Item::ChipSlot;
  AddChip(0, "Rising Edge", 20);
  EXPECT_EQ(Text("ChipPanel01/Name"), "Rising Edge\nCP 20");
  EXPECT_EQ(Text("ChipPanel02/Name"), "Empty");
  ui.SetChipAction(Slot::Slot1, BattleUI::ChipActionID::Push);
  ui.CreateUseChipMovementEffect(Slot::Slot1, 9);
  Frames(1);
  EXPECT_EQ(Text("ChipPanel01/Name"), "Rising Edge\n9 s");
  ui.SetUseChipMovementEffect(Slot::Slot1, 8, false);
  Frames(1);
  EXPECT_EQ(Text("ChipPanel01/Name"), "Rising Edge\n8 s");
  EXPECT_EQ(FirstChip(), BattleUI::ChipActionID::Movement);
  // Ends the display. The call after it, without the final flag, must not bring it back.
  ui.SetUseChipMovementEffect(Slot::Slot1, 0, true);
  ui.SetUseChipMovementEffect(Slot::Slot1, 0, false);
  ui.CreateChipSealedIcon(Slot::Slot1);
  Frames(2);
  EXPECT_EQ(Text("ChipPanel01/Name"), "Rising Edge\nSealed");
  EXPECT_NE(FirstChip(), BattleUI::ChipActionID::Movement);
  ui.DestoryChipSealedIcon();
  Frames(1);
  EXPECT_EQ(Text("ChipPanel01/Name"), "Rising Edge\nCP 20");
  // So long a time stands for the rest of the battle, and the panel puts a word in place of the
  // seconds.
  ui.CreateUseChipMovementEffect(Slot::Slot1, 9999);
  ui.SetUseChipMovementEffect(Slot::Slot1, 9998, false);
  Frames(1);
  EXPECT_EQ(Text("ChipPanel01/Name"), "Rising Edge\nWorking") << "until the battle ends";
}

TEST_F(HudTest, ShowsWhetherAChipCanBeUsedNow) {
  using Action = BattleUI::ChipActionID;
  Stand(1534, {0, 0, 3}, "Gwanada");
  auto& chip = AddChip(0, "Rising Edge", 20);
  chip.Dynamic.AbilityType = 1;
  chip.Static.Function = Definition::FunctionID::ParamUp;
  // Called once the chip's type and function are set, since it starts the control with them.
  ChipFunction::StartChipControl(*manager);
  Frames(1);
  EXPECT_EQ(FirstChip(), Action::Possible);
  fighter.RequestTap();
  Frames(5);
  EXPECT_EQ(FirstChip(), Action::Impossible) << "the blow has to end first";
  // Waits at most 5 seconds for the blow to end. The check after the loop fails if it never does.
  for (int i = 0; i < 300 && FirstChip() != Action::Possible; ++i) Frames(1);
  EXPECT_EQ(FirstChip(), Action::Possible);
  // One less than the chip costs.
  Global::questPlayer->SetCPLimit(19);
  Frames(1);
  EXPECT_EQ(FirstChip(), Action::Impossible);
}

TEST_F(HudTest, TellsOneThingAtATime) {
  const int names = static_cast<int>(Contents::TextID::Name_Chip_ActiveName);
  // The last argument marks the text as important: the first announcement after it is held back,
  // the second replaces it.
  ui.EnableAbilityInformationText(names, 5, true);
  ui.InformAilment(static_cast<int>(BattleUtility::eAttributeState::ePoison), true);
  EXPECT_EQ(Text("Information/Text"), "Iron Will") << "an important one stays once";
  ui.InformAilment(AilmentPlate::Stun, false);
  EXPECT_EQ(Text("Information/Text"), "The enemy is stunned!");
  Frames(185);
  EXPECT_FALSE(Sees("Information/Text"));
}

TEST_F(HudTest, NamesAilmentsWhileTheyLast) {
  auto& enemy = Stand(1534, {0, 0, 6}, "Gwanada").m_StatusManager;
  // Player and enemy use the same kind of status manager, so both go through the same steps, and
  // each has its own plate.
  for (auto* status : {&fighter.statusAilment.m_AttributeStatus, &enemy}) {
    status->Init({1, 1, 1, 1, 1, 1, -1});
    ASSERT_TRUE(status->CalculationStatus(1, 100));
    status->Update(1);
  }
  Frames(1);
  EXPECT_EQ(Text("Ailment/Name"), "Poisoned");
  EXPECT_EQ(Text("EnemyAilment/Name"), "Poisoned");
  EXPECT_EQ(Text("Information/Text"), "The enemy is poisoned!");
  for (auto* status : {&fighter.statusAilment.m_AttributeStatus, &enemy}) status->ResetAllState();
  Frames(1);
  EXPECT_FALSE(Sees("Ailment"));
  EXPECT_FALSE(Sees("EnemyAilment"));
}

TEST_F(HudTest, CountsARaisedElementUp) {
  using enum Definition::MagicAttribute;
  ui.EnableAttrEffect(Fire, 10, 20);
  // Takes the place of the rise to 20 and is not added to it: the count ends at 30.
  ui.EnableAttrEffect(Fire, 10, 30);  // in its place
  ui.EnableAttrEffect(Ice, 0, 9999);
  Frames(10);
  EXPECT_EQ(Text("Fire/Value"), "10");
  Frames(70);
  EXPECT_EQ(Text("Fire/Value"), "30");
  // The elements take turns, so Ice is read only after Fire has had its time. Its 9999 are cut to
  // the greatest value the player can have.
  Frames(126);
  const int limit = Global::questPlayer->GetAttributeMaxValue(Ice);
  EXPECT_EQ(Text("Ice/Value"), std::to_string(limit));
  EXPECT_TRUE(Sees("Most")) << "it can't rise any further";
  ui.BattleEnd();
  Frames(1);
  EXPECT_EQ(Text("Element/Value"), "0");
  EXPECT_FALSE(Sees("Most"));
}

TEST_F(HudTest, CountsTimeDown) {
  ui.ResetCountdownTimer(90);
  Frames(1);
  EXPECT_EQ(Text("Countdown/Time"), "1:30");
  // 90 - 83.5 leaves 6.5, which is rounded to 6; 7.5 would become 8.
  Global::quest->BattleLapsedTime = 83.5f;
  Frames(1);
  EXPECT_EQ(Text("Countdown/Time"), "0:06") << "halves go to the even second";
  // More than the 90 seconds have passed, and the timer stops at 0 instead of going to -5.
  Global::quest->BattleLapsedTime = 95;
  Frames(1);
  EXPECT_EQ(ui.GetCountdownTimer(), 0);
}

// Each in turn, and again.
TEST_F(HudTest, WhatAppearsGoesAgain) {
  // The second round finds parts that were left on, or that can't be started again, by the first.
  for (int i = 0; i < 2; ++i) {
    ui.PlayGearmaidCutIn(3);
    Frames(20);
    EXPECT_TRUE(ui.IsPlayGearmaidCutIn());
    EXPECT_TRUE(Sees("CutIns/Picture"));
    Frames(120);
    EXPECT_FALSE(ui.IsPlayGearmaidCutIn());
    EXPECT_FALSE(Sees("CutIns/Picture"));
    ui.AskForKey(BattleManager::QTEParameter::Direct::Left, 0.5f);
    Frames(5);
    EXPECT_TRUE(ui.object->Find("Keys/Arrow")->Get<MeshRenderer>()->IsEnabled());
    ui.AcceptKey();
    // The result appears with the end of the keys and has to vanish by itself within a second,
    // together with the arrow.
    ui.EndKeys(true);
    Frames(2);
    EXPECT_EQ(Text("Keys/Result"), "Success!");
    Frames(60);
    for (auto* picture : ui.object->Find("Keys")->GetAllBelow<MeshRenderer>()) EXPECT_FALSE(picture->IsEnabled());
    EXPECT_FALSE(Sees("Keys/Result"));
    ui.PlayEnemyGearmaidDirection(1534);
    ui.PlayGearmaidCutIn(3);
    Frames(20);
    EXPECT_TRUE(Sees("CutIns/EnemyPicture"));
    EXPECT_TRUE(Sees("CutIns/Picture")) << "side by side";
    // Takes effect at once, without a frame in between. The player's companion is stopped too, so
    // that the next round starts with neither.
    ui.StopEnemyGearmaidDirection();
    EXPECT_FALSE(Sees("CutIns/EnemyPicture"));
    ui.StopGearmaidCutIn();
  }
}

// The auto battle starts chips until the film of a boss has begun.
TEST_F(HudTest, CompanionsStayOutOfFilms) {
  std::string errors;
  // The function refers to the local `errors`, so it is taken out again below before the test
  // ends.
  LogErrorsTo([&](std::string_view text) { errors += text; });
  // With the upper part of the HUD off, both requests must be dropped without a word in the log.
  ui.EnableUITop(false);
  ui.PlayGearmaidCutIn(3);
  ui.PlayEnemyGearmaidDirection(1534);
  LogErrorsTo(nullptr);
  EXPECT_EQ(errors, "");
  EXPECT_FALSE(ui.IsPlayGearmaidCutIn());
}

TEST_F(HudTest, ShowsTheFaceOfAFriendWhoIsCalled) {
  Stand(1534, {0, 0, 6}, "Gwanada");
  Global::quest->IsEnableShowBattleCutIn = true;
  EntityPlayer* companion = SceneObject::New("Friend")->Add<EntityPlayer>();
  Global::playerManager->supportUser = companion;
  companion->object->localPosition = {3, 0, 0};
  // The name looks like a markup tag. It must be written out as it is and not change the size of
  // the text.
  Global::friend_->Personal.CharacterName = "<size=90>Ada</size>";
  for (int i = 0; i < 2; ++i) {
    ui.PlayFriendCutIn();
    Frames(3);
    EXPECT_FALSE(ui.IsPlayGearmaidCutIn()) << "ailments are announced meanwhile";
    EXPECT_NE(Text("CutIns/Words").substr(0, 6), "<size=") << "a name is no tag";
    EXPECT_TRUE(Sees("CutIns/FaceCamera"));
    const SceneObject& camera = *Part("CutIns/FaceCamera");
    const Vec3 way = companion->object->Position() + Up * 0.08f - camera.Position();
    EXPECT_NEAR(Magnitude(way), 0.45f, 1e-4f);
    // `way` is 0.45 long, so a product above 0.44 means the camera looks at the face with an error
    // of no more than about 12 degrees.
    EXPECT_GT(Dot(camera.Rotation() * Forward, way), 0.44f);
    Frames(120);
    EXPECT_FALSE(Sees("CutIns/FaceCamera"));
  }
}

TEST_F(HudTest, TellsHowFarTheCrowdHasFallen) {
  // The first call sets the goal: 8 are left, so progress is 0 of 8. When 6 are left it is 2 of 8.
  ui.ShowSurvival(2, 12345, 8, 123456);
  Frames(1);
  EXPECT_EQ(Meter("Survival/Progress"), "0/8");
  ui.ShowSurvival(2, 12347, 6, 123456);
  Frames(1);
  EXPECT_EQ(Text("Survival/Phase"), "Phase 2");
  EXPECT_EQ(Text("Survival/Left"), "Still 6 to defeat");
  // Both counts have a limit for display: 12347 becomes 9,999, and 123456 points become 99,999.
  EXPECT_EQ(Text("Survival/Defeated"), "9,999 defeated");
  EXPECT_EQ(Text("Survival/SupportPoints"), "99,999 points");
  EXPECT_EQ(Meter("Survival/Progress"), "2/8");
}

// A battle runs on phones: what does not change costs no memory.
TEST_F(HudTest, NeedsNoMemoryWhileNothingChanges) {
  Stand(1534, {0, 0, 6}, "Gwanada");
  AddChip(0, "Rising Edge", 20);
  ui.ResetCountdownTimer(90);
  // Lets everything that appears or changes at the start settle, since only the quiet state has to
  // do without memory.
  Frames(60);
  // Collected before counting starts, because the list itself needs memory.
  const auto components = ui.object->GetAllBelow<Component>();
  Allocations allocations;
  for (auto* component : components) {
    // Called directly and not through the engine, so that only the HUD's own work is counted.
    component->OnFrame();
    component->OnLateFrame();
  }
  EXPECT_EQ(allocations.Stop(), 0);
}
