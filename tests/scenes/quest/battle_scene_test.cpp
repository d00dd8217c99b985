#include "scenes/quest/battle/battle_scene.hpp"

#include <gmock/gmock.h>
#include <utility>

#include "battle/actor/actor_sequence.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "character/player_figure.hpp"
#include "content/lookup.hpp"
#include "definitions/charged_item.hpp"
#include "definitions/system_error.hpp"
#include "enemies/enemy_manager.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/event_boss.hpp"
#include "engine/application.hpp"
#include "engine/platform.hpp"
#include "engine/scenes.hpp"
#include "model/item/chip.hpp"
#include "net/calls/account.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/purchase.hpp"
#include "net/result_id.hpp"
#include "resources/url.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "support/battlefield.hpp"
#include "support/screen_driver.hpp"

namespace {
using StateID = BattleScene::StateID;
using Definition::BattleEndID;

// A player with a sword on a quest, whose next battle is the one that a test wants.
struct BattleSceneTest : testing::Test {
  // Comes first because members are built in this order and destroyed in reverse: the engine and
  // the server keep their data in this folder until they are gone.
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path, .randomSeed = 7}};
  StandIn server{folder.path / "account.json"};
  ScreenDriver driver;
  GlobalQuest* quest = nullptr;

  BattleSceneTest() {
    SystemError::Clear();
    StandInContent content;
    AddInterfaceTexts(content);
    Battlefield::AddFigures(content.regulation);
    content.text.Deploy();
    content.regulation.Deploy();
    RegisterScenesAndTemplates();
    driver.waitsForServers = false;
    driver.patience = 5;
    Global::Create();
    Global::AnyInitializeSingleton();
    URL::CurrentServiceAPI = server.Url();
    const std::string address = server.Url().substr(0, server.Url().size() - 1);
    URL::UseServers(address, address);
    Scenes::Load("LobbyScene");
    driver.Frame();
    Global::comm->Call(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"));
    driver.Wait(1);
    Global::player->Login(server.account.userNo, "", server.account.character, server.account.details);

    quest = Global::quest.get();
    auto& points = *Global::questPlayer;
    points.StartSetting(false, false);
    // Tests count on these 1000 points: 5000 of damage are more than enough to fell the player,
    // and the shock waves of the survival test are subtracted from them.
    points.PointMaximum = points.PointCurrent = {.HP = 1000, .CP = 100};
    points.Status = {.Strike = 600, .FireArm = 600, .Technic = 600};
    PlayerManager& players = *Global::playerManager;
    players.CreatePlayer();
    // A figure is built over several frames. Its look is read and changed once it is ready, and
    // the second wait lets the sword arrive before a battle opens.
    Until([&] { return players.IsDonePreparation(); });
    FigureConfiguration look = *players.playerCharacter->Figure->GetConfiguration();
    look.WeaponType = Definition::WeaponType::Sword;
    look.WeaponAssign.IsExist = true;
    players.playerCharacter->Figure->Show(look);
    Until([&] { return players.IsDonePreparation(); });
  }
  // The address and the content databases are static. Left as they are, they would point the next
  // test to a server that is gone and to content that isn't its own.
  ~BattleSceneTest() override {
    URL::CurrentServiceAPI.clear();
    for (auto group : {Contents::ContentsID::Text, Contents::ContentsID::Regulation})
      Contents::General::Database::Of(group).Release();
  }

  // Replaces the whole encounter, so a test can open battle after battle. The one frame lets the
  // scene come up, without which Battle() would still find the old one.
  void Open(std::vector<uint32_t> enemies, int form = 0) {
    quest->Encount = New<Parameter::Enemy::Encount>();
    for (uint32_t number : enemies)
      quest->Encount->InformationList.push_back({.EnemyIDOrigin = number, .EnemyID = number, .Form = form});
    Scenes::Load("BattleScene");
    driver.Frame();
  }
  // Throws when another kind of scene is up. Once a battle may have ended, Leads is the one to
  // ask, as it compares names alone.
  BattleScene& Battle() { return dynamic_cast<BattleScene&>(*Scene::scene); }
  // Seconds until it happens; -1 when it doesn't.
  template <class Test>
  float Until(Test test, float limit = 20) {
    // Counts 60 frames for a second and tests before each frame, so what is true already gives 0.
    // That is a success and -1 a failure, hence callers compare with 0 instead of taking the
    // result for a bool. A limit of 20 means 1200 frames.
    for (int i = 0; i < limit * 60; ++i) {
      if (test()) return static_cast<float>(i) / 60;
      driver.Frame();
    }
    return -1;
  }
  // Compares the beginning, so a state with further text after its name counts too. Where nothing
  // may follow, tests compare the whole StateText().
  bool Reaches(std::string_view state) {
    return Until([&] { return Battle().StateText().starts_with(state); }) >= 0;
  }
  bool Leads(std::string_view scene, float limit = 60) {
    return Until([&] { return Scenes::ActiveName() == scene; }, limit) >= 0;
  }
};
}  // namespace

// The player strikes whatever is before them, until the scene has gone on.
TEST_F(BattleSceneTest, IsWonByTouchAgainAndAgain) {
  quest->IsQuestLast = true;
  // With IsQuestLast the battle leads to the quest's result, without it back to the field. The
  // flag is cleared at the end of the first round, so the second one takes the other way.
  for (const char* next : {"QuestResultScene", "FieldScene"}) {
    SCOPED_TRACE(next);
    quest->BattleDamage = 1000;  // in the battle before
    Open({101, 1534});
    ASSERT_TRUE(Reaches("Playable"));
    EXPECT_EQ(TargetCollection::Current().countOfLivingBody(), 2);
    // The limit of 500 touches ends the loop should the enemies never fall; the check of Victory
    // then fails.
    for (int i = 0; i < 500 && Battle().StateText().starts_with("Playable"); ++i) driver.Press("FlickTargetRect");
    EXPECT_EQ(Battle().battleManager->BattleEndID, BattleEndID::Victory);
    ASSERT_TRUE(Reaches("Result"));
    driver.Wait(1);
    ASSERT_TRUE(Leads(next));
    EXPECT_EQ(quest->IsQuestClear, quest->IsQuestLast);
    EXPECT_GT(quest->KeepMedal, 0);
    EXPECT_GT(quest->BattleDamegeEvaluation, 0);
    EXPECT_TRUE(Global::playerManager->playerCharacter);
    EXPECT_TRUE(TargetCollection::Current().GetEnemies().empty());
    EXPECT_FALSE(GameSystem::IsWorldPaused());
    EXPECT_FALSE(quest->IsBattle);
    quest->IsQuestLast = quest->IsQuestClear = false;
  }
}

TEST_F(BattleSceneTest, FightsByItself) {
  for (uint32_t enemy : {101, 1318, 1534, 1701}) {
    SCOPED_TRACE(enemy);
    // Health and the choice of fighting by itself are kept in Global from the last enemy. The flag
    // has to be off, so that the start button is there to be pressed again.
    Global::questPlayer->PointCurrent.HP = 1000;
    quest->IsEnableBattleAutoAttack = false;
    Open({enemy});
    ASSERT_TRUE(Reaches("Playable"));
    driver.Press("UIAutoAttackStartButton");
    EXPECT_GE(Until([&] { return Battle().battleManager->BattleEndID == BattleEndID::Victory; }, 60), 0);
    ASSERT_TRUE(Leads("FieldScene"));
  }
}

// The question whether to quit keeps the title waiting, to which a lost connection leads.
TEST_F(BattleSceneTest, GoesOnUntilTheTitleIsThere) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  driver.Press("UIAutoAttackStartButton");
  driver.Back();
  driver.Wait(0.5f);
  Global::comm->GotoTitleScene();
  driver.Press("UIBackButtonDialogNoButton");
  EXPECT_TRUE(Leads("TitleScene"));
}

TEST_F(BattleSceneTest, NoBowStaysDrawnWithoutAFinger) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  EntityPlayer& player = *Global::playerManager->playerCharacter;
  FigureConfiguration look = *player.Figure->GetConfiguration();
  look.WeaponType = Definition::WeaponType::BulletBow;
  player.Figure->Show(look);
  ASSERT_GE(Until([&] { return player.IsDone(); }), 0);
  driver.Press("UIStopButton");
  ASSERT_TRUE(Reaches("MenuWindow"));
  driver.Press("UIPlayButton");
  ASSERT_TRUE(Reaches("Playable"));
  // A reference, so the checks below read the bow as it is at that moment.
  const bool& isDrawing = player.ActBattle.actionParameter.bow.IsDrawing;
  EXPECT_FALSE(isDrawing);
  driver.Hold("FlickTargetRect");
  driver.Wait(0.5f);
  EXPECT_TRUE(isDrawing);
  // Focus goes and comes back while the finger is down, and the finger is lifted during the
  // question. The battle can't count on hearing of that release, so the bow must be found undrawn
  // when it goes on.
  for (const bool isFocused : {false, true}) engine.ApplicationFocus(isFocused);
  ASSERT_TRUE(Reaches("ResumeBattle"));
  driver.Release();
  driver.Press("UIPlayButton");
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_FALSE(isDrawing);
}

TEST_F(BattleSceneTest, AWeaponThatComesLateStrikes) {
  EntityPlayer& player = *Global::playerManager->playerCharacter;
  FigureConfiguration look = *player.Figure->GetConfiguration();
  // The battle opens while the hand is still empty; the bow arrives when the fight has begun, and
  // its strikes must cost the enemy HP.
  look.WeaponAssign.IsExist = false;
  player.Figure->Show(look);
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  look.WeaponType = Definition::WeaponType::BulletBow;
  look.WeaponAssign.IsExist = true;
  player.Figure->Show(look);
  ASSERT_GE(Until([&] { return player.IsDone(); }), 0);
  const EnemyActBase& enemy = *TargetCollection::Current().GetEnemy(0);
  for (int i = 0; i < 50 && enemy.HP().Current == enemy.HP().Max; ++i) driver.Press("FlickTargetRect");
  EXPECT_LT(enemy.HP().Current, enemy.HP().Max);
}

TEST_F(BattleSceneTest, WhoeverIsThrownWhileHisFigureIsBuiltAnewGetsUp) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  EntityPlayer& player = *Global::playerManager->playerCharacter;
  for (auto action : {ActorPartial::ActID::BlowBack, ActorPartial::ActID::Damage, ActorPartial::ActID::Down}) {
    const bool isDead = action == ActorPartial::ActID::Down;
    // Down is reached by dying: 9999 is more than he has. He then has to be revived before he can
    // get up, which the other two actions don't need.
    if (isDead) player.ActBattle.DirectAbnormalDamage(9999, 1);
    player.ActBattle.SetNextAction(action);
    FigureConfiguration look = *player.Figure->GetConfiguration();
    look.WeaponType = Definition::WeaponType::BulletBow;
    // The new figure replaces the one that is in the middle of the movement. He must come to Idle
    // all the same, or he would lie there for the rest of the battle.
    player.Figure->Show(look);
    if (isDead) {
      ASSERT_TRUE(Reaches("ConfirmRevive"));
      driver.Press("UIDialogPlumkinCoinButton");
    }
    EXPECT_GE(Until([&] { return player.IsDone() && player.ActBattle.GetActID() == ActorPartial::ActID::Idle; }, 10),
              0);
  }
}

TEST_F(BattleSceneTest, NobodyWaitsForAHiddenFriend) {
  Global::friend_->Companion = 1;
  Global::playerManager->CreateFriend();
  // Hidden, the friend's figure may never report that it is ready; the battle has to begin without
  // it.
  Global::playerManager->supportUser->object->SetActive(false);
  Open({101});
  EXPECT_TRUE(Reaches("Playable"));
}

// The field lies behind every button.
TEST_F(BattleSceneTest, WhoeverCallsHisFriendDoesNotAttackByThat) {
  Global::friend_->Companion = 1;
  Global::playerManager->CreateFriend();
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  GameSystem::playerData.AddFrinedTimer(0, 1);
  driver.Press("WeaponPanel");
  EXPECT_TRUE(ActorSequence::IsRunningFriendAssist());
  const auto& player = Global::playerManager->playerCharacter->ActBattle;
  // -1 is the wanted answer here: for a whole second he never leaves Idle, so the touch on the
  // panel hasn't reached the field as well.
  EXPECT_LT(Until([&] { return player.GetActID() != ActorPartial::ActID::Idle; }, 1), 0);
}

TEST_F(BattleSceneTest, ChipsAreUsedByTouch) {
  auto chip = New<Parameter::Item::Chip::BaseData>();
  chip->Index = 901;
  // The palette refers to the chip by this number. Chip[1] is the second place, which the screen
  // calls ChipPanel02.
  chip->ItemNO = 901;
  chip->Static.Function = Definition::FunctionID::PhotonArts;
  chip->Static.FunctionParam1 = static_cast<float>(Definition::SpAttackID::PA_Sword3);
  chip->Dynamic.LimitWeapon.fill(true);
  chip->Dynamic.LimitWeaponUnarmed = true;
  Global::player->Equipment->Inventory->Item.Set(chip);
  Global::player->Equipment->Palette[0].Chip[1] = {.Enable = true, .ItemNO = 901};
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  auto& effects = *Global::particleEffectManager;
  EXPECT_TRUE(effects.CreateOneShot_Direct({ParticleEffectManager::Category::PhotonArts, "Sword_PA05_Blade"},
                                           effects.None, {}, {}))
      << "it shows from the first use on";
  const auto& player = Global::playerManager->playerCharacter->ActBattle;
  driver.Run("flick ChipPanel02 left");
  EXPECT_TRUE(ActorPartial::IsAvoid(player.GetActID())) << "a flick is none";
  ASSERT_GE(Until([&] { return player.GetActID() == ActorPartial::ActID::Idle; }, 5), 0);
  driver.Press("ChipPanel02");
  EXPECT_EQ(player.GetActID(), ActorPartial::ActID::ChipPhotonArts);
  Global::questPlayer->SetCPLimit(0);
  driver.Wait(3);
  EXPECT_GT(Global::questPlayer->GetCurrentCP(), 0) << "they come back";
}

TEST_F(BattleSceneTest, StandsStillWhileTheMenuIsOpen) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  driver.Press("UIStopButton");
  ASSERT_TRUE(Reaches("MenuWindow"));
  driver.Wait(0.5f);
  EXPECT_TRUE(GameSystem::IsWorldPaused());
  // A copy of the clock, as the menu is open for some time and may not add to it: 0.1 seconds are
  // left for the frames around it.
  const float time = quest->BattleLapsedTime;
  driver.Press("UIQuestRetireButton");
  driver.Press("UIDialogNoButton");
  driver.Press("UIPlayButton");
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_NEAR(quest->BattleLapsedTime, time, 0.1f);
  EXPECT_FALSE(GameSystem::IsWorldPaused());

  driver.Press("UIStopButton");
  driver.Press("UIQuestRetireButton");
  driver.Press("UIDialogYesButton");
  ASSERT_TRUE(Reaches("Finalize"));
  driver.Frame();
  EXPECT_TRUE(GameSystem::IsWorldPaused()) << "nobody fights for one who leaves";
  ASSERT_TRUE(Leads("QuestResultScene"));
  EXPECT_FALSE(quest->IsQuestClear);
}

// Then the player fights by himself, and nothing but the end of it can be chosen.
TEST_F(BattleSceneTest, RematchesAreSetAndEndedInTheMidst) {
  // The quest is one that has been cleared before, in a daily area, and both indexes have to point
  // to it, as the rematch is set for the chosen quest.
  auto done = New<Parameter::Quest::Summary>();
  done->Status = Definition::SummaryStatus::Cleared;
  auto area = New<Parameter::Quest::Area>();
  area->Category = Definition::AreaCategory::Daily;
  area->QuestList = {done};
  quest->AreaList = {area};
  quest->SelectAreaIdx = quest->SelectQuestIdx = 0;
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  const auto press = [&](std::initializer_list<const char*> buttons) {
    for (const char* button : buttons) driver.Press(button);
  };
  // Switched on but left with UIPlayButton, the choice is dropped. It takes ReOrderSaveButton and
  // a Yes to keep it, and the blinking button with a Yes to end it.
  press({"UIStopButton", "UIAutoRematchButton", "ReOrderOnButton", "UIPlayButton"});
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_FALSE(quest->IsReOrderQuest);
  press({"UIStopButton", "UIAutoRematchButton", "ReOrderOnButton", "ReOrderSaveButton", "UIDialogYesButton"});
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_TRUE(quest->IsReOrderQuest);
  press({"UIAutoRematchButtonOnBlink", "UIDialogYesButton"});
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_FALSE(quest->IsReOrderQuest);
}

// Also in the moment when one window has gone and the next one hasn't come.
TEST_F(BattleSceneTest, TheButtonToGoOnMayBeTouchedAgainAndAgain) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  driver.Press("UIStopButton");
  const auto goesOn = [&] {
    // Sends the message straight to the scene in every frame, whether or not a button is there.
    // driver.Press goes by what is on the screen and so would miss the gap between two windows.
    Battle().CallMessage("UIPlayButton", {});
    return Battle().StateText() == "Playable";
  };
  EXPECT_GE(Until(goesOn), 0);
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(BattleSceneTest, AsksWhetherToGoOnAfterABreak) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  // Focus comes without having gone, which is no break. Losing the focus and being paused arrive
  // as two different events, and both must lead to the question.
  engine.ApplicationFocus(true);
  driver.Wait(0.1f);
  EXPECT_TRUE(Reaches("Playable")) << "it has not been away";
  engine.ApplicationFocus(false);
  ASSERT_TRUE(Reaches("ResumeBattle")) << "he can't avoid who strikes him";
  engine.ApplicationFocus(true);
  driver.Press("UIDialogOK2Button");
  ASSERT_TRUE(Reaches("Playable"));
  engine.ApplicationPause(true);
  ASSERT_TRUE(Reaches("ResumeBattle"));
  engine.ApplicationPause(false);
  driver.Press("UIDialogOK2Button");
  driver.Wait(0.1f);
  EXPECT_TRUE(Reaches("Playable"));
}

// Some interruptions end by themselves, or after he has answered.
TEST_F(BattleSceneTest, WhoeverLeavesDuringAnInterruptionIsAskedAfterIt) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  Global::playerManager->playerCharacter->ActBattle.HPConstantDamage(5000);
  driver.Press("UIDialogRizazOzevButton");
  // The focus goes right after the revival has been asked for, so the break falls into another
  // interruption, and the question has to wait for its end.
  engine.ApplicationFocus(false);
  EXPECT_TRUE(Reaches("ResumeBattle"));
  driver.Press("UIDialogOK2Button");  // at the terminal
  driver.Wait(0.5f);
  EXPECT_EQ(Battle().StateText(), "Playable");

  quest->QuestType = QuestRun::QuestStartType::Survival;  // without the points that its shop takes
  auto& survival = *(quest->SurvivalInformation = New<Parameter::Quest::Survival>());
  survival.battleRule = {.initLevel = 1, .maxLevel = 1, .totalEnemyCost = 1};
  survival.phaseList = {{.ratioHP = 1}};
  survival.enemyLabels = {{.cost = 1}};
  survival.enemyPops = {{.popCount = 1}};
  Open({101});
  // Lost before the battle can be played at all; the question must still come.
  engine.ApplicationFocus(false);
  EXPECT_TRUE(Reaches("ResumeBattle"));
}

TEST_F(BattleSceneTest, RematchesGoOnWhenTheWindowIsPutAwayBeforeTheFight) {
  quest->IsReOrderQuest = true;
  Open({101});
  engine.ApplicationPause(true);
  // The same break asks a question in the tests above. With rematches set it must not, or they
  // would stand still until somebody answers.
  ASSERT_TRUE(Reaches("Playable"));
  driver.Wait(0.1f);
  EXPECT_EQ(Battle().StateText(), "Playable");
}

TEST_F(BattleSceneTest, ThePlayerCanBeRevived) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  const int& hp = Global::questPlayer->PointCurrent.HP;
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  // Fells the player and checks the pace. Invincibility is reset first, as it would swallow the
  // damage. The question comes after 0.7 seconds at the earliest, and half a second later its
  // button still isn't there, so a touch meant for the enemy can't choose it.
  const auto fall = [&] {
    player.battleParameter.invincible.Reset();
    player.HPConstantDamage(5000);
    const float seconds = Until([&] { return Battle().StateText() == "ConfirmRevive"; });
    EXPECT_GE(seconds, 0.7f);
    driver.Wait(0.5f);
    EXPECT_THAT(TextScreen::Text(), testing::Not(testing::HasSubstr("[UIDialogRizazOzevButton]")))
        << "he may still strike";
  };
  fall();
  driver.Press("UIDialogRizazOzevButton");
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_EQ(hp, 1000);
  EXPECT_EQ(server.account.scapeDolls, 0);
  EXPECT_TRUE(Until([&] { return player.GetActID() == ActorPartial::ActID::Idle; }) >= 0);

  const uint32_t coins = server.account.plumkinCoin;
  bool isLost = false;
  server.fault = [&](const std::string& name) {
    // True for the first purchase alone. CutOff loses the answer after the server has booked, so
    // the repeated call must not book again: one coin is gone, not two.
    const bool isFirst = name == "PurchaseChargedItemAsync" && !std::exchange(isLost, true);
    return isFirst ? StandIn::Fault::CutOff : StandIn::Fault::None;
  };
  fall();
  driver.Press("UIDialogPlumkinCoinButton");
  driver.Press("UIDialogYesButton");  // send it again
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_TRUE(isLost);
  EXPECT_EQ(hp, 1000);
  EXPECT_EQ(server.account.plumkinCoin, coins - 1) << "it was booked already";

  fall();
  // Going back asks whether to give up. No leads to the question of revival again, Yes to the
  // result.
  driver.Press("UIDialogBackButton");
  driver.Press("UIDialogNoButton");
  driver.Press("UIDialogBackButton");
  driver.Press("UIDialogYesButton");
  ASSERT_TRUE(Leads("QuestResultScene"));
  EXPECT_FALSE(quest->IsQuestClear);
}

TEST_F(BattleSceneTest, ARefusedPaymentDoesNotEndTheFight) {
  constexpr int busy = ResultID::FAILED_SERVER_LOCK_TIMEOUT;
  std::vector<int> refusals{busy, ResultID::FAILED_DB_ERROR, busy};
  // A purchase takes one refusal from the front until none is left. The first press meets busy,
  // and trying again meets the database error, which can just be closed. The second press meets
  // busy and is not tried again. The third finds the list empty and goes through.
  server.On([&](StandInCall& call, Tarvex::Common::O::Response::PurchaseChargedItemResponse&) {
    if (refusals.empty()) return;
    call.result = refusals.front();
    refusals.erase(refusals.begin());
  });
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.battleParameter.invincible.Reset();
  player.HPConstantDamage(5000);
  driver.Press("UIDialogPlumkinCoinButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Press("UIDialogCloseButton");
  driver.Press("UIDialogPlumkinCoinButton");
  driver.Press("UIDialogNoButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIDialogPlumkinCoinButton");
  EXPECT_TRUE(Reaches("Playable"));
}

TEST_F(BattleSceneTest, WhoeverCannotPayForWantOfALineGoesToTheTitle) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  server.fault = [](const std::string& name) {
    return name == "PurchaseChargedItemAsync" ? StandIn::Fault::Lost : StandIn::Fault::None;
  };
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.battleParameter.invincible.Reset();
  player.HPConstantDamage(5000);
  // Pays, tries once more, then gives up. No answer has come either time, so unlike after a
  // refusal the way leads to the title.
  for (const char* button : {"UIDialogPlumkinCoinButton", "UIDialogYesButton", "UIDialogNoButton"})
    driver.Press(button);
  ASSERT_TRUE(Leads("TitleScene"));
  driver.Wait(1);
  // The battle must not leave its pause or its flag behind for the title.
  EXPECT_FALSE(GameSystem::IsWorldPaused());
  EXPECT_FALSE(quest->IsBattle);
}

// The player may fall back on coins. What he has paid is credited later.
TEST_F(BattleSceneTest, WhoeverCannotReachTheShopForCurrencyFightsOn) {
  Global::comm->Call(Api::GetACShopItemList(1),
                     [](const CommResult&, const auto& reply) { Global::acShop->itemList = reply.acShopItem; });
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  PlatformFeed::Device().canMakePayments = Global::system->IsPossibleBilling = true;
  server.account.birthYear = 1980;
  Global::account->Account->plumkinCoin = server.account.plumkinCoin = 5;
  // Without dolls or currency the way to this revival leads through the shop. Client and server
  // are set alike, so that the trouble comes from the calls that are lost and not from a
  // difference between the two.
  Global::account->Account->RizazOzev_veltrane = Global::account->Account->ac = server.account.scapeDolls = 0;
  std::string lost;
  auto fault = StandIn::Fault::Lost;
  // Captures by reference: the loop changes lost and fault, and the next call is treated
  // accordingly.
  server.fault = [&](const std::string& name) { return name == lost ? fault : StandIn::Fault::None; };
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.battleParameter.invincible.Reset();
  player.HPConstantDamage(5000);
  // A call without an answer is given up late, so the 5 of the constructor might not last.
  driver.patience = 60;
  for (const char* call : {"GetChargeContentList", "CheckPurchasedACByMonth", "AddACAsync"}) {
    lost = call;
    SCOPED_TRACE(call);
    driver.Press("UIDialogRizazOzevButton");
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogYesButton");  // buys currency
    // The purchase gets one call further in each round: with the list lost there is nothing to
    // choose from, and the platform is asked for payment when the month's check has passed.
    if (lost != "GetChargeContentList") {
      driver.Press("ac_item_button0");
      driver.Press("AC_DecideButton");
    }
    if (lost == "AddACAsync") {
      ASSERT_GE(Until([] { return !PlatformFeed::Device().purchase.empty(); }), 0);
      PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedSuccess, "x,%22ac_100%22,signed,order");
    }
    driver.Expect("The connection was lost");
    driver.Press("UIDialogNoButton");
    driver.Wait(1);
    ASSERT_EQ(Scenes::ActiveName(), "BattleScene");
    fault = StandIn::Fault::Silent;  // the others are done: only their answers are lost
  }
  // What was paid but not credited is kept on the device under this key, so the payment isn't
  // forgotten.
  EXPECT_THAT(Preferences::Text("recipt"), testing::HasSubstr("order"));
  driver.Press("UIDialogPlumkinCoinButton");
  lost.clear();
  EXPECT_TRUE(Reaches("Playable"));
  EXPECT_THAT(server.refused, testing::IsEmpty());

  // What credits payments stays broken, or doesn't even answer. Nothing else needs it.
  lost = "AddACAsync";
  for (const auto trouble : {StandIn::Fault::Lost, StandIn::Fault::Silent}) {
    const uint32_t coins = server.account.plumkinCoin;
    Global::account->Account->ac = server.account.ac = 0;
    player.battleParameter.invincible.Reset();
    player.HPConstantDamage(5000);
    for (const char* button : {"UIDialogRizazOzevButton", "UIDialogYesButton", "UIDialogYesButton"})
      driver.Press(button);
    driver.Expect("The connection was lost");
    // Set after the first loss, so both kinds of trouble are met on the way back from the shop to
    // the coins. One coin a round is paid all the same.
    fault = trouble;
    for (const char* button : {"UIDialogNoButton", "AC_ReturnButton", "UIDialogPlumkinCoinButton"})
      driver.Press(button);
    EXPECT_TRUE(Reaches("Playable"));
    EXPECT_EQ(server.account.plumkinCoin, coins - 1);
  }
}

TEST_F(BattleSceneTest, WhoeverBuysNoCurrencyIsAskedWhetherHeGivesUp) {
  Global::comm->Call(Api::GetACShopItemList(1),
                     [](const CommResult&, const auto& reply) { Global::acShop->itemList = reply.acShopItem; });
  server.On([](StandInCall& call, Tarvex::Common::O::Response::PurchaseChargedItemResponse&) {
    call.result = ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE;
  });
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  Global::account->Account->ac = server.account.ac = 0;
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.battleParameter.invincible.Reset();
  player.HPConstantDamage(5000);
  // With 1 the client believes in a doll, and the server's refusal brings the offer. With 0 the
  // client knows by itself and asks first, which takes the extra Yes.
  for (const uint32_t dolls : {1, 0}) {  // which the server doesn't find, or has none of
    Global::account->Account->RizazOzev_veltrane = dolls;
    driver.Press("UIDialogRizazOzevButton");
    if (dolls == 0) driver.Press("UIDialogYesButton");
    driver.Expect("Buy some?");
    driver.Press("UIDialogNoButton");
    driver.Expect("give up this quest");
    driver.Press("UIDialogNoButton");
  }
  driver.Expect("Coins needed: 1");
}

// The lobby can do without the prices. Who has fallen can't.
TEST_F(BattleSceneTest, WhoeverFallsLearnsThePriceThatTheLobbyMissed) {
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  // No step above has asked for the shop's list, as other tests do, so the price has to come from
  // a request made after the fall.
  Global::system->IsCommunication = true;
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.battleParameter.invincible.Reset();
  player.HPConstantDamage(5000);
  driver.Expect("Coins needed: 1");
}

TEST_F(BattleSceneTest, NobodyPaysAPriceThatNobodyKnows) {
  bool isRefused = false;
  server.On([&](StandInCall& call, Tarvex::Common::O::Response::GetACShopItemListResponse&) {
    if (isRefused) call.result = ResultID::FAILED_DB_ERROR;
  });
  for (const bool refuses : {false, true}) {  // an empty list, or none
    isRefused = refuses;
    Global::questPlayer->PointCurrent.HP = 1000;
    Open({101});
    ASSERT_TRUE(Reaches("Playable"));
    Global::system->IsCommunication = true;
    *Global::acShop = {};
    // The server's number is given to the client and kept here. It must be the same after the
    // press, which ends in a message instead of a payment.
    const uint32_t coins = Global::account->Account->plumkinCoin = server.account.plumkinCoin;
    auto& player = Global::playerManager->playerCharacter->ActBattle;
    player.battleParameter.invincible.Reset();
    player.HPConstantDamage(5000);
    driver.Expect("Coins needed: ?");
    driver.Press("UIDialogPlumkinCoinButton");
    driver.Press("UIDialogCloseButton");
    driver.Expect("Coins needed: ?");
    EXPECT_EQ(server.account.plumkinCoin, coins);
  }
}

// Prices change by the hour, also during a quest.
TEST_F(BattleSceneTest, NobodyPaysMoreCoinsThanHeWasAskedFor) {
  // Static, because the source of the time is a lambda without captures. It is set apart from its
  // declaration, as a static would keep its last value if the test were repeated.
  static int hour;
  hour = 12;
  SetDateTimeSource([] { return DateTime::FromCalendar(2024, 3, 1, hour); });
  int price = 1;
  server.On([&](StandInCall&, Tarvex::Common::O::Response::GetACShopItemListResponse& reply) {
    reply.acShopItem = {{.MasterNo = PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEV, .ACPrice = 100, .PlumkinCoinPrice = price}};
  });
  Global::comm->Call(Api::GetACShopItemList(1),
                     [](const CommResult&, const auto& reply) { Global::acShop->Take(reply); });
  driver.Wait(1);
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  // From here on the list that the client holds is an hour old and says 1, while the server asks
  // for 2.
  hour = 13;
  price = 2;
  Global::system->IsCommunication = true;
  Global::account->Account->plumkinCoin = server.account.plumkinCoin = 5;
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.battleParameter.invincible.Reset();
  player.HPConstantDamage(5000);
  driver.Expect("Coins needed: 1");
  // With no line the new price can't be had. The old one stays on the screen, but nothing is paid
  // for it.
  server.fault = [](const std::string&) { return StandIn::Fault::Lost; };
  driver.Press("UIDialogPlumkinCoinButton");
  driver.Press("UIDialogNoButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Coins needed: 1");
  server.fault = nullptr;
  driver.Press("UIDialogPlumkinCoinButton");
  // This press learns the new price and stops there, with all 5 coins kept. It takes another press
  // to agree to 2.
  driver.Expect("Coins needed: 2");
  EXPECT_EQ(server.account.plumkinCoin, 5);
  driver.Press("UIDialogPlumkinCoinButton");
  EXPECT_TRUE(Reaches("Playable"));
  // Gives the clock back, or later tests would live on 1 March 2024.
  SetDateTimeSource(nullptr);
}

// Only one of the calls was done, and only its answer has the token for the next one.
TEST_F(BattleSceneTest, WhoeverGivesUpSeveralCallsFightsOn) {
  using Fault = StandIn::Fault;
  server.isStrict = true;
  Global::comm->Call(Api::GetACShopItemList(1),
                     [](const CommResult&, const auto& reply) { Global::acShop->itemList = reply.acShopItem; });
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  PlatformFeed::Device().canMakePayments = Global::system->IsPossibleBilling = true;
  Global::account->Account->plumkinCoin = server.account.plumkinCoin = 5;
  Global::account->Account->RizazOzev_veltrane = Global::account->Account->ac = server.account.scapeDolls = 0;
  // A payment from before reaches the client now and has to be credited, which makes one of the
  // two calls that fail. The shop's list is the other.
  PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedSuccess, "x,%22ac_100%22,signed,late");
  server.fault = [](const std::string& name) {
    return name == "AddACAsync" ? Fault::Lost : name == "GetChargeContentList" ? Fault::Silent : Fault::None;
  };
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.battleParameter.invincible.Reset();
  player.HPConstantDamage(5000);
  driver.patience = 100;
  for (const char* button : {"UIDialogRizazOzevButton", "UIDialogYesButton", "UIDialogYesButton"}) driver.Press(button);
  // Each of the two calls brings its own message. With both given up, the client has to pay by a
  // further call that the strict server accepts.
  for (int i = 0; i < 2; ++i) {
    driver.Expect("The connection was lost");
    driver.Press("UIDialogNoButton");
  }
  driver.Expect("UIDialogPlumkinCoinButton");
  server.fault = nullptr;
  driver.Press("UIDialogPlumkinCoinButton");
  EXPECT_TRUE(Reaches("Playable"));
  EXPECT_EQ(server.account.plumkinCoin, 4);
}

namespace {
// Grips the player when it is told to, and throws it to the ground unless it gets free.
struct Gripper : EnemyScript {
  BattleManager::QTEParameter keys;
  // Two steps. The first holds the player and asks the QTE in every frame; it ends as soon as the
  // answer is no longer Running, and then lets go. The second deals the blow, but only after Lost.
  // Holding ends before that blow, which throws the player.
  Flow grip{{{.clip = "atk_a",
              .until = Never,
              .begin = [this] { GetTarget()->ActBattle.BeginHoldActor(ManagedIndex); },
              .each = [this] { return (answer = QuickTimeEvent(keys)) != Quick::Running; },
              .end = [this] { GetTarget()->ActBattle.EndHoldActor(); }},
             {.clip = "idle", .until = 0.1f, .begin = [this] {
                if (answer != Quick::Lost) return;
                BattleUtility::AttackerParam blow;
                blow.m_AtkID = SetAtkID();
                blow.m_Type = BattleUtility::eDamageType::eBlowBack;
                blow.m_Base = blow.m_WepMin = blow.m_WepMax = {10, 10, 10};
                GetTarget()->ActBattle.Damage(blow, {}, ManagedIndex);
              }}}};
  Quick answer = Quick::Running;

  Gripper() : EnemyScript(1534) {}
  // With no attack to choose and nothing to think, it stands idle until a test calls Grip.
  Flow* ChooseAttack(int) override { return nullptr; }
  void Think(Guideline) override {}
  void Grip(BattleManager::QTEParameter wanted) {
    keys = std::move(wanted);
    Go(grip);
  }
};
}  // namespace

TEST_F(BattleSceneTest, AsksForKeysInAnEnemysGrip) {
  using Keys = BattleManager::QTEParameter;
  Open({101});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  auto& enemy = Battlefield::Bring<Gripper>(1534, {0, 0, 3}, *Battle().battleManager);
  PlayerActBattle& player = Global::playerManager->playerCharacter->ActBattle;
  // The second round shows that a grip leaves nothing behind that would hinder the next one.
  for (int i = 0; i < 2; ++i) {
    SCOPED_TRACE(i);
    const int hp = Global::questPlayer->GetCurrentHP();
    // The limit counts frames: 120 are two seconds, and the 60 below run out after one.
    enemy.Grip({.direct = {Keys::Direct::Left, Keys::Direct::Right}, .limit = 120});
    ASSERT_TRUE(Reaches("QTE"));
    enemy.Damage_Fixed(0);
    EXPECT_TRUE(enemy.m_bDisableDamage);
    // The second left comes where right is wanted. It must not lose the QTE, which still waits for
    // the right flick.
    for (const char* way : {"left", "left", "right"}) driver.Run(std::string("flick FlickTargetRect ") + way);
    ASSERT_TRUE(Reaches("Playable"));
    EXPECT_EQ(player.GetActID(), ActorPartial::ActID::QTEEscape);
    EXPECT_TRUE(Until([&] { return player.GetActID() == ActorPartial::ActID::Idle; }) >= 0);
    EXPECT_EQ(Global::questPlayer->GetCurrentHP(), hp);
    EXPECT_FALSE(enemy.m_bDisableDamage);

    // Two flicks would free him, but none comes, so after 60 frames he is thrown and loses HP.
    enemy.Grip({.isFree = true, .flickCount = 2, .limit = 60});
    ASSERT_TRUE(Reaches("QTE"));
    EXPECT_NEAR(Until([&] { return Battle().StateText().starts_with("Playable"); }), 1, 0.1f);
    EXPECT_TRUE(Until([&] { return player.GetActID() == ActorPartial::ActID::BlowBack; }) >= 0);
    EXPECT_LT(Global::questPlayer->GetCurrentHP(), hp);
    EXPECT_TRUE(Until([&] { return player.GetActID() == ActorPartial::ActID::Idle; }) >= 0) << "it gets up";
  }
}

// Their films can be skipped, and end by themselves.
TEST_F(BattleSceneTest, RaidBossesComeAndFallInFilms) {
  quest->IsRaidBossBattle = quest->IsBossBattle = true;
  quest->RaidBossInformation = New<Parameter::Quest::RaidBoss>();
  quest->RaidBossInformation->MaxHp = 800;
  quest->RaidBossInformation->CurrentHp = 500;  // others have struck it
  quest->RaidBossInformation->BattleTimeLimit = 5;
  quest->RaidBossInformation->RepulseThreshold = 200;
  Open({1701});
  ASSERT_TRUE(Reaches("BossEncount"));
  EXPECT_TRUE(GameSystem::IsWorldPaused());
  const SceneObject& view = *Battle().battleCam->object;
  // The distance along the view: positive lies in front of the camera, negative behind it.
  const auto ahead = [&](const SceneObject& who) {
    return Dot(who.Position() - view.Position(), view.Rotation() * Forward);
  };
  EXPECT_GT(ahead(*TargetCollection::Current().GetEnemy(0)->object), 1) << "the player sees whom the warning is about";
  EXPECT_LT(ahead(*Global::playerManager->playerCharacter->object), 0) << "his character hides nobody";
  ASSERT_TRUE(Reaches("RaidFirstEncount"));
  driver.Wait(1.5f);
  EXPECT_FALSE(GameSystem::IsWorldPaused());
  driver.Press("UISkipButton");
  ASSERT_TRUE(Reaches("Playable"));
  TargetCollection::Current().GetEnemy(0)->Kill();
  ASSERT_TRUE(Reaches("RaidSubjugationSuccess"));
  driver.Wait(2.5f);
  ASSERT_TRUE(Reaches("Result"));
  EXPECT_TRUE(quest->IsKilledRaidBoss);
  // A single touch arrives as three messages. If each took a step, the result would be over early
  // instead of staying for more than 2 seconds.
  for (auto part : {UIFlick::FlickDirectID::Trg, UIFlick::FlickDirectID::Release, UIFlick::FlickDirectID::Tap}) {
    Battle().CallMessage("FlickTargetRect", part);
    driver.Frame();
  }
  EXPECT_GT(Until([&] { return Battle().StateText() != "Result"; }), 2) << "one touch brings one step";
  ASSERT_TRUE(Leads("FieldScene"));

  // The threshold of 200 is met by exactly 200: 199 let the boss escape, 200 drive it off. Neither
  // kills it, as it begins with the 500 left by others and not with its maximum of 800.
  for (int damage : {199, 200}) {
    Open({1701});
    ASSERT_TRUE(Reaches("Playable"));
    EnemyBatch::SetStopAll(true);
    EXPECT_EQ(TargetCollection::Current().GetEnemy(0)->HP().Current, 500);
    TargetCollection::Current().GetEnemy(0)->Damage_Fixed(damage);
    const auto end = damage < 200 ? BattleEndID::TimeupEscape : BattleEndID::TimeupFightOff;
    EXPECT_GE(Until([&] { return Battle().battleManager->BattleEndID == end; }), 3);
    EXPECT_FALSE(quest->IsKilledRaidBoss);
    ASSERT_TRUE(Reaches("Result"));
    driver.Expect(damage < 200 ? "IT HAS GONE" : "DRIVEN OFF");
    ASSERT_TRUE(Leads("FieldScene"));
  }

  quest->UrgentType = Definition::UrgentType::DPS;  // a ranking counts what it would have lost
  Open({1701});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  // More than the 500 it has left, and the whole 900 are counted.
  TargetCollection::Current().GetEnemy(0)->Damage_Fixed(900);
  ASSERT_TRUE(Reaches("Result"));
  EXPECT_EQ(quest->RaidGivenDamage, 900);
}

TEST_F(BattleSceneTest, RaidBossesAreNamedWhenTheyCome) {
  using namespace Contents::Regulation;
  StandInContent content;
  Battlefield::AddFigures(content.regulation);
  Enemy_RaidNameTextureAssign::Format names;
  names.Information.push_back({{}, 1701, "drake"});
  Enemy_AnotherTypeCategory::Format kinds;
  kinds.Information.push_back({{}, 2, "large"});
  content.regulation.Add(Contents::RegulationID::Enemy_RaidNameTextureAssign, names)
      .Add(Contents::RegulationID::Enemy_AnotherTypeCategory, kinds)
      .Deploy();
  quest->IsRaidBossBattle = quest->IsBossBattle = true;
  quest->RaidBossInformation = New<Parameter::Quest::RaidBoss>();
  Open({1701});
  ASSERT_TRUE(Reaches("BossEncount"));
  auto& boss = dynamic_cast<EnemyAct&>(*TargetCollection::Current().GetEnemy(0));
  boss.Name = "Micda";
  // 2001701 is 2 × 1000000 + 1701: the leading 2 finds the kind named large above, and the rest is
  // the enemy's number.
  boss.ServerEnemyId = 2001701;  // a large one
  ASSERT_TRUE(Reaches("RaidFirstEncount"));
  driver.Expect("Micda");
  driver.Expect("Large");
}

// A follower is in the way, and the player falls in the last second. What the boss has lost counts all the same.
TEST_F(BattleSceneTest, TheTimeOfARaidIsUpForTheFallenToo) {
  quest->IsRaidBossBattle = true;
  quest->RaidBossInformation = New<Parameter::Quest::RaidBoss>();
  quest->RaidBossInformation->MaxHp = quest->RaidBossInformation->CurrentHp = 500;
  quest->RaidBossInformation->BattleTimeLimit = 5;
  quest->RaidBossInformation->RepulseThreshold = 200;
  Open({1701, 101});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyBatch::SetStopAll(true);
  TargetCollection::Current().GetEnemy(0)->Damage_Fixed(200);
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  player.selector.focus.TargetEnemyIndex = 1;
  // Leaves 0.8 of the 5 seconds. That is about what a fall takes before the question of revival,
  // so the end of the time has to win against it.
  ASSERT_GE(Until([&] { return quest->BattleLapsedTime > 4.2f; }), 0);
  player.HPConstantDamage(5000);
  ASSERT_GE(Until([&] { return Battle().StateText() != "Playable"; }), 0);
  EXPECT_EQ(Battle().StateText(), "Conclusion") << "nobody is revived for this";
  EXPECT_EQ(Battle().battleManager->BattleEndID, BattleEndID::TimeupFightOff);
  EXPECT_EQ(quest->RaidGivenDamage, 200);
}

TEST_F(BattleSceneTest, WhoeverGetsHPBackWhileFallingFightsOn) {
  for (bool isThrownDownBefore : {false, true}) {
    Open({101});
    ASSERT_TRUE(Reaches("Playable"));
    EnemyBatch::SetStopAll(true);
    PlayerActBattle& player = Global::playerManager->playerCharacter->ActBattle;
    if (isThrownDownBefore) {
      player.SetNextAction(ActorPartial::ActID::BlowBack);
      driver.Wait(0.5f);
    }
    player.HPConstantDamage(5000);
    // 0.3 seconds are less than the 0.7 after which the question comes, so the HP arrive while he
    // is still falling.
    driver.Wait(0.3f);
    Global::questPlayer->AddHPLimit(100);
    EXPECT_GE(Until([&] { return player.GetActID() == ActorPartial::ActID::Idle; }, 4), 0) << isThrownDownBefore;
    EXPECT_EQ(Battle().StateText(), "Playable");
    TargetCollection::Current().GetEnemy(0)->Kill();
    EXPECT_TRUE(Leads("FieldScene"));
  }
}

// What he has cast fells it after him. He gets up without paying, and can fight the next battle.
TEST_F(BattleSceneTest, WhoeverFallsWithTheLastEnemyHasWon) {
  // The enemy falls at once or half a second after him, both before the question of revival. The
  // victory counts, and he goes on with 1 HP.
  for (float later : {0.0f, 0.5f}) {
    Open({101});
    ASSERT_TRUE(Reaches("Playable"));
    EnemyBatch::SetStopAll(true);
    Global::playerManager->playerCharacter->ActBattle.HPConstantDamage(5000);
    driver.Wait(later);
    TargetCollection::Current().GetEnemy(0)->Kill();
    EXPECT_TRUE(Leads("FieldScene", 30));
    EXPECT_EQ(Global::questPlayer->GetCurrentHP(), 1);
  }
}

TEST_F(BattleSceneTest, OnlyTheBossEntersInAFilm) {
  quest->QuestType = QuestRun::QuestStartType::Story;
  quest->IsEnableStoryBossEncountEffect = true;
  // The flag for the film is on both times, so it is IsBossBattle that decides.
  for (bool isBoss : {false, true}) {
    quest->IsBossBattle = isBoss;
    Open({101});
    ASSERT_TRUE(Reaches(isBoss ? "StoryBossEncount" : "Playable"));
  }
}

// Until the player falls or has enough of it.
TEST_F(BattleSceneTest, SurvivalBattlesGoOn) {
  quest->QuestType = QuestRun::QuestStartType::Survival;
  quest->IsQuestLast = true;
  auto& survival = *(quest->SurvivalInformation = New<Parameter::Quest::Survival>());
  survival.battleRule = {.initLevel = 1,
                         .maxLevel = 1,
                         .totalEnemyCost = 1,
                         .damageBase = 10,
                         .damageIntervalSec = 1,
                         .damageUpSec = 1,
                         .damageUpValue = 5};
  survival.phaseList = {{.ratioHP = 1, .ratioAttack = 1, .ratioScale = 1, .ratioSpeed = 1}};
  survival.enemyLabels = {{.cost = 1}};
  survival.enemyPops = {{.popCount = 9}};
  for (bool isKilled : {true, false}) {
    Global::questPlayer->PointCurrent.HP = 1000;
    Open({101});
    ASSERT_TRUE(Reaches("Playable"));
    EXPECT_TRUE(Global::playerManager->playerCharacter->ActBattle.config.IgnoreZOC);
    EnemyBatch::SetStopAll(true);
    // The first wave comes after one second with 10 + 5 = 15, the second after two with 10 + 2 × 5
    // = 20. The third isn't due at 2.5, so 965 are left.
    driver.Wait(2.5f);
    EXPECT_EQ(Global::questPlayer->GetCurrentHP(), 1000 - 15 - 20) << "shock waves grow";
    TargetCollection::Current().GetEnemy(0)->Kill();
    driver.Wait(0.3f);
    EXPECT_EQ(Battle().StateText(), "Playable");
    // Falling and retiring must both end in EndSurvival; a fall here asks no question of revival.
    if (isKilled) {
      Global::playerManager->playerCharacter->ActBattle.HPConstantDamage(5000);
    } else {
      for (const char* button : {"UIStopButton", "UIQuestRetireButton", "UIDialogYesButton"}) driver.Press(button);
    }
    EXPECT_TRUE(Until([&] { return Battle().battleManager->BattleEndID == BattleEndID::EndSurvival; }) >= 0);
    EXPECT_TRUE(Leads("QuestResultScene"));
  }
}

// As many enemies come as the phase has, however many stand there already, and whoever returns later finds no more.
TEST_F(BattleSceneTest, SurvivalPhasesHaveTheirEnemies) {
  quest->QuestType = QuestRun::QuestStartType::Survival;
  auto& survival = *(quest->SurvivalInformation = New<Parameter::Quest::Survival>());
  survival.battleRule = {.initLevel = 1, .maxLevel = 1, .totalEnemyCost = 15};
  survival.phaseList.assign(3, {.ratioHP = 1, .ratioAttack = 1, .ratioScale = 1, .ratioSpeed = 1});
  survival.enemyLabels = {{.cost = 1}};
  survival.enemyPops = {{.phase = 0, .popCount = 30}, {.phase = 1, .popCount = 1}, {.phase = 2, .popCount = 4}};
  for (auto [phase, count] : {std::pair{1, 30}, {3, 4}}) {
    SCOPED_TRACE(phase);
    // beginPhase counts from 1 and phase in enemyPops from 0: 1 brings the 30 of phase 0, and 3
    // brings the 4 of phase 2.
    survival.beginPhase = phase;
    Open({101});
    ASSERT_TRUE(Reaches("Playable"));
    auto& enemies = TargetCollection::Current();
    EXPECT_LT((enemies.GetEnemy(0)->object->Rotation() * Forward).z, 0) << "it faces the player";
    int killed = 0;
    // Until calls this once a frame, so enemies that come later are killed and counted as well.
    // ExtraMenu is reached when the phase has no more.
    const auto killAll = [&] {
      enemies.EachLiving([&](EnemyActBase& enemy) {
        enemy.Kill();
        ++killed;
      });
      return Battle().StateText() == "ExtraMenu";
    };
    EXPECT_GE(Until(killAll, 60), 0);
    EXPECT_EQ(killed, count);
    driver.Wait(3);
    EXPECT_EQ(enemies.countOfLivingBody(), 0);
  }
}

TEST_F(BattleSceneTest, EventBossesAreFoughtInPhases) {
  quest->IsBossBattle = true;
  quest->EventType = QuestRun::QuestEventType::DFE;
  Open({9126, 314, 314, 314, 314}, 2);
  ASSERT_TRUE(Reaches("Playable"));
  EnemyActBase& boss = *TargetCollection::Current().GetEnemy(0);
  const EventBoss& phases = *boss.Get<EventBoss>();
  const auto hold = [] { EnemyBatch::SetStopAll(true); };
  hold();
  EXPECT_EQ(phases.GetArmCount(), 2);
  // 249 don't end the phase. Kill then takes the boss no further than 750, where the next phase
  // begins; the later Kill stops at 200 in the same way.
  boss.Damage_Fixed(249);
  driver.Wait(0.1f);
  EXPECT_EQ(Battle().StateText(), "Playable");
  boss.Kill();
  EXPECT_EQ(boss.HP().Current, 750) << "no blow skips a phase";
  ASSERT_TRUE(Reaches("Event"));
  driver.Wait(2);
  const SceneObject& camera = *Battle().filmCamera->object->Find("Anime");
  EXPECT_LT(Distance(camera.Position(), boss.object->Position()), 60) << "the fog hides even a colossus";
  auto& player = Global::playerManager->playerCharacter->ActBattle;
  EXPECT_TRUE(player.battleParameter.m_bDisableDamageProcess);
  ASSERT_TRUE(Reaches("Playable"));
  EXPECT_FALSE(player.battleParameter.m_bDisableDamageProcess);
  hold();
  EXPECT_TRUE(boss.IsStealth());
  EXPECT_EQ(phases.GetArmCount(), 4);
  // The boss is hidden in this phase, which ends by the fall of its four supporters.
  for (int i = 1; i <= 4; ++i) TargetCollection::Current().GetEnemy(i)->Kill();
  ASSERT_TRUE(Reaches("Event"));
  ASSERT_TRUE(Reaches("Playable"));
  hold();
  EXPECT_FALSE(boss.IsStealth());
  EXPECT_EQ(boss.HP().Current, 500) << "its supporters have struck it";
  boss.Kill();
  EXPECT_EQ(boss.HP().Current, 200);
  EXPECT_EQ(boss.superAttackBuff, 0);
  ASSERT_TRUE(Until([&] { return boss.superAttackBuff == 250; }) >= 0);
  ASSERT_TRUE(Reaches("Playable"));
  boss.Kill();
  ASSERT_TRUE(Reaches("Event")) << "it is seen falling";
  ASSERT_TRUE(Reaches("Conclusion"));
  EXPECT_TRUE(Leads("FieldScene"));
}

TEST_F(BattleSceneTest, ASwordReachesTheColossusBeyondTheEdge) {
  Open({9126, 314, 314});
  ASSERT_TRUE(Reaches("Playable"));
  EnemyActBase& boss = *TargetCollection::Current().GetEnemy(0);
  // With its supporters gone the boss is the only target. The loop ends at the first HP that it
  // loses, or after 500 touches.
  for (int i = 1; i <= 2; ++i) TargetCollection::Current().GetEnemy(i)->Kill();
  for (int i = 0; i < 500 && boss.HP().Current == boss.HP().Max; ++i) driver.Press("FlickTargetRect");
  EXPECT_LT(boss.HP().Current, boss.HP().Max);
}

// No model, clip, picture, effect or music exists here at all. Nothing that a server has can be had either.
TEST_F(BattleSceneTest, GoesOnWithoutWhatIsMissing) {
  server.fault = [](const std::string&) { return StandIn::Fault::Lost; };
  Open({101, 999});
  // The lost calls have to be given up first, so this may take far longer than the usual 20
  // seconds.
  ASSERT_TRUE(Until([&] { return Battle().StateText() == "Playable"; }, 120) >= 0);
  EXPECT_EQ(TargetCollection::Current().countOfBody(), 1) << "the other one has no figures";
  TargetCollection::Current().GetEnemy(0)->Kill();
  EXPECT_TRUE(Leads("FieldScene"));

  // Without any enemy nobody would ever win or lose.
  Open({999});
  driver.Expect("could not be loaded");
  driver.Press("UIDialogCloseButton");
  EXPECT_TRUE(Leads("TitleScene"));
}
