/*
 * Builds small text tables in memory, deploys them as content and checks what the lookups return:
 * which of several rows with one key wins, what comes back where no row fits, and how marks in a
 * text are filled. A test hands its rows to Deploy, or fills a Format itself and adds it to the
 * file member, and only then asks for them, because the lookups read a database that the whole
 * program shares. The fixture releases that database after each test, so that no test finds the
 * rows of another.
 */
#include "content/text_database.hpp"

#include <gmock/gmock.h>

#include "content/content_file.hpp"
#include "definitions/system_error.hpp"

using namespace Contents;
using namespace Contents::Text;
using namespace Contents::Text::Database;
using Definition::Item::KindID;

namespace {

struct TextLookups : testing::Test {
  // The reported error is shared too: left standing, it would fail the IsSystemError check of a
  // later test.
  ~TextLookups() override {
    General::Database::Of(ContentsID::Text).Release();
    SystemError::Clear();
  }

  // Key decides the type of the key and Param its value, so 5, "5" and {5, 0} become three
  // different keys, which TellKeysApart holds against each other.
  template <class Key, class Param>
  static Poly<Base::Assign> MakeKey(Param param) {
    auto key = New<Key>();
    key->Param = std::move(param);
    return Ref<Base::Assign>(key);
  }
  static Poly<Base::Assign> Word(const char* word) { return MakeKey<Assign::TypeString>(word); }
  static Poly<Base::Assign> Number(int number) { return MakeKey<Assign::TypeInt>(number); }
  template <class Key>
  static Poly<Base::Assign> Numbers(std::vector<int32_t> numbers) {
    return MakeKey<Key>(std::move(numbers));
  }

  // Deploys a table of rows with a key and a text.
  template <class Kind>
  void Deploy(TextID id, std::string Kind::*text,
              std::initializer_list<std::pair<Poly<Base::Assign>, const char*>> rows) {
    Table<Kind> table;
    for (auto& [key, value] : rows) {
      // The reference points into the vector, so the row has to be filled before the next
      // emplace_back may move it.
      Kind& row = table.Information.emplace_back();
      row.Assign = key;
      row.*text = value;
    }
    file.Add(id, table).Deploy();
  }

  ContentFile<TextID> file;
};

}  // namespace

TEST_F(TextLookups, FindInterfaceTexts) {
  // Nothing is deployed yet, so the key itself comes back as the text.
  EXPECT_EQ(GetString_UI("ok"), "ok");
  // Blanks around a stored key are dropped, the ideographic space included, so the first two rows
  // both answer to "price" and the earlier one wins.
  Deploy(
      TextID::UI_Text, &UI::Information::Text,
      {{Word(" price\u3000"), "<%AC> for <%AC>"}, {Word("price"), "later"}, {Word("empty"), ""}, {Number(5), "five"}});
  EXPECT_EQ(GetString_UI("price"), "AC for AC");
  // The key that is asked for is not trimmed. It matches no row and comes back with its blank.
  EXPECT_EQ(GetString_UI(" price"), " price");
  EXPECT_EQ(GetString_UI("empty"), "empty");
  // No row has this key, so the key serves as the text, and a mark is replaced wherever it occurs:
  // the first one twice, the second once.
  EXPECT_EQ(GetString_UI("<%a> of <%a> <%b>", {{"<%a>", 12000}, {"<%b>", "coins"}}), "12000 of 12000 coins");
  EXPECT_EQ(GetInformation_UI(TextID::UI_Text, "price")->Text, "AC for AC");

  Deploy(TextID::UI_Gearmaid_BondsLv2, &UI::Information::Text, {{Number(7), "hello"}});
  EXPECT_EQ(GetText_UI_GearmaidBonds(7, 2), "hello");
  // Unlike GetString_UI, this lookup has no key to fall back on: an unknown number or level gives
  // an empty text.
  EXPECT_EQ(GetText_UI_GearmaidBonds(8, 2), "");
  EXPECT_EQ(GetText_UI_GearmaidBonds(7, 6), "");
  EXPECT_FALSE(SystemError::IsSystemError()) << "a text that lacks ends no game";
}

TEST_F(TextLookups, TellKeysApart) {
  // The row without a key must be passed over without disturbing those after it. Of the two rows
  // with the number 5, the first is kept.
  Deploy(TextID::Name_Actor_MagName, &Name::Information::Name,
         {{nullptr, "none"},
          {Number(5), "first"},
          {Number(5), "second"},
          {Word("5"), "word"},
          {Numbers<Assign::Type2Int>({5, 0}), "two"}});
  constexpr auto names = TextID::Name_Actor_MagName;
  EXPECT_EQ(GetInformation_Name(names, 5)->Name, "first");
  EXPECT_EQ(GetInformation_Name(names, "5")->Name, "word");
  EXPECT_EQ(GetInformation_Name(names, 5, 0)->Name, "two");
  EXPECT_FALSE(GetInformation_Name(names, ""));

  // Here the last of two equal keys wins, unlike in the names above.
  Deploy(TextID::TowerQuest_TowerNameText, &TowerQuest::Information::Text, {{Number(5), "first"}, {Number(5), "last"}});
  EXPECT_EQ(GetInformation_TowerName(5)->Text, "last");

  const auto item = Numbers<Assign::Type4Int>({1, 3, 0, 5});
  // The lookup of one item takes the last row, while the dictionary of all items keeps the first.
  // The dictionary packs the four parts into 16 bits each, lowest first: 1 + 3 * 2^16 + 0 * 2^32 +
  // 5 * 2^48 = 1407374883749889.
  Deploy(TextID::Item_Weapon_Partizan, &Item::Information::Name, {{item, "first"}, {item, "last"}});
  EXPECT_EQ(GetInformation_Item(TextID::Item_Weapon_Partizan, KindID::Weapon, 3, 0, 5)->Name, "last");
  EXPECT_EQ(GetInformationDict_Item_ItemAll().at(1407374883749889)->Name, "first");

  Deploy(TextID::Explain_Element_Abnormal, &Explain::Information::Name, {{Number(7), "burn"}});
  // The row's number 7 is found at 1024 + 7, so this dictionary cannot be asked for the bare
  // number.
  EXPECT_EQ(GetInformation_Explain_ElementAll().at(1031)->Name, "burn");
}

TEST_F(TextLookups, DrawOneTalk) {
  MiravelRoom::Format talks;
  // All three rows fit the same area and chip. One TextId is drawn and its rows come back
  // together, two for 7 and one for 9, so a hundred draws should show both sizes.
  for (int talk : {7, 9, 7}) {
    auto& row = talks.Information.emplace_back();
    row.Assign = Numbers<Assign::Type4Int>({0, 3, 10, 20});
    row.TextId = talk;
  }
  file.Add(TextID::MiravelRoom_TalkGreeting, talks).Deploy();
  std::set<std::size_t> sizes;
  for (int i = 0; i < 100; ++i)
    sizes.insert(GetInformationListByAreaAndChip_MiravelRoom(TextID::MiravelRoom_TalkGreeting, 3, 10).size());
  EXPECT_THAT(sizes, testing::ElementsAre(1, 2));
  EXPECT_TRUE(GetInformationListByAreaAndChip_MiravelRoom(TextID::MiravelRoom_TalkGreeting, 4, 10).empty());

  MiravelRoom::Format answers;
  // The keys go from one that names every part to one of nothing but -1.
  for (auto& key : {std::vector{4, 51, 1, 0, 8}, {4, -1, -1, -1, -1}, {-1, -1, -1, -1, -1}})
    answers.Information.emplace_back().Assign = Numbers<Assign::Type5Int>(key);
  file.Add(TextID::MiravelRoom_TalkChipShowResponse, answers).Deploy();
  // Categories 0 to 2 find one row each and 3 finds none; the comparison gives true or false,
  // which count as 1 and 0.
  for (int category : {0, 1, 2, 3})
    EXPECT_EQ(GetInformationListForNewChipResponse_MiravelRoom(51, 1, 0, 8, 4, category).size(), category < 3);
}

TEST_F(TextLookups, FillPlaces) {
  ChipAwakeningInfos::Format skills;
  skills.Information.resize(1);
  skills.Information[0].SkillId = 3;
  skills.Information[0].Name = "<%Target> +<%MaxValue><%Unit>";
  ChipAwakeningExplainTokens::Format tokens;
  tokens.Information.resize(1);
  // Uses the highest of 64 bits, which a signed or narrower number could not hold.
  tokens.Information[0].MasterNo = 1ull << 63;
  // The first three tokens fill the three marks of the name in this order.
  tokens.Information[0].Tokens = {"HP", "5", "%", ""};
  file.Add(TextID::Awakening_Skill_Info, skills).Add(TextID::Awakening_Skill_Explain_Token, tokens).Deploy();
  EXPECT_EQ(GetInformation_ChipAwakeningSkillName(1ull << 63, 0, 3), "HP +5%");
  EXPECT_EQ(GetInformation_ChipAwakeningSkillName(1ull << 63, 1, 3), "");

  CustomizeDisc_Language::Information effect;
  effect.Label = "Power ";
  effect.MeritFormat = "+$(num)";
  effect.DemeritFormat = "-$(num)";
  effect.Divide = 10;
  // The format brings the sign, so the number is written without its own. Halves go to the even
  // neighbour: 12.5 becomes 12 here, and 13.5 becomes 14 below.
  EXPECT_EQ(GetCustomizeDiscLanguage(-125, effect, true), "Power -12");
  EXPECT_EQ(GetCustomizeDiscLanguage(135, effect, false), "Power +14");
  effect.Digit = 1;
  EXPECT_EQ(GetCustomizeDiscLanguage(125, effect, false), "Power +12.5");
}

TEST_F(TextLookups, NameTheTableOfAnItem) {
  struct Case {
    KindID kind;
    int type, sub;
    TextID table;
  };
  // The first entry names its type and the others follow it. A table of -1 means that there is
  // none for this type, while a pet egg gets its table even with type 99.
  for (auto& [kind, type, sub, table] : {Case{KindID::Weapon, 18, 0, TextID::Item_Weapon_Tact},
                                         {KindID::Weapon, 19, 0, TextID{-1}},
                                         {KindID::Stack, 1, 0, TextID::Item_Stack_Heal},
                                         {KindID::Stack, 37, 0, TextID::Item_InnerWear_Female},
                                         {KindID::Stack, 48, 0, TextID{-1}},
                                         {KindID::Stack, 106, 0, TextID::Item_Stack_Duel_Card_Play_Mat},
                                         {KindID::Disc, 1, 14, TextID::Item_Disk_PAKatana},
                                         {KindID::Disc, 1, 11, TextID{-1}},
                                         {KindID::PetEgg, 99, 0, TextID::Item_Pet_Egg},
                                         {KindID::Gadget, 3, 2, TextID::Item_HalvardRing2},
                                         {KindID::Chip, 13, 0, TextID{-1}},
                                         {KindID::Chip, 19, 0, TextID::Name_Chip_TradeMaterial}})
    EXPECT_EQ(GetTextID(kind, type, sub), table) << static_cast<int>(kind) << " " << type << " " << sub;
}
