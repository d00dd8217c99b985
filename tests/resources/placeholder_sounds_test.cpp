/*
 * Checks the generated sounds for loudness and soft edges, the choice of a sound by the words in
 * its name, and recordings in a folder that take precedence over both. All three go through
 * Placeholders::MakeSound, which turns a name into samples.
 */
#include <fstream>
#include <gtest/gtest.h>

#include "base/file.hpp"
#include "engine/audio_file.hpp"
#include "resources/main_audio.hpp"
#include "resources/placeholders.hpp"
#include "support/temporary_folder.hpp"

TEST(PlaceholderSounds, AreHeardAndBeginAndEndSoftly) {
  std::vector<std::string> names{
      "BGMUI_ui/LOBBY", "BGMBoss_boss", "VoiceSystem_a", "en_0101_se_step", "ENE_DMG_SLASH", "BGS_wind", "?"};
  for (auto& sound : EnumNames(MainAudio::SystemID())) names.emplace_back(sound.name);
  for (auto& name : names) {
    SCOPED_TRACE(name);
    const auto recording = Placeholders::MakeSound(name);
    const auto& samples = recording->samples;
    const auto channels = static_cast<std::size_t>(recording->channels);
    int peak = 0, steepest = 0;
    // The samples of the channels alternate, so each is compared with the one a whole step
    // earlier, which belongs to the same channel. The steepest such change is also the limit for
    // the seam of a two-channel sound.
    for (std::size_t i = channels; i < samples.size(); ++i) {
      peak = std::max(peak, std::abs(samples[i]));
      steepest = std::max(steepest, std::abs(samples[i] - samples[i - channels]));
    }
    EXPECT_GT(peak, 2000);
    EXPECT_LT(peak, 25000);
    // A loop goes on as it sounds everywhere; what is heard once begins and ends with silence.
    EXPECT_LT(std::abs(samples.front() - samples[samples.size() - channels]), channels == 2 ? steepest : 500);
  }
}

// The notes tell how long a sound is.
TEST(PlaceholderSounds, AreFoundByTheRightWords) {
  // Equal lengths stand for the same choice of sound, so two names can be compared without looking
  // at their samples.
  const auto length = [](const char* name) { return Placeholders::MakeSound(name)->samples.size(); };
  const struct {
    const char *name, *like;
  } cases[]{{"Hit_Anti", "Hit_Resta"},
            {"05_item_thalys_shot", "05_item_thalys_n"},
            {"05_item_a_rifle_pa2_exp", "ContainerBreak"},
            {"05_item_tsmg_pa5_fire", "05_item_a_rifle_n"},
            {"05_item_tec_fire_shifta", "Hit_Shifta"},
            {"Lunch_Nazonde_Start", "ENE_DMG_ZONDE"},
            {"en_1328_se_explesion", "ContainerBreak"},
            {"en_1311_se_missile_lp_00", "en_0101_se_hikkaki"},
            {"InterfacePopupWindowClear", "InterfaceCancel"}};
  for (auto& [name, like] : cases) EXPECT_EQ(length(name), length(like)) << name;
  // The longer name contains the shorter one whole and must still get a sound of its own.
  EXPECT_NE(length("PlayerChipOnIronWill"), length("PlayerChipOn"));
}

TEST(PlaceholderSounds, GiveWayToRecordings) {
  const TemporaryFolder folder;
  Placeholders::Recordings() = folder.path;
  const std::vector<int16_t> samples{1, 2, 3, 4};
  // The slash of the sound's name becomes an underscore in the name of the file.
  std::ofstream file(folder.path / "BGMUI_ui_LOBBY.wav", std::ios::binary);
  // Four samples of 2 bytes make the 8 bytes of data, which are two steps in two channels.
  AudioFile::WriteHeader(file, 2, 8000, 8);
  file.write(reinterpret_cast<const char*>(samples.data()), 8);
  file.close();
  const auto recording = Placeholders::MakeSound("BGMUI_ui/LOBBY");
  EXPECT_EQ(recording->samples, samples);
  // One number checks both values: 8000 * 10 + 2 = 80002.
  EXPECT_EQ(recording->frequency * 10 + recording->channels, 80002);
  // Whatever is no such file is passed by.
  const std::string bytes = *ReadFile(folder.path / "BGMUI_ui_LOBBY.wav");
  // Any beginning of the file up to 44 bytes is refused, down to the empty one.
  for (std::size_t size = 0; size <= 44; ++size) EXPECT_FALSE(AudioFile::Read(bytes.substr(0, size))) << size;
  ASSERT_TRUE(WriteFile(folder.path / "InterfaceClick.wav", "a letter"));
  EXPECT_GT(Placeholders::MakeSound("InterfaceClick")->samples.size(), 100u);
  EXPECT_TRUE(Placeholders::MakeSound(std::string(300, 'a')));  // longer than names of files may be
  // The folder is a shared setting and is about to be deleted, so it must not stay set for later
  // tests.
  Placeholders::Recordings().clear();
}
