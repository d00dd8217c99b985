#include <gtest/gtest.h>

#include "engine/audio.hpp"
#include "resources/main_audio.hpp"
#include "resources/placeholders.hpp"

TEST(PlaceholderSounds, AreHeardAndBeginAndEndSoftly) {
  std::vector<std::string> names{"BGMUI_ui/LOBBY",  "BGMBoss_boss",  "VoiceSystem_a",
                                 "en_0101_se_step", "ENE_DMG_SLASH", "?"};
  for (auto& sound : EnumNames(MainAudio::SystemID())) names.emplace_back(sound.name);
  for (auto& name : names) {
    SCOPED_TRACE(name);
    const auto recording = Placeholders::MakeSound(name);
    int peak = 0;
    for (int sample : recording->samples) peak = std::max(peak, std::abs(sample));
    EXPECT_GT(peak, 2000);
    EXPECT_LT(peak, 25000);
    const int seam = recording->samples.front() - recording->samples[recording->samples.size() - recording->channels];
    EXPECT_LT(std::abs(seam), 500);
  }
}
