/*
 * Finds the texts shown to players and fills in the marks they contain. Most lookups turn numbers
 * or a string into an AssignKey and compare it with the Assign column, so a key matches by its
 * parts. Shared rows are never written to: where a mark must be filled, the text is copied first.
 * The talks of the room go through one helper that filters by key and then draws a single talk at
 * random. The functions near the end pack item and element IDs into map keys, and turn an item's
 * type into the table of its names by relying on the order of TextID.
 */
#include "content/text_database.hpp"

#include "base/number.hpp"
#include "base/text.hpp"
#include "definitions/premium_currency.hpp"
#include "definitions/system_error.hpp"
#include "engine/random.hpp"

namespace Contents::Text::Database {
namespace {

// Rows hold the mark <%AC> in place of the currency's name, so a text that may contain it has to
// pass through here before it is shown.
std::string WithCurrency(const std::string& text) { return Replace(text, "<%AC>", ACiACCombineUtil::ACDisp); }

// Gives the text as it is stored. Unlike GetString_UI it fills no currency mark, and a miss is
// empty instead of the key.
std::string CompanionText(TextID table, int id) {
  auto row = FirstBy<UI::Format, &UI::Information::Assign>(table, AssignKey{id});
  return row ? row->Text : "";
}

// The last match wins, so a later row replaces an earlier one with the same key. The UI lookups
// take the first match, so the order of rows counts the other way there.
Ref<const TowerQuest::Information> TowerText(TextID table, int id) {
  return LastBy<TowerQuest::Format, &TowerQuest::Information::Assign>(table, AssignKey{id});
}

// The rows whose key passes the test, or those of one talk among them.
template <class Test>
RowsOf<MiravelRoom::Format> DrawTalk(TextID table, std::size_t keySize, Test test) {
  Rows<MiravelRoom::Format> rows(table);
  RowsOf<MiravelRoom::Format> found;
  // Holds each TextId once, so that every talk has the same chance however many rows it has. Rows
  // with the IDs 5, 5, 5 and 8 give two talks to draw from, not four.
  std::vector<int> talks;
  for (auto& row : rows) {
    const AssignKey key(row.Assign);
    // The count is compared first because the tests read fixed positions, which only mean
    // something in a key of the expected size.
    if (key.count != keySize || !test(key.numbers)) continue;
    found.push_back(rows.Share(row));
    if (std::find(talks.begin(), talks.end(), row.TextId) == talks.end()) talks.push_back(row.TextId);
  }
  // With one talk there is nothing to draw, and with none there is no range to draw from, so the
  // random generator is left alone in both cases.
  if (talks.size() > 1) {
    // The index is only valid because Range leaves out its upper bound for integers: two talks ask
    // for 0 to 2 and get 0 or 1.
    const int talk = talks[static_cast<std::size_t>(Random::Range(0, static_cast<int>(talks.size())))];
    // Rows of the other talks go, and those of the chosen one keep their order in the table.
    std::erase_if(found, [=](auto& row) { return row->TextId != talk; });
  }
  return found;
}

// The member pointer says which text of the skill is wanted, so name and descriptions share this
// code. The wording comes from the skill, but the values to fill in belong to the chip and its
// slot.
std::string SkillText(std::string ChipAwakeningInfos::Information::*text, uint64_t masterNo, uint8_t slotNo,
                      int skillId) {
  using Tokens = ChipAwakeningExplainTokens::Information;
  auto skill = LastBy<ChipAwakeningInfos::Format, &ChipAwakeningInfos::Information::SkillId>(
      TextID::Awakening_Skill_Info, skillId);
  auto chip = FirstBy<ChipAwakeningExplainTokens::Format, &Tokens::MasterNo, &Tokens::SlotNo>(
      TextID::Awakening_Skill_Explain_Token, masterNo, slotNo);
  // Without either half the answer is empty, so no text with raw marks is shown for lack of a
  // token row.
  if (!skill || !chip) return "";
  std::string filled = skill.get()->*text;
  static constexpr const char* places[] = {"<%Target>", "<%MaxValue>", "<%Unit>", "<%Effect1>"};
  // Tokens go by position: the first fills <%Target>, the second <%MaxValue> and so on. The
  // shorter list sets the limit, so two tokens leave <%Unit> and <%Effect1> standing, and a fifth
  // token is ignored.
  for (std::size_t i = 0; i < std::min(std::size(places), chip->Tokens.size()); ++i)
    filled = Replace(filled, places[i], chip->Tokens[i]);
  return filled;
}

}  // namespace

Ref<const Illustrator::Information> GetInformation_Illustrator(int chipId) {
  return LastBy<Illustrator::Format, &Illustrator::Information::Assign>(TextID::Illustrator, AssignKey{chipId});
}
// Uses the lookup of the recycle conditions on another table, as both are found by the same four
// item keys.
Ref<const Charged::Information> GetInformation_Charged_Item(NumberKey kind, NumberKey type, NumberKey sub,
                                                            NumberKey index) {
  return GetInformation_RecycleConditionGroup(TextID::Charged_Item, kind, type, sub, index);
}
Ref<const TowerQuest::Information> GetInformation_BlockSetting(int id) {
  return TowerText(TextID::TowerQuest_BlockSettingText, id);
}
Ref<const TowerQuest::Information> GetInformation_BlockName(int id) {
  return TowerText(TextID::TowerQuest_BlockNameText, id);
}
Ref<const TowerQuest::Information> GetInformation_TowerName(int id) {
  return TowerText(TextID::TowerQuest_TowerNameText, id);
}

Ref<const UI::Information> GetInformation_UI(TextID table, const std::string& key) {
  auto row = FirstBy<UI::Format, &UI::Information::Assign>(table, AssignKey(key));
  // Most of the work ends here: a row without the mark, or none at all, is passed on as it is, and
  // only a text with the mark costs a copy.
  if (!row || !::Contains(row->Text, "<%AC>")) return row;
  auto filled = New<UI::Information>(*row);
  filled->Text = WithCurrency(row->Text);
  return filled;
}
std::string GetString_UI(const std::string& key) {
  auto row = FirstBy<UI::Format, &UI::Information::Assign>(TextID::UI_Text, AssignKey(key));
  // A key without a row, or with an empty text, comes back itself, so a gap in the content shows
  // on screen as the key and not as a blank.
  return row && !row->Text.empty() ? WithCurrency(row->Text) : key;
}
std::string GetString_UI(const std::string& key,
                         std::initializer_list<std::pair<std::string_view, FormatArgument>> values) {
  std::string text = GetString_UI(key);
  // Values go in one after the other, each into the result of the one before. A value that itself
  // contains a later mark is therefore filled too, and the order of the list matters.
  for (auto& [place, value] : values) text = Replace(std::move(text), place, FormatValue(value, ""));
  return text;
}

// The key is the enum value's text in small letters. If no row has that key, GetString_UI gives
// the same lower-case word back as the name.
std::string GetName_UI_VessaClass(Definition::VessaClass vessaClass) {
  return GetString_UI(vessaClass == Definition::VessaClass::None ? "" : Lower(ToText(vessaClass)));
}
// Only builds an identifier and looks nothing up, so a result does not mean that such an icon
// exists.
std::string GetIdentifer_UI_VessaIcon(Definition::VessaClass vessaClass) {
  return vessaClass == Definition::VessaClass::None ? "" : "class_" + Lower(ToText(vessaClass));
}

std::string GetText_UI_GearmaidBonds(int gearmaidID, int toLv) {
  // There are texts for reaching levels 2 to 5 only. A level outside would lead the sum below into
  // an unrelated table.
  const bool isKnown = toLv >= 2 && toLv <= 5;
  // The check reports the wrong level; the return after it is what keeps that level from being
  // used if the call comes back.
  SystemError::IsCheck(isKnown, SystemErrorCode::CODE_0651, "絆レベルの指定に誤りがあります。", true);
  if (!isKnown) return "";
  // The four tables must stay next to each other in TextID, in order of level: toLv 5 gives
  // UI_Gearmaid_BondsLv2 plus 3.
  return CompanionText(static_cast<TextID>(static_cast<int>(TextID::UI_Gearmaid_BondsLv2) + toLv - 2), gearmaidID);
}
// From here to GetText_UI_GearmaidBallonName only the table changes; an ID without a row gives an
// empty text.
std::string GetText_UI_GearmaidGrindMax(int id) { return CompanionText(TextID::UI_Gearmaid_GrindMax, id); }
std::string GetText_UI_GearmaidPresent(int id) { return CompanionText(TextID::UI_Gearmaid_Present, id); }
std::string GetText_UI_GearmaidQuestResult(int id) { return CompanionText(TextID::UI_Gearmaid_QuestResult, id); }
std::string GetText_UI_GearmaidSideStoryOpen(int id) { return CompanionText(TextID::UI_Gearmaid_SideStoryOpen, id); }
std::string GetText_UI_GearmaidBondsEffect(int id) { return CompanionText(TextID::UI_Gearmaid_BondsEffect, id); }
std::string GetText_UI_GearmaidName(int id) { return CompanionText(TextID::UI_Gearmaid_Name, id); }
std::string GetText_UI_GearmaidReleaseAbility(int id) { return CompanionText(TextID::UI_Gearmaid_ReleaseAbility, id); }
std::string GetText_UI_EGearmaidAbilityName(int id) { return CompanionText(TextID::UI_EGearmaid_AbilityName, id); }
std::string GetText_UI_GearmaidBallonName(int id) { return CompanionText(TextID::UI_Gearmaid_BallonName, id); }

std::vector<std::string> GetTextList_NGWord(TextID table) {
  std::vector<std::string> words;
  // Words keep the order of the table, and repeated ones stay in the list.
  for (auto& row : Rows<NGWord::Format>(table)) words.push_back(row.Text);
  return words;
}
std::vector<std::string> GetSpeakText_LeisureVidedoDuda(int characterID, int purposeID) {
  using Row = Leisure_VidedoDuda_SpeakText::Information;
  auto row = FirstBy<Leisure_VidedoDuda_SpeakText::Format, &Row::Assign>(TextID::Leisure_VidedoDuda_SpeakText,
                                                                         AssignKey{characterID, purposeID});
  // Hands over all the lines for this character and purpose; choosing one of them is left to the
  // caller.
  return row ? row->Pattern : std::vector<std::string>();
}

RowsOf<MiravelRoom::Format> GetInformationListByAreaAndChip_MiravelRoom(TextID table, int areaClear, int collectChip) {
  return DrawTalk(table, 4, [=](auto& range) {
    // The key holds two ranges with both ends included. A key of 1, 3, 10 and 20 fits from 1 to 3
    // areas cleared together with 10 to 20 chips collected.
    return range[0] <= areaClear && areaClear <= range[1] && range[2] <= collectChip && collectChip <= range[3];
  });
}
RowsOf<MiravelRoom::Format> GetInformationListForMiravelNote_MiravelRoom(int chipState, NumberKey kind, NumberKey type,
                                                                         NumberKey sub, NumberKey index) {
  return DrawTalk(TextID::MiravelRoom_MiravelNote, 5, [&](auto& key) {
    // States count only as up to 1 or above 1. A chipState of 3 fits a row with 2 but not one with
    // 1, while 0 and 1 are alike. The other four numbers must name the item exactly.
    return (key[0] > 1) == (chipState > 1) &&
           AssignKey{key[1], key[2], key[3], key[4]} == AssignKey{kind, type, sub, index};
  });
}
RowsOf<MiravelRoom::Format> GetInformationListForNewChipResponse_MiravelRoom(NumberKey kind, NumberKey type,
                                                                             NumberKey sub, NumberKey index, int rarity,
                                                                             int textCategory) {
  // Category 0 looks for rows about this very chip. The others look for general rows, which carry
  // -1 in all four places of the item.
  const AssignKey chip = textCategory == 0 ? AssignKey{kind, type, sub, index} : AssignKey{-1, -1, -1, -1};
  return DrawTalk(TextID::MiravelRoom_TalkChipShowResponse, 5, [&](auto& key) {
    // Category 0 ignores the first number, 1 wants the rarity there and 2 wants -1. A chip of
    // rarity 12 in category 1 thus matches 12, -1, -1, -1, -1. Any other category matches no row
    // and gives an empty list.
    return textCategory >= 0 && textCategory <= 2 && AssignKey{key[1], key[2], key[3], key[4]} == chip &&
           (textCategory == 0 || key[0] == (textCategory == 1 ? rarity : -1));
  });
}

std::string GetInformation_ChipAwakeningSkillName(uint64_t masterNo, uint8_t slotNo, int skillId) {
  return SkillText(&ChipAwakeningInfos::Information::Name, masterNo, slotNo, skillId);
}
std::string GetInformation_ChipAwakeningSkillDescription(uint64_t masterNo, uint8_t slotNo, int skillId) {
  return SkillText(&ChipAwakeningInfos::Information::Description, masterNo, slotNo, skillId);
}
std::string GetInformation_ChipAwakeningSkillDescriptionShort(uint64_t masterNo, uint8_t slotNo, int skillId) {
  return SkillText(&ChipAwakeningInfos::Information::DescriptionShort, masterNo, slotNo, skillId);
}

Ref<const CustomizeDisc_Language::Information> GetInformation_CustomizeDiscEffectText(TextID table, int effectID) {
  return FirstBy<CustomizeDisc_Language::Format, &CustomizeDisc_Language::Information::EffectID>(table, effectID);
}
Ref<const CustomizeDisc_Explanation::Information> GetInformation_CustomizeDiscExplanation(TextID table, int sub,
                                                                                          int index, int changeID) {
  using Row = CustomizeDisc_Explanation::Information;
  // All three columns must match, and of equal rows the last one counts, whereas the effect texts
  // above take the first.
  return LastBy<CustomizeDisc_Explanation::Format, &Row::Sub, &Row::Index, &Row::ChangeID>(table, sub, index, changeID);
}
std::string GetCustomizeDiscLanguage(int16_t value, const CustomizeDisc_Language::Information& information,
                                     bool demerit) {
  // The sign is dropped because the choice between the merit and demerit formats expresses it. A
  // divisor below 1, such as 0, counts as 1, which also prevents a division by zero.
  const float quotient = static_cast<float>(std::abs(int{value})) / std::max<float>(information.Divide, 1);
  const double scale = std::pow(10.0, information.Digit);
  // Rounds to Digit places. A value of 125 with a Divide of 100 and a Digit of 1 becomes 1.25,
  // then 12.5, then 12 and at last 1.2, since nearbyint takes halves to the even number in the
  // default rounding mode.
  const std::string number = ToText(std::nearbyint(quotient * scale) / scale);
  return information.Label + Replace(demerit ? information.DemeritFormat : information.MeritFormat, "$(num)", number);
}

std::unordered_map<int64_t, Ref<const Item::Information>> GetInformationDict_Item_ItemAll() {
  std::unordered_map<int64_t, Ref<const Item::Information>> items;
  for (auto& [id, table] : General::Database::Of(ContentsID::Text).Tables()) {
    Rows<Item::Format> rows(static_cast<TextID>(id));
    for (auto& row : rows) {
      const AssignKey key(row.Assign);
      // Only a key of four numbers names an item, so rows with longer or shorter keys are passed
      // over.
      if (key.count != 4) continue;
      // The key has room for five numbers and a structured binding must name them all; the fifth
      // is not used.
      auto [kind, type, sub, index, none] = key.numbers;
      // Packs 16 bits for each part, with the kind lowest and the index highest: 1, 2, 3, 4
      // becomes 0x0004000300020001. Parts must stay below 65536 to keep to their own bits, and an
      // index from 32768 up makes the key negative. emplace keeps the row met first when two share
      // a key.
      items.emplace(kind + int64_t{type} * 65536 + (int64_t{static_cast<uint32_t>(sub)} << 32) +
                        static_cast<int64_t>(uint64_t{static_cast<uint32_t>(index)} << 48),
                    rows.Share(row));
    }
  }
  return items;
}

std::unordered_map<int, Ref<const Explain::Information>> GetInformation_Explain_ElementAll() {
  std::unordered_map<int, Ref<const Explain::Information>> elements;
  // Numbers the tables in the order of the list below, so moving an entry changes the keys that
  // callers compute.
  int group = 1;
  for (TextID table :
       {TextID::Explain_Element_Booster, TextID::Explain_Element_Abnormal, TextID::Explain_Element_Resist,
        TextID::Explain_Element_Special, TextID::Explain_Element_UserSkill, TextID::Explain_Element_UserSkill2}) {
    Rows<Explain::Format> rows(table);
    for (auto& row : rows) {
      const AssignKey key(row.Assign);
      // Each table has 512 keys of its own. ID 5 in the third table, Explain_Element_Resist, gets
      // 3 * 512 + 5 = 1541. An ID of 512 or more would run into the next group.
      if (key.count == 1) elements.emplace(group * 512 + key.numbers[0], rows.Share(row));
    }
    // Counts on even when a table had no rows, so the numbers of the later groups do not shift.
    ++group;
  }
  return elements;
}

// Finds the table that holds the names of an item. An item that fits none gives -1, which callers
// must test for before they use it as a table.
TextID GetTextID(Definition::Item::KindID kind, NumberKey type, NumberKey sub) {
  using Definition::Item::KindID;
  // The tables follow each other as the types do, or the subs where they are given.
  struct Run {
    KindID kind;
    // Both ends belong to the run.
    int firstType, lastType;
    // The table of firstType, or of firstSub where subs are given; the others are reached by
    // counting on from it.
    TextID table;
    // A lastSub of -1 means that the sub plays no part in the choice.
    int firstSub = 0, lastSub = -1;
  };
  // No two runs overlap, so their order is free. Gaps are deliberate in effect: a type between
  // runs, such as Stack 4 or Chip 13, has no table. A new run needs its tables in one unbroken row
  // in TextID, or the counting below lands on a wrong one.
  static constexpr Run runs[] = {
      {KindID::Weapon, 1, 18, TextID::Item_Weapon_Sword},
      {KindID::Costume, 1, 2, TextID::Item_Costume_Male},
      {KindID::Costume, 3, 4, TextID::Item_Outer_Male},
      {KindID::Addon, 1, 4, TextID::Item_Addon_Back},
      {KindID::Parts, 1, 6, TextID::Item_Parts_BodyMale},
      {KindID::WeaponCamouflage, 1, 18, TextID::Item_AvatarWPN_Sword},
      {KindID::Disc, 1, 1, TextID::Item_Disk_PASword, 1, 10},
      {KindID::Disc, 1, 1, TextID::Item_Disk_PAKatana, 14, 17},
      {KindID::Disc, 2, 2, TextID::Item_Disk_TECFire, 1, 7},
      {KindID::Disc, 3, 3, TextID::Item_Disk_TECCustFire, 1, 6},
      {KindID::Disc, 5, 5, TextID::Item_Disk_PACustSword, 1, 10},
      {KindID::Disc, 5, 5, TextID::Item_Disk_PACustKatana, 14, 17},
      {KindID::Gadget, 1, 2, TextID::Item_RingL},
      {KindID::Gadget, 3, 3, TextID::Item_HalvardRing1, 1, 3},
      {KindID::Stack, 1, 1, TextID::Item_Stack_Heal},
      {KindID::Stack, 2, 2, TextID::Item_Stack_Boost},
      {KindID::Stack, 3, 3, TextID::Item_Stack_Orderitem},
      {KindID::Stack, 5, 5, TextID::Item_Stack_Roomgoods},
      {KindID::Stack, 6, 6, TextID::Item_Stack_Reform},
      {KindID::Stack, 7, 7, TextID::Item_Stack_Tool},
      {KindID::Stack, 8, 8, TextID::Item_Stack_Accessory},
      {KindID::Stack, 9, 9, TextID::Item_Stack_DevicePB},
      {KindID::Stack, 10, 10, TextID::Item_Stack_DeviceAA},
      {KindID::Stack, 11, 11, TextID::Item_Stack_DeviceTA},
      {KindID::Stack, 12, 12, TextID::Item_Stack_DeviceHT},
      {KindID::Stack, 13, 14, TextID::Item_Stack_DeviceCL},
      {KindID::Stack, 15, 16, TextID::Item_Stack_Hairstyle},
      {KindID::Stack, 17, 17, TextID::Item_Stack_Sticker},
      {KindID::Stack, 18, 18, TextID::Item_Stack_Voice},
      {KindID::Stack, 19, 19, TextID::Item_Stack_Music},
      {KindID::Stack, 20, 20, TextID::Item_Stack_PaidTicket},
      {KindID::Stack, 21, 21, TextID::Item_Stack_PaidPass},
      {KindID::Stack, 23, 23, TextID::Item_Stack_LobbyAction},
      {KindID::Stack, 24, 24, TextID::Item_Stack_DeviceAddTA},
      {KindID::Stack, 25, 25, TextID::Item_Stack_FacePaint},
      {KindID::Stack, 26, 28, TextID::Item_Stack_Eye},
      {KindID::Stack, 29, 29, TextID::Item_Stack_BodyPaint},
      {KindID::Stack, 30, 33, TextID::Item_Stack_ItemBag},
      {KindID::Stack, 34, 37, TextID::Item_BaseWear_Male},
      {KindID::Stack, 38, 47, TextID::Item_Pet_CandyParfait},
      {KindID::Stack, 50, 72, TextID::Item_Stack_GatBoost},
      {KindID::Stack, 73, 73, TextID::Item_QuestTrigger},
      {KindID::Stack, 74, 74, TextID::Item_FacePattern},
      {KindID::Stack, 76, 76, TextID::Item_Stack_GachaTradePass},
      {KindID::Stack, 80, 106, TextID::Item_Stack_Ear},
      {KindID::Chip, 1, 1, TextID::Name_Chip_SPVessaName},
      {KindID::Chip, 2, 6, TextID::Name_Chip_DarkerName},
      {KindID::Chip, 7, 7, TextID::Name_Chip_ExtraName},
      {KindID::Chip, 8, 8, TextID::Name_Chip_ItemName},
      {KindID::Chip, 9, 10, TextID::Name_Chip_GrindMaterialName},
      {KindID::Chip, 11, 11, TextID::Name_Chip_EvolutionMaterialName},
      {KindID::Chip, 12, 12, TextID::Name_Chip_LegendName},
      {KindID::Chip, 14, 19, TextID::Name_Chip_ReconMachine},
  };
  // These three kinds have a single table each, whatever the type and sub are.
  if (kind == KindID::CraftItem) return TextID::Item_CraftItem;
  if (kind == KindID::PetEgg) return TextID::Item_Pet_Egg;
  if (kind == KindID::LimitQuestKey) return TextID::Item_LimitTimeQuestKey;
  for (auto& run : runs) {
    const bool hasSubs = run.lastSub >= 0;
    if (run.kind != kind || type.value < run.firstType || type.value > run.lastType) continue;
    if (hasSubs && (sub.value < run.firstSub || sub.value > run.lastSub)) continue;
    // Counts on from the first table of the run. Weapon type 3 gives Item_Weapon_Sword plus 2, and
    // Disc type 1 with sub 15 gives Item_Disk_PAKatana plus 1, while its sub 12 lies between two
    // runs and never gets here.
    return static_cast<TextID>(static_cast<int64_t>(run.table) +
                               (hasSubs ? sub.value - run.firstSub : type.value - run.firstType));
  }
  return TextID{-1};
}

}  // namespace Contents::Text::Database
