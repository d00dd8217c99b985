#pragma once
#include "content/records/general.hpp"

// The scenes of the stories and their titles.
namespace Contents::Story {

namespace Base {
struct Information : DependenceRoot::Information {
  FIELDS(Information, DependenceRoot::Information)
};
struct Format : DependenceRoot::Format {
  FIELDS(Format, DependenceRoot::Format)
};
// Base of the records within rows.
struct Parameter {
  FIELDS(Parameter, NoBase)
};
}  // namespace Base

using Row = Base::Information;

template <class R>
struct Table : Base::Format {
  std::vector<R> Information;
  FIELDS(Table, Base::Format, Information)
};

namespace Text {
// Somebody on the stage.
struct Character : Base::Parameter {
  std::string Position;   // left, center_left, center, center_right, right
  std::string PositionX;  // decimal text, overrides the position
  std::string PositionY, PositionZ;
  std::string Icon;  // picture set, chara_weapon_ or window_ names
  std::string Face;  // empty: none
  std::string Action;
  std::string Light;       // any text: speaking, fully lit
  int32_t GearmaidID = 0;  // not used
  FIELDS(Character, Base::Parameter, Position, PositionX, PositionY, PositionZ, Icon, Face, Action, Light, GearmaidID)
};
// A choice.
struct SelectButton : Base::Parameter {
  std::string Name;
  std::string StartEventNo;  // not used, nor the two that follow
  std::string EndEventNo, NextEventNo;
  FIELDS(SelectButton, Base::Parameter, Name, StartEventNo, EndEventNo, NextEventNo)
};
// A step of a scene.
struct Parameter : Base::Parameter {
  std::string EventNo, Action;
  std::string AutomaticTransition;  // seconds as text, empty: waits for the player
  std::string FadeOut, FadeIn;      // seconds as text
  std::string FadeColor;
  std::string BGMName, BGSName;  // "stop" ends it
  std::string SEName, VoiceName, BGName, BGEffect;
  std::vector<::Contents::Story::Text::Character> Character;  // by place on the stage
  std::string Name, Text;
  std::string TextType;  // "2": narration
  std::vector<::Contents::Story::Text::SelectButton> SelectButton;
  int32_t SystemUI = 0;  // 1: log, auto and skip are hidden
  FIELDS(Parameter, Base::Parameter, EventNo, Action, AutomaticTransition, FadeOut, FadeIn, FadeColor, BGMName, BGSName,
         SEName, VoiceName, BGName, BGEffect, Character, Name, Text, TextType, SelectButton, SystemUI)
};
// A scene.
struct Information : Row {
  uint32_t UniqueNo = 0;  // also the flag that marks it as seen
  int32_t FileID = 0;     // chapter, or companion of a side story
  std::string PlaySceneNo;
  std::string PlayConditions;  // "quest_no", "story_no" or "unique_2"
  std::string PlayConditionsValue;
  std::string LookBack;  // "*": left out of the look-back at times
  std::vector<::Contents::Story::Text::Parameter> Parameter;
  FIELDS(Information, Row, UniqueNo, FileID, PlaySceneNo, PlayConditions, PlayConditionsValue, LookBack, Parameter)
};
using Format = Table<Information>;
}  // namespace Text

namespace Title {
struct Information : Row {
  int32_t TitleID = 0;
  std::vector<std::string> TitleList;  // <%br> breaks the line
  FIELDS(Information, Row, TitleID, TitleList)
};
using Format = Table<Information>;
}  // namespace Title

}  // namespace Contents::Story
