/*
 * Registers the text rows, their keys and the table template, and lists the kinds that can stand
 * behind each base. The Assign member of a row is a Poly of Base::Assign, so the key types have a
 * list of their own. Rows that do not derive from Base::Information are missing from its list,
 * while their tables still appear under Base::Format.
 */
#include "content/records/text.hpp"

#include "records/tables.hpp"

using namespace Contents::Text;
namespace Key = Contents::Text::Assign;

// Key::Numbers is left out, as it only lends Param to the three kinds derived from it.
RECORDS(Key::TypeString, Key::TypeInt, Key::Type2Int, Key::Type4Int, Key::Type5Int, Item::Information,
        Explain::Information, Name::Information, ChipExplain::Information, RashArtsExplain::Information,
        UI::Information, NGWord::Information, MiravelRoom::Information, Illustrator::Information, Charged::Information,
        Leisure_VidedoDuda_SpeakText::Information, TowerQuest::Information, CustomizeDisc_Language::Information,
        CustomizeDisc_Explanation::Information, ChipAwakeningInfos::Information,
        ChipAwakeningExplainTokens::Information)
template <class R>
RECORDS(Table<R>)
KINDS(Base::Assign, Reserved, Key::TypeString, Key::TypeInt, Key::Type2Int, Key::Type4Int, Key::Type5Int)
KINDS(Base::Information, Item::Information, Explain::Information, Name::Information, ChipExplain::Information,
      RashArtsExplain::Information, UI::Information, NGWord::Information, MiravelRoom::Information,
      Illustrator::Information, Charged::Information, Leisure_VidedoDuda_SpeakText::Information)
KINDS(Base::Format, Item::Format, Explain::Format, Name::Format, ChipExplain::Format, RashArtsExplain::Format,
      UI::Format, NGWord::Format, MiravelRoom::Format, Illustrator::Format, Charged::Format,
      Leisure_VidedoDuda_SpeakText::Format, TowerQuest::Format, CustomizeDisc_Language::Format,
      CustomizeDisc_Explanation::Format, ChipAwakeningInfos::Format, ChipAwakeningExplainTokens::Format)
