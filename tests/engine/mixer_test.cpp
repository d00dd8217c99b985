/*
 * Plays made-up recordings of one constant level and checks the samples that the mixer gives back.
 * Each test changes a source or its clip and then calls Hear, which runs one frame of the game
 * before it mixes. With a constant level, loudness, length and fades can be read straight from the
 * numbers. The mixer's state outlives a test, so sounds must have died away before the next
 * measurement.
 */
#include "engine/mixer.hpp"

#include <atomic>
#include <functional>
#include <gtest/gtest.h>

#include "engine/audio.hpp"
#include "engine/engine.hpp"

namespace {
struct MixerTest : testing::Test {
  Engine engine;
  AudioClip clip{"hum", 0.1f};
  AudioSource* source = Add();

  MixerTest() {
    Hear(1);  // what other tests have left
    clip.recording = Hum(0.1f, AudioClip::SamplesPerSecond);
  }

  AudioSource* Add() {
    auto* made = SceneObject::New("source")->Add<AudioSource>();
    made->clip = &clip;
    return made;
  }
  static Ref<const Recording> Hum(float seconds, int frequency) {
    // 3277 of 32768 is a level of 0.1, the loudness the tests expect of one source at full volume.
    return New<Recording>(
        Recording{1, frequency, std::vector<int16_t>(static_cast<std::size_t>(seconds * frequency), 3277)});
  }
  std::vector<float> Hear(float seconds) {
    // The game moves on by 0.02 seconds however much is mixed, so the sound can run ahead of it.
    engine.Frame(0.02f);
    // Left and right samples alternate, hence two for each moment.
    std::vector<float> stereo(2 * static_cast<std::size_t>(seconds * AudioClip::SamplesPerSecond));
    MixSound(stereo);
    return stereo;
  }
};
}  // namespace

TEST_F(MixerTest, SoundsAddUpByTheirVolumes) {
  source->Play();
  EXPECT_NEAR(Hear(0.02f)[100], 0.1f, 1e-3f);
  AudioSource* other = Add();
  other->volume = 0.5f;
  other->PlayOnce(clip);
  // The first source still plays: 0.1 + 0.5 * 0.1 = 0.15.
  EXPECT_NEAR(Hear(0.02f)[101], 0.15f, 2e-3f);
}

TEST_F(MixerTest, ASoundLastsAsLongAsItsRecordingOrGoesOnInALoop) {
  clip.recording = Hum(0.1f, 22050);
  for (bool isLooping : {false, true}) {
    source->Loop(isLooping);
    source->Play();
    const auto heard = Hear(0.3f);
    const auto at = [&](float seconds) {
      return heard[2 * static_cast<std::size_t>(seconds * AudioClip::SamplesPerSecond)];
    };
    // The recording ends at 0.1 seconds, so what sounds at 0.11 and 0.29 can only come from the
    // loop.
    EXPECT_GT(at(0.09f), 0.05f);
    EXPECT_EQ(at(0.11f) > 0.05f, isLooping);
    EXPECT_EQ(at(0.29f) > 0.05f, isLooping);
    source->Stop();
    // Lets the fade run out, or its rest would be heard in the next round.
    Hear(0.1f);
  }
}

TEST_F(MixerTest, OnlySoundsWithVarietyFollowThePitch) {
  source->pitch = 0.5f;
  for (float variety : {0.0f, 0.1f}) {
    auto recording = New<Recording>(*Hum(0.1f, 22050));
    recording->variety = variety;
    clip.recording = recording;
    source->PlayOnce(clip);
    const auto heard = Hear(0.3f);
    // Both sides are counted, so half the count is the length. At pitch 0.5 the 0.1 seconds become
    // 0.2, but only with variety.
    const auto length = std::ranges::count_if(heard, [](float sample) { return sample > 0.05f; }) / 2;
    EXPECT_NEAR(length, AudioClip::SamplesPerSecond * (variety > 0 ? 0.2 : 0.1), AudioClip::SamplesPerSecond * 0.025);
    source->Stop();
    Hear(0.1f);
  }
}

// The game's time may lag behind the sound's, or stand still.
TEST_F(MixerTest, WhatHasBeenHeardToItsEndIsNotHeardAgain) {
  source->PlayOnce(clip);
  Hear(0.11f);
  for (float sample : Hear(0.11f)) ASSERT_EQ(sample, 0);
}

TEST_F(MixerTest, MusicDiesAwaySlowly) {
  clip.recording = Hum(10, 22050);
  source->Loop(true);
  source->Play();
  Hear(0.02f);
  source->Stop();
  const auto heard = Hear(1);
  // This is 0.05 seconds after the stop, when more than half the level must be left.
  EXPECT_GT(heard[2 * AudioClip::SamplesPerSecond / 20], 0.05f);
  EXPECT_EQ(heard.back(), 0);
}

TEST_F(MixerTest, APlaceholderIsMadeOnceForItsName) {
  static std::atomic<int> count;
  count = 0;
  AudioClip::makePlaceholder = [](const std::string&, float seconds) {
    ++count;
    return Hum(seconds, 22050);
  };
  AudioClip first{"bell", 0.1f}, second{"bell", 0.1f};
  for (AudioClip* bell : {&first, &second}) Add()->PlayOnce(*bell);
  // Both bells sound, 0.1 each, though the recording was made only once.
  EXPECT_NEAR(Hear(0.02f).back(), 0.2f, 1e-2f);
  EXPECT_EQ(count, 1);
  // The hook is shared by all clips and would otherwise serve later tests as well.
  AudioClip::makePlaceholder = nullptr;
}

TEST_F(MixerTest, WhateverStopsFadesOut) {
  // Destroying comes last, since the source is of no use to another round.
  const std::function<void()> ends[]{[&] { source->Stop(); }, [&] { source->Pause(); }, [&] { source->volume = 0; },
                                     [&] { source->object->Destroy(); }};
  for (auto& end : ends) {
    source->volume = 1;
    source->Loop(true);
    source->Play();
    Hear(0.02f);
    end();
    const auto heard = Hear(0.1f);
    EXPECT_NEAR(heard.front(), 0.1f, 1e-2f);
    EXPECT_EQ(heard.back(), 0);
    // Samples two apart belong to the same side. A larger step than 0.001 would be a sudden cut,
    // so falling from 0.1 takes about 100 steps.
    for (std::size_t i = 2; i < heard.size(); ++i) ASSERT_NEAR(heard[i], heard[i - 2], 1e-3f);
  }
}
