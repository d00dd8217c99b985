/*
 * Drives the speaker with its channels for music, effects and voices, and looks at the result in
 * the AudioSource of each channel or in the mixed samples. Music is ordered first and handed over
 * as a ticket, which the channel keeps until it is released, apart from the ticket of the caller.
 * Volumes, timed sequences and the choice of the lobby music are checked on the same object.
 */
#include "resources/main_audio.hpp"

#include <gmock/gmock.h>
#include <numeric>

#include "engine/mixer.hpp"
#include "resources/placeholders.hpp"
#include "resources/resource_test.hpp"

using BGMType = ResourceDatabase::BGMType;
using Channel = MainAudio::Channel;

namespace {
struct MainAudioTest : ResourceTest {
  MainAudio& audio = *SceneObject::New("MainAudioSpeaker2D")->Add<MainAudio>();

  OrderTicket Music(const char* name) { return Global::resourceDB->Order_BGM(name, BGMType::UI); }
  const AudioSource& Source(Channel channel) {
    return *audio.object->Find("Channel" + std::to_string(static_cast<int>(channel)))->Get<AudioSource>();
  }
};
}  // namespace

TEST_F(MainAudioTest, AChannelKeepsItsMusicUntilItIsReleased) {
  OrderTicket lobby = Music("ui/LOBBY");
  EXPECT_FALSE(audio.BGM_PlayLobby());
  EXPECT_FALSE(audio.BGM_PlayLobby({}));
  EXPECT_TRUE(audio.BGM_PlayLobby(lobby));
  EXPECT_FALSE(audio.BGM_PlayLobby(Music("ui/other"))) << "it has music";
  Handle<AudioClip> clip = Source(Channel::Lobby).clip;
  // The test gives back its own ticket, so from here on the clip lives by what the channel holds.
  // The 100 frames of 0.1 seconds make 10 seconds of playing.
  Global::resourceDB->Return(lobby);
  for (int frame = 0; frame < 100; ++frame) engine.Frame(0.1f);
  EXPECT_TRUE(clip && audio.BGM_IsPlayingLobby()) << "it plays again and again";

  audio.BGM_StopLobby();
  // Stopping keeps the music in the channel: it is still found by its name and type, and can be
  // started again without a ticket.
  EXPECT_TRUE(audio.BGM_IsPlayingLobbyByFileName("ui/LOBBY", BGMType::UI) && !audio.BGM_IsPlayingLobby());
  EXPECT_FALSE(audio.BGM_IsPlayingLobbyByFileName("ui/LOBBY", BGMType::Field));
  EXPECT_TRUE(audio.BGM_PlayLobby() && audio.BGM_IsPlayingLobby());
  audio.BGM_ReleaseLobby();
  EXPECT_TRUE(!clip && audio.BGM_IsLobbyTicketNone() && !audio.BGM_PlayLobby());
}

TEST_F(MainAudioTest, VolumeAndFadeMultiply) {
  audio.SetVolumeBGM(0.5f);
  audio.Velocity(Channel::Battle1, 0.2f);
  // The slider at 0.5 times the fade at 0.2 gives 0.1. With the slider at 1 the fade alone is
  // left, so neither value may overwrite the other.
  EXPECT_FLOAT_EQ(Source(Channel::Battle1).volume, 0.1f);
  EXPECT_FLOAT_EQ(Source(Channel::Battle2).volume, 0.5f);
  audio.SetVolumeBGM(1);
  EXPECT_FLOAT_EQ(Source(Channel::Battle1).volume, 0.2f);
}

TEST_F(MainAudioTest, SlidersTurnDownWhatIsHeard) {
  AudioClip::makePlaceholder = Placeholders::MakeSound;
  const auto loudness = [&] {
    engine.Frame(0.02f);
    // Loudness is the sum of the squares over one buffer, so it is 0 exactly when all samples are
    // silent.
    std::vector<float> heard(AudioClip::SamplesPerSecond / 5);
    MixSound(heard);
    return std::transform_reduce(heard.begin(), heard.end(), 0.0f, std::plus(),
                                 [](float value) { return value * value; });
  };
  loudness();  // what other tests have left
  audio.System_InterfaceDecision();
  EXPECT_GT(loudness(), 1);
  audio.SetVolumeSE(0);
  loudness();
  audio.System_InterfaceDecision();
  EXPECT_EQ(loudness(), 0);
  audio.BGM_PlayTitle();
  loudness();
  EXPECT_GT(loudness(), 1);
  audio.SetVolumeBGM(0);
  // The music gets ten buffers to die away before silence is demanded.
  for (int i = 0; i < 10; ++i) loudness();
  EXPECT_EQ(loudness(), 0);
  // The maker is static and would otherwise stay in place for the tests that follow.
  AudioClip::makePlaceholder = nullptr;
}

TEST_F(MainAudioTest, SoundsOfTheInterfaceDoNotInterruptEachOther) {
  audio.System_InterfaceDecision();
  audio.System_InterfaceTitleGameStart();
  // Both effects sound without becoming the clip of the source, so the second does not replace the
  // first. Voices do take the clip, and there the later one wins.
  EXPECT_TRUE(audio.IsPlaying(Channel::SE) && !Source(Channel::SE).clip);
  audio.StopSystemSE();
  audio.System_Voice_Sample();
  audio.System_Voice_KestromLogo();
  EXPECT_EQ(Source(Channel::Voice).clip->name, "System_Voice_KESTROM_Logo_Gene");
  audio.SEUI_Play({});
  EXPECT_FALSE(audio.IsPlaying(Channel::SE));
  OrderTicket draw = Global::resourceDB->Order_SEUI("draw");
  audio.SEUI_Play(draw);
  EXPECT_EQ(Source(Channel::SE).clip->name, "SEUI_draw");
}

TEST_F(MainAudioTest, SoundsInARowWaitForEachOther) {
  std::string heard;
  const auto sound = [&](char name) { return [&heard, name] { heard += name; }; };
  // Each delay counts from the sound before it. With frames of 0.3 seconds a comes at 0.3, so b is
  // due at 0.8 and heard in the frame that ends at 0.9.
  audio.Packaging("first", {{0, sound('a')}, {0.5f, sound('b')}, {0.5f, sound('c')}});
  for (const char* expected : {"a", "a", "ab"}) {
    engine.Frame(0.3f);
    EXPECT_EQ(heard, expected);
  }
  // The same name replaces the sequence that is still running, so c is never heard although the
  // five frames go well past its time.
  audio.Packaging("first", {{0.2f, sound('d')}});
  for (int i = 0; i < 5; ++i) engine.Frame(0.3f);
  EXPECT_EQ(heard, "abd");
}

TEST_F(MainAudioTest, TheServerChoosesTheLobbyAfterTheTutorial) {
  const auto names = [&] { return audio.LobbyBGFileName() + " " + audio.LobbySoundFileName(); };
  audio.LobbyBGFileName("bg_summer");
  audio.LobbySoundFileName("SUMMER");
  Global::account->Account->passedNewTutorial = true;
  Global::system->tutorial.LoadFlags(Global::system->UserData);
  // At progress 4 the names set above are held back, and at 5 they take effect. Empty names lead
  // back to the defaults.
  Global::system->SetTutorialProgress(4, false);
  EXPECT_EQ(names(), "bg_lobby ui/LOBBY");
  Global::system->SetTutorialProgress(5, false);
  EXPECT_EQ(names(), "bg_summer ui/SUMMER");
  audio.LobbyBGFileName("");
  audio.LobbySoundFileName("");
  EXPECT_EQ(names(), "bg_lobby ui/LOBBY");
}
