/*
 * Runs sound players, the sound set of a character and the common hit sounds against simulated
 * time. Requests show their effect as time goes on, so the tests make a request, call Wait and
 * then read the volume, whether the player plays and whether its object is active. A player that
 * has ended leaves its object inactive. A SoundSet is asked by name and answers with a player.
 */
#include "battle/battle_common_se.hpp"
#include "state/global_system.hpp"
#include "support/battlefield.hpp"

namespace {
struct SoundTest : testing::Test, Battlefield {
  SndPlayer& Add(bool isLooping) {
    auto* source = SceneObject::New("Sound")->Add<AudioSource>();
    source->Loop(isLooping);
    auto* player = source->object->Add<SndPlayer>();
    // Gives the new player its first frame, after which one that nobody has started is inactive.
    Wait(0.02f);
    return *player;
  }
};
}  // namespace

TEST_F(SoundTest, FadesInAndOutByFrames) {
  Global::system->SystemData.storage.SEVolume = 0.8f;
  SndPlayer& player = Add(true);
  auto& source = *player.Get<AudioSource>();
  EXPECT_FALSE(player.object->IsActive()) << "silent ones cost nothing";
  player.ReqPlay(10);
  Wait(0.1f);
  // Ten frames of 0.02 s make a fade of 0.2 s, so after 0.1 s half of 0.8 is reached.
  EXPECT_NEAR(source.volume, 0.4f, 1e-3f);
  Wait(0.1f);
  EXPECT_FLOAT_EQ(source.volume, 0.8f);
  player.ReqStop(5);
  Wait(0.08f);
  // Four of the five frames have passed, which leaves a fifth of 0.8.
  EXPECT_NEAR(source.volume, 0.16f, 1e-3f);
  EXPECT_TRUE(player.IsPlaying());
  Wait(0.04f);
  EXPECT_FALSE(player.IsPlaying());
  EXPECT_FALSE(player.object->IsActive());
  EXPECT_FLOAT_EQ(source.volume, 0.8f) << "for the next start";
  player.ReqPlay();
  Wait(0.02f);
  EXPECT_TRUE(source.IsPlaying());
}

TEST_F(SoundTest, PausesAndEndsWithItsClip) {
  SndPlayer& player = Add(false);
  player.ReqPlay();
  Wait(0.2f);
  player.ReqPause();
  // Paused time does not count: the sound has played 0.2 s before and plays 0.2 s after it, then
  // ends within the next 0.3 s.
  Wait(5);
  EXPECT_TRUE(player.IsPlaying());
  player.ReqUnPause();
  Wait(0.2f);
  EXPECT_TRUE(player.IsPlaying());
  Wait(0.3f);
  EXPECT_FALSE(player.IsPlaying());
  player.PlayOneShot();
  Wait(0.4f);
  EXPECT_TRUE(player.object->IsActive());
  Wait(0.2f);
  EXPECT_FALSE(player.object->IsActive());
}

TEST_F(SoundTest, RecordingsPlayToTheirEnd) {
  SndPlayer& player = Add(false);
  auto recording = New<Recording>();
  recording->frequency = 8000;
  // 16000 samples at 8000 a second last 2 s, so the sound is still on after 1.9 s and over after
  // 2.1 s.
  recording->samples.resize(16000);
  player.Get<AudioSource>()->clip->recording = recording;
  for (bool isOneShot : {false, true}) {
    isOneShot ? player.PlayOneShot() : player.ReqPlay();
    Wait(1.9f);
    EXPECT_TRUE(player.object->IsActive()) << isOneShot;
    Wait(0.2f);
    EXPECT_FALSE(player.object->IsActive()) << isOneShot;
  }
  player.ReqPlay();
  Wait(1);
  player.ReqStop();
  Wait(0.04f);
  EXPECT_FALSE(player.object->IsActive()) << "nor longer than it shall";
}

TEST_F(SoundTest, StopInTimeUnlessTheyBeginAgain) {
  SndPlayer& player = Add(true);
  player.ReqPlay();
  player.StopIn(0.2f);
  Wait(0.1f);
  // A start from scratch drops the pending stop, which was due 0.1 s from here.
  player.ReqPlayFromScratch();
  Wait(1);
  EXPECT_TRUE(player.IsPlaying());
  player.StopIn(0.2f);
  Wait(0.18f);
  EXPECT_TRUE(player.IsPlaying());
  Wait(0.04f);
  EXPECT_FALSE(player.IsPlaying());
}

// A weapon brings its own, later than the character.
TEST_F(SoundTest, ComeFromWhatACharacterHolds) {
  auto& sounds = *SceneObject::New("Character")->Add<SoundSet>();
  auto* source = SceneObject::New("Swing", SceneObject::New("Weapon", sounds.object))->Add<AudioSource>();
  EXPECT_EQ(sounds.Play("Swing", {})->Get<AudioSource>(), source);
  // The object called Weapon exists but has no source of its own, so it is not the one that plays.
  EXPECT_NE(sounds.Play("Weapon", {})->object, source->object->Parent()) << "no sound";
}

TEST_F(SoundTest, OfWeaponsBeginAgain) {
  auto& sounds = *SceneObject::New("Character")->Add<SoundSet>();
  SndPlayer* swing = sounds.Restart("Swing", {});
  Wait(0.3f);
  EXPECT_EQ(sounds.Restart("Swing", {}), swing);
  Wait(0.02f);
  EXPECT_TRUE(swing->IsPlaying());
  // The same player is used again but rewound; had it just gone on, its time would be about 0.3 s.
  EXPECT_LT(swing->Get<AudioSource>()->Time(), 0.1f);
}

TEST_F(SoundTest, HumUntilTheLastOneWhoHoldsThemIsGone) {
  auto& sounds = *SceneObject::New("Character")->Add<SoundSet>();
  Running first = StopAtEnd(sounds.GoOn("Hum", {}), 0);
  Wait(0.1f);
  Running second = StopAtEnd(sounds.GoOn("Hum", {}), 0);
  // Letting go of one handle must not silence the hum while the second still holds it.
  first = nullptr;
  Wait(0.1f);
  EXPECT_TRUE(IsHeard(second));
  second = nullptr;
  Wait(0.02f);
  EXPECT_FALSE(sounds.object->FindBelow("Hum")->IsActive());
}

TEST_F(SoundTest, OfHitsSoundAsOftenAsTheirLimitAllows) {
  auto& sounds = *SceneObject::New("CommonSE")->Add<BattleCommonSE>();
  EXPECT_EQ(GameSystem::battleCommonSE, &sounds);
  auto playing = [&] {
    int count = 0;
    for (auto* player : sounds.object->GetAllBelow<SndPlayer>()) count += player->IsPlaying();
    return count;
  };
  // Nine notes, one every 0.02 s, leave only seven players at work.
  for (int i = 0; i < 9; ++i) {
    sounds.NoteOnPCDamage({}, true);
    Wait(0.02f);
  }
  EXPECT_EQ(playing(), 7);
  // Of these three notes just one adds to the seven: eNone and ePseudo stay silent.
  sounds.NoteOnEnemyDamage({}, BattleUtility::eHitmarkType::eNone);
  sounds.NoteOnEnemyDamage({}, BattleUtility::eHitmarkType::ePseudo);
  sounds.NoteOnEnemyDamage({1, 2, 3}, BattleUtility::eHitmarkType::eCounter);
  Wait(0.02f);
  EXPECT_EQ(playing(), 8);
  EXPECT_EQ(sounds.object->FindBelow("ENE_DMG_COUNTER")->Position(), (Vec3{1, 2, 3}));
  Wait(1);
  EXPECT_EQ(playing(), 0);
}
