#pragma once
#include <unordered_map>

#include "base/format.hpp"
#include "content/lookup.hpp"
#include "definitions/character.hpp"
#include "definitions/item.hpp"

// Looks up texts. What is not there is none or empty, unless the line says something else.
namespace Contents::Text::Database {
using namespace Lookup;

// FIRST(Name, Kind): Name(table, key) answers the first row with the key, one word or up to five numbers; LAST the
// last.
#define FIRST(Name, Kind) KEYED(Name, Kind, FirstBy)
#define LAST(Name, Kind) KEYED(Name, Kind, LastBy)
#define KEYED(Name, Kind, Find)                                                       \
  template <class... Keys>                                                            \
  auto Name(TextID table, const Keys&... keys) {                                      \
    return Find<Kind::Format, &Kind::Information::Assign>(table, AssignKey{keys...}); \
  }
LAST(GetInformation_Item, Item)  // by kind, type, sub and index
LAST(GetInformation_Explain, Explain)
FIRST(GetInformation_Name, Name)
FIRST(GetInformation_ChipExplain, ChipExplain)
FIRST(GetInformation_RashArtsExplain, RashArtsExplain)
FIRST(GetInformation_RecycleConditionGroup, Charged)
#undef FIRST
#undef LAST
#undef KEYED

Ref<const Illustrator::Information> GetInformation_Illustrator(int chipId);
Ref<const Charged::Information> GetInformation_Charged_Item(NumberKey kind, NumberKey type, NumberKey sub,
                                                            NumberKey index);
Ref<const TowerQuest::Information> GetInformation_BlockSetting(int id);
Ref<const TowerQuest::Information> GetInformation_BlockName(int id);
Ref<const TowerQuest::Information> GetInformation_TowerName(int id);

// Texts of the interface. Where they name the premium currency, it stands there as this platform calls it.
Ref<const UI::Information> GetInformation_UI(TextID table, const std::string& key);
std::string GetString_UI(const std::string& key);  // the key itself when there is no such text
// The same with its places filled: GetString_UI("reward_rank", {{"<%rank>", "S"}}).
std::string GetString_UI(const std::string& key,
                         std::initializer_list<std::pair<std::string_view, FormatArgument>> values);
std::string GetName_UI_VessaClass(Definition::VessaClass vessaClass);
std::string GetIdentifer_UI_VessaIcon(Definition::VessaClass vessaClass);

// Words of the companions.
std::string GetText_UI_GearmaidBonds(int gearmaidID, int toLv);  // for levels from 2 to 5
std::string GetText_UI_GearmaidGrindMax(int gearmaidID);
std::string GetText_UI_GearmaidPresent(int gearmaidID);
std::string GetText_UI_GearmaidQuestResult(int gearmaidID);  // for results to come: none shows it yet
std::string GetText_UI_GearmaidSideStoryOpen(int gearmaidID);
std::string GetText_UI_GearmaidBondsEffect(int gearmaidID);
std::string GetText_UI_GearmaidName(int gearmaidID);
std::string GetText_UI_GearmaidReleaseAbility(int gearmaidID);
std::string GetText_UI_EGearmaidAbilityName(int abilityID);
std::string GetText_UI_GearmaidBallonName(int gearmaidID);

std::vector<std::string> GetTextList_NGWord(TextID table);
std::vector<std::string> GetSpeakText_LeisureVidedoDuda(int characterID, int purposeID);

// Talks of the guide in the chip dictionary. Of several that fit one is drawn.
RowsOf<MiravelRoom::Format> GetInformationListByAreaAndChip_MiravelRoom(TextID table, int areaClear, int collectChip);
RowsOf<MiravelRoom::Format> GetInformationListForMiravelNote_MiravelRoom(int chipState, NumberKey kind, NumberKey type,
                                                                         NumberKey sub, NumberKey index);
// The category tells what the talk is about: 0 this chip, 1 its rarity, 2 chips in general.
RowsOf<MiravelRoom::Format> GetInformationListForNewChipResponse_MiravelRoom(NumberKey kind, NumberKey type,
                                                                             NumberKey sub, NumberKey index, int rarity,
                                                                             int textCategory);

// Skills of awakened chips.
std::string GetInformation_ChipAwakeningSkillName(uint64_t masterNo, uint8_t slotNo, int skillId);
std::string GetInformation_ChipAwakeningSkillDescription(uint64_t masterNo, uint8_t slotNo, int skillId);
std::string GetInformation_ChipAwakeningSkillDescriptionShort(uint64_t masterNo, uint8_t slotNo, int skillId);

// Discs.
Ref<const CustomizeDisc_Language::Information> GetInformation_CustomizeDiscEffectText(TextID table, int effectID);
Ref<const CustomizeDisc_Explanation::Information> GetInformation_CustomizeDiscExplanation(TextID table, int sub,
                                                                                          int index, int changeID);
std::string GetCustomizeDiscLanguage(int16_t value, const CustomizeDisc_Language::Information& information,
                                     bool demerit);

// All texts of a sort: of items by their master number, of elements by kind (from 1) times 512 and ID.
std::unordered_map<int64_t, Ref<const Item::Information>> GetInformationDict_Item_ItemAll();
std::unordered_map<int, Ref<const Explain::Information>> GetInformation_Explain_ElementAll();

// The table that names the items of a type; -1 when there is none. The sub only matters for discs and gadgets.
TextID GetTextID(Definition::Item::KindID kind, NumberKey type, NumberKey sub = 0);

}  // namespace Contents::Text::Database
