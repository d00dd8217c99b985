#pragma once
#include "content/records/general.hpp"

// The texts that players see, found by a key.
namespace Contents::Text {

namespace Base {
struct Information : DependenceRoot::Information {
  FIELDS(Information, DependenceRoot::Information)
};
struct Format : DependenceRoot::Format {
  FIELDS(Format, DependenceRoot::Format)
};
// The key of a row.
struct Assign {
  virtual ~Assign() = default;
  FIELDS(Assign, NoBase)
};
}  // namespace Base

namespace Assign {
struct TypeString : Base::Assign {
  std::string Param;
  FIELDS(TypeString, Base::Assign, Param)
};
struct TypeInt : Base::Assign {
  int32_t Param = 0;
  FIELDS(TypeInt, Base::Assign, Param)
};
// The kinds that follow.
struct Numbers : Base::Assign {
  std::vector<int32_t> Param;
};
struct Type2Int : Numbers {
  FIELDS(Type2Int, Base::Assign, Param)
};
struct Type4Int : Numbers {
  FIELDS(Type4Int, Base::Assign, Param)
};
struct Type5Int : Numbers {
  FIELDS(Type5Int, Base::Assign, Param)
};
}  // namespace Assign

using Row = Base::Information;

template <class R>
struct Table : Base::Format {
  std::vector<R> Information;
  FIELDS(Table, Base::Format, Information)
};

namespace Item {
struct Information : Row {
  Poly<Base::Assign> Assign;  // kind, type, sub, index
  std::string Name, Explain;
  int32_t Rarity = 0;
  uint64_t Icon = 0;
  FIELDS(Information, Row, Assign, Name, Explain, Rarity, Icon)
};
using Format = Table<Information>;
}  // namespace Item

namespace Explain {
struct Information : Row {
  Poly<Base::Assign> Assign;  // number or text
  std::string Name, Explain;
  FIELDS(Information, Row, Assign, Name, Explain)
};
using Format = Table<Information>;
}  // namespace Explain

namespace Name {
struct Information : Row {
  Poly<Base::Assign> Assign;  // number, text or two numbers
  std::string Name;
  FIELDS(Information, Row, Assign, Name)
};
using Format = Table<Information>;
}  // namespace Name

namespace ChipExplain {
struct Information : Row {
  Poly<Base::Assign> Assign;  // ability
  std::string ExplainShort, ExplainLong;
  FIELDS(Information, Row, Assign, ExplainShort, ExplainLong)
};
using Format = Table<Information>;
}  // namespace ChipExplain

namespace RashArtsExplain {
struct Information : Row {
  Poly<Base::Assign> Assign;  // ability
  std::string ExplainShort, ExplainLong;
  int32_t RashArtsFlg = 0;  // condition label: 1 rash skill, 0 link skill, else none
  FIELDS(Information, Row, Assign, ExplainShort, ExplainLong, RashArtsFlg)
};
using Format = Table<Information>;
}  // namespace RashArtsExplain

namespace UI {
struct Information : Row {
  Poly<Base::Assign> Assign;  // text key, or companion
  std::string Text;           // may hold <%AC>
  FIELDS(Information, Row, Assign, Text)
};
using Format = Table<Information>;
}  // namespace UI

namespace NGWord {
struct Information : Row {
  Poly<Base::Assign> Assign;
  std::string Text;
  FIELDS(Information, Row, Assign, Text)
};
using Format = Table<Information>;
}  // namespace NGWord

namespace MiravelRoom {
struct Information : Row {
  Poly<Base::Assign> Assign;  // ranges, or a chip
  int32_t TextId = 0;         // rows of one talk share it
  std::string Text;
  std::string Anim;  // "-1": none
  std::string Image, Voice;
  FIELDS(Information, Row, Assign, TextId, Text, Anim, Image, Voice)
};
using Format = Table<Information>;
}  // namespace MiravelRoom

namespace Illustrator {
struct Information : Row {
  Poly<Base::Assign> Assign;  // chip
  std::string Name;           // "NULL": not shown
  std::string CV;             // voice actor, "NULL": not shown
  FIELDS(Information, Row, Assign, Name, CV)
};
using Format = Table<Information>;
}  // namespace Illustrator

namespace Charged {
struct Information : Row {
  Poly<Base::Assign> Assign;  // kind, type, sub, index
  std::string Name;
  FIELDS(Information, Row, Assign, Name)
};
using Format = Table<Information>;
}  // namespace Charged

namespace Leisure_VidedoDuda_SpeakText {
struct Information : Row {
  Poly<Base::Assign> Assign;         // character, purpose
  std::vector<std::string> Pattern;  // one is chosen at random
  FIELDS(Information, Row, Assign, Pattern)
};
using Format = Table<Information>;
}  // namespace Leisure_VidedoDuda_SpeakText

// The rows from here on are encoded without their base.
namespace TowerQuest {
struct Information {
  Poly<Base::Assign> Assign;  // special effect, block or tower, by table
  std::string Text;
  FIELDS(Information, NoBase, Assign, Text)
};
using Format = Table<Information>;
}  // namespace TowerQuest

namespace CustomizeDisc_Language {
struct Information {
  int16_t EffectID = 0;
  std::string Label;
  std::string MeritFormat, DemeritFormat;  // $(num) stands for the value
  std::string Special;                     // not used
  int16_t Divide = 0;                      // divides the stored value
  int16_t Digit = 0;                       // decimals shown
  std::string Other;                       // not used
  FIELDS(Information, NoBase, EffectID, Label, MeritFormat, DemeritFormat, Special, Divide, Digit, Other)
};
using Format = Table<Information>;
}  // namespace CustomizeDisc_Language

namespace CustomizeDisc_Explanation {
struct Information {
  int16_t Sub = 0, Index = 0, ChangeID = 0;
  std::string Explanation;
  FIELDS(Information, NoBase, Sub, Index, ChangeID, Explanation)
};
using Format = Table<Information>;
}  // namespace CustomizeDisc_Explanation

namespace ChipAwakeningInfos {
struct Information {
  int32_t SkillId = 0;
  std::string Name, Description, DescriptionShort;
  FIELDS(Information, NoBase, SkillId, Name, Description, DescriptionShort)
};
using Format = Table<Information>;
}  // namespace ChipAwakeningInfos

namespace ChipAwakeningExplainTokens {
struct Information {
  uint64_t MasterNo = 0;
  uint8_t SlotNo = 0;
  std::vector<std::string> Tokens;  // replace <%Target>, <%MaxValue>, <%Unit>, <%Effect1>
  FIELDS(Information, NoBase, MasterNo, SlotNo, Tokens)
};
using Format = Table<Information>;
}  // namespace ChipAwakeningExplainTokens

}  // namespace Contents::Text
