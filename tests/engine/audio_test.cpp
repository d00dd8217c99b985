/*
 * Plays clips of 2 and 3 seconds on one source and checks when it counts as playing and where it
 * stands. Wait advances the engine by a single frame of the given length, so one step may cross a
 * clip's end.
 */
#include "engine/audio.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"

namespace {
struct AudioTest : testing::Test {
  Engine engine;
  AudioClip song{"song", 2}, bell{"bell", 3};
  AudioSource* source = SceneObject::New("source")->Add<AudioSource>();

  AudioTest() { source->clip = &song; }
  void Wait(float seconds) { engine.Frame(seconds); }
};
}  // namespace

TEST_F(AudioTest, ASoundEndsByItself) {
  EXPECT_FALSE(source->IsPlaying());
  source->Play();
  Wait(1.5f);
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_FLOAT_EQ(source->Time(), 1.5f);
  source->Time(0.25f);
  Wait(1.5f);
  EXPECT_TRUE(source->IsPlaying());
  Wait(0.5f);
  EXPECT_FALSE(source->IsPlaying());
  source->Loop(true);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, ALoopPlaysToItsEndOnceItIsSwitchedOff) {
  // The argument is a delay in samples, here 2 seconds. The 5 seconds after it are two rounds and
  // a half, so the time is 1.
  source->Play(2 * AudioClip::SamplesPerSecond);
  source->Loop(true);
  Wait(2);
  EXPECT_FLOAT_EQ(source->Time(), 0);
  Wait(5);
  EXPECT_FLOAT_EQ(source->Time(), 1);
  source->Loop(false);
  Wait(0.5f);
  EXPECT_TRUE(source->IsPlaying());
  Wait(0.5f);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, APauseTakesNoTimeFromTheSound) {
  source->Play();
  Wait(1);
  source->Pause();
  Wait(10);
  EXPECT_FALSE(source->IsPlaying());
  EXPECT_FLOAT_EQ(source->Time(), 1);
  source->UnPause();
  Wait(0.5f);
  EXPECT_TRUE(source->IsPlaying());
  Wait(0.5f);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, SoundsPlayedOnceLeaveTheClipAlone) {
  source->Play();
  source->PlayOnce(bell);
  Wait(1);
  EXPECT_FLOAT_EQ(source->Time(), 1);
  // The song is over after 2.5 seconds, but the bell lasts 3 and keeps the source playing.
  Wait(1.5f);
  EXPECT_TRUE(source->IsPlaying());
  source->Stop();
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, EndsWithItsObjectAndItsClip) {
  source->Play();
  source->object->SetActive(false);
  EXPECT_FALSE(source->IsPlaying());
  source->object->SetActive(true);
  {
    AudioClip unloaded;
    source->clip = &unloaded;
    source->Play();
    EXPECT_TRUE(source->IsPlaying());
  }
  EXPECT_FALSE(source->IsPlaying());
  EXPECT_FLOAT_EQ(source->Time(), 0);
}
