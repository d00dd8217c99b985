/*
 * Pins down the bytes in which content records are written. The first test builds records and
 * compares their serialized form with fixed hex text through ExpectBytes, which also reads the
 * bytes back and writes them again. The second sends nested records through SerializeMemory and
 * DeserializeMemory and looks at single fields. A changed expectation here means that content
 * already stored in the old form no longer matches.
 */
#include <gmock/gmock.h>

#include "content/records/asset_bundle.hpp"
#include "content/records/cache.hpp"
#include "content/records/color_data.hpp"
#include "content/records/model_assign.hpp"
#include "content/records/regulation_chip.hpp"
#include "content/records/regulation_companion.hpp"
#include "content/records/story.hpp"
#include "content/records/text.hpp"
#include "content/serializer.hpp"
#include "engine/crypto.hpp"

using namespace Contents;
using Serializer::DeserializeMemory;
using Serializer::SerializeMemory;

namespace {

std::string FromHex(std::string_view text) {
  std::string bytes;
  // Takes two digits at a time, so "0a62" becomes the bytes 10 and 98. The text needs an even
  // number of digits, and std::stoi throws where it finds none.
  for (std::size_t i = 0; i < text.size(); i += 2) bytes += std::stoi(std::string(text.substr(i, 2)), nullptr, 16);
  return bytes;
}

// The record is written as these bytes, and what is read from them is written the same way.
template <class R>
void ExpectBytes(const R& record, const char* hex) {
  EXPECT_EQ(ToHex(SerializeMemory(record)), hex);
  auto read = DeserializeMemory<R>(FromHex(hex));
  // Ends this helper before an empty result is used; the calling test goes on with its next
  // record.
  ASSERT_TRUE(read) << hex;
  // Comparing bytes instead of fields lets the helper serve records that have no comparison of
  // their own.
  EXPECT_EQ(ToHex(SerializeMemory(*read)), hex);
}

template <class Key, class Param>
Poly<Text::Base::Assign> MakeKey(Param param) {
  // Made as its own kind so that Param can be set, then handed on as the base type that the rows
  // hold.
  auto key = New<Key>();
  key->Param = param;
  return Ref<Text::Base::Assign>(key);
}

}  // namespace

TEST(ContentRecords, KeepTheFormOfTheContentFiles) {
  // A row: group, kind, columns, and those of the catalogue's base.
  AssetBundle::BGM_UI::Information music;
  music.Number = 5;
  music.Filename = "a";
  music.CRC = 300;
  ExpectBytes(music, "0a0a620010051a016120ac02");

  // Lists by gender or race are of kinds of their own.
  AssetBundle::PlayerModel_Costume::Information costume;
  costume.Number = 5;
  AssetBundle::PlayerModel_Costume::Gender costumes;
  costumes.Information = {costume};
  ExpectBytes(costumes, "0a090a070a05d201001005");
  AssetBundle::PlayerTexture_Eye::Race eyes;
  eyes.Textures.resize(1);
  eyes.Textures[0].PaintNumber = 3;
  ExpectBytes(eyes, "ea01070a05fa01022003");

  Regulation::Chip_BaseData::Format chips;
  // A table without rows still has bytes, so its kind is not lost when it is read back.
  ExpectBytes(chips, "1203ea0400");
  chips.Information.resize(1);
  chips.Information[0].Index = 5;
  chips.Information[0].IsElementEvolution = true;
  ExpectBytes(chips, "120eea040b0a091207ea040408051001");

  Text::UI::Format texts;
  texts.Information.resize(1);
  // The row knows its key only by the base type, so the bytes have to tell the kind: a string
  // here, a number for the tower below. Otherwise reading could not make the right one.
  texts.Information[0].Assign = MakeKey<Text::Assign::TypeString>("ok");
  texts.Information[0].Text = "Hi";
  ExpectBytes(texts, "221432120a10220e320c0a0612040a026f6b12024869");

  // A number that is no longer used stays free.
  Regulation::Pet_FoodParameter::Information pet;
  pet.ID = 4;
  pet.MinStrike = 10;
  ExpectBytes(pet, "1207fa06040804300a");

  // Some records are written without the kinds of their group.
  Text::TowerQuest::Information tower;
  tower.Assign = MakeKey<Text::Assign::TypeInt>(7);
  tower.Text = "A";
  ExpectBytes(tower, "0a041a020807120141");
  AssetBundle::PlayerTexture_LayeringFace::Gender paints;
  paints.Textures.resize(1);
  paints.Textures[0].PaintNumber = 3;
  ExpectBytes(paints, "e201040a022003");

  // A table of one row.
  Regulation::Chip_AbilityLevelBonusParameter::Format bonus;
  // Information is a single reference here, not a list. Left unset it must still give a table that
  // can be read.
  ExpectBytes(bonus, "1203ca0400");
  bonus.Information = New<Regulation::Chip_AbilityLevelBonusParameter::Information>();
  bonus.Information->CostCPBonus = 2;
  // One half has an exact binary form, so the expected bytes do not hang on rounding.
  bonus.Information->CostProbabilityBonus = 0.5f;
  ExpectBytes(bonus,
              "1211ca040e0a0c120aca0407080215"
              "0000003f");

  // Alpha comes first, and black without it is empty.
  ColorDataRoot colors;
  // The second colour has nothing set but must keep its place in the list.
  colors.BodyColor = {{.a = 1}, {}};
  ExpectBytes(colors, "0a050d0000803f0a00");

  // Bytes that are there but empty are another thing than none.
  SaveData::ContentsCacheStorage old;
  old.contents.resize(2);
  old.contents[0].buffers = "";
  ExpectBytes(old, "12021a001200");

  General::Format file;
  file.Version = "1_0";
  ExpectBytes(file, "32051203315f30");
}

TEST(ContentRecords, ComeBackAsTheyWere) {
  AssetBundle::PlayerTexture_Common::Format common;
  common.RootPath = "textures/";
  common.Muscle.resize(4);
  // Entries 0 to 2 stay empty. If writing dropped them, this one would move to the front and at(3)
  // would throw.
  common.Muscle[3].Directory = "muscle";
  common.Textures.resize(2);
  common.Textures[1].Diffuse = New<AssetBundle::PlayerTexture_Common::Information>();
  common.Textures[1].Diffuse->Filename = "d";
  auto readCommon = DeserializeMemory<AssetBundle::PlayerTexture_Common::Format>(SerializeMemory(common));
  ASSERT_TRUE(readCommon);
  EXPECT_EQ(readCommon->RootPath, "textures/");
  EXPECT_EQ(readCommon->Muscle.at(3).Directory, "muscle");
  // A reference that was never set comes back unset, not as an empty record.
  EXPECT_FALSE(readCommon->Textures.at(1).Multi);
  EXPECT_EQ(readCommon->Textures.at(1).Diffuse->Filename, "d");

  Story::Text::Format scenes;
  scenes.Information.resize(1);
  scenes.Information[0].Parameter.resize(2);
  // The button hangs on the second parameter, so the empty first one has to survive as well.
  scenes.Information[0].Parameter[1].SelectButton.resize(1);
  scenes.Information[0].Parameter[1].SelectButton[0].Name = "Yes";
  auto readScenes = DeserializeMemory<Story::Text::Format>(SerializeMemory(scenes));
  ASSERT_TRUE(readScenes);
  EXPECT_EQ(readScenes->Information.at(0).Parameter.at(1).SelectButton.at(0).Name, "Yes");

  ModelAssign::Face::Format faces;
  faces.Information.resize(1);
  // A negative number has to come through a list of integers unchanged, and in its place.
  faces.Information[0].ModelFolderName = {5, -1};
  auto readFaces = DeserializeMemory<ModelAssign::Face::Format>(SerializeMemory(faces));
  ASSERT_TRUE(readFaces);
  EXPECT_THAT(readFaces->Information.at(0).ModelFolderName, testing::ElementsAre(5, -1));
}
