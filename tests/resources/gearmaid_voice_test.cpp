/*
 * Checks how spoken lines are loaded, chosen, started and stopped, for one companion with files
 * and one without. The fixture deploys two tables: one assigns each voice to a play scene and a
 * clip, the other gives companion 57 a file for each scene. A line that is asked for leads to its
 * scene, the scene to the file, and the sound begins once that has come. The free functions act on
 * the manager that the fixture puts into Global::gearmaidVoiceManager.
 */
#include <gmock/gmock.h>

#include "content/records/regulation_companion.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/resource_test.hpp"

using GearmaidVoiceResource::PlaySceneID, GearmaidVoiceResource::VoiceID;
using namespace GearmaidVoicePlayUtility;

namespace {
// Companion 57 speaks, companion 58 has nothing to say.
struct GearmaidVoiceTest : ResourceTest {
  GearmaidVoiceManager& voices = *SceneObject::New("VoiceManager")->Add<GearmaidVoiceManager>();

  GearmaidVoiceTest() {
    Global::gearmaidVoiceManager = &voices;
    Contents::Regulation::Gearmaid_VoiceAssign::Format lines;
    for (int voice = 0; voice < 24; ++voice) {
      auto& row = lines.Information.emplace_back();
      row.VoiceID = voice;
      row.ObjectName = "line" + std::to_string(voice);
      constexpr int firsts[] = {0, 1, 8, 9, 10, 11, 12, 14, 18, 19, 20};  // of the scenes
      // The scene is the number of entries in firsts that are not above the voice. Voice 7 is past
      // 0 and 1 and gets scene 2, voice 8 begins scene 3, and voice 23 is past all 11 and gets
      // scene 11.
      row.PlaySceneID = static_cast<int>(std::upper_bound(std::begin(firsts), std::end(firsts), voice) - firsts);
    }
    ContentFile<Contents::RegulationID>().Add(Contents::RegulationID::Gearmaid_VoiceAssign, lines).Deploy();
    Contents::AssetBundle::Voice_Gearmaid::Format files;
    files.RootPath = "voice/";
    for (uint32_t scene = 1; scene <= 11; ++scene) {
      auto& row = files.Information.emplace_back();
      // The number joins companion and scene: 57 in scene 2 is 5702. No row begins with 58, which
      // is what leaves that companion silent.
      row.Number = 5700 + scene;
      row.VoiceCategory = 90001;
      row.Filename = std::to_string(row.Number);
    }
    ContentFile<Contents::AssetBundleID>().Add(Contents::AssetBundleID::Voice_Gearmaid, files).Deploy();
  }
  ~GearmaidVoiceTest() override {
    // This runs before the base destructor, while the resource services still exist. The
    // Regulation tables are released here because the base releases just those of AssetBundle.
    GearmaidVoicePlayUtility::ReleaseAll();
    Contents::General::Database::Of(Contents::ContentsID::Regulation).Release();
  }
  void Silence() {
    // A failed ASSERT leaves this helper but not the test that called it.
    ASSERT_TRUE(RunUntil(
        engine, [] { return !IsPlaying(); }, 0.2f));
  }
};
}  // namespace

TEST_F(GearmaidVoiceTest, ALineBeginsWhenItsFileHasCome) {
  voices.Load(57, PlaySceneID::PlayScene02);
  voices.Load(57, PlaySceneID::PlayScene02);
  voices.Play(57, VoiceID::TouchReaction1);
  voices.Play(57, VoiceID::TouchReaction2);
  // Stopped before the file is there, the second line must not begin later on, whereas the first
  // counts as playing while it still waits.
  voices.Stop(57, VoiceID::TouchReaction2);
  EXPECT_TRUE(voices.IsPlaying(57, VoiceID::TouchReaction1) && !voices.IsLoadingEnd());
  ASSERT_TRUE(RunUntil(engine, [&] { return voices.IsLoaded(57, PlaySceneID::PlayScene02); }));
  EXPECT_EQ(server.requests.size(), 1u);
  EXPECT_TRUE(voices.IsPlaying(57, VoiceID::TouchReaction1) && !voices.IsPlaying(57, VoiceID::TouchReaction2));
  EXPECT_TRUE(RunUntil(engine, [&] { return !voices.IsPlaying(57, VoiceID::TouchReaction1); }));

  voices.Load(58, PlaySceneID::PlayScene02);
  voices.Play(58, VoiceID::TouchReaction1);
  // With no file to wait for, the scene counts as loaded at once and the line is dropped instead
  // of waiting for ever.
  EXPECT_TRUE(voices.IsLoaded(58, PlaySceneID::PlayScene02) && !voices.IsPlaying(58, VoiceID::TouchReaction1));

  voices.Load(57, PlaySceneID::PlayScene11);
  voices.Load(57, PlaySceneID::PlayScene01);
  // Both scenes are released while they are still being loaded, and no frame runs before the
  // server turns to errors. Loading must come to an end all the same.
  voices.ReleaseAll();
  EXPECT_FALSE(voices.IsLoaded(57, PlaySceneID::PlayScene02));
  server.answer = [](auto&) { return ServerAnswer{.status = 500}; };
  ASSERT_TRUE(RunUntil(engine, [&] { return voices.IsLoadingEnd(); }));
  EXPECT_FALSE(voices.IsLoaded(57, PlaySceneID::PlayScene11)) << "its file could not be fetched";
}

TEST_F(GearmaidVoiceTest, TheOccasionPicksTheLine) {
  // The memorial lines follow the level: 2 gives the first, 3 the second, 5 the fourth, and 6
  // starts again with the first.
  const std::tuple<std::function<void()>, VoiceID, PlaySceneID> lines[] = {
      {[] { PlayFirstGreetingVoice(57); }, VoiceID::FirstGreeting, PlaySceneID::PlayScene01},
      {[] { PlayEquipReactionVoice(57, 4); }, VoiceID::EquipedReaction1, PlaySceneID::PlayScene03},
      {[] { PlayEquipReactionVoice(57, 5); }, VoiceID::EquipedReaction2, PlaySceneID::PlayScene04},
      {[] { PlayQuestStartVoice(57); }, VoiceID::QuestDeparture, PlaySceneID::PlayScene05},
      {[] { PlayQuestClearVoice(57); }, VoiceID::QuestClear, PlaySceneID::PlayScene06},
      {[] { PlayMemorialLevelUpVoice(57, 2); }, VoiceID::MemorialLevelUp1, PlaySceneID::PlayScene08},
      {[] { PlayMemorialLevelUpVoice(57, 3); }, VoiceID::MemorialLevelUp2, PlaySceneID::PlayScene08},
      {[] { PlayMemorialLevelUpVoice(57, 5); }, VoiceID::MemorialLevelUp4, PlaySceneID::PlayScene08},
      {[] { PlayMemorialLevelUpVoice(57, 6); }, VoiceID::MemorialLevelUp1, PlaySceneID::PlayScene08},
      {[] { PlayEvolutionAndLvMaxVoice(57); }, VoiceID::EvolutionAndLvMax, PlaySceneID::PlayScene09},
      {[] { PlayGetPresentVoice(57); }, VoiceID::GetPresent, PlaySceneID::PlayScene10},
      {[] { PlayVoiceByVoiceID(57, VoiceID::Interest); }, VoiceID::Interest, PlaySceneID::PlayScene11}};
  EXPECT_TRUE(GearmaidVoicePlayUtility::IsLoaded()) << "there is none yet";
  for (auto& [play, voice, scene] : lines) {
    play();
    EXPECT_TRUE(voices.IsPlaying(57, voice)) << static_cast<int>(voice);
    PlayQuestStartVoice(58);
    EXPECT_TRUE(voices.IsPlaying(57, voice)) << "nobody interrupts";
    // Since a new line does not interrupt, the current one has to end before the next entry is
    // played.
    Silence();
    EXPECT_TRUE(voices.IsLoaded(57, scene));
  }
}

TEST_F(GearmaidVoiceTest, ACloserCompanionReactsInMoreWays) {
  for (auto [bonds, count] : {std::pair(1, 3), {2, 4}, {5, 7}, {9, 7}}) {
    std::set<VoiceID> heard;
    VoiceID before = VoiceID::None;
    for (int touch = 0; touch < 60; ++touch) {
      EXPECT_EQ(PlayTouchReactionVoice(57, bonds), "weak_quake");
      // The first touch has started a line, so a second one during it is answered with an empty
      // name.
      EXPECT_EQ(PlayTouchReactionVoice(57, bonds), "");
      for (int line = 1; line <= 7; ++line)
        if (auto voice = static_cast<VoiceID>(line); voices.IsPlaying(57, voice)) {
          EXPECT_NE(voice, before);
          // The assignment inside remembers the line for the next touch, which must bring a
          // different one.
          heard.insert(before = voice);
        }
      Stop();
    }
    // The set must match the count exactly: 60 touches have to bring up every permitted line, and
    // a line reserved for closer bonds would make it too large.
    EXPECT_EQ(heard.size(), static_cast<std::size_t>(count)) << bonds;
  }
}
