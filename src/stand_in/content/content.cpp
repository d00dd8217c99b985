/*
 * Builds the content database that clients download and answers their requests for files.
 * MakeStandInContent lets the fields add their rows; MakeFiles translates them if asked, stamps
 * each part with a version and turns it all into named files, which StandInContent::File keeps for
 * each language. A request for another name gets a made-up picture, document or page according to
 * its folder, or else an empty string. The order in MakeFiles matters: translate, then stamp, then
 * take the bytes.
 */
#include "stand_in/content/content.hpp"

#include <algorithm>
#include <map>

#include "base/text.hpp"
#include "content/records/character_setting.hpp"
#include "content/records/figure.hpp"
#include "content/records/scene_param.hpp"
#include "content/serializer.hpp"
#include "content/version.hpp"
#include "engine/bundle.hpp"
#include "engine/texture.hpp"
#include "records/codec.hpp"
#include "stand_in/japanese.hpp"

// The functions in the list share one signature, which lets the loop call them through one pointer
// type. A new field needs its entry here, or a call from one that is listed.
StandInContent MakeStandInContent() {
  StandInContent content;
  for (auto add : {AddInterfaceTexts, AddAttacks, AddChips, AddEnemies, AddForge, AddItemNames, AddItems, AddLeisure,
                   AddMags, AddMarket, AddPets, AddQuests, AddRatings, AddStories, AddDictionary, AddTips, AddTowers})
    add(content);
  return content;
}

namespace {
// A group's version follows from what it holds: clients fetch it again when rows have changed.
template <class ID>
std::string Finish(ContentFile<ID>& file) {
  // Cleared first, so that an earlier version can't enter the checksum and the same rows give the
  // same version.
  file.Version("");
  // The shift drops the lowest bit: a checksum of 11 becomes 1_5.
  std::string version = "1_" + std::to_string(BundleCrc(file.Bytes()) >> 1);
  file.Version(version);
  return version;
}

std::map<std::string, std::string, std::less<>> MakeFiles(bool isJapanese) {
  StandInContent content = MakeStandInContent();
  // Before the versions are made, so that they follow from the translated rows.
  if (isJapanese) {
    content.text.EachTable(StandInJapanese::Write);
    content.story.EachTable(StandInJapanese::Write);
  }
  // Finish also sets the version in the file itself, so it must run before Bytes is called for the
  // list below. That way version.bin names the versions that the files carry.
  Contents::Version version{.AssetBundle = Finish(content.assetBundle),
                            .Regulation = Finish(content.regulation),
                            .ModelAssign = Finish(content.modelAssign),
                            .Text = Finish(content.text),
                            .Story = Finish(content.story)};
  return {{"resetversion.bin", "0"},
          {"version.bin", Json.Write(version)},
          {"AssetBundleSize.bin", Json.Write(Contents::AssetBundleSize{1, 1})},
          {"revision.log", "1"},
          {"myshop_version.xml", "1"},
          {"item_contents.xml", MarketProducts()},
          {"element_contents.xml", MarketAbilities()},
          {"AssetBundle.bin", content.assetBundle.Bytes()},
          {"Regulation.bin", content.regulation.Bytes()},
          {"ModelAssign.bin", content.modelAssign.Bytes()},
          {"Text.bin", content.text.Bytes()},
          {"Story.bin", content.story.Bytes()}};
}

// How maps are lit, by the sun and from everywhere.
constexpr struct {
  // Map numbers of four digits, parted by spaces. The first entry that contains the number wins.
  // The empty one takes the rest, so it must stay last; thanks to it the search in MakeDocument
  // always finds something.
  std::string_view maps;
  float sunshine;
  Color sun, ambient;
} Lights[]{{"0210 0330", 0.6f, {1, 0.8f, 0.62f}, {0.5f, 0.45f, 0.52f}},             // at dusk
           {"0320", 0.55f, {0.9f, 0.96f, 1}, {0.48f, 0.53f, 0.6f}},                 // ice
           {"0410 0430", 0.65f, {1, 0.92f, 0.74f}, {0.5f, 0.47f, 0.41f}},           // sand
           {"0420 0620", 0.45f, {0.72f, 0.86f, 1}, {0.38f, 0.44f, 0.55f}},          // caves
           {"0510 0520 0530 0710", 0.55f, {1, 0.74f, 0.55f}, {0.5f, 0.4f, 0.38f}},  // fire
           {"", 0.55f, {}, {0.5f, 0.5f, 0.5f}}};                                    // all others, by day

// The documents beside the database. None may be empty.
std::string MakeDocument(std::string_view name) {
  using Contents::Serializer::SerializeMemory;
  if (name == "character_setting.xml") {
    CharacterSettingRoot settings;
    // One default entry, which keeps the list from being empty.
    settings.OffsetNodeFlagList.emplace_back();
    return SerializeMemory(settings);
  }
  if (name.ends_with("_fig.xml")) return SerializeMemory(FigureRoot{{FigureType()}});
  // The four characters after the first underscore: map_0420.xml gives 0420, which stands in the
  // entry for caves. Without an underscore, npos + 1 wraps to 0 and the name's first four
  // characters are taken.
  const auto map = name.substr(name.find('_') + 1, 4);
  const auto& [maps, sunshine, sun, ambient] = *std::ranges::find_if(
      Lights, [map](auto& light) { return light.maps.empty() || light.maps.find(map) != map.npos; });
  return SerializeMemory(SceneParam{New<LightParam>(LightParam{.RotationX = 50,  // the sun stands ahead on the right
                                                               .RotationY = 222,
                                                               .AmbientR = ambient.r,
                                                               .AmbientG = ambient.g,
                                                               .AmbientB = ambient.b,
                                                               .DiffuseR = sun.r,
                                                               .DiffuseG = sun.g,
                                                               .DiffuseB = sun.b,
                                                               .Intensity = sunshine,
                                                               .AmbientIntensity = 1}),
                                    {}});
}

// Whatever a bundle should hold, a picture of its name does.
std::string MakePicture(const std::string& name) {
  constexpr int Size = 64;
  Texture picture(name, Size, Size);
  picture.pixels.resize(Size * Size);
  return MakeBundle({{name, &picture}});
}
}  // namespace

std::string StandInContent::File(const std::string& path, bool isJapanese) {
  constexpr std::string_view Pages = "/pages/";
  // One set of files for each language, made at the first request for it and kept until the
  // program ends.
  static std::optional<std::map<std::string, std::string, std::less<>>> made[2];
  auto& files = made[isJapanese];
  if (!files) files = MakeFiles(isJapanese);
  const std::string name = path.substr(path.rfind('/') + 1);
  // Names from the database win in whatever folder they are asked for, so this comes before the
  // tests of the folder.
  if (auto file = files->find(name); file != files->end()) return file->second;
  if (Contains(path, "/AssetBundle/")) return MakePicture(name.substr(0, name.rfind('.')));
  if (Contains(path, "/XML/")) return MakeDocument(name);
  // Pages keep their subfolders: all that follows /pages/ is handed on, not just the last part.
  if (const std::size_t page = path.find(Pages); page != path.npos) return MakePage(path.substr(page + Pages.size()));
  return "";
}
