/*
 * Fills the tables for the dictionary room: Miravel's lines for seven occasions, her comments and
 * notes on chips, and one evolution recipe. Each line goes through AddLine, which appends a row
 * under a condition of several numbers and gives it a talk number. Four numbers go with Type4Int
 * and five with Type5Int.
 */
#include "content/records/regulation_chip.hpp"
#include "content/records/text.hpp"
#include "model/item/master_no.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Contents::Text;
using Contents::TextID;

namespace {
// Those that belong together have the same number.
template <class Key>
void AddLine(MiravelRoom::Format& table, std::vector<int> condition, int talk, const char* text) {
  AddRow<Key>(table, std::move(condition), text);
  // AddRow has just appended the row, so back() is that one; nothing may be added in between.
  table.Information.back().TextId = talk;
  table.Information.back().Anim = "-1";
  table.Information.back().Image = "miravel";
}
}  // namespace

// What Miravel says in the room where the dictionary is.
void AddDictionary(StandInContent& content) {
  constexpr struct {
    TextID occasion;
    const char* lines[2];
    bool isOneTalk = false;  // both lines, one after the other
  } talks[]{
      {TextID::MiravelRoom_TalkGreeting, {"Welcome back, <%CHARANAME>!", "<%CHARANAME>! I've been tidying up."}},
      {TextID::MiravelRoom_TalkChipShow, {"You've brought something new.", "Let me have a look…"}, true},
      {TextID::MiravelRoom_TalkPresent, {"That's worth a present. It's in your delivery box.", "A present for you!"}},
      {TextID::MiravelRoom_TalkEnd, {"Bring me more!", "The shelves have room for more."}},
      {TextID::MiravelRoom_TalkTouch2nd, {"Yes?", "Can I help you?"}},
      {TextID::MiravelRoom_TalkTouch3rd, {"I'm busy!", "Not now, please."}},
      {TextID::MiravelRoom_TalkExit, {"See you soon!", "Take care!"}}};
  for (auto& [occasion, lines, isOneTalk] : talks) {
    MiravelRoom::Format table;
    // Two lines of one talk both get the number 1; otherwise they get 1 and 2 and are separate
    // talks.
    for (int i = 0; i < 2; ++i) AddLine<Assign::Type4Int>(table, {0, 9999, 0, 9999}, isOneTalk ? 1 : i + 1, lines[i]);
    content.text.Add(occasion, table);
  }

  constexpr int any = -1, star = 10, blaze = 11, spark = 13;
  // Bound by position, so the names must follow the order of the fields in the decoded number.
  const auto [kind, type, sub, index] = ItemSerializer::MasterNO::LongToMasterNO(MakeChip(star).masterno);
  const auto secret = ItemSerializer::MasterNO::LongToMasterNO(MakeChip(blaze).masterno);
  MiravelRoom::Format comments, notes;
  AddLine<Assign::Type5Int>(comments, {any, static_cast<int>(kind), static_cast<int>(type), 0, index}, 1,
                            "A star! I've never had one in my hands.");
  // With -1 in all five places this fits any chip. Its number differs from that of the star's
  // line, so the two don't form one talk.
  AddLine<Assign::Type5Int>(comments, {any, any, any, any, any}, 2, "This one has a good place here.");
  AddLine<Assign::Type5Int>(notes, {2, static_cast<int>(kind), static_cast<int>(type), 0, index}, 1,
                            "Its ability is called <%abi>, and its element is <%ele>.");
  AddLine<Assign::Type5Int>(notes, {0, static_cast<int>(secret.Kind), static_cast<int>(secret.Type), 0, secret.Index},
                            2, "Nobody has seen it yet. I know what it is made of, though.");
  content.text.Add(TextID::MiravelRoom_TalkChipShowResponse, comments).Add(TextID::MiravelRoom_MiravelNote, notes);

  Contents::Regulation::EvolutionMaterial::Format materials;
  auto& row = materials.Information.emplace_back();
  row.Idx = secret.Index;
  // The recipe for chip 11 takes the same material, 13, in both places.
  row.Material1 = row.Material2 = spark;
  content.regulation.Add(Contents::RegulationID::EvolutionMaterial, materials);
}
