/*
 * Holds one fixed table of companions and turns it into rows of the content database: names and
 * spoken lines, boosts for a chip and a weapon that go together, skills by class, and side stories
 * with their titles. AddCompanions runs the three helpers above it and then builds the stories
 * itself; a table goes into the content only when it is complete. TellBond and MakeStoryReward
 * work on single items and leave the database alone. The companion's number links it all: it keys
 * the text rows, names the story file and is compared with the gearmaidID of a chip.
 */
#include "stand_in/content/companions.hpp"

#include <algorithm>

#include "content/records/regulation_companion.hpp"
#include "content/records/story.hpp"
#include "content/records/text.hpp"
#include "definitions/character.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/item_type_id.hpp"
#include "model/item/chip.hpp"
#include "model/item/master_no.hpp"
#include "model/item/words.hpp"
#include "net/messages/chip.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using Contents::StoryID, Contents::TextID;
using Definition::FunctionParamTypeID;
using namespace Tarvex::Common::O::Item;

// Built on the first call and kept until the program ends, so references into it stay good.
// Numbers must be unique, since TellBond takes the first match.
const std::vector<StandInCompanion>& StandInCompanions() {
  // Values fill the fields by position. Ember and Frost leave out the last one and get
  // ParamUpValueAdding; Joss names ConsumeCPDown.
  static const std::vector<StandInCompanion> companions{
      {1,
       "Ember",
       "There is something that I've never told anybody. Will you come with me?",
       "This is for you. Thank you for taking me along!",
       "I've never felt so strong. Thank you!",
       "more fire",
       FunctionParamTypeID::Fire,
       20,
       {"My hearth has been cold since that winter.", "It burns! Look, <%name>, it burns!",
        "Do you hear the wind? It sounds like home.", "We are faster than the wind, you and I.",
        "This is where our house stood.", "I thought that nothing was left.", "One more hill, and then we are there.",
        "Come in. This is your home too."}},
      {2,
       "Frost",
       "The ice has begun to sing. I want you to hear it.",
       "You are warm. I don't mind.",
       "Winter itself couldn't beat me now.",
       "more HP",
       FunctionParamTypeID::HP,
       100,
       {"Step where I step.", "You didn't fall in. Well done.", "The thaw comes early this year.",
        "I was afraid of the water, not of them.", "The moon is gone. Hold my hand.",
        "It is still dark. I don't mind any more.", "I was born up there, in a night like this.",
        "Look, it is snowing! This is the best place that I know."}},
      {91001,
       "Joss",
       "You again! Got room for one more?",
       "For you. Don't ask where I got it.",
       "Remind me never to pick a fight with you.",
       "a cheaper ability",
       {},
       5,
       {},
       Definition::WPCAbilityReleaseFunctionID::ConsumeCPDown}};
  return companions;
}

// Chips whose gearmaidID isn't in the table stay as they are. The chip must carry ChipExParams,
// because the cast to a reference throws std::bad_cast for any other type.
void TellBond(CharaItemCommon& chip) {
  // A new object made from the old parameters; the chip gets it in the last line, when all fields
  // are set.
  const auto extras = New<ChipExParams>(dynamic_cast<const ChipExParams&>(*chip.exparams));
  const auto& companions = StandInCompanions();
  const auto companion = std::ranges::find(companions, extras->gearmaidID, &StandInCompanion::number);
  if (companion == companions.end()) return;
  Parameter::Item::Chip::Dynamic state;
  // The friendship level is read from the chip's words, not from its extra parameters.
  ItemSerializer::ReadWords(chip, state);
  auto& bond = *(extras->gearmaidAbility = New<GearmaidAbility>());
  bond.effectID = static_cast<int32_t>(companion->bond);
  bond.effectParamA = static_cast<int32_t>(companion->raised);
  bond.effectValueA = companion->by;
  // The ability is filled in at any friendship but counts as released only from level 5 on: 4
  // gives false, 5 gives true.
  bond.isRelease = state.FriendShipLv >= BestFriends;
  chip.exparams = Ref<CharaItemExParams>(extras);
}

// Ember's story 1 yields Joss's chip. Any other pair takes one of three neighbouring first items
// by the remainder: story 2 gives place 12, story 3 place 10, story 4 place 11. So MakeFirstItems
// needs at least 13 entries, and the story must not be negative.
CharaItemCommon MakeStoryReward(int companion, int story) {
  constexpr int joss = 91001, medicine = 10;
  return companion == 1 && story == 1 ? MakeChip(ChipOf(joss))
                                      : MakeFirstItems()[static_cast<std::size_t>(medicine + story % 3)];
}

namespace {
// Ember and the Grey Blade belong together.
void AddBoosts(StandInContent& content) {
  using namespace ItemSerializer::MasterNO;
  const auto chip = LongToMasterNO(MakeChip(ChipOf(1)).masterno);
  const auto weapon =
      LongToMasterNO(MakeItem(Definition::Item::KindID::Weapon, Definition::Item::TypeID::WeaponSword, 1).masterno);
  Contents::Regulation::Gearmaid_Boost::Format boosts;
  auto& row = boosts.Information.emplace_back();
  row.Chip_Kind = static_cast<int>(chip.Kind);
  row.Chip_Type = static_cast<int>(chip.Type);
  row.Chip_Sub = static_cast<int>(chip.Sub);
  row.Chip_Index = chip.Index;
  row.Weapon_Kind = static_cast<int>(weapon.Kind);
  row.Weapon_Type = static_cast<int>(weapon.Type);
  row.Weapon_Sub = static_cast<int>(weapon.Sub);
  row.Weapon_Index = weapon.Index;
  row.Strike = 20;
  row.HP = 50;
  row.IsBaseChip = true;
  // A copy, so that the rows added below don't depend on a reference into a list that is growing.
  const auto first = row;
  for (auto& form : {MakeChip("Blaze", 1), MakeLessonChips()[0]}) {  // others of her chip
    auto& other = boosts.Information.emplace_back(first);
    // Only the index changes, so these forms must share kind, type and sub with the first chip.
    other.Chip_Index = LongToMasterNO(form.masterno).Index;
    other.IsBaseChip = false;
  }
  content.regulation.Add(Contents::RegulationID::Gearmaid_Boost, boosts);
}

// What friends do for the player when he calls them.
void AddFriendSkills(StandInContent& content) {
  using enum Definition::VessaClass;
  constexpr struct {
    Definition::VessaClass type;
    int attack, hp, cp;  // levels
  } skills[]{{Hunter, 1, 0, 0}, {Ranger, 0, 1, 0},  {Force, 0, 0, 1},  {Fighter, 2, 0, 0},
             {Gunner, 0, 2, 0}, {Techter, 0, 0, 2}, {Braver, 1, 1, 0}, {Bouncer, 0, 1, 1}};
  Contents::Regulation::FriendAssist_ClassSkill::Format rows;
  for (auto& [type, attack, hp, cp] : skills) {
    auto& row = rows.Information.emplace_back();
    row.ClassID = static_cast<int>(type);
    row.AttackLv = attack;
    row.HPLv = hp;
    row.CPLv = cp;
    // Fighter's attack level 2 becomes 20, Techter's CP level 2 becomes 30, and Bouncer gets 10 HP
    // and 15 CP.
    row.Attack = 10 * attack;
    row.HP = 10 * hp;
    row.CP = 15 * cp;
  }
  content.regulation.Add(Contents::RegulationID::FriendAssist_ClassSkill, rows);
}

void AddSpeeches(StandInContent& content) {
  using Companion = StandInCompanion;
  // Each pair names a table and the field that fills it. The first pair spells out its type, which
  // lets the bare braces after it be read as the same.
  for (const auto& [id, text] : {std::pair{TextID::UI_Gearmaid_Name, &Companion::name},
                                 {TextID::UI_Gearmaid_BallonName, &Companion::name},
                                 {TextID::UI_Gearmaid_SideStoryOpen, &Companion::opening},
                                 {TextID::UI_Gearmaid_Present, &Companion::thanks},
                                 {TextID::UI_Gearmaid_GrindMax, &Companion::greeting},
                                 {TextID::UI_Gearmaid_BondsLv2, &Companion::thanks},
                                 {TextID::UI_Gearmaid_BondsLv3, &Companion::thanks},
                                 {TextID::UI_Gearmaid_BondsLv4, &Companion::thanks},
                                 {TextID::UI_Gearmaid_BondsLv5, &Companion::greeting},
                                 {TextID::UI_Gearmaid_BondsEffect, &Companion::effect},
                                 {TextID::UI_Gearmaid_ReleaseAbility, &Companion::effect}}) {
    Contents::Text::UI::Format rows;
    for (auto& companion : StandInCompanions())
      AddRow<Contents::Text::Assign::TypeInt>(rows, companion.number, companion.*text);
    content.text.Add(id, rows);
  }
}
}  // namespace

void AddCompanions(StandInContent& content) {
  AddSpeeches(content);
  AddBoosts(content);
  AddFriendSkills(content);
  Contents::Story::Text::Format stories;
  Contents::Story::Title::Format titles;
  for (auto& companion : StandInCompanions()) {
    // Joss has no stories and still gets a title row, with an empty TitleList. The reference stays
    // good in the inner loop because only the stories grow there.
    auto& title = titles.Information.emplace_back();
    title.TitleID = companion.number;
    for (std::size_t i = 0; i < companion.stories.size(); ++i) {
      // Stories come in pairs around a quest: places 0 and 1 belong to the first quest, 6 and 7 to
      // the fourth.
      title.TitleList.push_back(i % 2 == 0 ? "Before the quest" : "After the quest");
      auto& story = stories.Information.emplace_back();
      story.FileID = companion.number;
      story.UniqueNo = static_cast<uint32_t>(i);
      auto& step = story.Parameter.emplace_back();
      step.EventNo = "0";
      step.Name = companion.name;
      step.Text = companion.stories[i];
      step.BGName = "bg_lobby_0";
      step.BGMName = "11_bgm_story";
      step.SelectButton.resize(2);
      // Only the middle one of the three is filled; the outer two keep their defaults.
      step.Character.resize(3);
      auto& figure = step.Character[1];
      figure.Position = "center";
      // Ember's number 1 gives chara_weapon_00001. The zeros are fixed, so a longer number makes a
      // longer name.
      figure.Icon = "chara_weapon_0000" + std::to_string(companion.number);
      figure.Light = "On";
    }
  }
  content.story.Add(StoryID::Side_Text, stories).Add(StoryID::Side_Title, titles);
}
