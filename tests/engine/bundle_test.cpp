/*
 * Packs five assets of different kinds into bytes with MakeBundle and reads them back, from memory
 * with AssetBundle::FromBytes or from a file with BundleLoad. Damaged, shortened or unplayable
 * content must give no bundle, and assets must end with the bundle that holds them. A file is
 * loaded while the engine runs its frames, so those tests have to keep the engine going until
 * IsDone.
 */
#include "engine/bundle.hpp"

#include <gmock/gmock.h>

#include "base/file.hpp"
#include "engine/audio.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "engine/texture.hpp"
#include "support/run_until.hpp"
#include "support/temporary_folder.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct BundleTest : testing::Test {
  TemporaryFolder folder;
  Engine engine;
  TextAsset text;
  TemplateAsset door;
  Texture icon{"drawn", 2, 1};
  AudioClip bell{"recorded", 2.5f};
  ClipAsset jump;
  std::string bytes;

  BundleTest() {
    // The length is given because the text holds a zero byte, at which a plain literal would end.
    text.text = std::string("a\0b", 3);
    door.path = "Props/Door";
    icon.pixels = {{1, 2, 3, 4}, {5, 6, 7, 8}};
    bell.recording = New<Recording>(Recording{2, 44100, {1, 2, 3, 4}});
    bytes = MakeBundle({{"notes", &text}, {"door", &door}, {"icon", &icon}, {"bell", &bell}, {"jump", &jump}});
  }
  Ref<AssetBundle> LoadFile(const std::string& content, uint32_t crc) {
    EXPECT_TRUE(WriteFile(folder.path / "a.andab", content));
    BundleLoad load(folder.path / "a.andab", crc);
    EXPECT_TRUE(RunUntil(engine, [&] { return load.IsDone(); }));
    return load.Result();
  }
};
}  // namespace

TEST_F(BundleTest, GivesBackWhatWasPutIn) {
  // The bundle stores just the path of the door, so Instantiate needs a template registered under
  // it.
  Resources::Register("Props/Door", {"Door", [](SceneObject&) {}});
  auto bundle = AssetBundle::FromBytes(bytes);
  ASSERT_TRUE(bundle);
  EXPECT_THAT(bundle->Names(), ElementsAre("notes", "door", "icon", "bell", "jump"));
  EXPECT_EQ(bundle->Load<TextAsset>("notes")->text, text.text);
  EXPECT_EQ(bundle->Load<TemplateAsset>("door")->Instantiate()->name, "Door(Clone)");
  EXPECT_EQ(bundle->Load<Texture>("icon")->name, "icon");
  EXPECT_EQ(bundle->Load<Texture>("icon")->pixels, icon.pixels);
  EXPECT_FLOAT_EQ(bundle->Load<AudioClip>("bell")->Length(), 2.5f);
  EXPECT_EQ(bundle->Load<AudioClip>("bell")->recording->samples, bell.recording->samples);
  EXPECT_EQ(bundle->Load<ClipAsset>("jump")->name, "jump");
  EXPECT_FALSE(bundle->Load<Texture>("notes"));
  EXPECT_FALSE(bundle->Load("sword"));
}

TEST_F(BundleTest, RefusesSoundsThatCannotBePlayed) {
  const auto isTaken = [&](int channels, int frequency, std::vector<int16_t> samples) {
    AudioClip clip;
    // The clip claims two frames, whatever the recording holds. Four samples in two channels fill
    // them exactly and a single mono sample may fall short, but three mono samples are too many,
    // and three in two channels make one frame and a half.
    clip.samples = 2;
    clip.channels = channels;
    clip.frequency = frequency;
    clip.recording = New<Recording>(Recording{channels, frequency, std::move(samples)});
    try {
      return AssetBundle::FromBytes(MakeBundle({{"sound", &clip}})) != nullptr;
    } catch (const std::invalid_argument&) {
      return false;
    }
  };
  EXPECT_TRUE(isTaken(2, 8000, {1, 2, 3, 4}) && isTaken(1, 96000, {1}));
  EXPECT_FALSE(isTaken(2, 44100, {1, 2, 3})) << "half a frame";
  EXPECT_FALSE(isTaken(1, 44100, {1, 2, 3})) << "longer than the sound";
  EXPECT_FALSE(isTaken(3, 44100, {1, 2, 3}));
  EXPECT_FALSE(isTaken(1, 7999, {1}));
}

TEST_F(BundleTest, AssetsEndWithTheirBundle) {
  auto bundle = AssetBundle::FromBytes(bytes);
  Handle<Texture> texture = bundle->Load<Texture>("icon");
  EXPECT_TRUE(texture);
  bundle->Unload();
  EXPECT_FALSE(texture);
  EXPECT_THAT(bundle->Names(), IsEmpty());

  // The bundle is a temporary that nothing else holds, so it is gone at the end of this line, and
  // the handle reads as empty instead of dangling.
  texture = AssetBundle::FromBytes(bytes)->Load<Texture>("icon");
  EXPECT_FALSE(texture);
}

TEST_F(BundleTest, WhatIsNoWholeBundleGivesNone) {
  for (std::size_t size = 0; size < bytes.size(); ++size) EXPECT_FALSE(AssetBundle::FromBytes(bytes.substr(0, size)));
  EXPECT_FALSE(AssetBundle::FromBytes(bytes + "x"));
  for (std::size_t place = 0; place < bytes.size(); ++place) {  // whatever they give, nothing else is read
    std::string damaged = bytes;
    damaged[place] = '\xff';
    AssetBundle::FromBytes(damaged);
  }
}

TEST_F(BundleTest, AFileIsCheckedAgainstItsChecksum) {
  const uint32_t crc = BundleCrc(bytes);
  EXPECT_TRUE(LoadFile(bytes, crc));
  // A checksum of 0 means that none is compared.
  EXPECT_TRUE(LoadFile(bytes, 0));
  EXPECT_FALSE(LoadFile(bytes, crc + 1));
  EXPECT_FALSE(LoadFile("", 0));
  EXPECT_THAT(LoadFile(MakeBundle({}), 0)->Names(), IsEmpty());
  // A missing file and a folder are done at once, without a single frame of the engine.
  EXPECT_TRUE(BundleLoad(folder.path / "missing", 0).IsDone());
  EXPECT_TRUE(BundleLoad(folder.path, 0).IsDone());
}

TEST_F(BundleTest, ALargeFileTakesSeveralFrames) {
  text.text.assign(3'500'000, 'x');
  const std::string large = MakeBundle({{"notes", &text}});
  ASSERT_TRUE(WriteFile(folder.path / "large", large));
  BundleLoad load(folder.path / "large", BundleCrc(large));
  std::vector<float> steps;
  // Progress is noted before each frame, so the number of steps is the number of frames: four for
  // 3.5 million characters.
  for (; !load.IsDone(); engine.Frame(0.02f)) steps.push_back(load.Progress());
  EXPECT_EQ(steps.size(), 4u);
  EXPECT_TRUE(std::is_sorted(steps.begin(), steps.end()));
  EXPECT_EQ(load.Result()->Load<TextAsset>("notes")->text, text.text);
}
